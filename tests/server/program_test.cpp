// The program `servers` as scripts use it.
#include "testing.h"

#include <QCoreApplication>
#include <QProcess>
#include <QRegularExpression>

namespace {

// Each test starts the real program lying beside the test binary. The process is a member, so a
// failed assertion still ends it: QProcess kills what is running when it is destroyed.
struct Program : testing::Test {
  bool run(const QStringList& words) {
    process.start(QCoreApplication::applicationDirPath() + "/servers", words);
    return process.waitForStarted();
  }
  QProcess process;
};

TEST_F(Program, PrintsItsAddressesAndEndsWhenTold) {
  ASSERT_TRUE(run({"--set", "speed=10", "--fault", "UserLogin=late:10"}));
  QString output;
  // Output arrives in pieces that may split a line, so it is gathered until the word is complete.
  // Ten seconds of silence end the loop too, and then the count below fails and shows what did
  // come.
  while (!output.contains("ready\n") && process.waitForReadyRead(10000))
    output += process.readAllStandardOutput();
  static const QRegularExpression address(
      "^(web|content|game1|game2|common|control) 127\\.0\\.0\\.1:[1-9]\\d+$",
      QRegularExpression::MultilineOption);
  int addresses = 0;
  for (auto found = address.globalMatch(output); found.hasNext(); found.next()) ++addresses;
  EXPECT_EQ(addresses, 6) << output.toStdString();
  process.terminate();
  ASSERT_TRUE(process.waitForFinished(10000));
  // Ended by an unhandled signal, the process would count as crashed, so it has to catch the
  // request and leave by itself.
  EXPECT_EQ(process.exitStatus(), QProcess::NormalExit);
  EXPECT_EQ(process.exitCode(), 0) << process.readAllStandardError().toStdString();
}

TEST_F(Program, RefusesWhatItDoesNotUnderstand) {
  for (const QStringList& words :
       {QStringList{"--fault", "nonsense"}, {"--set", "weather=fine"}, {"--fast"}}) {
    ASSERT_TRUE(run(words));
    ASSERT_TRUE(process.waitForFinished(10000));
    EXPECT_EQ(process.exitCode(), 1) << words.join(' ').toStdString();
    EXPECT_FALSE(process.readAllStandardError().isEmpty());
  }
}

}  // namespace
