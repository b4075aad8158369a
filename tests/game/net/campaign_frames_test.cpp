// Tests the most deeply nested reply of each family of battles, the country, campaigns and challenges. The
// bytes are written by hand. Each reply contains the value 77 in one field, and "x" in its last field.
#include "game/net/message/activitykilldz.h"
#include "game/net/message/arena.h"
#include "game/net/message/armyraid.h"
#include "game/net/message/bagtrans.h"
#include "game/net/message/biography.h"
#include "game/net/message/bloc.h"
#include "game/net/message/cocos.h"
#include "game/net/message/colony.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrystore.h"
#include "game/net/message/countrytechnology.h"
#include "game/net/message/countrytechnologyshop.h"
#include "game/net/message/countrywar.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/expedition.h"
#include "game/net/message/fief.h"
#include "game/net/message/fightsoulmystery.h"
#include "game/net/message/granary.h"
#include "game/net/message/guard.h"
#include "game/net/message/mobilizetask.h"
#include "game/net/message/newbie.h"
#include "game/net/message/oblige.h"
#include "game/net/message/personaltoken.h"
#include "game/net/message/prize.h"
#include "game/net/message/rank.h"
#include "game/net/message/slave.h"
#include "game/net/message/tower.h"
#include "game/net/message/undergroundpassage.h"
#include "game/net/message/worldboss.h"
#include "game/net/message/zhulu.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Filler values by their size, a list with one element, and the expected value.
#define B "01 "
// The fillers are hex digits with a blank at the end, so neighbouring literals join into one body.
// No filler has the value 77, so a decoder that stops one field too early or too late returns a
// different number.
#define H "0002 "
#define I "00000003 "
// Eight bytes, the high half first: 4 above, 5 below.
#define L "00000004 00000005 "
// A text is its length in two bytes and then its bytes: 0001 and 73, the letter "s".
#define S "000173 "
// A list starts with its number of elements in two bytes, so the fillers after this describe
// exactly one element.
#define ONE "0001 "
// 4D is 4 * 16 + 13 = 77, as four bytes. A field of two bytes needs its own spelling, "004D", as
// powerBuyLeft in GC_TOWER_BARRIER has.
#define IT "0000004D "
// A list with one bonus: type in two bytes, value in four, then a text.
#define BONUSES ONE H I S
#define DETAIL H H S I S B B H I S
#define STANDING S I BONUSES BONUSES B B S
// Contains IT in its inner list, so the three replies built with ROLE must not have another IT:
// their 77 is the icon of the first tactic.
#define ROLE S I I I I H S ONE IT S I S

// BODY has no commas, so it arrives as one argument, and the text "x" is appended to it as the
// last field. A decoder that skips a field or reads it with a wrong width moves everything behind
// it, and then the end is no longer "x". The lambda captures nothing, which lets it become the
// plain function pointer of the table.
#define FRAME(REPLY, ID, FIELD, BODY)                                     \
  {                                                                       \
#REPLY, ID, REPLY.id, BODY "000178", [](ByteReader& body, Read& read) { \
      const auto reply = REPLY.decode(body); \
      read = {reply.FIELD, reply.extraInfo}; \
    } \
  }

// The common result of all rows, because each reply has its own type. The order of the fields
// matters: FRAME fills them by position.
struct Read {
  // Wide enough for the fields of one, two and four bytes without a narrowing conversion, which
  // the braces in FRAME would reject.
  i64 number = 0;
  Text last;
};
const struct {
  const char* name = nullptr;
  // The first is written by hand in the table, the second comes from the reply's declaration. A
  // changed number in the declaration therefore shows up as a difference.
  i32 id, declaredId;
  const char* body = nullptr;
  void (*decode)(ByteReader&, Read&);
} FRAMES[] = {
    // clang-format off
    FRAME(GC_BATTLE_RESULT, 5219, rounds.at(0).defenseHeros.at(0).curHp, ONE "0000" ONE L B B I I IT I B B ONE H I S S S),
    FRAME(GC_ENTER_BATTLEFIELD, 5216, defenseHeros.at(0).hp, I I L "0000" ONE L S S I I I IT I H H B B B H B S I ONE I S S S I S),
    FRAME(GC_BATTLE_FINISH_REWARD, 5220, items.at(0)->templateId,
          B I I BONUSES I I I S ONE S S S S IT H H H I H H H H ONE H S S ONE S H S S S S S),
    FRAME(GC_PERSONAL_TOKEN_LIST, 11121, tokens.at(0).cityID, ONE I S S I I IT S S B),
    FRAME(GC_SHOW_GUARDING_FRONTIER_PANEL, 8810, guardingRounds.at(0).guardCityIds.at(0), DETAIL H STANDING ONE ONE IT B B B S I S S),
    FRAME(GC_COUNTRY_BUILDING_DONATE_PANEL, 15022, buildingDonateInfoes.at(0).curDonate, S ONE BONUSES I IT I I S H I S),
    FRAME(GC_MOBILIZE_TASK_PANEL, 20277, taskInfos.at(0).taskState, I ONE I S S S S I IT S),
    FRAME(GC_TENCENT_PRIZE_LIST, 4434, prizes.at(0).vipLevel, B H B B B B ONE ONE S IT S ONE S I S),
    FRAME(GC_DETAIL_BLOC, 9606, bloc.rewardFood, H B H B H S S I S I I I I L I L I IT I I S B),
    FRAME(GC_COUNTRY_WAR_PANEL, 19323, bossInfos.at(0).progressBonuses.at(0).rewardState,
          I I I I I S I S ONE I I S I S I ONE I S IT BONUSES S S),
    FRAME(GC_UNDERGROUND_PASSAGE_OPEN_PANEL, 19910, outletCityId, B I I I I I I I IT I S H I S ONE BONUSES I I S ONE I S S S),
    FRAME(GC_COUNTRY_RAID_PANEL, 12763, attackLeftTime, B B S I S B I I IT S L L B STANDING),
    FRAME(GC_REQUEST_COLLECTIVE_SLAVE_LIST, 9920, works.at(0).costGold, ONE I S I I I IT B B B I S BONUSES I),
    FRAME(GC_FIEF_INFO, 15530, fief.rewardState, I S I H I BONUSES BONUSES I IT I I S),
    FRAME(GC_GRANARY_PANEL, 17150, resources.cdLimit, I I I I I I I I IT S I I I I B B I I),
    FRAME(GC_OBLIGE_PANEL, 17204, buffNumCount.low(), I I L L "00000000" IT L B),
    FRAME(GC_GUARD_PANEL, 16779, resources.at(0).countDown, I I ONE I L L I IT I S I I I),
    FRAME(GC_BAG_TRANS_PANEL, 21019, donateList.at(0).expAdd, I I I I B ONE I BONUSES I IT B I S ONE I S I S I ONE I I S B),
    FRAME(GC_COUNTRY_STORE_REPLENISHMENT, 18583, replenishmentInfos.at(0).state, I I ONE BONUSES I I IT I S),
    FRAME(GC_COUNTRY_TECHNOLOGY_PANEL, 13085, technologyList.at(0).expOfBook, I I I I I I I I ONE I S I S S I I I B I I S IT I S),
    FRAME(GC_COUNTRY_TECHNOLOGY_SHOP_PANEL, 17521, products.at(0).maxTimes, ONE I BONUSES S I IT I S I),
    FRAME(GC_COLONY_PANEL, 12126, colonyCity.labors, I I I I I S I S S S I I S I I I I ONE I IT I B S ONE S),
    FRAME(GC_RESOURCE_RAID_PANEL, 14246, raidNPCInfos.at(0).status, I ONE I S S I BONUSES IT S),
    FRAME(GC_EXPEDITION_MAP_PANEL, 11171, stages.at(0).positionY, B B H ONE I B I I IT B S S),
    FRAME(GC_NEWBIE_STEP, 8330, steps.at(0).newbieType, ONE I I IT ONE S S),
    FRAME(GC_DIALOGUE_CONTENT, 7979, lines.at(0).halfBodyID, ONE B IT B ONE S S),
    FRAME(GC_INTO_BIOGRAPHY_RAID, 12869, barriers.at(0).specialIcon, I S I I I ONE I S I I I I B B I IT BONUSES BONUSES S),
    FRAME(GC_ARENA_BATTLE_FORMATION, 9547, heros.at(0).tacticInfos.at(0).icon, B ONE ROLE I I),
    FRAME(GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS, 17074, roles.at(0).tacticInfos.at(0).icon, L S ONE S I I S ONE ROLE ONE L),
    FRAME(GC_DEADCORPS_MOVE, 19171, teamShowInfo.cityId, I ONE I S S I IT I S),
    FRAME(GC_WORLD_BOSS_PANLE, 18528, detail.leftProgress, I S I IT B S I S I BONUSES BONUSES B B S),
    FRAME(GC_ZHULU_BATTLE_INFO, 13720, npcs.at(0).tacticInfos.at(0).icon, ONE L I I S ONE ROLE I I B I S H I I S),
    FRAME(GC_KILLDZ_PANEL, 14860, dongZhuo.scourgeCount, ONE I S B B S I I I L L "3F000000" I I I IT I I S ONE I I I I S I I S),
    FRAME(GC_KILL_RANK, 7179, chestCount, ONE H H S S I I BONUSES H I BONUSES H B ONE I I S IT I),
    FRAME(GC_TOWER_BARRIER, 9806, powerBuyLeft, B B S H H "004D" B ONE H S S ONE H S S B H),
    FRAME(GC_FIGHT_SOUL_MYSTERY_PANEL, 19588, customsPassList.at(0).customsPassRewardState,
          I B S I I I ONE I S B S ONE I S S S I I IT BONUSES BONUSES BONUSES S),
    // clang-format on
};

// Decodes bodies only: the size and the number of the message, which go before the body on the
// line, are not in the table.
TEST(CampaignFrames, AreReadAsAServerWritesThem) {
  for (const auto& frame : FRAMES) {
    // All rows share the same checks below, so a failure needs the name of the reply to be found.
    SCOPED_TRACE(frame.name);
    const Text bytes = hex(frame.body);
    ByteReader body(bytesOf(bytes));
    Read read;
    frame.decode(body, read);
    // EXPECT instead of ASSERT, so that one wrong reply does not hide the rows after it.
    EXPECT_EQ(frame.declaredId, frame.id);
    EXPECT_EQ(read.number, 77);
    // Proves that the fields after the wanted one have the right widths too, not just those before
    // it.
    EXPECT_EQ(read.last, "x");
  }
}

}  // namespace
}  // namespace game
