/*
 * Turns taps on the bar and typed lines into events, and decides whether the input line accepts
 * text. The constructor lays two groups of buttons over the same places, and showSendBtn swaps
 * them. initChatInputUI stores the channel that send later puts into its event, so it has to run
 * whenever the selected channel changes.
 */
#include "text/ui/table/GameFooterUI.h"

#include "platform/view/Stage.h"
#include "rules/event/Events.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"

using Const = KillGameConst;

namespace {

constexpr double kInputX = 16, kButtonsX = 466, kButtonStep = 82;
constexpr int kLongest = 50;

// Why the player can say nothing there.
QString notice(const UserTableEntity& table, int channel) {
  // The default serves the channels not named above it, where the reason depends on the table:
  // "Team Required" while a game runs, "Useable after game starts" otherwise.
  switch (channel) {
    case Const::CHAT_UI_TYPE_PUBLIC: return "Not Useable at This Stage";
    case Const::CHAT_UI_TYPE_SYSTERM: return "System info can't be used";
    case Const::CHAT_UI_TYPE_VIP: return Characters::Game_Chat_Vip_GameStart_Mess;
    default: return TableRules::isRunning(table) ? "Team Required" : "Useable after game starts";
  }
}

}  // namespace

GameFooterUI::GameFooterUI()
    : input_("text", "GameChatInputBGPic", kLongest),
      expressionBtn_({"text", "ExpressionBtnPic"}),
      giftBtn_({"text", "GiftBtnPic"}),
      expandBtn_({"text", "ExpandBtnPic"}),
      sendBtn_({"text", "GameChatSendBtnPic"}),
      labaBtn_({"text", "GameChatLabaBtnPic"}),
      dalabaBtn_({"text", "GameChatDalabaBtnPic"}) {
  const double height = background_.height();
  input_.moveTo(kInputX, centred(input_.height(), height));
  add({background_, input_, functions_});
  // Both groups start at 466 and step by 82, giving 466, 548 and 630, so a swap puts each sending
  // button exactly where another button was.
  const auto place = [height](Sprite& group, Sprites buttons) {
    for (double x = kButtonsX; Sprite * button : buttons) {
      button->moveTo(x, centred(button->height(), height));
      group.add(*button);
      x += kButtonStep;
    }
  };
  place(functions_, {&expressionBtn_, &giftBtn_, &expandBtn_});
  place(senders_, {&sendBtn_, &labaBtn_, &dalabaBtn_});
  expressionBtn_.onClick(this, "ClickGameExpressionBtnEvent");
  giftBtn_.onClick(this, "ClickGameGiftBtnEvent");
  expandBtn_.onClick(this, "ClickGameExpandBtnEvent");
  vipViteIcon_.ignoreTouches();
  vipViteIcon_.setVisible(false);
  // The icon is centred on the upper right corner of the button. This reads the button's position,
  // so it must come after place has moved it.
  vipViteIcon_.moveTo(expandBtn_.x() + expandBtn_.width() - vipViteIcon_.width() / 2,
                      expandBtn_.y() - vipViteIcon_.height() / 2);
  functions_.add(vipViteIcon_);

  relay(input_, {"ClickGameChatInputUIEvent", "FocusInChatInputEvent"});
  input_.listen("KeyEnterChatInputEvent", this, [this] { send({}); });
  sendBtn_.onClick(this, [this] {
    send({});
    input_.takeFocus();  // for the next line; the button took it away
  });
  labaBtn_.onClick(this, [this] { send(Const::CHAT_TYPE_XIAOLABA); });
  dalabaBtn_.onClick(this, [this] { send(Const::CHAT_TYPE_DALABA); });
}

void GameFooterUI::initChatInputUI(const UserTableEntity& table, int channel) {
  // The channel is stored even when the line then closes, so the next call compares against the
  // latest one.
  const bool isSame = std::exchange(channel_, channel) == channel;
  if (!TableRules::maySpeak(table, channel))
    input_.close(notice(table, channel));
  else if (!isSame || !input_.isOpen())  // else the player may be in the middle of a line
    input_.open("Say something");
}

// An empty line raises nothing. A plain line carries the selected channel as uiType, while one
// with a laBaType carries 0. The text stays in the input; clearChatInputUI empties it.
void GameFooterUI::send(const QString& laBaType) {
  if (!input_.getInputText().isEmpty())
    raise(SendChatEvent({.uiType = laBaType.isEmpty() ? channel_ : 0,
                         .chatContent = input_.getInputText(),
                         .laBaType = laBaType}));
}

void GameFooterUI::show(ThreeStatusWithSelectBtnUI& button, Look look) {
  look == Look::Selected ? button.showSelBtn() : button.setEnabled(look == Look::Normal);
}

// Away from a stage only the groups change places, since the listener sits on the stage's root.
// There it hears clicks anywhere, not just those on the bar.
void GameFooterUI::showSendBtn(bool shows) {
  remove(shows ? functions_ : senders_);
  add(shows ? senders_ : functions_);
  if (!stage()) return;
  Sprite& everywhere = stage()->root;
  shows ? everywhere.listen(touch::kClick, this, &GameFooterUI::touchElsewhere)
        : everywhere.unlisten(touch::kClick, this);
}

// The player has done with typing, unless he sends it or goes on in some field.
void GameFooterUI::touchElsewhere(const TouchEvent& touch) {
  // A touch without a target counts as elsewhere and brings the usual buttons back.
  const bool isTyping =
      touch.target && (touch.target->isInside(senders_) || dynamic_cast<InputField*>(touch.target));
  if (!isTyping) showSendBtn(false);
}
