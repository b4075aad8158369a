// The war for the throne, on its own map. The country that holds the most cities at the end wins.
#include "game/net/message/dynasty.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/hangup/hangup.h"
#include "realm/server/battles.h"

namespace realm {
namespace {

using namespace DynastyGCMessage;

constexpr i32 MAP = 1001, FIGHT_TIME = 1800, REST_TIME = 600;
// The values are positions in the list of durations in ThroneWar: 1,800 seconds for FIGHT, 600 for
// REST.
enum Phase { FIGHT, REST };
struct ThroneWar {
  Phases phases{{FIGHT_TIME, REST_TIME}};
  // The phase that goOn last took over. The page and the standing go by this and not by the clock,
  // so they agree with the result already worked out.
  i32 told = FIGHT;
  i8 result = ActivityState::NONE;  // of the last war
  bool hasPlayed = false;           // whether the player has taken part in this war
};
const Phased<ThroneWar> throneWarOf{"throneWar"};

// Places the three countries around the throne, which the barbarians hold.
void begin(Session&, Map& map) {
  settleCamps(
      map,
      {{1004, BattleType::COUNTRY_WEI}, {1009, BattleType::COUNTRY_SHU}, {1012, BattleType::COUNTRY_WU}});
}

// The player's side must hold strictly more cities than each of the other two, which are reached
// by applying attackerOf once and twice. With 5 cities against 5 and 2 the test is 5 > 5, so a tie
// for first place is a loss.
i8 resultOf(Session& player) {
  const Map& map = mapOf(player, MapKind::Dynasty);
  const i32 own = sideOf(player, map);
  const auto held = [&](i32 country) { return citiesOf(map, country).size(); };
  return held(own) > std::max(held(attackerOf(own)), held(attackerOf(attackerOf(own)))) ? ActivityState::WON
                                                                                        : ActivityState::LOST;
}

// The extra bonus survives only if the war was won. The result must therefore be stored before
// this is called for a finished war.
CharacterRankInfoData standingIn(const ThroneWar& war) {
  CharacterRankInfoData standing = standingOf(war.hasPlayed, war.told == REST);
  standing.hasExtraBonus = standing.hasExtraBonus && war.result == ActivityState::WON;
  return standing;
}

// Takes the player from one phase to the next. It is watched and also called by showPage.
void goOn(Session& player) {
  ThroneWar& war = throneWarOf(player);
  // While a battle is being watched told keeps its old value, so the change of phase is still
  // there to be handled by a later call.
  if (!war.phases.hasBegun() || isWatchingBattle(player)) return;
  if (std::exchange(war.told, war.phases.now(player)) == war.told) return;
  if (war.told == FIGHT) {
    // Taking part counts for one fight only, so it is cleared before the map is renewed.
    war.hasPlayed = false;
    return renewCrossMap(player, MapKind::Dynasty);
  }
  // Stored even for a player who stayed away, because the page shows it during the rest. Only
  // those who took part go on to the letter.
  war.result = resultOf(player);
  if (!war.hasPlayed) return;
  endHangup(player, MapFamily::Dynasty);
  if (mapInView(player) == MapKind::Dynasty) player.send(GC_DYNASTY_ATTACK_END, {});
  const CharacterRankInfoData standing = standingIn(war);
  List<BonusInfoData> rewards = standing.rankBonuses;
  // The extra bonuses are added to those for the rank, so winners get both lists in one letter.
  if (standing.hasExtraBonus)
    rewards.insert(rewards.end(), standing.extraRankBonuses.begin(), standing.extraRankBonuses.end());
  sendLetter(
      player,
      war.result == ActivityState::WON ? "The throne is ours | 夺得帝位" : "The throne is lost | 帝位旁落",
      war.result == ActivityState::WON
          ? "Your kingdom held the most cities when the time was up. This is for your rank. | "
            "活动结束时我国占领城池最多。这是您的排名奖励。"
          : "Another kingdom held as many cities when the time was up. This is for your rank. | "
            "活动结束时他国占领的城池不少于我国。这是您的排名奖励。",
      rewards);
}

void showPage(Session& player) {
  ThroneWar& war = throneWarOf(player);
  const i32 left = war.phases.left(player);
  goOn(player);
  // Read after goOn, which may have changed told and the result.
  const bool isOver = war.told == REST;
  player.send(
      GC_DYNASTY_ATTACK_PANEL,
      {{.activityID = 20,
        .activityType = 14,
        .activityName = say(player, "Fight for the Throne | 王朝争霸"),
        .leftTime = left,
        .activityDesc =
            isOver ? say(player, "The armies rest until the next fight. | 各国休整，静待下一场逐鹿。")
                   : say(player,
                         "Fight your way to the throne and hold the most cities when the time is up. | "
                         "一路攻入帝都，活动结束时占领城池最多的国家获胜。"),
        .activityState = isOver ? war.result : ActivityState::NONE},
       standingIn(war)});
}

// During the rest the clock still has time left, but that is time until the next fight, so 0 is
// returned. The same function decides whether the map may be entered and how long it lasts.
i32 throneWarLeft(Session& player) {
  ThroneWar& war = throneWarOf(player);
  return war.phases.now(player) == FIGHT ? war.phases.left(player) : 0;
}

}  // namespace

ANSWERS {
  server.on(DynastyCGMessage::CG_DYNASTY_ATTACK_MAP_MODEL_ID, [](Session& player) {
    if (throneWarLeft(player) > 0) return player.send(GC_DYNASTY_ATTACK_MAP_MODEL_ID, {.mapId = MAP});
    tell(player, "The armies rest until the next fight. | 各国休整，静待下一场逐鹿。");
  });
  addCrossMap(MapKind::Dynasty, {.folder = "wangchao/1001", .begin = begin, .timeLeft = throneWarLeft});
  mapEntered().add(&server, [](Session& player, const Map& map) {
    // Entering the map is enough to count as having taken part; no battle is needed.
    if (map.kind == MapKind::Dynasty) throneWarOf(player).hasPlayed = true;
  });
  server.on(DynastyCGMessage::CG_DYNASTY_ATTACK_PANEL, showPage);
  watch(server, goOn);
}

}  // namespace realm
