// Every pet has a look of its own, and its mood comes from the motion.
#include <QSet>

#include "SigningKey.h"
#include "art/Content.h"
#include "decoded.h"
#include "rules/util/PetInfoConstant.h"
#include "testing.h"

namespace {

const QString kFolder = "/web/resources/images/MirbMobileEN/";

TEST(Pets, EachFormHasItsOwnPictureAndAllButEggsAFigure) {
  // Sets keep one copy of equal bytes, so two pets that look alike leave the set smaller than the
  // number of pets counted.
  QSet<QByteArray> pictures, figures;
  int grown = 0;
  for (const PetInfo& pet : PetInfoConstant::PET_INFO_ARR()) {
    const QString name = QString("%1_%2.png").arg(*pet.type).arg(*pet.number);
    pictures << drawContent(kFolder + "PetIcon/" + name, SIGNING_KEY);
    const QByteArray figure =
        drawContent(kFolder + QString("PetFigureRes/res/%1.clip").arg(*pet.id), SIGNING_KEY);
    // Level 0 marks an egg. The check works both ways: an egg with a figure fails as well as a
    // grown pet without one.
    EXPECT_EQ(figure.isEmpty(), pet.level == 0) << name.toStdString();
    if (pet.level == 0) continue;
    ++grown;
    figures << figure;
    const auto parts = decoded(figure);
    for (const char* part : {"MOV_Pet_Head", "MOV_Pet_Acss_F"})
      EXPECT_TRUE(parts && parts->child(part)) << name.toStdString() << ' ' << part;
  }
  // One missing picture would add an empty array and still leave the count right, so emptiness has
  // to be ruled out apart from the size.
  EXPECT_FALSE(pictures.contains(QByteArray()));
  EXPECT_EQ(pictures.size(), PetInfoConstant::PET_INFO_ARR().size());
  EXPECT_EQ(figures.size(), grown);
}

TEST(Pets, CloseTheirEyesOnlyForJoy) {
  const struct {
    int motion, frame;
    bool isGlad;
  } kCases[] = {{1, 1, false}, {2, 1, false}, {2, 10, true}, {2, 53, false}, {6, 11, false}, {9, 40, true}};
  for (const auto& [motion, frame, isGlad] : kCases) {
    const auto clip =
        decoded(drawContent(kFolder + QString("PetFigureRes/mc/1_%1.clip").arg(motion), SIGNING_KEY));
    ASSERT_TRUE(clip) << motion;
    const auto pet = clip->child("MOV_Pet");
    pet->stopAt(frame);
    EXPECT_EQ(pet->child("MOV_Pet_Acss_F")->isVisible(), isGlad) << motion << '@' << frame;
  }
}

}  // namespace
