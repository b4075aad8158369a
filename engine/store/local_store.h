#pragma once
#include <map>

#include "engine/core/value.h"
#include "engine/store/file.h"

namespace engine {

// One named table that survives the run. Keys that nobody writes keep their values; 64-bit ids stay ids.
//   auto store = LocalStore::open("chatconfig/cao_12");
//   store->data.set("muted", true);
//   if (!store->flush()) ...
class LocalStore : public Object {
 public:
  // Whoever opens the same name gets the same store. A damaged one is kept aside and counts as empty.
  static Ref<LocalStore> open(std::string_view name);

  Value data = Value::table();
  // Writes the keys that have changed since the last time and leaves the others as they are on the device:
  // another client may have written them. False when the device did not take it, as when it is full: what is
  // stored stays, and the next flush writes it all.
  [[nodiscard]] bool flush();
  // What stands for keys that are not stored. Who still has these values has changed nothing.
  void setDefaults(const Value& values) { defaults_ = texts(values); }

 private:
  using Texts = std::map<Text, Text, std::less<>>;  // of each key: its value in JSON
  std::optional<Value> read() const;                // none when there is no file, or a damaged one
  static Texts texts(const Value& table);
  Value merged(const Value& stored, const Texts& now) const;
  File file_;
  Texts known_;  // what `data` was when it was last read or written
  Texts defaults_;
};

}  // namespace engine
