// What players wear, by part and number, and what a role or magic puts in its place: rows of
// art/carried/people.tsv. Numbers beyond the drawings begin anew.
#include "art/clips/Figure.h"
#include "art/clips/Recipes.h"

using namespace body;

namespace {

constexpr int kBlink = 4;  // frames
const QTransform kMirror(-1, 0, 0, 1, 2 * kMiddle, 0), kBeside(1, 0, 0, 1, 2 * (kMiddle - kEye.x()), 0);

const ShapeTable& people() { return ShapeTable::of("people"); }

// The clips of which parts consist, and what they hang on. Of a pair only the left one is drawn.
struct Piece {
  const char* clip;
  QPointF joint;
  const char* twin = nullptr;
};
const Piece kPieces[] = {{"Face", kNeck},
                         {"Brows_01", kBrow, "Brows_02"},
                         {"Eye_01", kEye, "Eye_02"},
                         {"Nose", kNose},
                         {"Lip", kMouth},
                         {"F_Hair", kNeck},
                         {"F_Hair_02", kNeck},
                         {"B_Hair", kNeck},
                         {"Etc_HairOn", kNeck},
                         {"Etc_FaceOn", kNeck},
                         {"Feature", kNeck},
                         {"Top_Cloths", kHips},
                         {"Cloths_Bottom", kHips},
                         {"Shoes_01", kAnkle, "Shoes_02"},
                         {"BodyAcss_F", kHips},
                         {"BodyAcss_B", kHips},
                         {"BodyAcss_Mounts", kFeet}};

// Eyes blink by a timeline of their own, each kind after another time. Their sparks stay at the upper left.
Sketch eye(const QString& part, const QString& name, const QString& clip, const QTransform& place) {
  const Sketch open = people().sketch(part, name, clip, {place});
  const int closes = 100 + 11 * (name.toInt() % 7);
  Sketch eye, white;
  white.drawing = open.drawing;
  eye.add("", white).hide(closes);
  for (const ClipNode& layer : open.nodes) eye.add(layer.name, layer).hide(closes);
  eye.add("", people().sketch(part, name, clip + " sparks", {place.isIdentity() ? place : kBeside}))
      .hide(closes);
  eye.add("", people().sketch(part, name, clip + " closed", {place}), {.visible = false}).to(closes, {});
  eye.frames = closes + kBlink - 1;
  return eye;
}

Sketch piece(const QString& part, const QString& name, const QString& clip, const QTransform& place = {}) {
  Sketch piece;
  for (const ShapeRow& row : people().rows(part, name))
    if (row.slot == clip)
      people().draw(piece, row, {place});
    else if (clip == "Face" && row.slot == "MOV_Ears" && piece.nodes.empty())
      piece.add(row.slot, people().sketch(part, name, row.slot));
  return piece;
}

// Sleeves and gloves: those of the left arm, and their mirror images.
void addSleeves(Sketch& asset, const ShapeRow& garment) {
  const auto all = people().rows("Sleeves", garment.shape.section(' ', 1));
  for (const auto& [side, place] : {std::pair("_L_", QTransform()), {"_R_", QTransform(-1, 0, 0, 1, 0, 0)}}) {
    std::map<QString, Sketch> sleeves;
    for (const ShapeRow& row : all)
      people().draw(sleeves[row.slot], row, {.place = place, .own = people().colour(garment.colour)});
    for (const auto& [clip, sleeve] : sleeves)
      if (place.isIdentity() || !clip.endsWith("_04"))  // only the left thumb goes up
        asset.add(QString(clip).replace("_L_", side), sleeve);
  }
}

Sketch worn(const QString& part, const QString& name, const QString& without = {}) {
  Sketch asset;
  const auto rows = people().rows(part, name);
  for (const auto& [clip, joint, twin] : kPieces) {
    if (clip == without || std::ranges::find(rows, clip, &ShapeRow::slot) == rows.end()) continue;
    const auto draw = clip == QLatin1String("Eye_01") ? eye : piece;
    asset.add(clip, draw(part, name, clip, {}).from(joint));
    if (twin) asset.add(twin, draw(part, name, clip, kMirror).from({2 * kMiddle - joint.x(), joint.y()}));
  }
  for (const ShapeRow& row : rows)
    if (row.slot == "Sleeves") addSleeves(asset, row);
  return asset;
}

// The drawing of that number, or one of the others in turn.
QString drawn(const QString& part, int number) {
  if (!people().rows(part, QString::number(number)).empty()) return QString::number(number);
  const int first = part == "BodyAcss" ? 2 : 1;  // its number 1 is worn in front, unlike those in turn
  int count = 0;
  while (!people().rows(part, QString::number(first + count)).empty()) ++count;
  return count ? QString::number(first + (number - first) % count) : QString();
}

}  // namespace

ClipNode figurePart(const QString& type, int number, const QString& without) {
  return number > 0 ? worn(type, drawn(type, number), without) : ClipNode();
}

ClipNode roleItem(int role, const QString& part) {
  // The naughty kid is somebody else altogether.
  for (const auto& [own, number] : {std::pair("Face", 5), {"Eye", 7}, {"Nose", 3}, {"Mouth", 6}, {"Hair", 3}})
    if (role == 14 && part == own) return figurePart(part, number);
  return worn("Role " + part, QString::number(role));
}

ClipNode magicItem(int magic, const QString& part) { return worn("Magic " + part, QString::number(magic)); }

ClipNode magicFigure(int magic) { return people().sketch("Magic Figure", QString::number(magic)); }

ClipNode chatBubble(int number, bool isLow) {
  if (number <= 0) return {};
  Sketch asset, bubble = people().sketch("Bubble", isLow ? "low" : "high");
  const double top = people().path("Bubble", isLow ? "low" : "high").boundingRect().top();
  const double height = isLow ? 0.45 : 1;  // of what sits on it: there is a bar above
  people().draw(bubble, "Pop", drawn("Pop", number), {QTransform(1, 0, 0, height, 0, top)});
  asset.add("MOV_Dialogbox", bubble);
  return asset;
}
