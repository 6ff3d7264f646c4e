/*
 * Decides whether a chosen expression, gift or prop may be sent to the server, and shows at the
 * table what the server reports as used. Choices arrive as events, pass the checks on price and
 * rights and end in a message; what the table then sees starts from the server's report, which
 * comes in through handle. A present with an entry in kExchanges moves the figures at once. Other
 * presents are flown by the scene, and giftMoveArriveEvent picks the receiver's motion when one
 * lands.
 */
#include "rules/table/TableGifts.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillExpressionConstant.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Gifts = KillGiftConstant;
using Motions = KillRenWuConstant;

namespace {

const char kRed[] = "#ff0000", kGold[] = "#ffce25";

// Gifts that move the giver as well as the receivers, each with the motions that a pig or dung makes instead.
// Self: the giver is among the receivers.
struct Exchange {
  // The table below fills these by position, so the order matters: three pairs, each with the
  // ordinary motion first and its Nobody form second.
  int send, sendNobody, self, selfNobody, receive, receiveNobody;
};
// An entry here also decides the route of a present: playerUsePropToClient plays these motions for
// it instead of letting it fly. GIFT_ID_AllREDENVELOPE borrows the send motions of
// GIFT_ID_REDENVELOPE and has its own for the rest. GIFT_ID_LOVER_ERTIJIAO uses the receive
// motions for self too, so a giver who is among the receivers still moves.
const QHash<int, Exchange> kExchanges{
    {Gifts::GIFT_ID_Mobster,
     {Motions::RenWu_MC_Type_Gift_Mobster_Send, Motions::RenWu_MC_Type_Gift_Mobster_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Mobster_Self, Motions::RenWu_MC_Type_Gift_Mobster_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Mobster_Receive, Motions::RenWu_MC_Type_Gift_Mobster_Receive_Nobody}},
    {Gifts::GIFT_ID_MISSILE,
     {Motions::RenWu_MC_Type_Gift_Missile_Send, Motions::RenWu_MC_Type_Gift_Missile_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Missile_Self, Motions::RenWu_MC_Type_Gift_Missile_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Missile_Receive, Motions::RenWu_MC_Type_Gift_Missile_Receive_Nobody}},
    {Gifts::GIFT_ID_RAILGUN,
     {Motions::RenWu_MC_Type_Gift_Railgun_Send, Motions::RenWu_MC_Type_Gift_Railgun_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Railgun_Self, Motions::RenWu_MC_Type_Gift_Railgun_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Railgun_Receive, Motions::RenWu_MC_Type_Gift_Railgun_Receive_Nobody}},
    {Gifts::GIFT_ID_FLYKNIFE,
     {Motions::RenWu_MC_Type_Gift_Flyknife_Send, Motions::RenWu_MC_Type_Gift_Flyknife_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Flyknife_Self, Motions::RenWu_MC_Type_Gift_Flyknife_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Flyknife_Receive, Motions::RenWu_MC_Type_Gift_Flyknife_Receive_Nobody}},
    {Gifts::GIFT_ID_THREE_FLYKNIFE,
     {Motions::RenWu_MC_Type_Gift_Three_Flyknife_Send, Motions::RenWu_MC_Type_Gift_Three_Flyknife_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Three_Flyknife_Self, Motions::RenWu_MC_Type_Gift_Three_Flyknife_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Three_Flyknife_Receive,
      Motions::RenWu_MC_Type_Gift_Three_Flyknife_Receive_Nobody}},
    {Gifts::GIFT_ID_EIGHT_FLYKNIFE,
     {Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Send, Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Self, Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Receive,
      Motions::RenWu_MC_Type_Gift_Eight_Flyknife_Receive_Nobody}},
    {Gifts::GIFT_ID_LOVER_QIUBITE,
     {Motions::RenWu_MC_Type_Gift_QiuBiTe_Send, Motions::RenWu_MC_Type_Gift_QiuBiTe_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_QiuBiTe_Self, Motions::RenWu_MC_Type_Gift_QiuBiTe_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_QiuBiTe_Receive, Motions::RenWu_MC_Type_Gift_QiuBiTe_Receive_Nobody}},
    {Gifts::GIFT_ID_REDENVELOPE,
     {Motions::RenWu_MC_Type_Gift_RedEnvelope_Send, Motions::RenWu_MC_Type_Gift_RedEnvelope_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_RedEnvelope_Self, Motions::RenWu_MC_Type_Gift_RedEnvelope_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_RedEnvelope_Receive,
      Motions::RenWu_MC_Type_Gift_RedEnvelope_Receive_Nobody}},
    {Gifts::GIFT_ID_LOVER_CAISHEN,
     {Motions::RenWu_MC_Type_Gift_CaiShen_Send, Motions::RenWu_MC_Type_Gift_CaiShen_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_CaiShen_Self, Motions::RenWu_MC_Type_Gift_CaiShen_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_CaiShen_Receive, Motions::RenWu_MC_Type_Gift_CaiShen_Receive_Nobody}},
    {Gifts::GIFT_ID_LOVER_FUJIA,
     {Motions::RenWu_MC_Type_Gift_FuJia_Send, Motions::RenWu_MC_Type_Gift_FuJia_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_FuJia_Self, Motions::RenWu_MC_Type_Gift_FuJia_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_FuJia_Receive, Motions::RenWu_MC_Type_Gift_FuJia_Receive_Nobody}},
    {Gifts::GIFT_ID_LOVER_HUOJI,
     {Motions::RenWu_MC_Type_Gift_HuoJi_Send, Motions::RenWu_MC_Type_Gift_HuoJi_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_HuoJi_Self, Motions::RenWu_MC_Type_Gift_HuoJi_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_HuoJi_Receive, Motions::RenWu_MC_Type_Gift_HuoJi_Receive_Nobody}},
    {Gifts::GIFT_ID_AllREDENVELOPE,
     {Motions::RenWu_MC_Type_Gift_RedEnvelope_Send, Motions::RenWu_MC_Type_Gift_RedEnvelope_Send_Nobody,
      Motions::RenWu_MC_Type_Gift_AllRedEnvelope_Self, Motions::RenWu_MC_Type_Gift_AllRedEnvelope_Self_Nobody,
      Motions::RenWu_MC_Type_Gift_AllRedEnvelope_Receive,
      Motions::RenWu_MC_Type_Gift_AllRedEnvelope_Receive_Nobody}},
    {Gifts::GIFT_ID_LOVER_ERTIJIAO,  // its giver stands still
     {0, 0, Motions::RenWu_MC_Type_Gift_ErTiJiao_Receive, Motions::RenWu_MC_Type_Gift_ErTiJiao_Receive_Nobody,
      Motions::RenWu_MC_Type_Gift_ErTiJiao_Receive, Motions::RenWu_MC_Type_Gift_ErTiJiao_Receive_Nobody}},
};

// Turns a figure into something else.
const QHash<int, int> kMagicMotions{{Gifts::GIFT_ID_LEISHEN, Motions::RenWu_MC_Type_Gift_LeiShen},
                                    {Gifts::GIFT_ID_SHIT, Motions::RenWu_MC_Type_Gift_Shit},
                                    {Gifts::GIFT_ID_PIG, Motions::RenWu_MC_Type_Gift_Pig}};

// How a figure takes what has flown to it.
const QHash<int, int> kArrivalMotions{{Gifts::GIFT_TYPE_PRENSENT, Motions::RenWu_MC_Type_Gift_Flower},
                                      {Gifts::GIFT_TYPE_LOVER_PRENSENT, Motions::RenWu_MC_Type_Gift_Lover},
                                      {Gifts::GIFT_TYPE_COUPLE_PRENSENT, Motions::RenWu_MC_Type_Gift_Couple}};

// Tests a range, so it relies on the numbering of the gift types: a new type with a number between
// these two would count as a present as well.
bool isForPlayers(int type) {
  return type >= Gifts::GIFT_TYPE_PRENSENT && type <= Gifts::GIFT_TYPE_COUPLE_PRENSENT;
}

// Whether the figure can drop what it does to take a present.
bool hasHandsFree(const OneUserEntity& seat) {
  const auto& playing = seat.isPlayRenWuMotionObject;
  // No motion at all counts as free, just like standing still.
  if (!playing || playing->motionType == Motions::RENWU_MOTION_TYPE_STATIC) return true;
  // Another gift's motion may be cut short, but not one that shows the figure as dung or pig, nor
  // the effects played on such a figure. Every other type of motion counts as busy.
  return playing->motionType == Motions::RENWU_MOTION_TYPE_GIFT &&
         playing->motionNumber != Motions::RenWu_MC_Type_Gift_Shit &&
         playing->motionNumber != Motions::RenWu_MC_Type_Gift_Pig &&
         !Motions::isEffectsMotion_Nobody(playing->motionNumber);
}

}  // namespace

TableGifts::TableGifts(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  // The click only asks for the player's props. The answer comes back as AllUserPropInfo, and
  // allUserPropInfoToClient hands it to the footer.
  events.listen("ClickGameGiftBtnEvent", this, [this] {
    engine_.send(SendXmlHelper::buildClientGetAllUserPropInfoXml(engine_.table.tableId, engine_.player.uid));
  });
  events.listen("ClickGameJieSuanBtnEvent", this, [this] {
    // The mouse is released even when there are no results to open.
    engine_.touches.releaseMouse();
    if (engine_.table.gameOverCount == 1) engine_.raise("ClickGameJieSuanBtnEvent");
  });
  events.listen(this, &TableGifts::playOneExpressionEvent);
  events.listen(this, &TableGifts::giftDiaClickOneGiftEvent);
  events.listen(this, &TableGifts::giftMoveArriveEvent);
}

bool TableGifts::handle(const ServerMessage& message) {
  static const MessageHandlers<TableGifts> handlers = {
      {"PlayerUseExpression", &TableGifts::playerUseExpressionToClient},
      {"AllUserPropInfo", &TableGifts::allUserPropInfoToClient},
      {"PlayerUseProp", &TableGifts::playerUsePropToClient},
      {"PlayerUseShenFenCardResult", &TableGifts::playerUseShenFenCardResultToClient},
      {"PlayerRemainPropAndMoney", &TableGifts::playerRemainPropAndMoneyToClient},
      {"PlayerRemainMoney", &TableGifts::playerRemainMoneyToClient},
      {"UserTotalCharm", &TableGifts::userTotalCharmToClient},
  };
  return handlers.handle(*this, message);
}

// What the player chooses

bool TableGifts::tellShortage(int priceType, double price) {
  // True means that he cannot pay and has been told so, and the caller must stop. A price equal to
  // the balance passes: with 50 silver, 50 is covered and 51 is not. Any price type other than
  // MONEY_TYPE_SILVER is measured against money.
  const bool isGold = priceType == Const::MONEY_TYPE_SILVER;
  if (price <= (isGold ? engine_.player.silver : engine_.player.money)) return false;
  if (isGold)
    engine_.scene.prompt(Characters::SILVER_NOT_ENOUGH);
  else
    engine_.raise("MoneyNotEnoughEvent");
  return true;
}

void TableGifts::playOneExpressionEvent(const PlayOneExpressionEvent& expression) {
  const UserTableEntity& table = engine_.table;
  const UserEntity& player = engine_.player;
  // Needs a seat and an ordinary figure; playerUseExpressionToClient makes the same test on the
  // figure when the report arrives.
  if (table.chairId < 0 || table.isSpecialMagicByChairId(table.chairId)) return;
  // Stands before the test of rights, so a player who is short hears of that even for an
  // expression he may not play. Free expressions skip it.
  if (expression.expressionPriceValue > 0 &&
      tellShortage(expression.expressionPriceType, expression.expressionPriceValue))
    return;
  // VIP expressions need VIP status and special ones a suit. A refusal here is silent, and the
  // dialog stays open.
  const bool mayPlay =
      expression.expressionType == KillExpressionConstant::EXPRESSION_TYPE_VIP       ? player.isVip()
      : expression.expressionType == KillExpressionConstant::EXPRESSION_TYPE_SPECIAL ? player.getSuitId() > 0
                                                                                     : true;
  if (expression.expressionId <= 0 || !mayPlay) return;
  engine_.scene.footer().closeExpressionDiaUI();
  // Nothing moves yet: the motion starts when the server reports PlayerUseExpression.
  engine_.send(SendXmlHelper::buildClientPlayerUseExpressionXml(table.tableId, player.uid, player.username,
                                                                player.pwd, expression.expressionId));
}

void TableGifts::giftDiaClickOneGiftEvent(const GiftDiaClickOneGiftEvent& choice) {
  const UserTableEntity& table = engine_.table;
  // Applies the rule of the gift button once more, since the choice can come from a dialog opened
  // while the table was in another state.
  if (!choice.giftObject || !TableRules::buttons(table, false, false).gift) return;
  // A copy, because the callbacks below keep it until the player has answered.
  const GiftInfo gift = *choice.giftObject;
  const int id = gift.id.value_or(0), type = gift.type.value_or(0);
  // Only for the questions, which are markup. The messages carry gift.name itself; with the
  // escaped form a gift called "A&B" would be sent as "A&amp;B".
  const QString name = gift.name.toHtmlEscaped();
  const bool isOwned = gift.giftCount > 0;
  // A missing id has become 0 and ends here. Who owns the gift is not asked for its price: with a
  // giftCount of 2 the balance does not matter, with 0 it must cover the price.
  if (id <= 0 || (!isOwned && tellShortage(gift.pricetype.value_or(0), gift.price.value_or(0)))) return;

  // This helper runs before the method returns, so it may capture by reference. The callback
  // inside lives longer and therefore copies the gift; it reads the player's chair only when he
  // agrees, as the target of the prop.
  const auto askToUse = [&](const QString& question) {
    engine_.scene.footer().closeGiftDiaUI();
    engine_.scene.ask(question, [this, gift] { sendPlayerUsePropXml(gift, engine_.table.chairId); });
  };
  switch (type) {
    case Gifts::GIFT_TYPE_SHEN_FEN_CARD:
      if (isOwned) return askToUse(Characters::getGiftCardQDUseMess(name));
      // A card that he does not own is bought here, not used, and the gift dialog stays open.
      return engine_.scene.ask("Sure you want to purchase \"" + name + "\"?", [this, gift, id] {
        const UserEntity& player = engine_.player;
        engine_.send(SendXmlHelper::buildClientUserBuyPropXml(engine_.table.tableId, player.uid,
                                                              player.username, player.pwd, id, gift.name));
      });
    case Gifts::GIFT_TYPE_SCENE_PROP:
    case Gifts::GIFT_TYPE_FUNCTION_CARD:
      return askToUse(id == Gifts::GIFT_ID_REBORN      ? QString(Characters::GIFT_CARD_USE_REBORN)
                      : id == Gifts::GIFT_ID_CHARMZERO ? QString(Characters::GIFT_CARD_USE_CHARMZERO)
                                                       : "Sure you want to use \"" + name + "\"?");
    default:
      // A present still lacks a receiver, so it is only aimed and nothing is sent. While another
      // gift is aimed, the new choice is ignored.
      if (isForPlayers(type) && !engine_.touches.isGiftAimed()) engine_.touches.aimGift(gift);
  }
}

// The chair is the receiver's. inGame is tested here because the player can have left between the
// question and his answer; without an id or a name nothing is sent either.
void TableGifts::sendPlayerUsePropXml(const GiftInfo& gift, int chair) {
  const UserEntity& player = engine_.player;
  const int id = gift.id.value_or(0);
  if (id > 0 && !gift.name.isEmpty() && engine_.inGame)
    engine_.send(SendXmlHelper::buildClientPlayerUsePropXml(
        engine_.table.tableId, player.uid, player.username, player.pwd, id, gift.name, chair));
}

// What everybody sees

void TableGifts::playerUseExpressionToClient(const ServerMessage& expression) {
  const int chair = expression.number("chairId");
  // A changed figure keeps its shape, so the expression is dropped rather than played over it.
  if (!engine_.table.isSpecialMagicByChairId(chair))
    engine_.motions.push(chair, Motions::getMotionNumberByExpressionId(expression.number("expressionId")));
}

void TableGifts::playerUsePropToClient(const ServerMessage& use) {
  UserTableEntity& table = engine_.table;
  const int id = use.number("propid"), type = use.number("type"), sender = use.number("useChairId");
  // Anything but "1" is a use that did not succeed: no chat line, no motion and no mark on a seat.
  if (use.text("resFlag") != "1" || id <= 0) return;
  QList<int> receivers;
  // Each entry starts with the chair; the fields after it are not needed here.
  for (const auto& [chair, fields] : TableRules::entriesOf(use.text("receiveChairId"))) receivers += chair;
  const std::optional<GiftInfo> gift = Gifts::getGiftObjectById(id);
  // Needs the gift's own data for name and gains. When the id is unknown only this line is left
  // out; the effects below work from the id and still run.
  if (gift && isForPlayers(type)) showPlayerSendGiftInfo(use, *gift, receivers);

  // The first receiver stands for all where only one figure is affected; an empty list gives -1.
  // Exchanges and flying gifts get the whole list instead.
  const int receiver = receivers.value(0, -1);
  const bool isShape = table.isSpecialMagicByChairId(receiver);
  // An empty userFigure means that the figure stays as it is.
  const auto changeFigure = [&] {
    if (!use.text("userFigure").isEmpty()) table.setFigureStrByChairId(receiver, use.text("userFigure"));
  };
  switch (type) {
    case Gifts::GIFT_TYPE_SCENE_PROP: return playYanHuoMCAndSound(id, type);
    case Gifts::GIFT_TYPE_FUNCTION_CARD:
      // The new figure is stored even when he is changed at the moment; only the show of the card
      // is then left out.
      if (id == Gifts::GIFT_ID_BLESSWATER) changeFigure();
      if (!isShape) showCard(id, receiver);
      return;
    case Gifts::GIFT_TYPE_EFFECTS:
      // A stopped effect leaves the figure alone and moves nobody, not even the sender.
      if (use.text("stopFlag") == "1")
        return engine_.scene.playPropEffectMC(receiver, id);  // something protects him
      dealSendAndReceiveMotion(id, sender, receivers);
      return changeFigure();  // he is still whole when it hits him
    // An id without an entry gives motion number 0.
    case Gifts::GIFT_TYPE_MAGIC: return engine_.motions.push(receiver, kMagicMotions.value(id));
    case Gifts::GIFT_TYPE_PRENSENT:
    case Gifts::GIFT_TYPE_LOVER_PRENSENT:
    case Gifts::GIFT_TYPE_COUPLE_PRENSENT:
      // Marks both ends of the present, while the one below marks the receiver alone. With several
      // receivers just the first is marked.
      if (id == Gifts::GIFT_ID_LOVER_QIUBITE)
        table.seat(receiver).qiuBiTeEffectFlg = table.seat(sender).qiuBiTeEffectFlg = 1;
      if (id == Gifts::GIFT_ID_LOVER_FUJIA) table.seat(receiver).fuJiaEffectFlg = 1;
      // Without an exchange the present flies. The exception is a lover's or couple's present to
      // the player himself while his figure is changed: it is not flown. An ordinary present flies
      // even then.
      if (kExchanges.contains(id))
        dealSendAndReceiveMotion(id, sender, receivers);
      else if (type == Gifts::GIFT_TYPE_PRENSENT || !isShape || receiver != table.chairId)
        engine_.scene.playSendGiftFlower(id, sender, receivers);
  }
}

// Called only for an ordinary figure. Bless water gives an effect and a motion, charm zero the
// effect alone, reborn the motion alone, and other cards show nothing.
void TableGifts::showCard(int id, int chair) {
  if (id == Gifts::GIFT_ID_BLESSWATER || id == Gifts::GIFT_ID_CHARMZERO)
    engine_.scene.playPropEffectMC(chair, id);
  if (id == Gifts::GIFT_ID_BLESSWATER) engine_.motions.push(chair, Motions::RenWu_MC_Type_Gift_BlessWater);
  if (id == Gifts::GIFT_ID_REBORN) engine_.motions.push(chair, Motions::RenWu_MC_Type_Gift_Reborn);
}

// Gives the sender one motion and each other receiver one. With sender 2 and receivers 2 and 5,
// chair 2 plays self and chair 5 receive; with receiver 5 alone, chair 2 plays send.
void TableGifts::dealSendAndReceiveMotion(int giftId, int sender, const QList<int>& receivers) {
  const auto exchange = kExchanges.constFind(giftId);
  if (exchange == kExchanges.cend() || receivers.isEmpty()) return;
  // The form is chosen for each chair by itself, so an ordinary sender can play his usual motion
  // while a changed receiver plays the Nobody one.
  const auto push = [this](int chair, int motion, int motionOfShape) {
    engine_.motions.push(chair, engine_.table.isSpecialMagicByChairId(chair) ? motionOfShape : motion);
  };
  receivers.contains(sender) ? push(sender, exchange->self, exchange->selfNobody)
                             : push(sender, exchange->send, exchange->sendNobody);
  for (const int receiver : receivers)
    if (receiver != sender) push(receiver, exchange->receive, exchange->receiveNobody);
}

// "Ann presented Rose to Bo. Ann gained popularity 3." and what else both have of it.
void TableGifts::showPlayerSendGiftInfo(const ServerMessage& use, const GiftInfo& gift,
                                        const QList<int>& receivers) {
  const UserTableEntity& table = engine_.table;
  const bool isForAll = receivers.size() > 1, running = TableRules::isRunning(table);
  // While a game runs, people go by their chair label; otherwise by nickname, with the first
  // argument false in a match.
  const auto name = [&](int chair) {
    return running
               ? engine_.label(chair)
               : ChatUtil::getNicknameText(table.matchTableFlag != "1", -1, table.getNickNameByChairId(chair),
                                           table.getFamilyNicknameByChairId(chair));
  };
  const int sender = use.number("useChairId"), receiver = receivers.value(0, -1);
  // An empty nickname means that there is nobody to name, so no line appears. With several
  // receivers only the sender is tested, as "everyone" names no one.
  if (table.getNickNameByChairId(sender).isEmpty()) return;
  if (!isForAll && table.getNickNameByChairId(receiver).isEmpty()) return;
  const QString from = name(sender), to = isForAll ? "everyone" : name(receiver);

  const int type = use.number("type");
  const char* color = type == Gifts::GIFT_TYPE_COUPLE_PRENSENT ? kGold : kRed;
  const bool isUsed = type == Gifts::GIFT_TYPE_EFFECTS || type == Gifts::GIFT_TYPE_MAGIC;
  const QString line = from + ChatUtil::getColorText(color, isUsed ? " used" : " presented") +
                       ChatUtil::getColorText(color, ' ' + gift.name.toHtmlEscaped() + " to ") + to +
                       ChatUtil::getColorText(color, ".");
  QString gains;
  // The name comes in as finished markup and must not be escaped again; the amount can be text
  // from the server and is escaped here.
  const auto gained = [&](const QString& who, const char* what, const QString& amount) {
    gains += who + ChatUtil::getColorText(kRed, what + amount.toHtmlEscaped() + ". ");
  };
  // Counted once for each receiver, and once when the list is empty: 3 for four receivers makes
  // 12. Widened before multiplying, since 1,000,000,000 for three receivers would not fit an int.
  if (const int known = gift.known.value_or(0))
    gained(from, " gained popularity ",
           QString::number(qint64(known) * std::max<qint64>(1, receivers.size())));
  // The charm comes from the message, while popularity, intimacy and diamonds come from the gift's
  // own data.
  if (!use.text("addCharm").isEmpty()) gained(to, " gained charm ", use.text("addCharm"));
  // value_or(0) differs from 0 only when a value is there, so reading it with * is allowed; the
  // same holds for addgold below.
  if (use.text("addLoveValueFlag") == "1" && gift.lovevalue.value_or(0) != 0)
    gained({}, " They both got intimacy ", QString::number(*gift.lovevalue));
  if (gift.addgold.value_or(0) != 0) gained(to, " gained diamond ", QString::number(*gift.addgold));
  engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_PUBLIC,
                                            gains.isEmpty() ? line : line + "<br>" + gains);
}

// A present has flown to somebody. Busy hands let it fall; a flower then lies before him.
void TableGifts::giftMoveArriveEvent(const GiftMoveArriveEvent& arrival) {
  const int chair = arrival.receiveChairId, id = arrival.giftId;
  const std::optional<GiftInfo> gift = Gifts::getGiftObjectById(id);
  OneUserEntity& seat = engine_.table.seat(chair);
  // Stays 0 for an unknown gift or a type without an arrival motion. The uid is tested as well
  // because the receiver may have left while the present was in the air.
  const int number = gift ? kArrivalMotions.value(gift->type.value_or(0)) : 0;
  if (number == 0 || seat.uid <= 0) return;
  const bool isFlower = Gifts::isFlowerByGiftId(id);
  const bool canTake =
      seat.deadFlg == 0 && !engine_.table.isSpecialMagicByChairId(chair) && hasHandsFree(seat);
  // Whatever is not a flower simply disappears here.
  if (!canTake) {
    if (isFlower) engine_.scene.addOneToGiftUI(chair, arrival);
    return;
  }
  if (isFlower) engine_.scene.playGiftFlowerFallMC(chair, arrival);  // it is seen there
  // Replaces the current motion instead of queueing behind it, which is why hasHandsFree had to
  // agree first. The picture is left out for a flower, which has just been shown falling.
  engine_.motions.playInstead({.chairId = chair,
                               .motionNumber = number,
                               .soundPlayFlg = 0,
                               .giftPic = isFlower ? nullptr : arrival.giftPic});
}

// The picture depends on the id and the sound on the type, so an id of 0 or less still lets the
// sound play.
void TableGifts::playYanHuoMCAndSound(int giftId, int giftType) {
  if (giftId > 0) engine_.scene.playScenePropMC(giftId);
  const QString sound = Gifts::getGiftSoundNameByGiftType(giftType);
  if (!sound.isEmpty()) engine_.sounds.playGiftSound(sound);
}

void TableGifts::showMakeCoupleInfoToPlayerChat(const Lover& answering, const Lover& proposing,
                                                bool isAccepted) {
  if (answering.nickname.isEmpty() || proposing.nickname.isEmpty()) return;
  // Lovers may sit at another table, where getChairIdByUid finds no chair here. The chair is named
  // only for somebody at this table during a game; otherwise the nickname stands alone.
  const auto name = [this](const Lover& lover) {
    const int chair = engine_.table.getChairIdByUid(lover.uid);
    return chair >= 0 && TableRules::isRunning(engine_.table)
               ? ChatUtil::getOneChairIdAndNicknameText(true, chair, lover.nickname, lover.familyNickname)
               : ChatUtil::getNicknameText(true, -1, lover.nickname, lover.familyNickname);
  };
  engine_.scene.footer().addChatContentText(
      Const::CHAT_UI_TYPE_PUBLIC,
      name(answering) + ChatUtil::getColorText(kGold, isAccepted ? " accepted " : " rejected ") +
          name(proposing));
}

// What the player has

void TableGifts::allUserPropInfoToClient(const ServerMessage& props) {
  engine_.scene.footer().setAllUserPropInfo(props.text("allUserPropInfo"));
}

void TableGifts::playerRemainPropAndMoneyToClient(const ServerMessage& rest) {
  engine_.scene.footer().updateOneGiftCount(rest.text("propInfo"));
  engine_.player.updateMoneyOrSilver(rest.text("money"), rest.text("silver"));
}

void TableGifts::playerRemainMoneyToClient(const ServerMessage& balances) {
  engine_.player.updateMoneyOrSilver(balances.text("money"), balances.text("silver"));
}

void TableGifts::userTotalCharmToClient(const ServerMessage& charm) {
  // Without a chair the total belongs to no seat and is ignored.
  if (!charm.text("chairId").isEmpty())
    engine_.table.seat(charm.number("chairId")).charm = charm.number("totalCharm");
}

void TableGifts::playerUseShenFenCardResultToClient(const ServerMessage& result) {
  const QString role = Const::getShenFenNameByType(result.number("choseShenFen"));
  // Cleared before the result is looked at, so a failure frees it as well. A successFlag other
  // than "1" or "0" brings no prompt.
  engine_.table.myUsingGiftId = 0;
  if (result.text("successFlag") == "1") engine_.scene.prompt(Characters::getGiftCardUseSuccessMess(role));
  if (result.text("successFlag") == "0") engine_.scene.prompt(Characters::getGiftCardUseFailMess(role));
}
