/*
 * Holds the lord's data as the server reports it and derives the hero lists from it. Properties
 * are routed through field tables to the lord, the battle model or one hero; changes to a hero run
 * inside changeHero(), which announces a new state or city. herosAll is the master list:
 * arrangeHeros() sorts it and splits it into heros and herosWaiting, which refer to the same hero
 * objects. A timer requests recruits for the fighting heroes while the list belongs to the current
 * session.
 */
#include "game/model/player_model_locator.h"

#include "engine/core/clock.h"
#include "framework/core/singleton_factory.h"
#include "game/base/game_state.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sex.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/battle_model_locator.h"
#include "game/model/role_property_table.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/character.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/hero.h"
#include "game/net/message/herostar.h"

namespace game {
namespace {

using Heros = List<Ref<UserHeroData>>;
using namespace BattleType;

constexpr i64 RECRUIT_DELAY = 120'000;
// A double, because the product can exceed i32: a high part of 25 with a low part of 7 gives
// 2,500,000,007.
constexpr double HIGH_PART = 100'000'000;
constexpr i32 HIGHEST_SLOT = 5;
constexpr i32 MOST_SLOTS = 100;  // protects against invalid numbers from the server

// Strongest first; the id makes the order unambiguous.
bool comesBefore(const Ref<UserHeroData>& a, const Ref<UserHeroData>& b) {
  // false sorts before true, so fighting heroes come before those in reserve. The level is negated
  // to put higher ones first; at the same level, the earlier hire date wins.
  auto rank = [](const UserHeroData& hero) {
    return std::tuple(hero.isWaiting, -hero.level, hero.hireDateInSeconds, hero.heroUUID);
  };
  return rank(*a) < rank(*b);
}

// The returned pointer is borrowed, or null if no hero passes the test. Code that can trigger a
// change of the lists has to hold a Ref meanwhile, as apply() does.
template <class Test>
UserHeroData* findHero(const Heros& heros, Test&& test) {
  auto at = std::ranges::find_if(heros, [&](const Ref<UserHeroData>& hero) { return test(*hero); });
  return at == heros.end() ? nullptr : at->get();
}

template <class Test>
Heros choose(const Heros& heros, Test&& test) {
  Heros chosen;
  std::ranges::copy_if(heros, std::back_inserter(chosen),
                       [&](const Ref<UserHeroData>& hero) { return test(*hero); });
  return chosen;
}

// Applies a change to a hero and notifies listeners if his state or city has changed.
template <class Change>
void changeHero(UserHeroData& hero, Change&& change) {
  // Determined once, so that the values before and after the change come from the same map.
  const MapFamily world = writtenHeroWorld();
  const i32 state = hero.heroState.at(world);
  const i16 city = hero.cityID.at(world);
  change();
  // Heroes who have left a battle do not receive its end.
  if (state & ~hero.heroState.at(world) & SOLDIER_STATE_BATTLE)
    battle()
        .getWorldHerosByHeroState(world == MapFamily::Cross, world == MapFamily::Dynasty)
        .erase(hero.heroUUID);
  // Sent after the removal from the battle model, so that listeners no longer find him there.
  if (hero.heroState.at(world) != state) NResponder::dispatch(ApplicationCMD::ON_HERO_STATE_CHANGE, &hero);
  if (hero.cityID.at(world) != city)
    NResponder::dispatch(ApplicationCMD::GC_HERO_CITY_ID_CHANGE, world == MapFamily::Cross,
                         world == MapFamily::Dynasty);
}

// The search goes on after a match, so one key can fill several fields; a key without a row is
// ignored.
template <class M, std::size_t N, class Entries>
void applyProperties(M& model, const PropertyField<M> (&fields)[N], const Entries& properties) {
  for (const auto& property : properties)
    for (const PropertyField<M>& field : fields)
      if (field.key == property.key) field.write(model, property.value);
}

}  // namespace

PlayerModelLocator::PlayerModelLocator() {
  isPersistant = true;
  NResponder::add(ApplicationCMD::HERO_ISWAITING_CHANGED, this, &PlayerModelLocator::arrangeHeros);
  NResponder::add(ApplicationCMD::GC_HERO_REINCARNATED_SUCCESS_PANEL, this,
                  &PlayerModelLocator::arrangeHeros);
  setInterval(this, RECRUIT_DELAY, &PlayerModelLocator::onRecruitTimer);
}

PlayerModelLocator::~PlayerModelLocator() = default;

void PlayerModelLocator::carryOver(const PlayerModelLocator& former) {
  isSwitchAccount = former.isSwitchAccount;
  isChatShowSys = former.isChatShowSys;
  isUseNew = former.isUseNew;
  appsflayerid = former.appsflayerid;
}

i32 PlayerModelLocator::gold() const {
  // Added as i64, because the sum of two i32 values can overflow; a result outside the range is
  // clamped.
  return static_cast<i32>(std::clamp<i64>(i64{goldOfCharge} + goldOfGift, INT32_MIN, INT32_MAX));
}

template <class Entries>
void PlayerModelLocator::apply(i16 roleType, Long uuid, const Entries& properties) {
  using namespace RoleProperties;
  // The id is not used for the lord. His properties run through two tables, because the free
  // phantoms are kept in the battle model.
  if (roleType == OWN_ROLE) {
    constexpr PropertyField<BattleModelLocator> IN_BATTLE[] = {
        {ROLEBASE_FREE_PHANTOM_AMOUNT, write<&BattleModelLocator::freePhantomAmount>}};
    applyProperties(battle(), IN_BATTLE, properties);
    return applyProperties(*this, ROLE_FIELDS, properties);
  }
  // A reference, because listeners may change the lists.
  Ref<UserHeroData> hero = getUserHeroDataByHeroUUID(uuid);
  if (!hero) return;
  bool wasWaiting = hero->isWaiting;
  changeHero(*hero, [&] { applyProperties(*hero, HERO_FIELDS, properties); });
  // Done once after all properties, and only if he has moved between the fighting heroes and the
  // reserve, because arranging updates all three lists.
  if (hero->isWaiting != wasWaiting) arrangeHeros();
}

void PlayerModelLocator::setProperties(i16 roleType, Long uuid, const List<KeyValuePairIntData>& properties) {
  apply(roleType, uuid, properties);
}

void PlayerModelLocator::setProperties(i16 roleType, Long uuid,
                                       const List<KeyValuePairStringData>& properties) {
  apply(roleType, uuid, properties);
}

void PlayerModelLocator::updateOfficialAdd(const List<KeyValuePairIntData>& properties) {
  using namespace RoleProperties;
  // The keys are those of the resources, but here the values are bonuses, so they have a table of
  // their own instead of ROLE_FIELDS.
  constexpr PropertyField<PlayerModelLocator> BONUSES[] = {
      {ROLEBASE_SILVER, write<&PlayerModelLocator::officialAddSilver>},
      {ROLEBASE_WOOD, write<&PlayerModelLocator::officialAddWood>},
      {ROLEBASE_FOOD, write<&PlayerModelLocator::officialAddFood>},
      {ROLEBASE_STEEL, write<&PlayerModelLocator::officialAddSteel>}};
  applyProperties(*this, BONUSES, properties);
}

void PlayerModelLocator::setCapitalLowValue(const Text& property, i32 value) {
  capitalLowParts_[property] = value;
  auto high = capitalHighParts_.find(property);
  // Until a high part arrives, the low part counts alone. With the high part 3 and the low part
  // 50, the result is 300,000,050 in either order of arrival.
  setProperty(property, high == capitalHighParts_.end() ? value : high->second * HIGH_PART + value);
}

void PlayerModelLocator::setCapitalHighValue(const Text& property, i32 value) {
  capitalHighParts_[property] = value;
  setProperty(property, value * HIGH_PART + capitalLowParts_[property]);
}

Text PlayerModelLocator::getRoleNameExceptServerName(std::string_view roleName) const {
  // Without a full stop, find() returns npos and substr() keeps the whole name.
  return Text(roleName.substr(0, roleName.find('.')));
}

void PlayerModelLocator::setHeros(Heros all) {
  herosAll = std::move(all);
  herosSession_ = GameState::session();
  arrangeHeros();
}

void PlayerModelLocator::arrangeHeros() {
  // Sorted before the split, so that both partial lists inherit the order.
  std::ranges::stable_sort(herosAll, comesBefore);
  heros = choose(herosAll, [](const UserHeroData& hero) { return !hero.isWaiting; });
  herosWaiting = choose(herosAll, [](const UserHeroData& hero) { return hero.isWaiting; });
  // Listeners are called when all three lists are up to date.
  update(heros);
  update(herosWaiting);
  update(herosAll);
}

Heros PlayerModelLocator::herosOnbattleMan() const {
  return choose(heros, [](const UserHeroData& hero) { return hero.sex != Sex::WOMAN; });
}

Heros PlayerModelLocator::herosAssist() const {
  return choose(heros, [](const UserHeroData& hero) { return hero.assistId <= 0; });
}

UserHeroData* PlayerModelLocator::getUserHeroDataByHeroUUID(Long heroUUID) const {
  return findHero(herosAll, [&](const UserHeroData& hero) { return hero.heroUUID == heroUUID; });
}

UserHeroData* PlayerModelLocator::getUserHeroDataByHeroUUIDStr(std::string_view heroUUID) const {
  return findHero(herosAll, [&](const UserHeroData& hero) { return hero.heroUUID.toString() == heroUUID; });
}

// The index holds only until the list is arranged again.
i32 PlayerModelLocator::getHerIndexDataByHeroUUID(Long heroUUID) const {
  auto at = std::ranges::find_if(herosAll, [&](const auto& hero) { return hero->heroUUID == heroUUID; });
  return at == herosAll.end() ? -1 : static_cast<i32>(at - herosAll.begin());
}

// herosAll starts with the fighting heroes.
UserHeroData* PlayerModelLocator::getUserHeroDataByHeroID(i32 heroID) const {
  // Of several heroes with this heroID, the first in the order of comesBefore() is returned.
  return findHero(herosAll, [&](const UserHeroData& hero) { return hero.heroID == heroID; });
}

UserHeroData* PlayerModelLocator::getUserHeroDataByHeroICON(i32 heroICON) const {
  return findHero(herosAll, [&](const UserHeroData& hero) { return hero.headIconID == heroICON; });
}

void PlayerModelLocator::updateUserHeroData(const HeroData& heroData) {
  if (Ref<UserHeroData> hero = getUserHeroDataByHeroUUID(heroData.heroUUID))
    changeHero(*hero, [&] { hero->inject(heroData); });
}

// The added entries are new objects that are not part of herosAll. With two fighting heroes and a
// heroCountMax of 3, the defaults append 0 for the free third slot, then -4 and -5 for the locked
// ones.
Heros PlayerModelLocator::getShowHeros(bool withNoRecruit, bool withNoOpen, bool withPlayerBag) const {
  Heros shown = herosAll;
  auto add = [&](i32 heroID) {
    shown.push_back(make<UserHeroData>());
    shown.back()->heroID = heroID;
  };
  const i32 slots = std::clamp(heroCountMax, 0, MOST_SLOTS);
  if (withPlayerBag) add(-300);
  if (withNoRecruit)
    for (i32 slot = static_cast<i32>(heros.size()); slot < slots; ++slot) add(0);
  if (withNoOpen)
    for (i32 slot = slots + 1; slot <= HIGHEST_SLOT; ++slot) add(-slot);
  return shown;
}

bool PlayerModelLocator::haveHeroState(const HeroData& hero, i32 state) {
  return checkSoldierState(hero.heroState, state);
}

i32 PlayerModelLocator::priorHeroState(const HeroData& hero) {
  // The order is the priority: a hero who is both moving and idle is reported as moving.
  for (i32 state : {SOLDIER_STATE_SLAVE, SOLDIER_STATE_MOVE, SOLDIER_STATE_BATTLE, SOLDIER_STATE_BLOC,
                    SOLDIER_STATE_IDLE, SOLDIER_STATE_RECRUIT})
    if (haveHeroState(hero, state)) return state;
  return 0;
}

bool PlayerModelLocator::checkHerosAutoBattle(bool iscrossworld, bool iswangchaoWorld,
                                              bool isCrossTeam) const {
  // The found pointer is converted to bool: one fighting hero with either automatic state is
  // enough.
  return findHero(heros, [&](const UserHeroData& hero) {
    return hero.getHeroState(iscrossworld, iswangchaoWorld, isCrossTeam) &
           (SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF);
  });
}

bool PlayerModelLocator::ifhasCrossWorldAutoBattle() const {
  // The hero's state alone is not enough: the model of that map must have isInHangup set too.
  return checkHerosAutoBattle(true, false) && modelOf(MapFamily::Cross).isInHangup;
}

bool PlayerModelLocator::ifHasWangchaoWorldAutoBattle() const {
  return checkHerosAutoBattle(false, true) && modelOf(MapFamily::Dynasty).isInHangup;
}

// herosSession_ stays 0 until setHeros() is called, so the timer sends nothing before the first
// list.
void PlayerModelLocator::onRecruitTimer() {
  // Skipped if the list of heroes is still that of an earlier session.
  if (herosSession_ != 0 && herosSession_ == GameState::session()) startRecruit();
}

void PlayerModelLocator::startRecruit() {
  // Iterates over a copy, so that the loop stays valid if heros is rearranged while requests are
  // sent.
  for (const Ref<UserHeroData>& hero : Heros(heros)) {
    if (hero->hp >= hero->hpMax) continue;
    // inWangchao selects the dynasty map unless inCrossWorld is set too; in all other cases
    // currentHeroWorld() decides.
    sendOn(inWangchao && !inCrossWorld ? MapFamily::Dynasty : currentHeroWorld(),
           CrossCGMessage::CG_CROSS_RECRUIT, DynastyCGMessage::CG_DYNASTY_RECRUIT,
           HeroCGMessage::CG_START_RECRUIT, hero->heroUUID);
  }
}

void PlayerModelLocator::startRecruitAutoAssist() {
  // Unlike startRecruit(), this does not compare the troops and sends the same request whatever
  // the current map is.
  for (const auto& hero : assistant().herosAutoAssist()) HeroCGMessage::CG_START_RECRUIT(hero->heroUUID);
}

WorldModel& PlayerModelLocator::currentWorldModel() const { return modelOf(currentHeroWorld()); }

i32 PlayerModelLocator::astarCountry() const {
  switch (currentHeroWorld()) {
    case MapFamily::Cross: return crossCountry;
    case MapFamily::Dynasty: return wangchaoCountry;
    default: return country;
  }
}

// Marks the stars in place, in page order. With stars 1 to 5, finishedPoint 2 and nextPoint 3,
// stars 1 and 2 become DONE, 3 becomes NEXT, and 4 and 5 become LATER. If both points are equal or
// nextPoint is not found, all stars are DONE.
const List<HeroStarMapInfo>& PlayerModelLocator::getJiangXingChallengeArr(i32 finishedPoint, i32 nextPoint) {
  // Static, because the function returns a reference.
  static const List<HeroStarMapInfo> NONE;
  if (!jiangxingChallengeCfg) return NONE;
  using namespace StarPoint;
  HeroStarMaps& maps = *jiangxingChallengeCfg;
  i32 state = DONE;
  HeroStarPointEachInfo* last = nullptr;
  // Stays one past the last page if there is no next star.
  maps.pageIndex = static_cast<i32>(maps.mapInfos.size());
  for (std::size_t page = 0; page < maps.mapInfos.size(); ++page) {
    for (HeroStarPointEachInfo& point : maps.mapInfos[page].pointInfos) {
      // Comes before the comparison, so that NEXT applies to one star and the following one
      // already gets LATER.
      if (state == NEXT) state = LATER;
      if (point.heroStarPointInfo.id == nextPoint && finishedPoint != nextPoint) {
        state = NEXT;
        maps.pageIndex = static_cast<i32>(page);
      }
      point.state = state;
      last = &point;
    }
  }
  if (last) last->isEnd = true;
  return maps.mapInfos;
}

bool PlayerModelLocator::getIsTrasureIsOnHero() const {
  // Null if selectItem holds no Model; then, or without a treasureSelectHero, the answer is false.
  auto* item = selectItem.as<Model>();
  return item && treasureSelectHero &&
         fromValue<Long>(item->getProperty("wearerId")) == treasureSelectHero->heroUUID;
}

}  // namespace game
