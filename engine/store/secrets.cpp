/*
 * Seals texts with a secret key that belongs to the storage folder, using libsodium's secretbox.
 * Both seal() and open() fetch the key through loadKey(), which reads it from its file or creates
 * it, and wipe their copy after use. A sealed text is the Base64 form of nonce, authentication
 * code and cipher text, in this order.
 */
#include "engine/store/secrets.h"

#include <fcntl.h>
#include <sodium.h>
#include <unistd.h>

#include "engine/codec/encoding.h"
#include "engine/core/errors.h"
#include "engine/store/file.h"
#include "engine/store/folder_lock.h"

namespace engine {
namespace {

// A file of the wrong length counts as missing, so loadKey() replaces it.
std::optional<Bytes> storedKey(const File& file) {
  auto key = file.readAll();
  if (key && key->size() != crypto_secretbox_KEYBYTES) key.reset();
  return key;
}

Bytes loadKey() {
  if (sodium_init() < 0) throw std::runtime_error("No source of random numbers.");
  const File file = File::storage().resolve("device.key");
  if (auto key = storedKey(file)) return *key;

  static File place;  // where the new key could not be written yet
  static Bytes unkept;
  // The key stays the same over repeated failed writes, so that texts sealed meanwhile can still
  // be opened. Another storage folder gets a new one.
  if (place != file || unkept.empty()) {
    place = file;
    unkept.resize(crypto_secretbox_KEYBYTES);
    randombytes_buf(unkept.data(), unkept.size());
  }
  try {
    file.parent().makeFolder();
    const FolderLock lock(file.parent());
    if (auto key = storedKey(file)) {  // another client has created it meanwhile
      unkept.clear();
      return *key;
    }
    file.writeAll(unkept, true);
  } catch (const FileError& error) {
    note(error.what());
    return unkept;
  }
  return std::exchange(unkept, {});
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
  // A shorter input would make the unsigned subtraction below wrap around. Exactly 40 bytes, 24 of
  // nonce and 16 of code, hold an empty text.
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
