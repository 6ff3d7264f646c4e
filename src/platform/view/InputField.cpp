/*
 * Runs an editable text. Its state is the accepted text_, the ends of the selection cursor_ and
 * anchor_, and composed_, which the input method has not finished; show() derives all that is
 * visible from these. Keys, input method events and touches arrive in key(), compose() and
 * touchDown(), change the state through enter(), erase() and select(), and report through tell()
 * at the end. Positions count QChars of text_, so shown() must keep its length. Composed text is
 * accepted before a key, a touch or the loss of focus is handled.
 */
#include "platform/view/InputField.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethod>
#include <QRegularExpression>
#include <QTextBoundaryFinder>
#include <algorithm>

#include "platform/core/ShownText.h"

namespace {
constexpr double kCursorWidth = 3;
constexpr double kUnderline = 2;
constexpr int kBlinkMilliseconds = 500;
constexpr QChar kDot(0xff65);  // of half width: it fills the field no faster than letters do
constexpr auto kSign = QTextBoundaryFinder::Grapheme, kWord = QTextBoundaryFinder::Word;
const QColor kSelection(90, 150, 230, 150);
constexpr double kPlaceholderOpacity = 0.5;

// Keyboards may answer a reset with the text that they were composing. The field has taken it already, and
// another one may have the focus by then.
bool isResetting = false;
}  // namespace

InputField::InputField(TextStyle style, double width, double height)
    : width_(width), height_(height), letters_(style), placeholder_(style), blink_([this] {
        cursorLine_.setVisible(!cursorLine_.isVisible());
      }) {
  placeholder_.setAlpha(kPlaceholderOpacity);
  cursorLine_.setVisible(false);
  setChildrenTakeTouches(false);
  add(page_);
  page_.add(marks_);
  page_.add(placeholder_);
  page_.add(letters_);
  page_.add(cursorLine_);
  setSeveralLines(false);
  listen(touch::kDown, this, &InputField::touchDown);
}

// Takes the text as it is: the limits apply to what goes through enter(), and no kTextChanged is
// raised. Text still being composed is dropped.
void InputField::setText(const QString& text) {
  text_ = text;
  composed_.clear();
  cursor_ = anchor_ = static_cast<int>(text_.size());
  show();
}

void InputField::setPlaceholder(const QString& text) { placeholder_.setText(text); }

void InputField::setSeveralLines(bool several) {
  severalLines_ = several;
  for (TextField* field : {&letters_, &placeholder_}) {
    field->setSingleLine(!several);
    field->setBox(several ? width_ : 0);
  }
  // A height of 0 or less asks for that of the text. The constructor's call settles it, so a later
  // style does not change it.
  if (height_ <= 0) height_ = letters_.textHeight();
  show();
}

void InputField::setMasked(bool masked) {
  masked_ = masked;
  show();
}

void InputField::setReadOnly(bool readOnly) {
  readOnly_ = readOnly;
  if (readOnly) dropFocus();
}

void InputField::setStyle(const TextStyle& style) {
  placeholder_.setStyle(style);
  show();
}

void InputField::takeFocus() {
  if (stage() && !readOnly_) stage()->setFocus(this);
}

void InputField::dropFocus() {
  if (hasFocus()) stage()->setFocus(nullptr);
}

bool InputField::hasFocus() const { return stage() && stage()->focus() == this; }

void InputField::focusIn() {
  // Selected as a whole, a number is replaced by the first digit typed. Either way show() runs,
  // which starts the cursor.
  isNumber ? select(0, int(text_.size())) : show();
  raise(kFocusIn);
}

// Composed text is kept when the focus goes, so the text may still change here; kTextChanged then
// comes ahead of kFocusOut.
void InputField::focusOut() {
  const QString before = text_;
  acceptComposed();
  touchUp();
  anchor_ = cursor_;
  show();
  tell(before, kFocusOut);
}

// Comes after all work, since a listener may end the field.
void InputField::tell(const QString& textBefore, const QString& event) {
  // A listener of kTextChanged may end the field; `life` has then expired, and the second event is
  // left out.
  const auto life = this->life();
  if (text_ != textBefore) raise(kTextChanged);
  if (!event.isEmpty() && !life.expired()) raise(event);
}

void InputField::select(int from, int to) {
  const int end = static_cast<int>(text_.size());
  // `to` is where the cursor goes and may lie before `from`, so whoever needs a range must sort
  // the two ends.
  anchor_ = std::clamp(from, 0, end);
  cursor_ = std::clamp(to, 0, end);
  show();
}

// Puts an entry in place of the selection, or at the cursor if there is none. Typing, pasting and
// input methods all come through here, so the limits hold for each of them.
void InputField::enter(QString entry) {
  entry = shownText(entry);
  entry.removeIf([this](QChar sign) {
    return sign.category() == QChar::Other_Control && !(sign == '\n' && severalLines_);
  });
  if (!limits.characters.isEmpty()) {
    const QString all = std::exchange(entry, {});
    // `characters` is the inside of a regular expression's brackets: with 0-9, an entry a1b22
    // becomes 122.
    for (const auto& allowed : QRegularExpression("[" + limits.characters + "]+").globalMatch(all))
      entry += allowed.captured();
  }
  const int from = std::min(cursor_, anchor_), to = std::max(cursor_, anchor_);
  if (limits.length > 0) {
    const auto size = [this](QStringView text) { return limits.size ? limits.size(text) : text.size(); };
    // The selection gives its room back: with a limit of 10, a text of 8 and 3 of them selected,
    // 10 - 8 + 3 = 5 fit. When the text is already beyond the limit, `room` may be negative, and
    // nothing fits.
    qsizetype room = limits.length - size(text_) + size(QStringView(text_).sliced(from, to - from)), fits = 0;
    QTextBoundaryFinder signs(kSign, entry);
    // Goes by whole graphemes, so that a surrogate pair or a letter with its accents is not cut in
    // two. At the end toNextBoundary() gives -1, which ends the loop as well.
    for (qsizetype end; (end = signs.toNextBoundary()) > fits; fits = end) {
      room -= size(QStringView(entry).sliced(fits, end - fits));
      if (room < 0) break;
    }
    entry.truncate(fits);
  }
  // When nothing of the entry is left, the selection stays too, so a refused key deletes nothing.
  if (entry.isEmpty()) return;
  text_.replace(from, to - from, entry);
  cursor_ = anchor_ = from + static_cast<int>(entry.size());
  show();
}

void InputField::erase(int from, int to) {
  if (from == to) return;
  text_.remove(std::min(from, to), std::abs(to - from));
  cursor_ = anchor_ = std::min(from, to);
  show();
}

void InputField::acceptComposed() {
  if (composed_.isEmpty()) return;
  // composed_ is emptied before enter() runs, whose show() would draw it a second time.
  enter(std::exchange(composed_, {}));
  isResetting = true;
  QGuiApplication::inputMethod()->reset();
  isResetting = false;
}

// The range to replace is selected first, so that enter() or erase() takes it out: with the cursor
// at 5, a start of -2 and a length of 2 select 3 to 5. The composed text stays out of text_ until
// it is committed, so composing alone raises kTextChanged only when it has removed a selection.
void InputField::compose(QInputMethodEvent& event) {
  if (isResetting) return;
  const QString before = text_;
  composed_.clear();
  if (event.replacementLength() > 0) {
    const int from = cursor_ + event.replacementStart();
    select(from, from + event.replacementLength());
  }
  if (!event.commitString().isEmpty())
    enter(event.commitString());
  else if (event.replacementLength() > 0 || !event.preeditString().isEmpty())
    erase(cursor_, anchor_);
  composed_ = event.preeditString();
  composedCursor_ = static_cast<int>(composed_.size());
  for (const QInputMethodEvent::Attribute& attribute : event.attributes()) {
    if (attribute.type == QInputMethodEvent::Cursor) composedCursor_ = attribute.start;
    if (attribute.type == QInputMethodEvent::Selection)
      select(attribute.start, attribute.start + attribute.length);
  }
  show();
  tell(before);
}

QVariant InputField::composing(Qt::InputMethodQuery query) const {
  // Masked text reaches the input method as dots. They are as many as the real signs, so the
  // positions below fit both.
  const QString shownText = shown(text_);
  const int from = std::min(cursor_, anchor_), to = std::max(cursor_, anchor_);
  switch (query) {
    case Qt::ImCursorRectangle:
    case Qt::ImAnchorRectangle:
      return QRectF(cursorLine_.toStage({}), cursorLine_.toStage(cursorLine_.bounds().bottomRight()));
    case Qt::ImInputItemClipRectangle: return QRectF(toStage({}), toStage(bounds().bottomRight()));
    case Qt::ImCursorPosition: return cursor_;
    case Qt::ImAnchorPosition: return anchor_;
    case Qt::ImSurroundingText: return shownText;
    case Qt::ImTextBeforeCursor: return shownText.left(cursor_);
    case Qt::ImTextAfterCursor: return shownText.mid(cursor_);
    case Qt::ImCurrentSelection: return shownText.mid(from, to - from);
    case Qt::ImMaximumTextLength: return limits.length > 0 ? QVariant(limits.length) : QVariant();
    case Qt::ImEnterKeyType: return isListenedTo(kEnter) ? Qt::EnterKeySend : Qt::EnterKeyDefault;
    case Qt::ImHints: {
      Qt::InputMethodHints hints;
      if (masked_) hints |= Qt::ImhHiddenText | Qt::ImhSensitiveData;
      if (masked_ || isExact) hints |= Qt::ImhNoPredictiveText | Qt::ImhNoAutoUppercase;
      if (severalLines_) hints |= Qt::ImhMultiLine;
      if (limits.characters == "0-9") hints |= Qt::ImhDigitsOnly;
      return static_cast<int>(hints);
    }
    default: return {};
  }
}

void InputField::key(QKeyEvent& event) {
  const QString before = text_;
  // Comes first, so that the key works on the whole text; `selected` is asked afterwards, because
  // enter() may end the selection.
  acceptComposed();
  const bool selected = cursor_ != anchor_;
  QString enterKey;
  if (moveCursor(event)) {
  } else if (event.matches(QKeySequence::SelectAll)) {
    select(0, static_cast<int>(text_.size()));
  } else if (event.matches(QKeySequence::Copy)) {
    copy();
  } else if (event.matches(QKeySequence::Cut)) {
    copy();
    // copy() does nothing while masked, so erasing here would lose the text for good.
    if (!masked_) erase(cursor_, anchor_);
  } else if (event.matches(QKeySequence::Paste)) {
    enter(QGuiApplication::clipboard()->text());
  } else if (event.matches(QKeySequence::DeleteStartOfWord)) {
    erase(selected ? anchor_ : next(kWord, -1), cursor_);
  } else if (event.matches(QKeySequence::DeleteEndOfWord)) {
    erase(selected ? anchor_ : next(kWord, 1), cursor_);
  } else if (event.key() == Qt::Key_Backspace) {
    erase(selected ? anchor_ : next(kSign, -1), cursor_);
  } else if (event.key() == Qt::Key_Delete) {
    erase(selected ? anchor_ : next(kSign, 1), cursor_);
  } else if (event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter) {
    // Several lines take a break unless somebody listens for kEnter. Otherwise the event waits for
    // tell(), when the work is done.
    if (severalLines_ && !isListenedTo(kEnter))
      enter("\n");
    else
      enterKey = kEnter;
  } else if (const auto held = event.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier);
             held == 0 || held == (Qt::ControlModifier | Qt::AltModifier)) {  // both together write signs
    // Control with Alt is how AltGr arrives on some systems. Keys such as Escape give control
    // signs, which enter() drops.
    enter(event.text());
  }
  tell(before, enterKey);
}

int InputField::next(int unit, int direction) const {
  // Boundaries are sought in what is shown, so steps by word in a masked field do not tell where
  // its words lie.
  const QString text = shown(text_);
  QTextBoundaryFinder finder(static_cast<QTextBoundaryFinder::BoundaryType>(unit), text);
  finder.setPosition(cursor_);
  const auto place = direction < 0 ? finder.toPreviousBoundary() : finder.toNextBoundary();
  return place < 0 ? cursor_ : static_cast<int>(place);
}

bool InputField::moveCursor(QKeyEvent& event) {
  using Key = QKeySequence;
  const QRectF here = letters_.cursorAt(cursor_);
  // Points one unit outside the cursor's line, to find the neighbouring one. Above the first line
  // the cursor goes to the beginning, below the last to the end.
  const double above = here.top() - 1, below = here.bottom() + 1, middle = here.center().y();
  const int end = static_cast<int>(text_.size());
  const bool selected = cursor_ != anchor_;
  // `withSelection` is the edge to which a selection collapses: with 2 to 5 selected, a step left
  // goes to 2 and a step right to 5. Where it is -1, the move starts from the cursor, selection or
  // not.
  const struct {
    Key::StandardKey move, select;
    int to;
    int withSelection = -1;
  } moves[] = {
      {Key::MoveToPreviousChar, Key::SelectPreviousChar, next(kSign, -1), std::min(cursor_, anchor_)},
      {Key::MoveToNextChar, Key::SelectNextChar, next(kSign, 1), std::max(cursor_, anchor_)},
      {Key::MoveToPreviousWord, Key::SelectPreviousWord, next(kWord, -1)},
      {Key::MoveToNextWord, Key::SelectNextWord, next(kWord, 1)},
      {Key::MoveToStartOfLine, Key::SelectStartOfLine, letters_.cursorNear({-1e6, middle})},
      {Key::MoveToEndOfLine, Key::SelectEndOfLine, letters_.cursorNear({1e6, middle})},
      {Key::MoveToPreviousLine, Key::SelectPreviousLine,
       above < 0 ? 0 : letters_.cursorNear({here.x(), above})},
      {Key::MoveToNextLine, Key::SelectNextLine,
       below > letters_.textHeight() ? end : letters_.cursorNear({here.x(), below})},
      {Key::MoveToStartOfDocument, Key::SelectStartOfDocument, 0},
      {Key::MoveToEndOfDocument, Key::SelectEndOfDocument, end},
  };
  for (const auto& [move, extend, to, withSelection] : moves) {
    if (event.matches(extend)) {
      select(anchor_, to);
      return true;
    }
    if (event.matches(move)) {
      const int place = selected && withSelection >= 0 ? withSelection : to;
      select(place, place);
      return true;
    }
  }
  return false;
}

void InputField::copy() const {
  if (masked_ || cursor_ == anchor_) return;
  QGuiApplication::clipboard()->setText(text_.mid(std::min(cursor_, anchor_), std::abs(cursor_ - anchor_)));
}

int InputField::indexAt(QPointF stagePoint) const {
  return letters_.cursorNear(letters_.fromStage(stagePoint));
}

void InputField::touchDown(const TouchEvent& event) {
  if (readOnly_) return;
  const QString before = text_;
  // Composed text lies among the letters, where indexAt() would count it. Once it is accepted,
  // places in letters_ and text_ agree.
  acceptComposed();
  const int place = indexAt(event.stage);
  isNumber ? select(0, int(text_.size())) : select(place, place);
  // Heard at the root, so that a selection can be drawn beyond the field's edge; touchUp() ends
  // it, also by way of focusOut().
  stage()->root.listen(touch::kMove, this, &InputField::touchMove);
  stage()->root.listen(touch::kUp, this, &InputField::touchUp);
  if (hasFocus())
    tell(before);
  else
    takeFocus();
}

void InputField::touchMove(const TouchEvent& event) {
  if (hasFocus() && !isNumber) select(anchor_, indexAt(event.stage));
}

void InputField::touchUp() {
  if (!stage()) return;
  stage()->root.unlisten(touch::kMove, this);
  stage()->root.unlisten(touch::kUp, this);
}

QString InputField::shown(const QString& text) const {
  if (masked_) return QString(text.size(), kDot);
  QString all = text;  // sign for sign, or the cursor would go astray
  std::ranges::replace_if(
      all, [](QChar sign) { return sign == '\r' || turnsWriting(sign); }, u' ');
  return all;
}

// Rebuilds what is visible, so whatever changes the text, the composed text, the cursor or the
// anchor must call it afterwards. The order counts: marks and cursor are placed by the letters,
// and scrolling reads where the cursor line is.
void InputField::show() {
  TextStyle style = placeholder_.style();
  style.bold |= masked_;  // larger dots
  style.isOwn = true;
  letters_.setStyle(style);
  letters_.setText(shown(text_.left(cursor_) + composed_ + text_.mid(cursor_)));
  const TextStyle::Align align = letters_.style().align;
  // The part of the free room that goes to the left of the text: centred in a width of 200, a text
  // 97 wide starts at (200 - 3 - 97) * 0.5 = 50.
  const double share = align == TextStyle::Align::Left ? 0 : align == TextStyle::Align::Center ? 0.5 : 1;
  placeholder_.setVisible(letters_.text().isEmpty());
  for (TextField* field : {&letters_, &placeholder_})
    if (severalLines_)
      field->moveTo(0, 0);
    else
      field->moveTo(std::max(0.0, width_ - kCursorWidth - field->textWidth()) * share,
                    (height_ - field->textHeight()) / 2);

  marks_.clear();
  marks_.moveTo(letters_.x(), letters_.y());
  for (const QRectF& place : letters_.placesOf(std::min(cursor_, anchor_), std::max(cursor_, anchor_)))
    marks_.fillRect(place, kSelection);
  for (const QRectF& place : letters_.placesOf(cursor_, cursor_ + static_cast<int>(composed_.size())))
    marks_.fillRect({place.x(), place.bottom() - kUnderline, place.width(), kUnderline},
                    letters_.style().color);

  // In an empty field the cursor stands where the placeholder begins, which depends on the
  // alignment.
  const TextField& line = placeholder_.isVisible() ? placeholder_ : letters_;
  const QRectF cursor = line.cursorAt(cursor_ + (composed_.isEmpty() ? 0 : composedCursor_));
  cursorLine_.clear();
  cursorLine_.fillRect({0, 0, kCursorWidth, cursor.height()}, letters_.style().color);
  cursorLine_.moveTo(line.x() + cursor.x(), line.y() + cursor.y());
  cursorLine_.setVisible(hasFocus());
  if (hasFocus())
    blink_.every(kBlinkMilliseconds);
  else
    blink_.stop();
  scrollToCursor();
  // Comes last, since composing() answers with places on the stage, which scrolling shifts.
  if (hasFocus()) stage()->typistChanged();
}

// Without the focus the text shows from its beginning.
void InputField::scrollToCursor() {
  const auto scrolled = [this](double now, double room, double all, double begin, double end) {
    if (!hasFocus() || all <= room) return 0.0;
    return std::clamp(std::clamp(now, room - end, -begin), room - all, 0.0);
  };
  const double left = letters_.x() + letters_.cursorAt(cursor_).x(), right = cursorLine_.x() + kCursorWidth;
  const double top = cursorLine_.y(), bottom = top + cursorLine_.height();
  // Several lines move only up and down, a single one only sideways. The width of a single line
  // includes the cursor's, which can stand after the last letter.
  if (severalLines_)
    page_.moveTo(0, scrolled(page_.y(), height_, letters_.textHeight(), top, bottom));
  else
    page_.moveTo(scrolled(page_.x(), width_, letters_.textWidth() + kCursorWidth, left, right), 0);
}
