#include "platform/view/StageWindow.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QMetaObject>
#include <QMouseEvent>
#include <QPaintEvent>
#include <QTouchEvent>

// The system tells of its keyboard and of the room that this takes one after the other.
static constexpr int kKeyboardMoves = 500;
// Milliseconds. No screen shows more pictures a second, however much happens.
static constexpr int kBetweenRepaints = 16;
static constexpr QPointF kNowhere(-1e6, -1e6);
static constexpr double kSamePlace = 40;  // in units of the stage

StageWindow::StageWindow(Stage& stage) : stage_(stage) {
  stage_.onChange = [this] { repaintSoon(); };
  stage_.onTyping = [this] {
    QMetaObject::invokeMethod(
        this, [this] { followTyping(); }, Qt::QueuedConnection);
  };
  connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &StageWindow::followApplication);
  connect(QGuiApplication::inputMethod(), &QInputMethod::visibleChanged, this,
          [this] { settled_.once(kKeyboardMoves); });
}

StageWindow::~StageWindow() {
  stage_.onChange = nullptr;
  stage_.onTyping = nullptr;
  QObject::disconnect(QGuiApplication::inputMethod(), nullptr, this, nullptr);  // it may hear that we close
}

void StageWindow::followApplication(Qt::ApplicationState state) {
  const bool isHidden = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
  if (std::exchange(isInBackground_, isHidden) == isHidden) return;
  repaintChanged();
  Notifier::raise(isHidden ? kHidden : kShown);
}

void StageWindow::paintEvent(QPaintEvent*) {
  isStale_ = true;
  repaint();
}

void StageWindow::repaintSoon() {
  QMetaObject::invokeMethod(
      this, [this] { repaintChanged(); }, Qt::QueuedConnection);
}

void StageWindow::repaintChanged() {
  if (!isExposed()) return;  // the stage keeps what has changed
  if (const qint64 rest = repainted_ + kBetweenRepaints - Clock::now(); rest > 0)
    return nextRepaint_.once(int(rest));
  repaint();
}

void StageWindow::repaint() {
  if (isInBackground_) return;
  // The stage counts in device pixels from its own corner, the window in points from its corner.
  const double ratio = devicePixelRatio();
  const QSize pixels = (QSizeF(shown_.size()) * ratio).toSize();
  const QPoint corner = (QPointF(shown_.topLeft()) * ratio).toPoint();
  QRegion points;
  for (const QRect& part : stage_.takeDamage())
    points += QRectF(QPointF(part.topLeft() + corner) / ratio, QSizeF(part.size()) / ratio).toAlignedRect();
  const QRect all({}, size());  // the keyboard may have raised some of the stage out of it
  points = std::exchange(isStale_, false) ? QRegion(all) : points & all;
  if (points.isEmpty()) return;
  repainted_ = Clock::now();

  store_.resize(size());
  store_.beginPaint(points);
  auto& own = static_cast<QImage&>(*store_.paintDevice());
  QImage picture = Canvas::sheetOn(own);  // without the ratio
  QPainter painter(&picture);
  QRegion changed;
  for (const QRect& part : points)
    changed += QRectF(QPointF(part.topLeft()) * ratio, QSizeF(part.size()) * ratio).toAlignedRect();
  for (const QRect& part : changed) painter.fillRect(part, Qt::black);
  painter.setWindow({{}, pixels});
  painter.setViewport({corner, pixels});
  stage_.paint(painter, pixels, changed.translated(-corner) & QRect({}, pixels));
  painter.end();
  store_.endPaint();
  store_.flush(points);
}

// Runs after the event that gave the focus away and perhaps to another field: the soft keyboard stays up
// then.
void StageWindow::followTyping() {
  arrange();
  QGuiApplication::inputMethod()->setInputItemRectangle(QRect({}, room_));
  QGuiApplication::inputMethod()->update(Qt::ImQueryAll);
  const bool typing = stage_.focus() != nullptr;
  if (typing == keyboardShown_) return;
  if (!typing && !fingers_.empty()) return;  // the button below may want the next line
  keyboardShown_ = typing;
  settled_.once(kKeyboardMoves);
  QGuiApplication::inputMethod()->setVisible(typing);
}

void StageWindow::resizeEvent(QResizeEvent*) {
  isStale_ = true;
  arrange();
  repaintSoon();
}

void StageWindow::arrange() {
  const bool isLower = width() == room_.width() && height() < room_.height();
  const bool isCovered = isLower && (settled_.isRunning() || QGuiApplication::inputMethod()->isVisible());
  // What a finger has come down on stays below it.
  if ((isCovered || isCovered_) && width() == room_.width() && !fingers_.empty()) return;
  isCovered_ = isCovered;
  if (!isCovered) room_ = size();

  const int wide = std::max(least_.width(), least_.height() * room_.width() / std::max(room_.height(), 1));
  if (stageWidens_ && wide != stage_.size().width()) {
    stage_.resize({wide, least_.height()});
    Notifier::raise(kStageResized);
  }
  // A stage that has widened fills the window, but for a part of a pixel.
  const bool isWhole = stage_.size().width() > least_.width();
  const QSize fitting = isWhole ? room_ : stage_.size().scaled(room_, Qt::KeepAspectRatio);
  const QRect before = shown_;
  shown_ = QRect({(room_.width() - fitting.width()) / 2, (room_.height() - fitting.height()) / 2}, fitting);
  raised_ = isCovered ? raisedBy() : 0;
  shown_.translate(0, -raised_);
  if (shown_ == before) return;
  isStale_ = true;
  repaintSoon();
}

// How far the stage moves up so that the keyboard leaves the field free, or of a large one the cursor, and a
// line's height below: its frame, and a button beside it.
int StageWindow::raisedBy() const {
  if (!stage_.focus()) return raised_;  // the keyboard is about to go
  const QRectF field = composing(Qt::ImInputItemClipRectangle).toRectF(),
               cursor = composing(Qt::ImCursorRectangle).toRectF();
  const double end = field.height() <= height() ? field.bottom() : cursor.bottom();
  return std::clamp(int(std::ceil(end + cursor.height())) - height(), 0, room_.height() - height());
}

QPointF StageWindow::toStage(QPointF point) const {
  return {(point.x() - shown_.x()) * stage_.size().width() / std::max(shown_.width(), 1),
          (point.y() - shown_.y()) * stage_.size().height() / std::max(shown_.height(), 1)};
}

bool StageWindow::event(QEvent* event) {
  switch (event->type()) {
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
    case QEvent::TouchCancel: touch(static_cast<QTouchEvent&>(*event)); return true;
    case QEvent::Leave:
      if (fingers_.empty()) stage_.fingerMove(0, kNowhere);  // what is held stays so
      return true;
    case QEvent::FocusIn:
    case QEvent::FocusOut:
      stage_.isInFront = event->type() == QEvent::FocusIn;
      Notifier::raise(stage_.isInFront ? kActivated : kDeactivated);
      return true;
    case QEvent::InputMethod:
      if (stage_.focus()) stage_.focus()->compose(static_cast<QInputMethodEvent&>(*event));
      return true;
    case QEvent::InputMethodQuery: {
      auto& asked = static_cast<QInputMethodQueryEvent&>(*event);
      for (quint32 query = 1; query != 0; query <<= 1)
        if (asked.queries() & query)
          asked.setValue(Qt::InputMethodQuery(query), composing(Qt::InputMethodQuery(query)));
      asked.accept();
      return true;
    }
    default: return QWindow::event(event);
  }
}

void StageWindow::touch(QTouchEvent& event) {
  if (event.type() == QEvent::TouchCancel) {
    stage_.loseFingers(qint64(event.timestamp()));
    fingers_.clear();
    followTyping();
  }
  for (const QEventPoint& point : event.points()) {
    const QPointF place = toStage(point.position());
    switch (point.state()) {
      case QEventPoint::Pressed: press(point.id(), point.position(), event.timestamp()); break;
      case QEventPoint::Updated: stage_.fingerMove(point.id(), place, qint64(event.timestamp())); break;
      case QEventPoint::Released: release(point.id(), place, false, event.timestamp()); break;
      default: break;
    }
  }
  event.accept();
}

void StageWindow::press(int id, QPointF point, quint64 time) {
  const QPointF place = toStage(point);
  const bool isSecond =
      time - tapped_ < Stage::kDoubleTap && QLineF(place, toStage(tappedAt_)).length() < kSamePlace;
  fingers_.insert(id);
  tapped_ = time;
  tappedAt_ = point;
  stage_.fingerDown(id, place, qint64(time), isSecond);
  if (!stage_.focus()) return;
  keyboardShown_ = false;  // the player may have closed it, and wants it again
  stage_.typistChanged();
}

void StageWindow::release(int id, QPointF point, bool hovers, quint64 time) {
  stage_.fingerUp(id, point, hovers, qint64(time));
  fingers_.erase(id);
  followTyping();
}

void StageWindow::mousePressEvent(QMouseEvent* event) {
  if (event->button() == Qt::LeftButton) press(0, event->position(), event->timestamp());
}

void StageWindow::mouseMoveEvent(QMouseEvent* event) {
  stage_.fingerMove(0, toStage(event->position()), qint64(event->timestamp()));
}

void StageWindow::mouseReleaseEvent(QMouseEvent* event) {
  if (event->button() == Qt::LeftButton) release(0, toStage(event->position()), true, event->timestamp());
}

void StageWindow::wheelEvent(QWheelEvent* event) {
  stage_.wheel(toStage(event->position()), event->angleDelta().y() / 120.0);
}

void StageWindow::keyPressEvent(QKeyEvent* event) {
  if (event->key() == Qt::Key_Back || event->key() == Qt::Key_Escape) {
    if (isListenedTo(kBackKey))
      Notifier::raise(kBackKey);
    else
      close();
  } else if (event->key() == Qt::Key_Tab || event->key() == Qt::Key_Backtab) {
    stage_.moveFocus(event->key() == Qt::Key_Tab ? 1 : -1);
  } else if (stage_.focus()) {
    stage_.focus()->key(*event);
  }
}

QVariant StageWindow::composing(Qt::InputMethodQuery query) const {
  if (query == Qt::ImEnabled) return stage_.focus() != nullptr;
  if (!stage_.focus()) return {};
  const QVariant answer = stage_.focus()->composing(query);
  if (answer.typeId() != QMetaType::QRectF) return answer;
  const QRectF place = answer.toRectF();
  const double scale = double(shown_.width()) / stage_.size().width();
  return QRectF(place.topLeft() * scale + shown_.topLeft(), place.size() * scale);
}
