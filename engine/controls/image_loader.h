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

// Loads a picture and shows it at the control's size. Raises COMPLETE when a loaded one appears.
class ImageLoader : public Control {
 public:
  explicit ImageLoader(PictureSource source = {});
  const PictureSource& source() const { return source_; }
  virtual void setSource(PictureSource source);
  bool isLoaded() const { return isLoaded_; }
  void setMaintainAspectRatio(bool keep) { assign(keepsRatio_, keep, INVALID_SIZE); }
  float naturalWidth() const { return texture_ ? texture_->width() : 0; }  // of the picture itself
  float naturalHeight() const { return texture_ ? texture_->height() : 0; }
  void dispose() override;

 protected:
  void commitData() override;  // begins to load, once for each source
  virtual void showTexture();  // puts the present texture on the screen
  void cleanupTexture();       // shows nothing any more
  virtual void releaseTexture(const Ref<Texture>& texture) { texture->dispose(); }  // one that it owned
  virtual void onLoadError(const Text& problem);
  // The picture has arrived; from now on it is shown and, when owned, disposed of at the end.
  void accept(Ref<Texture> texture, bool owned);
  const Ref<Texture>& texture() const { return texture_; }
  Point measure() override;
  void layout() override;

 private:
  void load(const Text& address);
  PictureSource source_;
  Ref<Texture> texture_;
  Image* image_;
  Ref<Object> loading_;  // owns what is under way; letting go of it ends that
  bool isCommitted_ = false, isLoaded_ = false, ownsTexture_ = false, keepsRatio_ = true;
};

}  // namespace engine
