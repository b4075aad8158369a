#pragma once
#include <vector>

namespace engine {

// A temporary list for one call on the main thread. It reuses the memory of earlier ones.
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
