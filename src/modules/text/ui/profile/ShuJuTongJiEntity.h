#pragma once
// What the web server tells about one player: the profile, and a row of a ranking list. The fields are named
// after the elements of its answers; the profile and the ranking screens fill them.
#include <QList>
#include <QString>

struct TitleEntity {
  int titleid = 0, titletype = 0;
  QString title;
};

struct PropEntity {  // an owned gift
  int proptype = 0, propnumber = 0, propcount = 0;
};

struct ShuJuTongJiEntity {
  int uid = 0;
  QString usetitle;  // null: the answer does not tell
  QString nickname;
  int sex = 0;  // 0: male
  double silvercount = qQNaN(), money = qQNaN();
  int totaltime = 0;  // minutes played
  int totalscore = 0, known = 0, charm = 0;
  QString userFigure, largepic;
  int canupdatetitleflg = 0, canaddfriendflg = 0, canaddblackflg = 0;
  QString effectinfo;  // "<type>_<number>_<minutes left>" joined by ","

  // Competitions: the division, the score there, and what is missing to the next one
  int competitionlevel = 1;
  QString competitionscore = "0", risescore = "0";

  // Games won and lost, by camp, and left early
  int killerwincount = 0, killerlosecount = 0, civilianwincount = 0, civilianlosecount = 0;
  int policewincount = 0, policelosecount = 0, zombiewincount = 0, zombielosecount = 0;
  int escapecount = 0;

  int havefimaly = 0;  // 1: belongs to a family
  QString familyname, familynickname, familycreatetime, familyintroduction;
  QString familyleadernickname, familyleaderlagerpic;
  int familymembercount = 0;

  int havelover = 0;  // 1: a partner, 2: a proposal is waiting
  QString lovername, loveruid, loverlargepic;
  QString fromname;  // who proposed
  int fromuid = 0;
  QString loverstarttime, systemtime;
  int lovevalue = 0, online = 0;
  QString recordid;                       // of the couple
  int knownCount = 0;                     // flowers that the couple received
  QString gameType, gameRoomId, tableId;  // where the partner plays

  QList<TitleEntity> allTitle;
  QList<PropEntity> allProp;
  int goldTickets = 0, silverTickets = 0;
};

struct PHBEntity {
  int uid = 0;
  QString nickName;
  int paihangvalue = 0;  // what the list ranks by
  QString figure, largepic;
};
