#pragma once
#include <functional>

// A performance goal of ./bench: a measured value and its upper limit. Goals register themselves:
//   const Goal kList{"a list of 10,000 entries, against one of 100", 1.1, [] { return ratio(...); }};
struct Goal {
  Goal(const char* name, double atMost, double (*measure)());
  const char* name = nullptr;
  double atMost;
  double (*measure)();
};

// Returns the ratio of the running times of first and second: the median of many pairs, measured alternately
// to reduce noise. Each function is repeated until a run is long enough to be measured.
double ratio(const std::function<void()>& first, const std::function<void()>& second);

// Runs the main loop for this time. Returns the processor time of all threads, in percent of one core.
double coreShare(double seconds);

// Prevents the compiler from removing a calculation whose result is not used.
inline void keep(const void* result) { asm volatile("" : : "g"(result) : "memory"); }
