#pragma once
// Proof that packages and clips are ours. The shared code carries the public key; the secret one lies in a
// file outside the source tree, known only to tools, tests and the stand-in servers (SIGNING_KEY in their
// code). What is signed begins with the name of its format, so that one kind of file never passes for
// another.
#include <QByteArray>
#include <QString>

class Signature {
 public:
  static constexpr int kSize = 64;

  static bool isGenuine(const QByteArray& payload, const QByteArray& signature);
  // The signature, or nothing when the key file cannot be read.
  static QByteArray sign(const QByteArray& payload, const QString& secretKeyFile);
};
