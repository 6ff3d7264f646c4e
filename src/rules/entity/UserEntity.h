#pragma once
// The signed-in player, in the care of the client controller. Only the figure is alive: its effects run out
// by the minute.
#include "platform/core/Clock.h"
#include "platform/core/Event.h"
#include "platform/core/Http.h"
#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"

class UserEntity : public Notifier {
 public:
  // Raised when the figure looks different than before.
  static constexpr QLatin1String kFigureChangeEvent{"FigureChangeEvent"};
  // Raised when the player has other balances, tickets or another boost. Whoever shows one listens.
  static constexpr QLatin1String kBalanceChangeEvent{"BalanceChangeEvent"};

  // Raised by whoever has given the player another name, title, figure or VIP days, or another partner. The
  // screens that show the player follow.
  static constexpr QLatin1String kPersonChangeEvent{"PersonChangeEvent"};
  static constexpr QLatin1String kLoverChangeEvent{"LoverChangeEvent"};

  ~UserEntity() override;

  // The account and the servers in use
  QString username, pwd;
  QString url, cdnUrl;  // the web server and the content server
  int gameroomid = 0;   // the chosen game server, 0 for none
  QString gameSocketIp;
  int gameSocketPort = 0;
  QString socketCrossPolicyFileIp;
  int socketCrossPolicyFilePort = 0;

  // What the web server knows of him
  void ask(HttpRequest& request, std::function<void(const XmlNode& info)> answered,
           std::function<void()> failed) const;
  void learn(const XmlNode& info);

  // Who the player is
  int uid = 0;
  QString nickname, sex, title, familyNickname, largePic;
  QString gmFlg;  // "1": a game master
  int score = 0;
  double money = 0, silver = 0;                                           // shown as diamonds and gold
  void updateMoneyOrSilver(const QString& money, const QString& silver);  // "" and "-1" change nothing
  QString silverTicket, goldTicket;                                       // counts of competition tickets
  void updateTickets(const QString& silver, const QString& gold);         // "" changes nothing
  // The boost that the server has granted for the next match: "1", "2", or "-1" for none
  QString competitionAddScoreNum = "-1";
  void updateBoost(const QString& number);
  QString flyupflag, kangshuaiflag;  // competition props in use, "1": soaring wings and anti-aging pill
  QString vipLevel, vipDays;
  bool isVip() const { return vipLevel.toInt() > 0; }
  std::shared_ptr<class Till> till;  // where he pays: widgets/Till.h

  // Settings and flags
  bool soundSet = true;
  int signAlert = 0;   // 1: a daily check-in or its award is waiting
  QString requestURL;  // the edition, for the lucky wheel
  int delaytime = 0;   // seconds by which the table holds its messages back

  void setUserFigureByStr(const QString& userFigureStr, bool dispatchEventFlag = false);
  QString getUserFigureStr() const;  // with what is left of the effects, without the suit
  int getSuitId() const { return suitId_; }
  void carryPet(const QString& petInfo);  // "Pet_<species>_<colour>"; "Pet_" puts it down
  bool changePetColor(int color);         // false when no pet is carried

 private:
  void countDownEffects();

  UserFigure figure_;
  int suitId_ = 0;
  Timer effectTimer_{[this] { countDownEffects(); }};
};

// Where every screen finds the player's record: none before the client controller exists.
struct PublicCommonEntity {
  static UserEntity* myUserEntity;
};
