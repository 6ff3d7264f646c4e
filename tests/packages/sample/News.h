#pragma once
// What the sample module offers to those who do not know its classes.
#include "platform/core/Event.h"

struct NewsPaper : Notifier {
  virtual QString headline() = 0;
};

struct NewsDesk : Notifier {
  virtual void setIssue(int issue) = 0;
};
