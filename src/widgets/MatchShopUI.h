#pragma once
// The window of both shops of the competition, with up to four goods. A tap chooses one, a hold explains it,
// and the buy button asks the server for it. Raises "ClickCloseBtnEvent", "MoneyNotEnough" and, for each
// purchase, MoneyOrSilverChangeEvent and BoughtEvent.
#include "platform/core/TypedEvent.h"
#include "widgets/DialogUI.h"
#include "widgets/ListNoteUI.h"
#include "widgets/TipTextUI.h"
#include "widgets/WebActions.h"

struct BoughtFields {
  const XmlNode* answer = nullptr;  // of the server: it names the good and what the player has of it now
};
using BoughtEvent = TypedEvent<"BoughtEvent", BoughtFields>;

class MatchShopUI : public DialogUI {
 public:
  struct Good {
    QString id, picture, caption, note;
    QString goldPrice, sliverPrice;  // in diamonds, or in gold; the other one is "0"
    bool isInUse = false;            // and can't be bought
  };
  struct Words {
    Subject goods;
    QString success;
    QStringList refusals;  // in the server's order, from code 1; "" for the shortage of diamonds
  };
  // The goods stand between this line, counted from the window's top, and the button.
  MatchShopUI(const QString& package, const Words& words, double top);
  ~MatchShopUI() override;

  void showWuPin(const QList<Good>& goods);  // none of them is chosen
  void showIn(const QString& background);    // from the next goods on
  bool isRunning() const { return web_.isRunning(); }

 private:
  void close() override { raise("ClickCloseBtnEvent"); }
  class Cell;

  void choose(const Cell* cell);
  void buy();
  void answered(const XmlNode& answer);

  QString package_;
  Words words_;
  double top_;
  std::vector<std::unique_ptr<Cell>> cells_;
  const Cell* chosen_ = nullptr;
  ThreeStatusWithNoteCommonBtnUI goumaiBtn_;
  ListNoteUI note_;  // in place of the goods
  TipTextUI tip_;
  WebActions web_{this};
};
