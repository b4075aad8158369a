/*
 * Keeps one court of 27 posts per country in memory and answers the requests to view, apply for,
 * challenge, manage and resign them. Courts creates a court at its first use and is shared by the
 * handlers, which name a post by its palaceId, counted from 1, while the tables are indexed from
 * 0. The tier of a post sets its bonus, its salary and the level of its simulated holder.
 * tellStanding derives a player's title and bonuses from the court, so it is called after leave
 * and the new assignment. Players and simulated characters are told apart by the range of their
 * uuid.
 */
#include <array>

#include "game/model/capital_type.h"
#include "game/net/message/common.h"
#include "game/net/message/official.h"
#include "game/net/message/rank.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The royal courts of the countries. Every post is held by a hero until a player takes it. The holder of a
// post appoints two deputies.

namespace realm {
namespace {
using namespace OfficialCGMessage;
using namespace OfficialGCMessage;
using namespace RoleProperties;
using namespace PostPosition;

// BEGINNERS_POST is an index from 0, so it means the post with palaceId 21, the last one of its
// tier.
constexpr std::size_t POSTS = 27, BEGINNERS_POST = 20;
constexpr i64 CONSIDERATION = 90'000;  // milliseconds until an application is accepted

// The position in this table identifies a post: palaceId is the index plus 1. TIERS, COURTIERS and
// BEGINNERS_POST rely on the same order, so a title cannot be moved alone.
constexpr const char* TITLES[POSTS] = {"King | 国王",
                                       "Chancellor | 丞相",
                                       "Grand Marshal | 大司马",
                                       "Grand Tutor | 太傅",
                                       "Grand Censor | 御史大夫",
                                       "Master of Rites | 太常",
                                       "Court Steward | 光禄勋",
                                       "Palace Guard | 卫尉",
                                       "Grand Groom | 太仆",
                                       "Chief Justice | 廷尉",
                                       "Grand Herald | 大鸿胪",
                                       "Clan Warden | 宗正",
                                       "Treasurer | 大司农",
                                       "Van General | 前将军",
                                       "Rear General | 后将军",
                                       "Left General | 左将军",
                                       "Right General | 右将军",
                                       "East Marshal | 征东将军",
                                       "South Marshal | 征南将军",
                                       "West Marshal | 征西将军",
                                       "North Marshal | 征北将军",
                                       "Gate Colonel | 城门校尉",
                                       "Camp Colonel | 步兵校尉",
                                       "Horse Colonel | 屯骑校尉",
                                       "Archer Colonel | 射声校尉",
                                       "City Magistrate | 县令",
                                       "Palace Scribe | 主簿"};
// Tier 0 is index 0 alone, tier 1 is 1 to 4, tier 2 is 5 to 12, and the last tier is 25 and 26.
// TIERS[4] is also used as the number of posts that can have deputies.
constexpr std::size_t TIERS[] = {1, 5, 13, 21, 25, POSTS};   // index after the last post of each tier
// Indexed by tier, like GRADES. The amounts must differ between neighbouring tiers, because the
// salary panel starts a new row when the amount changes.
constexpr i32 SALARIES[] = {1500, 900, 600, 400, 250, 150};  // in official silver
constexpr const char* GRADES[] = {"Crown | 王位",       "First grade | 一品",  "Second grade | 二品",
                                  "Third grade | 三品", "Fourth grade | 四品", "Fifth grade | 五品"};

struct Face {
  const char* name = nullptr;
  i32 icon;
};
constexpr Face RULERS[] = {{"Cao Cao | 曹操", 20317}, {"Liu Bei | 刘备", 20314}, {"Sun Quan | 孙权", 20353}};
// One row per country, chosen by side(). The ruler has no entry here, so the hero for post index i
// is in column i - 1. A name has to equal the one in the roster exactly, or successor falls back
// to a portrait from FACES.
constexpr const char* COURTIERS[][POSTS - 1] = {
    {"Xun Yu | 荀彧",   "Xiahou Dun | 夏侯惇", "Jia Xu | 贾诩",        "Zhong Yao | 钟繇", "Wang Lang | 王朗",
     "Chen Qun | 陈群", "Xu Chu | 许褚",       "Liu Ye | 刘晔",        "Cheng Yu | 程昱",  "Jiang Ji | 蒋济",
     "Cao Ren | 曹仁",  "Xun You | 荀攸",      "Zhang Liao | 张辽",    "Xu Huang | 徐晃",  "Zhang He | 张郃",
     "Yu Jin | 于禁",   "Yue Jin | 乐进",      "Li Dian | 李典",       "Cao Hong | 曹洪",  "Pang De | 庞德",
     "Wen Ping | 文聘", "Dian Wei | 典韦",     "Xiahou Yuan | 夏侯渊", "Guo Jia | 郭嘉",   "Man Chong | 满宠",
     "Hua Xin | 华歆"},
    {"Zhuge Liang | 诸葛亮", "Guan Yu | 关羽",  "Xu Jing | 许靖",   "Fa Zheng | 法正",  "Jiang Wan | 蒋琬",
     "Fei Yi | 费祎",        "Chen Dao | 陈到", "Mi Zhu | 糜竺",    "Dong Yun | 董允",  "Sun Qian | 孙乾",
     "Ma Liang | 马良",      "Yi Ji | 伊籍",    "Zhang Fei | 张飞", "Zhao Yun | 赵云",  "Ma Chao | 马超",
     "Huang Zhong | 黄忠",   "Wei Yan | 魏延",  "Jiang Wei | 姜维", "Wang Ping | 王平", "Liao Hua | 廖化",
     "Guan Ping | 关平",     "Ma Dai | 马岱",   "Yan Yan | 严颜",   "Zhou Cang | 周仓", "Jian Yong | 简雍",
     "Qiao Zhou | 谯周"},
    {"Zhang Zhao | 张昭",  "Zhou Yu | 周瑜",   "Gu Yong | 顾雍",     "Lu Su | 鲁肃",     "Zhang Hong | 张纮",
     "Bu Zhi | 步骘",      "Zhou Tai | 周泰",  "Zhuge Jin | 诸葛瑾", "Kan Ze | 阚泽",    "Yan Jun | 严畯",
     "Xue Zong | 薛综",    "Yu Fan | 虞翻",    "Lu Xun | 陆逊",      "Lü Meng | 吕蒙",   "Gan Ning | 甘宁",
     "Taishi Ci | 太史慈", "Huang Gai | 黄盖", "Cheng Pu | 程普",    "Han Dang | 韩当",  "Ling Tong | 凌统",
     "Xu Sheng | 徐盛",    "Ding Feng | 丁奉", "Pan Zhang | 潘璋",   "Jiang Qin | 蒋钦", "Zhu Zhi | 朱治",
     "Lü Fan | 吕范"}};
// Names for the deputies with which a new court starts. Two entries are set aside per post, so the
// names repeat after six posts.
constexpr const char* CLERKS[] = {"Lin Hao | 林浩",  "Shen Rui | 沈睿",  "Xu Bo | 徐博",
                                  "Wei Jian | 魏剑", "Tang Feng | 唐峰", "Song Yan | 宋岩",
                                  "Jiang Yi | 江毅", "Mo Ke | 莫柯",     "Fang Zhi | 方智",
                                  "He Shu | 何述",   "Luo Qing | 罗青",  "Bai Chen | 白辰"};
// Portraits of holders who are no heroes. Scholars come first, in the same order as the posts.
constexpr i32 FACES[] = {20105, 20128, 20058, 20172, 20054, 20221, 20100, 20234, 20108, 20040,
                         20124, 20045, 20035, 20186, 20064, 20074, 20175, 20101, 20102, 20103,
                         20106, 20167, 20151, 20192, 20109, 20307, 30001, 30045, 30046};

// A copy of what the court shows about a holder, deputy or applicant. It is not linked to the
// role, so a later change of the role's level or portrait does not reach it.
struct Official {
  Long uuid;
  Text name;  // empty: the post is vacant
  i32 icon = 0;
  i16 level = 0;
};
// When a challenge is won, only the holder is replaced. The applicants stay in the list until the
// holder answers, they withdraw, or the timer of apply removes them.
struct Post {
  Official holder;
  std::array<Official, 2> deputies;
  std::vector<Official> applicants;

  // NOBODY has to be 0 and the other places must not be, because callers use the result as a
  // condition. The holder is compared first and wins if a uuid stands in several places.
  i32 placeOf(Long uuid) const {
    return holder.uuid == uuid        ? HOLDER
           : deputies[0].uuid == uuid ? FIRST_DEPUTY
           : deputies[1].uuid == uuid ? SECOND_DEPUTY
                                      : NOBODY;
  }
};
using Court = std::array<Post, POSTS>;

// Finds the first tier whose end lies above the post. Index 4 gives tier 1, because 5 is the first
// end above 4, while index 5 gives tier 2. The post must be below POSTS, or the result lies
// outside SALARIES and GRADES.
std::size_t tierOf(std::size_t post) {
  return static_cast<std::size_t>(std::ranges::upper_bound(TIERS, post) - std::begin(TIERS));
}

// Makes a simulated character with a fresh uuid. The counter is raised before use, so the first
// uuid is 900'001. canChallenge and the search for a beginner's post depend on players staying
// below this range.
Official courtier(const Text& name, i32 icon, i32 level) {
  static u64 last = 900'000;
  return {Long::of(++last), name, icon, static_cast<i16>(level)};
}

// Only posts held by simulated characters can be challenged.
bool canChallenge(const Post& post) { return post.holder.uuid.value > 900'000; }

// Starts as unpaid. CG_GET_SALARY sets the flag and showRanking reads it, so both must use the
// same key.
struct Salary {
  bool isPaid = false;
};

// Owns the courts. A map does not move its elements and a court is a fixed array, so a pointer to
// a Post stays valid while this object lives. The timer in apply and the end of a battle rely on
// this.
class Courts {
 public:
  Court& of(const Role& role) { return of(role.info.country); }
  // The palaceId comes from the client, so a number outside 1 to 27 gives nullptr, which callers
  // must check. The post is taken from the court of the role's own country.
  Post* post(const Role& role, i32 palaceId) {
    return palaceId >= 1 && palaceId <= static_cast<i32>(POSTS) ? &of(role)[palaceId - 1] : nullptr;
  }
  // Returns the role's post and its position within the post.
  std::pair<i32, i32> placeOf(const Role& role) {
    // The search stops at the first match, so the post with the lowest index counts. The returned
    // palaceId starts at 1, which leaves 0 free for a role without a post.
    const Court& court = of(role);
    for (std::size_t i = 0; i < POSTS; ++i)
      if (i32 place = court[i].placeOf(role.info.roleUUID)) return {static_cast<i32>(i + 1), place};
    return {0, NOBODY};
  }
  // Frees the role's place without telling the client, so callers send the new standing
  // themselves. A holder is replaced at once by the hero of that post, while the seat of a deputy
  // becomes vacant. For a role without a place nothing changes.
  void leave(const Role& role) {
    auto [palaceId, place] = placeOf(role);
    if (place == NOBODY) return;
    Post& left = of(role)[palaceId - 1];
    // The subtraction below gives the index of the seat, so SECOND_DEPUTY has to follow directly
    // after FIRST_DEPUTY.
    if (place == HOLDER)
      left.holder = successor(role.info.country, static_cast<std::size_t>(palaceId - 1));
    else
      left.deputies[place - FIRST_DEPUTY] = {};
  }

 private:
  // Turns a country into a row of RULERS and COURTIERS: 1 gives row 0 and 3 gives row 2. Other
  // values are clamped, so a country of 0 also gives row 0 and does not read outside the tables.
  static std::size_t side(i16 country) {
    return static_cast<std::size_t>(std::clamp<i16>(country, 1, 3) - 1);
  }
  // Makes the hero who holds a post when no player does. The ruler has level 99, and the others
  // lose 6 levels per tier, from 84 in tier 1 to 60 in tier 5. Each call gives a new uuid, even
  // for the same hero.
  static Official successor(i16 country, std::size_t post) {
    if (post == 0) return courtier(RULERS[side(country)].name, RULERS[side(country)].icon, 99);
    const Text name = COURTIERS[side(country)][post - 1];
    // A hero of the roster lends its heroID as the portrait. For other names FACES supplies one,
    // and the remainder keeps the index inside that table.
    const auto hero = std::ranges::find(roster(), name, &Figure::name);
    return courtier(name, hero == roster().end() ? FACES[(post - 1) % std::size(FACES)] : hero->heroID,
                    90 - static_cast<i32>(tierOf(post)) * 6);
  }
  Court& of(i16 country) {
    // try_emplace inserts a court only if the country has none. The filling below therefore runs
    // once per country, and the changes made by players are kept afterwards.
    auto [at, isNew] = courts_.try_emplace(country);
    Court& court = at->second;
    if (!isNew) return court;
    for (std::size_t i = 0; i < POSTS; ++i) {
      court[i].holder = successor(country, i);
      // A seat stays vacant where i + k leaves the remainder 2, so that applicants can find a free
      // one. Post index 0 starts with both deputies, index 1 with only the first and index 2 with
      // only the second. For i = 1 and k = 0 the clerk is entry 2, the portrait is entry 11 and
      // the level is 41. Posts from TIERS[4] on get no deputies.
      for (std::size_t k = 0; k < 2 && i < TIERS[4]; ++k)
        if ((i + k) % 3 != 2)
          court[i].deputies[k] =
              courtier(CLERKS[(i * 2 + k) % std::size(CLERKS)], FACES[(i * 7 + k * 3 + 4) % std::size(FACES)],
                       40 + static_cast<i32>(i));
    }
    return court;
  }
  std::map<i16, Court> courts_;
};

// Describes a player as an official, with the level and portrait of this moment. It keeps the uuid
// of the role, by which placeOf finds the player again.
Official self(const Role& role) {
  return {role.info.roleUUID, role.info.name, role.info.hairImg, role.info.level};
}
// A vacant post gives an empty text and not the number 0 of its unset icon.
Text iconText(const Official& official) {
  return official.name.empty() ? Text() : std::to_string(official.icon);
}

// Derives the lines from the tier of the post alone. Tier 0 reads 30%, 15% for steel, 6 calls and
// 1500 silver, while tier 5 is left with 5% and 150 silver.
List<Markup> privilegesOf(Session& player, std::size_t post) {
  const std::size_t tier = tierOf(post);
  const i32 output = 30 - static_cast<i32>(tier) * 5;
  List<Markup> lines;
  const auto add = [&](std::string_view words, i32 number) { lines.push_back(say(player, words, number)); };
  add("Silver, wood and food: <font color='#04e100'>+{0}%</font> | 银币、木材、粮食：<font "
      "color='#04e100'>+{0}%</font>",
      output);
  // Half of the output is taken in whole numbers, so tier 1 shows 25 / 2 = 12%.
  if (tier < 5)
    add("Steel: <font color='#04e100'>+{0}%</font> | 镔铁：<font color='#04e100'>+{0}%</font>", output / 2);
  if (tier < 4)
    add("Calls to arms: <font color='#04e100'>{0} a day</font> | 官员令：<font "
        "color='#04e100'>每日{0}次</font>",
        6 - static_cast<i32>(tier));
  if (tier < 2)
    lines.push_back(say(player, "May speak for the kingdom in times of war. | 战时可代表国家发令。"));
  add("Salary: <font color='#ffbc01'>{0} official silver a day</font> | "
      "俸禄：<font color='#ffbc01'>每日{0}官银</font>",
      SALARIES[tier]);
  return lines;
}

// The tier is passed in because deputies are described one tier below their holder. For the two
// lowest posts that is tier 6, where the output is 0 and SALARIES has no entry, so isPaid must be
// false there.
OfficialInfoData office(Session& player, const Text& title, const Official& official, std::size_t tier,
                        bool isPaid) {
  const i32 output = 30 - static_cast<i32>(tier) * 5;
  OfficialInfoData info{.officialLevel = static_cast<i8>(tier),
                        .officialName = say(player, title),
                        .playerName = say(player, official.name)};
  // The shares are sent in hundredths of a percent: tier 1 gives 2500 for 25%, and 1250 for steel.
  info.properties = {{ROLEBASE_SILVER, output * 100},
                     {ROLEBASE_WOOD, output * 100},
                     {ROLEBASE_FOOD, output * 100},
                     {ROLEBASE_STEEL, output * 50}};
  if (isPaid) info.properties.push_back({CapitalType::OFFICIAL_SILVER, SALARIES[tier]});
  return info;
}

// Returns the bonus of a post, as a share of the areas' yield. The share is smaller for steel.
i32 additionOf(Session& player, i32 palaceId, i32 speed) {
  // Without a post there is no tier to look up, since palaceId - 1 would wrap around to a huge
  // index. Otherwise whole numbers are multiplied first and divided last. Post 21 has a share of
  // 15%, so a speed of 60 silver gives 60 * 15 / 100 = 9, and 20 steel gives 20 * 15 / 200 = 1.
  if (palaceId == 0) return 0;
  const i32 percent = 30 - static_cast<i32>(tierOf(static_cast<std::size_t>(palaceId - 1))) * 5;
  return player.number(speed) * percent / (speed == ROLEBASE_STEEL_OUTPUT_SPEED ? 200 : 100);
}

// Reads the player's place from the court, so it has to run after a change and not before. Without
// a post it clears the title and sends bonuses of 0, which is why it also serves a resignation.
void tellStanding(Courts& courts, Session& player) {
  const auto [palaceId, place] = courts.placeOf(player.role());
  player.set(ROLEBASE_PALACE_ID, palaceId);
  // TITLES may be read only if there is a place, since a palaceId of 0 would give the index -1.
  const Text post = place == NOBODY ? Text() : say(player, TITLES[palaceId - 1]);
  player.set(ROLEBASE_OFFICIUM_NAME, place == FIRST_DEPUTY ? say(player, "Deputy {0} | 副{0}", post) : post);
  player.set(ROLEBASE_OFFICIAL_LEVEL, place == HOLDER   ? OfficialLevel::HOLDER
                                      : place == NOBODY ? OfficialLevel::CITIZEN
                                                        : OfficialLevel::DEPUTY);
  const auto added = [&](i32 speed) { return additionOf(player, palaceId, speed); };
  // Each bonus is worked out from an output speed but listed under the resource itself.
  player.send(GC_UPDATE_PALACES, {.changes = {{ROLEBASE_SILVER, added(ROLEBASE_SILVER_OUTPUT_SPEED)},
                                              {ROLEBASE_WOOD, added(ROLEBASE_WOOD_OUTPUT_SPEED)},
                                              {ROLEBASE_FOOD, added(ROLEBASE_FOOD_OUTPUT_SPEED)},
                                              {ROLEBASE_STEEL, added(ROLEBASE_STEEL_OUTPUT_SPEED)}}});
}

// The position tells for each post which place the player has in it, and is NOBODY for the others.
// Vacant seats are sent with an empty icon.
void showCourt(Courts& courts, Session& player) {
  const Court& court = courts.of(player.role());
  List<PalaceCityNewInfoMsgData> posts;
  for (std::size_t i = 0; i < POSTS; ++i)
    posts.push_back({.palaceId = static_cast<i32>(i + 1),
                     .officialName = say(player, TITLES[i]),
                     .officialIndex = static_cast<i8>(i),
                     .playerName = say(player, court[i].holder.name),
                     .playerIcon = iconText(court[i].holder),
                     .deputyOfficerAIcon = iconText(court[i].deputies[0]),
                     .deputyOfficerBIcon = iconText(court[i].deputies[1]),
                     .countryId = player.role().info.country,
                     .position = court[i].placeOf(player.role().info.roleUUID)});
  player.send(GC_ENTER_PALACES_NEW, {.posts = posts});
}

bool applied(const Post& post, const Role& role) {
  return std::ranges::any_of(post.applicants,
                             [&](const Official& one) { return one.uuid == role.info.roleUUID; });
}

// Does nothing if the role has not applied. A timer that is still running for the application then
// finds it gone.
void withdraw(Post& post, const Role& role) {
  std::erase_if(post.applicants, [&](const Official& one) { return one.uuid == role.info.roleUUID; });
}

// Gives 0 if the role cannot apply, 1 if it can and 2 if its application is waiting. The king's
// post, the posts above 25 and a post in which the role already has a place give 0. A place in
// another post is no obstacle, because apply gives it up when a seat is found.
i8 applyState(const Post& post, const Role& role, i32 palaceId) {
  if (palaceId == 1 || palaceId > static_cast<i32>(TIERS[4]) || post.placeOf(role.info.roleUUID)) return 0;
  return applied(post, role) ? 2 : 1;
}

// An unknown palaceId gets no answer. The deputies are described one tier below the holder: for
// post 5 the holder is in tier 1 and the deputies are in tier 2.
void showPost(Courts& courts, Session& player, i32 palaceId) {
  const Post* post = courts.post(player.role(), palaceId);
  if (!post) return;
  const auto index = static_cast<std::size_t>(palaceId - 1);
  const Text title = say(player, TITLES[index]);
  player.send(
      GC_SHOW_PALACE,
      {.palaceId = palaceId,
       .attack = canChallenge(*post),
       .apply = applyState(*post, player.role(), palaceId),
       .palaceName = title,
       .palaces = {office(player, title, post->holder, tierOf(index), true),
                   office(player, "First deputy | 第一副职", post->deputies[0], tierOf(index) + 1,
                          index < TIERS[4]),  // the lowest posts have no deputies
                   office(player, "Second deputy | 第二副职", post->deputies[1], tierOf(index) + 1, false)}});
}

// Deputies and players without a post get nullptr, so the handlers in answerHolders must check the
// result before they touch a list.
Post* ownPost(Courts& courts, Session& player) {
  const auto [palaceId, place] = courts.placeOf(player.role());
  return place == HOLDER ? courts.post(player.role(), palaceId) : nullptr;
}

// A result of 0 means that the role has no post. CG_GET_SALARY and showRanking rely on this.
i32 salaryOf(Courts& courts, Session& player) {
  const i32 palaceId = courts.placeOf(player.role()).first;
  return palaceId == 0 ? 0 : SALARIES[tierOf(static_cast<std::size_t>(palaceId - 1))];
}

// Sends the holders and then the player's own line. The rank is the order of the posts, not a
// comparison of levels. Grades count from 1, so tier 0 is sent as grade 1.
void showRanking(Courts& courts, Session& player) {
  List<OfficialRankInfoData> officials;
  const Court& court = courts.of(player.role());
  for (std::size_t i = 0; i < POSTS; ++i)
    officials.push_back({.rank = static_cast<i16>(i + 1),
                         .level = court[i].holder.level,
                         .playerName = say(player, court[i].holder.name),
                         .grade = static_cast<i16>(tierOf(i) + 1),
                         .officialType = static_cast<i32>(i + 1)});
  player.send(RankGCMessage::GC_OFFICIAL_RANK, {.officials = officials});
  // A deputy is sent with a rank of 0, although the palaceId, grade and bonuses are those of the
  // post.
  const auto [palaceId, place] = courts.placeOf(player.role());
  const std::size_t tier = palaceId == 0 ? 0 : tierOf(static_cast<std::size_t>(palaceId - 1));
  // A role without a post counts as paid, so it is not told that a salary is waiting.
  const bool isPaid = salaryOf(courts, player) == 0 || keptToday<Salary>(player, "salary").isPaid;
  player.send(RankGCMessage::GC_SELF_OFFICIAL_RANK_INFO,
              {.selfRank = place == HOLDER ? static_cast<i16>(palaceId) : i16{0},
               .salary = salaryOf(courts, player),
               .salaryReceived = isPaid,
               .normalResourceAddition = additionOf(player, palaceId, ROLEBASE_SILVER_OUTPUT_SPEED),
               .steelAddition = additionOf(player, palaceId, ROLEBASE_STEEL_OUTPUT_SPEED),
               .officialType = palaceId,
               .grade = palaceId == 0 ? i16{0} : static_cast<i16>(tier + 1)});
}

// The holder of the post decides after a while, and takes an applicant as deputy if a seat is vacant.
void apply(GameServer& server, std::shared_ptr<Courts> courts, Session& player, i32 palaceId) {
  Role& role = player.role();
  Post* post = courts->post(role, palaceId);
  // Only the state 1 goes on, which also stops a second application while the first one is
  // waiting.
  if (!post || applyState(*post, role, palaceId) != 1) return;
  post->applicants.push_back(self(role));
  tell(player, "Your application has been sent to {0}. | 申请已呈交{0}。", say(player, post->holder.name));
  // The post pointer and the shared courts are copied, while the role is captured by reference, so
  // it must outlive the delay. Accounts keep their roles in a list, where adding a role does not
  // move the others.
  setTimeout(&server, CONSIDERATION, [=, &server, &role] {
    // In the meantime the player may have withdrawn, or the holder may have agreed or refused. The
    // application is then no longer in the list, and nothing is left to decide.
    if (!applied(*post, role)) return;
    withdraw(*post, role);
    // The player may have left or returned with another session, so the session is looked up only
    // now. Without one the appointment still takes place and only the messages are omitted.
    Session* appointed = server.sessionOf(role);
    auto seat = std::ranges::find(post->deputies, Text(), &Official::name);
    if (seat == post->deputies.end()) {
      if (appointed)
        tell(*appointed, "{0} has no vacant post for you. | {0}麾下已无空缺。",
             say(*appointed, post->holder.name));
      return;
    }
    // The old place must be given up before the new seat is filled. The other way round, leave
    // could find the new seat first and empty it again.
    courts->leave(role);
    *seat = self(role);
    if (!appointed) return;
    tellStanding(*courts, *appointed);
    showCourt(*courts, *appointed);
    showPost(*courts, *appointed, palaceId);
  });
}

void answerApplicants(GameServer& server, std::shared_ptr<Courts> courts) {
  // A new role starts as a marshal of the third tier. If players hold all these posts, it starts without one.
  server.entered.add(&server, [=](Session& player) {
    Role& role = player.role();
    // Players in the tutorial have to earn a post first.
    if (!role.features.contains("palace") && !isNewcomer(player)) {
      // Set even if no post is found, so the search is made once per role. A player who resigns
      // does not get another post at the next entry.
      role.features["palace"] = true;
      Court& court = courts->of(role);
      // Starts at the last post of the tier and climbs. If a player already holds index 20, the
      // next one gets index 19.
      for (std::size_t i = BEGINNERS_POST; i > TIERS[2]; --i) {
        // A uuid below 900'000 belongs to a player, who must keep the post.
        if (court[i].holder.uuid.value < 900'000) continue;
        court[i].holder = self(role);
        // These simulated applicants replace the former list and give the new holder somebody to
        // appoint. No timer runs for them, so they wait until the holder answers.
        court[i].applicants = {courtier("Lin Hao | 林浩", Roster::LU_XUN, 52),
                               courtier("Shen Yue | 沈月", Roster::SUN_SHANGXIANG, 47),
                               courtier("Tang Rui | 唐睿", Roster::GUO_JIA, 44)};
        break;
      }
    }
    // Needed at every entry, because newRole stores a fixed post and official level, which the
    // real place in the court has to replace.
    tellStanding(*courts, player);
  });

  server.on(CG_ENTER_PALACES_NEW, [=](Session& player) { showCourt(*courts, player); });
  server.on(CG_SHOW_PALACE, [=](Session& player, i32 palaceId) { showPost(*courts, player, palaceId); });
  // Answers with the privileges in words, where showPost describes the holder and the deputies.
  server.on(CG_SHOW_PALACE_NEW, [=](Session& player, i32 palaceId) {
    const Post* post = courts->post(player.role(), palaceId);
    if (!post) return;
    const auto index = static_cast<std::size_t>(palaceId - 1);
    player.send(GC_SHOW_OFFICIAL, {.palaceId = palaceId,
                                   .attack = canChallenge(*post),
                                   .apply = applyState(*post, player.role(), palaceId),
                                   .authority = privilegesOf(player, index),
                                   .deputyOfficialName = index < TIERS[4] ? say(player, "Deputy {0} | 副{0}",
                                                                                say(player, TITLES[index]))
                                                                          : say(player, "None | 无")});
  });
  server.on(CG_APPLY_PALACE,
            [=, &server](Session& player, i32 palaceId) { apply(server, courts, player, palaceId); });
  server.on(CG_ATTACK_PALACE, [=](Session& player, i32 palaceId) {
    Post* post = courts->post(player.role(), palaceId);
    if (!post || !canChallenge(*post)) return;
    // The enemies carry the name and level of the present holder. The court changes only in onEnd
    // after a victory, so a defeat leaves it as it was.
    offerBattle(player, {.type = BattleType::BATTLE_TYPE_SPECIAL,
                         .name = TITLES[palaceId - 1],
                         .terrain = BattleType::TERRAIN_CITY,
                         .enemies = anyTroop(player, 3, post->holder.level, say(player, post->holder.name),
                                             player.role().info.country),
                         .onEnd = [=](Session& player, const Outcome& outcome) {
                           if (!outcome.isVictory) return;
                           // As in apply, the old place is given up first. Otherwise leave could
                           // find the conquered post and hand it back to its hero. If the player
                           // was a deputy of this same post, that seat becomes vacant.
                           courts->leave(player.role());
                           post->holder = self(player.role());
                           tellStanding(*courts, player);
                         }});
  });
  // Serves both to withdraw an application and to resign. A waiting application is handled first
  // and ends the request. Otherwise the player must have a place in the named post, or nothing
  // happens.
  server.on(CG_GIVEUP_PALACE, [=](Session& player, i32 palaceId) {
    Post* post = courts->post(player.role(), palaceId);
    if (!post) return;
    if (applied(*post, player.role())) {
      withdraw(*post, player.role());
      return tell(player, "You have withdrawn your application. | 已撤回申请。");
    }
    if (!post->placeOf(player.role().info.roleUUID)) return;
    courts->leave(player.role());
    tellStanding(*courts, player);
    showCourt(*courts, player);
  });
}

// Requests that only the holder of a post can send.
void answerHolders(GameServer& server, std::shared_ptr<Courts> courts) {
  // A player who holds no post still gets an answer, with an empty list. The same goes for
  // CG_OFFICIAL_LIST.
  server.on(CG_APPLY_LIST, [=](Session& player) {
    List<ApplyInfoData> list;
    if (const Post* post = ownPost(*courts, player))
      for (const Official& one : post->applicants)
        list.push_back({.uuid = one.uuid, .name = say(player, one.name), .level = one.level});
    player.send(GC_APPLY_LIST, {.applyInfos = list});
  });
  server.on(CG_OFFICIAL_LIST, [=](Session& player) {
    List<OfficialData> list;
    if (const Post* post = ownPost(*courts, player))
      for (const Official& one : post->deputies)
        if (!one.name.empty())
          list.push_back({.uuid = one.uuid, .name = say(player, one.name), .level = one.level});
    player.send(GC_OFFICIAL_LIST, {.officialInfos = list});
  });
  server.on(CG_AGREE_APPLY, [=](Session& player, Long uuid) {
    Post* post = ownPost(*courts, player);
    if (!post) return;
    auto applicant = std::ranges::find(post->applicants, uuid, &Official::uuid);
    if (applicant == post->applicants.end()) return;
    // A seat without a name is vacant. If there is none, the applicant stays in the list, so the
    // holder can dismiss a deputy and agree again.
    auto seat = std::ranges::find(post->deputies, Text(), &Official::name);
    if (seat == post->deputies.end())
      return tell(player, "Both of your deputy posts are taken. | 两个副职均已有人。");
    *seat = *applicant;
    // The entry is erased only after it was copied, since erasing invalidates the iterator. The
    // timer of apply then finds no application and stops.
    post->applicants.erase(applicant);
  });
  server.on(CG_REFUSE_APPLY, [=](Session& player, Long uuid) {
    // Removing the entry is enough to refuse, as the timer of apply looks for it before it
    // appoints anybody.
    if (Post* post = ownPost(*courts, player))
      std::erase_if(post->applicants, [=](const Official& one) { return one.uuid == uuid; });
  });
  server.on(CG_DELETE_OFFICIAL, [=](Session& player, Long uuid) {
    // An Official without a name marks the seat as vacant, so it can be given to the next
    // applicant.
    if (Post* post = ownPost(*courts, player))
      for (Official& one : post->deputies)
        if (one.uuid == uuid) one = {};
  });
}

void answerOfficials(GameServer& server, std::shared_ptr<Courts> courts) {
  server.on(CG_OFFICIAL_SALARIES_PANEL, [](Session& player) {
    List<OfficialSalariesInfoMsgData> grades;
    // A row ends when the salary changes or when it has four titles. The 27 posts therefore fill 8
    // rows: tiers 2 and 3 have eight posts each and take two rows, and the other tiers take one.
    constexpr std::size_t MOST_IN_A_ROW = 4;
    for (std::size_t post = 0; post < POSTS; ++post) {
      const std::size_t tier = tierOf(post);
      // The test for an empty list must come first, because back() needs an element.
      if (grades.empty() || grades.back().officialsSalaries != SALARIES[tier] ||
          grades.back().officialsName.size() == MOST_IN_A_ROW)
        grades.push_back({.index = static_cast<i32>(grades.size()),
                          .officialsGrade = say(player, GRADES[tier]) + " –",
                          .officialsSalaries = SALARIES[tier]});
      List<Text>& names = grades.back().officialsName;
      if (!names.empty())
        // Chinese titles are separated by a space, which is not enough for English titles.
        names.back() += say(player, ", | ");
      names.push_back(say(player, TITLES[post]));
    }
    player.send(GC_OFFICIAL_SALARIES_PANEL, {.salaries = grades});
  });
  server.on(CG_GET_SALARY, [=](Session& player) {
    bool& isPaid = keptToday<Salary>(player, "salary").isPaid;
    const i32 salary = salaryOf(*courts, player);
    // The salary is tested first, so a role without a post does not use up its payment and can
    // still collect after taking a post. exchange sets the flag and returns its old value, which
    // ends a second request here.
    if (salary == 0 || std::exchange(isPaid, true)) return;
    giveCurrency(player, CapitalType::OFFICIAL_SILVER, salary);
    player.send(GC_SALARY, {.currency = CapitalType::OFFICIAL_SILVER, .amount = salary});
    tell(player, "You have received {0} official silver. | 获得{0}官银。", salary);
  });
  server.on(RankCGMessage::CG_REQUEST_OFFICIAL_RANK, [=](Session& player) { showRanking(*courts, player); });
  // After a resignation the client sends no requests, so all changes are sent here.
  server.on(CG_GIVEUP_OFFICIAL, [=](Session& player) {
    // The standing and both lists are read from the court, so they must be sent after this call.
    courts->leave(player.role());
    tellStanding(*courts, player);
    showRanking(*courts, player);
    showCourt(*courts, player);
  });
}

}  // namespace

// The handlers keep copies of this pointer, so the courts live as long as they do. All three
// groups need the same object, or a post taken through one would not show in the others.
ANSWERS {
  auto courts = std::make_shared<Courts>();
  answerApplicants(server, courts);
  answerHolders(server, courts);
  answerOfficials(server, courts);
}

}  // namespace realm
