/*
 * Turns plain or marked-up text into lines and paints them by way of a kept picture. The setters
 * fill the text, its runs of color and size and its pieces with a direction of their own, then
 * drop the layout; the next question about size or cursor, or the next drawing, builds it again.
 * Callers count in indices of the text, while the layout may hold extra direction signs and counts
 * in places, so whatever crosses between the two has to be translated. The picture lives inside
 * the layout and goes with it.
 */
#include "platform/view/TextField.h"

#include <QRegularExpression>
#include <QTextBoundaryFinder>
#include <QTextLayout>
#include <algorithm>
#include <cmath>
#include <numeric>

#include "platform/core/ShownText.h"
#include "platform/view/Contrast.h"
#include "platform/view/Fonts.h"

namespace {
// A line is this many times its letters' size high, above and below the line they stand on.
constexpr double kAscent = 1.0, kDescent = 0.3;
constexpr double kEndless = 1e6;  // the width of a line that never wraps
constexpr double kLargestLetters = 200;
// Bounds the search for a tag's end, so that a text full of lone "<" is not read to its end for
// each of them.
constexpr qsizetype kLongestTag = 1000;
constexpr int kMostLatinSigns = 500;  // each takes its time to lay out
constexpr int kLongWord = 1000;       // no line holds so much
const QString kCut = QStringLiteral("...");

// These signs enclose a piece with a direction of its own.
constexpr QChar kBeginOwn(0x2068), kEndOwn(0x2069);

// An outline is the text itself, moved a little in all directions. A soft one has a glow around it, which is
// that outline made so many times smaller and larger again.
constexpr double kEdge = 1.6, kSoftEdge = 2, kGlow = 5;
constexpr int kDirections = 12, kGlowStrength = 2;

// How far the picture has to extend beyond the text on each side, in units of the field. It must
// stay larger than the way the outline moves the letters, or their edges are cut off.
double reach(TextStyle::Outline outline) {
  return outline == TextStyle::Outline::Soft ? 9 : outline == TextStyle::Outline::Thin ? 3 : 1;
}

// Texts are painted once at the size at which they are seen. Those beyond this many pixels are too rare to
// keep.
constexpr int kPixelsKept = 4'000'000;

// Stamps the recolored letters in a circle, lays the glow beneath if the outline is soft, and puts
// the letters themselves on top. The scale is in pixels per unit of the field. The sheet paints
// into the pixels of the result, which is why the result is what gets read and returned.
QImage outlined(const QImage& letters, const TextStyle& style, double scale) {
  const bool soft = style.outline == TextStyle::Outline::Soft;
  const QImage shadow = Canvas::tinted(letters, style.outlineColor.rgb());
  QImage result(letters.size(), letters.format());
  result.fill(Qt::transparent);
  QImage sheet = Canvas::sheetOn(result);
  QPainter painter(&sheet);
  for (int i = 0; i < kDirections; ++i) {
    // The steps are 30 degrees apart. At a scale of 2 a thin outline moves 3.2 pixels: for i = 3
    // that is straight down, by (0, 3.2).
    const double angle = 2 * M_PI * i / kDirections, way = (soft ? kSoftEdge : kEdge) * scale;
    painter.drawImage(QPointF(way * std::cos(angle), way * std::sin(angle)), shadow);
  }
  if (soft) {
    painter.end();
    const auto scaled = [](const QImage& image, QSize size) {
      // A small text divided by the glow could come to a size of zero, which would give a null
      // image.
      return image.scaled(size.expandedTo({1, 1}), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    };
    // Shrinking and enlarging again is the blur: at a scale of 2, 200 x 60 pixels go down to 20 x
    // 6 and back.
    const QImage glow = scaled(scaled(result, result.size() / (kGlow * scale)), result.size());
    painter.begin(&sheet);
    // Paints beneath what is there, so the glow does not veil the outline. Drawing it more than
    // once makes it denser.
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
    for (int i = 0; i < kGlowStrength; ++i) painter.drawImage(0, 0, glow);
    painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
  }
  painter.drawImage(0, 0, letters);
  return result;
}

constexpr std::pair<QStringView, QChar> kEntities[] = {
    {u"&amp;", u'&'}, {u"&lt;", u'<'}, {u"&gt;", u'>'}, {u"&quot;", u'"'}, {u"&apos;", u'\''}};

// Where the tag that begins here ends, or -1. Values may hold anything, even their own quotes: names of
// players are put into links as they are.
qsizetype tagEnd(QStringView markup, qsizetype begin) {
  // Cutting off the far end leaves the indices as they are, so the result still counts from the
  // beginning of the whole markup.
  markup.truncate(std::min(markup.size(), begin + kLongestTag));
  QChar quote;
  for (qsizetype i = begin + 1; i < markup.size(); ++i) {
    const QChar sign = markup[i];
    if (quote.isNull()) {
      if (sign == u'>') return i;
      // A quote opens a value directly behind "=", and closes it if ">", "/" or a blank follows.
      // In <a b="x"y"> the quote behind x is therefore part of the value, and the one behind y
      // ends it.
      if ((sign == u'"' || sign == u'\'') && markup[i - 1] == u'=') quote = sign;
    } else if (sign == quote && i + 1 < markup.size()) {
      const QChar next = markup[i + 1];
      if (next == u'>' || next == u'/' || next.isSpace()) quote = {};
    }
  }
  // No end was found with the quotes respected, perhaps because one stays open as in <a b="c>.
  // Then the first ">" counts, within the same limit.
  return markup.indexOf(u'>', begin);
}

// The blank before the name keeps "bgcolor" from passing for "color". Quotes around the value may
// be missing; it ends at a quote, a blank or ">".
QRegularExpression attribute(const char* name) {
  return QRegularExpression(QStringLiteral("\\s%1\\s*=\\s*[\"']?([^\"'\\s>]+)").arg(name),
                            QRegularExpression::CaseInsensitiveOption);
}
const QRegularExpression kColor = attribute("color"), kSize = attribute("size");

// Looking for the end of a word takes time for each line of it. So whoever lays out a text line by line asks
// here whether the next line lies within a word that is far too long for it, and can be cut off anywhere.
class LongWords {
 public:
  // A text too short to hold such a word is not handed on, and each question about it is answered
  // at once.
  explicit LongWords(const QString& text)
      : boundaries_(QTextBoundaryFinder::Line, text.size() > kLongWord ? text : QString()) {}

  // Expects line starts in rising order, since the end found is kept until a line begins at or
  // behind it. In a word of 2500 signs with 100 to a line, the starts 0 to 1400 answer true; from
  // 1500 on no more than 1000 are left. At the very end of the text there is no next boundary, and
  // -1 makes the answer false.
  bool isWithin(int lineStart) {
    if (boundaries_.string().isEmpty()) return false;
    if (lineStart >= end_) {
      boundaries_.setPosition(lineStart);
      end_ = boundaries_.toNextBoundary();
    }
    return end_ - lineStart > kLongWord;
  }

 private:
  QTextBoundaryFinder boundaries_;
  qsizetype end_ = 0;  // of the word in which the last line began
};

// Numbers of such scripts count too: they change places as the letters do.
bool hasRightToLeft(const QString& text) {
  static constexpr QChar kFirst(0x590);
  // The first pass spares most Latin texts the conversion. Halves of surrogate pairs lie above the
  // limit too, so they reach the second pass, which sees them joined.
  return std::ranges::any_of(text, [](QChar sign) { return sign >= kFirst; }) &&
         std::ranges::any_of(text.toUcs4(), [](uint sign) {
           const QChar::Direction direction = QChar::direction(sign);
           return direction == QChar::DirR || direction == QChar::DirAL || direction == QChar::DirAN;
         });
}

// Lightens the color in small steps, keeping hue and saturation, until it stands out enough or is
// as light as can be. One that is readable already comes back unchanged.
QColor readableOn(const QColor& ground, const QColor& color) {
  constexpr double kStep = 0.01;
  QColor result = color;
  for (double light = color.lightnessF(); light < 1 && contrast(result, ground) < kReadable; light += kStep)
    result = QColor::fromHslF(color.hslHueF(), color.hslSaturationF(), std::min(1.0, light + kStep));
  return result;
}
}  // namespace

// All that follows from the present text, style and box. It is replaced as a whole and not
// adjusted, so nothing in it can be out of date with the rest.
struct TextField::Layout {
  struct Line {
    QTextLine line;
    double x, top, height;
  };
  QTextLayout text;
  std::vector<int> added;  // the places of signs around own pieces, which the field's text does not have
  std::vector<Line> lines;
  size_t shown = 0;  // how many lines fit
  double width = 0, height = 0;

  // Painted by draw for one size in pixels and one tint; it serves as long as both stay the same.
  QPixmap picture;
  std::optional<QRgb> pictureTint;

  // From an index in the field's text to the place in the laid out one. A sign's place less the
  // number of signs before it is the index it stands at, and signs at or before the index push it
  // on. With "abcde" and a piece from 1 to 3 the signs are at 1 and 4: index 1 becomes 2, and
  // index 3 becomes 5.
  int placeOf(int index) const {
    const auto isBefore = [&](const int& sign) { return sign - (&sign - added.data()) <= index; };
    return index + static_cast<int>(std::ranges::partition_point(added, isBefore) - added.begin());
  }
  // The way back. The place of a sign itself gives the index of the character behind it: in the
  // example above, 4 and 5 both become 3.
  int indexAt(int place) const {
    return place - static_cast<int>(std::ranges::lower_bound(added, place) - added.begin());
  }

  // With the pieces kept apart from what stands around them.
  QString apart(const QString& text, const std::vector<Piece>& pieces) {
    // Without signs the list of them stays empty, and places equal indices.
    if (pieces.empty() || !hasRightToLeft(text)) return text;
    QString result;
    int done = 0;
    const auto add = [&](int end, QChar sign) {
      result += QStringView(text).sliced(done, end - done);
      added.push_back(static_cast<int>(result.size()));
      result += sign;
      done = end;
    };
    // The pieces must be in order and must not overlap, or the length to copy would be negative.
    // setMarkup sees to that by ending one piece before it begins the next.
    for (const Piece& piece : pieces) {
      add(piece.start, kBeginOwn);
      add(piece.end, kEndOwn);
    }
    return result += QStringView(text).sliced(done);
  }

  void paint(QPainter& painter, const TextStyle& style) const {
    painter.setPen(style.color);
    const QRectF device(0, 0, painter.device()->width(), painter.device()->height());
    // The visible part in the text's own units, so that of a long text painted directly only the
    // lines near it are drawn. A line's height is left to spare above and below.
    const QRectF seen = painter.deviceTransform().inverted().mapRect(device);
    for (size_t i = 0; i < shown; ++i) {
      const auto& [line, x, top, height] = lines[i];
      if (top - height >= seen.bottom() || top + 2 * height <= seen.top()) continue;
      painter.save();
      Canvas::undoStretch(painter, top + height / 2);
      line.draw(&painter, {});
      painter.restore();
    }
  }
};

TextField::TextField(TextStyle style, double width, double height)
    : style_(std::move(style)), width_(width), height_(height) {}

// Stands here because the layout's type is complete only in this file, and deleting it needs that.
TextField::~TextField() = default;

void TextField::forgetPicture() { layout_.reset(); }

void TextField::layOutAnew() {
  layout_.reset();
  changed();
}

void TextField::setText(const QString& plain) {
  const QString text = shownText(plain);
  // Compared after the conversion. The same letters still count as a change if they had colors,
  // sizes or pieces from markup, since those go.
  if (text == text_ && runs_.empty() && ownPieces_.empty()) return;
  text_ = text;
  runs_.clear();
  ownPieces_.clear();
  layOutAnew();
}

void TextField::setMarkup(const QString& source) {
  const QString markup = shownText(source, LineBreaks::Blanks);
  // The old content is moved out, so that reading starts from nothing and can be compared at the
  // end: setting the same markup again costs no new layout.
  const auto before =
      std::tuple(std::exchange(text_, {}), std::exchange(runs_, {}), std::exchange(ownPieces_, {}));
  // The first entry stands for the field's own style. Surplus closing tags do not remove it, so
  // there is a font for whatever text comes.
  std::vector<Run> fonts(1);     // around the place read, the innermost last
  bool paragraphBorder = false;  // lies between what is read and what comes
  int ownStart = -1;
  // Also called when another piece begins and at the end of the text, so an unclosed piece ends
  // there and pieces do not nest. Empty ones are dropped.
  const auto endOwn = [&] {
    const int start = std::exchange(ownStart, -1), end = static_cast<int>(text_.size());
    if (start >= 0 && start < end) ownPieces_.push_back({start, end});
  };
  const auto append = [&](QStringView piece) {
    if (piece.isEmpty()) return;
    // The break is added once more text comes, not at the tag. So "</p><p>" gives one break, and
    // paragraphs at the beginning or end of the text give no empty line.
    if (paragraphBorder && !text_.isEmpty() && !text_.endsWith('\n')) text_ += '\n';
    paragraphBorder = false;
    const Run& font = fonts.back();
    const int start = static_cast<int>(text_.size()), length = static_cast<int>(piece.size());
    // Neighbors that look alike become one run, with a break between them included: "ab" and "cd"
    // in two paragraphs give one run of length 5.
    if (!runs_.empty() && runs_.back().color == font.color && runs_.back().size == font.size)
      runs_.back().length = start + length - runs_.back().start;
    else
      runs_.push_back({start, length, font.color, font.size});
    text_ += piece;
  };
  // Gets the tag without its angle brackets. Unknown names, and the empty one of a comment, leave
  // no trace in the text.
  const auto readTag = [&](QStringView tag) {
    const bool closes = tag.startsWith(u'/');
    qsizetype end = closes;
    while (end < tag.size() && tag[end].isLetterOrNumber()) ++end;
    const QString name = tag.sliced(closes, end - closes).toString().toLower();
    if (name == "br") {
      append(u"\n");
    } else if (name == "p") {
      paragraphBorder = true;
    } else if (name == "bdi") {
      endOwn();
      if (!closes) ownStart = static_cast<int>(text_.size());
    } else if (name == "font" && closes) {
      if (fonts.size() > 1) fonts.pop_back();
    } else if (name == "font") {
      // What a tag does not set, or sets to something unusable, is taken from the font around it.
      // A size of 500 becomes 200, one of 0.5 is ignored.
      Run font = fonts.back();
      if (const QColor color(kColor.match(tag).captured(1)); color.isValid()) font.color = color;
      if (const double size = kSize.match(tag).captured(1).toDouble(); size >= 1)
        font.size = std::min(size, kLargestLetters);
      fonts.push_back(font);
    }
  };

  const QStringView rest(markup);
  qsizetype at = 0;
  // Each round takes the text up to the next special sign, then that sign with what belongs to it,
  // and so moves on by at least one character.
  while (at < rest.size()) {
    qsizetype next = at;
    while (next < rest.size() && rest[next] != u'<' && rest[next] != u'&') ++next;
    append(rest.sliced(at, next - at));
    at = next;
    if (at == rest.size()) break;
    const QStringView here = rest.sliced(at);
    if (here[0] == u'&') {
      const auto entity =
          std::ranges::find_if(kEntities, [here](const auto& known) { return here.startsWith(known.first); });
      const bool known = entity != std::end(kEntities);
      append(known ? QStringView(&entity->second, 1) : here.first(1));
      // What an entity stands for is not read again: "&amp;lt;" gives "&lt;" and not "<". An
      // unknown one stays as it was written.
      at += known ? entity->first.size() : 1;
    } else {
      // "a < b" and "<3" are text, as is a "<" whose tag does not end.
      const bool isTag = here.size() > 1 && (here[1].isLetter() || here[1] == u'/' || here[1] == u'!');
      const qsizetype end = isTag ? tagEnd(rest, at) : -1;
      if (end < 0)
        append(here.first(1));
      else
        readTag(rest.sliced(at + 1, end - at - 1));
      at = std::max(end, at) + 1;
    }
  }
  endOwn();
  // Markup without fonts then leaves the same state as plain text, which setText relies on when it
  // compares.
  if (runs_.size() == 1 && !runs_[0].color.isValid() && runs_[0].size <= 0) runs_.clear();  // all is as usual
  if (before != std::tuple(text_, runs_, ownPieces_)) layOutAnew();
}

void TextField::setStyle(const TextStyle& style) {
  if (style == style_) return;
  style_ = style;
  layOutAnew();
}

void TextField::setBox(double width, double height) {
  if (width == width_ && height == height_) return;
  width_ = width;
  height_ = height;
  layOutAnew();
}

void TextField::setSingleLine(bool single) {
  if (single == singleLine_) return;
  singleLine_ = single;
  layOutAnew();
}

// Searches by halves for the most characters that fit together with the dots. Each trial starts
// from the copies, as the one before has cut the members down.
void TextField::shorten(double width) {
  if (textWidth() <= width) return;
  const QString all = text_;
  const std::vector<Run> runs = runs_;
  const std::vector<Piece> pieces = ownPieces_;
  // The dots belong to what they cut off, and follow no full stop.
  const auto keep = [&](int end) {
    while (end > 0 && (all[end - 1].isSpace() || all[end - 1] == '.')) --end;
    text_ = all.first(end) + kCut;
    runs_ = runs;
    ownPieces_ = pieces;
    // What begins at 0 stays even if nothing but the dots is left, so that they keep its looks.
    const auto isBehind = [end](const auto& part) { return part.start > 0 && part.start >= end; };
    std::erase_if(runs_, isBehind);
    std::erase_if(ownPieces_, isBehind);
    const int size = static_cast<int>(text_.size());
    // With "Hello world" cut at 5 the text has 8 characters: a run over all of it shrinks from 11
    // to 8 and so covers the dots.
    for (Run& run : runs_)
      if (run.start + run.length >= end) run.length = size - run.start;
    for (Piece& piece : ownPieces_)
      if (piece.end > end) piece.end = size;
    // Dropped without a word to others while trying; they hear of it once, at the end.
    layout_.reset();
    return textWidth() <= width;
  };
  // The first number fits, or is 0 and untried; the second does not fit. If not even the dots have
  // room, they remain alone.
  int fitting = 0, tooLong = static_cast<int>(all.size());
  while (tooLong - fitting > 1) {
    const int middle = std::midpoint(fitting, tooLong);
    (keep(middle) ? fitting : tooLong) = middle;
  }
  // The last trial may have been one that was too long, so the result is set once more, moved back
  // if it would tear a character made of several codes.
  QTextBoundaryFinder signs(QTextBoundaryFinder::Grapheme, all);
  signs.setPosition(fitting);
  keep(signs.isAtBoundary() ? fitting : static_cast<int>(signs.toPreviousBoundary()));
  changed();
}

// Quotation marks, dashes and dots are as wide as a Chinese character, but not beside letters of an alphabet.
static bool isLatinSign(const QString& text, int at) {
  // Neighbors beyond either end of the text do not count. So the apostrophe in "it's" is a Latin
  // sign if it is a curly one, but a quotation mark between the text's start and a Chinese
  // character is not.
  const auto isLatin = [&](int place) {
    return place >= 0 && place < text.size() && text[place] > ' ' && text[place] < QChar(0x1100);
  };
  return QStringView(u"\u2018\u2019\u201c\u201d\u2026\u2014").contains(text[at]) &&
         (isLatin(at - 1) || isLatin(at + 1));
}

const TextField::Layout& TextField::layout() const {
  if (!layout_) Canvas::outsidePool([this] { layOut(); });
  return *layout_;
}

void TextField::layOut() const {
  layout_ = std::make_unique<Layout>();
  Layout& laid = *layout_;

  QString shown = text_;
  // The layout breaks lines at this separator and not at "\n". One character replaces one, so
  // indices still fit the field's text.
  shown.replace('\n', singleLine_ ? QChar(' ') : QChar(QChar::LineSeparator));
  if (shown.endsWith(QChar::LineSeparator))
    shown += QChar(0x200b);  // or the empty last line would be missing
  const QString all = laid.apart(shown, ownPieces_);
  laid.text.setText(all);
  laid.text.setFont(typeFont(style_.size, style_.bold));
  laid.text.setCacheEnabled(true);
  QTextOption option(Qt::AlignLeft | Qt::AlignAbsolute);
  option.setUseDesignMetrics(true);
  option.setTextDirection(style_.isOwn ? Qt::LayoutDirectionAuto : Qt::LeftToRight);
  // The largest letters in a stretch decide. A run without a size of its own counts with that of
  // the style, and so does a stretch that no run touches.
  const auto lettersSize = [this](int start, int end) {
    double size = 0;
    for (const Run& run : runs_)
      if (run.start < end && run.start + run.length > start)
        size = std::max(size, run.size > 0 ? run.size : style_.size);
    return size > 0 ? size : style_.size;
  };
  QList<QTextLayout::FormatRange> formats;
  const auto addFormat = [&](int start, int length, const QTextCharFormat& format) {
    // The end is taken from the last character and not from the index behind it, since that one
    // would jump over a direction sign: a run over the piece in "abcde" covers 2 places, not 3.
    const int place = laid.placeOf(start);
    formats.append({place, laid.placeOf(start + length - 1) + 1 - place, format});
  };
  for (const Run& run : runs_) {
    QTextCharFormat format;
    if (run.color.isValid())
      format.setForeground(style_.ground.isValid() ? readableOn(style_.ground, run.color) : run.color);
    if (run.size > 0) format.setFont(typeFont(run.size, style_.bold));
    addFormat(run.start, run.length, format);
  }
  int signsLeft = kMostLatinSigns;
  for (int at = 0; at < shown.size() && signsLeft > 0; ++at)
    if (isLatinSign(shown, at)) {
      --signsLeft;
      QTextCharFormat format;
      format.setFont(latinSigns(lettersSize(at, at + 1), style_.bold));
      addFormat(at, 1, format);
    }
  laid.text.setFormats(formats);

  LongWords longWords(all);
  const auto nextLine = [&] {
    const int start =
        laid.lines.empty() ? 0 : laid.lines.back().line.textStart() + laid.lines.back().line.textLength();
    // A single line is filled up to its edge, even in the middle of a word.
    option.setWrapMode(singleLine_ || longWords.isWithin(start) ? QTextOption::WrapAnywhere
                                                                : QTextOption::WrapAtWordBoundaryOrAnywhere);
    laid.text.setTextOption(option);
    return laid.text.createLine();
  };
  laid.text.setTextOption(option);  // the direction counts from the beginning
  laid.text.beginLayout();
  // Even an empty text gives one line, on which the cursor, the drawing and the questions below
  // depend.
  for (QTextLine line = nextLine(); line.isValid(); line = nextLine()) {
    const double indent = laid.lines.empty() ? 0 : style_.indent;
    line.setLineWidth(width_ > 0 ? width_ - indent : kEndless);
    const double size =
        lettersSize(laid.indexAt(line.textStart()), laid.indexAt(line.textStart() + line.textLength()));
    const double top = laid.lines.empty() ? 0 : laid.height + style_.lineSpacing;
    // Puts the letters' foot at a fixed distance below the top, whatever the font says. With size
    // 20 and a spacing of 4 the first line stands at 20 and is 26 high; the second begins at 30
    // and stands at 50.
    line.setPosition({indent, top + kAscent * size - line.ascent()});
    // A line fits if its letters stand within the box, though their tails may hang out: the second
    // line above needs a height of 50. The first one counts in any case, and those that do not fit
    // are still measured.
    if (laid.lines.empty() || height_ <= 0 || top + kAscent * size <= height_) ++laid.shown;
    laid.lines.push_back({line, indent, top, (kAscent + kDescent) * size});
    laid.width = std::max(laid.width, indent + line.naturalTextWidth());
    laid.height = top + (kAscent + kDescent) * size;
    if (singleLine_) break;
  }
  laid.text.endLayout();

  // Comes after all lines, because without a box they are aligned to the widest. In 200 units a
  // line of 120 leaves 80: it moves by 40 to the center, by 80 to the right. One that is too wide
  // starts at 0.
  if (style_.align != TextStyle::Align::Left)
    for (Layout::Line& line : laid.lines) {
      const double room = (width_ > 0 ? width_ : laid.width) - line.line.naturalTextWidth();
      line.x = std::max(room, 0.0) * (style_.align == TextStyle::Align::Center ? 0.5 : 1);
      line.line.setPosition({line.x, line.line.y()});
    }
}

int TextField::lineCount() const { return static_cast<int>(layout().lines.size()); }
double TextField::textWidth() const { return layout().width; }
double TextField::textHeight() const { return layout().height; }

QRectF TextField::cursorAt(int index) const {
  const auto& lines = layout().lines;
  const int place = layout().placeOf(index);
  // The line wanted is the one before the first that begins behind the place. At a wrap the cursor
  // thus stands at the start of the lower line.
  const auto after = std::ranges::find_if(
      lines, [place](const Layout::Line& line) { return line.line.textStart() > place; });
  const Layout::Line& line = *std::prev(after == lines.begin() ? lines.end() : after);
  return {line.line.cursorToX(place), line.top, 0, line.height};
}

int TextField::cursorNear(QPointF point) const {
  const Layout& laid = layout();
  // A point above the text goes to the first line, one in the gap between two lines to the lower
  // one. Below the text the search is repeated with the top of the last line.
  const auto below = std::ranges::find_if(
      laid.lines, [point](const Layout::Line& line) { return line.top + line.height > point.y(); });
  if (below == laid.lines.end()) return cursorNear({point.x(), laid.lines.back().top});
  const int index = below->line.xToCursor(point.x());
  const int end = below->line.textStart() + below->line.textLength();
  // Behind the last character of a wrapped line the cursor would already stand on the next one.
  if (index == end && below + 1 != laid.lines.end())
    return laid.indexAt(laid.text.previousCursorPosition(end));
  // The invisible sign that holds an empty last line open is not part of the field's text: for
  // "ab\n" the place behind it would be 4, and the text ends at 3.
  return std::min(laid.indexAt(index), static_cast<int>(text_.size()));
}

std::vector<QRectF> TextField::placesOf(int from, int to) const {
  std::vector<QRectF> places;
  if (from >= to) return places;
  const int first = layout().placeOf(from), last = layout().placeOf(to - 1);
  for (const Layout::Line& line : layout().lines) {
    const int begin = std::max(first, line.line.textStart());
    const int end = std::min(last + 1, line.line.textStart() + line.line.textLength());
    if (begin >= end) continue;
    // In text that runs from right to left the end lies left of the beginning.
    const double left = line.line.cursorToX(begin), right = line.line.cursorToX(end);
    places.emplace_back(std::min(left, right), line.top, std::abs(right - left), line.height);
  }
  return places;
}

QRectF TextField::ownBounds() const {
  return {0, 0, width_ > 0 ? width_ : layout().width, height_ > 0 ? height_ : layout().height};
}

void TextField::draw(Canvas& canvas) {
  if (text_.isEmpty()) return;
  // Makes sure that there is a layout; the picture is then changed through the member, as this
  // call gives it out as constant.
  layout();
  Layout& laid = *layout_;
  const double margin = reach(style_.outline);
  // Reaches down to the last line that fits. There is at least one, so the index cannot fall below
  // 0.
  const QRectF area = QRectF(0, 0, std::max(width_, laid.width),
                             laid.lines[laid.shown - 1].top + laid.lines[laid.shown - 1].height)
                          .adjusted(-margin, -margin, margin, margin);
  const QSize pixels = canvas.pixels(area.size());
  if (pixels.isEmpty()) return;
  // Multiplied in 64 bits, as the product of two large sides may not fit an int. 2000 x 2000
  // pixels are still kept.
  if (qint64(pixels.width()) * pixels.height() > kPixelsKept) {
    Canvas::outsidePool([&] { laid.paint(canvas.painter, style_); });
    return;
  }
  if (laid.picture.size() != pixels || laid.pictureTint != canvas.tint) {
    QImage letters(pixels, QImage::Format_ARGB32_Premultiplied);
    letters.fill(Qt::transparent);
    QImage sheet = Canvas::sheetOn(letters);
    Canvas::outsidePool([&] {
      QPainter painter(&sheet);
      painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
      // The size in pixels is whole, so the scale is taken from it and the area fills the picture
      // exactly. The shift brings the margin's corner to 0.
      painter.scale(pixels.width() / area.width(), pixels.height() / area.height());
      painter.translate(-area.topLeft());
      laid.paint(painter, style_);
    });
    if (style_.outline != TextStyle::Outline::None)
      letters = outlined(letters, style_, pixels.height() / area.height());
    // After the outline, so that the tint covers it as well as the letters.
    if (canvas.tint) letters = Canvas::tinted(letters, *canvas.tint);
    laid.picture = QPixmap::fromImage(letters);
    laid.pictureTint = canvas.tint;
  }
  canvas.drawPixmap(laid.picture, area);
}
