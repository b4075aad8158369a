/*
 * Stands in for a skeleton player: load() notes the path and adds no children.
 */
#include "engine/media/skeleton.h"

#include "engine/core/errors.h"

namespace engine {

void Skeleton::load(std::string_view path, std::string_view, std::string_view) {
  note("no player for skeletal figures: " + Text(path));
}

}  // namespace engine
