/*
 * Sets the scene for measuring players. Players composes eighteen figures, writes each as one clip
 * file, decodes it and stands it in a grid; act then moves them together, frame by frame. Wardrobe
 * instead saves the separate pieces of the same outfit in a temporary store, for figures that are
 * put together from parts, and has to exist before they ask for them.
 */
#pragma once
// A table full of players for the measurements, each drawn from one file, where they stand on a stage.
#include <QTemporaryDir>

#include "SigningKey.h"
#include "art/Content.h"
#include "art/clips/Recipes.h"
#include "platform/core/RecordStore.h"
#include "platform/view/Clip.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/RenWuPartConstant.h"

struct Players {
  static constexpr int kCount = 18, kMotion = 9001;
  static inline const QString kOutfit =
      "Face_5_2,EyeBrow_1_0,Eye_20_14,Nose_27_0,Mouth_1_0,Hair_1_33,UpperCos_9_44,LowerCos_3_58,Shoe_1_40";

  static std::unique_ptr<Clip> decoded(const QByteArray& file) {
    std::unique_ptr<Clip> clip;
    Clock::ByHand time;
    Notifier owner;
    Clip::decode(file, &owner, [&clip](std::unique_ptr<Clip> decoded) { clip = std::move(decoded); });
    // The clip comes through the callback, so the clock gets a turn before the return; without a
    // delivery the result is null.
    time.advance(0);
    return clip;
  }
  // Five to a row: player 7 stands in column 2 of row 1, at 335 and 376.
  static QPointF place(int player) { return {47 + player % 5 * 144.0, 142 + player / 5 * 234.0}; }

  static std::unique_ptr<Clip> wholeFigure() {
    QStringList dyed;
    for (const QString& item : kOutfit.split(',')) {
      // The third field is a color number and becomes six hex digits, 255 being 0000ff. Without a
      // color, the first two fields stand alone.
      const auto color = RenWuPartConstant::getColorByColorId(item.section('_', 2));
      dyed +=
          item.section('_', 0, 1) + (color ? '_' + QString::number(*color, 16).rightJustified(6, '0') : "");
    }
    return decoded(ClipFile::write(dressedFigure(kMotion, dyed.join(',')), SIGNING_KEY));
  }

  Players() {
    for (int i = 0; i < kCount; ++i) {
      figures.push_back(wholeFigure());
      figures.back()->moveTo(place(i).x(), place(i).y());
      motions.push_back(figures.back()->child("MOV_Avatar").get());
    }
  }
  void act(int frame) {
    for (Clip* motion : motions) motion->stopAt(frame % 40 + 1);
  }

  std::vector<std::unique_ptr<Clip>> figures;
  // motions[i] points into figures[i] and must not be used after that figure is gone.
  std::vector<Clip*> motions;
};

// All that these players wear lies at hand, as on a phone that has seen them before.
struct Wardrobe {
  Wardrobe() {
    RecordStore::setFolder(store.path());
    ApplicationConst::RUN_MOBILE_OS = "Android";
    keep(KillGameConst::RenWu_MC_Path, KillGameConst::SAVEDATA_RENWU_MC_PATH,
         QString("Motion_%1.clip").arg(Players::kMotion));
    // Face_5_2 is kept as Face/5 plus the suffix; the color plays no part in the name.
    for (const QString& item : Players::kOutfit.split(','))
      keep(KillGameConst::Mobile_RenWu_Res_Path, KillGameConst::SAVEDATA_RENWU_RES_PATH,
           item.section('_', 0, 1).replace('_', '/') + Clip::kSuffix);
  }
  ~Wardrobe() { ApplicationConst::RUN_MOBILE_OS = "PC"; }
  static void keep(const QString& folder, const QString& stored, const QString& name) {
    SaveData::saveKillGameResource(stored + name, drawContent(folder + name, SIGNING_KEY));
  }

  QTemporaryDir store;
};
