/*
 * Moves images between three places: their source, decoded pixels in main memory and a GL texture.
 * Drawing calls handle(), which uploads kept pixels through show() or starts comeBack(); that
 * reads and decodes in the background and delivers through takeWhole() or take(). endFrame()
 * unloads images with a source that were not drawn lately, so the next handle() starts the path
 * again. Each root has an upload number, which unload() and newer uploads change, so that a late
 * decoding result is recognised. Texture adds only geometry: it turns a rectangle of a root into
 * points and texture coordinates.
 */
#include "engine/display/texture.h"

#include <epoxy/gl.h>

#include <bit>
#include <unordered_set>

#include "engine/codec/atf.h"
#include "engine/codec/image.h"
#include "engine/codec/image_pix.h"
#include "engine/core/background.h"
#include "engine/core/census.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/display/gpu.h"

namespace engine {
namespace {

// The set is never destroyed, so roots that are released while the program exits can still remove
// themselves.
std::unordered_set<TextureRoot*>& roots() {
  static auto* all = new std::unordered_set<TextureRoot*>;
  return *all;
}
u32 uploads = 0;
i64 frameTime = 0;  // start time of the current frame; only compared for equality

// Whether the GPU supports the format without decoding.
bool canTake(const Atf& atf) {
  return atf.coding == Atf::Coding::Blocks && Gpu::supports(atf.blocks) &&
         std::max(atf.width, atf.height) <= Gpu::maxTextureSize;
}

// Runs on background threads too, so it touches no root. A container that cannot be read gives
// empty pixels, which take() treats as a missing picture.
Pixels decode(ByteView picture) {
  if (!Atf::isAtf(picture)) return decodeImage(picture);
  const auto atf = Atf::read(picture);
  return atf ? atf->decode() : Pixels();
}

// 256 x 64 passes by its size alone, 100 x 64 needs the extension. The context is checked first
// because the extension query needs one.
bool canHaveMipMaps(int width, int height) {
  const bool arePowersOfTwo =
      std::has_single_bit(static_cast<u32>(width)) && std::has_single_bit(static_cast<u32>(height));
  return arePowersOfTwo || (Gpu::hasContext() && epoxy_has_gl_extension("GL_OES_texture_npot"));
}

}  // namespace

std::optional<Pixels> standInFor(ByteView picture) {
  const auto size = Gpu::usesStandIns ? imageSize(picture) : std::nullopt;
  if (!size) return {};
  // Four bytes stand for the whole width and height; upload() recognises this by the size of the
  // data.
  return Pixels{static_cast<int>(size->width), static_cast<int>(size->height), {128, 128, 128, 255}};
}

TextureRoot::TextureRoot() { roots().insert(this); }
TextureRoot::~TextureRoot() {
  unload();
  roots().erase(this);
}

i64 Census::textures() { return std::ranges::count_if(roots(), &TextureRoot::isHeld); }

u32 TextureRoot::revision() { return uploads; }

// The names died with their context, so they are only zeroed and not freed. Kept pixels or a
// source bring the image back at the next handle().
void TextureRoot::forgetAll() {
  for (TextureRoot* root : roots()) root->handle_ = 0;
}

// Binds the image for an upload of this size. Returns false if nothing can be uploaded.
bool TextureRoot::bind(int width, int height) {
  // Size and number are set even without a context, so layout and revision() do not depend on the
  // GPU.
  width_ = width;
  height_ = height;
  upload_ = ++uploads;
  seen_ = Clock::millis();
  if (!Gpu::hasContext()) return false;
  if (width <= 0 || height <= 0) return unload(), false;
  if (!handle_) glGenTextures(1, &handle_);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, handle_);
  // mipMaps_ must have its new value before bind() is called, because the filter is chosen from it
  // here.
  for (auto [name, value] : {std::pair{GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                             {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE},
                             {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                             {GL_TEXTURE_MIN_FILTER, mipMaps_ ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR}})
    glTexParameteri(GL_TEXTURE_2D, static_cast<u32>(name), value);
  return true;
}

u32 TextureRoot::handle() {
  // Takes the frame's start time rather than the present time, so that endFrame() can tell by
  // equality what the latest frame used.
  seen_ = frameTime;
  if (!handle_) show();
  return handle_;
}

// Never blocks a frame: an image that is not loaded yet appears in a later frame.
void TextureRoot::show() {
  // After a failure isMissing_ keeps the source from being read again in every frame.
  const auto canRead = [this] { return source_.read && !isMissing_; };
  // In this mode the picture is read and decoded right here, so that it is complete in the current
  // frame.
  if (!pixels_ && Gpu::waitsForPictures && canRead()) {
    const Bytes picture = source_.read();
    if (!takeWhole(picture)) take(decode(picture));
  }
  // The copy keeps the pixels alive, because upload() clears pixels_ when it refuses a picture.
  if (const auto pixels = pixels_) {
    upload(*pixels, mipMaps_);
    // Without a context there is no handle yet, and the pixels stay for a later attempt.
    if (handle_ && source_.read) pixels_ = nullptr;
  } else if (!handle_ && canRead()) {
    comeBack();
  }
}

void TextureRoot::setSource(Source source) {
  source_ = std::move(source);
  isMissing_ = false;
  // Once uploaded, the pixels can come from the new source. Before that they are kept for the
  // first upload.
  if (handle_) pixels_ = nullptr;
}

// Requests during a load join it: their callbacks wait in onComeBack_. If the image is held or has
// no source, done runs within this call.
void TextureRoot::comeBack(std::function<void()> done) {
  if (done) onComeBack_.push_back(std::move(done));
  if (isComing_) return;
  if (isHeld() || !source_.read) return onCome();
  isComing_ = true;
  isMissing_ = false;
  const auto onEnd = [this](bool isBack) {
    // A callback may release the last reference to this root or set another source, so both are
    // held locally until the end.
    const Ref<TextureRoot> self(this);
    const auto tell = source_.onRead;
    onCome();
    if (tell) tell(isBack);
  };
  const auto onRead = [this, onEnd](Bytes& picture) {
    if (takeWhole(picture)) return onEnd(true);
    inBackground(
        this, [picture = std::move(picture)] { return decode(picture); },
        [this, onEnd](Pixels& pixels) {
          // Must be asked before the move, which empties the pixels.
          const bool isBack = !pixels.isEmpty();
          take(std::move(pixels));
          onEnd(isBack);
        });
  };
  inBackground(this, source_.read, onRead, Lane::Waiting);
}

// Uploads the data without decoding if the GPU supports its format.
bool TextureRoot::takeWhole(ByteView picture) {
  if (const auto standIn = standInFor(picture)) return take(*standIn), true;
  const auto atf = Atf::isAtf(picture) ? Atf::read(picture) : std::nullopt;
  if (!atf || !canTake(*atf)) return false;
  if (source_.read && !isHeld()) uploadBlocks(*atf);  // it may have been disposed while the file was read
  return true;
}

// Pixels that arrive after dispose() find no source and are dropped; an image set in the meantime
// is not overwritten either.
void TextureRoot::take(Pixels pixels) {
  if (pixels.isEmpty())
    isMissing_ = true;
  else if (source_.read && !isHeld())
    setPixels(std::make_shared<const Pixels>(std::move(pixels)));
}

void TextureRoot::onCome() {
  // The state is reset and the list emptied first, so a callback can call comeBack() again without
  // disturbing this loop.
  isComing_ = false;
  for (const auto& done : std::exchange(onComeBack_, {})) done();
}

// An unchanged stage is not rendered again, so images of the latest frame count as in use for as long as it
// is shown.
void TextureRoot::endFrame() {
  constexpr i64 PATIENCE = 60'000, PAUSE = 1000;
  static i64 nextLook = 0;
  // `latest` is the stamp that handle() gave in the frame just finished; the new time is for the
  // next one.
  const i64 latest = std::exchange(frameTime, Clock::millis());
  if (frameTime < nextLook) return;
  nextLook = frameTime + PAUSE;
  const auto isForgotten = [&](const TextureRoot& root) {
    // An image last drawn at 5,000 ms is unloaded from 65,000 ms on, at the first look, unless the
    // latest frame used it. Looks are at least a second apart.
    return root.source_.read && root.isHeld() && root.seen_ != latest && root.seen_ + PATIENCE <= frameTime;
  };
  for (TextureRoot* root : roots())
    if (isForgotten(*root)) root->unload();
}

void TextureRoot::setPixels(std::shared_ptr<const Pixels> pixels) {
  // Must come before the new values are set: it resets upload_ and may clear pixels_. Without a
  // handle, the next handle() uploads the new pixels.
  unload();
  width_ = pixels->width;
  height_ = pixels->height;
  upload_ = ++uploads;
  seen_ = Clock::millis();
  pixels_ = std::move(pixels);
  if (Gpu::usesStandIns) show();  // single texels are cheap
}

void TextureRoot::uploadPixels(const Pixels& pixels, bool mipMaps) {
  pixels_ = nullptr;
  upload(pixels, mipMaps);
}

void TextureRoot::upload(const Pixels& pixels, bool mipMaps) {
  // A wish from useMipMaps() counts only if the size allows it, while the argument holds
  // regardless.
  mipMaps_ = mipMaps = mipMaps || (wantsMipMaps_ && canHaveMipMaps(pixels.width, pixels.height));
  plainAlpha_ = isCompressed_ = false;
  // A single texel may stand for 512 x 256 pixels: the GL image is 1 x 1, but width_ and height_
  // keep the nominal size. Texture coordinates are fractions, so quads need no change.
  const bool isTexel = pixels.rgba.size() == 4 || (Gpu::usesStandIns && !pixels.isEmpty());
  // GL would read past the end of a short buffer: 10 x 10 pixels need 400 bytes.
  if (!isTexel &&
      pixels.rgba.size() < std::size_t{4} * static_cast<u32>(pixels.width) * static_cast<u32>(pixels.height))
    return;
  if (!isTexel && Gpu::hasContext() && std::max(pixels.width, pixels.height) > Gpu::maxTextureSize) {
    note("picture refused: " + std::to_string(pixels.width) + " x " + std::to_string(pixels.height) +
         " pixels are too many for this device");
    // Keeps show() from loading it again in each frame. The pixels are cleared here because
    // unload() keeps them when there is no source.
    isMissing_ = true;
    pixels_ = nullptr;
    return unload();
  }
  if (!bind(pixels.width, pixels.height)) return;
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, isTexel ? 1 : pixels.width, isTexel ? 1 : pixels.height, 0, GL_RGBA,
               GL_UNSIGNED_BYTE, pixels.rgba.data());
  if (mipMaps) glGenerateMipmap(GL_TEXTURE_2D);
}

bool TextureRoot::uploadAtf(ByteView bytes, std::function<void()> done) {
  std::optional<Atf> atf = Atf::read(bytes);
  if (!atf) return false;
  // The size is set before any decoding, because fromAtf() measures its texture right after this
  // call.
  width_ = atf->width;
  height_ = atf->height;
  u32 upload = upload_ = ++uploads;
  isComing_ = true;
  if (done) onComeBack_.push_back(std::move(done));
  if (!Gpu::hasContext() || canTake(*atf)) {
    uploadBlocks(*atf);
    // The empty job only postpones onCome(), so that done does not run during this call.
    inBackground(
        this, [] { return true; }, [this] { onCome(); });
    return true;
  }
  inBackground(
      this, [copy = Bytes(bytes.begin(), bytes.begin() + atf->size)] { return decode(copy); },
      [this, upload, mipMaps = atf->levels.size() > 1](Pixels& pixels) {
        if (pixels.isEmpty()) note("texture refused: its picture is damaged");
        // The number differs after a newer upload or an unload(); the result is then dropped, but
        // done is still called.
        if (upload == upload_ && !pixels.isEmpty()) uploadPixels(pixels, mipMaps);
        onCome();
      });
  return true;
}

void TextureRoot::uploadBlocks(const Atf& atf) {
  // Indexed by BlockFormat, so the order must match that enum.
  static constexpr u32 FORMATS[] = {GL_COMPRESSED_RGB_S3TC_DXT1_EXT, GL_COMPRESSED_RGBA_S3TC_DXT5_EXT,
                                    GL_ETC1_RGB8_OES};
  // Mipmaps are usable only if they are complete down to one pixel.
  mipMaps_ = atf.levels.size() >
             static_cast<std::size_t>(std::bit_width(static_cast<u32>(std::max(atf.width, atf.height)))) - 1;
  plainAlpha_ = atf.blocks == BlockFormat::Dxt5;
  // Keeps useMipMaps() from generating levels for compressed data.
  isCompressed_ = true;
  if (!bind(atf.width, atf.height)) return;
  // Sides halve with each level but stay at least 1: level 7 of 256 x 64 is 2 x 1.
  for (std::size_t i = 0; i < (mipMaps_ ? atf.levels.size() : 1); ++i)
    glCompressedTexImage2D(GL_TEXTURE_2D, static_cast<int>(i), FORMATS[static_cast<int>(atf.blocks)],
                           std::max(1, atf.width >> i), std::max(1, atf.height >> i), 0,
                           static_cast<int>(atf.levels[i].size()), atf.levels[i].data());
}

void TextureRoot::useMipMaps() {
  // Remembered for later uploads; the rest of the method handles an image that is already in GPU
  // memory.
  wantsMipMaps_ = true;
  if (mipMaps_ || !handle_ || isCompressed_ || !canHaveMipMaps(width_, height_)) return;
  mipMaps_ = true;
  u32 upload = upload_;  // includes an upload that is still being decoded
  if (bind(width_, height_)) glGenerateMipmap(GL_TEXTURE_2D);
  // bind() has taken a new number. Without the old one, a picture still being decoded would be
  // ignored on arrival.
  upload_ = upload;
}

void TextureRoot::updateRegion(int x, int y, const Pixels& pixels) {
  // At width 256 and x = 200, a width of 56 fits and 57 does not.
  bool fits = x >= 0 && y >= 0 && pixels.width <= width_ - x && pixels.height <= height_ - y;
  // handle() comes before bind(), so that kept pixels are uploaded first and the region lands on a
  // complete image. If none is loaded, the call does nothing.
  if (!handle() || !fits || pixels.isEmpty() || Gpu::usesStandIns) return;
  bind(width_, height_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE,
                  pixels.rgba.data());
  if (mipMaps_) glGenerateMipmap(GL_TEXTURE_2D);
}

void TextureRoot::unload() {
  // Invalidates a decoding job of uploadAtf() that is still running.
  upload_ = 0;
  // Pixels without a source are the only copy and stay for the next upload.
  if (source_.read) pixels_ = nullptr;
  if (u32 handle = std::exchange(handle_, 0)) Gpu::freeTexture(handle);
}

void TextureRoot::dispose() {
  // Cleared first: a running load sees the missing source and discards its picture. unload() would
  // not drop the pixels now, so that is done here.
  source_ = {};
  pixels_ = nullptr;
  unload();
}

// Size and corners are computed once from the root's present size, so the root must know it
// already.
Texture::Texture(Ref<TextureRoot> root, float scale) : root_(std::move(root)), scale_(scale) {
  pixels_ = {0, 0, static_cast<float>(root_->width()), static_cast<float>(root_->height())};
  measure({});
}

Texture::~Texture() = default;

Ref<Texture> Texture::fromPixels(Pixels pixels, float scale, bool mipMaps) {
  auto root = make<TextureRoot>();
  if (mipMaps) root->useMipMaps();
  root->setPixels(std::make_shared<const Pixels>(std::move(pixels)));
  auto texture = make<Texture>(root, scale);
  texture->ownsRoot = true;
  return texture;
}

Ref<Texture> Texture::fromDrawing(const Pixels& pixels) {
  auto texture = fromPixels(pixels);
  TextureRoot* root = texture->root();
  const Bytes packed = encodePix(pixels);
  // The raw pixels serve the first upload and are then dropped; later ones decode the packed copy.
  // The source also lets endFrame() free the image.
  root->setSource({[small = Bytes(packed.begin(), packed.end())] { return small; }});
  return texture;
}

Ref<Texture> Texture::fromAtf(ByteView bytes, float scale, std::function<void()> done) {
  auto root = make<TextureRoot>();
  if (!root->uploadAtf(bytes, std::move(done))) return {};
  auto texture = make<Texture>(root, scale);
  texture->ownsRoot = true;
  return texture;
}

Ref<Texture> Texture::fromColor(u32 rgb, int width, int height) {
  Pixels pixels{width, height, {}};
  for (int i = 0; i < width * height; ++i)
    for (u32 part : {rgb >> 16, rgb >> 8, rgb, 255u}) pixels.rgba.push_back(static_cast<u8>(part));
  return fromPixels(std::move(pixels));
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
  // Offsets add up in pixels: at scale 2, x = 10 within a texture that begins at pixel 100 gives
  // 120. Width and height are those of the stored, perhaps rotated, rectangle.
  part->pixels_ = {pixels_.x + region.x * scale_, pixels_.y + region.y * scale_, region.width * scale_,
                   region.height * scale_};
  part->measure(frame);
  return part;
}

void Texture::measure(const Rect& frame) {
  float width = (rotated_ ? pixels_.height : pixels_.width) / scale_;
  float height = (rotated_ ? pixels_.width : pixels_.height) / scale_;
  frame_ = frame.isEmpty() ? Rect{0, 0, width, height} : frame;
  // A frame at -5, -3 places the content 5 points to the right and 3 down.
  content_ = {-frame_.x, -frame_.y, width, height};
  // At least 1, so that an image of unknown size does not divide by zero.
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
  // Regions share the root but do not own it, so disposing one leaves the image to the others.
  if (ownsRoot && root_) root_->dispose();
}

}  // namespace engine
