/*
 * Converts between the texts that servers exchange and values that the program can use: figures,
 * places, dates, numbers and spans of time. Malformed input is not reported but skipped, or it
 * gives an empty, zero or invalid value. The functions work on their arguments alone, except the
 * discount check, which moves on the time kept in the shared activity of KillGameConst.
 */
#include "rules/util/CommonMethod.h"

#include <QRegularExpression>
#include <cmath>
#include <limits>

#include "platform/core/Clock.h"
#include "rules/util/KillGameConst.h"

namespace {
// In the order in which they are written. Effects run out, so their third field is minutes instead of a
// colour.
const QStringList kItemTypes{"Face",       "Hair",       "EyeBrow",    "Eye",         "Nose",
                             "Mouth",      "UpperCos",   "LowerCos",   "Shoe",        "BodyAcss",
                             "FaceAcss",   "FaceChar",   "HairAcss",   "HeadEffect",  "EyeEffect",
                             "FaceEffect", "BodyEffect", "WudiEffect", "LoverEffect", "beijing",
                             "Pet",        "Mounts",     "Pop"};
// Cuts HeadEffect to LoverEffect, places 13 to 18, out of the list above; a type put in before
// them shifts the 13.
const QStringList kEffectTypes = kItemTypes.mid(13, 6);
const QString kSuit = "suitid";

bool isWorn(const QString& number) { return !number.isEmpty() && number != "-1"; }
}  // namespace

UserFigure CommonMethod::getUserFigureObjectByStr(const QString& userFigureStr) {
  UserFigure figure;
  for (const QString& item : userFigureStr.split(',')) {
    const QStringList fields = item.split('_');
    const QString &type = fields[0], number = fields.value(1), third = fields.value(2);
    // "Hair_012_3" gives number "012" and colour 3, "HeadEffect_7_30" gives number "7" and 30
    // minutes, "Face_-1_2" gives nothing. Only the suit may lack the third field. The empty piece
    // after a closing comma drops out here too.
    if (type.isEmpty() || !isWorn(number) || (third.isEmpty() && type != kSuit)) continue;
    figure[type] = kEffectTypes.contains(type) ? FigureItem{.number = number, .minutes = third.toInt()}
                                               : FigureItem{.number = number, .color = third.toInt()};
  }
  return figure;
}

QString CommonMethod::getUserFigureStrByObject(const UserFigure& userFigureObject) {
  QString text;
  for (const QString& type : kItemTypes) {
    const FigureItem item = userFigureObject.value(type);
    if (item.number.isEmpty()) continue;
    text += type + '_' + item.number + '_' + QString::number(item.minutes.value_or(item.color)) + ',';
  }
  return text;
}

QString CommonMethod::getUserPop(const QString& xingXiangStr) {
  for (const QString& item : xingXiangStr.split(',')) {
    const QStringList fields = item.split('_');
    if (fields[0] == "Pop" && fields.size() > 1) return fields[1] + '_' + fields.value(2);
  }
  return {};
}

QString CommonMethod::getUserAddressInfo(const QString& userInfo) {
  if (userInfo.isEmpty()) return {};
  const QStringList fields = userInfo.split('_');  // game type, server, table
  const QString server = fields.value(1), table = fields.value(2);
  const QString zone = server == "1" || server == "2" ? "Zone " + server + ' ' : QString();
  // A digit other than 0 among the leading digits makes a table: "12" and "007" do, while "0" and
  // "" mean the lobby.
  static const QRegularExpression isTable("^[0-9]*[1-9]");
  return zone + (table.contains(isTable) ? "Room " + table : "Lobby");
}

QString CommonMethod::getPosition(const QString& position) {
  switch (position.toInt()) {
    case FAMILY_POSITION_HUIZHANG: return "Clan Leader";
    case FAMILY_POSITION_FUHUIZHANG: return "Elder ";
    case FAMILY_POSITION_CHENGYUAN: return "Member";
  }
  return {};
}

QDateTime CommonMethod::transformStrToDate(const QString& strDate, Qt::TimeSpec spec) {
  // Open at the end, so a fraction of a second after the time is ignored.
  static const QRegularExpression format("^(\\d+)-(\\d+)-(\\d+) (\\d+):(\\d+):(\\d+)");
  const QRegularExpressionMatch match = format.match(strDate);
  const auto field = [&match](int number) { return match.captured(number).toInt(); };
  if (!match.hasMatch()) return {};
  return {QDate(field(1), field(2), field(3)), QTime(field(4), field(5), field(6)), spec};
}

int CommonMethod::wholeNumber(const QString& text) {
  bool isWhole = false;
  const int number = text.toInt(&isWhole);
  if (isWhole) return number;
  // "12.7" becomes 12 and "-3.9" becomes -3. The limit is tested before the cast because
  // converting a double beyond int is undefined; NaN fails the comparison and gives 0 as well.
  const double real = text.toDouble();
  return std::abs(real) <= std::numeric_limits<int>::max() ? int(real) : 0;
}

QString CommonMethod::share(qint64 count, qint64 total) {
  return QString("%1/%2(%3%)").arg(count).arg(total).arg(total > 0 ? count * 100 / total : 0);
}

QString CommonMethod::playTime(int minutes, bool isFull) {
  // 1445 minutes give 1, 0 and 5. A zero is left out unless isFull is set, which writes it after a
  // larger unit or as the last one, so 0 minutes give "0 Min". The last unit is recognised by its
  // pointer.
  const std::pair<int, const char*> parts[] = {
      {minutes / 1440, "Day"}, {minutes % 1440 / 60, "Hour"}, {minutes % 60, "Min"}};
  QStringList words;
  for (const auto& [count, unit] : parts)
    if (count > 0 || (isFull && (!words.isEmpty() || unit == parts[2].second)))
      words += QString("%1 %2%3").arg(count).arg(unit).arg(count > 1 ? "s" : "");
  return words.join(' ');
}

QString CommonMethod::balanceText(double balance) {
  return std::isfinite(balance) ? QString::number(balance, 'f', QLocale::FloatingPointShortest) : QString();
}

bool CommonMethod::checkShopDiscountActivity() {
  if (!KillGameConst::ShopDiscountActivityObject) return false;
  auto& activity = *KillGameConst::ShopDiscountActivityObject;
  const qint64 now = Clock::now();
  // Moves the activity's time on by what the clock has run since the last reading; exchange()
  // stores the new reading, so no stretch counts twice. Whoever sets systime must set compuettime
  // to Clock::now() of the same moment.
  activity.systime = activity.systime.addMSecs(now - std::exchange(activity.compuettime, now));
  if (activity.systime < activity.starttime || activity.systime >= activity.endtime) return false;
  if (activity.everydstarttime.isEmpty() || activity.everydendtime.isEmpty()) return true;
  // Both daily times are put on today's date, so the daily start must come before the daily end.
  // The start belongs to the span, the end does not.
  const QString today = activity.systime.toString("yyyy-M-d ");
  return transformStrToDate(today + activity.everydstarttime) <= activity.systime &&
         activity.systime < transformStrToDate(today + activity.everydendtime);
}
