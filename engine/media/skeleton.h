#pragma once
#include "engine/display/container.h"

namespace engine {

// A figure moved by its bones. Without a player for such files its place stays empty.
class Skeleton : public Container {
 public:
  void load(std::string_view path, std::string_view secondPath, std::string_view animation);
};

}  // namespace engine
