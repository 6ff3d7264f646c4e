// Tables of shapes are read as they are written.
#include <QDir>

#include "art/clips/ShapeTable.h"
#include "testing.h"

namespace {

TEST(Shapes, EveryRowOfEveryTableCanBeRead) {
  for (const QString& file : QDir(":/").entryList({"*.tsv"})) {
    QFile table(":/" + file);
    ASSERT_TRUE(table.open(QIODevice::ReadOnly));
    const QString text = QString::fromUtf8(table.readAll());
    // Tables without these two columns hold no shapes and would be misread by ShapeTable.
    if (!text.contains("\tkind\tshape")) continue;
    EXPECT_EQ(ShapeTable(text, file).faults().join('\n').toStdString(), "");
  }
}

TEST(Shapes, AreWhereTheirWordsPutThem) {
  // The torso covers 20 to 30 both ways with its middle at 25,25. The cases below that name it
  // change this square.
  const ShapeTable table(
      "# a comment\n"
      "part\tname\trow\tcolour\tkind\tshape\n"
      "Shape\ttorso\t1\tnone\tbox\t20,20 10x10\n");
  // One point inside and one outside pin down each form. A ring of width 2 on radius 10 covers 9
  // to 11, so 0,10 is in and 0,8 is out. A torso sized 2x1 from 20,20 reaches x 40 but still ends
  // at y 30, so 35,25 is in and 25,35 is out. In the case with "within", 22.5 is inside thanks to
  // the move by 1, because the first box ends at x 22.
  const struct {
    const char* shape;
    QPointF inside, outside;
  } kCases[] = {
      {"smooth 0,0 10,0 10,10 0,10", {5, -1}, {-3, -3}},
      {"arched 0,0 10,0~0.3 10,10 0,10", {5, -2}, {5, -4}},
      {"arched 0,10 10,10~0.3 10,0 0,0", {5, 12}, {5, 14}},
      {"line 2: 0,0 10,0 10,10", {10.5, 5}, {5, 2}},
      {"brush 4: 0,0 10,0 20,0", {10, 1.8}, {1, 1.2}},
      {"brush 4/1/0: 0,0 10,0 20,0", {1, 1.5}, {19, 1.5}},
      {"oval 0,0 3x5", {0, 4.5}, {4.5, 0}},
      {"arc 2: 0,0 10 0..90", {7, -7}, {-7, -7}},
      {"ring 2: 0,0 10", {0, 10}, {0, 8}},
      {"limb 4 2 10", {3, 0}, {3, 10}},
      {"limb 2 4 10", {3, 10}, {3, 0}},
      {"letters \"8\" 25,10 10", {25, 15}, {25, 8}},
      {"path M 0,0 C 0,10 10,10 10,0", {5, 5}, {5, 9}},
      {"<torso> both 35", {42, 25}, {35, 25}},
      {"<torso> turned 90@30,30", {35, 25}, {25, 25}},
      {"<torso> sized 2x1@20,20", {35, 25}, {25, 35}},
      {"<torso> grown 3", {25, 32}, {25, 34}},
      {"<torso> times 4@40,25", {55, 25}, {40, 25}},
      {"<torso> without box 0,0 25x50", {27, 25}, {22, 25}},
      {"<torso> within (box 0,0 22x50 and box 28,0 9x50) moved 1,0", {22.5, 25}, {25, 25}},
      {"oval 5,5 2 and <torso> without <torso>", {5, 5}, {25, 25}},
  };
  for (const auto& [shape, inside, outside] : kCases) {
    EXPECT_TRUE(table.shape(shape).contains(inside)) << shape;
    EXPECT_FALSE(table.shape(shape).contains(outside)) << shape;
  }
}

// A fault must begin with table, part, name and row, so that its writer finds the place. The last
// entry holds three rows, in which row 1 of Hat 2 comes a second time after a Coat.
TEST(Shapes, ARowThatMakesNoSenseIsNamed) {
  for (const char* row :
       {"#ff0000\tovel\t1,1 3", "#ff0000\toval\t1 3", "#ff0000\tcombined\t[2] and [1]",
        "#ff0000\tbox\t1,1 3x3 r1 blue", "#ff0000\tsame\t<hat>", "#ff0000\tcombined\t(oval 1,1 3",
        "reddish\toval\t1,1 3", "#ff0000\tsee\tHat 3",
        "#ff0000\toval\t1,1 3\nCoat\t2\t1\tink\toval\t1,1 3\nHat\t2\t1\tink\toval\t1,1 3"}) {
    const ShapeTable table(QString("part\tname\trow\tcolour\tkind\tshape\nHat\t2\t1\t") + row, "hats");
    EXPECT_THAT(table.faults().join('\n').toStdString(), testing::StartsWith("hats: Hat 2 [1]: ")) << row;
  }
}

TEST(Shapes, PlayerColoursLieBelowLaterRowsAndOutlinesBelowAll) {
  const ShapeTable table(
      "part\tname\trow\tslot\tcolour\toutline\tlight\tkind\tshape\n"
      "Hat\t2 top hat\t1\tTop\tink\t\t\tbox\t0,0 20x20\n"
      "Hat\t2 top hat\t2\tTop\tplayer (#ff0000)\t1\t1\tbox\t0,0 10x10\n"
      "Hat\t2 top hat\t3\tTop\t#00ff00\t\t\toval\t5,5 2\n"
      "Hat\t2 top hat\t4\tBrim\t#00ff00\t\t\toval\t5,5 2\n");
  // Row 4 belongs to the slot Brim and must stay out of this sketch.
  const Sketch hat = table.sketch("Hat", "2", "Top");
  ASSERT_EQ(hat.drawing.size(), 2);  // the outline, then what lies below the colour
  // The outline of 1 widens the 10x10 box of the player's colour by 1 on every side, which gives
  // 12x12 from -1,-1.
  EXPECT_EQ(hat.drawing[0].path.boundingRect().toRect(), QRect(-1, -1, 12, 12));
  ASSERT_EQ(hat.nodes.size(), 2);
  EXPECT_EQ(hat.nodes[0].name, "Color");
  // The colour in brackets is what the player's part shows until another is set.
  EXPECT_EQ(hat.nodes[0].drawing[0].color, QColor(Qt::red));
  // Row 3 follows the player's colour, so it needs a node of its own above it. In the common
  // drawing it would be covered.
  EXPECT_EQ(hat.nodes[1].drawing.back().color, QColor(Qt::green));
}

}  // namespace
