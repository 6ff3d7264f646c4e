#pragma once
// What a figure is made of: its twenty parts, and the colours of clothes. A part is a file of the content
// server with named clips, each of which goes into a slot of the figure's motion. The bag, the shop and the
// figure string name the parts by the same types.
#include <QList>
#include <QString>
#include <optional>

struct RenWuPart {
  struct Piece {
    QString clip, slot;  // the slot may be a path
  };
  // What becomes of a part when a gift gives the figure another shape. A pig and dung have none at all.
  enum Magic {
    Stays,
    OwnGoes,     // the thunder god wears only what belongs to his role
    Goes,        // the thunder god has none
    AlwaysGoes,  // nobody under any magic has one
    Turns,       // the thunder god has one of his own
  };

  QString type;
  QList<Piece> pieces = {};  // none: the whole file lies over the figure
  Magic magic = Stays;
  QList<int> costumes = {};   // roles that wear one of their own instead of the player's
  QList<int> without = {};    // roles that show none
  bool isEffect = false;      // plays an animation of its own and takes no colour
  QList<int> colorless = {};  // roles in which the player's own one keeps the colours it was drawn in
};

struct RenWuPartConstant {
  static const QList<RenWuPart> RENWU_PART_ARY;  // in the order in which they are put on

  static const RenWuPart* getPartByType(const QString& type);
  // #rrggbb by a colour id, "1" to "72". Only ids as they are written in figure strings have one.
  static std::optional<unsigned> getColorByColorId(const QString& colorId);
};
