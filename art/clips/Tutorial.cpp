// The tutorial: a few pages that turn by themselves, with a way out from the first moment and a start button
// at the end.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

// Figures are placed around this middle in put() calls and captions, and the background is widened
// around it, so a change here shifts the pages and their text together.
constexpr double kMiddle = 360;
constexpr double kHeight = 1760;  // the highest screens; all that matters stands in the upper 1280
constexpr double kAside = 800;    // as wide as the broadest screens: where pages come from and go to
constexpr int kPage = 132;        // frames

// Plays its part again and again while its page is shown.
ClipNode actor(int motion, const QString& wear) {
  ClipNode figure = dressedFigure(motion, wear);
  // Only the direct children of the figure are changed here; nodes further down keep their own
  // lastFrame.
  for (ClipNode& avatar : figure.nodes) avatar.lastFrame = 0;
  return figure;
}

ClipNode role(int number, int neighbour, int motion = 1) {
  // The role is one more item at the end of the wear list: role(1, 0) wears neighbourLook(0)
  // followed by ",Role_1".
  return actor(motion, QString("%1,Role_%2").arg(neighbourLook(neighbour)).arg(number));
}

Sketch page(const QStringList& lines) {
  Sketch page;
  page.outline = 3;
  // The panel grows by 52 for each line, the same step as the text below. Two lines give a height
  // of 194 and a lower edge at 1114, which leaves room for the start button, whose upper edge is
  // at 1145 on the last page.
  page.solid(kNight, box(40, 920, 640, 90.0 + lines.size() * 52, 30));
  for (int i = 0; i < lines.size(); ++i) page.fill(kMoon, words(lines[i], kMiddle, 978 + i * 52, 23));
  return page;
}

void put(Sketch& page, const ClipNode& who, double x, double y, double size) {
  // The figure's own point (25, 108) lands on (x, y) whatever its size. At size 3 and (240, 870)
  // the part is moved to (165, 546).
  page.add("", who, {.x = x - 25 * size, .y = y - 108 * size, .scaleX = size, .scaleY = size});
}

std::vector<Sketch> pages() {
  std::vector<Sketch> all;
  Sketch village = page({"Eighteen neighbours", "live in a quiet village."});
  for (int i = 0; i < 5; ++i)
    put(village, actor(i == 2 ? 9017 : 1, neighbourLook(i)), 100 + i * 130, i % 2 ? 830 : 870, 2.1);
  all.push_back(village);

  Sketch wolves = page({"But some of them", "are werewolves!"});
  put(wolves, role(1, 0, 9013), 240, 870, 3);
  put(wolves, role(1, 3, 9025), 480, 870, 3);
  all.push_back(wolves);

  Sketch night = page({"Every night they choose a victim.", "Touch a neighbour to act."});
  put(night, actor(301, neighbourLook(4)), kMiddle, 870, 3.2);
  all.push_back(night);

  Sketch roles = page({"Hunters look for them, doctors heal,", "but snipers help the wolves.",
                       "Your card tells who you are."});
  for (int i = 0; i < 4; ++i) put(roles, role(i + 2, i), 110 + i * 166, 860, 2.5);
  all.push_back(roles);

  Sketch vote = page({"By day everybody talks,", "and then you vote: who is it?"});
  put(vote, actor(9022, neighbourLook(0)), 160, 870, 2.5);
  put(vote, actor(101, neighbourLook(3)), kMiddle, 870, 2.8);
  put(vote, actor(9003, neighbourLook(1)), 570, 870, 2.5);
  all.push_back(vote);

  Sketch end = page({"The village wins when the last", "wolf is gone. Good luck!"});
  for (int i = 0; i < 3; ++i) put(end, actor(9001, neighbourLook(i)), 170 + i * 190, 860, 2.6);
  all.push_back(end);
  return all;
}

ClipNode button(const QString& caption, const QColor& color, double width, double height) {
  Sketch button;
  button.outline = 3;
  button.solid(color, box(-width / 2, -height / 2, width, height, height / 2.6));
  return button.fill(kInk, words(caption, 0, -height * 0.2, height * 0.38));
}

}  // namespace

ClipNode tutorial() {
  Sketch movie;
  const double broader = kAside / (2 * kMiddle);
  // The scale is 800 / 720 = 1.11, so the scene is asked for 1584 units of height to come out at
  // 1760 again. With x at -40 it reaches as far beyond the middle on both sides.
  movie.add("", scene(1, true, kHeight / broader),
            {.x = kMiddle - kAside / 2, .scaleX = broader, .scaleY = broader});
  const std::vector<Sketch> all = pages();
  for (int i = 0; i < int(all.size()); ++i) {
    const int start = 2 + i * kPage;
    // Changes count from the place where the page was added. Page 0 is brought to 0 by frame 2,
    // while later ones wait hidden at 800 and slide in during 14 frames from frame 134, 266 and so
    // on.
    Sketch::Movement turned = movie.add("", all[i], {.x = kAside, .visible = i == 0})
                                  .to(start, {.x = i ? 0.0 : -kAside})
                                  .to(start + 14, {.x = -kAside}, QEasingCurve::OutCubic);
    // A page leaves on the frame on which the next one starts, so one seems to push the other. The
    // last page gets no such keys and stays.
    if (i + 1 < int(all.size()))
      turned.to(start + kPage, {.x = -kAside})
          .to(start + kPage + 14, {.x = -2 * kAside}, QEasingCurve::OutCubic)
          .hide(start + kPage + 15);
    movie.fill(kInk, Path());
  }
  // With six pages this is frame 692, thirty frames after the last page began to move in. The
  // button then grows from a tenth of its size, as 0.1 times 10 is 1.
  const int end = 2 + int(all.size() - 1) * kPage + 30;
  ClipNode start = button("START", kLamp, 320, 110);
  start.onTouch = "ClickKaiShi";
  movie.add("KaiShiBtn", start, {.x = kMiddle, .y = 1200, .scaleX = 0.1, .scaleY = 0.1, .visible = false})
      .to(end)
      .to(end + 12, {.scaleX = 10, .scaleY = 10}, QEasingCurve::OutBack);
  movie.add("TuiChuJiaoXueBtn", button("SKIP", kSteel, 150, 66), {.x = 620, .y = 60});
  // The length must be read after the movements are added, because they make the clip longer.
  movie.lastFrame = movie.frames;
  return movie;
}
