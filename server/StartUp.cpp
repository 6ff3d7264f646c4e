// What a starting client asks for: addresses, module packages, resources to reset.
#include <QDir>

#include "server/Answers.h"

namespace {

constexpr char kPackageList[] = "versions.tsv";

WebAnswer serverInformation(World& world, const WebRequest&) {
  return element("root", elements({{"serveUrl", world.webUrl},
                                   {"xtnWebUrl", world.webUrl},
                                   {"requestUrl", "73QR"},
                                   {"cdnUrl", world.contentUrl}}));
}

// The build writes the list next to the packages: a name and a version a line, in the order of loading.
WebAnswer packageVersions(World& world, const WebRequest&) {
  QFile list(QDir(world.packageFolder).filePath(kPackageList));
  const QString version = world.setting("packageVersion");
  QString packages;
  if (list.open(QIODevice::ReadOnly)) {
    for (const QString& line : QString::fromUtf8(list.readAll()).split('\n', Qt::SkipEmptyParts)) {
      const QStringList words = line.split('\t');
      packages += element(
          "gameFile",
          elements({{"fileName", words[0]}, {"fileVersion", version.isEmpty() ? words.value(1) : version}}));
    }
  }
  return element("root", element("game", packages));
}

WebAnswer resourceReset(World& world, const WebRequest& request) {
  const QString version = world.setting("resetVersion");
  QString records;
  if (request["checkVersion"].toInt() < version.toInt()) {
    for (const QString& name : world.setting("resetRecords").split(',', Qt::SkipEmptyParts)) {
      records += elements({{"c", name}});
    }
  }
  return element("root", element("info", records) + elements({{"maxCheckVersion", version}}));
}

const WebAnswers kAnswers{
    {"/web/GetMirbKillTextMobileServerInfo.do", serverInformation},
    {"/web/GetMirbKillTextAndriodVersion.do", packageVersions},
    {"/web/GetMirbKillTextAndriodUpdateResourceInfo.do", resourceReset},
};

}  // namespace
