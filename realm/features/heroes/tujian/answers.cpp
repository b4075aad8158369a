// Hero skins and their collection. The number of a skin also identifies its pictures.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/skin.h"
#include "game/net/message/skinspectrum.h"
#include "realm/features/heroes/tujian/looks.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace SkinCGMessage;
using namespace SkinGCMessage;
using namespace SkinspectrumCGMessage;
using namespace RoleProperties;
using namespace Roster;

// Sells skins, lets heroes wear them and rewards the size of the collection. The wardrobe belongs
// to the player, not to a hero: giveLook adds a skin to it and then has count rewrite the bonus of
// each hero, because that bonus depends on the total owned. The collection page reads the same set
// for its tabs, its entries and the state of its rewards. Opening a page also stores its number,
// so that claiming a reward can send the same page again.
enum Kind { EVERY_KIND = 1, WAR, FEAST };
constexpr const char* KINDS[] = {"All | 全部", "For War | 战袍", "For Feasts | 华服"};
struct Skin {
  i32 heroID;
  Kind kind;
  const char* name = nullptr;
};
// A hero may have several skins, so skinsOf searches by heroID. The eight entries match the
// highest goal in GOALS; sendPage takes the totals on its tabs from here.
const std::map<i32, Skin> SKINS = {
    {22006, {GUAN_YU, WAR, "God of War | 武圣"}},     {22007, {ZHANG_FEI, WAR, "Black Tiger | 虎威"}},
    {22008, {ZHAO_YUN, WAR, "Golden Dragon | 龙胆"}}, {22013, {LU_BU, WAR, "Demon of Battle | 鬼神"}},
    {23006, {GUAN_YU, FEAST, "Night Reader | 春秋"}}, {23012, {ZHUGE_LIANG, FEAST, "Star Gazer | 观星"}},
    {23014, {DIAOCHAN, FEAST, "Moonlight | 拜月"}},   {23023, {SUN_SHANGXIANG, FEAST, "Bride | 红妆"}}};
constexpr i32 PRICE = 100, ATTACK = 15, TROOPS = 60;
constexpr i32 GOALS[] = {1, 3, 5, 8};

struct Wardrobe {
  // A new wardrobe starts with two skins, which is worth 30 attack and 120 troops to each hero and
  // makes the first goal claimable at once.
  std::set<i32> owned{22006, 23012};
  std::set<i32> unseen;   // on the page of their kind
  std::set<i32> claimed;  // claimed rewards of the collection
};
Wardrobe& wardrobeOf(Session& player) { return kept<Wardrobe>(player, "wardrobe"); }

// Id 0 stands for the usual look, which has no entry in SKINS and needs no unlocking, so it is
// answered before the lookup. Other ids must be in SKINS, or at() throws.
HeroSkinData describe(Session& player, Hero& hero, i32 id) {
  const bool isWorn = hero.numbers[ROLEBASE_SKIN_CURR_SKIN_ICON] == id;
  if (id == 0)
    return {.skinName = say(player, "Default | 默认"),
            .skinIcon = hero.heroID,
            .desc = say(player, "The hero's usual look. | 武将的本来面貌"),
            .unlock = 1,
            .show = isWorn};
  const bool isOwned = wardrobeOf(player).owned.contains(id);
  Text desc = gainOfLook(player);
  if (!isOwned) desc += say(player, "\nUnlocks for {0} gold. | \n花费{0}金币解锁。", PRICE);
  return {.skinId = id,
          .skinName = say(player, SKINS.at(id).name),
          .skinNameIcon = id,
          .skinIcon = id,
          .desc = desc,
          .unlock = isOwned,
          .show = isWorn};
}

List<HeroSkinData> skinsOf(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return {};
  // The usual look comes first, so a hero without skins still has one entry. An unknown hero gets
  // an empty list.
  List<HeroSkinData> skins{describe(player, *hero, 0)};
  for (const auto& [id, skin] : SKINS)
    if (skin.heroID == heroID) skins.push_back(describe(player, *hero, id));
  return skins;
}

// Serves both for the whole collection and, with 1, for a single skin. Two skins give "+30" and
// "+120".
List<AttrDescBaseData> gainOf(i32 skins) {
  return {{HERO_ATK, "+" + std::to_string(ATTACK * skins)},
          {HERO_MATRIX_SOLIDER, "+" + std::to_string(TROOPS * skins)}};
}
// The goal itself sets the amount: goal 5 pays 100 gold and 10,000 spirit.
List<BonusInfoData> rewardFor(i32 goal) {
  return {{CapitalType::GOLD, 20 * goal}, {CapitalType::SPIRIT, 2'000 * goal}};
}
// Claimed is tested first, because a claimed goal is still reached. With two skins owned, goal 1
// is claimable and goal 3 lies ahead.
i32 stateOf(const Wardrobe& wardrobe, i32 goal) {
  return wardrobe.claimed.contains(goal)      ? RewardState::CLAIMED
         : std::ssize(wardrobe.owned) >= goal ? RewardState::CLAIMABLE
                                              : RewardState::AHEAD;
}

// Every hero gets a bonus for all skins that the player owns.
void count(Session& player, Hero& hero) {
  // The bonus is worked out anew from the size of the set and replaces the old entry, so count may
  // run any number of times.
  const auto looks = static_cast<i32>(wardrobeOf(player).owned.size());
  hero.bonuses["skins"] = {.atk = ATTACK * looks, .troops = TROOPS * looks};
  tellHero(player, hero);
}

void sendPage(Session& player, i32 page) {
  Wardrobe& wardrobe = wardrobeOf(player);
  // Kept for the reward handler, whose request carries a goal but no page.
  player.role().features["wardrobePage"] = page;
  // Done before the tabs are built, so the tab of the opened page loses its mark in this very
  // answer. Page 1 clears nothing, since no skin has EVERY_KIND as its kind.
  std::erase_if(wardrobe.unseen, [&](i32 id) { return page == SKINS.at(id).kind; });
  Of<SkinspectrumGCMessage::GC_SKIN_SPECTRUM_PANEL> panel{
      .pageSkinType = page, .addAttrs = gainOf(static_cast<i32>(wardrobe.owned.size()))};
  // The tabs follow the order of KINDS, so kind has to start at 1 and rise with each name.
  for (i32 kind = EVERY_KIND; const char* name : KINDS) {
    SkinSpectrumTypeInfoMsgData tab{.skinType = kind, .typeName = say(player, name)};
    for (const auto& [id, skin] : SKINS) {
      if (kind != EVERY_KIND && kind != skin.kind) continue;
      // Counted before the test for the page, because each tab shows its totals while the list
      // holds just the requested page. A new player sees 2 of 8 under All and 1 of 4 under each
      // other kind.
      ++tab.totalCount;
      tab.activeCount += wardrobe.owned.contains(id);
      // The first tab carries no mark; a new skin is announced on the tab of its own kind.
      if (kind != EVERY_KIND && wardrobe.unseen.contains(id)) tab.isRed = 1;
      if (kind != page) continue;
      panel.skinInfos.push_back(
          {.skinId = id,
           .heroName = say(player, findFigure(skin.heroID)->name),
           .skinDesc = say(player, "Found among the hero's skins. | 可在武将皮肤中解锁"),
           .skinName = say(player, skin.name),
           .skinIcon = std::to_string(id),
           .isActive = wardrobe.owned.contains(id),
           .skinAttrs = gainOf(1)});
    }
    panel.skinTypeInfos.push_back(tab);
    ++kind;
  }
  for (i32 goal : GOALS)
    panel.rewardInfos.push_back({.rewardId = goal,
                                 .activeCount = goal,
                                 .rewards = rewardFor(goal),
                                 .rewardState = stateOf(wardrobe, goal)});
  player.send(SkinspectrumGCMessage::GC_SKIN_SPECTRUM_PANEL, panel);
}

}  // namespace

Text nameOfLook(const Session& player, i32 look) { return say(player, SKINS.at(look).name); }
Text gainOfLook(const Session& player) {
  return say(player, "All heroes: attack +{0}, troops +{1}. | 全体武将攻击+{0}，兵力+{1}。", ATTACK, TROOPS);
}
// The look must be in SKINS, since sendPage looks up unseen ones with at(). A look already owned
// changes nothing, not even its unseen mark.
bool giveLook(Session& player, i32 look) {
  if (!wardrobeOf(player).owned.insert(look).second) return false;
  wardrobeOf(player).unseen.insert(look);
  // Heroes who do not wear the skin gain too, so each one is counted again. A third skin brings
  // them to 45 attack and 180 troops.
  for (Hero& hero : player.role().heroes) count(player, hero);
  return true;
}

ANSWERS {
  server.helps[74] = {"A skin changes how a hero looks. | 皮肤可改变武将的外观。",
                      "Each look that you own strengthens all your heroes, worn or not. | "
                      "拥有的皮肤无论是否使用，均为全体武将提供加成。"};
  server.helps[164] = {
      "Here are all looks that heroes can wear. Those that you lack are grey. | "
      "此处收录所有武将皮肤，未拥有的显示为灰色。",
      "The more you collect, the stronger your heroes and the richer the rewards. | "
      "收集越多，加成越高，奖励越丰厚。"};
  server.entered.add(&server, [](Session& player) {
    // Counting creates the wardrobe, so this runs for players who have none yet. Later changes
    // reach the heroes through giveLook and heroJoined.
    if (player.role().features.contains("wardrobe")) return;
    for (Hero& hero : player.role().heroes) count(player, hero);
  });
  heroJoined().add(&server, count);
  server.on(CG_SKIN_LIST, [](Session& player, i32 heroID) {
    player.send(GC_SKIN_LIST, {.heroId = heroID, .skins = skinsOf(player, heroID)});
  });
  server.on(CG_SKIN_UNLOCK, [](Session& player, i32 id) {
    Hero* wearer = SKINS.contains(id) ? findHero(player.role(), SKINS.at(id).heroID) : nullptr;
    const bool isOwned = wardrobeOf(player).owned.contains(id);
    // The payment comes last, so no gold is taken for an unknown skin, an absent hero or a skin
    // already owned.
    if (!wearer || isOwned || !takeCurrency(player, CapitalType::GOLD, PRICE)) return;
    giveLook(player, id);
    player.send(GC_SKIN_UNLOCK, {.skin = describe(player, *wearer, id)});
  });
  server.on(CG_SKIN_SHOW, [](Session& player, i32 heroID, i32 id) {
    Hero* hero = findHero(player.role(), heroID);
    // Id 0 needs no ownership, so a hero can go back to the usual look.
    if (!hero || (id != 0 && !wardrobeOf(player).owned.contains(id))) return;
    setHeroNumber(player, *hero, ROLEBASE_SKIN_CURR_SKIN_ICON, id);
    setHeroNumber(player, *hero, ROLEBASE_SKIN_CURR_NAME_ICON, id);
    player.send(GC_SKIN_SHOW, {.skins = skinsOf(player, heroID)});
  });
  server.on(CG_SKIN_SPECTRUM_PANEL, sendPage);
  server.on(CG_SKIN_SPECTRUM_ACTIVE_REWARD, [](Session& player, i32 goal) {
    // The goal must be a listed one, since stateOf would call any number up to the owned count
    // claimable, such as 2.
    if (std::ranges::count(GOALS, goal) == 0 || stateOf(wardrobeOf(player), goal) != RewardState::CLAIMABLE)
      return;
    wardrobeOf(player).claimed.insert(goal);
    reward(player, rewardFor(goal));
    sendPage(player, player.role().features["wardrobePage"].toInt());
  });
}

}  // namespace realm
