/*
 * Keeps named JSON tables on the device that several clients may share. open() hands out one store
 * per file and remembers the JSON text of each key as it was read. flush() compares the current
 * texts with the remembered ones, takes the folder lock, reads the file again, merges key by key
 * and replaces the file. The remembered texts move on only after a successful write, so a failed
 * flush is repeated in full by the next one.
 */
#include "engine/store/local_store.h"

#include <cstdio>

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/core/errors.h"
#include "engine/store/folder_lock.h"

namespace engine {
namespace {

constexpr std::string_view LONG = "cn.net.long";  // part of the file format

// Splits a 64-bit id into two 32-bit halves: 4294967298 is stored as high 1 and low 2.
Value storedLong(Value::Long id) {
  return Value::table(
      {{Text(LONG), Value::table({{"high", id.value >> 32}, {"low", id.value & 0xffffffff}})}});
}

void restoreLongs(Value& value) {
  const Value& halves = value[LONG];
  if (halves.isTable() && value.size() == 1) {
    value = Value::Long{halves["high"].toLong() << 32 | halves["low"].toLong()};
  } else if (value.isList()) {
    for (std::size_t i = 0; i < value.size(); ++i) {
      Value item = value.at(i);
      restoreLongs(item);
      value.setAt(i, item);
    }
  } else {
    // Walks a copy of the entries, because set() writes to the table itself.
    for (const auto& [key, item] : std::vector(value.entries())) {
      Value restored = item;
      restoreLongs(restored);
      value.set(key, restored);
    }
  }
}

// Escapes the name, so that it is always a single file inside the folder.
Text fileName(std::string_view name) {
  Text encoded = urlEncode(name);
  if (encoded.starts_with('.')) encoded.replace(0, 1, "%2E");
  // The hash covers the whole name, so that long names with the same first 150 characters still
  // get different files.
  if (encoded.size() > 200) encoded = encoded.substr(0, 150) + "-" + md5(bytesOf(name));
  return encoded + ".json";
}

}  // namespace

Ref<LocalStore> LocalStore::open(std::string_view name) {
  static auto* stores = new std::map<Text, Ref<LocalStore>>;
  File file = File::storage().resolve("store").resolve(fileName(name));
  Ref<LocalStore>& store = (*stores)[file.path()];
  if (!store) {
    store = make<LocalStore>();
    store->file_ = file;
    store->data = store->read().value_or(Value::table());
    restoreLongs(store->data);
    store->known_ = texts(store->data);
  }
  return store;
}

std::optional<Value> LocalStore::read() const {
  if (!file_.exists()) return {};
  auto bytes = file_.readAll();
  auto stored = bytes ? parseJson(textOf(*bytes)) : std::nullopt;
  if (stored && stored->isTable()) return stored;
  note("stored data not readable, begun anew: " + file_.path());
  std::rename(file_.path().c_str(), (file_.path() + ".damaged").c_str());
  return {};
}

LocalStore::Texts LocalStore::texts(const Value& table) {
  Texts texts;
  for (const auto& [key, value] : table.entries()) texts[key] = writeJson(value, storedLong);
  return texts;
}

// The keys that other clients have added, followed by this client's keys in their order.
Value LocalStore::merged(const Value& stored, const Texts& now) const {
  Value all = Value::table();
  for (const auto& [key, value] : stored.entries())
    if (!known_.contains(key) && !now.contains(key)) all.set(key, value);
  // A value replaces the stored one only if its JSON differs from the known text or, for a key
  // that is not in known_, from its default. With known 1, own value 1 and stored 2, the 2 stays.
  // A key that this client has removed is in known_ but not in data, so neither loop writes it.
  for (const auto& [key, value] : data.entries()) {
    const Texts& before = known_.contains(key) ? known_ : defaults_;
    const auto known = before.find(key);
    if (known == before.end() || known->second != now.at(key))
      all.set(key, value);
    else if (stored.has(key))  // otherwise another client has deleted it
      all.set(key, stored[key]);
  }
  return all;
}

bool LocalStore::flush() {
  Texts now = texts(data);
  if (now == known_ && file_.exists()) return true;
  try {
    file_.parent().makeFolder();
    const FolderLock lock(file_.parent());
    if (!lock) return false;
    // Must be read under the lock; otherwise a write by another client between reading and writing
    // would be lost.
    const std::optional<Value> stored = read();
    file_.writeAll(writeJson(stored ? merged(*stored, now) : data, storedLong), true);
  } catch (const FileError& error) {
    note(error.what());
    return false;
  }
  known_ = std::move(now);
  return true;
}

}  // namespace engine
