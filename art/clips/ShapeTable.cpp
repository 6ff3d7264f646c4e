/*
 * Turns tab-separated rows of text into drawing paths and paints them into a Sketch. of() loads a
 * table once from the Qt resources, and the constructor indexes its rows by part and name, so that
 * a lookup gives a span of neighbouring rows. draw() takes a row through colour(), then path() or
 * read(), then outline, fill and light(), and calls itself where a row refers to others. Reader
 * parses by recursive descent over a list of words. Paths and faults are remembered inside const
 * methods, so path() and complain() take the mutex to touch them.
 */
#include "art/clips/ShapeTable.h"

#include <QFile>
#include <QMutex>
#include <QRegularExpression>

using namespace palette;

namespace {

using Row = ShapeRow;

const QColor kShade(0x22, 0x0e, 0x52), kMoonlight(0xd4, 0xe2, 0xff), kWarm(0xff, 0xd6, 0xa0);

// "slot" and "layer" fill the same field. If a table has both columns, the one further right wins,
// even with an empty cell.
const std::pair<const char*, QString Row::*> kColumns[] = {
    {"part", &Row::part},       {"name", &Row::name},   {"row", &Row::row},     {"slot", &Row::slot},
    {"colour", &Row::colour},   {"kind", &Row::kind},   {"shape", &Row::shape}, {"light", &Row::light},
    {"outline", &Row::outline}, {"where", &Row::where}, {"layer", &Row::slot}};

// Quoted text and names in angle brackets stay one word with their spaces, and a round bracket is
// a word of its own even when it touches its neighbour. A name in square brackets gets no such
// care, so it can't hold a space.
QStringList wordsOf(const QString& text) {
  static const QRegularExpression word(R"("[^"]*"|<[^>]*>|[()]|[^\s()]+)");
  QStringList words;
  for (const QRegularExpressionMatch& match : word.globalMatch(text)) words << match.captured();
  return words;
}

// Cuts the last character without looking at it, so the sign must be there: "20%" gives 0.2.
double share(const QString& percent) { return percent.chopped(1).toDouble() / 100; }

// The hash holds pointers, so its growth moves those and not the tables. References given out by
// of() stay good until forgetAll() clears it.
QHash<QString, std::shared_ptr<const ShapeTable>>& tables() {
  static QHash<QString, std::shared_ptr<const ShapeTable>> tables;
  return tables;
}
// Recursive because of() holds it while it builds a table, and the constructor may call
// complain(), which locks it again.
QRecursiveMutex mutex;  // for what tables remember

}  // namespace

// Reads the measure after a comma in the name: ", 12 x 8" gives 12 by 8, ", 10" gives 10 by 10. A
// name without one measures 1 by 1, so draw() can divide by the result and the sizes in a row then
// count as plain factors.
QSizeF ShapeTable::measureOf(const QString& name) {
  static const QRegularExpression size(R"(, (?:\D+ )?([\d.]+)(?: x ([\d.]+))?)");
  const QRegularExpressionMatch match = size.match(name);
  if (!match.hasMatch()) return {1, 1};
  const double wide = match.captured(1).toDouble(), high = match.captured(2).toDouble();
  return {wide, high ? high : wide};
}

// Reads one text from the left to the right. What it doesn't understand is a fault, and nothing is drawn.
struct ShapeTable::Reader {
  const ShapeTable& table;
  const Row& row;
  // The path that the word "it" stands for; null where a row is drawn for itself and not as a
  // light on another shape.
  const Path* it;
  QStringList words;
  qsizetype next = 0;
  QString fault = {};

  // Must be >= and not ==, since words.value(next++) can step past the end; it then gives an empty
  // word, which fails as a number.
  bool atEnd() const { return next >= words.size(); }
  QString peek() const { return words.value(next); }
  bool passes(const QString& word) { return peek() == word && ++next; }
  bool isNumber() const {
    const QString word = peek();
    return !word.isEmpty() && (word[0].isDigit() || (word[0] == '-' && word.size() > 1));
  }

  // Keeps the first fault, as later ones mostly follow from it. Moving to the end stops the loops
  // of all callers, so they need no checks of their own, and the empty result lets them return at
  // once.
  Path fail(const QString& why) {
    if (fault.isEmpty()) fault = why;
    next = words.size();
    return {};
  }

  // Numbers parted by a sign; where fewer than most are allowed, the others are 0.
  std::vector<double> numbers(const QString& word, const char* sign, qsizetype least, qsizetype most) {
    // The result has exactly `most` entries even after a fault, so callers may index it unchecked.
    // "1.4/2" read with "/", 1 and 3 gives 1.4, 2 and 0.
    std::vector<double> read;
    for (const QString& text : word.split(QLatin1String(sign))) {
      bool isRead = false;
      read.push_back(text.toDouble(&isRead));
      if (!isRead) fail("no number: " + word);
    }
    if (qsizetype(read.size()) < least || qsizetype(read.size()) > most) fail("out of place: " + word);
    read.resize(most);
    return read;
  }
  double number(const QString& word) { return numbers(word, " ", 1, 1)[0]; }
  double number() { return number(words.value(next++)); }
  // A word with a comma is a point that belongs to whatever is read next, so it isn't taken here.
  double optional(double otherwise) { return isNumber() && !peek().contains(',') ? number() : otherwise; }
  QPointF point(const QString& word) {
    const auto xy = numbers(word, ",", 2, 2);
    return {xy[0], xy[1]};
  }
  QPointF point() { return point(words.value(next++)); }
  QPointF size() {  // one number is both
    const auto sides = numbers(words.value(next++), "x", 1, 2);
    return {sides[0], sides[1] ? sides[1] : sides[0]};
  }
  // Stops at the first word that isn't a point, so the list needs no end mark. After a fault it
  // still holds one point, so that the drawing functions never get an empty list.
  Points points() {
    Points all;
    while (isNumber() && peek().contains(',')) all.push_back(point());
    if (all.size() < 2) fail("too few points");
    if (all.empty()) all.push_back({});
    return all;
  }
  QString before(QChar sign) {  // "1.4:"
    const QString word = words.value(next++);
    if (!word.endsWith(sign)) fail("a width is missing at " + word);
    return word.chopped(1);
  }
  double width() { return number(before(':')); }
  std::pair<double, QPointF> aroundPoint() {  // "30@25,28"
    const QString word = words.value(next++);
    return {number(word.section('@', 0, 0)), point(word.section('@', 1))};
  }

  // The three joining words bind equally and work from the left: "a and b without c" cuts c from
  // both a and b. A closing bracket is left for single() to take; one without a partner reaches
  // read() as a leftover.
  Path expression() {
    Path path = term();
    while (!atEnd() && peek() != ")") {
      if (passes("and"))
        path |= term();
      else if (passes("without"))
        path = path - term();
      else if (passes("within"))
        path = path & term();
      else
        return fail("not understood: " + peek());
    }
    return path;
  }

  // These words bind tighter than those in expression(), so in "a and b moved 2,0" only b moves;
  // brackets around "a and b" move both. Several of them apply in the order written.
  Path term() {
    Path path = single();
    while (!atEnd()) {
      if (passes("both"))
        path = ::both(path, optional(25));
      else if (passes("mirrored"))
        path = mirrored(path, optional(25));
      else if (passes("moved")) {
        const QPointF way = point();
        path = moved(path, way.x(), way.y());
      } else if (passes("grown")) {
        path = grown(path, number());
      } else if (passes("turned")) {
        const auto [degrees, middle] = aroundPoint();
        path = turned(path, degrees, middle);
      } else if (passes("times")) {
        const auto [times, middle] = aroundPoint();
        path = around(path, int(times), middle);
      } else if (passes("sized")) {
        const QString word = words.value(next++);
        const auto factors = numbers(word.section('@', 0, 0), "x", 1, 2);
        // One factor counts for both directions: "2@25,25" scales by 2 and 2 around 25,25, as the
        // missing second is read as 0.
        path = scaled(path, factors[0], factors[1] ? factors[1] : factors[0], point(word.section('@', 1)));
      } else {
        break;
      }
    }
    return path;
  }

  Path single() {
    const QString word = words.value(next++);
    if (word == "(") {
      const Path inside = expression();
      return passes(")") ? inside : fail("a bracket is open");
    }
    if (word == "it") return it ? *it : fail("there is no 'it'");
    if (word.startsWith('[') || word.startsWith('<')) {
      // Square brackets name a sibling, a row with the same part and name as this one; angle
      // brackets name an entry of the part "Shape", of which the first row is taken. Comparing
      // addresses works because rows() gives views into the table and not copies.
      const QString name = word.sliced(1).chopped(1);
      const auto rows = word[0] == '[' ? table.rows(row.part, row.name) : table.rows("Shape", name);
      for (const Row& other : rows)
        if (word[0] == '<' || other.row == name)
          return &other == &row ? fail("a shape of itself") : table.path(other);
      return fail("there is no " + word);
    }
    return drawn(word);
  }

  Path drawn(const QString& kind) {
    if (kind == "smooth") return blob(points());
    if (kind == "polygon") return polygon(points());
    if (kind == "arched") {
      Points corners;
      std::vector<double> arches;
      // A corner may carry its arch after a "~", as in "10,20~3"; without it the arch is 0. The
      // word is looked at twice, so the loop moves on by itself and both lists stay equally long.
      for (; isNumber() && peek().contains(','); ++next) {
        corners.push_back(point(peek().section('~', 0, 0)));
        arches.push_back(peek().contains('~') ? number(peek().section('~', 1)) : 0);
      }
      return corners.size() > 2 ? arched(corners, arches) : fail("too few points");
    }
    if (kind == "line" || kind == "curve") {
      const double thick = width();
      return kind == "line" ? line(points(), thick) : curve(points(), thick);
    }
    if (kind == "brush") {
      const auto ends = numbers(before(':'), "/", 1, 3);
      return brush(points(), ends[0], ends[1], ends[2]);
    }
    if (kind == "leaf") {
      const double wide = width();
      // C++ doesn't fix the order in which arguments are evaluated. Wherever a call needs several
      // values from the text, all but one are read into variables first; otherwise the two ends
      // could be swapped.
      const QPointF from = point();
      return leaf(from, point(), wide);
    }
    if (kind == "limb") {
      const double joint = number(), end = number();
      return limb(joint, end, number());
    }
    if (kind == "path") {
      Path path;
      while (!atEnd())
        if (passes("M"))
          path.moveTo(point());
        else if (passes("L"))
          path.lineTo(point());
        else if (passes("C")) {
          const QPointF handle = point(), other = point();
          path.cubicTo(handle, other, point());
        } else {
          break;
        }
      path.closeSubpath();
      return path;
    }
    if (kind == "letters") {
      const QString text = words.value(next++);
      const QPointF top = point();
      return ::words(text.sliced(1).chopped(1), top.x(), top.y(), number());
    }
    if (kind == "arc" || kind == "ring") {
      const double thick = width();
      const QPointF middle = point();
      const double radius = number();
      if (kind == "ring") return ring(middle.x(), middle.y(), radius, thick);
      const auto range = numbers(words.value(next++), "..", 2, 2);
      // The text gives two ends but arc() gets a start and a span: "30..120" becomes 30 and 90.
      return arc(middle.x(), middle.y(), radius, range[0], range[1] - range[0], thick);
    }
    static const QStringList placed{"oval", "box", "star", "heart", "drop", "glow"};
    if (!placed.contains(kind)) return fail("no kind of shape: " + kind);
    // "glow" has no branch below and comes out as an oval; draw() takes the place and radius of
    // the glow from its bounds.
    const QPointF at = point(), extent = size();
    const double x = at.x(), y = at.y(), wide = extent.x(), high = extent.y();
    if (kind == "box") {
      const double radius = peek().startsWith('r') ? number(words[next++].sliced(1)) : 0;
      // The radius can't pass half of the shorter side: a box of 10x4 with "r3" gets 2.
      return box(x, y, wide, high, std::min({radius, wide / 2, high / 2}));
    }
    if (kind == "star") {
      const int corners = int(optional(5));
      return star(x, y, wide, corners, optional(0.45));
    }
    if (kind == "heart") return heart(x, y, wide);
    if (kind == "drop") return drop(x, y, wide, high);
    return oval(x, y, wide, high);
  }
};

// Whoever keeps a reference from of() while forgetAll() may run has to hold this for reading,
// since clearing can destroy the table behind it.
QReadWriteLock ShapeTable::inUse;

const ShapeTable& ShapeTable::of(const QString& name) {
  const QMutexLocker lock(&mutex);
  std::shared_ptr<const ShapeTable>& table = tables()[name];
  if (!table) {
    QFile file(":/" + name + ".tsv");
    // A file that can't be opened reads as empty text, so a table without rows is stored and the
    // warning comes once, not at each call.
    if (!file.open(QIODevice::ReadOnly)) qWarning("There is no table of shapes %s", qPrintable(name));
    table = std::make_shared<ShapeTable>(QString::fromUtf8(file.readAll()), name);
  }
  return *table;
}

void ShapeTable::forgetAll() {
  // Doesn't wait: if the lock is held, the tables stay and nothing is forgotten this time.
  if (!inUse.tryLockForWrite()) return;
  tables().clear();
  inUse.unlock();
}

ShapeTable::ShapeTable(const QString& text, const QString& name) : name_(name) {
  rows_.reserve(text.count('\n'));
  QList<QString Row::*> columns;
  for (const QString& line : text.split('\n')) {
    if (line.isEmpty() || line[0] == '#') continue;
    const QStringList cells = line.split('\t');
    if (columns.isEmpty()) {  // the first line names them
      for (const QString& cell : cells) {
        const auto known = std::ranges::find(kColumns, cell, &std::pair<const char*, QString Row::*>::first);
        // An unknown column keeps its place as a null, so that the cells after it still meet the
        // right fields. Header cells are compared untrimmed and must match exactly.
        columns << (known == std::end(kColumns) ? nullptr : known->second);
      }
      continue;
    }
    Row& row = rows_.emplace_back();
    // A short line leaves its last fields empty, and cells beyond the header are dropped.
    for (qsizetype i = 0; i < std::min(cells.size(), columns.size()); ++i)
      if (columns[i]) row.*columns[i] = cells[i].trimmed();
  }
  for (size_t i = 0; i < rows_.size(); ++i) {
    const Row& row = rows_[i];
    QStringList keys{row.part, row.part + '\t' + row.name};
    bool isNumber = false;
    const QString number = row.name.section(' ', 0, 0), plain = row.name.section(',', 0, 0);
    number.toInt(&isNumber);
    // Lets a row be found by shorter names too: "7 Lamp, 30 x 20" answers to the full name, to "7"
    // and to "7 Lamp".
    for (const QString& shorter : {isNumber ? number : row.name, plain})
      if (shorter != row.name) keys << row.part + '\t' + shorter;
    for (const QString& key : keys) {
      Range& range = ranges_[key];
      if (!range.count) range.first = i;
      // A key holds one unbroken range, so its rows must be neighbours. With rows 4 and 5 known
      // and the next at 9, 4 + 2 isn't 9: that is reported, and the range grows to 6 rows, taking
      // in the strangers at 6 to 8.
      if (range.first + range.count != i) complain(row, "stands apart from the others of its kind");
      range.count = i + 1 - range.first;
    }
  }
}

// An empty name means all rows of the part, and an unknown key gives an empty span. Callers that
// mean one name must check for an empty one themselves.
std::span<const Row> ShapeTable::rows(const QString& part, const QString& name) const {
  const Range range = ranges_.value(name.isEmpty() ? part : part + '\t' + name);
  return std::span(rows_).subspan(range.first, range.count);
}

void ShapeTable::complain(const Row& row, const QString& fault) const {
  const QMutexLocker lock(&mutex);
  faults_ << QString("%1: %2 %3 [%4]: %5").arg(name_, row.part, row.name, row.row, fault);
  qWarning("%s", qPrintable(faults_.last()));
}

Path ShapeTable::read(const Row& row, const QString& text, const Path* it) const {
  Reader reader{*this, row, it, wordsOf(text)};
  const Path path = reader.expression();
  // After a fault the reader is already at the end, so this catches only text that parsed well but
  // went on too long.
  if (!reader.atEnd()) reader.fail("left over: " + reader.peek());
  if (!reader.fault.isEmpty()) complain(row, reader.fault);
  return path;
}

// Remembers paths by the address of the row, so the row must be one of this table's own and not a
// copy. The mutex is let go while reading, which may come back here for other rows; two threads
// may then both read the same row, and the later result replaces an equal one.
Path ShapeTable::path(const Row& row) const {
  QMutexLocker lock(&mutex);
  if (const auto known = paths_.constFind(&row); known != paths_.constEnd()) return *known;
  lock.unlock();
  const bool isWritten = row.kind == "combined" || row.kind == "same";
  // The kind is normally the first word of the text: "oval" with "25,20 10x8" is read as "oval
  // 25,20 10x8". The two exceptions hold a whole expression in their shape.
  const Path path = read(row, isWritten ? row.shape : row.kind + ' ' + row.shape);
  // Paths compute these once, when they are first asked for, and their copies share them.
  path.boundingRect();
  path.controlPointRect();
  lock.relock();
  return paths_[&row] = path;
}

Path ShapeTable::path(const QString& part, const QString& name, const QString& row) const {
  for (const Row& candidate : rows(part, name))
    if (candidate.row == row) return path(candidate);
  complain({.part = part, .name = name, .row = row}, "is missing");
  return {};
}

Path ShapeTable::shape(const QString& text) const { return read({}, text); }

// Understands texts like "player (#aa3344) + 20% ink at 50%": the base colour, then each addition
// mixed in turn into the result so far, then the fading. Text that doesn't fit, or an unknown base
// name, gives an empty Dye, which draw() reports.
Dye ShapeTable::colour(const QString& text, const ShapeLook& look) const {
  static const QRegularExpression mixture(
      R"(^(player \()?(its own|#?\w+)\)?((?: \+ \d+% #?\w+)*)(?: (?:at )?([\d.]+)%)?$)");
  const auto named = [&look](const QString& name) {
    return name == "ink" ? kInk : name[0] == '#' ? QColor(name) : look.colours.value(name);
  };
  const QRegularExpressionMatch match = mixture.match(text);
  if (!match.hasMatch()) return {};
  Dye dye = match.captured(2) == "its own" ? look.own : Dye{named(match.captured(2))};
  if (!dye.color.isValid()) return {};
  dye.isPlayers |= text.startsWith("player");
  for (const QString& part : match.captured(3).split(" + ", Qt::SkipEmptyParts))
    dye.color = mixed(dye.color, named(part.section(' ', 1)), share(part.section(' ', 0, 0)));
  if (match.hasCaptured(4)) dye.color = faded(dye.color, match.captured(4).toDouble() / 100);
  return dye;
}

// An empty slot takes all rows. Unlike draw() by name, this gives an empty sketch for a missing
// name without a complaint.
Sketch ShapeTable::sketch(const QString& part, const QString& name, const QString& slot,
                          const ShapeLook& look) const {
  Sketch sketch;
  for (const Row& row : rows(part, name))
    if (slot.isEmpty() || row.slot == slot) draw(sketch, row, look);
  return sketch;
}

void ShapeTable::draw(Sketch& sketch, const QString& part, const QString& name, const ShapeLook& look) const {
  const auto all = rows(part, name);
  if (all.empty()) complain({.part = part, .name = name}, "is missing");
  for (const Row& row : all) draw(sketch, row, look);
}

void ShapeTable::draw(Sketch& sketch, const Row& row, const ShapeLook& look) const {
  draw(sketch, row, look, nullptr);
}

void ShapeTable::draw(Sketch& sketch, const Row& row, const ShapeLook& look, const Path* it) const {
  if (row.colour == "none" || row.shape.isEmpty()) return;
  const Dye dye = colour(row.colour, look);
  const bool isLightOnly = row.colour == "light only";
  if (!dye.color.isValid() && !isLightOnly) return complain(row, "no colour: " + row.colour);

  // Other rows in this one's colour: "see Sleeves long", or a thing at its places: "eye 11,16 2.3".
  if (row.kind == "see") {
    // Either name may contain spaces, so each space is tried from the left as the border: "Left
    // hand long" is "Left" and "hand long" first, then "Left hand" and "long". The first pair with
    // rows wins.
    for (qsizetype space = row.shape.indexOf(' '); space > 0; space = row.shape.indexOf(' ', space + 1))
      if (const QString part = row.shape.left(space), name = row.shape.mid(space + 1);
          !rows(part, name).empty())
        return draw(sketch, part, name, {look.place, dye, look.colours});
    return complain(row, "there is no " + row.shape);
  }
  if (const auto thing = rows("Thing", row.kind); !thing.empty()) {
    const QSizeF measure = measureOf(thing[0].name);
    Reader reader{*this, row, it, wordsOf(row.shape)};
    while (!reader.atEnd()) {
      const QPointF at = reader.point(), size = reader.size();
      // Scales first, then shifts, then applies the outer place. A thing of 10 by 5 at "11,16 20"
      // is stretched by 2 and 4, so its 0,0 lands on 11,16 and its 10,5 on 31,36. The text may
      // list several places, and the thing is drawn at each.
      const QTransform place =
          QTransform(size.x() / measure.width(), 0, 0, size.y() / measure.height(), at.x(), at.y()) *
          look.place;
      for (const Row& part : thing) draw(sketch, part, {place, dye, look.colours}, it);
    }
    if (!reader.fault.isEmpty()) complain(row, reader.fault);
    return;
  }

  // With "it" the result depends on the outer shape, so it bypasses the remembered paths. It isn't
  // mapped either, because "it" was already put in place.
  const Path path = it ? read(row, row.shape, it) : look.place.map(this->path(row));
  if (path.isEmpty()) return;
  // The light may name rows of its own, which then replace this row's outline and fill and get its
  // path as "it". The check for an empty light matters: rows() would otherwise return every row of
  // "Light".
  if (const auto lights = rows("Light", row.light); !row.light.isEmpty() && !lights.empty()) {
    for (const Row& part : lights) draw(sketch, part, {{}, dye, look.colours}, &path);
    return;
  }

  const QStringList line = row.outline.split(' ', Qt::SkipEmptyParts);
  if (row.light == "plate") {
    sketch.outline = line.value(0).toDouble();
    sketch.solid(dye.color, path);
    return;
  }
  // "own 1.5 40%" fills a rim of width 1.5 around the path with ink faded to 0.4; cutting out the
  // path keeps the rim off the shape itself.
  if (line.value(0) == "own")
    sketch.fill(line.size() > 2 ? faded(kInk, share(line[2])) : kInk,
                outlineOf(path, line.value(1).toDouble()) - path);
  else if (!line.isEmpty())
    sketch.outlined(path, line[0].toDouble());
  if (row.kind == "glow")
    sketch.glow(dye.color, path.boundingRect().center().x(), path.boundingRect().center().y(),
                path.boundingRect().width() / 2);
  else if (dye.isPlayers)
    sketch.colored(dye.color, trimmed(path));
  else if (!isLightOnly)
    sketch.fill(dye.color, trimmed(path));
  light(sketch, row, path, it);
}

void ShapeTable::light(Sketch& sketch, const Row& row, const Path& path, const Path* it) const {
  if (row.light.isEmpty()) return;
  // What follows the first " without " is a shape that the light must spare; cast() cuts it from
  // every strip.
  const QString text = row.light.section(" without ", 0, 0);
  const QString cover = row.light.section(" without ", 1);
  const Path covered = cover.isEmpty() ? Path() : read(row, cover, it);
  const auto cast = [&](const QColor& color, double opacity, const Path& bare) {
    const Path seen = trimmed(covered.isEmpty() ? bare : bare - covered);
    if (!seen.isEmpty()) sketch.fill(faded(color, opacity), seen);
  };
  const QRectF box = path.boundingRect();
  const double side = std::min(box.width(), box.height());

  Reader reader{*this, row, it, wordsOf(text)};
  if (reader.isNumber()) {
    const double depth = reader.number(), strength = reader.passes("at") ? share(reader.words.value(2)) : 1;
    // A shape minus its shifted copy leaves a strip on the side away from the shift. "2 at 50%"
    // shifts by -2 and -1.1 and gives a shade of 0.13, then a moonlight of 0.15 on the opposite
    // side; as 2 is at least 1.6, a warm edge of 0.17 follows.
    cast(kShade, 0.26 * strength, path - moved(path, -depth, -0.55 * depth));
    cast(kMoonlight, 0.30 * strength, path - moved(path, 0.3 * depth, 0.42 * depth));
    if (depth >= 1.6) cast(kWarm, 0.34 * strength, path - moved(path, -0.75, -0.25));
    return;
  }
  while (!reader.atEnd()) {
    const QString kind = reader.words[reader.next++].remove(',');
    if (kind == "shade") {
      // The copy is slightly enlarged, which narrows the strip: for a 20 by 20 square it is 20 *
      // 0.11 - 0.4 = 1.8 wide instead of 2.2.
      cast(kShade, 0.24, path - moved(scaled(path, 1.04, 1.04, box.center()), -0.11 * side, -0.15 * side));
    } else if (kind == "edge") {
      cast(kWarm, 0.36, path - moved(path, -0.035 * side - 0.12, 0.1));
    } else if (kind == "soft") {
      const QPointF middle = reader.point();
      const double radius = reader.number();
      sketch.glow(faded(kWhite, share(reader.words.value(reader.next++))), middle.x(), middle.y(), radius);
    } else {
      reader.fail("no light: " + kind);
    }
  }
  if (!reader.fault.isEmpty()) complain(row, reader.fault);
}

QStringList ShapeTable::faults() const {
  for (const Row& row : rows_) {
    if (row.part == "Light") continue;  // drawn with whatever names them
    Sketch sketch;
    // Drawing into a sketch that is thrown away makes each row report its own faults. The own
    // colour is set so that "its own" resolves. A row reached through others can complain
    // repeatedly, hence the removal of duplicates.
    draw(sketch, row, {.own = {kRose}});
  }
  faults_.removeDuplicates();
  return faults_;
}
