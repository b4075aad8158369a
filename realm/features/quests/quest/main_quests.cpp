/*
 * Leads the player along a fixed chain of quests, from the reported deed to the reward. Each
 * report makes the handler announce newly finished quests, which moves lastFinished on, and then
 * tell the progress of the quest after it, so these two steps must keep their order. Entering the
 * game sets lastFinished to 0, so the chain is walked again from quest 1 and unclaimed rewards are
 * announced anew. The day's first visit is also reported here, as the LogIn deed that other task
 * lists count.
 */
#include "game/model/capital_type.h"
#include "game/net/message/quest.h"
#include "game/net/states.h"
#include "game/service/jump_manager.h"
#include "realm/features/campaigns/mission/raids.h"
#include "realm/features/campaigns/tutorialGuide/lessons.h"
#include "realm/features/campaigns/tutorialGuide/openings.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

// The main quests. A quest is complete when its action is done and all earlier quests are complete.

namespace realm {
namespace {

using namespace QuestCGMessage;
using namespace QuestGCMessage;
using enum Deed;

constexpr i32 GOLD = CapitalType::GOLD, SILVER = CapitalType::SILVER, WOOD = CapitalType::WOOD,
              STEEL = CapitalType::STEEL, FOOD = CapitalType::FOOD, SPIRIT = CapitalType::SPIRIT,
              EXPERIENCE = CapitalType::EXP;

// A quest's id is its place in this list, counted from 1. Claims, stories and openForQuest all go
// by this id, so a quest put in the middle would shift the ones behind it. Where a deed returns,
// its goal is higher than before, as with 1, 3, 6 and 9 cities. The first nine quests bring 4,500
// experience in all, which matters for the level named below.
const TaskList QUESTS{
    "quest",
    {{"A Just Ruling | 明断政务", SettleAffair, 1, {{FOOD, 20'000}, {EXPERIENCE, 160}}},
     {"First Blood | 初战告捷", WinBattle, 1, {{SILVER, 20'000}, {EXPERIENCE, 240}}},
     {"Peace on the Roads | 保境安民", SettleEvent, 2, {{GOLD, 10}, {WOOD, 10'000}, {EXPERIENCE, 300}}},
     {"The Yellow Turbans | 讨伐黄巾", ClearRaid, 2, {{GOLD, 20}, {FOOD, 30'000}, {EXPERIENCE, 450}}},
     {"Firm Foundations | 大兴土木", UpgradeBuilding, 3, {{WOOD, 30'000}, {EXPERIENCE, 350}}},
     {"A New Hero | 招贤纳士", RecruitHero, 1, {{SILVER, 50'000}, {EXPERIENCE, 400}}},
     {"An Errand | 奉命出使", FinishDispatch, 1, {{GOLD, 30}, {EXPERIENCE, 600}}},
     {"Beyond the Walls | 开疆拓土", TakeCity, 1, {{GOLD, 50}, {EXPERIENCE, 1000}}},
     {"Sharp Blades | 披坚执锐", WearEquipment, 3, {{STEEL, 10'000}, {EXPERIENCE, 1000}}},
     // The quests up to here lead to level 10, which unlocks research.
     {"Learned Men | 格物致知", ResearchTechnology, 1, {{SILVER, 50'000}}},
     {"Hard Training | 厉兵秣马", TrainHero, 1, {{GOLD, 20}, {FOOD, 40'000}}},
     {"The Hills Are Ours | 势如破竹", ClearRaid, 5, {{GOLD, 30}, {EXPERIENCE, 2000}}},
     {"Before the Crowd | 校场争锋", FightInArena, 1, {{SILVER, 60'000}}},
     {"A Growing City | 百业俱兴", UpgradeBuilding, 10, {{WOOD, 60'000}, {STEEL, 10'000}}},
     {"Lord of the Land | 威震一方", TakeCity, 3, {{GOLD, 100}, {EXPERIENCE, 3000}}},
     // Quests for level 10 to 20.
     {"Trusted Hands | 四方奔走", FinishDispatch, 3, {{GOLD, 30}, {EXPERIENCE, 2500}}},
     {"A School of Smiths | 勤学不辍", ResearchTechnology, 3, {{STEEL, 20'000}, {EXPERIENCE, 2500}}},
     {"Seasoned Troops | 百炼之师", TrainHero, 5, {{FOOD, 60'000}, {EXPERIENCE, 3000}}},
     {"Against the Tyrant | 讨伐国贼", ClearRaid, 8, {{GOLD, 40}, {EXPERIENCE, 3500}}},
     {"Talk of the Arena | 名动校场", FightInArena, 4, {{GOLD, 50}, {EXPERIENCE, 3500}}},
     {"Eyes Everywhere | 明察四方", SettleEvent, 8, {{WOOD, 80'000}, {EXPERIENCE, 3500}}},
     {"City of Lights | 万家灯火", UpgradeBuilding, 25, {{SILVER, 100'000}, {EXPERIENCE, 5000}}},
     {"Six Banners | 六城之主", TakeCity, 6, {{GOLD, 100}, {EXPERIENCE, 5000}}},
     {"Pride of the Land | 国之栋梁", WinBattle, 25, {{GOLD, 100}, {EXPERIENCE, 6000}}},
     // Quests for level 20 to 30. Each mentions a function that is unlocked on the way.
     {"Wooden Oxen | 木牛流马", ResearchTechnology, 4, {{STEEL, 20'000}, {EXPERIENCE, 6000}}},
     {"The Open Road | 驰骋四方", MarchOnMap, 10, {{FOOD, 80'000}, {EXPERIENCE, 6000}}},
     {"Room for Guests | 虚席以待", TakeCity, 9, {{GOLD, 100}, {EXPERIENCE, 6500}}},
     {"The Kingdom Calls | 为国分忧", SettleEvent, 15, {{WOOD, 100'000}, {EXPERIENCE, 6500}}},
     {"Under a Good Star | 吉星高照", WinBattle, 35, {{SPIRIT, 10'000}, {EXPERIENCE, 7000}}},
     {"Clad in Iron | 铁甲生辉", WearEquipment, 12, {{STEEL, 30'000}, {EXPERIENCE, 7000}}},
     {"Home for Supper | 满载而归", FinishDispatch, 6, {{GOLD, 50}, {EXPERIENCE, 7000}}},
     {"A Name of Your Own | 加官进爵", FightInArena, 8, {{GOLD, 100}, {EXPERIENCE, 7500}}},
     {"Never at Rest | 勤练不辍", TrainHero, 40, {{SPIRIT, 20'000}, {EXPERIENCE, 7500}}},
     {"Worthy of a Fief | 裂土封疆", UpgradeBuilding, 50, {{GOLD, 200}, {EXPERIENCE, 8000}}}}};
// One story for each of the 34 quests, in the same order as QUESTS. storyOf picks them by id
// without a check, so both tables must grow together. The goals are written out in the words, so a
// changed number in QUESTS needs a changed story in both languages.
const char* const STORIES[] = {
    "Affairs of state await you in the palace. Settle one, and the people will know whom they serve. | "
    "宫中奏章待批。处理一件政务，让百姓知道谁是他们的主公。",
    "Rebels roam the roads. Lead your heroes out and win a battle. | "
    "贼寇横行于道。率领武将出征，赢得一场战斗。",
    "Your cities call for you. Settle two incidents on the world map. | "
    "各城有事待决。在世界地图处理两起事件。",
    "The rebels have made camp in the hills. Clear two stages of the campaign. | "
    "黄巾贼在山中扎营。通关两处战役关卡。",
    "An army lives on what the city makes. Upgrade three of your buildings. | "
    "兵马未动，粮草先行。升级三座建筑。",
    "Able men drink in the tavern and wait for a lord. Recruit one. | "
    "酒馆之中多豪杰，静候明主。招募一名武将。",
    "Not every task needs an army. Send heroes on a dispatch and collect its reward. | "
    "并非事事都需大军。派遣武将并领取奖励。",
    "The realm is wide, and your city is small. Take a city on the world map. | "
    "天下之大，岂能偏安一隅。在世界地图攻占一座城池。",
    "The best hero needs a good blade. Give your heroes three pieces of gear. | "
    "名将亦需利器。为武将穿戴三件装备。",
    "What one smith knows, all should know. Research a technology. | 一匠之巧，当传百匠。研究任意一项科技。",
    "Soldiers sweat today so that they need not bleed tomorrow. Drill a hero. | "
    "平时多流汗，战时少流血。训练一次武将。",
    "Leave the rebels no place to hide. Clear five stages of the campaign. | "
    "不给贼寇留下藏身之地。通关五处战役关卡。",
    "Other lords are watching you. Show them in the arena what you can do. | "
    "各路诸侯都在看着您。在竞技场一展身手。",
    "Where there is work, people come. Upgrade buildings ten times. | 百业兴旺，四方来投。升级十座建筑。",
    "One city is a beginning, three are a realm. Take them on the world map. | "
    "一城为始，三城成势。在世界地图攻占三座城池。",
    "You cannot be everywhere, but your heroes can. Complete three dispatches. | "
    "主公分身乏术，武将可代劳。完成三次派遣。",
    "Steel remembers who worked it best. Research three technologies. | 精益求精，方成利器。研究三项科技。",
    "What they have done a hundred times, they can do in the dark. Drill heroes five times. | "
    "熟能生巧，临阵不乱。训练武将五次。",
    "Dong Zhuo holds the capital and the emperor. Clear eight stages of the campaign. | "
    "董卓据京挟帝，人神共愤。通关八处战役关卡。",
    "They have begun to ask who you are. Fight four times in the arena. | "
    "诸侯已在打听您的大名。在竞技场出战四次。",
    "Little stays hidden from a lord who listens. Settle eight incidents on the world map. | "
    "兼听则明。在世界地图处理八起事件。",
    "Seen from the wall at night, the city has no end. Upgrade buildings 25 times. | "
    "夜登城楼，灯火连天。升级建筑二十五次。",
    "Half a province answers to you. Take six cities on the world map. | "
    "半州之地，皆听号令。在世界地图攻占六座城池。",
    "They sing of you in towns that you have never seen. Win 25 battles. | "
    "未至之城，已传颂您的威名。赢得二十五场战斗。",
    "An ox of wood carries grain all day and eats none of it. Research four technologies. | "
    "木牛运粮，终日不食。研究四项科技。",
    "Your stables are full of horses that know only the yard. March ten times on the world map. | "
    "马场良驹，岂能困于厩中。在世界地图行军十次。",
    "Your prison has room, and whoever takes a city brings a captive home. Take nine cities. | "
    "牢房尚有空位，攻下城池便可俘获守将。攻占九座城池。",
    "The king gives missions to lords who keep order at home. Settle fifteen incidents on the world map. | "
    "能安一方者，方可为国分忧。在世界地图处理十五起事件。",
    "The stargazers have foretold your victories. Do not make liars of them. Win 35 battles. | "
    "占星者言主公必胜，莫负天意。赢得三十五场战斗。",
    "War between the kingdoms is no place for old leather. Give your heroes twelve pieces of gear. | "
    "国战在即，岂能以旧甲上阵。为武将穿戴十二件装备。",
    "Whoever comes back from the road is hungry, and your banquet waits. Complete six dispatches. | "
    "远行归来，府中已备好宴席。完成六次派遣。",
    "A title is worth most when everybody has seen you earn it. Fight eight times in the arena. | "
    "众目睽睽之下挣来的爵位，才最有分量。在竞技场出战八次。",
    "War souls wake only for those who never stop. Drill heroes forty times. | "
    "唯勤勉者，方能唤醒战魂。训练武将四十次。",
    "Who would give a fief to a lord whose own roofs leak? Upgrade buildings fifty times. | "
    "自家城池兴旺，方可受封一方。升级建筑五十次。"};

// Returns the link behind a quest as two texts, a kind of jump and a place. It is worked out from
// the player's present position, so the same quest can point to another raid or city later on.
List<Text> roadOf(Session& player, const Task& task) {
  constexpr i32 LAST_SCREEN = 1000;
  auto road = [](i32 kind, i32 place) { return List<Text>{std::to_string(kind), std::to_string(place)}; };
  const i32 raid = nextRaid(player);
  // If even the next raid is already cleared, a quest for battles looks for a city to conquer
  // instead.
  const bool winsOnMap = task.deed == WinBattle && isRaidCleared(player, raid);
  // Here 0 means that there is no city to point to, and the choice falls through to the lines
  // below.
  const i32 city = task.deed == TakeCity || winsOnMap ? nextConquest(player) : 0;
  if (city != 0) return road(JumpManager::CITY, city);
  // A quest for battles ends up here while the raid is still to be cleared, and also when no city
  // is left.
  if (task.deed == ClearRaid || task.deed == WinBattle) return road(JumpManager::RAID, raid);
  // Place 1000 still counts as a screen, 1001 as a window. A quest for cities gets here too when
  // there is none to take.
  return road(task.place() > LAST_SCREEN ? JumpManager::WINDOW : JumpManager::SCREEN, task.place());
}

// The progress is left out when a single deed is enough. For a goal of 2 with one deed done, the
// story ends with "So far: 1 of 2."
Text storyOf(Session& player, i32 id, const Task& task) {
  const Text story = say(player, STORIES[id - 1]);
  if (task.needed == 1) return story;
  return story + " " + say(player, "So far: {0} of {1}. | 进度：{0}/{1}", task.done(player), task.needed);
}

void sendQuests(Session& player, i16 type) {
  List<QuestInfoData> quests = QUESTS.rows(player, [&](i32 id, const Task& task, i32) {
    return QuestInfoData{.questID = id,
                         .title = say(player, task.name),
                         .description = storyOf(player, id, task),
                         .bonuses = task.rewards,
                         .guideParameters = roadOf(player, task)};
  });
  // For any other type the first test is true for each row, so the client gets an empty list.
  // Among the main quests only the claimed ones go, and a finished quest stays until its reward is
  // taken.
  std::erase_if(quests, [&](const auto& quest) {
    return type != QuestType::MAIN_QUESTS || isClaimed(player, QUESTS.kind, quest.questID);
  });
  // The current lesson goes in front of the quests, so it is inserted after the filter, which
  // knows only the claims of QUESTS.
  if (auto lesson = lessonOf(player); lesson && type == QuestType::MAIN_QUESTS)
    quests.insert(quests.begin(), *lesson);
  player.send(GC_QUEST_LIST, {.questType = type, .quests = quests});
}

// The last quest whose completion has been sent in this session.
Value& lastFinished(Session& player) { return player.role().features["lastFinishedQuest"]; }

void tellFinishedQuests(Session& player) {
  // The loop has no limit of its own and relies on the state being 0 for the id after the last
  // quest. If quest 1 is claimed, quest 2 can be claimed and quest 3 is open, it passes 1
  // silently, announces 2 and stops with lastFinished at 2.
  for (i32 id = lastFinished(player).toInt() + 1; QUESTS.state(player, id) != 0; ++id) {
    lastFinished(player) = id;
    const Task& task = QUESTS.tasks[id - 1];
    if (QUESTS.state(player, id) == 1)
      player.send(GC_QUEST_FINISH, {.questID = id, .title = say(player, task.name), .bonuses = task.rewards});
    // Also called for quests claimed long ago, so after each entrance the openings are gone
    // through again from quest 2 on.
    openForQuest(player, id + 1);
  }
}

// Sends the current quest's progress and link when they have changed.
void tellProgress(Session& player) {
  // The quest after the last finished one is the current one. With all 34 finished this is 35, and
  // there is nothing to tell.
  const i32 id = lastFinished(player).toInt() + 1;
  if (id > std::ssize(QUESTS.tasks)) return;
  const Task task = QUESTS.task(player, id);
  // Joins the count and the place of the link, so that one comparison notices a change in either:
  // one deed done and city 12 give "1 12".
  const Text state = std::to_string(task.done(player)) + " " + roadOf(player, task).back();
  // The new state is stored in any case. Without an earlier one there is nothing to compare, so
  // the first call only remembers it and sends no list.
  const Value before = std::exchange(player.role().features["questProgress"], state);
  if (!before.isNone() && before.toText() != state) sendQuests(player, QuestType::MAIN_QUESTS);
}

struct Visit {
  bool isKnown = false;
};
// Asking changes the answer: the first call of a day returns true and sets the flag, and later
// calls that day return false. Call it only where a true result leads to the LogIn report, or that
// day's login is lost.
bool comesFirstToday(Session& player) {
  return !std::exchange(keptToday<Visit>(player, "visit").isKnown, true);
}

// The client itself tells what a main quest brings.
bool rewardQuest(Session& player, i32 id) {
  // Refuses quests that are unfinished or already claimed. It also has to keep ids outside the
  // table away from the index below.
  if (QUESTS.state(player, id) != RewardState::CLAIMABLE) return false;
  // The empty list makes this a mere record of the claim. It is made before the bonuses are given,
  // so a second request fails the test above.
  claimOnce(player, QUESTS.kind, id, {});
  give(player, QUESTS.tasks[id - 1].rewards);
  return true;
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_QUEST_LIST, sendQuests);
  server.on(CG_RECEIVE_QUEST_BONUS, [](Session& player, i32 id) {
    // The id is tried as a lesson first, and rewardQuest runs only if that fails. The list is sent
    // even when neither pays, which brings the client back in line with the server.
    if (rewardLesson(player, id) || rewardQuest(player, id)) player.send(GC_QUEST_BONUS_RECEIVE_SUCCESS, {});
    sendQuests(player, QuestType::MAIN_QUESTS);
  });
  deedReported().add(&server, [&server](Session& player) {
    // Deeds are reported through an event that is not this server's own, so only the session that
    // the server holds for the role is answered.
    if (server.sessionOf(player.role()) != &player) return;
    tellFinishedQuests(player);
    tellProgress(player);
  });
  server.entered.add(&server, [](Session& player) {
    // Has to come before the report, whose handler starts from the quest after lastFinished.
    lastFinished(player) = 0;
    // The report is made at each entrance, since it sets off the announcements above; the last
    // argument is true only for the first visit of the day.
    reportDeed(player, LogIn, comesFirstToday(player));
  });
  watch(server, [](Session& player) {
    // Covers players who are still online when a new day begins. Both places share one flag, so a
    // login is counted once a day whichever comes first.
    if (comesFirstToday(player)) reportDeed(player, LogIn);
  });
}

}  // namespace realm
