/*
 * Answers a request for content by its path: background music made on a pool thread, a package
 * from the world's folder, or a drawing. Tracks and drawings stay in static tables that outlive a
 * world, while a package is read from disk again each time. The tables have no lock, so content()
 * has to be called from one thread.
 */
#include "server/Content.h"

#include <QDir>
#include <QPromise>
#include <QThreadPool>

#include "SigningKey.h"
#include "art/Content.h"
#include "art/sounds/Sounds.h"
#include "platform/core/Package.h"
#include "server/Mp3.h"

namespace {

constexpr char kPackages[] = "/web/resources/paks/";
constexpr QLatin1String kMusic("/web/resources/images/MirbMobileEN/GameSound/BGSound/"), kMusicEnd(".mp3");

QByteArray package(const World& world, const QString& name) {
  QFile file(QDir(world.packageFolder).filePath(name));
  // An empty folder has to be ruled out here, because QDir takes an empty path for the working
  // directory.
  const bool isInFolder = !world.packageFolder.isEmpty() && !name.contains('/') && !name.startsWith('.');
  if (!isInFolder || !file.open(QIODevice::ReadOnly)) return {};
  const QByteArray bytes = file.readAll();
  const QString version = world.setting("packageVersion");
  std::optional<Package> package = version.isEmpty() ? std::nullopt : Package::read(bytes);
  // Without a version in the settings, or when the bytes do not parse, the file goes out
  // unchanged.
  if (!package) return bytes;
  package->version = version;  // the one that was announced
  return package->signedFile(SIGNING_KEY);
}

// Recipes always give the same, so what one world has drawn serves the next ones of this program too.
QByteArray drawing(const QString& path) {
  static QHash<QString, QByteArray> drawings;
  QByteArray drawing = drawings.value(path);
  if (drawing.isEmpty()) drawing = drawContent(path, SIGNING_KEY);
  // An empty drawing is not kept, so a path that gave nothing is tried again at the next request.
  if (!drawing.isEmpty()) drawings[path] = drawing;
  return drawing;
}

// A track takes seconds to draw. All games would stand still meanwhile, so another thread does it.
WebAnswer music(const QString& name) {
  static QHash<QString, QFuture<QByteArray>> tracks;
  // A new name gets an invalid future here, which marks it as not begun. Whoever asks while the
  // track is being drawn shares the same future.
  QFuture<QByteArray>& track = tracks[name];
  if (!track.isValid()) {
    // QPromise can only be moved, but the pool's task must be copyable, hence the shared pointer.
    const auto promise = std::make_shared<QPromise<QByteArray>>();
    track = promise->future();
    promise->start();
    QThreadPool::globalInstance()->start([promise, name] {
      promise->addResult(mp3(drawSound(name)));
      promise->finish();
    });
  }
  WebAnswer answer{QByteArray(), "application/octet-stream"};
  answer.made = track;
  return answer;
}

}  // namespace

WebAnswer content(World& world, const WebRequest& request) {
  if (request.path.startsWith(kMusic) && request.path.endsWith(kMusicEnd)) {
    const QString name = request.path.sliced(kMusic.size()).chopped(kMusicEnd.size());
    // Checked before music(), which would keep an entry for any name. Unknown ones go on to
    // drawing().
    if (musicNames().contains(name)) return music(name);
  }
  const bool isPackage = request.path.startsWith(kPackages);
  // sizeof counts the closing zero of the array too, hence the 1 less.
  const QByteArray file =
      isPackage ? package(world, request.path.mid(sizeof(kPackages) - 1)) : drawing(request.path);
  return file.isEmpty() ? WebAnswer("No such file.", "text/plain", 404)
                        : WebAnswer(file, "application/octet-stream");
}
