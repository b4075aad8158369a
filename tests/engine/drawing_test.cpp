/*
 * Draws small scenes on a test stage and compares single pixels with colours worked out by hand.
 * The scenes cover placement, clips, filters, blending, masks, texture regions and lines. Others
 * look at resources: sharing one draw call, recovering from a lost context, giving texture memory
 * back and taking it again. Sample points lie on either side of an edge, so changing a position or
 * size means choosing the points anew.
 */
#include <SDL.h>

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/display/gpu.h"
#include "engine/display/lines.h"
#include "tests/engine/screen.h"

using namespace engine;

namespace {

using Drawing = Screen;

Ref<Texture> halfClear() {  // the left half is opaque red, the right half transparent
  Pixels pixels{8, 8, {}};
  for (int i = 0; i < 64; ++i)
    for (int part : i % 8 < 4 ? std::array{255, 0, 0, 255} : std::array{0, 0, 0, 0})
      pixels.rgba.push_back(static_cast<u8>(part));
  return Texture::fromPixels(pixels);
}

TEST_F(Drawing, PlacesTurnsTintsAndMixes) {
  stage().add<Quad>(200, 100, 0x404040);
  auto* box = stage().add<Container>();
  box->setPosition(50, 50);
  box->setAlpha(0.5f);
  auto* quad = box->add<Quad>(20, 10, 0xFFFFFF);
  // The turn is around the quad's own origin, so it covers x 40 to 50 and y 50 to 70 on the stage.
  // That is why (45, 60) is tinted and (55, 55) is not.
  quad->setRotation(static_cast<float>(M_PI / 2));
  auto* image = stage().add<Image>(halfClear());
  image->setPosition(100, 10);
  image->setScale(4);
  // The 32 pixels now extend to the left of x = 100: the transparent half covers 68 to 84 and the
  // red half 84 to 100.
  image->setScaleX(-4);  // mirrored: red comes last
  draw();
  // Half of white over 0x40 is (255 + 64) / 2, about 0xA0.
  EXPECT_TRUE(isNear(at(45, 60), 0xA0A0A0));
  EXPECT_EQ(at(55, 55), 0x404040u);
  EXPECT_EQ(at(95, 20), 0xFF0000u);
  EXPECT_EQ(at(72, 20), 0x404040u);
}

TEST_F(Drawing, ClipsNestAndFollowTheViewPort) {
  auto* outer = stage().add<Container>();
  outer->setClip(Rect{10, 10, 50, 50});
  auto* inner = outer->add<Container>();
  inner->setClip(Rect{30, 0, 100, 100});
  inner->add<Quad>(200, 100, 0xFFFFFF);
  draw();
  // Both clips together leave x 30 to 60 and y 10 to 60. The first point fails the inner clip, the
  // last two fail the outer one.
  for (auto [x, y, color] : {std::tuple{20, 20, 0u}, {45, 20, 0xFFFFFFu}, {45, 65, 0u}, {65, 20, 0u}})
    EXPECT_EQ(at(x, y), color) << x << "," << y;
  Application::setViewPort({-100, 0, 400, 200});  // twice as large as the window
  draw();
  EXPECT_EQ(at(10, 50), 0xFFFFFFu);  // 55, 25 on the stage
  // This is (30 + 100) / 2 = 65 on the stage, beyond the edge of the clip at 60.
  EXPECT_EQ(at(30, 50), 0u);
}

TEST_F(Drawing, FiltersReachAllInsideAndCombine) {
  // Each row of five gives one output channel from red, green, blue, alpha and a constant; the
  // first row here takes red from green.
  constexpr ColorMatrix RED_IS_GREEN{0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};
  constexpr ColorMatrix HALF{.5f, 0, 0, 0, 0, 0, .5f, 0, 0, 0, 0, 0, .5f, 0, 51, 0, 0, 0, 1, 0};
  auto* outer = stage().add<Container>();
  outer->setFilter(HALF);
  auto* inner = outer->add<Container>();
  inner->setFilter(RED_IS_GREEN);
  inner->add<Quad>(50, 50, 0xFFC800);
  auto* beside = outer->add<Quad>(50, 50, 0xFFC800);
  beside->setX(50);
  auto* clear = outer->add<Image>(halfClear());  // the offset must not colour the transparent part
  clear->setPosition(100, 0);
  stage().add<Quad>(50, 50, 0x123456)->setX(150);
  draw();
  // The inner filter turns 0xFFC800 into 0xC8C800. Halving gives 0x64 twice, and blue gets the
  // constant 51, which is 0x33. The quad beside it passes the outer filter only and keeps its own
  // red, 0x80 after halving.
  EXPECT_TRUE(isNear(at(10, 10), 0x646433));
  EXPECT_TRUE(isNear(at(60, 10), 0x806433));
  EXPECT_EQ(at(106, 4), 0u);
  EXPECT_EQ(at(160, 10), 0x123456u);
}

TEST_F(Drawing, WithoutBlendingNothingBelowIsSeen) {
  stage().add<Quad>(20, 10, 0x804040);
  for (auto [x, mode] : {std::pair{0.f, BlendMode::Normal}, {10.f, BlendMode::None}}) {
    auto* above = stage().add<Quad>(10, 10, 0x604080, 0.5f);
    above->setX(x);
    above->setBlendMode(mode);
  }
  draw();
  EXPECT_TRUE(isNear(at(5, 5), 0x704060));
  // Without blending the colour is still multiplied by its alpha of 0.5, so 0x604080 is written as
  // 0x302040 and the quad below adds nothing.
  EXPECT_TRUE(isNear(at(15, 5), 0x302040));
}

TEST_F(Drawing, ManyCirclesShareOneCallWithTheirNeighbours) {
  auto face = Texture::fromColor(0xFFFFFF, 8, 8);
  for (int i = 0; i < 50; ++i) {
    auto* frame = stage().add<Image>(face);
    frame->setColor(0x808080);
    auto* portrait = stage().add<Image>(face);
    for (Image* image : {frame, portrait}) {
      image->setPosition(static_cast<float>(i % 10 * 20), static_cast<float>(i / 10 * 20));
      image->setScale(2);
    }
    portrait->setCircleMask(Rect{0, 0, 8, 8});
  }
  draw();
  // Half of the images have a circle mask, and still neither the mask nor the alternation may
  // split the batch.
  EXPECT_EQ(Application::drawCalls(), 1);
  // Image 24 stands at (80, 40) and is 16 pixels wide. Its centre shows the portrait, while the
  // two points near its corners lie outside the circle of radius 8 and show the frame behind.
  EXPECT_EQ(at(88, 48), 0xFFFFFFu);
  EXPECT_EQ(at(81, 41), 0x808080u);
  EXPECT_EQ(at(94, 54), 0x808080u);
}

TEST_F(Drawing, OfMasksWithinEachOtherTheInnermostCounts) {
  auto* shown = stage().add<Container>();
  shown->setMask(halfClear(), {0, 0, 80, 80});  // visible from 0 to 40
  auto* round = shown->add<Container>();
  round->setCircleMask(Rect{0, 0, 60, 60});
  round->add<Quad>(100, 100, 0xFFFFFF);
  shown->add<Quad>(100, 10, 0x00FF00)->setY(70);
  stage().add<Quad>(20, 20, 0x0000FF)->setX(100);
  draw();
  struct Case {
    int x, y;
    u32 color;
  };
  // The circle has its centre at (30, 30) and a radius of 30. The point (50, 30) lies inside it
  // but beyond the outer mask's visible part, and is still white because only the inner mask
  // applies there. The green quad has the outer mask alone and ends at 40.
  for (auto [x, y, color] : {Case{20, 30, 0xFFFFFF},
                             {2, 2, 0},
                             {50, 30, 0xFFFFFF},
                             {10, 75, 0x00FF00},
                             {60, 75, 0},
                             {105, 5, 0x0000FF}})
    EXPECT_EQ(at(x, y), color) << x << "," << y;
}

TEST_F(Drawing, TrimmedAndTurnedRegionsStandWhereTheyBelong) {
  // A region of 4 x 2 pixels, rotated by 90 degrees, at (2, 0): its first pixel is at the top right.
  Pixels pixels{8, 4, Bytes(128)};
  for (int y = 0; y < 4; ++y)
    for (int x = 2; x < 4; ++x) {
      u8* p = &pixels.rgba[static_cast<std::size_t>(y * 8 + x) * 4];
      p[3] = 255, p[y < 2 ? 0 : 1] = 255;  // red half, then green half
    }
  // The second rectangle places the trimmed 4 x 2 picture at (1, 1) within a full size of 8 x 8.
  // At scale 10 it covers x 10 to 50 and y 10 to 30, and the rest of the image stays empty.
  auto bar = Texture::fromPixels(pixels)->region({2, 0, 2, 4}, {-1, -1, 8, 8}, true);
  EXPECT_EQ(bar->width(), 8);
  auto* image = stage().add<Image>(bar);
  image->setScale(10);
  draw();
  EXPECT_EQ(at(5, 15), 0u);
  EXPECT_EQ(at(15, 15), 0xFF0000u);
  // Linear filtering blends in a little of the neighbouring pixel.
  EXPECT_TRUE(isNear(at(45, 25), 0x00FF00, 16));
  EXPECT_EQ(at(55, 15), 0u);
  EXPECT_EQ(at(15, 35), 0u);
}

TEST_F(Drawing, PicturesComeBackAfterALostContext) {
  stage().add<Quad>(50, 50, 0xFF0000);
  auto blue = Texture::fromColor(0x0000FF);
  auto* image = stage().add<Image>(blue);
  image->setX(100);
  image->setScale(10);
  Application::loseContext();
  draw();
  EXPECT_EQ(at(10, 10), 0xFF0000u);
  EXPECT_EQ(at(110, 10), 0x0000FFu);
}

TEST_F(Drawing, PicturesComeBackAfterTheSystemHasReplacedTheContext) {
  stage().add<Image>(Texture::fromColor(0x0000FF))->setScale(10);
  draw();
  ASSERT_TRUE(SDL_GL_CreateContext(SDL_GL_GetCurrentWindow()));  // makes another, empty context current
  SDL_Event event{};
  event.type = SDL_RENDER_DEVICE_RESET;
  SDL_PushEvent(&event);
  // The event waits in SDL's queue, so the application needs a turn to take it out before the next
  // draw.
  Application::turn(0);
  draw();
  EXPECT_EQ(at(5, 5), 0x0000FFu);
}

TEST_F(Drawing, AnImageGivesItsMemoryBackUntilItIsDrawnAgain) {
  constexpr i64 LONG = 600'000;
  Clock::useManual();
  const auto texture = Texture::fromDrawing({2, 2, Bytes(16, 255)});
  TextureRoot& root = *texture->root();
  // The reference keeps the image alive while rest has it off the stage.
  const Ref<Image> image = stage().add<Image>(texture);
  draw();
  Clock::advance(LONG);
  draw();
  EXPECT_TRUE(root.isHeld()) << "a still picture is not drawn for long, and seen";
  // Takes the picture off the stage, draws a frame without it and lets the long time pass, after
  // which its memory must be gone. Then it puts the image back, ready to be loaded again.
  const auto rest = [&] {
    image->removeFromParent();
    Clock::advance(16);
    draw();
    Clock::advance(LONG);
    draw();
    EXPECT_FALSE(root.isHeld());
    stage().addChild(image);
  };
  rest();
  draw();
  EXPECT_EQ(at(1, 1), 0xFFFFFFu) << "a screenshot has all of its pictures";
  rest();
  while (!root.isComing() && !root.isHeld()) Application::turn(1);
  // After the first rest, draw had the picture at once; here only turns of the application run,
  // and they go on while the picture is still loading.
  EXPECT_TRUE(root.isComing()) << "a frame does not wait for them";
  EXPECT_TRUE(pumpUntil([&] { return root.isHeld() && !root.isComing(); }));
  while (!root.handle()) Application::turn(1);
  Clock::useSystem();
}

TEST_F(Drawing, APictureBeyondTheLimitOfTheGpuIsRefusedOnce) {
  int notes = 0;
  onNote([&](std::string_view) { ++notes; });
  Gpu::maxTextureSize = 18;
  auto* image = stage().add<Image>(Texture::fromPixels({40, 10, Bytes(1600, 255)}));
  stage().add<Quad>(10, 10, 0x00FF00)->setX(50);
  draw();
  draw();
  EXPECT_EQ(notes, 1);
  EXPECT_EQ(at(5, 5), 0u);
  EXPECT_EQ(at(55, 5), 0x00FF00u);
  // The refused picture keeps its size, so a layout around it does not shift.
  EXPECT_EQ(image->width(), 40);
  onNote({});
  Application::loseContext();  // restores the limit
}

TEST_F(Drawing, LinesDashesAndCorners) {
  auto* route = stage().add<Lines>(4.f, 0xFF0000u);
  route->dashes({0, 10}, {39, 10}, 15);  // two steps of 19.5
  route->dashes({100, 10}, {114, 10}, 15);
  // The second call spans 14, less than one step of 15, and adds nothing: otherwise the bounds
  // would reach beyond 100.
  EXPECT_EQ(route->bounds(&stage()).right(), 36.125f);
  auto* frame = stage().add<Lines>(10.f);
  frame->polyline(std::array{Point{20, 40}, Point{80, 40}, Point{80, 90}});
  draw();
  for (int x : {1, 13, 20, 33}) EXPECT_EQ(at(x, 10), 0xFF0000u) << x;
  for (int x : {17, 37, 105}) EXPECT_EQ(at(x, 10), 0u) << x;
  EXPECT_EQ(at(83, 36), 0xFFFFFFu);  // the outer corner
  EXPECT_EQ(at(70, 50), 0u);
  // The point lies on the frame's upper line, but lines do not take hits, so the stage is found.
  EXPECT_EQ(stage().hitTest({50, 40}), &stage());
}

TEST_F(Drawing, AStillStageIsNotDrawnAgain) {
  auto* quad = stage().add<Quad>(10, 10, 0xFFFFFF);
  draw();
  EXPECT_FALSE(stage().needsFrame());
  // Setting a value that is already there must not ask for a new frame.
  quad->setX(quad->x());
  quad->setVisible(true);
  EXPECT_FALSE(stage().needsFrame());
  quad->setX(5);
  EXPECT_TRUE(stage().needsFrame());
}

}  // namespace
