#include "game/component/g_icon.h"

#include "engine/core/clock.h"
#include "framework/logger/log.h"
#include "game/component/g_image.h"
#include "game/component/managers/style_manager.h"
#include "game/component/window.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

bool isPacket(std::string_view url) {
  url = url.substr(0, url.find('?'));
  constexpr std::string_view ENDING = ".atf";
  return url.size() >= ENDING.size() &&
         std::ranges::equal(url.substr(url.size() - ENDING.size()), ENDING,
                            [](char a, char b) { return std::tolower(static_cast<u8>(a)) == b; });
}

constexpr i64 SOON = 60'000;  // milliseconds for which the player may want to see a picture again

bool leavesWithWindow(const DisplayObject* object) {
  while ((object = object->parent()))
    if (dynamic_cast<const Window*>(object)) return !object->stage();
  return false;
}

// Counts as a user of the packet from the start, so that packets which are no longer needed are neither
// loaded nor kept. Those that the icon has shown before are kept for a while, also while it shows none: its
// address is then empty.
struct PacketRequest final : Object {
  PacketRequest(Text url, Ref<PacketRequest> before) : url(std::move(url)), former(std::move(before)) {
    constexpr int MOST = 8;
    ResourceManager::usePacket(this->url);
    if (former) setTimeout(&memory, SOON, [this] { former = nullptr; });
    PacketRequest* last = this;
    for (int count = 0; last && count < MOST; ++count) last = last->former.get();
    if (last) last->former = nullptr;
  }
  ~PacketRequest() override { ResourceManager::removePacket(url); }
  const Text url;
  Ref<PacketRequest> former;
  Owner memory;  // its time runs on when the icon awaits nothing any more
  bool isAsked = false;
};

}  // namespace

GIcon::GIcon(PictureSource source, float width, float height, float x, float y, bool autoDispose)
    : ImageLoader(std::move(source)), autoDispose(autoDispose) {
  setMaintainAspectRatio(false);
  setPosition(x, y);
  if (width != 0) setWidth(width);
  if (height != 0) setHeight(height);
}

void GIcon::setSource(PictureSource source) {
  cached_ = nullptr;
  if (source == this->source()) {
    if (isLoaded()) complete();
    return;
  }
  if (request_) request_->endAll();  // ignores replies for the former source
  auto* last = static_cast<PacketRequest*>(request_.get());
  Ref<PacketRequest> former = last && (isLoaded() || last->url.empty()) ? last : nullptr;
  const Text address = isPacket(source.address) ? source.address : Text();
  request_ = former || !address.empty() ? make<PacketRequest>(address, std::move(former)) : nullptr;
  ImageLoader::setSource(std::move(source));
  if (!delayCommit) commitData();
}

void GIcon::commitData() {
  const Text& url = source().address;
  if (!isPacket(url)) return ImageLoader::commitData();
  if (!request_) request_ = make<PacketRequest>(url, nullptr);  // the source was given to the constructor
  if (!std::exchange(static_cast<PacketRequest*>(request_.get())->isAsked, true)) loadPacket(Text(url));
}

void GIcon::loadPacket(const Text& url) {
  ResourceManager::loadPacket(url, request_.get(), [this, url](TexturePacket* packet) {
    Ref<GIcon> self(this);  // a listener may release the icon
    if (!packet->texture()) {
      const Text other = source().otherwise;
      onLoadError(url);
      if (other.empty() || other == url) return GImage::missing(url);
      self->request_ = make<PacketRequest>(other, nullptr);
      static_cast<PacketRequest*>(self->request_.get())->isAsked = true;
      return self->loadPacket(other);
    }
    ResourceManager::usePacket(url);
    accept(packet->texture(), true);
    dispatchEventWith(COMPLETE);
  });
}

void GIcon::releaseTexture(const Ref<Texture>& texture) {
  if (texture->id.empty())
    texture->dispose();
  else
    ResourceManager::removePacket(texture->id);
}

void GIcon::showTexture() {
  ImageLoader::showTexture();
  if (badge_) addChild(badge_);
  if (texture()) complete();
}

void GIcon::complete() {
  // Listeners that register again wait for the next load.
  auto due = std::exchange(completed_, std::make_unique<Signal<>>());
  (*due)();
}

void GIcon::layout() {
  ImageLoader::layout();
  // Drawn much smaller, a picture loses whatever falls between the pixels: its edges become jagged.
  if (texture() && width() * 2 < naturalWidth() && isPacket(source().address))
    texture()->root()->useMipMaps();
  if (badge_) badge_->setSize(width() / 4, height() / 4);
  laidOut_();
}

void GIcon::setIsFragment(bool fragment) {
  isFragment_ = fragment;
  if (fragment && !badge_) {
    badge_ = StyleManager::createImage("icon_fragment", width() / 4, height() / 4);
    if (!badge_) return GImage::missing("icon_fragment");
    addChild(badge_);
  }
  if (badge_) badge_->setVisible(fragment);
}

void GIcon::onLoadError(const Text& problem) { framework::Log::error(this, "ioError:", problem); }

void GIcon::onRemovedFromStage() {
  ImageLoader::onRemovedFromStage();
  if (!autoDispose || source().address.empty()) return;
  const auto giveBack = [this] {
    PictureSource former = source();
    cleanupTexture();
    setSource(nullptr);
    cached_ = std::move(former);
  };
  // Keeps pictures for a while after a window has closed, so that they are there when it is opened again.
  if (!isLoaded() || !request_ || !leavesWithWindow(this)) return giveBack();
  request_->endAll();  // cancels the timer of an earlier closing
  setTimeout(request_.get(), SOON, [this, giveBack] {
    if (!stage()) giveBack();
  });
}

void GIcon::render(Painter& painter, const DrawState& state) {
  if (!cached_.isNone()) setSource(std::exchange(cached_, nullptr));
  ImageLoader::render(painter, state);
}

void GIcon::dispose() {
  request_ = nullptr;
  ImageLoader::dispose();
  cached_ = nullptr;
}

}  // namespace game
