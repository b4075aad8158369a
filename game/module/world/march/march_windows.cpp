/*
 * Holds two windows that send heroes to a city: one leads them out of a fight to a neighbour
 * picked on the map, the other calls free heroes to a city already chosen. The first takes its
 * source city and heroes from a message, marks the targets through the mediator, and waits for the
 * FORBATTLE events that a tap on a city item sends. Its marks and the source id are shared with
 * the map, so they have to be taken back when it closes or gets a new source.
 */
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/march/march_rules.h"
#include "game/module/world/march/openings.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Leads heroes out of a city's fight: it marks the neighbours on the map, and a tap on one sends them there.
class MarchPicOnWorld final : public TextureWindow {
 public:
  MarchPicOnWorld()
      : TextureWindow({.textures = "world", .textureID = MapPiece::TEXTURES, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({0, 0, WIDTH, 194}, Panel::Window);
    addLabel({24, 16, 560}, "March.selectCity", {.style = Looks::CAPTION, .shrinks = true});
    addClose({WIDTH - 54, 8});
    heroes_ = put({24, 54}, make<GHerosSelector>("hero_in_city", canLeaveBattle, true, 500));
    addPictureButton({544, 66}, "returnc", &MarchPicOnWorld::returnToBattle)->setName("returnc");
    addLabel({528, 146, 110}, "March.toBattle", {.style = Looks::TINY, .align = Align::Center});

    takes(MARCH_FROM_BATTLE, &MarchPicOnWorld::take);
    // The first argument is the march state, which the event itself already tells, so the handlers
    // use only the city.
    hears(FORBATTLE_RUSH, [this](i32, i32 cityId) { rush(cityId); });
    hears(FORBATTLE_BACK, [this](i32, i32 cityId) { retreat(cityId); });
    hears(FORBATTLE_NOFIGHTING, [this](i32, i32 cityId) {
      mediator_->gather(heroes_->selectedItems(), cityId);
      close();
    });
    hears(GC_HERO_CITY_ID_CHANGE, &MarchPicOnWorld::onHeroMoved);
  }

  void take(const MarchSource& source) {
    // Must come before mediator_ changes: the old marks and the old source belong to the map of
    // the previous mediator, and only that one can take them back.
    clear();
    mediator_ = &WorldMediator::current();
    mediator_->marchSourceCityId = source.cityId;
    player().herosInBattle = source.herolist;
  }

  void onOpen() override {
    mediator_->gotoWorldCityPlaceNoArrow(source());
    heroes_->updateList();
    heroes_->selectAll();
    markTargets();
  }
  void onResize() override {
    // The panel is 194 high, which leaves 6 below it. Truncating keeps x whole: a stage 1001 wide
    // gives 175, not 175.5.
    setPosition(std::trunc((StageManager::width() - WIDTH) / 2), StageManager::height() - 200);
  }
  void onClose() override { clear(); }

  void markTargets() {
    // With nobody left who can leave, there is nothing to choose and the window closes itself.
    if (std::ranges::none_of(player().herosInBattle, canLeave)) return close();
    unmark();
    mark(rushTargets(mediator_->model, source()), WorldMediator::RUSH);
    // Comes second, so that a city which fits both lists is last marked as one to retreat to.
    mark(retreatTargets(mediator_->model, source()), WorldMediator::BACK);
  }

  void mark(const List<i32>& cities, WorldMediator::MarchState state) {
    for (i32 cityId : cities) mediator_->updateMarchState(marked_.emplace_back(cityId), state);
  }
  void unmark() {
    // The list is emptied before the loop runs, so a second call, as when clear() follows, finds
    // nothing to undo.
    for (i32 cityId : std::exchange(marked_, {}))
      mediator_->updateMarchState(cityId, WorldMediator::NO_MARCH);
  }
  void clear() {
    unmark();
    mediator_->marchSourceCityId = -1;
    player().herosInBattle.clear();
  }

  // The heroes who stay remain selected or not, as the player has left them.
  void onHeroMoved(bool isCross, bool isWangchao) {
    const WorldModel& map = mediator_->model;
    // Moves in another kind of world do not concern the map that this window works on.
    if (isCross != map.isCrossWorld || isWangchao != map.isWangchaoWorld) return;
    List<Ref<UserHeroData>>& heroes = player().herosInBattle;
    // Kept as ids and read before the list shrinks, since positions shift. With A, B, C in the
    // list and B and C selected, B's departure moves C from 2 to 1, and the new selection is 1.
    const List<Long> selected = chosen();
    std::erase_if(heroes, [&](const Ref<UserHeroData>& hero) { return map.cityOf(*hero) != source(); });
    heroes_->updateList();
    List<int> remaining;
    for (const Long& id : selected) {
      const auto hero = std::ranges::find(heroes, id, &UserHeroData::heroUUID);
      if (hero != heroes.end() && canLeave(*hero))
        remaining.push_back(static_cast<int>(hero - heroes.begin()));
    }
    heroes_->setSelectedIndices(remaining);
    markTargets();
  }

  void rush(i32 cityId) {
    const List<Long> heroes = chosen();
    if (heroes.empty()) return TipManager::bubble(tr("Battle.noRushHero"));
    // A capital needs a message of its own, which carries no source city. Only the last of the
    // three ways closes the window at once; after the others it stays open, and onHeroMoved()
    // drops the heroes as they leave.
    if (!mediator_->model.isCapital(cityId))
      return WorldMessageManager::CG_AFFIRM_ASSAULT_BATTLE_NEW2(heroes, cityId, source());
    if (!mediator_->model.isCrossJiuDing)
      return CrossexpeditionCGMessage::CG_CROSS_EXPEDITION_ASSAULT(heroes, cityId);
    CrossjiudingCGMessage::CG_CROSS_JIUDING_ASSAULT_CAPTAIL(heroes, cityId);
    close();
  }

  void retreat(i32 cityId) {
    const List<Long> heroes = chosen();
    if (heroes.empty()) return TipManager::bubble(tr("Battle.noRetreatHero"));
    WorldMessageManager::CG_AFFIRM_RETREAT_BATTLE_NEW2(heroes, cityId, source());
  }

  void returnToBattle() {
    battle().countryBattleCityID = source();
    WorldMessageManager::CG_VIEW_WORLD_BATTLE(mediator_->model.traits().family, source());
    // Closing has to be last, because clear() sets the source to -1 and both lines above still
    // read it.
    close();
  }

  static bool canLeave(const Ref<UserHeroData>& hero) { return canLeaveBattle(*hero); }
  i32 source() const { return mediator_->marchSourceCityId; }
  List<Long> chosen() const { return heroes_->getSelectedItemsProperties(&HeroData::heroUUID); }

  static constexpr float WIDTH = 650;
  GHerosSelector* heroes_ = nullptr;
  // Starts with a real mediator because the first take() calls clear(), which uses it before
  // another is set.
  WorldMediator* mediator_ = &WorldMediator::home();
  List<i32> marked_;
};

// Calls free heroes to the city whose dialog was open.
class CollectPanel final : public DialogFlat {
 public:
  CollectPanel()
      : DialogFlat({.title = "Battle.collectSoldier",
                    .width = 580,
                    .height = 436,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    addImage({20, 58}, "hangup_scene");
    goal_ = addLabel({36, 68, 508}, {}, {.style = Looks::OVER_SCENE, .align = Align::Right});
    heroes_ = put({40, 178}, make<HeroPicker>(canGather, 500));
    addButton({206, 362}, "common.confirm", &CollectPanel::confirm);
  }

  void onOpen() override {
    // The city may be unknown to the current map; the goal line is then left empty.
    const CityData* city = WorldMediator::current().getCityDataById(battle().countryBattleCityID);
    goal_->setText(city ? tr("March.gatherAt", city->name) : Text());
    heroes_->offerAll();
  }

  void confirm() {
    // The id comes from battle(), not from this dialog. With 0 or less neither the tip nor the
    // march follows, and the dialog just closes.
    const i32 cityId = battle().countryBattleCityID;
    const List<UserHeroData*> heroes = heroes_->selector->selectedItems();
    if (cityId > 0 && heroes.empty()) TipManager::bubble(tr("Battle.notSelectHero"));
    if (cityId > 0) WorldMediator::current().gather(heroes, cityId);
    close();
  }

  GLabel* goal_ = nullptr;
  HeroPicker* heroes_ = nullptr;
};

// Not modal, because the player has to tap cities on the map while this window is open.
const ViewClass<MarchPicOnWorld> marchPicOnWorld{WindowType::WINDOW_MARCH_BATTLE, NOT_MODAL, ALONE};
const ViewClass<CollectPanel> collectPanel{WindowType::WINDOW_COLLECT_SOLDIER};

}  // namespace
}  // namespace game
