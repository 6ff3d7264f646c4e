/*
 * Turns the path of a requested file into freshly drawn bytes. What follows the folder is tried
 * against the patterns for clips, then against those for pictures, and the first row that matches
 * wins. The words its brackets caught go to the row's recipe, which answers with a tree of drawing
 * nodes. A clip is written from that tree with the key file, while a picture is painted on an
 * image and encoded without it. Unknown names and empty trees both give no bytes.
 */
#include "art/Content.h"

#include <QBuffer>
#include <QRegularExpression>

#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Clip.h"

namespace {

const QString kFolder = QStringLiteral("/web/resources/images/MirbMobileEN/");
const QString kNobody = QStringLiteral("/web/resources/images/ffvb3.jpg");  // for players without a portrait

using Words = QStringList;  // the whole match, then what stands in brackets
constexpr int kJpgQuality = 88;

struct Clips {
  const char* names;
  ClipNode (*draw)(const Words& words);
};

// The order of the rows matters: the last pattern takes any word of letters before a number, so it
// would also match Pop/12 or beijing/3 and has to stay below their rows. The suffix is left out
// here, as drawContent adds it. A number too large for an int reaches the recipe as 0, which is
// what toInt gives when it fails.
const Clips kClips[] = {
    {"GameGift/(\\d+)_(\\d+)", [](const Words& words) { return gift(words[1].toInt(), words[2].toInt()); }},
    {"RenWuRes/res/beijing/(\\d+)", [](const Words& words) { return backdrop(words[1].toInt()); }},
    {"RenWuRes/mc/Motion_(\\d+)", [](const Words& words) { return figureMotion(words[1].toInt()); }},
    {"RenWuRes/res/RoleItem/(\\d+)_([A-Za-z]+)",
     [](const Words& words) { return roleItem(words[1].toInt(), words[2]); }},
    {"RenWuRes/res/MagicItem/(\\d+)_([A-Za-z]+)",
     [](const Words& words) { return magicItem(words[1].toInt(), words[2]); }},
    {"RenWuRes/res/([A-Za-z]+Effect)/(\\d+)",
     [](const Words& words) { return figureEffect(words[1], words[2].toInt()); }},
    {"GameMC/YanHuo/(\\d+)", [](const Words& words) { return fireworks(words[1].toInt()); }},
    {"GameMC/PropEffect/([0-9_]+)", [](const Words& words) { return propEffect(words[1]); }},
    {"PetFigureRes/mc/(\\d+)_(\\d+)",
     [](const Words& words) { return petMotion(words[1].toInt(), words[2].toInt()); }},
    {"PetFigureRes/res/(\\d+)", [](const Words& words) { return petBody(words[1].toInt()); }},
    {"PetFigureRes/res/Rocket_(\\d+)", [](const Words& words) { return petRocket(words[1].toInt()); }},
    {"MirbPetProp/(\\d+)_(\\d+)",
     [](const Words& words) { return petProp(words[1].toInt(), words[2].toInt()); }},
    {"GameHelpMC/MirbKillHelpMovieForMobileClient", [](const Words&) { return tutorial(); }},
    {"RenWuRes/res/Pop/(\\d+)(_1)?",
     [](const Words& words) { return chatBubble(words[1].toInt(), words.size() > 2); }},
    {"RenWuRes/res/([A-Za-z]+)/(\\d+)",
     [](const Words& words) { return figurePart(words[1], words[2].toInt()); }},
};

struct Pictures {
  const char* names;
  // The space the recipe draws in, which picture scales to the pixels: a tiny scene comes from the
  // same recipe as a large one, at 240 / 720, a third of the size.
  QSizeF units;  // of the recipe
  QSize pixels;
  ClipNode (*draw)(const Words& words);
};

ClipNode sceneOf(const Words& words) { return scene(words[2].toInt(), words[1] == "Night"); }

const Pictures kPictures[] = {
    {"GameBG/Large/(Night|Day)_(\\d+)\\.jpg", {720, 1020}, {720, 1020}, sceneOf},
    {"GameBG/Tiny/(Night|Day)_(\\d+)\\.jpg", {720, 1020}, {240, 340}, sceneOf},
    {"GameExpression/(\\d+)\\.png",
     {60, 60},
     {87, 87},
     [](const Words& words) { return expression(words[1].toInt()); }},
    {"Portraits/([A-Za-z0-9_,]*)\\.jpg",
     {60, 60},
     {180, 180},
     [](const Words& words) { return portrait(words[1]); }},
    {"RenWuEffectIcon/([A-Za-z]+)_(\\d+)\\.png",
     {67, 67},
     {67, 67},
     [](const Words& words) { return effectIcon(words[1], words[2].toInt()); }},
    {"PetIcon/(\\d+)_(\\d+)\\.png",
     {60, 60},
     {186, 186},
     [](const Words& words) { return petIcon(words[1].toInt(), words[2].toInt()); }},
    {"ChengJiuRes/chengjiu(\\d+)\\.png",
     {96, 96},
     {96, 96},
     [](const Words& words) { return medal(words[1].toInt()); }},
    {"PKChengJiuIcon/PKChengJiuIcon\\.png", {96, 96}, {96, 96}, [](const Words&) { return medal(189); }},
    {"MatchInstructions/([A-Za-z0-9]+)\\.png",
     {640, 200},
     {640, 200},
     [](const Words& words) { return instructions(words[1]); }},
    {"MirbActivities/ActivitiesBtnPic(\\d+)\\.png",
     {320, 170},
     {320, 170},
     [](const Words& words) { return activityButton(words[1].toInt()); }},
    {"MirbActivities/ActivitiesShowPic(\\d+)\\.png",
     {658, 542},
     {658, 542},
     [](const Words& words) { return activityPoster(words[1].toInt()); }},
};

// The pattern has to fit the whole name. Without a match the list is empty, and a last group that
// caught nothing is left off: Pop/12 gives two words and Pop/12_1 three, which is how the row for
// Pop tells them apart.
Words matched(const QString& names, const QString& file) {
  return QRegularExpression(QRegularExpression::anchoredPattern(names)).match(file).capturedTexts();
}

// Looks at the top node only, so a single child counts as a drawing even if it holds nothing
// itself.
bool isEmpty(const ClipNode& node) { return node.drawing.empty() && node.nodes.empty(); }

QByteArray picture(const ClipNode& node, QSizeF units, QSize pixels, const QString& file) {
  const bool isPhoto = file.endsWith(".jpg");
  // A jpg can't keep transparency, so it starts from opaque black, while a png starts clear and
  // keeps its alpha.
  QImage image(pixels, isPhoto ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
  image.fill(isPhoto ? Qt::black : Qt::transparent);
  QPainter painter(&image);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  painter.scale(pixels.width() / units.width(), pixels.height() / units.height());
  paint(painter, node);
  painter.end();
  QByteArray bytes;
  QBuffer buffer(&bytes);
  image.save(&buffer, isPhoto ? "jpg" : "png", isPhoto ? kJpgQuality : -1);
  return bytes;
}

}  // namespace

QByteArray drawContent(const QString& path, const QString& secretKeyFile) {
  // The star in the pattern for portraits also accepts a name without letters, so the second call
  // finds that row. It goes no deeper, since the new path differs from kNobody.
  if (path == kNobody) return drawContent(kFolder + "Portraits/.jpg", secretKeyFile);
  if (!path.startsWith(kFolder)) return {};
  const QString file = path.mid(kFolder.size());
  for (const auto& [names, draw] : kClips)
    if (const Words words = matched(names + QRegularExpression::escape(Clip::kSuffix), file);
        !words.isEmpty()) {
      const ClipNode clip = draw(words);
      return isEmpty(clip) ? QByteArray() : ClipFile::write(clip, secretKeyFile);
    }
  for (const auto& [names, units, pixels, draw] : kPictures)
    if (const Words words = matched(names, file); !words.isEmpty()) {
      const ClipNode drawn = draw(words);
      return isEmpty(drawn) ? QByteArray() : picture(drawn, units, pixels, file);
    }
  return {};
}
