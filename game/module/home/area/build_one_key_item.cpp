/*
 * Draws one building site and sends its upgrade request. setData() replaces the whole building,
 * updateData() and hurry() change parts of it, and all three end in show(), which derives every
 * control from building_. An empty building_ means a free site. The costs are also redrawn alone
 * when the player's silver or wood changes.
 */
#include "game/module/home/area/build_one_key_item.h"

#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/swell.h"
#include "game/constant/sound_type.h"
#include "game/model/capital_type.h"
#include "game/model/sound_model_locator.h"
#include "game/module/home/area/area_types.h"

namespace game {
namespace {

// EMPTY has no entry in ACTIONS; the other three do, and show() picks among them.
enum State : i32 { EMPTY, IDLE, BUILDING, CAN_HURRY };
constexpr StateLook ACTIONS[] = {
    {IDLE, "BuildNew.levelUp"}, {BUILDING, "BuildNew.speedUp", false}, {CAN_HURRY, "BuildNew.speedUp"}};

}  // namespace

BuildOneKeyItem::BuildOneKeyItem(Parts* view, i32 areaType, i32 index)
    : Group(view), areaType_(areaType), slot_(index) {
  addPanel({0, 0, WIDTH, HEIGHT});
  addImage({4, 4}, "build_site");
  picture_ = addIcon({4, 4, 214, 124});
  addImage({4, 4, 214, 28}, "build_name");
  name_ = addLabel({12, 7, 140}, {}, {.style = Looks::NAME, .size = 19, .shrinks = true});
  level_ = addLabel({150, 7, 62}, {}, {.style = Looks::SMALL, .align = Align::Right});
  yield_ = addGroup({4, 104});
  yield_->addImage({}, "build_yield");
  yield_->addImage({5, 1, 22, 22}, CityType::getIcon(areaType));
  output_ = yield_->addLabel({30, 0, 0, 24}, {}, {.style = Looks::SMALL});

  costs_ = addGroup({22, 131});
  for (std::size_t i = 0; i < 2; ++i) {
    const float x = 98.f * i;
    costs_->addImage({x, 0, 22, 22}, CapitalType::getIcon(i == 0 ? CapitalType::SILVER : CapitalType::WOOD));
    cost_[i] = costs_->addLabel({x + 26, 0, 0, 22}, {}, {.style = Looks::SMALL});
  }
  work_ = addRow({64, 132}, {.gap = 6, .align = Align::Center, .hidden = true});
  work_->addImage({0, 0, 20, 20}, "zm_kuang_time");
  // The clock's number joins district and slot: district 2, slot 3 gives 23. It stays unique while
  // slots are below 10. When the time runs out, the district's list is requested again to learn
  // the new level.
  left_ =
      work_->addCountdown(NEXT, {ClockType::CLOCK_BUILDING_UPGRADE_TIME, areaType * 10 + index}, {.size = 17},
                          [this] { AreaCGMessage::CG_ENTER_AREA(static_cast<i16>(areaType_)); });
  button_ = addStateButton({50, 155, 122, 38}, ACTIONS, [this] { act(); });
  reset();
  // Either stock can change which price is affordable, so both lead to showCosts().
  for (const double* stock : {&player().silver, &player().wood})
    player().bind(*stock, this, &BuildOneKeyItem::showCosts);
}

void BuildOneKeyItem::setData(const BuildingInfoData* building) {
  // Copies the building, so the caller's list need not outlive this call.
  building_ = building ? std::optional(*building) : std::nullopt;
  show();
}

void BuildOneKeyItem::updateData(const BuildingUpdateInfoData& change) {
  // A change holds no name or picture, so it cannot fill an empty site.
  if (!building_) return;
  // Has to be found out before the level is overwritten below.
  const bool hasRisen = change.level > building_->level;
  if (hasRisen) SoundModelLocator::instance().playSound(SoundType::SOUND_BUILDINGLEVELUP);
  building_->level = change.level;
  building_->output = change.output;
  building_->canSpeedup = change.canSpeedup;
  building_->levelupLeftTime = change.levelupLeftTime;
  building_->levelupSilverCost = change.levelupSilverCost;
  building_->levelupWoodCost = change.levelupWoodCost;
  show();
  // Comes after show(), so that the new level is already in the label when it swells.
  if (hasRisen) swell(*level_, 1.6f);
}

void BuildOneKeyItem::hurry(i32 leftTime) {
  if (!building_) return;
  building_->levelupLeftTime = leftTime;
  show();
}

void BuildOneKeyItem::show() {
  // An empty site uses default values, which spares the lines below a check before each field.
  const BuildingInfoData shown = building_.value_or(BuildingInfoData{});
  const bool isBuilding = shown.levelupLeftTime > 0;
  PictureName picture = PictureFamily{"build_", "build_10"}[shown.modelImage];
  // District 3, slot 5 names build_35.
  picture.otherwise = "build_" + std::to_string(areaType_ * 10 + slot_);  // the picture drawn for this site
  picture_->setSource(building_ ? PictureSource(texture(picture)) : PictureSource());
  name_->setText(building_ ? shown.name : tr("BuildNew.emptySite"));
  level_->setText(building_ ? tr("BuildNew.level", shown.level) : Text());
  yield_->setVisible(building_.has_value());
  output_->setText("+" + std::to_string(shown.output));
  costs_->setVisible(building_ && !isBuilding);
  showCosts();
  work_->setVisible(isBuilding);
  if (isBuilding)
    left_->start(shown.levelupLeftTime);
  else
    left_->stop();
  // The order matters: an empty site first, then an idle building, and only for one under
  // construction does canSpeedup decide.
  button_->setState(!building_ ? EMPTY : !isBuilding ? IDLE : shown.canSpeedup ? CAN_HURRY : BUILDING);
}

void BuildOneKeyItem::showCosts() {
  // The stocks are bound for the life of the item, so this also runs while the site is empty.
  if (!building_) return;
  const std::pair<i32, i32> costs[] = {{CapitalType::SILVER, building_->levelupSilverCost},
                                       {CapitalType::WOOD, building_->levelupWoodCost}};
  for (std::size_t i = 0; i < 2; ++i) {
    cost_[i]->setText(NumberFormatter::formatRound(costs[i].second));
    // A price equal to the stock can be paid and is not red.
    cost_[i]->setColor(costs[i].second > CapitalType::getCount(costs[i].first) ? ColorUtil::RED : Ink::VALUE);
  }
}

// No request is known that only begins an upgrade: the one that hurries it is taken for both.
void BuildOneKeyItem::act() {
  // Sends the index the building came with, which may differ from the position in slot_.
  if (building_) AreaCGMessage::CG_SPEEDUP_UPGRADE_BUILDING(static_cast<i16>(areaType_), building_->index);
}

}  // namespace game
