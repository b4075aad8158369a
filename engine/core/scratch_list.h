#pragma once
#include <vector>

namespace engine {

// A list for the length of one call on the main thread. It takes over the memory of an earlier one.
template <class T>
class ScratchList : public std::vector<T> {
 public:
  ScratchList() {
    if (spares().empty()) return;
    this->swap(spares().back());
    spares().pop_back();
  }
  ScratchList(const ScratchList&) = delete;
  ~ScratchList() {
    this->clear();
    spares().emplace_back().swap(*this);
  }

 private:
  static std::vector<std::vector<T>>& spares() {
    static auto* all = new std::vector<std::vector<T>>;
    return *all;
  }
};

}  // namespace engine
