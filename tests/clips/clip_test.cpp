/*
 * Takes small clip trees from ClipNode through signed bytes to a living Clip, then checks frames,
 * bounds, children and painted pixels. clipOf() does this in one call, while Waiting keeps the
 * answer of Clip::decode, which comes only when the clock is advanced, even if by 0. Tests of
 * timing move a Clock::ByHand, so frames can be worked out at 24 a second. Clips that sleep or are
 * hidden are compared with a twin of the same tree. The last tests feed ClipFile::read with
 * damaged, random and oversized files.
 */
#include <random>

#include "SigningKey.h"
#include "decoded.h"
#include "platform/core/Signature.h"
#include "platform/view/Shape.h"
#include "platform/view/Stage.h"
#include "testing.h"

namespace {

ClipNode::Figure square(double size, QColor color) {
  QPainterPath path;
  path.addRect(0, 0, size, size);
  return {path, color};
}

// An arm with a slot that moves from x 0 to 20 over eleven frames, and a hand that can be tinted.
ClipNode arm() {
  QImage glow(2, 2, QImage::Format_ARGB32_Premultiplied);
  glow.fill(Qt::green);
  ClipNode root{.name = "Arm", .drawing = {square(4, Qt::red)}, .frames = 11};
  // Values between two keys are interpolated: frame 6 is halfway from 1 to 11, which gives x 10
  // and alpha 0.75.
  root.nodes.push_back({.name = "Slot", .keys = {{}, {.frame = 11, .x = 20, .alpha = 0.5}}});
  root.nodes.push_back({.name = "Hand", .nodes = {{.name = "Color", .drawing = {square(8, Qt::blue)}}}});
  // Glow has to stay the last node: the next line reaches it with back(), and StandsHostileBytes
  // drops it with pop_back(). At x 90 and 2 wide it sets the right edge of the arm, 92.
  root.nodes.push_back({.name = "Glow", .drawing = {square(2, {})}, .keys = {{.x = 90}}});
  root.nodes.back().drawing[0].picture = glow;
  return root;
}

// Passes itself to Clip::decode as the owner, because the callback writes through this. An answer
// that came after the object is gone would write into dead memory, which is what the short-lived
// one below tries out.
struct Waiting : Notifier {
  std::unique_ptr<Clip> clip;
  int answers = 0;

  void decode(const QByteArray& file) {
    Clip::decode(file, this, [this](std::unique_ptr<Clip> decoded) {
      clip = std::move(decoded);
      ++answers;
    });
  }
};

std::unique_ptr<Clip> clipOf(const ClipNode& node) { return decoded(ClipFile::write(node, SIGNING_KEY)); }

}  // namespace

TEST(Clip, ComesLaterAndAsItWasWritten) {
  Clock::ByHand time;
  const QByteArray file = ClipFile::write(arm(), SIGNING_KEY);
  Waiting waiting;
  waiting.decode(file);
  {
    Waiting gone;
    gone.decode(file);
  }
  EXPECT_EQ(waiting.answers, 0);
  time.advance(0);
  ASSERT_TRUE(waiting.clip);
  Clip& clip = *waiting.clip;
  clip.stopAt(6);
  EXPECT_EQ(clip.frameCount(), 11);
  EXPECT_EQ(clip.child("Slot")->x(), 10);
  EXPECT_EQ(clip.child("Slot")->alpha(), 0.75);
  EXPECT_EQ(clip.bounds(), QRectF(0, 0, 92, 8));
  // A path names each step from the top, so a bare name does not find a deeper node, and one
  // unknown step fails the whole path.
  EXPECT_FALSE(clip.child("Color"));
  EXPECT_FALSE(clip.child("Hand/Nail/Color"));

  Stage stage({100, 100});
  stage.root.add(clip);
  EXPECT_EQ(stage.picture().pixelColor(6, 6), QColor(Qt::blue));
  EXPECT_EQ(stage.picture().pixelColor(91, 1), QColor(Qt::green));
  clip.child("Hand/Color")->setTint(qRgb(250, 200, 0));
  EXPECT_EQ(stage.picture().pixelColor(6, 6), QColor(250, 200, 0));

  waiting.decode(file);
  // This answer replaces waiting.clip and so destroys the first clip while it is on the stage. The
  // reference clip must not be used from here on.
  time.advance(0);
  EXPECT_EQ(waiting.answers, 2);
  EXPECT_FALSE(stage.root.has(*waiting.clip));  // a fresh tree
}

TEST(Clip, PartsStayInOtherClipsWhenTheirOwnHasEnded) {
  const auto body = clipOf(arm());
  auto clothes = clipOf(arm());
  const auto slot = body->child("Slot");
  Shape gift(3, 3, Qt::white);
  // The slot takes over a part that another clip made. From now on the part has to live as long as
  // the slot shows it, though clothes goes first.
  slot->add(*clothes->child("Hand"));
  slot->add(gift);
  EXPECT_TRUE(clothes->child("Hand"));  // still known there
  clothes->stopAt(11);                  // and no longer moved by it
  clothes.reset();
  ASSERT_EQ(slot->children().size(), 2u);
  EXPECT_EQ(slot->bounds(), QRectF(0, 0, 8, 8));

  // The other way round: what is kept outlives the clip that showed it.
  auto sleeves = clipOf(arm());
  const auto hand = sleeves->child("Hand");
  {
    const auto oldMotion = clipOf(arm());
    oldMotion->child("Slot")->add(*hand);
  }
  EXPECT_EQ(hand->parent(), nullptr);
  slot->add(*hand);
  slot->removeAll();
  sleeves.reset();
  EXPECT_EQ(hand->bounds(), QRectF(0, 0, 8, 8));
}

TEST(Clip, PlaysByItselfToItsEnd) {
  struct Case {
    int frames, lastFrame, after, frame;
    bool isPlaying;
  };
  // With lastFrame 0 a clip goes round: 6 steps through 4 frames lead to 6 % 4 + 1 = 3. With a
  // last frame it stops there and reports its end once, even when more frames follow, as with 2 of
  // 4. A clip of one frame does not count as playing and reports no end.
  for (const Case& c : {Case{4, 0, 3, 4, true}, Case{4, 0, 6, 3, true}, Case{4, 4, 9, 4, false},
                        Case{4, 2, 9, 2, false}, Case{1, 0, 9, 1, false}}) {
    SCOPED_TRACE(testing::Message() << c.frames << " frames, ends at " << c.lastFrame << ", after "
                                    << c.after);
    Clock::ByHand time;
    Waiting waiting;
    ClipNode outer;
    outer.nodes.push_back({.name = "Inner", .frames = c.frames, .lastFrame = c.lastFrame});
    waiting.decode(ClipFile::write(outer, SIGNING_KEY));
    time.advance(0);
    const auto inner = waiting.clip->child("Inner");
    int ends = 0;
    inner->listen(Clip::kEnded, &waiting, [&ends] { ++ends; });
    time.advance(c.after * 1000 / 24);  // three frames take 125 ms, whenever they begin
    EXPECT_EQ(inner->frame(), c.frame);
    EXPECT_EQ(inner->isPlaying(), c.isPlaying);
    EXPECT_EQ(ends, c.lastFrame ? 1 : 0);
  }
}

// A clip sleeps while it looks the same. Nobody may notice.
TEST(Clip, ChangesOnTimeAfterFramesThatLookTheSame) {
  // Lid is shown by its key at 6 and hidden again by that at 8. Tear stands still up to 9 and then
  // moves to y 4 at 11.
  ClipNode root{.frames = 12};
  root.nodes.push_back(
      {.name = "Lid", .keys = {{.visible = false}, {.frame = 6}, {.frame = 8, .visible = false}}});
  root.nodes.push_back({.name = "Tear", .keys = {{}, {.frame = 9}, {.frame = 11, .y = 4}}});
  const auto playing = clipOf(root), stopped = clipOf(root);
  Clock::ByHand time;
  playing->playFrom(1);
  const qint64 start = Clock::frame();
  // A step of 25 ms is shorter than a frame of about 41.7 ms, so some steps bring no new frame.
  // All 79 make 1975 ms, nearly four rounds.
  for (int passed = 1; passed < 80; ++passed) {
    time.advance(25);
    // Stopping and playing on in the same instant must not shift the count, which is still
    // reckoned from start.
    if (passed == 17) playing->stop();
    if (passed == 17) playing->play();
    EXPECT_EQ(playing->frame(), (Clock::frame() - start) % 12 + 1);
    stopped->stopAt(playing->frame());
    EXPECT_EQ(playing->child("Lid")->isVisible(), stopped->child("Lid")->isVisible()) << playing->frame();
    EXPECT_EQ(playing->child("Tear")->y(), stopped->child("Tear")->y()) << playing->frame();
  }
}

// Where nobody sees a clip it takes no time, and nobody may notice when it is uncovered.
TEST(Clip, RestsWhileItIsHidden) {
  // One round takes 500 ms. The other clip reaches frame 90 after 89 steps, about 3708 ms: later
  // than the 3300 ms that pass before ends is first checked, and earlier than the 4300 ms at the
  // second check.
  ClipNode round{.frames = 12}, once{.frames = 90, .lastFrame = 90};
  round.nodes.push_back({.drawing = {square(4, Qt::red)}, .keys = {{}, {.frame = 12, .x = 30}}});
  once.nodes.push_back(
      {.drawing = {square(4, Qt::blue)}, .keys = {{.y = 9}, {.frame = 90, .x = 30, .y = 9}}});
  struct Case {
    const char* how;
    std::function<void(Stage&, Sprite&screen, Sprite&page)> hide, uncover;
  };
  Clip hand;
  const Case cases[] = {
      {"under a page", [](Stage& stage, Sprite&, Sprite& page) { stage.root.add(page); },
       [](Stage&, Sprite&, Sprite& page) { page.removeFromParent(); }},
      {"under a page that fades", [](Stage& stage, Sprite&, Sprite& page) { stage.root.add(page); },
       [](Stage&, Sprite&, Sprite& page) { page.setAlpha(0); }},
      {"invisible", [](Stage&, Sprite& screen, Sprite&) { screen.setVisible(false); },
       [](Stage&, Sprite& screen, Sprite&) { screen.setVisible(true); }},
      {"invisible in another clip",
       [&hand](Stage& stage, Sprite& screen, Sprite&) {
         stage.root.add(hand);
         hand.add(screen);
         screen.setVisible(false);
       },
       [](Stage&, Sprite& screen, Sprite&) { screen.setVisible(true); }},
      {"off the stage", [](Stage& stage, Sprite& screen, Sprite&) { stage.root.remove(screen); },
       [](Stage& stage, Sprite& screen, Sprite&) { stage.root.add(screen); }},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.how);
    const auto hidden = clipOf(round), ending = clipOf(once), seen = clipOf(round), end = clipOf(once);
    Clock::ByHand time;
    Stage stage({40, 20}), other({40, 20});
    Sprite screen;
    Shape page(40, 20, Qt::green), ground(40, 20, Qt::gray), otherGround(40, 20, Qt::gray);
    stage.root.add(screen);
    screen.add({ground, *hidden, *ending});
    other.root.add({otherGround, *seen, *end});
    for (Clip* clip : {hidden.get(), ending.get(), seen.get(), end.get()}) clip->playFrom(1);
    int ends = 0, changes = 0;
    ending->listen(Clip::kEnded, &screen, [&ends] { ++ends; });
    EXPECT_EQ(stage.picture(), other.picture());

    c.hide(stage, screen, page);
    time.advance(500);
    // The damage of the hiding itself is taken before onChange begins to count, so that only
    // repaints asked for by hidden clips would show up.
    stage.takeDamage();
    time.advance(500);
    stage.takeDamage();
    stage.onChange = [&changes] { ++changes; };
    time.advance(2000);
    EXPECT_EQ(changes, 0);
    // No change was reported, yet the frames have to be right: after 3000 ms, or 72 steps, these
    // are 1 and 73.
    EXPECT_EQ(hidden->frame(), seen->frame());
    EXPECT_EQ(ending->frame(), end->frame());

    c.uncover(stage, screen, page);
    EXPECT_EQ(stage.picture(), other.picture());
    stage.takeDamage();
    time.advance(300);
    EXPECT_EQ(stage.picture(), other.picture());
    // The end falls into the time after this call and must still be reported, once.
    c.hide(stage, screen, page);
    stage.takeDamage();
    EXPECT_EQ(ends, 0);
    time.advance(1000);
    EXPECT_EQ(ends, 1);
  }
}

// Screens have panels of their own, which lie beside the figures or are covered without them.
TEST(Clip, GoesOnBesideWhatIsCovered) {
  ClipNode round{.frames = 12};
  round.nodes.push_back({.drawing = {square(4, Qt::red)}, .keys = {{}, {.frame = 12, .x = 30}}});
  const auto clip = clipOf(round);
  Clock::ByHand time;
  Stage stage({40, 20});
  Shape ground(40, 20, Qt::gray), panel(40, 10, Qt::blue), cover(40, 10, Qt::green);
  panel.moveTo(0, 10);
  cover.moveTo(0, 10);
  // Tells whether the square still moves on the stage. 500 ms is a whole round, and 200 ms more is
  // four or five frames, so it has to lie at another x.
  const auto moves = [&] {
    stage.takeDamage();
    time.advance(500);
    stage.takeDamage();
    const QImage before = stage.picture();
    time.advance(200);
    return stage.picture() != before;
  };
  stage.root.add({ground, *clip, panel});
  clip->playFrom(1);
  EXPECT_TRUE(moves()) << "beside a panel";
  // The panel is now below the clip in order and is itself covered. Both panel and cover begin at
  // y 10, while the square ends at 4.
  stage.root.add({ground, panel, *clip, cover});
  EXPECT_TRUE(moves()) << "over a covered panel";
}

TEST(Clip, OrderChangesAndStillFramesRepaintNothing) {
  ClipNode root{.frames = 9};
  root.nodes.push_back(
      {.name = "A", .drawing = {square(9, Qt::red)}, .keys = {{}, {.frame = 5, .order = 2}}});
  // B keeps order 1 while A goes from 0 to 2 at frame 5, so red passes from below blue to above
  // it. Both squares cover the point (5, 5).
  root.nodes.push_back({.name = "B", .drawing = {square(9, Qt::blue)}, .keys = {{.order = 1}}});
  const auto clip = clipOf(root);
  Shape gift(2, 2, Qt::white);
  clip->add(gift);
  Stage stage({20, 20});
  stage.root.add(*clip);
  clip->stopAt(1);
  EXPECT_EQ(stage.picture().pixelColor(5, 5), QColor(Qt::blue));
  clip->stopAt(5);
  EXPECT_EQ(stage.picture().pixelColor(5, 5), QColor(Qt::red));
  EXPECT_EQ(clip->children().back(), &gift);

  QImage screen(20, 20, QImage::Format_RGB32);
  QPainter painter(&screen);
  // Taking the damage and painting the whole screen leaves nothing open, so anything that
  // stopAt(8) changes would show as new damage. No key comes after frame 5, hence there must be
  // none.
  stage.takeDamage();
  stage.paint(painter, screen.size(), screen.rect());
  clip->stopAt(8);
  EXPECT_TRUE(stage.takeDamage().isEmpty());
}

// Clips keep pictures of their parts while these stay the same. Nobody may notice.
TEST(Clip, LooksTheSameFromKeptPictures) {
  Stage stage({60, 60});
  const auto clip = clipOf(arm()), clothes = clipOf(arm());
  stage.root.add(*clip);
  clip->stopAt(1);
  // The changes add up, so their order matters. Slot draws nothing of its own, and stopAt(4) is
  // visible only because a Hand was put there before: it moves 3/10 of the way, to x 6 and alpha
  // 0.85.
  const std::function<void(Clip&)> changes[] = {
      [](Clip& clip) { clip.moveTo(3, 5); },
      [](Clip& clip) { clip.child("Hand/Color")->setTint(qRgb(9, 200, 30)); },
      [](Clip& clip) { clip.child("Hand/Color")->moveTo(4, 1); },
      [](Clip& clip) { clip.setScale(3); },
      [](Clip& clip) { clip.child("Hand")->setVisible(false); },
      [&](Clip& clip) { clip.child("Slot")->add(*clothes->child("Hand")); },
      [](Clip& clip) { clip.stopAt(4); },
      [](Clip& clip) { clip.child("Slot")->removeAll(); },
  };
  for (const auto& change : changes) {
    QImage before;
    for (int paints = 0; paints < 3; ++paints) before = stage.picture();
    change(*clip);
    const QImage first = stage.picture();
    EXPECT_NE(first, before) << "change " << &change - changes;
    for (int paints = 0; paints < 3; ++paints)
      EXPECT_EQ(stage.picture(), first) << "change " << &change - changes << ", paint " << paints;
  }
}

TEST(ClipFile, RefusesWhatIsNotOurs) {
  const QByteArray file = ClipFile::write(arm(), SIGNING_KEY);
  const auto known = ClipFile::read(file);
  ASSERT_TRUE(known);
  EXPECT_EQ(ClipFile::read(file), known);  // no second copy in memory
  for (qsizetype i = 0; i < file.size(); i += 7) {
    QByteArray changed = file;
    // Flipping a bit makes sure that the byte really differs, whatever it was.
    changed[i] = char(changed[i] ^ 16);
    EXPECT_FALSE(ClipFile::read(changed)) << i;
  }
  EXPECT_FALSE(ClipFile::read({}));
  EXPECT_FALSE(ClipFile::read(file.left(file.size() - 1)));
}

// Even what carries our signature cannot harm: the reader has its own measures.
TEST(ClipFile, StandsHostileBytes) {
  ClipNode node = arm();
  node.nodes.pop_back();  // the picture: its decoder is not ours
  const QByteArray payload = ClipFile::write(node, SIGNING_KEY).mid(Signature::kSize);
  const int header = int(payload.indexOf('\n')) + 1;
  std::mt19937 random(1);
  Stage stage({50, 50});
  int read = 0;
  for (int round = 0; round < 3000; ++round) {
    QByteArray hostile = payload;
    for (int changes = 1 + int(random() % 4); changes > 0; --changes)
      hostile[header + random() % (hostile.size() - header)] = char(random());
    if (round % 5 == 0) hostile.truncate(random() % hostile.size());
    if (round % 7 == 0)
      for (qsizetype i = header; i < hostile.size(); ++i) hostile[i] = char(random());
    // Signed anew after the damage, or the signature check would refuse the bytes before the
    // reader gets to parse them.
    const auto changed = ClipFile::read(Signature::sign(hostile, SIGNING_KEY) + hostile);
    if (!changed) continue;
    ++read;
    const auto clip = clipOf(*changed);
    if (!clip) continue;
    stage.root.add(*clip);
    for (int frame : {1, 6, 11}) {
      clip->stopAt(frame);
      stage.picture();
    }
  }
  // If nearly all files were refused, the painting above would hardly be tried.
  EXPECT_GT(read, 100);

  // All three carry a valid signature, so the refusal has to come from their content: 51 nodes
  // inside one another, 10,000 side by side, and a position that is not a number.
  ClipNode deep, wide;
  for (int i = 0; i < 50; ++i) deep = ClipNode{.nodes = {deep}};
  wide.nodes.resize(10'000);
  ClipNode lost{.keys = {{.x = std::numeric_limits<double>::quiet_NaN()}}};
  for (const ClipNode& node : {deep, wide, lost})
    EXPECT_FALSE(ClipFile::read(ClipFile::write(node, SIGNING_KEY)));
}
