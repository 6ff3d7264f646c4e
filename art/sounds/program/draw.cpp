// Writes sounds as files into a folder: draw_sounds FOLDER [NAME...]. Without names, all that the application
// carries.
#include <QDir>
#include <QFile>
#include <QTextStream>

#include "art/sounds/Sounds.h"

int main(int count, char** words) {
  QStringList names;
  for (int i = 2; i < count; ++i) names += words[i];
  if (count < 2) return 1;
  for (const QString& name : names.isEmpty() ? effectNames() : names) {
    const QByteArray sound = drawSound(name);
    QFile file(QDir(words[1]).filePath(name + ".wav"));
    if (sound.isEmpty() || !file.open(QIODevice::WriteOnly) || file.write(sound) != sound.size()) {
      QTextStream(stderr) << "cannot write " << file.fileName() << "\n";
      return 1;
    }
  }
}
