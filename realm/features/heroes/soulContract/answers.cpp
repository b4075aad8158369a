// Soul contracts: each hero has three chains of seals, which are activated in order.
#include "game/model/capital_type.h"
#include "game/net/message/soulcontracts.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace SoulcontractsCGMessage;
using namespace SoulcontractsGCMessage;

// Keeps, for each hero, how many seals of each chain are active and which chain is in use, and
// turns the latter into a bonus. Activation pays for the next seal, raises the count and then goes
// through use, which sets the chain, has count rewrite the bonus and sends the refreshed panel.
// The records are stored by heroID, apart from the hero, so count can restore the bonus when a
// hero joins.
constexpr i32 SEALS = 6;

struct Chain {
  const char *name = nullptr, *effect = nullptr, *icon = nullptr;
  Hero::Bonus gain;  // per seal
  // Each chain fills just one of the three, so the sum is the number shown for {0}.
  i32 amount() const { return gain.atk + gain.defence + gain.troops; }
};
const std::map<i32, Chain> CHAINS = {
    {1, {"Azure Dragon | 青龙之契", "Attack +{0} | 攻击+{0}", "dragon", {.atk = 45}}},
    {2, {"Black Tortoise | 玄武之契", "Defence +{0} | 防御+{0}", "tortoise", {.defence = 40}}},
    {3, {"Vermilion Bird | 朱雀之契", "Troops +{0} | 兵力+{0}", "bird", {.troops = 180}}}};

struct Contracts {
  std::map<i32, i32> active;  // number of active seals, by chain
  // 0 means that no contract has been used yet, and count then leaves the hero alone.
  i32 inUse = 0;
};
Contracts& contractsOf(Session& player, i32 heroID) {
  return kept<std::map<i32, Contracts>>(player, "contracts")[heroID];
}

Text nameOf(Session& player, i32 seal) { return say(player, "Seal {0} | 第{0}重", seal); }
// Costs grow with the seal: seal 3 takes 60 crystals and 30 tokens, and the six seals of a chain
// take 420 and 210 together.
i32 stonesFor(i32 seal) { return 20 * seal; }
i32 tokensFor(i32 seal) { return 10 * seal; }

void sendContracts(Session& player, i32 heroID) {
  Contracts& his = contractsOf(player, heroID);
  List<SoulContractsQueueInfoData> queues;
  for (const auto& [id, chain] : CHAINS) {
    queues.push_back({.queueId = id,
                      .queueName = say(player, chain.name),
                      .queueDetail = say(player, chain.effect, chain.amount() * his.active[id])});
    // Seals open in order, so one count describes them: with 2 active, seals 1 and 2 are open.
    // Seals 3 and 6 are the key nodes.
    for (i32 seal = 1; seal <= SEALS; ++seal)
      queues.back().nodeInfos.push_back(
          {.nodeId = seal,
           .nodeName = nameOf(player, seal),
           .nodeOpen = seal <= his.active[id],
           .nodeType = seal % 3 == 0 ? SoulContractsNode::KEY_NODE : SoulContractsNode::PLAIN_NODE});
  }
  player.send(GC_REFRESH_SOUL_CONTRACTS,
              {.soulStone = static_cast<i32>(currencyOf(player, CapitalType::SOUL_CRYSTAL)),
               .awakeningToken = static_cast<i32>(currencyOf(player, CapitalType::WAKEN_TOKEN)),
               .currQueueId = his.inUse,
               .queueInfos = queues});
}

void count(Session& player, Hero& hero) {
  Contracts& his = contractsOf(player, hero.heroID);
  if (his.inUse == 0) return;
  // at() finds the chain because use accepts only chains with an active seal, and activation
  // checks the id before it counts one.
  const Chain& chain = CHAINS.at(his.inUse);
  const i32 seals = his.active[his.inUse];
  // The entry is assigned, not added to, so repeated calls do not pile up and a change of chain
  // drops the former gain. Four seals of chain 1 give 4 * 45 = 180 attack.
  hero.bonuses["contract"] = {chain.gain.atk * seals, chain.gain.defence * seals, chain.gain.troops * seals};
  hero.extra.set("soulQueueIcon", chain.icon);
  tellHero(player, hero);
}

void use(Session& player, i32 heroID, i32 id) {
  Hero* hero = findHero(player.role(), heroID);
  Contracts& his = contractsOf(player, heroID);
  if (!hero || his.active[id] == 0) return;
  his.inUse = id;
  count(player, *hero);
  sendContracts(player, heroID);
}

}  // namespace

ANSWERS {
  server.helps[119] = {
      "The seals of a contract are activated one after the other, with soul crystals and awakening tokens. | "
      "魂契节点须依次激活，消耗魂晶与觉醒令。",
      "A hero uses one contract at a time, and keeps the seals of the others. | "
      "同时只能使用一条魂契，其余魂契的进度将会保留。"};
  heroJoined().add(&server, count);
  server.on(CG_REQUEST_SOUL_CONTRACTS, sendContracts);
  server.on(CG_REQUEST_CHANGE_QUEUE, use);
  server.on(CG_REQUEST_ACTIVATE_PANEL, [](Session& player, i32 heroID, i32 id, i32 seal) {
    if (!CHAINS.contains(id)) return;
    // With 2 seals active, seal 2 shows as open, seal 3 can be activated, and seal 4 still waits
    // for the one before it.
    const i32 active = contractsOf(player, heroID).active[id];
    player.send(GC_REQUEST_ACTIVATE_PANEL,
                {.nodeName = say(player, CHAINS.at(id).name) + " · " + nameOf(player, seal),
                 .nodeDetail = say(player, CHAINS.at(id).effect, CHAINS.at(id).amount()),
                 .open = seal <= active,
                 .prepositionOpen = seal <= active + 1,
                 .canActivate = seal == active + 1,
                 .notActivateDetail = say(player, "Activate the seal before it first. | 请先激活前一节点"),
                 .soulTokenCost = stonesFor(seal),
                 .wakeTokenCost = tokensFor(seal)});
  });
  server.on(CG_REQUEST_ACTIVATE_NODE, [](Session& player, i32 heroID, i32 id, i32 seal) {
    Contracts& his = contractsOf(player, heroID);
    // The id is tested first, so an unknown chain gets no entry in active. The limit is needed as
    // well: once six seals are active, seal 7 would pass as the next one.
    if (!CHAINS.contains(id) || seal != his.active[id] + 1 || seal > SEALS) return;
    if (!take(player,
              {{CapitalType::SOUL_CRYSTAL, stonesFor(seal)}, {CapitalType::WAKEN_TOKEN, tokensFor(seal)}}))
      return;
    ++his.active[id];
    // The count must be raised before this call, since use refuses a chain without seals. A first
    // seal thus puts its chain in use, while a seal on another chain leaves the used one in place.
    use(player, heroID, his.inUse != 0 ? his.inUse : id);
  });
}

}  // namespace realm
