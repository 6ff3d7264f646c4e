/*
 * Puts ResourceUI through its whole life: fetching or reading a stored copy, checking and decoding
 * it, fitting it into its place, and clearing it. Test files are built in memory, served by a
 * loopback server or put into SaveData, and the outcome is read from the "loaded " and "failed "
 * entries in raised. Most tests share one resource name, so a copy left by one step would answer
 * the next unless it is cleared first. Results normally come after load() has returned; only a
 * resource that is kept answers inside the call.
 */
#include "testing.h"
#include "widgets/ResourceUI.h"

#include <QBuffer>
#include <QImageWriter>
#include <QtEndian>
#include <ctime>
#include <random>
#include <thread>

#include "SigningKey.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"

namespace {
QByteArray file(const QImage& image, const char* format = "PNG") {
  QByteArray bytes;
  QBuffer buffer(&bytes);
  QImageWriter writer(&buffer, format);
  // This gives JPEG files several scans, and later tests cut out the last one and repeat it.
  writer.setProgressiveScanWrite(true);
  writer.write(image);
  return bytes;
}

QByteArray picture(int width, int height, const char* format = "PNG") {
  QImage image(width, height, QImage::Format_RGB32);
  image.fill(Qt::red);
  return file(image, format);
}

// The shape starts at x = 10 and is 30 by 20, so a test can tell whether the offset is kept or
// centred away. The key signs the file, and a changed byte must make it unreadable.
QByteArray animation() {
  ClipNode hand{.name = "MOV_Avatar"};
  QPainterPath path;
  path.addRect(10, 0, 30, 20);
  hand.drawing.push_back({path, Qt::green});
  return ClipFile::write({.nodes = {hand}}, SIGNING_KEY);
}

struct Resource : testing::Test, Notifier {
  Resource() { ApplicationConst::RUN_MOBILE_OS = "Android"; }
  ~Resource() override { SaveData::clearKillGameResource(name); }

  // What the request raises, later.
  QString load(ResourceUI& resource, const QByteArray& answer, const QString& path = "/") {
    server.answer = LoopbackServer::page(answer);
    raised.clear();
    // A resource may be loaded several times, and a second pair of listeners would note each event
    // twice.
    for (const QString& type : {ResourceUI::kLoaded, ResourceUI::kFailed}) resource.unlisten(type, this);
    watch(resource);
    resource.load(server.url(path), name);
    // Nothing may be raised before load() returns, even where a stored copy answers.
    EXPECT_EQ(raised, "");
    EXPECT_TRUE(waitFor([&] { return !raised.isEmpty(); }));
    return raised;
  }
  void watch(ResourceUI& resource) {
    resource.listen(ResourceUI::kLoaded, this, [this] { raised += "loaded "; });
    resource.listen(ResourceUI::kFailed, this, [this] { raised += "failed "; });
  }

  const QString name = "GameGift/1";
  LoopbackServer server;
  QString raised;
};
}  // namespace

TEST_F(Resource, ShowsPicturesAndAnimationsInTheirPlace) {
  // With isWhole a picture shrinks in proportion: 200 by 100 in a place of 97 gets the factor
  // 0.485 and becomes 97 by 48.5. One that already fits, such as 80 by 60, is not enlarged.
  // Without isWhole it takes the given size, and a side of 0 keeps the picture's own length.
  // Centring 21 rows starts at -10, a whole number.
  const struct {
    ResourceFit fit;
    QByteArray file;
    QRectF place;
    const char* path = "/1.png";
  } cases[] = {
      {{}, picture(50, 21), {0, 0, 50, 21}},
      {{.isCentred = true}, picture(50, 21, "JPG"), {-25, -10, 50, 21}},
      {{.size = {92, 92}, .isCentred = true}, picture(50, 21), {-46, -46, 92, 92}},
      {{.size = {100, 0}}, picture(50, 21), {0, 0, 100, 21}},
      {{.size = {97, 97}, .isWhole = true}, picture(200, 100), {0, 0, 97, 48.5}},
      {{.size = {97, 97}, .isWhole = true}, picture(50, 200), {0, 0, 24.25, 97}},
      {{.size = {97, 97}, .isCentred = true, .isWhole = true}, picture(80, 60), {-40, -30, 80, 60}},
      {{}, animation(), {10, 0, 30, 20}, "/1.clip"},
      {{.isCentred = true}, animation(), {-15, -10, 30, 20}, "/1.clip"},
  };
  for (const auto& [fit, file, place, path] : cases) {
    ResourceUI resource(fit);
    SaveData::clearKillGameResource(name);
    EXPECT_EQ(load(resource, file, path), "loaded ");
    EXPECT_EQ(resource.bounds(), place) << place.x();
    // Only the animations are 20 high, the pictures being 21 or scaled, so the height tells which
    // cases must have a clip.
    EXPECT_EQ(resource.clip() && resource.clip()->child("MOV_Avatar"), place.height() == 20);
    resource.clear();
    EXPECT_TRUE(resource.bounds().isEmpty());
    EXPECT_FALSE(resource.isLoaded());
  }
}

TEST_F(Resource, KeepsPortraitsInProportionOnAllScreens) {
  for (const double height : {1.25, 0.8}) {
    // One unit of height appears SCALE_X times as long as one of width. At 1.25 a square portrait
    // therefore measures 100 by 80, as 80 times 1.25 is 100; at 0.8 it measures 80 by 100.
    ApplicationConst::SCALE_X = height;
    const bool isHigh = height > 1;
    ResourceUI whole({.size = {100, 100}, .isWhole = true, .round = 0.1});
    SaveData::clearKillGameResource(name);
    EXPECT_EQ(load(whole, picture(200, 200)), "loaded ");
    EXPECT_EQ(whole.bounds(), isHigh ? QRectF(0, 0, 100, 80) : QRectF(0, 0, 80, 100));

    QImage face(200, 200, QImage::Format_RGB32);
    face.fill(Qt::blue);
    // Red covers just the part that should stay when the portrait fills its place: 160 of 200
    // columns at 1.25, or 160 of 200 rows at 0.8. Blue at the edge would mean a wrong cut or a
    // stretched face.
    QPainter(&face).fillRect(isHigh ? QRect(20, 0, 160, 200) : QRect(0, 20, 200, 160), Qt::red);
    ResourceUI filling({.size = {100, 100}, .round = 0.1});
    SaveData::clearKillGameResource(name);
    EXPECT_EQ(load(filling, file(face)), "loaded ");
    EXPECT_EQ(filling.bounds(), QRectF(0, 0, 100, 100));
    QImage shown(100, 100, QImage::Format_ARGB32_Premultiplied);
    shown.fill(Qt::transparent);
    QPainter painter(&shown);
    filling.paint(painter);
    painter.end();
    // The points run along the cut direction through the middle, away from the rounded corners.
    for (const int at : {1, 50, 98})
      EXPECT_EQ(isHigh ? shown.pixelColor(at, 50) : shown.pixelColor(50, at), QColor(Qt::red)) << at;
    // The scale is global, and other tests count on 1.
    ApplicationConst::SCALE_X = 1;
  }
}

// A small file may hold a picture of many megabytes.
TEST_F(Resource, KeepsPortraitsNoLargerThanTheirPlaceNeeds) {
  // Up to four pixels are kept for each unit of the place: 92 gives 368. A side that is shorter in
  // the file stays as it is, like the 60 columns of the second row, and without a given size
  // nothing is reduced.
  const struct {
    ResourceFit fit;
    QSize file, kept;
    QSizeF shown;
  } cases[] = {{{.size = {92, 92}}, {2000, 1500}, {368, 368}, {92, 92}},
               {{.size = {92, 92}}, {60, 1500}, {60, 368}, {92, 92}},
               {{.size = {92, 92}, .isWhole = true}, {2000, 1000}, {368, 184}, {92, 46}},
               {{.size = {92, 92}, .isWhole = true}, {80, 60}, {80, 60}, {80, 60}},
               {{}, {500, 400}, {500, 400}, {500, 400}}};
  for (const auto& [fit, file, kept, shown] : cases) {
    ResourceFit round = fit;
    round.round = 0.1;
    ResourceUI resource(round);
    SaveData::clearKillGameResource(name);
    EXPECT_EQ(load(resource, picture(file.width(), file.height())), "loaded ");
    EXPECT_EQ(resource.bounds().size(), shown);
    // The first child holds the reduced picture, so its own bounds give the pixels that are kept,
    // not the size on the screen.
    EXPECT_EQ(resource.children().front()->bounds().size(), QSizeF(kept));
  }
}

TEST_F(Resource, ForgetsDamagedCopies) {
  ResourceUI resource;
  QByteArray forged = animation();
  // One flipped bit at the end is enough to break the signed file.
  forged.back() ^= 1;
  // The path decides how the bytes are read, so a good animation under .png and a good picture
  // under .clip are damaged too.
  const struct {
    QByteArray file;
    const char* path = "/1.png";
  } damages[] = {{picture(5, 5).left(40)},
                 {"<svg/>"},
                 {picture(5000, 5000)},  // a small file
                 {animation()},
                 {forged, "/1.clip"},
                 {picture(5, 5), "/1.clip"}};
  for (const auto& [damaged, path] : damages) {
    SaveData::saveKillGameResource(name, damaged);
    // The stored copy is used without asking the server, and the failure must delete it, or the
    // resource could not recover on the next try.
    EXPECT_EQ(load(resource, "not asked", path), "failed ");
    EXPECT_FALSE(resource.isLoaded());
    EXPECT_EQ(SaveData::getKillGameResource(name), std::nullopt);
    EXPECT_EQ(load(resource, picture(5, 5)), "loaded ");
    SaveData::clearKillGameResource(name);
  }
  // One request for each row: the repeat after the failure went out, the failing load did not.
  EXPECT_EQ(server.requests, std::ssize(damages));
}

// Players choose their portraits, and a small file can hold work for minutes.
TEST_F(Resource, NoPictureKeepsTheOthersWaiting) {
  QImage image(100, 100, QImage::Format_RGB32);
  image.fill(Qt::red);
  image.setText("Comment", QString(7'000'000, ' '));
  const QByteArray commented = file(image);
  // In a PNG the length stands in the four bytes before the name of a chunk, so both positions
  // step back by 4.
  const qsizetype text = commented.indexOf("zTXt") - 4, data = commented.indexOf("IDAT") - 4;
  // Each copy unfolds to 7,000,000 blanks, so a reader that unpacks all hundred would handle 700
  // MB.
  const QByteArray comments = commented.sliced(text, data - text).repeated(100);

  // qCompress puts a four-byte size in front, which is no part of the zlib stream that PNG
  // expects.
  QByteArray endless = qCompress(QByteArray(1 << 20, 0)).sliced(4);
  endless.insert(endless.size() / 2, QByteArray(3 << 20, 0));  // more of the same
  QByteArray size(4, 0);
  qToBigEndian(quint32(endless.size()), size.data());

  const QByteArray photo = file(QImage(2800, 2800, QImage::Format_RGB32), "JPG");
  // From the last start-of-scan marker to just before the two-byte end marker: one complete scan,
  // which a decoder would have to work through 5000 times.
  const QByteArray scans = photo.sliced(photo.lastIndexOf("\xFF\xDA")).chopped(2).repeated(5000);

  // Each of these is a comment marker with the length 2, which counts only itself. They go in
  // behind the two-byte start marker. The array needs its length of 4 because it contains a zero
  // byte.
  const QByteArray notes = file(QImage(200, 200, QImage::Format_RGB32), "JPG")
                               .insert(2, QByteArray("\xFF\xFE\0\2", 4).repeated(900'000));

  // Texts can be skipped, and what follows the end marker of a photo is no part of it, so these
  // two still load. The others must be given up early instead of being worked through.
  const struct {
    const char* what;
    QByteArray file;
    const char* answer;
  } cases[] = {{"texts", QByteArray(commented).insert(text, comments), "loaded "},
               {"data behind the picture", commented.first(data) + size + "IDAT" + endless, "failed "},
               {"empty comments", notes, "failed "},
               {"scans", photo.chopped(2) + scans + photo.last(2), "failed "},
               {"a film behind a photo", photo + QByteArray("\xFF\xDA?").repeated(1000), "loaded "},
               {"a long file", picture(5, 5) + QByteArray(4 << 20, ' '), "failed "}};
  for (const auto& [what, file, answer] : cases) {
    ResourceUI resource;
    const std::clock_t start = std::clock();
    EXPECT_EQ(load(resource, file), answer) << what;
    // std::clock counts the processor time of the process, so work on another thread is included
    // and mere waiting is not.
    EXPECT_LT((std::clock() - start) / CLOCKS_PER_SEC, 5) << what;
    SaveData::clearKillGameResource(name);
  }
}

// Where this machine is busy too, the other threads work too little to disturb.
TEST_F(Resource, LoadsSlowPhotosWhileTheProgramIsBusy) {
  QImage noise(100, 100, QImage::Format_RGB32), image(2800, 2800, QImage::Format_RGB32);
  std::minstd_rand random;
  // Noise compresses badly, which makes each scan of the photo real work. Multiplying by 0x010101
  // puts the same value into red, green and blue.
  std::generate_n(reinterpret_cast<QRgb*>(noise.bits()), 100 * 100, [&] { return random() % 64 * 0x010101; });
  QPainter(&image).fillRect(image.rect(), noise);
  const QByteArray photo = file(image, "JPG"), end = photo.last(2);
  const QByteArray scan = photo.sliced(photo.lastIndexOf("\xFF\xDA")).chopped(2);
  // Ten extra scans are slow but must be accepted, unlike the thousands in the test above.
  SaveData::saveKillGameResource(name, photo.chopped(2) + scan.repeated(10) + end);
  std::vector<std::jthread> others;
  // The eight threads share one process clock, so together they burn about three seconds of
  // processor time. They are joined when the vector goes.
  for (int i = 0; i < 8; ++i)
    others.emplace_back([end = std::clock() + 3 * CLOCKS_PER_SEC] {
      while (std::clock() < end) continue;
    });
  ResourceUI resource;
  EXPECT_EQ(load(resource, "not asked"), "loaded ");
}

TEST_F(Resource, AnAnswerThatComesLateReplacesNothing) {
  ResourceUI resource;
  watch(resource);
  SaveData::saveKillGameResource("old", animation());
  SaveData::saveKillGameResource("new", picture(7, 7));
  resource.load(server.url("/old"), "old");
  resource.load(server.url("/new"), "new");
  ASSERT_TRUE(waitFor([&] { return !raised.isEmpty(); }));
  settle();
  EXPECT_EQ(raised, "loaded ");
  // The animation is 30 wide and the picture 7, so the width shows which one stayed.
  EXPECT_EQ(resource.width(), 7);

  resource.load(server.url("/old"), "old");
  // clear() must also call off the load that is under way, or its result would fill the emptied
  // resource.
  resource.clear();
  settle();
  EXPECT_EQ(raised, "loaded ");
  EXPECT_FALSE(resource.isLoaded());
}

TEST_F(Resource, KeepsWhatIsAskedForAgain) {
  ResourceUI background({.isKept = true});
  EXPECT_EQ(load(background, picture(5, 5)), "loaded ");
  // The same resource is already shown, so it only reports again, without a request.
  background.load(server.url(), name);
  EXPECT_EQ(raised, "loaded loaded ") << "at once";
  EXPECT_EQ(server.requests, 1);

  server.answer = LoopbackServer::page("", "404 Not Found");
  raised.clear();
  background.load(server.url("/other"));
  // A second call for an address still being fetched joins the first: one more request and a
  // single "failed ".
  background.load(server.url("/other"));  // goes on
  ASSERT_TRUE(waitFor([&] { return raised == "failed "; }));
  EXPECT_EQ(server.requests, 2);
  server.answer = LoopbackServer::page(picture(6, 6));
  // A failure is not kept, so the same address is asked for again.
  background.load(server.url("/other"));
  ASSERT_TRUE(waitFor([&] { return background.isLoaded(); }));
  EXPECT_EQ(background.width(), 6);
}
