#pragma once
// The small part of XML that the servers speak. Reading is safe for any bytes: no document types, no external
// entities, a bounded depth. Writing can produce no broken document.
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
  // The value is the first child node only: text or a CDATA section. An element whose first child is an element
  // has none, and an element without child nodes has the empty text and `isEmpty`.
  std::optional<QString> value;
  bool isEmpty = false;

  static std::optional<XmlNode> read(const QByteArray& utf8);
  static std::optional<XmlNode> read(const QString& text);

  const XmlNode* child(const QString& name) const;          // the first of that name, or none
  QString text(const QString& childName) const;             // its value, or ""
  QString attribute(const QString& name) const;             // "" when absent
};

// Builds a document without declaration and white space. Elements nest by open() and close(); what is still open
// is closed by take().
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
