// The lord's wagon.
#include "engine/codec/json.h"
#include "game/net/message/wagon.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace WagonCGMessage;

constexpr i32 STEPS = 8;
constexpr std::pair<const char*, const char*> SKILLS[] = {
    {"Charge | 冲阵", "The first row loses 8% at once. | 开战时敌方首排损失8%兵力。"},
    {"Iron Wall | 铁壁", "Your troops take 6% less damage. | 我方受到的伤害降低6%。"},
    {"War Drums | 擂鼓", "Your troops deal 6% more damage. | 我方造成的伤害提高6%。"}};

struct Wagon {
  i32 level = 3, step = 1, skill = 1;
  bool isOn = true;
  List<BonusInfoData> costs() const { return {{STEEL, 30 * level, {}}, {PURIFIED_STEEL, 5 * level, {}}}; }
};

Wagon& wagonOf(Session& player) { return kept<Wagon>(player, "wagon"); }

void showWagon(Session& player, i32 critic) {
  const Wagon& wagon = wagonOf(player);
  List<WagonSkillInfoData> skills;
  for (i32 n : {wagon.skill, 1, 2, 3})
    skills.push_back({"skill_" + std::to_string(n),
                      say(player, SKILLS[n - 1].first),
                      say(player, SKILLS[n - 1].second),
                      n == wagon.skill,
                      {}});
  player.send(WagonGCMessage::GC_WAGON_PANEL,
              {.wagonState = 2,
               .wagonIcon = say(player, "1_en | 1"),
               .wagonLevel = wagon.level,
               .maxStep = STEPS,
               .curStep = wagon.step,
               .wagonSkillInfoes = skills,
               .wagonExProps = {60 * wagon.level, 40 * wagon.level, 200 * wagon.level, {}},
               .costs = wagon.costs(),
               .critic = critic,
               .wagonOn = wagon.isOn});
}

void improve(Session& player) {
  Wagon& wagon = wagonOf(player);
  if (!take(player, wagon.costs())) return;
  const i32 critic = luckyStroke();
  wagon.step += critic;
  wagon.level += wagon.step / STEPS;
  wagon.step %= STEPS;
  showWagon(player, critic);
}

}  // namespace

ANSWERS {
  server.on(CG_WAGON_PANEL, [](Session& player) { showWagon(player, 0); });
  server.on(CG_WAGON_OPERATE, improve);
  server.on(CG_WAGON_ON, [](Session& player) {
    wagonOf(player).isOn = !wagonOf(player).isOn;
    showWagon(player, 0);
  });
  server.on(CG_WAGON_SKILL_SELECT, [](Session& player, i32, i32 level) {
    wagonOf(player).skill = std::clamp(level, 1, static_cast<i32>(std::size(SKILLS)));
    showWagon(player, 0);
  });
  server.helps[11] = {
      "A wagon that is sent to war strengthens all your heroes. | 战车出战后，全体武将获得属性加成。",
      "Eight steps of work raise it by a level. | 每改良八次，战车提升一级。"};
  server.helps[31] = {"While it conquers, the wagon cannot be improved. | 战车征战期间无法改良。"};
}

}  // namespace realm
