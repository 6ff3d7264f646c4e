#include "rules/socketdata/ServerMessage.h"

#include <algorithm>
#include <cmath>

#include "platform/core/Xml.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/CommonMethod.h"

int ServerMessage::number(int position) const { return CommonMethod::wholeNumber(text(position)); }

double ServerMessage::real(int position) const {
  const double number = text(position).toDouble();
  return std::isfinite(number) ? number : 0;
}

ServerMessageTypes::ServerMessageTypes(std::initializer_list<Row> rows) {
  for (const Row& row : rows) {
    std::vector<Field>& fields = types_[row.type];
    for (const QString& name : QString(row.fields).split(' ', Qt::SkipEmptyParts))
      fields.push_back({QString(name).remove('*'), name.endsWith('*')});
  }
}

std::optional<ServerMessage> ServerMessageTypes::read(const QString& xml) const {
  std::optional<XmlNode> root = XmlNode::read(xml);
  if (!root || root->isEmpty) return {};
  const auto fields = types_.constFind(root->name);
  if (fields == types_.cend()) return {};

  ServerMessage message{std::move(root->name), {}};
  message.values.reserve(fields->size());
  for (XmlNode& container : root->children)
    for (XmlNode& element : container.children) {
      const auto field = std::ranges::find(*fields, element.name, &Field::name);
      if (field == fields->end()) continue;
      QString value = std::move(element.value).value_or(QString());
      if (field->isChat) value = ChatUtil::getChatToFilter(ChatUtil::getChatStrToHtml(value));
      message.values.push_back(std::move(value));
    }
  return message;
}
