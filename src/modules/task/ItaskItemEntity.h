#pragma once
#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"
#include "widgets/GoodsBoxUI.h"

namespace task {

// One quest of the player, in the words of the web server.
struct ItaskItemEntity {
  static ItaskItemEntity of(const XmlNode& info) {
    return {.id = info.text("taskid"),
            .tasktag = info.text("tasktag"),
            .taskgold = info.text("taskgold"),
            .tasksilver = info.text("tasksilver"),
            .taskscore = info.text("taskscore"),
            .taskwheel = CommonMethod::wholeNumber(info.text("taskwheel")),
            .taskhappyegg = CommonMethod::wholeNumber(info.text("taskhappyegg")),
            .clothing = info.text("clothing"),
            .props = info.text("props"),
            .randomgoods = info.text("randomgoods"),
            .taskname = info.text("taskname"),
            .taskdetailcount = info.text("taskdetailcount"),
            .tasknote = info.text("tasknote"),
            .taskstatus = info.text("taskstatus"),
            .taskcount = info.text("taskcount")};
  }

  bool isFinished() const { return taskstatus == "1"; }  // and its reward waits
  void finish() {
    taskstatus = "1";
    taskcount = taskdetailcount;
  }
  void startOver() {
    taskstatus = "0";
    taskcount = "0";
  }

  QString id;
  QString tasktag;                          // its category: "0" daily, "1" growth, "2" event, "3" weekly
  QString taskgold, tasksilver, taskscore;  // it brings diamonds, gold and points
  int taskwheel = 0, taskhappyegg = 0;      // turns at the wheel and the egg machine
  QString clothing, props, randomgoods;     // goods; see RewardGoods.h
  QString taskname;
  QString taskdetailcount;  // to reach
  QString tasknote;         // heading and text
  QString taskstatus;       // "0" unfinished, "1" finished, "2" its reward is received
  QString taskcount;        // reached
  bool isClick = false;     // the one that the board shows
};

}  // namespace task
