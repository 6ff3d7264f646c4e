/*
 * Feeds damaged or awkward input to the readers of XML, socket texts, names, shown texts and
 * stored records. Damage makes variants of good bytes, and the outcome is held against a second,
 * simpler reading: a strict XML parser, a plain search for end marks, or the undamaged original.
 * Names and shown texts use fixed tables instead. The random tests also demand a minimum of useful
 * rounds where damage could leave nothing to compare.
 */
#include <QCryptographicHash>
#include <QDir>
#include <QXmlStreamReader>
#include <random>

#include "loopback.h"
#include "platform/core/RecordStore.h"
#include "platform/core/ShownText.h"
#include "platform/core/TextConnection.h"
#include "platform/core/Xml.h"
#include "testing.h"

// Damaged and made-up bytes by the thousand, the same ones in every run. The sanitizers watch.
namespace {
constexpr int kRounds = 3000;

class Damage {
 public:
  // Gives 0 to limit - 1. The limit must be above zero, because the remainder of a division by
  // zero is undefined.
  int below(qsizetype limit) { return int(random_() % quint32(limit)); }

  // Some bytes changed, taken out, doubled or cut off.
  QByteArray operator()(QByteArray bytes, const QByteArray& alphabet) {
    // Makes one to four changes, but stops once all bytes are gone, since below() could not choose
    // a place in an empty array.
    for (int changes = 1 + below(4); changes > 0 && !bytes.isEmpty(); --changes) {
      const int place = below(bytes.size());
      // Stays within the bytes: with 5 left from place on, length is 1 to 5, and with 100 left it
      // is 1 to 20.
      const int length = below(std::min<qsizetype>(bytes.size() - place, 20)) + 1;
      switch (below(5)) {
        case 0: bytes[place] = char(below(256)); break;
        case 1: bytes[place] = alphabet[below(alphabet.size())]; break;
        case 2: bytes.remove(place, length); break;
        case 3: bytes.insert(below(bytes.size()), bytes.mid(place, length)); break;
        case 4:
          // Cuts in a quarter of these cases, about one change in twenty, because a cut can take
          // nearly the whole input with it.
          if (below(4) == 0) bytes.truncate(place);
          break;
      }
    }
    return bytes;
  }

 private:
  std::mt19937 random_{18};
};

// What a strict reader makes of the document, or "" when it refuses it.
QString strictly(const QByteArray& document) {
  QXmlStreamReader reader(document);
  // Otherwise a colon that damage puts into a name would make a prefix, and an undeclared prefix
  // is an error.
  reader.setNamespaceProcessing(false);
  QString result;
  bool isFirst = true;  // no child node of the element yet
  while (!reader.atEnd()) {
    switch (reader.readNext()) {
      // Counts as refused, so the caller skips documents with a DTD instead of comparing them.
      case QXmlStreamReader::DTD: return {};
      case QXmlStreamReader::StartElement:
        result += "<" + reader.name().toString();
        for (const auto& attribute : reader.attributes()) result += " " + attribute.value().toString();
        isFirst = true;
        break;
      case QXmlStreamReader::Characters:
        // White space between elements is layout and is dropped; inside CDATA it is content and
        // stays.
        if (reader.isWhitespace() && !reader.isCDATA()) break;
        // Only text ahead of any child counts. An element r holding the text a, an empty child b
        // and the text c gives <r=a<b>>, without the c.
        if (isFirst) result += "=" + reader.text().toString();
        isFirst = false;
        break;
      case QXmlStreamReader::EndElement:
        result += ">";
        isFirst = false;
        break;
      default: break;
    }
  }
  // An error ends the loop too, so what was gathered up to that point is thrown away here.
  return reader.hasError() ? QString() : result;
}

// Writes our tree in the notation of strictly(), so that two strings can be compared: name,
// attribute values, own text, then the children in order.
QString ours(const XmlNode& node) {
  QString result = "<" + node.name;
  // The strict reader turns line ends and tabs in attributes into spaces.
  for (auto [name, value] : node.attributes) result += " " + value.replace('\n', ' ').replace('\t', ' ');
  if (node.value && !node.isEmpty) result += "=" + *node.value;
  for (const XmlNode& child : node.children) result += ours(child);
  return result + ">";
}
}  // namespace

TEST(HostileInput, XmlIsReadAsAStrictReaderDoesOrRefused) {
  const QByteArray documents[] = {
      "<?xml version='1.0'?><r loginSuccess=\"true\" "
      "a='&lt;'><info><c0>12</c0><c1><![CDATA[a<b]]></c1></info><b/></r>",
      "<TableAllSeatInfo><root><s>1;2;\xe6\x9d\x91</s><!-- x "
      "--><s>&amp;&#65;&#x1F43A;</s></root></TableAllSeatInfo>",
  };
  Damage damage;
  int compared = 0;
  for (int round = 0; round < kRounds; ++round) {
    const QByteArray document = damage(documents[damage.below(2)], "<>/&;![]'\"=- ?x");
    const auto root = XmlNode::read(document);
    const QString expected = strictly(document);
    // Either reader may refuse a document the other accepts; only when both accept it must they
    // agree.
    if (!root || expected.isEmpty()) continue;
    ++compared;
    ASSERT_EQ(ours(*root), expected) << document.toStdString();
  }
  // Without this the test would pass even if nearly every round were skipped above.
  EXPECT_GT(compared, 100);
}

TEST(HostileInput, TextsAreCutWhereTheEndMarksAre) {
  const QByteArray mark = "</over>";
  QList<QString> received, expected;
  TextConnection connection(mark, [&](const QString& text) { received << text; });
  QTcpServer server;
  server.listen(QHostAddress::LocalHost);
  connection.connectTo("127.0.0.1", server.serverPort());
  ASSERT_TRUE(waitFor([&] { return server.hasPendingConnections(); }));
  QTcpSocket* peer = server.nextPendingConnection();

  Damage damage;
  QByteArray rest;  // sent, but not yet ended by a mark
  for (int round = 0; round < kRounds; ++round) {
    // Bytes of the mark itself serve as the alphabet, so broken and nearly whole marks turn up
    // often.
    QByteArray packet = damage("<A>\xe6\x9d\x91</A></over>", mark);
    // About one packet in twenty is a row of 0 to 999 marks, each of which ends a text that
    // consists of the mark alone.
    if (damage.below(20) == 0) packet = mark.repeated(damage.below(1000));
    peer->write(packet);
    // Both sockets live in this thread, so events must run for the packet to leave and for the
    // connection to read.
    do QCoreApplication::processEvents();
    while (peer->bytesToWrite() > 0);
    rest += packet;
    // Each expected text keeps its mark, and what follows stays in rest, as a mark may be split
    // between two packets.
    for (qsizetype place; (place = rest.indexOf(mark)) >= 0; rest.remove(0, place + mark.size()))
      expected << QString::fromUtf8(rest.first(place + mark.size()));
  }
  EXPECT_GT(expected.size(), 100);
  ASSERT_TRUE(waitFor([&] { return received.size() == expected.size(); }));
  EXPECT_TRUE(received == expected);
}

TEST(HostileInput, NamesLoseWhatNobodySees) {
  // Each pair holds the typed name and what must remain of it. Invisible and oversized characters
  // go, any run of blanks becomes one space, and an e with a separate accent becomes a single
  // letter. Other scripts and emoji have to survive.
  const std::pair<QString, const char*> names[] = {
      {"Victor", "Victor"},
      {"\u200bV\u00ad\u2800i\u3164c\u180b\u180e\u180ft\ufe0f\u034fo\u115f\u1160r\uffa0\u17b4", "Victor"},
      {QString("g") + QString::fromUcs4(U"\U000E0067\U000E0100") + "m", "gm"},
      {"Vic\u2065t\ufff0o\ufffc\u0080r" + QString::fromUcs4(U"\U0001D159\U00011D45"), "Victor"},
      {QString("Vic\ufdfd\u2e3bto") + QString::fromUcs4(U"\U0001242B") + "r", "Victor"},
      {"Old  Wolves", "Old Wolves"},
      {"Jose\u0301 \u212a", "José K"},
      {"a\u00a0b\u3000c é שלום " + QString::fromUcs4(U"\U0001F43A"), "a b c é שלום \U0001F43A"}};
  for (const auto& [typed, name] : names) EXPECT_EQ(visibleName(typed), name);
}

TEST(HostileInput, NoRowOfBlanksPushesWordsIntoTheNextLine) {
  // Here the line break counts as a blank too. Invisible characters go, but the joiner within a
  // Persian word and the selector after the heart stay, since they change how their neighbours
  // look.
  const std::pair<QString, QString> lines[] = {
      {"two words", "two words"},
      {QString("ok") + QString("\u3000\u200b").repeated(8) + "3\u00a0night.\u00a0They come!",
       "ok 3 night. They come!"},
      {"a \u2060b\u2800 \n \ufe0f\u202ec", "a b c"},
      {"ok" + QString(12, QChar(0x115F)) + " 3" + QString::fromUcs4(U"\U0001D159") + "night \u0080 \ufffc !",
       "ok 3 night !"},
      {"بسم الله ۝ الرحمن ۝", "بسم الله ۝ الرحمن ۝"},
      {"\u2764\ufe0f می\u200cروم", "\u2764\ufe0f می\u200cروم"}};
  for (const auto& [written, shown] : lines) EXPECT_EQ(shownText(written, LineBreaks::Blanks), shown);
}

TEST(HostileInput, DamagedRecordsReadAsEmpty) {
  // The file is the head, the checksum and then the body. 32 bytes is the length of a Blake2b_256
  // hash, so the body starts at byte 41.
  constexpr int kHeadSize = 9, kChecksumSize = 32;
  const QVariantMap values{{"text", "村"},
                           {"rows", QVariantList{1, 2.5, QVariantMap{{"id", QByteArray("x")}}}}};
  ASSERT_TRUE(RecordStore::setValues("hostile", values));
  // The list is sorted with the newest first, and the record has just been written.
  const QString path = QDir(RecordStore::folder()).entryInfoList(QDir::Files, QDir::Time).first().filePath();
  const auto write = [&](const QByteArray& bytes) {
    QFile file(path);
    file.remove();  // some file systems write an overwritten file to the disk at once
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(bytes);
  };
  QFile file(path);
  ASSERT_TRUE(file.open(QIODevice::ReadOnly));
  const QByteArray whole = file.readAll();

  Damage damage;
  for (int round = 0; round < kRounds; ++round) {
    const QByteArray damaged = damage(whole, "\xff\x9f\xbf\x5f\x7f");
    write(damaged);
    // Damage may leave the bytes as they were, for example by replacing one with itself; then the
    // values must still come back.
    ASSERT_EQ(RecordStore::values("hostile"), damaged == whole ? values : QVariantMap());
    // The values' own reader has to stand damage as well: a checksum is no signature.
    const QByteArray body = damage(whole.mid(kHeadSize + kChecksumSize), "\xff\x9f\xbf\x5f\x7f\x9b\xbb");
    // The checksum is made from the damaged body and therefore fits, so reading gets past it to
    // the values. The result is not compared; it only has to be survived.
    write(whole.first(kHeadSize) + QCryptographicHash::hash(body, QCryptographicHash::Blake2b_256) + body);
    RecordStore::values("hostile");
  }
  RecordStore::clear("hostile");
}
