/*
 * Builds the card's parts once and refills them for each applicant, so one card serves them all.
 * setAllData() keeps the uid, writes the profile and works out totals and shares from the records
 * of the camps. The two buttons take the card down and raise an event with that uid and the
 * decision, so the card must be filled before it is shown.
 */
#include "family/ui/room/InitiateAskUserDetailProfileDiaUI.h"

#include "rules/util/CommonMethod.h"
#include "widgets/TextBlock.h"

namespace family {

namespace {
using Align = TextStyle::Align;
constexpr double kPortrait = 91;
constexpr QPointF kPortraitPlace(34, 34), kNamePlace(142, 30), kScorePlace(142, 72), kRankPlace(142, 108);
constexpr QPointF kFigurePlace(490, 76);
constexpr double kFigureScale = 1.2;
constexpr double kFameLeft = 34, kFameStep = 133, kFameWidth = 123, kFameTop = 160, kFameValueTop = 194;
constexpr QRectF kRequestBox(50, 256, 540, 90);
constexpr double kValueLeft = 200, kFirstValueTop = 372, kValueStep = 42, kValueWidth = 400;
constexpr double kCampLeft = 34, kCampStep = 194, kCampWidth = 184, kCampTop = 600;
constexpr double kButtonsApart = 30, kButtonsAbove = 20;
const TextStyle kValue{.size = 26};
}  // namespace

InitiateAskUserDetailProfileDiaUI::InitiateAskUserDetailProfileDiaUI()
    : DialogUI({.package = "family",
                .background = "InitiateAskUserDetailProfileDiaBGPic",
                .shade = 0.8,
                .middle = kStageMiddle}),
      portrait_(kPortrait),
      name_({.size = 30, .color = QColor(0xFFF1CF)}, 280),
      score_(kValue, 280),
      charm_({.size = 24, .align = Align::Center}, kFameWidth),
      known_({.size = 24, .align = Align::Center}, kFameWidth),
      request_({.size = 24, .color = QColor(0xFFC58A), .isOwn = true}),
      games_(kValue, kValueWidth),
      wins_(kValue, kValueWidth),
      time_(kValue, kValueWidth),
      escapes_(kValue, kValueWidth),
      agreeBtn_({"family", "InitiateAskAgreeBtnPic"}),
      refuseBtn_({"family", "InitiateAskRefuseBtnPic"}) {
  // Places are counted from the background's corner, hence the offset. The order of the calls is
  // the order of stacking: the portrait comes after sex_ and covers it.
  const auto put = [this](Sprite& part, QPointF place) {
    part.moveTo(background_.x() + place.x(), background_.y() + place.y());
    add(part);
  };
  put(sex_, kPortraitPlace);
  put(portrait_, kPortraitPlace);
  put(name_, kNamePlace);
  put(score_, kScorePlace);
  put(rank_, kRankPlace);
  put(figure_, kFigurePlace);
  figure_.setScale(kFigureScale);
  figure_.ignoreTouches();
  // One column for each pair, at 34 and 34 + 133 = 167. The picture is centred in the column by
  // hand, the value by its style.
  for (double left = kFameLeft;
       auto [picture, value] : {std::pair(&charmPic_, &charm_), std::pair(&knownPic_, &known_)}) {
    put(*picture, {left + centred(picture->width(), kFameWidth), kFameTop});
    put(*value, {left, kFameValueTop});
    left += kFameStep;
  }
  // Gets no place here, since layTextBlock() lays it out once there is a text.
  add(request_);
  // The rows stand at 372, 414, 456 and 498.
  for (double top = kFirstValueTop; LineUI * value : {&games_, &wins_, &time_, &escapes_}) {
    put(*value, {kValueLeft, top});
    top += kValueStep;
  }
  // The array makes its fields without arguments, so style and width are set here. They start at
  // 34, 228 and 422.
  for (double left = kCampLeft; TextField & camp : camps_) {
    camp.setStyle({.size = 24, .align = Align::Center});
    camp.setBox(kCampWidth);
    put(camp, {left, kCampTop});
    left += kCampStep;
  }
  const double middle = background_.width() / 2,
               top = background_.height() - kButtonsAbove - agreeBtn_.height();
  put(agreeBtn_, {middle - kButtonsApart - agreeBtn_.width(), top});
  put(refuseBtn_, {middle + kButtonsApart, top});
  addCloseButton();
  for (const auto& [button, wish] :
       {std::pair(&agreeBtn_, ApplicantFields::kAgree), std::pair(&refuseBtn_, ApplicantFields::kRefuse)})
    button->onClick(this, [this, wish = wish] {
      // Comes before the event, so that a listener which puts the card up again does not have it
      // taken down afterwards.
      removeFromParent();
      raise(ApplicantEvent({.uid = uid_, .wish = wish}));
    });
}

void InitiateAskUserDetailProfileDiaUI::setAllData(const ApplicantDetail& applicant, const QString& request) {
  uid_ = applicant.uid;
  sex_.show("family", applicant.sex == 0 ? "MaleIconPic" : "FemaleIconPic");
  sex_.setWidth(kPortrait);
  sex_.setHeight(kPortrait);
  portrait_.show(applicant.largePic);
  name_.setText(applicant.nickName);
  // The title follows in brackets if there is one: 1200 and "Ace" give "1200(Ace)".
  score_.setText(QString::number(applicant.totalScore) +
                 (applicant.useTitle.isEmpty() ? "" : '(' + applicant.useTitle + ')'));
  rank_.show(CommonMethod::wholeNumber(applicant.rankLevel));
  // The card is used again and again, so the last applicant's figure is cleared first.
  figure_.clear();
  figure_.show(applicant.figureStr);
  charm_.setText(applicant.charm);
  known_.setText(applicant.known);
  request_.setText(request);
  // Needs the new text in place, so it follows setText().
  layTextBlock(request_, kRequestBox.translated(background_.x(), background_.y()));

  qint64 wins = 0, losses = 0;
  // All four records count towards the totals, though only three of them get a line of their own
  // below.
  for (const ApplicantDetail::Record& camp :
       {applicant.killer, applicant.police, applicant.civilian, applicant.zombie}) {
    wins += camp.wins;
    losses += camp.losses;
  }
  // An escape counts as a game but neither as a win nor a loss: 6 wins, 3 losses and 1 escape make
  // 10 games, and both shares are taken of 10.
  const qint64 games = wins + losses + applicant.escapeCount;
  games_.setText(QString::number(games));
  wins_.setText(CommonMethod::share(wins, games));
  time_.setText(CommonMethod::playTime(applicant.totalTime, true));
  escapes_.setText(CommonMethod::share(applicant.escapeCount, games));
  // The order here decides which of camps_ a record lands in, and there must be no more records
  // than fields.
  for (size_t i = 0;
       const ApplicantDetail::Record& camp : {applicant.killer, applicant.police, applicant.civilian})
    camps_[i++].setText(CommonMethod::share(camp.wins, qint64(camp.wins) + camp.losses).replace("(", "\n("));
}

}  // namespace family
