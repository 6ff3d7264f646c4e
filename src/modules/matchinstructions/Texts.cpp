/*
 * Builds the texts at program start, turning a short bracket notation into coloured markup, and
 * names the rule sets of the seasons. colored() leaves the marker for the season's rules in the
 * text, so that the name can be put in when the text is shown.
 */
#include "matchinstructions/Texts.h"

#include <QHash>

namespace matchinstructions {

// Between brackets and a letter stands what catches the eye: [r what to do], [g how long], [b who or when],
// [l the rules of the season].
static QString colored(QString text, const QString& color) {
  const QString font = "<font size=\"23\" color=\"%1\">";
  const std::pair<const char*, const char*> colors[] = {
      {"[r ", "#ff0000"}, {"[g ", "#008000"}, {"[b ", "#0000ff"}, {"[l ", "#99cc00"}};
  // Each mark closes the running font before opening its own, so fonts follow one another instead
  // of nesting; marks must not be nested either, as the first closing bracket returns to the base
  // colour. The mark includes one blank, which disappears.
  for (const auto& [mark, value] : colors) text.replace(mark, "</font>" + font.arg(value));
  text.replace("]", "</font>" + font.arg(color)).replace('\n', "<br>");
  return font.arg(color) + text + "</font>";
}

// Defined above the texts because objects of one file are initialised in order, and colored() uses
// these at once.
static const QString kDark = "#401f1a", kRule = "#cb7300";

const QString IntroductionStr = colored(
    "·The pk competition takes place in the contest\n area, which is open every night from 6:00 to 11:00.\n"
    "·Each admission costs one ticket. The more\n tickets you buy at once, the bigger the discount.",
    kDark);

const QString EnterRoomStr = colored(
    "★Who enters a contest room will [r prepare automatically] and can't leave within [g 5 mins]. After a "
    "lost connection you are brought back automatically.\n"
    "★A game starts with [r 18] players. Who is offline is kicked off, and the room waits for another.\n"
    "★If the game hasn't started after 5 minutes, you may [r leave] or [r wait]. Who leaves gets one "
    "entrance ticket back [b by the system]; who connects again after that returns to the hall.",
    kRule);

// Of the two blanks after the last mark in this first line one remains and separates "of" from the
// name.
const QString GameModeStr = colored(
    "★Each season is played by its own rules. This season has those of[l  currentSeasonType ].\n"
    "★Contest rooms also count the [r contribution] of each position, which brings you more bonus.\n"
    "★In a contest room nobody sees the others' [b names,appearings, costumes and spoof tools]. That keeps "
    "the mystery, and nobody takes revenge.",
    kRule);

const QString ComplaintStr = colored(
    "★From the second day on there is a [r complaint] button: complain about others in the [b daytime].\n"
    "★The others are not told. Complaints are counted at the end, and one passes when [g more than half] "
    "agreed.\n"
    "★Successful complaints add up: after [r 10 times] you can't play for [g 3 days], the second time for "
    "[g 6 days], the third for [g 9 days].",
    kRule);

QString getTableNameByTableType(const QString& tableType) {
  // Keys are compared as text, so "2" doesn't find "2.0".
  static const QHash<QString, QString> names = {
      {"2.0", "Police Vs Gangs"}, {"3.0", "Good VS Evil"},  {"4.0", "Sylvan Elf"},
      {"5.0", "Counter Strike"},  {"6.0", "Into the West"}, {"7.0", "Lethal Angels"},
      {"8.0", "Doomsday Panic"},  {"Rest", "Resting Area"}, {"UserDefined", "player-Customize"}};
  return names.value(tableType);
}

}  // namespace matchinstructions
