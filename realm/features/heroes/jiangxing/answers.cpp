// The heroes' stars, their trials, and divination.
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/herostar.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HerostarCGMessage;
using namespace HerostarGCMessage;

// Star ids run from 101 to 121, three maps of seven. Much of the code works with an index from 0
// to 20 or with a count of stars instead, and FIRST converts between them.
constexpr i32 FIRST = 101, PER_MAP = 7, POINTS = 3 * PER_MAP, GUESSES = 10, GOLD_GUESS = 20, RECAST = 10;
constexpr const char* MAPS[] = {"Azure Dragon | 青龙", "White Tiger | 白虎", "Vermilion Bird | 朱雀"};
constexpr const char* STARS[POINTS] = {
    "Horn | 角宿",   "Neck | 亢宿",  "Root | 氐宿",   "Room | 房宿",    "Heart | 心宿",  "Tail | 尾宿",
    "Basket | 箕宿", "Legs | 奎宿",  "Bond | 娄宿",   "Stomach | 胃宿", "Mane | 昴宿",   "Net | 毕宿",
    "Beak | 觜宿",   "Triad | 参宿", "Well | 井宿",   "Ghost | 鬼宿",   "Willow | 柳宿", "Star | 星宿",
    "Bow | 张宿",    "Wings | 翼宿", "Chariot | 轸宿"};
// Vertical positions of the stars on their map, in the order of STARS.
constexpr i32 HEIGHTS[POINTS] = {300, 180, 250, 130, 220, 320, 170, 150, 290, 200, 320,
                                 240, 110, 250, 320, 210, 120, 270, 120, 210, 300};
constexpr const char* DIPPER[] = {"Yaoguang | 摇光", "Kaiyang | 开阳",  "Yuheng | 玉衡", "Tianquan | 天权",
                                  "Tianji | 天玑",   "Tianxuan | 天璇", "Tianshu | 天枢"};

// Trials belong to the player and lit stars to each hero, so one won trial opens that star for all
// heroes. Stars are lit in order, which is why a count is enough. The first three need no trial,
// and a star of -1 means that no divination is waiting.
struct Sky {
  std::map<i32, i32> lit;  // number of lit stars, by heroID
  i32 won = 3, star = -1;
};
Sky& skyOf(Session& player) { return kept<Sky>(player, "sky"); }
// These counts last for the day, while the divined star is in Sky and outlives it.
struct Tonight {
  i32 guesses = 0, freeRecasts = 2;
};
Tonight& tonightOf(Session& player) { return keptToday<Tonight>(player, "tonight"); }

bool isPoint(i32 id) { return id >= FIRST && id < FIRST + POINTS; }
// The last star of each map has the skill: indexes 6, 13 and 20.
bool hasSkill(i32 index) { return index % PER_MAP == PER_MAP - 1; }
// Whole division by 7 finds the map, so indexes 0 to 6 all give the Azure Dragon.
Text skillOf(Session& player, i32 index) {
  return say(player, "Might of the {0} | {0}之威", say(player, MAPS[index / PER_MAP]));
}
// Turns a count into the id of the last star reached: 3 gives 103, and 0 means none.
i32 lastOf(i32 count) { return count ? FIRST + count - 1 : 0; }
// With 3 stars the next is 104. With all 21 it stays at 121, so the id is always one that exists
// if the count is not negative.
i32 nextOf(i32 count) { return FIRST + std::min(count, POINTS - 1); }
// Lighting, preview and reset share this price, so a reset returns what the stars cost. Three
// stars cost 600 spirit and 150 luck. Callers rely on spirit coming first.
List<BonusInfoData> costOf(i32 stars) {
  return {{CapitalType::SPIRIT, 200 * stars}, {CapitalType::STAR_LUCK, 50 * stars}};
}

void sendRate(Session& player, i32 heroID) {
  const i32 lit = skyOf(player).lit[heroID];
  // The skill shown is that of the last finished map: with 7 to 13 stars lit, lit - 7 falls into
  // the first map, and from 14 on into the second.
  player.send(GC_HERO_STAR_MAP_RATE, {.mapId = lit / PER_MAP + 1,
                                      .currActPointId = lastOf(lit),
                                      .nextActPointId = nextOf(lit),
                                      .skills = lit >= PER_MAP ? skillOf(player, lit - PER_MAP) : Text()});
}

// Works out the attack from the stored count. The bonus is set and not added, so repeated calls do
// not pile up: 5 stars give 100 attack. Stars of a hero who is not in the player's service stay
// stored without effect until heroJoined calls this again.
void count(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  hero->bonuses["stars"].atk = 20 * skyOf(player).lit[heroID];
  tellHero(player, *hero);
}

void setLit(Session& player, i32 heroID, i32 lit) {
  // The count has to be stored first, because count reads it to work out the bonus.
  skyOf(player).lit[heroID] = lit;
  count(player, heroID);
  player.send(GC_ACTIVATE_STAR_SUCC, {});
}

// Lights all stars up to the given one. With 2 lit, point 105 means wanted = 5 and more = 3, for
// 600 spirit and 150 luck. All five trials must be won. The payment is the last condition, so a
// refused request costs nothing.
void lightUpTo(Session& player, i32 heroID, i32 point) {
  const i32 wanted = point - FIRST + 1, more = wanted - skyOf(player).lit[heroID];
  if (isPoint(point) && more > 0 && wanted <= skyOf(player).won && take(player, costOf(more)))
    setLit(player, heroID, wanted);
}

void sendMaps(Session& player) {
  List<HeroStarMapInfo> maps;
  for (i32 i = 0; i < POINTS; ++i) {
    // A new map begins at indexes 0, 7 and 14. As 0 is among them, maps.back() below has a map to
    // refer to.
    if (i % PER_MAP == 0)
      maps.push_back(
          {.id = i / PER_MAP + 1, .name = say(player, MAPS[i / PER_MAP]), .icon = i / PER_MAP + 1});
    maps.back().pointInfos.push_back({{.id = FIRST + i,
                                       .name = say(player, STARS[i]),
                                       .icon = hasSkill(i) ? 2 : 1,
                                       .pointX = 80 + 104 * (i % PER_MAP),
                                       .pointY = HEIGHTS[i],
                                       .hasSkill = hasSkill(i)}});
  }
  player.send(GC_HERO_STAR_PANEL, {.mapInfos = maps});
}

void sendStar(Session& player, i32 heroID, i32 point) {
  if (!isPoint(point)) return;
  const i32 index = point - FIRST, lit = skyOf(player).lit[heroID];
  // 3 is lit, 0 has its trial still to be won, 2 can be lit next, and 1 waits for an earlier star.
  // With 5 trials won and 2 stars lit, index 1 gives 3, index 2 gives 2, index 4 gives 1 and index
  // 5 gives 0.
  const i8 state = index < lit ? 3 : index >= skyOf(player).won ? 0 : index == lit ? 2 : 1;
  player.send(GC_REQUEST_STAR_INFO, {.starName = say(player, STARS[index]),
                                     .costHeroSpirit = 200,
                                     .costStarLuck = 50,
                                     .attrs = {{RoleProperties::HERO_ATK, "+20"}},
                                     .starSkillName = hasSkill(index) ? skillOf(player, index) : Text(),
                                     .starPointState = state});
}

// Sends the whole divination panel. A star's number is its place in DIPPER from 1 to 7, and it is
// worth 20 luck times that number, up to 140.
void sendDivination(Session& player, i32 type) {
  const Tonight& tonight = tonightOf(player);
  List<GuessStarLvlTemplateData> stars;
  for (i32 id = 1; const char* name : DIPPER) {
    stars.push_back({.id = id, .name = say(player, name), .star = 20 * id});
    ++id;
  }
  player.send(GC_GUESS_STAR_PANEL, {.starLvls = stars,
                                    .curStarIndex = skyOf(player).star,
                                    .goldGuess = GOLD_GUESS,
                                    .todayGuessTimes = tonight.guesses,
                                    .canGuessTimes = GUESSES,
                                    .freeChangeGuessNum = tonight.freeRecasts,
                                    .changeGuessGoldCost = RECAST,
                                    .openType = type,
                                    .isOpenGoldGuess = 1});
}

// The result follows from the number of the guess, without chance. The first three guesses give 4,
// 2 and 5 for free or 6, 7 and 5 with gold. Free guesses stay within 1 to 5, those with gold
// within 5 to 7.
i32 guess(Session& player, bool withGold) {
  const i32 number = ++tonightOf(player).guesses;
  return withGold ? 5 + number % 3 : 1 + number * 3 % 5;
}

// Free guesses and those with gold share one daily limit.
bool mayGuess(Session& player) {
  if (tonightOf(player).guesses < GUESSES) return true;
  tell(player, "You have read the stars often enough today. | 今日占星次数已用完。");
  return false;
}

void guessAll(Session& player, bool withGold) {
  if (!mayGuess(player)) return;
  Of<GC_HEROSTAR_GUESS_RESULT_LIST> reply{.guessType = withGold};
  // guess raises the count that ends this loop. After 7 guesses there are 3 left, and guessTimes
  // ends at 3.
  for (; tonightOf(player).guesses < GUESSES; ++reply.guessTimes) {
    const i32 star = guess(player, withGold);
    reply.resultList.push_back({.id = star, .name = say(player, DIPPER[star - 1]), .star = 20 * star});
    reply.totalStar += 20 * star;
  }
  // The luck is paid out at once. A single star that still waits in Sky is neither used nor
  // changed.
  giveCurrency(player, CapitalType::STAR_LUCK, reply.totalStar);
  player.send(GC_HEROSTAR_GUESS_RESULT_LIST, reply);
  sendDivination(player, GuessState::PRESENT);
}

void recast(Session& player) {
  i32 &free = tonightOf(player).freeRecasts, &star = skyOf(player).star;
  free = std::max(free - 1, 0);
  // A recast moves the star up by two and stops at the seventh: 4 becomes 6, and 6 becomes 7.
  // Without a star, the -1 stays.
  if (star > 0) star = std::min(star + 2, 7);
  sendDivination(player, star > 0 ? GuessState::RECAST : GuessState::PRESENT);
}

}  // namespace

ANSWERS {
  server.helps[4] = {
      "The farther the light walks, the more luck it brings. | 星光走得越远，获得的星运越多。"};
  server.helps[5] = {"A star can be lit once its trial is won. | 通过将星挑战后方可点亮对应将星。",
                     "A reset gives everything back. | 重置将返还全部消耗。"};
  server.on(CG_HERO_STAR_PANEL, sendMaps);
  server.on(CG_HERO_STAR_MAP_RATE, sendRate);
  server.on(CG_REQUEST_STAR_INFO, sendStar);
  server.on(CG_ACTIVATE_STAR, lightUpTo);
  server.on(CG_ONE_KEY_ACTIVATE_STAR, lightUpTo);
  server.on(CG_STAR_ONE_KEY_PREVIEW, [](Session& player, i32 heroID, i32 point) {
    if (isPoint(point))
      player.send(GC_STAR_ONE_KEY_PREVIEW, {.heroTemplateId = heroID,
                                            .starPointId = point,
                                            .costs = costOf(point - FIRST + 1 - skyOf(player).lit[heroID]),
                                            .name = say(player, STARS[point - FIRST])});
  });
  server.on(CG_GET_STAR_MAP_COST, [](Session& player, i32 heroID) {
    // The order comes from costOf: spirit first, then luck.
    const auto back = costOf(skyOf(player).lit[heroID]);
    player.send(GC_GET_STAR_MAP_COST, {back[0].bonusValue, back[1].bonusValue});
  });
  server.on(CG_CLEAR_STAR_MAP, [](Session& player, i32 heroID) {
    // The refund is worked out before setLit clears the count. Afterwards it would be zero.
    give(player, costOf(skyOf(player).lit[heroID]));
    setLit(player, heroID, 0);
  });

  heroJoined().add(&server, [](Session& player, Hero& hero) { count(player, hero.heroID); });
  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (!(swap.parts & OutfitSwap::STARS)) return;
    // Both entries may be created here. References into a std::map stay valid when another entry
    // is added, so the swap works for heroes without stars as well.
    std::swap(skyOf(player).lit[swap.heroID], skyOf(player).lit[swap.otherID]);
    // Both bonuses must be worked out again, since they still show the counts from before the
    // swap.
    for (i32 heroID : {swap.heroID, swap.otherID}) count(player, heroID);
  });

  server.on(CG_HERO_STAR_PERSONAL, [](Session& player) {
    // A new player has 3 trials behind him, so this starts with 103 as the last and 104 as the
    // next.
    Of<GC_HERO_STAR_PERSONAL> reply{lastOf(skyOf(player).won), nextOf(skyOf(player).won)};
    for (i32 i = 0; i < POINTS; ++i)
      reply.rewards.push_back({FIRST + i, {{CapitalType::STAR_LUCK, 100 + 10 * i}}});
    player.send(GC_HERO_STAR_PERSONAL, reply);
  });
  server.on(CG_HERO_STAR_CHALLENGE, [](Session& player) {
    // The number of won trials is also the index of the next one, so trials come strictly in
    // order.
    const i32 index = skyOf(player).won;
    if (index == POINTS) return;
    // The luck must follow the same formula as the list above: 130 for the fourth trial, at index
    // 3, and 300 for the last.
    offerBattle(player, {.type = BattleType::BATTLE_TYPE_JIANGXING,
                         .name = say(player, STARS[index]),
                         .enemies = anyTroop(player, 2, 15 + 2 * index),
                         .rewards = {{CapitalType::STAR_LUCK, 100 + 10 * index}},
                         .onEnd = [](Session& lord, const Outcome& outcome) {
                           // A victory adds 1 and a defeat 0, so a lost trial is offered again.
                           skyOf(lord).won += outcome.isVictory;
                         }});
  });

  server.on(CG_GET_GUESS_STAR_PANEL, [](Session& player) { sendDivination(player, GuessState::PRESENT); });
  server.sells(
      ConsumeType::MOUNT_ZHANXING,
      [](Session& player, const List<i32>& how) {
        // The first function names the price, the second does the work. Only an order of exactly
        // {1} means gold; others are free. With no guesses left the price is 0, and mayGuess then
        // turns the player away.
        return how == List<i32>{1} && tonightOf(player).guesses < GUESSES ? GOLD_GUESS : 0;
      },
      [](Session& player, const List<i32>& how) {
        if (!mayGuess(player)) return;
        // The star is only remembered here. Its luck is paid when the player collects it, which
        // leaves time to recast.
        skyOf(player).star = guess(player, how == List<i32>{1});
        sendDivination(player, GuessState::DIVINED);
      });
  server.on(CG_HEROSTAR_GUESS_ALL, [](Session& player) { guessAll(player, false); });
  server.sells(
      ConsumeType::MULTI_ZHUANXING,
      [](Session& player) { return GOLD_GUESS * (GUESSES - tonightOf(player).guesses); },
      [](Session& player) { guessAll(player, true); });
  server.on(CG_CHANGE_STAR_INDEX, recast);
  server.sells(ConsumeType::MOUNT_GAIGUA, RECAST, recast);
  server.on(CG_GET_STAR, [](Session& player) {
    // Resetting to -1 as the star is read means that it pays once. Star 7 gives 140 luck, and
    // without a star the amount is 0.
    const i32 star = std::exchange(skyOf(player).star, -1);
    reward(player, {{CapitalType::STAR_LUCK, 20 * std::max(star, 0)}});
    sendDivination(player, GuessState::COLLECTED);
  });
}

}  // namespace realm
