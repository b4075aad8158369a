/*
 * Shows one cell of the war map and keeps its state apart from its display objects. Data,
 * selection, attack mark and miner can be set at any time; they are stored in fields and applied
 * once initUi has built the pictures. After that, refresh updates the pictures from the area data
 * and refreshMarks those that depend on the other fields. The level label lives in a layer shared
 * by the cells, so this class must place, hide and remove it separately.
 */
#include "game/module/cross/resourceWorld/resource_battle_area_item.h"

#include "engine/display/movie_clip.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

constexpr i32 PLAIN = 1, PLAINEST_PICTURE = 1, COUNTRIES = 3;

// These functions map values without a texture to the plainest picture of their kind.
i32 knownTerrain(i32 terrain) { return terrain >= 1 && terrain <= 5 && terrain != 4 ? terrain : PLAIN; }
i32 knownPicture(i32 icon) {
  constexpr i32 KINDS = 6;
  return icon == ResourceBattleAreaItem::MAIN_AREA || (icon >= 1 && icon <= KINDS) ? icon : PLAINEST_PICTURE;
}
// Returns 0 for an unknown country, which refresh shows as no flag.
i32 knownCountry(i32 country) { return country >= 1 && country <= COUNTRIES ? country : 0; }

}  // namespace

void ResourceBattleAreaItem::setData(const ResourceAreaInfoData& area) {
  // This comparison must come before data_ is overwritten. The icon and terrain decide pictures,
  // sizes and positions, so a change in either needs a rebuild, while other changes need only a
  // refresh.
  const bool isOther = !data_ || data_->icon != area.icon || data_->areaType != area.areaType;
  data_ = area;
  if (!isinit()) return;
  if (isOther) {
    removeChildren(true);
    // The label is not a child of this cell, so removeChildren does not reach it.
    level_->removeFromParent(true);
    // A null picture_ makes isinit false, without which initUi would return at once.
    picture_ = nullptr;
    fire_ = nullptr;
    initUi();
  } else {
    refresh();
  }
}

GImage* ResourceBattleAreaItem::addMark(const PictureName& picture, Point at) {
  GImage* image = addImage({at.x, at.y}, picture);
  image->setName(picture.name);
  image->alignPivot();
  return image;
}

Diamond* ResourceBattleAreaItem::addDiamond(const PictureName& picture) {
  const float cells = isMain() ? 2 : 1;
  const Point at = middle();
  // The box is centred on middle(). For a plain cell it starts at (0, 0). For the main area the
  // middle is (97, 97), so a box of 388 by 194 starts at (-97, 0) and covers the cells below the
  // top one.
  auto* diamond = put({at.x - cells * WIDTH / 2, at.y - cells * HEIGHT / 2},
                      make<Diamond>(Point{cells * WIDTH, cells * HEIGHT}));
  diamond->setTexture(texture(picture));
  diamond->setName(picture.name);
  return diamond;
}

void ResourceBattleAreaItem::initUi() {
  // showItem calls this for near cells on every pass, so a cell that is already built or has no
  // data must return here.
  if (isinit() || !data_) return;
  const Point at = middle();
  constexpr PictureFamily LAND{"res_land", "res_land1_1"};
  addDiamond(isMain()
                 ? "res_land_main"
                 : LAND[std::to_string(knownTerrain(data_->areaType)) + "_" + std::to_string(tileKind_)]);
  edge_ = addDiamond(isMain() ? "res_own_main" : "res_own");
  target_ = addDiamond(isMain() ? "res_target_main" : "res_target");
  edge_->setName("res_own"), target_->setName("res_target");  // also in the main area
  picture_ = addImage({at.x, at.y + (isMain() ? 54.f : 20.f)},
                      PictureFamily{"res_area", "res_area1"}[knownPicture(data_->icon)]);
  picture_->alignPivot(0.5f, 1);
  flag_ = addImage({at.x + (isMain() ? 112.f : 34.f), at.y + 16}, "res_flag1");
  flag_->alignPivot(0, 1);
  lucky_ = addMark("res_lucky", {at.x - 44, at.y - 20});
  battle_ = addMark("res_battle", {at.x, at.y - (isMain() ? 40.f : 22.f)});
  level_ =
      levels_->addLabel({x() + at.x - 50, y() + at.y + (isMain() ? 54.f : 16.f), 100}, {},
                        {.style = Looks::OVER_SCENE, .align = Align::Center, .size = isMain() ? 22.f : 16.f});
  mine_ = addGroup({at.x - 84, at.y - 44}, {.hidden = true});
  mine_->addImage({0, 0}, "res_mine");
  head_ = mine_->addIcon({5, 5, 40, 40});
  refresh();
}

void ResourceBattleAreaItem::refresh() {
  const i32 country = knownCountry(data_->country);
  flag_->setVisible(country > 0);
  if (country > 0) flag_->setTexture(texture(PictureFamily{"res_flag", "res_flag0"}[country]));
  lucky_->setVisible(data_->luckyStatu > 0);
  showFire(data_->battleStatus > 0);
  level_->setText(tr("CrossResource.level", data_->level));
  refreshMarks();
}

// Pauses the flames while the area is hidden, because each frame of the animation redraws the whole map.
void ResourceBattleAreaItem::showFire(bool burns) {
  battle_->setVisible(burns);
  if (burns && !fire_) {
    fire_ = addMovie({middle().x, middle().y - 16}, "liaoyuan", 12);
    fire_->alignPivot();
    // Taking over the index of the battle mark puts the flames below that mark.
    setChildIndex(fire_, getChildIndex(battle_));
  }
  if (!fire_) return;
  fire_->setVisible(burns);
  burns&& visible() ? fire_->play() : fire_->pause();
}

void ResourceBattleAreaItem::refreshMarks() {
  // Before the cell is built the setters only change fields. The refresh at the end of initUi
  // applies them.
  if (!isinit()) return;
  const bool isOwn = data_->country > 0 && war().isOwn(*data_);
  edge_->setTexture(texture(isMain() ? (isSelected_ ? "res_selected_main" : "res_own_main")
                                     : (isSelected_ ? "res_selected" : "res_own")));
  // The same diamond marks selection and ownership, and the selected picture wins if both apply.
  edge_->setVisible(isSelected_ || isOwn);
  target_->setVisible(canBattle_ && !isOwn);
  mine_->setVisible(miner_.has_value());
  if (miner_) head_->setSource(ResourcePath::getCharacterHeadImage(miner_->icon));
}

void ResourceBattleAreaItem::setIsSelected(bool isSelected) {
  isSelected_ = isSelected;
  refreshMarks();
}

void ResourceBattleAreaItem::showCanBattleIcon(bool shows) {
  canBattle_ = shows;
  refreshMarks();
}

void ResourceBattleAreaItem::showMineIcon(bool shows, const TeamMemberInfoData& member) {
  miner_ = shows ? std::optional(member) : std::nullopt;
  refreshMarks();
}

void ResourceBattleAreaItem::setVisible(bool visible) {
  if (visible == this->visible()) return;
  // The new visibility must be set before showFire, which reads it to play or pause the flames.
  WarPiece::setVisible(visible);
  if (!isinit()) return;
  level_->setVisible(visible);
  showFire(data_->battleStatus > 0);
}

DisplayObject* ResourceBattleAreaItem::hitTest(Point local) {
  if (!visible() || !touchable() || !data_) return nullptr;
  const float cells = isMain() ? 2 : 1;
  const Point at = middle();
  // The sum of both distances, as shares of half the box, is at most 1 inside the diamond. In a
  // plain cell, (97, 20) gives 0 + 28.5 / 48.5 = 0.59 and hits. The point (20, 10) gives 0.79 +
  // 0.79 = 1.59 and misses, which leaves it to a neighbour.
  const float reach =
      std::abs(local.x - at.x) / (cells * WIDTH / 2) + std::abs(local.y - at.y) / (cells * HEIGHT / 2);
  return reach <= 1 ? this : nullptr;
}

}  // namespace game
