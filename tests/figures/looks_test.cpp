// Pictures of what figures look like (SCREENSHOTS=<folder>), and that each of them shows something.
#include "Figures.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

namespace {

struct Looks : Figures {
  // The ground goes onto the stage before the figures do.
  Looks() { stage.root.add(ground); }

  struct Case {
    QString caption;
    int role = 0, magic = 0, motion = 1;
    int time = 0;  // milliseconds into the motion
    QString figure = kClothes;
    QString present = {};
  };
  void show(const QString& name, const std::vector<Case>& cases) {
    // The stage takes references, so each object is allocated on its own: its address stays the
    // same while the vector grows.
    std::vector<std::unique_ptr<Person>> people;
    std::vector<std::unique_ptr<TextField>> captions;
    std::vector<std::unique_ptr<Clip>> presents;
    for (size_t i = 0; i < cases.size(); ++i) {
      const Case& look = cases[i];
      Person& person = *people.emplace_back(std::make_unique<Person>());
      person.setScale(1.6);
      // Four figures to a row: the sixth has index 5 and goes to 235, 400, with its caption 190
      // lower.
      person.moveTo(60 + i % 4 * 175, 100 + i / 4 * 300);
      stage.root.add(person);
      TextField& caption = *captions.emplace_back(std::make_unique<TextField>(TextStyle{.size = 18}));
      caption.setText(look.caption);
      caption.moveTo(60 + i % 4 * 175, 290 + i / 4 * 300);
      stage.root.add(caption);
      // Role and magic are set before play, since the choice of files depends on them and a later
      // change would need another load.
      person.setRoleNumber(look.role);
      person.setMagicNumber(look.magic);
      play(person, look.figure, look.motion);
      EXPECT_EQ(person.loaded, 1) << look.caption.toStdString();
    }
    // All figures share one clock, so it moves once by the longest time asked for. A case with
    // time 0 next to one with 900 is therefore also shown at 900.
    int now = 0;
    for (const Case& look : cases) now = std::max(now, look.time);
    clock.advance(now);
    screenshot(stage, name);
    // The width catches a figure that loaded but shows nothing; how it looks is left to the eye.
    for (const auto& person : people) EXPECT_GT(person->width(), 10);
  }
  Shape ground{720, 1280, QColor(0x35, 0x42, 0x80)};
};

TEST_F(Looks, OfEveryRole) {
  // Fifteen roles fill three rows of four and one of three.
  std::vector<Case> cases;
  for (int role = 0; role <= 14; ++role) cases.push_back({QString("Role %1").arg(role), role});
  show("roles", cases);
}

TEST_F(Looks, OfMagicAndMotions) {
  // Adds items to the usual clothes, for the places that those may leave empty.
  const QString rich = kClothes + "HairAcss_3_40,FaceAcss_2_50,BodyAcss_4_51,Mounts_2_45,";
  show("motions",
       {{"Thunder god", 0, 1},
        {"of role 5", 5, 1},
        {"Pig", 0, 2},
        {"Dung", 0, 3},
        {"Voted out", 0, 0, 101, 900},
        {"Shot", 0, 0, 401, 900},
        {"A present", 0, 0, 8001, 900},
        {"Laughs", 0, 0, 9018, 900},
        {"Bomb, on a pig", 0, 2, 8022, 900},
        {"Turns to a pig", 0, 2, 8017, 900},
        {"Turns to dung", 0, 3, 8016, 900},
        {"Rich", 0, 0, 1, 0, rich},
        {"Other colours", 0, 0, 1, 0,
         "Face_20_8,Hair_3_26,EyeBrow_22_0,Eye_20_17,Nose_27_0,Mouth_25_0,UpperCos_9_57,LowerCos_3_49,"
         "Shoe_4_72,"},
        {"Effects", 0, 0, 1, 900, kClothes + "HeadEffect_1_9,EyeEffect_1_9,FaceEffect_1_9,BodyEffect_1_9,"},
        {"Invincible", 0, 0, 1, 900, kClothes + "WudiEffect_1_9,"},
        {"In love", 0, 0, 1, 900, kClothes + "LoverEffect_1_9,"}});
}

TEST_F(Looks, OfPets) {
  std::vector<std::unique_ptr<Pet>> pets;
  // The values are the pet's id, its motion and its colour, where 0 leaves it as drawn.
  const std::tuple<int, int, int> cases[] = {{2, 1, 0},    {8, 1, 5},   {14, 1, 45}, {50, 1, 0},
                                             {22, 10, 66}, {51, 10, 0}, {33, 11, 0}, {40, 2, 95}};
  for (const auto& [id, motion, color] : cases) {
    Pet& pet = *pets.emplace_back(std::make_unique<Pet>());
    pet.setScale(3);
    // The pet is already in the list, hence the - 1. The eighth has index 7 and goes to 555, 650.
    pet.moveTo(60 + (pets.size() - 1) % 4 * 165, 250 + (pets.size() - 1) / 4 * 400);
    stage.root.add(pet);
    pet.setPetInfo(cdn, id, color);
    act(pet, motion);
    EXPECT_EQ(pet.loaded, 1) << id;
  }
  // One step for all pets, so the picture shows every motion 900 milliseconds in.
  clock.advance(900);
  screenshot(stage, "pets");
}

}  // namespace
