#include "server/Content.h"

#include <QDir>
#include <QPromise>
#include <QThreadPool>

#include "art/Content.h"
#include "art/sounds/Sounds.h"
#include "platform/core/Package.h"
#include "server/Mp3.h"

namespace {

constexpr char kPackages[] = "/web/resources/paks/";
constexpr QLatin1String kMusic("/web/resources/images/MirbMobileEN/GameSound/BGSound/"), kMusicEnd(".mp3");

QByteArray package(const World& world, const QString& name) {
  QFile file(QDir(world.packageFolder).filePath(name));
  const bool isInFolder = !world.packageFolder.isEmpty() && !name.contains('/') && !name.startsWith('.');
  if (!isInFolder || !file.open(QIODevice::ReadOnly)) return {};
  const QByteArray bytes = file.readAll();
  const QString version = world.setting("packageVersion");
  std::optional<Package> package = version.isEmpty() ? std::nullopt : Package::read(bytes);
  if (!package) return bytes;
  package->version = version;  // the one that was announced
  return package->signedFile(SIGNING_KEY);
}

QByteArray drawing(World& world, const QString& path) {
  if (!world.drawings.contains(path)) {
    const QByteArray drawn = drawContent(path, SIGNING_KEY);
    if (drawn.isEmpty()) return {};
    world.drawings[path] = drawn;
  }
  return world.drawings[path];
}

// A track takes seconds to draw. All games would stand still meanwhile, so another thread does it.
WebAnswer music(World& world, const QString& name) {
  QFuture<QByteArray>& track = world.music[name];
  if (!track.isValid()) {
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
    if (musicNames().contains(name)) return music(world, name);
  }
  const bool isPackage = request.path.startsWith(kPackages);
  const QByteArray file =
      isPackage ? package(world, request.path.mid(sizeof(kPackages) - 1)) : drawing(world, request.path);
  return file.isEmpty() ? WebAnswer("No such file.", "text/plain", 404)
                        : WebAnswer(file, "application/octet-stream");
}
