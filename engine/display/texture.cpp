#include "engine/display/texture.h"

namespace engine {

Texture::Texture(Ref<TextureRoot> root, float scale) : root_(std::move(root)), scale_(scale) {
  pixels_ = {0, 0, static_cast<float>(root_->width()), static_cast<float>(root_->height())};
  measure({});
}

Texture::~Texture() = default;

Ref<Texture> Texture::fromPixels(const Pixels& pixels, float scale, bool mipMaps) {
  auto root = make<TextureRoot>();
  root->uploadPixels(pixels, mipMaps);
  auto texture = make<Texture>(root, scale);
  texture->ownsRoot = true;
  return texture;
}

Ref<Texture> Texture::fromColor(u32 rgb, int width, int height) {
  Pixels pixels{width, height, {}};
  for (int i = 0; i < width * height; ++i)
    for (u32 part : {rgb >> 16, rgb >> 8, rgb, 255u}) pixels.rgba.push_back(static_cast<u8>(part));
  return fromPixels(pixels);
}

const Ref<Texture>& Texture::white() {
  static auto* texture = new Ref<Texture>(fromColor(0xFFFFFF));
  return *texture;
}

Ref<Texture> Texture::region(const Rect& region, const Rect& frame, bool rotated) {
  auto part = Ref<Texture>::adopt(new Texture);
  part->root_ = root_;
  part->scale_ = scale_;
  part->rotated_ = rotated;
  part->pixels_ = {pixels_.x + region.x * scale_, pixels_.y + region.y * scale_, region.width * scale_,
                   region.height * scale_};
  part->measure(frame);
  return part;
}

void Texture::measure(const Rect& frame) {
  float width = (rotated_ ? pixels_.height : pixels_.width) / scale_;
  float height = (rotated_ ? pixels_.width : pixels_.height) / scale_;
  frame_ = frame.isEmpty() ? Rect{0, 0, width, height} : frame;
  content_ = {-frame_.x, -frame_.y, width, height};
  float rootWidth = static_cast<float>(std::max(1, root_->width()));
  float rootHeight = static_cast<float>(std::max(1, root_->height()));
  float left = pixels_.x / rootWidth, right = pixels_.right() / rootWidth;
  float top = pixels_.y / rootHeight, bottom = pixels_.bottom() / rootHeight;
  if (rotated_)
    corners_ = {{{right, top}, {right, bottom}, {left, top}, {left, bottom}}};
  else
    corners_ = {{{left, top}, {right, top}, {left, bottom}, {right, bottom}}};
}

void Texture::dispose() {
  if (ownsRoot && root_) root_->dispose();
}

}  // namespace engine
