#pragma once
#include <functional>
#include <memory>

#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/display/geometry.h"

namespace engine {

struct Atf;

// Decoded pixels: 8-bit RGBA, colours already multiplied by alpha, rows from the top.
struct Pixels {
  int width = 0, height = 0;
  Bytes rgba;
  bool isEmpty() const { return rgba.empty(); }
  void dispose() { *this = {}; }
};

// One image in the GPU's memory, or several side by side where it is larger than the GPU's limit. Textures
// are regions of it. The memory may go and come back: what was lost with its context, unloaded or not drawn
// for a minute is uploaded again when somebody draws it.
class TextureRoot : public Object {
 public:
  TextureRoot();
  ~TextureRoot() override;
  u32 handle();  // 0 while there is no picture; if it can come back, it is on its way then
  bool isHeld() const { return handle_ || pixels_; }
  int width() const { return width_; }  // in pixels
  int height() const { return height_; }

  struct Part {
    Ref<TextureRoot> root;
    Rect place;  // what to draw of it, and all that it holds: a seam of its neighbours as well.
    Rect held;   // Both in shares of the whole image.
  };
  const std::vector<Part>& parts() const { return parts_; }  // none: the image is in one piece

  // Uploads them when somebody draws the image: much of what a start loads is not seen for long. They stay at
  // hand for the next time, unless there is a source.
  void setPixels(std::shared_ptr<const Pixels> pixels);
  void uploadPixels(const Pixels& pixels, bool mipMaps = false);  // at once, and without keeping them
  // Reads one texture container; bytes behind it are ignored. False, with a line in the log, for damaged or
  // unknown data. done runs later, never inside the call. The size is known at once.
  bool uploadAtf(ByteView bytes, std::function<void()> done = {});
  // For an image that is drawn at a fraction of its size: this upload and all later ones get mip maps, where
  // the GPU can make them.
  void useMipMaps();
  // Replaces part of an image in one piece. While a frame is drawn, only what nothing has drawn yet.
  void updateRegion(int x, int y, const Pixels& pixels);
  void unload();            // frees the GPU's memory; the object stays valid
  void dispose() override;  // its picture never comes back

  // Where the picture can be had again. Only an image with a source gives its memory back when nobody has
  // drawn it for a minute.
  struct Source {
    std::function<Bytes()> read;                   // gives its bytes, on any thread: it holds plain data
    std::function<void(bool isBack)> onRead = {};  // after each time, on the main thread
  };
  void setSource(Source source);
  // Reads and decodes the picture in the background, unless it is here or on its way, so that who draws it
  // soon finds it. done comes in any case, also when it cannot come back.
  void comeBack(std::function<void()> done = {});
  bool isComing() const { return isComing_; }
  static void endFrame();  // for the main loop, after each frame

  // Grows with every upload anywhere: a new picture may be on the stage without the stage knowing.
  static u32 revision();
  bool hasMipMaps() const { return mipMaps_; }
  bool hasPlainAlpha() const { return plainAlpha_; }  // colours not multiplied by alpha: the shader does it

 private:
  friend class Gpu;
  static void forgetAll();  // the context is lost
  void show();
  bool takeWhole(ByteView picture);
  void take(Pixels pixels);
  void onCome();
  void upload(const Pixels& pixels, bool mipMaps);
  bool bind(int width, int height);
  void split(const Pixels& pixels, bool mipMaps);
  void uploadBlocks(const Atf& atf);
  u32 handle_ = 0;
  int width_ = 0, height_ = 0;
  u32 upload_ = 0;  // the latest; older ones that are still being decoded are dropped
  bool plainAlpha_ = false;
  bool mipMaps_ = false, wantsMipMaps_ = false, isCompressed_ = false;
  bool isComing_ = false;                 // in the background
  i64 seen_ = 0;                          // when it was last drawn or uploaded
  std::shared_ptr<const Pixels> pixels_;  // at hand
  Source source_;
  std::vector<std::function<void()>> onComeBack_;
  std::vector<Part> parts_;
};

// A rectangle of a root, measured in points (pixels divided by the scale). A trimmed one remembers its frame:
// where the visible part lies within the size that it stands for.
class Texture : public Object {
 public:
  Texture(Ref<TextureRoot> root, float scale = 1);
  ~Texture() override;
  // Keeps the pixels; who can get them again gives the root a source in their place.
  static Ref<Texture> fromPixels(Pixels pixels, float scale = 1, bool mipMaps = false);
  // For what the program has drawn itself: keeps the picture packed.
  static Ref<Texture> fromDrawing(const Pixels& pixels);
  // None when the container is refused. The texture can be used at once and shows its picture when done.
  static Ref<Texture> fromAtf(ByteView bytes, float scale = 1, std::function<void()> done = {});
  static Ref<Texture> fromColor(u32 rgb, int width = 2, int height = 2);
  static const Ref<Texture>& white();  // for plain quads

  // region and frame in points of this texture; rotated: stored turned by 90 degrees clockwise.
  Ref<Texture> region(const Rect& region, const Rect& frame = {}, bool rotated = false);

  TextureRoot* root() const { return root_.get(); }
  float width() const { return frame_.width; }
  float height() const { return frame_.height; }
  float scale() const { return scale_; }
  const Rect& frame() const { return frame_; }      // x and y: where the frame begins, seen from the content
  const Rect& content() const { return content_; }  // the visible part within width x height
  struct Corner {
    float u, v;
  };
  const std::array<Corner, 4>& corners() const {
    return corners_;
  }  // top left, top right, bottom left, right

  Text id;
  bool ownsRoot = false;  // disposing this region frees the whole image
  void dispose() override;

 private:
  Texture() = default;
  Ref<TextureRoot> root_;
  float scale_ = 1;
  Rect pixels_;  // in the root
  bool rotated_ = false;
  Rect frame_, content_;
  std::array<Corner, 4> corners_{};
  void measure(const Rect& frame);
};

}  // namespace engine
