// What phones have in common, as far as the libraries offer it on all of them.
#include <SDL.h>

#include <QDesktopServices>
#include <QGuiApplication>
#include <QOperatingSystemVersion>
#include <QScreen>
#include <QUrl>

#include "platform/core/Device.h"
#include "platform/core/Package.h"

QString Device::system() {
  return QOperatingSystemVersion::currentType() == QOperatingSystemVersion::IOS ? "IOS" : "Android";
}

QSize Device::screen() {
  const QScreen* screen = QGuiApplication::primaryScreen();
  // Qt counts in device-independent units: 400 by 800 at a ratio of 3 gives 1200 by 2400 pixels.
  return screen ? screen->size() * screen->devicePixelRatio() : QSize();
}

void Device::keepScreenAwake(bool awake) {
  // Runs once, at the first call. The hint must precede the start of SDL, which would otherwise
  // handle signals such as SIGINT itself; SDL_SetMainReady() tells it that its own main is not
  // used. If the start fails, later calls do nothing.
  static const bool hasScreen = [] {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetMainReady();
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  }();
  if (hasScreen) awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Device::returnFreedMemory() {}  // left to the system

bool Device::openAddress(const QString& address) {
  return isWebOrStoreAddress(address) && QDesktopServices::openUrl(QUrl(address));
}

bool Package::areLinked() { return true; }
bool Package::load() const { return false; }
