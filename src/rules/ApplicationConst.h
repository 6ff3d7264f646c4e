#pragma once
// The settings of the running application, one set for all packages. The loader alone writes them: the
// addresses and the request code come from the server information, the scale factors from the screen.
#include <QString>
#include <algorithm>

struct ApplicationConst {
  static const QString GAME_NAME;
  static const QString GAME_VERSION;
  static QString RUN_MOBILE_OS;  // "Android", "IOS" or "PC"

  // Scheme and host without a slash at the end; paths are appended.
  static QString SERVER_URL;   // web server
  static QString CDN_URL;      // content server
  static QString XTN_WEB_URL;  // web server of the sign-in extensions
  static QString REQUEST_URL;  // the edition's request code, no address

  static QString STORE_PAGE;        // of this application, in the platform's store
  static QString GOOGLE_CLIENT_ID;  // under which the game signs in there

  static constexpr int SCREEN_WIDTH = 720;
  static constexpr int SCREEN_HEIGHT = 1280;
  static constexpr int GAMEPANE_HEIGHT = 1020;  // dialogs centre themselves on it

  // Device pixels a unit of the stage. Mind the names: SCALE_X stretches heights, SCALE_Y widths.
  static double SCALE_X;
  static double SCALE_Y;
  // Most screens stretch the stage. What is scaled by these keeps its proportions and never outgrows its
  // place: high screens make it lower, broad ones narrower.
  static double uprightWidth() { return std::min(1.0, SCALE_X / SCALE_Y); }
  static double uprightHeight() { return std::min(1.0, SCALE_Y / SCALE_X); }
};
