/*
 * Lists the titles of one kind in pages, and asks the server to set the chosen one or to delete
 * the one in use. setAllTitle has to come before open, since showKind builds the rows from titles_
 * whenever a kind is chosen. The choice lives in selected_ and in the flag of its row, which
 * select changes together. wear needs a choice, takeOff does not. An agreed request goes out as an
 * event, a refused one becomes a prompt.
 */
#include "text/ui/profile/ChengHaoInfoUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr double kKindsY = 76, kRowsY = 156, kPagerY = 612, kButtonsY = 700, kMargin = 40, kGap = 4;
constexpr QPointF kDelete(370, 10);
const QColor kChosen(0x4A2606);
enum Kind { Level = 1, Time, Role };
}  // namespace

ChengHaoSelUI::ChengHaoSelUI()
    : title_({.size = 25, .bold = true, .align = TextStyle::Align::Center}, background_.width() - 30) {
  setChildrenTakeTouches(false);
  title_.moveTo(15, 14);
  add({background_, title_});
}

void ChengHaoSelUI::show(const ChengHaoRow& row) {
  background_.show("text", row.isSelected ? "ChengHaoClickPic" : "ChengHaoNormalPic");
  title_.setColor(row.isSelected ? kChosen : QColor(Qt::white));
  title_.setText(row.title.title);
}

ChengHaoInfoUI::ChengHaoInfoUI()
    : DialogUI({.background = "ChengHaoBGPic", .middle = kStageMiddle}),
      kinds_("text",
             {{{Level, "ChengHaoBtn1Pic"}}, {{Time, "ChengHaoBtn2Pic"}}, {{Role, "ChengHaoTypeRoleBtnPic"}}},
             kGap),
      delBtn_({"text", "ChengHaoDelBtn", Hover::Pressed}),
      wearBtn_({"text", "ChengHaoRepBtn", Hover::Pressed}),
      cancelBtn_({"text", "ChengHaoCelBtn", Hover::Pressed}) {
  const double left = background_.x(), top = background_.y(), width = background_.width();
  const auto middle = [&](double part) { return left + centred(part, width); };
  kinds_.moveTo(middle(kinds_.width()), top + kKindsY);
  // This row is made for its width alone and thrown away.
  rows_.moveTo(middle(ChengHaoSelUI().width()), top + kRowsY);
  pager_.setScale(0.9);
  pager_.moveTo(middle(pager_.width()), top + kPagerY);
  delBtn_.moveTo(left + kDelete.x(), top + kDelete.y());
  wearBtn_.moveTo(left + kMargin, top + kButtonsY);
  cancelBtn_.moveTo(left + width - kMargin - cancelBtn_.width(), top + kButtonsY);
  add({kinds_, rows_, pager_, delBtn_, wearBtn_, cancelBtn_});

  kinds_.listen(this, [this](const ClickTabEvent& tab) { showKind(tab.id); });
  rows_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) { select(tap.index); });
  // Turning the page drops the choice, or the wear button would act on a row that is out of sight.
  for (const char* turn : {"ClickPrevPageBtnEvent", "ClickNextPageBtnEvent"})
    pager_.listen(turn, this, [this] { select(-1); });
  wearBtn_.onClick(this, &ChengHaoInfoUI::wear);
  cancelBtn_.onClick(this, [this] { removeFromParent(); });
  delBtn_.onClick(this, [this] {
    // The deletion concerns the title in use and not the chosen row, so the choice is dropped
    // first. The button stays hidden until the question has ended, whatever the reply.
    select(-1);
    delBtn_.setVisible(false);
    PublicCommonUICollection::ask(
        "Delete the title?", this,
        {.ok = [this] { takeOff(); }, .ended = [this] { delBtn_.setVisible(true); }});
  });
}

void ChengHaoInfoUI::open() { showKind(Level); }

void ChengHaoInfoUI::showKind(int kind) {
  kinds_.select(kind);
  // Set directly, not through select: the rows are about to be replaced by unmarked ones, and an
  // old index could lie past the end of a shorter list.
  selected_ = -1;
  std::vector<ChengHaoRow> rows;
  for (const TitleEntity& title : titles_)
    if (title.titletype == kind) rows.push_back({title});
  rows_.showAll(std::move(rows));
}

void ChengHaoInfoUI::select(int row) {
  // The old mark goes before the new one is set, so a second tap on the same row leaves it chosen.
  // The flags belong to the rows, which show nothing new until redraw.
  if (selected_ >= 0) rows_.items[selected_].isSelected = false;
  selected_ = row;
  if (selected_ >= 0) rows_.items[selected_].isSelected = true;
  rows_.redraw();
}

void ChengHaoInfoUI::wear() {
  if (selected_ < 0) return;
  // A copy, taken before select(-1) resets the index that finds the row. The callbacks below need
  // it later too.
  const TitleEntity title = rows_.items[selected_].title;
  select(-1);
  if (title.titleid <= 0 || title.title.isEmpty()) return;
  web_.pay("UpdateMirbKillTextUserTitle", {QString::number(title.titleid)},
           [this](const XmlNode& answer) {
             if (answer.text("flg") != "1") return WebActions::promptRefusal(answer.text("mess"));
             // The event carries the title as the server returned it, not the text of the row.
             raise(UpdateChengHaoEvent({.title = answer.text("usetitle")}));
             PublicCommonUICollection::setCommonPromptMessage("Title Set");
             removeFromParent();
           },
           {.subject = "your title",
            .failed =
                [this, title = title.title] {
                  // A request can fail on the way back although the title was set. If the player's
                  // record already has it, the panel closes as after a success; otherwise it stays
                  // open for another try.
                  if (PublicCommonEntity::myUserEntity->title == title) removeFromParent();
                },
            .root = "root/c"});
}

void ChengHaoInfoUI::takeOff() {
  web_.pay("DeleteMirbKillTextUserTitle", {},
           [this](const XmlNode& answer) {
             answer.text("flg") == "1" ? raise("DelChengHaoSuccessEvent")
                                       : WebActions::promptRefusal(answer.text("mess"));
           },
           {.subject = "your title", .root = "root/c"});
}
