// The tavern offers all heroes of the roster. Generals and legends join as heroes. Officials are assigned to
// a hero.
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "realm/features/heroes/supplies.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace HeroCGMessage;
using namespace HeroGCMessage;
using namespace HeroType;

using ItemId::ELIXIR;
constexpr i32 SUMMONS = 110302, MEMORIAL = 110303;  // ids from the client's item table
// AWAKENED_FORM is added to an official's id to name his awakened look. RECRUITS_LEVEL is the
// level passed to withinReach, both for heroes on offer and for those who join.
constexpr i32 AWAKENED_FORM = 1000, REBIRTH_LEVEL = 50, RECRUITS_LEVEL = 30;
constexpr i16 MOST_HIRED = 35;
// The index is the quality itself, so quality 5 costs 35,000 silver. A figure's quality has to lie
// between 0 and 6.
constexpr i32 PRICES[] = {0, 500, 2'000, 5'000, 12'000, 35'000, 80'000};  // in silver, by quality

// The state of an official, who is not among the player's heroes. A serves of 0 means that he is
// assigned to nobody.
struct Official {
  bool isHired = false, isAwake = false;
  i32 serves = 0;
};
// At the start three figures are locked and one official is already hired.
struct Tavern {
  std::set<i32> locked{Roster::LU_BU, Roster::SIMA_YI, Roster::PANG_TONG};
  std::map<i32, Official> officials{{Roster::XUN_YU, {.isHired = true}}};
};
Tavern& tavernOf(Session& player) { return kept<Tavern>(player, "tavern"); }

i32 priceOf(const Figure& figure) { return PRICES[figure.quality]; }
// Officials are kept in the tavern and not in the role's heroes, so they do not add to this
// number.
i16 hiredBy(Session& player) { return static_cast<i16>(player.role().heroes.size()); }
Value lockOf(Session& player, i32 heroID) {
  Value extra;
  extra.set("locked", tavernOf(player).locked.contains(heroID));
  return extra;
}

// The hero may be the player's own or one made up for display, so whether he is hired is looked up
// by his id and not taken from the object.
MilitaryHeroInfoData offerOf(Session& player, const Hero& hero, const Value& extra) {
  const Ref<HeroData> data = dataOf(player, hero);
  return {.heroID = hero.heroID,
          .name = data->name,
          .level = data->level,
          .headIconID = data->headIconID,
          .modelID = data->modelID,
          .quality = data->quality,
          .sex = data->sex,
          .skillID = data->skillID,
          .skillName = data->skillName,
          .skillSuffix = data->skillSuffix,
          .tacticInfos = data->tacticInfos,
          .brave = data->brave,
          .govern = data->govern,
          .soldierType = data->soldierType,
          .soldierName = data->soldierName,
          .hired = findHero(player.role(), hero.heroID) != nullptr,
          .hireCurrencyType = CapitalType::SILVER,
          .hireCost = priceOf(*findFigure(hero.heroID)),
          .terrainTalentName = data->terrainTalentName,
          .terrainTalentSuffix = data->terrainTalentSuffix,
          .terrainTalentDesc = data->terrainTalentDesc,
          .extraInfo = writeJson(extra)};
}

// An official of quality 5 gives 75 defence, or 150 once he is awake.
i32 defenceFrom(const Figure& figure, const Official& official) {
  return figure.quality * (official.isAwake ? 30 : 15);
}

CivilHeroInfoData offerOf(Session& player, const Figure& figure) {
  // An official without an entry gets a default one here: not hired, not awake and serving nobody.
  const Official& official = tavernOf(player).officials[figure.heroID];
  Value extra = lockOf(player, figure.heroID);
  extra.set("civilHero", official.serves);
  // The client gets the plain id, or the id plus 1000 for an awakened official. The heroID of the
  // offer stays the same in both cases.
  extra.set("realTempId", figure.heroID + (official.isAwake ? AWAKENED_FORM : 0));
  return {.heroID = figure.heroID,
          .name = say(player, figure.name),
          .headIconID = figure.heroID,
          .quality = figure.quality,
          .sex = figure.sex,
          .strategy = say(player, figure.skill),
          .strategyLevel = static_cast<i16>(1 + official.isAwake),
          .strategyDescription =
              say(player, "The hero this official serves gains {0} defence. | 所辅佐的武将防御+{0}",
                  defenceFrom(figure, official)),
          .hired = official.isHired,
          .hireCurrencyType = CapitalType::SILVER,
          .hireCost = priceOf(figure),
          .extraInfo = writeJson(extra)};
}

void sendList(Session& player, i8 heroType, const Text& extraInfo) {
  List<MilitaryHeroInfoData> offers;
  List<CivilHeroInfoData> officials;
  for (const Figure& figure : roster()) {
    if (figure.heroType != heroType) continue;
    // An own hero is shown as he is now. For others a hero is made just for the list, at the same
    // level that recruit would give him.
    const Hero* own = findHero(player.role(), figure.heroID);
    if (heroType == CIVIL)
      officials.push_back(offerOf(player, figure));
    else
      offers.push_back(offerOf(player,
                               own ? *own : makeHero(figure.heroID, withinReach(player, RECRUITS_LEVEL)),
                               lockOf(player, figure.heroID)));
  }
  const i16 hired = hiredBy(player);
  // Officials, special heroes and all remaining types each have a message of their own. The hired
  // count covers heroes even in the list of officials.
  if (heroType == CIVIL)
    player.send(
        GC_TAVERN_CIVIL_HERO_LIST,
        {.offers = officials, .currentHired = hired, .maxCanHire = MOST_HIRED, .extraInfo = extraInfo});
  else if (heroType == SPECIAL)
    player.send(GC_TAVERN_SPECIAL_HERO_LIST_NEW,
                {.offers = offers, .currentHired = hired, .maxCanHire = MOST_HIRED, .extraInfo = extraInfo});
  else
    player.send(GC_TAVERN_MILITARY_HERO_LIST_NEW,
                {.offers = offers, .currentHired = hired, .maxCanHire = MOST_HIRED, .extraInfo = extraInfo});
}
void sendOffers(Session& player, i8 heroType) { sendList(player, heroType, {}); }

// Shows the offer of a letter of introduction, which recruits a hero who is still locked.
void sendOffersForCard(Session& player, i32 card) {
  // A general letter points to Sima Yi while he is locked and to Lu Bu afterwards. The two special
  // cards name their own figure instead. The list is chosen by that figure's type, and his id
  // travels along in extraInfo.
  i32 heroID = tavernOf(player).locked.contains(Roster::SIMA_YI) ? Roster::SIMA_YI : Roster::LU_BU;
  if (card == SUMMONS) heroID = Roster::PANG_TONG;
  if (card == MEMORIAL) heroID = Roster::XUN_YU;
  sendList(player, findFigure(heroID)->heroType, R"({"heroCardId":)" + std::to_string(heroID) + "}");
}

void tellHired(Session& player, const Figure& figure, bool isHired) {
  player.send(GC_TAVERN_HERO_UPDATE, {.heroID = figure.heroID,
                                      .herotype = figure.heroType,
                                      .hired = isHired,
                                      .currentHired = hiredBy(player),
                                      .maxCanHire = MOST_HIRED});
}

// Requests for unknown, locked or already hired figures end without an answer. Silver is taken as
// the last condition, so a refusal costs nothing.
void recruit(Session& player, i8, i32 heroID) {
  const Figure* figure = findFigure(heroID);
  Tavern& tavern = tavernOf(player);
  if (!figure || tavern.locked.contains(heroID)) return;
  // Heroes and officials are stored in different places, so both have to be asked.
  if (findHero(player.role(), heroID) || tavern.officials[heroID].isHired) return;
  if (!takeCurrency(player, CapitalType::SILVER, priceOf(*figure))) return;
  // An official only gets his mark in the tavern, while a warrior becomes a real hero of the
  // player.
  if (figure->heroType == CIVIL)
    tavern.officials[heroID].isHired = true;
  else
    giveHero(player, heroID, withinReach(player, RECRUITS_LEVEL));
  tellHired(player, *figure, true);
  presentHero(player, *figure);
  reportDeed(player, Deed::RecruitHero);
}

// Assigns an official to a hero. A heroID of 0 removes the assignment.
void serve(Session& player, i32 officialID, i32 heroID) {
  const Figure* figure = findFigure(officialID);
  Official& official = tavernOf(player).officials[officialID];
  // An official who is not hired cannot be assigned, nor can his assignment be changed. Dismissal
  // therefore has to remove it while he is still hired.
  if (!figure || !official.isHired) return;
  // The list is filled from left to right: exchange stores the new hero and yields the old one.
  // Both are then visited, the old one to lose the bonus and the new one to gain it. If they are
  // the same hero, he gets the full value again, which refreshes it after an awakening.
  for (i32 served : {std::exchange(official.serves, heroID), heroID}) {
    Hero* hero = findHero(player.role(), served);
    if (!hero) continue;
    // The bonus is kept under the official's name, so it replaces his earlier one and leaves those
    // of other officials alone.
    hero->bonuses[figure->name] = {.defence = served == heroID ? defenceFrom(*figure, official) : 0};
    tellHero(player, *hero);
  }
}

// The list of officials is sent again only for a hired one, so calling this for a warrior has no
// visible effect.
void assign(Session& player, i32 officialID, i32 heroID) {
  serve(player, officialID, heroID);
  if (tavernOf(player).officials[officialID].isHired) sendOffers(player, CIVIL);
}

void dismiss(Session& player, i8, i32 heroID) {
  const Figure* figure = findFigure(heroID);
  if (!figure) return;
  if (const Hero* hero = findHero(player.role(), heroID)) {
    // The last hero in the field must stay, while a waiting one may leave at any time.
    if (!hero->isWaiting && fightingHeroes(player.role()).size() == 1)
      return tell(player, "Somebody has to lead your army. | 至少需要保留一名上阵武将");
    // The items are found by the hero's uuid, so they are moved to the bag before he is taken
    // away.
    for (const auto& item : itemsIn(player, BagKind::WORN, hero->uuid)) moveItem(player, *item, BagKind::BAG);
    takeHero(player, heroID);
    // Told after the hero is gone. The listener below uses it to free the officials who served
    // him.
    heroLeft()(player, heroID);
  }
  // For an official this takes his bonus off the hero he served. It must come before isHired is
  // cleared, because serve ignores those who are not hired.
  assign(player, heroID, 0);
  tavernOf(player).officials[heroID].isHired = false;
  tellHired(player, *figure, false);
}

// The growth stages in order, as the keys that mark them in a hero's extraInfo.
constexpr const char* STEPS[] = {"waked", "broke", "recd", "hald"};
// The numbers are indexes into STEPS and are compared with growthOf, so both orders must agree.
// growthOf tells which step comes next; a value above HALLOWING means that the hero is fully
// grown.
enum Step { AWAKENING, BREAKTHROUGH, REBIRTH, HALLOWING };
// Awakening costs no tokens, and the later steps cost 100, 200 and 300.
i32 tokensFor(i32 step) { return 100 * step; }

void sendNextForm(Session& player, i32 heroID) {
  constexpr i16 LEAST_QUALITY = 5;
  const Hero* hero = findHero(player.role(), heroID);
  if (!hero || growthOf(*hero) > HALLOWING) return;
  if (hero->quality < LEAST_QUALITY)
    return tell(player, "Only the finest heroes can awaken. | 该武将品质不足，无法觉醒");
  // The preview works on a copy, so the player's hero is not changed by looking at it.
  Hero next = *hero;
  next.extra = Value();
  // The loop includes the next step. A hero with growthOf 1 has been awakened, and the preview
  // marks him with both waked and broke.
  for (i32 step = 0; step <= growthOf(*hero); ++step) next.extra.set(STEPS[step], true);
  Value needs;
  // These are the costs that growing will charge. The rebirth level is sent with each preview,
  // though it is checked for REBIRTH alone.
  needs.set("itemName", say(player, "1 Elixir of Awakening | 觉醒丹×1"));
  needs.set("wakeToken", tokensFor(growthOf(*hero)));
  needs.set("recdLevel", REBIRTH_LEVEL);
  player.send(GC_SHOW_TAVERN_MILITARY_HERO, {.offers = {offerOf(player, next, needs)}});
}

// Makes the handler for one growth step. It works only when that step is exactly the next one, so
// none can be skipped or repeated.
auto growing(Step step) {
  return [step](Session& player, i32 heroID) {
    Hero* hero = findHero(player.role(), heroID);
    if (!hero || growthOf(*hero) != step) return;
    if (step == REBIRTH && hero->level < REBIRTH_LEVEL)
      return tell(player, "The hero's level is too low. | 武将等级不足");
    // One elixir and the tokens are asked for in a single call, after all other checks, so a
    // refused step costs nothing.
    if (!take(player, {itemBonus(ELIXIR), {CapitalType::WAKEN_TOKEN, tokensFor(step)}})) return;
    // This mark moves the hero on to the next step, and it must be set before he and the list are
    // sent.
    hero->extra.set(STEPS[step], true);
    tellHero(player, *hero);
    sendOffers(player, findFigure(heroID)->heroType);
    const Text news =
        say(player, "{0} has grown stronger. | {0}实力大增！", say(player, findFigure(heroID)->name));
    // Rebirth and hallowing have panels of their own; the first two steps are told as a plain
    // message.
    if (step == REBIRTH)
      player.send(GC_HERO_REINCARNATED_SUCCESS_PANEL, {.desc = news});
    else if (step == HALLOWING)
      player.send(GC_HERO_HALLOWED_SUCCESS_PANEL, {.desc = news});
    else
      tell(player, news);
  };
}

// The order matters: the card is taken only if the figure is still locked. erase returns the
// number of removed entries, here 1, which makes the result true.
bool unlock(Session& player, i32 heroID, i32 card) {
  return tavernOf(player).locked.contains(heroID) && takeItem(player, card) &&
         tavernOf(player).locked.erase(heroID);
}

}  // namespace

ANSWERS {
  server.helps[136] = {
      "Recruit warriors and special heroes to lead your troops, and officials to serve them. | "
      "招募武将统率兵马，招募文官辅佐武将。",
      "Command strengthens a hero's defence, valour the attack. | 统率提升武将防御，武力提升武将攻击。",
      "A locked hero comes once you show a Letter of Introduction. | 未解锁的武将需要使用举荐信。",
      "The finest heroes can awaken, break through, be reborn and at last be hallowed. | "
      "高品质武将可依次觉醒、突破、转生、化圣。",
      "What a dismissed hero wore returns to your bag. | 解雇武将后，其装备将放回背包。"};
  defineItem({.id = ELIXIR,
              .name = "Elixir of Awakening | 觉醒丹",
              .icon = "elixir_6",
              .rarity = 6,
              .desc = "Takes a hero to the next form, in the tavern. | 可在酒馆中用于武将进阶。"});
  defineItem({.id = SUMMONS,
              .name = "Summons to Pang Tong | 庞统征辟令",
              .icon = "scroll_6",
              .rarity = 6,
              .itemType = ItemType::HERO_CARD,
              .desc = "Brings the Fledgling Phoenix to the tavern. | 可在酒馆中解锁凤雏庞统。"});
  defineItem({.id = MEMORIAL,
              .name = "Xun Yu's Memorial | 荀彧奏表",
              .icon = "scroll_5",
              .rarity = 5,
              .itemType = ItemType::HERO_CARD,
              .desc = "Awakens Xun Yu, in the tavern. | 可在酒馆中觉醒荀彧。"});
  server.entered.add(&server, [](Session& player) {
    // The gifts are given once, as tavernOf keeps its state under this key. Twelve elixirs are
    // enough to take three heroes through all four steps.
    if (player.role().features.contains("tavern")) return;
    tavernOf(player);
    give(player, {itemBonus(ELIXIR, 12), itemBonus(SUMMONS), itemBonus(MEMORIAL)});
  });

  server.on(CG_REQUEST_TAVERN_HERO_LIST, sendOffers);
  server.on(CG_REQUEST_TAVERN_HERO_LIST_NEW, sendOffers);
  server.on(CG_REQUEST_TAVERN_HERO_LIST_BY_ITEM, sendOffersForCard);
  server.on(CG_RECURIT_HERO, recruit);
  server.on(CG_FIRE_HERO, dismiss);
  server.on(CG_HERO_UNLOCK, [](Session& player, i32 heroID) {
    if (unlock(player, heroID, ItemId::HERO_CARD)) player.send(GC_HERO_UNLOCK, {.result = 1});
  });

  server.on(CG_CIVIL_UNLOCK, [](Session& player, i32 heroID) {
    // Here the summons is the card that gets used up, where the handler above takes a letter of
    // introduction.
    if (unlock(player, heroID, SUMMONS)) sendOffers(player, CIVIL);
  });
  server.on(CG_CIVIL_WAKE, [](Session& player, i32 heroID) {
    Official& official = tavernOf(player).officials[heroID];
    // The id is checked before the memorial is taken, so a request for someone else does not use
    // it up.
    if (heroID != Roster::XUN_YU || !takeItem(player, MEMORIAL)) return;
    // This has to be set before assign, which gives the official to the same hero again and so
    // raises the defence to the awakened value.
    official.isAwake = true;
    assign(player, heroID, official.serves);
  });
  server.on(CG_CIVIL_BIND_HERO, assign);
  server.on(CG_HERO_REMOVE_TARGET, [](Session& player, i32 kind, i32 target) {
    // Officials are handled here. The event is raised for every kind, so other features can react
    // to theirs.
    if (kind == HeroCompanion::CIVIL_HERO) assign(player, target, 0);
    takenOffHero()(player, kind, target);
  });

  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (!(swap.parts & OutfitSwap::OFFICIAL)) return;
    // serve changes the entry while this loop runs. That works because it looks up an existing key
    // and adds none, and because the new owner is worked out before the call.
    for (const auto& [id, official] : tavernOf(player).officials)
      if (const i32 after = swap.ownerAfter(official.serves); after != official.serves)
        serve(player, id, after);
  });
  heroLeft().add(&server, [](Session& player, i32 heroID) {
    // Only the link is cleared. The hero is already gone, so there is no bonus left to take off,
    // and the official stays hired.
    for (auto& [id, official] : tavernOf(player).officials)
      if (official.serves == heroID) official.serves = 0;
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    // The text is taken from the tavern's offer, so both places name the same defence.
    for (const auto& [id, official] : tavernOf(player).officials)
      if (official.serves == hero.heroID)
        info.civilOfficialInfo = offerOf(player, *findFigure(id)).strategyDescription;
  });

  server.on(CG_REQUEST_SHOW_TAVERN_MILITARY_HERO, sendNextForm);
  server.on(CG_WAKE_HERO, growing(AWAKENING));
  server.on(CG_WAKE_COMMON_HERO, growing(AWAKENING));
  server.on(CG_BROKE_HERO, growing(BREAKTHROUGH));
  server.on(CG_REINCARNATE_HERO, growing(REBIRTH));
  server.on(CG_HALLOWED_HERO, growing(HALLOWING));
}

}  // namespace realm
