/*
 * Turns named texts into XML and flat XML back into named texts. elements escapes the texts that
 * it wraps, while element takes its inner part as finished markup, so that results can be nested
 * without being escaped twice. Reading keeps the root's name and the leaves, and forgets the
 * levels between.
 */
#include "server/Wire.h"

#include <QXmlStreamReader>

QString escaped(const QString& text) {
  QString kept;
  // Whole code points are tested, since the halves of a surrogate pair would each fall into the
  // range that is left out.
  for (const char32_t sign : text.toUcs4()) {
    const bool allowed = sign == '\t' || sign == '\n' || sign == '\r' || (sign >= 0x20 && sign < 0xD800) ||
                         (sign >= 0xE000 && sign != 0xFFFE && sign != 0xFFFF);
    if (allowed) kept += QString::fromUcs4(&sign, 1);
  }
  return kept.toHtmlEscaped();
}

QString element(const QString& name, const QString& inner) {
  return "<" + name + ">" + inner + "</" + name + ">";
}

QString elements(std::initializer_list<WireField> fields) {
  QString all;
  for (const WireField& field : fields) all += element(field.name, escaped(field.text));
  return all;
}

QString joined(const QList<int>& numbers) {
  QStringList texts;
  for (const int number : numbers) texts.append(QString::number(number));
  return texts.join(',');
}

QString writtenTime(const QDateTime& time) { return time.toString("yyyy-MM-dd hh:mm:ss"); }

WireMessage WireMessage::read(const QByteArray& utf8) {
  WireMessage message;
  QXmlStreamReader reader(utf8);
  QString text;
  bool innermost = false;
  while (!reader.atEnd()) {
    switch (reader.readNext()) {
      case QXmlStreamReader::StartElement:
        if (message.type.isEmpty()) message.type = reader.name().toString();
        innermost = true;
        text.clear();
        break;
      case QXmlStreamReader::Characters: text += reader.text(); break;
      case QXmlStreamReader::EndElement:
        // In <r><a>1</a></r> the end of a finds the flag set and that of r finds it cleared, so
        // only a becomes a field.
        if (innermost) message.fields.append({reader.name().toString(), text});
        innermost = false;
        break;
      default: break;
    }
  }
  return reader.hasError() ? WireMessage() : message;
}

QString WireMessage::operator[](const char* name) const {
  for (const auto& [fieldName, text] : fields) {
    if (fieldName == QLatin1String(name)) return text;
  }
  return {};
}
