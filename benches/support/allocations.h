#pragma once
#include <functional>

// How often the whole program, libraries included, asks for memory while it runs the frame: the mean of many.
double allocationsOf(const std::function<void()>& frame);
