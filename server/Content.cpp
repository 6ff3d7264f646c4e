#include "server/Content.h"

#include <QDir>

namespace {

constexpr char kPackages[] = "/web/resources/paks/";

}  // namespace

WebAnswer content(const World& world, const WebRequest& request) {
  const QString name = request.path.mid(int(sizeof(kPackages)) - 1);
  if (request.path.startsWith(kPackages) && !name.contains('/') && !name.startsWith('.')) {
    QFile file(QDir(world.packageFolder).filePath(name));
    if (file.open(QIODevice::ReadOnly)) return WebAnswer(file.readAll(), "application/octet-stream");
  }
  return WebAnswer("No such file.", "text/plain", 404);
}
