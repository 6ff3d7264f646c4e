#pragma once
// For looking at what a test has put on a stage: `SCREENSHOTS=<folder> test_view` saves the pictures there,
// and with `SCREEN=1080x2340` the game is on a screen of that size from the start. Without them nothing
// happens.
#include <QDir>
#include <QPainter>

#include "loopback.h"
#include "platform/core/Clock.h"
#include "platform/view/Stage.h"

inline QSize screenSize() {
  const QStringList sides = qEnvironmentVariable("SCREEN", "720x1280").split('x');
  return {sides.first().toInt(), sides.last().toInt()};
}

inline void screenshot(Stage& stage, const QString& name) {
  const QString folder = qEnvironmentVariable("SCREENSHOTS");
  if (folder.isEmpty()) return;
  QDir().mkpath(folder);
  QImage picture(screenSize(), QImage::Format_ARGB32_Premultiplied);
  picture.fill(Qt::black);
  QPainter painter(&picture);
  stage.paint(painter, picture.size(), picture.rect());
  painter.end();
  picture.save(QStringLiteral("%1/%2.png").arg(folder, name));
}

// The same once pictures have come and figures stand.
inline void screenshot(Stage& stage, Clock::ByHand& clock, const QString& name) {
  for (int i = 0; i < 40 && qEnvironmentVariableIsSet("SCREENSHOTS"); ++i) {
    settle();
    clock.advance(60);
  }
  screenshot(stage, name);
}
