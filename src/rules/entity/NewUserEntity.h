#pragma once
// What waits for the player outside the tables: it lights the discover tab and the buttons behind it. The
// client controller owns the one record.

struct NewUserEntity {
  // Tasks whose reward can be claimed: daily, growth, event and weekly
  int meiriCountInt = 0, chengzhangCountInt = 0, huodongCountInt = 0, meizhouCountInt = 0;
  bool onlineAwardflg = false;
  bool mailShineFlg = false;
};
