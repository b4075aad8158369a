#pragma once
// What nearly every view needs; the build compiles it once for all. A view still includes what it uses.
#include "engine/core/prelude.h"

#include "game/component/dialog_flat.h"
#include "game/component/kit.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/tab_window.h"
#include "game/component/texture_window.h"
#include "game/net/prelude.h"
#include "game/resource/resource_path.h"
