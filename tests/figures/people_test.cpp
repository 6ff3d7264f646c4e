/*
 * Puts whole figures on a stage and follows them from the request for their files to the end of a
 * motion. A Person is told what to wear and then which motion to play; the files come from a test
 * web server that can be made to fail, and a clock moved by hand drives frames and ends. The tests
 * read the counters loaded and again, the list ended, and the clips in the slots of the motion.
 * The scale and the name of the system are global, so they reach every figure loaded while they
 * are set.
 */
#include "Figures.h"
#include "server/Content.h"

namespace {

struct People : Figures {
  People() { stage.root.add(person); }

  // What lies in a slot of the motion on show, above the body's own clips.
  int guests(const QString& slot) {
    const auto place = person.motion()->child(slot);
    int count = 0;
    for (Sprite* child : place->children()) {
      const auto clip = dynamic_cast<Clip*>(child);
      // The hand and the forearm belong to the body and are not counted. A child that is no Clip
      // always is.
      count += !clip || (clip != place->child("MOV_Hand").get() && clip != place->child("MOV_ForeArm").get());
    }
    return count;
  }
  QImage picture() { return stage.picture(); }

  Person person;
};

TEST_F(People, KeepTheFigureThatStandsUntilTheNewOneIsWhole) {
  play(person, kClothes);
  const auto stands = person.layers();
  const QImage before = picture();
  int motion = 9001;
  for (const char* trouble : {"status:404", "damaged", "truncated", "garbage", "empty"}) {
    ASSERT_TRUE(servers.faults.add(
        "/web/resources/images/MirbMobileEN/RenWuRes/res/Shoe/*=" + QString(trouble) + "*1"));
    // A new motion each time, from 9002 to 9006, so that the end can be matched to its request and
    // the figure is not taken for one that already stands there.
    play(person, "Face_5_6,Shoe_9_60,Hair_1_25,", ++motion);
    // The end is told even when a file fails, so whoever waits for the motion is not left hanging.
    EXPECT_EQ(person.ended.back(), motion) << trouble;
    EXPECT_EQ(person.loaded, 1) << trouble;
    EXPECT_EQ(person.layers(), stands) << trouble;
    EXPECT_EQ(picture(), before) << trouble;
  }
  // The same request as the last failed one now succeeds, so a failure is not remembered.
  play(person, "Face_5_6,Shoe_9_60,Hair_1_25,", motion);
  EXPECT_EQ(person.loaded, 2) << "the next one tries again";
  EXPECT_NE(person.layers(), stands);
}

TEST_F(People, KeepTheirProportionsAndTheirPlaceOnAllScreens) {
  play(person, kClothes);
  const QRectF usual = person.bounds();
  ApplicationConst::SCALE_X = 2;  // heights
  // A figure that already stands is not loaded again, so another motion comes in between to have
  // it built anew under the changed scale.
  play(person, kClothes, 9002);
  play(person, kClothes);
  ApplicationConst::SCALE_X = 1;
  // The scale counts while the figure loads, so setting it back does not move the figure. A scale
  // of 2 halves the height and keeps the feet in place, and 0.5 halves the width about the middle.
  EXPECT_NEAR(person.bounds().height(), usual.height() / 2, 1);
  EXPECT_NEAR(person.bounds().bottom(), usual.bottom(), 4);
  ApplicationConst::SCALE_X = 0.5;
  play(person, kClothes, 9002);
  play(person, kClothes);
  ApplicationConst::SCALE_X = 1;
  EXPECT_NEAR(person.bounds().width(), usual.width() / 2, 1);
  EXPECT_NEAR(person.bounds().center().x(), usual.center().x(), 4);
}

TEST_F(People, DoNotWaitForTheFilesOfWhoeverStoodThereBefore) {
  // These requests get no answer. After clear the next figure has to load without waiting for
  // them.
  ASSERT_TRUE(servers.faults.add("/web/resources/*=silent"));
  person.setRenWuInfoByStr(cdn, kClothes);
  person.playActionByMotionNumber(9001);
  settle();
  servers.faults.clear();
  person.clear();
  play(person, kClothes);
  EXPECT_EQ(person.loaded, 1);
}

TEST_F(People, LeaveNothingBehind) {
  play(person, kClothes);
  // Weak pointers do not keep the clips alive, so they expire once clear has let go of the last
  // owner.
  std::vector<std::weak_ptr<Clip>> clips{person.motion()->weak_from_this()};
  for (const char* slot : {"MOV_Face", "MOV_Hair_F"})
    for (Sprite* worn : person.motion()->child(slot)->children())
      if (const auto clip = dynamic_cast<Clip*>(worn)) clips.push_back(clip->weak_from_this());
  person.clear();
  for (const auto& clip : clips) EXPECT_TRUE(clip.expired());
}

TEST_F(People, ShowOnlyTheLastOfSeveralRequests) {
  ASSERT_TRUE(servers.faults.add("/web/resources/images/MirbMobileEN/RenWuRes/mc/Motion_9001.clip=late:200"));
  person.setRenWuInfoByStr(cdn, kClothes);
  person.playActionByMotionNumber(9001);
  person.setRenWuInfoByStr(cdn, "Face_5_6,");
  act(person, 9002);
  // Lets the late answer for motion 9001 come in. It belongs to a request that was replaced, so it
  // must not add a load or bring the hair of the first figure back.
  clock.advance(300);
  settle();
  EXPECT_EQ(person.loaded, 1);
  EXPECT_EQ(guests("MOV_Face"), 1);
  EXPECT_EQ(guests("MOV_Hair_F"), 0);
}

TEST_F(People, OfAFullTableFetchEachFileOnce) {
  // Declared before the server, whose handler writes to it, so that it outlives the server.
  QMap<QString, int> fetched;
  WebServer counting(servers.faults, [&](const WebRequest& request) {
    ++fetched[request.path];
    return content(servers.world, request);
  });
  cdn = "http://127.0.0.1:" + QString::number(counting.listen(QHostAddress::LocalHost));
  std::vector<Person> table(18);
  // All 18 ask before one file has arrived, so they have to share requests that are still under
  // way and not just finished files.
  for (Person& player : table) {
    player.setRenWuInfoByStr(cdn, kClothes);
    player.playActionByMotionNumber(9001);
  }
  EXPECT_TRUE(waitFor([&] {
    clock.advance(0);
    return std::ranges::all_of(table, [](const Person& player) { return player.loaded == 1; });
  }));
  EXPECT_THAT(fetched.values(), testing::Each(1));
}

TEST_F(People, LoadAStandingFigureOnlyOnce) {
  // Neither beijing nor an effect with number -1 changes what the figure shows, so the second call
  // counts as the same figure. A new role does change it.
  play(person, kClothes + "beijing_2_0,");
  play(person, kClothes + "HeadEffect_-1_3,");
  EXPECT_EQ(person.again, 1);
  person.setRoleNumber(3);
  play(person, kClothes);
  EXPECT_EQ(person.loaded, 2);
  ASSERT_TRUE(servers.faults.add("/web/resources/images/MirbMobileEN/RenWuRes/res/Face/*=status:500*1"));
  play(person, "Face_5_6,");
  play(person, "Face_5_6,");
  EXPECT_EQ(person.again, 1) << "a figure that never came does not stand there";
  EXPECT_EQ(person.loaded, 3);
}

TEST_F(People, EndTheirMotionsByTheClock) {
  Sprite present;
  person.setGiftPic(&present);
  play(person, kClothes, 8001);
  Clip& motion = *person.motion();
  const int frames = motion.frameCount();
  EXPECT_EQ(motion.frame(), 1);
  EXPECT_TRUE(present.isInside(motion));
  clock.advance(1000);
  EXPECT_NEAR(motion.frame(), 24, 1);
  // Stops one millisecond before the end at 24 frames a second. With 48 frames the end would be at
  // 49 * 1000 / 24 = 2041, and 1000 + 1040 leads to 2040. The next 45 are a little more than one
  // frame.
  clock.advance((frames + 1) * 1000 / 24 - 1001);
  EXPECT_TRUE(person.ended.empty());
  EXPECT_NEAR(motion.frame(), frames, 1);
  clock.advance(45);
  EXPECT_EQ(person.ended, QList<int>{8001});
  EXPECT_FALSE(present.isInside(motion));
  // The motion neither starts over nor tells its end twice.
  clock.advance(5000);
  EXPECT_EQ(motion.frame(), frames);
  EXPECT_EQ(person.ended.size(), 1);
}

TEST_F(People, TellTheEndLast) {
  // Whoever hears it starts the next motion with a present of its own.
  Sprite first, second;
  person.onEnd = [&] {
    // Clears itself first, or the end of motion 8002 would start it once more. The present is
    // handed over inside the call, so it would be lost if the person tidied up after telling.
    person.onEnd = {};
    person.setGiftPic(&second);
    person.playActionByMotionNumber(8002);
  };
  person.setGiftPic(&first);
  play(person, kClothes, 8001);
  clock.advance(6000);
  EXPECT_TRUE(waitFor([&] {
    clock.advance(0);
    return person.loaded == 2;
  }));
  EXPECT_TRUE(second.isInside(person));
  // A motion that is broken off leaves its present behind.
  play(person, kClothes);
  EXPECT_FALSE(second.isInside(person));
  // And everything is worn when a standing figure tells its end.
  Person other;
  other.onEnd = [&] { EXPECT_TRUE(other.motion()->child("MOV_Hair_F")->children().size() == 1); };
  play(other, kClothes);
  EXPECT_EQ(other.ended, QList<int>{1});
}

TEST_F(People, MayEndTheirOwnerWhenTheyTell) {
  auto guest = std::make_unique<Person>();
  // Destroys the person while it is telling its end, so it must not touch its own members
  // afterwards. The wait therefore looks at nothing but the pointer.
  guest->onEnd = [&] { guest.reset(); };
  guest->setRenWuInfoByStr(cdn, kClothes);
  guest->playActionByMotionNumber(1);
  EXPECT_TRUE(waitFor([&] {
    clock.advance(0);
    return !guest;
  }));
}

TEST_F(People, AsAPigEndEveryMotion) {
  struct Case {
    int motion;
    size_t layers;
    int time;  // until the end
  };
  person.setMagicNumber(2);
  // A time of 0 stands for an end that is told at once. Motions 8022 and 8017 must still be
  // running after play and be over 9000 milliseconds later.
  for (const Case& act : {Case{9001, 1, 0}, {1, 1, 0}, {8022, 2, 9000}, {8017, 1, 9000}}) {
    person.ended.clear();
    play(person, kClothes, act.motion);
    EXPECT_EQ(person.layers().size(), act.layers) << act.motion;
    EXPECT_EQ(person.ended.empty(), act.time > 0) << act.motion;
    clock.advance(act.time);
    EXPECT_EQ(person.ended, QList<int>{act.motion});
  }
}

TEST_F(People, ShowALastPictureAtOnce) {
  // The last argument starts the motion at its end: it shows its last frame and tells its end
  // without the clock moving.
  play(person, kClothes, 401, 0);
  EXPECT_EQ(person.motion()->frame(), person.motion()->frameCount());
  EXPECT_EQ(person.ended, QList<int>{401});
}

TEST_F(People, TakeAColorWithoutLoading) {
  play(person, kClothes + "HairAcss_3_40,");
  // A colour counts as taken when the picture changes, so asking for the one already worn would
  // look like a refusal.
  const auto colored = [&](const QString& type, int color) {
    const QImage before = picture();
    person.changeChoseColor(type, color);
    return picture() != before;
  };
  noteRequests();
  for (const char* type : {"Face", "Hair", "HairAcss", "UpperCos", "LowerCos", "Shoe", "Eye"})
    EXPECT_TRUE(colored(type, 53)) << type;
  EXPECT_TRUE(colored("Hair", 72)) << "black is a colour";
  // Neither 73 nor 0 is a colour, and the other types have nothing on this figure to be coloured.
  for (const auto& [type, color] :
       {std::pair("Hair", 73), {"Hair", 0}, {"beijing", 5}, {"Pop", 5}, {"Mounts", 5}})
    EXPECT_FALSE(colored(type, color)) << type << color;
  settle();
  EXPECT_FALSE(hasRequest());
  EXPECT_EQ(person.loaded, 1);
  // The same text as at the start, but the figure no longer looks like that, so it is loaded anew
  // and not counted as standing.
  play(person, kClothes + "HairAcss_3_40,");
  EXPECT_EQ(person.loaded, 2) << "the colours that were asked for come back";
}

TEST_F(People, KeepNoColorOfTheirFormerFace) {
  // A face without a colour shows as it was drawn, and so does every face feature of a hunter.
  const auto hunterAfter = [&](const QString& color) {
    person.setRoleNumber(0);
    play(person, kClothes + "Face_20_" + color + ",FaceChar_3_" + color);
    person.setRoleNumber(2);
    play(person, kClothes + "Face_20_,FaceChar_3_" + color);
    return picture();
  };
  // This first picture is thrown away. It gives both compared calls the same history, so they
  // differ in the earlier colour alone: 53 in one, 40 in the other.
  hunterAfter("53");
  const QImage hunter = hunterAfter("53");
  EXPECT_EQ(hunterAfter("40"), hunter);
}

TEST_F(People, WearOneOfTwoClipsForAPlace) {
  struct Case {
    const char* items;
    bool isFlat, isBefore;
  };
  // BodyAcss 4 goes behind the body and BodyAcss 1 in front, never into both slots. The hair
  // likewise fills its slot once, with or without a hat.
  for (const Case& look : {Case{"BodyAcss_4_0,", false, false}, {"HairAcss_3_0,BodyAcss_1_0,", true, true}}) {
    play(person, kClothes + look.items);
    EXPECT_EQ(guests("MOV_Hair_F"), 1);
    EXPECT_EQ(guests("MOV_BodyAcss_F"), look.isBefore);
    EXPECT_EQ(guests("MOV_BodyAcss_B"), !look.isBefore);
  }
}

TEST_F(People, StopTheirEffectsWhenTheyDie) {
  const auto effect = [&](const QString& slot) {
    // The effect is the last child of its slot.
    return dynamic_cast<Clip*>(person.motion()->child(slot)->children().back())->child("MOV_Effect_Ani");
  };
  const QString effects = "HeadEffect_1_9,EyeEffect_1_9,";
  play(person, kClothes + effects, 401);
  // Motion 401 stops the effect at the head but not the one at the eyes. Standing again has to
  // start it anew.
  EXPECT_FALSE(effect("MOV_HeadEffect")->isPlaying());
  EXPECT_TRUE(effect("MOV_EyeEffect")->isPlaying());
  play(person, kClothes + effects);
  EXPECT_TRUE(effect("MOV_HeadEffect")->isPlaying());
}

TEST_F(People, AreStoredOnAndroid) {
  ApplicationConst::RUN_MOBILE_OS = "Android";
  play(person, kClothes, 9001);
  // Starts to watch after the first figure has its files, so a request from the second would mean
  // that they were not stored.
  noteRequests();
  Person later;
  play(later, kClothes, 9001);
  EXPECT_EQ(later.loaded, 1);
  EXPECT_FALSE(hasRequest());
}

}  // namespace
