// What a table full of players costs: decoding what they wear, every one of them moving at once, and all at
// rest.
#include <benchmark/benchmark.h>

#include "Players.h"
#include "idle.h"
#include "platform/view/StageWindow.h"
#include "widgets/FigureBridges.h"

namespace {

constexpr int kPlayers = Players::kCount, kMotion = Players::kMotion;
const QSize kScreen(1080, 1920);
const QString& kOutfit = Players::kOutfit;

void decodeMotion(benchmark::State& state) {
  // Drawn once outside the loop, so that its making is not timed.
  const QByteArray file =
      drawContent("/web/resources/images/MirbMobileEN/RenWuRes/mc/Motion_9001.clip", SIGNING_KEY);
  for (auto _ : state) benchmark::DoNotOptimize(Players::decoded(file));
  state.counters["bytes"] = double(file.size());
}

// Moves some players frame by frame and paints what has changed.
void paint(benchmark::State& state, const std::vector<Sprite*>& players, const std::vector<Clip*>& motions) {
  // All eighteen stand on the stage, and range(0) says how many of them move. players and motions
  // must be in the same order.
  Stage stage({720, 1280});
  for (int i = 0; i < kPlayers; ++i) {
    players[i]->moveTo(Players::place(i).x(), Players::place(i).y());
    stage.root.add(*players[i]);
  }
  QImage screen(kScreen, QImage::Format_ARGB32_Premultiplied);
  // The first full picture is painted before timing starts. Its painter ends with the statement,
  // since an image takes one painter at a time.
  stage.paint(*std::make_unique<QPainter>(&screen), kScreen, screen.rect());
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    for (int i = 0; i < state.range(0); ++i) motions[i]->stopAt(frame % 40 + 1);
    // Taken after the moves, so that it covers what this frame has changed.
    const QRegion region = stage.takeDamage();
    QPainter painter(&screen);
    stage.paint(painter, kScreen, region);
  }
}

// Each drawn from one file.
void paintPlayers(benchmark::State& state) {
  const Players players;
  std::vector<Sprite*> figures;
  // Borrowed pointers: players owns the figures and lives until paint is done.
  for (const auto& figure : players.figures) figures.push_back(figure.get());
  paint(state, figures, players.motions);
}

// The same, put together from the files of their parts.
void paintDressedPlayers(benchmark::State& state) {
  // Declared first and so destroyed last, after the figures that are dressed from it.
  const Wardrobe wardrobe;
  Clock::ByHand time;
  std::vector<std::unique_ptr<PeopleUtil>> figures;
  std::vector<Sprite*> players;
  std::vector<Clip*> motions;
  for (int i = 0; i < kPlayers; ++i) {
    // The callback looks its figure up in the list, because the pointer does not exist yet when
    // the callback is made. It must not be called before emplace_back is done.
    PeopleUtil& figure = *figures.emplace_back(std::make_unique<PeopleUtil>(
        FigureCallbacks{.loaded = [&figures, i] { figures[i]->dealShowRenWu(); }}));
    figure.setRenWuInfoByStr("", kOutfit);
    figure.playActionByMotionNumber(kMotion, KillGameConst::MC_PLAY_FLG_NO);
    while (figure.children().empty()) time.advance(1);
    players.push_back(&figure);
    // The wait above makes sure of a first child; the Clip to move sits three levels down.
    motions.push_back(dynamic_cast<Clip*>(figure.children()[0]->children()[0]->children()[0]));
  }
  paint(state, players, motions);
}

// They only blink, each in its own time.
void restingPlayers(benchmark::State& state) {
  Stage stage({720, 1280});
  StageWindow window(stage);
  window.resize(stage.size());
  std::vector<std::unique_ptr<Clip>> players;
  for (int i = 0; i < state.range(0); ++i) {
    Clip& player = *players.emplace_back(Players::wholeFigure());
    player.child("MOV_Avatar")->stopAt(1);
    player.moveTo(Players::place(i).x(), Players::place(i).y());
    stage.root.add(player);
    // The pause after each one shifts the start of the next, so that they do not blink in step.
    idle(250);
  }
  window.show();
  // The result is the percent counter, not the time. A further iteration would overwrite it, and
  // the registration below asks for one.
  for (auto _ : state) state.counters["percent"] = idleCost(10'000);
}

BENCHMARK(decodeMotion)->Unit(benchmark::kMillisecond);
// The argument becomes range(0): one moving player, then all eighteen.
BENCHMARK(paintPlayers)->Arg(1)->Arg(kPlayers)->Unit(benchmark::kMillisecond);
BENCHMARK(paintDressedPlayers)->Arg(1)->Arg(kPlayers)->Unit(benchmark::kMillisecond);
BENCHMARK(restingPlayers)->Arg(1)->Arg(kPlayers)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
