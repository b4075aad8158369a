/*
 * Describes the buttons of the main interface as constant tables: each row joins a button name to
 * the flag that shows it and to a window or screen, a request, or a submenu. Small functions cover
 * the targets that depend on the state of the game at the moment of the call. The tables are
 * handed out as spans at the end. While the program starts, the submenus of the top bar are also
 * walked once to tell JumpManager which request belongs to which window, so a new row there takes
 * part in jumps without further code.
 */
#include "game/module/home/faceui/face_entries.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/game_func_type.h"
#include "game/constant/others_type.h"
#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/model/world/cross_models.h"
#include "game/module/country/fief/openings.h"
#include "game/module/country/slave/openings.h"
#include "game/net/message/bonus.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crossbrocadecarp.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crosssupremeclient.h"
#include "game/net/message/crosstraining.h"
#include "game/net/message/granary.h"
#include "game/net/message/guard.h"
#include "game/net/message/horserace.h"
#include "game/net/message/official.h"
#include "game/net/message/olgift.h"
#include "game/net/message/vipbirthdaygift.h"
#include "game/service/jump_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

using namespace ScreenType;
using namespace UINameType;
using namespace WindowType;
using F = GameFuncModelLocator;

// The server normally sends the id of the activity behind a function; the reply to entering it opens the
// window. Without the id, the list of all activities opens.
void enterActivity(i32 function) {
  // The result is a pointer, and null means that no activity is known for this function. The
  // lookup happens at each call, so the same button can lead to an activity at one time and to the
  // list at another.
  if (const auto* running = ActivityManager::instance().getIntentionParameters(function))
    ActivityManager::instance().enter(*running);
  else
    ScreenManager::setCurrentScreen(ACTIVITY_SCREEN);
}

// The tabs of the cross expedition depend on its stage and the player's side.
void showExpedition() {
  using War = CrossWorldFarArmyModelLocator;
  // A reference to the shared model: the state and side are read when the function is called, not
  // when the table is built.
  const War& war = War::instance();
  // Attackers go to a screen of their own during countdown and battle, and no window opens. The
  // checks below rely on this early return: whoever gets past it in one of these two states is a
  // defender.
  if (war.isAttrack && (war.state == FarArmyState::COUNTDOWN || war.state == FarArmyState::BATTLE))
    return ScreenManager::setCurrentScreen(CROSS_WORLD_FAR_ARMY_SCREEN);
  // The order of the checks matters, because each one narrows the cases for the next. A defender
  // in the countdown passes NONE, BATTLE, FINISHED and the attacker check, and gets
  // GROUP_CROSS_EXPEDITION_STATE_1_DEF, or its RANK variant if the ranking is to be shown.
  const auto group = [&] {
    // Without an expedition neither the side nor the ranking counts, so this comes before them.
    if (war.state == FarArmyState::NONE) return GROUP_CROSS_EXPEDITION;
    // Needs no check of the side, because attackers in battle have already left the function.
    if (war.state == FarArmyState::BATTLE) return GROUP_CROSS_EXPEDITION_STATE_3_DEF;
    // Once the expedition is finished both sides get the same tabs, and only the ranking makes a
    // difference.
    if (war.state == FarArmyState::FINISHED)
      return war.isShowRank() ? GROUP_CROSS_EXPEDITION_STATE_FINISH : GROUP_CROSS_EXPEDITION_STATE_4;
    // What remains are the states not named above and, for defenders, the countdown. Side and
    // ranking together give four groups.
    if (war.isAttrack)
      return war.isShowRank() ? GROUP_CROSS_EXPEDITION_STATE_1_ATT_RANK : GROUP_CROSS_EXPEDITION_STATE_1_ATT;
    return war.isShowRank() ? GROUP_CROSS_EXPEDITION_STATE_1_DEF_RANK : GROUP_CROSS_EXPEDITION_STATE_1_DEF;
  };
  WindowManager::showWindow(group());
}

// Functions used every day; there is space for eight.
constexpr FaceEntry RIGHT_BOTTOM[] = {
    {BUTTON_GENERAL, &F::general, GROUP_GENERAL}, {BUTTON_EQUIP, &F::equip, GROUP_EQUIPMENT},
    {BUTTON_WEAPONS, &F::weapons, GROUP_WEAPONS}, {BUTTON_MATERIAL, &F::material, GROUP_MATERIAL},
    {BUTTON_TECH, &F::tech, GROUP_TECH},          {BUTTON_RANK, &F::rank, GROUP_OFFICIAL},
    {BUTTON_COUNTRY, &F::country, GROUP_COUNTRY}, {BUTTON_QUEST, &F::quest, GROUP_QUEST},
};

// The submenu behind the switch button in MAIN. The slave row has a function instead of a window,
// because checkOpenSlaveWindow decides what to open. The cross token row opens the same window as
// BUTTON_PERSONTOKEN in the top bar but depends on a different flag. These rows are not passed to
// JumpManager, since only the submenus of TOP are walked for that.
constexpr FaceEntry MORE[] = {
    {BUTTON_GODHERO, &F::heroHouse, GROUP_GOD_HERO_HOUSE},
    {BUTTON_CARDHREO, &F::openCardHero, GROUP_CARD},
    {BUTTON_ZHANHUN, &F::zhanhun, GROUP_ZHANHUN},
    {BUTTON_HORSE, &F::horse, GROUP_HORSE},
    {.name = BUTTON_SLAVE, .shownBy = &F::slave, .asks = checkOpenSlaveWindow},
    {TIP_BUILDING, &F::list_building, GROUP_BUILDING_1},
    {BUTTON_EARNMODE, &F::earnMode, GROUP_RES_INFO},
    {BUTTON_OFFLINE_OPEN, &F::offLineOpen, WINDOW_OFFLINE_SET},
    {"btn_crossPersonalToken", &F::crossPersonalToken, WINDOW_PERSONTOKEN},  // for maps without the top menu
    {BUTTON_INVITE_FRIEND, &F::inviteFriend, GROUP_INVITE_FRIEND},
    {BUTTON_STRATEGY, &F::strategy, WINDOW_STRATEGY},
    {BUTTON_SETTING, &F::setting, WINDOW_SETTING},
};
// A row with a submenu needs neither a window nor a request. MORE has to be defined before this
// line, because the row refers to it.
constexpr FaceEntry MAIN[] = {{.name = BUTTON_SWITCH, .below = MORE}};

// Things that have arrived for the player.
constexpr FaceEntry LEFT_BOTTOM[] = {
    {BUTTON_EMAILTIP, &F::openEmail, GROUP_MAILS},
    {BUTTON_TRIBETOKEN, &F::tribeToken, WINDOW_BARBARIANKINGTOKEN},
    {BUTTON_TAOFA, &F::taofaLing, WINDOW_TAOFALING},
};

// Pages of the channel's SDK.
constexpr FaceEntry KAKAO[] = {
    {.name = BUTTON_KAKAO_INVITE, .shownBy = &F::kakaoInvate, .asks = SDKManager::onKaoInvateHandler},
    {.name = BUTTON_KAKAO_REWARD, .shownBy = &F::kakaoReward, .asks = SDKManager::onKaoRewardHandler},
};

// The rows that call enterActivity also name a window. Tapping alone would not need it, but
// leadThereToo uses it to connect the window with the request. The function id in the lambda and
// the flag in shownBy must belong to the same activity: quickBombEgg goes with QUICK_BOMB_EGG,
// otherwise the button would appear for one activity and enter another. The lambdas capture
// nothing and run only when called, which lets the table be constexpr.
constexpr FaceEntry ACTIVITIES[] = {
    {BUTTON_ACTIVITY_CENTER, &F::gameActivity, ACTIVITY_SCREEN},
    {BUTTON_EVENT_ACTIVITY, &F::eventTip, WINDOW_EVENTTIP_NO_AD},
    {.name = BUTTON_LUCKY_ACTIVITY,
     .shownBy = &F::quickLuckyRotary,
     .asks = [] { enterActivity(GameFuncType::QUICK_LUCKY_ROTARY); },
     .window = WINDOW_LUCKY_ROTARY},
    {.name = BUTTON_BOMB_EGG_ACTIVITY,
     .shownBy = &F::quickBombEgg,
     .asks = [] { enterActivity(GameFuncType::QUICK_BOMB_EGG); },
     .window = WINDOW_BOMB_EGG},
    {.name = BUTTON_CHARGE_GIFT_ACTIVITY,
     .shownBy = &F::quickChargeGift,
     .asks = [] { enterActivity(GameFuncType::QUICK_CHARGE_GIFT); },
     .window = CHARGE_BOX},
    {.name = BUTTON_FESTIVAL_ACTIVITY,
     .shownBy = &F::quickFestival,
     .asks = [] { enterActivity(GameFuncType::QUICK_FESTIVAL); },
     .window = WINDOW_FESTIVAL_ACTIVITY},
    {.name = BUTTON_WISH_POND_ACTIVITY,
     .shownBy = &F::quickWishPond,
     .asks = [] { enterActivity(GameFuncType::QUICK_WISH_POND); },
     .window = WINDOW_WISH_ACTIVITY},
    {BUTTON_DAILY_DISCOUNT, &F::quickDailyDiscount, GROUP_DAILY_DISCOUNT},
    {BUTTON_DRINK, &F::quickDrink, GROUP_DRINK_TOKEN},
    {BUTTON_TREASURE, &F::dragonTreasure, GROUP_TREASURE},
    {BUTTON_HANHOUSE_TREASURE, &F::hanTreasure, GROUP_HANHOUSE_TREASURE},
    {BUTTON_QINGDIAN, &F::qingdian_activity, WINDOW_QINGDIAN},
    {BUTTON_PU_TIAN_TONG_QING, &F::putiantongqing, WINDOW_PU_TIAN_TONG_QING},
    {BUTTON_GRAND_CEREMONY, &F::grandCeremonyOpen, WINDOW_GRAND_CEREMONY},
    {BUTTON_JIAJIE, &F::baodianOpen, WINDOW_BAODIAN},
    {BUTTON_ZHUANTI, &F::zhuantiOpen, WINDOW_ZHUANTI_MAIN},
    {.name = BUTTON_CROSS_LUCKY_CARP,
     .shownBy = &F::luckyCarp,
     .asks = [] { CrossbrocadecarpCGMessage::CG_BROCADE_CARP_BASE_PANEL(0); },
     .window = WINDOW_CROSS_LUCKY_CARP},
    {BUTTON_CALL_GODHERO, &F::callGodHero, GROUP_CALL_GODHERO},
    {BUTTON_PAPER_TALK, &F::papertalk, GROUP_PAPER_TALK},
};

// Daily reward, online gift and birthday gift each send a request and name the window that goes
// with it; the other rows have just a target. WINDOW_GIFT is written with its namespace because
// OthersType is not among the using directives above.
constexpr FaceEntry REWARDS[] = {
    {.name = BUTTON_DAYREWARD,
     .shownBy = &F::dayReward,
     .asks = [] { BonusCGMessage::CG_DAILY_BONUS_PANEL(); },
     .window = WINDOW_DAILYREWARD},
    {BUTTON_TIMEREWARD, &F::timeReward, WINDOW_HOURREWARD},
    {.name = BUTTON_ONLINE_GIFT,
     .shownBy = &F::onlineGift,
     .asks = [] { OlgiftCGMessage::CG_OLGIFT_PANEL(); },
     .window = WINDOW_ZAI_XIAN_HAO_LI},
    {BUTTON_KEEPLOGIN, &F::keepLoginReward, WINDOW_KEEP_LOGIN},
    {BUTTON_GIFTPACKET, &F::giftPacket, OthersType::WINDOW_GIFT},
    {BUTTON_LVGIFTPACKET, &F::lvGiftPacket, GROUP_LVGIFT},
    {BUTTON_LEVEL_FUND, &F::levelfund, WINDOW_LEVEL_FUNDS},
    {BUTTON_ZHANLING, &F::zhanling, GROUP_ZHANLING},
    {BUTTON_RESOURCE_YUE_XIANG, &F::quickYueXiangHaoli, WINDOW_YUE_XIANG_HAO_LI},
    {"btn_new_yue_xiang", &F::newQuickYueXiangHaoli, WINDOW_NEW_YUE_XIANG_HAO_LI},
    {BUTTON_RESOURCE_WEEKLY_CARD, &F::quickWeeklyCard, WINDOW_WEEKLY_CARD},
    {BUTTON_SHIJIEREWARD, &F::shijieReward, WINDOW_SHI_JIE_JIANG_LI},
    {BUTTON_RESOURCE_PRAY_FOR_BLESS, &F::quickPrayForBlessin, WINDOW_PRAY_FOR_BLESSIN},
    {"btn_jueweiReward", &F::jueweiReward, WINDOW_JUEWEI_REWARD},
    {BUTTON_FIRSTVERY, &F::firstVery, WINDOW_FIRST_VERY},
    {BUTTON_PREMIUMDIAMOND, &F::premiumDiamond, WINDOW_PREMIUM_DIAMOND},
    {.name = BTN_BIRTHDAY,
     .shownBy = &F::vip_birthday_open,
     .asks = [] { VipbirthdaygiftCGMessage::CG_VIP_BIRTHDAY_INFO(); },
     .window = WINDOW_BIRHDAY_GIFT},
    {BTN_GUESTRETURN, &F::guestReturn, WINDOW_GUEST_RETURN},
    {BUTTON_PLAYER_RETURNED, &F::quickPlayerReturned, GROUP_PLAYER_RETURNED},
    {BUTTON_ZHUSHOU, &F::zhushou_open, WINDOW_REWARD_ZHUSHOU},
};

// Plain rows without requests. The target field takes screens as well as windows and groups, as
// IOS_TAKE_SCREEN shows. Each of these targets is still passed to JumpManager, with an empty
// request.
constexpr FaceEntry SHOPS[] = {
    {BUTTON_TAKE, &F::take, IOS_TAKE_SCREEN},
    {BUTTON_SHOP, &F::goldshop_top, GROUP_SHOP},
    {BUTTON_GOLDSHOP, &F::goldshop, WINDOW_GOLDSHOP},
    {BUTTON_ZHIGOU, &F::zhigouOpen, WINDOW_ZHIGOU_SHOP},
    {BUTTON_MARKET, &F::quickMarket, WINDOW_MARKET},
    {BUTTON_COMMERCE, &F::open_commerce, GROUP_COMMERCE},
    {BUTTON_PEDDLER, &F::quickPeddler, GROUP_PEDDLER},
    {BUTTON_ORDERS, &F::junlingshop, WINDOW_MILITARY_ORDER},
    {BUTTON_SACRIFICE, &F::quickSacrifice, WINDOW_SACRIFICE},
    {BUTTON_WASH, &F::quickWash, WINDOW_WASH},
};

// BUTTON_KUGONG runs the same function as BUTTON_SLAVE in MORE but is shown by tipSlave instead of
// slave, so the two can appear independently. WINDOW_JUN_ZI is also the target of BUTTON_SITUATION
// in REALM and is therefore registered twice; both rows have no request, so their order makes no
// difference. If one of them gets a request, the other needs the same.
constexpr FaceEntry TASKS[] = {
    {BUTTON_DAILY_ACTIVITY, &F::quickOpenDaily, WINDOW_DAILY_SIGN},
    {BUTTON_NEWHAND, &F::newHandTask, GROUP_WEAPON_LEVEL},
    {BUTTON_DAILY_TASK, &F::taskGeren, WINDOW_PERSONAL_MISSION},
    {BUTTON_WEEK_MISSION, &F::weekTask, WINDOW_EVERYWEEK_MISSION},
    {BUTTON_WORLDTASK, &F::worldTaskOpen, WINDOW_WORLD_TASK},
    {BUTTON_TASKDISPACTH, &F::dispatchTask, WINDOW_DISPACHE_TASK},
    {BUTTON_JUNZI, &F::quickJunzi, WINDOW_JUN_ZI},
    {BUTTON_KILL_PLAYER, &F::quickKillChest, WINDOW_PLAYER_KILLING},
    {BUTTON_RANDOM_EVENT, &F::randomEvent, WINDOW_RANDOM_EVENT},
    {BUTTON_HALL_OF_HONOR, &F::hallofhonor, WINDOW_HALL_OF_HONOR},
    {BUTTON_FEATS, &F::medalOpen, WINDOW_MEDAL},
    {BUTTON_DINNER, &F::quickDinner, WINDOW_DINNER},
    {BUTTON_AUTOASSIST, &F::autoAssist, WINDOW_AUTOASSIST_SET},
    {.name = BUTTON_KUGONG, .shownBy = &F::tipSlave, .asks = checkOpenSlaveWindow},
    {BUTTON_ONEKEY_SLAVE, &F::quickOnekeySlave, WINDOW_ONKET_SLAVE},
    {BUTTON_LIEZHUAN, &F::heroVisit, GROUP_VISIT},
    {BUTTON_POST_OFFICE_MENU, &F::postOfficeShine, GROUP_FAMOUSE_HERO},
};

// Guard and horse race ask the server first and name their window beside the request. The arena,
// guoguan and biographies rows lead to whole screens, the others to windows or groups.
constexpr FaceEntry CHALLENGES[] = {
    {BUTTON_ARENA, &F::arenaTip, ARENA_SCREEN},
    {BUTTON_TOWER, &F::tower, GROUP_SHI_LIAN_TA},
    {BUTTON_ZHANXING, &F::quickZhanxing, WINDOW_ZHANXING},
    {BUTTON_EXPEDITION, &F::expedition, GROUP_EXPEDITION},
    {BUTTON_LEGION_COPY, &F::legionCopy, GROUP_LEGION_COPY},
    {BUTTON_FIVEARRAY, &F::fiveElementsArray, GROUP_FIVE_ELEMENTS},
    {BUTTON_BAIZHAN, &F::quickBaijiang, GROUP_BAIZHAN},
    {BUTTON_GUOGUAN, &F::quickGuoguan, MISSION_SCREEN},
    {BUTTON_BIOGRAPHIES, &F::biographies, BIOGRAPHIES_SCREEN},
    {BUTTON_YANWU, &F::openYanwu, WINDOW_YANWU},
    {BUTTON_SHILIAN, &F::countryTribeTrain, GROUP_TRIBE_TRIAL},
    {BUTTON_IMPERIALWAY, &F::imperialWay, WINDOW_IMPERIAL_WAY},
    {.name = BUTTON_GUARD,
     .shownBy = &F::summonGuard,
     .asks = [] { GuardCGMessage::CG_GUARD_PANEL(); },
     .window = WINDOW_SUMMON_GUARD},
    {BUTTON_KILL_DZ, &F::quickKillDZ, GROUP_KILL_DZ},
    {BUTTON_WORLD_BOSS, &F::worldBoss, GROUP_WORLD_BOSS},
    {BUTTON_ARMY, &F::deathArmyOpen, WINDOW_DEATH_ARMY},
    {BUTTON_ANDAO, &F::andaoOpen, GROUP_ANDAO},
    {.name = BUTTON_HORSE_RACE,
     .shownBy = &F::horseRace,
     .asks = [] { HorseraceCGMessage::CG_HORSE_RACE_INTERFACE(); },
     .window = WINDOW_HORSE_SCHEDULE},
    {BUTTON_LANXING, &F::lanxingOpen, WINDOW_LANXING},
};

// Three kinds of row are mixed here. Most have a target only. Salary, country building and fang
// liang have a request together with its window. Activity, fengdi, booty and mourning have a
// function or request alone, so there is no window under which JumpManager could find them.
constexpr FaceEntry REALM[] = {
    {.name = BUTTON_ACTIVITY, .shownBy = &F::activity, .asks = showCountryActivities},
    {BUTTON_NOTE, &F::quickNote, WINDOW_COUNTRY_NOTICE},
    {.name = BUTTON_SALARY,
     .shownBy = &F::salary,
     .asks = [] { OfficialCGMessage::CG_OFFICIAL_SALARIES_PANEL(); },
     .window = WINDOW_OFFICIAL_SALARY},
    {BUTTON_COUNTRYREWARD, &F::openCountryAward, GROUP_REWARD},
    {BUTTON_KING_PRIZE, &F::openCountryPrize, WINDOW_COUNTRY_PRIZE},
    {BUTTON_JITUAN, &F::jituan, WINDOW_BLOC},
    {BUTTON_TRIBE, &F::tribeWar, WINDOW_WAR},
    {BUTTON_COUNTRYWAR, &F::countryWar, GROUP_COUNTRYWAR},
    {BUTTON_DONGYUA, &F::dongyuanOpen, WINDOW_GUOZHAN_DONGYUAN},
    {BUTTON_RESEARCH, &F::countryResearch, WINDOW_COUNTRY_TECHNOLOGY},
    {.name = BUTTON_COUNTRY_BUILDING,
     .shownBy = &F::countryBuilding,
     .asks = [] { CountrybuildingCGMessage::CG_COUNTRY_BUILDING_DONATE_PANEL(); },
     .window = WINDOW_COUNTRYBUILDING_DONATE},
    {BUTTON_COUNTRYCOPY, &F::quickCountryCopy, GROUP_COUNTRY_TASK_COPY},
    {BUTTON_COUNTRYCOPYREWARD, &F::coutryFenpei, WINDOW_COUNTRY_REWARD_DISTRIBUTE},
    {BUTTON_COUNTRY_JZCB, &F::wangchaoJunzi, WINDOW_JUNZI_REWARD},
    {BUTTON_COUNTRY_WCFB, &F::fubenBtn, WINDOW_WANGCHAO_COPY},
    {BUTTON_WANGCHAO_RANK, &F::openWangchao, WINDOW_WANGCHAO},
    {BUTTON_SITUATION, &F::situation, WINDOW_JUN_ZI},
    {.name = BUTTON_FENGDI, .shownBy = &F::fengDiReward, .asks = showOwnFief},
    {BUTTON_GUOYUN, &F::guoyun, WINDOW_GUOYUN},
    {BUTTON_NATIONAL_TREASURE, &F::nationalTreasure, GROUP_NATIONAL_TREASURE},
    {BUTTON_LIANG_CANG, &F::liangcang, GROUP_LIANG_CANG},
    {.name = BUTTON_FANG_LIANG,
     .shownBy = &F::guowangfangliang,
     .asks = [] { GranaryCGMessage::CG_GRANARY_KING_DISTRIBUTE_PANEL(); },
     .window = WINDOW_GUO_WANG_LIANG},
    {BUTTON_SHI_EN, &F::shien, WINDOW_SHI_EN},
    {BUTTON_SHARP_WEAPON, &F::weaponTech, GROUP_SUPERIORWEAPON},
    {BUTTON_WEAPON_RESEARCH, &F::sharpReward, WINDOW_SUPERIORWEAPON_COLLECT},
    {.name = BUTTON_BOOTY, .shownBy = &F::booty, .asks = [] { ConquercityCGMessage::CG_CONQUER_BOOTY(); }},
    {.name = BUTTON_MOURNING,
     .shownBy = &F::mourning,
     .asks = [] { ConquercityCGMessage::CG_BROWSE_RUIN(); }},
    {BUTTON_XIANGONG, &F::xiangongOpen, WINDOW_XIANGONG_RANK},
};

// Every row with a request or function here is without a window, so leadThereToo passes over it.
// The expedition row has to be like this: showExpedition picks among a screen and several groups,
// and no single target would be right for all states.
constexpr FaceEntry FRONTIER[] = {
    {BUTTON_CROSS_BATTLE, &F::crossBattle, CROSS_WORLD_SCREEN},
    {.name = BUTTON_CROSS_ARENA,
     .shownBy = &F::openCrossArena,
     .asks = [] { CrossarenaclientCGMessage::CG_CROSS_ARENA(0); }},
    {.name = BUTTON_CROSS_SUPREME,
     .shownBy = &F::openCrossSupreme,
     .asks = [] { CrosssupremeclientCGMessage::CG_CROSS_SUPREME_SCHEDULE(); }},
    {BUTTON_CROSS_TEAM, &F::crossTeam, GROUP_CROSS_CTB},
    {BUTTON_CROSS_COUNTRY_TASK, &F::crossCountryTask, GROUP_CROSS_COUNTRY_TASK},
    {.name = BUTTON_CROSS_WORLD_FARARMY, .shownBy = &F::crossWorldFarArmy, .asks = showExpedition},
    {BUTTON_CROSS_RESOURCE_BATTLE, &F::resourceBattle, RESOURCE_WORLD_SCREEN},
    {BUTTON_RESOURCE_TEAM_WAR, &F::resourceTeamWar, GROUP_TEAMWAR},
    {.name = BUTTON_CROSS_TRAINING,
     .shownBy = &F::crossTraining,
     .asks = [] { CrosstrainingCGMessage::CG_CROSS_TRAINING_PANEL(true); }},
    {BUTTON_RANK_RACE, &F::rankRace, RANKRACE_SCREEN},
    {BUTTON_CROSS_ALLIANCE, &F::crossAllianceOpen, GROUP_CROSSALLIANCE},
    {BUTTON_CROSS_TOURNAMENT, &F::crossTournamentOpen, CROSS_TOURNAMENT_SCREEN},
    {BUTTON_CROSS_TOURNAMENT_SHOW, &F::crossTournamentShow, WINDOW_TOURNAMENT_TOPEIGHT},
    {.name = BUTTON_CROSS_JIUDING_WAR,
     .shownBy = &F::crossJiuding,
     .asks = [] { CrossjiudingCGMessage::CG_CROSS_JIUDING_ENTER(); }},
    {BUTTON_DREAMLAND, &F::dreamland, DREAMLAND_SCREEN},
    {BUTTON_JIELIANGDAO, &F::jieliangdao, WINDOW_JIE_LIANG_ROAD},
};

// Calls to arms come first, because they are also visible on the world map. Entries with long submenus are
// farthest from the edge.
constexpr FaceEntry TOP[] = {
    {BUTTON_OFFICAL, &F::officalToken, WINDOW_OFFICALTOKEN},
    {BUTTON_PERSONTOKEN, &F::personalToken, WINDOW_PERSONTOKEN},
    {.name = "btn_realm", .below = REALM},
    {.name = BUTTON_CHALLENGE, .below = CHALLENGES},
    {.name = "btn_activities", .below = ACTIVITIES},
    {.name = BUTTON_WELFARE, .below = REWARDS},
    {.name = BUTTON_TASKS, .below = TASKS},
    {.name = "btn_frontier", .below = FRONTIER},
    {.name = "btn_shops", .below = SHOPS},
};

// The variable exists for its initialiser, which runs once during static initialisation. TOP and
// its submenus are constexpr and therefore ready by then. The order relative to dynamic
// initialisers in other source files is not fixed, so askFor must not depend on a global that one
// of them sets up. The requests themselves are only handed over here, not sent.
const bool leadThereToo = [] {
  // Looks one level down. A row of TOP without a submenu, such as BUTTON_OFFICAL, has an empty
  // range and adds nothing, even though it has a window itself. Inside a submenu, rows without a
  // window are skipped, because the window is the key for the request.
  for (const FaceEntry& menu : TOP)
    for (const FaceEntry& entry : menu.below)
      if (entry.window) JumpManager::askFor(entry.window, entry.asks);
  // The value has no meaning; the lambda returns something so that it can initialise a variable.
  return true;
}();

}  // namespace

// Has external linkage, unlike the helpers above, and serves as the action of BUTTON_ACTIVITY in
// REALM, which can name it before this definition because it is declared earlier.
void showCountryActivities() {
  // The flag is read at each call, so the choice follows the current state. It is the same flag
  // that shows BUTTON_WANGCHAO_RANK: while that button is available, this opens
  // WINDOW_TASK_BUILD_COUNTRY, otherwise WINDOW_COUNTRY.
  WindowManager::showWindow(F::instance().openWangchao ? WINDOW_TASK_BUILD_COUNTRY : WINDOW_COUNTRY);
}

// The spans do not own or copy anything. They stay valid for the whole run because the tables have
// static storage, and their length follows from the arrays, so adding a row changes nothing here.
// The submenus have no span of their own and are reached through the below field of their parent
// row.
const std::span<const FaceEntry> MAIN_ENTRIES = MAIN, TOP_ENTRIES = TOP, RIGHT_BOTTOM_ENTRIES = RIGHT_BOTTOM,
                                 LEFT_BOTTOM_ENTRIES = LEFT_BOTTOM, KAKAO_ENTRIES = KAKAO;

}  // namespace game
