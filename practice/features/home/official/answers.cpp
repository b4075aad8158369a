/*
 * Runs the courts: who holds, assists in or applies for each post, and what a post brings in. One
 * Courts object is shared by the handlers and fills a country's court when it is first asked for.
 * Requests name a post by a palace id from 1, which Courts turns into an index from 0. When a role
 * wins a post or is appointed after waiting, leave comes first, then the new seat is written, then
 * the client is told. The role's features remember that a first post was dealt with and on which
 * day the salary was last paid.
 */
#include <array>

#include "engine/core/clock.h"
#include "game/net/message/common.h"
#include "game/net/message/official.h"
#include "game/net/message/rank.h"
#include "practice/server/battles.h"
#include "practice/server/realm.h"

// The courts of the countries. Heroes of the age hold every post until a player takes one; whoever holds a
// post decides on his two deputies.

namespace practice {
namespace {
using namespace OfficialCGMessage;
using namespace OfficialGCMessage;
using namespace RoleProperties;

// Both count from 0; the client's palace ids are one higher, so the beginner's post is palace 21.
constexpr std::size_t POSTS = 27, BEGINNERS_POST = 20;
// The second deputy is DEPUTY + 1, that is 3, so a test for == DEPUTY finds only the first one.
constexpr i32 NOBODY = 0, HOLDER = 1, DEPUTY = 2;                     // the player's place in a post
constexpr i32 CITIZEN_LEVEL = 1, DEPUTY_LEVEL = 2, HOLDER_LEVEL = 3;  // what the client knows of it
constexpr i64 CONSIDERATION = 90'000;                                 // until an application is granted

constexpr const char* TITLES[POSTS] = {
    "King",           "Chancellor",      "Grand Marshal", "Grand Tutor",   "Grand Censor",  "Master of Rites",
    "Court Steward",  "Palace Guard",    "Grand Groom",   "Chief Justice", "Grand Herald",  "Clan Warden",
    "Treasurer",      "Van General",     "Rear General",  "Left General",  "Right General", "East Marshal",
    "South Marshal",  "West Marshal",    "North Marshal", "Gate Colonel",  "Camp Colonel",  "Horse Colonel",
    "Archer Colonel", "City Magistrate", "Palace Scribe"};
// Each number is the first index after its tier: index 0 is tier 0, 1 to 4 are tier 1, 5 to 12
// tier 2. The last must be POSTS, so that every post falls in a tier.
constexpr std::size_t TIERS[] = {1, 5, 13, 21, 25, POSTS};  // where the tiers end
// One salary for each tier. The salary panel tells tiers apart by these amounts, so no two
// neighbours may be equal.
constexpr i32 SALARIES[] = {30'000, 18'000, 12'000, 8'000, 5'000, 3'000};
constexpr const char* GRADES[] = {"Crown",       "First grade",  "Second grade",
                                  "Third grade", "Fourth grade", "Fifth grade"};

struct Face {
  const char* name;
  i32 icon;
};
constexpr Face RULERS[] = {{"Cao Cao", 20317}, {"Liu Bei", 20314}, {"Sun Quan", 20353}};
// One row for each entry of RULERS. The king is not in it, so post n is found at n - 1.
constexpr const char* COURTIERS[][POSTS - 1] = {
    {"Xun Yu",   "Xiahou Dun",  "Jia Xu",   "Zhong Yao", "Wang Lang", "Chen Qun",   "Xu Chu",
     "Liu Ye",   "Cheng Yu",    "Jiang Ji", "Cao Ren",   "Xun You",   "Zhang Liao", "Xu Huang",
     "Zhang He", "Yu Jin",      "Yue Jin",  "Li Dian",   "Cao Hong",  "Pang De",    "Wen Ping",
     "Dian Wei", "Xiahou Yuan", "Guo Jia",  "Man Chong", "Hua Xin"},
    {"Zhuge Liang", "Guan Yu",     "Xu Jing",   "Fa Zheng",  "Jiang Wan", "Fei Yi",    "Chen Dao",
     "Mi Zhu",      "Dong Yun",    "Sun Qian",  "Ma Liang",  "Yi Ji",     "Zhang Fei", "Zhao Yun",
     "Ma Chao",     "Huang Zhong", "Wei Yan",   "Jiang Wei", "Wang Ping", "Liao Hua",  "Guan Ping",
     "Ma Dai",      "Yan Yan",     "Zhou Cang", "Jian Yong", "Qiao Zhou"},
    {"Zhang Zhao", "Zhou Yu",   "Gu Yong",   "Lu Su",    "Zhang Hong", "Bu Zhi",    "Zhou Tai",
     "Zhuge Jin",  "Kan Ze",    "Yan Jun",   "Xue Zong", "Yu Fan",     "Lu Xun",    "Lu Meng",
     "Gan Ning",   "Taishi Ci", "Huang Gai", "Cheng Pu", "Han Dang",   "Ling Tong", "Xu Sheng",
     "Ding Feng",  "Pan Zhang", "Jiang Qin", "Zhu Zhi",  "Lu Fan"}};
constexpr const char* CLERKS[] = {"Lin Hao",  "Shen Rui", "Xu Bo",    "Wei Jian", "Tang Feng", "Song Yan",
                                  "Jiang Yi", "Mo Ke",    "Fang Zhi", "He Shu",   "Luo Qing",  "Bai Chen"};
constexpr i32 FACES[] = {20001, 20002, 20005, 20006, 20007, 20008, 20009, 20012, 20013, 20016,
                         20017, 20018, 20019, 20020, 20021, 20022, 20025, 20026, 20028, 20029,
                         20030, 20031, 20032, 20033, 20035, 20037, 20038, 20039, 20040, 20100,
                         20101, 20102, 20103, 20104, 20105, 20106, 20108, 20109};

// Those whom everyone would miss look like themselves.
constexpr Face FAMOUS[] = {
    {"Zhuge Liang", 20012}, {"Guan Yu", 20006}, {"Zhang Fei", 20007}, {"Zhao Yun", 20008}};

// A default Official is an empty seat, and free seats are looked for by their empty name.
struct Official {
  Long uuid;
  Text name;  // empty: nobody
  i32 icon = 0;
  i16 level = 0;
};
// The holder is always somebody, a courtier when no player has the post, while deputies' seats may
// be empty. Applicants have no place yet and are kept apart.
struct Post {
  Official holder;
  std::array<Official, 2> deputies;
  std::vector<Official> applicants;

  // The result is 0 only for somebody without a place, so callers also use it as a yes or no.
  i32 placeOf(Long uuid) const {
    return holder.uuid == uuid        ? HOLDER
           : deputies[0].uuid == uuid ? DEPUTY
           : deputies[1].uuid == uuid ? DEPUTY + 1
                                      : NOBODY;
  }
};
using Court = std::array<Post, POSTS>;

std::size_t tierOf(std::size_t post) {
  // upper_bound finds the first end greater than the post: for post 5 it passes 1 and 5 and stops
  // at 13, which is tier 2.
  return static_cast<std::size_t>(std::ranges::upper_bound(TIERS, post) - std::begin(TIERS));
}

// Hands out ids from 900'001 upwards, one for each courtier made. The rest of the code tells
// courtiers from players by this alone, so the ids of players have to stay below that range.
Official courtier(const Text& name, i32 icon, i32 level) {
  static u64 last = 900'000;
  return {Long::of(++last), name, icon, static_cast<i16>(level)};
}

// Players do not drive each other out.
bool canChallenge(const Post& post) { return post.holder.uuid.value > 900'000; }

// Keeps one court for each country and finds roles in it by their uuid. Handlers get pointers and
// references into the courts and change them directly.
class Courts {
 public:
  Court& of(const Role& role) { return of(role.info.country); }
  // Turns the client's palace id into a post of the role's own country. Ids outside 1 to 27 give
  // null, which callers must test before they use the id as an index.
  Post* post(const Role& role, i32 palaceId) {
    return palaceId >= 1 && palaceId <= static_cast<i32>(POSTS)
               ? &of(role)[static_cast<std::size_t>(palaceId - 1)]
               : nullptr;
  }
  // The post in which the role has a place, and which one.
  std::pair<i32, i32> placeOf(const Role& role) {
    const Court& court = of(role);
    // Stops at the first post found, so a role must not sit in two; whoever gives out a seat calls
    // leave beforehand.
    for (std::size_t i = 0; i < POSTS; ++i)
      if (i32 place = court[i].placeOf(role.info.roleUUID)) return {static_cast<i32>(i + 1), place};
    // Palace 0 means no post. Subtracting 1 from it for an index would run out of the court, so
    // callers look at it first.
    return {0, NOBODY};
  }
  // Frees the role's place, whichever post it is in. A holder is followed at once by a new
  // courtier, while a deputy's seat is left empty for the next applicant.
  void leave(const Role& role) {
    auto [palaceId, place] = placeOf(role);
    if (place == NOBODY) return;
    Post& left = of(role)[static_cast<std::size_t>(palaceId - 1)];
    if (place == HOLDER)
      left.holder = successor(role.info.country, static_cast<std::size_t>(palaceId - 1));
    else
      left.deputies[static_cast<std::size_t>(place - DEPUTY)] = {};
  }

 private:
  static std::size_t side(i16 country) {
    // Countries outside 1 to 3 borrow the nearest row: 0 reads the first, 7 the third. Only the
    // names are borrowed, since the court itself is kept under the real number.
    return static_cast<std::size_t>(std::clamp<i16>(country, 1, 3) - 1);
  }
  static Official successor(i16 country, std::size_t post) {
    // Post 0 has no entry in COURTIERS, so it has to be dealt with before post - 1 is used.
    if (post == 0) return courtier(RULERS[side(country)].name, RULERS[side(country)].icon, 99);
    const Text name = COURTIERS[side(country)][post - 1];
    // name is a Text, so the letters are compared and not the addresses of the two literals.
    const auto famous = std::ranges::find(FAMOUS, name, &Face::name);
    // Spreads the 38 faces over posts and countries, the same way each time: post 10 of the third
    // country gives (50 + 22) % 38 = 34, which is 20105.
    const i32 face = FACES[(post * 5 + side(country) * 11) % std::size(FACES)];
    return courtier(name, famous == std::end(FAMOUS) ? face : famous->icon,
                    90 - static_cast<i32>(tierOf(post)) * 6);
  }
  Court& of(i16 country) {
    // try_emplace finds the court or makes an empty one in a single step. Only a new one is
    // filled, so places that players have won are not overwritten.
    auto [at, isNew] = courts_.try_emplace(country);
    Court& court = at->second;
    if (!isNew) return court;
    for (std::size_t i = 0; i < POSTS; ++i) {
      court[i].holder = successor(country, i);
      // Only the first 25 posts start with deputies, and a third of those seats are left open for
      // applicants: post 0 has both, post 1 lacks the second, post 2 lacks the first.
      for (std::size_t k = 0; k < 2 && i < TIERS[4]; ++k)
        if ((i + k) % 3 != 2)
          court[i].deputies[k] =
              courtier(CLERKS[(i * 2 + k) % std::size(CLERKS)], FACES[(i * 7 + k * 3 + 4) % std::size(FACES)],
                       40 + static_cast<i32>(i));
    }
    return court;
  }
  // A std::map does not move its entries and none are erased here, so a Post pointer stays good
  // while a battle or an application is pending.
  std::map<i16, Court> courts_;
};

// A copy of the role as it is now; a later change of name or level does not reach the court.
Official self(const Role& role) {
  return {role.info.roleUUID, role.info.name, role.info.hairImg, role.info.level};
}
Text iconText(const Official& official) {
  // An empty text for an empty seat, where the number alone would read "0".
  return official.name.empty() ? Text() : std::to_string(official.icon);
}

// Lists what a post is good for, less with each tier. Tier 0 gets 30% output, 15% steel and 4
// calls a day; tier 3 gets 15%, 7% (15 / 2 rounded down) and 1 call; tier 5 has only 5% output and
// its salary.
List<Text> privilegesOf(std::size_t post) {
  const std::size_t tier = tierOf(post);
  const i32 output = 30 - static_cast<i32>(tier) * 5;
  List<Text> lines{"Silver, wood and food: <font color='#04e100'>+" + std::to_string(output) + "%</font>"};
  if (tier < 5) lines.push_back("Steel: <font color='#04e100'>+" + std::to_string(output / 2) + "%</font>");
  if (tier < 4)
    lines.push_back("Calls to arms: <font color='#04e100'>" + std::to_string(4 - tier) + " a day</font>");
  if (tier < 2) lines.push_back("May speak for the country in times of war.");
  lines.push_back("Salary: <font color='#ffbc01'>" + std::to_string(SALARIES[tier]) + " silver a day</font>");
  return lines;
}

OfficialInfoData office(const Text& title, const Official& official, std::size_t tier, bool isPaid) {
  const i32 output = 30 - static_cast<i32>(tier) * 5;
  OfficialInfoData info{
      .officialLevel = static_cast<i8>(tier), .officialName = title, .playerName = official.name};
  // These go out as hundredfold percents, with steel at half the rate: an output of 20 becomes
  // 2000 and 1000.
  info.properties = {{ROLEBASE_SILVER, output * 100, ""},
                     {ROLEBASE_WOOD, output * 100, ""},
                     {ROLEBASE_FOOD, output * 100, ""},
                     {ROLEBASE_STEEL, output * 50, ""}};
  if (isPaid) info.properties.push_back({42, SALARIES[tier], ""});
  return info;
}

}  // namespace

// The handlers outlive this function, so the courts sit in a shared_ptr that each of them copies;
// that way they all work on the same courts.
ANSWERS {
  auto courts = std::make_shared<Courts>();

  auto tellStanding = [courts](Session& player) {
    // Brings the client in line with the court. It has to be called after each change of the
    // player's own place, since nothing else here sets these two properties.
    const auto [palaceId, place] = courts->placeOf(player.role());
    player.set(ROLEBASE_PALACE_ID, palaceId);
    // Whatever is neither holder nor nobody is a deputy, which covers the second deputy's 3 as
    // well.
    player.set(ROLEBASE_OFFICIAL_LEVEL, place == HOLDER   ? HOLDER_LEVEL
                                        : place == NOBODY ? CITIZEN_LEVEL
                                                          : DEPUTY_LEVEL);
    // The index is worked out only when there is a post. Tier 3 gives (30 - 15) * 10 = 150 and
    // half of that for steel; without a post zeros are sent, which takes back an earlier bonus.
    const i32 output = place == NOBODY
                           ? 0
                           : (30 - static_cast<i32>(tierOf(static_cast<std::size_t>(palaceId - 1))) * 5) * 10;
    player.send(GC_UPDATE_PALACES, {.changes = {{ROLEBASE_SILVER, output, ""},
                                                {ROLEBASE_WOOD, output, ""},
                                                {ROLEBASE_FOOD, output, ""},
                                                {ROLEBASE_STEEL, output / 2, ""}}});
  };
  auto showCourt = [courts](Session& player) {
    // Sends all posts of the player's country; position tells in each whether he is holder, deputy
    // or neither.
    const Court& court = courts->of(player.role());
    List<PalaceCityNewInfoMsgData> posts;
    for (std::size_t i = 0; i < POSTS; ++i)
      posts.push_back({.palaceId = static_cast<i32>(i + 1),
                       .officialName = TITLES[i],
                       .officialIndex = static_cast<i8>(i),
                       .playerName = court[i].holder.name,
                       .playerIcon = iconText(court[i].holder),
                       .deputyOfficerAIcon = iconText(court[i].deputies[0]),
                       .deputyOfficerBIcon = iconText(court[i].deputies[1]),
                       .countryId = player.role().info.country,
                       .position = court[i].placeOf(player.role().info.roleUUID)});
    player.send(GC_ENTER_PALACES_NEW, {.posts = posts});
  };
  auto applied = [](const Post& post, const Role& role) {
    return std::ranges::any_of(post.applicants,
                               [&](const Official& one) { return one.uuid == role.info.roleUUID; });
  };
  auto withdraw = [](Post& post, const Role& role) {
    std::erase_if(post.applicants, [&](const Official& one) { return one.uuid == role.info.roleUUID; });
  };
  auto applyState = [applied](const Post& post, const Role& role, i32 palaceId) -> i8 {
    // 0: cannot apply, as for the king's post or one where the role has a place; 1: may apply; 2:
    // has applied already. A place in another post is no hindrance, since it is given up on
    // appointment.
    if (palaceId == 1 || post.placeOf(role.info.roleUUID)) return 0;
    return applied(post, role) ? 2 : 1;
  };
  auto showPost = [=](Session& player, i32 palaceId) {
    const Post* post = courts->post(player.role(), palaceId);
    if (!post) return;
    const auto index = static_cast<std::size_t>(palaceId - 1);
    const Text title = TITLES[index];
    player.send(GC_SHOW_PALACE,
                {.palaceId = palaceId,
                 .attack = canChallenge(*post),
                 .apply = applyState(*post, player.role(), palaceId),
                 .palaceName = title,
                 .palaces = {office(title, post->holder, tierOf(index), true),
                             office("First deputy", post->deputies[0], tierOf(index) + 1, true),
                             office("Second deputy", post->deputies[1], tierOf(index) + 1, false)}});
  };

  // A new lord begins as a marshal of the third tier, or waits for his turn when all of them are players.
  server.entered.add(&server, [=](Session& player) {
    Role& role = player.role();
    // Set once for each role, so that a lord who has lost or left his post is not given another at
    // his next entry.
    if (!role.features.contains("palace")) {
      role.features["palace"] = true;
      Court& court = courts->of(role);
      // Tries index 20 first and goes down to 14, taking the first post that no player holds.
      for (std::size_t i = BEGINNERS_POST; i > TIERS[2]; --i) {
        // An id below the courtiers' range is a player's, and he keeps his post.
        if (court[i].holder.uuid.value < 900'000) continue;
        court[i].holder = self(role);
        // Gives the new holder three applicants to decide on at once, in place of any who had
        // applied before.
        court[i].applicants = {courtier("Lin Hao", 20018, 52), courtier("Shen Yue", 20023, 47),
                               courtier("Tang Rui", 20031, 44)};
        break;
      }
    }
    // Outside the check for newcomers, since each entry needs the standing told again.
    tellStanding(player);
  });

  server.on(CG_ENTER_PALACES_NEW, showCourt);
  server.on(CG_SHOW_PALACE, showPost);
  server.on(CG_SHOW_PALACE_NEW, [=](Session& player, i32 palaceId) {
    // The same post as showPost, but with privileges in words; the last two posts, past the first
    // 25, have no title for a deputy.
    const Post* post = courts->post(player.role(), palaceId);
    if (!post) return;
    const auto index = static_cast<std::size_t>(palaceId - 1);
    player.send(GC_SHOW_OFFICIAL,
                {.palaceId = palaceId,
                 .attack = canChallenge(*post),
                 .apply = applyState(*post, player.role(), palaceId),
                 .authority = privilegesOf(index),
                 .deputyOfficialName = index < TIERS[4] ? "Vice " + Text(TITLES[index]) : Text("None")});
  });
  server.on(CG_APPLY_PALACE, [=, &server](Session& player, i32 palaceId) {
    Role& role = player.role();
    Post* post = courts->post(role, palaceId);
    // Only state 1 goes on, so a second application from the same role is not queued.
    if (!post || applyState(*post, role, palaceId) != 1) return;
    post->applicants.push_back(self(role));
    player.send(CommonGCMessage::GC_SYSTEM_MESSAGE,
                {.message = "Your application lies before " + post->holder.name + "."});
    // The Session is not captured, because the player may be gone by the time this runs. The role
    // is held by reference and must still exist then; the post pointer stays valid as the courts
    // do not move.
    setTimeout(&server, CONSIDERATION, [=, &server, &role] {
      auto seat = std::ranges::find(post->deputies, Text(), &Official::name);
      // The application may have been withdrawn, refused or granted by the holder in the meantime,
      // so it is looked up again. When both seats are taken it stays in the list.
      if (!applied(*post, role) || seat == post->deputies.end()) return;
      withdraw(*post, role);
      // The old place is given up before the new seat is filled. Afterwards, leave might find the
      // new seat first and clear that one.
      courts->leave(role);
      *seat = self(role);
      // The appointment stands even if the player is away; only the messages are dropped, and his
      // next entry tells him his standing.
      Session* appointed = server.sessionOf(role);
      if (!appointed) return;
      tellStanding(*appointed);
      showCourt(*appointed);
      showPost(*appointed, palaceId);
    });
  });
  server.on(CG_ATTACK_PALACE, [=](Session& player, i32 palaceId) {
    Post* post = courts->post(player.role(), palaceId);
    // The client is told whether it may attack, but the holder can have changed since, so it is
    // tested again.
    if (!post || !canChallenge(*post)) return;
    offerBattle(player, {.type = BattleType::BATTLE_TYPE_SPECIAL,
                         .name = TITLES[palaceId - 1],
                         .terrain = BattleType::TERRAIN_CITY,
                         .enemies = anyTroop(player, 3, post->holder.level, post->holder.name,
                                             player.role().info.country),
                         .onEnd = [=](Session& player, const Outcome& outcome) {
                           // A battle that is not won leaves the court as it was.
                           if (!outcome.isVictory) return;
                           // Before the post is taken, for the same reason as on appointment: the
                           // role must not be found in two posts.
                           courts->leave(player.role());
                           post->holder = self(player.role());
                           tellStanding(player);
                         }});
  });
  server.on(CG_GIVEUP_PALACE, [=](Session& player, i32 palaceId) {
    Post* post = courts->post(player.role(), palaceId);
    if (!post) return;
    // The client uses one request for both cases. A pending application is taken back first, and
    // the return leaves any place the role has elsewhere alone.
    if (applied(*post, player.role())) {
      withdraw(*post, player.role());
      return player.send(CommonGCMessage::GC_SYSTEM_MESSAGE,
                         {.message = "You have withdrawn your application."});
    }
    // leave frees whatever place the role has, so without this test, giving up one post would cost
    // him another.
    if (!post->placeOf(player.role().info.roleUUID)) return;
    courts->leave(player.role());
    tellStanding(player);
    showCourt(player);
  });

  // ---- what the holder of a post decides
  auto ownPost = [courts](Session& player) -> Post* {
    // Gives null to deputies and to those without a post, so that only a holder can decide. The
    // lists below are then sent empty, and the decisions do nothing.
    const auto [palaceId, place] = courts->placeOf(player.role());
    return place == HOLDER ? courts->post(player.role(), palaceId) : nullptr;
  };
  server.on(CG_APPLY_LIST, [=](Session& player) {
    List<ApplyInfoData> list;
    if (const Post* post = ownPost(player))
      for (const Official& one : post->applicants) list.push_back({one.uuid, one.name, one.level, ""});
    player.send(GC_APPLY_LIST, {.applyInfos = list});
  });
  server.on(CG_OFFICIAL_LIST, [=](Session& player) {
    List<OfficialData> list;
    if (const Post* post = ownPost(player))
      for (const Official& one : post->deputies)
        if (!one.name.empty()) list.push_back({one.uuid, one.name, one.level, ""});
    player.send(GC_OFFICIAL_LIST, {.officialInfos = list});
  });
  server.on(CG_AGREE_APPLY, [=](Session& player, Long uuid) {
    Post* post = ownPost(player);
    if (!post) return;
    auto applicant = std::ranges::find(post->applicants, uuid, &Official::uuid);
    if (applicant == post->applicants.end()) return;
    auto seat = std::ranges::find(post->deputies, Text(), &Official::name);
    // With no free seat the applicant stays on the list, and the holder can dismiss a deputy and
    // agree again.
    if (seat == post->deputies.end())
      return player.send(CommonGCMessage::GC_SYSTEM_MESSAGE,
                         {.message = "Both of your deputies' seats are taken."});
    *seat = *applicant;
    // Comes after the copy, because erasing makes the iterator invalid.
    post->applicants.erase(applicant);
  });
  server.on(CG_REFUSE_APPLY, [=](Session& player, Long uuid) {
    if (Post* post = ownPost(player))
      std::erase_if(post->applicants, [=](const Official& one) { return one.uuid == uuid; });
  });
  server.on(CG_DELETE_OFFICIAL, [=](Session& player, Long uuid) {
    // Resetting the seat to a default Official empties its name, which is what marks it as free.
    if (Post* post = ownPost(player))
      for (Official& one : post->deputies)
        if (one.uuid == uuid) one = {};
  });

  // ---- salaries and the ranking
  server.on(CG_OFFICIAL_SALARIES_PANEL, [](Session& player) {
    List<OfficialSalariesInfoMsgData> grades;
    constexpr std::size_t MOST_IN_A_ROW = 4;
    for (std::size_t post = 0; post < POSTS; ++post) {
      const std::size_t tier = tierOf(post);
      // A new row begins when the salary changes or the row has four names. The eight posts of
      // tier 2 thus fill two rows with the same salary, and the king has one to himself.
      if (grades.empty() || grades.back().officialsSalaries != SALARIES[tier] ||
          grades.back().officialsName.size() == MOST_IN_A_ROW)
        grades.push_back({.index = static_cast<i32>(grades.size()),
                          .officialsGrade = Text(GRADES[tier]) + " –",
                          .officialsSalaries = SALARIES[tier]});
      List<Text>& names = grades.back().officialsName;
      // The comma goes onto the name before, so the last name in a row has none.
      if (!names.empty()) names.back() += ",";  // a space, which parts Chinese titles, does not part these
      names.push_back(TITLES[post]);
    }
    player.send(GC_OFFICIAL_SALARIES_PANEL, {.salaries = grades});
  });
  auto today = [] { return Clock::now() / 86'400'000; };
  auto salaryOf = [courts](Session& player) {
    const i32 palaceId = courts->placeOf(player.role()).first;
    // 0 stands for no post; both the payment and the ranking rely on that.
    return palaceId == 0 ? 0 : SALARIES[tierOf(static_cast<std::size_t>(palaceId - 1))];
  };
  server.on(CG_GET_SALARY, [=](Session& player) {
    Value& paidOn = player.role().features["salary"];
    const i32 salary = salaryOf(player);
    // Pays once for each day number. What counts is that the number has changed, not that 24 hours
    // have passed, so a claim late in one day can be followed by one early in the next.
    if (salary == 0 || paidOn.toInt() == static_cast<i32>(today())) return;
    paidOn = today();
    player.add(ROLEBASE_SILVER, salary);
    player.send(GC_SALARY, {.currency = 1, .amount = salary});
    player.send(CommonGCMessage::GC_SYSTEM_MESSAGE,
                {.message = "You have received " + std::to_string(salary) + " silver."});
  });
  auto showRanking = [=](Session& player) {
    // Sends two messages: the whole court as a ranking, then the player's own line in it.
    List<OfficialRankInfoData> officials;
    const Court& court = courts->of(player.role());
    for (std::size_t i = 0; i < POSTS; ++i)
      officials.push_back({static_cast<i16>(i + 1), court[i].holder.level, court[i].holder.name,
                           static_cast<i16>(tierOf(i) + 1), static_cast<i32>(i + 1), ""});
    player.send(RankGCMessage::GC_OFFICIAL_RANK, {.officials = officials});
    const auto [palaceId, place] = courts->placeOf(player.role());
    // Tier 0 is also the king's, so for somebody without a post the lines below go by palaceId and
    // not by the tier.
    const std::size_t tier = palaceId == 0 ? 0 : tierOf(static_cast<std::size_t>(palaceId - 1));
    const i32 output = palaceId == 0 ? 0 : (30 - static_cast<i32>(tier) * 5) * 10;
    // Also true for somebody with no salary, so that the client has nothing to offer him for
    // collection.
    const bool isPaid =
        salaryOf(player) == 0 || player.role().features["salary"].toInt() == static_cast<i32>(today());
    player.send(RankGCMessage::GC_SELF_OFFICIAL_RANK_INFO,
                {.selfRank = place == HOLDER ? static_cast<i16>(palaceId) : i16{0},
                 .salary = salaryOf(player),
                 .salaryReceived = isPaid,
                 .normalResourceAddition = output,
                 .steelAddition = output / 2,
                 .officialType = palaceId,
                 .grade = palaceId == 0 ? i16{0} : static_cast<i16>(tier + 1)});
  };
  server.on(RankCGMessage::CG_REQUEST_OFFICIAL_RANK, showRanking);
  // The client asks for nothing after a resignation: it hears what has changed.
  server.on(CG_GIVEUP_OFFICIAL, [=](Session& player) {
    // This request names no post, so the role gives up whichever place it has. It has to happen
    // first, as the three messages are built from the court.
    courts->leave(player.role());
    tellStanding(player);
    showRanking(player);
    showCourt(player);
  });
}

}  // namespace practice
