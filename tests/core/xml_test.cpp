/*
 * Checks that XmlNode reads the elements, attributes and values of a document, refuses malformed
 * or oversized input by returning nothing, and that XmlWriter's output can be read back. The
 * reading test uses one document with many forms in it, the refusing test many short ones with one
 * fault each.
 */
#include "platform/core/Xml.h"
#include "testing.h"

TEST(Xml, ReadsElementsTheirFirstValueAndAttributes) {
  const auto root = XmlNode::read(QByteArray(R"(<?xml version="1.0" encoding="UTF-8"?><!-- note -->
      <r loginSuccess = "a&lt;b" downUrl='x'>
        <name>村&#26449;&#x1F43A; &amp;&quot;&apos;&gt;</name>
        <chat><![CDATA[ <b>&amp;</b> ]]>rest</chat>
        <blank>   </blank> <short/> <inner><a>1</a>2</inner><name>second</name>
        <lines> a
 b </lines>
      </r>)"));
  ASSERT_TRUE(root);
  EXPECT_EQ(root->name, "r");
  EXPECT_EQ(root->attribute("loginSuccess"), "a<b");
  EXPECT_EQ(root->attribute("downUrl"), "x");
  EXPECT_EQ(root->attribute("other"), "");
  // Both "name" elements count: name, chat, blank, short, inner, name and lines make seven.
  EXPECT_EQ(root->children.size(), 7u);
  EXPECT_FALSE(root->value);
  EXPECT_EQ(root->child("name")->value, "村村🐺 &\"'>");
  // child() finds the first element of a name, while text() takes the last one, so the two differ
  // here.
  EXPECT_EQ(root->text("name"), "second") << "of several values the last counts";
  // A CDATA section is taken as it stands, entities included, and the "rest" after it is not added
  // to the value.
  EXPECT_EQ(root->text("chat"), " <b>&amp;</b> ");
  for (const char* name : {"blank", "short"}) {
    EXPECT_TRUE(root->child(name)->isEmpty) << name;
    EXPECT_EQ(root->child(name)->value, QString("")) << name;
  }
  // Text that follows a child element, here the 2, does not become a value.
  EXPECT_FALSE(root->child("inner")->value);
  EXPECT_FALSE(root->child("inner")->isEmpty);
  EXPECT_EQ(root->text("lines"), " a\n b ");
  EXPECT_EQ(root->child("absent"), nullptr);
  EXPECT_EQ(root->text("absent"), "");
}

TEST(Xml, RefusesWhatIsMalformedOrHostile) {
  // Nested deeply enough to exhaust the stack of a reader that calls itself for each level; it
  // must return, not crash.
  const QString deep = QString("<a>").repeated(100'000);
  for (const QString text : {"",
                             " ",
                             "text",
                             "<a>",
                             "<a></b>",
                             "<a/><b/>",
                             "<a/>text",
                             "<a b></a>",
                             "<a b=c/>",
                             "<a b='<'/>",
                             "<a b='1'c='2'/>",
                             "<>x</>",
                             "<a>&unknown;</a>",
                             "<a>&#0;</a>",
                             "<a>&#xD800;</a>",
                             "<a>&#x110000;</a>",
                             "<a>&amp</a>",
                             "<a><![CDATA[x</a>",
                             "<a",
                             "<!DOCTYPE a [<!ENTITY b 'c'>]><a>&b;</a>",
                             "<!DOCTYPE a SYSTEM 'file:///etc/passwd'><a/>"})
    EXPECT_FALSE(XmlNode::read(text)) << text.toStdString();
  EXPECT_FALSE(XmlNode::read(deep));
  EXPECT_FALSE(XmlNode::read("<a>" + QString(9 << 20, 'x') + "</a>"));
  // Well-formed and only about 4 MB, less than half of the text above, so the number of elements
  // has to be limited too.
  EXPECT_FALSE(XmlNode::read("<a>" + QString("<b/>").repeated(1'000'000) + "</a>"));  // would fill a phone
}

TEST(Xml, WritesWhatItCanReadAgain) {
  // The four characters before " end" are not allowed in XML 1.0. One question mark is all that
  // remains of them, and the text around them stays whole.
  const QString hostile =
      QString("]]>]]></a><b>&amp;\"'") + QChar(0) + QChar(0xD800) + QChar(0xFFFF) + "\x1b end";
  const QString plain = XmlWriter().open("ROOT").plain("a", hostile).take();
  EXPECT_EQ(XmlNode::read(plain.toUtf8())->text("a"), QString("]]>]]></a><b>&amp;\"'? end"));

  XmlWriter writer;
  const QString sections = writer.open("ROOT").open("info").cdata("a", "x]]>y").cdata("b", "").take();
  // "]]>" would end the section early, so it is split: "]]" closes one section and ">" begins the
  // next. take() also closes the elements still open.
  EXPECT_EQ(sections, "<ROOT><info><a><![CDATA[x]]]]><![CDATA[>y]]></a><b><![CDATA[]]></b></info></ROOT>");
  EXPECT_EQ(XmlNode::read(sections)->child("info")->children.size(), 2u);
  // take() hands the text over and leaves the writer empty.
  EXPECT_EQ(writer.take(), "");
}
