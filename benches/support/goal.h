#pragma once
#include <functional>

// One line of ./bench: what it measures must not pass its bound. Goals announce themselves:
//   const Goal kList{"a list of 10,000 entries, against one of 100", 1.1, [] { return ratio(...); }};
struct Goal {
  Goal(const char* name, double atMost, double (*measure)());
  const char* name;
  double atMost;
  double (*measure)();
};

// How much longer the first takes than the second: the median of many pairs, run in turn, since machines are
// noisy. Each is repeated until a run takes long enough to be measured.
double ratio(const std::function<void()>& first, const std::function<void()>& second);

// Lets the main loop run for so long: the percent of one core that all threads used meanwhile.
double coreShare(double seconds);

// Keeps the compiler from leaving out what nobody reads.
inline void keep(const void* result) { asm volatile("" : : "g"(result) : "memory"); }
