#pragma once
// Checks of names and other texts that a player types, and the search that all lists of unwanted words share.
#include <QStringList>

class StringHelper {
 public:
  // The blanks here are the space, the ideographic space and the carriage return, nothing else.
  static QString trim(const QString& str);
  static QString trimFront(const QString& str);
  static QString trimBack(const QString& str);

  // The width on the screen: a Chinese character counts 2.
  static int getStringByteLength(const QString& str);
  static QString subStr(const QString& text, int width);  // as it is shown; what is wider ends with "..."
  static bool checkStrLegal(const QString& str);   // no blanks, no signs, nothing like the game's staff
  static bool checkStrForbid(const QString& str);  // none of the forbidden words

  // The place in the text where the first word of the list that occurs at all stands, be it inside a longer
  // word; empty when none occurs.
  static QStringView findWord(QStringView text, const QStringList& words,
                              Qt::CaseSensitivity sensitivity = Qt::CaseSensitive);
};
