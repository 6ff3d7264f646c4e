#include "platform/view/StageWindow.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QMetaObject>
#include <QMouseEvent>
#include <QPaintEvent>
#include <QTouchEvent>

StageWindow::StageWindow(Stage& stage) : stage_(stage) {
  setAttribute(Qt::WA_OpaquePaintEvent);
  setAttribute(Qt::WA_AcceptTouchEvents);
  setAttribute(Qt::WA_InputMethodEnabled);
  setMouseTracking(true);
  setFocusPolicy(Qt::StrongFocus);
  stage_.onChange = [this] {
    QMetaObject::invokeMethod(
        this, [this] { repaintChanged(); }, Qt::QueuedConnection);
  };
  stage_.onTyping = [this] {
    QMetaObject::invokeMethod(
        this, [this] { followTyping(); }, Qt::QueuedConnection);
  };
}

StageWindow::~StageWindow() {
  stage_.onChange = nullptr;
  stage_.onTyping = nullptr;
}

void StageWindow::repaintChanged() {
  const QRegion changed = stage_.takeDamage();
  if (changed.isEmpty()) return;
  // The stage counts in device pixels from its own corner, the window in points from its corner.
  const double ratio = devicePixelRatioF();
  QRegion points;
  for (const QRect& part : changed)
    points += QRectF(QPointF(part.topLeft()) / ratio + shown_.topLeft(), QSizeF(part.size()) / ratio)
                  .toAlignedRect();
  update(points);
}

// Runs after the event that gave the focus away and perhaps to another field: the soft keyboard stays up
// then.
void StageWindow::followTyping() {
  updateMicroFocus();
  const bool typing = stage_.focus() != nullptr;
  if (typing == keyboardShown_) return;
  keyboardShown_ = typing;
  QGuiApplication::inputMethod()->setVisible(typing);
}

void StageWindow::resizeEvent(QResizeEvent*) {
  const int wide = std::max(least_.width(), least_.height() * width() / std::max(height(), 1));
  if (stageWidens_ && wide != stage_.size().width()) {
    stage_.resize({wide, least_.height()});
    Notifier::raise(kStageResized);
  }
  const QSize fitting = stage_.size().scaled(size(), Qt::KeepAspectRatio);
  shown_ = QRect((width() - fitting.width()) / 2, (height() - fitting.height()) / 2, fitting.width(),
                 fitting.height());
  update();
}

void StageWindow::paintEvent(QPaintEvent* event) {
  const double ratio = devicePixelRatioF();
  const QSize pixels = (QSizeF(shown_.size()) * ratio).toSize();
  QRegion changed;
  for (const QRect& part : event->region() & shown_)
    changed += QRectF(QPointF(part.topLeft() - shown_.topLeft()) * ratio, QSizeF(part.size()) * ratio)
                   .toAlignedRect();
  // The stage paints in several threads, and a window belongs to the main one.
  if (picture_.size() != pixels) picture_ = QImage(pixels, QImage::Format_RGB32);
  QPainter onPicture(&picture_);
  for (const QRect& part : changed) onPicture.fillRect(part, Qt::black);
  stage_.paint(onPicture, pixels, changed);
  onPicture.end();

  QPainter painter(this);
  for (const QRect& part : event->region() - shown_) painter.fillRect(part, Qt::black);
  painter.setWindow(QRect(0, 0, pixels.width(), pixels.height()));
  painter.setViewport(shown_);
  for (const QRect& part : changed) painter.drawImage(part.topLeft(), picture_, part);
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
    case QEvent::TouchCancel:
      touch(static_cast<QTouchEvent&>(*event));
      return true;
    case QEvent::WindowActivate:
    case QEvent::WindowDeactivate:
      stage_.isInFront = event->type() == QEvent::WindowActivate;
      Notifier::raise(event->type() == QEvent::WindowActivate ? kActivated : kDeactivated);
      return QWidget::event(event);
    default:
      return QWidget::event(event);
  }
}

void StageWindow::touch(QTouchEvent& event) {
  if (event.type() == QEvent::TouchCancel) stage_.loseFingers();
  for (const QEventPoint& point : event.points()) {
    const QPointF place = toStage(point.position());
    switch (point.state()) {
      case QEventPoint::Pressed:
        stage_.fingerDown(point.id(), place);
        break;
      case QEventPoint::Updated:
        stage_.fingerMove(point.id(), place);
        break;
      case QEventPoint::Released:
        stage_.fingerUp(point.id(), place, false);
        break;
      default:
        break;
    }
  }
  event.accept();
}

void StageWindow::mousePressEvent(QMouseEvent* event) {
  if (event->button() == Qt::LeftButton) stage_.fingerDown(0, toStage(event->position()));
}

void StageWindow::mouseMoveEvent(QMouseEvent* event) { stage_.fingerMove(0, toStage(event->position())); }

void StageWindow::mouseReleaseEvent(QMouseEvent* event) {
  if (event->button() == Qt::LeftButton) stage_.fingerUp(0, toStage(event->position()), true);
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

void StageWindow::inputMethodEvent(QInputMethodEvent* event) {
  if (stage_.focus()) stage_.focus()->compose(*event);
  event->accept();
}

QVariant StageWindow::inputMethodQuery(Qt::InputMethodQuery query) const {
  if (query == Qt::ImEnabled) return stage_.focus() != nullptr;
  if (!stage_.focus()) return QWidget::inputMethodQuery(query);
  const QVariant answer = stage_.focus()->composing(query);
  if (answer.typeId() != QMetaType::QRectF) return answer;
  const QRectF place = answer.toRectF();
  const double scale = double(shown_.width()) / stage_.size().width();
  return QRectF(place.topLeft() * scale + shown_.topLeft(), place.size() * scale);
}
