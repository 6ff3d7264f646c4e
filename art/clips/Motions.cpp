// Reads motions from art/carried/motions.tsv, whose first lines tell how they are written.
#include "art/clips/Motions.h"

#include <QFile>
#include <QRegularExpression>
#include <algorithm>

#include "art/clips/Recipes.h"

using namespace motions;

namespace {

// The members stand in the order of the numbers after the word, so "hat 1,2,3" sets hatX, hatY and
// hatTurn. Changing an order changes the meaning of the motions already written.
const std::pair<const char*, std::vector<double Pose::*>> kMeasures[] = {
    {"shift", {&Pose::x, &Pose::y}},
    {"turn", {&Pose::turn}},
    {"size", {&Pose::size}},
    {"height", {&Pose::height}},
    {"hips", {&Pose::hipsX, &Pose::hipsY}},
    {"legs", {&Pose::legs}},
    {"lean", {&Pose::lean}},
    {"nod", {&Pose::nod}},
    {"look", {&Pose::lookX, &Pose::lookY}},
    {"open", {&Pose::open}},
    {"brows", {&Pose::brows, &Pose::raised}},
    {"hat", {&Pose::hatX, &Pose::hatY, &Pose::hatTurn}}};

// These words stand alone as an item and say how the figure moves into the row's pose. Without one
// it stays with InOutSine.
const std::pair<const char*, Acting::Arrival> kWays[] = {{"overshoots", QEasingCurve::OutBack},
                                                         {"slows", QEasingCurve::OutQuad},
                                                         {"speeds", QEasingCurve::InQuad},
                                                         {"evenly", QEasingCurve::Linear}};

// Trimmed because the items are later compared as whole words.
QStringList itemsOf(const QString& text) {
  QStringList items = text.split(';', Qt::SkipEmptyParts);
  for (QString& item : items) item = item.trimmed();
  return items;
}

// One line of the table. The pose is struck at `first` and again after `every` frames up to
// `last`. A row without a pose adds no movement, but its calls still start.
struct Row {
  int first = 0, last = 0, every = 1;  // frames
  bool hasPose = false;
  Pose pose = {};
  Acting::Arrival arrival = QEasingCurve::InOutSine;
  QString calls = {};
};

class Table {
 public:
  // The file is read at the first call, and the one table is shared from then on.
  static const Table& get() {
    static const Table table;
    return table;
  }

  bool has(const QString& act) const { return acts_.contains(act); }

  // All of an act. One that is shorter than its time begins anew.
  void perform(Acting& figure, const QString& act, int from, int until) const {
    struct Moment {
      int frame;
      const Row* row;
    };
    std::vector<Moment> moments;
    // The act must exist, as nothing is checked here. play asks `has` beforehand; figureMotion
    // counts on an act called "rest".
    const std::vector<Row>& rows = *acts_.find(act);
    // A row for "4..12/4" gives moments at 4, 8 and 12.
    for (const Row& row : rows)
      for (int frame = row.first; row.hasPose && frame <= row.last; frame += row.every)
        moments.push_back({frame, &row});
    // Repeated rows interleave with others, so the moments need sorting. Being stable, it leaves
    // those of the same frame in the order of the table.
    std::ranges::stable_sort(moments, {}, &Moment::frame);
    if (from > 0 && !moments.empty() && moments[0].frame > 0) figure.hold(from);  // until it begins
    int start = from;
    // With `until` not after `from` the act runs once in full. Otherwise it repeats and drops
    // moments past the end: an act of 10 frames from 5 until 27 starts at 5, 15 and 25. An act
    // without moments, or with its last at 0, doesn't advance `start`, and the first condition
    // ends the loop.
    do {
      for (const auto& [frame, row] : moments)
        if (until <= from || start + frame <= until) figure.to(start + frame, row->pose, row->arrival);
      start += moments.empty() ? 0 : moments.back().frame;
    } while (start > from && start < until);
    // Calls are made once, however often the poses repeat. They may perform further acts, so an
    // act must not lead back to itself, or this would not end.
    for (const Row& row : rows)
      for (const QString& call : itemsOf(row.calls)) play(figure, call, from, row.first);
  }

  QStringList faults() const { return faults_; }

 private:
  Table() {
    QFile file(":/motions.tsv");
    // Without the file the table stays empty, and figureMotion answers with empty clips.
    if (!file.open(QIODevice::ReadOnly)) return;
    for (const QString& line : QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts))
      if (!line.startsWith('#')) read(line.split('\t'));
  }

  void read(const QStringList& cells) {
    // Accepts nothing at all, which means frame 0, a single frame, or a range with its step as in
    // "4..12/4".
    static const QRegularExpression frames(R"(^(\d*)(?:\.\.(\d+)/(\d+))?$)");
    const QRegularExpressionMatch match = frames.match(cells.value(1));
    // A single frame leaves `last` and `every` at 0. The step is raised to 1, as perform would
    // otherwise loop forever, and `last` is lifted to `first` below.
    Row row{.first = match.captured(1).toInt(),
            .last = match.captured(2).toInt(),
            .every = std::max(1, match.captured(3).toInt()),
            .hasPose = !cells.value(2).isEmpty(),
            .calls = cells.value(3)};
    row.last = std::max(row.first, row.last);
    const QStringList items = itemsOf(cells.value(2));
    const auto complain = [&](const QString& what) { faults_ << cells[0] + ": " + what; };
    if (!match.hasMatch()) complain(cells.value(1));
    for (const QString& item : items)
      if (!set(row, item)) complain(item);
    for (const QString& item : items) {  // after the head, which takes hands along
      const QString name = item.section(' ', 0, 0), how = item.section(' ', 1);
      if (name == "arms" || name == "left") bend(row.pose, true, how);
      if (name == "arms" || name == "right") bend(row.pose, false, how, name == "arms");
    }
    // Stored after its items are read, and even when some were not understood. Later rows can then
    // take over the pose.
    acts_[cells[0]].push_back(row);
  }

  // Returns whether the item is understood. Arms are accepted here but bent in the second pass of
  // read.
  bool set(Row& row, const QString& item) const {
    for (const auto& [word, arrival] : kWays)
      if (item == word) return row.arrival = arrival, true;
    const QString name = item.section(' ', 0, 0), value = item.section(' ', 1);
    for (const auto& [measure, values] : kMeasures)
      if (name == measure) {
        const QStringList numbers = value.split(',');
        // Missing numbers leave their members as they were, and surplus ones are ignored.
        for (qsizetype i = 0; i < std::min(numbers.size(), qsizetype(values.size())); ++i)
          row.pose.*values[i] = numbers[i].toDouble();
        return true;
      }
    if (name == "eyes" || name == "mouth") {
      (name == "eyes" ? row.pose.eyes : row.pose.mouth) = value;
      // The value is set in either case; the table of shapes only decides whether read complains.
      return !ShapeTable::of("people").rows("Acted " + name, value).empty();
    }
    if (name == "arms" || name == "left" || name == "right") return true;
    const auto like = acts_.find(item);
    // Takes the first pose of an act that stands further up in the file. It replaces the whole
    // pose, so such an item belongs before the measures that alter it.
    return like != acts_.end() && (row.pose = like->front().pose, true);
  }

  static void bend(Pose& pose, bool isLeft, const QString& how, bool isMirrored = false) {
    double& longer = isLeft ? pose.leftLonger : pose.rightLonger;
    int& hand = isLeft ? pose.leftHand : pose.rightHand;
    // Reset first, so that an arm bent anew doesn't keep the length and hand of a pose taken over.
    longer = 1, hand = 1;
    const QStringList words = how.split(' '), hands{"fist", "open", "thumb"};
    for (qsizetype i = 0; i < words.size(); ++i) {
      const QString& word = words[i];
      if (hands.contains(word)) {
        // Hand 1 is the default, so fist, open and thumb become 2, 3 and 4.
        hand = int(hands.indexOf(word)) + 2;
      } else if (word.startsWith('x')) {
        longer = word.sliced(1).toDouble();
      } else if (word == "at") {
        const QPointF place = pointOf(words.value(++i));
        // For "arms" one place serves both hands: the right one gets its mirror image across the
        // body's middle. Angles are passed on unmirrored.
        pose.reach(isLeft, isMirrored ? QPointF(2 * body::kMiddle - place.x(), place.y()) : place);
      } else {
        const QPointF angles = pointOf(word);
        (isLeft ? pose.leftUp : pose.rightUp) = angles.x();
        (isLeft ? pose.leftOn : pose.rightOn) = angles.y();
      }
    }
  }

  // "rain heart 9 @12..60": another act, something that is drawn by code, or a sign that pops up.
  void play(Acting& figure, const QString& call, int start, int frame) const {
    const QStringList what = call.section(" @", 0, 0).split(' '), when = call.section(" @", 1).split("..");
    // The name goes on while words begin with a letter or contain an underscore, and the rest are
    // values. "rain heart 9 @12..60" gives "rain heart", the value 9, and frames 12 to 60 after
    // `start`.
    qsizetype words = 1;
    while (words < what.size() && (what[words][0].isLetter() || what[words].contains('_'))) ++words;
    const QString name = what.first(words).join(' ');
    // Without "@" the cue begins at the row's own frame, counted from `start`. Without an end
    // `until` is 0, which makes perform run an act once.
    Cue cue{.thing = name,
            .values = what.sliced(words),
            .from = start + (when[0].isEmpty() ? frame : when[0].toInt()),
            .until = when.size() > 1 ? start + when[1].toInt() : 0};
    // Acts come first, so one named like an effect or a sign hides it.
    if (has(name)) return perform(figure, name, cue.from, cue.until);
    for (const auto effects : {attacks(), presents(), signs()})
      for (const auto& [effect, play] : effects)
        if (name == effect || name.startsWith(effect + QString(' '))) {
          cue.thing = name.sliced(qstrlen(effect)).trimmed();
          // Leaves just the inner loop; the next group of effects is still tried.
          if (!cue.thing.isEmpty() && !isDrawn(cue.thing)) break;
          // This `play` is the effect's function from the loop, which hides the method of that
          // name.
          return play(figure, cue);
        }
    if (isDrawn(name)) return popUp(figure, cue);
    faults_ << "nobody knows: " + call;
  }

  QHash<QString, std::vector<Row>> acts_;
  // Mutable because play is const but notes calls it can't resolve. Those appear once the act is
  // performed, and again with each repetition.
  mutable QStringList faults_;
};

}  // namespace

ClipNode figureMotion(int number) {
  const Table& table = Table::get();
  const QString name = QString::number(number);
  // Asked before anything is performed, so an unknown number gives an empty clip.
  if (!table.has(name)) return {};
  Acting figure;
  // The end of 0 is not after either start, so both acts run once in full.
  table.perform(figure, "rest", 1, 0);
  table.perform(figure, name, 0, 0);
  return figure.clip();
}

// Reads the table if nobody has yet. Faults in calls are included only for motions performed so
// far.
QStringList motionFaults() { return Table::get().faults(); }
