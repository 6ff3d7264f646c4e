/*
 * Lays out the form for name and sex and holds the choice. The button and the figure of a sex both
 * lead to choose, which sets sex_ together with the looks, so that what is seen and what
 * getChoseSex returns agree. The name is not checked here: the OK button only raises its event,
 * and the owner reads the field.
 */
#include "text/ui/lobby/RegisterNameUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "terms/Terms.h"
#include "widgets/OnStage.h"

namespace {
constexpr double kNicknameTipY = 118, kNicknameY = 186, kPromptY = 270, kSexTipY = 338;
constexpr double kMaleY = 404, kFemaleY = 700, kButtonsY = 1030;
constexpr double kSexBtnX = 120, kFigureX = 380, kButtonGap = 60;
constexpr double kFieldHeight = 49;
constexpr double kStepsBack = 0.5;  // opacity of the figure that is not chosen
}  // namespace

// nickname_ takes its width from nicknameBG_, so the header has to declare the pictures before the
// field.
RegisterNameUI::RegisterNameUI()
    : nickname_({.size = 35, .align = TextStyle::Align::Center}, nicknameBG_.width(), kFieldHeight),
      maleBtn_({"text", "RegisterMaleBtn", Hover::Normal, "RegisterMaleBtn", "RegisterMaleChosePic"}),
      femaleBtn_({"text", "RegisterFemaleBtn", Hover::Normal, "RegisterFemaleBtn", "RegisterFemaleChosePic"}),
      okBtn_({"text", "ConfirmFormQDBtnPic"}),
      resetBtn_({"text", "RegisterResetBtn"}) {
  nickname_.limits = {.length = terms::NICKNAME_LENGTH};
  nickname_.setPlaceholder(QString("Up to %1 letters").arg(terms::NICKNAME_LENGTH));
  // Brings the middle of a button level with the middle of its figure: heights of 300 and 60 would
  // give 120. The male sizes serve for both rows.
  const double figureMiddle = (maleFigure_.height() - maleBtn_.height()) / 2;
  // Centres the two buttons and their gap as one row: two buttons of 200 on a screen of 720 would
  // start at 130.
  const double okX = (ApplicationConst::SCREEN_WIDTH - okBtn_.width() - kButtonGap - resetBtn_.width()) / 2;
  const std::pair<Sprite*, QPointF> parts[] = {
      {&nicknameTip_, {centredOnStage(nicknameTip_), kNicknameTipY}},
      {&nicknameBG_, {centredOnStage(nicknameBG_), kNicknameY}},
      {&nickname_, {centredOnStage(nickname_), kNicknameY + (nicknameBG_.height() - kFieldHeight) / 2}},
      {&prompt_, {centredOnStage(prompt_), kPromptY}},
      {&sexTip_, {centredOnStage(sexTip_), kSexTipY}},
      {&maleFigure_, {kFigureX, kMaleY}},
      {&femaleFigure_, {kFigureX, kFemaleY}},
      {&maleBtn_, {kSexBtnX, kMaleY + figureMiddle}},
      {&femaleBtn_, {kSexBtnX, kFemaleY + figureMiddle}},
      {&okBtn_, {okX, kButtonsY}},
      {&resetBtn_, {okX + okBtn_.width() + kButtonGap, kButtonsY}}};
  for (const auto& [part, place] : parts) {
    // Centring can yield halves; rounding keeps the parts on whole pixels.
    part->moveTo(std::round(place.x()), std::round(place.y()));
    add(*part);
  }
  for (Sprite* part : Sprites{&nicknameTip_, &nicknameBG_, &prompt_, &sexTip_}) part->ignoreTouches();
  maleBtn_.onClick(this, [this] { choose(0); });
  femaleBtn_.onClick(this, [this] { choose(1); });
  onSoundingClick(maleFigure_, this, [this] { choose(0); });
  onSoundingClick(femaleFigure_, this, [this] { choose(1); });
  resetBtn_.onClick(this, &RegisterNameUI::initRegisterFun);
  okBtn_.onClick(this, "CheckRegisterName");
  nickname_.listen(InputField::kEnter, this, [this] { nickname_.dropFocus(); });  // "Female" was covered
  initRegisterFun();
}

void RegisterNameUI::initRegisterFun() {
  nickname_.setText({});
  choose(0);
}

void RegisterNameUI::choose(int sex) {
  sex_ = sex;
  // The button of the chosen sex is disabled and the other one enabled, so one of the two can be
  // pressed at a time.
  maleBtn_.setEnabled(sex != 0);
  femaleBtn_.setEnabled(sex != 1);
  maleFigure_.setAlpha(sex == 0 ? 1 : kStepsBack);
  femaleFigure_.setAlpha(sex == 1 ? 1 : kStepsBack);
}
