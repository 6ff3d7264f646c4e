#pragma once
// The application's window, or the whole screen of a phone. It shows a stage as large as fits, hands it
// fingers, mouse and keys, and paints only what looks different: a still screen costs nothing.
#include <QWidget>

#include "platform/view/Stage.h"

class StageWindow : public QWidget, public Notifier {
 public:
  // Raised for the device's back key, and Escape on a desktop. Without a listener the window closes.
  static inline const QString kBackKey = QStringLiteral("BackKey");

  // Came to the front, and left it.
  static inline const QString kActivated = QStringLiteral("WindowActivated");
  static inline const QString kDeactivated = QStringLiteral("WindowDeactivated");

  static inline const QString kStageResized = QStringLiteral("StageResized");

  explicit StageWindow(Stage& stage);
  ~StageWindow() override;

  // In a window that is wider than the stage, the stage becomes wider too instead of leaving black edges.
  void letStageWiden() { stageWidens_ = true; }

 protected:
  bool event(QEvent* event) override;
  void paintEvent(QPaintEvent* event) override;
  void resizeEvent(QResizeEvent* event) override;
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;
  void inputMethodEvent(QInputMethodEvent* event) override;
  QVariant inputMethodQuery(Qt::InputMethodQuery query) const override;
  bool focusNextPrevChild(bool) override { return false; }

 private:
  QPointF toStage(QPointF point) const;
  void touch(QTouchEvent& event);
  void repaintChanged();
  void followTyping();

  Stage& stage_;
  const QSize least_ = stage_.size();
  bool stageWidens_ = false;
  QImage picture_;  // of the stage
  bool keyboardShown_ = false;
  QRect shown_;  // where in the window the stage lies
};
