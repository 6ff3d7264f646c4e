/*
 * Turns a tree of ClipNode into signed bytes and back. One set of pass() functions names the
 * fields in their order and runs either with a Writer, which appends them, or with a Reader, which
 * takes them and holds them against the limits below. A Reader that has met one bad value stays
 * bad but keeps handing out values, so pass() needs no error paths and ClipFile::read() asks once
 * at the end. A change to the fields or their order changes the format for both directions.
 */
#include "platform/view/ClipFile.h"

#include <QBuffer>
#include <QDataStream>
#include <QHash>
#include <QImageReader>
#include <QtEndian>
#include <algorithm>
#include <cmath>

#include "platform/core/Signature.h"

namespace {

constexpr char kFormat[] = "village clip 1\n";

// Far more than any clip needs, and little enough for a phone.
constexpr int kMostBytes = 16 << 20;
constexpr int kMostNodes = 4000;
constexpr int kDeepest = 12;  // nodes inside nodes
constexpr int kMostFrames = 5000;
// Whole numbers and counts travel as qint16, so neither this nor kMostFrames may grow past 32767.
constexpr int kMostOfAKind = 30'000;
constexpr double kFarthest = 20'000;
constexpr double kLargestScale = 200;
constexpr qint64 kMostPixels = 4 << 20;  // of all pictures together

constexpr quint32 kNothing = 0xffffffff;  // the size that a data stream gives to an array without one

struct Writer {
  Writer() { stream.setFloatingPointPrecision(QDataStream::SinglePrecision); }

  void number(int value, int, int) { stream << qint16(value); }
  void number(double value, double) { stream << value; }
  void text(const QString& value) { stream << value.toUtf8(); }
  void color(const QColor& value) { stream << value.rgba(); }
  void picture(const QImage& value) {
    QByteArray png;
    if (!value.isNull()) {
      QBuffer buffer(&png);
      value.save(&buffer, "png");
    }
    stream << png;
  }
  int count(size_t size) {
    stream << qint16(size);
    return int(size);
  }
  void check(bool) {}
  void enterNode() {}
  void leaveNode() {}

  // Must stay above `stream`, which takes its address when it is constructed.
  QByteArray bytes;
  QDataStream stream{&bytes, QIODevice::WriteOnly};
};

// Reads what a data stream wrote, several times faster: a table of players wears hundreds of files.
struct Reader {
  explicit Reader(QByteArrayView bytes) : next(bytes.begin()), end(bytes.end()) {}

  void check(bool isWithinMeasure) { isGood = isGood && isWithinMeasure; }
  template <class T>
  T take() {
    check(end - next >= qsizetype(sizeof(T)));
    if (!isGood) return {};
    next += sizeof(T);
    return qFromBigEndian<T>(next - sizeof(T));
  }
  QByteArray bytes() {
    const quint32 size = take<quint32>();
    if (size == kNothing) return {};
    // Compared before `next` moves, and in 64 bits, so that a size near four billion cannot carry
    // it past the end.
    check(size <= quint64(end - next));
    if (!isGood) return {};
    next += size;
    return QByteArray(next - size, size);
  }

  void number(int& value, int least, int most) {
    value = take<qint16>();
    check(value >= least && value <= most);
    // A refused value becomes the least one, so that casts to enums, and limits taken from it such
    // as node.frames for lastFrame, stay in range.
    if (!isGood) value = least;
  }
  void number(double& value, double most) {
    value = take<float>();
    check(std::abs(value) <= most);
    if (!isGood) value = 0;
  }
  void text(QString& value) { value = QString::fromUtf8(bytes()); }
  void color(QColor& value) { value = QColor::fromRgba(take<QRgb>()); }
  void picture(QImage& value) {
    QByteArray png = bytes();
    if (png.isEmpty()) return;
    QBuffer buffer(&png);
    QImageReader reader(&buffer, "png");
    // The size comes from the picture's header, so the budget is checked before any pixels are
    // decoded.
    pixels += qint64(reader.size().width()) * reader.size().height();
    check(pixels <= kMostPixels);
    if (isGood) value = reader.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
    check(!value.isNull());
  }
  int count(size_t) {
    int read = 0;
    number(read, 0, kMostOfAKind);
    return read;
  }
  // Bounds the recursion of pass(): after a failure count() gives 0, so no nodes inside this one
  // are entered.
  void enterNode() { check(++nodes <= kMostNodes && ++depth <= kDeepest); }
  void leaveNode() { --depth; }

  const char* next;
  const char* end;
  bool isGood = true;
  int nodes = 0, depth = 0;
  qint64 pixels = 0;
};

// Each of these names the fields once, in their order in the file, for writing and reading alike.

template <class T>
void pass(Writer& file, const std::vector<T>& list) {
  file.count(list.size());
  for (T item : list) pass(file, item);
}

template <class T>
void pass(Reader& file, std::vector<T>& list) {
  // A fresh node has one key by default, which would otherwise stay in front of those read.
  list.clear();
  int left = file.count(0);
  list.reserve(left);
  for (; left > 0 && file.isGood; --left) pass(file, list.emplace_back());
}

void pass(Writer& file, const QPainterPath& path) {
  file.number(path.fillRule(), 0, 1);
  const int count = file.count(path.elementCount());
  for (int i = 0; i < count; ++i) {
    const QPainterPath::Element element = path.elementAt(i);
    file.number(element.type, 0, 3);
    file.number(element.x, kFarthest);
    file.number(element.y, kFarthest);
  }
}

void pass(Reader& file, QPainterPath& path) {
  int rule = 0, type = 0;
  file.number(rule, 0, 1);
  path.setFillRule(Qt::FillRule(rule));
  const auto point = [&file, &type](int least, int most) {
    QPointF read;
    file.number(type, least, most);
    file.number(read.rx(), kFarthest);
    file.number(read.ry(), kFarthest);
    return read;
  };
  // `left` counts elements, and a curve has three: the loop counts one and the branch below two.
  // For a move and a curve it goes 4, 3, 1, 0.
  for (int left = file.count(0); left > 0 && file.isGood; --left) {
    const QPointF to = point(QPainterPath::MoveToElement, QPainterPath::CurveToElement);
    if (type == QPainterPath::MoveToElement) {
      path.moveTo(to);
    } else if (type == QPainterPath::LineToElement) {
      path.lineTo(to);
    } else {
      const QPointF second = point(QPainterPath::CurveToDataElement, QPainterPath::CurveToDataElement);
      path.cubicTo(to, second, point(QPainterPath::CurveToDataElement, QPainterPath::CurveToDataElement));
      left -= 2;
    }
  }
}

void pass(auto& file, ClipNode::Figure& figure) {
  QPainterPath path = figure.path;
  pass(file, path);
  figure.path = path;
  file.color(figure.color);
  file.picture(figure.picture);
}

void pass(auto& file, ClipNode::Key& key) {
  int visible = key.visible, arrival = key.arrival;
  file.number(key.frame, 1, kMostFrames);
  for (double* place : {&key.x, &key.y, &key.rotation}) file.number(*place, kFarthest);
  for (double* scale : {&key.scaleX, &key.scaleY}) file.number(*scale, kLargestScale);
  file.number(key.alpha, 1);
  file.number(visible, 0, 1);
  file.number(key.order, -kMostOfAKind, kMostOfAKind);
  file.number(arrival, 0, QEasingCurve::OutInBounce);
  key.visible = visible != 0;
  key.arrival = QEasingCurve::Type(arrival);
}

void pass(auto& file, ClipNode& node) {
  file.enterNode();
  file.text(node.name);
  file.text(node.onTouch);
  file.number(node.frames, 1, kMostFrames);
  file.number(node.lastFrame, 0, node.frames);
  pass(file, node.drawing);
  pass(file, node.keys);
  // placeAt() relies on both: it takes keys.front() unasked and searches by halves. Two keys may
  // share a frame; from there on the later one counts.
  file.check(!node.keys.empty() && std::ranges::is_sorted(node.keys, {}, &ClipNode::Key::frame));
  pass(file, node.nodes);
  file.leaveNode();
}

}  // namespace

StoredPath::StoredPath(const QPainterPath& path) : box_(path.boundingRect()), rule_(path.fillRule()) {
  elements_.reserve(path.elementCount());
  for (int i = 0; i < path.elementCount(); ++i) {
    const QPainterPath::Element element = path.elementAt(i);
    elements_.push_back({float(element.x), float(element.y), quint8(element.type)});
  }
}

StoredPath::operator QPainterPath() const {
  QPainterPath path;
  path.setFillRule(rule_);
  path.reserve(int(elements_.size()));
  for (auto to = elements_.begin(); to != elements_.end(); ++to) {
    if (to->type == QPainterPath::MoveToElement) {
      path.moveTo(to->x, to->y);
    } else if (to->type == QPainterPath::LineToElement) {
      path.lineTo(to->x, to->y);
    } else {
      path.cubicTo(to[0].x, to[0].y, to[1].x, to[1].y, to[2].x, to[2].y);
      to += 2;
    }
  }
  return path;
}

// Moves only these six values; frame, visibility, order and arrival stay those of this key. From x
// 10 to x 30, a share of 0.25 gives 15. Easing curves that overshoot pass shares outside 0 to 1.
ClipNode::Key ClipNode::Key::towards(const Key& next, double share) const {
  Key place = *this;
  for (double Key::*value : {&Key::x, &Key::y, &Key::scaleX, &Key::scaleY, &Key::rotation, &Key::alpha})
    place.*value += (next.*value - place.*value) * share;
  return place;
}

// The key in force is the last one at or before the frame. With keys at 1 and 11, frame 6 is 5 /
// 10 = 0.5 of the way. Before the first key and after the last, the nearest one holds. The divisor
// cannot be 0, as `next` lies strictly after `last`.
ClipNode::Key ClipNode::placeAt(int frame) const {
  const auto next = std::ranges::upper_bound(keys, frame, {}, &Key::frame);
  if (next == keys.begin()) return keys.front();
  const Key& last = *std::prev(next);
  if (next == keys.end() || frame == last.frame) return last;
  const double way = double(frame - last.frame) / (next->frame - last.frame);
  // The curve is that of the key ahead; a linear one needs no QEasingCurve.
  return last.towards(
      *next, next->arrival == QEasingCurve::Linear ? way : QEasingCurve(next->arrival).valueForProgress(way));
}

QByteArray ClipFile::write(const ClipNode& root, const QString& secretKeyFile) {
  Writer file;
  ClipNode copy = root;
  pass(file, copy);
  const QByteArray payload = kFormat + file.bytes;
  const QByteArray signature = Signature::sign(payload, secretKeyFile);
  return signature.isEmpty() ? signature : signature + payload;
}

// Size, signature and format name are checked before any field is read. A file shorter than a
// signature leaves an empty payload, which has no format name to match.
std::shared_ptr<const ClipNode> ClipFile::read(const QByteArray& file) {
  const QByteArray signature = file.left(Signature::kSize), payload = file.mid(Signature::kSize);
  if (payload.size() > kMostBytes || !Signature::isGenuine(payload, signature) ||
      !payload.startsWith(kFormat))
    return nullptr;
  // A table of players wears the same shoes and acts the same motions.
  static QHash<QByteArray, std::weak_ptr<const ClipNode>> inUse;
  // Looked up only after the signature has matched this payload, or damaged bytes behind a known
  // signature would pass for the good file.
  if (auto known = inUse.value(signature).lock()) return known;

  // The 1 taken off is the terminating zero, which is not in the file. The reader points into
  // `payload`, which must outlive it.
  Reader reader(QByteArrayView(payload).sliced(sizeof(kFormat) - 1));
  const auto root = std::make_shared<ClipNode>();
  pass(reader, *root);
  if (!reader.isGood || reader.next != reader.end) return nullptr;
  // Weak entries keep no clip alive; the dead ones are swept out whenever a new file comes in.
  inUse.removeIf([](const auto& file) { return file.value().expired(); });
  inUse.insert(signature, root);
  return root;
}
