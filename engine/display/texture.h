#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "engine/codec/pixels.h"
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/display/geometry.h"

namespace engine {

struct Atf;

// Returns a single texel of the picture's size if only sizes matter (Gpu::usesStandIns).
std::optional<Pixels> standInFor(ByteView picture);

// An image in GPU memory. One that is larger than the GPU's limit is refused. Textures are regions of it. Its
// memory is freed when the context is lost, after unload(), or after a minute without being drawn,
// and the image is uploaded again when it is drawn.
class TextureRoot : public Object {
 public:
  TextureRoot();
  ~TextureRoot() override;
  u32 handle();  // 0 while the image is not loaded; starts loading it if possible
  bool isHeld() const { return handle_ || pixels_; }
  int width() const { return width_; }  // in pixels
  int height() const { return height_; }

  // Keeps the pixels and uploads them when the image is drawn for the first time, because many images of the
  // start are not visible for long. They are kept for later uploads unless there is a source.
  void setPixels(std::shared_ptr<const Pixels> pixels);
  // Uploads at once and does not keep the pixels.
  void uploadPixels(const Pixels& pixels, bool mipMaps = false);
  // Reads a texture container and ignores bytes behind it. Returns false and logs the reason for damaged or
  // unknown data. done is always called later, never during this call. The size is available at once.
  bool uploadAtf(ByteView bytes, std::function<void()> done = {});
  // For images that are drawn much smaller than they are: creates mipmaps for this and all later uploads if
  // the GPU supports it.
  void useMipMaps();
  // Replaces a region. While a frame is collected, only regions that no quad uses
  // yet may be replaced.
  void updateRegion(int x, int y, const Pixels& pixels);
  void unload();            // frees the GPU memory; the object stays valid
  void dispose() override;  // the image cannot be loaded again

  // Where the image can be loaded from again. Only images with a source free their memory after a minute
  // without being drawn.
  struct Source {
    // Returns the file's bytes; runs on any thread, so it may capture plain data only.
    std::function<Bytes()> read;
    std::function<void(bool isBack)> onRead = {};  // called on the main thread after each attempt
  };
  void setSource(Source source);
  // Loads the image in the background unless it is loaded or loading. Call it before the image is needed.
  // done is called in any case, also after a failure.
  void comeBack(std::function<void()> done = {});
  bool isComing() const { return isComing_; }
  static void endFrame();  // called by the main loop after each frame

  // Incremented with every upload, so that the main loop knows that the stage may look different.
  static u32 revision();
  bool hasMipMaps() const { return mipMaps_; }
  // Colours are not premultiplied with alpha; the shader multiplies them.
  bool hasPlainAlpha() const { return plainAlpha_; }

 private:
  friend class Gpu;
  static void forgetAll();  // called when the context was lost
  void show();
  bool takeWhole(ByteView picture);
  void take(Pixels pixels);
  void onCome();
  void upload(const Pixels& pixels, bool mipMaps);
  bool bind(int width, int height);
  void uploadBlocks(const Atf& atf);
  u32 handle_ = 0;
  int width_ = 0, height_ = 0;
  u32 upload_ = 0;  // number of the latest upload; the results of older ones are ignored
  bool plainAlpha_ = false;
  bool mipMaps_ = false, wantsMipMaps_ = false, isCompressed_ = false;
  bool isComing_ = false;                 // loading in the background
  bool isMissing_ = false;                // the source gave no picture: only comeBack() reads it again
  i64 seen_ = 0;                          // when it was last drawn or uploaded
  std::shared_ptr<const Pixels> pixels_;  // for later uploads
  Source source_;
  std::vector<std::function<void()>> onComeBack_;
};

// A region of an image, measured in points (pixels divided by the scale). A trimmed texture has a frame: the
// position of its visible part within its nominal size.
class Texture : public Object {
 public:
  Texture(Ref<TextureRoot> root, float scale = 1);
  ~Texture() override;
  // Keeps the pixels in memory. Set a source on the root instead if they can be loaded again.
  static Ref<Texture> fromPixels(Pixels pixels, float scale = 1, bool mipMaps = false);
  // For pictures drawn at run time: keeps them compressed in memory.
  static Ref<Texture> fromDrawing(const Pixels& pixels);
  // Returns null if the container is invalid. The texture can be used at once and is visible when done is
  // called.
  static Ref<Texture> fromAtf(ByteView bytes, float scale = 1, std::function<void()> done = {});
  static Ref<Texture> fromColor(u32 rgb, int width = 2, int height = 2);
  static const Ref<Texture>& white();  // for quads with a solid colour

  // region and frame are in points of this texture. rotated: stored rotated by 90 degrees clockwise.
  Ref<Texture> region(const Rect& region, const Rect& frame = {}, bool rotated = false);

  TextureRoot* root() const { return root_.get(); }
  float width() const { return frame_.width; }
  float height() const { return frame_.height; }
  float scale() const { return scale_; }
  const Rect& frame() const { return frame_; }      // x and y: the frame's origin relative to the content
  const Rect& content() const { return content_; }  // the visible part within width x height
  struct Corner {
    float u, v;
  };
  // In the order top left, top right, bottom left, bottom right.
  const std::array<Corner, 4>& corners() const { return corners_; }

  Text id;
  bool ownsRoot = false;  // disposing this texture frees the whole image
  void dispose() override;

 private:
  Texture() = default;
  Ref<TextureRoot> root_;
  float scale_ = 1;
  Rect pixels_;  // in the image
  bool rotated_ = false;
  Rect frame_, content_;
  std::array<Corner, 4> corners_{};
  void measure(const Rect& frame);
};

}  // namespace engine
