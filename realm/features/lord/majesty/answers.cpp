// The player's profile: name, appearance and titles.
#include <set>

#include "engine/codec/json.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/chat.h"
#include "game/net/message/majesty.h"
#include "game/net/message/rename.h"
#include "game/net/message/skin.h"
#include "game/net/message/title.h"
#include "realm/features/campaigns/arena/standing.h"
#include "realm/features/lord/majesty/neighbours.h"
#include "realm/features/lord/majesty/worn_title.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace MajestyCGMessage;
using namespace MajestyGCMessage;
using namespace RenameCGMessage;
using namespace RenameGCMessage;
using namespace RoleProperties;
using namespace TitleCGMessage;

// Serves the lord's profile: the panel of the player or of a simulated neighbour, the initiative
// by source, looks and skins, renaming, and titles that may expire. What the player has gathered
// sits in one Lord per player, reached through lordOf, which first drops expired titles and takes
// off a worn one that is gone. Wearing a title sets the heroes' "title" bonus, and wornTitle gives
// its name and plaque to other code. Changes of name or icon are written to both the role's info
// and its numbered property.
constexpr i32 RENAME_PRICE = 200, RENAME_WAIT = 3600, FIRST_LOOK = 100001, LOOKS = 6, HOUR = 3600;
// Negative hours mark titles without a time limit; lordOf removes only those with positive hours.
constexpr i32 FOR_EVER = -1, WHILE_HELD = -2;

struct Title {
  const char *name = nullptr, *effect = nullptr, *source = nullptr;
  // The hours a title lasts once unlocked, and the lord's level needed to unlock it.
  i32 hours, level;
  Hero::Bonus gain;
};
// Lords store these IDs, and lordOf looks up each held one with at(), so removing an entry would
// make it throw for players who hold that title.
const std::map<i32, Title> TITLES = {{1,
                                      {"Rising Star | 初露锋芒",
                                       "Attack +50 | 攻击+50",
                                       "Reach level 10 | 达到10级",
                                       FOR_EVER,
                                       10,
                                       {.atk = 50}}},
                                     {2,
                                      {"Tiger General | 虎威将军",
                                       "Attack +120 | 攻击+120",
                                       "Reach level 40 | 达到40级",
                                       72,
                                       40,
                                       {.atk = 120}}},
                                     {3,
                                      {"Pillar of State | 国之栋梁",
                                       "Defence +150 | 防御+150",
                                       "Reach level 60 | 达到60级",
                                       174,
                                       60,
                                       {.defence = 150}}},
                                     {4,
                                      {"Peerless | 天下无双",
                                       "Troops +900 | 兵力+900",
                                       "Reach level 120 | 达到120级",
                                       WHILE_HELD,
                                       120,
                                       {.troops = 900}}}};

// For title 3 the two language halves become "3_en" and "3".
Text plaqueOf(const Session& player, i32 title) { return say(player, "{0}_en | {0}", title); }

struct Lord {
  // Title 1 is held from the start. Its Wait is unset, which does no harm because its hours are
  // negative.
  std::map<i32, Wait> titles{{1, {}}};  // remaining time, by title
  std::set<i32> skins;
  // The ID of the worn title, or 0 for none. Any other value must be a key of titles, which lordOf
  // restores after an expiry.
  i32 worn = 0;
  Wait rename;
  List<FormerNameModelData> formerNames;
  List<RenameRecordToClientModelData> changes;
};

// Accepts 0 or an ID from TITLES; at() throws on others. Whether the player holds the title is for
// the caller to check. Taking a title off sets an empty bonus under the same name.
void wear(Session& player, Lord& lord, i32 title) {
  lord.worn = title;
  setBonusOfAll(player, "title", title == 0 ? Hero::Bonus() : TITLES.at(title).gain);
}

Lord& lordOf(Session& player) {
  Lord& lord = kept<Lord>(player, "majesty");
  // No timer removes titles here; an expired one goes at the next call. The test for positive
  // hours comes first, since the Wait of an unlimited title holds no real duration.
  std::erase_if(lord.titles, [&](const auto& title) {
    return TITLES.at(title.first).hours > 0 && title.second.isOver(player);
  });
  // Must follow the removal above, so that the bonus of a title that has just expired is withdrawn
  // as well.
  if (lord.worn != 0 && !lord.titles.contains(lord.worn)) wear(player, lord, 0);
  return lord;
}

// The other player's values are derived from the player's own, some higher and some lower.
List<MajestyPriorModelData> strengthOf(Session& player) {
  // Each row takes its amount out of this map and leaves 0 behind, so the last row can add up what
  // remains without counting anything twice. A source that is missing from the map shows as 0.
  auto sources = initiativeBySource(player);
  auto row = [&](const char* name, const char* source, i32 others) {
    return MajestyPriorModelData{
        .name = say(player, name), .value1 = std::exchange(sources[source], 0), .value2 = others};
  };
  List<MajestyPriorModelData> rows = {
      row("Heroes | 武将", "levels", 24'000),        row("Gear | 装备", "equipment", 9'500),
      row("Horses | 坐骑", "horse", 1'200),          row("War souls | 战魂", "souls", 0),
      row("Soul contracts | 魂契", "contract", 540), row("Formation | 阵法", "formation", 760),
      row("Technologies | 科技", "techs", 600),      row("Title | 称号", "title", 0)};
  MajestyPriorModelData& rest = rows.emplace_back(say(player, "Other | 其他"), 0, 900);
  // Collects the sources that have no row of their own, so the rows together still equal the full
  // initiative.
  for (const auto& [source, amount] : sources) rest.value1 += amount;
  return rows;
}

// The member pointer chooses the column: value1 for the player, value2 for the other side. The
// second column is fixed and adds up to 37,500.
i32 totalOf(Session& player, i32 MajestyPriorModelData::*side) {
  i32 total = 0;
  for (const auto& source : strengthOf(player)) total += source.*side;
  return total;
}

// Ordered by country number, starting at 1. The panel's index (country + 2) % 3 turns 1, 2 and 3
// into 0, 1 and 2; as the sum is unsigned, even 0 or a negative number stays within the array.
constexpr std::array COUNTRIES{"Wei | 魏", "Shu | 蜀", "Wu | 吴"};

// Shown for unknown players.
constexpr Neighbour STRANGER{1, "Lord of Xiliang | 西凉之主", 2, FIRST_LOOK + 2, 262, ""};

// Without a neighbour the panel shows the player. With one, the name, country, icon and level are
// the neighbour's, while the VIP level and the list of heroes are still read from the player.
void sendPanel(Session& player, const Neighbour* other = nullptr) {
  Role& role = player.role();
  const bool isSelf = !other;
  Of<GC_MAJESTY_PANEL> panel{
      .iconId = isSelf ? player.number(ROLEBASE_ICON) : other->icon,
      .roleName = isSelf ? role.info.name : say(player, other->name),
      .roldId = isSelf ? role.info.roleUUID : Long::of(other->id),
      .countryName =
          say(player, COUNTRIES[((isSelf ? role.info.country : other->country) + 2u) % COUNTRIES.size()]),
      .officialName = isSelf ? role.texts[ROLEBASE_OFFICIUM_NAME] : Text(),
      .level = isSelf ? player.number(ROLEBASE_LEVEL) : other->level,
      .vipLevel = player.number(ROLEBASE_VIP_LEVEL),
      .arena = isSelf ? standingInArena(player) : Text(),
      .prior = totalOf(player, isSelf ? &MajestyPriorModelData::value1 : &MajestyPriorModelData::value2),
      .isSelf = isSelf};
  // Heroes have no separate icon number here: the hero ID serves as template and as icon.
  for (const Hero* hero : fightingHeroes(role))
    panel.heros.push_back(
        {.heroTemplateId = hero->heroID, .heroLevel = hero->level, .headIconId = hero->heroID});
  // The title is added only to the player's own panel, and only if one is worn. Its plaque travels
  // as JSON in extraInfo.
  if (const WornTitle worn = wornTitle(player); isSelf && !worn.name.empty()) {
    panel.title = worn.name;
    panel.extraInfo = writeJson(Value::table({{"titleIcon", worn.plaque}}));
  }
  player.send(GC_MAJESTY_PANEL, panel);
}

void sendTitles(Session& player) {
  // Going through lordOf first makes a title that has just expired appear as not held. The states
  // sent are 1 for worn, 2 for held and 3 for not held.
  const Lord& lord = lordOf(player);
  List<TitleInfoMsgData> titles;
  for (const auto& [id, title] : TITLES)
    titles.push_back({.titleId = id,
                      .titleIcon = plaqueOf(player, id),
                      .titleDesc = say(player, title.effect),
                      .titleGetDesc = say(player, title.source),
                      .titleState = id == lord.worn            ? 1
                                    : lord.titles.contains(id) ? 2
                                                               : 3,
                      .leftTime = lord.titles.contains(id) ? lord.titles.at(id).left(player) : 0,
                      .duration = title.hours});
  player.send(TitleGCMessage::GC_TITLE_PANEL, {.titles = titles});
}

void rename(Session& player, const Text& name) {
  RoleInfoData& info = player.role().info;
  Lord& lord = lordOf(player);
  const auto today = Clock::localDate();
  // Both histories must be written before the name is replaced at the end, because they read the
  // old name from info. The month counts from 0, hence the + 1.
  lord.formerNames.push_back(
      {framework::StringUtil::substitute("{0}-{1}-{2}", today.year, today.month + 1, today.day), info.name});
  lord.changes.push_back({.countryId = info.country,
                          .changeTime = std::to_string(Clock::now()),
                          .previousName = info.name,
                          .afterName = name});
  lord.rename.set(player, RENAME_WAIT);
  // Sets the name in the role's info and passes the same value to the property, so the two agree.
  player.set(ROLEBASE_NAME, info.name = name);
}

void boast(Session& player, i32 scope) {
  const RoleInfoData& info = player.role().info;
  // The number is the sum of the player's own column, the same total that the initiative panel
  // shows.
  const Text line = say(player, "Behold my initiative: {0}! | 我的先攻已达{0}！",
                        totalOf(player, &MajestyPriorModelData::value1));
  player.send(ChatGCMessage::GC_CHAT_MSG,
              {.content = line, .fromRoleName = info.name, .fromRoleUUID = info.roleUUID, .scope = scope});
  tell(player, "Sent to the chat. | 已发送至聊天频道");
}

void listLooks(Session& player) {
  List<MajestySimpleModelData> looks;
  // The list has three parts: six looks that everyone has, 100001 to 100006, then the unlocked
  // skins, then one look for each hero the player owns.
  for (i32 id = FIRST_LOOK; id < FIRST_LOOK + LOOKS; ++id)
    looks.push_back({.modelType = 1, .id = id, .headIconId = id, .iconId = id, .hasGot = 1});
  for (i32 id : lordOf(player).skins)
    looks.push_back({.modelType = 1, .id = id, .headIconId = id, .iconId = id, .hasGot = 1});
  for (const Hero& hero : player.role().heroes)
    looks.push_back({.modelType = LookKind::OF_HERO,
                     .id = hero.heroID,
                     .headIconId = hero.heroID,
                     .iconId = hero.heroID,
                     .hasGot = 1});
  player.send(GC_MAJESTY_MODEL_LIST, {.models = looks});
}

void listSkins(Session& player) {
  List<LordSkinData> skins;
  // findFigure's result is used without a test, so an ID added here must be one that it knows. The
  // price in the description has to agree with the one in unlockSkin.
  for (i32 id : {Roster::CAO_CAO, Roster::LIU_BEI, Roster::SUN_QUAN})
    skins.push_back(
        {.skinId = id,
         .skinName = say(player, findFigure(id)->name),
         .skinIconId = id,
         .desc = say(player, "Unlock this look for 100 gold. | 100金币解锁，可在更换形象中永久使用。"),
         .hasGot = lordOf(player).skins.contains(id)});
  player.send(SkinGCMessage::GC_LORD_SKIN_LIST, {.skins = skins});
}

void unlockSkin(Session& player, i32 id) {
  const bool isPaid = take(player, {{CapitalType::GOLD, 100}});
  // The skin is stored only after payment, and listLooks offers it from then on. The reply goes
  // out in both cases, with a false result when the gold was not taken.
  if (isPaid) lordOf(player).skins.insert(id);
  player.send(SkinGCMessage::GC_LORD_SKIN_UNLOCK, {.skinId = id, .result = isPaid});
}

void listRenamings(Session& player) {
  // In milliseconds, the unit of Clock::now() here.
  constexpr i64 DAY = 86'400'000;
  // A copy, so that the two sample entries added below do not end up in the player's stored
  // history. Their times are computed for each request, so they stay nine and two days old.
  auto changes = lordOf(player).changes;
  changes.push_back({.countryId = 3,
                     .changeTime = std::to_string(Clock::now() - 9 * DAY),
                     .previousName = say(player, "A-Meng | 吴下阿蒙"),
                     .afterName = say(player, "Ziming | 子明")});
  changes.push_back({.countryId = 2,
                     .changeTime = std::to_string(Clock::now() - 2 * DAY),
                     .previousName = say(player, "Shan Fu | 单福"),
                     .afterName = say(player, "Yuanzhi | 元直")});
  player.send(GC_RENAME_RECORD, {.records = changes});
}

void unlockTitle(Session& player, i32 id) {
  // The ID is tested first, because at() would throw on an unknown one.
  if (!TITLES.contains(id) || player.number(ROLEBASE_LEVEL) < TITLES.at(id).level)
    return tell(player, "You have not earned it yet. | 尚未达成条件");
  // Converts hours to seconds: 72 hours become 259,200. Unlocking a held title again restarts its
  // time.
  lordOf(player).titles[id].set(player, TITLES.at(id).hours * HOUR);
  sendTitles(player);
}

}  // namespace

WornTitle wornTitle(Session& player) {
  // lordOf may take off an expired title during this call, so the result is never one that has run
  // out.
  const i32 worn = lordOf(player).worn;
  return worn == 0 ? WornTitle() : WornTitle{say(player, TITLES.at(worn).name), plaqueOf(player, worn)};
}

ANSWERS {
  server.helps[152] = {
      "A title is unlocked by a feat, and one is worn at a time. | 达成条件后可解锁称号，同时只能佩戴一个。"};
  server.on(CG_MAJESTY_PANEL, [](Session& player, const Text& id) {
    // IDs arrive as text, so both the player's and the neighbours' are compared in that form. An
    // ID that matches none of them gets the profile of STRANGER.
    if (id == player.role().info.roleUUID.toString()) return sendPanel(player);
    const auto* known = std::ranges::find_if(
        NEIGHBOURS, [&](const Neighbour& lord) { return Long::of(lord.id).toString() == id; });
    sendPanel(player, known == std::end(NEIGHBOURS) ? &STRANGER : known);
  });
  server.on(CG_MAJESTY_PRIOR_PANEL, [](Session& player) {
    player.send(GC_MAJESTY_PRIOR_PANEL,
                {strengthOf(player), totalOf(player, &MajestyPriorModelData::value1)});
  });
  server.on(CG_MAJESTY_PRIOR_VS_PANEL, [](Session& player) {
    player.send(GC_MAJESTY_PRIOR_VS_PANEL, {.rows = strengthOf(player),
                                            .ownTotal = totalOf(player, &MajestyPriorModelData::value1),
                                            .otherTotal = totalOf(player, &MajestyPriorModelData::value2)});
  });
  server.on(CG_MAJESTY_CHAT, boast);

  server.on(CG_MAJESTY_MODEL_LIST, listLooks);
  server.on(CG_MAJESTY_HERO_MODEL_LIST, [](Session& player, i32 id) {
    player.send(GC_MAJESTY_HERO_MODEL_LIST,
                {.models = {{.modelType = 1, .id = id, .headIconId = id, .iconId = id, .hasGot = 1}}});
  });
  server.on(CG_MAJESTY_MODEL_CHANGE, [](Session& player, i32 id) {
    // Both copies of the icon must change before the panel is sent, as sendPanel reads the
    // property.
    player.set(ROLEBASE_ICON, player.role().info.icon = id);
    sendPanel(player);
  });
  server.on(SkinCGMessage::CG_LORD_SKIN_LIST, listSkins);
  server.on(SkinCGMessage::CG_LORD_SKIN_UNLOCK, unlockSkin);

  server.on(CG_RENAME_EDIT_NAME, [](Session& player) {
    player.send(
        GC_RENAME_EDIT_NAME,
        {.needGold = RENAME_PRICE, .needVipLevel = 1, .countDown = lordOf(player).rename.left(player)});
  });
  server.on(CG_RENAME_VERIFY_NEWNAME, [&realm](Session& player, const Text& name) {
    // The waiting time is tested before the name, so a player who must wait gets that answer even
    // if the name is taken as well. Null means that the name is accepted.
    const char* refusal = !lordOf(player).rename.isOver(player)
                              ? "You changed your name only recently. | 改名冷却中"
                          : !realm.accounts.isNameFree(name) ? "That name is taken. | 该名字已被使用"
                                                             : nullptr;
    if (refusal) tell(player, refusal);
    player.send(GC_RENAME_VERIFY_RESULT, {.success = !refusal});
  });
  server.on(CG_RENAME_DECIDE, [&realm](Session& player, i32, const Text& name) {
    // The earlier check reserves nothing, so the name is tested again here. Payment comes last, so
    // an empty or taken name costs nothing.
    if (!name.empty() && realm.accounts.isNameFree(name) && take(player, {{CapitalType::GOLD, RENAME_PRICE}}))
      rename(player, name);
  });
  server.on(CG_RENAME_FORMERNAME, [](Session& player) {
    player.send(GC_RENAME_FORMERNAME, {.records = lordOf(player).formerNames});
  });
  server.on(CG_RENAME_RECORD, listRenamings);

  server.on(CG_REQUEST_TITLE_PANEL, sendTitles);
  server.on(CG_UNLOCK_TITLE, unlockTitle);
  server.on(CG_USE_TITLE, [](Session& player, i32 id) {
    // Only held titles can be worn. The first lordOf call has already dropped the expired ones, so
    // one that ran out a moment ago is refused, and the reply shows the true state.
    if (lordOf(player).titles.contains(id)) wear(player, lordOf(player), id);
    sendTitles(player);
  });
  server.on(CG_REMOVE_TITLE, [](Session& player) {
    wear(player, lordOf(player), 0);
    sendTitles(player);
  });
}

}  // namespace realm
