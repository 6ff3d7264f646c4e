#pragma once
#include "widgets/WebActions.h"

// What the shop asks of the web server: one thing at a time, with the screen covered until the answer. Of the
// options it fills in the rest.
class ShopActions : public WebActions {
 public:
  using Values = QList<std::pair<QString, QString>>;

  // In the player's name.
  using WebActions::WebActions;
  void ask(const QString& action, const Values& values, Answered answered, AskOptions options = {});
  void pay(const QString& action, const Values& values, Answered answered, Subject subject);

 private:
  static QString bodyOf(const Values& values);
};
