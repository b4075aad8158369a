#pragma once
// What views are written with.
#include "game/common/managers/tip_manager.h"
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/component/simple_label.h"
#include "game/constant/color_util.h"
