/*
 * Shows one city of the map with its name flag, flames, buff signs and badges, and answers the
 * taps on it. The constructor places the pieces; from then on refresh() reads the models and
 * replaces the pictures that have changed. Both taps pass through takesChoice() first, so a
 * waiting march or stratagem comes before the usual march or details. The march state, the source
 * city and the pending stratagem live in the mediator and its model, which the march window
 * shares.
 */
#include "game/module/world/map/world_city_item.h"

#include "engine/display/movie_clip.h"
#include "game/component/g_label.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/city_overlays.h"
#include "game/module/world/map/land_layer.h"
#include "game/service/battle_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

constexpr float FLAG_HEIGHT = 30, BUFF_STEP = 30;
constexpr i32 STRATAGEM_EFFECT = 1;
constexpr LabelLook NAME{.style = Looks::SMALL, .align = Align::Center, .shrinks = true};

// The country's number is the index, so the order of the table matters: 3 gives red, 12 a flag of
// its own. Number 0, a negative one and one past the end all give grey.
const char* flagOf(i32 country) {
  constexpr const char *BLUE = "sj_qi_lan", *GREEN = "sj_qi_lv", *RED = "sj_qi_hong", *VIOLET = "sj_qi_zi",
                       *YELLOW = "sj_qi_huang", *GREY = "sj_qi_hui", *NEW = "sj_qi_xinshili";
  constexpr const char* FLAGS[] = {GREY,
                                   BLUE,
                                   GREEN,
                                   RED,
                                   VIOLET,
                                   BLUE,
                                   RED,
                                   BLUE,
                                   GREEN,
                                   RED,
                                   YELLOW,
                                   YELLOW,
                                   "sj_qi_wuguishu",
                                   YELLOW,
                                   "sj_qi_purple",
                                   VIOLET,
                                   GREY,
                                   NEW,
                                   NEW,
                                   NEW};
  return country >= 0 && country < std::ssize(FLAGS) ? FLAGS[country] : GREY;
}

// A city belongs to the block of a point near its middle, and stays clear of that block's far edges.
float keptInBlock(i32 corner, i32 toMiddle, float size, i32 mapSize) {
  constexpr i32 BLOCK = LandLayer::BLOCK_WIDTH;
  // Suppose blocks of 1000, toMiddle 150 and a size of 300. Corner 840 gives 990, block 0, and
  // moves back to 700 so that the picture ends at 1000; corner 950 gives 1100, block 1, and stays.
  // The map must measure at least one block, or the clamp's upper bound falls below its lower one.
  const i64 block = std::clamp<i64>((i64{corner} + toMiddle) / BLOCK, 0, mapSize / BLOCK - 1);
  return std::min(static_cast<float>(corner), static_cast<float>((block + 1) * BLOCK) - size);
}

}  // namespace

WorldCityItem::WorldCityItem(WorldMediator& mediator, const CityData& city) : mediator(mediator), data(city) {
  const MapTraits& map = mediator.model.traits();
  city_ = add<MapPiece>();
  city_->setName("city" + std::to_string(data.id));
  picture_ = city_->addCentred({}, getCityTexture(data.terrain));
  size_ = {picture_->width(), picture_->height()};
  // keptInBlock() works with the upper left corner while the item stands about its middle, hence
  // the added half. The height includes the flag, which hangs below the picture and has to stay in
  // the block too.
  setPosition(keptInBlock(data.x, 150, size_.x, map.width) + size_.x / 2,
              keptInBlock(data.y, 100, size_.y + FLAG_HEIGHT, map.height) + size_.y / 2);
  city_->onTap = [this] { marchHere(); };

  flag_ = add<MapPiece>();
  // The flag's middle lies 9 below the picture's lower edge: for a height of 100 that is 65 - 6 =
  // 59, with the edge at 50.
  flag_->setPosition(0, (size_.y + FLAG_HEIGHT) / 2 - 6);
  flagPicture_ = flag_->addCentred({}, shownFlag_ = flagOf(0));
  name_ = flag_->addLabel({-50, -12, 100}, data.name, NAME);
  flag_->onTap = [this] { showDetails(); };
  overlays_ = std::make_unique<CityOverlays>(*this);
}

// Defined here because the header only declares CityOverlays, and the unique_ptr needs the whole
// type to delete it.
WorldCityItem::~WorldCityItem() = default;

void WorldCityItem::setVisible(bool visible) {
  if (visible == this->visible()) return;
  MapPiece::setVisible(visible);
  // The flame's own visibility tells whether the city burns, so this call only plays or pauses it.
  // It must follow the base call, since showFire() asks visible().
  if (fire_) showFire(fire_->visible());
  if (overlays_->shows(Overlay::Fief)) overlays_->refresh();  // it may glow
}

void WorldCityItem::refresh() {
  const WorldModel& model = mediator.model;
  static const WorldCityInfoData UNKNOWN;
  const WorldCityInfoData& state = cityData() ? *cityData() : UNKNOWN;
  if (PictureName flag = flagOf(state.country); flag != shownFlag_)
    replace(flagPicture_, shownFlag_ = std::move(flag));

  // Stays null unless the far army state holds and has capital data for this city. With it the
  // name comes from that model and the flames mean rebuilding; without it they mean a fight, save
  // in the dream land.
  const auto& farArmy = CrossWorldFarArmyModelLocator::instance();
  const auto* capital =
      farArmy.checkIsCrossFarArmyState(model) ? farArmy.getFarArmyCapitalData(data.id) : nullptr;
  name_->setText(capital ? farArmy.getCapitalCityName(data) : data.name);
  showFire(capital ? overlays_->isRebuilding() : state.fighting > 0 && !model.isDreamLand);

  const auto* building = ofCity(model.countryBuildingStateInfo, data.id);
  const bool isFortress =
      building && building->buildingState == "BUILD_SUCCESS" && building->buildingType == "FORTRESS";
  if (std::exchange(isFortress_, isFortress) != isFortress)
    replace(picture_, getCityTexture(data.terrain, isFortress));

  showBuffs(state);
  // Runs before the questions to shows() below, so that they are answered from the refreshed
  // overlays.
  overlays_->refresh();
  picture_->setVisible(!overlays_->shows(Overlay::Ruins));
  // The march state is the index, so the order must match the mediator's: 0 shows nothing, 1 the
  // rush badge, 2 the one for going back.
  constexpr const char* MARCHES[] = {"", "rush", "back"};
  show(move_, {}, overlays_->shows(Overlay::WorldBoss) ? "" : moveTarget(state));
  show(strategy_, {}, acceptsStrategy() ? "sj_yushan" : "");
  show(march_, {0, -20}, MARCHES[mediator.marchStateOf(data.id)]);
}

void WorldCityItem::show(Badge& badge, Point at, const PictureName& picture) {
  // The same picture leaves the badge alone, even if the place differs. Otherwise the old image
  // goes and its pointer is cleared with it, so that an empty name leaves no dangling pointer.
  if (std::exchange(badge.picture, picture) == picture) return;
  if (badge.image) city_->removeChild(std::exchange(badge.image, nullptr), true);
  if (!picture.isNone()) badge.image = city_->addCentred(at, picture);
}

// The neighbours of the chosen hero's city invite him.
PictureName WorldCityItem::moveTarget(const WorldCityInfoData& state) const {
  const WorldModel& model = mediator.model;
  if (model.isCrossWorld || model.isWangchaoWorld || state.unlocked <= 0 || model.currentCivilData) return {};
  if (std::ranges::count(model.roadManager().neighbours(data.id), mediator.currentCityID) == 0) return {};
  return state.country == model.ownCountry() || model.getRainStateById(data.id) ? "goto_btn1" : "sj_zhan";
}

// Out of view the flames stand still, or they would have the whole map drawn again.
void WorldCityItem::showFire(bool burns) {
  if (burns && !fire_) {
    fire_ = city_->addMovie({}, "liaoyuan", 12);
    fire_->setName("fire");
    fire_->alignPivot();
    fire_->setTouchable(false);
  }
  if (!fire_) return;
  fire_->setVisible(burns);
  burns&& visible() ? fire_->play() : fire_->pause();
}

void WorldCityItem::showBuffs(const WorldCityInfoData& state) {
  const WorldModel& model = mediator.model;
  List<i32> icons;
  if (!model.isCrossCountry && !CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(model))
    for (const BuffInfoData& buff : state.buffs)
      if (buff.icon >= 1 && BattleManager::checkBuffCanShow(&buff, state)) icons.push_back(buff.icon);
  // The list starts empty, so a city that has had no sign yet gets no buffs_ piece. A changed list
  // rebuilds the whole row, with the signs at x 76, 106, 136 and so on; an empty one just clears
  // it.
  if (icons == buffIcons_) return;
  buffIcons_ = std::move(icons);
  if (!buffs_) buffs_ = flag_->add<MapPiece>();
  buffs_->removeChildren(true);
  Point at{76, 0};
  for (i32 icon : buffIcons_) {
    GImage* sign = buffs_->addImage({at.x, at.y}, {});
    sign->setTexture(effectSign(*buffs_, icon));
    sign->alignPivot();
    at.x += BUFF_STEP;
  }
}

bool WorldCityItem::acceptsStrategy() const {
  const std::optional<CivilOfficialData>& stratagem = mediator.model.currentCivilData;
  const WorldCityInfoData* state = cityData();
  if (!stratagem || !state) return false;
  // Terrain 6 and those above 10 count as class 4 when compared with suitTerrains: 12 becomes 4,
  // while 3 and 10 stay as they are.
  const i32 terrainClass = data.terrain > 10 || data.terrain == 6 ? 4 : data.terrain;
  if (std::ranges::count(stratagem->suitTerrains, terrainClass) == 0) return false;
  const bool isOwn = state->country == player().astarCountry();
  // A cityBelong of 2 rules out own cities and 1 the others; below, a battleState of 0 rules out a
  // city with a fight and 1 a city without. Other values set no limit.
  if (stratagem->cityBelong == (isOwn ? 2 : 1)) return false;
  return stratagem->battleState != (state->fighting > 0 ? 0 : 1);
}

// While the march window or a stratagem waits for a city, a tap answers that.
bool WorldCityItem::takesChoice() {
  using namespace ApplicationCMD;
  WorldModel& model = mediator.model;
  if (const i32 state = mediator.marchStateOf(data.id); state != WorldMediator::NO_MARCH) {
    const WorldCityInfoData* source = model.cityState(mediator.marchSourceCityId);
    if (!source) return true;
    // If the source's fight has ended meanwhile, neither rush nor retreat applies, and the march
    // window gathers the heroes to this city instead.
    const auto& fighting = state == WorldMediator::RUSH ? FORBATTLE_RUSH : FORBATTLE_BACK;
    NResponder::dispatch(source->fighting ? fighting : FORBATTLE_NOFIGHTING, state, data.id);
    return true;
  }
  if (!model.currentCivilData) return false;
  // An unfit city uses up the tap as well, and the stratagem goes on waiting for another.
  if (!acceptsStrategy()) return true;
  const CivilOfficialData& stratagem = *model.currentCivilData;
  if (player().inCrossAlliance)
    CrossleagueCGMessage::CG_CROSS_LG_USE_STRATAGEM(0, data.id, stratagem.buffTmplId);
  else
    BuffCGMessage::CG_USE_BUFF(stratagem.civilTmplId, data.id, stratagem.buffTmplId);
  mediator.stopPutStrategy();
  mediator.playEffect(STRATAGEM_EFFECT, data.id);
  SoundModelLocator::instance().playSound(SoundType::SOUND_IDEASUCCEED);
  return true;
}

void WorldCityItem::marchHere() {
  if (!takesChoice())
    mediator.gotoCityByID(mediator.currentCityID, data.id, mediator.model.currentSelectedHeroID);
}

void WorldCityItem::showDetails() {
  WorldModel& model = mediator.model;
  // The choice is asked first, because even a city without a state must use up the tap while one
  // is pending.
  if (takesChoice() || !cityData()) return;
  model.setCurrentCity(data.id);
  if (model.isDreamLand) {
    if (data.id == dream().initCityId) return;
    WindowManager::showWindow(WindowType::WINDOW_DREAMLAND_CITYINFO_DETAIL);
    DreamlandCGMessage::CG_DREAM_LAND_CITY_INFO(dream().grade, data.id);
  } else {
    // CollectPanel reads this id later as the city to which it gathers heroes.
    battle().countryBattleCityID = data.id;
    WorldMessageManager::CG_REQUEST_WORLD_CITY_EXTRA_INFO(model.traits().family, data.id);
  }
}

}  // namespace game
