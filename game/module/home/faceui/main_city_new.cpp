/*
 * Builds the draggable city from the BUILDINGS table and fits it to the screen. The constructor
 * makes a button for each row, mixes these with the things of CityLife in order of depth, and lays
 * the name plates on top. A tap goes through enter, which reads the building's flag in the
 * function model at that moment, while the plates are bound to the same flag and follow its
 * changes. onOpen sizes the view before it starts the life of the city, and onClose stops that
 * again.
 */
#include "game/module/home/faceui/main_city_new.h"

#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_menu.h"
#include "game/resource/resource_manager.h"

namespace game {
namespace {

using namespace UINameType;
using namespace WindowType;
using F = GameFuncModelLocator;

// The buildings are placed so that all are initially visible on the smallest screen, without being covered by
// menus.
constexpr float WIDTH = 1840, HEIGHT = 1024;
constexpr Point CENTER{920, 490};  // centre of the initial view

// The position of a building is the middle of its bottom edge.
constexpr struct Building {
  // One row joins a building's name, picture, place, the flag that opens it and the number handed
  // to openFace. The flag is a pointer to a member, so the table stays constant and the value is
  // read anew from the model.
  const char* name = nullptr;
  const char* picture = nullptr;
  Point foot;
  bool GameFuncModelLocator::*openedBy;
  i32 opens;
} BUILDINGS[] = {
    {AREA_SHILIAN, "city_pagoda", {712, 424}, &F::tower, GROUP_SHI_LIAN_TA},
    {AREA_PRIORORDER, "city_shrine", {1180, 436}, &F::area_priororder, ScreenType::PRIOR_ORDER_SCREEN},
    {AREA_CARD, "city_academy", {1366, 452}, &F::openCardHero, GROUP_CARD},
    {AREA_PALACE, "city_palace", {930, 462}, &F::area_palace, ScreenType::GAMEWORLD_SCREEN_PALACE},
    {AREA_STEEL, "city_mine", {596, 468}, &F::area_steel, WINDOW_BUILDING_5},
    {AREA_GONGFANG, "city_blacksmith", {806, 590}, &F::adorn, GROUP_ADORN},
    {AREA_COMMERCE, "city_market", {1056, 590}, &F::open_commerce, GROUP_COMMERCE},
    {AREA_GETFAMOUSHERO, "city_post", {1198, 594}, &F::famousHero, GROUP_FAMOUSE_HERO},
    {AREA_MILL, "city_mill", {646, 598}, &F::area_mill, WINDOW_BUILDING_2},
    {AREA_RESIDENT, "city_residence", {1338, 598}, &F::area_resident, WINDOW_BUILDING_1},
    {AREA_HORSE, "city_stable", {1484, 598}, &F::horse, GROUP_HORSE},
    {AREA_ARENA, "city_arena", {930, 726}, &F::arena, ScreenType::ARENA_SCREEN},
    {AREA_FARM, "city_farm", {758, 728}, &F::area_farm, WINDOW_BUILDING_3},
    {AREA_BARRACKS, "city_barracks", {1094, 732}, &F::area_barracks, WINDOW_BUILDING_4},
    {AREA_JIAOCHANG, "city_drill", {1252, 732}, &F::openJiaoChang, GROUP_JIAOCHANG},
    {AREA_SOLIDER, "city_camp", {1400, 732}, &F::openHeroTrain, WINDOW_TRAIN_HERO},
};
constexpr float PLATE = 22;  // height of the name plate, for which the pictures have space at the bottom

// An open building leads to its own target. A closed one of WINDOW_BUILDING_2 to WINDOW_BUILDING_5
// leads to the window of WINDOW_BUILDING_1 instead, and the others only show a bubble. The test is
// a range, so no other number in the table may fall between these constants.
void enter(const Building& building) {
  if (functions().*building.openedBy) return openFace(building.opens);
  const bool isProducer = building.opens > WINDOW_BUILDING_1 && building.opens <= WINDOW_BUILDING_5;
  if (isProducer) return openFace(WINDOW_BUILDING_1);
  TipManager::bubble(tr("face.closed"), UIModelLocator::instance().getUI(building.name));
}

void addPlate(Group& city, const Building& building) {
  auto* plate = city.addGroup({building.foot.x, building.foot.y + 2});
  plate->setTouchable(false);
  auto* ground = plate->addImage({}, "city_plate", {.grid = Rect{12, 0, 36, PLATE}});
  auto* name = plate->addLabel({0, 0, 0, PLATE}, chosenText("face.", building.name, {}),
                               {.style = Looks::TINY, .color = Ink::BRIGHT});
  // The width of the text is known only after validation. A name 61 wide gives half = 31: the text
  // starts at -31 and the ground runs from -45 to 45, centred on the foot of the building.
  name->validate();
  const float half = std::ceil(name->width() / 2);
  name->setX(-half);
  ground->setX(-half - 14);
  ground->setWidth(2 * half + 28);
  // Only the plate depends on the flag. The building itself stays and can be tapped, so that enter
  // can explain that it is closed.
  functions().bind(functions().*building.openedBy, plate, &Group::setVisible);
}

}  // namespace

MainCityNew::MainCityNew(const TextureResource* pictures)
    : pictures_(pictures), view_(put({}, make<ScrollContainer>())) {
  view_->setScrollBarDisplayMode(ScrollBarMode::None);
  view_->setElasticEdges(false);  // dragging stops at the edge of the picture
  city_ = view_->add<Group>(this);
  auto* ground = city_->addImage({0, 0, WIDTH, HEIGHT}, "homeland");
  ground->setBlendMode(BlendMode::None);

  // A multimap, because depths repeat: the blacksmith and the market both stand at 590, and a
  // plain map would drop one of them.
  std::multimap<float, Ref<DisplayObject>> things;  // sorted by depth
  for (const Building& building : BUILDINGS) {
    // The lambda keeps a reference to the row, which is valid because BUILDINGS lives as long as
    // the program.
    auto* button = city_->addPictureButton({}, building.picture, [&building] { enter(building); });
    button->setName(building.name);
    darkenWhenPressed(button, texture(building.picture));
    button->validate();
    // The picture must be validated first, as its size is used here. Its bottom edge lies at
    // foot.y + 24, which is also where the plate ends: it starts at foot.y + 2 and is 22 high.
    button->setPosition(building.foot.x - button->width() / 2,
                        building.foot.y + PLATE + 2 - button->height());
    things.emplace(building.foot.y, button);
  }
  if (pictures) {
    life_ = make<CityLife>(*pictures);
    life_->eachThing([&](const Ref<Image>& thing, float depth) { things.emplace(depth, thing); });
  }
  for (const auto& [depth, thing] : things) city_->addChild(thing);

  for (const Building& building : BUILDINGS) addPlate(*city_, building);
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
  // The scale never falls below 1 and lets the picture fill both directions. A stage of 2300 x
  // 1024 gives 1.25, so that no empty border appears at the sides.
  const float scale = std::max({1.f, width / WIDTH, height / HEIGHT});
  city_->setScale(scale);
  // Keeps the position to which the player has scrolled.
  if (view_->width() == width && view_->height() == height) return;
  view_->setSize(width, height);
  // On a stage of 1280 x 720 the view starts at 280, 130. Above a height of 980 at scale 1 the
  // vertical value would be negative, hence the limit; the horizontal one cannot be, since
  // CENTER.x is half of WIDTH.
  view_->scrollToPosition(CENTER.x * scale - width / 2, std::max(0.f, CENTER.y * scale - height / 2));
}

}  // namespace game
