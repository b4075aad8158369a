// The player's wagon.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/wagon.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace WagonCGMessage;

constexpr i32 STEPS = 8;
// A skill's gain is a flat amount that does not grow with the wagon's level. Skills are numbered
// from 1, so skill n is SKILLS[n - 1].
constexpr struct {
  const char *name = nullptr, *desc = nullptr;
  Hero::Bonus gain;
} SKILLS[] = {{"Charge | 冲阵", "Attack of all your heroes +120. | 全体武将攻击+120。", {.atk = 120}},
              {"Iron Wall | 铁壁", "Defence of all your heroes +90. | 全体武将防御+90。", {.defence = 90}},
              {"War Drums | 擂鼓", "Troops of all your heroes +360. | 全体武将兵力+360。", {.troops = 360}}};

struct Wagon {
  i32 level = 1, step = 0, skill = 1;
  bool isOn = false;
  List<BonusInfoData> costs() const {
    return {{.bonusType = CapitalType::STEEL, .bonusValue = 30 * level},
            {.bonusType = CapitalType::PURIFIED_STEEL, .bonusValue = 5 * level}};
  }
  Hero::Bonus gain() const { return {.atk = 60 * level, .defence = 40 * level, .troops = 200 * level}; }
};
constexpr Wagon BEGUN{.level = 3, .step = 1, .isOn = true};

Wagon& wagonOf(Session& player) { return keptFrom(player, "wagon", BEGUN); }

// It helps the heroes only while it is at war.
void countWagon(Session& player) {
  // The sum remains zero while the wagon is off and is still passed to setBonusOfAll, so switching
  // the wagon off takes the same path as any other change.
  const Wagon& wagon = wagonOf(player);
  Hero::Bonus sum;
  // A wagon of level 3 at war with skill 1 gives attack 60 * 3 + 120 = 300, defence 120 and troops
  // 600.
  if (wagon.isOn)
    for (const Hero::Bonus& gain : {wagon.gain(), SKILLS[wagon.skill - 1].gain}) {
      sum.atk += gain.atk;
      sum.defence += gain.defence;
      sum.troops += gain.troops;
    }
  setBonusOfAll(player, "wagon", sum);
}

void showWagon(Session& player, i32 critic) {
  const Wagon& wagon = wagonOf(player);
  const Hero::Bonus gain = wagon.gain();
  // The bonus is counted again before the panel is sent, so a handler that changes the wagon only
  // has to call showWagon.
  countWagon(player);
  List<WagonSkillInfoData> skills;
  // The chosen skill comes first and then appears again in its numbered place: with skill 2 the
  // list is 2, 1, 2, 3, and both entries of 2 are marked as selected.
  for (i32 n : {wagon.skill, 1, 2, 3})
    skills.push_back({.skillIcon = "skill_" + std::to_string(n),
                      .skillName = say(player, SKILLS[n - 1].name),
                      .skillDesc = say(player, SKILLS[n - 1].desc),
                      .selectedSkill = n == wagon.skill});
  player.send(WagonGCMessage::GC_WAGON_PANEL,
              {.wagonState = WagonState::BUILT,
               .wagonIcon = say(player, "1_en | 1"),
               .wagonLevel = wagon.level,
               .maxStep = STEPS,
               .curStep = wagon.step,
               .wagonSkillInfoes = skills,
               .wagonExProps = {.attack = gain.atk, .defense = gain.defence, .hp = gain.troops},
               .costs = wagon.costs(),
               .critic = critic,
               .wagonOn = wagon.isOn});
}

void improve(Session& player) {
  Wagon& wagon = wagonOf(player);
  // The price follows the level before the work: 90 steel and 15 purified steel at level 3. If it
  // cannot be taken, neither the wagon nor the panel changes.
  if (!take(player, wagon.costs())) return;
  const i32 critic = luckyStroke();
  wagon.step += critic;
  // The level must be raised before the remainder is taken. At step 7 a stroke of 3 makes 10,
  // which adds one level and leaves step 2. A stroke is at most 3, so one call adds at most one
  // level.
  wagon.level += wagon.step / STEPS;
  wagon.step %= STEPS;
  showWagon(player, critic);
}

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) { countWagon(player); });
  server.on(CG_WAGON_PANEL, [](Session& player) { showWagon(player, 0); });
  server.on(CG_WAGON_OPERATE, improve);
  server.on(CG_WAGON_ON, [](Session& player) {
    // The request carries no wanted state, so each one flips the switch.
    wagonOf(player).isOn = !wagonOf(player).isOn;
    showWagon(player, 0);
  });
  server.on(CG_WAGON_SKILL_SELECT, [](Session& player, i32, i32 level) {
    // The number comes from the client. Clamping it to 1 to 3 keeps every later SKILLS[skill - 1]
    // inside the table.
    wagonOf(player).skill = std::clamp(level, 1, static_cast<i32>(std::size(SKILLS)));
    showWagon(player, 0);
  });
  server.helps[11] = {
      "A wagon that is sent to war strengthens all your heroes. | 战车出战后，全体武将获得属性加成。",
      "Eight steps of work raise it by a level. | 每改良八次，战车提升一级。"};
  server.helps[31] = {"While it is on campaign, the wagon cannot be improved. | 战车征战期间无法改良。"};
}

}  // namespace realm
