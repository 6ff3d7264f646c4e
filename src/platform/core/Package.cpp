#include "platform/core/Package.h"

#include <QFile>

#include "platform/core/Signature.h"

extern const char kStamp[];  // written by the build

// A package file is the signature of all that follows it: lines with the name of the format, of the package,
// its version and its stamp, then the library.
namespace {

constexpr char kFormat[] = "village package 1";
constexpr int kLines = 4;
constexpr int kLongestHeader = 1024;

struct Header {
  QList<QByteArray> lines;
  qsizetype size = 0;
};

std::optional<Header> readHeader(const QByteArray& payload) {
  Header header;
  while (header.lines.size() < kLines) {
    const qsizetype end = payload.indexOf('\n', header.size);
    if (end < 0) return {};
    header.lines += payload.mid(header.size, end - header.size);
    header.size = end + 1;
  }
  if (header.lines[0] != kFormat) return {};
  return header;
}

}  // namespace

std::optional<Package> Package::read(const QByteArray& file) {
  const QByteArray payload = file.mid(Signature::kSize);
  if (!Signature::isGenuine(payload, file.left(Signature::kSize))) return {};
  const std::optional<Header> header = readHeader(payload);
  if (!header) return {};
  return Package{header->lines[1], header->lines[2], header->lines[3], payload.mid(header->size)};
}

QString Package::claimedStamp(const QString& path) {
  QFile file(path);
  if (!file.open(QIODevice::ReadOnly)) return {};
  const std::optional<Header> header = readHeader(file.read(kLongestHeader).mid(Signature::kSize));
  return header ? header->lines[3] : QString();
}

QString Package::ourStamp() { return kStamp; }

QByteArray Package::signedFile(const QString& secretKeyFile) const {
  const QByteArray payload = QStringList{kFormat, name, version, stamp, ""}.join('\n').toUtf8() + library;
  const QByteArray signature = Signature::sign(payload, secretKeyFile);
  return signature.isEmpty() ? signature : signature + payload;
}
