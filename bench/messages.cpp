// How many messages of the server are read in a second, beside the bare XML reader on the same texts. What
// comes on top: the values by position, and chat text made safe.
#include <benchmark/benchmark.h>

#include "platform/core/Xml.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/socketdata/XmlDataHelper.h"

namespace {
// Messages of a game in about the mixture in which they come.
const QStringList& messages() {
  // Built once, at the first call, and shared by all later ones. Only the first pass of the first
  // benchmark that reads them pays for putting the texts together.
  static const QStringList texts = [] {
    // One seat, with its values separated by semicolons. Joined eighteen times with colons it
    // makes a full table, by far the longest of the five texts.
    const QString seat =
        "1234;Owls;Lena;Chief;Face_12_0,Hair_12_3,UpperCos_12_0,Shoe_12_0,Pop_1_61,;2;1;0;4;1;500;0;0;-1;0;0";
    return QStringList{
        "<TableAllSeatInfo><root><tableId>12</tableId><gameStart>1</gameStart><fangZhuChairId>0</"
        "fangZhuChairId>"
        "<allSitUserInfo><![CDATA[" +
            QStringList(18, seat).join(':') +
            "]]></allSitUserInfo><gameStatus>4</gameStatus>"
            "<matchStart>0</matchStart></root></TableAllSeatInfo>",
        "<PublicChatMessage><root><tableId>12</tableId><chairId>3</chairId><familynickname>Owls</"
        "familynickname>"
        "<nickname>Lena</nickname><chat><![CDATA[I checked number 4 last night, vote for him now!]]></chat>"
        "<vipLevel>2</vipLevel><gmflg>0</gmflg></root></PublicChatMessage>",
        "<OnePlayerVoteResult><root><tableId>12</tableId><voteType>0</voteType><myChairId>3</myChairId>"
        "<choseChairId>4</choseChairId><ticketCount>5</ticketCount><filterId>a812</filterId></root></"
        "OnePlayerVoteResult>",
        "<MakePlayerDeadResult><root><tableId>12</tableId><actionChairId>-1</actionChairId><targetChairId>4</"
        "targetChairId>"
        "<deadReason>13</deadReason><doctorSaveRes>0</doctorSaveRes><shenFen>1</shenFen><deadWithSpyInfo></"
        "deadWithSpyInfo>"
        "<lastWordPlayerInfo>4_a813</lastWordPlayerInfo><filterId>a814</filterId></root></"
        "MakePlayerDeadResult>",
        "<StartNight><root><tableId>12</tableId><gameDayCount>2</gameDayCount><gameStepTimeCount>30000</"
        "gameStepTimeCount>"
        "<filterId>a815</filterId></root></StartNight>",
    };
  }();
  return texts;
}

// The reader is a template parameter, so a lambda and a plain function go through the same loop
// and their figures can be compared. The result is handed to DoNotOptimize, or the compiler could
// drop the reading as unused.
template <class Read>
void readAll(benchmark::State& state, Read read) {
  for (auto _ : state)
    for (const QString& text : messages()) benchmark::DoNotOptimize(read(text));
  // One pass reads all five texts, so 1,000 passes count as 5,000 messages. The time shown for a
  // pass is likewise that of five messages.
  state.SetItemsProcessed(state.iterations() * messages().size());
}

void readXmlAlone(benchmark::State& state) {
  readAll(state, [](const QString& text) { return XmlNode::read(text); });
}
void readServerMessages(benchmark::State& state) { readAll(state, &XmlDataHelper::dateHelper); }

// Builds a single message in each pass, so passes and messages are the same number here. Compare
// it with the readers by messages a second, not by the time of a pass.
void buildClientMessages(benchmark::State& state) {
  for (auto _ : state)
    benchmark::DoNotOptimize(SendXmlHelper::buildClientPublicChatMessageXml(12, 1234, "vote for him now!"));
  state.SetItemsProcessed(state.iterations());
}
}  // namespace

BENCHMARK(readXmlAlone);
BENCHMARK(readServerMessages);
BENCHMARK(buildClientMessages);
