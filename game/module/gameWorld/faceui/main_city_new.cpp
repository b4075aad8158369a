/*
 * Builds the home city as a scrolling scene from a table of buildings, mixed with the moving
 * things of CityLife. Everything that stands on the ground is sorted by the height of its foot, so
 * nearer things cover farther ones, and name plates go on top. Taps and plates both depend on the
 * building's unlock flag. Opening fits the scene to the stage before the animation starts; closing
 * stops it.
 */
#include "game/module/gameWorld/faceui/main_city_new.h"

#include "game/common/managers/stage_manager.h"
#include "game/common/model/ui_model_locator.h"
#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/module/gameWorld/faceui/face_menu.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

using namespace UINameType;
using namespace WindowType;
using F = GameFuncModelLocator;

constexpr float WIDTH = 2048, HEIGHT = 1024;
constexpr Point CENTER{1024, 430};  // of the view when it first opens

// A building by the middle of its foot, the farthest first.
constexpr struct Building {
  const char* name;
  const char* picture;
  Point foot;
  // A pointer to the flag in the function model, which lets one table serve both the tap check and
  // the plate's binding.
  bool GameFuncModelLocator::*openedBy;
  i32 opens;
} BUILDINGS[] = {
    {AREA_PALACE, "city_palace", {1024, 458}, &F::area_palace, ScreenType::GAMEWORLD_SCREEN_PALACE},
    {AREA_STEEL, "city_mine", {170, 484}, &F::area_steel, WINDOW_BUILDING_5},
    {AREA_SHILIAN, "city_pagoda", {690, 484}, &F::tower, GROUP_SHI_LIAN_TA},
    {AREA_PRIORORDER, "city_shrine", {1290, 488}, &F::area_priororder, ScreenType::PRIOR_ORDER_SCREEN},
    {AREA_GETFAMOUSHERO, "city_tavern", {1510, 490}, &F::famousHero, GROUP_FAMOUSE_HERO},
    {AREA_RESIDENT, "city_residence", {1790, 490}, &F::area_resident, WINDOW_BUILDING_1},
    {AREA_GONGFANG, "city_blacksmith", {800, 672}, &F::adorn, GROUP_ADORN},
    {AREA_BARRACKS, "city_barracks", {1520, 672}, &F::area_barracks, WINDOW_BUILDING_4},
    {AREA_HORSE, "city_stable", {1830, 672}, &F::horse, GROUP_HORSE},
    {AREA_COMMERCE, "city_market", {1270, 674}, &F::open_commerce, GROUP_COMMERCE},
    {AREA_FARM, "city_farm", {180, 676}, &F::area_farm, WINDOW_BUILDING_3},
    {AREA_ARENA, "city_arena", {580, 676}, &F::arena, ScreenType::ARENA_SCREEN},
    {AREA_MILL, "city_mill", {190, 856}, &F::area_mill, WINDOW_BUILDING_2},
    {AREA_SOLIDER, "city_camp", {580, 856}, &F::openHeroTrain, WINDOW_TRAIN_HERO},
    {AREA_JIAOCHANG, "city_drill", {1350, 858}, &F::openJiaoChang, GROUP_JIAOCHANG},
    {AREA_CARD, "city_academy", {1690, 860}, &F::openCardHero, GROUP_CARD},
};
constexpr float BELOW_FOOT = 24;  // what a building's picture has there
const LabelLook PLATE{.style = StyleManager::STYLE_BLACK_16, .color = 0xFFE9B8, .align = Align::Center};

void enter(const Building& building) {
  // A locked building stays visible and tappable, but answers with a bubble.
  if (GameFuncModelLocator::instance().*building.openedBy) return openFace(building.opens);
  TipManager::bubble(tr("face.closed"), UIModelLocator::instance().getUI(building.name));
}

}  // namespace

MainCityNew::MainCityNew(const TextureResource* pictures)
    : pictures_(pictures), view_(put({}, make<ScrollContainer>())) {
  view_->setScrollBarDisplayMode(ScrollBarMode::None);
  city_ = view_->add<Group>(this);
  auto* ground = city_->addImage({0, 0, WIDTH, HEIGHT}, "homeland");
  ground->setBlendMode(BlendMode::None);

  // A multimap, because depths repeat: two buildings stand at 484, and a map would drop one. Equal
  // depths keep their order of insertion, so a moving thing is drawn over a building of the same
  // depth. Walkers at 560 pass in front of the row at 490 and behind the one at 672.
  std::multimap<float, Ref<DisplayObject>> things;  // by depth
  for (const Building& building : BUILDINGS) {
    // Capturing by reference is sound because it refers to the static table, not to the loop.
    auto* button = city_->addPictureButton({}, building.picture, [&building] { enter(building); });
    button->setName(building.name);
    // The size must be known before the position is worked out from it.
    button->validate();
    // A picture 200 high with its foot at 458 goes to y 282 and ends at 482, 24 below the foot.
    button->setPosition(building.foot.x - button->width() / 2,
                        building.foot.y + BELOW_FOOT - button->height());
    things.emplace(building.foot.y, button);
  }
  // Without pictures life_ stays null, which onOpen() and onClose() allow for.
  if (pictures) {
    life_ = make<CityLife>(*pictures);
    life_->eachThing([&](const Ref<Image>& thing, float depth) { things.emplace(depth, thing); });
  }
  // The buttons already belong to city_; they are added again to take their place in the order of
  // depth.
  for (const auto& [depth, thing] : things) city_->addChild(thing);

  auto& functions = GameFuncModelLocator::instance();
  // A second pass, so that no building or walker covers a plate.
  for (const Building& building : BUILDINGS) {
    auto* plate = city_->addGroup({building.foot.x - 60, building.foot.y + 2, 120, 26});
    plate->setTouchable(false);
    plate->addImage({0, 0, 120, 26}, "namebg");
    plate->addLabel({0, 0, 120, 26}, Words::key("face." + Text(building.name)), PLATE);
    functions.bind(functions.*building.openedBy, plate, &Group::setVisible);
  }
  city_->setSize(WIDTH, HEIGHT);
}

void MainCityNew::onOpen() {
  onResize();
  if (life_) life_->start();
}
void MainCityNew::onClose() {
  if (life_) life_->stop();
}

void MainCityNew::onResize() {
  auto width = static_cast<float>(StageManager::stageLayoutWidth);
  auto height = static_cast<float>(StageManager::stageLayoutHeight);
  // The scene never shrinks and covers the stage both ways. A stage of 2560 by 1080 needs 1.25 and
  // 1.05, so 1.25 is used and the scene becomes 2560 by 1280.
  const float scale = std::max({1.f, width / WIDTH, height / HEIGHT});
  city_->setScale(scale);
  view_->setSize(width, height);
  // The view is centred once; later calls keep the place to which the player has dragged it.
  if (std::exchange(wasSeen_, true)) return;
  // On that stage x is 1280 - 1280 = 0 and y is 537.5 - 540, raised to 0. Horizontally no limit is
  // needed, since the scale makes half the scene at least half the stage.
  view_->scrollToPosition(CENTER.x * scale - width / 2, std::max(0.f, CENTER.y * scale - height / 2));
}

}  // namespace game
