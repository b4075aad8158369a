/*
 * Shows one hero of the battle with his portrait, troops and a row of signs below the plate.
 * show() resets the plate for a new hero, after which showTroops(), showTips() and showBuff()
 * update it. Tactics, tips and buffs are kept in separate lists, and showSigns() rebuilds the
 * whole row from them after each change.
 */
#include "game/module/battle/battle/hero_plate.h"

#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/net/message/hero.h"
#include "game/service/battle_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {
constexpr float HEIGHT = 96, HEAD = 84, LINES = 292, SIGN = 30;
constexpr i32 KINDS_OF_SIGNS = 6;
}  // namespace

HeroPlate::HeroPlate(i32 location) : location_(location) {
  const bool isLeft = location == BattleType::LOCATION_ATTRACK;
  const float lines = isLeft ? HEAD + 14 : 10;
  setName(isLeft ? "battle_attacker" : "battle_defender");
  addImage({0, 0, WIDTH, HEIGHT}, "battle_plate", {.grid = Rect{16, 16, 64, 32}});
  // Portraits look to the left: the left one is mirrored, so that the heroes face each other.
  head_ = addIcon({isLeft ? 6 + HEAD : WIDTH - 6 - HEAD, 6, HEAD, HEAD});
  // Mirroring turns the picture around its x, so the head placed at 6 + 84 = 90 covers 6 to 90.
  if (isLeft) head_->setScaleX(-1);
  name_ = addLabel({lines, 8, LINES - 70}, {}, {.style = Looks::NAME, .shrinks = true});
  level_ = addLabel({lines + LINES - 70, 10, 70}, {},
                    {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
  owner_ = addLabel({lines, 37, LINES}, {}, {.style = Looks::TINY, .shrinks = true});
  troops_ = addBar({lines, 62, LINES, 24});
  lost_ = put({lines, 66}, make<Quad>(1.f, 16.f, 0xFFF0C0));
  lost_->setVisible(false);
  for (std::size_t i = 0; i < signs_.size(); ++i) {
    const float x = 4 + (SIGN + 4) * i;
    signs_[i] = addImage({isLeft ? x : WIDTH - SIGN - x, HEIGHT, SIGN, SIGN}, {}, {.hidden = true});
  }
  whenTapped(this, this, &HeroPlate::askForDetails);
  setVisible(false);
}

void HeroPlate::show(const HeroBattleInfoData* hero) {
  setVisible(hero);
  // Cleared before the null check, so nothing of the previous hero remains on an empty plate.
  tactics_.clear();
  tips_.clear();
  buffs_.clear();
  head_->setSource(hero ? PictureSource(ResourcePath::getHeroHeadImage(hero->heroHairIcon))
                        : PictureSource());
  if (!hero) return;
  heroUUID_ = hero->heroUUID;
  hpMax_ = hero->hpMax;
  // From a share of 0 the first showTroops() can only rise, so a new hero does not start with a
  // loss.
  share_ = 0;
  lost_->setVisible(false);
  name_->setText(hero->heroName);
  name_->setColor(ColorUtil::getColorByQuality(hero->quality));
  level_->setText(tr("Battle.level", hero->level));
  const Text country =
      hero->country == BattleType::COUNTRY_NO ? Text() : BattleType::getCountryName(hero->country);
  owner_->setText(country.empty() ? hero->name : tr("Battle.ownerOfCountry", country, hero->name));
  owner_->setColor(BattleType::getCountryColorUint(hero->country));
  for (const TacticIconData& tactic : hero->tacticInfos)
    if (suitsTerrain(tactic.icon, battle().terrain)) tactics_.push_back(tactic.icon);
  showSigns();
}

void HeroPlate::showTroops(i64 troops) {
  // The largest value keeps the share at 1 or below, and the 1 prevents a division by zero.
  const i64 most = std::max<i64>({hpMax_, troops, 1});
  troops_->show(static_cast<double>(troops), static_cast<double>(most));
  const float before = std::exchange(share_, static_cast<float>(troops) / static_cast<float>(most));
  if (share_ >= before) return;
  lost_->setVisible(true);
  // The strip covers the part just lost: from 1000 to 700 of 1000 troops it starts 292 * 0.7 =
  // 204.4 into the bar, is 87.6 wide and shrinks to 1.
  lost_->setX(troops_->x() + LINES * share_);
  lost_->setWidth(LINES * (before - share_));
  tween(lost_, 0.35).width(1).onComplete(this, [this] { lost_->setVisible(false); });
}

void HeroPlate::showTips(const List<BattleTipInfoData>& tips) {
  tips_.clear();
  for (const BattleTipInfoData& tip : tips) tips_.push_back(tip.icon);
  showSigns();
}

void HeroPlate::showBuff(i32 buffId) {
  // A positive id adds a buff and its negative removes it: 7 adds, -7 takes it away. A repeated 7
  // moves to the end and is not doubled.
  std::erase_if(buffs_, [=](i32 shown) { return shown == buffId || -shown == buffId; });
  if (buffId > 0) buffs_.push_back(buffId);
  showSigns();
}

void HeroPlate::showSigns() {
  std::size_t shown = 0;
  auto add = [&](const PictureName& picture, bool isBroken) {
    // Once the row is full, further signs are dropped; tactics come first, then tips, then buffs.
    if (shown == signs_.size()) return;
    signs_[shown]->setTexture(texture(picture));
    // Called for unbroken signs too, since the image may still be grey from its last use.
    ColorUtil::showGray(signs_[shown++], isBroken);
  };
  const UserHeroData* own = BattleManager::getHeroDataByID(heroUUID_);
  for (i32 icon : tactics_)
    add(PictureFamily{"tactic_", "tactic_1004"}[icon],
        BattleManager::terrainBreak(heroUUID_, own ? own->sex : 0));
  for (const List<i32>* ids : {&tips_, &buffs_})
    for (i32 id : *ids)
      add(PictureFamily{"battle_sign", "battle_sign0"}[static_cast<u32>(id) % KINDS_OF_SIGNS], false);
  for (std::size_t i = 0; i < signs_.size(); ++i) signs_[i]->setVisible(i < shown);
}

// The reply, GC_HEROBATTLE_DETAILTIPS, is displayed by BattleUI::showDetails().
void HeroPlate::askForDetails() { WorldMessageManager::CG_HEROBATTLE_DETAILTIPS(location_, heroUUID_); }

}  // namespace game
