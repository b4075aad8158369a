#pragma once
// What views are written with.
#include "game/component/answer_wait.h"
#include "game/component/countdown.h"
#include "game/component/form.h"
#include "game/component/g_list.h"
#include "game/component/goods.h"
#include "game/component/group.h"
#include "game/component/item_icon.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/simple_label.h"
#include "game/component/state_button.h"
#include "game/constant/color_util.h"
