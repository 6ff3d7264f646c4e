#pragma once
// The troubles that a person or a test has ordered: which answers come late, wrong or not at all. One list
// for all servers, filled by the command line and the control address.
#include <QByteArray>
#include <QString>
#include <QStringList>
#include <optional>
#include <vector>

struct Fault {
  enum Kind { None, Late, Garbage, Truncated, Damaged, Empty, Status, Silent, Closed, Flood };

  Kind kind = None;
  int value = 0;  // milliseconds, status code or megabytes
};

QByteArray garbage();                  // bytes that are neither a document nor a picture nor anything else
QByteArray damaged(QByteArray bytes);  // with one byte changed in the middle
QByteArray flood(const Fault& fault);  // its megabytes

// "PLACE=KIND[:VALUE][*TIMES]": the place is a path or a message type, and may end with * for all that begin
// so.
struct FaultOrder {
  static std::optional<FaultOrder> read(const QString& text);

  QString text;
  QString place;
  Fault fault;
  int times;  // -1: always
};

class Faults {
 public:
  static QString help();

  bool add(const QString& order);
  void clear() { orders_.clear(); }
  QStringList list() const;

  // The fault that now strikes this place; an order with a number of times is used up by it.
  Fault strike(const QString& place);

 private:
  std::vector<FaultOrder> orders_;
};
