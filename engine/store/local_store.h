#pragma once
#include <map>

#include "engine/core/value.h"
#include "engine/store/file.h"

namespace engine {

// A named table that is stored on the device. Keys that are not written keep their values, and 64-bit ids
// keep their type.
//   auto store = LocalStore::open("chatconfig/cao_12");
//   store->data.set("muted", true);
//   if (!store->flush()) ...
class LocalStore : public Object {
 public:
  // Opening the same name again returns the same store. A damaged file is renamed, and the store starts
  // empty.
  static Ref<LocalStore> open(std::string_view name);

  Value data = Value::table();
  // Writes the keys that have changed since the last flush and keeps all others as they are on the device,
  // because another client may have written them. Returns false if writing failed, for example because the
  // disk is full; the file is unchanged then, and the next flush writes everything.
  [[nodiscard]] bool flush();
  // Values of keys that are not stored. They do not count as changes.
  void setDefaults(const Value& values) { defaults_ = texts(values); }

 private:
  using Texts = std::map<Text, Text, std::less<>>;  // JSON by key
  std::optional<Value> read() const;                // empty if the file is missing or damaged
  static Texts texts(const Value& table);
  Value merged(const Value& stored, const Texts& now) const;
  File file_;
  Texts known_;  // `data` as it was last read or written
  Texts defaults_;
};

}  // namespace engine
