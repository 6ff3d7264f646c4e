#pragma once
// A field to type into, on one line or several, with cursor, selection, clipboard and input methods. The
// limits bind the typist only: text set by the program is neither filtered nor cut.
#include <functional>

#include "platform/core/Clock.h"
#include "platform/view/Shape.h"
#include "platform/view/Stage.h"
#include "platform/view/TextField.h"

class InputField : public Sprite, private Typist {
 public:
  static inline const QString kFocusIn = QStringLiteral("FocusIn");
  static inline const QString kFocusOut =
      QStringLiteral("FocusOut");  // comes before the touch that caused it
  // The Enter key. It begins a new line instead where several are possible and nobody listens for it.
  static inline const QString kEnter = QStringLiteral("Enter");
  static inline const QString kTextChanged = QStringLiteral("TextChanged");  // by the typist

  struct Limits {
    int length = 0;  // what is too long is cut, at a whole sign. 0: no limit
    // Which are taken, written as inside the brackets of a regular expression: "a-z0-9". Empty: all.
    QString characters = {};
    std::function<qsizetype(QStringView)> size = {};  // how long a text is. Without it 16-bit units count
  };
  Limits limits;

  InputField(TextStyle style, double width, double height = 0);

  void setText(const QString& text);
  const QString& text() const { return text_; }
  void setPlaceholder(const QString& text);
  void setSeveralLines(bool several);
  void setMasked(bool masked);      // shows dots for a password
  void setReadOnly(bool readOnly);  // only shows its text, and takes no focus
  bool isExact = false;             // each letter counts, so keyboards propose no words and no capitals
  bool isNumber = false;            // short, so whoever taps it types another one in its place
  void setStyle(const TextStyle& style);

  void takeFocus();  // once it is on the screen
  void dropFocus();
  bool hasFocus() const;
  void select(int from, int to);  // the cursor stands at `to`

  Typist* typist() override { return readOnly_ ? nullptr : this; }

 protected:
  QRectF ownBounds() const override { return {0, 0, width_, height_}; }
  bool isWindow() const override { return true; }

 private:
  Sprite& sprite() override { return *this; }
  void focusIn() override;
  void focusOut() override;
  void key(QKeyEvent& event) override;
  void compose(QInputMethodEvent& event) override;
  QVariant composing(Qt::InputMethodQuery query) const override;

  void tell(const QString& textBefore, const QString& event = {});
  void acceptComposed();
  bool moveCursor(QKeyEvent& event);
  int next(int unit, int direction) const;  // the border of a sign or word beside the cursor
  void enter(QString entry);
  void erase(int from, int to);
  void copy() const;
  void touchDown(const TouchEvent& event);
  void touchMove(const TouchEvent& event);
  void touchUp();
  int indexAt(QPointF stagePoint) const;
  QString shown(const QString& text) const;  // as dots where it is masked
  void show();
  void scrollToCursor();

  double width_, height_;
  bool severalLines_ = false, masked_ = false, readOnly_ = false;
  QString text_;
  int cursor_ = 0, anchor_ = 0;  // the selection lies between them
  QString composed_;             // by an input method, at the cursor, not yet part of the text
  int composedCursor_ = 0;

  Sprite page_;
  Shape marks_;  // selection and underlines
  TextField letters_, placeholder_;
  Shape cursorLine_;
  Timer blink_;
};
