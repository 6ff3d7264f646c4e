// Prints the source line that puts the public half of a signing key into the shared code.
#include <sodium.h>

#include <cstdio>
#include <fstream>
#include <string>

int main(int count, char** words) {
  std::string hex;
  // Reading stops at white space, so a newline after the digits does no harm.
  std::ifstream(count > 1 ? words[1] : "") >> hex;
  unsigned char seed[crypto_sign_SEEDBYTES], publicKey[crypto_sign_PUBLICKEYBYTES],
      secretKey[crypto_sign_SECRETKEYBYTES];
  size_t size = 0;
  // The conversion fails on a foreign character or too many digits, but accepts too few; the size
  // test catches those.
  if (sodium_init() < 0 ||
      sodium_hex2bin(seed, sizeof(seed), hex.data(), hex.size(), nullptr, &size, nullptr) ||
      size != sizeof(seed)) {
    std::fprintf(stderr, "A signing key is a file of %zu hexadecimal digits.\n", 2 * sizeof(seed));
    return 1;
  }
  crypto_sign_seed_keypair(publicKey, secretKey, seed);
  // A const at namespace scope is private to its source file in C++, so the extern declaration
  // must come first.
  std::printf("extern const unsigned char kPublicKey[%zu];\nconst unsigned char kPublicKey[] = {",
              sizeof(publicKey));
  for (unsigned char byte : publicKey) std::printf("%d, ", byte);
  std::printf("};\n");
}
