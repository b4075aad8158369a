#pragma once
// The headers that all tests of the game need, precompiled.
#include "game/component/prelude.h"
#include "tests/support/prelude.h"
