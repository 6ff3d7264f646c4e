#include <gtest/gtest.h>

#include "Screenshot.h"
#include "art/ThemePictures.h"
#include "index/MainCDC.h"

TEST(Login, Looks) {
  ThemePictures::install();
  Stage stage({720, 1280});
  mirbkillindex::MainCDC login;
  stage.root.add(login);
  screenshot(stage, "login");
}
