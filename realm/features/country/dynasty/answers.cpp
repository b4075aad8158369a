/*
 * Answers the requests about a player's dynasty: its panel, declaration, short name and the wars
 * that raise its level. What changes is kept in one Dynasty per player, and the handlers that
 * alter it then send the whole panel again through showDynasty. A war starts on request and is
 * closed by endWar, which the server watches, so its end needs no request. The experience on the
 * panel is not stored but worked out from the number of wars won.
 */
#include "game/net/message/dynasty.h"
#include "game/net/message/world.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/social/mail/letters.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace DynastyCGMessage;

constexpr i32 RENAMING_GOLD = 50, WAR_TIME = 600, MILESTONE = 3000;
// One war for each experience milestone of a level.
constexpr const char* WARS[] = {"The West | 平定西陲", "The Plain | 逐鹿中原", "All under Heaven | 一统天下"};
// Three wars of 3,000 make 9,000 for a level. A war added to WARS raises this, the milestones and
// the point of levelling up together.
constexpr i32 LEVEL_EXP = std::ssize(WARS) * MILESTONE;

struct Dynasty {
  Text shortName, declaration;
  bool wasRenamed = false, isAtWar = false;
  // Between calls won runs from 0 to 2, because endWar turns the third win into a new level.
  i32 level = 2, won = 1;  // won: number of wars won on this level
  Wait war;
};
Dynasty& dynastyOf(Session& player) { return kept<Dynasty>(player, "dynasty"); }

void showDynasty(Session& player) {
  const Dynasty& dynasty = dynastyOf(player);
  const i32 own = player.role().info.country;
  constexpr const char* SIGNS[] = {"Wei | 魏", "Han | 汉", "Wu | 吴"};
  constexpr const char* NAMES[] = {"Great Wei | 大魏", "Great Han | 大汉", "Great Wu | 大吴"};
  constexpr const char* ERAS[] = {"Huangchu | 黄初", "Zhangwu | 章武", "Huanglong | 黄龙"};
  // The arrays above start at 0 and countries at 1. A country outside 1 to 3 is clamped, so the
  // lookups stay in range.
  const i32 home = std::clamp(own, 1, 3) - 1;
  List<DynastyExpInfoModelData> rivals;
  for (i32 country = 1; country <= 3; ++country)
    if (country != own)
      rivals.push_back({.countryType = country,
                        .shortName = say(player, SIGNS[country - 1]),
                        .name = say(player, NAMES[country - 1]),
                        .currExp = 1500 * country + 900,
                        .maxExp = LEVEL_EXP});
  List<DynastyNodeModelData> milestones;
  for (const char* war : WARS) {
    // Read before push_back, so it is the index of the war being added.
    const auto place = static_cast<i32>(milestones.size());
    // State 2 is a war won, 1 the war being fought, 0 one still to come. With one win and a war
    // running, the three states are 2, 1, 0.
    milestones.push_back({.exp = MILESTONE * (place + 1),
                          .state = place < dynasty.won ? 2 : place == dynasty.won && dynasty.isAtWar,
                          .name = say(player, war)});
  }
  // The dynasty stands at the milestone of its next war: one win gives 3,000 * 2 = 6,000, two wins
  // give the full 9,000.
  player.send(
      GC_DYNASTY_PANEL,
      {.shortName = dynasty.shortName.empty() ? say(player, SIGNS[home]) : dynasty.shortName,
       .kingName = kingOf(player).name,
       .kingIcon = kingOf(player).icon,
       .history = say(player,
                      "Proclaimed in the first year of {0}, after the lords had three times begged their "
                      "king to take the throne. | {0}元年，群臣三度劝进，遂登坛即位，昭告天下。",
                      say(player, ERAS[home])),
       .declaration = dynasty.declaration,
       .currExp = MILESTONE * (dynasty.won + 1),
       .maxExp = LEVEL_EXP,
       .nodes = milestones,
       .expInfos = rivals,
       .dynastyLv = dynasty.level,
       .countDown = dynasty.war.left(player),
       .authority = 1});
}

void endWar(Session& player) {
  Dynasty& dynasty = dynastyOf(player);
  if (!dynasty.isAtWar || !dynasty.war.isOver(player)) return;
  // Cleared before the letter goes out, so later calls stop at the check above and the spoils are
  // sent once for each war.
  dynasty.isAtWar = false;
  // From the initial one win, the next war gives 2 and the one after gives 3, which starts level 3
  // with no wins.
  if (++dynasty.won == std::ssize(WARS)) {
    dynasty.won = 0;
    ++dynasty.level;
  }
  sendLetter(player, "The dynasty has won its war | 王朝任务已完成",
             "The whole kingdom has answered its king's call. This is every lord's share of the spoils. | "
             "全国响应国王号召，王朝任务告捷。这是每位主公应得的战利品。",
             {{CapitalType::SILVER, 10'000}});
  showDynasty(player);
}

i32 priceOfName(Session& player) { return dynastyOf(player).wasRenamed ? RENAMING_GOLD : 0; }

}  // namespace

ANSWERS {
  server.on(CG_DYNASTY_PANEL, [](Session& player) {
    showDynasty(player);
    player.send(
        GC_COUNTRY_HELP_DESC,
        {.desc = {
             say(player,
                 "At each milestone of its experience the king may start the dynasty's mission: a war on a "
                 "map of its own. | 王朝经验每到一个节点，国王即可开启王朝任务，在专属地图上作战。")}});
  });
  server.on(CG_DYNASTY_CHANGE_DECLARATION, [](Session& player, const Text& declaration) {
    dynastyOf(player).declaration = declaration;
    showDynasty(player);
  });
  server.on(CG_DYNASTY_CHANGE_SHORT_NAME_PANEL, [](Session& player) {
    player.send(GC_DYNASTY_CHANGE_SHORT_NAME_PANEL, {.gold = priceOfName(player), .maxGold = RENAMING_GOLD});
  });
  server.on(CG_DYNASTY_CHANGE_SHORT_NAME, [](Session& player, const Text& name) {
    // The price must be taken before wasRenamed is set, since the first name costs 0 and later
    // ones 50 gold. If the payment fails, the name stays and no panel is sent.
    if (!take(player, {{CapitalType::GOLD, priceOfName(player)}})) return;
    dynastyOf(player).shortName = name;
    dynastyOf(player).wasRenamed = true;
    showDynasty(player);
  });
  server.on(ActivityCGMessage::CG_COUNTRY_UPGRADE, [](Session& player) {
    // The clock is set only when no war was running, so a repeated request cannot extend the 600
    // seconds.
    if (!std::exchange(dynastyOf(player).isAtWar, true)) dynastyOf(player).war.set(player, WAR_TIME);
    showDynasty(player);
  });
  watch(server, endWar);
}

}  // namespace realm
