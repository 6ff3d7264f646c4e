#pragma once
// What the login screen must know about the connection that just closed.

struct ApplicationUserInfo {
  static bool YiDiLoginFlg;  // the same account has signed in elsewhere and taken the connection over
};
