// The theme draws what its table names, at the size that the table gives.
#include <QTemporaryDir>
#include <future>

#include "art/Theme.h"
#include "art/ThemePictures.h"
#include "art/clips/ShapeTable.h"
#include "testing.h"

namespace {
QImage drawn(const ThemePictures& pictures, const QString& package, const QString& name, double scale = 1) {
  const QSize size = (pictures.size(package, name) * scale).toSize().expandedTo({1, 1});
  QImage image(size, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.scale(scale, scale);
  pictures.paint(painter, package, name);
  return image;
}

// Compares with a transparent image of the same size and format, so a single tinted pixel is
// enough to count as drawn.
bool isBlank(const QImage& image) {
  QImage blank(image.size(), image.format());
  blank.fill(Qt::transparent);
  return image == blank;
}

TEST(Pictures, EveryRowOfTheTableDrawsSomething) {
  const ThemePictures pictures;
  // A superset, so that further packages may join the table without touching this test.
  EXPECT_THAT(PictureTable::carried().packages(),
              testing::IsSupersetOf({QString("loader"), QString("index"), QString("text")}));
  for (const QString& package : PictureTable::carried().packages()) {
    // Begins anew for each package: the same name may stand in two packages, but not twice in one.
    QSet<QString> seen;
    for (const QString& name : PictureTable::carried().names(package)) {
      const std::string what = (package + '/' + name).toStdString();
      const PictureRow& row = *PictureTable::carried().find(package, name);
      EXPECT_FALSE(seen.contains(name)) << what << " stands twice in the table";
      EXPECT_TRUE(isPictureKind(row.kind)) << what << " is of the unknown kind " << row.kind.toStdString();
      // A quarter of the width and height leaves about a sixteenth of the pixels to paint and
      // compare.
      EXPECT_FALSE(isBlank(drawn(pictures, package, name, 0.25))) << what;
      seen << name;
    }
  }
}

// Some are drawn ahead while others are drawn for the screen.
TEST(Pictures, SeveralThreadsDrawAtOnce) {
  const ThemePictures pictures;
  const QStringList names{"GameBGPic", "PingMinWinPic", "JingChaLosePic", "ShaShouWinPic", "JiangShiLosePic"};
  // Comes before the first thread starts, so it cannot overlap with a drawing.
  ShapeTable::forgetAll();
  std::vector<std::future<QImage>> together;
  // The tasks hold references to the pictures and to the strings in the list of names; both are
  // declared earlier and so outlive the futures, which wait for their threads when destroyed.
  for (const QString& name : names)
    together.push_back(std::async(std::launch::async, [&] { return drawn(pictures, "text", name, 0.3); }));
  // The second drawing happens on this thread while later tasks may still be running, so it takes
  // part in the contest as well as giving the expected image.
  for (qsizetype i = 0; i < names.size(); ++i)
    EXPECT_EQ(together[i].get(), drawn(pictures, "text", names[i], 0.3)) << names[i].toStdString();
}

TEST(Pictures, MarksAreRoundWhateverTheScreen) {
  const ThemePictures pictures;
  // The screens are squeezed in height, not at all, and in width. At 96 by 86 the painter scales
  // by 1 and about 0.9, so a mark 60 units across would come out 60 by 54 if nothing made up for
  // it, which is beyond the tolerance of 3.
  for (const QSize size : {QSize(96, 86), QSize(96, 96), QSize(80, 96)}) {
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.scale(size.width() / 96.0, size.height() / 96.0);
    pictures.paint(painter, "text", "TianShaSaveShaShouPic");
    painter.end();
    // Pixels that are about half covered or more count, which keeps soft edges from adding to the
    // measure.
    const auto isSolid = [&](int x, int y) { return qAlpha(image.pixel(x, y)) > 128; };
    int width = 0, height = 0;
    for (int x = 0; x < size.width(); ++x) width += isSolid(x, size.height() / 2);
    for (int y = 0; y < size.height(); ++y) height += isSolid(size.width() / 2, y);
    EXPECT_NEAR(width, height, 3) << size.width() << 'x' << size.height();
  }
}

TEST(Pictures, AButtonLooksDifferentInEachState) {
  const ThemePictures pictures;
  // Images of different sizes are unequal too, so this asks for some difference and not for a
  // certain one.
  EXPECT_NE(drawn(pictures, "index", "LoginBtnPic"), drawn(pictures, "index", "LoginClickBtnPic"));
  EXPECT_NE(drawn(pictures, "index", "SavePassBtnPic"), drawn(pictures, "index", "SavePassSelBtnPic"));
}

TEST(Pictures, GoldenIconsAreCreamOnGold) {
  const ThemePictures pictures;
  // In units of the picture, which are pixels here because both buttons are drawn at scale 1.
  constexpr QPoint kCrown(54, 85);
  const QColor onGold = drawn(pictures, "gamebuyvip", "Buy30VIPBtnPic").pixelColor(kCrown),
               onViolet = drawn(pictures, "gamebuyvip", "Buy90VIPBtnPic").pixelColor(kCrown);
  // Blue tells the two apart: cream is high in all three channels, gold is low in this one.
  EXPECT_GT(onGold.blue(), 200) << "a crown that can be told from its button";
  EXPECT_LT(onViolet.blue(), 120) << "a golden one";
}

TEST(Pictures, RangesAndStatesAreReadFromOneLine) {
  // Columns are parted by tabs. The range makes ten names and puts its digit for the braces in the
  // caption, the bar becomes a line break, and names after "pressed=" and "disabled=" get rows of
  // their own with the same caption. The last line has too few columns and must not spoil the rows
  // before it.
  const PictureTable table(
      "#packages\tnames\n"
      "a b\tDigit{0-9}Pic\t10\t20\ttext\t\t{}\n"
      "a\tGoBtn pressed=GoClickBtn disabled=GoDisBtn\t90\t40\tbutton\tgreen\tGo|now\n"
      "short\tline\n");
  EXPECT_EQ(table.names("b").size(), 10);
  EXPECT_EQ(table.find("b", "Digit7Pic")->caption, "7");
  EXPECT_EQ(table.find("a", "GoDisBtn")->state, PictureState::Disabled);
  EXPECT_EQ(table.find("a", "GoClickBtn")->caption, "Go\nnow");
  EXPECT_EQ(table.find("a", "GoBtn")->in(PictureState::Pressed), "GoClickBtn");
  // A state that the line does not mention gives an empty name.
  EXPECT_EQ(table.find("a", "GoBtn")->in(PictureState::Selected), "");
  EXPECT_EQ(table.find("b", "GoBtn"), nullptr);
}

TEST(Pictures, AnArtistsFileComesBeforeTheTheme) {
  QTemporaryDir folder;
  // Saving an image does not create the folder for it.
  QDir(folder.path()).mkdir("index");
  QImage red(20, 10, QImage::Format_ARGB32);
  red.fill(Qt::red);
  ASSERT_TRUE(red.save(folder.filePath("index/LoginBtnPic.png")));
  ASSERT_TRUE(red.save(folder.filePath("index/NewPic.png")));
  const ThemePictures themed, pictures(folder.path());
  // The file changes the look but not the size. It is only 20 by 10, so red at (200, 40) shows
  // that it was stretched over the whole button, while NewPic takes the size of its file.
  EXPECT_EQ(pictures.size("index", "LoginBtnPic"), themed.size("index", "LoginBtnPic"));
  EXPECT_EQ(drawn(pictures, "index", "LoginBtnPic").pixelColor(200, 40), QColor(Qt::red));
  EXPECT_EQ(pictures.size("index", "NewPic"), QSizeF(20, 10));
}

TEST(Pictures, AnUnknownNameGivesNothing) {
  const ThemePictures pictures;
  // An unknown name, an unknown package, nothing at all, and a name that leads out of its folder.
  for (const auto& [package, name] :
       {std::pair("index", "NoSuchPic"), {"nowhere", "LoginBtnPic"}, {"", ""}, {"index", "../x"}}) {
    EXPECT_TRUE(pictures.size(package, name).isEmpty());
    EXPECT_TRUE(isBlank(drawn(pictures, package, name)));
  }
}
TEST(Pictures, TheVillageGoesOnBesideTheStage) {
  const ThemePictures pictures;
  const QImage left = drawn(pictures, "loader", "IpadBGLeftPic"),
               middle = drawn(pictures, "index", "GameLoginBGPic"),
               right = drawn(pictures, "loader", "IpadBGRightPic");
  // Adds up how far red, green and blue are apart in each row and divides by the height, so the
  // result is per row. The second picture must be at least as high as the first.
  const auto difference = [](const QImage& a, int x, const QImage& b, int x2) {
    int sum = 0;
    for (int y = 0; y < a.height(); ++y) {
      const QColor one = a.pixelColor(x, y), other = b.pixelColor(x2, y);
      sum += std::abs(one.red() - other.red()) + std::abs(one.green() - other.green()) +
             std::abs(one.blue() - other.blue());
    }
    return sum / a.height();
  };
  // Neighbouring columns at the seams differ no more than those within a picture.
  const int usual = 2 + difference(middle, 100, middle, 101);
  EXPECT_LE(difference(left, left.width() - 1, middle, 0), usual);
  EXPECT_LE(difference(middle, middle.width() - 1, right, 0), usual);
  // The counter-check: columns from distant places must differ clearly, or the measure would prove
  // nothing about the seams.
  EXPECT_GT(difference(middle, 0, right, 300), 3 * usual);
}
}  // namespace
