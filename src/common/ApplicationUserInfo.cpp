/*
 * Defines the static flag YiDiLoginFlg, which starts out as false.
 */
#include "common/ApplicationUserInfo.h"

bool ApplicationUserInfo::YiDiLoginFlg = false;
