// A medal for each achievement, 96 by 96 units. Its ribbon tells the kind, its metal the rank.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

struct Kind {
  std::vector<std::pair<int, int>> ids;  // from and to
  QColor ribbon;
  ClipNode (*sign)(int place);  // in a box of 50 by 50 units
};

ClipNode generalSign(int place) {
  const std::pair<int, int> presents[] = {{4, 3}, {3, 3}, {7, 36}, {4, 6}, {2, 3}, {7, 22}, {3, 1}};
  return gift(presents[place / 3 % 7].first, presents[place / 3 % 7].second);
}
ClipNode socialSign(int place) {
  const std::pair<int, int> presents[] = {{7, 8}, {8, 1},  {7, 1}, {7, 34}, {4, 4},
                                          {7, 6}, {7, 21}, {4, 5}, {7, 39}};
  return gift(presents[place / 4 % 9].first, presents[place / 4 % 9].second);
}
ClipNode professionSign(int place) { return roleSign(place / 4 % 14 + 1); }
ClipNode petSign(int place) { return petIcon(4, 29 + place % 8); }
ClipNode competitionSign(int place) {
  Sketch cup;
  cup.solid(kGold, both(arc(11, 16, 7, 180, 180, 3), 25))
      .solid(kGold, blob({{10, 6}, {40, 6}, {38, 22}, {29, 32}, {21, 32}, {12, 22}}) | box(22, 31, 6, 9) |
                        box(15, 39, 20, 6, 2));
  return std::move(cup.fill(kBark, words(QString::number(place % 9 + 1), 25, 11, 13)));
}

const Kind kKinds[] = {{{{1, 30}, {45, 55}}, kBlue, generalSign},
                       {{{31, 44}, {101, 139}}, kRed, professionSign},
                       {{{56, 100}, {158, 172}, {215, 246}, {252, 253}}, kRose, socialSign},
                       {{{140, 148}, {194, 209}}, kLeaf, petSign},
                       {{{149, 157}, {173, 189}}, kViolet, competitionSign}};

ClipNode medalOf(const Kind& kind, int place) {
  const QColor metals[] = {QColor(0xcf, 0x8d, 0x5a), kSteel, kGold};
  const QColor metal = metals[place % 3];
  Sketch medal;
  medal.outline = 1.6;
  medal.solid(kind.ribbon, both(polygon({{30, 56}, {14, 92}, {27, 88}, {34, 95}, {47, 62}}), 48));
  medal.solid(mixed(kind.ribbon, kWhite, 0.15), around(oval(48, 10, 9, 8), 14, {48, 42}))
      .solid(metal, oval(48, 42, 33))
      .fill(mixed(metal, kWhite, 0.45), oval(48, 42, 27))
      .fill(faded(kInk, 0.12), oval(48, 42, 27) - oval(50, 44, 27));
  ClipNode inside = kind.sign(place);
  const QRectF size = sizeOf(inside);
  const double scale = 42 / std::max({size.width(), size.height(), 1.0});
  medal.add("", inside,
            {.x = 48 - size.center().x() * scale,
             .y = 42 - size.center().y() * scale,
             .scaleX = scale,
             .scaleY = scale});
  return medal;
}

}  // namespace

ClipNode medal(int id) {
  for (const Kind& kind : kKinds) {
    int place = 0;
    for (const auto& [from, to] : kind.ids) {
      if (id >= from && id <= to) return medalOf(kind, place + id - from);
      place += to - from + 1;
    }
  }
  return {};
}
