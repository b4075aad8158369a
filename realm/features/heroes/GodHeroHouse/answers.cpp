// God heroes in exchange for awakening tokens, and groups of famous heroes.
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/herospectrum.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HeroGCMessage;
using namespace HerospectrumCGMessage;
using namespace HerospectrumGCMessage;
using namespace Roster;

// The list is both what the house shows and what the exchange accepts. Each id needs a figure,
// because findFigure's result is dereferenced without a check.
constexpr i32 OFFERS[] = {SIMA_YI, SUN_QUAN, LIU_BEI, ZHOU_YU, LU_XUN}, TOKENS = 60;

struct Company {
  const char* name = nullptr;
  List<i32> heroes;
};
// The position in this array is the group id sent to the client, which sends it back to ask for
// details. Reordering the rows changes what an id means.
const Company COMPANIES[] = {{"Five Tigers | 五虎上将", {GUAN_YU, ZHANG_FEI, ZHAO_YUN, MA_CHAO, HUANG_ZHONG}},
                             {"Pillars of Wei | 魏之柱石", {XIAHOU_DUN, ZHANG_LIAO, DIAN_WEI, SIMA_YI}},
                             {"Heroes of Wu | 江东英杰", {ZHOU_YU, GAN_NING, TAISHI_CI, HUANG_GAI}}};

// Both exchange flags depend on ownership alone. A player short of tokens still sees the hero as
// exchangeable; the price is tested only when the exchange is requested.
void sendHouse(Session& player) {
  List<HeroHouseItemInfoData> items;
  for (i32 id : OFFERS) {
    const bool isOwned = findHero(player.role(), id) != nullptr;
    const Figure& figure = *findFigure(id);
    const Text worth = say(player,
                           "Command {0}, valour {1}\nTactic: {2}\nJoins you at level {3} | "
                           "统率{0}，武力{1}\n战法：{2}\n以{3}级加入麾下",
                           figure.govern, figure.brave, say(player, figure.skill), godLevel(player));
    items.push_back({.itemID = id,
                     .itemName = say(player, figure.name),
                     .itemIcon = "head_" + std::to_string(id),
                     .tips = worth,
                     .costToken = TOKENS,
                     .needLevel = 1,
                     .exchanged = isOwned,
                     .canExchange = !isOwned,
                     .hasPreHero = 1});
  }
  player.send(GC_HERO_HOUSE_PANEL, {items});
}

}  // namespace

ANSWERS {
  server.helps[12] = {
      "Awakening tokens call god heroes to your side. | 觉醒令可兑换神将。",
      "Only they may join you at a higher level than your own. | 只有神将加入时的等级可高于主公。"};
  server.helps[44] = {
      "Each hero of a group whom you own adds a bonus. | 每拥有一位名将，即可获得其属性加成。"};
  server.on(HeroCGMessage::CG_REQUEST_HERO_HOUSE, sendHouse);
  server.on(HeroCGMessage::CG_EXCHANGE_HERO_HOUSE_ITEM, [](Session& player, i32 id) {
    // take stands last because it spends the tokens: an id that is not on offer or a hero already
    // owned ends the request before anything is paid. The first test also ensures that findFigure
    // below is asked only for ids from OFFERS.
    if (std::ranges::count(OFFERS, id) == 0 || findHero(player.role(), id) ||
        !take(player, {{CapitalType::WAKEN_TOKEN, TOKENS}}))
      return;
    // The level comes from godLevel, the same call that fills the tip in sendHouse, so the hero
    // joins at the level that was promised there.
    giveHero(player, id, godLevel(player));
    tell(player, "{0} has joined you. | {0}已加入麾下。", say(player, findFigure(id)->name));
    player.send(GC_EXCHANGE_HERO_HOUSE_RESULT, {.itemID = id, .result = 1});
  });
  server.on(CG_HERO_SPECTRUM_LIST, [](Session& player) {
    List<HeroSpectrumData> groups;
    // The counter declared in the loop head follows the array position, giving ids 0, 1 and 2.
    for (i32 id = 0; const auto& [name, heroes] : COMPANIES) {
      // Ownership is counted afresh for each request. A player with only ZHAO_YUN and MA_CHAO of
      // the first group gets 2 of 5.
      const auto owned = std::ranges::count_if(
          heroes, [&](i32 heroID) { return findHero(player.role(), heroID) != nullptr; });
      groups.push_back({.id = id++,
                        .name = say(player, name),
                        .totalCount = static_cast<i32>(heroes.size()),
                        .gotCount = static_cast<i32>(owned)});
    }
    player.send(GC_HERO_SPECTRUM_LIST, {groups});
  });
  server.on(CG_HERO_SPECTRUM_DETAIL_LIST, [](Session& player, i32 group) {
    // std::ssize is signed, so the comparison with an i32 holds for negative values too. Without
    // this check a bad group would read outside the array.
    if (group < 0 || group >= std::ssize(COMPANIES)) return;
    List<HeroSpectrumDetailData> heroes;
    for (i32 id : COMPANIES[group].heroes) {
      const Hero* hero = findHero(player.role(), id);
      // The remainder spreads the heroes over three consecutive properties starting at HERO_ATK.
      // An id that leaves 2 gets HERO_ATK + 2. The ordinary and the awakened benefit share this
      // kind and differ in value, 40 against 80.
      const i32 kind = RoleProperties::HERO_ATK + id % 3;
      // Heroes not owned are listed as well, with effect and wake both false. The null test must
      // precede growthOf, which needs a real hero; wake further requires growth above 0.
      heroes.push_back({.heroId = id,
                        .name = say(player, findFigure(id)->name),
                        .icon = id,
                        .wakeIcon = id,
                        .quality = findFigure(id)->quality,
                        .benefitType = kind,
                        .benefitValue = 40,
                        .wakeBenefitType = kind,
                        .wakeBenefitValue = 80,
                        .effect = hero != nullptr,
                        .wake = hero && growthOf(*hero) > 0});
    }
    player.send(GC_HERO_SPECTRUM_DETAIL_LIST, {group, heroes});
  });
}

}  // namespace realm
