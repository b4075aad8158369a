/*
 * Runs the registered goals and provides the helpers that measure time and load. Static Goal
 * objects enter a common list before main starts; main measures each selected one in a child
 * process, which sends its figure back through a pipe, and compares it with the limit.
 */
#include "benches/support/goal.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <ctime>
#include <vector>

#include "engine/app/application.h"

namespace {

std::vector<Goal>& goals() {
  // Created on first use, because goals in other files register in an unspecified order during
  // static initialization.
  static std::vector<Goal> all;
  return all;
}

double seconds(const std::function<void()>& work, int times) {
  auto begin = std::chrono::steady_clock::now();
  for (int i = 0; i < times; ++i) work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

// Measures in a separate process, because the client can be started only once in a process, and earlier goals
// must not influence the result.
double measureApart(const Goal& goal) {
  double figure = NAN;
  int ends[2];
  if (::pipe(ends) != 0) return figure;
  // Otherwise the child would inherit buffered text and print it a second time.
  std::fflush(stdout);
  const pid_t child = ::fork();
  if (child == 0) {
    figure = goal.measure();
    // Needed because _exit does not flush the streams.
    std::fflush(stdout);
    ::_exit(::write(ends[1], &figure, sizeof figure) != sizeof figure);
  }
  ::close(ends[1]);
  // The parent has closed its own writing end, so a child that dies early ends the read, and the
  // figure becomes NaN.
  if (::read(ends[0], &figure, sizeof figure) != sizeof figure) figure = NAN;
  ::close(ends[0]);
  if (child > 0) ::waitpid(child, nullptr, 0);
  return figure;
}

}  // namespace

Goal::Goal(const char* name, double atMost, double (*measure)())
    : name(name), atMost(atMost), measure(measure) {
  goals().push_back(*this);
}

double coreShare(double seconds) {
  const std::clock_t before = std::clock();
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  while (std::chrono::steady_clock::now() < end) engine::Application::turn(100);
  // Half a second of processor time in two seconds gives 25; several busy threads can exceed 100.
  return static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / seconds * 100;
}

double ratio(const std::function<void()>& first, const std::function<void()>& second) {
  constexpr int PAIRS = 41;
  constexpr double LONG_ENOUGH = 0.004;
  int times = 1;
  while (std::min(seconds(first, times), seconds(second, times)) < LONG_ENOUGH) times *= 2;
  std::vector<double> ratios;
  for (int i = 0; i < PAIRS; ++i) {
    // alternates the order, so that neither always benefits from a warm cache
    double a = i % 2 ? 0 : seconds(first, times), b = seconds(second, times);
    if (i % 2) a = seconds(first, times);
    ratios.push_back(a / b);
  }
  // With 41 pairs the median is the element at index 20.
  std::nth_element(ratios.begin(), ratios.begin() + PAIRS / 2, ratios.end());
  return ratios[PAIRS / 2];
}

int main(int count, char** arguments) {
  bool missed = false, measured = false;
  std::printf("%-66s %8s %8s\n", "", "figure", "goal");
  for (const Goal& goal : goals()) {
    // An argument selects the goals whose names contain it.
    if (count > 1 && !std::strstr(goal.name, arguments[1])) continue;
    double figure = measureApart(goal);
    bool holds = figure <= goal.atMost;  // false for NaN
    std::printf("%-66s %8.2f %8.2f%s\n", goal.name, figure, goal.atMost, holds ? "" : "  missed");
    std::fflush(stdout);
    missed |= !holds;
    measured = true;
  }
  // Fails also when no name matched, so a mistyped argument does not look like success.
  return missed || !measured;
}
