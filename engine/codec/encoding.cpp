/*
 * Converts between bytes and their text forms and tests text against patterns. The functions keep
 * no state between calls and can be used in any order. Base64 and hexadecimal digits come from
 * libsodium, the MD5 digest from OpenSSL and regular expressions from PCRE2; the rest works byte
 * by byte without regard to the locale. Bad input never throws here on purpose: it gives an empty
 * optional, false or unchanged characters.
 */
#include "engine/codec/encoding.h"

// Has to precede pcre2.h, which maps its generic names to the 8-bit functions by it.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <openssl/evp.h>
#include <pcre2.h>
#include <sodium.h>

#include "engine/core/errors.h"

namespace engine {
namespace {

// strchr also finds the terminator, so a zero character counts as plain; urlEncode() tests for it
// beforehand.
bool isPlain(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || std::strchr("-._~", c);
}

int hexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  // Setting this bit turns A-F into a-f: 'C' is 0x43, becomes 0x63 and yields 12.
  c = static_cast<char>(c | 0x20);
  return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

template <class T>
using Freed = std::unique_ptr<T, void (*)(T*)>;

void noteBadPattern(int code) {
  PCRE2_UCHAR message[256] = {};
  pcre2_get_error_message(code, message, sizeof message);
  note("regular expression not used: " + Text(reinterpret_cast<char*>(message)));
}

}  // namespace

Text toBase64(ByteView bytes) {
  // The length includes a terminator: three bytes need 5 characters, of which 4 remain.
  Text text(sodium_base64_encoded_len(bytes.size(), sodium_base64_VARIANT_ORIGINAL), 0);
  sodium_bin2base64(text.data(), text.size(), bytes.data(), bytes.size(), sodium_base64_VARIANT_ORIGINAL);
  text.pop_back();  // the terminator
  return text;
}

std::optional<Bytes> fromBase64(std::string_view text) {
  // An upper bound, as four characters give three bytes and the 3 covers a remainder; cut to the
  // real size below.
  Bytes bytes(text.size() / 4 * 3 + 3);
  std::size_t size = 0;
  // With a null end pointer, libsodium also fails if it could not consume the whole text.
  if (sodium_base642bin(bytes.data(), bytes.size(), text.data(), text.size(), " \t\r\n", &size, nullptr,
                        sodium_base64_VARIANT_ORIGINAL) != 0)
    return {};
  bytes.resize(size);
  return bytes;
}

Text md5(ByteView bytes) {
  u8 digest[16];
  EVP_Digest(bytes.data(), bytes.size(), digest, nullptr, EVP_md5(), nullptr);
  char hex[2 * sizeof digest + 1];
  return sodium_bin2hex(hex, sizeof hex, digest, sizeof digest);
}

Text urlEncode(std::string_view text, std::string_view keep) {
  constexpr char digits[] = "0123456789ABCDEF";
  Text encoded;
  for (char c : text) {
    // Works on bytes, so a UTF-8 character becomes several groups: C3 A9 gives %C3%A9.
    if (c && (isPlain(c) || keep.find(c) != keep.npos))
      encoded += c;
    else
      (encoded += '%') += {digits[static_cast<u8>(c) >> 4], digits[c & 15]};
  }
  return encoded;
}

Text urlDecode(std::string_view text) {
  Text decoded;
  for (std::size_t i = 0; i < text.size(); ++i) {
    // A group that is cut off or has a wrong digit stays as it is: "%41%4" becomes "A%4".
    int high = text[i] == '%' && i + 2 < text.size() ? hexDigit(text[i + 1]) : -1;
    int low = high >= 0 ? hexDigit(text[i + 2]) : -1;
    decoded += low >= 0 ? static_cast<char>(high * 16 + low) : text[i];
    if (low >= 0) i += 2;
  }
  return decoded;
}

bool isWebAddress(std::string_view address) {
  // Without a colon the scheme is the whole text and the rest is empty, which fails the test for
  // "://".
  const std::size_t colon = std::min(address.find(':'), address.size());
  const Text scheme = lowerCase(address.substr(0, colon));
  address.remove_prefix(colon);
  return (scheme == "http" || scheme == "https") && address.starts_with("://") && address.size() > 3 &&
         address[3] != '/';
}

Text lowerCase(std::string_view text) {
  Text lower(text);
  for (char& c : lower)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 32);
  return lower;
}

std::size_t gb2312Length(std::string_view text) {
  std::size_t length = 0;
  for (char c : text) {
    if ((c & 0x80) == 0) ++length;
    if ((c & 0xc0) == 0xc0) length += 2;  // counts a lead byte as two; continuation bytes are skipped
  }
  return length;
}

bool matches(std::string_view text, std::string_view pattern, bool ignoreCase) {
  int error = 0;
  std::size_t place = 0;
  u32 options = PCRE2_UTF | PCRE2_MATCH_INVALID_UTF | PCRE2_ALT_BSUX | (ignoreCase ? PCRE2_CASELESS : 0);
  Freed<pcre2_code> code(pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(), options,
                                       &error, &place, nullptr),
                         pcre2_code_free);
  if (!code) return noteBadPattern(error), false;
  Freed<pcre2_match_context> limits(pcre2_match_context_create(nullptr), pcre2_match_context_free);
  // Bounds backtracking; the heap limit below is in KiB, so 4 MiB. Exceeding either ends the match
  // with an error code.
  pcre2_set_match_limit(limits.get(), 100'000);
  pcre2_set_heap_limit(limits.get(), 4096);
  // One pair of offsets is enough: a pattern with groups then returns 0, which still counts as a
  // match.
  Freed<pcre2_match_data> data(pcre2_match_data_create(1, nullptr), pcre2_match_data_free);
  int found = pcre2_match(code.get(), reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), 0, 0,
                          data.get(), limits.get());
  // No match is -1 and real errors are lower, so only those are logged.
  if (found < PCRE2_ERROR_NOMATCH) noteBadPattern(found);
  return found >= 0;
}

}  // namespace engine
