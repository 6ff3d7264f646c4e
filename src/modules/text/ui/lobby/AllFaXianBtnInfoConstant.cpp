/*
 * Lists the discover panel's buttons for the running edition, each with its id, event and picture.
 * The full list is built first and then cut down by platform, server and game name.
 */
#include "text/ui/lobby/AllFaXianBtnInfoConstant.h"

#include <QStringList>

#include "rules/ApplicationConst.h"

namespace {
// On iOS the edition of this web server offers the first eight buttons only.
const QString kSocialEditionUrl = "https://social.village-of-eighteen.example";
constexpr int kSocialEditionButtons = 8;

// Names have to match in full, including case.
const QStringList kEditionsWithoutLuckyBox{"DorqKillTextMobile", "MirbKillTextMobile", "MirbMobile_RQ_KP",
                                           "MirbMobile_GZ_16vs", "MirbMobile_VN"};
}  // namespace

QList<FaXianBtnInfo> AllFaXianBtnInfoConstant::getAllFaXianBtnInfo() {
  // The order matters: the social edition on iOS keeps the first eight, here up to the pet button,
  // so a button inserted among them pushes one out.
  QList<FaXianBtnInfo> buttons{
      {ONLINEAWARD_BTNID, "ClickOnlineAwardBtnEvent", "OnlineAwardBtnPic"},
      {CHECKIN_BTNID, "ClickCheckInBtnEvent", "CheckInBtnPic"},
      {TASK_BTNID, "ClickTaskBtnEvent", "TaskBtnPic"},
      {MAIL_BTNID, "ClickMailBtnEvent", "MailBtnPic"},
      {CHENGJIU_BTNID, "ClickAchievementEvent", "ChengJiuBtnPic"},
      {AH_BTNID, "ClickAhBtnEvent", "AhBtnPic"},
      {FAMILY_BTNID, "ClickFamilyBtnEvent", "FamilyBtnPic"},
      {PET_BTNID, "ClickPetBtnEvent", "PetBtnPic"},
      {PHB_BTNID, "ClickPHBBtnEvent", "PHBBtnPic"},
      {COUPLE_BTNID, "ClickCoupleBtnEvent", "CoupleBtnPic"},
      {LUCKYBOX_BTNID, "ClickLuckyboxBtnEvent", "LuckyBoxBtnPic"},
      {BIAOSHENG_BTNID, "ClickBiaoShengBtnEvent", "BiaoShengBtnPic"},
  };
  const bool isIos = ApplicationConst::RUN_MOBILE_OS == "IOS";
  // This cut also drops the lucky box, which stands eleventh, so the removal below is not needed
  // here.
  if (isIos && ApplicationConst::SERVER_URL == kSocialEditionUrl) return buttons.first(kSocialEditionButtons);
  // On iOS the lucky box goes whatever the game's name; elsewhere the name decides.
  if (isIos || kEditionsWithoutLuckyBox.contains(ApplicationConst::GAME_NAME))
    buttons.removeIf([](const FaXianBtnInfo& button) { return button.faxianBtnID == LUCKYBOX_BTNID; });
  return buttons;
}
