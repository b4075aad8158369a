#pragma once
// The headers that every answers file needs, as a precompiled header.
#include "game/net/prelude.h"
#include "realm/server/realm.h"
