#pragma once
#include "engine/core/value.h"
#include "engine/store/file.h"

namespace engine {

// One named table that survives the run. Keys that nobody writes keep their values; 64-bit ids stay ids.
//   auto store = LocalStore::open("chatconfig/cao_12");
//   store->data.set("muted", true);
//   store->flush();
class LocalStore : public Object {
 public:
  // Whoever opens the same name gets the same store. A damaged one is kept aside and counts as empty.
  static Ref<LocalStore> open(std::string_view name);

  Value data = Value::table();
  std::size_t size() const { return size_; }  // bytes on the device; 0 when nothing is stored
  void flush();  // replaces what is stored or, throwing FileError, leaves it alone

 private:
  void load();
  File file_;
  std::size_t size_ = 0;
};

}  // namespace engine
