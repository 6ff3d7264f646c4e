// What a table full of players costs: decoding what they wear, and every one of them moving at once.
#include <benchmark/benchmark.h>

#include "art/Content.h"
#include "art/clips/Recipes.h"
#include "platform/core/Signature.h"
#include "platform/view/Clip.h"
#include "platform/view/Stage.h"

namespace {

constexpr int kPlayers = 18;
const QSize kScreen(1080, 1920);
const QString kOutfit = "Face_5,EyeBrow_1,Eye_20,Nose_27,Mouth_1,Hair_1,UpperCos_9,LowerCos_3,Shoe_1";

std::unique_ptr<Clip> decoded(const QByteArray& file) {
  std::unique_ptr<Clip> clip;
  Clock::ByHand time;
  Notifier owner;
  Clip::decode(file, &owner, [&clip](std::unique_ptr<Clip> decoded) { clip = std::move(decoded); });
  time.advance(0);
  return clip;
}

void decodeMotion(benchmark::State& state) {
  const QByteArray file =
      drawContent("/web/resources/images/MirbMobileEN/RenWuRes/mc/Motion_9001.clip", SIGNING_KEY);
  for (auto _ : state) benchmark::DoNotOptimize(decoded(file));
  state.counters["bytes"] = double(file.size());
}

void paintPlayers(benchmark::State& state) {
  Stage stage({720, 1280});
  const QByteArray file = ClipFile::write(dressedFigure(9001, kOutfit), SIGNING_KEY);
  std::vector<std::unique_ptr<Clip>> players;
  for (int i = 0; i < kPlayers; ++i) {
    players.push_back(decoded(file));
    players.back()->moveTo(47 + i % 5 * 144, 142 + i / 5 * 234);
    stage.root.add(*players.back());
  }
  QImage screen(kScreen, QImage::Format_ARGB32_Premultiplied);
  stage.paint(*std::make_unique<QPainter>(&screen), kScreen, screen.rect());
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    for (int i = 0; i < state.range(0); ++i) players[i]->child("MOV_Avatar")->stopAt(frame % 40 + 1);
    const QRegion region = stage.takeDamage();
    QPainter painter(&screen);
    stage.paint(painter, kScreen, region);
  }
}

BENCHMARK(decodeMotion)->Unit(benchmark::kMillisecond);
BENCHMARK(paintPlayers)->Arg(1)->Arg(kPlayers)->Unit(benchmark::kMillisecond);

}  // namespace
