/*
 * Measures what the display list costs for 20,000 moving sprites. Sprites moves images on a stage
 * and draws them through a painter, while BareLoop writes the same vertices by hand and draws them
 * with one call. Both take their positions from placeOf() and their regions from makeAtlas(), so
 * the work differs only in how it is done. One goal compares whole frames including the GPU,
 * another just the work on the processor, with a QuadPainter in place of OpenGL. The last two look
 * at allocations and at the load of a stage on which nothing moves.
 */
#include <epoxy/gl.h>

#include <chrono>

#include "benches/support/allocations.h"
#include "benches/support/goal.h"
#include "engine/app/application.h"
#include "engine/display/gl_painter.h"
#include "engine/display/image.h"
#include "tests/support/quad_painter.h"

using namespace engine;

namespace {

constexpr int SPRITES = 20'000;
constexpr float SIZE = 12, WIDTH = 1280, HEIGHT = 720;

// Opens the application only if no context exists yet, so more than one goal can call this in the
// same process.
void openWindow() {
  if (!Application::hasContext()) Application::open({.headless = true});
}

// An atlas with 4 x 4 regions, each of one colour.
constexpr std::size_t CELLS = 16;
std::vector<Ref<Texture>> makeAtlas() {
  Pixels pixels{64, 64, {}};
  for (u32 i = 0; i < 64 * 64; ++i) {
    // 1,024 pixels are 16 rows of 64. Pixel 1,050 lies in column 26 of row 16, so its cell is 26 /
    // 16 + 1 * 4 = 5 and its colour 80, 175, 128, 255.
    u32 cell = i % 64 / 16 + i / 1024 * 4;
    for (u32 part : {cell * 16, 255 - cell * 16, 128u, 255u}) pixels.rgba.push_back(static_cast<u8>(part));
  }
  auto atlas = Texture::fromPixels(pixels);
  std::vector<Ref<Texture>> regions;
  for (int i = 0; i < 16; ++i)
    regions.push_back(
        atlas->region({static_cast<float>(i % 4 * 16), static_cast<float>(i / 4 * 16), SIZE, SIZE}));
  return regions;
}

// The remainders are the window's size less that of a sprite, 1280 - 12 and 720 - 12, so a sprite
// never leaves the window. Sprite 100 in frame 10 stands at 3,730 % 1,268 = 1,194 and 9,110 % 708
// = 614.
Point placeOf(int sprite, int frame) {
  return {static_cast<float>((sprite * 37 + frame * 3) % 1268),
          static_cast<float>((sprite * 91 + frame) % 708)};
}

// Moving sprites on a stage.
struct Sprites {
  Sprites() {
    auto atlas = makeAtlas();
    for (std::size_t i = 0; i < SPRITES; ++i) images.push_back(stage.add<Image>(atlas[i % CELLS]));
  }
  void move() {
    ++frame;
    for (int i = 0; i < SPRITES; ++i) {
      Point place = placeOf(i, frame);
      images[static_cast<std::size_t>(i)]->setPosition(place.x, place.y);
    }
  }
  void draw() {
    move();
    painter.clear(0);
    painter.begin({0, 0, WIDTH, HEIGHT}, {WIDTH, HEIGHT}, {WIDTH, HEIGHT});
    stage.drawFrame(painter);
    painter.end();
    // Waits until the GPU is done. Without this the time would end when the commands are queued,
    // not when they are carried out.
    glFinish();
  }
  Stage stage;
  List<Image*> images;
  GlPainter painter;
  int frame = 0;
};

// The lower bound for comparison: the same vertices, written in a loop and drawn with one call.
struct BareLoop {
  BareLoop() {
    for (auto& region : atlas) corners.push_back(region->corners());
    vertices.resize(SPRITES * 4);
  }
  void write() {
    ++frame;
    Vertex* v = vertices.data();
    for (int i = 0; i < SPRITES; ++i, v += 4) {
      Point place = placeOf(i, frame);
      const auto& c = corners[static_cast<std::size_t>(i) % CELLS];
      // The corners go top left, top right, bottom left, bottom right, which the indices from
      // prepare() rely on. ~0u sets all four colour bytes to 255, so the tint leaves the texture's
      // colour as it is.
      v[0] = {place.x, place.y, c[0].u, c[0].v, ~0u};
      v[1] = {place.x + SIZE, place.y, c[1].u, c[1].v, ~0u};
      v[2] = {place.x, place.y + SIZE, c[2].u, c[2].v, ~0u};
      v[3] = {place.x + SIZE, place.y + SIZE, c[3].u, c[3].v, ~0u};
    }
    keep(vertices.data());
  }
  void draw() {
    write();
    // Left until the first draw because write() is also measured alone, and that needs no shader
    // or buffer.
    if (!program) prepare();
    // GL state outlives a draw, and GlPainter works in the same context. So everything this draw
    // depends on is set again in every frame.
    glViewport(0, 0, static_cast<int>(WIDTH), static_cast<int>(HEIGHT));
    glDisable(GL_SCISSOR_TEST);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glUseProgram(program);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, atlas[0]->root()->handle());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(),
                 GL_STREAM_DRAW);
    // The bytes of the colour are normalised from 0..255 to 0..1, the floats are passed as they
    // are. With a buffer bound, the pointer argument is an offset into that buffer.
    auto attribute = [](u32 index, int size, u32 type, std::size_t offset) {
      glEnableVertexAttribArray(index);
      glVertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                            reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, x));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    glDisableVertexAttribArray(3);
    // The null pointer means offset 0 in the bound index buffer.
    glDrawElements(GL_TRIANGLES, SPRITES * 6, GL_UNSIGNED_INT, nullptr);
    glFinish();
  }
  void prepare() {
    program = glCreateProgram();
    // The vertex shader turns pixels into clip coordinates and flips y: (0, 0) becomes (-1, 1) at
    // the top left, (640, 360) becomes (0, 0).
    for (auto [kind, source] :
         {std::pair{GL_VERTEX_SHADER,
                    "attribute vec2 position; attribute vec2 place; attribute vec4 tint;"
                    "varying vec2 at; varying vec4 color;"
                    "void main() { gl_Position = vec4(position * vec2(2.0 / 1280.0, -2.0 / 720.0) + "
                    "vec2(-1.0, 1.0), 0.0, 1.0); at = place; color = tint; }"},
          {GL_FRAGMENT_SHADER,
           "precision highp float; uniform sampler2D image; varying vec2 at; varying vec4 color;"
           "void main() { gl_FragColor = texture2D(image, at) * color; }"}}) {
      u32 shader = glCreateShader(static_cast<u32>(kind));
      glShaderSource(shader, 1, &source, nullptr);
      glCompileShader(shader);
      glAttachShader(program, shader);
    }
    // Locations take effect when the program is linked, so they are bound before that. They must
    // match the numbers that draw() passes to attribute().
    for (u32 i = 0; const char* name : {"position", "place", "tint"})
      glBindAttribLocation(program, i++, name);
    glLinkProgram(program);
    std::vector<u32> indices;
    // Two triangles for each sprite, which share an edge: sprite 1 gets 4, 5, 6 and 5, 7, 6. The
    // 80,000 vertices are too many for 16-bit indices.
    for (u32 i = 0; i < SPRITES * 4; i += 4)
      for (u32 corner : {0, 1, 2, 1, 3, 2}) indices.push_back(i + corner);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 4), indices.data(),
                 GL_STATIC_DRAW);
  }
  std::vector<Ref<Texture>> atlas = makeAtlas();
  std::vector<std::array<Texture::Corner, 4>> corners;
  std::vector<Vertex> vertices;
  u32 program = 0, vertexBuffer = 0, indexBuffer = 0;
  int frame = 0;
};

const Goal FRAME{"sprites: a frame of 20,000 moving ones, against one bare draw call", 1.15, [] {
                   openWindow();
                   Sprites sprites;
                   BareLoop bare;
                   return ratio([&] { sprites.draw(); }, [&] { bare.draw(); });
                 }};
// Both sides compute every position with placeOf(), so this cost is part of either time.
const Goal SHARE{"sprites: the display list's own share, against writing the vertices", 5, [] {
                   Sprites sprites;
                   BareLoop bare;
                   QuadPainter painter;
                   return ratio(
                       [&] {
                         sprites.move();
                         painter.clear();
                         sprites.stage.drawFrame(painter);
                       },
                       [&] { bare.write(); });
                 }};
const Goal MEMORY{"sprites: allocations in a frame of 20,000 moving ones", 0, [] {
                    Sprites sprites;
                    QuadPainter painter;
                    return allocationsOf([&] {
                      sprites.move();
                      painter.clear();
                      sprites.stage.drawFrame(painter);
                    });
                  }};

// The result of the first coreShare() is dropped, so that the work caused by adding the quads
// stays out of the second. The stage belongs to the application and outlives this goal, hence the
// quads are removed at the end.
const Goal STILL{"still stage: share of one core, in percent", 2, [] {
                   openWindow();
                   for (int i = 0; i < 1000; ++i) Application::stage().add<Quad>(20, 20);
                   coreShare(0.5);
                   double share = coreShare(2);
                   Application::stage().removeChildren(true);
                   return share;
                 }};

}  // namespace
