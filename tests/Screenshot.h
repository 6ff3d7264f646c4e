#pragma once
// For looking at what a test has put on a stage: `SCREENSHOTS=<folder> test_view` saves the pictures there,
// as on a small and on a larger phone, and on a high narrow one. Without the variable nothing happens.
#include <QDir>
#include <QPainter>

#include "loopback.h"
#include "platform/core/Clock.h"
#include "platform/view/Stage.h"

inline void screenshot(Stage& stage, const QString& name) {
  const QString folder = qEnvironmentVariable("SCREENSHOTS");
  if (folder.isEmpty()) return;
  QDir().mkpath(folder);
  for (const double scale : {1.0, 1.5, 1.6})
    stage.picture(scale).save(QStringLiteral("%1/%2@%3.png").arg(folder, name).arg(scale));
  QImage narrow(1080, 2340, QImage::Format_ARGB32_Premultiplied);
  narrow.fill(Qt::black);
  QPainter painter(&narrow);
  stage.paint(painter, narrow.size(), narrow.rect());
  painter.end();
  narrow.save(QStringLiteral("%1/%2@narrow.png").arg(folder, name));
}

// The same once pictures have come and figures stand.
inline void screenshot(Stage& stage, Clock::ByHand& clock, const QString& name) {
  for (int i = 0; i < 40 && qEnvironmentVariableIsSet("SCREENSHOTS"); ++i) {
    settle();
    clock.advance(60);
  }
  screenshot(stage, name);
}
