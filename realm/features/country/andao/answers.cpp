/*
 * Runs a tunnel for one player: a passage is chosen, dug for four minutes while heroes gather at
 * its inlet, and then used to bring them out at its outlet. The phase and the Wait kept in Digging
 * together decide what the player sees and may do. Opening a passage sets both, donations shorten
 * the Wait, and the watch pushes the panel once the Wait has run out. attack() moves the heroes
 * and returns the phase to CHOICE.
 */
#include "game/net/message/undergroundpassage.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/heroes.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace UndergroundpassageCGMessage;

enum PassagePhase { CHOICE, DIGGING };
constexpr i32 DIGGING_MINUTES = 4, QUICKER = 120, PLACES = 20, MOST_OPENINGS = 5, EXP = 100;

// Numbers run from 1 in the order of the homeland's passages, because size() is read before the
// push. That leaves 0 free to mean that no passage has been chosen yet, which showPanel() tests.
List<UndergroundPassageInfoMsgData> passagesOf(Session& player) {
  List<UndergroundPassageInfoMsgData> passages;
  for (const auto& [inlet, outlet] : homelandOf(player).passages)
    passages.push_back(
        {.number = static_cast<i32>(passages.size()) + 1, .inletCityId = inlet, .outletCityId = outlet});
  return passages;
}

struct Digging {
  // A phase is given a whole day (86,400 seconds), far longer than the digging. Progress is
  // therefore read from wait, and the phase is changed with enter().
  Phases phases{{86'400, 86'400}};
  UndergroundPassageInfoMsgData passage;
  std::array<Collection, 2> kinds{
      {{CapitalType::SILVER, 2000, 0, 1'000'000}, {CapitalType::WOOD, 1000, 0, 1'000'000}}};
  Wait wait;  // until the next passage can be started, or until the current one is finished
  bool isToldDug = false;
};
const Phased<Digging> diggingOf{"passage"};
// Returns a reference, so the handler that opens a passage can raise today's count in place.
i32& openedBy(Session& player) { return keptToday<i32>(player, "passagesOpened"); }

// The inlet comes from the current Digging, so the passage must be set before this is called.
// Heroes elsewhere, or at the inlet but not idle, are left out.
List<Hero*> heroesAtInlet(Session& player) {
  List<Hero*> heroes = fightingHeroes(player.role());
  std::erase_if(heroes, [&](const Hero* hero) {
    return hero->cityId != diggingOf(player).passage.inletCityId ||
           hero->state != BattleType::SOLDIER_STATE_IDLE;
  });
  return heroes;
}

// Checked here as well, because the player's clock may be slightly ahead.
bool isDug(Session& player) { return diggingOf(player).wait.isOver(player); }

void showPanel(Session& player) {
  Digging& work = diggingOf(player);
  const i32 left = work.wait.left(player);
  // Before the first choice the number is 0, and the first passage stands in. front() needs a
  // homeland with at least one passage.
  if (work.passage.number == 0) work.passage = passagesOf(player).front();
  // Updated whenever the panel is sent, in either phase. It turns true once the client has been
  // told of a finished tunnel, and false again when a new digging has set the wait.
  work.isToldDug = isDug(player);
  if (work.phases.now(player) == CHOICE)
    return player.send(GC_UNDERGROUND_PASSAGE_MAIN_PANEL, {.openCount = openedBy(player),
                                                           .openMaxCount = MOST_OPENINGS,
                                                           .countDown = left,
                                                           .preparationTime = DIGGING_MINUTES,
                                                           .heroCount = PLACES,
                                                           .situation = situationOf(player),
                                                           .undergroundPassageInfos = passagesOf(player)});
  List<DonateInfoMsgData> slots;
  for (const Collection& kind : work.kinds)
    slots.push_back({.bonusInfo = {{static_cast<i16>(kind.currency), kind.perTime}},
                     .leftTime = kind.cooldown.left(player),
                     .maxCd = Collection::LIMIT});
  List<HeroQueueInfoMsgData> queue;
  for (const Hero* hero : heroesAtInlet(player))
    queue.push_back({.number = static_cast<i32>(queue.size()) + 1,
                     .heroName = say(player, findFigure(hero->heroID)->name),
                     .characterName = player.role().info.name});
  player.send(GC_UNDERGROUND_PASSAGE_OPEN_PANEL, {.canSneakAttack = work.isToldDug,
                                                  .openCount = openedBy(player),
                                                  .openMaxCount = MOST_OPENINGS,
                                                  .countDown = left,
                                                  .queueCount = static_cast<i32>(queue.size()),
                                                  .queueMaxCount = PLACES,
                                                  .number = work.passage.number,
                                                  .inletCityId = work.passage.inletCityId,
                                                  .outletCityId = work.passage.outletCityId,
                                                  .donateReduceTime = QUICKER,
                                                  .situation = situationOf(player),
                                                  .donateBonusInfos = {CapitalType::EXP, EXP},
                                                  .donateInfos = slots,
                                                  .heroQueueInfos = queue});
}

void attack(Session& player) {
  Digging& work = diggingOf(player);
  // A request that comes too early gets the current panel instead, which brings the client's
  // countdown back in line.
  if (work.phases.now(player) == CHOICE || !isDug(player)) return showPanel(player);
  const List<Hero*> heroes = heroesAtInlet(player);
  // The phase stays DIGGING here, so the player can gather heroes and attack again with the same
  // tunnel.
  if (heroes.empty())
    return tell(player,
                "None of your heroes is at {0}. Gather them there first. | 您在{0}没有待命武将，请先集结",
                mapOf(player).nameOf(work.passage.inletCityId));
  // The list was made before anyone moves, so changing a hero's city does not disturb the loop.
  // The hero is placed at the outlet first; the arrival is then reported with the inlet as the
  // city he came from.
  for (Hero* hero : heroes) {
    placeHero(player, mapOf(player), *hero, work.passage.outletCityId);
    heroArrived()(player, mapOf(player), *hero, work.passage.inletCityId);
  }
  tell(player, "Your heroes break out of the ground at {0}! | 奇兵自{0}破土而出！",
       mapOf(player).nameOf(work.passage.outletCityId));
  work.phases.enter(player, CHOICE);
  // The same wait now counts down a minute, which the choice panel sends as countDown.
  work.wait.set(player, 60);
  player.send(GC_UNDERGROUND_PASSAGE_CLOSE_PANEL, {});
  player.send(GC_UNDERGROUND_PASSAGE_WORLD_SITUATION, {});
}

}  // namespace

ANSWERS {
  server.helps[147] = {
      "A tunnel leads under the enemy's lines. Gather heroes at its entrance while it is dug; the sneak "
      "attack "
      "brings them all out at the far end. | "
      "暗道可绕过敌军防线。挖掘期间在入口集结武将，发动偷袭后全军自出口杀出。"};
  server.on(CG_REQUEST_UNDERGROUND_PASSAGE_PANEL, showPanel);
  watch(server, [](Session& player) {
    Digging& work = diggingOf(player);
    // hasBegun() is asked first, so a player who never used the feature is left alone. showPanel()
    // sets isToldDug, so the finished tunnel is announced once however often this runs.
    if (work.phases.hasBegun() && work.phases.now(player) == DIGGING && !work.isToldDug && isDug(player))
      showPanel(player);
  });
  server.on(CG_OPEN_UNDERGROUND_PASSAGE, [](Session& player, i32 number) {
    Digging& work = diggingOf(player);
    const auto passages = passagesOf(player);
    const auto chosen = std::ranges::find(passages, number, &UndergroundPassageInfoMsgData::number);
    // The count is compared before it is raised by one, so equality is enough: the fifth opening
    // passes with a count of 4, the sixth is refused.
    if (chosen == passages.end() || openedBy(player) == MOST_OPENINGS)
      return tell(player, "No more tunnels can be dug today. | 今日无法再启用暗道");
    work.passage = *chosen;
    ++openedBy(player);
    work.phases.enter(player, DIGGING);
    // The wait must be set before showPanel() below, which reads it for the countdown and for
    // isToldDug.
    work.wait.set(player, DIGGING_MINUTES * 60);
    player.send(GC_UNDERGROUND_PASSAGE_WORLD_SITUATION, {.undergroundPassageInfos = {*chosen}});
    showPanel(player);
  });
  server.on(CG_UNDERGROUND_PASSAGE_QUICKEN, [](Session& player, i32 currency) {
    Collection* kind = collectionOf(diggingOf(player).kinds, currency);
    // Time is taken off only when the donation was accepted. From 240 seconds, one donation leaves
    // 120 and a second leaves 0, apart from the time already passed.
    if (kind && kind->receive(player, EXP)) diggingOf(player).wait.add(player, -QUICKER);
    showPanel(player);
  });
  server.on(CG_UNDERGROUND_PASSAGE_SNEAK_ATTACK, attack);
}

}  // namespace realm
