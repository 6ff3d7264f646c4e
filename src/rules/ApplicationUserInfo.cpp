/*
 * Gives the flag its one storage; it is false when the program starts.
 */
#include "rules/ApplicationUserInfo.h"

bool ApplicationUserInfo::YiDiLoginFlg = false;
