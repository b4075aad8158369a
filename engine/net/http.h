#pragma once
#include "engine/net/load.h"

namespace engine {
// For scripts: while it is not, no web address answers.
void setWebReachable(bool isReachable);
}  // namespace engine

// The web part of load(): every transfer runs on one thread of its own.
namespace engine::detail {

void startHttp(LoadId id, Request request, bool tellsProgress);
void endHttp(LoadId id);  // harmless for loads of another kind, and for those that are over

// What a load on any thread reports, passed on by the main one while somebody waits for it.
void tellProgress(LoadId id, i64 loaded, i64 total);
void tellAnswer(LoadId id, Answer answer);

}  // namespace engine::detail
