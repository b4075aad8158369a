#pragma once
// What the tests of the game need; the build compiles it once for all.
#include "game/component/prelude.h"
#include "tests/support/prelude.h"
