/*
 * Lets a host edit a copy of his table's settings: showAllInfo stores them in table_, reset copies
 * them to chosen_ and fills the controls, and confirm gathers the result. The lists and the role
 * editor report by events, and their handlers change chosen_ or the role set before calling the
 * matching show method. The role set owns the table type, so showType has to follow each change to
 * it and copy the type back to chosen_. Toggles and text fields hold their own values until
 * confirm reads them.
 */
#include "text/ui/hosting/FangZhuSetDiaUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/table/TableHost.h"
#include "rules/util/GameClientConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr int kFewestPlayers = 6, kMostPlayers = KillGameConst::TABLE_SEAT_COUNT;

// On the panel
constexpr double kLeft = 30, kValueX = 190, kValueWidth = 300, kButtonX = 500, kRowHeight = 60;
constexpr double kTypeY = 92, kSceneY = 168, kTogglesY = 248, kToggleStep = 164, kLowScoreY = 340,
                 kFieldsY = 416;
constexpr double kCountLabelX = 424, kCountX = 544;
constexpr double kShenFenX = 50, kShenFenY = 494, kLockedY = 328;
constexpr double kButtonsY = 836, kButtonGap = 24, kTopInset = 14, kListGap = 4;
constexpr double kIconGap = 10;

struct TypeRow {
  QLatin1String type;
  const char* picture;
};
const TypeRow kTypes[] = {
    {GameClientConst::GameRoom_Type_2, "JingSha"},   {GameClientConst::GameRoom_Type_3, "ZhengXie"},
    {GameClientConst::GameRoom_Type_5, "FanKong"},   {GameClientConst::GameRoom_Type_6, "XiBu"},
    {GameClientConst::GameRoom_Type_8, "MoRi"},      {GameClientConst::GameRoom_Type_9, "NuHuo"},
    {GameClientConst::GameRoom_Type_10, "ChaoNeng"}, {GameClientConst::GameRoom_Type_USER_DEFINED, "ZiDing"},
};

// Builds a name from the row's middle part: "JingSha" with "BtnPic" gives
// "RoomSetTypeJingShaBtnPic". A type without a row gives an empty text, which showType replaces by
// the plain field.
QString typePicture(const QString& type, const char* end) {
  for (const TypeRow& row : kTypes)
    if (row.type == type) return QString("RoomSetType%1%2").arg(row.picture, end);
  return {};
}

using Choices = std::vector<FangZhuSetChooserUI::Choice>;

Choices types() {
  Choices choices;
  for (const QString& type : GameClientConst::FANGZHU_CHOOSE_TABLE_TYPE_ARR)
    choices.push_back({type, typePicture(type, "BtnPic")});
  return choices;
}

QString sceneIcon(int id) { return QString("FangZhuSetDiaChooseBGType%1IconPic").arg(id); }
Choices scenes() {
  Choices choices;
  for (const int id : GameClientConst::FANGZHU_CHOOSE_GAMEBG_ID_ARR)
    choices.push_back(
        {QString::number(id), "RoomSetGameBGBtnPic", sceneIcon(id), GameClientConst::getBGNameById(id)});
  return choices;
}

// Zero stands for no limit: 0 reads "Unlimited", 100 reads "100 Scores".
QString scoreText(int score) { return score == 0 ? "Unlimited" : QString("%1 Scores").arg(score); }
Choices lowScores() {
  Choices choices;
  for (const int score : GameClientConst::FANGZHU_CHOOSE_LOW_SCORE_ARR)
    choices.push_back({QString::number(score), "RoomSetGameIntegralBtnPic", {}, scoreText(score)});
  return choices;
}

const TextStyle kLabel{.size = 28, .color = 0xB9BCE6, .bold = true}, kValue{.size = 28, .bold = true},
    kTyped{.size = 32, .bold = true, .align = TextStyle::Align::Center};

}  // namespace

FangZhuSetDiaUI::Row::Row(const char* name, const FangZhuSetChooserUI::Look& look, const Choices& choices)
    : label(kLabel), button({"text", "FangZhuSetDiaChooseBtnPic"}), chooser(look, choices) {
  label.setText(name);
}

// The input fields take their widths from their backgrounds, so pwdBackground_ and
// countBackground_ must stay declared before pwd_ and count_ in the class; members are built in
// that order, whatever the order of this list.
FangZhuSetDiaUI::FangZhuSetDiaUI()
    : DialogUI({.background = "RoomSetBGPic", .shade = 0.8, .middle = kStageMiddle}),
      type_("Game", {.background = "RoomSetGameTypeSelectBGPic", .stepY = 73}, types()),
      scene_("Scene", {.background = "RoomSetGameBGPic", .columns = 2, .stepX = 310, .stepY = 80}, scenes()),
      lowScore_("Min. score",
                {.background = "RoomSetGameIntegralSelectBGPic",
                 .stepY = 80,
                 .forbidden = "RoomSetGameIntegralDisBtnPic"},
                lowScores()),
      sceneName_(kValue),
      lowScoreText_(kValue),
      lastWords_({"1", "RoomSetLastWordsProhibitedBtnPic"}, {"0", "RoomSetLastWordsBtnPic"}),
      fast_({"1", "RoomSetQuickClickBtnPic"}, {"0", "RoomSetQuickBtnPic"}),
      crown_({"0", "RoomSetCrownDisBtnPic"}, {"1", "RoomSetCrownBtnPic"}),
      ip_({"0", "RoomSetIPBtnPic"}, {"1", "RoomSetIPClickBtnPic"}),
      pwdLabel_(kLabel),
      countLabel_(kLabel),
      pwd_(kTyped, pwdBackground_.width(), 46),
      count_(kTyped, countBackground_.width(), 46),
      confirmBtn_({"text", "FangZhuSetDiaQDBtnPic"}),
      cancelBtn_({"text", "FangZhuSetDiaCancelBtnPic"}),
      resetBtn_({"text", "RoomSetResetBtnPic"}) {
  // All places below are offsets from the panel's corner, so the dialog's parts move with the
  // background's position.
  const double left = background_.x(), top = background_.y();
  lay(type_, kTypeY, &FangZhuSetDiaUI::chooseType);
  lay(scene_, kSceneY, &FangZhuSetDiaUI::chooseBG);
  lay(lowScore_, kLowScoreY, &FangZhuSetDiaUI::chooseLowScore);
  for (Sprite* part : Sprites{&sceneIcon_, &sceneName_, &lowScoreText_}) {
    // These lie over the value fields and only show something, so they leave touches alone.
    part->ignoreTouches();
    add(*part);
  }
  double x = left + kLeft - 2;
  for (Sprite* toggle : Sprites{&lastWords_, &fast_, &crown_, &ip_}) {
    toggle->moveTo(x, top + kTogglesY);
    add(*toggle);
    x += kToggleStep;
  }

  pwd_.limits = {.length = 6, .characters = QString("^%1-%2").arg(QChar(0x4E00)).arg(QChar(0x9FA5))};
  count_.limits = {.length = 2, .characters = "0-9"};
  const std::tuple<TextField&, const char*, Picture&, InputField&, double, double> fields[] = {
      {pwdLabel_, "Password", pwdBackground_, pwd_, kLeft, kValueX},
      {countLabel_, "Players", countBackground_, count_, kCountLabelX, kCountX}};
  for (const auto& [label, name, background, field, labelX, fieldX] : fields) {
    label.setText(name);
    arrange({{label, {left + labelX, std::round(top + kFieldsY + (kRowHeight - label.height()) / 2)}},
             {background, {left + fieldX, top + kFieldsY}},
             {field, {left + fieldX, std::round(top + kFieldsY + (kRowHeight - field.height()) / 2)}}});
  }
  count_.listen(InputField::kFocusOut, this, [this] {
    // Corrected only when the field loses focus: clamping while he types would turn the "1" of
    // "12" into 6 at once. 25 becomes 18, and 3 becomes 6.
    const int players = count_.text().toInt();
    if (players < kFewestPlayers || players > kMostPlayers)
      count_.setText(QString::number(std::clamp(players, kFewestPlayers, kMostPlayers)));
  });

  locked_.moveTo(std::round(left + (background_.width() - locked_.width()) / 2), top + kLockedY);
  locked_.ignoreTouches();
  shenFen_.moveTo(left + kShenFenX, top + kShenFenY);
  add({shenFen_, locked_});
  // This list opens at 340 + 60 + 4 = 404 on the panel and can hang down over the role editor at
  // 494, so a finished stroke takes it away.
  shenFen_.listen(FangZhuSetSelectedEvent::kType, this, [this] { remove(lowScore_.chooser); });
  shenFen_.listen(this, &FangZhuSetDiaUI::setRole);
  // Brings back the roles that the type now shown begins with, while the dialog's own reset button
  // goes back to the table's settings.
  shenFen_.listen("resetEvent", this, [this] {
    shenFen_.roleSet.setType(chosen_.chooseTableType);
    showType();
  });

  const double middle = left + background_.width() / 2;
  // The two buttons keep a gap of 24 between them, 12 on each side of the panel's middle.
  arrange({{cancelBtn_, {middle - kButtonGap / 2 - cancelBtn_.width(), top + kButtonsY}},
           {confirmBtn_, {middle + kButtonGap / 2, top + kButtonsY}},
           {resetBtn_, {left + kLeft, top + kTopInset}}});
  addCloseButton();
  cancelBtn_.onClick(this, &FangZhuSetDiaUI::close);
  confirmBtn_.onClick(this, &FangZhuSetDiaUI::confirm);
  resetBtn_.onClick(this, &FangZhuSetDiaUI::reset);
}

// Places one row and wires it up. The click handler keeps a reference to the row, so rows have to
// live as long as the dialog, as its members do.
void FangZhuSetDiaUI::lay(Row& row, double y, void (FangZhuSetDiaUI::*choose)()) {
  const double left = background_.x(), top = background_.y() + y;
  row.label.moveTo(left + kLeft, std::round(top + (kRowHeight - row.label.height()) / 2));
  row.value.show("text", "FangZhuSetDiaTableTypeBG");
  row.value.moveTo(left + kValueX, top);
  row.button.moveTo(left + kButtonX, std::round(top + (kRowHeight - row.button.height()) / 2));
  add({row.label, row.value, row.button});
  // A narrow list starts below the value field, a wide one is centred on the panel: at a panel
  // width of 700, a list of 600 starts at 50 instead of 190.
  row.chooser.moveTo(
      std::round(std::min(left + kValueX, left + (background_.width() - row.chooser.width()) / 2)),
      top + kRowHeight + kListGap);
  row.button.onClick(this, [this, &row] {
    // Read before closeChoosers, which takes down this list too; otherwise a tap on the button of
    // an open list would open it again.
    const bool wasOpen = has(row.chooser);
    closeChoosers();
    if (!wasOpen) add(row.chooser);
    row.button.forgetPress();  // another tap would close it again
  });
  row.chooser.listen("FangZhuChooseCellEvent", this, choose);
}

void FangZhuSetDiaUI::closeChoosers() {
  for (Row* row : {&type_, &scene_, &lowScore_}) remove(row->chooser);
}

// Sets up the dialog for a table. table_ and isCrownTable_ have to be set before reset, which
// copies the one and, through isLocked, depends on the other.
void FangZhuSetDiaUI::showAllInfo(const UserTableEntity& table) {
  UserEntity& host = *PublicCommonEntity::myUserEntity;
  host.listen(UserEntity::kPersonChangeEvent, this, &FangZhuSetDiaUI::hostChanged);
  table_ = TableHost::settingsOf(table);
  isCrownTable_ = table.userDefinedTable == "1";
  // The score is the host's at this moment, and later changes do not reach the list until the next
  // call. With a score of 120 he may choose 100 but not 200; "0" is open to him even if his score
  // is negative.
  lowScore_.chooser.allow(
      [score = host.score](const QString& lowScore) { return lowScore == "0" || score >= lowScore.toInt(); });
  closeChoosers();
  reset();
}

void FangZhuSetDiaUI::reset() {
  chosen_ = table_;
  showLock();
  // A custom table brings its own roles, any other type its standard ones. Either way the role set
  // must be filled before showType, which reads the type from it.
  if (chosen_.chooseTableType == GameClientConst::GameRoom_Type_USER_DEFINED)
    shenFen_.roleSet.setCustom(chosen_.userDefinedShenFen);
  else
    shenFen_.roleSet.setType(chosen_.chooseTableType);
  showType();
  showBG();
  showLowScore();
  lastWords_.init(chosen_.lastwordsFlag);
  fast_.init(chosen_.chooseFastFlag);
  crown_.init(chosen_.vipFlag);
  ip_.init(chosen_.ipFlag);
  // A text that came with the flag "0" is not shown, so confirm does not turn it into a password.
  pwd_.setText(chosen_.passwordFlag == "0" ? QString() : chosen_.pwdText);
  count_.setText(chosen_.maxPlayerCount);
}

// Servers may leave out the level of a VIP.
bool FangZhuSetDiaUI::isLocked() const {
  // Only the exact text "0" counts as no VIP, so an empty level unlocks the settings on a crown
  // table.
  return !isCrownTable_ || PublicCommonEntity::myUserEntity->vipLevel == "0";
}

// Touches only what depends on the lock. The type, the scene and the toggles stay usable in either
// state.
void FangZhuSetDiaUI::showLock() {
  shenFen_.setOnlyShow(isLocked());
  for (InputField* field : {&pwd_, &count_}) field->setReadOnly(isLocked());
  lowScore_.button.setVisible(!isLocked());
  locked_.setVisible(isLocked());
}

// A host who becomes a VIP while this is open keeps what he has set so far.
void FangZhuSetDiaUI::hostChanged() {
  // The visible lock picture doubles as the record of the state last shown. Without the
  // comparison, any change to the person would call setOnlyShow and take the roles away while he
  // is choosing one.
  if (isLocked() != locked_.isVisible()) showLock();
}

void FangZhuSetDiaUI::showType() {
  // Read back from the role set, because giving a role can turn a standard type into a custom one
  // without a tap in the type list.
  chosen_.chooseTableType = shenFen_.roleSet.tableType();
  const QString picture = typePicture(chosen_.chooseTableType, "Pic");
  type_.value.show("text", picture.isEmpty() ? "FangZhuSetDiaTableTypeBG" : picture);
  type_.chooser.showSelBGPic(chosen_.chooseTableType);
  shenFen_.showIconList();
}

void FangZhuSetDiaUI::showBG() {
  const Picture& field = scene_.value;
  const QString name = GameClientConst::getBGNameById(chosen_.chooseBGId);
  sceneIcon_.show("text", name.isEmpty() ? QString() : sceneIcon(chosen_.chooseBGId));
  sceneName_.setText(name);
  // Icon, gap and name are centred as one block: an icon of 40 and a name of 150 make 200, which
  // starts (300 - 200) / 2 = 50 into the field.
  const double width = sceneIcon_.width() + kIconGap + sceneName_.width();
  sceneIcon_.moveTo(std::round(field.x() + (kValueWidth - width) / 2),
                    std::round(field.y() + (kRowHeight - sceneIcon_.height()) / 2));
  sceneName_.moveTo(std::round(sceneIcon_.x() + sceneIcon_.width() + kIconGap),
                    std::round(field.y() + (kRowHeight - sceneName_.height()) / 2));
  scene_.chooser.showSelBGPic(QString::number(chosen_.chooseBGId));
}

void FangZhuSetDiaUI::showLowScore() {
  const Picture& field = lowScore_.value;
  lowScoreText_.setText(scoreText(chosen_.chooseLowScore));
  lowScoreText_.moveTo(std::round(field.x() + (kValueWidth - lowScoreText_.width()) / 2),
                       std::round(field.y() + (kRowHeight - lowScoreText_.height()) / 2));
  // The mark is found by comparing texts, so the number has to be written just as lowScores writes
  // it.
  lowScore_.chooser.showSelBGPic(QString::number(chosen_.chooseLowScore));
}

// Both refusals return before closeChoosers, so the list stays open for another choice and the
// roles stay as they are.
void FangZhuSetDiaUI::chooseType() {
  const QString& type = type_.chooser.getChosen();
  if (type == GameClientConst::GameRoom_Type_USER_DEFINED) {
    // Asked before the VIP check, since isLocked is also true on a table that is no crown table,
    // where becoming a VIP would not unlock Custom Mode.
    if (!isCrownTable_)
      return PublicCommonUICollection::setCommonPromptMessage(
          "Custom Mode can only be defined in\ncrown room.");
    if (isLocked()) return raise("BuyVipEvent");
  }
  closeChoosers();
  shenFen_.roleSet.setType(type);
  showType();
}

void FangZhuSetDiaUI::chooseBG() {
  closeChoosers();
  chosen_.chooseBGId = scene_.chooser.getChosen().toInt();
  showBG();
}

void FangZhuSetDiaUI::chooseLowScore() {
  closeChoosers();
  chosen_.chooseLowScore = lowScore_.chooser.getChosen().toInt();
  showLowScore();
}

// Gives the role to the chosen slots, which also ends their selection; the list of roles therefore
// goes until the next stroke chooses some again.
void FangZhuSetDiaUI::setRole(const FangZhuSetClickShenFenBtnEvent& event) {
  closeChoosers();
  shenFen_.roleSet.setRole(event.roleType);
  showType();
  shenFen_.removeShenfensetBtnFun();
}

void FangZhuSetDiaUI::confirm() {
  // Starts from chosen_, which already has the type, scene and lowest score; the rest is read from
  // the controls. Working on a copy leaves chosen_ as it was.
  FangZhuSetQDFields settings = chosen_;
  settings.lastwordsFlag = lastWords_.getFlag();
  settings.chooseFastFlag = fast_.getFlag();
  settings.vipFlag = crown_.getFlag();
  settings.ipFlag = ip_.getFlag();
  settings.pwdText = pwd_.text();
  // The flag follows the text alone: clearing the field removes the password, typing one sets it.
  settings.passwordFlag = pwd_.text().isEmpty() ? "0" : "1";
  settings.maxPlayerCount = count_.text().isEmpty() ? "18" : count_.text();
  settings.userDefinedShenFen = shenFen_.roleSet.roles();
  raise(FangZhuSetQDEvent(settings));
}
