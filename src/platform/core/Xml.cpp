/*
 * Reads XML into a tree of nodes in one forward pass, and writes elements back as text. Parser
 * moves at_ towards end_: element() reads a tag and leaves what lies inside to content(), which
 * calls element() again for children. Whatever does not fit throws Malformed, and XmlNode::read()
 * turns that into an empty result. XmlWriter keeps the names of open elements on a stack, so that
 * each end tag matches its start.
 */
#include "platform/core/Xml.h"

#include <algorithm>

namespace {
constexpr qsizetype kMostCharacters = 8 << 20;
// Each level is a recursion of element() and content(), so the depth bounds the stack; the number
// of elements bounds the memory for nodes.
constexpr int kMostLevels = 100, kMostElements = 400'000;

struct Malformed {};

bool isBlank(char16_t c) { return c == u' ' || c == u'\n' || c == u'\t' || c == u'\r'; }
bool isAllowed(char16_t c) { return c >= 0x20 ? c < 0xFFFE : isBlank(c); }
bool isInName(char16_t c) {
  return (c >= u'a' && c <= u'z') || (c >= u'A' && c <= u'Z') || (c >= u'0' && c <= u'9') || c == u'_' ||
         c == u':' || c == u'-' || c == u'.' || c >= 0x80;
}

// Walks once over the document and throws Malformed at what it does not understand. Control characters in
// values pass: one in a player's name must not cost everybody the message that holds it.
class Parser {
 public:
  // Keeps only pointers into the text, which must outlive the parser.
  explicit Parser(QStringView text) : at_(text.utf16()), end_(at_ + text.size()) {}

  XmlNode document() {
    take(u"\uFEFF");
    skipNotes();
    XmlNode root;
    element(root, 1);
    skipNotes();
    if (at_ != end_) throw Malformed();
    return root;
  }

 private:
  void element(XmlNode& node, int level) {
    if (level > kMostLevels || ++elements_ > kMostElements) throw Malformed();
    expect(u"<");
    node.name = name();
    while (skipBlanks() && !isNext(u'/') && !isNext(u'>')) attribute(node);
    // Holds until content() meets a first child; blanks and comments alone leave the element
    // empty.
    node.isEmpty = true;
    if (!take(u"/>")) {
      expect(u">");
      content(node, level);
      // For an element a, the end tag of ab fails too: a is taken, then b stands where the bracket
      // must be.
      expect(node.name);
      skipBlanks();
      expect(u">");
    }
    if (node.isEmpty) node.value.emplace();
  }

  // Runs only after a blank, so two attributes without one between them are malformed. A repeated
  // key is kept, and XmlNode::attribute() finds the first.
  void attribute(XmlNode& node) {
    QString key = name();
    skipBlanks();
    expect(u"=");
    skipBlanks();
    const QStringView quote = isNext(u'"') ? u"\"" : u"'";
    expect(quote);
    node.attributes.emplace_back(std::move(key), textUpTo(quote.front().unicode()));
    expect(quote);
  }

  // All child nodes and the "</" after them.
  void content(XmlNode& node, int level) {
    while (true) {
      const char16_t* start = at_;
      skipBlanks();
      if (take(u"</")) return;
      if (skipNote()) continue;
      std::optional<QString> text;
      if (take(u"<![CDATA[")) {
        text = upTo(u"]]>").toString();
      } else if (isNext(u'<')) {
        // The reference stays valid, since the recursion adds only to the child's own children.
        element(node.children.emplace_back(), level + 1);
      } else {
        at_ = start;  // blanks before a text belong to it
        text = textUpTo(u'<');
      }
      // Only the first child sets the value, to nothing if it is an element; later texts are
      // parsed for their form and then dropped.
      if (node.isEmpty) node.value = std::move(text);
      node.isEmpty = false;
    }
  }

  QString name() {
    const char16_t* start = at_;
    while (at_ != end_ && isInName(*at_)) ++at_;
    if (at_ == start) throw Malformed();
    return QStringView(start, at_).toString();
  }

  // Leaves the stop character unread. In a quoted value a bare < ends the text too, and the caller
  // then misses its quote.
  QString textUpTo(char16_t stop) {
    QString text;
    while (true) {
      const char16_t* start = at_;
      while (at_ != end_ && *at_ != stop && *at_ != u'<' && *at_ != u'&') ++at_;
      if (at_ == end_) throw Malformed();
      text += QStringView(start, at_);
      if (!take(u"&")) return text;
      text += entity(upTo(u";"));
    }
  }

  static QString entity(QStringView name) {
    static constexpr std::pair<QStringView, QChar> kNamed[] = {
        {u"amp", u'&'}, {u"lt", u'<'}, {u"gt", u'>'}, {u"quot", u'"'}, {u"apos", u'\''}};
    for (const auto& [known, character] : kNamed)
      if (name == known) return character;
    const bool isHex = name.startsWith(u"#x");
    bool isNumber = false;
    // Both #x41 and #65 give A. The digits in a name such as x65 would parse as well, hence the
    // test for # below.
    const char32_t code = name.mid(isHex ? 2 : 1).toUInt(&isNumber, isHex ? 16 : 10);
    if (!name.startsWith(u'#') || !isNumber || code > QChar::LastValidCodePoint || QChar::isSurrogate(code) ||
        (code <= 0xFFFF && !isAllowed(static_cast<char16_t>(code))))
      throw Malformed();
    return QString::fromUcs4(&code, 1);
  }

  bool isNext(char16_t c) const { return at_ != end_ && *at_ == c; }
  bool take(QStringView expected) {
    if (end_ - at_ < expected.size() || !std::equal(expected.begin(), expected.end(), at_)) return false;
    at_ += expected.size();
    return true;
  }
  void expect(QStringView expected) {
    if (!take(expected)) throw Malformed();
  }
  QStringView upTo(QStringView mark) {
    const QStringView rest(at_, end_);
    const qsizetype length = rest.indexOf(mark);
    if (length < 0) throw Malformed();
    at_ += length + mark.size();
    return rest.first(length);
  }
  bool skipBlanks() {
    const char16_t* start = at_;
    while (at_ != end_ && isBlank(*at_)) ++at_;
    return at_ != start;
  }
  bool skipNote() {  // a comment or an instruction for other programs
    // Document types are not taken here, so element() fails at their exclamation mark.
    const bool isComment = take(u"<!--");
    if (!isComment && !take(u"<?")) return false;
    upTo(isComment ? u"-->" : u"?>");
    return true;
  }
  void skipNotes() {
    do skipBlanks();
    while (skipNote());
  }

  const char16_t* at_;
  const char16_t* end_;
  int elements_ = 0;
};

QString withoutForbidden(QString text) {
  return text.removeIf([](QChar c) { return !isAllowed(c.unicode()); });
}
}  // namespace

std::optional<XmlNode> XmlNode::read(const QByteArray& utf8) { return read(QString::fromUtf8(utf8)); }

std::optional<XmlNode> XmlNode::read(const QString& text) {
  if (text.size() > kMostCharacters) return {};
  try {
    if (!text.contains(u'\r')) return Parser(text).document();
    QString lines = text;
    // Pairs go first, or each would become two line breaks. A carriage return written as a numeric
    // entity survives, being decoded later.
    lines.replace("\r\n", "\n").replace('\r', '\n');
    return Parser(lines).document();
  } catch (const Malformed&) {
    return {};
  }
}

const XmlNode* XmlNode::child(QAnyStringView childName) const {
  for (const XmlNode& node : children)
    if (node.name == childName) return &node;
  return nullptr;
}

QString XmlNode::text(QAnyStringView childName) const {
  for (auto node = children.rbegin(); node != children.rend(); ++node)
    if (node->name == childName) return node->value.value_or(QString());
  return {};
}

QString XmlNode::attribute(QAnyStringView key) const {
  for (const auto& [name, value] : attributes)
    if (name == key) return value;
  return {};
}

XmlWriter& XmlWriter::open(const QString& name) {
  text_ += "<" + name + ">";
  open_.push_back(name);
  return *this;
}

XmlWriter& XmlWriter::close() {
  if (open_.empty()) return *this;
  text_ += "</" + open_.back() + ">";
  open_.pop_back();
  return *this;
}

XmlWriter& XmlWriter::plain(const QString& name, const QString& value) {
  open(name);
  // The & goes first, or it would also escape those that the other two replacements bring in.
  text_ += withoutForbidden(value).replace('&', "&amp;").replace('<', "&lt;").replace('>', "&gt;");
  return close();
}

// A section ends at the first "]]>", so one inside the value is split over two sections.
XmlWriter& XmlWriter::cdata(const QString& name, const QString& value) {
  open(name);
  // Forbidden characters go first, since dropping one between ]] and > would form a new end of the
  // section.
  text_ += "<![CDATA[" + withoutForbidden(value).replace("]]>", "]]]]><![CDATA[>") + "]]>";
  return close();
}

// Leaves the writer empty, ready for another document.
QString XmlWriter::take() {
  while (!open_.empty()) close();
  return std::exchange(text_, {});
}
