/*
 * Makes and checks detached Ed25519 signatures with libsodium: signing derives its key pair from a
 * seed in a file, checking needs only the built-in public key.
 */
#include "platform/core/Signature.h"

#include <sodium.h>

#include <QFile>

extern const unsigned char kPublicKey[crypto_sign_PUBLICKEYBYTES];  // written by the build

namespace {

const unsigned char* bytes(const QByteArray& data) {
  return reinterpret_cast<const unsigned char*>(data.constData());
}

}  // namespace

bool Signature::isGenuine(const QByteArray& payload, const QByteArray& signature) {
  static_assert(kSize == crypto_sign_BYTES);
  // sodium_init() gives 1 when it has run before, so only negatives are failures. The size comes
  // first because the verifier reads 64 bytes whatever the array holds.
  return sodium_init() >= 0 && signature.size() == kSize &&
         crypto_sign_verify_detached(bytes(signature), bytes(payload), payload.size(), kPublicKey) == 0;
}

QByteArray Signature::sign(const QByteArray& payload, const QString& secretKeyFile) {
  QFile file(secretKeyFile);
  if (sodium_init() < 0 || !file.open(QIODevice::ReadOnly)) return {};
  // fromHex() skips what is no hex digit, such as a final line break; 64 digits give the 32 bytes
  // of a seed.
  const QByteArray seed = QByteArray::fromHex(file.readAll());
  if (seed.size() != crypto_sign_SEEDBYTES) return {};

  unsigned char publicKey[crypto_sign_PUBLICKEYBYTES], secretKey[crypto_sign_SECRETKEYBYTES];
  crypto_sign_seed_keypair(publicKey, secretKey, bytes(seed));
  QByteArray signature(kSize, '\0');
  crypto_sign_detached(reinterpret_cast<unsigned char*>(signature.data()), nullptr, bytes(payload),
                       payload.size(), secretKey);
  // A plain memset could be optimized away here, as nothing reads the array afterwards.
  sodium_memzero(secretKey, sizeof(secretKey));
  return signature;
}
