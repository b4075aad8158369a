/*
 * Leads a client from the login into the game. logIn finds or creates the account, and then either
 * the client picks or creates a role, or a role that fits the server is chosen at once. choose
 * ties the role to the session, which has to happen before any request that reads player.role().
 * CG_ENTER_GAME then sends the stored properties, functions and heroes and calls server.entered,
 * where other features add their own data. The accounts of the realm are the state shared by these
 * handlers.
 */
#include "engine/codec/encoding.h"
#include "engine/core/random.h"
#include "game/constant/game_func_type.h"
#include "game/constant/others_type.h"
#include "game/constant/sex.h"
#include "game/constant/window_type.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/scene.h"
#include "realm/features/campaigns/tutorialGuide/lessons.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// Login, selection and creation of roles, and the data that a role receives when it enters the game.

namespace realm {
namespace {
using namespace RoleProperties;
using namespace Sex;

// CG_CREATE_ROLE finds a lord by its id, while the predefined roles use the position in the list,
// so LORDS[2] is the lord with id 3.
const List<InitRoleTemplateData> LORDS = {
    {.id = 1, .hairImg = 100001, .sex = MAN},   {.id = 2, .hairImg = 100002, .sex = MAN},
    {.id = 3, .hairImg = 100003, .sex = MAN},   {.id = 4, .hairImg = 100004, .sex = WOMAN},
    {.id = 5, .hairImg = 100005, .sex = WOMAN}, {.id = 6, .hairImg = 100006, .sex = WOMAN}};

List<i16> everyFunction() {
  using namespace GameFuncType;
  List<i16> ids;
  // Both loops include their last id and take every number in between, so they depend on the order
  // of the constants in GameFuncType.
  for (i16 id = MATERIAL; id <= OPEN_COUNTYR_TRANSPORT_JIELIANG; ++id) ids.push_back(id);
  for (i16 id = ONE_KEY_RECRUIT; id <= QUICK_OPEN_MAIL; ++id) ids.push_back(id);
  std::erase_if(ids, [](i16 id) {  // functions that are visible only while there is something behind them
    return id == OPEN_EMAIL || id == OPEN_SYS_EMAIL || id == GUO_WANG_FANG_LIANG;
  });
  // These tabs have no function of their own.
  using namespace WindowType;
  ids.insert(ids.end(),
             {WINDOW_GOLDSHOP, WINDOW_ADORN, WINDOW_JINGSHI, WINDOW_JIANGXING_CHALLENGE, WINDOW_ZHENSHENG,
              WINDOW_LANXING, OthersType::WINDOW_VERY, OthersType::WINDOW_GIFT, OthersType::WINDOW_GIFTCODE});
  ids.push_back(WINDOW_COUNTRY_WAR_RANK);
  return ids;
}

// Creates an experienced role for which every window can be opened.
Role newRole(Long uuid, const InitRoleTemplateData& lord, i16 country, const Text& name) {
  // Level, country, portrait and name are stored twice: in info for the role list, and in numbers
  // and texts for the properties. Both must start with the same values.
  Role role;
  role.info = {.roleUUID = uuid,
               .name = name,
               .level = 60,
               .icon = lord.hairImg,
               .hairImg = lord.hairImg,
               .country = country};
  // The post and the official level are only initial values, which tellStanding of the royal
  // courts replaces at the entry. The output speeds are the base from which the bonus of a post is
  // worked out.
  role.numbers = {{ROLEBASE_LEVEL, role.info.level},
                  {ROLEBASE_COUNTRY, country},
                  {ROLEBASE_SEX, lord.sex},
                  {ROLEBASE_ICON, lord.hairImg},
                  {ROLEBASE_CURRENT_EXP, 12'400},
                  {ROLEBASE_EXP_MAX, experienceFor(role.info.level)},
                  {ROLEBASE_DIAMONDS, 800},
                  {ROLEBASE_VIP_LEVEL, 3},
                  {ROLEBASE_GOLDOFGIFT, 500},
                  {ROLEBASE_GOLDOFCHARGE, 2'000},
                  {ROLEBASE_SILVER, 250'000},
                  {ROLEBASE_SILVER_MAX, 1'000'000},
                  {ROLEBASE_WOOD, 180'000},
                  {ROLEBASE_WOOD_MAX, 1'000'000},
                  {ROLEBASE_FOOD, 320'000},
                  {ROLEBASE_FOOD_MAX, 1'000'000},
                  {ROLEBASE_STEEL, 90'000},
                  {ROLEBASE_STEEL_MAX, 1'000'000},
                  {ROLEBASE_COUPON, 120},
                  {ROLEBASE_COUPON_MAX, 1'000},
                  {ROLEBASE_SILVER_OUTPUT_SPEED, 60},
                  {ROLEBASE_WOOD_OUTPUT_SPEED, 40},
                  {ROLEBASE_FOOD_OUTPUT_SPEED, 80},
                  {ROLEBASE_STEEL_OUTPUT_SPEED, 20},
                  {ROLEBASE_OFFICIAL_LEVEL, 2},
                  {ROLEBASE_PALACE_ID, 1},
                  {ROLEBASE_CITY_ID, 1}};
  role.texts = {{ROLEBASE_NAME, name}};
  role.functions = everyFunction();
  addFirstHeroes(role);
  return role;
}

// The uuids start at 1001 and are counted over all accounts. The royal courts take a uuid below
// 900'000 for a player, so the two ranges must not meet. Roles are kept in a list, so the returned
// reference stays valid when others are added.
Role& addRole(Account& account, const InitRoleTemplateData& lord, i16 country, const Text& name) {
  static u64 last = 1000;
  return account.roles.emplace_back(newRole(Long::of(++last), lord, country, name));
}

Text randomName(const Session& player, i16 sex) {
  static constexpr const char* FAMILIES[] = {"Lin | 林",  "Shen | 沈", "Xu | 徐",    "Wei | 魏",
                                             "Tang | 唐", "Song | 宋", "Jiang | 江", "Mo | 莫"};
  static constexpr const char* MEN[] = {"Hao | 浩", "Jian | 剑", "Feng | 峰",
                                        "Rui | 睿", "Bo | 博",   "Yan | 岩"};
  static constexpr const char* WOMEN[] = {"Yue | 月",  "Lan | 兰", "Qing | 青",
                                          "Ning | 宁", "Xue | 雪", "Mei | 梅"};
  const auto pick = [&](auto& names) { return say(player, names[randomBelow(std::size(names))]); };
  // English names need a space between the parts and Chinese names have none, as in Lin Hao and
  // 林浩. Any sex other than MAN gives a woman's name.
  return say(player, "{0} {1} | {0}{1}", pick(FAMILIES), sex == MAN ? pick(MEN) : pick(WOMEN));
}

// There are only 8 * 6 = 48 plain names for each sex, so they are soon taken. Each further attempt
// draws a new name and appends a number, as in Lin Hao7, until one is free.
Text freeName(const Session& player, Accounts& accounts, i16 sex) {
  Text name = randomName(player, sex);
  while (!accounts.isNameFree(name)) name = randomName(player, sex) + std::to_string(randomBelow(10));
  return name;
}

// The length is counted in GB2312, where a Chinese character takes two bytes and a Latin letter
// one, so 16 allows eight Chinese characters.
bool isGoodName(const Text& name) {
  return matches(name, R"(\S)") && gb2312Length(name) <= 16;  // more than the 10 that the client accepts
}

// A role belongs to the server on which it was created. The predefined roles are available on all servers.
constexpr char SERVER[] = "server";
bool servesHere(const Role& role) {
  const auto home = role.features.find(SERVER);
  return home == role.features.end() || home->second.toText() == serverAskedFor();
}

// Offers the lords for a new role only if the account has none on this server.
void showRoles(Session& player, bool hasLostLords) {
  List<RoleInfoData> roles;
  for (const Role& role : player.account->roles)
    if (servesHere(role)) roles.push_back(role.info);
  if (!roles.empty()) return player.send(PlayerGCMessage::GC_ROLE_LIST, {.roles = roles});
  player.send(PlayerGCMessage::GC_INITROLE_TEMPLATE, {.templates = LORDS});
  // A role on another server shows that the account still has its lords, so the message requires
  // that there is no role at all.
  if (hasLostLords && player.account->roles.empty())
    player.send(PlayerGCMessage::GC_FAILED_MSG,
                {.message = say(player,
                                "The realm has been updated, and its former lords could not be kept. Please "
                                "begin anew. | 演练场已更新，原有主公无法保留，请重新创建。")});
}

// Looks for the account by its token first and by its name only if that fails. On failure the
// client has already been answered and disconnected, so the caller must stop when this returns
// false.
bool logIn(Accounts& accounts, Session& player, const Text& name, const Text& password, const Text& token,
           const Text& language) {
  Account* account = accounts.findToken(token);
  if (!account) account = accounts.find(name);
  // A client remembers its accounts, but the realm may have lost them. An unknown account is therefore
  // created again.
  if (!account && !name.empty()) account = accounts.add(name, password);
  // An empty token must not count, since it would equal the token of an account that has none. An
  // account that was just created passes by its password.
  const bool isKnown =
      account && (account->password == password || (!token.empty() && account->token == token));
  if (!isKnown || account->isClosed) {
    // A deletion is reported only to a client that has proved to own the account. The language is
    // passed in because player.account is set only after this check.
    player.send(
        PlayerGCMessage::GC_LOGIN_FAILED,
        {.message = isKnown ? inLanguage(language, "This account has been deleted. | 该账号已注销。")
                            : inLanguage(language, "Wrong account name or password. | 账号或密码错误。")});
    player.hangUp();
    return false;
  }
  player.account = account;
  player.send(PlayerGCMessage::GC_LOGIN_SUCCESS, {.uid = std::to_string(account->id)});
  return true;
}

// Selects a role. The client then requests to enter the game. A role can be played by one client at a time,
// so an earlier session is disconnected.
void choose(const GameServer& server, Session& player, Role& role) {
  // The earlier session has to be looked up before setRole ties the role to this one. A client
  // that selects its own role again keeps its connection.
  if (Session* former = server.sessionOf(role); former && former != &player) former->hangUp();
  player.setRole(role);
  role.info.lastLoginTime = Long::of(static_cast<u64>(Clock::now()));
  const RoleInfoData& info = role.info;
  player.send(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO, {.character = {.roleUUID = info.roleUUID,
                                                                           .name = info.name,
                                                                           .level = info.level,
                                                                           .icon = info.icon,
                                                                           .hairImg = info.hairImg,
                                                                           .country = info.country}});
}

void tellProperties(Session& player) {
  const Role& role = player.role();
  List<KeyValuePairIntData> numbers;
  for (auto [key, value] : role.numbers) numbers.push_back({key, value});
  List<KeyValuePairStringData> texts;
  for (const auto& [key, value] : role.texts) texts.push_back({key, value});
  player.send(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER,
              {.roleType = 1, .uuid = role.info.roleUUID, .properties = numbers});
  player.send(CharacterGCMessage::GC_PROPERTY_CHANGED_STRING,
              {.roleType = 1, .uuid = role.info.roleUUID, .properties = texts});
}

void tellEverything(GameServer& server, Session& player) {
  tellProperties(player);
  player.send(CharacterGCMessage::GC_OPEN_FUNC_LIST, {.ids = player.role().functions});
  tellHeroes(player);
  // Comes last, because listeners may change properties that were sent above. The royal courts set
  // the player's post here, and older values must not follow the newer ones.
  server.entered(player);
}

}  // namespace

// The first account has no role and leads to the choice of a lord, and the closed one is refused
// by logIn. The predefined roles get no SERVER entry, so servesHere accepts them everywhere.
ANSWERS {
  using namespace PlayerCGMessage;
  using namespace PlayerGCMessage;
  Accounts& accounts = realm.accounts;
  accounts.add("practice", "practice");
  // Has one role and enters the game directly.
  addRole(*accounts.add("veteran", "practice"), LORDS[2], 1, "Jia Ren");
  accounts.add("hermit", "practice")->isClosed = true;
  Account& oath = *accounts.add("brothers", "practice");  // must select a role
  addRole(oath, LORDS[1], 2, "Liu An");
  addRole(oath, LORDS[0], 2, "Guan Lie");
  addRole(oath, LORDS[3], 3, "Zhang Ning");

  auto onLogin = [&](Session& player, const Text& name, const Text& password, const Text& token, i8, i32,
                     const Text&, const Text&, const Text&, const Text&, const Text& language) {
    if (!logIn(accounts, player, name, password, token, language)) return;
    // Possible only now, since logIn sets player.account when it succeeds.
    player.account->language = language;
    // Without direct entry the client answers the list with CG_ROLE_ENTER, or the lords with
    // CG_CREATE_ROLE.
    if (!realm.entersAtOnce) return showRoles(player, realm.hasLostLords);
    std::list<Role>& roles = player.account->roles;
    auto own = std::ranges::find_if(roles, servesHere);
    if (own == roles.end()) {
      // LORDS[0] is a man, so the name is drawn from the names for men.
      Role& role = addRole(*player.account, LORDS[0], 2, freeName(player, accounts, MAN));
      role.features["greeted"] = true;  // skips the greetings
      role.features[SERVER] = serverAskedFor();
      // addRole appends to the list, so the new role is its last element.
      own = std::prev(roles.end());
    }
    choose(server, player, *own);
  };
  server.on(CG_PLAYER_LOGIN, onLogin);
  server.on(CG_PLAYER_LOGIN_V2, onLogin);
  server.on(CG_LOGIN_GET_NAME, [&accounts](Session& player, i16 sex) {
    player.send(GC_LOGIN_GET_NAME, {.name = freeName(player, accounts, sex)});
  });
  server.on(CG_CREATE_ROLE, [&](Session& player, i8 id, i16 country, const Text& name) {
    auto lord = std::find_if(LORDS.begin(), LORDS.end(), [=](auto& each) { return each.id == id; });
    // A request before the login or with an unknown lord fails without a reason. A name that is
    // refused below also carries nameError.
    if (!player.account || lord == LORDS.end()) return player.send(GC_CREATE_ROLE_RESULT, {.success = 0});
    if (!isGoodName(name) || !accounts.isNameFree(name)) {
      tell(player, "This name cannot be used. Please choose another one. | 该名字不可用，请换一个。");
      return player.send(GC_CREATE_ROLE_RESULT, {.success = 0, .extraInfo = R"({"nameError":true})"});
    }
    Role& role = addRole(*player.account, *lord, country, name);
    role.features[SERVER] = serverAskedFor();
    // Has to come before choose, which sends the level and portrait from role.info to the client.
    if (realm.teachesNewcomers || comesToNewcomersServer()) beginAsNewcomer(role);
    player.send(GC_CREATE_ROLE_RESULT, {.success = 1});
    choose(server, player, role);
  });
  server.on(CG_ROLE_ENTER, [&server](Session& player, Long uuid) {
    // Only the roles of the player's own account are searched. A uuid from another account is
    // therefore answered like one that does not exist, and so is a request before the login.
    if (player.account)
      for (Role& role : player.account->roles)
        if (role.info.roleUUID == uuid) return choose(server, player, role);
    player.send(GC_FAILED_MSG,
                {.message = say(player, "This lord does not exist on this server. | 本服没有该角色。")});
  });
  server.on(SceneCGMessage::CG_ENTER_GAME, [&server](Session& player) {
    // Needs a role, so choose must have run before. The data are sent before GC_ENTER_GAME
    // confirms the entry.
    tellEverything(server, player);
    player.send(SceneGCMessage::GC_ENTER_GAME, {});
  });
  // The client sends this request when it returns to the home map. All data was already sent at the entry.
  server.on(CG_LOGIN_BRAND_NEW, [](Session& player) { expectCrossMap(player); });

  // A player counts as registered with a real name after opening the web page for it.
  server.on(CG_USER_INFO, [](Session& player, const Text& userId) {
    const Role& role = player.role();
    // infoFull is set by CG_REQUEST_WEBURL below. It belongs to the account and so holds for all
    // of its roles.
    player.send(GC_USER_INFO, {.userId = userId,
                               .userName = role.info.name,
                               .wallowFill = 0,
                               .infoFull = player.account->isCertified,
                               .onlineTime = Long::of(0)});
  });
  server.on(CommonCGMessage::Unchecked::CG_REQUEST_WEBURL, [&web](Session& player, i32 page) {
    // A page can also be requested before the login, when there is no account to mark. Every page
    // except FORUM, certification included, leads to the guide.
    if (page == WebPage::CERTIFICATION && player.account) player.account->isCertified = true;
    player.send(CommonGCMessage::GC_WEBURL_RESPONSE,
                {.url = web.url() + (page == WebPage::FORUM ? "forum.html" : "guide.html")});
  });
}

}  // namespace realm
