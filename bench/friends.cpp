// What it costs to scroll through two thousand friends.
#include <benchmark/benchmark.h>

#include "art/ThemePictures.h"
#include "friend/FriendListInfoPane.h"
#include "platform/view/Stage.h"

namespace {

void scrollFriends(benchmark::State& state) {
  ThemePictures::install();
  std::vector<mirbkillfriend::FriendEntity> players;
  // Every third player is online and has a locate text: 3 and 63 both get MirbKillText_1_3, while
  // 1 and 2 get an empty one.
  for (int uid = 1; uid <= 2000; ++uid)
    players.push_back({.uid = uid,
                       .username = "Player " + QString::number(uid),
                       .isOnline = uid % 3 == 0,
                       .isMale = uid % 2 == 0,
                       .locate = uid % 3 ? "" : "MirbKillText_1_" + QString::number(uid % 60)});
  List<mirbkillfriend::FriendInfoItemRenderer> list(720, 1078, {.gapY = 2});
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  stage.root.add(list);
  list.replaceAll(players);
  QImage screen(1080, 1920, QImage::Format_ARGB32_Premultiplied);
  double position = 0;
  for (auto _ : state) {
    // Moves on by 60 each time and returns to 0 within 100 of the end, so the scrolling lasts for
    // any number of iterations.
    list.scrollTo(position = position > list.end() - 100 ? 0 : position + 60);
    QPainter painter(&screen);
    // Paints the full screen each time, not just a changed region.
    stage.paint(painter, screen.size(), screen.rect());
  }
}

BENCHMARK(scrollFriends)->Unit(benchmark::kMillisecond);

}  // namespace
