/*
 * Turns written orders into faults and hands them out by place. FaultOrder::read checks an order
 * against kKinds, add appends it, and strike looks through the list for the place that is about to
 * answer. The oldest order that fits wins, so a wide one with a * hides later ones until it is
 * used up or cleared.
 */
#include "server/Faults.h"

#include <QRandomGenerator>
#include <QRegularExpression>
#include <algorithm>

namespace {

constexpr int kGarbageSize = 200, kMostMegabytes = 512;

// Both the help text and the reading of orders go by these rows. A usual value of 0 is left out of
// the help.
struct KindRow {
  const char* name;
  Fault::Kind kind;
  int usual;
  const char* help;
};

const KindRow kKinds[] = {
    {"late", Fault::Late, 5000, "answers after so many milliseconds"},
    {"garbage", Fault::Garbage, 0, "answers with bytes that mean nothing"},
    {"truncated", Fault::Truncated, 0, "stops in the middle of the answer and closes the connection"},
    {"damaged", Fault::Damaged, 0, "changes one byte in the middle of the answer"},
    {"empty", Fault::Empty, 0, "answers with nothing in it"},
    {"status", Fault::Status, 500, "answers with this HTTP status (web and content server)"},
    {"silent", Fault::Silent, 0, "never answers"},
    {"closed", Fault::Closed, 0, "closes the connection instead of answering"},
    {"flood", Fault::Flood, 64, "answers with so many megabytes without an end"},
};

}  // namespace

QByteArray garbage() {
  QByteArray bytes(kGarbageSize, Qt::Uninitialized);
  for (char& byte : bytes) byte = char(QRandomGenerator::global()->bounded(256));
  return bytes;
}

QByteArray damaged(QByteArray bytes) {
  // Flipping the lowest bit always gives a different byte and keeps the length; of five bytes the
  // third changes.
  if (!bytes.isEmpty()) bytes[bytes.size() / 2] = char(bytes[bytes.size() / 2] ^ 1);
  return bytes;
}

QByteArray flood(const Fault& fault) {
  // A shift by 20 multiplies by 1048576, so the usual 64 gives 67108864 bytes. The cap bounds the
  // memory that one answer takes.
  return QByteArray(qsizetype(std::min(fault.value, kMostMegabytes)) << 20, 'x');
}

QString Faults::help() {
  QString text =
      "A fault is PLACE=KIND[:VALUE][*TIMES], for example /web/CheckUser.do=late:3000*1 or "
      "UserLogin=silent.\nThe place is a path or a message type; a * at its end stands for anything.\n";
  for (const KindRow& row : kKinds) {
    text += QString("  %1 %2%3\n")
                .arg(row.name, -10)
                .arg(row.help)
                .arg(row.usual ? QString(" (usually %1)").arg(row.usual) : QString());
  }
  return text;
}

std::optional<FaultOrder> FaultOrder::read(const QString& text) {
  // "/web/CheckUser.do=late:3000*1" gives the place, the kind, 3000 and 1. The place takes as much
  // as it can, so it may contain = itself. Seven digits at most keep toInt within range.
  static const QRegularExpression form("^(.+)=([a-z]+)(?::(\\d{1,7}))?(?:\\*(\\d{1,7}))?$");
  const auto parts = form.match(text);
  const auto row = std::find_if(std::begin(kKinds), std::end(kKinds),
                                [&](const KindRow& kind) { return parts.captured(2) == kind.name; });
  if (!parts.hasMatch() || row == std::end(kKinds)) return {};
  const QString value = parts.captured(3), times = parts.captured(4);
  return FaultOrder{text,
                    parts.captured(1),
                    {row->kind, value.isEmpty() ? row->usual : value.toInt()},
                    times.isEmpty() ? -1 : times.toInt()};
}

bool Faults::add(const QString& order) {
  const std::optional<FaultOrder> read = FaultOrder::read(order);
  if (read) orders_.push_back(*read);
  return read.has_value();
}

QStringList Faults::list() const {
  QStringList texts;
  for (const FaultOrder& order : orders_) texts.append(order.text);
  return texts;
}

Fault Faults::strike(const QString& place) {
  for (auto order = orders_.begin(); order != orders_.end(); ++order) {
    // A lone * leaves an empty beginning, which fits every place.
    const bool here =
        order->place.endsWith('*') ? place.startsWith(order->place.chopped(1)) : place == order->place;
    if (!here) continue;
    // Copied first, because erase ends the life of the order and makes the iterator useless; the
    // loop must not go on after it.
    const Fault fault = order->fault;
    if (order->times > 0 && --order->times == 0) orders_.erase(order);
    return fault;
  }
  return {};
}
