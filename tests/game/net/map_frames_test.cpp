// Tests messages of the maps and the cross-server wars. The bytes are written by hand.
#include "game/net/message/buff.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossexpedition.h"
#include "game/net/message/crossjdre.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/crossquest.h"
#include "game/net/message/crossregimentwar.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/plundergrain.h"
#include "game/net/message/priororder.h"
#include "game/net/message/world.h"
#include "game/net/message/worldexpedition.h"
#include "game/net/message/worldtower.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Parts of several messages. Each record ends with the text "e", each message with "x".
const Text BONUS = " 0001 00C8 00000005 000165 ";  // a list with one element
// The parts may begin and end with spaces because hex() skips them. 3C is the 60 and 02 the
// visible value that tests below expect.
const Text BUFF = " 00000009 00016E 00000003 000164 0000003C 02 000165 ";
// Contains BUFF as a list with one element. BUFF and BONUS must stay above the constants that use
// them, since constants of one file are initialized in order.
const Text CITY = " 0011 01 02 01 00 0001" + BUFF + "000165 ";
const Text RANK = " 000131 00000002" + BONUS + "0000 01 00 000165 ";  // the player's own
// The inner list has one element, 7 and "e", whose 7 is the icon compared below.
const Text ROLE =
    " 00016E 00000028 00000064 000000C8 00004E21 0002 000173 0001 00000007 000165 00000004 000165 ";

// Decodes the message, which must be read completely. pick() returns the value to compare.
template <class Reply, class Pick>
void expectFrame(const Reply& reply, i32 id, const Text& fields, Pick pick, i64 expected) {
  // Adds the id to each failure in this function, since all tests share its lines.
  SCOPED_TRACE(id);
  EXPECT_EQ(reply.id, id);
  // Appends the message's extraInfo, length 1 and 78 for "x", so the fields passed in must leave
  // it out.
  const Text body = hex(fields + " 000178");
  ByteReader reader(bytesOf(body));
  const auto read = reply.decode(reader);
  EXPECT_EQ(pick(read), expected);
  EXPECT_EQ(read.extraInfo, "x");
  EXPECT_FALSE(reader.failed());
  // failed() tells of a read that went wrong; this finds bytes that were left over.
  EXPECT_EQ(reader.bytesAvailable(), 0u);
}
// A macro is needed because VALUE is a member path pasted behind "read.". The leading Text() lets
// FIELDS be a plain literal or a sum that begins with one. Results pass through i64, so texts
// cannot be compared this way.
#define EXPECT_FRAME(REPLY, ID, FIELDS, VALUE, EXPECTED) \
  expectFrame(                                           \
      REPLY, ID, Text() + FIELDS, [](const auto& read) -> i64 { return read.VALUE; }, EXPECTED)

TEST(MapFramesTest, OfThePlayersOwnServer) {
  EXPECT_FRAME(GC_WORLD_CITY_INFO_UPDATE, 6963,
               "0001" + CITY +
                   "0001 0004 000D 00 0002 0032 00000065 000165  0001 0006 01 000165 "
                   "00000064 0003 0018 000003E8 0002 00000001 00000011",
               cities.at(0).buffs.at(0).leftTime, 60);
  // The count 0002 precedes 1 and 3, so index 1 shows that the second element is read too.
  EXPECT_FRAME(GC_CIVIL_BUFF_LIST, 7227,
               "0001 00000001 0002 00000003 00000004 00000005 00016E 000164 0006 00000007 00000008 "
               "0002 00000001 00000003 00000002 FFFFFFFF 000165",
               civils.at(0).suitTerrains.at(1), 3);
  // team is a single record without a count: "t", "n", then 0000000B, which is 11.
  EXPECT_FRAME(GC_WORLD_EXPEDITION_NPC_MOVE, 14085,
               "0002 00000005 00000009 000174 00016E 0000000B 00000005 00000002 000165", team.countryIndex,
               11);
  EXPECT_FRAME(GC_WORLD_TOWER_RECOVER, 12602, "00000001 00000002 00000003 00000004 00000005 00000006",
               towerCD, 6);
  // 0003345F30 is one text of three characters, "4_0". The expected 2 is the fourth number of the
  // city.
  EXPECT_FRAME(
      GC_CONQUER_CITY_STATE, 12978,
      "0001 00000007 00000064 00000005 00000002 00000003 01 0003345F30 02 000165  0001 03 00000007 000165 01",
      cities.at(0).preCountry, 2);
  EXPECT_FRAME(GC_DREAM_LAND_CITY_INFO, 18907,
               "00000002 000163 00004E21 000168 0001 00016C 0001 00000004 00016E 01 000165" + BONUS +
                   "00 00000003 00016E",
               preCityInfo.at(0).alreadyHave, 1);
  // The words 00000001 and 00000002 form one 64-bit number, 4294967298. A reader that kept 32 bits
  // would lose the upper word.
  EXPECT_FRAME(GC_DYNASTY_PF_RANK_REWARD_PANEL, 15128,
               "0001 00000001 00016E 00000001 00000002" + BONUS + "000165 0000 00000001 0000003C",
               ranks.at(0).value.value, 0x1'0000'0002);
}

TEST(MapFramesTest, OfTheCrossServerMaps) {
  // Reuses CITY in another message, this time comparing the one-byte field behind leftTime.
  EXPECT_FRAME(GC_CROSS_CITY_UPDATE, 10264, "0001" + CITY + "0001 00000011 00000001 0000003C",
               cities.at(0).buffs.at(0).visible, 2);
  EXPECT_FRAME(
      GC_CROSS_QUEST_TWO_DETAILINFOS, 11653,
      "000171 000172 00000021" + RANK + "00000009 01 00 0000003C 00000007 00000008 000177 0001 00000021",
      characterRankInfo.rankBonuses.at(0).bonusValue, 5);
  // Two eight-byte values stand side by side, 3E8 and 7D0. The expected 2000 is the second, so a
  // swap would give 1000.
  EXPECT_FRAME(GC_CROSS_RESOURCE_POINT_INFO, 13346,
               "00000004 00016E 00000003 00000001 00000000 000003E8 00000000 000007D0" + BONUS +
                   "0000 00000002 000173 00000001 0000000C 00000050 0000001E 000165",
               point.avoidAttackCD.value, 2000);
  EXPECT_FRAME(GC_HEROS_FORMATION_INFO, 13520, "00000001 00000002 0001" + ROLE + "0001 00000000 0000012C",
               battleRoles.at(0).tacticInfos.at(0).icon, 7);
  // Both lists have one entry. The price is 00000032, or 50, in the second, so the first must be
  // consumed completely.
  EXPECT_FRAME(GC_PLUNDER_GRAIN_PANEL, 19431,
               "00000064 00000003 0000000A 0000003C 01 000164 00 "
               "0001 00000001 00000014 00000005 00000009 000164 00000002 000165 "
               "0001 00000007 00000001 000169 00016E 00000003 00000032 000164 000165",
               shopInfos.at(0).price, 50);
  // state is the two-byte 0002 after the bonus list, within the same entry.
  EXPECT_FRAME(GC_PRIOR_ACHIEVEMENT, 18269, "0001 00000003 000174" + BONUS + "0002 000165",
               achievements.at(0).state, 2);
}

TEST(MapFramesTest, OfTheCrossServerWars) {
  // The texts "9" and "3" in the first list are digits sent as characters. The expected 3 is a
  // real number, the second one in the entry of the second list.
  EXPECT_FRAME(GC_CROSS_JIUDING_QUEST_PANEL, 20185,
               "0001 00000001 000164 000139 000133" + BONUS +
                   "00000001 000165 0001 00000002 00000003 00000002" + BONUS +
                   "000165 0000003C 00000004 00000005",
               questAccumulateModels.at(0).questCount, 3);
  // BONUS starts with the count 0001, so its type is 00C8, which is 200, and its value is 5.
  EXPECT_FRAME(
      GC_CROSS_JDRE_DONATE_PANEL, 20754,
      "00001F41 00000064 00000007 00000005 00000002 0001 00000001 0000" + BONUS + "000165 00000001 00000000",
      donateBonuses.at(0).rewardBonuses.at(0).bonusType, 200);
  EXPECT_FRAME(GC_CROSS_JIUDING_SHOP, 20330,
               "0001 00000001 00016E 00000002 000003E9 000169 00000002 0000012C 00000001 00000005 00000004 "
               "000164 000165",
               items.at(0).prize, 300);
  // golds is 00000014, or 20, near the end of the message, so the lists before it have to be read
  // with the right lengths first.
  EXPECT_FRAME(
      GC_CROSS_LG_SEASON_REWARD, 17753,
      "000174 0001 00002329 00016C 00016E 000165  0001 00002329 00016E 00000001 00000002 00000003 000165 "
      "00000004 00000005 00000006 00000007 0001 00016C 00000008 00000001 000165 01 000131 00000002 000139 "
      "00000001 0001 000132" +
          BONUS + "000165 00000001 00000014 000164 0000003C",
      golds, 20);
  // The inner entry is "d", 9 and "e"; the second "e" closes the vsList entry around it.
  EXPECT_FRAME(
      GC_CROSS_RW_ROUND_RESULT, 16098,
      "00000001 00000002 0001 000174 00000001 00000064 01 0001 000164 00000009 000165 000165 00016B 00000003 "
      "0001" +
          BONUS + "00000001 000165 00000004 00000005 00000006 00000000 0000003C",
      vsList.at(0).cityNumModels.at(0).num, 9);
  // The first list and a single number come before personalTasks. Its entry starts with 2, 1, 10
  // and 4, and currNum is the fourth.
  EXPECT_FRAME(GC_CROSS_EXPEDITION_EDICT_PANEL, 12247,
               "0001 00000001 000174" + BONUS +
                   "00000001 00000002 00000003 00000014 000165 00000001 "
                   "0001 00000002 00000001 0000000A 00000004" +
                   BONUS + "00000001 00000000 000165 00000001",
               personalTasks.at(0).currNum, 4);
}

}  // namespace
}  // namespace game
