// The mini games of the festival book. Each has three passes, whose results determine the reward.
#include "game/model/capital_type.h"
#include "game/net/message/huanqingbaodian.h"
#include "realm/features/events/very/book.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;
using namespace DuelResult;

// The first three are the ids by which start picks a game. PASSES is also the length of FOES and
// ADVISERS.
constexpr i32 DUELS = 1, LEGENDS = 2, STRATAGEMS = 3, PASSES = 3;

struct MiniGame {
  // Both are 0 only before the first game. Afterwards pass stays within 1 to 3, so pass - 1 is a
  // valid index into the tables.
  i32 id = 0, pass = 0;  // the current game and pass, both from 1
  // Counts the passes by outcome, with LOST, DRAWN and WON as indexes.
  std::array<i32, 4> results{};
  // Starts as true, so that settle finds nothing to pay before the first game.
  bool isSettled = true;
  bool isOver() const { return results[LOST] + results[DRAWN] + results[WON] >= PASSES; }
};
MiniGame& gameOf(Session& player) { return kept<MiniGame>(player, "festivalGame"); }

// Even three defeats are worth 1 share. Two wins and a draw make 1 + 4 + 1 = 6 shares, which is
// 30,000 silver and 18,000 food.
List<BonusInfoData> rewardOf(const MiniGame& game) {
  const i32 worth = 1 + 2 * game.results[WON] + game.results[DRAWN];
  return {{CapitalType::SILVER, 5000 * worth}, {CapitalType::FOOD, 3000 * worth}};
}

// ---- Duels. Spearmen beat cavalry, cavalry beats archers, and archers beat spearmen. An assault beats a
// defence, a defence beats an ambush, and an ambush beats an assault.

struct Side {
  // Soldiers and tactics are numbered from 1 to 3 so that each number beats the next and 3 beats
  // 1. advantage relies on this order.
  i32 hero, soldiers, tactic;
};
constexpr Side FOES[PASSES] = {{Roster::XIAHOU_DUN, 1, 2}, {Roster::LU_BU, 2, 1}, {Roster::YUAN_SHAO, 3, 3}};
// The position, counted from 1, is the option id that the client sends back, so sendDuel and fight
// must use the same order.
constexpr std::pair<i32, i32> OWN[] = {
    {Roster::ZHANG_FEI, 1}, {Roster::ZHAO_YUN, 2}, {Roster::HUANG_ZHONG, 3}, {Roster::MA_CHAO, 2}};

// Returns 1 if the first kind beats the second, -1 if it loses and 0 if they are equal. 3 against
// 1 gives (1 - 3 + 3) % 3 = 1, a win, and 1 against 3 gives 5 % 3 = 2, which becomes -1.
i32 advantage(i32 of, i32 over) {
  // The + 3 keeps the left side positive for kinds from 1 to 3, as the remainder of a negative
  // number would be negative.
  const i32 step = (over - of + 3) % 3;
  return step == 2 ? -1 : step;
}

void sendDuel(Session& player, i32 pass) {
  const Side& foe = FOES[pass - 1];
  List<BaoDianMiniGameOptionInfoMsgData> own;
  // The size is read before the new entry goes in, so the ids run from 1 to 4.
  for (auto [hero, soldiers] : OWN)
    own.push_back({.optionId = static_cast<i32>(own.size()) + 1,
                   .heroIcon = std::to_string(hero),
                   .soldierType = soldiers});
  player.send(GC_MINI_GAME_PASS_INFO, {.gameId = DUELS,
                                       .currPassId = pass,
                                       .totalNum = PASSES,
                                       .optionInfos = own,
                                       .enemyHeroIcon = std::to_string(foe.hero),
                                       .enemySoldierType = foe.soldiers});
}

void fight(Session& player, i32 option, i32 tactic) {
  MiniGame& game = gameOf(player);
  // An answer is ignored if another game is running or the option is not on the list.
  if (game.id != DUELS || option < 1 || option > std::ssize(OWN)) return;
  const auto [hero, soldiers] = OWN[option - 1];
  const Side& foe = FOES[game.pass - 1];
  // Soldiers and tactic weigh the same and can cancel out. Against the first foe, with soldiers 1
  // and tactic 2, option 3 with tactic 1 scores 1 + 1 and wins, while option 2 with tactic 1
  // scores -1 + 1 and draws.
  const i32 balance = advantage(soldiers, foe.soldiers) + advantage(tactic, foe.tactic);
  const i8 result = balance > 0 ? WON : balance < 0 ? LOST : DRAWN;
  // Counted before the message is built, so the totals and the reward in it include this pass.
  ++game.results[result];
  // After the last pass nextPassId is 4, and start answers a request for pass 4 with the final
  // result.
  player.send(GC_MINI_GAME_PK_RESULT, {.gameId = DUELS,
                                       .pkResult = result,
                                       .currPassId = game.pass,
                                       .nextPassId = game.pass + 1,
                                       .currNum = game.pass,
                                       .totalNum = PASSES,
                                       .heroImg = std::to_string(hero),
                                       .soldierType = soldiers,
                                       .tacticalId = tactic,
                                       .enemyHeroImg = std::to_string(foe.hero),
                                       .enemySoldierType = foe.soldiers,
                                       .enemyTacticalId = foe.tactic,
                                       .winNum = game.results[WON],
                                       .pingNum = game.results[DRAWN],
                                       .loseNum = game.results[LOST],
                                       .bonusInfo = rewardOf(game)});
}

// ---- legends

struct Legend {
  const char* title = nullptr;
  // Both lists hold hero ids. others needs at least twice as many entries as right, or optionsOf
  // would leave out right ones.
  List<i32> right, others;
};
const List<Legend>& legends() {
  using namespace Roster;
  // Built once, at the first call. The entry at pass - 1 is the question of that pass, so there
  // must be at least PASSES of them.
  static const List<Legend> all{
      {"Who swore the oath in the peach garden? | 谁在桃园结义？",
       {LIU_BEI, GUAN_YU, ZHANG_FEI},
       {CAO_CAO, ZHAO_YUN, GAN_NING, SUN_QUAN, MA_CHAO, XU_CHU, ZHANG_LIAO}},
      {"Who led the fire attack at the Red Cliffs? | 谁在赤壁定计火攻？",
       {ZHOU_YU, HUANG_GAI},
       {SIMA_YI, XIAHOU_DUN, DIAN_WEI, YUAN_SHAO, MENG_HUO, LU_BU, LIAO_HUA, DONG_ZHUO}},
      {"Who were the ladies of the house of Qiao? | 谁是江东二乔？",
       {DA_QIAO, XIAO_QIAO},
       {DIAOCHAN, SUN_SHANGXIANG, LU_XUN, LU_MENG, TAISHI_CI, ZHUGE_LIANG, WEI_YAN, JIANG_WEI}}};
  return all;
}

// Mixes the right options with the others.
List<BaoDianMiniGameShenJiangOptionInfoMsgData> optionsOf(Session& player, const Legend& legend,
                                                          bool isTold) {
  List<BaoDianMiniGameShenJiangOptionInfoMsgData> options;
  // Puts isRight into the option only when isTold is set. The question is sent without it, so the
  // client cannot read the answer from the list.
  const auto add = [&](i32 hero, bool isRight) {
    // A hero without a figure still becomes an option, with an empty name.
    const Figure* figure = findFigure(hero);
    options.push_back({.optionId = hero,
                       .heroIcon = std::to_string(hero),
                       .heroName = say(player, figure ? figure->name : ""),
                       .isRight = static_cast<i8>(isRight && isTold)});
  };
  for (std::size_t i = 0; i < legend.others.size(); ++i) {
    // A right hero goes in before every second one of the others, at index 1, 3 and 5. The first
    // question thus lists Cao Cao, Liu Bei, Zhao Yun, Gan Ning, Guan Yu and so on. The order is
    // fixed, so the result shows the options where the question had them.
    if (i % 2 == 1 && i / 2 < legend.right.size()) add(legend.right[i / 2], true);
    add(legend.others[i], false);
  }
  return options;
}

void sendLegend(Session& player, i32 pass) {
  const Legend& legend = legends()[pass - 1];
  // selectLimit tells the client how many heroes belong to the answer, and judgeLegend demands
  // exactly that number.
  player.send(GC_MINI_GAME_SHEN_JIANG_PASS_INFO, {.gameId = LEGENDS,
                                                  .currPassId = pass,
                                                  .totalNum = PASSES,
                                                  .passName = say(player, legend.title),
                                                  .selectLimit = static_cast<i32>(legend.right.size()),
                                                  .optionInfos = optionsOf(player, legend, false)});
}

// chosen holds hero ids separated by commas, in any order. There is no draw and no credit for a
// part of the answer.
void judgeLegend(Session& player, const Text& chosen) {
  MiniGame& game = gameOf(player);
  if (game.id != LEGENDS) return;
  const Legend& legend = legends()[game.pass - 1];
  const List<Text> ids = StringUtil::split(chosen, ',');
  // Equal sizes rule out extra names, and a count of exactly 1 rules out repeated ones. With two
  // right heroes, the same id sent twice has the right size but fails, because one hero is counted
  // twice and the other not at all.
  const bool isRight = ids.size() == legend.right.size() && std::ranges::all_of(legend.right, [&](i32 hero) {
                         return std::ranges::count(ids, std::to_string(hero)) == 1;
                       });
  ++game.results[isRight ? WON : LOST];
  // The same options are sent again, this time with the right ones marked.
  player.send(GC_MINI_GAME_SHEN_JIANG_PASS_RESULT, {.gameId = LEGENDS,
                                                    .currPassId = game.pass,
                                                    .nextPassId = game.pass + 1,
                                                    .totalNum = PASSES,
                                                    .passName = say(player, legend.title),
                                                    .passResult = isRight ? WON : LOST,
                                                    .optionInfos = optionsOf(player, legend, true)});
}

// ---- stratagems

struct Stratagem {
  const char *name = nullptr, *text = nullptr;
};
// The position gives the option id, and ADVISERS refers to it by index, so a new entry in the
// middle would shift the answers.
constexpr Stratagem KNOWN[] = {
    {"Empty Fort | 空城计",
     "The gates stand open, and the adviser plays the zither on the wall. The enemy fears a trap and leaves. "
     "| "
     "大开城门，于城头焚香抚琴。敌军疑有埋伏，不战自退。"},
    {"Chained Ships | 连环计",
     "The enemy is talked into chaining his ships together, so that one fire takes them all. | "
     "诱使敌军以铁索连船，一把大火尽数焚毁。"},
    {"Borrowed Arrows | 草船借箭",
     "Boats full of straw sail through the fog and come home full of the enemy's arrows. | "
     "乘大雾遣草船近敌营，满载箭矢而归。"},
    {"Crossing in White | 白衣渡江",
     "Soldiers in the white clothes of merchants cross the river, and no beacon is lit. | "
     "士卒白衣扮作商贾渡江，沿岸烽火台无一示警。"}};
struct Adviser {
  i32 hero;
  // Index into KNOWN of the stratagem that is the right answer for this adviser.
  std::size_t used;
};
// One adviser for each pass. Borrowed Arrows, at index 2, is the answer to none of them.
// findFigure must know each hero here, because the name is read from its result without a test for
// null.
constexpr Adviser ADVISERS[PASSES] = {{Roster::ZHUGE_LIANG, 0}, {Roster::PANG_TONG, 1}, {Roster::LU_MENG, 3}};

void sendStratagem(Session& player, i32 pass) {
  const Adviser& adviser = ADVISERS[pass - 1];
  List<BaoDianMiniGameIdeaManOptionInfoMsgData> options;
  // All four stratagems are offered in every pass, and only the adviser changes.
  for (const Stratagem& known : KNOWN)
    options.push_back({.optionId = static_cast<i32>(options.size()) + 1,
                       .skillName = say(player, known.name),
                       .skillDesc = say(player, known.text)});
  player.send(GC_MINI_GAME_IDEAMAN_PASS_INFO, {.gameId = STRATAGEMS,
                                               .currPassId = pass,
                                               .totalNum = PASSES,
                                               .ideamanName = say(player, findFigure(adviser.hero)->name),
                                               .ideamanIcon = std::to_string(adviser.hero),
                                               .optionInfos = options});
}

void judgeStratagem(Session& player, i32 option) {
  MiniGame& game = gameOf(player);
  if (game.id != STRATAGEMS) return;
  const Adviser& adviser = ADVISERS[game.pass - 1];
  // Options count from 1 and used from 0, so Lu Meng with used 3 expects option 4.
  const bool isRight = option == static_cast<i32>(adviser.used) + 1;
  ++game.results[isRight ? WON : LOST];
  // The right stratagem is sent after a wrong choice too, so the player learns the answer.
  player.send(GC_MINI_GAME_IDEAMAN_PASS_RESULT, {.gameId = STRATAGEMS,
                                                 .currPassId = game.pass,
                                                 .nextPassId = game.pass + 1,
                                                 .totalNum = PASSES,
                                                 .passResult = isRight ? WON : LOST,
                                                 .ideamanName = say(player, findFigure(adviser.hero)->name),
                                                 .ideamanIcon = std::to_string(adviser.hero),
                                                 .skillName = say(player, KNOWN[adviser.used].name),
                                                 .skillDesc = say(player, KNOWN[adviser.used].text)});
}

// Pays for a finished game once. It is reached both by the reward request and by the start of a
// new game, so whichever comes second finds isSettled set and does nothing.
void settle(Session& player) {
  constexpr i32 POINTS = 30, EXPERIENCE = 40;
  MiniGame& game = gameOf(player);
  // An unfinished game is not paid, and if start then replaces it, its results are lost.
  if (game.isSettled || !game.isOver()) return;
  // Set before the reward is given, so the game cannot be paid again.
  game.isSettled = true;
  give(player, rewardOf(game));
  countMiniGame(player, game.id, POINTS, EXPERIENCE);
  tell(player, "The festival games earn you {0} points. | 游园同乐奖励{0}积分。", POINTS);
}

// requested selects the step: 0 begins a new game, 1 to 3 show a pass of the current one, and a
// greater number shows the final result.
void start(Session& player, i32 id, i32 requested) {
  MiniGame& game = gameOf(player);
  // A new game goes straight on to its first pass, because 0 is raised to 1.
  const i32 pass = std::max(requested, 1);
  if (requested == 0) {
    settle(player);  // starting another game claims the reward of the previous one
    // Asked after settle, so a refusal here still leaves the previous game paid.
    if (!canPlayMiniGame(player, id))
      return tell(player, "You have no games left today. | 该游戏的次数已用完。");
    // Replaces the whole record, which sets the results back to 0. settle must come before this,
    // as it needs the old id and results.
    game = {.id = id, .isSettled = false};
  }
  // Without a request for a new game, only the game that is running can go on.
  if (game.id != id || pass < 1) return;
  // This only shows the outcome. The reward is paid later by settle, and game.pass keeps its last
  // valid value.
  if (pass > PASSES)
    return player.send(GC_MINI_GAME_FINAL_RESULT, {.gameId = id,
                                                   .winNum = game.results[WON],
                                                   .loseNum = game.results[LOST],
                                                   .bonusInfo = rewardOf(game)});
  game.pass = pass;
  if (id == DUELS) sendDuel(player, pass);
  if (id == LEGENDS) sendLegend(player, pass);
  if (id == STRATAGEMS) sendStratagem(player, pass);
}

}  // namespace

// The handlers leave the first two numbers of each answer unnamed and unused. Answers are judged
// by the game and pass kept in MiniGame, not by what the client states.
ANSWERS {
  server.on(CG_MINI_GAME_START_GAME, start);
  server.on(CG_MINI_GAME_PK,
            [](Session& player, i32, i32, i32 option, i32 tactic) { fight(player, option, tactic); });
  server.on(CG_MINI_GAME_SHEN_JIANG_SELECT,
            [](Session& player, i32, i32, const Text& chosen) { judgeLegend(player, chosen); });
  server.on(CG_MINI_GAME_IDEAMAN_SELECT,
            [](Session& player, i32, i32, i32 option) { judgeStratagem(player, option); });
  server.on(CG_MINI_GAME_CAI_QUAN_REWARD, settle);
}

}  // namespace realm
