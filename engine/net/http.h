#pragma once
#include "engine/net/load.h"

// The HTTP part of load(). All transfers run on one thread.
namespace engine::detail {

void startHttp(LoadId id, LoadRequest request, bool tellsProgress);
void endHttp(LoadId id);  // ignores loads that are finished or are no HTTP transfers

// Forwards the progress of a load from any thread to its listener on the main thread.
void tellProgress(LoadId id, i64 loaded, i64 total);
void tellAnswer(LoadId id, Answer answer);

}  // namespace engine::detail
