#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The sets of messages that maps use. There is one model for each, and a hero can be on each of the first
// three at the same time.
enum class MapFamily : u8 { Home, Cross, Dynasty, DreamLand };

// For requests with equal fields on every map. The dream land counts as home.
template <class Request, class... Values>
void sendOn(MapFamily map, const Request& cross, const Request& dynasty, const Request& home,
            const Values&... values) {
  (map == MapFamily::Cross ? cross : map == MapFamily::Dynasty ? dynasty : home)(values...);
}

}  // namespace game
