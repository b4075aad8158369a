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

bool leavesWithWindow(const DisplayObject* object) {
  while ((object = object->parent()))
    if (dynamic_cast<const Window*>(object)) return !object->stage();
  return false;
}

// Counts as a use from the start, so that a packet which nobody waits for any more is neither loaded nor
// kept.
struct PacketRequest final : Object {
  explicit PacketRequest(Text url) : url(std::move(url)) { ResourceManager::usePacket(this->url); }
  ~PacketRequest() override { ResourceManager::removePacket(url); }
  const Text url;
};

// A server may name somebody or something that has no picture here: a shadow, a chest or another of its kind
// stands in for it.
Text standInFor(const Text& url) {
  using Other = std::pair<std::string_view, std::string_view>;
  constexpr Other OTHERS[] = {{"heroHeadImage/", "unknown"},
                              {"heroHalfImage/", "unknown"},
                              {"heroBattleImage/", "unknown"},
                              {"characterHeadImage/", "unknown"},
                              {"characterHalfImage/", "unknown"},
                              {"characterBattleImage/", "unknown"},
                              {"itemImage/", "unknown"},
                              {"capitalLarge/", "unknown"},
                              {"missionBackgroundImage/", "1"},
                              {"missionSmallBGImage/", "1"},
                              {"investImage/", "1002"},
                              {"countrybuildingBig/", "FORTRESS"},
                              {"techIcon/", "1"},
                              {"buffLarge/", "1"},
                              {"politicsImage/", "1"},
                              {"guoyunImage/", "1"},
                              {"festival/", "1"},
                              {"qingdianImg/", "1"},
                              {"excitingEventImage/", "1"},
                              {"fightsoul/item/", "11"},
                              {"fightsoul/big/", "1"},
                              {"fightsoulMystery/", "1"},
                              {"ordnance/", "10"},
                              {"weaponIcon/", "1"},
                              {"weaponSoulIcon/", "1"},
                              {"NewSuperiorWeaponIcon/", "10001"},
                              {"horseHead/", "1"},
                              {"horseBody/", "1"},
                              {"suits/", "suit_1"},
                              {"battlefrontImage/", "1"},
                              {"titleIcon/", "unknown"},
                              {"wagon/", "1"},
                              {"soulcontracts/", "1"},
                              {"warBackgroundImage/", "1"}};
  const std::string_view path = std::string_view(url).substr(0, url.find('?'));
  const std::string_view folder = path.substr(0, path.rfind('/') + 1);
  const auto* found = std::ranges::find_if(OTHERS, [&](auto& each) { return folder.ends_with(each.first); });
  if (found == std::end(OTHERS)) return {};
  const Text other = Text(folder).append(found->second) + ".atf";
  return other != path ? other : Text();
}

}  // namespace

GIcon::GIcon(PictureSource source, float width, float height, float x, float y, bool autoDispose)
    : ImageLoader(std::move(source)), autoDispose(autoDispose) {
  setMaintainAspectRatio(false);
  setPosition(x, y);
  if (width != 0) setWidth(width);
  if (height != 0) setHeight(height);
}

void GIcon::setSource(PictureSource source) {
  cachedURL_.clear();
  if (source == this->source()) {
    if (isLoaded()) complete();
    return;
  }
  request_ = nullptr;  // an answer for the former source changes nothing
  ImageLoader::setSource(std::move(source));
  if (!delayCommit) commitData();
}

void GIcon::commitData() {
  const Text& url = source().address;
  if (!isPacket(url)) return ImageLoader::commitData();
  if (request_) return;
  request_ = make<PacketRequest>(url);
  loadPacket(Text(url));
}

void GIcon::loadPacket(const Text& url) {
  ResourceManager::loadPacket(url, request_.get(), [this, url](TexturePacket* packet) {
    Ref<GIcon> self(this);  // a completion may let go of it
    if (!packet->texture()) {
      const Text other = standInFor(url);
      onLoadError(url);
      if (other.empty()) return;
      self->request_ = make<PacketRequest>(other);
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
  auto due = std::exchange(completed_, std::make_unique<Signal<>>());  // one that registers again waits anew
  (*due)();
}

void GIcon::layout() {
  ImageLoader::layout();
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
    Text url = source().address;
    cleanupTexture();
    setSource(nullptr);
    cachedURL_ = std::move(url);
  };
  // Whoever soon opens a window again finds it with its pictures, which would otherwise come in one by one.
  constexpr i64 SOON = 60'000;
  if (!isLoaded() || !request_ || !leavesWithWindow(this)) return giveBack();
  request_->endAll();  // the time since an earlier closing
  setTimeout(request_.get(), SOON, [this, giveBack] {
    if (!stage()) giveBack();
  });
}

void GIcon::render(Painter& painter, const DrawState& state) {
  if (!cachedURL_.empty()) setSource(std::exchange(cachedURL_, {}));
  ImageLoader::render(painter, state);
}

void GIcon::dispose() {
  request_ = nullptr;
  ImageLoader::dispose();
  cachedURL_.clear();
}

}  // namespace game
