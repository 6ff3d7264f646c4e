#include "rules/ApplicationConst.h"

const QString ApplicationConst::GAME_NAME = "MirbMobile_16vs";
const QString ApplicationConst::GAME_VERSION = "1.1.6";
QString ApplicationConst::RUN_MOBILE_OS = "Android";

// Servers on this machine, until the command line or a release names others.
QString ApplicationConst::SERVER_URL = "http://127.0.0.1:8001";
QString ApplicationConst::CDN_URL = "http://127.0.0.1:8002";
QString ApplicationConst::XTN_WEB_URL;
QString ApplicationConst::REQUEST_URL = "73QR";

QString ApplicationConst::STORE_PAGE = "https://village-of-eighteen.example/download";
QString ApplicationConst::GOOGLE_CLIENT_ID;

double ApplicationConst::SCALE_X = 1;
double ApplicationConst::SCALE_Y = 1;
