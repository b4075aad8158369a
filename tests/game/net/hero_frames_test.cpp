// Tests the most deeply nested message of each family of heroes, lords and contests. The bytes are written by
// hand.
#include "game/net/message/achievement.h"
#include "game/net/message/battlefront.h"
#include "game/net/message/cardhero.h"
#include "game/net/message/cardherostore.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crossbrocadecarp.h"
#include "game/net/message/crossrank.h"
#include "game/net/message/crosssupremeclient.h"
#include "game/net/message/crosstournament.h"
#include "game/net/message/crosstraining.h"
#include "game/net/message/destiny.h"
#include "game/net/message/drill.h"
#include "game/net/message/fightsoul.h"
#include "game/net/message/fiveelementsbattle.h"
#include "game/net/message/hero.h"
#include "game/net/message/herospectrum.h"
#include "game/net/message/herostar.h"
#include "game/net/message/herosummon.h"
#include "game/net/message/herovisit.h"
#include "game/net/message/herozhuosheng.h"
#include "game/net/message/honorarytitle.h"
#include "game/net/message/horse.h"
#include "game/net/message/ideaman.h"
#include "game/net/message/kechien.h"
#include "game/net/message/majesty.h"
#include "game/net/message/mastery.h"
#include "game/net/message/reincarnatedking.h"
#include "game/net/message/rename.h"
#include "game/net/message/situation.h"
#include "game/net/message/skin.h"
#include "game/net/message/skinspectrum.h"
#include "game/net/message/soulcontracts.h"
#include "game/net/message/technology.h"
#include "game/net/message/title.h"
#include "game/net/message/train.h"
#include "game/net/message/unlockheroremind.h"
#include "game/net/message/yanwu.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Decodes a body. Its last text is appended here.
template <class R>
R read(const Reply<R>& reply, i32 id, std::string_view body) {
  // The tests spell the id out as a number, so a reply constant with a different number fails here
  // even if the body still decodes.
  EXPECT_EQ(reply.id, id);
  // A text is a two-byte length followed by its bytes: 0003, then 65 6E 64 for "end". The body
  // passed in must therefore stop just before the message's own extraInfo.
  const Text bytes = hex(body) + hex("0003 656E64");
  ByteReader reader(bytesOf(bytes));
  R record;
  // The decoder is chosen by the record type R, which the compiler deduces from the reply
  // constant, so a test names neither.
  wire::KindOf<R>::read(reader, &record);
  // All tests share this line, so the id is printed to show which message failed. The same holds
  // for the next check.
  EXPECT_FALSE(reader.failed()) << id;
  // A field read with the wrong width shifts everything after it, and the last text then no longer
  // comes out as "end". This also covers the fields whose values a test does not compare.
  EXPECT_EQ(Text(record.extraInfo), "end") << id;
  return record;
}

// Numbers in the bodies are hexadecimal with the highest byte first. A list starts with a two-byte
// count, so 0001 precedes a single entry, while 0000 can be an empty list or an empty text. Values
// mostly count up (1, 2, 3 and "a", "b", "c"), so that reading a neighbouring field gives a
// different result.
TEST(HeroFramesTest, OfHeroesAndTheTavern) {
  // The entries of this list are reached through pointers, hence the arrow. The expected 0x15 is
  // the last number of the hero; four texts, "g" to "j", and an empty one follow it.
  EXPECT_EQ(read(GC_HERO_LIST, 1902,
                 "0001 0000000100000002 00004E26 000161 003C 00000003 00000004 0006 01 00000005 000162 "
                 "000163 0001 00000006 00000007 000164 000165 0000 00000008 00000009 0000000A 0000000B "
                 "0000000C 0000000D 0000000E 0000000F 00000010 00000011 000166 00000012 0013 00000004 "
                 "02 00000014 00000015 000167 000168 000169 00016A 0000")
                .heros.at(0)
                ->hireDateInSeconds,
            0x15);
  // The leading 00000001 belongs to the message. The count 0001 comes next, and the skill then
  // holds 2, 3 and 4, the third being heroType.
  EXPECT_EQ(
      read(GC_SITUATION_CURRENT_SKILL, 17788, "00000001 0001 00000002 00000003 00000004 000161 00000005 0000")
          .skills.at(0)
          .heroType,
      4);
  // After the number 2 come two texts of length one, 61 for "a" and 62 for "b". The colour is the
  // second.
  EXPECT_EQ(read(GC_KING_UNION_SKILL, 17839, "0001 00000002 000161 000162 01 0000").skills.at(0).skillColor,
            "b");
  EXPECT_EQ(read(GC_UNLOCK_HERO_PANEL_INFO, 12495, "00000001 000161 00000002 000162 00000003 00000004").goal,
            4);
  // Two lists are nested here: the effect starts at 3 and its cost entry at 6. The amount 8
  // follows the text "e" inside the inner entry, and the inner and outer entries then each close
  // with 0000.
  EXPECT_EQ(read(GC_MASTERY_EFFECT_PANEL, 15880,
                 "00000001 00000002 000161 0001 00000003 000162 00000004 000163 00000005 000164 0001 "
                 "00000006 00000007 000165 00000008 0000 0000")
                .effects.at(0)
                .costModels.at(0)
                .amount,
            8);
  // decWood takes two bytes: the entry is 01, 0002, 0003 and an empty text. The numbers 4 and 5
  // after it already belong to the message.
  EXPECT_EQ(read(GC_TRAIN, 5914, "0001 01 0002 0003 0000 00000004 00000005 000161 06").entries.at(0).decWood,
            3);
  // Another list with one entry follows drillUnLocks, so the first list must end at exactly the
  // right byte. The icon 7 comes right after the text "b".
  EXPECT_EQ(read(GC_ALL_DRILL, 9648,
                 "0001 00000001 00000002 03 00000004 000161 00000005 00000006 000162 00000007 00000008 "
                 "0000 0001 09 000163 0000000A 0000")
                .drillUnLocks.at(0)
                .heroIcon,
            7);
  // The compared value is the seventh number of the message itself. Behind it, the counts 0001 and
  // 0002 precede one text and two texts, which must be consumed before "end" can be read.
  EXPECT_EQ(read(GC_YAN_WU_PANEL, 11544,
                 "00000001 00000002 00000003 00000004 00000005 00000006 00000007 00000008 01 00000002 "
                 "00000009 0000000A 0001 000161 0002 000162 000163 0000000B")
                .needMorale,
            7);
  // finishedNum is 0000000A, which is 10 in decimal. The list after it has one entry made of a
  // two-byte 0003, a four-byte 11 and an empty text.
  EXPECT_EQ(read(GC_KECHIEN_HERO_PANEL, 15985,
                 "00000001 00000002 00000003 00000004 00000005 00000006 000161 0001 00000007 00000008 "
                 "000162 000163 00000009 0000000A 0001 0003 0000000B 0000 00000001 0000 0001 0004 "
                 "0000000C 0000 0000000D 0000000E 01 0000000F 00000010")
                .taskList.at(0)
                .finishedNum,
            10);
  EXPECT_EQ(read(GC_HEROVISIT_PANEL, 12923,
                 "00000001 0001 00000002 000161 00000003 00000004 00000005 00000006 00000007 00000008 "
                 "01 0000")
                .visitHeros.at(0)
                .wineCost,
            5);
  // The node is an entry within a queue entry: 5, "c", 01, "d", then nodeType 6. The one-byte 01
  // between the texts would shift the 6 if it were read wider.
  EXPECT_EQ(read(GC_REFRESH_SOUL_CONTRACTS, 19114,
                 "00000001 00000002 00000003 0001 00000004 000161 000162 0001 00000005 000163 01 "
                 "000164 00000006 0000 0000")
                .queueInfos.at(0)
                .nodeInfos.at(0)
                .nodeType,
            6);
  EXPECT_EQ(read(GC_SKIN_LIST, 16357, "00000001 0001 00000002 000161 00000003 00000004 000162 01 00 0000")
                .skins.at(0)
                .skinIcon,
            4);
  // Other lists with one entry come before skinInfos. Its entry starts at 5 and goes on with the
  // texts "c", "d", "e" and "f", of which the third is the name.
  EXPECT_EQ(read(GC_SKIN_SPECTRUM_PANEL, 20489,
                 "00000001 0001 00000002 00000003 00000004 000161 01 0000 0001 012D 000162 0000 0001 "
                 "00000005 000163 000164 000165 000166 01 0001 012E 000167 0000 0000 0001 00000006 "
                 "00000007 0001 0003 00000008 0000 00000001 0000")
                .skinInfos.at(0)
                .skinName,
            "e");
}

TEST(HeroFramesTest, OfCardsAndDestinies) {
  // The number 2AF9 occurs in two widths, four bytes in the result and two bytes in the card. In
  // the card, an eight-byte number and the single bytes FF, 03, 04 and 05 follow, so the level is
  // the byte after FF.
  EXPECT_EQ(read(GC_CARD_HERO_TEN_GET_RESULT, 9876,
                 "0001 00002AF9 0001 0000 0001 2AF9 0000000100000002 FF 03 04 05 0000 0000")
                .results.at(0)
                .cardHeros.at(0)
                .cardHeroLevel,
            3);
  EXPECT_EQ(read(GC_CARD_HERO_TOKEN_PANEL, 18104,
                 "00000001 0000 0001 00000002 000161 00000003 000162 00000004 00000005 00000006 "
                 "00000007 0000 0000")
                .redProducts.at(0)
                .exchange,
            6);
  // heroStarPointInfo is a single record inside the point, so no count precedes its fields, unlike
  // the two lists around it.
  EXPECT_EQ(read(GC_HERO_STAR_PANEL, 11973,
                 "0001 00000001 000161 00000002 0001 00000003 000162 00000004 00000005 00000006 01 "
                 "0000 0000")
                .mapInfos.at(0)
                .pointInfos.at(0)
                .heroStarPointInfo.pointY,
            6);
  // 3FC00000 is a 32-bit IEEE float: exponent 127 gives a factor of 1 and the fraction adds a
  // half, so 1.5. The value is exact in binary, which allows a comparison without tolerance.
  EXPECT_EQ(read(GC_DESTINY_PANEL, 17309,
                 "00000001 00000002 000161 0001 00000003 000162 00000004 00000001 000163 000164 000165 "
                 "0000 0001 0000012D 3FC00000 0000 0001 00000005 000166 000167 000168 0001 0011 "
                 "00000006 0000 01 0000 00000007 00000008 00000009 00000002 0001 0023 0000000A 0000 "
                 "0000")
                .attributes.at(0)
                .propValue,
            1.5f);
  EXPECT_EQ(read(GC_IDEAMAN_PANEL, 16938,
                 "0000000100000002 000161 00000003 00000004 000162 000163 00000005 0001 00000006 "
                 "000164 00000007 00000008 000165 00000009 000166 00000004 0000")
                .ideamans.at(0)
                .luckyHeroState,
            9);
  // The expected 9 is followed by "d" and further lists within the same node, so the test also
  // needs those to be read in the right order.
  EXPECT_EQ(read(GC_HERO_ZHENSHENG_PANEL, 20654,
                 "00000001 00000002 00000003 00000004 01 00 0001 00000005 000161 00000006 00 00000007 "
                 "000162 000163 00000008 00000009 000164 0001 0034 0000000A 0000 0001 000165 01 0000 "
                 "0000 0001 0000000B 000166 0000")
                .nodeInfos.at(0)
                .zsItemNeedCount,
            9);
  // The two floats differ on purpose of order: 3FC00000 is 1.5 and 40200000 is 1.25 times 2, so
  // 2.5. Reading the first in place of the second would fail.
  EXPECT_EQ(read(GC_HERO_SPECTRUM_DETAIL_LIST, 13557,
                 "00000001 0001 00000002 000161 00000003 00000004 00000005 0000012D 3FC00000 0000012E "
                 "40200000 01 00 0000")
                .heroes.at(0)
                .wakeBenefitValue,
            2.5f);
  EXPECT_EQ(read(GC_HERO_SUMMON_PANEL, 15474,
                 "00000001 00000002 00000003 00000004 00000005 00000006 0001 00000007 00000008 "
                 "00000009 0000000A 000161 01 0000000B 0001 0003 0000000C 0000 0000")
                .summonDetails.at(0)
                .summonValue,
            9);
}

TEST(HeroFramesTest, OfTheLordsGrowth) {
  // An eight-byte number, 00000001 00000003, stands before the list. Read as four bytes, it would
  // leave the count of heros in the wrong place. The hero is 7, 8, 9, and the level is the 8.
  EXPECT_EQ(read(GC_MAJESTY_PANEL, 16196,
                 "00000001 00000002 000161 0000000100000003 000162 000163 00000004 00000005 000164 "
                 "000165 00000006 01 0001 00000007 00000008 00000009 0000")
                .heros.at(0)
                .heroLevel,
            8);
  // 000131 is the text "1", not a number, so the entry has three texts and afterName is the last.
  EXPECT_EQ(read(GC_RENAME_RECORD, 17632, "0001 00000002 000131 000161 000162 0000").records.at(0).afterName,
            "b");
  // FFFFFFFF must be read as a signed 32-bit number to give -1.
  EXPECT_EQ(read(GC_TITLE_PANEL, 20118, "0001 00000001 000161 000162 000163 00000002 00000003 FFFFFFFF 0000")
                .titles.at(0)
                .duration,
            -1);
  // The horse's extendInfo entry begins with 3 and continues with 0A to 10. The expected 16 is
  // that hexadecimal 10, the eighth number of the entry.
  EXPECT_EQ(read(GC_UPDATE_HORSE_INFO, 14914,
                 "00000001 00000002 0001 00000003 00000004 000161 00000005 00000006 000162 00000007 "
                 "00000008 00000009 0001 000163 000164 0002 000165 000166 0000 0001 00000003 0000000A "
                 "0000000B 0000000C 0000000D 0000000E 0000000F 00000010 0001 00000011 00000012 0000 "
                 "000167 00000013 0000")
                .extendInfo.at(0)
                .maxExp,
            16);
  // onLevel is one signed byte, so FF must be widened to -1 and not to 255.
  EXPECT_EQ(read(GC_HONORARY_TITLE_PANEL, 19482,
                 "000000F1 00000001 000000F2 00000002 00000003 00000004 000161 000162 01 0001 00000005 "
                 "000163 000164 0000 0001 000165 FF 0000")
                .segmentAttributeList.at(0)
                .onLevel,
            -1);
  // seniorEffect is a single record without a count. The texts run from "a" to "l" without
  // repeating, so "k" can come from just one place in the body.
  EXPECT_EQ(read(GC_FIGHT_SOUL_PANEL_ONE, 19535,
                 "00000001 00000002 0001 00000003 00000004 01 0000 0001 000161 00000005 00000003 "
                 "000162 000163 00000006 00000007 01 00 0001 000164 000165 0000 0000 0000 000166 0000 "
                 "0000 01 000167 0001 000168 000169 0000 0000 00 00016A 00016B 0000 0001 00000008 "
                 "00016C 0000")
                .seniorEffect.seniorEffectDetail,
            "k");
  // yestodayRank belongs to the message and stands between lists. Reaching 0000000E, which is 14,
  // requires the nested lists before it to be read correctly.
  EXPECT_EQ(read(GC_ACHIEVEMENT_PANEL, 11492,
                 "0001 0000000100000002 000161 00000003 00000004 0000 00000005 0001 00000006 01 "
                 "00000007 0000 0001 000162 0001 00000008 00000009 0000 0000000A 0001 0000000B "
                 "00000001 0000 0000000C 0000000D 0000000E 0001 0003 0000000F 0000 00000001 00000010 "
                 "00000011 0001 0004 00000012 0000")
                .yestodayRank,
            14);
  EXPECT_EQ(read(GC_TECHNOLOGY_LIST, 7124,
                 "0001 00000001 000161 00000002 01 000162 000163 0003 0004 00 00000005 00000006 "
                 "00000007 00000008 00000009 0000000A 0000")
                .technologies.at(0)
                .investFoodCost,
            9);
  // Three lists are nested. The innermost entry holds the texts "f" and "g", so propertyValue is a
  // text here and not a number.
  EXPECT_EQ(read(GC_BATTLEFRONT_PANEL_MENU, 19853,
                 "0001 00000001 000161 0002 00000002 FFFFFFFF 0001 000162 000163 0000 0000 0000 0000 "
                 "00000001 000164 0001 0003 00000004 0000 0001 000165 0001 000166 000167 0000 0000 "
                 "0000 0000 00000005 00000006 00000007 0001 0032 00000008 0000 00000000 0000")
                .battleFrontList.at(0)
                .restrainInfo.at(0)
                .restrainAttrs.at(0)
                .propertyValue,
            "g");
  // The stage holds 9, 10, 11, 12 and 13, and x is the fourth, 0000000C. The 01 after its empty
  // text is already a field of the message.
  EXPECT_EQ(read(GC_FEB_STAGE_PANEL, 16306,
                 "00000001 00000002 00000003 00000004 000161 0001 00000005 000162 00000006 000163 0000 "
                 "00000007 00000008 000164 000165 0001 00000009 0000000A 0000000B 0000000C 0000000D "
                 "0000 01")
                .stages.at(0)
                .x,
            12);
}

TEST(HeroFramesTest, OfTheContests) {
  // FFFFFFF7 is nine below 2 to the power of 32, which is -9 as a signed number.
  EXPECT_EQ(read(GC_CROSS_RANK_RECORDS, 16633,
                 "0001 0000000100000002 0000000100000003 0000000100000004 000161 0000000100000005 "
                 "000162 00000006 00000007 00000008 000163 00000009 0000 000164 000000010000000A "
                 "000165 0000000B 0000000C 0000000D 000166 FFFFFFF7 0001 0000000E 0000000F 0000 0000")
                .records.at(0)
                .scoreAlter_1,
            -9);
  // One-byte fields put this float at offset 31 of the body, so reading it cannot depend on
  // four-byte alignment.
  EXPECT_EQ(read(GC_CROSS_ARENA_BRIEF_PANEL, 11023,
                 "0001 01 01 000161 000162 00 00000002 0000 00000003 00000004 01 00000005 01 3FC00000 "
                 "02 00")
                .couponCoeff,
            1.5f);
  EXPECT_EQ(read(GC_CROSS_TOURNAMENT_HISTORY_PANEL, 19084,
                 "01 00000002 00000003 0001 00000004 000161 0001 01 000162 00000005 00000006 02 0000 "
                 "0000")
                .crossTournamentTeamList.at(0)
                .crossTournamentOutboundLineup.at(0)
                .priorOrder,
            6);
  // num comes after a third list inside the same level entry: 0008, 3 and an empty text are that
  // list's entry, and then 4 follows.
  EXPECT_EQ(read(GC_CROSS_SUPREME_REWARDS_PANEL, 11341,
                 "0001 01 0001 00000002 0001 0008 00000003 0000 00000004 0000 02 0000")
                .rewards.at(0)
                .rewardLevelInfo.at(0)
                .num,
            4);
  EXPECT_EQ(read(GC_CROSS_TRAINING_ROOM_PANEL, 14703,
                 "00000001 000161 00000002 00000003 01 0000 00000004 00000005 00000006 00000007 "
                 "00000008 00000009 0000000A 0000000B 00 0000 0001 0000000C 00 01 0000000D 000162 "
                 "000163 0000000E 000164 0000 0000000F")
                .roomDetail.superExp,
            9);
  // round is a single record that contains the list. Its entry counts from 7 to 12, and maxNum is
  // the fifth number, 0000000B.
  EXPECT_EQ(read(GC_BROCADE_CARP_BASE_PANEL, 18423,
                 "00000001 00000002 00000003 00000004 00000005 01 000161 000162 00000006 0001 00000007 "
                 "00000008 00000009 0000000A 0000000B 0000000C 0001 0003 0000000D 0000 0000 0001 "
                 "0000000E 000163 0000 0000 0001 000164 0000000F 0000")
                .round.goodsInformation.at(0)
                .maxNum,
            11);
}

}  // namespace
}  // namespace game
