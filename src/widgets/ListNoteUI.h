#pragma once
#include "platform/view/TextField.h"

// What stands where a screen has nothing to show, in the middle of the stage. Raises kTryAgain when the
// player touches it after a failure.
class ListNoteUI : public Sprite {
 public:
  static constexpr QLatin1String kTryAgain{"TryAgainEvent"};

  explicit ListNoteUI(double size, const QColor& color = Qt::white);
  void showLoading() { show("Loading...", false); }
  void showFailure() { show("Touch here to try again.", true); }
  void showEmpty(const QString& words) { show(words, false); }
  void clear() { show({}, false); }

 private:
  void show(const QString& words, bool canTryAgain);
  TextField words_;
};
