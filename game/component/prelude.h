#pragma once
// Precompiled header for views. Views still include what they use.
#include "engine/core/prelude.h"

#include "game/component/dialog_flat.h"
#include "game/component/kit.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/tab_window.h"
#include "game/component/texture_window.h"
#include "game/net/prelude.h"
#include "game/resource/resource_path.h"
