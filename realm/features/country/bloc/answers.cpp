/*
 * Lets a player raise a joint army of his own, put heroes into it or into three ready-made ones,
 * and send it into a battle. The blocs are kept per player in a map by id, and a hero's membership
 * is held twice: in the member list and as SOLDIER_STATE_BLOC in his state. join(), takeOut() and
 * dismiss() change both together. An expedition hands the guests to the battle as reinforcements,
 * then dissolves the bloc and sends the player's own heroes after them.
 */
#include "game/net/message/bloc.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/battles.h"
#include "realm/server/heroes.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace BlocCGMessage;
using namespace BattleType;

// OWN is the map key of the player's own bloc, apart from the ready-made ones, which use 1 to 3.
constexpr i32 OWN = 9, PLACES = 10, TROOPS_OF_A_HERO = 4000, FOOD = 1500, START_GOLD = 20,
              INSPIRING_GOLD = 10, REFILL_GOLD = 5;

struct Bloc {
  Text founder;
  List<BlocMemberData> members;
  // Both flags start false with a new bloc, so improvements end when it is dismissed.
  bool isInspired = false, isRefilled = false;
};
using Blocs = std::map<i32, Bloc>;

// The ids of other players' heroes are FIRST_GUEST + position in the roster.
constexpr u64 FIRST_GUEST = 900'000;
// Valid for guest ids alone: the id of one of the player's own heroes would give an index outside
// the roster.
const Figure& figureOf(Long guest) { return roster()[guest.low() - FIRST_GUEST]; }

Bloc foundedBy(Session& player, const Text& founder, i32 guests) {
  Bloc bloc{founder};
  for (i32 n = 0; n < guests; ++n) {
    // Steps of three keep the guests of one bloc different. With 4 guests the roster positions are
    // 4, 7, 10 and 13.
    const Long uuid = Long::of(FIRST_GUEST + static_cast<u64>(n * 3 + guests));
    bloc.members.push_back({.heroUUID = uuid,
                            .heroLevel = 50 + n,
                            .playerName = lordName(player, n + 3),
                            .heroName = say(player, figureOf(uuid).name)});
  }
  return bloc;
}

// Fills the map on first use with blocs 1, 2 and 3, which get 6, 4 and 2 guests. Dismissing erases
// OWN alone, so the others stay and the filling is not repeated.
Blocs& blocsOf(Session& player) {
  Blocs& blocs = kept<Blocs>(player, "blocs");
  if (blocs.empty())
    for (i32 id = 1; id <= 3; ++id) blocs[id] = foundedBy(player, lordName(player, id), 8 - 2 * id);
  return blocs;
}

// The id must exist, because operator[] would quietly add an empty bloc for an unknown one. A bloc
// of 6 shows 24,000 HP in total; until it is refilled, 19,200 of them are current, at 3,200 a
// hero.
BlocInfoData infoOf(Session& player, i32 id) {
  const Bloc& bloc = blocsOf(player)[id];
  const auto heroes = static_cast<i32>(bloc.members.size());
  return {.blocId = id,
          .name = say(player, "Host of {0} | {0}军团", bloc.founder),
          .totalHp = heroes * TROOPS_OF_A_HERO,
          .curHp = heroes * (bloc.isRefilled ? TROOPS_OF_A_HERO : TROOPS_OF_A_HERO * 4 / 5),
          .maxHeroSize = PLACES,
          .curHeroSize = heroes,
          .creatorUUID = id == OWN ? player.role().info.roleUUID : Long::fromNumber(id),
          .creatorImage = id == OWN ? player.role().info.icon : Roster::GUAN_YU + id,
          .creatorLevel = id == OWN ? player.role().info.level : 66 - id,
          .rewardFood = FOOD,
          .rewardExp = 400 * heroes};
}

void tellChange(Session& player, i32 id) {
  player.send(GC_UPDATE_BLOC, {infoOf(player, id), BlocOperation::UPDATE_OPERATION_UPDATE});
}

// Replaces the whole state and tells the client. False means that the id is not one of the
// player's heroes, which is how callers pass over guests.
bool setState(Session& player, Long uuid, i32 state) {
  Hero* hero = findHero(player.role(), uuid);
  if (!hero) return false;
  hero->state = state;
  tellHero(player, *hero);
  return true;
}

void join(Session& player, i32 id, const List<Long>& heroes) {
  constexpr i32 BUSY = SOLDIER_STATE_BLOC | SOLDIER_STATE_BATTLE | SOLDIER_STATE_MOVE;
  if (!blocsOf(player).contains(id)) return;
  auto& members = blocsOf(player)[id].members;
  // Keyed by heroID and kept for the day, so leaving and joining again, even in another bloc,
  // brings no second payment.
  auto& paid = keptToday<std::set<i32>>(player, "paidByBlocs");  // each hero once a day
  i32 food = 0;
  for (Long uuid : heroes) {
    const Hero* hero = findHero(player.role(), uuid);
    // Heroes who are unknown, busy or beyond the tenth place are skipped, and the rest still join.
    // An id listed twice joins once, since the first pass has set SOLDIER_STATE_BLOC.
    if (!hero || hero->state & BUSY || std::ssize(members) == PLACES) continue;
    members.push_back({.heroUUID = uuid,
                       .heroLevel = hero->level,
                       .playerName = player.role().info.name,
                       .heroName = say(player, findFigure(hero->heroID)->name)});
    setState(player, uuid, SOLDIER_STATE_BLOC);
    if (paid.insert(hero->heroID).second) food += FOOD;
  }
  // The food is added up and given as one reward: three heroes joining, one of them already paid
  // today, bring 3,000.
  if (food > 0) reward(player, {{CapitalType::FOOD, food}});
  tellChange(player, id);
}

void takeOut(Session& player, i32 id, Long uuid) {
  if (!blocsOf(player).contains(id)) return;
  // The state is reset only if a member was really removed. Otherwise a request naming a hero who
  // is marching or fighting would make him idle.
  if (std::erase_if(blocsOf(player)[id].members, [=](const auto& member) { return member.heroUUID == uuid; }))
    setState(player, uuid, SOLDIER_STATE_IDLE);
  tellChange(player, id);
}

// Releases the player's heroes from the bloc and returns them.
List<Long> dismiss(Session& player) {
  // The ids are collected before the erase, which destroys the member list they are read from.
  // Guests are not among them.
  List<Long> heroes;
  for (const BlocMemberData& member : blocsOf(player)[OWN].members)
    if (setState(player, member.heroUUID, SOLDIER_STATE_IDLE)) heroes.push_back(member.heroUUID);
  blocsOf(player).erase(OWN);
  player.role().features["ownBloc"] = 0;
  player.send(GC_DISMISS_BLOC, {OWN});
  return heroes;
}

// Returns the other players' heroes. The player's own heroes are added separately.
List<Fighter> guestsOf(Session& player, const Bloc& bloc) {
  List<Fighter> fighters;
  for (const BlocMemberData& member : bloc.members) {
    // The player's own heroes must be passed over before figureOf(), which understands guest ids
    // alone.
    if (findHero(player.role(), member.heroUUID)) continue;
    fighters.push_back(troop(player, {figureOf(member.heroUUID).heroID},
                             withinReach(player, member.heroLevel), member.playerName,
                             player.role().info.country)
                           .front());
    Fighter& fighter = fighters.back();
    // Inspiration adds a fifth, so an attack of 1,000 becomes 1,200. Without a refill, guests
    // fight at four fifths of their HP, the same share infoOf() displays.
    if (bloc.isInspired) fighter.atk += fighter.atk / 5;
    if (!bloc.isRefilled) fighter.info.hp = fighter.info.hpMax * 4 / 5;
  }
  return fighters;
}

void showDetail(Session& player) {
  if (!blocsOf(player).contains(OWN)) return tell(player, "You lead no joint army. | 您还没有集团军");
  const Bloc& bloc = blocsOf(player)[OWN];
  // The prices come from the constants that the sales below charge, so the panel and the bill
  // agree.
  player.send(GC_DETAIL_BLOC,
              {.detail = {.startGold = START_GOLD,
                          .addHp = bloc.isRefilled,
                          .addHpGold = REFILL_GOLD,
                          .inspire = bloc.isInspired,
                          .inspireGold = INSPIRING_GOLD,
                          .inspireDesc = say(player, bloc.isInspired ? "Fierce: attack +20% | 激昂：攻击+20%"
                                                                     : "Steady | 平稳")},
               .bloc = infoOf(player, OWN),
               .recommend = 2});
}

// Builds the handler for one flag. Setting it twice changes nothing more, and the reply is the
// detail panel or, without an own bloc, the notice from showDetail().
auto improve(bool Bloc::*flag) {
  return [flag](Session& player) {
    if (blocsOf(player).contains(OWN)) blocsOf(player)[OWN].*flag = true;
    showDetail(player);
  };
}

}  // namespace

ANSWERS {
  heroesAway().add(&server, [](Session& player, std::set<i32>& away) {
    // Reports the members by heroID, so that other features can count them as away.
    for (const Hero& hero : player.role().heroes)
      if (hero.state & SOLDIER_STATE_BLOC) away.insert(hero.heroID);
  });
  server.on(CG_REQUEST_PANEL, [](Session& player) {
    player.send(GC_RESPONSE_PANEL, {.canCreate = !blocsOf(player).contains(OWN)});
  });
  server.on(CG_REQUEST_BLOC, [](Session& player) {
    List<BlocInfoData> all;
    for (const auto& [id, bloc] : blocsOf(player)) all.push_back(infoOf(player, id));
    player.send(GC_ALL_BLOC, {all});
  });
  server.on(CG_BLOC_MEMBERS, [](Session& player, i32 id) {
    player.send(GC_BLOC_MEMBERS,
                {blocsOf(player).contains(id) ? blocsOf(player)[id].members : List<BlocMemberData>{}});
  });
  server.on(CG_CREATE_BLOC, [](Session& player) {
    // A repeated request while the bloc exists costs no daily attempt and simply sends the bloc
    // again.
    if (!blocsOf(player).contains(OWN)) {
      if (blocsFounded(player) == DAILY_BLOCS)
        return tell(player, "You cannot raise another joint army today. | 今日组建集团军次数已用完");
      ++blocsFounded(player);
      // The new bloc starts with two guests; the player's own heroes enter later through join().
      blocsOf(player)[OWN] = foundedBy(player, player.role().info.name, 2);
    }
    player.role().features["ownBloc"] = OWN;
    player.send(GC_UPDATE_BLOC, {infoOf(player, OWN), BlocOperation::UPDATE_OPERATION_CREATE});
  });
  server.on(CG_JOIN_BLOC, join);
  server.on(CG_QUIT_BLOC, takeOut);
  server.on(CG_KICK_HERO, [](Session& player, Long uuid) { takeOut(player, OWN, uuid); });
  server.on(CG_DISMISS_BLOC, [](Session& player) { dismiss(player); });
  server.on(CG_DETAIL_BLOC, showDetail);
  server.on(CG_REQUEST_INSPIRE, improve(&Bloc::isInspired));
  server.on(CG_REQUEST_ADDHP, improve(&Bloc::isRefilled));
  // These purchases only charge the gold. The client then sends separate requests for the actions.
  server.sells(ConsumeType::BLOC_START, START_GOLD, [] {});
  server.sells(ConsumeType::BLOC_INSPIRE, INSPIRING_GOLD, [] {});
  server.sells(ConsumeType::BLOC_ADD, REFILL_GOLD, [] {});
  server.on(CG_EXPEDITION_BATTLE, [](Session& player, i32 cityId) {
    if (!blocsOf(player).contains(OWN)) return;
    // The guests are gathered while the bloc still exists. If no battle takes them, the bloc is
    // left as it was and the start price, charged beforehand, is given back.
    if (!reinforceBattleAt(player, MapKind::Home, cityId, guestsOf(player, blocsOf(player)[OWN]))) {
      giveCurrency(player, CapitalType::GOLD, START_GOLD);
      return tell(player,
                  "The battle is over. The joint army stays, and your gold has been returned. | "
                  "战斗已结束，集团军留守原地，金币已退还");
    }
    // dismiss() runs before joinBattleAt() is entered, so the heroes are already idle and out of
    // the bloc when they are sent to the battle.
    joinBattleAt(player, MapKind::Home, cityId, dismiss(player));
    player.send(GC_EXPEDITION_BATTLE, {cityId});
  });
}

}  // namespace realm
