#pragma once
// Checks of names and other texts that a player types.
#include <QString>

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
};
