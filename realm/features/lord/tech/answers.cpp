// The player's technologies.
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/technology.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace TechnologyCGMessage;
using namespace TechnologyGCMessage;

// Number of paid investments a technology needs before its research can start.
constexpr i16 STEPS = 3;
// Both waiting times are built from these seconds and multiplied by 1000, because the clock and
// the timer count in milliseconds.
constexpr i32 SECONDS = 300, HURRY_PRICE = 10;

// Describes one technology. The texts hold an English and a Chinese wording split by " | " and go
// through say before they reach the client.
struct Subject {
  const char *name = nullptr, *effect = nullptr;
  i32 level;
  Hero::Bonus gain;  // bonus for all heroes
};
// The keys are the ids that the client sends back. dataOf also uses them as icon and as cost
// factor, so renumbering an entry changes its price.
const std::map<i32, Subject> SUBJECTS = {
    {1, {"Tempered Blades | 百炼钢刀", "Attack of all heroes +30 | 全体武将攻击+30", 10, {.atk = 30}}},
    {2, {"Lamellar Armour | 札甲", "Defence of all heroes +30 | 全体武将防御+30", 12, {.defence = 30}}},
    {3, {"Military Farms | 屯田", "Troops of all heroes +100 | 全体武将兵力+100", 13, {.troops = 100}}},
    {4, {"Wooden Oxen | 木牛流马", "Troops of all heroes +200 | 全体武将兵力+200", 20, {.troops = 200}}},
    {5, {"Repeating Crossbow | 诸葛连弩", "Attack of all heroes +40 | 全体武将攻击+40", 30, {.atk = 40}}},
    {6, {"Art of War | 孙子兵法", "Defence of all heroes +40 | 全体武将防御+40", 50, {.defence = 40}}}};

// Progress of one player in one technology. A fresh entry means nothing has been invested, so
// lookups with [] need no check for a missing id.
struct Study {
  i16 steps = 0;
  // Clock time in milliseconds; 0 means that no research is running.
  i64 readyAt = 0;  // set during the research
  bool isDone = false;
};
std::map<i32, Study>& studiesOf(Session& player) { return kept<std::map<i32, Study>>(player, "techs"); }

TechnologyInfoData dataOf(Session& player, i32 id) {
  const Subject& subject = SUBJECTS.at(id);
  const Study& study = studiesOf(player)[id];
  // A research that is due but not yet finished still shows 1 second, because 0 stands for no
  // research. Otherwise fractions are dropped: 2500 ms shows as 2.
  const i32 left =
      study.readyAt == 0 ? 0 : static_cast<i32>(std::max<i64>((study.readyAt - Clock::now()) / 1000, 1));
  // The costs are for one step and grow with the id: a step of technology 3 takes 3000 silver,
  // 2400 wood, 1800 food and 600 steel.
  return {.techID = id,
          .name = say(player, subject.name),
          .icon = id,
          .unlocked = player.number(RoleProperties::ROLEBASE_LEVEL) >= subject.level,
          .unlockDescription = say(player, "Unlocks at level {0} | 主公{0}级解锁", subject.level),
          .effectDescription = say(player, subject.effect),
          .investStep = study.steps,
          .totalInvestStep = STEPS,
          .researched = study.isDone,
          .totalResearchTime = SECONDS,
          .leftResearchTime = left,
          .investSilverCost = 1000 * id,
          .investWoodCost = 800 * id,
          .investFoodCost = 600 * id,
          .investSteelCost = 200 * id};
}

void tellTech(Session& player, i32 id) {
  player.send(GC_TECHNOLOGY_INFO_UPDATE, {.technology = dataOf(player, id)});
}

void finish(Session& player, i32 id) {
  // Replacing the whole study also puts readyAt back to 0, which ends the research. From finishDue
  // the key already exists, so the loop there keeps valid iterators.
  studiesOf(player)[id] = {.steps = STEPS, .isDone = true};
  tellTech(player, id);
  // The bonus is added up anew from the finished technologies, not raised by the latest one. With
  // 1 and 5 done, attack is 30 + 40 = 70.
  Hero::Bonus gain;
  for (const auto& [subject, study] : studiesOf(player)) {
    if (!study.isDone) continue;
    gain.atk += SUBJECTS.at(subject).gain.atk;
    gain.defence += SUBJECTS.at(subject).gain.defence;
    gain.troops += SUBJECTS.at(subject).gain.troops;
  }
  setBonusOfAll(player, "techs", gain);
  reportDeed(player, Deed::ResearchTechnology);
}

bool isUnderWay(Session& player, i32 id) { return studiesOf(player)[id].readyAt != 0; }

void finishDue(Session& player) {
  for (const auto& [id, study] : studiesOf(player))
    if (study.readyAt != 0 && study.readyAt <= Clock::now()) finish(player, id);
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_TECHNOLOGY_LIST, [](Session& player) {
    // Completes what fell due before the list is built, so the client sees it as researched.
    finishDue(player);
    List<TechnologyInfoData> techs;
    for (const auto& [id, subject] : SUBJECTS) techs.push_back(dataOf(player, id));
    player.send(GC_TECHNOLOGY_LIST, {.technologies = techs});
  });
  server.on(CG_TECHNOLOGY_INVEST, [](Session& player, i32 id) {
    if (!SUBJECTS.contains(id)) return;
    const TechnologyInfoData tech = dataOf(player, id);
    const List<BonusInfoData> costs = {{CapitalType::SILVER, tech.investSilverCost},
                                       {CapitalType::WOOD, tech.investWoodCost},
                                       {CapitalType::FOOD, tech.investFoodCost},
                                       {CapitalType::STEEL, tech.investSteelCost}};
    // The payment comes last in the condition, so a locked or fully invested technology costs
    // nothing.
    if (tech.unlocked != 0 && tech.investStep < STEPS && take(player, costs)) ++studiesOf(player)[id].steps;
    tellTech(player, id);
  });
  server.on(CG_TECHNOLOGY_RESEARCH, [](Session& player, i32 id) {
    Study& study = studiesOf(player)[id];
    if (study.steps < STEPS || study.isDone || study.readyAt != 0) return;
    study.readyAt = Clock::now() + SECONDS * 1000;
    tellTech(player, id);
    // The extra 100 ms let the timer fire after readyAt, since finishDue skips a study that is not
    // due yet.
    setTimeout(&player, SECONDS * 1000 + 100, [&player] { finishDue(player); });
  });
  server.on(CG_CLEAR_TECHNOLOGY_RESEARCH_CD, [](Session& player, i32 id) {
    if (isUnderWay(player, id) && take(player, {{CapitalType::GOLD, HURRY_PRICE}})) finish(player, id);
  });
  server.sells(
      PaidAction{"TECHNOLOGY_CD"},
      [](Session& player, const List<i32>& tech) {
        return isUnderWay(player, tech.at(0))
                   ? HURRY_PRICE
                   : refuse(player, "This research is not under way. | 该科技未在研究中。");
      },
      [](Session& player, const List<i32>& tech) { finish(player, tech[0]); });
}

}  // namespace realm
