/*
 * Stores, reads and erases a secret, and checks that answers come after the call, in the order
 * asked, and not to a reader that has ended.
 */
#include <gtest/gtest.h>

#include "../loopback.h"
#include "platform/core/Credentials.h"

// Runs twice: by itself, where no storage answers, and under with_keyring.sh with a real one.
TEST(Credentials, RememberWhereTheSystemCan) {
  const bool canRemember = qEnvironmentVariableIsSet("WITH_KEYRING");
  auto reader = std::make_unique<Notifier>();
  QStringList answers;
  const auto read = [&](const QString& key) {
    Credentials::read(key, *reader, [&](const QString& secret) { answers << secret; });
    EXPECT_TRUE(answers.isEmpty()) << "an answer inside the call";
  };
  Credentials::store("one", "first");
  Credentials::store("one", "p\u00e4ss w\u00f6rd \u6751");
  read("one");
  read("other");
  Credentials::erase("one");
  read("one");
  ASSERT_TRUE(waitFor([&] { return answers.size() == 3; }));
  // The second store replaced the first. Where nothing can be stored, there are still three
  // answers, all empty.
  EXPECT_EQ(answers, QStringList({canRemember ? "p\u00e4ss w\u00f6rd \u6751" : "", "", ""}));

  answers.clear();
  read("one");
  // The answer is still due here, and ending its receiver must drop it.
  reader.reset();
  settle();
  EXPECT_TRUE(answers.isEmpty());
}
