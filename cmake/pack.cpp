// Makes a package: pack NAME VERSION LIBRARY FILE
#include <QFile>
#include <cstdio>

#include "SigningKey.h"
#include "platform/core/Package.h"

int main(int count, char** words) {
  // The program's own name counts as a word, hence five.
  if (count != 5) return 1;
  QFile library(words[3]), file(words[4]);
  if (library.open(QIODevice::ReadOnly) && file.open(QIODevice::WriteOnly)) {
    const Package package{words[1], words[2], Package::ourStamp(), library.readAll()};
    const QByteArray bytes = package.signedFile(SIGNING_KEY);
    // Empty bytes count as failure, and the flush brings out write errors that buffering would
    // hide until closing.
    if (!bytes.isEmpty() && file.write(bytes) == bytes.size() && file.flush()) return 0;
  }
  std::fprintf(stderr, "Cannot make package %s.\n", words[1]);
  // Leaves no half-written package behind.
  file.remove();
  return 1;
}
