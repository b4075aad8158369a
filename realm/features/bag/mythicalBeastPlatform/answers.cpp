// The mythical beasts' platforms, on which the player places suits.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/godmonster.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace GodmonsterCGMessage;
using namespace GodmonsterGCMessage;

constexpr i32 COST = 300;
// The beast at index 0 belongs to position 1, and so on; the number of names is also the number of
// platforms.
constexpr const char* BEASTS[] = {"Qilin | 麒麟", "Pixiu | 貔貅", "Baize | 白泽", "Taotie | 饕餮",
                                  "Yinglong | 应龙"};

struct Terrace {
  // Holds positions counted from 1. The first two are open from the start.
  std::set<i32> unlocked{1, 2};
  // Maps a position to a suit counted from 0. The map allows one suit per position; the equip
  // handler makes sure that a suit has only one position.
  std::map<i32, i32> suitOn;  // by position
};
// Suit 0 begins on position 1. The set of unlocked positions keeps its default.
const Terrace BEGUN{.suitOn = {{1, 0}}};

Terrace& terraceOf(Session& player) { return keptFrom(player, "beasts", BEGUN); }
// The gain is proportional to the stars, so the stars of several suits can be added first and
// converted once. Three stars give 240 attack, 180 defence and 720 troops, and 0 stars give
// nothing.
Hero::Bonus gainOf(i32 stars) { return {.atk = 80 * stars, .defence = 60 * stars, .troops = 240 * stars}; }
List<GodMonsterBaseEffectModelData> effectsOf(i32 stars) {
  using namespace RoleProperties;
  const Hero::Bonus gain = gainOf(stars);
  return {{HERO_ATK, static_cast<float>(gain.atk)},
          {HERO_DEFENCE, static_cast<float>(gain.defence)},
          {HERO_MATRIX_SOLIDER, static_cast<float>(gain.troops)}};
}

void showPlatforms(Session& player) {
  const Terrace& terrace = terraceOf(player);
  // The handlers for placing and removing suits count on this call: they change the terrace, show
  // the platforms, and the heroes' bonus follows.
  countGuardedSuits(player);
  List<GodMonsterModelData> platforms;
  for (const char* beast : BEASTS) {
    // Taken from the size before the push, so the first beast gets position 1.
    const i32 position = static_cast<i32>(platforms.size()) + 1;
    platforms.push_back(
        {.index = position, .name = say(player, beast), .status = terrace.unlocked.contains(position)});
  }
  // A second pass, because it overwrites the status of platforms that carry a suit: 0 is locked, 1
  // unlocked, 2 occupied. The index stays in range because suits go only on unlocked positions,
  // and operate unlocks none beyond the number of beasts.
  for (auto [position, suit] : terrace.suitOn) {
    GodMonsterModelData& platform = platforms[position - 1];
    platform.status = 2;
    const i32 stars = starsOfGodSuit(player, suit);
    platform.suitModel = {{.templateId = suit,
                           .name = say(player, GOD_SUITS[suit]),
                           .icon = GOD_SUIT_ICON + suit,
                           .stars = stars,
                           .maxStars = GOD_SUIT_STARS,
                           .suitType = GodMonsterSuit::STARRED}};
    platform.effects = effectsOf(stars);
  }
  player.send(GC_GOD_MONSTER_PANEL, {.openNum = static_cast<i32>(terrace.unlocked.size()),
                                     .allNum = static_cast<i32>(platforms.size()),
                                     .godMonsters = platforms});
}

void showSuits(Session& player) {
  constexpr i32 UNFIT = 0;
  List<GodMonsterItemData> suits;
  for (i32 suit = 0; suit < std::ssize(GOD_SUITS); ++suit) {
    const i32 stars = starsOfGodSuit(player, suit);
    // The effects are those of at least one star, so a suit that is not composed yet shows what it
    // would bring and not zeros.
    suits.push_back({.bagID = suit,
                     .position = 0,
                     .state = stars > 0 ? GodMonsterItemState::FREE : UNFIT,
                     .curStarLevel = stars,
                     .maxStarLevel = GOD_SUIT_STARS,
                     .prior = 0,
                     .suitType = GodMonsterSuit::STARRED,
                     .icon = GOD_SUIT_ICON + suit,
                     .name = say(player, GOD_SUITS[suit]),
                     .baseEffectList = effectsOf(std::max(stars, 1))});
  }
  // The list holds every suit in order, so the suit number is also its index. Suits on a platform
  // replace the FREE state set above.
  for (auto [position, suit] : terraceOf(player).suitOn) {
    suits[suit].position = position;
    suits[suit].state = GodMonsterItemState::LAID;
  }
  player.send(GC_GOD_MONSTER_OPER, {.godMonsterItems = suits});
}

// Any operation other than UNLOCK just asks for the list of suits.
void operate(Session& player, i32 operation, i32 position) {
  if (operation != PlatformOperation::UNLOCK) return showSuits(player);
  auto& unlocked = terraceOf(player).unlocked;
  // The payment is the last test, so a position that is out of range or already unlocked costs
  // nothing.
  if (position < 1 || position > std::ssize(BEASTS) || unlocked.contains(position) ||
      !takeCurrency(player, CapitalType::PURIFIED_STEEL, COST))
    return;
  unlocked.insert(position);
  showPlatforms(player);
}

void showPreview(Session& player) {
  List<GodMonsterPreviewInfoMsgData> pages;
  for (i32 suit = 0; suit < std::ssize(GOD_SUITS); ++suit) {
    pages.push_back({.previewId = suit,
                     .previewName = say(player, GOD_SUITS[suit]),
                     .previewIcon = std::to_string(GOD_SUIT_ICON + suit)});
    // One page per suit, with an entry for each number of stars. These values do not depend on
    // what the player owns.
    for (i32 stars = 1; stars <= GOD_SUIT_STARS; ++stars) {
      const Hero::Bonus gain = gainOf(stars);
      pages.back().suitInfos.push_back({.suitName = pages.back().previewName,
                                        .suitIcon = pages.back().previewIcon,
                                        .suitProps = {say(player, "Attack +{0} | 攻击+{0}", gain.atk),
                                                      say(player, "Defence +{0} | 防御+{0}", gain.defence),
                                                      say(player, "Troops +{0} | 兵力+{0}", gain.troops)},
                                        .previewStar = stars});
    }
  }
  player.send(GC_GOD_MONSTER_PREVIEW, {.previewInfos = pages});
}

}  // namespace

// Also called when a god suit changes. It adds up all guarded suits afresh and hands over the
// whole total, so it can be repeated after any change: suits with 1 and 2 stars count as 3 stars,
// which is 240 attack. With no suit placed the total is zero.
void countGuardedSuits(Session& player) {
  i32 stars = 0;
  for (auto [position, suit] : terraceOf(player).suitOn) stars += starsOfGodSuit(player, suit);
  setBonusOfAll(player, "beasts", gainOf(stars));
}

ANSWERS {
  server.entered.add(&server, [](Session& player) { countGuardedSuits(player); });
  server.on(CG_GOD_MONSTER_PANEL, showPlatforms);
  server.on(CG_GOD_MONSTER_OPER, operate);
  server.on(CG_GOD_MONSTER_PREVIEW, showPreview);
  server.on(CG_GOD_MONSTER_EQUIP, [](Session& player, i32 suit, i32 position) {
    Terrace& terrace = terraceOf(player);
    // The range of the suit is tested before its stars, because starsOfGodSuit clamps its argument
    // and would answer for another suit. An unlocked position needs no range test of its own.
    if (!terrace.unlocked.contains(position) || suit < 0 || suit >= std::ssize(GOD_SUITS) ||
        starsOfGodSuit(player, suit) == 0)
      return;
    // A suit that already guards elsewhere is moved: if suit 0 goes from position 1 to 2, position
    // 1 becomes empty. A suit that was on the new position is replaced.
    std::erase_if(terrace.suitOn, [=](const auto& laid) { return laid.second == suit; });
    terrace.suitOn[position] = suit;
    showPlatforms(player);
  });
  server.on(CG_GOD_MONSTER_UNEQUIP, [](Session& player, i32, i32 position) {
    // Erasing an empty position changes nothing, and the panel is sent all the same.
    terraceOf(player).suitOn.erase(position);
    showPlatforms(player);
  });
  server.helps[102] = {
      "A set that a beast guards strengthens all your heroes. | 神兽守护的套装可为全体武将提供加成。",
      "Waking a beast takes 300 refined steel. | 解锁神兽需消耗300精铁。"};
}

}  // namespace realm
