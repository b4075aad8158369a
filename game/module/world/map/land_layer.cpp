#include "game/module/world/map/land_layer.h"

#include "game/module/world/map/map_piece.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

// How far from the view the middle of a block may lie to be drawn, to be loaded and to be kept.
constexpr float SEEN = 256, NEAR = SEEN + 256, FAR = SEEN + 1024;
constexpr u32 DARK = 0x404850;

struct PacketUse final : Object {
  explicit PacketUse(const Text& url) : url(url) { ResourceManager::usePacket(url); }
  ~PacketUse() override { ResourceManager::removePacket(url); }
  const Text url;
};

Point middleOf(const Rect& place) { return {place.x + place.width / 2, place.y + place.height / 2}; }

}  // namespace

LandLayer::LandLayer(const WorldModel& model)
    : model_(model),
      area_{0, 0, static_cast<float>(model.traits().width), static_cast<float>(model.traits().height)} {
  const MapTraits& map = model.traits();
  overview_.url = map.picture(model.wangchaoId, "block_bg");
  for (i32 row = 0; row < map.height / BLOCK_HEIGHT; ++row)
    for (i32 column = 0; column < map.width / BLOCK_WIDTH; ++column) {
      Block& block = blocks_.emplace_back();
      // Provisional: the name of a block's picture, and that the file of hidden blocks counts from 1.
      block.url =
          map.picture(model.wangchaoId, "block_" + std::to_string(column) + "_" + std::to_string(row));
      block.place = {static_cast<float>(column * BLOCK_WIDTH), static_cast<float>(row * BLOCK_HEIGHT),
                     BLOCK_WIDTH, BLOCK_HEIGHT};
      block.isHidden = std::ranges::any_of(model.roadManager().hideBlockList, [=](const BlockData& hidden) {
        return hidden.x == column + 1 && hidden.y == row + 1;
      });
    }
}

LandLayer::~LandLayer() = default;

void LandLayer::request(Picture& picture, std::function<void()> onLoaded) {
  picture.use = make<PacketUse>(picture.url);
  ResourceManager::loadPacket(picture.url, picture.use.get(),
                              [this, &picture, onLoaded](TexturePacket* packet) {
                                picture.texture = packet->texture();
                                picture.hasAnswered = true;
                                changed();
                                if (onLoaded) onLoaded();
                              });
}

void LandLayer::load(std::function<void()> onLoaded) {
  if (overview_.hasAnswered) return onLoaded();
  request(overview_, std::move(onLoaded));
}

void LandLayer::release() {
  overview_ = {.url = overview_.url, .use = {}, .texture = {}};
  setView({-2 * FAR, -2 * FAR});
}

void LandLayer::setView(const Rect& view) {
  view_ = view;
  for (Block& block : blocks_) {
    const Point middle = middleOf(block.place);
    if (!block.use && isInView(view, middle, NEAR)) request(block, {});
    if (block.use && !isInView(view, middle, FAR)) {
      block.texture = nullptr;
      block.use = nullptr;
      block.hasAnswered = false;
    }
  }
}

bool LandLayer::isComplete() const {
  return std::ranges::all_of(blocks_, [this](const Block& block) {
    return block.hasAnswered || !isInView(view_, middleOf(block.place), SEEN);
  });
}

void LandLayer::render(Painter& painter, const DrawState& state) {
  constexpr Rect WHOLE{0, 0, 1, 1};
  if (state.alpha >= 1) painter.pushBlend(BlendMode::None);
  for (const Block& block : blocks_) {
    if (!isInView(view_, middleOf(block.place), SEEN)) continue;
    const u32 color = packColor(block.isHidden && !model_.precondition ? DARK : 0xFFFFFF, state.alpha);
    const Rect& place = block.place;
    const Rect share{place.x / area_.width, place.y / area_.height, place.width / area_.width,
                     place.height / area_.height};
    if (block.texture)
      painter.stretch(*block.texture, WHOLE, place, state.matrix, color);
    else if (overview_.texture)
      painter.stretch(*overview_.texture, share, place, state.matrix, color);
  }
  if (state.alpha >= 1) painter.popBlend();
}

}  // namespace game
