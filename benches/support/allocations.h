#pragma once
#include <functional>

// The average number of heap allocations for each call of frame, including those of libraries.
double allocationsOf(const std::function<void()>& frame);
