/*
 * Draws a small panel with three lines of text from a bitmap font in the code, one rectangle for
 * each dot. count() collects figures after each frame, update() turns them into text at an
 * interval, and render() only draws the stored lines.
 */
#include "engine/app/statistics.h"

#include <unistd.h>

#include <cstdio>

#include "engine/app/application.h"
#include "engine/core/clock.h"

namespace engine {
namespace {

// A bitmap font of 3 x 5 pixels, top row in the highest bits.
u32 dotsOf(char letter) {
  // Each group of three bits is a row: the 1 reads 010, 110, 010, 010, 111 from top to bottom.
  static constexpr u16 DIGITS[] = {0b111101101101111, 0b010110010010111, 0b111001111100111, 0b111001111001111,
                                   0b101101111001001, 0b111100111001111, 0b111100111101111, 0b111001001001001,
                                   0b111101111101111, 0b111101111001111};
  switch (letter) {
    case 'F': return 0b111100110100100;
    case 'P': return 0b111101111100100;
    case 'S': return 0b111100111001111;
    case 'D': return 0b110101101101110;
    case 'C': return 0b111100100100111;
    case 'M': return 0b101111111101101;
    case 'B': return 0b110101110101110;
    // Other characters, such as the space, have no dots but still take up a cell.
    default: return letter >= '0' && letter <= '9' ? DIGITS[letter - '0'] : 0;
  }
}

int megabytes() {
  long pages = 0;
  if (std::FILE* file = std::fopen("/proc/self/statm", "r")) {
    // The second number is the resident size in pages; the first, the total size, is skipped.
    if (std::fscanf(file, "%*d %ld", &pages) != 1) pages = 0;
    std::fclose(file);
  }
  // The shift divides by 1024 twice: 25600 pages of 4096 bytes are 100 megabytes.
  return static_cast<int>(pages * sysconf(_SC_PAGESIZE) >> 20);
}

// The lines start at 2, 8.5 and 15 and are 5 high, so the last ends at 20 and leaves a margin of
// 2.
constexpr float WIDTH = 37, HEIGHT = 22;

}  // namespace

Statistics::Statistics() {
  // Fills the lines at once, so that the panel is not blank until the first interval ends.
  update();
  setViewInterval(this, 1000, &Statistics::update);
}

void Statistics::count(int drawCalls) {
  ++frames_;
  drawCalls_ = drawCalls;
}

void Statistics::update() {
  // Reading also resets the count, so each figure covers only the time since the previous update.
  lines_[0] = std::to_string(std::exchange(frames_, 0)) + " FPS";
  lines_[1] = std::to_string(drawCalls_) + " DC";
  lines_[2] = std::to_string(megabytes()) + " MB";
  Application::nativeStage().requestFrame();
}

Rect Statistics::contentBounds(const Matrix& matrix) const { return matrix.bounds({0, 0, WIDTH, HEIGHT}); }

void Statistics::render(Painter& painter, const DrawState& state) {
  painter.rect({0, 0, WIDTH, HEIGHT}, state.matrix, packColor(0, 0.7f * state.alpha));
  float y = 2;
  for (const Text& line : lines_) {
    float x = 2;
    for (char letter : line) {
      for (int i = 0; i < 15; ++i)
        if (dotsOf(letter) >> (14 - i) & 1)
          painter.rect({x + static_cast<float>(i % 3), y + static_cast<float>(i / 3), 1, 1}, state.matrix,
                       packColor(0xFFFFFF, state.alpha));
      x += 4;
    }
    y += 6.5f;
  }
}

}  // namespace engine
