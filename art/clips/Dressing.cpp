// Puts figures and pets together for pictures that show them whole. In the game the parts come from files of
// their own.
#include "art/clips/Figure.h"
#include "art/clips/Recipes.h"

namespace {

// The zombie is also in the list below: he loses his hair like the others, and gets his own skin
// on top of that.
constexpr int kZombie = 9,
              kHooded[] = {1, 6, 8, kZombie, 10, 11, 12, 13};  // roles whose costume hides the hair
const QColor kZombieSkin(0x6c, 0x79, 0x83);

// Which part goes where. Most slots carry the name of their part.
const std::pair<const char*, const char*> kPlaces[] = {
    {"Brows_01", "MOV_Brows_L"},
    {"Brows_02", "MOV_Brows_R"},
    {"Eye_01", "MOV_Eye_L"},
    {"Eye_02", "MOV_Eye_R"},
    {"F_Hair", "MOV_Hair_F"},
    {"F_Hair_02", "MOV_Hair_F"},
    {"B_Hair", "MOV_Hair_B"},
    {"Top_Cloths", "MOV_Top_Clothes"},
    {"Cloths_Bottom", "MOV_Body_Bottom_Group/MOV_Cloths_Bottom"},
    {"Shoes_01", "MOV_Body_Bottom_Group/MOV_Shoes_L"},
    {"Shoes_02", "MOV_Body_Bottom_Group/MOV_Shoes_R"},
    {"BodyAcss_Mounts", "BodyAcss_Mounts"},
    {"Face", "MOV_Face"},
    {"Nose", "MOV_Nose"},
    {"Lip", "MOV_Lip"},
    {"Etc_HairOn", "MOV_Etc_HairOn"},
    {"Etc_FaceOn", "MOV_Etc_FaceOn"},
    {"Feature", "MOV_Feature"},
    {"BodyAcss_B", "MOV_BodyAcss_B"},
    {"BodyAcss_F", "MOV_BodyAcss_F"},
    {"HeadEffect", "MOV_HeadEffect"},
    {"EyeEffect", "MOV_EyeEffect"},
    {"FaceEffect", "MOV_FaceEffect"},
    {"BodyEffect", "MOV_BodyEffect"},
    {"HandAcss_L_01", "MOV_Hand_L_01"},
    {"HandAcss_L_02", "MOV_Hand_L_02"},
    {"HandAcss_L_03", "MOV_Hand_L_03"},
    {"HandAcss_L_04", "MOV_Hand_L_04"},
    {"HandAcss_R_01", "MOV_Hand_R_01"},
    {"HandAcss_R_02", "MOV_Hand_R_02"},
    {"HandAcss_R_03", "MOV_Hand_R_03"},
    {"AfterArm_L_01", "MOV_AfterArm_L_01"},
    {"AfterArm_L_02", "MOV_AfterArm_L_02"},
    {"AfterArm_R_01", "MOV_AfterArm_R_01"},
    {"AfterArm_R_02", "MOV_AfterArm_R_02"},
    {"ForeArm_L_01", "MOV_ForeArm_L_01"},
    {"ForeArm_L_02", "MOV_ForeArm_L_02"},
    {"ForeArm_R_01", "MOV_ForeArm_R_01"},
    {"ForeArm_R_02", "MOV_ForeArm_R_02"}};

// Follows names separated by slashes, one level of children for each, and takes the first match.
// Any missing step gives null. The result points into the parent's list, so adding or removing
// siblings there makes it stale.
ClipNode* find(ClipNode& node, const QString& path) {
  const auto found = std::ranges::find(node.nodes, path.section('/', 0, 0), &ClipNode::name);
  if (found == node.nodes.end()) return nullptr;
  return path.contains('/') ? find(*found, path.section('/', 1)) : &*found;
}

// Only the drawing directly in the child named Color is tinted; lines and shades beside it keep
// their colours. A null node or an invalid colour changes nothing, so callers can pass on what
// find() returned.
void dye(ClipNode* node, const QColor& color) {
  if (ClipNode* const dyed = node && color.isValid() ? find(*node, "Color") : nullptr)
    for (ClipNode::Figure& figure : dyed->drawing) figure.color = color;
}

// Dyes each part before it is copied into its slot. A part or slot that is missing is passed over,
// so clothes may hold any selection of parts. What comes later to the same slot is appended after
// what is there.
void wear(ClipNode& body, ClipNode parts, const QColor& color) {
  for (const auto& [name, place] : kPlaces) {
    ClipNode* const part = find(parts, name);
    ClipNode* const slot = find(body, place);
    dye(part, color);
    if (part && slot) slot->nodes.push_back(*part);
  }
}

// What is empty or never seen is only there for the game, which fills it.
void trim(ClipNode& body) {
  // Looks at the direct children only, and must run after the dressing, as slots are empty until
  // then. A slot without keys counts as never seen.
  std::erase_if(body.nodes, [](const ClipNode& slot) {
    const bool isSeen = std::ranges::any_of(slot.keys, &ClipNode::Key::visible);
    return !isSeen || (slot.drawing.empty() && slot.nodes.empty());
  });
}

}  // namespace

// Looks are written as dressedFigure() reads them. Numbers wrap round, so 7 gives the second look.
// Neighbouring strings join into one look, and only a comma outside the quotes begins the next.
QString neighbourLook(int number) {
  const char* const looks[] = {
      "Face_1_FDD8C5,Hair_16_66402D,EyeBrow_1,Eye_8_3D6A87,Nose_5,Mouth_7,UpperCos_2_5DAA64,LowerCos_6_"
      "105797,"
      "Shoe_5_E12020",
      "Face_3_FFD6A8,Hair_9_ED5725,EyeBrow_6_A8401A,Eye_3_1A8976,Nose_1,Mouth_1,UpperCos_6_FFBD0C,Shoe_3_"
      "7E3023",
      "Face_5_372318,Hair_5_2B2B2B,EyeBrow_3_2B2B2B,Eye_1_C26901,Nose_5,Mouth_4,UpperCos_9_DD6912,Shoe_2",
      "Face_4_FCAD6B,Hair_3_2B2B2B,EyeBrow_2_2B2B2B,Eye_4_C26901,Nose_3,Mouth_2,UpperCos_8_7E3023,"
      "LowerCos_4_B08B31,Shoe_1_7E3023",
      "Face_1_FDF0E0,Hair_4_FFADEF,EyeBrow_5_D24FB7,Eye_3_906FE4,Nose_1,Mouth_3,UpperCos_16_76B6F4,Shoe_5_"
      "FCF9F9",
      "Face_2_BB524F,Hair_6_14222F,EyeBrow_1_14222F,Eye_2_C26901,Nose_3,Mouth_7,UpperCos_3_2B2B2B,"
      "LowerCos_12_2B2B2B,Shoe_2"};
  return looks[number % std::size(looks)];
}

// Collects one part for each type, in rising order of precedence: the clothes listed, then magic,
// then the costume of a role. Only then are the remaining numbers drawn, the skin dyed, and all of
// it hung on the body. A motion without MOV_Avatar comes back undressed.
ClipNode dressedFigure(int motion, const QString& clothes) {
  ClipNode figure = figureMotion(motion);
  ClipNode* const body = find(figure, "MOV_Avatar");
  if (!body) return figure;

  // Either a finished clip or a number still to be drawn. Magic and costumes set the clip and
  // leave the number at 0, which keeps the drawing loop below from overwriting them.
  struct Part {
    ClipNode clip = {};
    QColor color = {};
    int number = 0;  // is drawn if nothing takes its place
  };
  std::map<QString, Part> parts;
  int role = 0, magic = 0;
  for (const QString& item : clothes.split(',', Qt::SkipEmptyParts)) {
    // Hair_16_66402D becomes type Hair, number 16 and colour #66402D. Without a colour the part
    // stays undyed, without a number it is not drawn, and a type listed twice keeps its last
    // entry.
    const QStringList words = item.split('_');
    const QString& type = words[0];
    const int number = words.value(1).toInt();
    if (type == "Role")
      role = number;
    else if (type == "Magic")
      magic = number;
    else
      parts[type] = {.color = words.size() > 2 ? QColor('#' + words[2]) : QColor(), .number = number};
  }
  // Has to come before magic and costumes, which may bring hair or a hat of their own.
  if (std::ranges::find(kHooded, role) != std::end(kHooded)) parts.erase("Hair"), parts.erase("HairAcss");
  if (role == kZombie) parts["Face"].color = kZombieSkin;
  if (magic)
    parts["Face"] = {magicItem(magic, "Face"), Qt::black}, parts["Hair"] = {magicItem(magic, "Hair")};
  // A costume replaces only the types that it has. Its parts get no colour, and so keep the ones
  // they were drawn in.
  for (const char* type :
       {"Eye", "Nose", "Mouth", "Hair", "HairAcss", "FaceAcss", "UpperCos", "LowerCos", "Shoe", "BodyAcss"})
    if (ClipNode costume = roleItem(role, type); !costume.nodes.empty()) parts[type] = {std::move(costume)};
  // Of the two front hairs, which share one slot, this names the one to leave out. A costume can
  // bring a hat, so the choice waits until the parts are settled.
  const char* const otherHair = parts.contains("HairAcss") ? "F_Hair" : "F_Hair_02";  // hats press it flat
  for (auto& [type, part] : parts)
    if (part.number)
      part.clip = type.endsWith("Effect") ? figureEffect(type, part.number)
                                          : figurePart(type, part.number, otherHair);
  // Hair from magic or a costume has not been through figurePart(), so the unwanted front is taken
  // out here.
  std::erase_if(parts["Hair"].clip.nodes, [&](const ClipNode& hair) { return hair.name == otherHair; });
  const QColor skin = parts["Face"].color;
  // Ears, top and limbs lie deeper than wear() dyes, or belong to the body itself, so they are
  // given the colour of the face here. Without a face the colour is invalid and they stay as
  // drawn.
  dye(find(parts["Face"].clip, "Face/MOV_Ears"), skin);
  dye(find(*body, "MOV_Body_Top"), skin);
  for (ClipNode& slot : body->nodes)
    for (const char* bare : {"MOV_Hand", "MOV_ForeArm", "MOV_AfterArm", "MOV_Body_Bottom"})
      dye(find(slot, bare), skin);
  // The map is sorted by type, which settles the order of parts that meet in one slot. The clips
  // are moved out, so parts is used up after this.
  for (auto& [type, part] : parts) wear(*body, std::move(part.clip), part.color);
  trim(*body);
  return figure;
}

// Head and shoulders before the evening sky.
ClipNode portrait(const QString& wear) {
  // The length of the text picks the sky, so the same clothes always get the same one. The
  // parameter hides the function wear() in here.
  const QColor skies[] = {palette::kDusk, palette::kViolet, palette::kMoss, palette::kBlue, palette::kWood};
  Sketch picture;
  picture.fill(skies[wear.size() % std::size(skies)], box(0, 0, 60, 60));
  picture.glow(faded(palette::kLamp, 0.8), 30, 26, 34);
  if (wear.isEmpty())
    picture.fill(palette::kNight, oval(30, 24, 12, 13) | oval(30, 60, 22, 19));
  else
    picture.add("", dressedFigure(1, wear), {.x = 6, .y = 10, .scaleX = 0.96, .scaleY = 0.96});
  return picture;
}

ClipNode livelyPet(int figureType, int motion, int id, const ClipNode& prop) {
  // A motion that is not there ends the work at once, since everything below relies on a first
  // child.
  ClipNode pet = petMotion(figureType, motion);
  if (pet.nodes.empty()) return pet;
  // Body and rocket name their pieces after the slots of the motion, so no table is needed; a
  // piece without a slot is left out.
  for (const ClipNode& parts : {petBody(id), petRocket(motion)})
    for (const ClipNode& part : parts.nodes)
      if (ClipNode* const slot = find(pet.nodes[0], part.name)) slot->nodes.push_back(part);
  if (ClipNode* const slot = find(pet.nodes[0], "MOV_Item")) slot->nodes.push_back(prop);
  return pet;
}
