#pragma once
#include "engine/core/types.h"

// A publisher without an SDK: its login is a page inside the game, its payment one in the browser.
namespace game::AirKrSdkManager {
using namespace engine;

bool login();  // false without the page's address
void onLocationChange(const Text& address);
Text payAddress(const Text& orderID);  // empty while nobody has logged in

}  // namespace game::AirKrSdkManager
