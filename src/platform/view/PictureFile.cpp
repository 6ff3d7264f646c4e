#include "platform/view/PictureFile.h"

#include <QCoreApplication>
#include <QImageReader>
#include <QPointer>
#include <QSet>
#include <QThreadPool>
#include <QtEndian>
#include <ctime>

namespace {
// A small file can hold a picture that fills a phone, or work for minutes.
constexpr int kMostMegabytes = 32;
constexpr double kLongest = 2;  // seconds of work
constexpr int kMostScans = 40;  // of a JPEG that sharpens step by step; each may cost as much as all of it
const QByteArray kScan("\xFF\xDA\0", 3);

// By this thread alone: a phone may be busy with other things meanwhile, or sleep.
double secondsWorked() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) + 1e-9 * double(time.tv_nsec);
}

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
  bool isEndless() const { return secondsWorked() - start > kLongest; }
  const QByteArray& bytes;
  const double start = secondsWorked();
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
  static QSet<size_t> endless;  // this thread alone reads; each costs its time once
  const size_t mark = qHash(file, QHashSeed::globalSeed());  // or a file could pass for another
  if (endless.contains(mark)) return {};
  const QByteArray bytes = isPng ? onlyPicture(file) : file;
  TimedFile source(bytes);
  QImageReader reader(&source, isPng ? "PNG" : "JPG");
  reader.setAutoDetectImageFormat(false);
  QImage picture = reader.read();
  if (source.isEndless()) {
    endless += mark;
    return {};
  }
  if (picture.isNull()) return {};
  // As the screen wants it, which would otherwise convert it
  picture.convertTo(picture.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
  QSize size = picture.size().boundedTo(largest);
  if (size == picture.size()) return picture;
  if (proportions == Qt::KeepAspectRatio)
    size = picture.size().scaled(largest, proportions).expandedTo({1, 1});
  return picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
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
                         const Notifier* owner, std::function<void(const QImage&)> done) {
  decoder().start([=, here = &decoder(), life = owner->life()] {
    if (life.expired()) return;
    const QImage picture = read(file, largest, proportions);
    const auto answer = [=] {
      if (!life.expired()) done(picture);
    };
    QMetaObject::invokeMethod(here, answer, Qt::QueuedConnection);
  });
}
