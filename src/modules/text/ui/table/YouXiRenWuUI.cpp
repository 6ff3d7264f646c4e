/*
 * Stacks the layers of one chair around its figure and switches them on and off. The constructor
 * fixes their order and places, then calls removeAllPic to start from an empty seat. Motions go to
 * figure_, apart from the needle, which is a clip of its own, and both report their end with the
 * same event type. A present first falls inside giftFlowerFallMC_, held by fallingGift_, and
 * dropFlower then moves it to the pile in gifts_.
 */
#include "text/ui/table/YouXiRenWuUI.h"

#include "rules/event/Events.h"
#include "rules/util/GameClientConst.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;

namespace {

constexpr double kFigureX = (YouXiRenWuUI::kWidth - GameClientConst::RENWU_FIGURE_WIDTH) / 2;
// Reaches from y = -38 to y = 148, relative to the origin of the column.
constexpr QRectF kTouchArea(0, -38, YouXiRenWuUI::kWidth, 186);  // from the name to the number plate
constexpr QPointF kGiftPlace(112, 0), kVoteCountPlace(48, 58);
constexpr int kMostVotes = 99;

// The dreadwind swallows an attack: whose it was, over the head of the one who was saved.
const QHash<int, QString> kSavedFrom{
    {Const::ShenFen_Type_ShaShou, "ShaShou"},     {Const::ShenFen_Type_YiSheng, "YiSheng"},
    {Const::ShenFen_Type_JuJi, "JuJi"},           {Const::ShenFen_Type_TeGong, "TeGong"},
    {Const::ShenFen_Type_NiuZai, "NiuZai"},       {Const::ShenFen_Type_Riotpolice, "Riotpolice"},
    {Const::ShenFen_Type_Pyromania, "Pyromania"}, {Const::ShenFen_Type_Vinemagic, "Vinemagic"},
    {Const::ShenFen_Type_Dreadwind, "Dreadwind"},
};
constexpr double kSkillWidth = 50;
constexpr QPointF kSkillPlace(-25, -74);  // above the name

}  // namespace

YouXiRenWuUI::YouXiRenWuUI(int chair)
    : chair_(chair),
      figure_(chair),
      injection_([this] {
        raise(RenWuMotionPlayOverEvent(
            {.chairId = chair_, .motionNumber = KillRenWuConstant::RenWu_MC_Type_Dead_YiSheng501}));
      }),
      falling_([this] { dropFlower(); }) {
  // Back to front: the figure stands between the two halves of the smoke. The loop sets the same x
  // for the whole list, so layers with a place of their own are moved after it.
  for (Sprite* layer : Sprites{&yanRenLightMC_, &yanWuBackMC_, &figure_, &yanWuFrontMC_, &kidnapOpenPic_,
                               &kidnapCloseMC_, &propEffects_, &gifts_, &giftFlowerFallMC_, &operateIcon_,
                               &voteCount_, &sitDownMC_, &shiZhenMC_}) {
    if (layer != &figure_) layer->ignoreTouches();
    layer->setX(kFigureX);
    add(*layer);
  }
  gifts_.moveTo(kGiftPlace);
  voteCount_.moveTo(kVoteCountPlace);
  kidnapOpenPic_.moveTo((kWidth - kidnapOpenPic_.width()) / 2,
                        GameClientConst::RENWU_FIGURE_HEIGHT - kidnapOpenPic_.height());
  // Loaded here to have a width to measure. The scale stays for the pictures that showLoadRenWu
  // puts in later: one 100 wide would get 50 / 100 = 0.5.
  skillPic_.show("text", "TianShaSaveShaShouPic");
  skillPic_.setScale(kSkillWidth / skillPic_.width());
  skillPic_.moveTo(kSkillPlace.x(), kSkillPlace.y() / ApplicationConst::uprightHeight());
  relay(figure_, {RenWuMotionPlayOverEvent::kType, ShowPersonalInfoDiaEvent::kType, ShowPetInfoEvent::kType});
  removeAllPic();
}

QRectF YouXiRenWuUI::ownBounds() const { return kTouchArea; }

// At a match table only the player himself is somebody.
void YouXiRenWuUI::showPlayer(const UserTableEntity& table) {
  const OneUserEntity& seat = table.seat(chair_);
  const bool isOwn = table.chairId == chair_;
  figure_.uid = seat.uid;
  figure_.showNickNameUI(table.getNickNameByChairId(chair_), isOwn,
                         seat.vipGrade > 0 && (isOwn || table.matchTableFlag != "1"));
}

void YouXiRenWuUI::showLoadRenWu(const UserTableEntity& table, const RenWuMotion& motion) {
  const QString saved = kSavedFrom.value(motion.absorbedShenFen);
  // JuJi gives "TianShaSaveJuJiPic". An identity that is not in kSavedFrom gives an empty name,
  // left without prefix and suffix.
  skillPic_.show("text", saved.isEmpty() ? saved : "TianShaSave" + saved + "Pic");
  figure_.showLoadRenWu(table.seat(chair_), motion, table.chairId == chair_ || table.matchTableFlag != "1",
                        &skillPic_);
}

void YouXiRenWuUI::playOperateMC(int motionNumber) {
  // Whatever motion comes next ends the needle clip, and YiSheng501 starts it afresh. When it has
  // played out, the callback from the constructor raises the event.
  injection_.stop();
  if (motionNumber == KillRenWuConstant::RenWu_MC_Type_Dead_YiSheng501) injection_.play(shiZhenMC_);
}

void YouXiRenWuUI::showRightOperateIcon(const QString& operateFlg) {
  operateIcon_.showIconPic(operateFlg);
  if (operateFlg == Const::RENWU_OPERATE_FLG_YANREN) yanRenLightMC_.begin();
}

void YouXiRenWuUI::removeRightOperateIcon() {
  operateIcon_.removeIconPic();
  yanRenLightMC_.rest();
}

void YouXiRenWuUI::showKidnappedIcon(bool isOpen) {
  // Returns if the wanted mark is already up, so the clip does not start over. Otherwise both are
  // cleared first, because open and closed must not show together.
  if (isOpen ? kidnapOpenPic_.isVisible() : kidnapCloseMC_.isVisible()) return;
  removeKidnappedIcon();
  isOpen ? kidnapOpenPic_.setVisible(true) : kidnapCloseMC_.begin();
}

void YouXiRenWuUI::removeKidnappedIcon() {
  kidnapCloseMC_.rest();
  kidnapOpenPic_.setVisible(false);
}

void YouXiRenWuUI::showYanWuIcon(bool shows) {
  // The back half answers for both, since they are switched together below.
  if (shows == yanWuBackMC_.isVisible()) return;
  for (MarkClip* smoke : {&yanWuBackMC_, &yanWuFrontMC_}) shows ? smoke->begin() : smoke->rest();
}

void YouXiRenWuUI::showVoteCountUI(int count) {
  // 120 votes show as 99. Zero or less hides the plate.
  voteCount_.showNumber(std::min(count, kMostVotes));
  voteCount_.setVisible(count > 0);
}

// One that still falls lies on the pile at once.
void YouXiRenWuUI::playGiftFlowerFallMC(const std::shared_ptr<Sprite>& giftPic) {
  dropFlower();
  const auto slot = giftFlowerFallMC_.child("Flower");
  // The earlier present has landed by now, even if nothing new can fall.
  if (!giftPic || !slot) return;
  fallingGift_ = giftPic;
  // The place counts from the "Flower" child that carries the picture down, so an earlier offset
  // would shift it.
  giftPic->moveTo(0, 0);
  static_cast<Sprite&>(*slot).add(*giftPic);
  falling_.play(giftFlowerFallMC_);
}

void YouXiRenWuUI::dropFlower() {
  falling_.stop();
  // Empties fallingGift_ while handing it over. The end of the clip, the next present and
  // removeAllPic all come through here, and a present must land on the pile just once.
  if (fallingGift_) gifts_.showGiftPic(std::exchange(fallingGift_, nullptr));
}

// Leaves injection_ and the figure's motion alone; removeRenWuUI ends those.
void YouXiRenWuUI::removeAllPic() {
  figure_.uid = 0;
  figure_.removeNickNameUI();
  propEffects_.removeAllPropEffectMC();
  dropFlower();  // there it goes with the others
  gifts_.removeAllGiftPic();
  removeRightOperateIcon();
  removeKidnappedIcon();
  showYanWuIcon(false);
  showVoteCountUI(0);
  sitting_.stop();
}

void YouXiRenWuUI::removeRenWuUI() {
  injection_.stop();
  figure_.removeRenWuUI();
}
