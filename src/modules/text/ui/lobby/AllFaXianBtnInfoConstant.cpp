#include "text/ui/lobby/AllFaXianBtnInfoConstant.h"

#include <QStringList>

#include "rules/ApplicationConst.h"

namespace {
// On iOS the edition of this web server offers the first eight buttons only.
const QString kSocialEditionUrl = "https://social.village-of-eighteen.example";
constexpr int kSocialEditionButtons = 8;

const QStringList kEditionsWithoutLuckyBox{"DorqKillTextMobile", "MirbKillTextMobile", "MirbMobile_RQ_KP",
                                           "MirbMobile_GZ_16vs", "MirbMobile_VN"};
}  // namespace

QList<FaXianBtnInfo> AllFaXianBtnInfoConstant::getAllFaXianBtnInfo() {
  QList<FaXianBtnInfo> buttons{
      {ONLINEAWARD_BTNID, "ClickOnlineAwardBtnEvent", "OnlineAwardBtnPic", "OnlineAwardBtnClickPic",
       "OnlineAwardBtnDisPic"},
      {CHECKIN_BTNID, "ClickCheckInBtnEvent", "CheckInBtnPic", "CheckInBtnClickPic"},
      {TASK_BTNID, "ClickTaskBtnEvent", "TaskBtnPic", "TaskBtnClickPic"},
      {MAIL_BTNID, "ClickMailBtnEvent", "MailBtnPic", "MailBtnClickPic"},
      {CHENGJIU_BTNID, "ClickAchievementEvent", "ChengJiuBtnPic", "ChengJiuBtnClickPic"},
      {AH_BTNID, "ClickAhBtnEvent", "AhBtnPic", "AhBtnClickPic"},
      {FAMILY_BTNID, "ClickFamilyBtnEvent", "FamilyBtnPic", "FamilyBtnClickPic", "FamilyBtnDisPic"},
      {PET_BTNID, "ClickPetBtnEvent", "PetBtnPic", "PetClickBtnPic"},
      {PHB_BTNID, "ClickPHBBtnEvent", "PHBBtnPic", "PHBBtnClickPic"},
      {COUPLE_BTNID, "ClickCoupleBtnEvent", "CoupleBtnPic", "CoupleBtnClickPic", "CoupleBtnDisPic"},
      {LUCKYBOX_BTNID, "ClickLuckyboxBtnEvent", "LuckyBoxBtnPic", "LuckyBoxBtnClickPic"},
      {BIAOSHENG_BTNID, "ClickBiaoShengBtnEvent", "BiaoShengBtnPic", "BiaoShengBtnClickPic"},
  };
  const bool isIos = ApplicationConst::RUN_MOBILE_OS == "IOS";
  if (isIos && ApplicationConst::SERVER_URL == kSocialEditionUrl) return buttons.first(kSocialEditionButtons);
  if (isIos || kEditionsWithoutLuckyBox.contains(ApplicationConst::GAME_NAME))
    buttons.removeIf([](const FaXianBtnInfo& button) { return button.faxianBtnID == LUCKYBOX_BTNID; });
  return buttons;
}
