/*
 * Answers questions to the adviser from one fixed table. A request for a topic returns the
 * matching rows, each with its index in the table as answerId. When the client sends that index
 * back, the row's place is turned into a jump to a window or a screen. No state is kept between
 * the two requests.
 */
#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/littlesecretary.h"
#include "game/service/jump_manager.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The adviser's answers, each with a link to the matching view.

namespace realm {
namespace {
using namespace WindowType;

// The index of a row is the id that clients send back, so moving a row changes the ids. The level
// only fills the condition text.
constexpr struct Advice {
  i32 topic;
  const char *title = nullptr, *detail = nullptr;
  i32 level, place;  // place: a window or screen number, or 0
} ADVICE[] = {
    {1, "Quests | 主线任务",
     "Your quests pay more experience than anything else. | 主线任务是经验的最大来源。", 1,
     WINDOW_QUEST_MAIN},
    {1, "Campaigns | 战役", "Every battle that you win teaches you something. | 每赢一场战斗都能获得经验。",
     3, ScreenType::MISSION_SCREEN},
    {1, "Building | 升级建筑",
     "Keep your builders busy, even while you are away. | 别让工匠闲着，离线前也要安排好。", 5,
     WINDOW_BUILDING_1},
    {1, "The war of the kingdoms | 国战",
     "Take cities on the world map with the lords of your kingdom. | 与同国主公一起在世界地图上攻城略地。",
     30, ScreenType::WORLD_SCREEN},
    {2, "Affairs of state | 处理政务",
     "Ten affairs a day, and each fills a store. | 每日十件政务，件件都有收获。", 10, WINDOW_GOVER},
    {2, "Boosting output | 提速生产",
     "An area can yield up to twice as much for some days. | 可使一个区域的产量在数日内最多翻倍。", 12,
     WINDOW_RES_INFO},
    {2, "Patience | 耐心",
     "Your city works day and night until its stores are full. | 主城昼夜生产，直到仓库堆满。", 1, 0},
    {3, "Gear | 装备", "Dress every hero in the best that your bag holds. | 为每位武将穿上背包里最好的装备。",
     8, WINDOW_BAG},
    {3, "Weapons | 兵器", "A forged weapon strengthens all of your troops. | 打造兵器可强化全军。", 20,
     WINDOW_WEAPON},
    {3, "Research | 科技", "What your scholars learn is never lost. | 研究所得，永久生效。", 16, WINDOW_TECH},
    {4, "The tavern | 酒馆", "Heroes wait there for a lord who deserves them. | 名将在酒馆等候明主。", 4,
     WINDOW_PUB},
    {4, "Campaigns | 战役", "A defeated hero will often join the victor. | 被击败的武将往往愿意归顺。", 3,
     ScreenType::MISSION_SCREEN}};

}  // namespace

ANSWERS {
  using namespace LittlesecretaryGCMessage;
  server.on(LittlesecretaryCGMessage::CG_OPEN_SECRETARY_DETAIL, [](Session& player, i32 topic) {
    List<AnswerInfoData> answers;
    // The loop has to run by reference, because the index is the distance of the element from the
    // start of the array. Topic 3 yields the ids 7, 8 and 9; an unknown topic yields an empty
    // list, which is still sent.
    for (const Advice& advice : ADVICE)
      if (advice.topic == topic)
        answers.push_back({.answerId = static_cast<i32>(&advice - ADVICE),
                           .title = say(player, advice.title),
                           .condition = say(player, "From level {0} | {0}级开启", advice.level),
                           .detail = say(player, advice.detail),
                           .forward = advice.place != 0});
    player.send(GC_SECRETARY_DETAIL, {.title = topic, .answers = answers});
  });
  server.on(LittlesecretaryCGMessage::CG_SECRETARY_FORWARD, [](Session& player, i32 id) {
    // The id comes from the client and is about to be used as an index.
    if (id < 0 || id >= std::ssize(ADVICE)) return;
    const i32 place = ADVICE[id].place;
    // Windows and screens share one number range: from GROUP_MATERIAL upwards a place counts as a
    // window, below it as a screen. New rows have to keep to this.
    player.send(GC_SECRETARY_FORWARD,
                {.typeId = id,
                 .jumpType = place >= GROUP_MATERIAL ? JumpManager::WINDOW : JumpManager::SCREEN,
                 .jumpId = place});
  });
}

}  // namespace realm
