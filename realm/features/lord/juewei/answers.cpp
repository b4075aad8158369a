// Honorary titles: five tiers of fifteen levels, the salary, and the number of enemies killed.
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/honorarytitle.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace HonorarytitleCGMessage;
using namespace HonorarytitleGCMessage;
using namespace RoleProperties;

// Derives a lord's rank in the peerage from the level, gives the matching bonus to the heroes,
// pays a daily stipend and turns won battles into experience. The tier is not stored but computed
// from ROLEBASE_LEVEL whenever it is needed. Only the stipend claim and the number of kills
// already paid are kept, both for the day. Each reported deed leads to countSlain, which pays just
// the difference since its last call.
constexpr i32 FIRST_LEVEL = 241, LEVELS_OF_TIER = 15;
constexpr i32 SLAIN_IN_A_BATTLE = 800, MOST_SLAIN = 50'000, SLAIN_FOR_EXPERIENCE = 100;
const List<const char*> TIERS = {"Knight | 士", "Grandee | 大夫", "Councillor | 上大夫", "Minister | 卿",
                                 "Marquis | 上卿"};

// Levels 241 to 255 give tier 1, 256 gives tier 2, and from 301 on it stays at 5. Levels below 241
// are also clamped to 1, so callers that must tell them apart compare with FIRST_LEVEL themselves,
// as sealOf and confer do.
i32 tierOf(i32 level) {
  return std::clamp((level - FIRST_LEVEL) / LEVELS_OF_TIER + 1, 1, static_cast<i32>(TIERS.size()));
}
i32 sealOf(i32 level) { return level < FIRST_LEVEL ? 0 : tierOf(level); }
Hero::Bonus privilegesOf(i32 tier) { return {.atk = 80 * tier, .defence = 50 * tier, .troops = 600 * tier}; }

void confer(Session& player) {
  if (const i32 level = player.number(ROLEBASE_LEVEL); level >= FIRST_LEVEL)
    setBonusOfAll(player, "peerage", privilegesOf(tierOf(level)));
}

List<BonusInfoData> stipend() { return {{CapitalType::SILVER, 20'000}, {CapitalType::FOOD, 30'000}}; }
bool& isStipendClaimed(Session& player) { return keptToday<bool>(player, "stipend"); }

i32 slainToday(Session& player) {
  // The limit is reached with the 63rd victory: 62 give 49,600, and 63 would give 50,400.
  return std::min(SLAIN_IN_A_BATTLE * deedsToday(player, Deed::WinBattle), MOST_SLAIN);
}

// Gives experience for the enemies killed since the last call.
void countSlain(Session& player) {
  i32& paid = keptToday<i32>(player, "slain");
  // The exchange stores the new total and returns the old one, so no kill is paid twice. A second
  // victory gives 1600 - 800 = 800 kills, or 8 experience; the 63rd adds only 400, or 4.
  const i32 slain = slainToday(player), more = slain - std::exchange(paid, slain);
  // Other deeds also lead here, as do victories beyond the limit, and neither adds kills.
  if (more == 0) return;
  player.set(ROLEBASE_HONORARY_TITLE_ALREADY_KILL, std::to_string(slain));
  giveCurrency(player, CapitalType::EXP, more / SLAIN_FOR_EXPERIENCE);
}

void sendPanel(Session& player, i32 asked) {
  const i32 level = player.number(ROLEBASE_LEVEL), next = level + 1;
  // A number from 1 to 5 shows that tier, and any other shows the lord's own. Tier 3 starts at 241
  // + 2 * 15 = 271.
  const i32 tier = asked > 0 && asked <= std::ssize(TIERS) ? asked : tierOf(level),
            from = FIRST_LEVEL + (tier - 1) * LEVELS_OF_TIER;
  Of<GC_HONORARY_TITLE_PANEL> panel{
      .nowLevel = level,
      .nowLevelIcon = sealOf(level),
      .nextLevel = next,
      .nextLevelIcon = sealOf(next),
      .honoraryTitleLevelId = tier,
      .honoraryTitleLevelIcon = tier,
      .honoraryTitleLevlName = say(player, TIERS[tier - 1]),
      .honoraryTitleLevlDetail = say(player, "Conferred from level {0}. | 主公{0}级起授予。", from),
      .achieve = level >= from};
  for (i32 id = 1; const char* name : TIERS) {
    panel.levelList.push_back({.levelId = id, .name = say(player, name), .color = std::to_string(id)});
    ++id;
  }
  const Hero::Bonus gain = privilegesOf(tier);
  panel.segmentAttributeList = {
      {say(player, "Attack of all heroes +{0} | 全体武将攻击+{0}", gain.atk), panel.achieve},
      {say(player, "Defence of all heroes +{0} | 全体武将防御+{0}", gain.defence), panel.achieve},
      {say(player, "Troops of all heroes +{0} | 全体武将兵力+{0}", gain.troops), panel.achieve}};
  player.send(GC_HONORARY_TITLE_PANEL, panel);
}

}  // namespace

ANSWERS {
  server.helps[126] = {
      "From level 241 on a lord rises through the ranks of the peerage. | 主公241级起晋升爵位。",
      "Each tier brings privileges and a daily stipend. | 每阶爵位都有特权与每日爵禄。"};
  server.on(CG_HONORARY_TITLE_PANEL, sendPanel);
  watch(server, confer);
  server.on(CG_ENEMY_KILLING_EXP, [](Session& player) {
    player.set(ROLEBASE_HONORARY_TITLE_ALREADY_KILL, std::to_string(slainToday(player)));
    player.set(ROLEBASE_HONORARY_TITLE_MAX_KILL, std::to_string(MOST_SLAIN));
    player.send(GC_ENEMY_KILLING_EXP,
                {.detail = say(player, "Every {0} kills earn 1 experience. | 每杀敌{0}可获得1点经验。",
                               SLAIN_FOR_EXPERIENCE)});
  });
  deedReported().add(&server, countSlain);
  server.on(CG_KNIGHTLY_FOOD_TOWN, [](Session& player) {
    player.send(GC_KNIGHTLY_FOOD_TOWN, {stipend(), isStipendClaimed(player) ? 2 : 1});
  });
  server.on(CG_KNIGHTLY_FOOD_TOWN_GET, [](Session& player) {
    // The flag is set in the same step that reads it, so only the first request of the day is
    // paid.
    if (!std::exchange(isStipendClaimed(player), true)) reward(player, stipend());
  });
}

}  // namespace realm
