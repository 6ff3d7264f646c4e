/*
 * Turns an operation flag into one mark, either a still picture from kIcons or one of two clips.
 * showIconPic first clears all three, so that a new mark replaces the old one whichever sort it
 * was.
 */
#include "text/ui/table/RenWuOperateIconUI.h"

#include "rules/util/KillGameConst.h"

namespace {
constexpr QPointF kIconPlace(46, 4);  // at the upper right

const QHash<QString, QString> kIcons{
    {KillGameConst::RENWU_OPERATE_FLG_SHIZHEN, "RenWuBeiYiShengIconPic"},
    {KillGameConst::RENWU_OPERATE_FLG_BAOHU, "RenWuBeiTeGongIconPic"},
    {KillGameConst::RENWU_OPERATE_FLG_SIYAO, "RenWuBeiJiangShiIconPic"},
    {KillGameConst::RENWU_OPERATE_FLG_PYROMANIA, "RenWuBeiPyromaniaIconPic"},
};
}  // namespace

RenWuOperateIconUI::RenWuOperateIconUI() {
  ignoreTouches();
  icon_.moveTo(kIconPlace);
  add({icon_, jingCha_, niuZai_});
}

void RenWuOperateIconUI::showIconPic(const QString& operateFlg) {
  removeIconPic();
  // The two flags with clips are not in kIcons and get an empty name here, as does an unknown
  // flag.
  icon_.show("text", kIcons.value(operateFlg));
  if (operateFlg == KillGameConst::RENWU_OPERATE_FLG_YANREN) jingCha_.begin();
  if (operateFlg == KillGameConst::RENWU_OPERATE_FLG_QIANGJI) niuZai_.begin();
}

void RenWuOperateIconUI::removeIconPic() {
  icon_.show({}, {});
  jingCha_.rest();
  niuZai_.rest();
}
