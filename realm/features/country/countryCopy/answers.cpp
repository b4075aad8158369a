/*
 * Runs the country raid, a repeating round of timed phases in which a city is attacked, spoils are
 * applied for and handed out, and a rank reward is paid. Handlers reach the round through raidOf,
 * which starts a fresh one when the phases have moved on. Progress and kills are not stored but
 * computed from the time left in the attack. Each piece of booty has its own state, which the
 * handlers change before they send the booty panel again. A watcher sends the city's state to the
 * map when the phase changes or the progress has grown enough.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/countryraid.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace CountryraidCGMessage;

enum RaidPhase { AWAITED, ATTACK, APPLICATIONS, CLAIMS, CLOSED };
enum ApplyState : i8 { FREE, APPLIED, AWARDED, TAKEN = BootyState::TAKEN };
// The attack time is both the length of the second phase and the divisor in progressOf, so the two
// stay in step.
constexpr i32 ATTACK_TIME = 120, MOST_APPLICATIONS = 2, OWN_KILLS = 86'000;
// The position in this list is the id of the piece, and Raid::booty holds the matching states.
constexpr i32 BOOTY[] = {ItemId::MASTER_CHEST, ItemId::HERO_TOKEN, ItemId::gem(4), ItemId::GREAT_EXP_BOOK};

struct Piece {
  ApplyState state = FREE;
  Text receiver;
};
struct Raid {
  Phases phases{{60, ATTACK_TIME, 600, 300, 60}};
  std::array<Piece, std::size(BOOTY)> booty;
  i32 round = 0;
  // No phase equals -1, so the first followRaid of a raid that has begun always sends.
  i32 toldPhase = -1, toldProgress = 0;  // the last values sent to the map
  bool isPaid = false;
};
const Phased<Raid> keptRaid{"countryRaid"};

// Returns the raid of the current round. The round is compared only after phases.now has been
// called. A new round clears booty, progress and payment but keeps the phases themselves, and also
// the told phase, because that describes what the map was last sent.
Raid& raidOf(Session& player) {
  Raid& raid = keptRaid(player);
  raid.phases.now(player);
  if (raid.round != raid.phases.round)
    raid = {.phases = raid.phases, .round = raid.phases.round, .toldPhase = raid.toldPhase};
  return raid;
}

// Percentage of the goal, which rises with time during the attack: with 90 of 120 seconds left it
// is 100 - 75 = 25. It is 0 before the attack and 100 after it.
i32 progressOf(Session& player) {
  Phases& phases = raidOf(player).phases;
  const i32 phase = phases.now(player);
  return phase == ATTACK ? 100 - 100 * phases.left(player) / ATTACK_TIME : phase == AWAITED ? 0 : 100;
}

// Awarded and taken pieces count as well, so receiving a piece does not give its application back.
i32 applicationsLeft(const Raid& raid) {
  return MOST_APPLICATIONS - static_cast<i32>(std::ranges::count_if(
                                 raid.booty, [](const Piece& piece) { return piece.state != FREE; }));
}

// Counts 1 from the end of the attack until the rank reward has been collected, otherwise 0.
const Waiting share{GameFuncType::COUNTRY_COPY_VISIBLE, [](Session& player) {
                      if (!keptRaid(player).phases.hasBegun()) return 0;
                      const Raid& raid = raidOf(player);
                      return keptRaid(player).phases.now(player) > ATTACK && !raid.isPaid ? 1 : 0;
                    }};

void showRaid(Session& player) {
  Raid& raid = raidOf(player);
  const i32 phase = raid.phases.now(player), left = raid.phases.left(player);
  CharacterRankInfoData standing = standingOf(phase != AWAITED, raid.isPaid);
  // standingOf ties this flag to the payment; here it is set as soon as the attack is over,
  // whether or not the reward has been collected.
  standing.hasExtraBonus = phase > ATTACK;
  // The step is 1 while awaited, 2 during the attack and 3 in all later phases. Kills follow the
  // progress: at 25 percent they are 86,000 * 25 / 100 = 21,500.
  player.send(GC_COUNTRY_RAID_PANEL, {.countryLevel = 3,
                                      .situation = situationOf(player),
                                      .cityId = homelandOf(player).raided,
                                      .cityName = mapOf(player).nameOf(homelandOf(player).raided),
                                      .raidStep = static_cast<i8>(std::min(phase + 1, 3)),
                                      .scale = progressOf(player),
                                      .openLeftTime = left,
                                      .attackLeftTime = left,
                                      .targetKill = Long::of(5'000'000),
                                      .killTotal = Long::fromNumber(OWN_KILLS * progressOf(player) / 100),
                                      .result = phase > ATTACK,
                                      .rankInfo = standing});
}

// Sends the city's state and remembers the phase and progress sent, which followRaid compares with
// the current ones. Before the raid has begun the message is empty.
void tellTarget(Session& player) {
  if (!keptRaid(player).phases.hasBegun()) return player.send(GC_COUNTRY_RAID_CITY, {});
  Raid& raid = raidOf(player);
  const i32 phase = raid.toldPhase = raid.phases.now(player);
  raid.toldProgress = progressOf(player);
  player.send(GC_COUNTRY_RAID_CITY, {.raidCities = {{.cityId = homelandOf(player).raided,
                                                     .onAttack = phase == ATTACK,
                                                     .leftTime = raid.phases.left(player),
                                                     .scale = raid.toldProgress,
                                                     .clearFlag = phase > ATTACK,
                                                     .onPrepare = phase == AWAITED}}});
}

void followRaid(Session& player) {
  constexpr i32 STEP = 10;
  if (!keptRaid(player).phases.hasBegun()) return;
  Raid& raid = raidOf(player);
  // Limits progress messages to steps of at least 10 points: after 25 was sent, the next goes out
  // at 35 or more, unless the phase changes first.
  if (raid.phases.now(player) != raid.toldPhase || progressOf(player) >= raid.toldProgress + STEP)
    tellTarget(player);
}

void showBooty(Session& player) {
  Raid& raid = raidOf(player);
  const i32 phase = raid.phases.now(player);
  List<BootyInfoMsgData> pieces;
  // The size of the list before each insertion serves as the index of the piece, so the scales run
  // 100, 75, 50, 25. The three applicants are those listed by showApplicants, plus the player if
  // the piece is not free.
  for (const Piece& piece : raid.booty)
    pieces.push_back({.bootyId = static_cast<i32>(pieces.size()),
                      .scale = 25 * static_cast<i32>(4 - pieces.size()),
                      .bonuses = {itemBonus(BOOTY[pieces.size()])},
                      .applyState = piece.state,
                      .applyCount = 3 + (piece.state != FREE),
                      .recieveName = piece.receiver});
  // One entry for each RaidPhase, in the same order; a new phase needs an entry here too.
  constexpr i8 PERIODS[] = {1, 2, 3, 4, 6};
  player.send(GC_BOOTY_PANEL, {.availableCount = applicationsLeft(raid),
                               .total = MOST_APPLICATIONS,
                               .killCount = Long::fromNumber(OWN_KILLS * progressOf(player) / 100),
                               .bootyInfoes = pieces,
                               .leftTime = phase > ATTACK ? raid.phases.left(player) : 0,
                               .period = PERIODS[phase]});
}

// Turns a change to one piece into a handler. An unknown id changes nothing, but the panel is sent
// in either case, so an early return inside the change still refreshes the client.
template <class Change>
auto withPiece(Change change) {
  return [change](Session& player, i32 id) {
    if (id >= 0 && id < std::ssize(BOOTY)) change(player, raidOf(player).booty[id], id);
    showBooty(player);
  };
}

// Loot can be assigned only after the city has been conquered.
bool canBeGiven(Session& player, const Piece& piece) {
  // A piece with a receiver cannot be given a second time in the same round.
  return piece.receiver.empty() && raidOf(player).phases.now(player) > ATTACK;
}

void showApplicants(Session& player, i32 id) {
  const Piece& piece = raidOf(player).booty.at(id);
  List<ApplyInfoMsgData> applicants;
  // The kills are 300,000, 150,000 and 100,000. The player's 86,000 are fewer, which is why the
  // player is added last and has rank 4.
  for (i32 n = 1; n <= 3; ++n)
    applicants.push_back(
        {.charId = Long::fromNumber(n), .name = lordName(player, n), .kill = Long::fromNumber(300'000 / n)});
  if (piece.state != FREE)
    applicants.push_back({.charId = player.role().info.roleUUID,
                          .name = player.role().info.name,
                          .kill = Long::of(OWN_KILLS)});
  player.send(GC_BOOTY_APPLY_LIST, {.bootyId = id,
                                    .rank = piece.state == FREE ? -1 : 4,
                                    .isKing = 1,
                                    .leftDistribute = canBeGiven(player, piece),
                                    .rankInfoes = applicants});
}

}  // namespace

ANSWERS {
  server.helps[22] = {
      "When the raid opens, attack its city until the kingdom's goal is met. Your kills decide your rank. | "
      "副本开启后进攻目标城池，直至达成全国目标；杀敌数决定排名。"};
  server.helps[23] = {
      "Apply for what you want of the spoils. The king gives each piece to one applicant. | "
      "申请心仪的战利品，由国王分配给其中一位申请者。"};
  server.on(CG_COUNTRY_RAID_PANEL, showRaid);
  server.on(CG_COUNTRY_RAID_CITY, tellTarget);
  watch(server, followRaid);
  server.on(CG_COUNTRY_RAID_REWARD, [](Session& player) {
    Raid& raid = raidOf(player);
    // The phase is tested first, so a request that comes too early does not mark the reward as
    // paid. The exchange returns the old value, so a repeated request pays nothing.
    if (raid.phases.now(player) > ATTACK && !std::exchange(raid.isPaid, true)) reward(player, rankRewards());
    showRaid(player);
  });
  server.on(CG_COUNTRY_RAID_BOOTY, showBooty);
  server.on(CG_BOOTY_APPLY_LIST, showApplicants);
  server.on(CG_BOOTY_APPLY, withPiece([](Session& player, Piece& piece, i32) {
              if (applicationsLeft(raidOf(player)) == 0)
                return tell(player, "You have no applications left. | 申请次数已用完");
              if (piece.state == FREE) piece.state = APPLIED;
            }));
  server.on(CG_BOOTY_GIVE_IP, withPiece([](Session&, Piece& piece, i32) {
              // Only a pending application can be withdrawn, which makes it available for another
              // piece.
              if (piece.state == APPLIED) piece.state = FREE;
            }));
  server.on(CG_BOOTY_REWARD, withPiece([](Session& player, Piece& piece, i32 id) {
              if (piece.state != AWARDED) return;
              // Set before the reward, so that a second request no longer finds the piece awarded.
              piece.state = TAKEN;
              reward(player, {itemBonus(BOOTY[id])});
            }));
  server.on(CG_BOOTY_DISTRIBUTE, [](Session& player, Long lord, i32 id) {
    Piece& piece = raidOf(player).booty.at(id);
    const bool isOwn = lord == player.role().info.roleUUID;
    // Giving the piece to the player makes it ready to collect. Giving it to another lord sets it
    // free, which returns the player's application if there was one, while the receiver's name
    // keeps it from being given again.
    if (canBeGiven(player, piece))
      piece = {isOwn ? AWARDED : FREE,
               isOwn ? player.role().info.name : lordName(player, static_cast<i32>(lord.low()))};
    showBooty(player);
  });
}

}  // namespace realm
