/*
 * The module that the package tests load: a paper whose headline carries the issue number, and a
 * desk that sets this number for all papers.
 */
#include "sample/News.h"

#include <QFile>

#include "platform/core/ClassRegistry.h"

namespace sample {

int currentIssue = 1;

struct MainCDC : NewsPaper {
  QString headline() override {
    QFile text(":/news/today.txt");
    if (!text.open(QIODevice::ReadOnly)) return {};
    // The text goes in last, so a percent sign in it is not taken for a place to fill.
    return QString("%1: %2").arg(currentIssue).arg(QString(text.readAll()).trimmed());
  }
};

struct Desk : NewsDesk {
  void setIssue(int issue) override { currentIssue = issue; }
};

// Constructed when the library is loaded, which registers both classes.
const EntryClass<MainCDC, Desk> kEntry("com.vzk.application.sample.main.MainCDC");

}  // namespace sample
