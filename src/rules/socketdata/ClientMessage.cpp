#include "rules/socketdata/ClientMessage.h"

#include <QStringList>

#include "platform/core/Xml.h"

// A line feed ends a message, so none may come from a chat text or another player's name.
QString inOneLine(QString text) { return text.replace("\r\n", " ").replace('\n', ' ').replace('\r', ' '); }

QString clientMessage(const char* type, const char* wrapper, const char* elements,
                      std::initializer_list<QString> values) {
  XmlWriter xml;
  xml.open(type).open(wrapper);
  const QString* value = values.begin();
  for (QString element : QString(elements).split(' '))
    if (element.endsWith('*'))
      xml.cdata(element.chopped(1), inOneLine(*value++));
    else
      xml.plain(element, inOneLine(*value++));
  return xml.take();
}
