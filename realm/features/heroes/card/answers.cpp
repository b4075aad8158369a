// Hero cards: drawing, wearing, combining and upgrading.
#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/cardherostore.h"
#include "realm/features/heroes/card/cards.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CardheroCGMessage;
using namespace CardheroGCMessage;
using namespace RoleProperties;
using namespace Roster;

// Data as in the client's card table.
struct CardKind {
  i32 heroID;
  i8 quality;
  i32 tiedTo;  // the hero for whom the card gives a higher bonus
};
constexpr i32 FIRST_CARD = 11001, TIE_PERCENT = 6;
// The row number gives the card id: row 0 is 11001 and row 10 is 11011. New cards belong at the
// end, because a row inserted earlier shifts the ids of all rows after it.
constexpr CardKind KINDS[] = {
    {ZHAO_YUN, 6, LIU_BEI},    {GUAN_YU, 6, ZHANG_FEI},       {ZHANG_FEI, 6, GUAN_YU},
    {ZHUGE_LIANG, 6, LIU_BEI}, {LIU_BEI, 5, ZHAO_YUN},        {CAO_CAO, 6, DIAN_WEI},
    {DIAN_WEI, 5, CAO_CAO},    {SUN_QUAN, 6, SUN_SHANGXIANG}, {SUN_SHANGXIANG, 5, LIU_BEI},
    {HUANG_ZHONG, 5, GUAN_YU}, {LU_BU, 6, DIAOCHAN},          {DIAOCHAN, 4, LU_BU}};
// Each set id, sent to the client as the skill id, has five card ids. The key 0 must stay unused,
// since 0 stands for no chosen set.
const std::map<i32, List<i32>> COMBINATIONS = {{1, {11001, 11002, 11003, 11004, 11010}},
                                               {2, {11002, 11003, 11005, 11001, 11004}},
                                               {3, {11005, 11006, 11007, 11008, 11009}}};
// The hero level that opens each slot, in slot order. openSlotsOf may lower the number again by
// quality.
constexpr i32 SLOT_LEVELS[] = {0, 0, 60, 70, 75, 80};
// TOKEN is the item that pays for a prayer, not the card tokens counted in Deck. A stage takes
// STAGE raises, so a card can be raised 15 times. FREE_EVERY is in seconds.
constexpr i32 TOKEN = 510301, PRICE = 20, TEN_PRICE = 180, FREE_EVERY = 3600, STAGE = 3, STAGES = 5,
              MOST_RAISES = STAGES * STAGE, MOST_STARS = 5, STOCK = 3, LUCK_OF_A_PRAYER = 4;

// What a player owns of one card id. Further copies turn into stars, while raises are paid for and
// do not depend on the stars.
struct Card {
  Long wearer = {};
  // A post of -1 means that no hero wears the card, and exp counts the copies won since the last
  // star.
  i8 post = -1, stars = 1, exp = 0;
  i32 raises = 0;
};
// The cards are keyed by id, so loops over them run in ascending id order. A new deck starts with
// four cards and 300 card tokens.
struct Deck {
  std::map<i32, Card> cards{{11001, {}}, {11002, {}}, {11005, {}}, {11010, {}}};
  i32 draws = 0, luck = 0, tokens = 300;
  Wait free;
  bool hasDrawnTen = false;
  List<PrayCardHeroInfoData> news;
};
Deck& deckOf(Session& player) { return kept<Deck>(player, "deck"); }
i32& boughtOf(Session& player, i32 id) { return keptToday<std::map<i32, i32>>(player, "deputyShop")[id]; }
// The id must lie within KINDS, as nothing is checked here; exchange tests the range before it
// calls this.
const CardKind& kindOf(i32 id) { return KINDS[id - FIRST_CARD]; }
Text nameOf(Session& player, i32 heroID) { return say(player, findFigure(heroID)->name); }

// A star is worth two raises: 1 star and 4 raises make a worth of 6 and an attack of 240. The step
// rounds up, so 3 raises are step 1 with exp 3, and the fourth begins step 2 with exp 1.
CardHeroPropStepData valuesOf(const Card& card) {
  const i32 worth = card.stars * 2 + card.raises;
  return {.step = (card.raises + STAGE - 1) / STAGE,
          .exp = card.raises ? (card.raises - 1) % STAGE + 1 : 0,
          .attack = 180 + 10 * worth,
          .defence = 90 + 8 * worth,
          .troops = 720 + 45 * worth,
          .tacticAttack = 90 + 8 * worth,
          .tacticDefence = 60 + 6 * worth};
}
// Gives 3 when no raise is left, 2 when a stage has just been filled (3, 6, 9 or 12 raises),
// otherwise 1. The maximum is tested first, since 15 is a multiple of STAGE too.
i16 stateOf(const Card& card) {
  return card.raises == MOST_RAISES ? 3 : card.raises > 0 && card.raises % STAGE == 0 ? 2 : 1;
}
// The price of the next raise: the first costs 2,000 silver and 500 steel, the fifth 10,000 and
// 2,500.
List<BonusInfoData> costsOf(const Card& card) {
  return {{CapitalType::SILVER, 2'000 * (card.raises + 1)}, {CapitalType::STEEL, 500 * (card.raises + 1)}};
}

CardHeroData describe(i32 id, const Card& card) {
  const CardHeroPropStepData values = valuesOf(card);
  Value extra = Value::table({{"state", stateOf(card)}, {"prop", toValue(values)}});
  if (card.raises) extra.set("step", values.step).set("stepExp", values.exp);
  return {.id = static_cast<i16>(id),
          .heroUuid = card.wearer,
          .post = card.post,
          .cardHeroLevel = card.stars,
          .cardHeroExp = card.exp,
          .quality = kindOf(id).quality,
          .extraInfo = writeJson(extra)};
}

// The post is tested as well, because an unworn card still holds a wearer value, the empty one.
// The list is a copy, so callers may move cards while they go through it.
List<i32> wornBy(Session& player, Long hero) {
  List<i32> ids;
  for (const auto& [id, card] : deckOf(player).cards)
    if (card.post >= 0 && card.wearer == hero) ids.push_back(id);
  return ids;
}

// Goes through the deck rather than through ids, so cards that the player does not own add nothing
// and an id listed twice counts once.
CardHeroPropAddData sumOf(Session& player, const List<i32>& ids) {
  CardHeroPropAddData sum;
  for (const auto& [id, card] : deckOf(player).cards) {
    if (std::ranges::count(ids, id) == 0) continue;
    const CardHeroPropStepData values = valuesOf(card);
    sum.attack += values.attack;
    sum.defence += values.defence;
    sum.troops += values.troops;
    sum.tacticAttack += values.tacticAttack;
    sum.tacticDefence += values.tacticDefence;
  }
  return sum;
}

List<KeyValuePairIntData> pairsOf(const CardHeroPropAddData& sum) {
  return {{HERO_ATK, sum.attack},
          {HERO_DEFENCE, sum.defence},
          {HERO_MATRIX_SOLIDER, sum.troops},
          {HERO_SKILL_ATK, sum.tacticAttack},
          {HERO_SKILL_DEFENCE, sum.tacticDefence}};
}

// Finds the sets with at least two cards in ids, in ascending order. Cards 11002 and 11005 give
// only set 2, because sets 1 and 3 hold just one of them each.
List<i32> combinationsIn(const List<i32>& ids) {
  List<i32> skills;
  for (const auto& [skill, members] : COMBINATIONS)
    if (std::ranges::count_if(members, [&](i32 id) { return std::ranges::count(ids, id) > 0; }) >= 2)
      skills.push_back(skill);
  return skills;
}

// An unknown set id, 0 included, yields set 1. A caller that must tell the two apart has to test
// the id first, as companyOf does.
const List<i32>& membersOf(i32 skill) {
  return COMBINATIONS.contains(skill) ? COMBINATIONS.at(skill) : COMBINATIONS.at(1);
}

// The stage of a set is the lowest stage of its cards.
i32 stageOf(Session& player, i32 skill) {
  // All five cards count, worn or not, and a missing one holds the set at stage 0. Four cards at
  // stage 3 and one at stage 1 make stage 1.
  const auto& cards = deckOf(player).cards;
  i32 stage = STAGES;
  for (i32 id : membersOf(skill))
    stage = std::min(stage, cards.contains(id) ? valuesOf(cards.at(id)).step : 0);
  return stage;
}

i32 attackAt(i32 stage) { return 120 + 30 * stage; }
i32 mindAt(i32 stage) { return 8 + stage; }  // bonus for bravery and command
// The count is the number of set cards a hero must wear for the effect. companyOf tests the same
// numbers, so change both together.
List<CardHeroSkillInfoData> effectsAt(i32 stage) {
  const auto raise = [](i32 key, const Text& by) { return std::to_string(key) + "=" + by; };
  const Text mind = std::to_string(mindAt(stage));
  return {{.count = 2, .param = raise(HERO_ATK, std::to_string(attackAt(stage)))},
          {.count = 3, .param = raise(HERO_GOVERN, mind) + ";" + raise(HERO_BRAVE, mind)},
          {.count = 4, .param = raise(HERO_BLOCK, "0.15")},
          {.count = 5, .param = "2"}};
}

// The additional bonuses of the cards that a hero wears: the selected set, and the ties between cards.
struct Company {
  List<Text> set, ties;
  Hero::Bonus gain;
};
// Works out the bonuses as if the hero wore ids with the set skill chosen, and changes nothing, so
// compareSets can also ask about cards not yet worn. The thresholds add up: three set cards give
// the attack bonus and the one for valour and command.
Company companyOf(Session& player, const Hero& hero, const List<i32>& ids, i32 skill) {
  Company company;
  const auto members =
      std::ranges::count_if(ids, [&](i32 id) { return std::ranges::count(membersOf(skill), id) > 0; });
  // The id test keeps out skill 0, for which membersOf would count the cards of set 1.
  if (COMBINATIONS.contains(skill) && members >= 2) {
    const i32 stage = stageOf(player, skill);
    company.gain.atk = attackAt(stage);
    company.set.push_back(say(player, "Attack +{0} | 攻击+{0}", attackAt(stage)));
    if (members >= 3) {
      company.gain.brave = company.gain.govern = mindAt(stage);
      company.set.push_back(say(player, "Valour and command +{0} | 武力、统率+{0}", mindAt(stage)));
    }
    if (members >= 4) company.set.push_back(say(player, "Block +15% | 格挡+15%"));
    if (members >= 5) company.set.push_back(say(player, "Immune to chaos | 免疫混乱"));
  }
  for (i32 id : ids) {
    if (kindOf(id).tiedTo != hero.heroID) continue;
    // Ties need no chosen set. The percentage applies to a hero built from id and level alone: a
    // base attack of 500 gives 30 for each tied card.
    company.gain.atk += dataOf(player, makeHero(hero.heroID, hero.level))->atk * TIE_PERCENT / 100;
    company.ties.push_back(say(player, "{0}: base attack +{1}% | {0}：基础攻击+{1}%",
                               nameOf(player, kindOf(id).heroID), TIE_PERCENT));
  }
  return company;
}

// Returns 0 for no chosen set, which is also what count stores when no set is left.
i32 chosenSetOf(const Hero& hero) {
  const auto chosen = hero.numbers.find(RoleProperties::ROLEBASE_CARD_HERO_SKILL_ID);
  return chosen == hero.numbers.end() ? 0 : chosen->second;
}

// Rebuilds a hero's whole bonus from the deck instead of adding a difference, so it may run
// repeatedly but must run after the deck has changed. If no hero has the id, nothing happens.
void count(Session& player, Long wearer) {
  Hero* hero = findHero(player.role(), wearer);
  if (!hero) return;
  const List<i32> worn = wornBy(player, wearer), sets = combinationsIn(worn);
  // The set is no longer complete, so the first of the remaining sets is selected.
  if (std::ranges::count(sets, chosenSetOf(*hero)) == 0)
    setHeroNumber(player, *hero, RoleProperties::ROLEBASE_CARD_HERO_SKILL_ID,
                  sets.empty() ? 0 : sets.front());
  const CardHeroPropAddData sum = sumOf(player, worn);
  // The choice of set has to be settled before this line, which reads it from the hero again. The
  // assignment drops the former bonus, so the sums below are not added twice.
  Hero::Bonus& bonus = hero->bonuses["cards"] = companyOf(player, *hero, worn, chosenSetOf(*hero)).gain;
  bonus.atk += sum.attack;
  bonus.defence += sum.defence;
  bonus.troops += sum.troops;
  tellHero(player, *hero);
}

// Accepts only a set of which this hero wears at least two cards. The recount then replaces the
// bonus of the former set.
void use(Session& player, Long wearer, i32 skill) {
  Hero* hero = findHero(player.role(), wearer);
  if (!hero || std::ranges::count(combinationsIn(wornBy(player, wearer)), skill) == 0) return;
  setHeroNumber(player, *hero, RoleProperties::ROLEBASE_CARD_HERO_SKILL_ID, skill);
  count(player, wearer);
}

// The card must be in the deck, as at() throws otherwise. The wearer is recounted here, so callers
// that changed stars or raises need no count of their own.
void tellCard(Session& player, i32 id) {
  const Card& card = deckOf(player).cards.at(id);
  player.send(GC_CARD_HERO, {.cardHero = describe(id, card)});
  count(player, card.wearer);
}

// Puts a card on a hero, or takes it off with an empty wearer and post -1. The record changes
// first because count reads it; then the new wearer is recounted through tellCard, and the former
// one at the end. Ids not in the deck are ignored.
void moveCard(Session& player, i32 id, Long wearer, i8 post) {
  auto card = deckOf(player).cards.find(id);
  if (card == deckOf(player).cards.end()) return;
  const Long former = std::exchange(card->second.wearer, wearer);
  card->second.post = post;
  tellCard(player, id);
  count(player, former);
}

// Quality sets the limit and level opens the slots below it. A quality 6 hero at level 60 has
// three slots; a quality 5 hero at level 80 passes all six levels but stops at four.
i32 openSlotsOf(const Hero& hero) {
  const i32 slots = hero.quality < 5 ? 0 : hero.quality == 5 ? 4 : 6;
  return std::min(slots, static_cast<i32>(std::ranges::count_if(
                             SLOT_LEVELS, [&](i32 level) { return level <= hero.level; })));
}

// Refuses an unknown hero and a slot that is not open. A card already in the slot is taken off
// first, so that two cards do not share a post.
bool lead(Session& player, Long uuid, i32 id, i8 post) {
  const Hero* hero = findHero(player.role(), uuid);
  if (!hero || post < 0 || post >= openSlotsOf(*hero)) return false;
  for (i32 worn : wornBy(player, uuid))
    if (deckOf(player).cards[worn].post == post) moveCard(player, worn, {}, -1);
  moveCard(player, id, uuid, post);
  return true;
}

// Pays by stars alone: 3 stars bring 60,000 spirit and 150 card tokens, and raises add nothing.
void pay(Session& player, const Card& card) {
  giveCurrency(player, CapitalType::SPIRIT, 20'000 * card.stars);
  deckOf(player).tokens += 50 * card.stars;
}

void sendPanel(Session& player) {
  const Deck& deck = deckOf(player);
  player.send(
      GC_CARD_HERO_PANEL,
      {.freeCD = deck.free.left(player),
       .advancedGold = PRICE,
       .tenTimesGold = TEN_PRICE,
       .lucky = deck.luck,
       .hasTenTimePray = deck.hasDrawnTen,
       .freeItemId = TOKEN,
       .worldNews = {{.order = 1, .news = say(player, "Lord Yuan has won Lü Bu | 袁公获得了吕布")},
                     {.order = 2, .news = say(player, "Lady Cai has won Zhao Yun | 蔡夫人获得了赵云")}}});
  player.send(GC_CARD_HERO_PERSON_LIST, {.news = deck.news});
}

// Makes one prayer without taking payment, which the callers settle first. drawCard already puts
// the card into the deck; luck and news are added here.
CardHeroGetResultData pray(Session& player) {
  CardHeroGetResultData result = drawCard(player);
  Deck& deck = deckOf(player);
  deck.luck += LUCK_OF_A_PRAYER;
  // Luck grows by 4, so the 25th prayer fills it, brings an extra prayer token and starts again
  // from 0.
  if (deck.luck >= 100) {
    deck.luck = 0;
    result.extraGet = 1;
    reward(player, {itemBonus(TOKEN)});
  }
  if (result.cardHeroID) {
    deck.news.push_back({deck.draws, say(player, "You have won {0} | 您获得了{0}",
                                         nameOf(player, kindOf(result.cardHeroID).heroID))});
    player.send(GC_CARD_HERO_PERSON_SINGLE, {deck.draws, deck.news.back().news});
  }
  return result;
}

// The panel update follows the prayer, so it shows the new luck and, after a free prayer, the wait
// that has just begun.
void prayOnce(Session& player) {
  const CardHeroGetResultData result = pray(player);
  const Deck& deck = deckOf(player);
  player.send(GC_CARD_HERO_GET, {.cardHeroID = result.cardHeroID,
                                 .status = result.status,
                                 .extraGet = result.extraGet,
                                 .extraInfo = result.extraInfo});
  player.send(GC_CARD_HERO_PANEL_UPDATE, {.freeCD = deck.free.left(player),
                                          .advancedGold = PRICE,
                                          .tenTimesGold = TEN_PRICE,
                                          .lucky = deck.luck,
                                          .hasTenTimePray = deck.hasDrawnTen});
}

bool usesTokens(const List<i32>& parameters) { return !parameters.empty() && parameters[0] == 1; }

void sendCombinations(Session& player) {
  List<CardHeroPropAddData> skills;
  for (const auto& [skill, members] : COMBINATIONS) {
    // Sums the owned cards of the set, whether heroes wear them or not.
    CardHeroPropAddData& entry = skills.emplace_back(sumOf(player, members));
    const i32 stage = stageOf(player, skill);
    Value lines = Value::list({Value::table({{"step", stage}})});
    for (const CardHeroSkillInfoData& effect : effectsAt(stage))
      lines.append(Value::table({{"param", effect.param}}));
    entry.skillId = skill;
    entry.extraInfo = writeJson(Value::table({{"skills", lines}}));
  }
  player.send(GC_CARD_HERO_SKILLS_PANNEL, {.skills = skills});
}

// Shows the values after one more raise, with its price. At MOST_RAISES neither is filled in.
void sendPreview(Session& player, i32, i32 id) {
  if (!deckOf(player).cards.contains(id)) return;
  const Card& card = deckOf(player).cards[id];
  Of<GC_CARD_HERO_STEP_EXP_UP> preview{static_cast<i16>(id), stateOf(card)};
  if (card.raises < MOST_RAISES) {
    preview.steps = {valuesOf({.stars = card.stars, .raises = card.raises + 1})};
    preview.costs = costsOf(card);
  }
  player.send(GC_CARD_HERO_STEP_EXP_UP, preview);
}

// Adds a card. A duplicate upgrades the existing card, or is sold when that card is at its maximum.
i16 gainCard(Session& player, i32 id) {
  Deck& deck = deckOf(player);
  // This must be read before the next line, because operator[] adds a missing card.
  const bool isNew = !deck.cards.contains(id);
  Card& card = deck.cards[id];
  const i16 status = isNew                     ? DrawStatus::RESULT_STATUS_NEW
                     : card.stars < MOST_STARS ? DrawStatus::RESULT_STATUS_LEVELUP
                                               : DrawStatus::RESULT_STATUS_AUTOSOLD;
  // The surplus copy is priced as a fresh card with 1 star, 20,000 spirit and 50 card tokens, not
  // by the stars of the card that is kept.
  if (status == DrawStatus::RESULT_STATUS_AUTOSOLD) pay(player, {});
  // A star needs one copy more than the stars held: two copies from 1 star to 2, three from 2 to
  // 3. The status is the same for copies that do not yet complete a star.
  if (status == DrawStatus::RESULT_STATUS_LEVELUP && ++card.exp > card.stars) {
    ++card.stars;
    card.exp = 0;
  }
  tellCard(player, id);
  return status;
}

// Gives 200 for quality 4, 400 for 5 and 600 for 6.
i32 tokensFor(const CardKind& kind) { return 200 * (kind.quality - 3); }

void sendShop(Session& player) {
  Of<CardherostoreGCMessage::GC_CARD_HERO_TOKEN_PANEL> panel{.tokenCounts = deckOf(player).tokens};
  for (i32 id = FIRST_CARD; const CardKind& kind : KINDS) {
    auto& shelf = kind.quality == 4   ? panel.yellowProducts
                  : kind.quality == 5 ? panel.redProducts
                                      : panel.purpleProducts;
    shelf.push_back({.productId = id,
                     .name = nameOf(player, kind.heroID),
                     .rarity = kind.quality,
                     .title = say(player, "Card | 副将卡"),
                     .leftCount = STOCK - boughtOf(player, id),
                     .limit = STOCK,
                     .exchange = tokensFor(kind)});
    ++id;
  }
  player.send(CardherostoreGCMessage::GC_CARD_HERO_TOKEN_PANEL, panel);
}

// The checks come before any payment. The range test stands first because kindOf would read
// outside KINDS, and boughtOf would add an entry for an unknown id.
void exchange(Session& player, const List<i32>& of) {
  Deck& deck = deckOf(player);
  const i32 id = of.at(0);
  if (id < FIRST_CARD || id >= FIRST_CARD + std::ssize(KINDS) || boughtOf(player, id) == STOCK) return;
  if (deck.tokens < tokensFor(kindOf(id)))
    return tell(player, "You do not have enough card tokens. | 副将令不足。");
  deck.tokens -= tokensFor(kindOf(id));
  ++boughtOf(player, id);
  gainCard(player, id);
  tell(player, "{0} is yours. | 获得{0}", nameOf(player, kindOf(id).heroID));
  // Sent last, because gainCard may have added card tokens for a surplus copy.
  sendShop(player);
}

// The payment is last in the condition, so a missing card or one at its maximum costs nothing. The
// price is taken from the raises before they go up.
void raiseCard(Session& player, i32 state, i32 id) {
  auto card = deckOf(player).cards.find(id);
  if (card == deckOf(player).cards.end() || card->second.raises == MOST_RAISES ||
      !take(player, costsOf(card->second)))
    return;
  ++card->second.raises;
  tellCard(player, id);
  sendPreview(player, state, id);
}

void showStages(Session& player, i32 skill) {
  Of<GC_CARD_HERO_SKILL_VIEW> view{skill, stageOf(player, skill)};
  for (i32 stage = 0; stage <= STAGES; ++stage) view.stepSkills.push_back({stage, effectsAt(stage)});
  player.send(GC_CARD_HERO_SKILL_VIEW, view);
}

void wearSet(Session& player, Long uuid, i32 skill, const List<i32>& ids) {
  i8 post = 0;
  // lead counts as 1 or 0, so post moves to the next slot only after a success. With three open
  // slots, the first three of five cards are accepted; the fourth is refused and so is the fifth,
  // which tries the same slot.
  for (i32 id : ids) post += lead(player, uuid, id, post);
  // This has to follow the loop, because use judges a set by the cards already worn.
  use(player, uuid, skill);
  const Text news = say(player, "Cards assigned: {0}. | 已装备{0}张副将卡。", i32{post});
  tell(player, post == std::ssize(ids)
                   ? news
                   : news + say(player, " The hero has no more open slots. | 该武将没有更多空位。"));
}

// Lists the whole set. A card that is not owned and one without a hero look the same to the
// client, with heroId 0.
void showWearers(Session& player, i32 skill) {
  List<CardHeroEquipData> cards;
  for (i32 id : membersOf(skill)) {
    const Hero* hero = deckOf(player).cards.contains(id)
                           ? findHero(player.role(), deckOf(player).cards[id].wearer)
                           : nullptr;
    cards.push_back({.cardHeroId = id,
                     .equipWith = hero ? nameOf(player, hero->heroID) : say(player, "Unassigned | 未装备"),
                     .heroId = hero ? hero->heroID : 0});
  }
  player.send(GC_CARD_HERO_EQUIP_INFO, {.cards = cards});
}

// Compares the worn cards with the owned cards of a set, cut to the open slots in the order of
// COMBINATIONS, without moving a card. With three slots and all cards owned, set 2 is tried as
// 11002, 11003 and 11005.
void compareSets(Session& player, Long uuid, i32 skill) {
  const Hero* hero = findHero(player.role(), uuid);
  if (!hero) return;
  const List<i32> now = wornBy(player, uuid);
  List<i32> then = membersOf(skill);
  std::erase_if(then, [&](i32 id) { return !deckOf(player).cards.contains(id); });
  if (std::ssize(then) > openSlotsOf(*hero)) then.resize(static_cast<std::size_t>(openSlotsOf(*hero)));
  const Company before = companyOf(player, *hero, now, chosenSetOf(*hero)),
                after = companyOf(player, *hero, then, skill);
  player.send(GC_CARD_HERO_PROP_COMPARE, {.mainSkillsBefore = before.set,
                                          .viceSkillsBefore = before.ties,
                                          .propertiesBefore = pairsOf(sumOf(player, now)),
                                          .mainSkillsAfter = after.set,
                                          .viceSkillsAfter = after.ties,
                                          .propertiesAfter = pairsOf(sumOf(player, then))});
}

// extract removes the card from the deck but keeps its data. The recount therefore no longer finds
// it, while its stars and wearer can still be read.
void sellCard(Session& player, i32 id) {
  auto sold = deckOf(player).cards.extract(id);
  if (!sold) return;
  pay(player, sold.mapped());
  count(player, sold.mapped().wearer);
  player.send(GC_DELETE_CARD_HERO, {static_cast<i16>(id)});
}

void answerPrayers(GameServer& server) {
  server.helps[165] = {
      "One prayer an hour is free. | 每小时可免费祈愿一次。",
      "When your luck is full, a prayer brings a prayer token as well. | 幸运值满时，额外获得一枚祈愿令。",
      "A prayer token pays for a prayer in place of gold. | 祈愿令可代替金币。"};
  server.on(CG_CARD_HERO_PANEL, sendPanel);
  server.on(CG_CARD_HERO_FREE, [](Session& player) {
    if (!deckOf(player).free.isOver(player)) return sendPanel(player);
    // The wait starts before the prayer so that prayOnce sends the new time.
    deckOf(player).free.set(player, FREE_EVERY);
    prayOnce(player);
  });
  // Paying by token sets the gold price to 0, and the handler takes the token itself. If that
  // fails, there is no prayer and the panel is sent.
  server.sells(
      ConsumeType::CARD_PRAY_NEW, [](Session&, const List<i32>& how) { return usesTokens(how) ? 0 : PRICE; },
      [](Session& player, const List<i32>& how) {
        if (usesTokens(how) && !takeItem(player, TOKEN)) return sendPanel(player);
        prayOnce(player);
      });
  server.sells(
      ConsumeType::CARD_PRAY_TEN_NEW,
      [](Session&, const List<i32>& how) { return usesTokens(how) ? 0 : TEN_PRICE; },
      [](Session& player, const List<i32>& how) {
        if (usesTokens(how) && !takeItem(player, TOKEN, 10)) return sendPanel(player);
        // Each of the ten prayers adds its own luck and news, but the results go out in one
        // message, so prayOnce is not used.
        List<CardHeroGetResultData> results;
        while (results.size() < 10) results.push_back(pray(player));
        deckOf(player).hasDrawnTen = true;
        player.send(GC_CARD_HERO_TEN_GET_RESULT, {.results = results});
        sendPanel(player);
      });
}

}  // namespace

// Returns a reference, so callers can change the balance as well as read it.
i32& cardTokens(Session& player) { return deckOf(player).tokens; }
List<KeyValuePairIntData> cardValuesOf(Session& player, Long wearer) {
  return pairsOf(sumOf(player, wornBy(player, wearer)));
}

// Each card keeps its post and changes only its hero. Both lists are read before the first move;
// read later, the second would include the cards that have just arrived and send them back.
void swapCards(Session& player, Long hero, Long otherHero) {
  const List<i32> ours = wornBy(player, hero), theirs = wornBy(player, otherHero);
  for (const auto& [ids, to] : {std::pair(ours, otherHero), std::pair(theirs, hero)})
    for (i32 id : ids) moveCard(player, id, to, deckOf(player).cards[id].post);
}

// Follows a fixed cycle, not chance. Each sixth draw brings a prayer token; the others step
// through KINDS by 5, so draw 1 gives 11006, draw 2 gives 11011 and draw 3 gives 11004.
CardHeroGetResultData drawCard(Session& player) {
  Deck& deck = deckOf(player);
  if (++deck.draws % 6 == 0) {
    giveItem(player, TOKEN);
    return {
        .extraInfo = writeJson(Value::table(
            {{"specialCardType", 2}, {"icon", "ticket_5"}, {"name", say(player, "Prayer Token | 祈愿令")}}))};
  }
  const i32 id = FIRST_CARD + deck.draws * 5 % static_cast<i32>(std::size(KINDS));
  const i16 status = gainCard(player, id);
  return {.cardHeroID = id, .status = status, .cardHeros = {describe(id, deck.cards[id])}};
}

ANSWERS {
  defineItem({.id = TOKEN,
              .name = "Prayer Token | 祈愿令",
              .icon = "ticket_5",
              .rarity = 5,
              .desc = "Pays for one prayer. | 可祈愿一次。"});
  server.helps[72] = {
      "Two or more cards of a set on one hero wake its effects. | "
      "同一武将佩戴两张以上组合卡牌即可激活合击。"};
  server.helps[97] = {"Selling cards earns card tokens. | 出售副将卡可获得副将令。"};
  server.helps[107] = {"A card that you draw again gains stars. | 重复获得的副将卡可提升星级。"};
  server.entered.add(&server, [](Session& player) {
    List<CardHeroData> cards;
    for (const auto& [id, card] : deckOf(player).cards) cards.push_back(describe(id, card));
    player.send(GC_CARD_HERO_LIST, {.cardHeros = cards});
  });

  answerPrayers(server);
  server.on(CG_LEAD_CARD_HERO, [](Session& player, Long hero, i32 id, i8 post) {
    if (!lead(player, hero, id, post)) tell(player, "This slot is not open yet. | 该位置尚未开启。");
  });
  server.on(CG_UNLEAD_CARD_HERO, [](Session& player, Long, i32 id) { moveCard(player, id, {}, -1); });
  server.on(CG_CARDS_TOTAL_PROPS, [](Session& player, Long hero) {
    player.send(GC_CARDS_TOTAL_PROPS, {hero, cardValuesOf(player, hero)});
  });
  server.on(CG_CARD_HERO_SKILLS, [](Session& player, Long hero) {
    player.send(GC_CARD_HERO_SKILLS, {hero, combinationsIn(wornBy(player, hero))});
  });
  server.on(CG_CHOOSE_CARD_HERO_SKILLS, [](Session& player, Long uuid, i32 skill) {
    use(player, uuid, skill);
    // Answers with the set that is now stored, which is still the former one if use refused the
    // request.
    if (const Hero* hero = findHero(player.role(), uuid))
      player.send(GC_CHOOSE_CARD_HERO_SKILLS, {uuid, chosenSetOf(*hero)});
  });
  server.on(CG_SELL_CARD_HERO, sellCard);
  server.on(CG_CARD_HERO_STEP_EXP_UP, sendPreview);
  server.on(CG_CARD_HERO_STEP_EXP_UP_CONFIRM, raiseCard);

  server.on(CG_CARD_HERO_SKILLS_PANNEL, sendCombinations);
  server.on(CG_CARD_HERO_SKILL_VIEW, showStages);
  server.on(CG_CARD_HERO_SKILLS_EQUIP_AFTER_TEN_VERSION, wearSet);
  server.on(CG_CARD_HERO_EQUIP_INFO, showWearers);
  server.on(CG_CARD_HERO_PROP_COMPARE, compareSets);
  heroLeft().add(&server, [](Session& player) {
    // moveCard changes entries but adds and removes none, so the loop over the deck stays valid.
    for (const auto& [id, card] : deckOf(player).cards)
      if (card.post >= 0 && !findHero(player.role(), card.wearer)) moveCard(player, id, {}, -1);
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    const List<i32> worn = wornBy(player, hero.uuid);
    const i32 skill = chosenSetOf(hero);
    // Without this test, membersOf would take 0 for set 1.
    if (skill == 0) return;
    const auto cards =
        std::ranges::count_if(membersOf(skill), [&](i32 id) { return std::ranges::count(worn, id) > 0; });
    info.viceSkillInfo = say(player, "Cards of one set: {0} | 同组副将：{0}", cards);
    for (const CardHeroSkillInfoData& effect : effectsAt(stageOf(player, skill)))
      if (effect.count <= cards) info.viceSkills.push_back(effect.param);
  });
  server.on(CardherostoreCGMessage::CG_CARD_HERO_TOKEN_PANEL, sendShop);
  server.sells(PaidAction{"CARD_HERO_EXCHANGE"}, 0, exchange);
}

}  // namespace realm
