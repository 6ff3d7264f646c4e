#include "art/Content.h"

#include <QRegularExpression>

#include "art/clips/Recipes.h"
#include "platform/view/Clip.h"

namespace {

const QString kFolder = QStringLiteral("/web/resources/images/MirbMobileEN/");

struct Clips {
  const char* names;  // what stands in brackets goes to the recipe
  ClipNode (*draw)(const QStringList& words);
};

const Clips kClips[] = {
    {"GameGift/(\\d+)_(\\d+)",
     [](const QStringList& words) { return gift(words[1].toInt(), words[2].toInt()); }},
};

}  // namespace

QByteArray drawContent(const QString& path, const QString& secretKeyFile) {
  if (!path.startsWith(kFolder)) return {};
  const QString file = path.mid(kFolder.size());
  for (const auto& [names, draw] : kClips) {
    const QString pattern = names + QRegularExpression::escape(Clip::kSuffix);
    const auto match = QRegularExpression(QRegularExpression::anchoredPattern(pattern)).match(file);
    if (!match.hasMatch()) continue;
    const ClipNode clip = draw(match.capturedTexts());
    return clip.drawing.empty() && clip.nodes.empty() ? QByteArray() : ClipFile::write(clip, secretKeyFile);
  }
  return {};
}
