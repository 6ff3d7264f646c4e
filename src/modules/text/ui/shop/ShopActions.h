#pragma once
#include "widgets/WebActions.h"

// What the shop asks of the web server: one thing at a time, with the screen covered until the answer.
class ShopActions : public WebActions {
 public:
  using Values = QList<std::pair<QString, QString>>;

  // In the player's name.
  void ask(const QString& action, const Values& values, Answered answered, std::function<void()> failed = {},
           const QString& wait = {});
  void askBody(const QString& action, const QString& body, Answered answered,
               std::function<void()> failed = {}, const QString& wait = {});
};
