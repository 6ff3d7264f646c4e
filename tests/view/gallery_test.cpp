/*
 * Draws text fields, input fields and lists on one stage and takes pictures of them for the eye,
 * with a few checks by number. The fixture stacks parts from top to bottom, each on a panel of its
 * own size, and owns them for the length of a test. A plain picture source stands in for real
 * artwork, so no picture files are needed.
 */
#include "Screenshot.h"
#include "platform/view/InputField.h"
#include "platform/view/List.h"
#include "platform/view/ScrollText.h"
#include "testing.h"

namespace {
using Align = TextStyle::Align;
using Outline = TextStyle::Outline;

const QColor kNight(38, 50, 84), kPanel(20, 28, 50, 160);

// Gives the same bar for any name. `size` and the rectangle in `paint` must agree; the list's
// thumb is drawn from it.
class PlainPictures : public PictureSource {
  QSizeF size(const QString&, const QString&) const override { return {10, 40}; }
  void paint(QPainter& painter, const QString&, const QString&) const override {
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(255, 214, 130));
    painter.drawRoundedRect(QRectF(0, 0, 10, 40), 5, 5);
  }
};

class FriendCell : public Sprite {
 public:
  FriendCell() {
    // The plate goes in first, so that the portrait and the texts lie over it.
    for (Sprite* child : std::initializer_list<Sprite*>{&plate_, &picture_, &name_, &place_}) add(*child);
    picture_.fillCircle({60, 66}, 44, QColor(150, 170, 220));
    name_.moveTo(124, 16);
    place_.moveTo(124, 74);
  }
  // Sets both texts at each call, so nothing remains of a number shown before. Multiples of three
  // sit in a room: 3 shows "3 District-Room 12", 4 shows "Online".
  void show(int number) {
    name_.setText(QStringLiteral("Player %1 月光村").arg(number));
    place_.setText(number % 3 ? "Online" : "3 District-Room 12");
  }

 private:
  Shape plate_{700, 133, kPanel}, picture_;
  TextField name_{{.size = 38, .bold = true}}, place_{{.size = 30, .color = QColor(0xba, 0xd9, 0xff)}};
};

// Everything that shows or takes text, on one stage.
struct Gallery : testing::Test {
  // Members are destroyed in reverse order, so the parts and the background go before the stage
  // they were added to.
  Clock::ByHand clock;
  PlainPictures pictures;
  Stage stage{{720, 900}};
  Shape background{720, 900, kNight};
  std::vector<std::unique_ptr<Sprite>> parts;
  double y = 20;

  Gallery() {
    PictureSource::use(&pictures);
    stage.root.add(background);
  }
  // The source is a member of this fixture, so the global pointer has to be cleared before it
  // dies.
  ~Gallery() override { PictureSource::use(nullptr); }

  // Puts the part at the current y on a panel of equal size, then moves y on by height and gap: a
  // part 70 high at 20 sends the next to 104. The height is read here, so it must be final by now.
  // The reference stays valid as long as the fixture, which keeps the part.
  template <class Part>
  Part& put(std::unique_ptr<Part> part, double gap = 14) {
    parts.push_back(std::make_unique<Shape>(part->width(), part->height(), kPanel));
    for (Sprite* sprite : std::initializer_list<Sprite*>{parts.back().get(), part.get()}) {
      sprite->moveTo(20, y);
      stage.root.add(*sprite);
    }
    y += part->height() + gap;
    // Taken before the move, which leaves `part` empty.
    Part& result = *part;
    parts.push_back(std::move(part));
    return result;
  }
  void text(const TextStyle& style, const QString& markup, double width = 0, double height = 0) {
    auto field = std::make_unique<TextField>(style, width, height);
    // Comes before `put`, because a field without a fixed height gets its size from the text.
    field->setMarkup(markup);
    put(std::move(field));
  }

  // The same layout at every scale: a larger picture, made smaller, shows the same. In parts of 255.
  double differenceBetweenScales() {
    const QImage once = stage.picture(1);
    const QImage twice =
        stage.picture(2).scaled(once.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    double sum = 0;
    for (int row = 0; row < once.height(); ++row)
      for (int x = 0; x < once.width(); ++x)
        sum += std::abs(qGray(once.pixel(x, row)) - qGray(twice.pixel(x, row)));
    // The mean over all pixels: if a tenth of them differ by 30, the result is 3, still under the
    // limit of 4 used below.
    return sum / once.width() / once.height();
  }
};
}  // namespace

TEST_F(Gallery, Texts) {
  text({.size = 20}, "Size 20: the quick brown fox, 身份 猎人 狼人（全角）：18/18 gjpqy");
  text({.size = 30, .bold = true}, "Size 30, bold: Éclair Ångström 夜晚降临");
  text({.size = 32, .outline = Outline::Thin, .outlineColor = QColor(0x6e, 0x2d, 0x07)},
       "A thin outline 夜晚降临 12:08");
  text({.size = 32, .bold = true, .outline = Outline::Soft}, "A soft outline 夜晚降临 12:08");
  text({.size = 32,
        .align = Align::Center,
        .outline = Outline::Soft,
        .outlineColor = QColor(0xd1, 0x60, 0x39)},
       "Soft, in another colour,<br>centred 两行", 500);
  // The link's target holds an apostrophe inside an attribute quoted with apostrophes, and the
  // entity has to come out as a single sign.
  text({.size = 28},
       "<font color='#ffce25' size='32'>Anna</font> says to <a href='event:O'Neil'><font "
       "color='#9dfcfb'>O'Neil</font>"
       "</a>: 今天晚上我们要投票，大家都准备好了吗？ A long line wraps at the width &amp; goes on.",
       600);
  text({.size = 28}, "A box of a fixed height leaves out the lines that do not fit into it any more", 400,
       80);
  text({.size = 28, .align = Align::Right, .lineSpacing = 5}, "Aligned right<br>with line spacing", 400);
  screenshot(stage, "texts");
  EXPECT_LT(differenceBetweenScales(), 4);
}

TEST_F(Gallery, Inputs) {
  const auto input = [this](const TextStyle& style, double width, double height) -> InputField& {
    return put(std::make_unique<InputField>(style, width, height));
  };
  input({.size = 40}, 335, 70).setText("Moonlit village at night");
  InputField& password = input({.size = 40}, 335, 70);
  password.setMasked(true);
  password.setText("password");
  input({.size = 30}, 335, 50).setPlaceholder("Nickname or ID 昵称");
  input({.size = 36, .bold = true, .align = Align::Center}, 260, 50).setText("123456");
  InputField& composing = input({.size = 30}, 600, 50);
  composing.setText("An input method writes ");
  composing.takeFocus();
  // Text still being composed, not yet committed. The picture is taken before another field gets
  // the focus, since that ends the composing.
  QInputMethodEvent event("zhong", {});
  stage.focus()->compose(event);
  screenshot(stage, "composing");
  InputField& notes = input({.size = 30}, 600, 160);
  notes.setSeveralLines(true);
  notes.setText("Several lines wrap at the width, 大家都准备好了吗？\nand may be selected.");
  notes.takeFocus();
  notes.select(20, 50);
  screenshot(stage, "inputs");
  // Losing the focus to the notes must keep the unfinished syllables as ordinary text.
  EXPECT_EQ(composing.text(), "An input method writes zhong");
}

TEST_F(Gallery, Lists) {
  auto& friends = put(std::make_unique<List<FriendCell>>(700, 560, ItemList::Arrangement{.gapY = 2}));
  // A cell and its gap take 135, so about four of the 2000 friends fit into 560.
  friends.setThumb("any", "Thumb");
  std::vector<int> numbers(2000);
  for (int i = 0; i < 2000; ++i) numbers[i] = i + 1;
  friends.replaceAll(std::move(numbers));
  auto& chat = put(std::make_unique<ScrollText>(TextStyle{.size = 32}, 695, 260, 31));
  for (int i = 1; i <= 40; ++i)
    chat.addLine(
        QStringLiteral("<font color='#ffce25'>Player %1</font>: 大家好, a line that may wrap").arg(i));
  // The point lies in the friends' list, which reaches from 20 to 580; the chat begins at 594 and
  // must not take the wheel.
  stage.wheel({100, 100}, -8);
  clock.advance(300);
  screenshot(stage, "lists");
  // More than two cells of 135 have to have passed by.
  EXPECT_GT(friends.position(), 300);
}
