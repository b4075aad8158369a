#pragma once
#include "engine/net/load.h"

namespace engine::detail {

// The web part of load(): every transfer runs on one thread of its own.
LoadId startHttp(Owner& owner, Request request, OnAnswer done, OnLoading progress);

}  // namespace engine::detail
