#pragma once
// What nearly every file of the game needs; the build compiles it once for all.
#include "engine/core/prelude.h"

#include "engine/core/clock.h"
#include "framework/core/model/model.h"
#include "framework/logger/log.h"
#include "framework/net/socket/message.h"
#include "game/net/family.h"
