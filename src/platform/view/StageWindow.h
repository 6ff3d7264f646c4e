#pragma once
// The application's window, or the whole screen of a phone. It shows a stage as large as fits, hands it
// fingers, mouse and keys, and paints only what looks different: a still screen costs nothing.
//
// Where the on-screen keyboard takes room from the window, the stage keeps its size and moves up until the
// field with the cursor can be seen.
#include <QBackingStore>
#include <QWindow>
#include <set>

#include "platform/core/Clock.h"
#include "platform/view/Stage.h"

class StageWindow : public QWindow, public Notifier {
 public:
  // Raised for the device's back key, and Escape on a desktop. Without a listener the window closes.
  static inline const QString kBackKey = QStringLiteral("BackKey");

  // Came to the front, and left it.
  static inline const QString kActivated = QStringLiteral("WindowActivated");
  static inline const QString kDeactivated = QStringLiteral("WindowDeactivated");

  // A phone has put the application into the background, and has brought it back.
  static inline const QString kHidden = QStringLiteral("WindowHidden");
  static inline const QString kShown = QStringLiteral("WindowShown");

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

 private:
  QPointF toStage(QPointF point) const;
  void touch(QTouchEvent& event);
  void press(int id, QPointF point, quint64 time);
  void release(int id, QPointF place, bool hovers, quint64 time);
  QVariant composing(Qt::InputMethodQuery query) const;
  void repaintSoon();
  void repaintChanged();
  void repaint();
  void followTyping();
  void arrange();
  int raisedBy() const;
  void followApplication(Qt::ApplicationState state);

  Stage& stage_;
  const QSize least_ = stage_.size();
  QBackingStore store_{this};
  bool isInBackground_ = false;
  bool isStale_ = true;  // all of it, not only what has changed on the stage
  bool stageWidens_ = false;
  bool keyboardShown_ = false;
  std::set<int> fingers_;  // that are down
  quint64 tapped_ = 0;     // when the last one came down, and where in the window
  QPointF tappedAt_;
  QRect shown_;  // where in the window the stage lies
  QSize room_;   // of the window, with what the keyboard covers
  bool isCovered_ = false;
  int raised_ = 0;
  Timer settled_{[this] { arrange(); }};
  qint64 repainted_ = 0;
  Timer nextRepaint_{[this] { repaintChanged(); }};
};
