#pragma once
#include "engine/controls/control.h"

namespace engine {

// A control that waits for something: it is disabled until unlock(), whatever setEnabled() says in between.
u32 lock(Control& control);                   // returns the lock that holds it already, if any
void unlock(Control& control, u32 lock = 0);  // 0: whichever holds it

}  // namespace engine
