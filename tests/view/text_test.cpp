/*
 * Checks how a TextField turns markup and plain text into lines, cursor places and painted
 * letters. The layout tests ask the field itself for its text, size and lines, while the painting
 * tests add it to a Stage and read the picture back. Two helpers do that reading: one counts the
 * pixels near a colour, the other tells in which order coloured pieces stand from the left. Where
 * a size depends on the font, the expectations compare two measurements or set a bound.
 */
#include <ctime>

#include "platform/view/Stage.h"
#include "platform/view/TextField.h"
#include "testing.h"

namespace {
// How many pixels of the stage are nearly of this colour.
int count(Stage& stage, QColor color) {
  const QImage picture = stage.picture();
  int found = 0;
  for (int y = 0; y < picture.height(); ++y)
    for (int x = 0; x < picture.width(); ++x) {
      const QColor pixel = picture.pixelColor(x, y);
      // Each channel must be less than 40 away, so 0x900000 does not count as 0xFF0101, whose red
      // is 111 higher. The condition adds 1 or 0.
      found += std::abs(pixel.red() - color.red()) < 40 && std::abs(pixel.green() - color.green()) < 40 &&
               std::abs(pixel.blue() - color.blue()) < 40;
    }
  return found;
}

// The colours of a line from the left, in the order of their middles.
QString order(Stage& stage) {
  // Pixels must match exactly here, so the blended edges of letters belong to no colour. The mean
  // x of each colour is its key and the map sorts by key: means of 40, 10 and 70 for red, green
  // and blue give "grb".
  const QImage picture = stage.picture();
  std::map<double, QChar> middles;
  for (const auto& [name, color] : {std::pair(u'r', QColor(Qt::red)), {u'g', Qt::green}, {u'b', Qt::blue}}) {
    double sum = 0, found = 0;
    for (int y = 0; y < picture.height(); ++y)
      for (int x = 0; x < picture.width(); ++x)
        if (picture.pixelColor(x, y) == color) sum += x, ++found;
    // A colour that was not painted is left out. This avoids dividing zero by zero, and the
    // shorter result matches no expected order.
    if (found > 0) middles[sum / found] = name;
  }
  QString line;
  for (const auto& [x, name] : middles) line += name;
  return line;
}
}  // namespace

TEST(TextField, MarkupLeavesItsText) {
  // Only tags break lines: a line break in the source becomes a space, and a run of blanks shrinks
  // to one. Entities are decoded once, so "&amp;amp;" ends as "&amp;", and an unknown one such as
  // "&nbsp;" stays as written. A "<" that opens no tag stays too.
  const std::pair<const char*, const char*> cases[] = {
      {"plain", "plain"},
      {"a<br>b<BR/>c\nd\r\ne\u2028f\u2029g\u0085h\vi\fj", "a\nb\nc d e f g h i j"},
      {"a   b\u3000\u2800 \u00a0c \n\n d", "a b c d"},
      {"[\u202egm\u202c] \u2066hi\u2069", "[gm] hi"},
      {"<p>first</p><p>second</p>", "first\nsecond"},
      {"before<p align='left'>in</p>after", "before\nin\nafter"},
      {"&lt;b&gt; &amp;amp; &quot;&apos; &nbsp; AT&T", "<b> &amp; \"' &nbsp; AT&T"},
      {"<u>known</u> <blink x='<br>'>unknown</blink><!-- note -->", "known unknown"},
      {"1 < 2 <3 <", "1 < 2 <3 <"},
      {"<a href='event:O'Neil'><font color='#ff0000'>O'Neil</font></a> hi", "O'Neil hi"},
      {"<a href=\"event:a\"<b>\">name</a> hi", "name hi"},
      {"<a href='event:it's>name</a> hi", "name hi"},  // a quote that never ends swallows only its tag
      {"</font></font>x<font", "x<font"},
  };
  for (const auto& [markup, text] : cases) {
    TextField field;
    field.setMarkup(markup);
    EXPECT_EQ(field.text(), text) << markup;
  }
}

TEST(TextField, PlainTextKeepsItsLinesButNotWhatTurnsIt) {
  TextField field;
  // A carriage return with its line feed is one break, a lone one or U+2028 is another, which
  // makes four lines. The direction marks vanish, but the Hebrew letter at the end stays.
  field.setText("a\r\nb\rc\u2028d\u202a\u202b\u202c\u202d\u202e\u2066\u2067\u2068\u2069e\u05d0");
  EXPECT_EQ(field.text(), "a\nb\nc\nde\u05d0");
  EXPECT_EQ(field.lineCount(), 4);
}

// Hebrew and Arabic run to the left. No name and no text of a player may take the words around it along.
TEST(TextField, PlayersWordsMoveNothingAroundThem) {
  // The three pieces are painted red, green and blue, and order is how they must stand from the
  // left. With isOwn the first letter that has a direction turns the whole line: the same "אב",
  // "MM", "-55" is "rgb" without it and "gbr" with it.
  const struct {
    const char *red, *green, *blue, *order;
    bool isOwn = false;
  } cases[] = {
      {"<bdi>אב</bdi>", "][4][", "<bdi>גד</bdi>", "rgb"},
      {"<bdi>سارة</bdi>] vote to murder", "[7]", "[<bdi>عمر</bdi>]", "rgb"},
      {"[<bdi>12345</bdi>]:", "<bdi>\u200f\u200eWerewolves</bdi>", "!", "rgb"},
      {"<bdi>אב", "Lena", "גד</bdi>", "bgr"},  // inside, the player's own direction
      {"<bdi>Lena", "אב", "5</bdi>", "rbg"},
      {"אב", "MM", "-55", "rgb"},
      {"אב", "MM", "-55", "gbr", true},
      {"MM", "אב", "-", "rgb", true},
  };
  Stage stage({900, 60});
  for (const auto& [red, green, blue, expected, isOwn] : cases) {
    TextField field({.size = 40, .isOwn = isOwn});
    stage.root.add(field);
    // A bdi may open in the red piece and close in the blue one, so it crosses the font tags. In
    // "Lena", "אב", "5" the number joins the Hebrew run and stands to its left, hence "rbg".
    const QString markup = QString(
                               "<font color='#ff0000'>%1</font><font color='#00ff00'>%2</font>"
                               "<font color='#0000ff'>%3</font>")
                               .arg(red, green, blue);
    field.setMarkup(markup);
    EXPECT_EQ(order(stage), expected) << red << green << blue;
  }
}

TEST(TextField, WhatKeepsWordsApartIsNoPartOfTheText) {
  TextField field({.size = 20}, 200), plain({.size = 20}, 200);
  field.setMarkup("[<bdi>אב</bdi>] <bdi>גד</bdi> MM and more that wraps");
  plain.setMarkup("[אב] גד MM and more that wraps");
  EXPECT_EQ(field.text(), plain.text());
  EXPECT_EQ(field.lineCount(), plain.lineCount());
  EXPECT_NEAR(field.textWidth(), plain.textWidth(), 0.1);
  // Index 8 is the first M, as "[אב] גד " takes 0 to 7. Before it the two fields order their
  // letters differently: without bdi both Hebrew words join in one run to the left.
  for (int i = 8; i < field.text().size(); ++i) {
    EXPECT_NEAR(field.cursorAt(i).x(), plain.cursorAt(i).x(), 0.1) << i;
    EXPECT_EQ(field.cursorAt(i).y(), plain.cursorAt(i).y()) << i;
    // The middle of a cursor must lead back to the index it came from.
    EXPECT_EQ(field.cursorNear(field.cursorAt(i).center()), i);
    EXPECT_EQ(field.placesOf(8, i).size(), plain.placesOf(8, i).size());
  }
}

TEST(TextField, FontTagsNestAndEnd) {
  Stage stage({600, 100});
  TextField field({.size = 40, .color = Qt::green});
  stage.root.add(field);
  // Tells whether red, blue and green show, in this order. More than 20 pixels are asked for, so a
  // few stray ones do not count.
  const auto shows = [&](const char* markup) {
    field.setMarkup(markup);
    return QList<bool>{count(stage, Qt::red) > 20, count(stage, Qt::blue) > 20, count(stage, Qt::green) > 20};
  };
  EXPECT_EQ(shows("MMM"), (QList<bool>{false, false, true}));
  // The inner tag wins while it is open, and the field's own green shows only where no tag sets a
  // colour.
  EXPECT_EQ(shows("<font color=\"#ff0000\">M<font size='30' color='#0000ff'>M</font></font>"),
            (QList<bool>{true, true, false}));
  EXPECT_EQ(shows("<font color='#0000ff'>M</font>M"), (QList<bool>{false, true, true}));
  // Neither value can be used, so the letter keeps the field's own style.
  EXPECT_EQ(shows("<font color='nonsense' size='-3'>M</font>"), (QList<bool>{false, false, true}));
  field.setMarkup("M");
  const double height = field.height();
  field.setMarkup("M<font size='80'>M</font>");
  // The largest letter sets the height of its line: 80 is twice the field's 40.
  EXPECT_EQ(field.height(), 2 * height);
  field.setMarkup("<font size='999999999'>M</font>");
  EXPECT_LT(field.height(), 1000);
  // Nothing is compared here. Painting the huge letter only has to come to an end.
  stage.picture();
}

TEST(TextField, DrawsDarkMarkupLighterOnItsGround) {
  Stage stage({200, 60});
  TextField field({.size = 40, .ground = QColor(0x0c0e3b)});
  stage.root.add(field);
  const auto isDrawnAs = [&](const char* color, QColor drawn) {
    field.setMarkup(QString("<font color='%1'>MMM</font>").arg(color));
    return count(stage, drawn) > 50;
  };
  EXPECT_TRUE(isDrawnAs("#900000", 0xFF0101)) << "4.5 times as bright as the ground, and as red";
  EXPECT_TRUE(isDrawnAs("#fee58e", 0xFEE58E)) << "can be read as it is";
  // The new style names no ground, so the same dark red is now drawn just as the markup says.
  field.setStyle({.size = 40});
  EXPECT_TRUE(isDrawnAs("#900000", 0x900000));
}

TEST(TextField, FollowsItsTextOrKeepsItsBox) {
  TextField field({.size = 20});
  field.setText("one line that is long");
  const double width = field.width(), height = field.height();
  EXPECT_EQ(field.lineCount(), 1);
  field.setText("one line that is long\nshort\n");
  // The break at the end opens a third, empty line, which counts in the height but not in the
  // width.
  EXPECT_EQ(field.lineCount(), 3);
  EXPECT_EQ(field.width(), width);
  EXPECT_EQ(field.height(), 3 * height);

  field.setText("one line that is long");
  // One unit less than the text needs forces a second line. From here on width() is that of the
  // box, and textWidth() that of the letters.
  field.setBox(width - 1);
  EXPECT_EQ(field.lineCount(), 2);
  EXPECT_EQ(field.width(), width - 1);
  EXPECT_LT(field.textWidth(), width);
  field.setStyle({.size = 20, .lineSpacing = 5});
  // The spacing lies between lines only, so two lines add it once.
  EXPECT_EQ(field.height(), 2 * height + 5);
  // There is no space to break at, so the line must break between two characters.
  field.setText("没有空格的长长的一行也会换行");
  EXPECT_EQ(field.lineCount(), 2);

  // With a height given as well, the box keeps it even when the lines need more.
  field.setBox(width / 2, height);
  EXPECT_GT(field.lineCount(), 2);
  EXPECT_EQ(field.height(), height);
  field.setSingleLine(true);
  EXPECT_EQ(field.lineCount(), 1);
  EXPECT_LE(field.textWidth(), width / 2);
}

TEST(TextField, LeavesOutTheLinesThatDoNotFit) {
  Stage stage({200, 200});
  TextField field({.size = 40}, 200, 60);
  field.setMarkup("<font color='#ff0000'>MMM</font><br><font color='#0000ff'>MMM</font>");
  stage.root.add(field);
  EXPECT_GT(count(stage, Qt::red), 50);
  EXPECT_EQ(count(stage, Qt::blue), 0);
  field.setBox(200, 104);
  EXPECT_GT(count(stage, Qt::blue), 50);
  field.setBox(200, 5);  // the first line always shows
  EXPECT_GT(count(stage, Qt::red), 50);
}

// Other players write what they like, and it must not hold up everybody's screen.
TEST(TextField, NoTextTakesLongToLayOut) {
  const std::clock_t start = std::clock();  // of this process alone, however busy the machine is
  for (const char* const piece :
       {"<bdi>\u05d0</bdi> ", "\u2019a", "<font size='9'>\u2019</font>a", "a\u4e2d", "<a", "<br>"}) {
    TextField field({}, 300);
    // Divides by the length in UTF-16 units, so each text has nearly 20,000 of them: "<a" comes
    // 10,000 times, the 13 units of the first piece 1,538 times.
    field.setMarkup(QString(piece).repeated(20'000 / QString(piece).size()));
    EXPECT_GT(field.height(), 0);
  }
  TextField field({}, 300);
  // One word of 300,000 letters has to be broken inside. More than 10,000 lines means fewer than
  // 30 letters on an average line.
  field.setText("A word " + QString(300'000, 'x') + " and another");
  EXPECT_GT(field.lineCount(), 10'000);
  // The three seconds are for all seven texts together.
  EXPECT_LT(double(std::clock() - start) / CLOCKS_PER_SEC, 3);
}

TEST(TextField, PaintsOutlineAndTint) {
  Stage stage({300, 80});
  TextField field({.size = 40, .outline = TextStyle::Outline::Thin, .outlineColor = Qt::red});
  field.setText("Word");
  field.moveTo(20, 10);
  stage.root.add(field);
  const int thin = count(stage, Qt::red);
  EXPECT_GT(thin, 100);
  field.setStyle({.size = 40, .outline = TextStyle::Outline::Soft, .outlineColor = Qt::red});
  EXPECT_GT(count(stage, Qt::red), thin);
  // The tint replaces the colours of both letters and outline, so neither red nor white may be
  // left.
  field.setTint(QColor(Qt::blue).rgb());
  EXPECT_EQ(count(stage, Qt::red), 0);
  EXPECT_EQ(count(stage, Qt::white), 0);
  EXPECT_GT(count(stage, Qt::blue), 100);
}

TEST(TextField, LettersKeepTheirShapeOnAStretchedStage) {
  Stage stage({300, 300});
  TextField text({.size = 60});
  text.setText("O");
  stage.root.add(text);
  const auto letter = [&] {
    const QImage picture = stage.picture();
    QRect seen;
    // Joining an empty rectangle with a pixel gives that pixel, so seen grows from nothing to the
    // bounds of the bright pixels.
    for (int y = 0; y < picture.height(); ++y)
      for (int x = 0; x < picture.width(); ++x)
        if (picture.pixelColor(x, y).red() > 120) seen |= QRect(x, y, 1, 1);
    return seen;
  };
  const QRect plain = letter();
  // Only the place follows the scale, not the shape: a letter with its middle at 40 moves to 60
  // and keeps its width and height.
  text.setScale(1, 1.5);
  EXPECT_NEAR(letter().width(), plain.width(), 2);
  EXPECT_NEAR(letter().height(), plain.height(), 2);
  EXPECT_NEAR(letter().center().y(), plain.center().y() * 1.5, 4);
}
