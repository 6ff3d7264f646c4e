// clips_sheet OUT.png [--columns N] [--cell UNITS] [--scale N] [--on COLOUR] ITEM[@FRAME,FRAME...]...
//
// Draws clips and pictures side by side, to be looked at. An item is a file of the content server below its
// image folder, without the suffix of clips, or the name of a clip that the application carries.
#include <QCommandLineParser>
#include <QGuiApplication>
#include <QTextStream>
#include <cmath>

#include "SigningKey.h"
#include "art/Content.h"
#include "art/clips/Recipes.h"
#include "platform/view/Clip.h"
#include "platform/view/Picture.h"

namespace {

constexpr int kCaption = 14;
// With a fixed frame, figures are drawn at one scale and in one position, so cells can be compared
// whatever a figure wears.
constexpr QRectF kSeat(-55, -45, 160, 170), kPetStage(-28, -48, 90, 90);  // what figures and pets may fill

std::unique_ptr<Clip> decoded(const QByteArray& file) {
  std::unique_ptr<Clip> clip;
  Clock::ByHand time;
  Notifier waiting;
  Clip::decode(file, &waiting, [&clip](std::unique_ptr<Clip> decoded) { clip = std::move(decoded); });
  time.advance(0);
  return clip;
}

std::unique_ptr<Sprite> item(const QString& name) {
  const QString path = "/web/resources/images/MirbMobileEN/" + name;
  const QString what = name.section(':', 0, 0), how = name.section(':', 1);
  // The order of these tests matters: names of pets contain a colon too and must be caught before
  // the test for dressed figures. Only the last digit of a magic name counts.
  if (name.startsWith("magic"))
    return decoded(ClipFile::write(magicFigure(name.last(1).toInt()), SIGNING_KEY));
  if (name.startsWith("pet")) {  // pet21:1_4_2_1 is pet 21 of type 1 in motion 4, with prop 2_1
    const QStringList numbers = how.split('_');
    // Missing numbers count as 0, so "pet21:1_4" gets an empty node in place of a prop.
    const auto number = [&numbers](int i) { return numbers.value(i).toInt(); };
    return decoded(ClipFile::write(livelyPet(number(0), number(1), what.sliced(3).toInt(),
                                             number(2) ? petProp(number(2), number(3)) : ClipNode()),
                                   SIGNING_KEY));
  }
  // "9001:Face_5" is motion 9001 wearing Face_5.
  if (name.contains(':')) return decoded(ClipFile::write(dressedFigure(what.toInt(), how), SIGNING_KEY));
  if (name.endsWith(".png") || name.endsWith(".jpg"))
    return std::make_unique<Bitmap>(QPixmap::fromImage(QImage::fromData(drawContent(path, SIGNING_KEY))));
  // A slash tells a file of the content server from a clip that the application carries.
  return name.contains('/') ? decoded(drawContent(path + Clip::kSuffix, SIGNING_KEY))
                            : std::make_unique<Clip>(name);
}

}  // namespace

int main(int count, char** words) {
  // Qt chooses its platform when the application object is made, so this has to come first. It
  // lets the program run without a display.
  qputenv("QT_QPA_PLATFORM", "offscreen");
  QGuiApplication application(count, words);
  QCommandLineParser options;
  options.addPositionalArgument("picture", "");
  options.addOptions({{"columns", "", "n", "8"},
                      {"cell", "", "units", "70"},
                      {"scale", "", "n", "2"},
                      {"on", "", "colour", "#232a5c"}});
  options.process(application);
  QStringList names = options.positionalArguments();
  if (names.size() < 2) options.showHelp(1);
  const QString target = names.takeFirst();

  struct Cell {
    // Several frames of one item share a sprite, which is why the frame is set again just before
    // each cell is painted.
    std::shared_ptr<Sprite> sprite;
    int frame;
    QString caption;
  };
  std::vector<Cell> cells;
  for (const QString& name : names) {
    const QStringList parts = name.split('@');
    const std::shared_ptr<Sprite> sprite = item(parts[0]);
    // An empty sprite is reported but keeps its cell, while one that could not be made gets none.
    if (!sprite || sprite->bounds().isEmpty()) QTextStream(stderr) << "Nothing to see: " << name << '\n';
    if (!sprite) continue;
    // "name@3,10" makes two cells, and a name without frames shows frame 1. The frame appears in
    // the caption only if it was asked for.
    for (const QString& frame : parts.value(1, "1").split(','))
      cells.push_back({sprite, frame.toInt(),
                       parts[0].section('/', -2).left(18) + (parts.size() > 1 ? '@' + frame : "")});
  }

  const double size = options.value("cell").toDouble(), scale = options.value("scale").toDouble();
  const int columns = std::min(options.value("columns").toInt(), int(cells.size()));
  // Rounded up: ten cells in eight columns take two rows.
  const int rows = (int(cells.size()) + columns - 1) / columns;
  // The caption has a fixed height in pixels, outside the scale. With the defaults a cell is 140
  // pixels wide and 154 high.
  QImage sheet(int(columns * size * scale), int(rows * (size * scale + kCaption)), QImage::Format_RGB32);
  sheet.fill(QColor(options.value("on")));
  for (int i = 0; i < int(cells.size()); ++i) {
    const Cell& cell = cells[i];
    if (auto clip = dynamic_cast<Clip*>(cell.sprite.get())) {
      clip->stopAt(cell.frame);
      // These inner clips have timelines of their own, so stopping the outer clip is not enough to
      // show the wanted frame.
      for (const char* inner :
           {"MOV_Avatar", "MOV_Effect_Ani", "MOV_Pet", "MOV_Pet/MOV_Pet_Rocket/MOV_Pet_Rocket"})
        if (const auto part = clip->child(inner)) part->stopAt(cell.frame);
    }
    QImage picture(int(size * scale), int(size * scale), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    const QRectF box = cell.caption.startsWith("pet") ? kPetStage
                       : cell.caption.contains(':')   ? kSeat
                                                      : cell.sprite->bounds();
    // Small things are enlarged by the scale at most, and large ones shrink to fit. With the
    // defaults a seat 170 high gets 140 / 170 = 0.82. The 1.0 avoids a division by zero for empty
    // bounds.
    const double fit = std::min(scale, size * scale / std::max({box.width(), box.height(), 1.0}));
    painter.translate(picture.width() / 2.0, picture.height() / 2.0);
    painter.scale(fit, fit);
    // Together with the first translation this puts the middle of the box on the middle of the
    // cell.
    painter.translate(-box.center());
    cell.sprite->paint(painter);
    // The painter has to let go of the picture before it is drawn on the sheet.
    painter.end();
    QPainter onSheet(&sheet);
    const QPoint corner(i % columns * picture.width(), i / columns * (picture.height() + kCaption));
    onSheet.drawImage(corner, picture);
    onSheet.setPen(Qt::white);
    onSheet.setFont(QFont("Noto Sans", 7));
    onSheet.drawText(QRect(corner.x(), corner.y() + picture.height(), picture.width(), kCaption),
                     Qt::AlignCenter, cell.caption);
  }
  return sheet.save(target) ? 0 : 1;
}
