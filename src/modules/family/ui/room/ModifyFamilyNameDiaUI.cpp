/*
 * Asks for a new name or a new tag, the kind given at construction deciding title, picture, byte
 * limit, price and the word used in messages. A press of the button runs commit(), which tidies
 * the text, puts it back into the field and then either raises the event or tells the first
 * problem. Whoever handles the event reads the text through getInputNameText(), so the tidied form
 * has to be in the field before the event goes out.
 */
#include "family/ui/room/ModifyFamilyNameDiaUI.h"

#include "family/util/Constant.h"
#include "platform/core/ShownText.h"
#include "rules/StringHelper.h"
#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"
#include "widgets/ByteLimits.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
constexpr double kFieldTop = 84, kFieldMargin = 12, kFieldHeight = 48, kPriceTop = 150;
}  // namespace

ModifyFamilyNameDiaUI::ModifyFamilyNameDiaUI(Kind kind)
    : DialogUI({.package = "family",
                .shade = 0.8,
                .icon = "ModifyFamilyNameBtnPic",
                .title = kind == Kind::Name ? "New clan name" : "New clan tag",
                .middle = kStageMiddle}),
      word_(kind == Kind::Name ? "Clan Name" : "Clan Tag"),
      fieldBackground_("family",
                       kind == Kind::Name ? "ModifyFamilyNameTextBGPic" : "ModifyFamilyNicknameTextBGPic"),
      field_({.size = 35, .color = QColor(kInk)}, fieldBackground_.width() - 2 * kFieldMargin, kFieldHeight),
      price_(KillGameConst::MONEY_TYPE_GOLD),
      commitBtn_({"family", "CommitBtnPic"}) {
  field_.limits = byteLimits(kind == Kind::Name ? terms::FAMILY_NAME_LENGTH : terms::FAMILY_NICKNAME_LENGTH);
  price_.show(kind == Kind::Name ? terms::MODIFY_FAMILY_NAME_COST : terms::MODIFY_FAMILY_NICKNAME_COST);
  const auto centre = [this](Sprite& part, double top) {
    part.moveTo(std::round(background_.x() + (background_.width() - part.width()) / 2),
                background_.y() + top);
    add(part);
  };
  centre(fieldBackground_, kFieldTop);
  // The field is 12 narrower than its picture on either side and is added after it, so that it
  // lies on top.
  centre(field_, kFieldTop + centred(kFieldHeight, fieldBackground_.height()));
  centre(price_, kPriceTop);
  placeAtBottom(commitBtn_);
  addCloseButton();
  commitBtn_.onClick(this, &ModifyFamilyNameDiaUI::commit);
  // The dialog object is used again for later openings, so the text of the last one is cleared
  // whenever it comes on screen.
  listen(kCameOnScreen, this, [this] { field_.setText({}); });
}

void ModifyFamilyNameDiaUI::commit() {
  const QString name = visibleName(field_.text());
  field_.setText(name);
  // The first check that fails gives the message, and an empty string means that none did. The
  // trimmed form is only compared, not taken over: the player is told about the spaces instead of
  // getting a name he did not type.
  const QString problem =
      name.isEmpty()                        ? "Please enter " + word_ + '.'
      : StringHelper::trim(name) != name    ? word_ + " cannot contain space! Please enter again."
      : !StringHelper::checkStrForbid(name) ? "There are illegal characters in " + word_ + '!'
                                            : QString();
  problem.isEmpty() ? raise("CommitModifyFamilyNameEvent") : PublicCommonUICollection::showMessage(problem);
}

}  // namespace family
