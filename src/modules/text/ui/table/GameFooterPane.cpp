/*
 * Joins the chat, the bar under it, three panels that open above the bar, the strip for a gift and
 * the dialog for typing. The constructor wires their events: some are passed on to the owner,
 * others open, close or resize something here. Panels change through open() and close(), which
 * both end in showBarButtons() to bring the buttons, the chat and the cover in line. open() first
 * closes whatever is open, so no two panels show together.
 */
#include "text/ui/table/GameFooterPane.h"

#include "rules/ApplicationConst.h"

GameFooterPane::GameFooterPane(Sprite& table) : table_(table) {
  const double barTop = std::trunc(ApplicationConst::SCREEN_HEIGHT - bar_.height());
  bar_.setY(barTop);
  for (Sprite* panel : Sprites{&expressions_, &gifts_, &expand_}) panel->setY(barTop - panel->height());
  strip_.setY(ApplicationConst::SCREEN_HEIGHT - strip_.height());
  cover_.setAlpha(0);
  add({chat_, bar_});
  scaleChat(false);

  relay(chat_, {SwitchChatEvent::kType});
  relay(bar_, {SendChatEvent::kType});
  relay(expressions_, {PlayOneExpressionEvent::kType});
  relay(gifts_, {GiftDiaClickOneGiftEvent::kType});
  relay(strip_, {"CancelSendGiftEvent"});
  chat_.listen("ScaleChatContentEvent", this, [this] {
    // The size has to be read before closeAllDiaUI(), which makes the chat small; read afterwards,
    // a large chat would grow again instead of shrinking.
    const bool isLarge = chat_.getLargeFlg();
    closeAllDiaUI();
    scaleChat(!isLarge);
  });
  expressions_.listen("ShowVipChargeEvent", this, [this] {
    closeExpressionDiaUI();
    raise("ShowVipChargeEvent");
  });
  const std::pair<QString, Sprite*> panels[] = {{"ClickGameExpressionBtnEvent", &expressions_},
                                                {"ClickGameGiftBtnEvent", &gifts_},
                                                {"ClickGameExpandBtnEvent", &expand_}};
  for (const auto& [event, panel] : panels)
    bar_.listen(event, this, [this, event = event, panel = panel] {
      // A second tap on the same button closes its panel and raises nothing.
      if (has(*panel)) return close(*panel);
      open(*panel);
      raise(event);
    });
  for (const QString event :
       {"ClickSheZhiBtnEvent", "ClickHelpBtnEvent", "ClickGameJieSuanBtnEvent", "ClickVIPInviteBtnEvent"})
    expand_.listen(event, this, [this, event] {
      closeAllDiaUI();
      raise(event);
    });
  // The icon on the bar stands in for the invitation button only while the panel that holds it is
  // closed.
  expand_.listen("VipInviteChanged", this,
                 [this] { bar_.showVipViteIcon(expand_.canInvite() && !has(expand_)); });

  bar_.listen("FocusInChatInputEvent", this, [this] {
    closeAllDiaUI();
    bar_.showSendBtn(true);
  });
  bar_.listen("ClickGameChatInputUIEvent", this, &GameFooterPane::openSendDialog);
  sendDialog_.listen("CloseSendChatForAndroidDiaEvent", this, [this] { closeChatInput(false); });
  // The dialog supplies the words and their type; the channel is the one selected at the moment of
  // sending.
  sendDialog_.listen(this, [this](const SendChatEvent& line) {
    raise(SendChatEvent(
        {.uiType = chat_.getSelUIType(), .chatContent = line.chatContent, .laBaType = line.laBaType}));
  });
}

void GameFooterPane::initAll() {
  closeAllDiaUI();
  removeGiftCancelSendUI();
  closeChatInput(false);
  bar_.showSendBtn(false);
  chat_.clearChatContentText();
  chat_.removeChatAllUI();
  clearChatInput();
}

// The chat and what is said there

void GameFooterPane::showChat(const UserTableEntity& table, int channel) {
  // The channel comes first, because initChatInputUI() reads it back from the chat.
  chat_.showChatUIBySelType(table.myTeamChatGroup, channel);
  initChatInputUI(table);
}

void GameFooterPane::changeChatUIByGroup(const UserTableEntity& table) {
  chat_.changeChatUIByGroup(table.myTeamChatGroup);
  initChatInputUI(table);
}

void GameFooterPane::joinTeamChat(const UserTableEntity& table) {
  using Const = KillGameConst;
  // Who read his old group's channel is now in the new one, and from two of the groups he is sent
  // on to the public channel. From JINGCHA to JIANGSHI, for example, he ends in public; a reader
  // of the system channel stays there.
  chat_.changeChatUIByGroup(table.myTeamChatGroup);
  const int channel = chat_.getSelUIType();
  const bool isSilent = channel == Const::CHAT_UI_TYPE_PINGMIN || channel == Const::CHAT_UI_TYPE_JIANGSHI;
  showChat(table, isSilent ? Const::CHAT_UI_TYPE_PUBLIC : channel);
}

void GameFooterPane::initChatInputUI(const UserTableEntity& table) {
  bar_.initChatInputUI(table, chat_.getSelUIType());
  // If the bar does not accept input, the dialog goes too, and with it the words typed so far.
  if (!bar_.isOpen()) closeChatInput(false);
}

void GameFooterPane::scaleChat(bool isLarge) {
  chat_.setLargeFlg(isLarge);
  // The height depends on the flag just set; the chat's lower edge stays on the bar and its top
  // moves.
  chat_.setY(bar_.y() - chat_.getUIHeight());
}

void GameFooterPane::openSendDialog() {
  if (chat_.getLargeFlg()) closeAllDiaUI();
  // The dialog is a child of the table, not of this pane, so closeChatInput() has to remove it
  // from there.
  table_.add(sendDialog_);
}

void GameFooterPane::clearChatInput() {
  bar_.clearChatInputUI();
  sendDialog_.setInputText({});
}

// A line that was refused comes back at the next opening.
void GameFooterPane::closeChatInput(bool keepsText) {
  table_.remove(sendDialog_);
  if (!keepsText) sendDialog_.setInputText({});
}

// What opens above the bar

void GameFooterPane::showButtons(const TableButtons& buttons) {
  // Kept because showBarButtons() also runs when a panel opens or closes, without new values.
  buttons_ = buttons;
  expand_.setVipInvite(buttons.vipInvite);
  showBarButtons();
}

void GameFooterPane::showBarButtons() {
  using Look = GameFooterUI::Look;
  const auto look = [this](const Sprite& panel, bool isEnabled) {
    // An open panel's button looks selected even if it has been disabled meanwhile.
    return has(panel) ? Look::Selected : isEnabled ? Look::Normal : Look::Disabled;
  };
  bar_.showExpressionBtn(look(expressions_, buttons_.expression));
  bar_.showGiftBtn(look(gifts_, buttons_.gift));
  bar_.showExpandBtn(look(expand_, true));
  // While a panel is open the chat is hidden and the cover lies at the very bottom, under the bar
  // and the panel.
  const bool hasPanel = shownPanel();
  chat_.setVisible(!hasPanel);  // it would shine through
  if (!hasPanel)
    remove(cover_);
  else if (!has(cover_))
    addAt(cover_, 0);
}

Sprite* GameFooterPane::shownPanel() {
  for (Sprite* panel : Sprites{&expressions_, &gifts_, &expand_})
    if (has(*panel)) return panel;
  return nullptr;
}

void GameFooterPane::open(Sprite& panel) {
  closeAllDiaUI();
  // The expressions and gifts build their lists anew at each opening.
  if (&panel == &expressions_) expressions_.initBuildAllList();
  if (&panel == &gifts_) gifts_.initBuildAllList();
  if (&panel == &expand_) bar_.showVipViteIcon(false);
  add(panel);
  showBarButtons();
}

void GameFooterPane::close(Sprite& panel) {
  remove(panel);
  showBarButtons();
}

void GameFooterPane::closeAllDiaUI() {
  // The chat shrinks even when no panel is open; callers rely on this to get a large chat out of
  // the way.
  scaleChat(false);
  if (Sprite* const panel = shownPanel()) close(*panel);
}

void GameFooterPane::showGiftCancelSendUI(const GiftInfo& gift) {
  closeAllDiaUI();
  // A gift without a type or number is shown with 0 for it.
  strip_.showGiftImg(gift.type.value_or(0), gift.number.value_or(0));
  add(strip_);
}
