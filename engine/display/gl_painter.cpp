/*
 * Collects the quads of a frame together with their drawing states and turns them into OpenGL
 * calls when the frame ends. The push and pop methods edit state_ and drop root_; changeTexture()
 * then opens a new batch if the state differs from that of the last batch. end() has submit()
 * upload the vertices in one go and draw batch by batch, with shader variants compiled on first
 * use. Circle masks are kept apart as runs of vertices and go into a second buffer. Pushes and
 * pops must be paired, and end() or discard() must follow begin() to release the held textures.
 */
#include "engine/display/gl_painter.h"

#include <epoxy/gl.h>

#include "engine/core/errors.h"
#include "engine/display/gpu.h"

namespace engine {
namespace {

constexpr u32 VERTICES_OF_CALL = 65536;  // the limit of 16-bit indices
// Bit i switches on the define VARIANT_NAMES[i], so both lists must keep the same order. The
// combinations 0 to 15 index programs_.
enum Variant { Filter = 1, Circle = 2, Picture = 4, PlainAlpha = 8 };
constexpr const char* VARIANT_NAMES[] = {"FILTER", "CIRCLE", "PICTURE", "PLAIN_ALPHA"};

// Maps stage coordinates to clip space by one scale and one offset per axis. The mask attribute
// exists only in the variants that read it.
constexpr char VERTEX_SHADER[] = R"(
attribute vec2 position;
attribute vec2 place;
attribute vec4 tint;
uniform vec4 projection;
varying vec2 at;
varying vec4 color;
#if defined(CIRCLE) || defined(PICTURE)
attribute vec3 mask;
varying vec3 inMask;
#endif
void main() {
  gl_Position = vec4(position * projection.xy + projection.zw, 0.0, 1.0);
  at = place;
  color = tint;
#if defined(CIRCLE) || defined(PICTURE)
  inMask = mask;
#endif
}
)";

// Works with premultiplied colours, which the blend function in apply() expects. The filter needs
// plain colours, so it divides by alpha, with 0.001 as the lower limit against division by zero,
// and multiplies again afterwards. The circle's edge is a ramp one device pixel wide: for 100
// pixels, the factor falls from 1 at distance 0.495 to 0 at 0.505.
constexpr char FRAGMENT_SHADER[] = R"(
#ifdef GL_ES
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
#endif
uniform sampler2D image;
varying vec2 at;
varying vec4 color;
#ifdef FILTER
uniform mat4 filterMatrix;
uniform vec4 filterOffset;
#endif
#if defined(CIRCLE) || defined(PICTURE)
varying vec3 inMask;
#endif
#ifdef PICTURE
uniform sampler2D maskImage;
uniform vec2 maskAxes[3];
#endif
void main() {
  vec4 c = texture2D(image, at, -0.6);  // smaller pictures stay crisp
#ifdef PLAIN_ALPHA
  c.rgb *= c.a;
#endif
  c *= color;
#ifdef FILTER
  vec4 plain = vec4(c.rgb / max(c.a, 0.001), c.a);
  c = clamp(filterMatrix * plain + filterOffset, 0.0, 1.0);
  c.rgb *= c.a;
#endif
#ifdef CIRCLE
  c *= clamp((0.5 - distance(inMask.xy, vec2(0.5))) * inMask.z + 0.5, 0.0, 1.0);
#endif
#ifdef PICTURE
  vec2 inside = step(0.0, inMask.xy) * step(inMask.xy, vec2(1.0));
  c *= inside.x * inside.y *
       texture2D(maskImage, maskAxes[0] + maskAxes[1] * inMask.x + maskAxes[2] * inMask.y).a;
#endif
  gl_FragColor = c;
}
)";

u32 compile(u32 kind, const std::string& defines, const char* source) {
  u32 shader = glCreateShader(kind);
  // The defines come first because the #if lines of the source depend on them.
  const char* parts[] = {defines.c_str(), source};
  glShaderSource(shader, 2, parts, nullptr);
  glCompileShader(shader);
  int done = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
  if (!done) {
    char log[512] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    note(std::string("shader not compiled: ") + log);
  }
  return shader;
}

}  // namespace

void GlPainter::contextLost() {
  // Zero names are what makes program() and submit() create their objects again.
  programs_ = {};
  vertexBuffer_ = maskBuffer_ = indexBuffer_ = 0;
}

void GlPainter::createObjects() {
  u32 buffers[3];
  glGenBuffers(3, buffers);
  vertexBuffer_ = buffers[0];
  maskBuffer_ = buffers[1];
  indexBuffer_ = buffers[2];
  std::vector<u16> indices;
  indices.reserve(VERTICES_OF_CALL / 4 * 6);
  // Each quad becomes two triangles that share the edge between corners 1 and 2. The second quad
  // gets 4, 5, 6, 5, 7, 6. As the pattern never changes, one static buffer serves all draw calls.
  for (u32 i = 0; i < VERTICES_OF_CALL; i += 4)
    for (u32 corner : {0, 1, 2, 1, 3, 2}) indices.push_back(static_cast<u16>(i + corner));
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * 2), indices.data(),
               GL_STATIC_DRAW);
}

// Compiles a variant when it is first needed and caches it. Variant 5, for example, is compiled
// with FILTER and PICTURE defined.
const GlPainter::Program& GlPainter::program(int variant) {
  Program& program = programs_[static_cast<std::size_t>(variant)];
  if (program.name) return program;
  std::string defines;
  for (int i = 0; i < 4; ++i)
    if (variant & 1 << i) defines += std::string("#define ") + VARIANT_NAMES[i] + '\n';
  program.name = glCreateProgram();
  for (auto [kind, source] :
       {std::pair{GL_VERTEX_SHADER, VERTEX_SHADER}, {GL_FRAGMENT_SHADER, FRAGMENT_SHADER}}) {
    u32 shader = compile(static_cast<u32>(kind), defines, source);
    glAttachShader(program.name, shader);
    glDeleteShader(shader);  // deleted together with the program
  }
  // Fixed locations 0 to 3 let pointTo() set up the attributes once for all variants. They take
  // effect only when set before linking.
  for (u32 i = 0; const char* name : {"position", "place", "tint", "mask"})
    glBindAttribLocation(program.name, i++, name);
  glLinkProgram(program.name);
  // glUniform1i() acts on the program in use. Uniforms that a variant lacks have location -1,
  // which GL ignores.
  glUseProgram(program.name);
  auto find = [&](const char* name) { return glGetUniformLocation(program.name, name); };
  program.projection = find("projection");
  program.filter = find("filterMatrix");
  program.offset = find("filterOffset");
  program.axes = find("maskAxes");
  glUniform1i(find("image"), 0);
  glUniform1i(find("maskImage"), 1);
  return program;
}

void GlPainter::clear(u32 rgb) {
  auto part = [&](int shift) { return static_cast<float>(rgb >> shift & 255) / 255; };
  // glClear() respects the scissor box, and submit() leaves the test switched on, so only the last
  // clip would be cleared.
  glDisable(GL_SCISSOR_TEST);
  glClearColor(part(16), part(8), part(0), 1);
  glClear(GL_COLOR_BUFFER_BIT);
  drawCalls_ = 0;
}

void GlPainter::begin(const Rect& viewPort, Point stageSize, Point surface) {
  viewPort_ = viewPort;
  surface_ = surface;
  scale_ = {viewPort.width / stageSize.x, viewPort.height / stageSize.y};
  pixelScale = std::min(scale_.x, scale_.y);
  // Scale and offset from stage to clip space, with y flipped. With a stage 400 wide shown across
  // a surface of 800 pixels, the scale is 2 * 2 / 800 = 0.005 and the offset -1, so x = 400 ends
  // up at 1.
  projection_ = {2 * scale_.x / surface.x, -2 * scale_.y / surface.y, 2 * viewPort.x / surface.x - 1,
                 1 - 2 * viewPort.y / surface.y};
  used_ = 0;
  batches_.clear();
  filters_.clear();
  masks_.clear();
  runs_.clear();
  clips_.clear();
  filterStack_.clear();
  maskStack_.clear();
  blends_.clear();
  state_ = {};
  // The clip starts as the whole surface, because pushClip() can only narrow it. The entry it
  // saves here is not popped but cleared by the next begin().
  state_.clip = {0, 0, static_cast<int>(surface.x), static_cast<int>(surface.y)};
  pushClip({0, 0, stageSize.x, stageSize.y});
  // Batches store texture handles, which must stay valid until submit() has used them.
  Gpu::holdTextures(true);
}

void GlPainter::end() {
  if (used_ > 0) submit();
  discard();
}

void GlPainter::discard() {
  changeState();
  Gpu::holdTextures(false);
}

void GlPainter::changeTexture(TextureRoot& root) {
  // Makes room for one more quad. Resizing may move the vertices, so the pointer has to be fetched
  // again. The store keeps its size between frames.
  if (used_ + 4 > room_) {
    room_ = std::max<std::size_t>(4096, room_ * 2);
    store_.resize(room_);
    vertices_ = store_.data();
  }
  root_ = &root;
  State wanted = state_;
  wanted.texture = root.handle();
  wanted.plainAlpha = root.hasPlainAlpha();
  // Comparing here and not in the push methods means that a push and pop without a quad between
  // them costs no draw call.
  if (batches_.empty() || batches_.back().state != wanted)
    batches_.push_back({wanted, static_cast<u32>(used_),
                        root.hasMipMaps()
                            ? Point{}
                            : Point{static_cast<float>(root.width()), static_cast<float>(root.height())}});
}

void GlPainter::pushClip(const Rect& stageRect) {
  // Limits the value before rounding, since a huge clip would not fit into an int.
  auto pixel = [](float at) { return static_cast<int>(std::lround(std::clamp(at, -1e6f, 1e6f))); };
  clips_.push_back(state_.clip);
  State::Box& clip = state_.clip;
  // Edges are rounded, not sizes, so that neighbouring clips meet without a gap: 10.4 to 20.6
  // becomes 10 to 21. Without an overlap the size becomes 0, and submit() skips the batch.
  int left = std::max(clip.x, pixel(viewPort_.x + stageRect.x * scale_.x));
  int top = std::max(clip.y, pixel(viewPort_.y + stageRect.y * scale_.y));
  int right = std::min(clip.x + clip.width, pixel(viewPort_.x + stageRect.right() * scale_.x));
  int bottom = std::min(clip.y + clip.height, pixel(viewPort_.y + stageRect.bottom() * scale_.y));
  clip = {left, top, std::max(0, right - left), std::max(0, bottom - top)};
  changeState();
}
void GlPainter::popClip() {
  state_.clip = clips_.back();
  clips_.pop_back();
  changeState();
}

void GlPainter::pushBlend(BlendMode mode) {
  blends_.push_back(std::exchange(state_.blend, mode));
  changeState();
}
void GlPainter::popBlend() {
  state_.blend = blends_.back();
  blends_.pop_back();
  changeState();
}

void GlPainter::pushFilter(const ColorMatrix& matrix) {
  filterStack_.push_back(state_.filter);
  ColorMatrix all = matrix;
  if (state_.filter >= 0) {  // combines nested filters, the inner one first
    const ColorMatrix& outer = filters_[static_cast<std::size_t>(state_.filter)];
    for (std::size_t row = 0; row < 20; row += 5)
      for (std::size_t column = 0; column < 5; ++column) {
        // The fifth column is an offset, so the outer offset is added to the transformed inner
        // one. An outer factor of 0.5 with offset 10 turns an inner offset of 20 into 0.5 * 20 +
        // 10 = 20.
        float sum = column == 4 ? outer[row + 4] : 0;
        for (std::size_t i = 0; i < 4; ++i) sum += outer[row + i] * matrix[i * 5 + column];
        all[row + column] = sum;
      }
  }
  auto same = std::find(filters_.begin(), filters_.end(), all);  // equal filters share a draw call
  // For a new filter this is the index that it gets below. It must be taken before push_back(),
  // which invalidates the iterator.
  state_.filter = static_cast<i16>(same - filters_.begin());
  if (same == filters_.end()) filters_.push_back(all);
  changeState();
}
void GlPainter::popFilter() {
  state_.filter = filterStack_.back();
  filterStack_.pop_back();
  changeState();
}

// Only the innermost mask applies to a quad; an outer one is not combined with it. The texture is
// read again in submit(), so it must live until the frame has ended.
void GlPainter::pushMask(const Texture* texture, const Matrix& matrix) {
  Mask mask;
  Matrix m = matrix;  // unit square to stage
  if (texture) {
    // The unit square of a trimmed texture is larger than its pixels.
    const Rect& part = texture->content();
    const auto& c = texture->corners();
    // Shrinks the square to the part that has pixels. If a texture 100 wide has content from 10 to
    // 60, the new unit range 0 to 1 covers 0.1 to 0.6 of the old one.
    m = matrix *
        Matrix{
            part.width / texture->width(), 0, 0, part.height / texture->height(), part.x / texture->width(),
            part.y / texture->height()};
    mask.picture = texture;
    mask.axes = {c[0].u, c[0].v, c[1].u - c[0].u, c[1].v - c[0].v, c[2].u - c[0].u, c[2].v - c[0].v};
  }
  // Without an inverse, every vertex is sent to (-1, -1), which the shader's picture mask treats
  // as outside.
  mask.toUnit = m.inverted().value_or(Matrix{0, 0, 0, 0, -1, -1});
  mask.pixels = std::min(std::hypot(m.a, m.b), std::hypot(m.c, m.d)) * pixelScale;
  // Vertices up to here still belong to the enclosing mask, so its run must end before the stack
  // changes.
  closeMaskRun();
  masks_.push_back(mask);
  maskStack_.push_back(static_cast<i16>(masks_.size() - 1));
  startMaskRun();
}

void GlPainter::popMask() {
  closeMaskRun();
  maskStack_.pop_back();
  startMaskRun();
}

// Records the vertices written since runStart_ under the current mask. Runs without vertices are
// dropped. A mask takes effect only through this call, so it has to be popped before end().
void GlPainter::closeMaskRun() {
  if (!maskStack_.empty() && runStart_ < used_)
    runs_.push_back({runStart_, static_cast<u32>(used_), maskStack_.back()});
}

void GlPainter::startMaskRun() {
  runStart_ = static_cast<u32>(used_);
  i16 mask = maskStack_.empty() ? i16{-1} : maskStack_.back();
  // Only picture masks enter the state and split batches, as they need a texture of their own. For
  // circles the index stays -1.
  state_.picture = mask >= 0 && masks_[static_cast<std::size_t>(mask)].picture ? mask : i16{-1};
  changeState();
}

// Writes the position of each vertex in its mask. Vertices without a mask get the centre of a circle, where
// nothing is hidden.
void GlPainter::fillMasks() {
  // The default gives (0.5 - 0) * 2 + 0.5 = 1.5 in the shader, which is clamped to 1.
  maskStore_.assign(used_, MaskVertex{0.5f, 0.5f, 2});
  auto batch = batches_.begin();
  for (const MaskRun& run : runs_) {
    const Mask& mask = masks_[static_cast<std::size_t>(run.mask)];
    for (u32 i = run.first; i < run.end; ++i) {
      Point p = mask.toUnit * Point{store_[i].x, store_[i].y};
      maskStore_[i] = {p.x, p.y, mask.pixels};
    }
    if (mask.picture) continue;
    while (batch + 1 < batches_.end() && (batch + 1)->first <= run.first) ++batch;
    // Marks the batches that the run touches. With batches starting at 0, 40 and 100, a run from
    // 50 to 120 marks the last two. Runs are in ascending order, so the search can continue from
    // the previous batch.
    for (auto at = batch; at < batches_.end() && at->first < run.end; ++at) at->circles = true;
  }
}

// False while the mask's texture is not loaded: nothing is drawn then. May upload the texture.
bool GlPainter::hasMask(const State& state) const {
  return state.picture < 0 || masks_[static_cast<std::size_t>(state.picture)].picture->root()->handle();
}

// Uploads the vertices and draws the batches in the order in which they were collected, because
// later quads must cover earlier ones.
void GlPainter::submit() {
  if (!vertexBuffer_) createObjects();
  auto upload = [](u32 buffer, const auto& items, std::size_t count) {
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof items[0]), items.data(),
                 GL_STREAM_DRAW);
  };
  upload(vertexBuffer_, store_, used_);
  if (!runs_.empty()) {
    fillMasks();
    upload(maskBuffer_, maskStore_, used_);
  }
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
  for (u32 i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  glViewport(0, 0, static_cast<int>(surface_.x), static_cast<int>(surface_.y));
  glEnable(GL_SCISSOR_TEST);
  glEnable(GL_BLEND);
  glDisable(GL_DEPTH_TEST);
  // A negative scale reverses the winding of a quad, and culling could then hide it.
  glDisable(GL_CULL_FACE);

  const Batch* previous = nullptr;
  u32 base = ~0u;  // the vertex at index 0 of the present draw call
  for (std::size_t i = 0; i < batches_.size(); ++i) {
    const Batch& batch = batches_[i];
    u32 end = i + 1 < batches_.size() ? batches_[i + 1].first : static_cast<u32>(used_);
    const State::Box& clip = batch.state.clip;
    // Skipped batches do not become the previous one, so apply() compares the blend mode with what
    // GL really has set. hasMask() comes last because it may upload.
    if (!batch.state.texture || clip.width == 0 || clip.height == 0 || !hasMask(batch.state)) continue;
    apply(batch, previous);
    // The filter is a property of the texture, and the same texture may be drawn scaled in another
    // batch, so it is set each time. This relies on apply() leaving texture unit 0 active.
    if (Gpu::isSoftware() && batch.image.x > 0) {
      int filter = isPixelForPixel(batch, end) ? GL_NEAREST : GL_LINEAR;
      for (u32 name : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, name, filter);
    }
    previous = &batch;
    for (u32 first = batch.first; first < end;) {
      u32 count = std::min(end - first, VERTICES_OF_CALL);
      // Batches share a base as long as their indices fit into 16 bits; a batch of 100000 vertices
      // is split into 65536 and 34464. The first test is needed because adding to ~0u would wrap
      // around.
      if (base == ~0u || first + count > base + VERTICES_OF_CALL) pointTo(base = first);
      // A quad takes 6 indices of 2 bytes, so the offset is 12 bytes per quad: vertex 1000 with
      // base 0 starts at byte 3000.
      glDrawElements(GL_TRIANGLES, static_cast<int>(count / 4 * 6), GL_UNSIGNED_SHORT,
                     reinterpret_cast<const void*>(std::uintptr_t{(first - base) / 4 * 12}));
      ++drawCalls_;
      first += count;
    }
  }
}

// True if filtering would change nothing, because texels and device pixels coincide. Filtering takes a
// software renderer half as long again.
bool GlPainter::isPixelForPixel(const Batch& batch, u32 end) const {
  auto isClose = [](float a, float b) { return std::abs(a - b) < 0.01f; };
  for (u32 i = batch.first; i < end; i += 4) {
    const Vertex* v = &store_[i];
    if (v[0].u == v[3].u && v[0].v == v[3].v) continue;  // a single colour
    Point shift[4];
    // The distance between a corner's device pixel and its texel. A corner at pixel 110 that shows
    // texel 10 gives 100. Equal distances at all corners rule out scaling and rotation, and a
    // whole number rules out positions between pixels.
    for (int corner = 0; corner < 4; ++corner)
      shift[corner] = {viewPort_.x + v[corner].x * scale_.x - v[corner].u * batch.image.x,
                       viewPort_.y + v[corner].y * scale_.y - v[corner].v * batch.image.y};
    for (Point p : shift)
      if (!isClose(p.x, shift[0].x) || !isClose(p.y, shift[0].y)) return false;
    if (!isClose(shift[0].x, std::round(shift[0].x)) || !isClose(shift[0].y, std::round(shift[0].y)))
      return false;
  }
  return true;
}

// Makes this vertex index 0 by moving the attribute pointers, as OpenGL ES 2 has no base vertex
// for draw calls.
void GlPainter::pointTo(u32 vertex) {
  auto attribute = [](u32 index, int size, u32 type, std::size_t stride, std::size_t offset) {
    glVertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, static_cast<int>(stride),
                          reinterpret_cast<const void*>(offset));
  };
  if (!runs_.empty()) {
    glBindBuffer(GL_ARRAY_BUFFER, maskBuffer_);
    attribute(3, 3, GL_FLOAT, sizeof(MaskVertex), vertex * sizeof(MaskVertex));
    glEnableVertexAttribArray(3);
  } else {
    // The mask buffer was not filled for this frame, so the attribute must not read from it.
    glDisableVertexAttribArray(3);
  }
  std::size_t start = vertex * sizeof(Vertex);
  // glVertexAttribPointer() remembers the buffer bound at the time of the call, so the binding has
  // to come first.
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
  attribute(0, 2, GL_FLOAT, sizeof(Vertex), start + offsetof(Vertex, x));
  attribute(1, 2, GL_FLOAT, sizeof(Vertex), start + offsetof(Vertex, u));
  attribute(2, 4, GL_UNSIGNED_BYTE, sizeof(Vertex), start + offsetof(Vertex, color));
}

void GlPainter::apply(const Batch& batch, const Batch* previous) {
  const State& state = batch.state;
  int variant = (state.filter >= 0 ? Filter : 0) | (batch.circles ? Circle : 0) |
                (state.picture >= 0 ? Picture : 0) | (state.plainAlpha ? PlainAlpha : 0);
  const Program& use = program(variant);
  glUseProgram(use.name);
  glUniform4fv(use.projection, 1, projection_.data());
  if (state.filter >= 0) {
    const ColorMatrix& m = filters_[static_cast<std::size_t>(state.filter)];
    float columns[16], offset[4];
    for (std::size_t row = 0; row < 4; ++row) {
      // ColorMatrix is stored by rows, GL expects columns, and ES 2 cannot transpose on upload.
      for (std::size_t column = 0; column < 4; ++column) columns[column * 4 + row] = m[row * 5 + column];
      // Offsets are given on a scale of 0 to 255, while the shader works with 0 to 1: 51 becomes
      // 0.2.
      offset[row] = m[row * 5 + 4] / 255;
    }
    glUniformMatrix4fv(use.filter, 1, GL_FALSE, columns);
    glUniform4fv(use.offset, 1, offset);
  }
  if (state.picture >= 0) {
    const Mask& mask = masks_[static_cast<std::size_t>(state.picture)];
    glUniform2fv(use.axes, 3, mask.axes.data());
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, mask.picture->root()->handle());
  }
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, state.texture);
  // GL counts from the bottom. On a surface 600 high, a clip at y = 100 with height 200 starts at
  // 600 - 100 - 200 = 300.
  glScissor(state.clip.x, static_cast<int>(surface_.y) - state.clip.y - state.clip.height, state.clip.width,
            state.clip.height);
  if (!previous || previous->state.blend != state.blend)
    glBlendFunc(GL_ONE, state.blend == BlendMode::None ? GL_ZERO : GL_ONE_MINUS_SRC_ALPHA);
}

}  // namespace engine
