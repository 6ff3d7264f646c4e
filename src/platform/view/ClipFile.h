#pragma once
// What a clip consists of, as plain data: recipes write it, Clip plays it. A clip is a node with nodes
// inside; each has a drawing, a timeline and a place on the timeline of the node around it. A node with
// nothing in it is a slot.
#include <QByteArray>
#include <QColor>
#include <QEasingCurve>
#include <QImage>
#include <QList>
#include <QPainterPath>
#include <QString>
#include <memory>
#include <vector>

// Takes half the memory of a painter's path or less; copies share it.
class StoredPath {
 public:
  StoredPath() = default;
  StoredPath(const QPainterPath& path);
  operator QPainterPath() const;
  const QRectF& boundingRect() const { return box_; }

 private:
  struct Element {
    float x, y;
    quint8 type;
  };
  QList<Element> elements_;
  QRectF box_;
  Qt::FillRule rule_ = Qt::OddEvenFill;
};

struct ClipNode {
  struct Figure {
    StoredPath path = {};
    QColor color = {};
    QImage picture = {};  // in place of the colour, stretched over the path's box
  };

  // Holds from its frame to that of the next key, or is on the way to it.
  struct Key {
    int frame = 1;
    double x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
    bool visible = true;
    int order = 0;                                      // among its neighbours, from the bottom up
    QEasingCurve::Type arrival = QEasingCurve::Linear;  // how it comes here from the key before

    bool operator==(const Key&) const = default;
    Key towards(const Key& next, double share) const;  // on the way there
  };

  Key placeAt(int frame) const;

  QString name = {};
  std::vector<Figure> drawing = {};  // below the nodes
  std::vector<ClipNode> nodes = {};
  std::vector<Key> keys{Key()};  // the first is that of frame 1
  int frames = 1;
  int lastFrame = 0;     // where playing ends; 0: it goes on with frame 1
  QString onTouch = {};  // the event that the clip around it raises when somebody touches this one
};

// The file is the signature of all that follows it: the name of the format, then the nodes.
struct ClipFile {
  static QByteArray write(const ClipNode& root, const QString& secretKeyFile);
  // None when one byte of it is not what we signed, or when it is beyond all measure.
  static std::shared_ptr<const ClipNode> read(const QByteArray& file);
};
