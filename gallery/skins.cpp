/*
 * Draws the gallery's skins in code and binds them to controls through a theme. Shapes are
 * distance functions that Canvas paints one over another into a pixel buffer, which then becomes a
 * texture. The public functions stack such shapes from the outside in, usually an edge first and a
 * smaller face above it. dress() registers initialisers that give these pictures to buttons,
 * ticks, scroll bar thumbs and tabs.
 */
#include "gallery/skins.h"

#include "engine/controls/button.h"
#include "engine/controls/scroller.h"
#include "engine/controls/tab_bar.h"

using namespace engine;

namespace skins {
namespace {

constexpr float DENSITY = 2;  // pixels for each point, so that edges are sharp on high-resolution screens

// Paints antialiased shapes. A shape is given by its signed distance function, which is negative inside.
class Canvas {
 public:
  // Sizes are in points and the buffer is in pixels, so a canvas of 24 by 24 points has 48 by 48
  // pixels. The resize fills it with zeros, which is fully transparent.
  Canvas(float width, float height)
      : pixels_{static_cast<int>(width * DENSITY), static_cast<int>(height * DENSITY), {}} {
    pixels_.rgba.resize(static_cast<std::size_t>(pixels_.width * pixels_.height * 4));
  }
  // Asks the shape for the distance at the middle of each pixel, in points, and blends the colour
  // over what is already there. Later shapes therefore cover earlier ones.
  template <class Shape>
  Canvas& fill(Shape shape, u32 top, u32 bottom) {
    u8* pixel = pixels_.rgba.data();
    for (int y = 0; y < pixels_.height; ++y)
      for (int x = 0; x < pixels_.width; ++x, pixel += 4) {
        float distance =
            shape((static_cast<float>(x) + 0.5f) / DENSITY, (static_cast<float>(y) + 0.5f) / DENSITY);
        // Turns the distance into a soft edge one pixel wide. At distance 0 the cover is 0.5, a
        // quarter point inside it is 1, and a quarter point outside it is 0.
        float cover = std::clamp(0.5f - distance * DENSITY, 0.f, 1.f);
        if (cover <= 0) continue;
        // The gradient spans the whole canvas and not the shape, so a small shape in the middle
        // shows only the middle part of it.
        u32 color = mix(top, bottom, static_cast<float>(y) / static_cast<float>(pixels_.height));
        for (int i = 0; i < 4; ++i) {
          // Shifts by 16, 8 and 0 for red, green and blue. Alpha is handled apart, since its shift
          // would be negative.
          float wanted = i == 3 ? 255 : static_cast<float>(color >> (16 - 8 * i) & 255);
          // Alpha is blended like the colours, so on an empty canvas the result is premultiplied:
          // a channel of 200 at half cover is stored as 100 with alpha 128.
          pixel[i] = static_cast<u8>(static_cast<float>(pixel[i]) * (1 - cover) + wanted * cover + 0.5f);
        }
      }
    return *this;
  }
  Ref<Texture> texture() const { return Texture::fromPixels(pixels_, DENSITY); }

  // Blends each channel by itself. The share must stay between 0 and 1, or a channel could spill
  // into its neighbour.
  static u32 mix(u32 a, u32 b, float share) {
    u32 all = 0;
    for (int shift : {0, 8, 16}) {
      float from = static_cast<float>(a >> shift & 255), to = static_cast<float>(b >> shift & 255);
      all |= static_cast<u32>(from + (to - from) * share) << shift;
    }
    return all;
  }

 private:
  Pixels pixels_;
};

// Distance to a box with round corners. Symmetry folds the point into one quarter, where it is
// measured from the centre of the corner circle. In the middle of a box of 28 with radius 6 the
// result is -8 - 6 = -14, the distance to the nearest side. A radius of half the size gives a
// circle.
auto round(float x, float y, float width, float height, float radius) {
  return [=](float px, float py) {
    float dx = std::abs(px - x - width / 2) - width / 2 + radius,
          dy = std::abs(py - y - height / 2) - height / 2 + radius;
    return std::hypot(std::max(dx, 0.f), std::max(dy, 0.f)) + std::min(std::max(dx, dy), 0.f) - radius;
  };
}

// Distance to the nearest point of the line from a to b. The clamp keeps that point on the line,
// which rounds the ends. The two points must differ, or the division is by zero.
auto stroke(Point a, Point b, float width) {
  return [=](float x, float y) {
    Point way{b.x - a.x, b.y - a.y};
    float at =
        std::clamp(((x - a.x) * way.x + (y - a.y) * way.y) / (way.x * way.x + way.y * way.y), 0.f, 1.f);
    return std::hypot(x - a.x - way.x * at, y - a.y - way.y * at) - width / 2;
  };
}

// Colours with more red are lightened more: the share runs from 0.05 to 0.22 and is about 0.16 for
// RED.
u32 lighter(u32 color) {
  return Canvas::mix(color, 0xFFF0D8, 0.05f + static_cast<float>(color >> 16 & 255) / 1500);
}
u32 darker(u32 color) { return Canvas::mix(color, 0, 0.25f); }

void text(Button* button, Look look, u32 color, float size = 20) {
  button->editLabelProperties(look).format = TextFormat{.size = size, .color = color};
}

void dressButton(Button* button, u32 color) {
  button->setSkin(Look::Default, box(color, EDGE, 130, 44));
  button->setSkin(Look::Down, box(darker(color), GOLD, 130, 44));
  button->setSkin(Look::Selected, box(lighter(color), GOLD, 130, 44));
  button->setSkin(Look::Disabled, box(0x3A352F, 0x55504A, 130, 44));
  text(button, Look::Default, CREAM);
  text(button, Look::Disabled, 0x87807A);
}

// The form is a template parameter, so that each version is a plain function of one Button and can
// be given to the theme directly.
template <bool Round>
void dressTick(Button* button) {
  button->setIcon(Look::Default, tick(Round, false));
  button->setIcon(Look::Selected, tick(Round, true));
  button->editContentLayout().gap = 10;
  // Taller than the tick of 28, so the control is easier to hit.
  button->minTouchHeight = 44;
  text(button, Look::Default, CREAM);
  text(button, Look::Disabled, 0x6F665C);
}

}  // namespace

// Paints only a small square and stretches its middle. With radius 8 the texture is 24 wide and
// the grid leaves 10 + 4 + 10, so the round corners keep their shape. The inner radius shrinks
// with the inset of 1.5, which keeps the edge equally thick around the corners. With a width of 0
// the image keeps its own size, and then the height is ignored too.
Ref<Scale9Image> box(u32 color, u32 edge, float width, float height, float radius) {
  float size = radius * 2 + 8;
  auto texture = Canvas(size, size)
                     .fill(round(0, 0, size, size, radius), edge, darker(edge))
                     .fill(round(1.5f, 1.5f, size - 3, size - 3, radius - 1.5f), lighter(color), color)
                     .texture();
  auto image = make<Scale9Image>(texture, Rect{radius + 2, radius + 2, 4, 4});
  if (width > 0) image->setSize(width, height);
  return image;
}

Ref<DisplayObject> disc(float size, u32 color, u32 edge) {
  return make<Image>(Canvas(size, size)
                         .fill(round(0, 0, size, size, size / 2), edge, darker(edge))
                         .fill(round(2, 2, size - 4, size - 4, size / 2 - 2), lighter(color), darker(color))
                         .texture());
}

Ref<DisplayObject> tick(bool isRound, bool ticked) {
  constexpr float SIZE = 28;
  Canvas canvas(SIZE, SIZE);
  float radius = isRound ? SIZE / 2 : 6;
  canvas.fill(round(0, 0, SIZE, SIZE, radius), ticked ? GOLD : EDGE, EDGE);
  canvas.fill(round(2, 2, SIZE - 4, SIZE - 4, radius - 2), INK, PANEL);
  if (ticked && isRound) canvas.fill(round(8, 8, 12, 12, 6), GOLD, EDGE);
  // The two strokes share the point 12, 20, so their round ends join into one check mark.
  if (ticked && !isRound)
    canvas.fill(stroke({7, 14}, {12, 20}, 3.5f), GOLD, GOLD)
        .fill(stroke({12, 20}, {21, 8}, 3.5f), GOLD, GOLD);
  return make<Image>(canvas.texture());
}

// The inner face has a radius of size / 6 - 3, so the size should be at least 18. At 40 the radius
// is about 3.7.
Ref<Texture> seal(u32 color, float size) {
  float middle = size / 2;
  return Canvas(size, size)
      .fill(round(0, 0, size, size, size / 6), GOLD, EDGE)
      .fill(round(3, 3, size - 6, size - 6, size / 6 - 3), lighter(color), darker(color))
      .fill(round(middle - size / 5, middle - size / 5, size * 0.4f, size * 0.4f, size / 5), GOLD, EDGE)
      .fill(round(middle - size / 9, middle - size / 9, size * 0.22f, size * 0.22f, size / 30), darker(color),
            color)
      .texture();
}

Ref<Theme> dress(Container* root) {
  auto theme = make<Theme>(root);
  theme->setInitializer<Button>([](Button* button) {
    // A button that already has a default skin is left alone, so a skin set before the theme runs
    // is kept. The "green" version below has no such test.
    if (!button->skin(Look::Default)) dressButton(button, RED);
  });
  theme->setInitializer<Button>([](Button* button) { dressButton(button, GREEN); }, "green");
  theme->setInitializer<CheckBox>(&dressTick<false>);
  theme->setInitializer<RadioButton>(&dressTick<true>);
  theme->setInitializer<Button>(
      [](Button* thumb) { thumb->setSkin(Look::Default, box(EDGE, EDGE, 6, 30, 3)); }, SCROLL_BAR_THUMB);
  theme->setInitializer<Button>(
      [](Button* tab) {
        tab->setSkin(Look::Default, box(PANEL, 0x4A3A2C, 150, 52));
        tab->setSkin(Look::Selected, box(RED, GOLD, 150, 52));
        text(tab, Look::Default, DIM, 22);
        text(tab, Look::Selected, CREAM, 22);
      },
      TAB_BAR_TAB);
  return theme;
}

}  // namespace skins
