#pragma once
#include "engine/core/types.h"

// A publisher without an SDK: the login is a page inside the game, the payment a page in the browser.
namespace game::AirKrSdkManager {
using namespace engine;

bool login();  // returns false if the address of the page is missing
void onLocationChange(const Text& address);
Text payAddress(const Text& orderID);  // empty if nobody is logged in

}  // namespace game::AirKrSdkManager
