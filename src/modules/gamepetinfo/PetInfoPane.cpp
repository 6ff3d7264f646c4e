/*
 * Lays out the pet card and fills or empties it. showAllInfo() sets everything but the nickname,
 * which setNickname() writes separately so that new data need not overwrite what is being typed.
 * removeAllInfo() gives the empty card, which is also the state at the start. Touches on the
 * controls become events for the owner of the pane; only the hold on the carry control is answered
 * here, with a figure that goes when the touch ends.
 */
#include "gamepetinfo/PetInfoPane.h"

#include "platform/core/ShownText.h"
#include "rules/entity/UserEntity.h"
#include "terms/Terms.h"
#include "widgets/ButtonUI.h"
#include "widgets/ByteLimits.h"

namespace gamepetinfo {

namespace {
constexpr int kHold = 500;  // until the preview shows
constexpr double kNameGap = 14;
constexpr double kLine = 40;  // height of a line of text

// On the card
constexpr QPointF kNumber(36, 60), kName(36, 40), kPicture(524, 154);
constexpr QPointF kStarNumber(122, 128), kStars(36, 150);
constexpr QPointF kNickname(136, 216), kChangeNameBtn(338, 208), kBirthday(170, 284);
constexpr QPointF kStage(172, 354), kStageName(284, 348), kIntroduction(56, 426);
constexpr QPointF kCharmLabel(36, 694), kCharm(178, 706), kCarry(396, 694), kCarried(2, 8);
constexpr QPointF kSample(506, 690);  // its foot
constexpr double kNameWidth = 300, kNicknameWidth = 190, kNicknameMargin = 8, kIntroductionWidth = 565,
                 kIntroductionHeight = 224;

const TextStyle kNicknameStyle{.size = 26};

const QString kStageNames[] = {"", "BabyStagePic", "YoungStagePic", "AdultStagePic"};
}  // namespace

PetInfoPane::PetInfoPane()
    : DialogUI({.package = "gamepetinfo",
                .background = "PetInfoBGPic",
                .shade = 0,  // the host has one
                .middle = kStageMiddle}),
      name_({.size = 30, .bold = true, .outline = TextStyle::Outline::Thin}, kNameWidth, kLine),
      birthday_({.size = 26, .bold = true}, kNicknameWidth, kLine),
      introduction_({.size = 30, .lineSpacing = 10}, kIntroductionWidth, kIntroductionHeight),
      charm_({.size = 28, .bold = true, .outline = TextStyle::Outline::Thin}, 100, kLine),
      nickname_(kNicknameStyle, kNicknameWidth, kLine),
      changeNameBtn_({"gamepetinfo", "ChangeNameBtnNormalPic"}),
      carryHold_(carry_, kHold, [this] { showFigureSample(); }) {
  // These places count from the background's position; the label and the mark inside carry_ count
  // from carry_ instead.
  arrange({{number_, kNumber},
           {name_, kName},
           {picture_, kPicture},
           {starNumber_, kStarNumber},
           {stars_, kStars},
           {nickname_, kNickname},
           {changeNameBtn_, kChangeNameBtn},
           {birthday_, kBirthday},
           {stage_, kStage},
           {stageName_, kStageName},
           {introduction_, kIntroduction},
           {charmLabel_, kCharmLabel},
           {charm_, kCharm},
           {carry_, kCarry},
           {sample_, kSample}},
          {background_.x(), background_.y()});
  carried_.moveTo(kCarried);
  carry_.add({carryLabel_, carried_});
  // The label and the mark let touches through to carry_, so click, hold and release all concern
  // one sprite.
  carry_.setChildrenTakeTouches(false);
  addCloseButton();
  name_.setSingleLine(true);
  nickname_.limits = byteLimits(terms::PET_NAME_LENGTH);
  nickname_.listen(InputField::kTextChanged, this, &PetInfoPane::fitNickname);
  removeAllInfo();

  changeNameBtn_.onClick(
      this, [this] { raise(ModifyPetNicknameEvent({.petNickname = visibleName(nickname_.text())})); });
  onSoundingClick(carry_, this, "ClickCarryPicEvent");
  // Sliding off ends the preview just as letting go does; otherwise it would stay after a release
  // elsewhere.
  for (const QString& end : {touch::kUp, touch::kLeave})
    carry_.listen(end, this, [this] {
      sample_.clear();
      remove(sample_);
    });
}

void PetInfoPane::showAllInfo(const UserPetInfoEntity& pet, const PetInfo& species, bool isOwn) {
  // Kept for showFigureSample(), which runs later from the hold and gets no pet handed in.
  petId_ = pet.petid;
  color_ = pet.color;
  picture_.show(pet.petid);
  number_.show(species.number.value_or(-1));
  const double left = background_.x() + kNumber.x(), width = number_.width();
  // The number is placed by its middle. If it is 60 wide, its middle goes to left + 30 and the
  // name starts at left + 60 + 14 = left + 74, so this must follow number_.show().
  number_.setX(left + width / 2);
  name_.setX(left + width + kNameGap);
  name_.setText(species.name);
  // A missing level gives 0 stars, and 7 would be cut to 5.
  const int stars = std::clamp(species.starlevel.value_or(0), 0, 5);
  stars_.show(stars);
  starNumber_.show(stars);
  nickname_.setReadOnly(!isOwn);
  nickname_.setPlaceholder(isOwn ? "Give it a name" : "");
  birthday_.setText(pet.birthday);
  const int level = species.level.value_or(0);
  stage_.setGrowthInfo(level);
  // Starts where the drawn stage ends, so setGrowthInfo() has to come first.
  stageName_.setX(stage_.x() + stage_.shownWidth() + kNameGap);
  // Level 2 gives "YoungStagePic". The range check keeps the index inside kStageNames, and other
  // levels show no name.
  stageName_.show("gamepetinfo", level > 0 && level <= 3 ? kStageNames[level] : QString());
  introduction_.setText(species.introduction);
  charm_.setText(QString::number(species.takecharm.value_or(0)));
  charmLabel_.setVisible(true);
  changeNameBtn_.setVisible(isOwn);
  carry_.setVisible(isOwn);
  showCarryPic(pet.takeflag);
}

void PetInfoPane::removeAllInfo(const QString& note) {
  petId_ = 0;
  picture_.clear();
  number_.clear();
  starNumber_.clear();
  stars_.show(0);
  for (TextField* text : {&name_, &birthday_, &introduction_, &charm_}) text->setText({});
  // After the loop, which has just emptied this field too; the note borrows the place of the
  // introduction.
  introduction_.setText(note);
  // Through setNickname(), so that the letter size is worked out again along with the text.
  setNickname({});
  nickname_.setReadOnly(true);
  nickname_.setPlaceholder({});
  stage_.setGrowthInfo(0);
  stageName_.show({}, {});
  for (Sprite* part : Sprites{&charmLabel_, &changeNameBtn_, &carry_}) part->setVisible(false);
  // The card may be emptied while the player still holds the control, so the preview is taken off
  // here as well.
  sample_.clear();
  remove(sample_);
}

void PetInfoPane::setNickname(const QString& nickname) {
  nickname_.setText(nickname);
  fitNickname();
}

// Ten broad letters are written smaller.
void PetInfoPane::fitNickname() {
  // Measured in a field of its own at full size. Measuring nickname_ would give the width at its
  // present, perhaps reduced, size, and the result would depend on the text before.
  TextField whole(kNicknameStyle);
  whole.setText(nickname_.text());
  TextStyle style = kNicknameStyle;
  // The text has 190 - 8 = 182 to fill. At 260 wide it is scaled by 0.7, from 26 to 18.2; shorter
  // text stays at 26. The inner max() prevents a division by zero for an empty field.
  style.size *= std::min(1.0, (kNicknameWidth - kNicknameMargin) / std::max(1.0, whole.textWidth()));
  nickname_.setStyle(style);
}

// The player as he would look with this pet.
void PetInfoPane::showFigureSample() {
  UserFigure figure =
      CommonMethod::getUserFigureObjectByStr(PublicCommonEntity::myUserEntity->getUserFigureStr());
  // Only the pet entry is replaced, so the rest of the player's look stays. The change is made to
  // a parsed copy and does not touch the entity's string.
  figure["Pet"] = {.number = QString::number(petId_), .color = color_};
  sample_.show(CommonMethod::getUserFigureStrByObject(figure));
  add(sample_);
}

}  // namespace gamepetinfo
