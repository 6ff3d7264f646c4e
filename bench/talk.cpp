// What a lively table costs: everybody acts, a present for all is in the air and every frame brings a line of
// chat. Beside it the same pictures, painted directly; and a line in an empty chat and in a full one.
#include <benchmark/benchmark.h>

#include "Players.h"
#include "art/Content.h"
#include "art/ThemePictures.h"
#include "find.h"
#include "platform/core/RecordStore.h"
#include "platform/view/Stage.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/ChatUtil.h"
#include "text/ui/table/GameFooterPane.h"
#include "widgets/GiftFlyMCUI.h"

#include <QTemporaryDir>

namespace {

// The division rounds down, so the added 1 makes a step slightly longer than a true frame: at 30
// frames a second, 33 + 1 = 34 ms.
constexpr int kFrame = 1000 / kFramesPerSecond + 1, kPileOfCash = 72;

struct Table {
  // Runs when the members below are already built, so the folder, the player and the stage can be
  // used here. The record folder has to be set before the clip is saved.
  Table() {
    ThemePictures::install();
    RecordStore::setFolder(store.path());
    ApplicationConst::RUN_MOBILE_OS = "Android";  // where files are at hand
    PublicCommonEntity::myUserEntity = &player;
    // A gift of type 2 and number 5 would give "2_5.clip". The same name serves for reading the
    // content and for saving it.
    const QString file = QString("%1_%2.clip").arg(*gift.type).arg(*gift.number);
    SaveData::saveKillGameResource(KillGameConst::SAVEDATA_GAME_GIFT_PATH + file,
                                   drawContent(KillGameConst::GAME_GIFT_PATH + file, SIGNING_KEY));
    for (const auto& figure : players.figures) stage.root.add(*figure);
    stage.root.add(footer);
    stage.root.add(gifts);
    UserTableEntity table;
    footer.showChat(table, KillGameConst::CHAT_UI_TYPE_PUBLIC);
  }
  // The global entity points at a member of this table, so it is cleared before that member goes.
  // A benchmark function builds a new Table at each call and must not find the old pointer.
  ~Table() {
    PublicCommonEntity::myUserEntity = nullptr;
    ApplicationConst::RUN_MOBILE_OS = "PC";
  }
  void say() {
    footer.addChatContentText(KillGameConst::CHAT_UI_TYPE_PUBLIC,
                              ChatUtil::getNicknameText(true, 3, "Greta", "Moon") +
                                  ChatUtil::getPublicChatText(":It was the quiet one who howled at night."));
  }
  // Prepares one frame without painting it. A new present starts when the last one has left no
  // children, and chair 0 is kept out of the list because it is passed on its own.
  void goOn() {
    if (gifts.children().empty()) {
      QList<int> everybody;
      for (int i = 1; i < Players::kCount; ++i) everybody += i;
      gifts.playSendGiftFlowerToPlayerMC(gift, 0, everybody);
    }
    // Time moves by hand, so a frame covers the same span however long the painting takes.
    time.advance(kFrame);
    players.act(++frame);
    say();
  }
  void paint() {
    const QRegion region = stage.takeDamage();
    QPainter painter(&screen);
    stage.paint(painter, screen.size(), region);
  }

  QTemporaryDir store;
  Clock::ByHand time;
  UserEntity player;
  GiftInfo gift = *KillGiftConstant::getGiftObjectById(kPileOfCash);
  Players players;
  Stage stage{{720, 1280}};
  // One and a half times the stage in both directions: 720 to 1080 and 1280 to 1920. The direct
  // painting repeats this factor as a number.
  QImage screen{1080, 1920, QImage::Format_ARGB32_Premultiplied};
  // Takes stage.root while being built, so it must stay declared below the stage.
  GameFooterPane footer{stage.root};
  GiftFlyMCUI gifts{{.seat = [](int chair) { return Players::place(chair); }, .restFrames = 6}};
  int frame = 0;
};

void paintLivelyTable(benchmark::State& state) {
  Table table;
  for (auto _ : state) {
    table.goOn();
    table.paint();
  }
}

// Calls the same goOn() as the benchmark above, so the two differ in how the pictures reach the
// screen and not in what happens at the table.
void paintLivelyTableDirectly(benchmark::State& state) {
  Table table;
  std::vector<Sprite*> pictures{findPart<GameChatContentUI>(table.footer)};
  for (const auto& figure : table.players.figures) pictures.push_back(figure.get());
  for (auto _ : state) {
    table.goOn();
    std::vector<Sprite*> all = pictures;
    // Presents come and go between frames, so their pictures are gathered anew each time.
    for (Sprite* gift : table.gifts.children()) all.push_back(gift);
    QPainter painter(&table.screen);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    for (Sprite* picture : all) {
      const QPointF place = picture->toStage({0, 0});
      // Without the reset, each picture would inherit the place and scale of the one before.
      painter.resetTransform();
      painter.scale(1.5, 1.5);
      // Comes after the 1.5, so the place is in stage units: (100, 200) lands on pixel (150, 300).
      // The picture's own scale follows and leaves its place alone.
      painter.translate(place);
      painter.scale(picture->scaleX(), picture->scaleY());
      picture->paint(painter);
    }
  }
}

void addLineToChat(benchmark::State& state) {
  Table table;
  for (auto _ : state) {
    state.PauseTiming();
    // Each round would otherwise add to the last, and the chat would not hold the number of lines
    // that the argument asks for.
    table.footer.clearChatContentText();
    for (int i = 0; i < state.range(0); ++i) table.say();
    // Paints the filling lines while the timing is paused, so that the measured part is the adding
    // of one line.
    table.paint();
    state.ResumeTiming();
    table.say();
  }
}

BENCHMARK(paintLivelyTable)->Unit(benchmark::kMillisecond);
BENCHMARK(paintLivelyTableDirectly)->Unit(benchmark::kMillisecond);
BENCHMARK(addLineToChat)->Arg(0)->Arg(30)->Unit(benchmark::kMicrosecond);

}  // namespace
