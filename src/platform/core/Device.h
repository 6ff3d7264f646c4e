#pragma once
// What the application asks of the system it runs on. What differs between a desktop and phones stands in
// platform/desktop and platform/phone, of which the build takes one. The back key and coming to the front are
// the window's (platform/view/StageWindow.h).
#include <QHash>
#include <QSize>
#include <QStringList>

#include "platform/core/Event.h"

// A part of the system that works for the application, like the sign-in of a social network. It answers
// later, with Status events.
struct Extension : Notifier {
  struct Status : Event {
    static inline const QString kType = QStringLiteral("Status");
    Status(QString codeIn, QString levelIn)
        : Event(kType), code(std::move(codeIn)), level(std::move(levelIn)) {}

    QString code, level;
  };

  virtual void call(const QString& function, const QStringList& arguments) = 0;
};

class Device {
 public:
  static QString system();            // PC, Android or IOS
  static QSize screen();              // in pixels, where the game fills it; empty where it has a window
  static QString installedVersion();  // "" where the system does not tell
  static inline QHash<QString, QString> launchParameters;

  static void keepScreenAwake(bool awake);
  static void returnFreedMemory();  // from now on, instead of keeping it for later
  static void exit();

  // Opens a page in the browser or the application store. False, and nothing happens, for any other address.
  static bool openAddress(const QString& address);
  static bool isWebOrStoreAddress(const QString& address);

  // None where the system lacks it. Whoever brings an extension keeps it alive.
  static Extension* extension(const QString& id);
  static void setExtension(const QString& id, Extension* extension);
};
