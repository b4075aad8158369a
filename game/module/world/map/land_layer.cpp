/*
 * Draws the land of the world map from one coarse picture of the whole and from detailed blocks
 * that are loaded and dropped as the view moves. load() fetches the coarse picture, and setView()
 * decides which blocks to request or release and must follow the view for render() to draw the
 * right ones. Until a block's picture has arrived, render() uses its share of the coarse one, or a
 * plain colour if that is missing too. Hidden blocks are darkened on top, unless the model's
 * precondition is set.
 */
#include "game/module/world/map/land_layer.h"

#include <cmath>

#include "game/module/world/map/map_piece.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

// How far from the view the middle of a block may lie to be drawn, to be loaded and to be kept.
constexpr float SEEN = 256, NEAR = SEEN + 256, FAR = SEEN + 1024;
constexpr u32 DARK = 0x0A0E12, GROUND = 0xA0A45C;  // the latter where nobody has drawn the land
constexpr float DARKNESS = 0.72f, DUSK = 190;      // where hidden land begins, it darkens over this distance

// Ties the use of a packet to the life of an object: dropping the last reference gives the packet
// back, so no path has to release it by hand.
struct PacketUse final : Object {
  explicit PacketUse(const Text& url) : url(url) { ResourceManager::usePacket(url); }
  ~PacketUse() override { ResourceManager::removePacket(url); }
  const Text url;
};

Point middleOf(const Rect& place) { return {place.x + place.width / 2, place.y + place.height / 2}; }
// Zero inside the rectangle or on its edge. Each axis gives the gap on whichever side the point
// lies; 30 to the left and 40 above make 50.
float distanceTo(const Rect& place, Point from) {
  return std::hypot(std::max({place.x - from.x, from.x - place.x - place.width, 0.f}),
                    std::max({place.y - from.y, from.y - place.y - place.height, 0.f}));
}

}  // namespace

LandLayer::LandLayer(const WorldModel& model)
    : model_(model),
      area_{0, 0, static_cast<float>(model.traits().width), static_cast<float>(model.traits().height)} {
  const MapTraits& map = model.traits();
  overview_.url = map.picture(model.wangchaoId, "block_bg");
  for (i32 row = 0; row < map.height / BLOCK_HEIGHT; ++row)
    for (i32 column = 0; column < map.width / BLOCK_WIDTH; ++column) {
      // The list grows only in this constructor. request() later holds references to its elements
      // while they load, so it must not be resized afterwards.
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
  // Set before the load starts: a use marks the block as requested, and setView() does not ask for
  // it again.
  picture.use = make<PacketUse>(picture.url);
  ResourceManager::loadPacket(picture.url, picture.use.get(),
                              [this, &picture, onLoaded](TexturePacket* packet) {
                                picture.texture = packet->texture();
                                // Completeness and repeated loads are judged by this flag, not by
                                // the texture.
                                picture.hasAnswered = true;
                                changed();
                                if (onLoaded) onLoaded();
                              });
}

void LandLayer::load(std::function<void()> onLoaded) {
  // If the picture is already there, onLoaded runs before load() returns.
  if (overview_.hasAnswered) return onLoaded();
  request(overview_, std::move(onLoaded));
}

void LandLayer::unload() {
  overview_ = {.url = overview_.url, .use = {}, .texture = {}};
  // Moves the view so far away that every block lies beyond the distance for keeping, which
  // releases them all: even with FAR added, -2560 only reaches -1280, while the blocks begin at 0.
  setView({-2 * FAR, -2 * FAR});
}

void LandLayer::setView(const Rect& view) {
  view_ = view;
  for (Block& block : blocks_) {
    const Point middle = middleOf(block.place);
    // Blocks are requested within 512 of the view but dropped only beyond 1280. The gap keeps
    // small movements back and forth from reloading the same block.
    if (!block.use && isInView(view, middle, NEAR)) request(block, {});
    if (block.use && !isInView(view, middle, FAR)) {
      block.texture = nullptr;
      block.use = nullptr;
      block.hasAnswered = false;
    }
  }
}

// Only blocks close enough to be drawn count; those still loading further out do not hold it up.
bool LandLayer::isComplete() const {
  return std::ranges::all_of(blocks_, [this](const Block& block) {
    return block.hasAnswered || !isInView(view_, middleOf(block.place), SEEN);
  });
}

void LandLayer::render(Painter& painter, const DrawState& state) {
  constexpr Rect WHOLE{0, 0, 1, 1};
  // Opaque land covers what is below it, so blending is switched off. It is restored before the
  // darkening, which is translucent and needs it.
  if (state.alpha >= 1) painter.pushBlend(BlendMode::None);
  for (const Block& block : blocks_) {
    if (!isInView(view_, middleOf(block.place), SEEN)) continue;
    const u32 color = packColor(0xFFFFFF, state.alpha);
    const Rect& place = block.place;
    // The block's part of the whole map in fractions, which picks the matching piece of the coarse
    // picture: a left edge at 1000 of 4000 gives 0.25.
    const Rect share{place.x / area_.width, place.y / area_.height, place.width / area_.width,
                     place.height / area_.height};
    if (block.texture)
      painter.stretch(*block.texture, WHOLE, place, state.matrix, color);
    else if (overview_.texture)
      painter.stretch(*overview_.texture, share, place, state.matrix, color);
    else
      painter.rect(place, state.matrix, packColor(GROUND, state.alpha));
  }
  if (state.alpha >= 1) painter.popBlend();
  if (model_.precondition) return;
  for (const Block& block : blocks_)
    if (block.isHidden && isInView(view_, middleOf(block.place), SEEN)) darken(block, painter, state);
}

void LandLayer::darken(const Block& hidden, Painter& painter, const DrawState& state) const {
  // The block is split into 8 by 8 cells because the darkness is worked out at the corners only
  // and blended between them; a single quad would lose the soft edge.
  constexpr i32 CELLS = 8;
  constexpr float WIDTH = BLOCK_WIDTH / CELLS, HEIGHT = BLOCK_HEIGHT / CELLS;
  const auto& corner = Texture::white()->corners()[0];
  auto vertexAt = [&](i32 column, i32 row) -> Vertex {
    const Point at{hidden.place.x + WIDTH * column, hidden.place.y + HEIGHT * row};
    // The distance to the nearest visible block, at most DUSK. At the border the darkness is 0, at
    // 95 it is half of 0.72, and from 190 inwards it is full. Neighbouring cells get equal values
    // at shared corners, so no seams show.
    float depth = DUSK;  // into the hidden land
    for (const Block& block : blocks_)
      if (!block.isHidden) depth = std::min(depth, distanceTo(block.place, at));
    const Point shown = state.matrix * at;
    return {shown.x, shown.y, corner.u, corner.v, packColor(DARK, state.alpha * DARKNESS * depth / DUSK)};
  };
  for (i32 row = 0; row < CELLS; ++row)
    for (i32 column = 0; column < CELLS; ++column) {
      Vertex* vertices = painter.quad(*Texture::white()->root());
      // The four vertices run left to right and then top to bottom: i % 2 picks the column and i /
      // 2 the row.
      for (i32 i = 0; i < 4; ++i) vertices[i] = vertexAt(column + i % 2, row + i / 2);
    }
}

}  // namespace game
