#pragma once
// The figure string: everything that a player wears, as one text that servers, stores and modules exchange.
// Also other small things that travel as text: where a player is, ranks of a family, times and numbers.
#include <QDateTime>
#include <QMap>
#include <QString>
#include <optional>

struct FigureItem {
  QString number;  // as it came, with leading zeros
  int color = 0;
  std::optional<int> minutes;  // that an effect still runs; only effects have them
  bool operator==(const FigureItem&) const = default;
};
// By item type: "Face", "HeadEffect", "Pet". What has no entry is not worn.
using UserFigure = QMap<QString, FigureItem>;

struct CommonMethod {
  static constexpr int FAMILY_POSITION_CHENGYUAN = 1;   // member
  static constexpr int FAMILY_POSITION_FUHUIZHANG = 2;  // elder
  static constexpr int FAMILY_POSITION_HUIZHANG = 3;    // clan leader

  static UserFigure getUserFigureObjectByStr(const QString& userFigureStr);
  // Without the suit and without types that the game does not know.
  static QString getUserFigureStrByObject(const UserFigure& userFigureObject);
  static QString getUserPop(const QString& xingXiangStr);  // the chat bubble, "<number>_<colour>", or ""

  static QString getUserAddressInfo(const QString& userInfo);  // "Zone 1 Room 12"
  static QString getPosition(const QString& position);
  static QDateTime transformStrToDate(const QString& strDate,  // "2015-3-7 9:05:00"
                                      Qt::TimeSpec spec = Qt::LocalTime);
  static int wholeNumber(const QString& text);       // without its fraction; 0 when the text is no number
  static QString share(qint64 count, qint64 total);  // "7/12(58%)"
  // "1 Day 5 Mins", or with the units between "1 Day 0 Hour 5 Mins" and never nothing.
  static QString playTime(int minutes, bool isFull = false);
  static QString balanceText(double balance);  // in full: "1234567", "12.5"; "" for an unknown one
  static bool checkShopDiscountActivity();     // whether the shop sells cheaper now
};
