/*
 * Fetches, decodes and shows one picture, scaled to the control's size. A new source is only
 * recorded; the next validation runs commitData(), which accepts a ready texture at once or starts
 * load(). There the bytes are fetched, decoded in the background and handed to accept(), which
 * swaps the texture and invalidates the size, so that measure() and layout() follow. Both steps of
 * a load belong to loading_, so replacing it drops a result that is no longer wanted.
 */
#include "engine/controls/image_loader.h"

#include "engine/codec/image.h"
#include "engine/core/errors.h"
#include "engine/net/load.h"

namespace engine {

// Touches use the loader's own area, because a new image has its original size until the next frame and could
// cover other objects.
ImageLoader::ImageLoader(PictureSource source) : source_(std::move(source)), image_(add<Image>(nullptr)) {
  image_->setTouchable(false);
}

void ImageLoader::setSource(PictureSource source) {
  if (source_ == source) return;
  source_ = std::move(source);
  loading_ = nullptr;
  isCommitted_ = isLoaded_ = false;
  image_->setVisible(false);  // hides the former image while loading
  invalidate(INVALID_DATA);
}

void ImageLoader::commitData() {
  // Style changes lead here as well, so the flag keeps them from loading the same source again.
  if (std::exchange(isCommitted_, true)) return;
  if (!source_.address.empty()) return load(source_.address);
  accept(source_.texture, false);
}

void ImageLoader::load(const Text& address) {
  loading_ = make<Object>();
  const auto fail = [this, address](const Text& problem) {
    const Ref<ImageLoader> self(this);  // whoever hears of it may let go of it, or show something else
    const Text otherwise = source_.otherwise;
    onLoadError(problem);
    // With address a and substitute b, a failure of a loads b. If b fails too, it equals the
    // failed address and the chain ends. The last test notices a source changed by onLoadError().
    if (!otherwise.empty() && otherwise != address && source_.otherwise == otherwise) load(otherwise);
  };
  engine::load(loading_.get(), {.url = address}, [this, address, fail](Answer& answer) {
    if (!answer) return fail(answer.problem);
    const auto picture = std::make_shared<const Bytes>(std::move(answer.body));
    const auto onDecoded = [this, address, fail, picture](Pixels& pixels) {
      if (pixels.isEmpty()) return fail("no picture: " + address);
      auto texture = Texture::fromPixels(std::move(pixels));
      texture->root()->setSource({[picture] { return *picture; }});
      Ref<ImageLoader> self(this);  // a listener may release the loader
      accept(texture, true);
      dispatchEventWith(COMPLETE);
    };
    inBackground(
        loading_.get(), [picture] { return decodeImage(*picture); }, onDecoded);
  });
}

void ImageLoader::accept(Ref<Texture> texture, bool owned) {
  // Must run before the new values are stored, because the former ownsTexture_ decides whether the
  // former texture is released.
  cleanupTexture();
  texture_ = std::move(texture);
  ownsTexture_ = owned;
  isLoaded_ = texture_ != nullptr;
  showTexture();
}

void ImageLoader::showTexture() {
  image_->setTexture(texture_);
  image_->setVisible(texture_ != nullptr);
  invalidate(INVALID_SIZE);
}

void ImageLoader::cleanupTexture() {
  Ref<Texture> former = std::exchange(texture_, nullptr);
  image_->setTexture(nullptr);
  isLoaded_ = false;
  if (std::exchange(ownsTexture_, false) && former) releaseTexture(former);
}

void ImageLoader::onLoadError(const Text& problem) { note(problem); }

Point ImageLoader::measure() {
  Point size{naturalWidth(), naturalHeight()};
  if (!keepsRatio_ || !texture_ || size.x <= 0 || size.y <= 0) return size;
  // A 200 x 100 picture with a set width of 100 gets the height 100 * 100 / 200 = 50.
  if (hasOwnWidth()) size.y *= width() / size.x;
  if (hasOwnHeight()) size.x *= height() / size.y;
  return size;
}

void ImageLoader::layout() {
  if (!texture_ || naturalWidth() <= 0 || naturalHeight() <= 0) return;
  float scaleX = width() / naturalWidth(), scaleY = height() / naturalHeight();
  if (keepsRatio_) scaleX = scaleY = std::min(scaleX, scaleY);
  image_->setScaleX(scaleX);
  image_->setScaleY(scaleY);
  image_->setPosition((width() - naturalWidth() * scaleX) / 2, (height() - naturalHeight() * scaleY) / 2);
}

void ImageLoader::dispose() {
  if (isDisposed()) return;
  loading_ = nullptr;
  cleanupTexture();
  source_ = {};
  Control::dispose();
}

}  // namespace engine
