#pragma once
// Figures on a stage, whose files come from the stand-in content server over real connections. Time stands
// still unless a test turns the clock.
#include <QTemporaryDir>

#include "Screenshot.h"
#include "loopback.h"
#include "platform/core/RecordStore.h"
#include "platform/view/Clip.h"
#include "platform/view/Stage.h"
#include "rules/ApplicationConst.h"
#include "server/Servers.h"
#include "testing.h"
#include "widgets/FigureBridges.h"

const QString kClothes =
    "Face_20_2,Hair_3_33,EyeBrow_22_0,Eye_20_14,Nose_27_0,Mouth_25_0,UpperCos_9_44,LowerCos_3_58,Shoe_4_42,";

// A bridge with its renderer, and what that has told.
template <class Bridge>
struct Told : Bridge {
  Told()
      : Bridge({.loaded =
                    [this] {
                      ++loaded;
                      if constexpr (requires { this->dealShowRenWu(); })
                        this->dealShowRenWu();
                      else
                        this->dealShowFigure();
                    },
                .motionPlayed =
                    [this](int motion) {
                      ended += motion;
                      if (onEnd) onEnd();
                    },
                .shownAgain = [this] { ++again; }}) {}

  int loaded = 0, again = 0;
  QList<int> ended;
  std::function<void()> onEnd;

  // What the figure shows now, from the bottom up.
  std::vector<Clip*> layers() const {
    std::vector<Clip*> layers;
    if (this->children().empty()) return layers;
    for (Sprite* layer : this->children()[0]->children()[0]->children())
      layers.push_back(dynamic_cast<Clip*>(layer));
    return layers;
  }
  Clip* motion() const { return layers().empty() ? nullptr : layers()[0]; }
};
using Person = Told<PeopleUtil>;
using Pet = Told<PetFigureUtil>;

struct Figures : testing::Test {
  Figures() {
    RecordStore::setFolder(store.path());
    ApplicationConst::RUN_MOBILE_OS = "PC";
    EXPECT_EQ(servers.start(), "");
    cdn = servers.world.contentUrl;
  }

  // Asks for a motion and waits for the answer.
  template <class Figure>
  void act(Figure& figure, int motion = 1, int playType = 1) {
    const auto answers = [&] { return figure.loaded + figure.again + figure.ended.size(); };
    const auto before = answers();
    figure.playActionByMotionNumber(motion, playType);
    EXPECT_TRUE(waitFor([&] {
      clock.advance(0);
      return answers() > before;
    }));
  }
  void play(Person& person, const QString& figure, int motion = 1, int playType = 1) {
    person.setRenWuInfoByStr(cdn, figure);
    act(person, motion, playType);
  }
  // From now on `hasRequest` tells whether somebody has asked the content server for a file that begins so.
  void noteRequests(const QString& file = {}) {
    EXPECT_TRUE(servers.faults.add("/web/resources/images/MirbMobileEN/" + file + "*=late:0*1"));
  }
  bool hasRequest() const { return servers.faults.list().isEmpty(); }

  QTemporaryDir store;
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  QString cdn;
};
