#pragma once
// The troubles that a person or a test has ordered: which answers come late, wrong or not at all. One list
// for all servers, filled by the command line and the control address.
#include <QString>
#include <QStringList>
#include <vector>

struct Fault {
  enum Kind { None, Late, Garbage, Truncated, Damaged, Empty, Status, Silent, Closed, Flood };

  Kind kind = None;
  int value = 0;  // milliseconds, status code or megabytes
};

class Faults {
 public:
  static QString help();

  // "PLACE=KIND[:VALUE][*TIMES]": the place is a path or a message type, and may end with * for all that
  // begin so.
  bool add(const QString& order);
  void clear() { orders_.clear(); }
  QStringList list() const;

  // The fault that now strikes this place; an order with a number of times is used up by it.
  Fault strike(const QString& place);

 private:
  struct Order {
    QString text;
    QString place;
    Fault fault;
    int times;  // -1: always
  };
  std::vector<Order> orders_;
};
