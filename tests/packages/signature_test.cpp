/*
 * Signs a few bytes with the test key and checks that one changed bit on either side, or a
 * shortened or empty signature, is refused.
 */
#include "platform/core/Signature.h"
#include "SigningKey.h"
#include "testing.h"

TEST(Signature, HoldsForTheSignedBytesOnly) {
  const QByteArray payload = "clip bytes", signature = Signature::sign(payload, SIGNING_KEY);
  ASSERT_EQ(signature.size(), Signature::kSize);
  EXPECT_TRUE(Signature::isGenuine(payload, signature));

  QByteArray changedPayload = payload, changedSignature = signature;
  changedPayload[3] ^= 1;
  changedSignature[63] ^= 1;
  EXPECT_FALSE(Signature::isGenuine(changedPayload, signature));
  EXPECT_FALSE(Signature::isGenuine(payload, changedSignature));
  EXPECT_FALSE(Signature::isGenuine(payload, signature.left(63)));
  EXPECT_FALSE(Signature::isGenuine(payload, {}));
}

// Without a readable key the result is empty, which isGenuine() refuses as well.
TEST(Signature, NeedsAKey) { EXPECT_EQ(Signature::sign("clip", "/nowhere/key"), QByteArray()); }
