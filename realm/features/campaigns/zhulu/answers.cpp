// Three chapters of eight stages. The reward of a defeated stage must be claimed before the next stage opens.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/zhulu.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace ZhuluCGMessage;
using namespace ZhuluGCMessage;
using namespace RewardState;

constexpr i32 CHAPTERS = 3, STAGES = 8, TEAM = 8, BATTLES = 10, RESET_GOLD = 50;
constexpr const char* NAMES[CHAPTERS] = {"The Yellow Turbans | 黄巾之乱", "The Coalition | 讨董联盟",
                                         "Guandu | 官渡之战"};

// stage counts from 0 and equals the number of stages whose reward was claimed, so 8 means that
// the chapter is complete. isBeaten marks the time between a victory and the claim. firstReward
// goes from AHEAD to CLAIMABLE to CLAIMED and survives a reset, which is why it also serves as the
// sign that a chapter has been passed.
struct Chapter {
  bool isOpen = false, isBeaten = false;  // of the current stage
  i32 stage = 0, firstReward = AHEAD, resets = 2;
};
struct Contest {
  std::array<Chapter, CHAPTERS> chapters;
  i32 chapter = 1;  // the chapter on screen, starting with 1
  List<i32> team;
  // Shared by all chapters, so fights in one chapter count in the others, too.
  std::map<i32, i32> battles;  // number of battles, by heroID
};

Contest& contestOf(Session& player) {
  auto& contest = kept<Contest>(player, "zhulu");
  // An empty team is filled with up to seven fighting heroes, one fewer than the limit. This
  // happens on each access, so saving an empty team brings the default back.
  if (contest.team.empty())
    for (const Hero* hero : fightingHeroes(player.role()))
      if (std::ssize(contest.team) < TEAM - 1) contest.team.push_back(hero->heroID);
  return contest;
}
Chapter& shown(Session& player) {
  Contest& contest = contestOf(player);
  // chapter starts at 1 and the array at 0. The handler for the stage panel checks the range
  // before it stores a chapter.
  return contest.chapters.at(contest.chapter - 1);
}
// Chapter counts from 1 and stage from 0, so the first general is roster entry 8. Stage 8 is
// allowed, too: challenge uses it for the second enemy of the last stage, where it yields the
// first general of the next chapter. The remainder keeps the index within the roster.
const Figure& generalOf(i32 chapter, i32 stage) {
  return roster()[static_cast<std::size_t>(chapter * STAGES + stage) % roster().size()];
}
// The stage counts from 0: the first brings 3,000 silver and one stone, the eighth 24,000 silver
// and three stones.
List<BonusInfoData> rewardOf(i32 stage) {
  return {{CapitalType::SILVER, 3000 * (stage + 1)}, itemBonus(ItemId::REFINING_STONE, 1 + stage / 3)};
}
const List<BonusInfoData> FIRST_REWARD{{CapitalType::GOLD, 100}, {CapitalType::SILVER, 50000}};

void sendChapters(Session& player) {
  Contest& contest = contestOf(player);
  List<ZhuLuChapterModelInfoData> chapters;
  // isReached carries over from the chapter before, and the first one is reached from the start.
  // The state is 0 for locked, 1 for reached and 2 for passed: with just the first chapter passed,
  // the three are 2, 1 and 0.
  for (bool isReached = true; const Chapter& chapter : contest.chapters) {
    const auto id = static_cast<i32>(chapters.size()) + 1;
    // Derived from the first reward, not from the stage, so that resetting a chapter does not lock
    // the ones after it.
    const bool isPassed = chapter.firstReward != AHEAD;
    chapters.push_back({.id = id,
                        .icon = generalOf(id, STAGES - 1).heroID,
                        .name = say(player, NAMES[id - 1]),
                        .state = isPassed ? 2 : isReached});
    isReached = isPassed;
  }
  player.send(GC_ZHU_LU_CHAPTER_PANEL_INFO, {.chapters = chapters,
                                             .heroIDs = contest.team,
                                             .currHeroCount = static_cast<i32>(contest.team.size()),
                                             .maxHeroCount = TEAM});
}

void sendStages(Session& player) {
  const Chapter& chapter = shown(player);
  const i32 number = contestOf(player).chapter;
  List<ZhuLuStageModelInfoData> stages;
  for (i32 stage = 0; stage < STAGES; ++stage) {
    const Figure& general = generalOf(number, stage);
    // With chapter.stage at 3 and that stage beaten, indexes 0 to 2 are CLAIMED, 3 is CLAIMABLE
    // and the rest are AHEAD. The same value serves for the stage and its reward.
    const i32 state = stage < chapter.stage || chapter.stage == STAGES ? CLAIMED
                      : stage == chapter.stage && chapter.isBeaten     ? CLAIMABLE
                                                                       : AHEAD;
    stages.push_back({.id = stage + 1,
                      .name = say(player, "Stage {0} | 第{0}关", stage + 1),
                      .icon = general.heroID,
                      .bonus = rewardOf(stage),
                      .stageState = state,
                      .bonusState = state,
                      .extraInfo = writeJson(Value::table({{"npcName", say(player, general.name)}}))});
  }
  // The free reset is the one offered while both are left, matching the price set in the shop
  // below. maxLevelIndex is limited because chapter.stage reaches 8 in a complete chapter.
  player.send(GC_ZHU_LU_STAGE_PANEL_INFO, {.chapterId = number,
                                           .panelState = chapter.isOpen ? 2 : 1,
                                           .firstBonuses = FIRST_REWARD,
                                           .firstBonusesState = chapter.firstReward,
                                           .canResetTimes = chapter.resets,
                                           .canFreeReset = static_cast<i8>(chapter.resets == 2),
                                           .stages = stages,
                                           .maxLevelIndex = std::min(chapter.stage, STAGES - 1),
                                           .nameStr = say(player, NAMES[number - 1])});
}

List<ZhuluHeroMsgInfoData> teamOf(Session& player) {
  Contest& contest = contestOf(player);
  List<ZhuluHeroMsgInfoData> team;
  // Heroes that the player does not have are left out. Looking up the battles adds a zero entry
  // for a hero who has not fought yet.
  for (i32 heroID : contest.team)
    if (const Hero* hero = findHero(player.role(), heroID))
      team.push_back({.heroUUID = hero->uuid, .count = contest.battles[heroID], .maxCount = BATTLES});
  return team;
}

void challenge(Session& player, i32 stage) {
  const Chapter& chapter = shown(player);
  // The client counts stages from 1, hence the + 1. A beaten stage blocks further fights until its
  // reward is claimed.
  if (!chapter.isOpen || chapter.isBeaten || stage != chapter.stage + 1) return;
  const i32 number = contestOf(player).chapter;
  const Figure& general = generalOf(number, stage - 1);
  // The battle is only prepared here, because this contest sends its own message, which adds the
  // team with each hero's number of battles.
  const auto battle = prepareBattle(
      player, {.type = BattleType::BATTLE_TYPE_ZHULU,
               .name = say(player, "{0}: stage {1} | {0}第{1}关", say(player, NAMES[number - 1]), stage),
               .enemies = troop(player, {general.heroID, generalOf(number, stage).heroID}, 20 + 5 * stage),
               .onEnd = [](Session& lord, const Outcome& outcome) {
                 // Battles count after a defeat, too. The outcome lists heroes by uuid while the
                 // count is kept by heroID, so each hero has to be looked up.
                 for (Long hero : outcome.heroes)
                   if (const Hero* fighter = findHero(lord.role(), hero))
                     ++contestOf(lord).battles[fighter->heroID];
                 if (outcome.isVictory) shown(lord).isBeaten = true;
               }});
  player.send(GC_ZHULU_BATTLE_INFO, {.heros = teamOf(player),
                                     .npcs = battle.npcs,
                                     .battleID = battle.battleID,
                                     .mapID = battle.mapID,
                                     .battleType = battle.battleType,
                                     .stageId = stage,
                                     .raidName = battle.raidName,
                                     .terrain = battle.terrain,
                                     .priorSelf = battle.priorSelf,
                                     .priorOpp = battle.priorOpp,
                                     .description = battle.description,
                                     .extraInfo = battle.extraInfo});
}

void claim(Session& player, i32 kind) {
  Chapter& chapter = shown(player);
  if (kind == ZhuLuBonus::OF_CHAPTER && chapter.firstReward == CLAIMABLE) {
    reward(player, FIRST_REWARD);
    // The assignment inside the message stores the new state and sends it at once.
    player.send(GC_ZHULU_FIRST_BONUS_SUCC, {.firstBonusesState = chapter.firstReward = CLAIMED});
  } else if (kind == ZhuLuBonus::OF_STAGE && chapter.isBeaten) {
    // The reward must be determined before the stage advances below, or the player would get that
    // of the next stage.
    reward(player, rewardOf(chapter.stage));
    chapter.isBeaten = false;
    // Claiming the eighth stage raises the number to 8 and makes the chapter's reward claimable.
    // When the chapter is played again after a reset, firstReward is no longer AHEAD, so the
    // reward is not offered twice.
    if (++chapter.stage == STAGES && chapter.firstReward == AHEAD) chapter.firstReward = CLAIMABLE;
    sendStages(player);
  }
}

}  // namespace

ANSWERS {
  server.on(CG_REQ_ZHU_LU_CHAPTER_PANEL, sendChapters);
  server.on(CG_REQ_ZHU_LU_STAGE_PANEL, [](Session& player, i32 chapter) {
    if (chapter < 1 || chapter > CHAPTERS) return;
    Contest& contest = contestOf(player);
    // chapter - 2 is the index of the chapter before. Its first reward need not be claimed, only
    // earned.
    if (chapter > 1 && contest.chapters.at(chapter - 2).firstReward == AHEAD)
      return tell(player, "Clear the chapter before it first. | 请先通过前一章节。");
    contest.chapter = chapter;
    sendStages(player);
  });
  server.on(CG_REQ_SAVE_ZHU_LU_HERO_INFO, [](Session& player, const List<i32>& heroes) {
    contestOf(player).team = heroes;
    player.send(GC_ZHULU_SAVE_HERO_SUCC, {.heroIDs = heroes});
  });
  server.on(CG_ZHULU_START_CHPATER_RAID, [](Session& player) {
    shown(player).isOpen = true;
    sendStages(player);
  });
  server.on(CG_ZHULU_CHANGE_HERO_INFO,
            [](Session& player) { player.send(GC_ZHULU_CHANGE_HERO_INFO, {.heros = teamOf(player)}); });
  server.on(CG_ZHULU_BATTLE_INFO, challenge);
  server.on(CG_ZHULU_GET_BONUS, claim);
  server.sells(
      ConsumeType::ZHULU_GOLD_RESET,
      [](Session& player) {
        const i32 resets = shown(player).resets;
        // The first reset is free, the second costs 50 gold, and a third is refused.
        return resets == 0   ? refuse(player, "You have no resets left. | 重置次数已用完。")
               : resets == 2 ? 0
                             : RESET_GOLD;
      },
      [](Session& player) {
        Chapter& chapter = shown(player);
        // Starts again at the first stage with the chapter already open. A stage reward that was
        // not claimed is lost, while the state of the chapter's first reward is kept.
        chapter = {.isOpen = true, .firstReward = chapter.firstReward, .resets = chapter.resets - 1};
        // Clears the battles of all heroes, including those fought in other chapters.
        contestOf(player).battles.clear();
        sendStages(player);
      });
  server.helps[47] = {
      "Choose a team and clear the stages of a chapter one after another. | 选择阵容，依次通过章节中的关卡。",
      "Each hero can fight a few battles; a reset gives them new strength. | "
      "每名武将出战次数有限，重置后恢复。"};
}

}  // namespace realm
