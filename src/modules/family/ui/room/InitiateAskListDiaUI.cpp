/*
 * Lists applicants in pages and opens a card about one of them. A cell's button raises an event
 * with his uid; askForDetail() answers it from details_ when it can and otherwise passes it on.
 * The answer arrives at showDetailProfileDiaUI(), which stores it and opens the card. A decision
 * made on the card is relayed outwards, and deleteOneInfoByUid() then takes an applicant off the
 * list.
 */
#include "family/ui/room/InitiateAskListDiaUI.h"

namespace family {

namespace {
constexpr double kPortrait = 91;
constexpr QPointF kNamePlace(18, 10), kPortraitPlace(18, 56), kCountMiddle(532, 38);
constexpr QRectF kRequestBox(126, 60, 350, 90);
constexpr double kDetailRight = 14;
constexpr double kLeft = 22, kTop = 96, kStep = 178, kPagerAbove = 32, kRefreshMargin = 27;
}  // namespace

InitiateAskListCellUI::InitiateAskListCellUI()
    : name_({.size = 26, .color = QColor(0xFFE9BC), .bold = true}, 440),
      portrait_(kPortrait),
      request_({.size = 22, .isOwn = true}, kRequestBox.width(), kRequestBox.height()),
      detailBtn_({"family", "InitiateAskListDetailProfileBtnPic"}) {
  name_.moveTo(kNamePlace);
  for (Sprite* picture : Sprites{&sex_, &portrait_}) picture->moveTo(kPortraitPlace);
  request_.moveTo(kRequestBox.topLeft());
  detailBtn_.moveTo(background_.width() - detailBtn_.width() - kDetailRight,
                    centred(detailBtn_.height(), background_.height()));
  add({background_, name_, sex_, portrait_, request_, detailBtn_});
  setTakesTouches(false);
  detailBtn_.onClick(this, [this] { raise(ApplicantEvent({.uid = uid_})); });
}

void InitiateAskListCellUI::show(const Applicant& applicant) {
  uid_ = applicant.uid;
  name_.setText(applicant.nickName);
  sex_.show("family", applicant.sex == 0 ? "MaleIconPic" : "FemaleIconPic");
  // This picture lies under the portrait at the same place, so it is brought to the portrait's
  // size after each change.
  sex_.setWidth(kPortrait);
  sex_.setHeight(kPortrait);
  portrait_.show(applicant.largePic);
  request_.setText(applicant.askContent);
}

InitiateAskListDiaUI::InitiateAskListDiaUI()
    : DialogUI({.package = "family",
                .background = "InitiateAskListDiaBGPic",
                .shade = 0.8,
                .middle = kStageMiddle}),
      count_({.size = 35, .bold = true, .outline = TextStyle::Outline::Thin}),
      applicants_(pager_, {.rows = 5,
                           .stepX = background_.width() - 2 * kLeft,
                           .stepY = kStep,
                           .empty = "Nobody is waiting.",
                           .keepsPager = true}),
      refreshBtn_({"family", "FamilySmallRefreshNormalBtn"}) {
  applicants_.moveTo(background_.x() + kLeft, background_.y() + kTop);
  add({applicants_, count_});
  placeAtBottom(pager_, kPagerAbove);
  refreshBtn_.moveTo(background_.x() + background_.width() - refreshBtn_.width() - kRefreshMargin,
                     background_.y() + background_.height() - refreshBtn_.height() - kRefreshMargin);
  add(refreshBtn_);
  addCloseButton();
  refreshBtn_.onClick(this, "RefreshInitiateAskListEvent");
  for (const QString turn : {"ClickPrevPageBtnEvent", "ClickNextPageBtnEvent"})
    pager_.listen(turn, this, [this] { details_.clear(); });
  // Requests from the cells stop at askForDetail(), while the card's events go straight out: a
  // decision must not be answered from details_.
  applicants_.relayCells({ApplicantEvent::kType});
  applicants_.listen(this, &InitiateAskListDiaUI::askForDetail);
  relay(card_, {ApplicantEvent::kType});
}

void InitiateAskListDiaUI::showAllInfo(std::vector<Applicant> applicants) {
  // A new list closes the open card; deleting one applicant does not.
  remove(card_);
  applicants_.showAll(std::move(applicants));
  showChange();
}

void InitiateAskListDiaUI::deleteOneInfoByUid(int uid) {
  std::erase_if(applicants_.items, [uid](const Applicant& applicant) { return applicant.uid == uid; });
  applicants_.redraw();
  showChange();
}

void InitiateAskListDiaUI::showChange() {
  // Stored details last only until the items change or the page is turned, so the next touch asks
  // anew.
  details_.clear();
  count_.setText(QString::number(applicants_.items.size()));
  // Measured after setText(), as the place depends on the new text. A count 41 wide gives
  // round(20.5) = 21 and starts 532 - 21 = 511 from the background's left edge.
  count_.moveTo(background_.x() + kCountMiddle.x() - std::round(count_.textWidth() / 2),
                background_.y() + kCountMiddle.y() - std::round(count_.textHeight() / 2));
}

void InitiateAskListDiaUI::askForDetail(const ApplicantEvent& touch) {
  const auto known = details_.constFind(touch.uid);
  // Hands over a copy, because the method called writes to details_ under the same uid and should
  // not read from the entry it is replacing.
  known != details_.cend() ? showDetailProfileDiaUI(ApplicantDetail(*known)) : raise(touch);
}

void InitiateAskListDiaUI::showDetailProfileDiaUI(const ApplicantDetail& detail) {
  const auto applicant = std::ranges::find(applicants_.items, detail.uid, &Applicant::uid);
  // A uid of 0 or less names nobody, so nothing is stored or opened.
  if (detail.uid <= 0) return;
  details_[detail.uid] = detail;
  // The applicant may be gone from the list by the time his details arrive; the card then opens
  // with an empty request.
  card_.setAllData(detail, applicant != applicants_.items.end() ? applicant->askContent : QString());
  add(card_);
}

}  // namespace family
