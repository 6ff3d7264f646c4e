/*
 * Turns chat text and player names into the HTML that the chat shows: font colours, links and
 * entities. Text from players is escaped first and masked second; tags are wrapped round it only
 * then, since escaping afterwards would show them as text. Chair labels and names take their
 * colour from one list by chair number. Nothing is remembered between calls.
 */
#include "rules/util/ChatUtil.h"

#include <QRegularExpression>
#include <QStringBuilder>
#include <QStringList>
#include <QTextBoundaryFinder>

#include "platform/core/ShownText.h"

namespace {
const QString kWhite = "#ffffff", kRed = "#ff0000", kYellow = "#ffce25", kFamilyGreen = "#35fc07";
// Indexed by the chair number from 0, so the order gives a chair its colour. There are 19, for 0
// to 18; the last also stands in when getOneChairIdAndNicknameText gets a number outside the list.
const QStringList kChairColors{"#d94646", "#fee58e", "#3ca408", "#fef00a", "#67a855", "#58c5d9", "#0c8151",
                               "#0096a4", "#1b71f1", "#f947de", "#fd8eca", "#a60db4", "#7c61b8", "#ff8c8c",
                               "#a45eb1", "#cf8d52", "#d15410", "#d9aa1a", "#d87561"};

// Masked in any case and inside longer words too. None may occur in the name of an entity: "amp", "quot" ...
const QStringList kAbusiveWords{
    "fuck",    "fvck",    "phuck",   "shit",    "sh1t",    "5hit",  "bitch",  "b1tch",   "biatch", "cunt",
    "c0ck",    "asshole", "a55hole", "azzhole", "bastard", "whore", "wh0re",  "slut",    "wanker", "tosser",
    "bollock", "bellend", "nigger",  "n1gger",  "nigga",   "n1gga", "faggot", "f4ggot",  "retard", "tranny",
    "wetback", "raghead", "pussy",   "penis",   "dildo",   "porno", "jizz",   "jackass", "scumbag"};

// Every line is made of these, so each is put together at once.
QString colored(const QString& color, const QString& markup) {
  return QLatin1String("<font color=\"") % color % QLatin1String("\">") % markup % QLatin1String("</font>");
}
QString line(const QString& color, const QString& markup) {
  return markup.isEmpty() ? QString() : colored(color, markup);
}

// The name and the bracket after it. Players choose their names, so these are no markup.
QString name(bool clickable, const QString& color, const QString& nickname, const QString& familyNickname) {
  // Callers have already written the opening bracket. The link carries the escaped nickname
  // itself; ownMarkup is applied only to what is shown.
  const QString link = ChatUtil::getChatStrToHtml(nickname), shown = ownMarkup(link);
  const QString family =
      familyNickname.isEmpty() ? "" : ownMarkup(ChatUtil::getChatStrToHtml(familyNickname)) + '-';
  if (!clickable) return colored(kFamilyGreen, family) + colored(color, shown + ']');
  return QLatin1String("<a href='event:") % link % QLatin1String("'>") % colored(kFamilyGreen, family) %
         colored(color, shown) % QLatin1String("</a>") % colored(color, "]");
}
}  // namespace

QString ChatUtil::getChatStrToHtml(const QString& text) {
  // toHtmlEscaped leaves the apostrophe alone, but names stand inside href='...', where one would
  // end the attribute. It is replaced last: done earlier, the & of its own entity would be escaped
  // too.
  return text.toHtmlEscaped().replace('\'', "&apos;");
}

QString ChatUtil::getChatToFilter(const QString& text) {
  QString masked = text;
  for (QChar& character : masked)
    if (character >= u'\u4E00' && character <= u'\u9FA5') character = '*';
  // Most lines hold none of the words, and one look finds that out.
  static const QRegularExpression any(kAbusiveWords.join('|'), QRegularExpression::CaseInsensitiveOption);
  // The words hold only letters and digits, so joined by | they need no escaping as a pattern.
  // "Bastards" becomes "*******s".
  if (masked.contains(any))
    for (const QString& word : kAbusiveWords)
      masked.replace(word, QString(word.size(), '*'), Qt::CaseInsensitive);
  return masked;
}

QString ChatUtil::trim(const QString& text) { return text.trimmed(); }

QString ChatUtil::cut(const QString& markup, int length) {
  // Counts graphemes, so a letter with its combining accents stays whole. The text may hold
  // entities but no tags, whose characters would count as signs.
  QTextBoundaryFinder signs(QTextBoundaryFinder::Grapheme, markup);
  qsizetype end = 0;
  for (int count = 0; count < length && end < markup.size(); ++count) {
    // Jumps to the semicolon of an entity and steps past it. In "Tom &amp; Jerry" with length 5,
    // the fifth step starts at 4, jumps to 8 and ends at 9. Without a semicolon indexOf gives -1
    // and max() keeps the place.
    if (markup[end] == '&') signs.setPosition(std::max(end, markup.indexOf(';', end)));  // one sign
    end = signs.toNextBoundary();
  }
  if (end >= markup.size()) return markup;
  // The search includes end itself, so a word that stops just there is kept: the blank at 9 gives
  // "Tom &amp;…". A blank at 0 does not count, as nothing would be left before it.
  const qsizetype blank = markup.lastIndexOf(' ', end);
  QString start = markup.left(blank > 0 ? blank : end);
  while (start.endsWith(' ') || start.endsWith(',') || start.endsWith('.')) start.chop(1);
  return start + QChar(0x2026);
}

QString ChatUtil::chatToNoEnterAndChangeKey(const QString& text) {
  // Real breaks go first: one that parts a backslash from an n hides a spelt break until it is
  // gone.
  return QString(text).remove('\r').remove('\n').remove("\\n");
}

QString ChatUtil::getSystemChatPromptText(const QString& text) { return line(kRed, text); }
QString ChatUtil::getSystemChatGameStepText(const QString& text) { return line(kWhite, text); }
QString ChatUtil::getPublicChatPromptText(const QString& text) { return line(kYellow, text); }
QString ChatUtil::getPublicChatText(const QString& text) { return line(kWhite, text); }
QString ChatUtil::getTeamChatText(const QString& text) { return line(kWhite, text); }
QString ChatUtil::getSystemChatSeparateLineText() {
  return "<br>" + colored(kWhite, QString(21, '-')) + "<br><br>";
}
QString ChatUtil::getColorText(const char* color, const QString& markup) {
  return QString(R"(<font size="26" color="%1">%2</font>)").arg(color, markup);
}

QString ChatUtil::getCrownText(const QString& vipLevel) {
  return vipLevel.isEmpty() || vipLevel == "0" ? QString() : getColorText("#ffce25", "[crown]");
}

QString ChatUtil::getVipChatText(const QString& nickname, const QString& chat, const QString& vipLevel) {
  return nickname.isEmpty() ? QString() : getFamilyChatText(nickname, chat, vipLevel, false);
}

QString ChatUtil::getFamilyChatText(const QString& nickname, const QString& chat, const QString& vipLevel,
                                    bool isNotice) {
  if (chat.isEmpty()) return {};
  if (isNotice) return getColorText("#ffff00", chat);
  // Only the nickname is escaped here. The chat counts as markup, so what a player wrote must have
  // been escaped before; doing it again would show its entities as text.
  const QString name = getChatStrToHtml(nickname);
  const QString link = name.isEmpty() ? name : "[<a href='event:" + name + "'>" + ownMarkup(name) + "</a>]:";
  return getCrownText(vipLevel) + getColorText("#a5a5a3", link + ownMarkup(chat));
}

QString ChatUtil::getOneChairIdText(int chairId) {
  const QString color = kChairColors.value(chairId);
  return color.isEmpty() ? QString() : colored(color, '[' + QString::number(chairId + 1) + ']');
}

QString ChatUtil::getManyChairIdText(const QString& chairIds) {
  QString labels;
  for (const QString& chairId : chairIds.split(',', Qt::SkipEmptyParts))
    labels += getOneChairIdText(chairId.toInt());
  return labels;
}

QString ChatUtil::getOneChairIdAndNicknameText(bool clickable, int chairId, const QString& nickname,
                                               const QString& familyNickname) {
  const QString color = kChairColors.value(chairId, kChairColors.last());
  // Added in 64 bits, because a number outside the list is shown too and + 1 could overflow an
  // int.
  return colored(color, '[' + QString::number(qint64(chairId) + 1) + "][") +
         name(clickable, color, nickname, familyNickname);
}

QString ChatUtil::getNicknameText(bool clickable, int chairId, const QString& nickname,
                                  const QString& familyNickname) {
  const QString color = kChairColors.value(chairId, kWhite);
  return colored(color, "[") + name(clickable, color, nickname, familyNickname);
}
