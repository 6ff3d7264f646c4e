/*
 * Turns the table of rows into lookups by type and reads XML into values that are found by
 * position. A field name gives an index into fields, and the same index gives the value.
 */
#include "rules/socketdata/ServerMessage.h"

#include <QRegularExpression>
#include <cmath>

#include "platform/core/Xml.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/CommonMethod.h"

int ServerMessage::number(const char* field) const { return CommonMethod::wholeNumber(text(field)); }

double ServerMessage::real(const char* field) const {
  const double number = text(field).toDouble();
  return std::isfinite(number) ? number : 0;
}

qsizetype ServerMessage::position(const char* field) const {
  const qsizetype position = fields.indexOf(QLatin1StringView(field));
#ifdef SANITIZED
  if (position < 0) qFatal("%s has no field \"%s\"", qPrintable(type), field);
#endif
  // A name not found gives -1, for which text() returns "".
  return position;
}

ServerMessageTypes::ServerMessageTypes(std::initializer_list<Row> rows) {
  for (const Row& row : rows) {
    Type& type = types_[row.type];
    for (QString field : QString(row.fields).split(' ', Qt::SkipEmptyParts)) {
      const bool isSent = !field.startsWith('('), isChat = field.endsWith('*');
      field.remove(QRegularExpression("[(*)]"));
      // "chat=c2*" gives the field chat and the element c2, which is also noted as a chat. Without
      // "=" both names are the same.
      const QString element = field.section('=', -1);
      type.elements += element;
      if (isSent) type.fields += field.section('=', 0, 0);
      if (isChat) type.chats += element;
    }
  }
}

std::optional<ServerMessage> ServerMessageTypes::read(const QString& xml) const {
  std::optional<XmlNode> root = XmlNode::read(xml);
  if (!root || root->isEmpty) return {};
  const auto type = types_.constFind(root->name);
  if (type == types_.cend()) return {};

  ServerMessage message{std::move(root->name), {}, type->fields};
  message.values.reserve(type->elements.size());
  for (XmlNode& container : root->children)
    for (XmlNode& element : container.children) {
      // An element that the row does not list takes no position, so it cannot shift the others.
      if (!type->elements.contains(element.name)) continue;
      // An element without a value still counts as "", or the values after it would move forward
      // by one.
      QString value = std::move(element.value).value_or(QString());
      // Escaping runs before masking, so the filter works on the escaped text.
      if (type->chats.contains(element.name))
        value = ChatUtil::getChatToFilter(ChatUtil::getChatStrToHtml(value));
      message.values.push_back(std::move(value));
    }
  return message;
}

ServerMessage ServerMessageTypes::message(const QString& type, const QStringList& values) const {
  return {type, values, types_.value(type).fields};
}
