#pragma once
#include "engine/display/painter.h"

namespace engine {

// A renderer for OpenGL ES 2. It collects the vertices of a whole frame, uploads them at once and draws them
// with as few draw calls as their states allow. Circle masks are vertex attributes and do not split draw
// calls.
class GlPainter final : public Painter {
 public:
  ~GlPainter() override { contextLost(); }

  // Starts a frame that is rendered to this part of a surface, in pixels from the top left.
  void begin(const Rect& viewPort, Point stageSize, Point surface);
  void end();
  void discard();  // ends the frame without rendering it
  void clear(u32 rgb);
  void contextLost();                           // the next frame recreates the GL objects
  int drawCalls() const { return drawCalls_; }  // since clear()

  void pushClip(const Rect& stageRect) override;
  void popClip() override;
  void pushFilter(const ColorMatrix& matrix) override;
  void popFilter() override;
  void pushBlend(BlendMode mode) override;
  void popBlend() override;
  void pushMask(const Texture* texture, const Matrix& matrix) override;
  void popMask() override;

 private:
  // State that must be equal for quads to share a draw call.
  struct State {
    u32 texture = 0;
    bool plainAlpha = false;  // colours are not premultiplied with alpha
    BlendMode blend = BlendMode::Normal;
    i16 filter = -1;   // index into filters_
    i16 picture = -1;  // index into masks_: a mask by a texture's alpha
    struct Box {
      int x, y, width, height;  // device pixels from the top left
      bool operator==(const Box&) const = default;
    } clip{};
    bool operator==(const State&) const = default;
  };
  struct Batch {
    State state;
    u32 first = 0;
    Point image;           // the texture's size in pixels; 0 if it has mipmaps
    bool circles = false;  // some vertices are masked by a circle
  };
  struct Mask {
    Matrix toUnit;                     // stage to unit square
    float pixels;                      // the square's size in device pixels, for antialiasing
    const Texture* picture = nullptr;  // null: a circle
    std::array<float, 6> axes{};       // transforms stage coordinates to texture coordinates
  };
  struct MaskRun {  // consecutive vertices with the same circle mask
    u32 first, end;
    i16 mask;
  };
  struct MaskVertex {
    float x, y, sharpness;
  };
  struct Program {
    u32 name = 0;
    int projection, filter, offset, axes;
  };

  void changeTexture(TextureRoot& root) override;
  void changeState() { root_ = nullptr; }  // the next quad compares the state again
  void startMaskRun();
  void closeMaskRun();
  void fillMasks();
  bool hasMask(const State& state) const;
  void submit();
  void pointTo(u32 vertex);
  void apply(const Batch& batch, const Batch* previous);
  bool isPixelForPixel(const Batch& batch, u32 end) const;
  const Program& program(int variant);
  void createObjects();

  std::vector<Vertex> store_;
  std::vector<MaskVertex> maskStore_;
  std::vector<Batch> batches_;
  std::vector<ColorMatrix> filters_;
  std::vector<Mask> masks_;
  std::vector<MaskRun> runs_;
  State state_;  // for the next quad
  std::vector<State::Box> clips_;
  std::vector<i16> filterStack_, maskStack_;
  std::vector<BlendMode> blends_;
  u32 runStart_ = 0;

  Rect viewPort_;
  Point scale_, surface_;
  std::array<float, 4> projection_{};
  std::array<Program, 16> programs_{};
  u32 vertexBuffer_ = 0, maskBuffer_ = 0, indexBuffer_ = 0;
  int drawCalls_ = 0;
};

}  // namespace engine
