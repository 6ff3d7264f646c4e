#pragma once
// The markup of chat lines: what players wrote, made safe for the screen, and the coloured names of chairs
// and players. Every line of the table's chat is put together from these.
#include <QString>

struct ChatUtil {
  // What another player wrote goes through both, in this order.
  static QString getChatStrToHtml(const QString& text);  // shows markup instead of obeying it
  static QString getChatToFilter(const QString& text);   // stars for ideographs and abusive words
  static QString trim(const QString& text);
  // To so many signs as one sees them, after a word and with "…". Only a longer word breaks.
  static QString cut(const QString& markup, int length);
  static QString chatToNoEnterAndChangeKey(const QString& text);  // without line breaks, typed or spelt "\n"

  // Markup in the colour of a kind of line; "" stays "".
  static QString getSystemChatPromptText(const QString& text);
  static QString getSystemChatGameStepText(const QString& text);
  static QString getPublicChatPromptText(const QString& text);
  static QString getPublicChatText(const QString& text);
  static QString getTeamChatText(const QString& text);
  static QString getSystemChatSeparateLineText();
  // In any other colour, in the size of what is told from outside the table.
  static QString getColorText(const char* color, const QString& markup);

  static QString getCrownText(const QString& vipLevel);  // "" for who is no VIP
  // A line of somebody who may sit elsewhere, and of nobody in particular. A line without words is "".
  static QString getVipChatText(const QString& nickname, const QString& chat, const QString& vipLevel);
  static QString getFamilyChatText(const QString& nickname, const QString& chat, const QString& vipLevel,
                                   bool isNotice);

  // "[1]" for chair 0, in the chair's colour; "" for no chair. Several come as "0,4".
  static QString getOneChairIdText(int chairId);
  static QString getManyChairIdText(const QString& chairIds);
  // "[1][family-nickname]", or only the name in brackets. A clickable name is a link that carries it.
  static QString getOneChairIdAndNicknameText(bool clickable, int chairId, const QString& nickname,
                                              const QString& familyNickname);
  static QString getNicknameText(bool clickable, int chairId, const QString& nickname,
                                 const QString& familyNickname);
};
