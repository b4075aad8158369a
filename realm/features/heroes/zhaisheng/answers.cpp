// Ascension: stars and their chart, the levels that they unlock, and rewards for the total number of stars.
#include <set>

#include <numeric>

#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/herozhuosheng.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HerozhuoshengCGMessage;
using namespace HerozhuoshengGCMessage;

// Raises heroes in two separate ways. Ascending buys stars, whose points wake nodes of a chart for
// attack; pearls raise the levels of twelve further nodes for troops. The two meet in collecting:
// each ascension leaves a star waiting, and collecting it yields pearls and counts towards the
// shared rewards. Requests that alter a hero's ascent change the record first, then call count,
// which rewrites the bonus and the marks, and then send the panel.
constexpr i32 NODES = 25, POINTS = 4, HIGHEST_STAR = 7, FEE = 100, LEVEL_NODES = 12, NODE_CAP = 5,
              PER_LEVEL = 6, LEVELS = 10, REWARDS = 7, RESET = 50, PEARLS = 10;
constexpr const char* QUALITIES[] = {"Wood | 木德", "Water | 水德", "Earth | 土德", "Fire | 火德",
                                     "Metal | 金德"};
constexpr const char* VIRTUES[LEVEL_NODES] = {
    "Valour | 勇",  "Ferocity | 猛", "Might | 威", "Wisdom | 智", "Counsel | 谋", "Strategy | 略",
    "Loyalty | 忠", "Honour | 义",   "Faith | 信", "Mercy | 仁",  "Virtue | 德",  "Harmony | 和"};

// Points and experience are derived from the stars, nodes and levels and not stored, so they
// cannot drift apart from them, and a reset just has to clear the nodes or levels.
struct Ascent {
  i32 star = 0, cards = 10;
  std::set<i32> active;
  std::array<i32, LEVEL_NODES> levels{};
  // Star 2 with 5 active nodes leaves 4 * 2 - 5 = 3 points. At the highest star there are 28,
  // enough for the 25 nodes.
  i32 points() const { return POINTS * star - static_cast<i32>(active.size()); }
  // One experience for each level of a node. Twelve nodes at their cap of 5 give 60, which is
  // exactly ten levels of 6, so these constants have to change together.
  i32 exp() const { return std::accumulate(levels.begin(), levels.end(), 0); }
};
struct Heights {
  std::map<i32, Ascent> ascents;  // by heroID
  // Stars wait until collectStars moves them to collected, which just grows and is what the
  // rewards look at. Pearls are shared by the player's heroes.
  i32 collected = 0, waiting = 0, pearls = 40;
  std::set<i32> claimed;
};
Heights& heightsOf(Session& player) { return kept<Heights>(player, "heights"); }
// A hero without a record gets a fresh one with star 0, so callers need no check.
Ascent& ascentOf(Session& player, i32 heroID) { return heightsOf(player).ascents[heroID]; }
Text headOf(i32 heroID) { return "head_" + std::to_string(heroID); }
// Nodes 0 to 2 are open from the start, 3 to 8 need star 1, 9 to 16 need star 3 and the rest need
// star 5.
i32 starFor(i32 node) { return node < 3 ? 0 : node < 9 ? 1 : node < 17 ? 3 : 5; }
// Nodes form groups of three, and a later one must stay behind the one before it. With levels 2,
// 1, 1 the second may rise and the third may not. The test for the first of a group also keeps
// node - 1 from falling below 0.
bool mayRaise(const Ascent& ascent, std::size_t node) {
  return node % 3 == 0 || ascent.levels[node - 1] > ascent.levels[node];
}
List<BonusInfoData> levelCost() { return {{CapitalType::SILVER, 3'000}}; }
// The argument is the number of the reward, not the stars that it needs: reward 3 needs 9 stars
// and pays 60 gold and 150 writs.
List<BonusInfoData> rewardFor(i32 stars) {
  return {{CapitalType::GOLD, 20 * stars}, {CapitalType::ASCENSION_WRIT, 50 * stars}};
}

// Updates the mark on the heroes that can ascend.
void markWhoMayRise(Session& player) {
  const bool canPay = currencyOf(player, CapitalType::ASCENSION_WRIT) >= FEE;
  for (Hero& hero : player.role().heroes) {
    const bool mayRise = canPay && hero.extra["zsOpen"] && ascentOf(player, hero.heroID).star < HIGHEST_STAR;
    // Heroes whose mark is already right are skipped, so the player is told just about those that
    // changed.
    if (hero.extra["zsRed"].toBool() == mayRise) continue;
    hero.extra.set("zsRed", mayRise);
    tellHero(player, hero);
  }
}

void count(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  const Ascent& ascent = ascentOf(player, heroID);
  hero->extra.set("zsStar", ascent.star);
  // The order is attack, defence, troops. Four active nodes and 7 levels give 120 attack and 700
  // troops. Assigning replaces the former values, so count can follow each change.
  hero->bonuses["ascension"] = {30 * static_cast<i32>(ascent.active.size()), 0, 100 * ascent.exp()};
  tellHero(player, *hero);
  // The other heroes need a look too, since paying for one ascension can leave too few writs for
  // theirs.
  markWhoMayRise(player);
}

void sendChart(Session& player, i32 heroID) {
  const Ascent& ascent = ascentOf(player, heroID);
  Of<GC_HERO_ZHUOSHENG_PANEL> chart{.heroId = heroID,
                                    .currStar = ascent.star,
                                    .currPoints = ascent.points(),
                                    .zsCan = 1,
                                    .zsNextStar = ascent.star + 1,
                                    .zsPoints = POINTS,
                                    .zsCurrCards = ascent.cards,
                                    .zsCards = 1,
                                    .zsCardIcon = headOf(heroID),
                                    .zsCurrencyId = CapitalType::ASCENSION_WRIT,
                                    .zsCurrencyCount = std::to_string(FEE)};
  // The qualities repeat every five nodes, so each has five of them. Node 7 gets quality 4, the
  // third name, and needs star 1; nodes 0, 8, 16 and 24 are of the second type.
  for (i32 id = 0; id < NODES; ++id)
    chart.nodeInfos.push_back({.nodeId = id,
                               .nodeName = say(player, QUALITIES[id % 5]),
                               .nodeTitle = say(player, "Key to Heaven | 天枢之位"),
                               .nodeDesc = say(player, "Attack +30 | 攻击+30"),
                               .nodeQuality = id % 5 + 2,
                               .nodeType = id % 8 == 0 ? 2 : 1,
                               .active = ascent.active.contains(id),
                               .activePoints = 1,
                               .unlock = ascent.star >= starFor(id),
                               .unlockDesc = say(player, "Unlocks at star {0} | {0}星解锁", starFor(id))});
  // Starts at 2 to match nodeQuality above, which is id % 5 + 2.
  for (i32 quality = 2; const char* name : QUALITIES)
    chart.qualityInfos.push_back(
        {.qualityId = quality++,
         .active = 0,
         .activeName = say(player, name),
         .activeEffectDesc = say(player, "Takes 2% less damage | 受到伤害-2%"),
         .activeConditionDesc = say(player, "With all five of its nodes | 激活全部五个节点")});
  // The factor 30 must agree with the one in count, which gives the actual bonus.
  chart.propertyInfos = {{.index = 0,
                          .propertyId = RoleProperties::HERO_ATK,
                          .propertyValue = "+" + std::to_string(30 * ascent.active.size())}};
  player.send(GC_HERO_ZHUOSHENG_PANEL, chart);
}

void sendLevels(Session& player, i32 heroID) {
  const Ascent& ascent = ascentOf(player, heroID);
  // 45 experience make level 7 with 3 of 6 towards the next. At level 10 the amount needed is sent
  // as 0.
  const i32 level = ascent.exp() / PER_LEVEL;
  Of<GC_HERO_ZHENSHENG_PANEL> panel{.heroId = heroID,
                                    .currLevel = level,
                                    .currExp = ascent.exp() % PER_LEVEL,
                                    .levelUpExp = level == LEVELS ? 0 : PER_LEVEL};
  auto troops = [&](i32 steps) { return say(player, "Troops +{0} | 兵力+{0}", 100 * steps); };
  for (std::size_t node = 0; node < ascent.levels.size(); ++node) {
    // A node at its cap has itself as the next level, so both troop texts are then the same.
    const i32 now = ascent.levels[node], next = std::min(now + 1, NODE_CAP);
    panel.nodeInfos.push_back(
        {.positionId = static_cast<i32>(node),
         .nodeName = say(player, VIRTUES[node]),
         .currLevel = now,
         .levelCap = now == NODE_CAP,
         .nextLevel = next,
         .beforeProp = troops(now),
         .afterProp = troops(next),
         .zsItemCurrCount = heightsOf(player).pearls,
         .zsItemNeedCount = 1,
         .zsItemIcon = "orb_6",
         .costCurrencyList = levelCost(),
         .extraInfo = writeJson(Value::table({{"name", say(player, "Pearl of Heaven | 天珠")}}))});
    // The first node of each group depends on no other, so it gets no condition.
    if (node % 3 != 0)
      panel.nodeInfos.back().conditionInfos = {
          {say(player, "{0} is at a higher level | {0}等级更高", say(player, VIRTUES[node - 1])),
           mayRaise(ascent, node)}};
  }
  for (i32 each = 1; each <= LEVELS; ++each)
    panel.levelInfos.push_back({each, say(player, "Tactic damage +{0}% | 战法伤害提高{0}%。", 2 * each)});
  player.send(GC_HERO_ZHENSHENG_PANEL, panel);
}

void sendPlatform(Session& player) {
  const Heights& heights = heightsOf(player);
  Of<GC_LAN_XING_TAI_PANEL> panel{heights.collected, heights.waiting};
  for (const Hero& hero : player.role().heroes) {
    const Figure& figure = *findFigure(hero.heroID);
    const Ascent& ascent = ascentOf(player, hero.heroID);
    // Heroes without zsOpen are left out of the list.
    if (hero.extra["zsOpen"])
      panel.zsInfos.push_back({.heroId = hero.heroID,
                               .heroName = say(player, figure.name),
                               .headIcon = headOf(hero.heroID),
                               .zhuoShengStar = ascent.star,
                               .zhenShengLevel = ascent.exp() / PER_LEVEL,
                               .tag = figure.force});
  }
  // Reward n needs n * n stars, from 1 up to 49. Claimed is tested before reached, as a claimed
  // reward stays reached.
  for (i32 id = 1; id <= REWARDS; ++id)
    panel.starRewardInfos.push_back({.rewardId = id,
                                     .star = id * id,
                                     .rewardState = heights.claimed.contains(id)   ? 3
                                                    : heights.collected >= id * id ? 2
                                                                                   : 1,
                                     .rewards = rewardFor(id)});
  player.send(GC_LAN_XING_TAI_PANEL, panel);
}

void ascend(Session& player, i32 heroID) {
  Ascent& ascent = ascentOf(player, heroID);
  // The star is tested before the payment, so nothing is paid at the highest star.
  if (ascent.star == HIGHEST_STAR || !take(player, {{CapitalType::ASCENSION_WRIT, FEE}})) return;
  ++ascent.star;
  --ascent.cards;
  // The star counts for the hero at once, but for the rewards and pearls not until the player
  // collects it.
  ++heightsOf(player).waiting;
  count(player, heroID);
  sendChart(player, heroID);
}

void raiseNode(Session& player, i32 heroID, i32 position) {
  Ascent& ascent = ascentOf(player, heroID);
  const auto node = static_cast<std::size_t>(position);
  // at() throws when the position is outside the twelve nodes; a negative one becomes a huge
  // number through the cast. After this check the plain index below stays in range.
  if (ascent.levels.at(node) == NODE_CAP || !mayRaise(ascent, node))
    return tell(player, "This node cannot be upgraded now. | 该节点暂不可提升。");
  // Tested before the silver is taken, so a player without pearls loses none.
  if (heightsOf(player).pearls == 0)
    return tell(player, "Collect the stars of your ascensions for more pearls. | 天珠不足，请先收取星芒。");
  if (!take(player, levelCost())) return;
  --heightsOf(player).pearls;
  ++ascent.levels[node];
  count(player, heroID);
  sendLevels(player, heroID);
}

void collectStars(Session& player) {
  Heights& heights = heightsOf(player);
  // The waiting stars are set to 0 as they are read, so a repeated request adds nothing. Three
  // stars bring 30 pearls.
  const i32 stars = std::exchange(heights.waiting, 0);
  heights.collected += stars;
  heights.pearls += PEARLS * stars;
  if (stars > 0) tell(player, "Pearls of Heaven +{0} | 天珠+{0}", PEARLS * stars);
  sendPlatform(player);
}

}  // namespace

ANSWERS {
  server.helps[168] = {
      "Each star gives points, and each point wakes a node of the chart. | "
      "每升一星可获得点数，用于激活星盘节点。"};
  server.helps[170] = {"Upgrade the nodes from the centre outwards. | 由内向外依次提升节点。",
                       "Each star that you collect brings Pearls of Heaven. | 每收取一颗星芒，可获得天珠。"};
  server.helps[171] = {
      "Every star of an ascension can be collected here. | 武将每升一星，即可在此收取星芒。"};
  server.entered.add(&server, markWhoMayRise);
  heroJoined().add(&server, [](Session& player, Hero& hero) {
    // At joining, the bonus comes back from the record kept under the hero's id.
    if (hero.extra["zsOpen"]) count(player, hero.heroID);
  });
  server.on(CG_HERO_ZHUOSHENG_PANEL, sendChart);
  server.on(CG_ZHUO_SHENG, ascend);
  server.on(CG_ZHUO_SHENG_ACTIVE_NODE, [](Session& player, i32 heroID, i32 node) {
    Ascent& ascent = ascentOf(player, heroID);
    if (ascent.points() < 1 || ascent.star < starFor(node))
      return tell(player, "Ascend first, to gain points. | 点数不足，请先升星。");
    // No point is deducted here, because points() counts the active nodes. Waking a node twice
    // thus costs nothing more.
    ascent.active.insert(node);
    count(player, heroID);
    sendChart(player, heroID);
  });
  server.sells(ConsumeType::HERO_ZHUOSHENG_RESET, RESET, [](Session& player, const List<i32>& hero) {
    // Clearing the nodes gives their points back, and the star stays. at() throws on an empty
    // order, so the plain index below is reached with a hero present.
    ascentOf(player, hero.at(0)).active.clear();
    count(player, hero[0]);
    sendChart(player, hero[0]);
  });
  server.on(CG_ZHUO_SHENG_BAG, [](Session& player) {
    List<HeroZhuoShengItemMsgData> cards;
    // The list has one kind of card for each hero with zsOpen, with the hero's own id as the
    // template.
    for (const Hero& hero : player.role().heroes) {
      const Text name = say(player, findFigure(hero.heroID)->name);
      if (hero.extra["zsOpen"])
        cards.push_back({.cardTemplateId = hero.heroID,
                         .cardCount = ascentOf(player, hero.heroID).cards,
                         .cardIcon = headOf(hero.heroID),
                         .cardName = say(player, "Order of {0} | {0}令", name),
                         .bagId = BagKind::BAG,
                         .heroName = name,
                         .heroId = hero.heroID});
    }
    player.send(GC_ZHUO_SHENG_BAG, {cards});
  });

  server.on(CG_HERO_ZHENSHENG_PANEL, sendLevels);
  server.on(CG_HERO_ZHENSHENG_NODE_LEVEL_UP, raiseNode);
  server.sells(ConsumeType::HERO_ZHENSHENG_RESET, RESET, [](Session& player, const List<i32>& hero) {
    Ascent& ascent = ascentOf(player, hero.at(0));
    // Must come before the levels are cleared, as exp() is their sum. One pearl returns for each
    // level; the silver does not.
    heightsOf(player).pearls += ascent.exp();
    ascent.levels = {};
    count(player, hero[0]);
    sendLevels(player, hero[0]);
  });

  server.on(CG_LAN_XING_TAI_PANEL, sendPlatform);
  server.on(CG_RECEIVE_LAN_XING_STAR, collectStars);
  server.on(CG_RECEIVE_LAN_XING_REWARDS, [](Session& player, i32 id) {
    // The claim is recorded last, once the id and the stars have passed, and insert fails for a
    // reward already claimed. The panel is sent in either case.
    if (id >= 1 && id <= REWARDS && heightsOf(player).collected >= id * id &&
        heightsOf(player).claimed.insert(id).second)
      reward(player, rewardFor(id));
    sendPlatform(player);
  });
}

}  // namespace realm
