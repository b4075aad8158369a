#pragma once
#include "engine/controls/control.h"
#include "engine/display/image.h"

namespace engine {

// What an image loader shows: a texture, the picture at an address, or nothing.
struct PictureSource {
  PictureSource(std::nullptr_t = nullptr) {}
  // Whoever names an address says what stands in for it when no picture is there, and be it nothing.
  PictureSource(Text address, Text otherwise)
      : address(std::move(address)), otherwise(std::move(otherwise)) {}
  PictureSource(Ref<Texture> texture) : texture(std::move(texture)) {}
  PictureSource(Texture* texture) : texture(texture) {}
  bool isNone() const { return address.empty() && !texture; }
  bool operator==(const PictureSource&) const = default;

  Text address, otherwise;
  Ref<Texture> texture;
};

// Loads an image and displays it in the control's size. Raises COMPLETE when it is loaded.
class ImageLoader : public Control {
 public:
  explicit ImageLoader(PictureSource source = {});
  const PictureSource& source() const { return source_; }
  virtual void setSource(PictureSource source);
  bool isLoaded() const { return isLoaded_; }
  void setMaintainAspectRatio(bool keep) { assign(keepsRatio_, keep, INVALID_SIZE); }
  float naturalWidth() const { return texture_ ? texture_->width() : 0; }  // the image's original size
  float naturalHeight() const { return texture_ ? texture_->height() : 0; }
  void dispose() override;

 protected:
  void commitData() override;  // starts loading, once for each source
  virtual void showTexture();  // displays the current texture
  void cleanupTexture();       // removes the image
  // Called for a texture that it owned.
  virtual void releaseTexture(const Ref<Texture>& texture) { texture->dispose(); }
  virtual void onLoadError(const Text& problem);
  // Displays a loaded texture. If it is owned, it is disposed when it is replaced.
  void accept(Ref<Texture> texture, bool owned);
  const Ref<Texture>& texture() const { return texture_; }
  Point measure() override;
  void layout() override;

 private:
  void load(const Text& address);
  PictureSource source_;
  Ref<Texture> texture_;
  Image* image_ = nullptr;
  Ref<Object> loading_;  // owner of the running load; releasing it cancels the load
  bool isCommitted_ = false, isLoaded_ = false, ownsTexture_ = false, keepsRatio_ = true;
};

}  // namespace engine
