// What the activities page shows: a button and a poster for each activity.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

struct Activity {
  const char *title, *line;
  QColor top, low;
  std::pair<int, int> present;  // its sign: type and number; type 0 is a pet
};

constexpr int kWheel = -1;  // the type of the lucky wheel

// The order is the numbering: activity 1 is the first row. With six rows 7 shows the first again,
// so a new row also changes what the numbers beyond the end show.
const Activity kActivities[] = {
    {"CHECK IN", "A GIFT EVERY FIVE DAYS", kDusk, kViolet, {7, 36}},
    {"LUCKY WHEEL", "SPIN FOR DIAMONDS", kMoss, kMint, {kWheel, 0}},
    {"BIG MATCH", "GOLD FOR THE WINNERS", kRed, kFlame, {5, 6}},
    {"NEW PETS", "EGGS IN THE SHOP", kBlue, kSky, {0, 21}},
    {"LOVE WEEK", "ROSES FOR YOU TWO", kRose, kPink, {7, 8}},
    {"NIGHT LIGHTS", "LIGHT UP THE SKY", kInk, kDusk, {2, 5}},
};

// Needs a number of at least 1, which both callers check beforehand: 6 gives index 5, and 7 wraps
// to index 0.
const Activity& activity(int number) { return kActivities[(number - 1) % std::size(kActivities)]; }

// In a box of 50 by 50 units, as gifts are.
Sketch luckyWheel() {
  const QColor colors[] = {kCream, kRed, kCream, kSky};
  Sketch wheel;
  wheel.solid(kGold, oval(25, 25, 25));
  // A wedge opens 6.7 units to either side at 25 units from the hub, about 15 degrees, so twelve
  // of them at steps of 30 close the circle. The cut at radius 21 leaves a golden rim of 4.
  for (int i = 0; i < 12; ++i)
    wheel.fill(colors[i % 4],
               turned(polygon({{25, 25}, {18.3, 0}, {31.7, 0}}), i * 30, {25, 25}) & oval(25, 25, 21));
  return wheel.solid(kGold, oval(25, 25, 6));
}

// The village at night in the activity's colours, in a golden frame.
Sketch village(const QColor& top, const QColor& low, double width, double height) {
  Sketch poster;
  poster.solid(kLamp, box(2, 2, width - 4, height - 4, 22));
  const Path sky = box(9, 9, width - 18, height - 18, 16);
  // Each band is as high as the whole poster and the next one covers all but its top strip, so no
  // gaps can show. Dividing by 39 makes the last band exactly the low colour.
  for (int i = 0; i < 40; ++i)
    poster.fill(mixed(top, low, i / 39.0), sky & box(0, i * height / 40, width, height));
  for (int i = 0; i < 26; ++i) {
    const double x = spread(i, 20, width - 20), y = spread(i * 7, 18, height * 0.55);
    poster.fill(faded(kMoon, spread(i * 3, 0.3, 0.9)), star(x, y, spread(i * 5, 2, 6), 4, 0.3));
  }
  // A window ends 26 units below the top of its wall. With 43 units of wall it still ends 17 above
  // the lower edge, clear of the 9 that the frame takes.
  const double least = std::max(height * 0.12, 43.0);  // the frame cuts no windows
  for (int i = 0; i * 74 < width; ++i) {
    const double x = i * 74.0 - 8, top = height - spread(i, least, least + height * 0.1);
    const Path roof = polygon({{x - 7, top + 1}, {x + 63, top + 1}, {x + 28, top - 30}});
    poster.fill(faded(kInk, 0.5), sky & (box(x, top, 56, height) | roof));
    // Windows are not cut to the sky as the walls are, so those too near the sides are left out:
    // the first house starts at -8, loses its window at 4 and keeps the one at 26.
    for (const double window : {x + 12, x + 34})
      if (window > 12 && window < width - 22) poster.fill(kLamp, box(window, top + 14, 10, 12, 2));
  }
  return poster;
}

// Takes the middle of the sign and its size. Pets come in a box of 60 units and the rest in 50, so
// a gift of size 104 is scaled by 2.08. The wheel is asked for first, because -1 would pass for a
// gift's type too.
void sign(Sketch& poster, std::pair<int, int> present, double x, double y, double size) {
  poster.glow(faded(kLamp, 0.8), x, y, size * 0.95);
  const auto [type, number] = present;
  const double scale = size / (type ? 50 : 60);
  poster.add("",
             type == kWheel ? luckyWheel()
             : type         ? gift(type, number)
                            : petIcon(0, number),
             {.x = x - size / 2, .y = y - size / 2, .scaleX = scale, .scaleY = scale});
}

void title(Sketch& poster, const QString& text, double x, double y, double height,
           const QColor& color = kMoon) {
  const Path letters = words(text, x, y, height);
  poster.fill(kInk, grown(letters, height * 0.16)).fill(color, letters);
}

}  // namespace

ClipNode activityButton(int number) {
  if (number <= 0) return {};
  const Activity& shown = activity(number);
  Sketch button = village(shown.top, shown.low, 320, 170);
  sign(button, shown.present, 246, 84, 104);
  const QStringList lines = QString(shown.title).split(' ');
  for (int i = 0; i < lines.size(); ++i) title(button, lines[i], 106, 48 + i * 42, 28);
  return button;
}

ClipNode activityPoster(int number) {
  if (number <= 0) return {};
  const Activity& shown = activity(number);
  Sketch poster = village(shown.top, shown.low, 658, 542);
  sign(poster, shown.present, 329, 270, 230);
  poster.fill(mixed(shown.top, kInk, 0.3),
              box(9, 9, 640, 524, 16) & oval(329, 760, 900, 328));  // to stand on
  // The looks 2n and 2n + 1 give neighbouring numbers different pairs: 1 takes 2 and 3, 2 takes 4
  // and 5. At a scale of 2.2 the figures are 110 wide, which leaves 48 units free on both sides.
  for (int i = 0; i < 2; ++i)
    poster.add("", still(dressedFigure(i ? 9008 : 9001, neighbourLook(2 * number + i)).nodes[0], 17),
               {.x = i ? 500.0 : 48.0, .y = 208, .scaleX = 2.2, .scaleY = 2.2});
  title(poster, shown.title, 329, 52, 54);
  title(poster, shown.line, 329, 480, 24, kLamp);
  return poster;
}

ClipNode instructions(const QString& page) {
  struct Page {
    const char *name, *title, *line;
    QColor top, low;
    std::pair<int, int> present;
  };
  const Page pages[] = {{"EnterRoomPic", "COME IN", "TICKETS OPEN THE DOOR", kMoss, kMint, {3, 3}},
                        {"ModePic", "GAME MODE", "EIGHTEEN PLAYERS, ONE NIGHT", kDusk, kViolet, {1, 1}},
                        {"ComplaintPic", "FAIR PLAY", "TELL US ABOUT CHEATS", kRed, kFlame, {5, 3}}};
  // Cuts off the 6 letters in front and the 12 behind, so "Season3Introduction" leaves "3". The
  // two words cannot overlap, so a page that passes both tests is long enough for the cuts.
  const QString season =
      page.startsWith("Season") && page.endsWith("Introduction") ? page.sliced(6).chopped(12) : "";
  Page shown{"", "", "GOLD FOR THE WINNERS", kBlue, kSky, {5, 6}};
  // Has to live until the poster is drawn, because shown.title only points into it. It also hides
  // the function of that name, hence the :: in the calls below.
  const QByteArray title = "SEASON " + season.toUtf8();
  // What is not a number counts as 0 and goes on to the fixed names, where an unknown page ends as
  // an empty node.
  if (season.toInt() > 0)
    shown.title = title.constData();
  else if (const auto known = std::ranges::find(pages, page, &Page::name); known != std::end(pages))
    shown = *known;
  else
    return {};
  Sketch poster = village(shown.top, shown.low, 640, 200);
  sign(poster, shown.present, 96, 100, 130);
  ::title(poster, shown.title, 390, 50, 42);
  ::title(poster, shown.line, 390, 124, 19, kLamp);
  return poster;
}
