/*
 * Runs the large war map, a square grid of diamond cells that scrolls under the stage. makeItem
 * creates empty cells, the update methods give them data, and showItem builds and shows those near
 * the view. Scrolling changes the map's own position, which moveTo and drag keep within limits and
 * report to the small map. A touch that hardly moves selects an area, and a longer one drags the
 * map. The grid must exist before areas arrive, since areas without a cell are dropped.
 */
#include "game/module/cross/resourceWorld/resource_battle_map.h"

#include <cmath>

#include "game/component/managers/stage_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

using Item = ResourceBattleAreaItem;

constexpr i32 FROM_LARGE_MAP = 1;
// Tiles of 591 points are laid 590 apart, so they overlap by one point and leave no seam. A finger
// may stray up to 12 points before its touch counts as a drag.
constexpr float TILE = 591, TILE_STEP = 590, TREMBLE = 12;

struct Offset {
  i32 row, column;
};
constexpr Offset RING[] = {{-1, -1}, {1, 1}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, -1}, {-1, 1}};
// The twelve cells around a block of two by two, counted from the block's top cell.
constexpr Offset MAIN_RING[] = {{-1, -1}, {-1, 0}, {-1, 1}, {-1, 2}, {0, 2},  {1, 2},
                                {2, 2},   {2, 1},  {2, 0},  {2, -1}, {1, -1}, {0, -1}};

// Limits a map coordinate so that the view does not leave the map, as far as the map is large enough.
float bounded(float at, float size, float view) { return at > 0 ? 0 : std::max(at, view - size); }

}  // namespace

ResourceBattleMap::ResourceBattleMap()
    : ground_(add<Container>()), areas_(add<Container>()), levels_(add<Group>()) {
  levels_->setTouchable(false);
  ground_->setBlendMode(BlendMode::None);  // nothing is drawn below the ground
  addEventListener(TOUCH, this, &ResourceBattleMap::onTouch);
  // One wheel step scrolls by the height of one cell.
  addEventListener(WHEEL, this,
                   [this](WheelEvent& wheel) { moveTo(x(), y() - wheel.steps.y * Item::HEIGHT); });
}

void ResourceBattleMap::addEvents() {
  NResponder::add(ApplicationCMD::SELETCED_AREA_ITEM, this, &ResourceBattleMap::select);
}

void ResourceBattleMap::removeEvents() {
  NResponder::remove(ApplicationCMD::SELETCED_AREA_ITEM, this, &ResourceBattleMap::select);
  // Forgets a touch in progress. Otherwise finger_ would stay set and onTouch would accept no new
  // touch.
  finger_ = -1;
}

// ---- the grid

void ResourceBattleMap::makeItem(i32 num) {
  remove();
  // The side is rounded up, so the last rows can be incomplete: 10 areas give a side of 4. With no
  // areas the side is 0, but the loop that divides by it does not run.
  side_ = static_cast<i32>(std::ceil(std::sqrt(std::max(num, 0))));
  maxWidth_ = Item::WIDTH * side_;
  maxHeight_ = Item::HEIGHT * side_;
  war().bigMapWidth = static_cast<i32>(maxWidth_);
  war().bigMapHeight = static_cast<i32>(maxHeight_);
  makeMapBg();
  for (i32 i = 0; i < num; ++i) {
    const i32 row = i / side_, column = i % side_;
    Item* item = items_.emplace_back(areas_->add<Item>(i % 2 == row % 2 ? 1 : 2, levels_));
    item->setName(std::to_string(row) + "_" + std::to_string(column));
    // With a side of 4 the map is 776 wide. Row 0, column 0 lies at (291, 0), row 3, column 0 at
    // (582, 145.5) and row 0, column 3 at (0, 145.5).
    item->setPosition((maxWidth_ - Item::WIDTH + Item::WIDTH * (row - column)) / 2,
                      Item::HEIGHT * (row + column) / 2);
    item->setVisible(false);
  }
}

void ResourceBattleMap::makeMapBg() {
  // When the map is smaller than the stage, the ground is repeated on both sides.
  auto around = [](float size, float view) {
    // A map 776 wide on a stage of 1136 lacks 360 points, which gives one more tile on each side.
    return static_cast<i32>(std::ceil(std::max(view - size, 0.f) / TILE_STEP));
  };
  const i32 left = around(maxWidth_, StageManager::width()),
            above = around(maxHeight_, StageManager::height());
  const auto columns = static_cast<i32>(std::ceil(maxWidth_ / TILE)),
             rows = static_cast<i32>(std::ceil(maxHeight_ / TILE));
  for (i32 row = -above; row < rows + above; ++row)
    for (i32 column = -left; column < columns + left; ++column) {
      auto* picture = ground_->add<GIcon>(ResourcePath::getResourceBattleImage("bg0"), TILE, TILE);
      picture->setPosition(TILE_STEP * column, TILE_STEP * row);
    }
}

void ResourceBattleMap::remove() {
  // The lists refer to cells that are destroyed with the children of areas_, so they are emptied
  // first.
  canMineArray_.clear();
  canBattleArray_.clear();
  items_.clear();
  ground_->removeChildren(true);
  areas_->removeChildren(true);
  levels_->removeChildren(true);
}

Item* ResourceBattleMap::itemAt(i32 row, i32 column) const {
  // Row and column are checked separately, because a column beyond the side would otherwise give a
  // cell of the next row. The check against the size below covers an incomplete last row.
  if (row < 0 || column < 0 || row >= side_ || column >= side_) return nullptr;
  const auto at = static_cast<std::size_t>(row * side_ + column);
  return at < items_.size() ? items_[at] : nullptr;
}

// Finds a cell by the name that makeItem gives it, such as "2_3" for row 2, column 3.
Item* ResourceBattleMap::getAreaPoint(const Text& name) const {
  return static_cast<Item*>(areas_->getChildByName(name));
}

Item* ResourceBattleMap::itemOf(const ResourceAreaInfoData& area) const { return itemAt(area.x, area.y); }

Item* ResourceBattleMap::itemOf(i32 areaId) const {
  const ResourceAreaInfoData* area = war().area(areaId);
  return area ? itemOf(*area) : nullptr;
}

// ---- the areas

void ResourceBattleMap::put(const ResourceAreaInfoData& area) {
  Item* item = itemOf(area);
  if (!item) return;
  item->setData(area);
  if (item->isMain()) mainArea_ = item;
}

void ResourceBattleMap::upDateByDictionary() {
  if (war().areaDataDictionary)
    for (const auto& [id, area] : *war().areaDataDictionary) put(area);
  // The areas must be in place first, because marking the neighbours needs the cells' data and the
  // main area.
  upDateMineIcon(war().battleNums);
  moveToMyArea();
}

void ResourceBattleMap::upDateByArray(const List<ResourceAreaInfoData>& areas) {
  for (const ResourceAreaInfoData& area : areas) put(area);
  // A cell that had no data until now may already lie in the view, and only showItem builds it.
  showItem();
}

void ResourceBattleMap::upDateMineIcon(const List<TeamMemberInfoData>& members) {
  // The old marks are removed from exactly the cells that received them, and the lists start empty
  // again.
  for (Item* item : std::exchange(canMineArray_, {})) item->showMineIcon(false);
  for (Item* item : std::exchange(canBattleArray_, {})) item->showCanBattleIcon(false);
  for (const TeamMemberInfoData& member : members)
    if (Item* item = member.areaID != 0 ? itemOf(member.areaID) : nullptr) {
      item->showMineIcon(true, member);
      canMineArray_.push_back(item);
    }
  for (const Item* mine : canMineArray_)
    if (mine->data()) markRing(*mine);
}

// Marks the neighbours of an own area as open to attack. Only one of the main area's four cells holds its
// data.
void ResourceBattleMap::markRing(const Item& mine) {
  const std::span<const Offset> ring = mine.isMain() ? std::span<const Offset>(MAIN_RING) : RING;
  for (const Offset& offset : ring) {
    Item* item = itemAt(mine.data()->x + offset.row, mine.data()->y + offset.column);
    // A cell without data next to a mine is taken as part of the main area, so the mark goes to
    // the cell that holds the main area's data.
    if (item && !item->data()) item = mainArea_.get();
    if (!item) continue;
    item->showCanBattleIcon(true);
    // A cell next to two mines is listed twice, which does no harm because removing its mark twice
    // has the same result.
    canBattleArray_.push_back(item);
  }
}

// Chooses the first target that exists: the player's own area, the team's area with the lowest id,
// the main area, or the middle of the map.
void ResourceBattleMap::moveToMyArea() {
  const Long own = player().roleUUID;
  List<i32> held;
  for (const TeamMemberInfoData& member : war().battleNums) {
    if (member.areaID == 0) continue;
    // The first test keeps empty slots, which have no id, from matching.
    if (member.id && member.id == own) return void(moveById(member.areaID));
    held.push_back(member.areaID);
  }
  if (!held.empty()) {
    moveById(std::ranges::min(held));
  } else if (!mainArea_ || !moveById(mainArea_->data()->id)) {
    moveTo((StageManager::width() - maxWidth_) / 2, (StageManager::height() - maxHeight_) / 2);
  }
}

bool ResourceBattleMap::moveById(i32 id) {
  constexpr float WIDTH = 197;
  Item* item = itemOf(id);
  if (!item) return false;
  moveTo((StageManager::width() - WIDTH) / 2 - item->x(),
         (StageManager::height() - Item::HEIGHT) / 2 - item->y());
  select(item);
  // The position is read back after moveTo because the map's edge may have limited it. The small
  // map's initSelect takes its first view from these values.
  war().startMapX = x();
  war().startMapY = y();
  return true;
}

void ResourceBattleMap::select(DisplayObject* item) {
  if (selecetdItem_) selecetdItem_->setIsSelected(false);
  // A null item just clears the selection. The cast is unchecked, so the event must carry a cell.
  selecetdItem_ = static_cast<Item*>(item);
  if (selecetdItem_) selecetdItem_->setIsSelected(true);
}

// ---- the view

void ResourceBattleMap::moveTo(float toX, float toY) {
  setPosition(bounded(toX, maxWidth_, StageManager::width()),
              bounded(toY, maxHeight_, StageManager::height()));
  showItem();
  NResponder::dispatch(ApplicationCMD::CROSS_RESOURCE_MAP_MOVE, FROM_LARGE_MAP, x(), y());
}

void ResourceBattleMap::move(float smallX, float smallY) {
  // Reverses the small map's scaling. No move is reported back, since the small map has already
  // drawn this view.
  setPosition(-smallX / war().scaleX, -smallY / war().scaleY);
  showItem();
}

bool ResourceBattleMap::coversStage() const {
  return maxWidth_ >= StageManager::width() && maxHeight_ >= StageManager::height();
}

void ResourceBattleMap::fitStage() {
  const Point before = std::exchange(shown_, {StageManager::width(), StageManager::height()});
  // Half of the change in size keeps the middle of the view in place: when the stage grows from
  // 1136 to 1336 in width, the map moves right by 100.
  if (!items_.empty()) moveTo(x() + (shown_.x - before.x) / 2, y() + (shown_.y - before.y) / 2);
}

// Only cells near the view are added to the stage. A cell is built when it first comes into view.
void ResourceBattleMap::showItem() {
  // A cell's position is its top left corner and its content reaches downwards, so the margin
  // above is larger than the one below. The margins also cover the distance that drag lets the map
  // move between two passes.
  const float left = -x() - 2 * Item::WIDTH, top = -y() - 3 * Item::HEIGHT,
              right = -x() + StageManager::width() + 2 * Item::WIDTH,
              bottom = -y() + StageManager::height() + Item::HEIGHT;
  culledAt_ = {x(), y()};
  for (Item* item : items_) {
    const bool isNear = item->x() > left && item->x() < right && item->y() > top && item->y() < bottom;
    if (isNear) item->initUi();
    // Cells without data are never built and stay hidden.
    item->setVisible(isNear && item->isinit());
  }
  for (const Ref<DisplayObject>& tile : ground_->children())
    tile->setVisible(tile->x() > left - TILE && tile->x() < right && tile->y() > top - TILE &&
                     tile->y() < bottom);
}

DisplayObject* ResourceBattleMap::hitTest(Point local) {
  DisplayObject* item = areas_->hitTest(local);
  // Touches beside the areas go to the map itself, so it can be dragged by the bare ground.
  return item ? item : this;
}

void ResourceBattleMap::onTouch(TouchEvent& event) {
  if (const Touch* began = event.getTouch(this, TouchPhase::Began); began && finger_ < 0) {
    finger_ = began->id;
    // Positions are taken in the parent's coordinates, because the map's own coordinates move
    // along with the drag.
    start_ = old_ = began->location(parent());
    hasMoved_ = false;
    return;
  }
  auto touch = std::ranges::find(event.touches, finger_, &Touch::id);
  if (finger_ < 0 || touch == event.touches.end()) return;
  if (touch->phase == TouchPhase::Moved) return drag(touch->location(parent()));
  if (touch->phase != TouchPhase::Ended && touch->phase != TouchPhase::Cancelled) return;
  // The finger is released before the returns below, so the next touch is accepted whatever this
  // one did.
  finger_ = -1;
  // drag skips showItem for short distances, so the end of a drag brings the cells up to date.
  if (hasMoved_) return moveTo(x(), y());
  auto* item = dynamic_cast<Item*>(touch->target.get());
  if (touch->phase != TouchPhase::Ended || !item) return;
  NResponder::dispatch(ApplicationCMD::SELETCED_AREA_ITEM, item);
  // The data is present here because a cell's hitTest returns nothing without it.
  CrossresourceCGMessage::CG_CROSS_RESOURCE_REQ_POINT_INFO(item->data()->id);
}

// When the map has reached its edge, the finger must return to the point where the edge was reached before
// the map follows again.
void ResourceBattleMap::drag(Point finger) {
  auto follow = [](float at, float size, float view, float finger, float& old) {
    // From x = -5 with old = 100, a finger at 120 wants 15 and gets 0, and old stays 100. Back at
    // 110 the map still rests at 0. At 90 it wants -10, moves there if the map is wide enough, and
    // old becomes 90.
    const float wanted = at + finger - old, allowed = wanted > 0 ? 0 : std::max(wanted, view - size);
    if (allowed == wanted) old = finger;
    return allowed;
  };
  // Once set, this stays true until the next touch begins, so returning to the start does not turn
  // a drag into a selection.
  hasMoved_ |= std::hypot(finger.x - start_.x, finger.y - start_.y) > TREMBLE;
  if (!hasMoved_) return;
  setPosition(follow(x(), maxWidth_, StageManager::width(), finger.x, old_.x),
              follow(y(), maxHeight_, StageManager::height(), finger.y, old_.y));
  // Checking all cells on each movement would be costly, so it waits until the map has moved by
  // half a cell since the last pass.
  if (std::abs(x() - culledAt_.x) > Item::WIDTH / 2 || std::abs(y() - culledAt_.y) > Item::HEIGHT / 2)
    showItem();
  NResponder::dispatch(ApplicationCMD::CROSS_RESOURCE_MAP_MOVE, FROM_LARGE_MAP, x(), y());
}

}  // namespace game
