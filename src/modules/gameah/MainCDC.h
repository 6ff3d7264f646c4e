#pragma once
#include "gameah/BidUI.h"
#include "gameah/RecordsContainerUI.h"
#include "gameah/ShuoMingUI.h"
#include "widgets/AuctionHouse.h"
#include "widgets/ListNoteUI.h"
#include "widgets/PlayerFigureUI.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

namespace gameah {

// The auction house, where players bid diamonds for outfits, and beside it the treasures shop with fixed
// prices. A figure tries on what the player looks at. All prices, stocks and times are the server's.
class MainCDC : public AuctionHouse {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return AuctionHouse::mayEnd() && !telling_.isRunning(); }
  void outbid() override;

 private:
  enum EndFlag { EndsIn, StartsIn, NoCountdown };

  void choose(bool isAuction);  // a tab
  void turnTo(bool isAuction);  // without asking for its list
  void showTabs();
  void getRecords(const std::optional<QString>& wait);
  void getRecordsComplete(const XmlNode& answer, bool isAuction);
  void offerToTryAgain();  // unless there is something to see
  void showRecords();
  void showAuctionOutTime(int endFlag, const QString& value);
  void showCountdownOf(const XmlNode& answer);
  void keepPeriodOf(const XmlNode& answer);
  RecordsEntity* updateRecord(const XmlNode& answer, bool isAuction);  // none if it is not here

  void look(const RecordsEntity& record);
  void showFigure(const std::vector<Good>& goods = {});
  void bid(int times);
  void bidComplete(const XmlNode& answer);
  bool leadsAgain(const RecordsEntity& record) const;
  void buy(const RecordsEntity& record);
  void buyComplete(const XmlNode& answer, int goodsCount);
  void showBalances();

  Picture background_{"gameah", "AhBGPic"};
  ReturnBtnUI returnBtn_{"gameah"};
  ThreeStatusWithNoteCommonBtnUI shuoMingBtn_, cleanBtn_, rechargeBtn_, refreshBtn_;
  LineUI money_, silver_;
  PlayerFigureUI figure_{false};
  ThreeStatusWithSelectBtnUI auctionBtn_, rareRecordsBtn_;
  TextField outTimeTitle_, outTime_;
  Picture tabStrip_;
  RecordsContainerUI recordsUI_;
  ListNoteUI note_{32};  // where there are no records
  BidUI bidUI_;
  ShuoMingUI shuoMing_;

  bool isAuction_ = true;  // the chosen tab
  bool isFirstTime_ = true;
  QString xstages_ = "0";  // the period of the sale, as the last answer that names it
  int endFlag_ = EndsIn;
  std::vector<RecordsEntity> records_;
  QSet<QString> led_;  // lots whose top bid was the player's

  QStringList outbid_;  // players who do not know it yet
  Timer telling_;
};

}  // namespace gameah
