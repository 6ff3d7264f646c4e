/*
 * Edits the clan's notice and keeps an arriving one from overwriting what is being typed. given_
 * remembers the text last put into the field by code, and a field that differs from it counts as
 * edited. The button raises its event only if the text passes the character check, and leaves the
 * dialog open with its text.
 */
#include "family/ui/room/NoticeBoardPublishDiaUI.h"

#include "rules/StringHelper.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace family {

namespace {
constexpr double kTop = 100, kWidth = 600, kHeight = 290;
}  // namespace

NoticeBoardPublishDiaUI::NoticeBoardPublishDiaUI()
    : DialogUI({.package = "family", .background = "NoticeBoardBGPic", .shade = 0.8}),
      content_({.size = 24, .color = QColor(0x4C2507), .bold = true, .lineSpacing = pcSpacing(2)}, kWidth,
               kHeight),
      okBtn_({"family", "QDBtnPic"}) {
  content_.setSeveralLines(true);
  content_.limits.length = terms::FAMILY_TEXT_LENGTH;
  content_.moveTo(std::round(background_.x() + (background_.width() - kWidth) / 2), background_.y() + kTop);
  add(content_);
  placeAtBottom(okBtn_);
  addCloseButton();
  okBtn_.onClick(this, &NoticeBoardPublishDiaUI::clickQDBtn);
}

void NoticeBoardPublishDiaUI::setContentText(const QString& notice) {
  // With "Hi" given and "Hi all" in the field, a new notice is dropped; once the field reads "Hi"
  // again, the next one is taken.
  if (notice == given_ || content_.text() != given_) return;  // he may be about to type
  content_.setText(given_ = notice);
}

void NoticeBoardPublishDiaUI::close() {
  // Both have to be emptied together. If given_ kept the old notice, the empty field would count
  // as edited and setContentText() would refuse later notices.
  content_.setText(given_ = QString());
  removeFromParent();
}

void NoticeBoardPublishDiaUI::clickQDBtn() {
  if (StringHelper::checkStrForbid(content_.text())) return raise("PulicNoticeEvent");
  PublicCommonUICollection::showMessage("There are illegal characters in input!");
}

}  // namespace family
