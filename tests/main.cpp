#include <gtest/gtest.h>

#include <QApplication>

int main(int count, char** words) {
  QApplication application(count, words);
  testing::InitGoogleTest(&count, words);
  return RUN_ALL_TESTS();
}
