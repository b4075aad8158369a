#pragma once
// What every file of answers needs; the build compiles it once for all.
#include "game/net/prelude.h"
#include "realm/server/realm.h"
