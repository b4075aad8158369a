// Fight souls: six suits of six pieces. They can be worn, strengthened, refined, decomposed and bought.
#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "game/net/message/fightsoul.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace FightsoulCGMessage;
using namespace FightsoulGCMessage;
using Attributes = List<AttributeInfoMsgData>;

// PROGRESS is a multiple of TOKEN_COST, and strengthen relies on that to land exactly on 0.
// BEST_ROLL is both the top of a random draw and the maximum shown to the client.
constexpr i32 TYPES = 6, FRAGMENTS = 1003, HIGHEST_LEVEL = 10, BEST_ROLL = 5, PROGRESS = 20, TOKEN_COST = 10;
// Refining costs WASH_PRICE plus LOCK_PRICE for each attribute that is kept. The two piece counts
// are the thresholds for the basic and the full effect of a suit, and the help text in ANSWERS
// repeats them in words.
constexpr i32 WASH_PRICE = 20, LOCK_PRICE = 10, PRIMARY_PIECES = 2, SENIOR_PIECES = 4;
constexpr std::size_t PAGE = 10;
const List<const char*> TYPE_NAMES = {"Sky | 天",   "Earth | 地", "Wind | 风",
                                      "Cloud | 云", "Sun | 日",   "Moon | 月"};
const List<const char*> SUITS = {"Wolf | 贪狼",    "Bear | 熊罴",  "Tiger | 白虎",
                                 "Phoenix | 朱雀", "Qilin | 麒麟", "Dragon | 青龙"};
// The order matters: position n names the value at position n of Soul::rolls, so there must be as
// many names as rolls.
const List<const char*> ROLLED = {"Critical | 暴击", "Dodge | 闪避", "Block | 格挡", "Pierce | 破甲"};

// Types and suits are numbered from 1, while the lists start at 0, hence the shift.
Text nameIn(Session& player, const List<const char*>& names, i32 from1) {
  return say(player, names.at(from1 - 1));
}
// Two neighbouring suits share a quality through integer division: suits 1 and 2 give 1, 3 and 4
// give 2, 5 and 6 give 3. The shop handlers reverse this with 2 * quality - 1 and 2 * quality.
i32 qualityOf(i32 suit) { return (suit + 1) / 2; }
// Price in fragments: 40, 80 or 120 by quality. Taking a soul apart returns half of it.
i32 priceOf(i32 suit) { return 40 * qualityOf(suit); }
i32 defenceFrom(i32 suit) { return 50 * suit; }  // the bonus of the first effect
AttributeInfoMsgData gain(Session& player, const char* name, i32 amount) {
  return {say(player, name), " +" + std::to_string(amount)};
}

// One piece that a player owns. Store and wareOf fill it by position as {suit, type}, so these two
// fields must stay first and in this order.
struct Soul {
  // A wearer of 0 means that the soul is spare; any other value is the id of the hero who wears
  // it.
  i32 suit = 1, type = 1, level = 1, progress = 0, wearer = 0;
  bool isLocked = false;
  // The offered values wait for the player's answer after refining. All zeros mean that no offer
  // is open, which works because real rolls start at 1.
  std::array<i32, 4> rolls{1, 2, 1, 3}, offered{};

  // Packs suit and type into one number, so suit 3 with type 5 becomes 35. wareOf unpacks it
  // again, which holds as long as types stay below 10.
  i32 kind() const { return 10 * suit + type; }
  // The one figure behind both base attributes: attack equals it and troops are four times as
  // much. Suit 6 at level 1 gives 20 * 3 + 10 = 70 attack and 280 troops.
  i32 might() const { return 20 * qualityOf(suit) + 10 * level; }
  Text name(Session& player) const {
    return nameIn(player, SUITS, suit) + "·" + nameIn(player, TYPE_NAMES, type);
  }
  Attributes base(Session& player) const {
    return {gain(player, "Attack | 攻击", might()), gain(player, "Troops | 兵力", 4 * might())};
  }
};

// All souls of one player, with the fragments that pay for new ones.
struct Store {
  // A new store starts with the six types of suits 1, 3 and 6, one suit of each quality, which
  // makes 18 souls.
  Store() {
    for (i32 suit : {1, 3, 6})
      for (i32 type = 1; type <= TYPES; ++type) add({suit, type});
  }
  // The counter only grows, so the id of a soul that was taken apart is not given out again. Ids
  // are text, therefore the map sorts "10" before "2".
  void add(const Soul& soul) { souls[std::to_string(++lastId)] = soul; }
  std::map<Text, Soul> souls;
  i32 lastId = 0, fragments = 200;
};
Store& storeOf(Session& player) { return kept<Store>(player, "souls"); }

// Returns a request handler that runs only when the player owns the soul.
template <class... More>
auto withSoul(void (*answer)(Session&, const Text&, Soul&, More...)) {
  // Looks the soul up at each request and drops the request silently if the id is unknown. The
  // handler gets a reference into the map, so its changes are kept, but the reference dies when
  // the soul is erased.
  return [answer](Session& player, const Text& id, More... more) {
    if (auto found = storeOf(player).souls.find(id); found != storeOf(player).souls.end())
      answer(player, id, found->second, more...);
  };
}

// Turns the four rolls into whichever attribute message the caller names. The requires checks fill
// the additional fields only for message types that have them, so one function serves the panel,
// the warehouse and the refining messages.
template <class Attribute>
List<Attribute> rolled(Session& player, const std::array<i32, 4>& rolls) {
  List<Attribute> attributes(rolls.size());
  for (std::size_t at = 0; at < rolls.size(); ++at) {
    Attribute& attribute = attributes[at];
    attribute.propertyKey = say(player, ROLLED[at]);
    attribute.propertyValue = " +" + std::to_string(rolls[at]) + "%";
    if constexpr (requires { attribute.nowLevel; })
      attribute.nowLevel = rolls[at], attribute.maxLevel = BEST_ROLL;
    // The id is the position of the roll, counted from 0. refine compares the locked numbers from
    // the client with the same positions.
    if constexpr (requires { attribute.lock; }) attribute.randomAttributeId = static_cast<i32>(at);
  }
  return attributes;
}

// Describes a suit regardless of who wears it; callers add whether its effects are achieved. Suit
// 6 grants 50 * 6 = 300 defence as its basic effect and names 3 * 6 = 18% in its full one.
SuitDetailInfoMsgData suitOf(Session& player, i32 suit) {
  auto condition = [&](i32 pieces) { return say(player, "Wear {0} of a set | 穿戴同套{0}件", pieces); };
  return {.name = nameIn(player, SUITS, suit),
          .icon = std::to_string(suit),
          .quality = qualityOf(suit),
          .primaryEffectCondition = condition(PRIMARY_PIECES),
          .seniorEffectCondition = condition(SENIOR_PIECES),
          .primaryEffectAttributeList = {gain(player, "Defence | 防御", defenceFrom(suit))},
          .seniorEffect = say(player, "Tactics deal {0}% more damage. | 战法伤害提高{0}%。", 3 * suit)};
}

// Builds the entry for the hero panel. Unlike storeEntry it carries the effects of the suit and
// the suit's number as JSON text, such as {"suitid":3}.
FightSoulInfoMsgData panelEntry(Session& player, const Text& id, const Soul& soul) {
  const auto suit = suitOf(player, soul.suit);
  return {.id = id,
          .fightSoulType = soul.type,
          .quality = suit.quality,
          .icon = std::to_string(soul.kind()),
          .name = soul.name(player),
          .nowLevel = soul.level,
          .maxLevel = HIGHEST_LEVEL,
          .equipment = soul.wearer != 0,
          .lock = soul.isLocked,
          .baseAttributeList = soul.base(player),
          .randomAttributeList = rolled<AttributeInfoMsgData>(player, soul.rolls),
          .primaryEffectAttributeList = suit.primaryEffectAttributeList,
          .seniorEffect = suit.seniorEffect,
          .extraInfo = R"({"suitid":)" + std::to_string(soul.suit) + "}"};
}

// Builds the warehouse entry, which names the wearer. The figure is looked up only for a worn
// soul, because the result is used at once and 0 stands for no hero.
FightSoulWarehouseInfoMsgData storeEntry(Session& player, const Text& id, const Soul& soul) {
  return {.id = id,
          .fightSoulType = soul.type,
          .quality = qualityOf(soul.suit),
          .icon = std::to_string(soul.kind()),
          .name = soul.name(player),
          .nowLevel = soul.level,
          .maxLevel = HIGHEST_LEVEL,
          .equipment = soul.wearer != 0,
          .equipmentHero = soul.wearer != 0 ? say(player, findFigure(soul.wearer)->name) : Text(),
          .lock = soul.isLocked,
          .baseAttributeList = soul.base(player),
          .randomAttributeList = rolled<AttributePlusInfoMsgData>(player, soul.rolls)};
}

List<FightSoulTypeInfoMsgData> typesOf(Session& player) {
  List<FightSoulTypeInfoMsgData> types;
  for (i32 type = 1; type <= TYPES; ++type) types.push_back({type, nameIn(player, TYPE_NAMES, type)});
  return types;
}

// Splits the entries into messages of at most PAGE souls, numbered from 1. Page must begin with
// its number and the page count, as both are set by position.
template <class Page, class Entry>
void sendPages(Session& player, const Reply<Page>& reply, const List<Entry>& entries) {
  // Rounds up, so 23 entries make pages of 10, 10 and 3. An empty list still sends one empty page,
  // so the client gets an answer.
  const auto pages = static_cast<i16>(std::max<std::size_t>((entries.size() + PAGE - 1) / PAGE, 1));
  auto next = entries.begin();
  for (i16 number = 1; number <= pages; ++number) {
    Page page{number, pages};
    while (next != entries.end() && page.notEquippedSoulList.size() < PAGE)
      page.notEquippedSoulList.push_back(*next++);
    player.send(reply, page);
  }
}

// The total effect of the souls that a hero wears.
struct Outfit {
  Outfit(Session& player, i32 heroID) {
    for (const auto& [id, soul] : storeOf(player).souls) {
      if (soul.wearer != heroID) continue;
      might += soul.might();
      if (++pieces[soul.suit] > pieces[suit]) suit = soul.suit;
      for (std::size_t at = 0; at < rolls.size(); ++at) rolls[at] += soul.rolls[at];
    }
  }
  Attributes totals(Session& player) const {
    return {gain(player, "Attack | 攻击", might), gain(player, "Troops | 兵力", 4 * might)};
  }
  i32 might = 0, suit = 1;  // suit: the suit with the most pieces
  std::map<i32, i32> pieces;
  std::array<i32, 4> rolls{};
};

// Brings the hero's stored bonus in line with the worn souls and must run after a change to wearer
// or level. The "souls" entry is replaced as a whole, so repeating the call adds nothing twice. An
// id without a hero is ignored, which lets tellSoul pass the wearer of a spare soul.
void recount(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  const Outfit outfit(player, heroID);
  i32 defence = 0;
  // Each suit with enough pieces counts here, not just the leading one that the panel shows. Two
  // pieces of suit 1 and two of suit 3 give 50 + 150 = 200 defence.
  for (auto [suit, pieces] : outfit.pieces)
    if (pieces >= PRIMARY_PIECES) defence += defenceFrom(suit);
  hero->bonuses["souls"] = {.atk = outfit.might, .defence = defence, .troops = 4 * outfit.might};
  tellHero(player, *hero);
}

// Sends the panel in two parts: first the hero with his worn souls, then the spare ones in pages.
void sendPanel(Session& player, i32 heroID) {
  // Not const, because reading a count with [] may add a zero entry to the map.
  Outfit outfit(player, heroID);
  const auto suit = suitOf(player, outfit.suit);
  Of<GC_FIGHT_SOUL_PANEL_ONE> panel{
      .selectHeroId = heroID,
      .totalAttributeList = outfit.totals(player),
      .primaryEffect = {.achieve = outfit.pieces[outfit.suit] >= PRIMARY_PIECES,
                        .noAchieve = suit.primaryEffectCondition,
                        .primaryEffectAttributeList = suit.primaryEffectAttributeList},
      .seniorEffect = {.achieve = outfit.pieces[outfit.suit] >= SENIOR_PIECES,
                       .noAchieve = suit.seniorEffectCondition,
                       .seniorEffectDetail = suit.seniorEffect},
      .fightSoulTypeList = typesOf(player)};
  // Marks which heroes wear anything. A might above 0 proves it, since even the weakest soul adds
  // 30.
  for (const Hero& hero : player.role().heroes)
    panel.heroList.push_back(
        {.heroId = hero.heroID, .icon = hero.heroID, .equipment = Outfit(player, hero.heroID).might > 0});
  List<FightSoulInfoMsgData> spare;
  // Souls worn by other heroes are left out of both lists.
  for (const auto& [id, soul] : storeOf(player).souls)
    if (soul.wearer == 0 || soul.wearer == heroID)
      (soul.wearer == 0 ? spare : panel.heroFightSoulList).push_back(panelEntry(player, id, soul));
  // Builds the suit directory as JSON by hand, with a comma before each entry but the first. The
  // names go in unescaped, so they must not contain quotes or backslashes.
  Text suits;
  for (i32 id = 1; id <= std::ssize(SUITS); ++id)
    suits += Text(id > 1 ? "," : "") + R"({"suitid":)" + std::to_string(id) + R"(,"suitname":")" +
             nameIn(player, SUITS, id) + R"("})";
  panel.extraInfo = R"({"suitdirectory":[)" + suits + "]}";
  player.send(GC_FIGHT_SOUL_PANEL_ONE, panel);
  sendPages(player, GC_FIGHT_SOUL_PANEL_TWO, spare);
}

// Shared frame for changing what a hero wears: it applies the change to each soul in the store,
// then recounts and shows the result. The order matters, because the recount and the panel both
// read the new wearers.
template <class Change>
void dress(Session& player, i32 heroID, Change change) {
  for (auto& [id, soul] : storeOf(player).souls) change(id, soul);
  recount(player, heroID);
  sendPanel(player, heroID);
}

// Serves both the player's own request and the general swap event. A swap of other parts leaves
// the souls alone, as told by the bit mask.
void exchange(Session& player, const OutfitSwap& swap) {
  if (!(swap.parts & OutfitSwap::FIGHT_SOULS)) return;
  // All wearers are changed before the first recount, so neither hero is counted with a
  // half-finished swap.
  for (auto& [id, soul] : storeOf(player).souls) soul.wearer = swap.ownerAfter(soul.wearer);
  for (i32 heroID : {swap.heroID, swap.otherID}) recount(player, heroID);
}

// The tab is only passed back for the client to select. The entries cover the whole store,
// whatever the tab.
void sendStore(Session& player, i32 tab) {
  List<FightSoulWarehouseInfoMsgData> entries;
  for (const auto& [id, soul] : storeOf(player).souls) entries.push_back(storeEntry(player, id, soul));
  player.send(GC_FIGHT_SOUL_WAREHOUSE_ONE, {.selectFightSoulType = tab,
                                            .fragmentIcon = FRAGMENTS,
                                            .fragmentNum = storeOf(player).fragments,
                                            .fightSoulTypeList = typesOf(player)});
  sendPages(player, GC_FIGHT_SOUL_WAREHOUSE_TWO, entries);
}

// Follows a change to one soul: the wearer's bonus is renewed first, then the client gets the new
// entry.
void tellSoul(Session& player, const Text& id, const Soul& soul) {
  recount(player, soul.wearer);
  player.send(GC_FIGHT_SOUL_WAREHOUSE_ONE_DETAIL, {storeEntry(player, id, soul)});
}

void sendSuit(Session& player, const Text&, Soul& soul) {
  player.send(GC_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL, {.suitDetailList = {suitOf(player, soul.suit)}});
}

void toggleLock(Session& player, const Text& id, Soul& soul) {
  soul.isLocked = !soul.isLocked;
  player.send(GC_FIGHT_SOUL_LOCK, {soul.isLocked});
  tellSoul(player, id, soul);
}

void sendStrengthening(Session& player, const Text& id, Soul& soul) {
  const auto entry = storeEntry(player, id, soul);
  // The promised gain is written out in the text and follows from Soul::might: one level adds 10
  // attack and 4 * 10 = 40 troops. A change to that formula needs a change here.
  player.send(GC_FIGHT_SOUL_STRENGTHEN_PANEL,
              {.id = id,
               .name = entry.name,
               .icon = entry.icon,
               .fightSoulType = soul.type,
               .quality = entry.quality,
               .nowLevel = soul.level,
               .maxLevel = HIGHEST_LEVEL,
               .nowStrengthen = soul.progress,
               .maxStrengthen = PROGRESS,
               .baseAttributeList = entry.baseAttributeList,
               .randomAttributeList = entry.randomAttributeList,
               .promote = say(player, "Next level: attack +10, troops +40 | 下一级：攻击+10，兵力+40"),
               .myFightSoulToken = static_cast<i32>(currencyOf(player, CapitalType::FIGHT_SOUL_TOKEN)),
               .useFightSoulToken = TOKEN_COST});
}

// Pays for up to the given number of rounds and stops early at the highest level or when the
// tokens run out. Zero or negative times buy nothing, yet both replies are still sent.
void strengthen(Session& player, const Text& id, Soul& soul, i32, i32 times) {
  const List<BonusInfoData> price{{CapitalType::FIGHT_SOUL_TOKEN, TOKEN_COST}};
  // The payment is tested last, so no tokens are taken once the level is at its limit.
  for (; times > 0 && soul.level < HIGHEST_LEVEL && take(player, price); --times) {
    // Progress runs 0, 10, 0, and the return to 0 raises the level. Two payments therefore make
    // one level, and going from level 1 to 10 takes 18 payments or 180 tokens.
    soul.progress = (soul.progress + TOKEN_COST) % PROGRESS;
    if (soul.progress == 0) ++soul.level;
  }
  sendStrengthening(player, id, soul);
  tellSoul(player, id, soul);
}

void sendRefining(Session& player, const Text& id, Soul& soul) {
  player.send(GC_FIGHT_SOUL_WASH_PANEL,
              {.id = id,
               .name = soul.name(player),
               .icon = std::to_string(soul.kind()),
               .fightSoulType = soul.type,
               .quality = qualityOf(soul.suit),
               .nowLevel = soul.level,
               .washCostNum = WASH_PRICE,
               .lockWashCostNum = LOCK_PRICE,
               .randomAttributeList = rolled<AttributeWashInfoMsgData>(player, soul.rolls)});
}

// Draws new values as an offer and leaves the current rolls untouched until decide is called.
// Refining again replaces an offer that is still open.
void refine(Session& player, const Text& id, Soul& soul, const List<i32>& locked) {
  // Locking two attributes makes the price 20 + 2 * 10 = 40 gold. Without the payment nothing is
  // drawn and no reply is sent.
  if (!take(player, {{CapitalType::GOLD, WASH_PRICE + LOCK_PRICE * static_cast<i32>(locked.size())}})) return;
  // Starting from the current rolls is what preserves the locked ones, since the loop overwrites
  // just the others.
  soul.offered = soul.rolls;
  // The position advances inside the condition, once per roll, so it must stay the only place that
  // moves it. A unit draw of 0.5 gives 1 + 2 = 3.
  for (i32 at = 0; i32 & roll : soul.offered)
    if (std::ranges::count(locked, at++) == 0) roll = 1 + static_cast<i32>(randomUnit() * BEST_ROLL);
  player.send(GC_FIGHT_SOUL_WASH_RESULT_PANEL,
              {.id = id,
               .name = soul.name(player),
               .icon = std::to_string(soul.kind()),
               .fightSoulType = soul.type,
               .quality = qualityOf(soul.suit),
               .nowLevel = soul.level,
               .beforeAttributeList = rolled<AttributeWashInfoMsgData>(player, soul.rolls),
               .afterAttributeList = rolled<AttributeWashInfoMsgData>(player, soul.offered)});
}

void decide(Session& player, const Text& id, Soul& soul, i32 takesNew) {
  // A first value of 0 means that no offer is open. Without this test, accepting at the wrong
  // moment would replace the rolls with zeros.
  if (takesNew != 0 && soul.offered.front() != 0) soul.rolls = soul.offered;
  // Closes the offer whether it was taken or refused, so it cannot be accepted later.
  soul.offered = {};
  sendRefining(player, id, soul);
  tellSoul(player, id, soul);
}

// Only asks and changes nothing. The number of fragments uses the same formula as decompose: 20,
// 40 or 60 by quality.
void askToDecompose(Session& player, const Text& id, Soul& soul) {
  player.send(
      GC_FIGHT_SOUL_DESTROY_PANEL,
      {.destroyDetail = say(player, "Take {0} apart for {1} fragments? | 分解{0}可获得{1}碎片，是否分解？",
                            soul.name(player), priceOf(soul.suit) / 2),
       .fightSoulid = id,
       .fightSoulType = soul.type});
}

void decompose(Session& player, const Text& id, Soul& soul) {
  // Locked or worn souls stay, and the request ends without a reply. Since worn ones are refused,
  // no hero needs a recount afterwards.
  if (soul.isLocked || soul.wearer != 0) return;
  // Copied before the erase, because soul refers to the entry that is about to go. Tabs count from
  // 0 and types from 1.
  const i32 tab = soul.type - 1;
  storeOf(player).fragments += priceOf(soul.suit) / 2;
  storeOf(player).souls.erase(id);
  sendStore(player, tab);
}

void sendShop(Session& player, i32 asked) {
  // A number outside the three qualities falls back to the nearest one.
  const i32 quality = std::clamp(asked, 1, 3);
  Of<GC_FIGHT_SOUL_SHOP_PANEL> shop{
      .fragmentIcon = FRAGMENTS,
      .fragmentNum = storeOf(player).fragments,
      .selectQuality = quality,
      .qualityList = {{.quality = 1, .detail = say(player, "Fine | 精良")},
                      {.quality = 2, .detail = say(player, "Epic | 史诗")},
                      {.quality = 3, .detail = say(player, "Legendary | 传说")}}};
  // Lists both suits of the quality with six types each. Quality 2 shows suits 3 and 4, so 12
  // wares.
  for (i32 suit : {2 * quality - 1, 2 * quality})
    for (Soul soul{suit}; soul.type <= TYPES; ++soul.type)
      shop.fightSoulList.push_back({.id = soul.kind(),
                                    .fightSoulType = soul.type,
                                    .quality = quality,
                                    .icon = std::to_string(soul.kind()),
                                    .name = soul.name(player),
                                    .fragmentIcon = FRAGMENTS,
                                    .needNum = priceOf(suit)});
  player.send(GC_FIGHT_SOUL_SHOP_PANEL, shop);
}

// Reverses Soul::kind: 35 becomes suit 3, type 5. Both parts are clamped, so any number yields a
// soul that exists; 99 becomes suit 6, type 6.
Soul wareOf(i32 goodsId) {
  return {std::clamp(goodsId / 10, 1, static_cast<i32>(SUITS.size())), std::clamp(goodsId % 10, 1, TYPES)};
}

// Goes through all suits, unlike the panel, which shows the leading one. A suit the hero does not
// wear counts as 0 pieces.
void showBasicEffects(Session& player, i32 heroID) {
  List<PrimaryEffectInfoMsgData> effects;
  for (i32 id = 1; id <= std::ssize(SUITS); ++id) {
    const auto suit = suitOf(player, id);
    effects.push_back({.name = suit.name,
                       .stratumList = {{.name = "I",
                                        .detail = suit.primaryEffectCondition,
                                        .achieve = Outfit(player, heroID).pieces[id] >= PRIMARY_PIECES,
                                        .primaryEffectAttributeList = suit.primaryEffectAttributeList}}});
  }
  player.send(GC_PRIMARY_EFFECT_DETAIL, {effects});
}

void showFullEffects(Session& player, i32 heroID) {
  List<SeniorEffectInfoMsgData> effects;
  for (i32 id = 1; id <= std::ssize(SUITS); ++id) {
    const auto suit = suitOf(player, id);
    effects.push_back({.name = suit.name,
                       .detail = suit.seniorEffectCondition,
                       .achieve = Outfit(player, heroID).pieces[id] >= SENIOR_PIECES,
                       .seniorEffectDetail = suit.seniorEffect});
  }
  player.send(GC_SENIOR_EFFECT_DETAIL, {effects});
}

void putOn(Session& player, i32 heroID, i32, const Text& wanted) {
  // Both checks must come before the store is read with [], which would create a soul for an
  // unknown id.
  if (!storeOf(player).souls.contains(wanted) || !findHero(player.role(), heroID)) return;
  // The type is copied into the lambda before the loop starts, so it is known whichever soul is
  // visited first.
  dress(player, heroID, [&, type = storeOf(player).souls[wanted].type](const Text& id, Soul& soul) {
    // Frees the place of this type before the wanted soul takes it. The order also matters when
    // the hero already wears the wanted soul: it is taken off and put straight back on.
    if (soul.wearer == heroID && soul.type == type) soul.wearer = 0;
    if (id == wanted) soul.wearer = heroID;
  });
}

void showWare(Session& player, i32 goodsId) {
  const Soul soul = wareOf(goodsId);
  player.send(GC_FIGHT_SOUL_BUY, {.goodsId = goodsId,
                                  .fightSoulType = soul.type,
                                  .quality = qualityOf(soul.suit),
                                  .icon = std::to_string(soul.kind()),
                                  .name = soul.name(player),
                                  .level = soul.level,
                                  .baseAttributeList = soul.base(player)});
}

// Charges the fragments and adds a level 1 soul with the default rolls. The shop is sent again at
// the same quality, so the client sees the remaining fragments.
void buy(Session& player, i32 goodsId) {
  const Soul soul = wareOf(goodsId);
  Store& store = storeOf(player);
  if (store.fragments < priceOf(soul.suit)) return tell(player, "Not enough fragments. | 碎片不足");
  store.fragments -= priceOf(soul.suit);
  store.add(soul);
  tell(player, "{0} is yours. | 获得{0}", soul.name(player));
  sendShop(player, qualityOf(soul.suit));
}

}  // namespace

// Connects the requests to the functions above. Requests about a single owned soul go through
// withSoul, so those functions can rely on the soul being there.
ANSWERS {
  server.helps[127] = {
      "A hero wears one soul of each type. Two of a set give its basic effect, four its full one. | "
      "每名武将每类战魂限穿一件，同套两件激活初级效果，四件激活高级效果。"};
  server.helps[128] = {"Take souls apart to get fragments. | 分解战魂可获得碎片。"};
  server.helps[129] = {
      "Strengthening raises the base attributes; refining draws the random ones anew. | "
      "强化提升基础属性，洗炼重置随机属性。"};
  server.on(CG_FIGHT_SOUL_PANEL, sendPanel);
  server.on(CG_TOTAL_ATTRIBUTE_DETAIL, [](Session& player, i32 heroID) {
    const Outfit outfit(player, heroID);
    player.send(GC_TOTAL_ATTRIBUTE_DETAIL,
                {outfit.totals(player), rolled<AttributeInfoMsgData>(player, outfit.rolls)});
  });
  server.on(CG_PRIMARY_EFFECT_DETAIL, showBasicEffects);
  server.on(CG_SENIOR_EFFECT_DETAIL, showFullEffects);

  server.on(CG_FIGHT_SOUL_EQUIPMENT, putOn);
  server.on(CG_FIGHT_SOUL_UNINSTALL, [](Session& player, i32 heroID, i32, const Text& worn) {
    dress(player, heroID, [&](const Text& id, Soul& soul) { soul.wearer = id == worn ? 0 : soul.wearer; });
  });
  server.on(CG_FIGHT_SOUL_UNINSTALL_ALL, [](Session& player, i32 heroID) {
    dress(player, heroID,
          [&](const Text&, Soul& soul) { soul.wearer = soul.wearer == heroID ? 0 : soul.wearer; });
  });
  server.on(CG_FIGHT_SOUL_EXCHANGE, [](Session& player, i32 one, i32 other) {
    // exchange does not check the heroes itself, so both must be known to belong to the player
    // before any soul changes hands.
    if (!findHero(player.role(), one) || !findHero(player.role(), other)) return;
    exchange(player, {one, other, OutfitSwap::FIGHT_SOULS});
    sendPanel(player, one);
  });
  outfitsSwapped().add(&server, exchange);
  heroLeft().add(&server, [](Session& player, i32 heroID) {
    // The souls stay in the store as spare ones when their wearer leaves.
    for (auto& [id, soul] : storeOf(player).souls)
      if (soul.wearer == heroID) soul.wearer = 0;
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    const Outfit outfit(player, hero.heroID);
    // Needed before the lookup below: for a hero without souls the count map is empty, and at
    // would throw for the default suit.
    if (outfit.might == 0) return;
    const auto suit = suitOf(player, outfit.suit);
    const i32 pieces = outfit.pieces.at(outfit.suit);
    info.fightSoulAttrs = outfit.totals(player);
    if (pieces >= PRIMARY_PIECES) info.fightSoulPrimaryEffect = suit.primaryEffectAttributeList;
    if (pieces >= SENIOR_PIECES) info.fightSoulSeniorEffect = suit.seniorEffect;
  });

  server.on(CG_FIGHT_SOUL_WAREHOUSE, sendStore);
  server.on(CG_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL, withSoul(sendSuit));
  server.on(CG_FIGHT_SOUL_LOCK, withSoul(toggleLock));
  server.on(CG_FIGHT_SOUL_STRENGTHEN_PANEL, withSoul(sendStrengthening));
  server.on(CG_FIGHT_SOUL_STRENGTHEN, withSoul(strengthen));
  server.on(CG_FIGHT_SOUL_WASH_PANEL, withSoul(sendRefining));
  server.on(CG_FIGHT_SOUL_WASH, withSoul(refine));
  server.on(CG_FIGHT_SOUL_WASH_SAVE, withSoul(decide));
  server.on(CG_FIGHT_SOUL_DESTROY_PANEL, withSoul(askToDecompose));
  server.on(CG_FIGHT_SOUL_DESTROY_SAVE, withSoul(decompose));

  server.on(CG_FIGHT_SOUL_SHOP_PANEL, sendShop);
  server.on(CG_FIGHT_SOUL_QUALITY_SUIT, [](Session& player, i32 asked) {
    // Uses the same split as sendShop: quality 3 gives suits 5 and 6.
    const i32 quality = std::clamp(asked, 1, 3);
    player.send(GC_FIGHT_SOUL_QUALITY_SUIT,
                {.suitDetailList = {suitOf(player, 2 * quality - 1), suitOf(player, 2 * quality)}});
  });
  server.on(CG_FIGHT_SOUL_BUY, showWare);
  server.on(CG_FIGHT_SOUL_BUY_REAL, buy);
}

}  // namespace realm
