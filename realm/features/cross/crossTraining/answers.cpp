// The cross-server training houses. A player on a seat gains experience every hour, until another player
// takes the seat.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/crosstraining.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;

constexpr i32 SEATS = 10;  // per page
struct House {
  // Display texts of this kind hold English, a bar and then Chinese, and go through say(player,
  // ...) before they are sent.
  const char* name = nullptr;
  // The experience values are points per hour. A superExp of 0 means the house has no better
  // seats.
  i32 pages, exp, superExp = 0;
  // Changes only what the client is told: roomOf sends a maximum of 0 for such a house, while
  // seats() still limits the positions, so the first house has 30.
  bool isOpenToAll = false;  // has no limited number of seats
  i32 layout() const { return superExp > 0 ? 2 : 1; }
  i32 seats() const { return pages * SEATS; }
};
// A house's id is its index plus one, and ids are stored in Training and sent to the client.
// Reordering the rows would therefore move seated players to another house.
constexpr House HOUSES[] = {
    {"Recruits' Yard | 新兵营", 3, 800, 0, true}, {"Archery Range | 射箭场", 2, 1200},
    {"Riding Ground | 跑马场", 4, 1600},          {"Spear Hall | 枪术馆", 12, 2000},
    {"Sword Pavilion | 剑阁", 1, 2600},           {"Strategists' Garden | 谋士苑", 2, 3200},
    {"Tiger Hall | 虎贲堂", 2, 4000, 6000},       {"Dragon Terrace | 龙骧台", 1, 5000, 8000}};
// Gives null for any id outside 1 to 8. Id 0, which stands for no seat, is among those, and gather
// relies on that to do nothing for a player without one.
const House* findHouse(i32 id) { return id >= 1 && id <= std::ssize(HOUSES) ? &HOUSES[id - 1] : nullptr; }
// The percent is added to the base of 100 in gather, so 50 means one and a half times the hourly
// experience. The id sent to the client is the index plus one.
constexpr struct Buff {
  const char* desc = nullptr;
  i32 percent, price;
} BUFFS[] = {{"+20% | 经验+20%", 20, 20}, {"+50% | 经验+50%", 50, 50}, {"+100% | 经验+100%", 100, 100}};

constexpr i32 HOUR = 3600, SHIFT = 8 * HOUR;  // SHIFT: maximum seconds on a seat
constexpr i32 ATTACKS = 3, ATTACK_PRICE = 20;
constexpr i32 WORTH_COLLECTING = 100;  // experience

// The defaulted comparison also supplies ==, which the search in Training::left and the checks for
// the player's own seat need. Positions start at 1 and run on across the pages of a house.
struct Seat {
  i32 house = 0, pos = 0;
  auto operator<=>(const Seat&) const = default;
};
// isVictory is seen from the player's side: with isOwnAttack false it means that the rival was
// beaten back, not that the rival won.
struct Report {
  i32 rival;
  bool isOwnAttack, isVictory, canRevenge;
};
constexpr const char* TRAINING = "training";
// The state of one player, kept under the key TRAINING. Experience isn't added by a timer: gather
// works it out from satAt whenever something asks, so code that reads exp or seat should call
// gather first. Times are in milliseconds, although HOUR and SHIFT are in seconds.
struct Training {
  Seat seat;         // house 0: no seat
  i32 lookedAt = 0;  // the house requested last
  i64 satAt = 0;     // start of the experience that has not been collected yet
  i64 endsAt = 0;    // end of the time on the seat
  i32 attacks = ATTACKS, exp = 0, buff = 0;
  bool isOffered = true;  // whether a revenge is offered
  // A new player starts with two past attacks: rival 4 took the seat and may be avenged, rival 9
  // was beaten back. Later reports go in at the front.
  List<Report> reports{{4, false, false, true}, {9, false, true, false}};
  List<Seat> left;  // seats whose players the player has driven away
};
Training& trainingOf(Session& player) { return kept<Training>(player, TRAINING); }

// Simulated players sit on two thirds of the seats.
bool isFree(const Training& training, Seat seat) {
  // Since 7 leaves 1 when divided by 3, every third position is free: in house 1 these are 1, 4, 7
  // and so on. The player's own seat also counts as free here, because it was free or won when
  // taken, so callers must check training.seat themselves.
  return (seat.house * 5 + seat.pos * 7) % 3 == 0 || std::ranges::count(training.left, seat) > 0;
}
// The same seat always gives the same rival, so nothing has to be stored. House 1, position 2
// gives (11 + 34) % 60 = 45.
Rival rivalAt(Seat seat) { return {(seat.house * 11 + seat.pos * 17) % 60}; }
// Undoes idOf, whose ids start at 1. The id "0", used for free seats and the player's own, and
// text that isn't a number both end up as rival 0 through the clamp.
Rival rivalOf(const Text& charId) { return {std::clamp(std::atoi(charId.c_str()) - 1, 0, 1000)}; }
Text idOf(Rival rival) { return std::to_string(rival.number + 1); }
// Looks from the last house down to the second and takes the first match. Rival 45 is found in
// house 8 at position 1: (88 + 17) % 60 = 45. A fresh Training is passed to isFree so that the
// seats this player has won don't change the result.
Seat seatOf(Rival rival) {  // the seat at which the search finds the rival
  for (i32 house = static_cast<i32>(std::ssize(HOUSES)); house > 1; --house)
    for (i32 pos = 1; pos <= findHouse(house)->seats(); ++pos)
      if (Seat seat{house, pos}; !isFree(Training(), seat) && rivalAt(seat).number == rival.number)
        return seat;
  // The result for a rival that no searched seat holds, such as any number from 60 up.
  return {1, 1};
}

// Turns the time since satAt into experience at the current house, seat and buff. It must
// therefore run before any of these change, or the time already spent would be paid at the new
// rate. It also ends a shift that has run out.
void gather(Session& player) {
  Training& training = trainingOf(player);
  const House* house = findHouse(training.seat.house);
  if (!house) return;
  // Time after the end of the shift earns nothing, however late this runs.
  const i64 now = std::min(timeOf(player), training.endsAt);
  // The first three seats of each page earn superExp, for instance positions 1 to 3 and 11 to 13.
  const bool isSuper = house->superExp > 0 && (training.seat.pos - 1) % SEATS < 3;
  // Milliseconds for one point of experience. At 800 an hour without a buff this is 360,000,000 /
  // 80,000 = 4500, and with the 100% buff 2250.
  const double needed =
      HOUR * 1000. * 100 / ((isSuper ? house->superExp : house->exp) * (100 + training.buff));
  const i32 gained = static_cast<i32>(static_cast<double>(std::max<i64>(now - training.satAt, 0)) / needed);
  // Moves the start on only by the time that was paid for, so the rest counts towards the next
  // point. After 10 seconds at 4500 a point, 2 points are gained and 1 second is carried over.
  training.satAt += static_cast<i64>(gained * needed);
  training.exp += gained;
  // Clearing the seat is how a finished shift shows. The experience and the buff stay.
  if (now == training.endsAt) training.seat = {};
}

TraingingUserInfoMsgModelData userOf(Session& player) {
  // Being a reference, it shows what gather changes on the next line, including a seat that has
  // just been cleared.
  Training& training = trainingOf(player);
  gather(player);
  const i64 left = training.seat.house == 0 ? 0 : training.endsAt - timeOf(player);
  return {
      .leftAttackCount = training.attacks,
      .buffDesc = training.buff == 0 ? say(player, "None | 无") : "+" + std::to_string(training.buff) + "%",
      .exp = training.exp,
      .countDown = static_cast<i32>(left / 1000),
      .canRevenge = training.isOffered};
}
void tellUser(Session& player) { player.send(GC_UPDATE_TRAINGING_USER_INFO, {.user = userOf(player)}); }

// The id must be valid, since the result of findHouse is used unchecked. A page outside the house
// is moved to the nearest one, and callers should read it back from currPage.
TrainingRoomMsgModelData roomOf(Session& player, i32 id, i32 page = 1) {
  const Training& training = trainingOf(player);
  const House& house = *findHouse(id);
  const bool isOwn = training.seat.house == id;
  i32 taken = 0;
  for (i32 pos = 1; pos <= house.seats(); ++pos)
    taken += !isFree(training, {id, pos}) || training.seat == Seat{id, pos};
  return {.templateId = id,
          .icon = id,
          .seats = taken,
          .maxSeats = house.isOpenToAll ? 0 : house.seats(),
          .exp = house.exp,
          .superExp = house.superExp,
          .currPage = std::clamp(page, 1, house.pages),
          .maxPage = house.pages,
          .selfFlag = isOwn};
}

TrainingSeatMsgModelData describe(Session& player, Seat seat) {
  const Training& training = trainingOf(player);
  const RoleInfoData& lord = player.role().info;
  // This has to come before the check for a free seat, because isFree is also true for the
  // player's own seat.
  if (training.seat == seat)
    return {.pos = seat.pos,
            .isSelf = 1,
            .icon = lord.hairImg,
            .serverName = serverName(player, 0),
            .userName = lord.name,
            .userLevel = lord.level,
            .charId = "0"};
  if (isFree(training, seat)) return {.pos = seat.pos, .free = 1, .charId = "0"};
  const Rival rival = rivalAt(seat);
  // The server is 1 + number % 5, the same split that sendNames uses to list the rivals of a
  // server.
  return {.pos = seat.pos,
          .icon = rival.portrait(),
          .serverName = serverName(player, 1 + rival.number % 5),
          .userName = rival.name(player),
          .userLevel = rival.level(),
          .charId = idOf(rival)};
}

Text experienceNotice(Session& player) {
  return say(player, "Your training has brought {0} experience. | 您在练兵场累积了{0}经验。",
             trainingOf(player).exp);
}

void sendLobby(Session& player) {
  // Runs gather on the way, so the rooms and the experience below are up to date.
  tellUser(player);  // the lobby also offers the revenge
  const Training& training = trainingOf(player);
  List<TrainingRoomMsgModelData> rooms;
  for (i32 id = 1; id <= std::ssize(HOUSES); ++id) rooms.push_back(roomOf(player, id));
  const bool hasGathered = training.exp >= WORTH_COLLECTING;
  player.send(
      GC_CROSS_TRAINING_PANEL,
      {.rooms = rooms, .expFlag = hasGathered, .expDesc = hasGathered ? experienceNotice(player) : Text()});
}

void sendHouse(Session& player, i32 id, i32 page) {
  const House* house = findHouse(id);
  // An unknown house leads back to the lobby.
  if (!house) return sendLobby(player);
  // Remembered so that follow can tell whether the house on the screen needs its seat updated.
  trainingOf(player).lookedAt = id;
  // Must come before roomOf and describe: it may end the shift, and they would otherwise still
  // show the player on the seat.
  const TraingingUserInfoMsgModelData user = userOf(player);
  const TrainingRoomMsgModelData room = roomOf(player, id, page);
  List<TrainingSeatMsgModelData> seats;
  // Uses the page that roomOf has clamped. Page 2 covers positions 11 to 20.
  for (i32 i = 1; i <= SEATS; ++i) seats.push_back(describe(player, {id, (room.currPage - 1) * SEATS + i}));
  player.send(GC_CROSS_TRAINING_ROOM_PANEL,
              {.user = user, .roomDetail = room, .seats = seats, .showModel = house->layout()});
}

void sit(Session& player, Seat seat) {
  Training& training = trainingOf(player);
  // Pays for the old seat at its own rate. It also clears a shift that has run out, which lets the
  // check below see that a new one is due.
  gather(player);
  const Seat former = std::exchange(training.seat, seat);
  training.satAt = timeOf(player);
  // Only a player without a seat starts a new shift of eight hours. Moving to another seat keeps
  // the old end, so changing seats can't prolong the training.
  if (former.house == 0) training.endsAt = training.satAt + SHIFT * i64{1000};
}

// Updates what depends on time: the experience and the end of the shift.
void follow(Session& player) {
  constexpr i64 MINUTE = 60'000;
  // Leaves players alone who have no training state yet.
  if (!player.role().features[TRAINING].as<Training>()) return;
  const Training& training = trainingOf(player);
  // A copy, since tellUser may clear the seat that is described below.
  const Seat seat = training.seat;
  // Waits a minute after satAt, or less if the shift ends sooner. As gather moves satAt close to
  // the present, this gives about one update a minute: at 800 an hour, 13 points take 58.5
  // seconds, so the next is due 1.5 seconds early.
  if (seat.house == 0 || timeOf(player) < std::min(training.satAt + MINUTE, training.endsAt)) return;
  tellUser(player);
  // The rest is only for a shift that has just ended.
  if (training.seat.house != 0) return;
  if (training.lookedAt == seat.house)
    player.send(GC_UPDATE_CROSS_TRAINING_SEAT, {.seats = {describe(player, seat)}});
  player.send(GC_CROSS_TRAINING_EXP_NOTICE, {.text = experienceNotice(player)});
}

// A seat with house 0 means a battle with nothing to win but the report, as for a revenge or a
// challenge.
void fight(Session& player, Rival rival, Seat seat) {
  Training& training = trainingOf(player);
  if (training.attacks <= 0) return tell(player, "You have no challenges left. | 挑战次数已用完。");
  // Paid before the battle, so a defeat costs a challenge too.
  --training.attacks;
  // The enemy's level is capped at half the player's plus one: at level 40 it is at most 21. The
  // callback keeps copies of rival and seat, and fetches the state again from the session it is
  // given.
  offerBattle(player,
              {.type = BattleType::BATTLE_TYPE_CROSS_TRAINING,
               .name = rival.name(player),
               .enemies = anyTroop(player, 3, std::min<i32>(rival.level(), player.role().info.level / 2 + 1),
                                   rival.name(player), rival.country()),
               .onEnd = [rival, seat](Session& lord, const Outcome& outcome) {
                 Training& state = trainingOf(lord);
                 state.reports.insert(state.reports.begin(), {rival.number, true, outcome.isVictory, false});
                 if (!outcome.isVictory || seat.house == 0) return;
                 // Marks the seat as won for good, so isFree stays true for it after the player
                 // has moved on.
                 state.left.push_back(seat);
                 sit(lord, seat);
               }});
}

// A position below 1 asks for any free seat. A free seat is taken at once, while for a taken one
// the player is only asked; the battle starts with the separate plunder message.
void occupy(Session& player, i32 id, i32 pos) {
  Training& training = trainingOf(player);
  const House* house = findHouse(id);
  if (!house || pos > house->seats()) return;
  if (pos < 1) {
    if (training.seat.house == id) return tell(player, "You are already training here. | 您已在此训练。");
    // Stops at the first free position, or one past the last if there is none, which the next line
    // checks.
    for (pos = 1; pos <= house->seats() && !isFree(training, {id, pos});) ++pos;
    if (pos > house->seats()) return tell(player, "All seats are taken. | 席位已满。");
  }
  // The former seat has to be read before sit replaces it.
  const Seat seat{id, pos}, former = training.seat;
  if (!isFree(training, seat)) {
    const Rival rival = rivalAt(seat);
    return player.send(
        GC_CROSS_TRAINING_OCCUPY_CONFIRM,
        {.roomId = id,
         .pos = pos,
         .charId = idOf(rival),
         .text =
             say(player, "{0} is training here. Fight for the seat? | {0}正在此训练，是否挑战并夺取席位？",
                 rival.name(player))});
  }
  sit(player, seat);
  // Coming from elsewhere, the player gets the whole page with the new seat: position 10 is on
  // page 1, position 11 on page 2. Within the same house, sending the two changed seats is enough.
  if (former.house != id) return sendHouse(player, id, (pos - 1) / SEATS + 1);
  player.send(GC_UPDATE_CROSS_TRAINING_SEAT, {.seats = {describe(player, former), describe(player, seat)}});
  tellUser(player);
}

Text revengeTips(Session& player, Rival rival) {
  return say(player, "{0} has driven you from your seat. Take revenge? | 席位被{0}夺走，是否复仇？",
             rival.name(player));
}

void sendReports(Session& player) {
  List<CrossTrainingBattleReportDetailData> reports;
  for (const Report& report : trainingOf(player).reports) {
    const Rival rival{report.rival};
    // The day isn't taken from a clock. Attacks by others exist only as the two initial reports,
    // so they are from yesterday, and the player's own are from today.
    reports.push_back(
        {.time = report.isOwnAttack ? say(player, "Today | 今天") : say(player, "Yesterday | 昨天"),
         .detail =
             say(player,
                 report.isOwnAttack ? report.isVictory ? "You have beaten {0}. | 您击败了{0}。"
                                                       : "{0} has withstood your attack. | 您未能击败{0}。"
                 : report.isVictory ? "{0} attacked you and was beaten back. | {0}来犯，被您击退。"
                                    : "{0} attacked you and took your seat. | {0}来犯，夺走了您的席位。",
                 rival.name(player)),
         .canRevenge = report.canRevenge,
         .revengeTips = revengeTips(player, rival),
         .charID = idOf(rival)});
  }
  player.send(GC_CROSS_TRAINING_BATTLE_INFO, {.reports = reports});
}

void takeRevenge(Session& player, const Text& charID) {
  Training& training = trainingOf(player);
  const Rival rival = rivalOf(charID);
  // Without a challenge left, fight refuses, and the revenge must then stay on offer. The check
  // comes first because fight uses up a challenge.
  if (training.attacks > 0) {
    training.isOffered = false;
    for (Report& report : training.reports)
      report.canRevenge = report.canRevenge && report.rival != rival.number;
  }
  fight(player, rival, {});
}

constexpr i32 SERVERS = 5, EMPTY_SERVER = 5;  // not counting the player's own server
void sendNames(Session& player, i32 server) {
  List<TrainingCharacterNameModelData> names;
  // Steps through the rivals with 1 + number % 5 equal to the server: for server 1 these are 0, 5,
  // 10 and so on up to 45, where the limit of ten names ends the list. The empty server gets a
  // list without names.
  for (i32 number = server - 1; server > 0 && server != EMPTY_SERVER && number < 60 && names.size() < 10;
       number += SERVERS)
    names.push_back({idOf({number}), Rival{number}.name(player)});
  player.send(GC_CROSS_TRAINING_CHARACTER_NAME_LIST,
              {.serverId = server, .serverName = serverName(player, server), .names = names});
}

}  // namespace

ANSWERS {
  watch(server, follow);
  server.on(CG_CROSS_TRAINING_PANEL, sendLobby);
  server.on(CG_CROSS_TRAINING_ROOM_PANEL, sendHouse);
  server.on(CG_CROSS_TRAINING_OCCUPY, occupy);
  server.on(CG_CROSS_TRAINING_PLUNDER, [](Session& player, i32 house, i32 pos, const Text& charId) {
    fight(player, rivalOf(charId), {house, pos});
  });
  server.on(CG_CROSS_TRAINING_EXP, [](Session& player) {
    // Includes the time up to this moment. The exchange below then sets the total to 0 as it is
    // paid out, so it can't be collected twice.
    gather(player);
    reward(player, {{CapitalType::EXP, std::exchange(trainingOf(player).exp, 0)}});
    tellUser(player);
  });
  server.on(CG_CROSS_TRAINING_BUFF_LIST, [](Session& player) {
    List<TrainingBuffInfoMsgModelData> buffs;
    // Has to be a reference, since the id is worked out from the element's address within BUFFS.
    for (const Buff& buff : BUFFS)
      buffs.push_back({.buffId = static_cast<i32>(&buff - BUFFS) + 1,
                       .desc = say(player, buff.desc),
                       .price = buff.price});
    player.send(GC_CROSS_TRAINING_BUFF_LIST, {.buffs = buffs});
  });
  auto buffOf = [](const List<i32>& choice) -> const Buff& {
    // Choices start at 1. A missing choice gives the first buff and one out of range the nearest:
    // 9 gives the third. Price and effect both come through here, so the player gets the buff that
    // was paid for.
    return BUFFS[std::clamp<std::ptrdiff_t>(choice.empty() ? 0 : choice[0] - 1, 0, std::ssize(BUFFS) - 1)];
  };
  server.sells(
      ConsumeType::CROSS_TRAINING_BUY_BUFF,
      [=](Session&, const List<i32>& choice) { return buffOf(choice).price; },
      [=](Session& player, const List<i32>& choice) {
        // Time already spent is settled at the old rate before the new buff counts.
        gather(player);
        // Replaces the former buff, so two purchases don't add up.
        trainingOf(player).buff = buffOf(choice).percent;
        tellUser(player);
      });
  server.sells(ConsumeType::CROSS_TRAINING_BUY_ATTACK, ATTACK_PRICE, [](Session& player) {
    ++trainingOf(player).attacks;
    tellUser(player);
  });
  server.on(CG_CROSS_TRAINING_REQ_BATTLE_INFO, sendReports);
  server.on(CG_CROSS_TRAINING_REVENGE, takeRevenge);
  server.on(CG_CROSS_TRAINING_CLICK_NOTICE_REVENGE, [](Session& player) {
    trainingOf(player).isOffered = false;
    const List<Report>& reports = trainingOf(player).reports;
    // The newest report that can still be avenged. For a new player this is rival 4, sent as "5".
    const auto loss = std::ranges::find(reports, true, &Report::canRevenge);
    if (loss == reports.end()) return;
    const Rival rival{loss->rival};
    player.send(GC_CROSS_TRAINING_CLICK_NOTICE_TIPS,
                {.revengeTips = revengeTips(player, rival), .charID = idOf(rival)});
  });
  server.on(CG_CROSS_TRAINING_SERVER_NAME_LIST, [](Session& player) {
    List<TrainingServerNameModelData> servers;
    for (i32 id = 1; id <= SERVERS; ++id) servers.push_back({id, serverName(player, id)});
    player.send(GC_CROSS_TRAINING_SERVER_NAME_LIST, {.servers = servers});
  });
  server.on(CG_CROSS_TRAINING_CHARACTER_NAME_LIST, sendNames);
  server.on(CG_CROSS_TRAINING_CHARACTER_SEAT_INFO, [](Session& player, const Text& charId) {
    const Rival rival = rivalOf(charId);
    const Seat seat = seatOf(rival);
    player.send(GC_CROSS_TRAINING_CHARACTER_SEAT_INFO, {.userName = rival.name(player),
                                                        .userLevel = rival.level(),
                                                        .roomName = say(player, findHouse(seat.house)->name),
                                                        .roomId = seat.house,
                                                        .charId = charId});
  });
  server.on(CG_CROSS_TRAINING_CHALLENGE,
            [](Session& player, const Text& charID) { fight(player, rivalOf(charID), {}); });
  server.helps[59] = {
      "Lords from all servers train in these houses; whoever holds a seat gathers experience by the hour. | "
      "各服主公可入座训练，按小时获得经验。",
      "A taken seat can be won in battle, and yours can be lost. | 可挑战他人夺取席位，您的席位也可能被夺。"};
}

}  // namespace realm
