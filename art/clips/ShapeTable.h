#pragma once
// Recipes that are rows of a table, art/carried/<name>.tsv: a row for each shape, from below to above.
//
//   const ShapeTable& pets = ShapeTable::of("pets");
//   Sketch head = pets.sketch("Pet", "2", "Head");  // one slot; player colours become its part `Color`
//   Path skull = pets.path("Shape", "head 5");      // what rows call <head 5>
//   Path belly = pets.shape("oval 25,60 8x6 within <torso>");
//   pets.draw(head, "Thing", "hat", {.place = QTransform::fromTranslate(11, 16)});
//
// Each shape is built when it is first asked for, and kept. The first line without # names the columns:
//
// - part, name: whose shape it is. "2" also finds "2 imp", "house" also "house, 82 x 52".
// - row: [3] is the shape of row 3 of the same part and name.
// - slot, what: where it belongs; what it is, for readers.
// - colour: ink, #8d6ad8, player (#8d6ad8), its own (that of the row which led here), none (only a shape),
//   light only. Mixed: "roof + 45% ink". Faded: "ink 42%", "roof + 45% ink at 42%".
// - outline: width of the ink around it, below all rows of the slot. "own 0.9 40%": directly below it.
// - light: "1.4 at 80%" is shade, moonlight and a warm edge, that deep. Pets have "shade, edge, soft x,y
//   radius 32%", small things "plate". Or the name of a part Light, whose rows call the shape "it".
//   "without [13]": not on that shape.
// - kind: one of the shapes below. combined: several, each with its kind. same: as that shape. see: the rows
//   of that part and name, in this colour. Or the name of a part Thing, then the shape is places and sizes.
// - shape: smooth, polygon x,y x,y ...
//   arched x,y~0.1 ...: the side that ends there bulges by that share of its length
//   line, curve, leaf width: x,y x,y ...
//   brush width/start/end: x,y ...: ends as round as these shares, or pointed
//   oval x,y radius or 3x4; box x,y 3x4 r1; heart, drop, glow x,y size; star x,y radius 5 0.45
//   arc width: x,y radius 0..90, clockwise from the top; ring width: x,y radius
//   limb joint end length; letters "8" x,y height; path M x,y C x,y x,y x,y
//
// After a shape: both 25, mirrored 25, moved x,y, turned 30@x,y, sized 0.9@x,y, grown 0.5, times 5@x,y.
// Between shapes, from the left: and, without, within; what stands in ( ) comes first.
#include <QHash>
#include <QReadWriteLock>
#include <span>

#include "art/clips/Sketch.h"

struct ShapeRow {
  QString part, name, row, slot, colour, outline, light, kind, shape, where;
};

struct Dye {
  QColor color = {};
  bool isPlayers = false;  // the player may choose another one
};

// What rows leave open.
struct ShapeLook {
  QTransform place = {};                // where all of it goes; light keeps its direction
  Dye own = {};                         // for "its own"
  QHash<QString, QColor> colours = {};  // for names like roof, leaves
};

class ShapeTable {
 public:
  static const ShapeTable& of(const QString& name);
  static void forgetAll();      // they are read anew when they are next asked for, unless somebody uses them
  static QReadWriteLock inUse;  // shared by whoever draws in another thread
  explicit ShapeTable(const QString& text, const QString& name = {});

  // "2" also finds "2 imp". All rows of a part when no name is given.
  std::span<const ShapeRow> rows(const QString& part, const QString& name = {}) const;
  Path path(const ShapeRow& row) const;
  Path path(const QString& part, const QString& name, const QString& row = "1") const;
  Path shape(const QString& text) const;  // "oval 25,27 21 and <head 5>"
  Dye colour(const QString& text, const ShapeLook& look = {}) const;

  Sketch sketch(const QString& part, const QString& name, const QString& slot = {},
                const ShapeLook& look = {}) const;
  void draw(Sketch& sketch, const QString& part, const QString& name, const ShapeLook& look = {}) const;
  void draw(Sketch& sketch, const ShapeRow& row, const ShapeLook& look = {}) const;

  // "house, 82 x 52" was measured in that size, others at size 1.
  static QSizeF measureOf(const QString& name);

  QStringList faults() const;  // draws everything, and tells which rows it can't read

 private:
  struct Reader;
  struct Range {
    size_t first = 0, count = 0;
  };
  void draw(Sketch& sketch, const ShapeRow& row, const ShapeLook& look, const Path* it) const;
  void light(Sketch& sketch, const ShapeRow& row, const Path& path, const Path* it) const;
  Path read(const ShapeRow& row, const QString& text, const Path* it = nullptr) const;
  void complain(const ShapeRow& row, const QString& fault) const;

  QString name_;
  std::vector<ShapeRow> rows_;
  QHash<QString, Range> ranges_;  // by part, and by part and name
  mutable QHash<const ShapeRow*, Path> paths_;
  mutable QStringList faults_;
};
