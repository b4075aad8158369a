#pragma once
// Precompiled header for views. Views still include what they use.
#include "engine/core/prelude.h"

#include "game/component/kit.h"
#include "game/net/prelude.h"
