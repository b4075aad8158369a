#pragma once
#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "engine/display/image.h"

namespace engine {

// Draws without a display, on a stage of 200 x 100 that is cleared after each test.
class Screen : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    if (!Application::hasContext()) {
      ASSERT_TRUE(Application::open({.headless = true, .width = 200, .height = 100}));
    }
  }
  void TearDown() override {
    stage().removeChildren(true);
    Application::nativeStage().removeChildren(true);
    Application::setViewPort({0, 0, 200, 100});
    stage().setStageSize(200, 100);
  }
  static Stage& stage() { return Application::stage(); }
  void draw() { picture_ = Application::screenshot(); }
  // 0xRRGGBB
  u32 at(int x, int y) const {
    const u8* p = &picture_.rgba[static_cast<std::size_t>(y * picture_.width + x) * 4];
    return static_cast<u32>(p[0] << 16 | p[1] << 8 | p[2]);
  }
  // Returns whether the colour channels are equal, apart from rounding differences between graphics drivers.
  static testing::AssertionResult isNear(u32 a, u32 b, int tolerance = 2) {
    for (int shift : {0, 8, 16})
      if (std::abs(static_cast<int>(a >> shift & 255) - static_cast<int>(b >> shift & 255)) > tolerance)
        return testing::AssertionFailure() << std::hex << a << " is not " << b;
    return testing::AssertionSuccess();
  }

 private:
  Pixels picture_;
};

}  // namespace engine
