/*
 * Runs a map screen from the wish to open it until it is closed. Preparation enters the map in the
 * mediator, loads its configuration, builds the layers if the map is another one, loads the land's
 * small picture and asks the server for the cities; then the screen may open. openFrame() fills
 * the layers from the models and listens for changes while open, and closeFrame() takes that back.
 * The object in preparation_ stands for a running preparation: its timers and listeners hang on
 * it, and a null one tells later steps that it is over. Each movement passes the visible part to
 * all layers through onMoved().
 */
#include "game/module/world/map/world_base.h"

#include "engine/controls/pan_zoom.h"
#include "engine/tween/tween.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/module/world/map/city_overlays.h"
#include "game/module/world/map/land_layer.h"
#include "game/module/world/map/small_map.h"
#include "game/module/world/map/soldier_layer.h"
#include "game/module/world/map/team_layer.h"
#include "game/module/world/screen/map_bar.h"
#include "game/net/message/crossquest.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/hero.h"
#include "game/service/battle_manager.h"
#include "game/service/tutorial_modal.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

// The server refuses a map by silence. Away from home that is usual, so the sign of loading goes early.
constexpr i64 INDICATOR_TIME = 3000, TIME_LIMIT = 15'000, WISH_CHECK = 200;
constexpr float TAP_REACH = 20, PRESSED = 0.7f, WEB_SCALE = 0.8f;
constexpr i32 FROM_ABOVE = 4;  // the tutorial's arrow

Point stageSize() { return {StageManager::width(), StageManager::height()}; }

// Climbs from the touched object towards the root, so the innermost piece with an onTap wins over
// those around it.
MapPiece* tappableOf(DisplayObject* touched) {
  for (DisplayObject* at = touched; at; at = at->parent())
    if (auto* piece = dynamic_cast<MapPiece*>(at); piece && piece->onTap) return piece;
  return nullptr;
}

// The lord begins at his army, or in his own country as long as his army stands nowhere.
i32 firstCityOf(const WorldMediator& mediator) {
  const WorldModel& model = mediator.model;
  if (model.getCityDataByID(mediator.currentCityID)) return mediator.currentCityID;
  i32 found = -1;
  for (const WorldCityInfoData& city : model.cityInfos()) {
    if (city.country != model.ownCountry()) continue;
    if (model.isCapital(city.cityID)) return city.cityID;
    if (found < 0) found = city.cityID;
  }
  // Without a capital of his own it is the first city of his country, then the first capital of
  // anyone, and -1 if there is none.
  return found < 0 && !model.capitals().empty() ? model.capitals().front() : found;
}

}  // namespace

WorldBase::WorldBase(MapKind kind)
    : Screen({.textures = "world", .textureID = MapPiece::TEXTURES, .releasesTextures = true}),
      kind(kind),
      model(modelOf(traitsOf(kind).family)),
      mediator(WorldMediator::of(model)) {
  patience = 2 * TIME_LIMIT;  // it gives up before it would be shown without its cities
}

WorldBase::~WorldBase() {
  // Another map may have taken this place already, and its entry must stay.
  if (mediator.bigMap == this) mediator.bigMap = nullptr;
  // The bar hangs on the interface layer and not on this screen, so it has to be taken down
  // separately.
  if (bar_) bar_->removeFromParent();
}

void WorldBase::buildFrame() {
  Screen::buildFrame();
  bar_ = make<MapBar>(mediator);
  ResizeManager::addResizeListener(this, &WorldBase::onStageResized);
}

void WorldBase::prepareOpen(std::function<void()> onPrepared) {
  mediator.enterMap(kind);
  setPlayerFlags(true);
  if (model.traits().asksAtEveryEntry) model.needRefreshWorld = true;
  checkInitialize();
  onPrepared_ = std::move(onPrepared);
  preparation_ = make<Object>();
  // The player may go elsewhere instead, or choose the screen that he is on, which no event tells.
  auto checkWish = [this] {
    if (!ScreenManager::isActiving(screenID())) withdraw();
  };
  NResponder::add(ApplicationCMD::SCREEN_ENTER, preparation_.get(), checkWish);
  setInterval(preparation_.get(), WISH_CHECK, checkWish);
  setTimeout(preparation_.get(), TIME_LIMIT, [this] { giveUp("World.mapUnavailable"); });
  if (kind != MapKind::Home)
    setTimeout(preparation_.get(), INDICATOR_TIME, [this] {
      if (ScreenManager::currentScreen() == screenID()) ScreenManager::hideLoading();
    });
  // The dynasty map cannot be loaded before its id is known. Without one the server is asked
  // first, and enter() follows when the answer comes.
  if (!model.isWangchaoWorld || model.wangchaoId != 0) return enter();
  WorldModelLocator::getInstance().enterDynasty();
  NResponder::add(ApplicationCMD::GC_DYNASTY_ATTACK_MAP_MODEL_ID, preparation_.get(), [this] { enter(); });
}

void WorldBase::enter() {
  model.loadConfigs(preparation_.get(), [this] {
    // The model is shared by the maps of a family and may have been turned to another kind while
    // the configuration was loading.
    if (model.kind() != kind) return;
    if (model.cityList().empty()) {  // a server may name a map that this client does not have
      // With the id back at 0 the next attempt asks the server again instead of failing on the
      // same map.
      model.wangchaoId = 0;
      return giveUp("World.mapMissing");
    }
    // The address of the road manager tells which map the layers were built for. If it is the
    // same, they are kept, and with them the player's place.
    if (roads_ != &model.roadManager()) build();
    mediator.bigMap = this;
    land_->load([this] { askForCities(); });
  });
}

void WorldBase::askForCities() {
  // The preparation may have been withdrawn while the picture was loading; then nothing more is
  // asked.
  if (!preparation_) return;
  if (!model.needRefreshWorld) return endPreparation();
  model.finishedFogID = 0;
  // Listens before the request goes out, so that the answer cannot be missed.
  model.citiesChanged.add(preparation_.get(), [this] { endPreparation(); });
  if (model.isCrossCountry)
    NResponder::add(ApplicationCMD::GC_CROSS_QUEST_OVER, preparation_.get(), [this] { endPreparation(); });
  WorldMessageManager::enter(kind);
}

void WorldBase::endPreparation() {
  if (!ScreenManager::isActiving(screenID())) return withdraw();
  // Cleared before the callback runs, because openFrame() takes an empty preparation_ as the sign
  // that the cities are there.
  preparation_ = nullptr;
  if (auto prepared = std::exchange(onPrepared_, {})) prepared();
}

void WorldBase::giveUp(Words why) {
  ScreenManager::cancelOpenings();
  withdraw();
  TipManager::bubble(tr(why));
  // A battle that is over has no other way out.
  const i32 behind = ScreenManager::currentScreen();
  if (behind == -1 || behind == ScreenType::BATTLE_SCREEN)
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

// Undoes what the preparation has changed: the map that is wanted now, if any, is the player's again.
void WorldBase::withdraw() {
  preparation_ = nullptr;
  onPrepared_ = {};
  // The own flags fall before the other map sets its own, since the two may share one: leaving the
  // far army's map clears inCrossWorld, and the cross world's map then sets it again. The other
  // way round it would stay cleared.
  setPlayerFlags(false);
  if (land_) land_->unload();
  auto* other = dynamic_cast<WorldBase*>(ScreenManager::getScene(ScreenManager::currentScreen()));
  if (!other) return;
  other->mediator.enterMap(other->kind);
  other->setPlayerFlags(true);
  if (other->container_) other->mediator.bigMap = other;
}

void WorldBase::build() {
  roads_ = &model.roadManager();
  if (container_) removeChild(container_, true);
  // At index 0 the map lies behind all else on the screen.
  container_ = static_cast<Container*>(addChildAt(make<Container>(), 0));
  container_->addEventListener(TOUCH, this, &WorldBase::onTouch);
  land_ = container_->add<LandLayer>(model);
  // The order of adding is the order of drawing: roads lie on the land but under the cities,
  // armies above the cities, and the fog over everything.
  auto* roadContainer = container_->add<Container>();
  cityLayer_ = container_->add<CityLayer>(mediator);
  if (model.traits().hasTeams) teams_ = container_->add<TeamLayer>(model, *cityLayer_);
  soldiers_ = container_->add<SoldierLayer>(mediator, *cityLayer_, *roadContainer);
  fog_ = container_->add<FogLayer>(model, *cityLayer_);

  auto smallMap = make<SmallMap>(mediator, *cityLayer_, [this](Point middle) { resetPlace(middle); });
  smallMap_ = smallMap.get();
  bar_->setSmallMap(smallMap);
  // The old place means nothing on a new map, so openFrame() will look for a first city again.
  hasPlace_ = false;
  container_->setScale(GameConfig::isOnDevice() ? 1 : WEB_SCALE);
  onStageResized();
}

float WorldBase::leastZoom() const {
  const MapTraits& map = traitsOf(kind);
  // The zoom at which the map just covers the stage: 960 by 640 over 2400 by 1600 gives 0.4. A
  // share of 0.5 lifts the least zoom halfway to 1, to 0.7. If the stage is larger than the map,
  // covers exceeds 1 and the formula would fall below it, so the maximum keeps covers.
  const float covers = std::max(stageSize().x / map.width, stageSize().y / map.height);
  return std::max(covers, covers + (1 - covers) * map.leastZoomShare);
}

void WorldBase::onStageResized() {
  if (!container_) return;
  const Point size{static_cast<float>(traitsOf(kind).width), static_cast<float>(traitsOf(kind).height)};
  // The map's point in the middle of the old stage, worked out before shown_ changes: with a width
  // of 800, the container at -200 and a scale of 0.5 it is (400 + 200) / 0.5 = 1200. resetPlace()
  // brings it to the middle of the new stage.
  const Point middle{(shown_.x / 2 - container_->x()) / container_->scaleX(),
                     (shown_.y / 2 - container_->y()) / container_->scaleY()};
  shown_ = stageSize();
  // The limits depend on the stage, so a new PanZoom is made for each size and takes over the
  // present scale.
  scaleManager_ = make<PanZoom>(container_, size, stageSize(), leastZoom(), std::max(leastZoom(), MOST_ZOOM));
  scaleManager_->tremble = TAP_REACH;
  scaleManager_->glides = true;
  scaleManager_->moved.add(this, &WorldBase::onMoved);
  scaleManager_->zoomTo(container_->scaleX(), {});
  resetPlace(middle);
  bar_->layOut();
  onMoved();
}

void WorldBase::openFrame() {
  Screen::openFrame();
  setPlayerFlags(true);
  // A screen that is shown unprepared has no layers yet, and all that follows uses them.
  if (!container_) build();
  if (!std::exchange(preparation_, {})) model.needRefreshWorld = false;  // unless it is shown unprepared
  SoundModelLocator::instance().playMusic(model.traits().music);
  LayerManager::addToLayer(bar_, LayerManager::LAYER_NAME_UI);
  smallMap_->setLand(land_->overview());
  if (teams_) teams_->init();
  showSoldiers();
  refresh();
  // The first opening after build() goes to the lord's city, unless centreOn() has already chosen
  // a place. Later openings keep what the player last saw.
  if (!std::exchange(hasPlace_, true)) mediator.resetMapPlaceByID(firstCityOf(mediator));
  onMoved();

  WorldMessageManager::requestStratagems(kind);
  model.citiesChanged.add(whileOpen(), [this] {
    showSoldiers();
    refresh();
    WorldMessageManager::requestStratagems(kind);
  });
  model.cityChanged.add(whileOpen(), [this](i32 cityId) {
    cityLayer_->updateCity(cityId);
    smallMap_->refreshMap();
  });
  model.marksChanged.add(whileOpen(), [this] { refreshSoon(); });
  CityOverlays::watch(whileOpen(), model, [this] { refreshSoon(); });
  watchHeroes();
  model.bind(model.finishedFogID, whileOpen(), [this] { showFinishedFog(); });
  NResponder::dispatch(ApplicationCMD::ENTER_WORLD_MAP);
  mediator.showGuidedCity();
}

void WorldBase::closeFrame() {
  Screen::closeFrame();
  setPlayerFlags(false);
  mediator.stopPutStrategy();
  bar_->closeBar();
  bar_->removeFromParent();
  // The small map holds a reference to the land's picture and has to let go of it as well when the
  // land gives its pictures back.
  smallMap_->setLand({});
  land_->unload();
  // The waiting refresh belongs to the open screen. Were the flag left set, refreshSoon() would do
  // nothing after the next opening.
  isRefreshDue_ = false;
  model.needRefreshCivils = true;
  NResponder::dispatch(ApplicationCMD::EXIT_WORLD_MAP);
}

void WorldBase::setPlayerFlags(bool isHere) const {
  auto apply = [&](bool& flag, std::initializer_list<MapKind> maps) {
    const bool isOwn = std::ranges::count(maps, kind) > 0;
    // Arriving sets all flags, true for those of this map and false for the rest; leaving clears
    // the own ones alone. On the far army's map inCrossWorld and inCrossWorldFarArmy are true, on
    // the home map none is.
    if (isHere || isOwn) player().set(flag, isHere && isOwn);
  };
  using enum MapKind;
  apply(player().inCrossWorld, {CrossWorld, CrossCountry, FarArmy, Jiuding});
  apply(player().inCrossCountry, {CrossCountry});
  apply(player().inCrossWorldFarArmy, {FarArmy});
  apply(player().inCrossTeam, {CrossTeam});
  apply(player().inCrossAlliance, {CrossAlliance});
  apply(player().inCrossJiuDing, {Jiuding});
  apply(player().inWangchao, {Dynasty});
  apply(player().inDreamLand, {DreamLand});
}

void WorldBase::watchHeroes() {
  auto show = [this] { showSoldiers(); };
  player().bind(player().heros, whileOpen(), [this, show](const List<Ref<UserHeroData>>& heroes) {
    // A hero who changes his city does not change the list, so each is watched by himself.
    for (const Ref<UserHeroData>& hero : heroes) hero->bind(hero->cityID, whileOpen(), show);
    show();
  });
  mediator.bind(mediator.marches, whileOpen(), show);
  model.bind(model.currentSelectedHeroID, whileOpen(), show);
  mediator.bind(mediator.currentCityID, whileOpen(), [this] { refreshSoon(); });
}

void WorldBase::showSoldiers() {
  // Comes first, since the armies are made with the model's own country.
  model.findOwnSide();
  soldiers_->init();
}

// Many things may change at once.
void WorldBase::refreshSoon() {
  // The first call sets a timer and the others find the flag set, so a burst of changes ends in
  // one refresh.
  if (!std::exchange(isRefreshDue_, true)) setTimeout(whileOpen(), 0, [this] { refresh(); });
}

void WorldBase::refresh() {
  isRefreshDue_ = false;
  // The cities come first, because the small map asks this layer which of them have an item and
  // where they are.
  cityLayer_->resetCitys();
  fog_->initFogs();
  smallMap_->refreshMap();
  bar_->refresh();
}

void WorldBase::showFinishedFog() {
  if (model.finishedFogID > 0) WindowManager::showWindow(WindowType::WINDOW_FOG_FINISH);
}

Rect WorldBase::view() const {
  const float scale = container_->scaleX();
  // The stage seen in map coordinates: with the container at -300, a scale of 0.5 and a stage 800
  // wide, the view begins at 600 and is 1600 wide.
  return {-container_->x() / scale, -container_->y() / scale, stageSize().x / scale, stageSize().y / scale};
}

void WorldBase::onMoved() {
  // Off the stage nothing is passed on; openFrame() calls this again once the map is shown.
  if (!stage()) return;
  const Rect seen = view();
  land_->setView(seen);
  cityLayer_->setView(seen);
  if (teams_) teams_->setView(seen);
  soldiers_->setView(seen);
  fog_->setView(seen);
  smallMap_->resetBox(seen);
}

void WorldBase::resetPlace(Point middle) {
  const float scale = container_->scaleX();
  // The reverse of view(): the point 1200 at a scale of 0.5 on a stage 800 wide puts the container
  // at 400 - 600 = -200. Whole pixels are used, so fractions are cut off.
  scaleManager_->moveTo(std::trunc(stageSize().x / 2 - middle.x * scale),
                        std::trunc(stageSize().y / 2 - middle.y * scale));
}

void WorldBase::centreOn(const CityData& city) {
  if (!cityLayer_->getCityItem(city.id)) return;
  // Keeps the first opening from moving on to the lord's city.
  hasPlace_ = true;
  resetPlace(cityLayer_->centreOf(city.id));
}

void WorldBase::pointAt(i32 cityId, const Text& tip) {
  if (WorldCityItem* city = cityLayer_->getCityItem(cityId))
    TutorialModal::instance().pointTarget(city->cityImg(), {.tip = tip, .direction = FROM_ABOVE});
}

void WorldBase::playEffect(i32 effectId, i32 cityId) {
  if (WorldCityItem* city = cityLayer_->getCityItem(cityId))
    EffectManager::instance().playEffect(city, 0, 0, "jiceEffect",
                                         BattleManager::getEffectNameByID(effectId));
}

void WorldBase::closeSmallMap() { bar_->closeBar(); }

void WorldBase::onTouch(TouchEvent& event) {
  // PanZoom sees each event first, and its phase decides whether the finger can still be a tap.
  const PanZoom::Phase phase = scaleManager_->follow(event);
  const Touch* began = event.getTouch(container_, TouchPhase::Began);
  if (began && phase == PanZoom::Phase::Resting) {
    pressed_ = tappableOf(began->target.get());
    if (pressed_) pressed_->setAlpha(PRESSED);
    return;
  }
  const bool hasEnded = event.getTouch(container_, TouchPhase::Ended);
  if (phase == PanZoom::Phase::Resting && !hasEnded && !event.getTouch(container_, TouchPhase::Cancelled))
    return;
  // Takes the piece out of pressed_ and holds it by reference, as its onTap may remove it from the
  // map.
  const Ref<MapPiece> piece = std::exchange(pressed_, {}).get();
  if (!piece) return;
  piece->setAlpha(1);
  // A finger that has begun to drag, or a touch that was cancelled, just gives the piece its full
  // look back.
  if (phase != PanZoom::Phase::Resting || !hasEnded) return;
  SoundModelLocator::instance().playSound(SoundType::SOUND_CLICK);
  std::function(piece->onTap)();  // which may replace itself
}

}  // namespace game
