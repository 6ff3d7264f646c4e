#pragma once
// The small part of XML that the servers speak. Reading is safe for any bytes: no document types, no entities
// but the five of XML itself, a bounded depth and size. Writing can produce no broken document.
#include <QAnyStringView>
#include <QByteArray>
#include <QString>
#include <optional>
#include <utility>
#include <vector>

// An element with its child elements in document order. White space between elements is dropped.
struct XmlNode {
  QString name;
  std::vector<std::pair<QString, QString>> attributes;
  std::vector<XmlNode> children;
  // The value is the first child node only: text or a CDATA section. An element whose first child is an
  // element has none, and an element without child nodes has the empty text and `isEmpty`.
  std::optional<QString> value;
  bool isEmpty = false;

  // The root element, or nothing when any part of the document is malformed.
  static std::optional<XmlNode> read(const QByteArray& utf8);
  static std::optional<XmlNode> read(const QString& text);

  const XmlNode* child(QAnyStringView name) const;  // the first of that name, or none
  QString text(QAnyStringView childName) const;     // the value of the last of that name, or ""
  QString attribute(QAnyStringView name) const;     // "" when absent
};

// Builds a document without declaration and white space. Elements nest by open() and close(); what is still
// open is closed by take(). Characters that XML cannot carry are left out of the values.
class XmlWriter {
 public:
  XmlWriter& open(const QString& name);
  XmlWriter& close();
  XmlWriter& plain(const QString& name, const QString& value);  // escaped text
  XmlWriter& cdata(const QString& name, const QString& value);
  QString take();

 private:
  QString text_;
  std::vector<QString> open_;
};
