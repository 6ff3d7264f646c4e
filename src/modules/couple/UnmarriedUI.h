#pragma once
#include "couple/PartnerUI.h"
#include "platform/core/TypedEvent.h"
#include "platform/core/Xml.h"
#include "platform/view/Picture.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace couple {

struct NoticeEntity {
  static NoticeEntity of(const XmlNode& record);

  QString recordid;
  int uid = 0;
  QString nickname;
  bool isGirl = false;
  QString figure, words, starttime;
};

struct GmDeleteFields {
  QString recordid;
};
using GmDeleteEvent = TypedEvent<"ClickGmDeleteBtn", GmDeleteFields>;

// A notice on the singles board. Raises AddFriendsForChatEvent and ShowPersonalInfoDiaEvent about its author,
// and GmDeleteEvent when an operator wants it away.
class UnmarriedUI : public Sprite {
 public:
  UnmarriedUI();
  void show(const NoticeEntity& notice);

 private:
  NoticeEntity notice_;
  Picture background_{"couple", "UnmarriedBG"}, sex_;
  PartnerUI author_;
  TextField words_;
  LineUI time_;
  ThreeStatusWithNoteCommonBtnUI makeFriends_, see_, delete_;
};

}  // namespace couple
