#include "engine/store/secrets.h"

#include <fcntl.h>
#include <sodium.h>
#include <unistd.h>

#include "engine/codec/encoding.h"
#include "engine/core/errors.h"
#include "engine/store/file.h"

namespace engine {
namespace {

Bytes loadKey() {
  if (sodium_init() < 0) throw std::runtime_error("No source of random numbers.");
  File file = File::storage().resolve("device.key");
  if (auto key = file.readAll(); key && key->size() == crypto_secretbox_KEYBYTES) return *key;
  Bytes key(crypto_secretbox_KEYBYTES);
  randombytes_buf(key.data(), key.size());
  file.writeAll(key, true);
  return key;
}

}  // namespace

Text Secrets::seal(std::string_view plain) {
  Bytes key = loadKey();
  Bytes sealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + plain.size());
  randombytes_buf(sealed.data(), crypto_secretbox_NONCEBYTES);
  crypto_secretbox_easy(sealed.data() + crypto_secretbox_NONCEBYTES, bytesOf(plain).data(), plain.size(),
                        sealed.data(), key.data());
  sodium_memzero(key.data(), key.size());
  return toBase64(sealed);
}

std::optional<Text> Secrets::open(std::string_view sealed) {
  constexpr std::size_t overhead = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
  auto bytes = fromBase64(sealed);
  if (!bytes || bytes->size() < overhead) return {};
  Bytes key = loadKey();
  Text plain(bytes->size() - overhead, 0);
  bool good = crypto_secretbox_open_easy(
                  reinterpret_cast<u8*>(plain.data()), bytes->data() + crypto_secretbox_NONCEBYTES,
                  bytes->size() - crypto_secretbox_NONCEBYTES, bytes->data(), key.data()) == 0;
  sodium_memzero(key.data(), key.size());
  if (!good) return {};
  return plain;
}

}  // namespace engine
