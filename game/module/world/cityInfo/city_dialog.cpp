/*
 * Decides when a city dialog opens and supplies the frame that such dialogs share. One listener
 * for each of the home, cross and dynasty maps takes the server's answer about a city, completes
 * the world model from it and shows the dialog chosen for that city. The frame offers three
 * stacks, for facts, body and buttons, to which subclasses add their lines. Once these are filled,
 * fitToBody measures what is there and sets the height.
 */
#include "game/module/world/cityInfo/city_dialog.h"

#include "game/base/country_names.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/map_piece.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/service/battle_manager.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

constexpr float MARGIN = 24, SCENE_TOP = 58, BODY_TOP = 204, FOOT = 66, ICON = 30, TROOP_WIDTH = 156;

struct CityInfoItem final : Group {
  CityInfoItem(const BattleCityTroopInfoData& troop, bool isAttack) {
    addPanel({0, 0, TROOP_WIDTH, 32}, Panel::Plate);
    addImage({4, 3, 26, 26}, isAttack ? "sj_attacker" : "sj_defender");
    const Text country = BattleType::getCountryName(troop.country);
    // A troop without heros shows the country alone, with no count of 0.
    addLabel(
        {34, 3, TROOP_WIDTH - 38}, troop.heros > 0 ? tr("World.troopCount", country, troop.heros) : country,
        {.style = Looks::SMALL, .color = BattleType::getCountryColorUint(troop.country), .shrinks = true});
  }
};

// Provisional: what the dialogs show beyond the answer's own fields is in its extraInfo, by the model's
// names. Where it is silent, the player may ask for all that his open functions offer: the server decides.
void takeExtras(WorldModel& map, const Extra& told) {
  // A key that is present wins even if its value is 0 or false; the fallback counts only when the
  // key is absent.
  auto number = [&](const char* key, i32 otherwise) {
    return told.json().has(key) ? told[key].toInt() : otherwise;
  };
  auto flag = [&](const char* key, bool otherwise) {
    return told.json().has(key) ? told[key].toBool() : otherwise;
  };
  const i32 cityId = map.currentCityData.id;
  const bool isAtHome = map.kind() == MapKind::Home;
  // Ownership is recognised on the home map alone, so on other maps the fallbacks for guards and
  // buildings below come out as -1.
  const bool isOwn = isAtHome && map.currentCityInfoData.country == map.ownCountry();
  map.isShowAutoAssistAim = flag("isShowAutoAssistAim", isAtHome && functions().autoAssist);
  map.isAutoAssistAim = flag("isAutoAssistAim", assistant().aims.has(cityId));
  map.isShowOfflineAim = flag("isShowOfflineAim", isAtHome && functions().offLineOpen);
  map.isOfflineAimSelect = flag("isOfflineAimSelect", assistant().offlineAims.has(cityId));
  map.countryGuardCD = number("countryGuardCD", isOwn && functions().summonGuard ? 0 : -1);

  const auto* building = ofCity(map.countryBuildingStateInfo, cityId);
  // No record and a vanished building both count as free ground, and any other state short of
  // success counts as rising. For city 12, free ground permits building, giving 12 and -1; a
  // rising one permits donating, giving -1 and 12; a finished one gives -1 twice.
  const bool isFree = !building || building->buildingState == "BUILDING_DISAPPEARED";
  const bool isRising = !isFree && building->buildingState != "BUILD_SUCCESS";
  const bool builds = isOwn && functions().countryBuilding;
  map.countryBuildingPermitCity = number("countryBuildingPermitCity", builds && isFree ? cityId : -1);
  map.countryBuildingDonatePermitCity =
      number("countryBuildingDonatePermitCity", builds && isRising ? cityId : -1);
  // The first attacker's country stands for the whole attack; 0 means that nobody attacks.
  map.dzAttackCountry = number("dzAttackCountry", map.attackers.empty() ? 0 : map.attackers.front().country);
  map.terrain = told.json().has("terrain") ? told["terrain"].toInt() : map.currentCityData.terrain;
  map.level = told["level"].toInt();
  map.construct = told.json().has("construct") ? told["construct"].toInt() : 1;  // else the server refuses
  map.outputType = told["outputType"].toInt();
  map.outputValue = told["outputValue"].toInt();
  map.outputTime = told["outputTime"].toInt();
}

// Unless the player has tapped another city meanwhile, or left the map.
template <MapFamily family>
constexpr auto openDialog = [](const auto& answer) {
  WorldModel& map = modelOf(family);
  // Models are compared by address: the answer must belong to the very model the player is on now.
  if (&map != &player().currentWorldModel() || !WorldMediator::of(map).isOnScreen()) return;
  if (answer.cityID != map.currentCityData.id) return;
  // The extras go in first, because the choice of dialog and the dialog itself read them from the
  // model.
  takeExtras(map, answer.extraInfo);
  WindowManager::showWindow(dialogOfCity(map));
};
// These listeners are objects of the program, not of a window, so an answer can open a dialog when
// none exists yet.
const AlwaysHears homeCities{ApplicationCMD::GC_WORLD_CITY_EXTRA_INFO, openDialog<MapFamily::Home>};
const AlwaysHears crossCities{ApplicationCMD::GC_CROSS_WORLD_CITY_EXTRA_INFO, openDialog<MapFamily::Cross>};
const AlwaysHears dynastyCities{ApplicationCMD::GC_DYNASTY_WORLD_CITY_EXTRA_INFO,
                                openDialog<MapFamily::Dynasty>};

}  // namespace

CityDialog::CityDialog(i32 height)
    : DialogFlat({.width = static_cast<i32>(WIDTH),
                  .height = height,
                  .textures = "world",
                  .textureID = MapPiece::TEXTURES,
                  .releasesTextures = true}) {}

WorldModel& CityDialog::map() { return player().currentWorldModel(); }
// Shows the reason for a refusal itself, so a caller has nothing to do but stop.
bool CityDialog::mayEnter() {
  const bool isBarred = isBarredByWorldBoss(map());
  if (isBarred) TipManager::bubble(tr("WorldBoss.noEntren"));
  return !isBarred;
}

bool CityDialog::isInFarArmy() {
  return CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map());
}

void CityDialog::buildFrame() {
  DialogFlat::buildFrame();
  addImage({MARGIN, SCENE_TOP}, "city_scene");
  picture_ = addImage({MARGIN + 24, SCENE_TOP + 18, 156, 115}, "terrain1");
  flag_ = addImage({MARGIN + 4, SCENE_TOP}, getCountryTexture(0));
  facts_ = addColumn({WIDTH - MARGIN - FACTS_WIDTH, SCENE_TOP + 6, FACTS_WIDTH}, {.gap = 7});
  terrain_ = facts_->addPair(NEXT, "World.terrain");
  output_ = facts_->addPair(NEXT, "World.output");
  body_ = addColumn({MARGIN, BODY_TOP, BODY_WIDTH}, {.gap = 6});
  buttons_ = addRow({}, {.gap = 8});
}

void CityDialog::openFrame() {
  const CityData& data = map().currentCityData;
  // The name is stored before the base opens its frame, so that the base finds this city's title
  // and not the last one's.
  m_title = data.name;
  DialogFlat::openFrame();
  const auto* ruin = map().getRainInfoById(city().cityID);
  // A ruin's picture takes precedence over that of the terrain, though the terrain line below
  // still shows the ground itself.
  picture_->setTexture(texture(ruin ? getRuinTexture(*ruin) : getCityTexture(data.terrain)));
  flag_->setTexture(texture(getCountryTexture(city().country)));
  showTerrain(data.terrain);
  output_->setText(std::to_string(map().output));
}

void CityDialog::showTerrain(i32 terrain) {
  terrain_->setIcon(texture(getTerrainTexture(terrain)), SimpleLabel::IconSide::Left, ICON);
  terrain_->setText(" " + getTerrainName(terrain));
}

// The label sits in a hidden group of its own, and it is this group that showNote turns on and
// off. Setting the label's text directly would leave the note unseen.
GLabel* CityDialog::addNote(Name style) {
  return body_->addGroup({.width = BODY_WIDTH}, {.hidden = true})
      ->addLabel({0, 0, BODY_WIDTH}, {}, {.style = style, .align = Align::Center});
}

void CityDialog::showNote(GLabel* note, const Text& text) {
  note->setText(text);
  note->parent()->setVisible(!text.empty());
}

SimpleLabel* CityDialog::addProduction() {
  return facts_->addPair({.width = FACTS_WIDTH}, "CrossJiudingWar.cityOutput", {}, {.size = 20});
}

void CityDialog::showProduction(SimpleLabel* line) {
  line->setVisible(player().inCrossJiuDing && map().outputType > 0);
  // Leaves before the icon is looked up, as an outputType of 0 has no production to show.
  if (!line->visible()) return;
  line->setIcon(StyleManager::getTexture(CapitalType::getIcon(map().outputType)), SimpleLabel::IconSide::Left,
                ICON);
  // A city of another country keeps the icon but gets a blank instead of the figures.
  line->setText(city().country == player().country
                    ? tr("CrossJiudingWar.outputLabel", map().outputValue, map().outputTime)
                    : " ");
}

// Must have run before showTroops, which fills the columns made here. Left rows are 156 wide, so
// the picture between the sides starts at 158 and the right column at 196.
void CityDialog::addTroops() {
  body_->addDivider({.width = BODY_WIDTH});
  Group* troops = body_->addGroup(NEXT);
  troopState_ = troops->addPair({0, 2}, "World.troopInfo");
  left_ = troops->addColumn({0, 38}, {.gap = 3});
  versus_ = troops->addImage({TROOP_WIDTH + 2, 38}, "sj_VS");
  right_ = troops->addColumn({TROOP_WIDTH + 40, 38}, {.gap = 3});
  watch_ = addAction(*troops, {BODY_WIDTH - 136, 0}, "sj_guan", "World.watch", &CityDialog::watch);
  gather_ = addGather(*troops, {BODY_WIDTH - 64, 0});
}

Group* CityDialog::addGather(Group& home, const Rect& at) {
  return addAction(home, at, "zj_guan", "World.gather", &CityDialog::gather);
}

// Calls through a pointer to member, so for a virtual method such as gather the subclass's
// override runs. The button and its caption share the returned group, and hiding that group hides
// both.
Group* CityDialog::addAction(Group& home, const Rect& at, const PictureName& picture, Words caption,
                             void (CityDialog::*act)()) {
  Group* action = home.addGroup(at);
  GButton* button = action->addPictureButton({}, picture, [this, act] { (this->*act)(); });
  button->setName(picture.name);
  addCaption(*action, button, {0, 56, 64}, caption, MENU_CAPTION);
  return action;
}

void CityDialog::showTroops(bool isFighting) {
  troopState_->setText(isFighting ? tr("World.inBattle") : tr("World.inPeace"));
  troopState_->setContentColor(isFighting ? Ink::WARNING : Ink::GOOD);
  watch_->setVisible(isFighting);

  const CityTroops troops = troopsOfCity(map());
  // Rows of the last showing are removed first, or they would pile up with each opening.
  left_->removeChildren(true);
  right_->removeChildren(true);
  for (const auto& troop : troops.attackers) left_->put(NEXT, make<CityInfoItem>(troop, true));
  // Without attackers the defenders move to the left column. Three defenders alone thus fill the
  // left, leave the right empty and keep the picture between them hidden, which needs both sides.
  for (const auto& troop : troops.defenders)
    (troops.attackers.empty() ? left_ : right_)->put(NEXT, make<CityInfoItem>(troop, false));
  versus_->setVisible(!troops.attackers.empty() && !troops.defenders.empty());
}

void CityDialog::fitToBody(float leastHeight) {
  // Heights and widths are read below, so the stacks must be laid out first. Call this again after
  // lines have been shown or hidden.
  for (Group* part : {facts_, body_, buttons_}) part->validate();
  // Tall facts push the body down. They start at 64: with a height of 120 they end at 190, gap
  // included, and the body stays at 204; with 150 it moves to 220.
  body_->setY(std::max(BODY_TOP, facts_->y() + facts_->height() + 6));
  const bool hasButtons = std::ranges::any_of(buttons_->children(), &DisplayObject::visible);
  // With a body 100 high at 204, visible buttons need 304 + 74 = 378 and none need 304 + 24 = 328.
  // A least height of 410 wins over both, and the button row then stands at 410 - 66 = 344.
  const float height = std::max(leastHeight, body_->y() + body_->height() + (hasButtons ? FOOT + 8 : MARGIN));
  background->setHeight(height);
  buttons_->setPosition(std::trunc((WIDTH - buttons_->width()) / 2), height - FOOT);
  validate();
}

void CityDialog::watch() {
  // Noted before the request goes out, so the id is in place whenever the answer comes.
  battle().countryBattleCityID = city().cityID;
  WorldMessageManager::CG_VIEW_WORLD_BATTLE(map().traits().family, city().cityID);
  close();
}

void CityDialog::gather() {
  // Without an idle hero it stops before the battle's city is changed, and the dialog stays open.
  if (!BattleManager::haveIdleHeros()) return TipManager::bubble(tr("Battle.tipNoCollectHero"));
  battle().countryBattleCityID = city().cityID;
  WindowManager::setCurrentWindow(WindowType::WINDOW_COLLECT_SOLDIER);
}

}  // namespace game
