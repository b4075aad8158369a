/*
 * Decides which signs stand on one city of the world map, builds their views and lays them out.
 * Each row of a table pairs an overlay with a function that reads the models and returns a Mark or
 * nothing, and with optional tap handlers. refresh() first asks all rows, then lets giveWay() drop
 * marks that clash, and only then creates, updates or removes views; those without a fixed place
 * are stacked last, once their sizes are known. Tap handlers look their data up again, since it
 * may have changed after the sign was drawn. watch() reports model changes through a callback and
 * leaves the refreshing to its caller.
 */
#include "game/module/world/map/city_overlays.h"

#include "game/base/country_names.h"
#include "game/base/timer_manager.h"
#include "game/base/words.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/model/activity_manager.h"
#include "game/model/country_copy_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/han_treasure_model_locator.h"
#include "game/model/kill_dz_model_locator.h"
#include "game/model/national_treasure_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/country/colony/openings.h"
#include "game/module/country/tribe/openings.h"
#include "game/module/quests/randomEvent/openings.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/map_news.h"
#include "game/module/world/map/mark_view.h"
#include "game/module/world/map/world_city_item.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/fief.h"
#include "game/net/message/hanstorehouse.h"
#include "game/net/message/peoplesentiment.h"
#include "game/net/message/worldboss.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace BattleType;
using namespace ClockType;
using Seen = std::optional<Mark>;
using std::nullopt;
using std::to_string;

// What the rows look at.
struct City {
  // Dereferences cityData(), so it must be known to be non-null before a City is built; refresh()
  // and the tap handlers check it first. The last two flags read map, which must therefore stay
  // declared above them.
  explicit City(WorldCityItem& item)
      : item(item),
        id(item.data.id),
        map(item.mediator.model),
        state(*item.cityData()),
        isAtHome(map.kind() == MapKind::Home),
        isFarArmy(CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map)) {}
  WorldCityItem& item;
  const i32 id;
  WorldModel& map;
  const WorldCityInfoData& state;
  const bool isAtHome, isFarArmy;

  // The city's id is part of the key, so each city has its own countdown. Clocks used bare, such
  // as CLOCK_TUNTIAN, do not tell cities apart.
  ClockKey clock(i32 sort) const { return {sort, id}; }
  bool isOwnCapital() const { return isAtHome && map.isCapital(id) && state.country == player().country; }
};

bool isAmong(const List<i32>& cityIds, const City& city) { return std::ranges::count(cityIds, city.id) > 0; }
Seen pictureIf(bool shows, const char* picture) { return shows ? Seen({.picture = picture}) : nullopt; }
// A whole of 0 or less gives an empty bar instead of a division by zero; 30 of 120 gives 0.25. The
// result is not capped, so a part above the whole gives more than 1.
double shareOf(i32 part, i32 whole) { return whole > 0 ? static_cast<double>(part) / whole : 0; }

// Hands its condition back after telling the player why, so that a handler can test, explain and
// leave in one line. Nothing is shown when the condition is false.
bool refuses(bool isRefused, Words why) {
  if (isRefused) TipManager::bubble(tr(why));
  return isRefused;
}

// ---- ruins

const ConquerCityInfoOfMsgData* ruinOf(const City& city) {
  // Null means no ruin here, and it is also the answer on the far army's map, where the ruins are
  // not looked up. Callers test for it before they read any count.
  return city.map.isCrossWorldFarArmy ? nullptr : city.map.getRainInfoById(city.id);
}

Seen ruins(const City& city) {
  const auto* ruin = ruinOf(city);
  if (!ruin) return nullopt;
  return Mark{.picture = getRuinTexture(*ruin)};
}

Seen ruinsPlate(const City& city) {
  const auto* ruin = ruinOf(city);
  if (!ruin) return nullopt;
  Mark mark{.text = tr("World.mournTimer"), .clock = city.map.ruinClock(city.id)};
  // Other ruins get the text and the countdown only. For one's own, 3 conquests of 12 fill a
  // quarter of the bar.
  if (city.map.isRainMineById(city.id)) {
    mark.share = shareOf(ruin->conquerCount, ruin->conquerMax);
    mark.barText = outOf(ruin->conquerCount, ruin->conquerMax);
  }
  return mark;
}

// Serves the plate and also the text of the booty. Booty is shown for one's own ruins only, so the
// march is in practice the plate's answer for the ruins of others.
void showConquerors(const City& city) {
  if (!city.map.isRainMineById(city.id)) return city.item.marchHere();
  ConquercityCGMessage::CG_CONQUER_ROLE_LIST(city.id);
}

Seen booty(const City& city) {
  const auto* ruin = ruinOf(city);
  if (!ruin || ruin->bootyLeft <= 0 || !city.map.isRainMineById(city.id)) return nullopt;
  return Mark{.picture = "booty", .text = "x" + to_string(ruin->bootyLeft)};
}

// ---- what a city has for good

Seen building(const City& city) {
  const auto* built = ofCity(city.map.countryBuildingStateInfo, city.id);
  // A city without an entry and one whose building has disappeared look the same. Every state
  // other than the two named here counts as still being built.
  if (!built || built->buildingState == "BUILDING_DISAPPEARED") return nullopt;
  if (built->buildingState == "BUILD_SUCCESS") return Mark{.picture = "country_built"};
  // The progress is already a percentage: 45 gives a share of 0.45 and the text "45%".
  return Mark{.picture = "country_building",
              .share = shareOf(built->progress, 100),
              .barText = to_string(built->progress) + "%"};
}

Seen tower(const City& city) {
  const Extra& told = city.state.extraInfo;
  // The tower is described within the city's extra data, and the presence of towerModel alone
  // decides whether there is one. The empty check comes first, so that no field is asked of
  // missing data.
  if (told.empty() || !told.json().has("towerModel")) return nullopt;
  // These two feed both the bar and its text: 150 alive of at most 200 fill it to 0.75. The
  // tower's place below is in map coordinates, which refresh() turns into the city's own.
  const i32 alive = told["towerAlive"].toInt(), most = told["towerMaxAlive"].toInt();
  const u32 color = getCountryColorUint(told["towerCountry"].toInt());  // reads well on the dark plate
  return Mark{
      .picture = "defence_tower",
      .text = ColorUtil::addHtmlColor(color, told["towerName"].toText()),
      .share = shareOf(alive, most),
      .barText = outOf(alive, most),
      .place = Point{static_cast<float>(told["towerX"].toInt()), static_cast<float>(told["towerY"].toInt())}};
}

void describeTower(const City& city) { TipManager::bubble(city.state.extraInfo["towerDesc"].toText()); }

// The tribe's patron country is kept as a number in the intro of the city's data. tribe() treats 0
// or less as no patron.
i32 patronOf(const City& city) { return Value(city.item.data.intro).toInt(); }

Seen tribe(const City& city) {
  if (city.state.country != COUNTRY_MAN || city.map.isCrossWorld || city.map.isDreamLand || city.isFarArmy)
    return nullopt;
  // The patron decides between two signs: training for the player's own tribe, diplomacy for that
  // of another country. Each depends on its own function flag, and a missing training flag does
  // not fall back to diplomacy.
  const i32 patron = patronOf(city);
  if (patron == player().country) return pictureIf(functions().countryTribeTrain, "tribe-train");
  // One entry for this patron with isMaxExp above 0 is enough for the "full" picture.
  const bool isFull = std::ranges::any_of(
      WorldModelLocator::getInstance().diplomacyCountrys,
      [=](const auto& country) { return country.targetCountryId == patron && country.isMaxExp > 0; });
  return pictureIf(patron > 0 && functions().countryTribeDiplomat,
                   isFull ? "tribe-diplomat-full" : "tribe-diplomat");
}

void visitTribe(const City& city) {
  // A true answer from takesChoice() ends the tap here, and neither window opens.
  if (city.item.takesChoice()) return;
  if (patronOf(city) == player().country) return WindowManager::showWindow(WindowType::GROUP_TRIBE_TRIAL);
  WindowManager::showWindow(DIPLOMACY_WITH_TRIBE, city.item.data);
}

Seen peddler(const City& city) {
  // Compares initCountry, unlike isOwnCapital(), which goes by the present country. The two can
  // therefore disagree about a capital that has changed hands.
  const bool comes = city.isAtHome && !city.isFarArmy && player().isPaddlerOpen;
  return pictureIf(comes && city.map.isCapital(city.id) && city.state.initCountry == player().country,
                   "icon_peddler");
}

void visitPeddler(const City& city) {
  if (!city.item.takesChoice()) WindowManager::showWindow(WindowType::WINDOW_PEDDLER);
}

// ---- events of the home map

Seen randomEvent(const City& city) {
  const EventInfoData* event = ofCity(city.map.randomEventData, city.id);
  // A city for which the player already has a random task shows no event, even while the map still
  // lists one.
  if (!event || ActivityManager::instance().hasRandomTaskByCityId(city.id)) return nullopt;
  return Mark{.picture = WorldModel::getRandomEventTextureByType(event->eventIcon),
              .clock = city.clock(CLOCK_RANDOMEVENT_BASE),
              .warns = true};
}

void openRandomEvent(const City& city) {
  const EventInfoData* event = ofCity(city.map.randomEventData, city.id);
  // The hero check stands first, so its message appears even if the event has gone since the sign
  // was drawn. A vanished event alone ends the tap silently.
  if (refuses(player().heros.empty(), "Battle.notSelectHero") || !event) return;
  // Both reasons share one message: the city belongs to another country, or it is being fought
  // over.
  if (refuses(city.state.country != player().country || city.state.fighting == 1,
              "RandomEvent.bubbleFighting"))
    return;
  WindowManager::showWindow(RANDOM_EVENT_AT_CITY, *event);
}

Seen sentiment(const City& city) {
  const auto* event = ofCity(city.map.peoplePubData, city.id);
  // Cities of COUNTRY_COPY show no sentiment while the countryCopyConstant function is open.
  if (!event || (functions().countryCopyConstant && city.state.country == COUNTRY_COPY)) return nullopt;
  Mark mark{.picture = WorldModel::getRandomEventTextureByType(event->rewardState), .warns = true};
  // Only timed events count down; the others show their picture without a time.
  if (event->eventType == SentimentEvent::TIMED) mark.clock = city.clock(CLOCK_PEOPLE_PUB_BASE);
  return mark;
}

void answerSentiment(const City& city) {
  const auto* event = ofCity(city.map.peoplePubData, city.id);
  if (refuses(player().heros.empty(), "Battle.notSelectHero") || !event) return;
  if (refuses(city.state.fighting == 1, "peoplePub.onbattle")) return;
  if (refuses(city.state.country != player().country, "peoplePub.notmycity")) return;
  // An idle hero in the city opens the entrance whatever the event's type. Without one, an event
  // that does not need a hero is challenged directly, and one that does sends the player to march
  // here first.
  if (city.map.getTheCountOfIdleHerosInCity(city.id) > 0)
    return PeoplesentimentCGMessage::CG_PEOPLE_SENTIMENT_ENTRANCE(city.id);
  if (event->eventType != SentimentEvent::NEEDS_A_HERO)
    return PeoplesentimentCGMessage::CG_PEOPLESENTIMENT_CHALLENGE(city.id);
  city.item.marchHere();
}

Seen fief(const City& city) {
  const FiefDataData* held = ofCity(city.map.fiefEventDatas, city.id);
  if (!held || held->fiefType == FiefType::GONE) return nullopt;
  // Ownership goes by the character, not the country: a fief of a countryman shows that country's
  // picture and never glows, while the player's own takes the picture for 0.
  const bool isOwn = held->charId == player().roleUUID;
  const bool hasReward = isOwn && city.map.getFiefCityRewardState(city.id) == RewardState::CLAIMABLE;
  // The glow is named after the city's id, so that each city has its own, and it is left out while
  // the city is not visible. An empty name means no glow.
  Mark mark{.picture = WorldModel::getFiefEventTextureByCountry(isOwn ? 0 : held->country),
            .text = getCountryName(held->country),
            .glow = hasReward && city.item.visible() ? to_string(city.id) : Text()};
  // A fief under way shows the country's name alone. In the other states the time is put in place
  // of {0} behind the name.
  if (held->fiefType != FiefType::UNDER_WAY) {
    mark.text += " {0}";
    mark.clock = city.clock(CLOCK_FIEF_CITY_BASE);
  }
  return mark;
}

void openFief(const City& city) {
  // The award state is set to 0 before the request goes out, without waiting for the answer.
  city.map.updateFiefEventAwardState(city.id, 0);
  FiefCGMessage::CG_FIEF_INFO(city.id);
}

// Shared by the colony sign and by the colony entry at the capital, so that both obey the same
// conditions.
bool hasColonies(const City& city) { return city.isAtHome && !city.isFarArmy && functions().openTuntian; }

Seen colony(const City& city) {
  const auto* farmed =
      hasColonies(city) ? ofCity(ActivityManager::instance().colonyCitieData, city.id) : nullptr;
  // The colony must be below its last stage and the common colony clock must still be running;
  // when that clock runs out, the signs of all colonies go together.
  if (!farmed || farmed->colonyStage >= ColonyStage::LAST || !hasTimeLeft(CLOCK_TUNTIAN)) return nullopt;
  return Mark{.picture = PictureFamily{"", "colony_constant"}[farmed->icon], .clock = CLOCK_TUNTIAN};
}

void openColony(const City& city) { WindowManager::showWindow(COLONY_OF_CITY, city.state); }

Seen storehouse(const City& city) {
  const ClockKey clock = city.clock(CLOCK_HANTREASURE_CITY);
  // The model names one city at a time, so at most one storehouse stands on the map. Its sign goes
  // as soon as its clock has run out.
  if (!city.isAtHome || HanTreasureModelLocator::instance().cityId != city.id || !hasTimeLeft(clock))
    return nullopt;
  return Mark{.picture = "getTreasure", .clock = clock};
}

Seen killDz(const City& city) {
  const auto* contest = city.isAtHome ? KillDZModelLocator::instance().getCityInfoById(city.id) : nullptr;
  if (!contest || !contest->isKillDzCity) return nullopt;
  const ClockKey clock = KillDZModelLocator::clockOf(city.id);
  // Without a running clock the picture stays, but the step's name is dropped along with the time.
  if (!hasTimeLeft(clock)) return Mark{.picture = "char_dongzhuo"};
  return Mark{.picture = "char_dongzhuo",
              .text = KillDZModelLocator::getStepName(contest->viewState) + " " +
                      ColorUtil::addHtmlColor(Ink::WARNING, "{0}"),
              .clock = clock};
}

Seen countryCopy(const City& city) {
  const auto* raid = city.isAtHome ? ofCity(CountryCopyModelLocator::instance().marks, city.id) : nullptr;
  // A cleared raid and one whose time is up both lose their sign.
  if (!raid || raid->clearFlag || !hasTimeLeft(city.clock(CLOCK_COUNTRY_WORLD))) return nullopt;
  Mark mark{.text = (raid->onAttack ? tr("CountryCopy.attackDesc") : tr("Medal.openBoxBtn")) + " {0}",
            .clock = city.clock(CLOCK_COUNTRY_WORLD)};
  // The bar belongs to an attack in progress: a scale of 40 gives a share of 0.4 and "40%".
  // Otherwise the text speaks of opening the box, and only the time is shown.
  if (raid->onAttack) {
    mark.share = shareOf(raid->scale, 100);
    mark.barText = to_string(raid->scale) + "%";
  }
  return mark;
}

Seen ghosts(const City& city) {
  const WorldModel& map = city.map;
  // The states are compared by order: those below COMING show nothing, COMING announces the
  // arrival, and the later ones announce the departure.
  if (!isAmong(map.yinbingArr, city) || map.yinbingState < GhostState::COMING || map.yinbingTime < 1 ||
      !hasTimeLeft(CLOCK_YINGBING_WORLD))
    return nullopt;
  return Mark{.picture = "yinbingIcon",
              .text = (map.yinbingState == GhostState::COMING ? tr("Yinbing.yinbingChuxian")
                                                              : tr("Yinbing.yinbingxiaoshi")),
              .clock = CLOCK_YINGBING_WORLD};
}

Seen worldBoss(const City& city) {
  const WorldModel& map = city.map;
  if (!isAmong(map.worldBossArr, city) || map.worldBossState > BossOnMap::STAYS || map.worldBossTime < 1)
    return nullopt;
  // Cities around the main one only carry the notice that entry is closed, and only up to the
  // COMES state. The main city alone shows the countdown, first to the arrival and then to the
  // departure.
  if (city.id != map.worldBossMainCity)
    return map.worldBossState > BossOnMap::COMES ? nullopt : Seen({.text = tr("WorldBoss.noEntry")});
  if (!hasTimeLeft(CLOCK_WORLDBOSS_CD)) return nullopt;
  return Mark{
      .text = (map.worldBossState == BossOnMap::COMES ? tr("WorldBoss.comeTime") : tr("WorldBoss.disTime")),
      .clock = CLOCK_WORLDBOSS_CD};
}

Seen treasureBox(const City& city) {
  if (!city.isAtHome || !isAmong(NationalTreasureModelLocator::instance().currentCity, city)) return nullopt;
  Mark mark{.picture = "dtbxIcon"};
  // The box does not depend on this clock: once the time has run out it stands without one.
  if (hasTimeLeft(MapNews::TREASURE_CLOCK)) mark.clock = MapNews::TREASURE_CLOCK;
  return mark;
}

// A city that the country is to attack or to hold.
Seen activity(const City& city) {
  const ActivityInfoData* task = MapNews::fightFor(city.map, city.id);
  if (!task) return nullopt;
  return Mark{.picture = "rush", .text = task->activityName};
}

// ---- the cross-server maps

const CrossExpeditionCityVO* warCapitalOf(const City& city) {
  // Null on any map but that of the far army's war, which is how farArmy() and hammer() stay
  // silent elsewhere.
  return city.isFarArmy ? CrossWorldFarArmyModelLocator::instance().getFarArmyCapitalData(city.id) : nullptr;
}

Seen farArmy(const City& city) {
  const CrossExpeditionCityVO* capital = warCapitalOf(city);
  if (!capital) return nullopt;
  const ClockKey rebuilt = city.clock(CLOCK_EXPEDITION_REBUILD);
  // A capital being rebuilt shows a bar that runs with the clock. The period is at least 1,
  // because 0 is what a Mark without such a bar holds.
  if (capital->state == ExpeditionCityState::REBUILDING && hasTimeLeft(rebuilt))
    return Mark{
        .picture = "countrydie", .clock = rebuilt, .period = std::max<double>(1, capital->cdTotalTime)};
  // Catches whatever does not stand, including a capital that is still marked as rebuilding
  // although its clock has run out.
  if (capital->state != ExpeditionCityState::STANDS) return Mark{.picture = "countrydie"};

  const Value& told = capital->extraInfo.json();
  // The two counts are looked up separately, each with its own fallback. With neither in the extra
  // data, a selfRemine of 60 is read as 60 of 100, a share of 0.6.
  const i32 alive = told.has("currAlive") ? told["currAlive"].toInt() : capital->selfRemine;
  const i32 total = told.has("totalAlive") ? told["totalAlive"].toInt() : 100;
  Mark mark{.picture = PictureFamily{"countryType_1", "countryType_111"}[city.state.country],
            .share = shareOf(alive, total),
            .barText = outOf(alive, total)};
  // A capital held by one of the countries from WEI to WU needs no more than its picture and bar.
  // For any other holder the text adds how much damage each of the three has done.
  if (city.state.country >= COUNTRY_WEI && city.state.country <= COUNTRY_WU) return mark;
  // A country without an entry has done no damage yet and is listed with "0%", so that the text
  // always receives three values.
  auto damageOf = [=](i32 country) {
    auto done = std::ranges::find(capital->damageInfo, country, &DamageInfoData::countryType);
    return to_string(done == capital->damageInfo.end() ? 0 : done->damage) + "%";
  };
  mark.picture = "countryType_111";
  mark.text = tr("World.capitalNaijiu", damageOf(COUNTRY_WEI), damageOf(COUNTRY_SHU), damageOf(COUNTRY_WU));
  return mark;
}

Seen hammer(const City& city) {
  const CrossExpeditionCityVO* capital = warCapitalOf(city);
  // The hammer is offered only while it has something to strike: the capital stands, has strength
  // left, and the strike would do damage. The text names the damage and its price in gold, and the
  // tap buys it.
  if (!capital || capital->state != ExpeditionCityState::STANDS || capital->selfRemine <= 0 ||
      capital->damageCityNum <= 0)
    return nullopt;
  return Mark{.picture = "cityhammer",
              .text = tr("World.hammer", capital->damageCityNum, capital->damageCityGold)};
}

const JdReMenuModelData* jiudingEventOf(const City& city) {
  return city.map.isCrossJiuDing ? ofCity(city.map.crossJiudingRandomEventData, city.id) : nullptr;
}

// Event types other than these two get no sign. The picture is chosen by the type's number.
Seen jiudingEvent(const City& city) {
  const JdReMenuModelData* event = jiudingEventOf(city);
  if (!event || (event->eventType != JdReType::DONATIONS && event->eventType != JdReType::BATTLE))
    return nullopt;
  return Mark{.picture = PictureFamily{"jiuding_event_", "jiuding_event_1"}[event->eventType]};
}

void openJiudingEvent(const City& city) {
  const JdReMenuModelData* event = jiudingEventOf(city);
  // A battle leads to the city's details, and so does an event that has gone by the time of the
  // tap.
  if (event && event->eventType == JdReType::DONATIONS)
    return CrossjdreCGMessage::CG_CROSS_JDRE_PANEL(city.id);
  city.item.showDetails();
}

Seen jiudingCountry(const City& city) {
  using Jiuding = CrossJiudingWorldModelLocator;
  const auto* country = city.map.isCrossJiuDing ? Jiuding::instance().countryOf(city.id) : nullptr;
  if (country && country->countryState == JiuDingCountryState::BEATEN) return Mark{.picture = "countrydie"};
  // Beaten countries were dealt with above, so of the remaining states only the one at war gets a
  // plate.
  if (!country || country->countryState != JiuDingCountryState::AT_WAR) return nullopt;
  Mark mark{.text = getCountryName(country->countryType),
            .share = shareOf(country->endurance, country->maxEndurance),
            .barText = outOf(country->endurance, country->maxEndurance)};
  // The change is written as it is: -5 appears as "-5", while a gain of 5 has no plus sign. No
  // change adds nothing.
  if (country->changeEndurance != 0)
    mark.text += " " + ColorUtil::addHtmlColor(Ink::WARNING, to_string(country->changeEndurance));
  return mark;
}

Seen league(const City& city) {
  const auto& cross = CrossWorldModelLocator::getInstance();
  const auto* held = city.map.isCrossAlliance ? ofCity(cross.cityOccupyInfos, city.id) : nullptr;
  if (!held || held->show == 0) return nullopt;
  // The time already held is taken off the start time, so the count does not begin at zero: a time
  // of 90 moves the start back by 90000 milliseconds. Widening to i64 before the multiplication
  // keeps long holdings from overflowing.
  return Mark{.text = held->leagueName + " " + ColorUtil::addHtmlColor(Ink::GOOD, "{0}"),
              .since = cross.cityOccupyStartTime - i64{held->time} * 1000};
}

// ---- the dream land

Seen dreamHead(const City& city) {
  // In the dream land the player's side is DLCountry, not country. Cities of that side show no
  // guard.
  if (!city.map.isDreamLand || city.state.country == player().DLCountry) return nullopt;
  const auto guard = std::ranges::find(dream().dreamlandCityInfo, city.id, &DreamlandCityInfoData::cityID);
  if (guard == dream().dreamlandCityInfo.end() || guard->heroHeadId == 0) return nullopt;
  return Mark{.picture = "dreamlandheadbg", .face = ResourcePath::getCharacterHeadImage(guard->heroHeadId)};
}

// ---- the table

struct Row {
  // Also the index into the marks and into the views, so a row's overlay, not its position in the
  // table, decides which slot it fills.
  Overlay overlay;
  std::optional<Point> at;  // from the middle of the city's picture; none: above it, see stackUp()
  // Called at each refresh for each row, on every kind of map. It must therefore check for itself
  // whether it applies, and return nothing if not.
  Seen (*look)(const City&);
  void (*tap)(const City&) = nullptr;      // none: as a tap on the city
  void (*tapText)(const City&) = nullptr;  // where its text has a meaning of its own
};
constexpr Point MIDDLE{}, BY_THE_FLAG{84, 10}, BESIDE{112, -10};
constexpr std::optional<Point> ABOVE;

// Every overlay needs its row. The array's length is fixed by the enum, so a forgotten row would
// still compile and leave an empty one whose null look refresh() would call. The order of the rows
// is also the order in which stackUp() places the signs.
constexpr Row ROWS[OVERLAYS] = {
    {Overlay::Ruins, MIDDLE, ruins},
    {Overlay::RuinsPlate, ABOVE, ruinsPlate, showConquerors},
    {Overlay::Booty, ABOVE, booty, [](const City& city) { ConquercityCGMessage::CG_CONQUER_REWARD(city.id); },
     showConquerors},
    {Overlay::Mourning, ABOVE,
     [](const City& city) {
       // Mourning is tied to the ruins: without a ruin there is no sign, whatever the mourning
       // state says.
       return pictureIf(ruinOf(city) && city.map.getMournStateById(city.id), "mourn");
     }},
    {Overlay::Building, BY_THE_FLAG, building, [](const City& city) { city.item.showDetails(); }},
    {Overlay::Tower, ABOVE, tower, describeTower},
    {Overlay::Garrison, ABOVE,
     [](const City& city) {
       return pictureIf(city.state.extraInfo["crossExpeditionNPC"].toBool(), "solider");
     }},
    {Overlay::Tribe, ABOVE, tribe, visitTribe},
    {Overlay::CopyEntry, ABOVE,
     [](const City& city) {
       return pictureIf(city.isOwnCapital() && functions().countryCopyConstant, "country_Constant");
     },
     [](const City&) { WindowManager::showWindow(WindowType::GROUP_COUNTRY_TASK_COPY); }},
    {Overlay::ColonyEntry, ABOVE,
     [](const City& city) { return pictureIf(city.isOwnCapital() && hasColonies(city), "colony_constant"); },
     openColony},
    {Overlay::Peddler, ABOVE, peddler, visitPeddler},
    {Overlay::RandomEvent, ABOVE, randomEvent, openRandomEvent},
    {Overlay::JiudingEvent, ABOVE, jiudingEvent, openJiudingEvent},
    {Overlay::Fief, ABOVE, fief, openFief},
    {Overlay::TreasureBox, ABOVE, treasureBox,
     [](const City& city) {
       CountrytreasureCGMessage::CG_COUNTRY_TREASURE_OPEN_BOX(city.id,
                                                              NationalTreasureModelLocator::instance().state);
     }},
    {Overlay::Colony, ABOVE, colony, openColony},
    {Overlay::CountryCopy, ABOVE, countryCopy},
    {Overlay::KillDz, ABOVE, killDz},
    {Overlay::Ghosts, ABOVE, ghosts, [](const City&) {}},
    {Overlay::WorldBoss, MIDDLE, worldBoss},
    {Overlay::Storehouse, ABOVE, storehouse,
     [](const City& city) { HanstorehouseCGMessage::CG_HAN_STOREHOUSE_RECEIVE_TREASURE_REWARD(city.id); }},
    {Overlay::League, ABOVE, league},
    {Overlay::Sentiment, ABOVE, sentiment, answerSentiment},
    {Overlay::Activity, ABOVE, activity, [](const City& city) { city.item.showDetails(); }},
    {Overlay::FarArmy, ABOVE, farArmy},
    {Overlay::Hammer, BESIDE, hammer,
     [](const City& city) { buy(&city.item, ConsumeType::CROSS_EXPEDITION_HARMMER, {city.id}); }},
    {Overlay::JiudingCountry, ABOVE, jiudingCountry},
    {Overlay::DreamBox, ABOVE,
     [](const City& city) {
       // The kind of map is tested first, so the treasures are looked up by grade only in the
       // dream land.
       return pictureIf(city.map.isDreamLand && isAmong(dream().treasureIds[dream().grade], city), "box");
     },
     [](const City& city) { DreamlandCGMessage::CG_DREAM_LAND_CLICK_TREASURE(dream().grade, city.id); }},
    {Overlay::DreamHead, ABOVE, dreamHead, [](const City& city) { city.item.showDetails(); }},
};

using Marks = std::array<Seen, OVERLAYS>;

// Some make no sense beside others.
void giveWay(Marks& marks, const City& city) {
  using enum Overlay;
  // Looks at the marks as they stand at that moment, so a mark removed by an earlier call no
  // longer pushes others out. The order of the calls below is therefore part of the rules.
  auto yield = [&](Overlay weaker, std::initializer_list<Overlay> stronger) {
    for (Overlay other : stronger)
      if (marks[static_cast<std::size_t>(other)]) marks[static_cast<std::size_t>(weaker)].reset();
  };
  yield(Ghosts, {Activity});
  yield(WorldBoss, {Activity});
  // Comes before the colony's turn: with a treasure box, a sentiment and a colony on one city, the
  // sentiment goes here and the colony stays, since nothing it yields to is left.
  yield(Sentiment, {TreasureBox, CountryCopy});
  yield(Colony, {Activity, Sentiment, Ghosts});
  yield(ColonyEntry, {Sentiment, Colony});
  yield(RandomEvent, {Activity, Colony, Ruins, TreasureBox, Sentiment, Ghosts});
  // Elsewhere the boss's mark is only the notice of no entry, which may stand beside a colony or a
  // random event.
  if (city.id == city.map.worldBossMainCity) {
    yield(Colony, {WorldBoss});
    yield(RandomEvent, {WorldBoss});
  }
  yield(DreamHead, {DreamBox});
}

}  // namespace

void CityOverlays::watch(Owner* owner, WorldModel& map, const std::function<void()>& onChange) {
  using namespace ApplicationCMD;
  // Holds its own copy of onChange, because the bindings call it long after this function has
  // returned.
  auto changed = [onChange] { onChange(); };
  // The list holds addresses because bind() has to be given the fields themselves; a list of plain
  // bools would hand it copies.
  for (const bool* flag : {&functions().countryCopyConstant, &functions().openTuntian,
                           &functions().countryTribeTrain, &functions().countryTribeDiplomat})
    functions().bind(*flag, owner, changed);
  player().bind(player().isPaddlerOpen, owner, changed);
  ActivityManager::instance().bind(ActivityManager::instance().activities, owner, changed);
  crossCountry().bind(crossCountry().activities, owner, changed);
  map.bind(map.precondition, owner, changed);
  auto hear = [&](const auto&... news) { (NResponder::add(news, owner, changed), ...); };
  hear(COLONY_PANEL_REFRESH, KILL_DZ_CITY_UPDATE, GC_COUNTRY_RAID_CITY, GC_COUNTRY_TREASURE_CITIES,
       GC_COUNTRY_BUILDING_STATE, GC_DIPLOMACY_EXP_IS_MAX, GC_CROSS_EXPEDITION_STATE);
}

void CityOverlays::refresh() {
  Marks marks;
  List<MarkView*> above;
  // Without city data all marks stay empty, and the loop below then removes every view the city
  // had.
  if (city_.cityData()) {
    const City city(city_);
    // All rows are asked before any view is touched, because giveWay() compares marks with each
    // other.
    for (const Row& row : ROWS) marks[static_cast<std::size_t>(row.overlay)] = row.look(city);
    giveWay(marks, city);
  }
  for (const Row& row : ROWS) {
    const auto index = static_cast<std::size_t>(row.overlay);
    const Seen& mark = marks[index];
    // A reference to the slot, so that creating or removing a view below updates views_ itself.
    MarkView*& view = views_[index];
    shown_[index] = mark.has_value();
    if (!mark) {
      // The slot is emptied before the child is removed, so views_ never points to a view that has
      // left the city, and a later mark gets a new one.
      if (view) city_.removeChild(std::exchange(view, nullptr), true);
      continue;
    }
    if (!view) {
      view = make(row.overlay);
      // Set once, when the view is made. The handler keeps the row's function but no City or Mark,
      // and builds a fresh City for each tap. If the city's data has gone, the tap falls back to
      // marching.
      view->onTap = [this, tap = row.tap] {
        if (tap && city_.cityData()) return tap(City(city_));
        city_.marchHere();
      };
      if (row.tapText)
        view->onTextTap = [this, tap = row.tapText] {
          if (city_.cityData()) tap(City(city_));
        };
    }
    view->setName(mark->picture.name);
    view->show(*mark);
    // A place on the map outranks the row's own. Views are children of the city, so its position
    // is taken off: 500, 300 on the map becomes 20, 40 for a city at 480, 260.
    if (mark->place)
      view->setPosition(mark->place->x - city_.x(), mark->place->y - city_.y());
    else if (row.at)
      view->setPosition(row.at->x, row.at->y);
    else
      above.push_back(view);
  }
  stackUp(above);
}

// None hides another: they stand side by side, and in further rows where one is full.
void CityOverlays::stackUp(std::span<MarkView* const> above) {
  // The lowest row ends 50 above the middle of the city, and no row of several signs grows wider
  // than 230.
  constexpr float ROOFS = -50, WIDEST = 230, GAP = 4;
  float bottom = ROOFS;
  for (auto first = above.begin(); first != above.end();) {
    // Starting at minus one gap cancels the gap added with the first sign. Widths of 100 and 60
    // make 100 and then 164; a third of 70 would make 238 and opens a new row.
    float width = -GAP, height = 0;
    auto last = first;
    for (; last != above.end(); ++last) {
      const Rect size = (*last)->bounds(*last);
      // The first sign is exempt, so one wider than the limit gets a row to itself and the outer
      // loop still moves on.
      if (last != first && width + GAP + size.width > WIDEST) break;
      width += GAP + size.width;
      height = std::max(height, size.height);
    }
    // Centres the row: with a width of 164 the first sign starts at -82, and the second, after 100
    // and the gap, at 22.
    for (float x = -width / 2; first != last; ++first) {
      // The bounds need not begin at the view's origin, so their offset is taken off to align the
      // visible edges.
      const Rect size = (*first)->bounds(*first);
      (*first)->setPosition(x - size.x, bottom - size.height - size.y);
      x += size.width + GAP;
    }
    bottom -= height + GAP;
  }
}

// Ruins lie below the signs on the city, all others above its name and in the order of the table.
MarkView* CityOverlays::make(Overlay overlay) {
  auto view = engine::make<MarkView>();
  // A clock that runs out changes what the looks return, so the map is told that its marks have
  // changed. The callback holds the map and not this object.
  view->onRunOut = [&map = city_.mediator.model] { map.marksChanged(); };
  // Counts the views of higher overlays that already exist, so the new one slips in just below
  // them: with 10 children and 3 higher views it goes to index 7. This relies on the overlays
  // being the topmost children of the city. Its own slot is still empty and does not count.
  const auto higher = std::count_if(views_.begin() + static_cast<std::ptrdiff_t>(overlay), views_.end(),
                                    [](const MarkView* other) { return other != nullptr; });
  city_.addChildAt(view, overlay == Overlay::Ruins ? 0 : city_.numChildren() - static_cast<int>(higher));
  return view.get();
}

// Asks the clock directly, with the same key that farArmy() uses, so the answer does not wait for
// a refresh.
bool CityOverlays::isRebuilding() const { return hasTimeLeft({CLOCK_EXPEDITION_REBUILD, city_.data.id}); }

}  // namespace game
