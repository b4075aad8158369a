#pragma once
#include "engine/display/painter.h"

namespace engine {

// Draws with OpenGL ES 2. A frame is collected first; then its vertices go to the GPU at once and are drawn
// in as few calls as their states allow. Circle masks travel with the vertices and break nothing apart.
class GlPainter final : public Painter {
 public:
  ~GlPainter() override { contextLost(); }

  // Until end(), whatever is drawn lands on these pixels of a surface, both from the top left.
  void begin(const Rect& viewPort, Point stageSize, Point surface);
  void end();
  void discard();  // ends without drawing
  void clear(u32 rgb);
  void contextLost();                           // the next frame makes its objects anew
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
  // What must be equal to share a draw call.
  struct State {
    u32 texture = 0;
    bool plainAlpha = false;  // the texture's colours are not multiplied by alpha
    BlendMode blend = BlendMode::Normal;
    i16 filter = -1;   // of filters_
    i16 picture = -1;  // of masks_: a mask by the alpha of a texture
    u8 depth = 0;      // how many outer masks the stencil holds
    enum class Stencil : u8 { Test, Enter, Leave } stencil = Stencil::Test;
    struct Box {
      int x, y, width, height;  // device pixels from the top left
      bool operator==(const Box&) const = default;
    } clip{};
    bool operator==(const State&) const = default;
  };
  struct Batch {
    State state;
    u32 first = 0;
    Point image;           // the texture's size in pixels; none when it has smaller versions of itself
    bool circles = false;  // some of its vertices lie in a circle
  };
  struct Mask {
    Matrix place;                      // the unit square on the stage
    Matrix toUnit;                     // and back
    float pixels;                      // how large the square is on the screen, for smooth edges
    const Texture* picture = nullptr;  // none: a circle
    std::array<float, 6> axes{};       // where the square lies in the picture's image
  };
  struct MaskRun {  // vertices behind one circle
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
  void changeState() { root_ = nullptr; }  // the next quad looks again
  void startMaskRun();
  void closeMaskRun();
  void stamp(State::Stencil step);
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
  State state_;  // wanted for the next quad
  std::vector<State::Box> clips_;
  std::vector<i16> filterStack_, maskStack_;
  std::vector<BlendMode> blends_;
  u32 runStart_ = 0;

  Rect viewPort_;
  Point scale_, surface_;
  std::array<float, 4> projection_{};
  std::array<Program, 32> programs_{};
  u32 vertexBuffer_ = 0, maskBuffer_ = 0, indexBuffer_ = 0;
  int drawCalls_ = 0;
};

}  // namespace engine
