#include "platform/view/PictureFile.h"

#include <QCache>
#include <QCoreApplication>
#include <QImageReader>
#include <QPointer>
#include <QThreadPool>
#include <QtEndian>

#include "platform/core/Clock.h"

namespace {
// A small file can hold a picture that fills a phone, or work for minutes.
constexpr int kMostMegabytes = 32;
constexpr int kLongest = 2000;               // milliseconds of work
constexpr int kLong = 300;                   // who costs so much costs it once
constexpr qsizetype kRemembered = 16 << 20;  // bytes
constexpr int kMostScans = 40;  // of a JPEG that sharpens step by step; each may cost as much as all of it
const QByteArray kScan("\xFF\xDA\0", 3);

// Only a device of its own is asked for each piece: readers take the bytes of a buffer from its memory.
struct TimedFile : QIODevice {
  explicit TimedFile(const QByteArray& bytesIn) : bytes(bytesIn) { open(ReadOnly | Unbuffered); }
  qint64 size() const override { return bytes.size(); }
  qint64 readData(char* to, qint64 most) override {
    if (isEndless()) return -1;
    const qint64 count = std::clamp<qint64>(size() - pos(), 0, most);
    std::copy_n(bytes.constData() + pos(), count, to);
    return count;
  }
  qint64 writeData(const char*, qint64) override { return -1; }
  bool isEndless() const { return Clock::worked() - start > kLongest; }
  const QByteArray& bytes;
  const qint64 start = Clock::worked();
};

// Without texts, colour profiles and whatever else a small file can blow up.
QByteArray onlyPicture(const QByteArray& png) {
  constexpr qsizetype kStart = 8, kAround = 12;  // a chunk: its length, name, bytes and checksum
  QByteArray kept = png.first(std::min(png.size(), kStart));
  for (qsizetype at = kStart, size = 0; png.size() - at >= kAround; at += size) {
    const qint64 told = qFromBigEndian<quint32>(png.data() + at);
    size = qsizetype(std::min<qint64>(png.size() - at, kAround + told));
    for (const char* needed : {"IHDR", "PLTE", "tRNS", "IDAT", "IEND"})
      if (png.sliced(at + 4, 4) == needed) kept.append(png.data() + at, size);
  }
  return kept;
}

QImage read(const QByteArray& file, QSize largest, Qt::AspectRatioMode proportions) {
  const bool isPng = file.startsWith("\x89PNG");
  if (!isPng && file.count(kScan) > kMostScans) return {};
  const QByteArray bytes = isPng ? onlyPicture(file) : file;
  TimedFile source(bytes);
  QImageReader reader(&source, isPng ? "PNG" : "JPG");
  reader.setAutoDetectImageFormat(false);
  QImage picture = reader.read();
  if (picture.isNull() || source.isEndless()) return {};
  // As the screen wants it, which would otherwise convert it
  picture.convertTo(picture.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
  QSize size = picture.size().boundedTo(largest);
  if (size == picture.size()) return picture;
  if (proportions == Qt::KeepAspectRatio)
    size = picture.size().scaled(largest, proportions).expandedTo({1, 1});
  return picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

QImage readOnce(const QByteArray& file, QSize largest, Qt::AspectRatioMode proportions) {
  static QCache<size_t, QImage> slow(kRemembered);  // one thread alone reads
  const size_t mark = qHashMulti(0, file, largest.width(), largest.height(), int(proportions));
  if (const QImage* const known = slow.object(mark)) return *known;
  const qint64 start = Clock::worked();
  const QImage picture = read(file, largest, proportions);
  if (Clock::worked() - start > kLong)
    slow.insert(mark, new QImage(picture), qsizetype(sizeof(QImage)) + picture.sizeInBytes());
  return picture;
}

QThreadPool& decoder() {
  static QPointer<QThreadPool> thread;
  if (!thread) {
    QImageReader::setAllocationLimit(kMostMegabytes);
    thread = new QThreadPool(QCoreApplication::instance());
    thread->setMaxThreadCount(1);
  }
  return *thread;
}
}  // namespace

void PictureFile::decode(const QByteArray& file, QSize largest, Qt::AspectRatioMode proportions,
                         const Notifier* owner, std::function<void(const QImage&)> done, int priority) {
  const auto work = [=, here = &decoder(), life = owner->life()] {
    if (life.expired()) return;
    const QImage picture = readOnce(file, largest, proportions);
    const auto answer = [=] {
      if (!life.expired()) done(picture);
    };
    QMetaObject::invokeMethod(here, answer, Qt::QueuedConnection);
  };
  decoder().start(work, priority);
}
