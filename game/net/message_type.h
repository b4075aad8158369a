#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The messages of the game server: CG_ goes to the server, GC_ comes from it. Names and numbers are the
// server's.
namespace MessageType {

// Payment receipt verification (451, 452) and the security challenge, in which the player picks one of
// several offered answers (453, 454).
inline constexpr i16 CG_PLATFORM_RECIEPT_VERIFY = 451, GC_PLATFORM_RECIEPT_VERIFY_RESULT = 452,
                     GC_LOCAL_STRVERIFY = 453, CG_LOCAL_STRVERIFY_RESULT = 454;

// Common messages: administrator command, system messages and notices, waiting indicator, ping, handshake,
// option dialogs, joining a battle, consume confirmation, pop-up notices, web addresses, alert boxes,
// system constants, help texts, access token, recharge information of other payment channels,
// advertisements.
inline constexpr i16 CG_ADMIN_COMMAND = 501, GC_SYSTEM_MESSAGE = 502, GC_WAITING_START = 503,
                     GC_WAITING_OVER = 504, GC_COMMON_ROLE_EFFECT = 505, GC_COMMON_CHARGE = 506,
                     GC_PING = 507, CG_PING = 508, GC_SYSTEM_NOTICE = 509, CG_HANDSHAKE = 510,
                     GC_HANDSHAKE = 511, GC_SHOW_OPTION_DLG = 512, CG_SELECT_OPTION = 513,
                     GC_COMMON_ASK_AND_ANSWER_URL = 514, CG_JOIN_BATTLE = 515, CG_REQUEST_CONSUME = 516,
                     CG_CONFIRM_CONSUME = 517, GC_CONSUME_COST = 518, CG_POP_MESSAGE = 519,
                     GC_POP_MESSAGE = 520, CG_REQUEST_WEBURL = 521, GC_WEBURL_RESPONSE = 522,
                     GC_ALERT_BOX = 523, GC_SYS_CONST = 524, CG_ALERT_BOX_CLICK = 525, CG_GET_HELP_INFO = 526,
                     GC_GET_HELP_INFO = 527, CG_HANDSHAKE2 = 528, GC_PLAYER_VERY_INFO = 529,
                     CG_REQUEST_TOKEN = 530, GC_REQUEST_TOKEN = 531, GC_THIRD_CHARGE_INFO = 532,
                     CG_AD_MESSAGE = 533, GC_AD_MESSAGE = 534, CG_POP_MESSAGE_NEW = 535,
                     GC_POP_MESSAGE_NEW = 536, CG_AD_MESSAGE_NEW = 537, GC_AD_MESSAGE_NEW = 538;

// Test login.
inline constexpr i16 CG_TEST_PLAYER_LOGIN = 851;

// Login, role list and role creation, entering the game and its scene, names, account queries, quick
// (guest) accounts and their binding, push token, device report, passport id, identity verification,
// account deletion.
inline constexpr i16 CG_PLAYER_LOGIN = 1201, CG_PLAYER_COOKIE_LOGIN = 1202, GC_LOGIN_SUCCESS = 1203,
                     CG_SELECT_ROLE = 1204, CG_CHANGE_NAME = 1205, GC_CHANGE_NAME = 1206, GC_ROLE_LIST = 1207,
                     CG_CREATE_ROLE = 1208, CG_ROLE_ENTER = 1209, CG_LOGIN_GET_NAME = 1210,
                     GC_LOGIN_GET_NAME = 1211, GC_RECOMMEND_COUNTRY = 1212, CG_INITROLE_TEMPLATE = 1213,
                     GC_INITROLE_TEMPLATE = 1214, CG_MAINCITY_INFO = 1215, GC_MAINCITY_INFO = 1216,
                     GC_SCENE_INFO = 1217, CG_ENTER_SCENE = 1218, CG_ENTER_GAME = 1219, GC_ENTER_GAME = 1220,
                     GC_ENTER_SCENE = 1221, GC_FAILED_MSG = 1222, GC_NOTIFY_EXCEPTION = 1223,
                     CG_PLAYER_CHARGE_DIAMOND = 1224, GC_PLAYER_CHARGE_DIAMOND = 1225,
                     CG_PLAYER_QUERY_ACCOUNT = 1226, GC_PLAYER_QUERY_ACCOUNT = 1227,
                     CG_COMMON_PLAYER_LOGIN = 1228, CG_PUBLIC_PLAYER_LOGIN = 1229, CG_APPCHARGE_KINDS = 1230,
                     GC_OPEN_WEB_WINDOW = 1231, CG_GET_UNUSED_QUICKER = 1232,
                     GC_GET_UNUSED_QUICKER_RESULT = 1233, CG_QUICKER_CREATE = 1234,
                     GC_QUICKER_CREATE_RESULT = 1235, CG_QUICKER_BAND = 1236, CG_QUICKER_BIND = 1237,
                     GC_LOGIN_FAILED = 1238, GC_QUICKER_BIND_RESULT = 1239, CG_IOS_PUSH_TOKEN = 1240,
                     GC_CREATE_ROLE_RESULT = 1241, CG_REQUEST_VIP_PRIORITIES = 1242, GC_VIP_PRIORITIES = 1243,
                     CG_REPORT_DEVICE = 1244, CG_THIRD_PLATFORM_SID_CHECK = 1245, CG_PLAYER_LOGIN_V2 = 1246,
                     GC_FORBID_CHARGE_CURRENCY_TYPE = 1247, CG_LOGIN_BRAND_NEW = 1248, CG_USER_INFO = 1249,
                     GC_USER_INFO = 1250, CG_CREATE_ROLE_AUTO = 1251, GC_CREATE_ROLE_AUTO_RESULT = 1252,
                     CG_PASSPORTID = 1253, GC_PASSPORTID = 1254, CG_ID_VERIFICATION = 1255,
                     GC_ID_VERIFICATION = 1256, CG_DELETE_USER = 1257, CG_UNDELETE_USER = 1258,
                     GC_UNDELETE_USER = 1259;

// The player character: entering home, property changes, recharge and VIP panels, the master and slave
// dialogs, tormenting and giving up slaves, the play-time limit, sort lists, links, function opening,
// buildings, cooldowns, guides, token buying, gifts, level-up, character details.
inline constexpr i16 CG_ENTER_HOME = 1551, GC_PROPERTY_CHANGED_NUMBER = 1552,
                     GC_PROPERTY_CHANGED_STRING = 1553, CG_SHOW_CHARGE_PANEL = 1554,
                     GC_SHOW_CHARGE_PANEL = 1555, CG_VIP_INFO = 1556, GC_VIP_INFO = 1557,
                     GC_VIP_CONFIG = 1558, CG_SHOW_SLAVE_DLG = 1559, GC_SHOW_SLAVE_DLG = 1560,
                     CG_SHOW_MASTER = 1561, GC_SHOW_MASTER = 1562, CG_SHOW_SLAVE = 1563, GC_SHOW_SLAVE = 1564,
                     CG_SLAVE_TORMENT = 1565, GC_SLAVE_TORMENT = 1566, CG_GIVE_UP_SLAVE = 1567,
                     GC_GET_OPENED_FUNC_LIST = 1568, GC_WALLOW_OPEN_PANEL = 1569, CG_WALLOW_ADD_INFO = 1570,
                     GC_WALLOW_ADD_INFO_RESULT = 1571, CG_SET_CONSUME_CONFIRM = 1572, CG_GET_SORT_LIST = 1573,
                     GC_ARENALEVEL_SORT_LIST = 1574, GC_DEVELOPMENT_SORT_LIST = 1575,
                     GC_PRESTIGE_SORT_LIST = 1576, GC_SW_SORT_LIST = 1577, GC_UPDATE_TW_LINK = 1578,
                     CG_CLICK_TW_LINK = 1579, GC_INVITE_COMMENT = 1580, GC_CHARACTER_DETAIL_INFO = 1581,
                     CG_OPEN_STRENGTHEN = 1583, GC_STRENGTHEN_UPDATE = 1584, CG_QUERY_OTHER_ROLE_INFO = 1585,
                     GC_OTHER_ROLE_INFO = 1586, CG_UPGRADE_BUILDING = 1587, GC_UPGRADE_BUILDING = 1588,
                     CG_KILL_CD_TIME = 1589, CG_ADD_CD = 1590, CG_SEL_TOUR_GUIDE = 1591,
                     CG_SHOW_FIRST_LOGIN_GUIDE = 1592, CG_OCCUPY_HOME = 1593, GC_SHOW_GUIDE = 1594,
                     CG_SHOW_TOUR_GUIDE = 1595, GC_SHOW_TOUR_GUIDE = 1596, CG_CHECK_BUY_TOKEN_PRICE = 1597,
                     GC_CHECK_BUY_TOKEN_PRICE = 1598, CG_BUY_TOKEN = 1599, CG_GIFT_OPEN = 1600,
                     GC_GIFT_NEXT = 1601, GC_GIFT_RECEIVE_SUCCESS = 1602, GC_OPEN_FUNC_LIST = 1603,
                     GC_OPEN_NEW_FUNC_LIST = 1604, GC_LEVEL_UP = 1605, GC_CONDITION_CHAR_FUNC_STATES = 1606,
                     GC_CLOSE_FUNC_LIST = 1607, GC_FUNC_INTENTION_EXTRA_INFO = 1608, CG_LOGIN_CHANNEL = 1609,
                     GC_LOGIN_BUILDINGS_STATES = 1610;

// Heroes: hero list and details, hiring and dismissing, tavern recruiting, banquets, hero enhancement and
// extra properties, waiting heroes, awakening, civil heroes, reincarnation, talents, hallowing.
inline constexpr i16 GC_HERO_INFO = 1901, GC_HERO_LIST = 1902, CG_HIRE_HERO = 1903, CG_FIRE_HERO = 1904,
                     CG_SHOW_HERO_MANAGE_PANEL = 1905, GC_SHOW_HERO_MANAGE_PANEL = 1906,
                     CG_SHOW_HERO_INFO_ON_MANAGE_PANEL = 1907, GC_SHOW_HERO_INFO_ON_MANAGE_PANEL = 1908,
                     CG_SHOW_HIREABLE_HERO_MANAGE_PANEL = 1909, GC_SHOW_HIREABLE_HERO_MANAGE_PANEL = 1910,
                     CG_HERO_EQUIP_INFO = 1911, GC_HERO_EQUIP_INFO = 1912, CG_RECURIT_HERO = 1913,
                     CG_REQUEST_TAVERN_HERO_LIST = 1914, GC_TAVERN_CIVIL_HERO_LIST = 1915,
                     GC_TAVERN_HERO_UPDATE = 1916, GC_TAVERN_MILITARY_HERO_LIST = 1917, GC_HERO_ADD = 1918,
                     CG_REQUEST_ALL_RAID_HERO_NAME_LIST = 1919, GC_ALL_RAID_HERO_NAME_LIST = 1920,
                     CG_REQUEST_BANQUET_INFO = 1921, CG_START_BANQUET = 1922, GC_BANQUET_INFO = 1923,
                     GC_BANQUET_RESULT = 1924, GC_HERO_DELETE = 1925, GC_STOP_MOVE = 1926,
                     CG_STOP_MOVE = 1927, CG_SPEED_RECRUIT = 1928, CG_START_RECRUIT = 1929,
                     CG_STOP_RECRUIT = 1930, CG_USEGOLD_SPEED_RECRUIT = 1931, GC_SPEED_RECRUIT = 1932,
                     GC_HERO_OPEN_FUNC = 1933, CG_HERO_ENHANCE_PANEL = 1934, GC_HERO_ENHANCE_PANEL = 1935,
                     CG_START_HERO_ENHANCE = 1936, GC_HERO_ENHANCE_PROP = 1937,
                     CG_HERO_ENHANCE_CONFIRM = 1938, CG_HERO_ENHANCE_CANCEL = 1939,
                     CG_CLEAN_EXTRA_PROP = 1940, GC_CLEAN_EXTRA_PROP = 1941,
                     CG_CLEAN_EXTRA_PROP_CONFIRM = 1942, GC_HERO_ENHANCE_RESULT = 1943,
                     GC_TAVERN_SPECIAL_HERO_LIST = 1944, CG_HERO_UNLOCK = 1945, GC_HERO_UNLOCK = 1946,
                     GC_WAITING_HERO_ADD = 1947, GC_WAITING_HERO_LIST = 1948,
                     GC_OPEN_WAITING_HERO_SLOT_COST = 1949, CG_SWAP_HEROS_STATE = 1950, CG_WAKE_HERO = 1951,
                     GC_HERO_UPDATE = 1952, CG_WAKE_COMMON_HERO = 1953, CG_BROKE_HERO = 1954,
                     CG_HERO_ENHANCE_BATCH = 1955, CG_CIVIL_BIND_HERO = 1956, CG_CIVIL_WAKE = 1957,
                     GC_HERO_ADD_POP = 1958, CG_CIVIL_UNLOCK = 1959, CG_REINCARNATE_HERO = 1960,
                     GC_HERO_REINCARNATED_SUCCESS_PANEL = 1961, CG_REQUEST_TAVERN_HERO_LIST_NEW = 1962,
                     GC_TAVERN_MILITARY_HERO_LIST_NEW = 1963, GC_TAVERN_SPECIAL_HERO_LIST_NEW = 1964,
                     CG_TALENT_MARRY = 1965, CG_TALENT_DIVORCE = 1966, CG_HERO_REMOVE_TARGET = 1967,
                     CG_TALENT_ASSIST = 1968, CG_TALENT_ASSIST_CANCEL = 1969, CG_HALLOWED_HERO = 1970,
                     GC_HERO_HALLOWED_SUCCESS_PANEL = 1971, CG_REQUEST_SHOW_TAVERN_MILITARY_HERO = 1972,
                     GC_SHOW_TAVERN_MILITARY_HERO = 1973, CG_REQUEST_TAVERN_HERO_LIST_BY_ITEM = 1974,
                     CG_SHOW_WAITING_HERO_INFO = 1975, GC_SHOW_WAITING_HERO_INFO = 1976,
                     CG_CHANGE_MAN_ZHUANG_TYPE = 1977, GC_MAN_ZHUANG_TYPE = 1978;

// Chat: channels, messages, player information, history, reports.
inline constexpr i16 GC_CHAT_CHANNEL_LIST = 2251, CG_CHAT_CHANNEL_CHANGE = 2252, CG_CHAT_MSG = 2253,
                     GC_CHAT_MSG = 2254, CG_REQUEST_CHAT_PLAYER_INFO = 2255,
                     GC_CHAT_PLAYER_INFO_RESULT = 2256, GC_CHAT_HISTORY = 2257, CG_USER_TIP_OFFS = 2258;

// Scenes and raids: scene lists, city and farm scene dialogs, raid and raid chapter information,
// reinforcements.
inline constexpr i16 CG_SHOW_SCENE_LIST = 2601, GC_SHOW_SCENE_LIST = 2602, CG_CLICK_SCENE = 2603,
                     GC_SHOW_CITY_SCENE_DLG = 2604, CG_CLICK_SCENE_FUNC = 2605, CG_ENTRY_SCENE = 2606,
                     GC_SEASON_INFO = 2607, GC_SHOW_FARM_SCENE_DLG = 2608, CG_REQUEST_RAID_INFO = 2609,
                     GC_RAID_INFO = 2610, CG_REQUEST_RAID_CHAPTER_INFO = 2611, GC_RAID_CHAPTER_INFO = 2612,
                     CG_JOIN_RAID = 2613, GC_CALL_REINFORCE = 2614, CG_CALL_REINFORCE = 2615;

// Items and the bag: item updates, moving, splitting and tidying, using and selling, equipment enhancement,
// bag pages, freezing, chests, washing, gems, suits, locks, optional boxes.
inline constexpr i16 GC_ITEM_UPDATE = 2951, CG_DROP_ITEM = 2952, CG_MOVE_ITEM = 2953, CG_REQ_BAGINFO = 2954,
                     CG_SPLIT_ITEM = 2955, CG_TIDY_BAG = 2956, GC_RESET_CAPACITY = 2957, GC_SWAP_ITEM = 2958,
                     GC_BAG_UPDATE = 2959, GC_MOVE_ITEM = 2960, GC_REMOVE_ITEM = 2961, CG_USE_ITEM = 2962,
                     CG_REQ_ITEM_INFO = 2963, GC_RES_ITEM_INFO = 2964, GC_ITEM_START_CD = 2965,
                     GC_SWITCH_EQUIP = 2966, CG_SHOW_EQUIP_ENHANCE_PANEL = 2967,
                     GC_SHOW_EQUIP_ENHANCE_PANEL = 2968, CG_EQUIP_ENHANCE_INFO = 2969,
                     GC_EQUIP_ENHANCE_INFO = 2970, CG_LEVEL_UP_EQUIP = 2971, CG_LEVEL_DOWN_EQUIP = 2972,
                     CG_OPEN_BAG_PAGE_COST = 2973, GC_OPEN_BAG_PAGE_COST = 2974, CG_OPEN_BAG_PAGE = 2975,
                     CG_SELL_ITEM = 2976, CG_ITEM_FREEZE = 2977, CG_ITEM_CANCEl_FREEZE = 2978,
                     CG_MEDAL_SYNTHETIC = 2979, GC_OPEN_LOTTERY = 2980, GC_LEVEL_UP_EQUIP = 2981,
                     GC_SHOW_OPEN_CHEST_RESULT = 2982, GC_PRIMBAG_FULL = 2983, CG_OPEN_CAPACITY = 2984,
                     CG_BUY_BACK_ITEM = 2985, CG_USE_TRAINITEM = 2986, CG_WASH_FREE = 2987,
                     CG_WASH_GOLD = 2988, CG_WASH_UPDATE = 2989, GC_WASH_UPDATE = 2990,
                     CG_RECOVE_ITEM_SKILL = 2991, CG_GEM_COMPOUND = 2992, CG_GEM_INLAY = 2993,
                     CG_GEM_TEARDOWN = 2994, CG_GEM_DESC = 2995, CG_GEM_INFO = 2996, GC_GEM_DESC = 2997,
                     GC_GEM_INFO = 2998, GC_BAG_UPDATE_EXT = 2999, CG_SUIT_INFO = 3000,
                     CG_COMPILE_SUIT = 3001, GC_MOVE_ITEMS = 3002, GC_SUIT_INFO = 3003,
                     CG_USE_ITEM_TIMES = 3004, GC_SWAP_ITEM_EXT = 3005, GC_MOVE_ITEMS_EXT = 3006,
                     CG_QUICK_BATCH_SWAP_ITEMS = 3007, CG_EQUIP_LOCK_OPERATE = 3008,
                     GC_EQUIP_LOCK_STATUS = 3009, CG_OPEN_TERASURE_BOX = 3010, CG_ADORN_LOCK_OPERATE = 3011,
                     CG_USE_CAPACITY_PROP = 3012, GC_EXTAND_CAPATITY_RETURN_INFO = 3013,
                     CG_QUICK_BATCH_SWAP_ITEMS_NEW = 3014, GC_OPEN_OPTIONAL_BOX_DETAIL = 3015,
                     CG_GET_OPTIONAL_BOX = 3016, GC_GET_OPTIONAL_BOX = 3017, CG_OPEN_OPTIONAL_BOX = 3018,
                     GC_BAG_UPDATE_V2 = 3019, CG_CIMELIA_LOCK_OPERATE = 3020, CG_SHOP_SUIT_SHOW_PANEL = 3021,
                     CG_SUIT_SHOW_PANEL = 3022, GC_SHOP_SUIT_SHOW_PANEL = 3023, GC_SUIT_SHOW_PANEL = 3024,
                     CG_GET_OPTIONAL_BOX_BATCH = 3025, CG_OPEN_OPTIONAL_BOX_BATCH = 3026,
                     GC_GET_OPTIONAL_BOX_BATCH = 3027, GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH = 3028,
                     CG_BROWSE_OPTIONAL_BOX = 3029, GC_BROWSE_OPTIONAL_BOX = 3030;

// Quests: quest list, finishing, bonus.
inline constexpr i16 CG_RECEIVE_QUEST_BONUS = 3301, CG_REQUEST_QUEST_LIST = 3302,
                     GC_QUEST_BONUS_RECEIVE_SUCCESS = 3303, GC_QUEST_FINISH = 3304, GC_QUEST_LIST = 3305;

// The client log.
inline constexpr i16 CG_CLIENT_LOG = 3651;

// Mission stages and mission teams: enemy records, team creation and attacks, mission bonus and drops,
// legion mission state.
inline constexpr i16 CG_ENTER_MISSION_STAGE = 4001, GC_ENTER_MISSION_STAGE = 4002,
                     CG_SHOW_ENEMY_RECORD = 4003, GC_SHOW_ENEMY_RECORD = 4004, CG_ATTACK_ENEMY = 4005,
                     CG_SHOW_TEAM_PANEL = 4006, GC_SHOW_TEAM_PANEL = 4007, CG_CREATE_TEAM = 4008,
                     CG_JOIN_TEAM = 4009, CG_EXIT_TEAM = 4010, CG_OPERATE_TEAM_MEMBER = 4011,
                     GC_TEAM_UPDATE = 4012, CG_TEAM_ATTACK_ENEMY = 4013, GC_TEAM_ATTACK_ENEMY = 4014,
                     CG_GET_MISSION_BONUS = 4015, GC_GET_MISSION_BONUS = 4016,
                     CG_CHECK_FORCE_ATTACK_PRICE = 4017, GC_CHECK_FORCE_ATTACK_PRICE = 4018,
                     CG_FORCE_ATTACK_ENEMY = 4019, CG_SHOW_MISSION_TARGET_PANEL = 4020,
                     GC_SHOW_MISSION_TARGET_PANEL = 4021, CG_QUERY_MISSION_DROP = 4022,
                     CG_PICK_MISSION_DROP = 4023, GC_MISSION_DROP_LIST = 4024, GC_LEGION_MISSION_STATE = 4025;

// Hero arrays: array panel, moving heroes, default array, commander.
inline constexpr i16 CG_SHOW_ARRAY_PANEL = 4054, GC_SHOW_ARRAY_PANEL = 4055, CG_MOVE_HERO_IN_ARRAY = 4056,
                     CG_SET_DEFAULT_ARRAY = 4057, CG_SET_ARRAY_COMMANDER = 4058;

// Prizes and daily bonus: platform, user, time and continuous prizes, daily bonus, king rewards, Tencent
// prizes, WeChat notice prizes.
inline constexpr i16 CG_PRIZE_PLATFORM_LIST = 4404, GC_PRIZE_PLATFORM_LIST = 4405,
                     CG_PRIZE_PLATFORM_GET = 4406, GC_PRIZE_PLATFORM_GET_SUCCESS = 4407,
                     CG_PRIZE_USER_LIST = 4408, GC_PRIZE_USER_LIST = 4409, CG_PRIZE_USER_GET = 4410,
                     GC_PRIZE_USER_GET_SUCCESS = 4411, CG_TIME_PRIZE_LIST = 4412, GC_TIME_PRIZE_LIST = 4413,
                     CG_TIME_PRIZE_GET = 4414, GC_TIME_PRIZE_GET_SUCCESS = 4415, CG_CONTINUOUSLY_PRIZE = 4416,
                     GC_CONTINUOUSLY_PRIZE = 4417, CG_CONTINUOUSLY_PRIZE_GET = 4418,
                     GC_CONTINUOUSLY_PRIZE_GET_SUCCESS = 4419, CG_REQUEST_DAILY_BONUS = 4420,
                     GC_NOTICE_DAILY_BONUS = 4421, CG_ASK_DAILY_BONUS = 4422, GC_ASK_DAILY_BONUS = 4423,
                     CG_PRIZE_LIST = 4424, GC_PRIZE_LIST = 4425, CG_GET_PRIZE = 4426, GC_GET_PRIZE = 4427,
                     CG_GET_KING_REWARD = 4428, CG_REQUEST_KING_REWARDS = 4429,
                     GC_GET_KING_REWARD_RESULT = 4430, GC_KING_REWARDS = 4431, CG_GET_TENCENT_PRIZE = 4432,
                     CG_GET_TENCENT_PRIZE_LIST = 4433, GC_TENCENT_PRIZE_LIST = 4434,
                     GC_GET_TENCENT_PRIZE_RESULT = 4435, GC_GAIN_BONUS_INFO = 4436,
                     CG_WEIXIN_NOTICE_PRIZE_LIST = 4437, GC_WEIXIN_NOTICE_PRIZE_LIST = 4438,
                     CG_WEIXIN_NOTICE_PRIZE_REWARD = 4439, CG_WEIXIN_NOTICE_PRIZE_PERMIT = 4440,
                     CG_DAILY_BONUS_PANEL = 4441, GC_DAILY_BONUS_PANEL = 4442, CG_ASK_DAILY_BONUS_NEW = 4443,
                     GC_ASK_DAILY_BONUS_NEW = 4444;

// Tooltips for items and hunts.
inline constexpr i16 CG_TOOLTIPS_SHOW = 4754, GC_TOOLTIPS_ITEM_SHOW = 4755, GC_TOOLTIPS_HUNT_SHOW = 4756;

// Game configuration requests and updates.
inline constexpr i16 CG_GAMECONFIG_PLANE = 4807, GC_GAMECONFIG_PLANE = 4808, CG_GAMECONFIG_UPDATE = 4809;

// System activity update.
inline constexpr i16 GC_UPDATE_SYS_ACTIVITY = 4860;

// Battle: starting, choosing and entering battles, waiting queues, hits and timers, rewards and results,
// assault, retreat, single, phantom and automatic battles, reinforcement cooldown, battle tips.
inline constexpr i16 CG_START_BATTLE = 5210, CG_ENTER_BATTLEFIELD = 5211, CG_CHOOSE_BATTLE = 5212,
                     GC_JOIN_WAITQUEUE = 5213, GC_HIT_MESSAGE = 5214, GC_START_TIMER = 5215,
                     GC_ENTER_BATTLEFIELD = 5216, GC_CHOOSE_BATTLE = 5217, GC_BATTLE_REWARD = 5218,
                     GC_BATTLE_RESULT = 5219, GC_BATTLE_FINISH_REWARD = 5220, GC_PLAY_TEAM_WAR_REPORT = 5221,
                     CG_TEST_ATTACK = 5222, CG_LEAVE_BATTLE = 5223, GC_BATTLE_INFO = 5224,
                     CG_AFFIRM_RETREAT_BATTLE = 5225, CG_ASSAULT_CITY = 5226, CG_AFFIRM_ASSAULT_BATTLE = 5227,
                     CG_RETREAT_BATTLE = 5228, CG_SINGLE_BATTLE = 5229, GC_ASSAULT_CITY = 5230,
                     GC_ASSIST_INFO = 5231, GC_REMOVE_WAITQUEUE = 5232, GC_RETREAT_BATTLE = 5233,
                     GC_SINGLE_BATTLE = 5234, CG_PHANTOM_BATTLE = 5235, GC_PHANTOM_BATTLE = 5236,
                     GC_ON_BATTLE = 5237, GC_BATTLE_ROUND_REWARD = 5238, CG_REIN_FORCE_CD = 5239,
                     GC_REIN_FORCE_CD = 5240, CG_HEROBATTLE_DETAILTIPS = 5241,
                     GC_HEROBATTLE_DETAILTIPS = 5242, GC_HEROBATTLE_TIPS = 5243,
                     GC_BATTLEFIELD_QUANTITY = 5244, CG_BATTLE_AUTO = 5245, GC_BATTLE_HERO_AMEND = 5246,
                     CG_PHANTOM_BATTLE_NEW = 5247, GC_START_TIMER_NEW = 5248, CG_CHANGE_RATTAN_ARMOR = 5249,
                     CG_AFFIRM_RETREAT_BATTLE_V2 = 5250, CG_AFFIRM_ASSAULT_BATTLE_V2 = 5251,
                     CG_PHANTOM_MULTY_BATTLE = 5252, CG_AFFIRM_RETREAT_BATTLE_AUTO_V2 = 5253,
                     CG_AFFIRM_ASSAULT_BATTLE_AUTO_V2 = 5254;

// Areas and buildings of the home city: building list and upgrades, speed-up, automatic upgrade, upgrade
// queue, income modes.
inline constexpr i16 CG_ENTER_AREA = 5560, CG_SPEEDUP_UPGRADE_BUILDING = 5561,
                     CG_QUICK_FINISH_BUILDING_UPGRADE = 5562, CG_START_AUTO_UPGRADE = 5563,
                     CG_STOP_AUTO_UPGRADE = 5564, GC_AREA_BUILDING_LIST = 5565, GC_AREA_LIST = 5566,
                     GC_BUILDING_INFO_UPDATE = 5567, GC_BUILDING_UPGRADE_QUEUE = 5568,
                     CG_GET_AREA_LIST = 5569, CG_REQUEST_UPGRADE_QUEUE = 5570,
                     CG_REQUEST_INCOME_MODE_LIST = 5571, CG_CHANGE_INCOME_MODE = 5572,
                     GC_AREA_INCOME_MODE_UPDATE = 5573, GC_INCOME_MODE_LIST = 5574,
                     GC_BUILDING_SPEEDUP = 5575, GC_BUILDING_ADD_CHARACTER_EXP = 5576,
                     GC_AREA_END_TIPS = 5577;

// Training heroes.
inline constexpr i16 CG_END_TRAINING = 5910, CG_START_TRAINING = 5911, GC_UPDATE_TRAIN = 5912,
                     GC_END_ACCOUNT = 5913, GC_TRAIN = 5914, CG_TRAIN = 5915, GC_TRAIN_ADDEXP = 5916;

// Shops: buying, refreshing, cooldowns, the travelling merchant's shop.
inline constexpr i16 CG_BUY_SHOP_ITEM = 6260, GC_SHOP_INFO = 6261, GC_SHOPITEM_UPDATE = 6262,
                     GC_SHOP_UPDATE = 6263, CG_REFRESH_SHOP = 6264, CG_SHOP_INFO = 6265,
                     CG_SHOP_UPDATE = 6266, GC_UPDATE_CD = 6267, CG_CLEAR_CD = 6268,
                     CG_BUY_HUOLANG_ITEM = 6269, CG_REQUEST_HUOLANG_SHOP = 6270,
                     GC_HUOLANG_ITEM_UPDATE = 6271, GC_HUOLANG_SHOP_ITEMS = 6272;

// Palace and official posts: palace attack and applications, officials and salaries, official tokens, daily
// privileges, country announcement.
inline constexpr i16 CG_ATTACK_PALACE = 6610, CG_ENTER_PALACES = 6611, CG_SHOW_PALACE = 6612,
                     GC_ENTER_PALACES = 6613, GC_SHOW_PALACE = 6614, CG_APPLY_PALACE = 6615,
                     CG_GIVEUP_PALACE = 6616, GC_UPDATE_PALACES = 6617, CG_APPLY_LIST = 6618,
                     GC_APPLY_LIST = 6619, CG_AGREE_APPLY = 6620, CG_REFUSE_APPLY = 6621,
                     CG_DELETE_OFFICIAL = 6622, CG_OFFICIAL_LIST = 6623, GC_SALARY = 6624,
                     CG_GET_SALARY = 6625, CG_GIVEUP_OFFICIAL = 6626, GC_OFFICIAL_LIST = 6627,
                     GC_UPDATE_PALACE_STATE = 6628, CG_PUBLISH_OFFICIAL_TOKEN = 6629,
                     CG_RECEIVE_OFFICIAL_TOKEN = 6630, GC_NEW_OFFICIAL_TOKEN = 6631,
                     GC_OFFICIAL_TOKEN_LIST = 6632, GC_OFFICIAL_TOKEN_EXPIRED = 6633,
                     CG_REQUEST_OFFICIAL_TOKEN = 6634, GC_OFFICIAL_TOKEN = 6635,
                     CG_REQ_DAILY_PRIVILEGE = 6636, GC_RESP_DALIY_PRIVILEGE = 6637,
                     CG_REQUEST_COUNTRY_ANNOUNCEMENT = 6638, GC_COUNTRY_ANNOUNCEMENT = 6639,
                     CG_MODIFY_COUNTRY_ANNOUNCEMENT = 6640, CG_OFFICIAL_SALARIES_PANEL = 6641,
                     GC_ENTER_PALACES_NEW = 6642, GC_OFFICIAL_SALARIES_PANEL = 6643, GC_SHOW_OFFICIAL = 6644,
                     CG_ENTER_PALACES_NEW = 6645, CG_SHOW_PALACE_NEW = 6646;

// World map: entering, marches and moves, city, chest and fog updates, provisions, guard refresh time, the
// masked move requests and the move mask, alliance information and notices, country help, special city
// states.
inline constexpr i16 CG_ENTER_WORLD = 6960, CG_START_MOVE = 6961, GC_START_MOVE = 6962,
                     GC_WORLD_CITY_INFO_UPDATE = 6963, GC_WORLD_MOVING_HERO_LIST = 6964,
                     GC_WORLD_CHEST_UPDATE = 6965, GC_WORLD_CITY_UPDATE = 6966, GC_WORLD_FOG_UPDATE = 6967,
                     CG_REQUEST_MOVE = 6968, CG_REQUEST_FOG_BATTLE_INFO = 6969, CG_GET_PROVISION_BONUS = 6970,
                     CG_REQUEST_PROVISION = 6971, GC_PROVISION_INFO = 6972,
                     CG_REQUEST_WORLD_CITY_EXTRA_INFO = 6973, GC_WORLD_CITY_EXTRA_INFO = 6974,
                     CG_VIEW_WORLD_BATTLE = 6975, CG_WORLD_CITY_INFO = 6976, GC_WORLD_CITY_INFO = 6977,
                     CG_GUARDS_REFRESH_TIME = 6978, GC_GUARDS_REFRESH_TIME = 6979, CG_REQUEST_MOVE_ONE = 6980,
                     CG_REQUEST_MOVE_TWO = 6981, GC_MOVE_MASK = 6982, CG_REQUEST_ALLIANCE_INFO = 6983,
                     GC_ALLIANCE_INFO = 6984, GC_COUNTRY_HELP_DESC = 6985, CG_GET_ALL_PROVISION_BONUS = 6986,
                     GC_YIN_BING_JIE_DAO_CITY_STATE = 6987, GC_HAN_STOREHOUSE_CITY_STATE = 6988,
                     CG_ALLIANCE_NOTICE = 6989, GC_ALLIANCE_NOTICE = 6990;

// Bazaar, black market, sacrifice and coupons.
inline constexpr i16 CG_BUY_BAZAAR_ITEM = 7013, CG_CLEAR_BLACK_MARKET_CD_TIME = 7014,
                     CG_REQUEST_BAZAAR_LIST = 7015, CG_REQUEST_BLACK_MARKET_LIST = 7016,
                     CG_REQUEST_SACRIFICE_LIST = 7017, CG_START_SACRIFICE = 7018,
                     GC_BLACK_MARKET_CD_TIME_UPDATE = 7019, GC_BLACK_MARKET_LIST = 7020,
                     GC_BUY_BAZAAR_ITEM_RESULT = 7021, GC_SACRIFICE_LIST = 7022, GC_SACRIFICE_RESULT = 7023,
                     GC_BAZAAR_LIST = 7024, CG_BLACK_MARKET_EXCHANGE = 7025, GC_BLACK_MARKET_EXCHANGE = 7026,
                     CG_COUPON = 7027, GC_COUPON_PANEL = 7028, CG_COUPON_EXCHANGE = 7029,
                     CG_COUPON_EXCHANGE_BAT = 7030, CG_START_TEN_SACRIFICE = 7031, GC_COUPON_EXCHANGE = 7032,
                     CG_BLACK_MARKET_TEN_EXCHANGE = 7033;

// Weapons: blueprints, making, molds, intensifying.
inline constexpr i16 CG_BUY_WEAPON_BLUEPRINT = 7066, CG_REQUEST_WEAPON_LIST = 7067,
                     CG_START_MAKE_WEAPON = 7068, CG_START_MOLD = 7069, GC_MOLD_STEP_CHANGE = 7070,
                     GC_WEAPON_LIST = 7071, GC_WEAPON_INFO_UPDATE = 7072, CG_WEAPON_INTENSIFY_UPDATE = 7073;

// Technology research and investment.
inline constexpr i16 CG_CLEAR_TECHNOLOGY_RESEARCH_CD = 7119, CG_REQUEST_TECHNOLOGY_LIST = 7120,
                     CG_TECHNOLOGY_INVEST = 7121, CG_TECHNOLOGY_RESEARCH = 7122,
                     GC_TECHNOLOGY_INFO_UPDATE = 7123, GC_TECHNOLOGY_LIST = 7124;

// Rankings: kill ranks and kill chests, official ranks, common ranks and their bonuses.
inline constexpr i16 CG_RECEIVE_KILL_CHEST_BONUS = 7172, CG_RECEIVE_KILL_RANK_BONUS = 7173,
                     CG_REQUEST_KILL_RANK = 7174, CG_REQUEST_OFFICIAL_RANK = 7175,
                     GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS = 7176, GC_RECEIVE_KILL_RANK_BONUS_SUCCESS = 7177,
                     GC_OFFICIAL_RANK = 7178, GC_KILL_RANK = 7179, GC_SELF_OFFICIAL_RANK_INFO = 7180,
                     CG_REQUEST_COMMON_RANK = 7181, GC_COMMON_RANK = 7182,
                     CG_RECEIVE_COMMON_RANK_BONUS = 7183, GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS = 7184;

// Buffs: using buffs, buff lists of civil heroes, cities and cross-server maps.
inline constexpr i16 CG_USE_BUFF = 7224, GC_BUFF_ADD = 7225, GC_BUFF_REMOVE = 7226, GC_CIVIL_BUFF_LIST = 7227,
                     CG_REQUEST_CIVIL_LIST = 7228, GC_CROSS_BUFF_ADD = 7229, GC_CROSS_BUFF_REMOVE = 7230,
                     CG_CITY_BUFF_LIST = 7231, GC_CITY_BUFF_LIST = 7232;

// Mail: list, reading, sending, deleting, collecting all attachments.
inline constexpr i16 CG_DEL_ALL_MAIL = 7278, CG_MAIL_LIST = 7279, CG_READ_MAIL = 7280, CG_SEND_MAIL = 7281,
                     GC_HAS_NEW_MAIL = 7282, GC_MAIL_LIST = 7283, GC_MAIL_UPDATE = 7284, GC_SEND_MAIL = 7285,
                     GC_DEL_MAIL_SUCCESS = 7286, CG_YI_JIAN_LING_QU = 7287;

// Recharge: iOS receipt checks, charge kinds and lists, account balances, orders and take addresses, MyCard
// and Midas balances and takes, charge reports and logs, Facebook takes, a little-game reward (7661, 7662),
// TrackingIO payment reports, and payment signatures and checks for Huawei, Oppo, Vivo, Play800, QQ mini
// games and Honor.
inline constexpr i16 CG_IOS_CHARGE_CHECK = 7628, CG_IOS_CHARGE_KINDS = 7629, GC_IOS_CHARGE_CHECK = 7630,
                     GC_IOS_CHARGE_KINDS = 7631, CG_CHARGE_EXCHANGE = 7632, CG_GET_ACCOUNT_BALANCE = 7633,
                     CG_REQUEST_CHARGE_LIST = 7634, CG_REQUEST_TAKE_URL = 7635, GC_ACCOUNT_BALANCE = 7636,
                     GC_CHARGE_LIST = 7637, GC_TAKE_URL_RESPONSE = 7638, CG_REQUEST_ORDER_ID = 7639,
                     GC_ORDER_ID = 7640, CG_REQUEST_TW_MYCARD_CHARGE_INFO = 7641,
                     GC_TW_MYCARD_CHARGE_INFO = 7642, CG_REFRESH_MYCARD_BALLANCE_INFO = 7643,
                     CG_IOS_CHARGE_CHECK_ENCODING = 7644, CG_REQUEST_H5_TAKE_URL = 7645,
                     GC_H5_TAKE_URL = 7646, CG_REFRESH_MIDAS_BALLANCE = 7647,
                     GC_REFRESH_MIDAS_BALLANCE = 7648, CG_MIDAS_TAKE = 7649, CG_CHARGE_REPORT = 7650,
                     GC_IOS_CHARGED_LIST = 7651, GC_CHARGED_LIST = 7652, CG_THIRD_CHARGED_LIST = 7653,
                     CG_TENCENT_CHARGED_LIST = 7654, CG_REFRESH_MINI_MIDAS_BALLANCE = 7655,
                     GC_REFRESH_MINI_MIDAS_BALLANCE = 7656, CG_MINI_MIDAS_TAKE = 7657,
                     CG_FACEBOOK_TAKE = 7658, GC_FACEBOOK_TAKE_SUCCESS = 7659, CG_CHARGE_LOG = 7660,
                     CG_DORVAN_LITTLEGAME_TAKE = 7661, GC_DORVAN_LITTLEGAME_TAKE_SUCCESS = 7662,
                     GC_TRACKINGIO_PAYMENT_REPORT = 7663, CG_IOS_CHARGE_CHECK_ENCODING_NEW = 7664,
                     CG_HUAWEI_QUICK_PAY_SIGN = 7665, GC_HUAWEI_QUICK_PAY_SIGN = 7666,
                     CG_OPPO_H5_PAY_SIGN = 7667, GC_OPPO_H5_PAY_SIGN = 7668,
                     CG_REQUEST_OPPO_H5_ORDER_ID = 7669, GC_OPPO_H5_ORDER_ID = 7670,
                     CG_REQUEST_VIVO_H5_CHARGE = 7671, GC_REQUEST_VIVO_H5_CHARGE = 7672,
                     CG_HUAWEI_VERIFY_CHECK = 7673, GC_HUAWEI_VERIFY_CHECK_RESULT = 7674,
                     CG_PLAY800_PAY_SIGN = 7675, GC_PLAY800_PAY_SIGN = 7676, CG_PLAY800_SIGN = 7677,
                     GC_PLAY800_SIGN = 7678, CG_QQMINI_GAME_PRE_PAY = 7679, GC_QQMINI_GAME_PRE_PAY = 7680,
                     CG_HONOR_VERIFY_CHECK = 7681, GC_HONOR_VERIFY_CHECK_RESULT = 7682;

// Dialogues, also after a lost battle.
inline constexpr i16 CG_REQUEST_DIALOGUE = 7978, GC_DIALOGUE_CONTENT = 7979,
                     CG_REQUEST_BATTLEFAIL_DIALOGUE = 7980;

// The newbie tutorial: steps and the tutorial battle.
inline constexpr i16 CG_FINISH_NEWBIE_STEP = 8328, CG_REQUEST_NEWBIE = 8329, GC_NEWBIE_STEP = 8330,
                     GC_NEXT_NEWBIE_STEP = 8331, CG_REQUEST_NEWBIE_BATTLE = 8332;

// Politics events and loyalty.
inline constexpr i16 CG_ADOPT_EVENT = 8678, CG_REQUEST_EVENT_INFO = 8679, GC_UPDATE_EVENT_INFO = 8680,
                     CG_GIVE_LOYAL_REWARD = 8681, GC_UPDATE_LOYAL = 8682, GC_ADOPT_EVENT = 8683;

// Timed (clock) bonuses.
inline constexpr i16 CG_CLOCK_BONUS = 8731, GC_CLOCK_BONUS_COUNT = 8732, GC_CLOCK_BONUS_TIME = 8733,
                     CG_DRAW_CLOCK_BONUS = 8734, GC_CLOCK_BONUS_CONTENT = 8735;

// Country activities: activity list and updates, invasions, territory expansion, kill competitions,
// investment, barbarians, diplomacy, trials, frontier guarding, Huangjin insurrection, Xiangyang.
inline constexpr i16 CG_SHOW_PANEL = 8784, GC_SHOW_INVADE_PANEL = 8785, CG_REQUEST_ACTIVITY_LIST = 8786,
                     GC_ACTIVITY_LIST = 8787, GC_ACTIVITY_UPDATE = 8788, CG_SHOW_COUNTRY_INFO = 8789,
                     GC_SHOW_COUNTRY_INFO = 8790, GC_SHOW_EXPAND_TERRITORY_PANEL = 8791,
                     GC_SHOW_KILLCOMPETITION_PANEL = 8792, CG_SHOW_INVESTMENT = 8793,
                     GC_SHOW_EXPEDITION_BARBARIAN = 8794, GC_SHOW_INVESTMENT_PANEL = 8795,
                     GC_SHOW_INVESTMENT = 8796, CG_INVESTMENT = 8797, CG_GET_RANK_REWARD = 8798,
                     GC_CITY_ATK_DEF_INFOS = 8799, CG_COUNTRY_UPGRADE = 8800,
                     GC_COUNTRY_ACTIVITY_INTRO = 8801, GC_SHOW_CLEANBAR_PANEL = 8802,
                     GC_UPDATE_INVEST_CD = 8803, CG_SHOW_EXPEDITION_PANEL = 8804,
                     CG_REQUEST_SELF_COUNTRY_ACTIVITY_RANK = 8805, GC_SELF_COUNTRY_ACTIVITY_RANK = 8806,
                     GC_GET_RANK_REWARD_SUCCESS = 8807, GC_INVEST_EXP_BONUS = 8808, GC_ACTIVITY_STOP = 8809,
                     GC_SHOW_GUARDING_FRONTIER_PANEL = 8810, GC_BARBARIAN_KING_TOKEN_LIST = 8811,
                     CG_RECEIVE_BARBARIAN_KING_TOKEN = 8812, CG_SHOW_DIPLOMACY_PANEL = 8813,
                     GC_SHOW_DIPLOMACY_PANEL = 8814, CG_DIPLOMACY_PURCHASE = 8815,
                     CG_START_BARBARIAN_DIPLOMACY = 8816, GC_DIPLOMACY_EXP_IS_MAX = 8817,
                     GC_SHOW_BARBARIAN_TRIALL = 8818, CG_SHOW_BARBARIAN_TRIALL_PANEL = 8819,
                     GC_SHOW_PRE_BARBARIAN_TRIALL = 8820, CG_START_BARBARIAN_TRIALL = 8821,
                     GC_SHOW_HUANGJIN_INSURRECTION_PANEL = 8822,
                     CG_RECEIVE_HUANGJIN_INSURRECTION_TOKEN = 8823,
                     GC_HUANGJIN_INSURRECTION_TOKEN_LIST = 8824, GC_SHOW_XIANGYANG_PANEL = 8825;

// Clearance rewards, the first recharge bonus and challenge rewards, continuous recharge bonuses.
inline constexpr i16 CG_REWARD_CLEARANCE = 9134, GC_CLEARANCE_PANEL = 9135, CG_CLEARANCE_PANEL = 9136,
                     GC_ADD_MOUNT_NOTICE = 9137, CG_FIRST_CHARGE = 9138, GC_FIRST_CHARGE_PANEL = 9139,
                     CG_FIRST_CHARGE_PRIZE = 9140, GC_CHALLENGE_REWARD_PANEL = 9141,
                     CG_OPEN_CR_BONUS_PANEL = 9142, GC_CR_BONUS_INFOS = 9143, GC_CR_BONUS_INFO = 9144,
                     CG_RECEIVE_CR_BONUS = 9145;

// Strategy list.
inline constexpr i16 CG_STRATEGY_LIST = 9484, GC_STRATEGY_LIST = 9485;

// The arena: panel, targets, top list, reports, battle formation.
inline constexpr i16 CG_ARENA = 9537, GC_ARENA_PANEL = 9538, CG_DRAW_ARENA_RANK_PRIZE = 9539,
                     CG_SELECT_ARENA_TARGET = 9540, CG_ARENA_TOP = 9541, GC_ARENA_TOP = 9542,
                     CG_ARENA_TOP_SELECT = 9543, GC_ARENA_FIRST = 9544, CG_ARENA_CLICK_REPORT = 9545,
                     CG_ARENA_BATTLE_FORMATION = 9546, GC_ARENA_BATTLE_FORMATION = 9547,
                     CG_ARENA_UPDATE_BATTLE_FORMATION = 9548, CG_ARENA_BATTLE_FORMATION_OFFON = 9549;

// Blocs: creation, joining and leaving, members, inspiring, expedition battles, dismissal.
inline constexpr i16 CG_CREATE_BLOC = 9590, CG_REQUEST_BLOC = 9591, CG_REQUEST_PANEL = 9592,
                     CG_REQUEST_ADDHP = 9593, CG_REQUEST_INSPIRE = 9594, CG_JOIN_BLOC = 9595,
                     CG_QUIT_BLOC = 9596, CG_BLOC_MEMBERS = 9597, CG_DETAIL_BLOC = 9598, CG_KICK_HERO = 9599,
                     CG_EXPEDITION_BATTLE = 9600, CG_DISMISS_BLOC = 9601, GC_RESPONSE_PANEL = 9602,
                     GC_ALL_BLOC = 9603, GC_UPDATE_BLOC = 9604, GC_BLOC_MEMBERS = 9605, GC_DETAIL_BLOC = 9606,
                     GC_DISMISS_BLOC = 9607, GC_SHOW_BLOC_BUTTON = 9608, GC_EXPEDITION_BATTLE = 9609;

// The drill ground: adding experience, drill slots.
inline constexpr i16 CG_ADD_EXP = 9643, CG_DRILL_PANEL = 9644, CG_ENHANCE_DRILL = 9645, CG_MOVE_DRILL = 9646,
                     CG_UNLOCK_DRILL = 9647, GC_ALL_DRILL = 9648, GC_DRILL_ADDEXP = 9649,
                     GC_UPDATE_DRILL = 9650, GC_DRILL_UPDATE_PANEL = 9651, CG_TEN_ADD_EXP = 9652;

// Timed activities of the activity hub (intentions): panels and groups, open-server details, rewards, egg
// smashing, festival chests, roulettes, rush-up levels, temporary shop, gold boxes, wishing well, anger
// chop, mount tree, cards, pair roulette, catching, discount shop.
inline constexpr i16 CG_INTENTION_PANEL = 9696, GC_INTENTION_PANEL = 9697, CG_INTENTION_GROUP = 9698,
                     GC_INTENTION_GROUP_OPEN_SERVER = 9699, CG_INTENTION_OPEN_SERVER_DETAIL = 9700,
                     GC_INTENTION_DETAIL = 9701, CG_INTENTION_REWARD = 9702, GC_EGG_INTENTION = 9703,
                     CG_DRAW_HAMMER = 9704, CG_SMASH_EGG = 9705, GC_SMASH_EGG = 9706,
                     GC_INTENTIONB_LIST = 9707, CG_INTENTIONB_DETAIL = 9708, GC_INTENTIONB_DETAIL = 9709,
                     CG_INTENTIONB_IN = 9710, CG_INTENTIONB_REWARD = 9711, GC_FESTIVAL_INTENTION = 9712,
                     CG_DRAW_CHEST = 9713, GC_ROULETTE_INTENTION = 9714, CG_ROULETTE = 9715,
                     GC_RUSH_UP_LEVEL_INTENTION = 9716, GC_RUSH_UP_LEVEL_INTENTION_REWARD = 9717,
                     CG_DRAW_RUSH_UP_REWARD = 9718, GC_TEMPORARY_SHOP = 9719, CG_GOLD_BOX_RANDOM = 9720,
                     GC_GOLD_BOX_INTENTION = 9721, GC_GOLD_BOX_UPDATE = 9722,
                     CG_WISH_WELL_EXTRA_REWARD = 9723, GC_WISH_WELL_INTENTION = 9724,
                     GC_ANGER_CHOP_INTENTION = 9725, CG_CHOP_NPC = 9726, CG_ANGER_CHOP_DRAW_REWARD = 9727,
                     CG_PICK = 9728, GC_MOUNT_TREE_PANEL = 9729, GC_CARD_PANEL = 9730, CG_CARD_OPERATE = 9731,
                     CG_ROULETTE_INTEGRAL_LIST = 9732, GC_ROULETTE_INTEGRAL_LIST = 9733,
                     GC_PAIR_ROULETTE_PANEL = 9734, CG_PAIR_ROULETTE = 9735, GC_SEVEN_CATCH_MH_PANEL = 9736,
                     CG_CATCH_MH = 9737, CG_RELEASE_MH = 9738, GC_DISCOUNTSHOP_INTENTION = 9739,
                     CG_DISCOUNTSHOP_TASK_INTENTION = 9740, GC_DISCOUNTSHOP_TASK_INTENTION = 9741,
                     CG_SMASH_EGG_FIVE = 9742, GC_SMASH_EGG_FIVE = 9743;

// Gift exchange.
inline constexpr i16 CG_EXCHANGE_GIFT = 9749;

// The trial tower and the elite tower: floors and barriers, challenges, sweeps, permits.
inline constexpr i16 CG_TOWER = 9802, GC_TOWER = 9803, CG_ALTER_TOWER_FLOOR = 9804,
                     CG_ALTER_TOWER_BARRIER = 9805, GC_TOWER_BARRIER = 9806,
                     CG_CHALLENGE_TOWER_BARRIER = 9807, CG_SWEEP_TOWER_BARRIER = 9808,
                     GC_SWEEP_TOWER_BARRIER = 9809, CG_TOWER_PERMIT = 9810, GC_TOWER_PERMIT = 9811,
                     CG_ELITE_TOWER = 9812, CG_ALTER_ELITE_TOWER_BARRIER = 9813,
                     CG_CHALLENGE_ELITE_TOWER_BARRIER = 9814, CG_SWEEP_ELITE_TOWER_BARRIER = 9815;

// Card heroes: leading, skills, selling, panels, person and world lists, draws, total properties, step
// experience, equipment, property comparison.
inline constexpr i16 CG_LEAD_CARD_HERO = 9855, CG_UNLEAD_CARD_HERO = 9856, CG_CARD_HERO_SKILLS = 9857,
                     CG_CHOOSE_CARD_HERO_SKILLS = 9858, CG_SELL_CARD_HERO = 9859, GC_CARD_HERO_LIST = 9860,
                     GC_CARD_HERO = 9861, GC_DELETE_CARD_HERO = 9862, GC_CARD_HERO_SKILLS = 9863,
                     GC_CHOOSE_CARD_HERO_SKILLS = 9864, CG_CARD_HERO_PANEL = 9865, CG_CARD_HERO_FREE = 9866,
                     GC_CARD_HERO_PANEL = 9867, GC_CARD_HERO_PERSON_LIST = 9868,
                     GC_CARD_HERO_PERSON_SINGLE = 9869, GC_CARD_HERO_WORLD_SINGLE = 9870,
                     GC_CARD_HERO_GET = 9871, CG_CARDS_TOTAL_PROPS = 9872, GC_CARDS_TOTAL_PROPS = 9873,
                     GC_CARD_HERO_PANEL_UPDATE = 9874, GC_CARD_HERO_SHOW = 9875,
                     GC_CARD_HERO_TEN_GET_RESULT = 9876, CG_CARD_HERO_SKILLS_PANNEL = 9877,
                     GC_CARD_HERO_SKILLS_PANNEL = 9878, CG_CARD_HERO_SKILLS_EQUIP = 9879,
                     CG_CARD_HERO_SKILLS_EQUIP_AFTER_TEN_VERSION = 9880, CG_CARD_HERO_STEP_EXP_UP = 9881,
                     CG_CARD_HERO_STEP_EXP_UP_CONFIRM = 9882, GC_CARD_HERO_STEP_EXP_UP = 9883,
                     CG_CARD_HERO_SKILL_VIEW = 9884, GC_CARD_HERO_SKILL_VIEW = 9885,
                     CG_CARD_HERO_EQUIP_INFO = 9886, GC_CARD_HERO_EQUIP_INFO = 9887,
                     CG_CARD_HERO_PROP_COMPARE = 9888, GC_CARD_HERO_PROP_COMPARE = 9889;

// Slave camps: camp building, slaves and their work, escapes, collective slave work.
inline constexpr i16 CG_BUILD_SLAVE_CAMP = 9908, GC_PLAYER_SLAVE_CAMP_INFO = 9909, GC_SLAVE_CAMP_INFO = 9910,
                     GC_SLAVE_LIST = 9911, GC_SLAVE_INFO = 9912, GC_SLAVE_REMOVE = 9913, CG_SLAVE_WORK = 9914,
                     CG_SLAVE_ESCAPE = 9915, GC_SLAVE_ESCAPE_TIME = 9916, GC_SLAVE_HELP_DESC = 9917,
                     GC_SLAVE_WORK_INFO = 9918, CG_REQUEST_COLLECTIVE_SLAVE_LIST = 9919,
                     GC_REQUEST_COLLECTIVE_SLAVE_LIST = 9920, CG_COLLECTIVE_SLAVE_WORK = 9921,
                     GC_UPDATE_COLLECTIVE_SLAVE_WORK = 9922;

// The cross-server world map: entering and leaving, moves, city and world updates, battles, recruiting,
// ranks, battle and country bonuses, official tokens, expedition tokens, periods, star rewards, phantom
// information.
inline constexpr i16 CG_ENTER_CROSS_MAP = 10258, CG_EXIT_CROSS_MAP = 10259, CG_CROSS_START_MOVE = 10260,
                     CG_CROSS_REQUEST_MOVE = 10261, CG_CROSS_STOP_MOVE = 10262,
                     CG_CROSS_VIEW_WORLD_BATTLE = 10263, GC_CROSS_CITY_UPDATE = 10264,
                     GC_CROSS_START_MOVE = 10265, GC_CROSS_STOP_MOVE = 10266,
                     GC_CROSS_WORLD_CITY_UPDATE = 10267, CG_CROSS_AFFIRM_ASSAULT_BATTLE = 10268,
                     CG_CROSS_AFFIRM_RETREAT_BATTLE = 10269, CG_CROSS_CHOOSE_BATTLE = 10270,
                     CG_CROSS_ENTER_BATTLEFIELD = 10271, CG_CROSS_HEROBATTLE_DETAILTIPS = 10272,
                     CG_CROSS_PHANTOM_BATTLE = 10273, CG_CROSS_SINGLE_BATTLE = 10274,
                     CG_CROSS_LEAVE_BATTLE = 10275, CG_CROSS_SPEED_RECRUIT = 10276, CG_CROSS_ENTER = 10277,
                     GC_CROSS_DATA = 10278, CG_CROSS_RANK_COUNTRY = 10279, GC_CROSS_RANK_COUNTRY = 10280,
                     CG_CROSS_RANK_STAR = 10281, GC_CROSS_RANK_STAR = 10282, CG_CROSS_BATTLE_BONUS = 10283,
                     CG_CROSS_BATTLE_BONUS_RECEIVE = 10284, GC_CROSS_BATTLE_BONUS = 10285,
                     CG_CROSS_CITY_INFO = 10286, GC_CROSS_CITY_INFO = 10287, CG_CROSS_WORLD_INFO = 10288,
                     GC_CROSS_WORLD_INFO = 10289, GC_CROSS_MOVING_HERO_LIST = 10290,
                     CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO = 10291, GC_CROSS_WORLD_CITY_EXTRA_INFO = 10292,
                     GC_CROSS_ACTIVITY_STATUS = 10293, GC_CROSS_MAP_TOP_INFO = 10294,
                     GC_NON_CROSS_BATTLE_BONUS = 10295, CG_CROSS_RECRUIT = 10296, GC_CROSS_KILL_TITLE = 10297,
                     CG_CROSS_STOP_RECRUIT = 10298, GC_CROSS_PHANTOM_INFO = 10299,
                     CG_CROSS_REQUEST_PHANTOM_INFO = 10300, CG_CROSS_COUNTRY_BONUS = 10301,
                     GC_CROSS_COUNTRY_BONUS = 10302, CG_CROSS_COUNTRY_BONUS_RECIEVE = 10303,
                     CG_RECEIVE_CROSS_OFFICIAL_TOKEN = 10304, GC_NEW_CROSS_OFFICIAL_TOKEN = 10305,
                     GC_CROSS_OFFICIAL_TOKEN_LIST = 10306, GC_CROSS_OFFICIAL_TOKEN_EXPIRED = 10307,
                     CG_PUBLISH_CROSS_OFFICIAL_TOKEN = 10308, GC_CROSS_OFFICIAL_TOKEN_COUNT = 10309,
                     CG_REQUEST_CROSS_OFFICIAL_TOKEN = 10310, GC_CROSS_OFFICIAL_TOKEN = 10311,
                     GC_CROSS_SHOW_CITYS = 10312, GC_CROSS_EXPEDITION_TOKENS = 10313,
                     CG_CROSS_OPEN_EXPEDITION_TOKENS = 10314, GC_CROSS_EXPEDITION_HINT = 10315,
                     GC_CROSS_EXPEDITION_SUCCESS = 10316, CG_CROSS_REQUEST_PERIOD = 10317,
                     GC_CROSS_REQUEST_PERIOD = 10318, CG_CROSS_PHANTOM_BATTLE_NEW = 10319,
                     CG_CROSS_STAR_REWARD = 10320, GC_CROSS_STAR_REWARD = 10321,
                     CG_CROSS_CHANGE_RATTAN_ARMOR = 10322, CG_CROSS_AFFIRM_ASSAULT_BATTLE_V2 = 10323,
                     CG_CROSS_AFFIRM_RETREAT_BATTLE_V2 = 10324, CG_CROSS_PHANTOM_MULTY_BATTLE = 10325,
                     CG_CROSS_AFFIRM_RETREAT_BATTLE_AUTO_V2 = 10326,
                     CG_CROSS_AFFIRM_ASSAULT_BATTLE_AUTO_V2 = 10327;

// Aims: sign-in and level aims and their rewards.
inline constexpr i16 CG_AIM_SIGN = 10608, CG_AIM_LEVEL = 10609, CG_AIM_SIGN_REWARD = 10610,
                     CG_AIM_LEVEL_REWARD = 10611, GC_AIM_SIGN = 10612, GC_AIM_LEVEL = 10613,
                     GC_AIM_SIGN_UPDATE = 10614, GC_AIM_LEVEL_UPDATE = 10615, GC_AIM = 10616;

// Equipment souls.
inline constexpr i16 CG_EQUIP_SOUL_PANEL = 10958, CG_MOVE_EQUIP_SOUL = 10959, GC_UPDATE_EQUIP_SOUL = 10960,
                     GC_ALL_EQUIP_SOUL = 10961, GC_EQUIP_SOUL_ADDEXP = 10962, CG_EQUIP_SOUL_ADD_EXP = 10963;

// The cross-server arena: registration, contests, formations, rounds, ranks.
inline constexpr i16 CG_CROSS_ARENA = 11011, GC_REGIST_PANEL = 11012, CG_REGIST_QUERY = 11013,
                     GC_REGIST_INFO = 11014, CG_REGIST = 11015, CG_CONTEST_INFO = 11016,
                     GC_CONTEST_PANEL = 11017, CG_SAVE_FORMATION = 11018, GC_ROUND_CONTEST_PANEL = 11019,
                     GC_CROSS_ARENA_RANK_PANEL = 11020, CG_DRAW_CROSS_ARENA_RANK_REWARD = 11021,
                     GC_CROSS_ARENA_FORMATION = 11022, GC_CROSS_ARENA_BRIEF_PANEL = 11023,
                     CG_CROSS_ARENA_BRIEF_PANEL = 11024, CG_CROSS_ARENA_ROUND_RANK = 11025;

// Daily quests and share bonuses.
inline constexpr i16 CG_REQUEST_DAILY_QUEST_LIST = 11064, GC_DAILY_QUEST_LIST = 11065,
                     CG_RECEIVE_DAILY_QUEST_BONUS = 11066, CG_RECEIVE_DAILY_QUEST = 11067,
                     CG_SHARE_SUCCESS = 11068, CG_WECHAT_GAME_SHARE_SUCCESS = 11069;

// Personal tokens.
inline constexpr i16 CG_CROSS_PUBLISH_PERSONAL_TOKEN = 11117, CG_RECEIVE_PERSONAL_TOKEN = 11118,
                     GC_NEW_PERSONAL_TOKEN = 11119, GC_PERSONAL_TOKEN_EXPIRED = 11120,
                     GC_PERSONAL_TOKEN_LIST = 11121;

// Expeditions: map and challenge panels, chests, reset, permits.
inline constexpr i16 CG_EXPEDITION_PANEL = 11170, GC_EXPEDITION_MAP_PANEL = 11171,
                     GC_EXPEDITION_CHALLGE_INFO_PANEL = 11172, CG_CHALLENGE = 11173, CG_OPEN_CHESTS = 11174,
                     CG_RESET_EXPEDITION = 11175, GC_CHESTS_PANEL = 11176, CG_DRAW_CHESTS_BONUS = 11177,
                     CG_EXPEDITION_PERMIT = 11178, GC_EXPEDITION_PERMIT = 11179;

// Push notifications: tags, push configuration, push time interval.
inline constexpr i16 CG_PLAYER_XING_INFO = 11223, GC_ADD_TAGS = 11224, CG_PLAYER_PUSH_CONFIG_UPDATE = 11225,
                     GC_PLAYER_PUSH_CONFIG = 11226, CG_GET_ALL_TAGS = 11227, CG_REQUEST_PUSH_CONFIG = 11228,
                     GC_DEL_TAGS = 11229, CG_GET_XING_TIME_INTERVAL = 11230, GC_XING_TIME_INTERVAL = 11231;

// The dragon treasure.
inline constexpr i16 CG_DRAGON_TREASURE = 11276, CG_GET_DRAGON_TREASURE_EXTRA_REWARD = 11277,
                     GC_DRAGON_TREASURE = 11278, GC_DRAGON_TREASURE_RANDOM = 11279,
                     GC_GET_DRAGON_TREASURE_EXTRA_REWARD = 11280, CG_DRAGON_TREASURE_GET = 11281,
                     GC_DRAGON_TREASURE_GET = 11282;

// The cross-server supreme contest: battles, cheers, contest information, portal, rewards, schedule,
// formation.
inline constexpr i16 CG_CROSS_SUPREME_BATTLE = 11329, CG_CROSS_SUPREME_CHEERS_PANEL = 11330,
                     CG_CROSS_SUPREME_CONTEST_INFO = 11331, CG_CROSS_SUPREME_PORTAL = 11332,
                     CG_CROSS_SUPREME_REWARDS_GET = 11333, CG_CROSS_SUPREME_REWARDS_PANEL = 11334,
                     CG_CROSS_SUPREME_SCHEDULE = 11335, CG_SAVE_CROSS_SUPREME_FORMATION = 11336,
                     GC_CROSS_SUPREME_CHEERS_PANEL = 11337, GC_CROSS_SUPREME_CONTEST_PANEL = 11338,
                     GC_CROSS_SUPREME_FORMATION = 11339, GC_CROSS_SUPREME_REWARDS_GET = 11340,
                     GC_CROSS_SUPREME_REWARDS_PANEL = 11341, GC_CROSS_SUPREME_SCHEDULE = 11342;

// Adornments: the adornment factory, compiling, carving.
inline constexpr i16 CG_REQUEST_ADORN_FACTORY = 11382, CG_GET_COMPILE_ADORN_FORMULA = 11383,
                     GC_COMPILE_ADORN_FORMULA = 11384, GC_REQUEST_ADORN_FACTORY = 11385,
                     CG_COMPILE_ADORN = 11386, CG_GET_CAVE_COSTS = 11387, GC_CAVE_COSTS = 11388,
                     GC_CAVE_FREE_TIMES = 11389, CG_RECOVER_CAVE = 11390, CG_GET_CAVE_COSTS_ON_HERO = 11391,
                     CG_GOD_CARVE = 11392;

// Random events and battle events.
inline constexpr i16 CG_DO_EVENT = 11435, GC_EVENT_INFOS = 11436, GC_EVENT_FINISH = 11437,
                     CG_BATTLE_EVENT = 11438, GC_BATTLE_EVENT_INFO = 11439;

// Achievements: panel, boxes, rank rewards.
inline constexpr i16 CG_ACHIEVEMENT_PANEL = 11488, CG_ACHIEVEMENT_BOX_RANDOM = 11489,
                     CG_ACHIEVEMENT_RANK_REWARDS = 11490, CG_ACHIEVEMENT_EXTRA_BOX_SHOW = 11491,
                     GC_ACHIEVEMENT_PANEL = 11492, GC_ACHIEVEMENT_PANEL_UPDATE = 11493,
                     GC_ACHIEVEMENT_EXTRA_BOX_SHOW = 11494, GC_ACHIEVEMENT_BOX_STRING = 11495;

// The drill field (yan wu): teachers and fields.
inline constexpr i16 CG_OPEN_YAN_WU = 11541, CG_SELECT_TEACHER = 11542, CG_UPDATE_YANWU_FIELD = 11543,
                     GC_YAN_WU_PANEL = 11544, GC_YAN_WU_BOUNS = 11545;

// Common panel requests and indexed rewards.
inline constexpr i16 CG_COMMON_REQUEST_PANEL = 11594, CG_TAKE_REWARD_WITH_INDEX = 11595;

// Cross-server quests: trailer and match panels, quest details, kill titles, bonuses, score ranks.
inline constexpr i16 CG_OPEN_CROSS_QUEST_PANEL = 11647, GC_TRAILER_PANEL_INFO = 11648,
                     GC_MATCH_PANEL_INFO = 11649, CG_CROSS_QUEST_KILL_TITLE = 11650,
                     CG_CROSS_QUEST_PANEL = 11651, GC_CROSS_QUEST_ONE_DETAILINFOS = 11652,
                     GC_CROSS_QUEST_TWO_DETAILINFOS = 11653, GC_CROSS_QUEST_INFO = 11654,
                     CG_CROSS_QUEST_BONUS_RECEIVE = 11655, CG_GET_HELP_DESC = 11656, GC_GET_HELP_DESC = 11657,
                     GC_CROSS_QUEST_START = 11658, GC_CROSS_QUEST_OVER = 11659,
                     CG_CROSS_SCROCE_RANK_PANEL = 11660, GC_CROSS_SCROCE_RANK_PANEL = 11661;

// Commerce and merchants.
inline constexpr i16 CG_COMMERCE_PANEL = 11700, CG_COMMERCE_UPDATE = 11701, CG_MERCHANT_EXCHANGE = 11702,
                     GC_COMMERCE_PANEL = 11703, GC_MERCHANT_UPDATE = 11704;

// Level-limited sale bags.
inline constexpr i16 GC_LIMIT_SALE_PANEL = 11753, GC_LIMIT_SALE_BAG_DELTAIL = 11754,
                     CG_GET_LIMIT_SALE_BAG_DELTAIL = 11755, CG_SHOW_LIMIT_SALE_BAG_PANEL = 11756,
                     GC_BUY_LIMIT_SALE_BAG_SUCCESS = 11757;

// Automatic hang-up on the world map and on the cross-server map.
inline constexpr i16 CG_START_AUTO_HANGUP = 11806, GC_AUTO_HANGUP_PANEL_INFO = 11807, GC_HANGUP_STATE = 11808,
                     CG_OPEN_AUTO_HANGUP_PANEL_INFO = 11809, CG_STOP_AUTO_HANGUP = 11810,
                     CG_CROSS_START_AUTO_HANGUP = 11811, CG_CROSS_OPEN_AUTO_HANGUP_PANEL_INFO = 11812,
                     CG_CROSS_STOP_AUTO_HANGUP = 11813;

// Gem inlay and refining.
inline constexpr i16 CG_GEM_INLAY_EXT = 11859, CG_GEM_REFINE_PREVIEW = 11860, CG_GEM_REFINE_CONFIRM = 11861,
                     CG_REFINE_GEM_CONFIRM = 11862, GC_GEM_REFINE_CONFIRM = 11863,
                     CG_REFINE_GEM_PREVIEW = 11864, GC_GEM_REFINE_PREVIEW = 11865,
                     GC_REFINE_GEM_CONFIRM = 11866, GC_REFINE_GEM_PREVIEW = 11867;

// The Kakao channel: recommendations (tuo tui), prizes, login.
inline constexpr i16 CG_TUO_TUI = 11912, CG_GET_KAKAO_PRIZE = 11913, CG_KAKAO_LOGIN = 11914,
                     CG_GET_KAKAO_TUOTUI_TIMES = 11915, GC_KAKAO_TUOTUI_TIMES = 11916, GC_GET_TUO_TUI = 11917;

// Hero stars: star maps, activation, toughening, challenges, personal stars, one-key activation.
inline constexpr i16 CG_HERO_STAR_MAP_RATE = 11965, GC_HERO_STAR_MAP_RATE = 11966,
                     CG_REQUEST_STAR_INFO = 11967, GC_REQUEST_STAR_INFO = 11968, CG_CLEAR_STAR_MAP = 11969,
                     CG_ACTIVATE_STAR = 11970, CG_TOUGHEN = 11971, CG_HERO_STAR_CHALLENGE = 11972,
                     GC_HERO_STAR_PANEL = 11973, CG_HERO_STAR_PANEL = 11974, CG_HERO_STAR_PERSONAL = 11975,
                     GC_HERO_STAR_PERSONAL = 11976, GC_ACTIVATE_STAR_SUCC = 11977,
                     CG_GET_STAR_MAP_COST = 11978, GC_GET_STAR_MAP_COST = 11979,
                     CG_ONE_KEY_ACTIVATE_STAR = 11980, GC_ONE_KEY_ACTIVATE_STAR = 11981,
                     CG_STAR_ONE_KEY_PREVIEW = 11982, GC_STAR_ONE_KEY_PREVIEW = 11983;

// Star divination: guessing stars.
inline constexpr i16 CG_CHANGE_STAR_INDEX = 12018, CG_GET_GUESS_STAR_PANEL = 12019, CG_GET_STAR = 12020,
                     GC_GUESS_STAR_PANEL = 12021, CG_HEROSTAR_GUESS_ALL = 12022,
                     GC_HEROSTAR_GUESS_RESULT_LIST = 12023;

// The didi code: requesting, receiving and claiming it.
inline constexpr i16 CG_GET_DIDI = 12071, CG_REQUEST_DIDI = 12072, GC_DIDI_CODE = 12073,
                     GC_GET_DIDI_SUCCESS = 12074;

// Colonies: colony cities and operations.
inline constexpr i16 GC_COLONY_CITY = 12124, CG_COLONY_PANEL = 12125, GC_COLONY_PANEL = 12126,
                     CG_COLONY_OPERATE = 12127, CG_COLONY_CITY = 12128;

// The monthly sign-in.
inline constexpr i16 GC_MONTH_SIGN_PANEL_INFO = 12177, CG_CLAIM_SIGN_BONUS = 12178, CG_MONTH_SIGN = 12179,
                     CG_REQUEST_SIGN_PANEL_INFO = 12180, GC_CLAIM_SIGN_BONUS_SUCCESS = 12181;

// The cross-server expedition: defence, donation, ranks, schedule, camps, edicts, assaults, kill titles.
inline constexpr i16 CG_CROSS_EXPEDITION_DEFENCE_PANEL = 12230, CG_CROSS_EXPEDITION_DONATE_PANEL = 12231,
                     CG_CROSS_EXPEDITION_RANK_PANEL = 12232, CG_CROSS_EXPEDITION_SCHEDULE = 12233,
                     GC_CROSS_EXPEDITION_DEFENCE_PANEL = 12234, GC_CROSS_EXPEDITION_DONATE_PANEL = 12235,
                     GC_CROSS_EXPEDITION_DONATE_UPDATE = 12236, GC_CROSS_EXPEDITION_PRIZE_UPDATE = 12237,
                     GC_CROSS_EXPEDITION_RANK_PANEL = 12238, GC_CROSS_EXPEDITION_SCHEDULE = 12239,
                     GC_CROSS_EXPEDITION_STATE = 12240, CG_CROSS_EXPEDITION_ATTACK_PRIZE = 12241,
                     GC_CROSS_EXPEDITION_ATTACK_PRIZE = 12242, GC_CROSS_EXPEDITION_CAMP = 12243,
                     GC_CROSS_EXPEDITION_CITY_UPDATE = 12244, CG_CROSS_EXPEDITION_EDICT_PANEL = 12245,
                     GC_CROSS_EXPEDITION_EDICT_COUNTRY_UPDATE = 12246,
                     GC_CROSS_EXPEDITION_EDICT_PANEL = 12247,
                     GC_CROSS_EXPEDITION_EDICT_PERSONAL_UPDATE = 12248,
                     CG_CROSS_EXPEDITION_EDICT_PERSONAL = 12249, CG_CROSS_EXPEDITION_ASSAULT = 12250,
                     CG_CROSS_EXPEDITION_CAMP = 12251, CG_CROSS_EXPEDITION_KILL_TITLE = 12252,
                     GC_CROSS_EXPEDITION_KILL_TITLE = 12253;

// Wagons.
inline constexpr i16 CG_WAGON_PANEL = 12283, CG_WAGON_OPERATE = 12284, GC_WAGON_PANEL = 12285,
                     CG_WAGON_ON = 12286, CG_WAGON_SKILL_SELECT = 12287;

// The hero house exchange.
inline constexpr i16 CG_EXCHANGE_HERO_HOUSE_ITEM = 12336, CG_REQUEST_HERO_HOUSE = 12337,
                     GC_EXCHANGE_HERO_HOUSE_RESULT = 12338, GC_HERO_HOUSE_PANEL = 12339;

// The drinking game.
inline constexpr i16 CG_CLAIM_DRINKING_BONUS = 12389, CG_DRINKING_GAME = 12390,
                     GC_DRINKING_GAME_RESULT = 12391, CG_DRINKING_HERO_FRESH = 12392,
                     CG_REQUEST_DRINKING_GAME_PANEL_INFO = 12393, GC_CLAIM_DRINKING_BONUS_SUCCESS = 12394,
                     GC_DRINKING_GAME_PANEL_INFO = 12395;

// The daily shop.
inline constexpr i16 CG_BUY_DAILY_SHOP_ITEM = 12442, CG_REQUEST_DAILY_SHOP = 12443, GC_DAILY_SHOP = 12444;

// Hero unlock reminders.
inline constexpr i16 GC_UNLOCK_HERO_PANEL_INFO = 12495;

// The tiger (slot) machine: putting coins, claiming the bonus.
inline constexpr i16 CG_TIGER_CLAIM_BONUS = 12548, CG_TIGER_PUT_COIN = 12549, GC_TIGER_PANEL = 12550;

// World tower recovery.
inline constexpr i16 CG_WORLD_TOWER_RECOVER = 12601, GC_WORLD_TOWER_RECOVER = 12602;

// God suits: suit equipment groups, composing, comparing, strengthening.
inline constexpr i16 CG_REQ_GODSUIT_PANEL = 12654, GC_GODSUIT_PANEL = 12655, CG_REQ_SUITEQUIP_GROUP = 12656,
                     CG_REQ_SUIT = 12657, CG_REQ_COMPOSE_SUIT = 12658, CG_REQ_SUIT_COMPARE = 12659,
                     GC_GODSUIT_COMPARE_PANEL = 12660, CG_REQ_SUIT_STRENGTHEN = 12661,
                     GC_COMPOSE_SUIT_RESULT = 12662, CG_REQ_COMPOSE_GODSUIT = 12663,
                     GC_SUITEQUIP_GROUP_PANEL = 12664, CG_REQ_SUITEQUIP_GROUP_FROM_BAG = 12665,
                     GC_SUITEQUIP_GROUP_PANEL_TO_BAG = 12666;

// Seasons.
inline constexpr i16 GC_PUSH_SEASON = 12707, CG_SHOW_SEASON_EXPLAIN_PANEL = 12708,
                     GC_SEASON_EXPLAIN_PANEL = 12709;

// Country raids and their booty distribution.
inline constexpr i16 GC_COUNTRY_RAID_CITY = 12760, CG_COUNTRY_RAID_PANEL = 12761,
                     GC_COUNTRY_RAID_BRIEF = 12762, GC_COUNTRY_RAID_PANEL = 12763,
                     CG_COUNTRY_RAID_OPEN = 12764, CG_COUNTRY_RAID_BOOTY = 12765,
                     CG_COUNTRY_RAID_REWARD = 12766, GC_BOOTY_PANEL = 12767, CG_BOOTY_APPLY_LIST = 12768,
                     GC_BOOTY_APPLY_LIST = 12769, CG_BOOTY_DISTRIBUTE = 12770, CG_BOOTY_REWARD = 12771,
                     CG_BOOTY_APPLY = 12772, CG_BOOTY_GIVE_IP = 12773, CG_COUNTRY_RAID_CITY = 12774;

// Exchange of products.
inline constexpr i16 GC_EXCHANGE_PANEL = 12813, CG_EXCHANGE_PRODUCT = 12814, GC_EXCHANGE_SUCCESS = 12815;

// Biographies: panels, raids, barriers.
inline constexpr i16 CG_REQUEST_BIOGRAPHY_PANEL = 12866, GC_BIOGRAPHY_LIST = 12867,
                     CG_INTO_BIOGRAPHY_RAID = 12868, GC_INTO_BIOGRAPHY_RAID = 12869,
                     CG_INTO_BIOGRAPHY_BARRIER = 12870;

// Hero visits.
inline constexpr i16 CG_HEROVISIT = 12919, CG_REQ_HEROVISIT_BONUS = 12920, CG_REQ_HEROVISIT_PANEL = 12921,
                     GC_HEROVISIT_BONUS_PANEL_INFO = 12922, GC_HEROVISIT_PANEL = 12923,
                     CG_REQ_ALL_HEROVISIT_FREE = 12924;

// Conquering cities: battles, booty, role lists, ruins.
inline constexpr i16 CG_CONQUER_ON_BATTLE = 12972, CG_CONQUER_BOOTY = 12973, CG_CONQUER_ROLE_LIST = 12974,
                     CG_CONQUER_TOGETHER = 12975, CG_CONQUER_REWARD = 12976, GC_SHOW_CONQUER_BUTTON = 12977,
                     GC_CONQUER_CITY_STATE = 12978, GC_CONQUER_BOOTY_PANEL = 12979,
                     GC_CONQUER_ROLE_LIST = 12980, GC_CONQUER_SUCCESS = 12981, CG_BROWSE_RUIN = 12982;

// Mines: boxes, mining, workers.
inline constexpr i16 CG_MINING_BOX_GET = 13025, GC_MINING_BOX_PANEL = 13026, GC_MINING_PANEL = 13027,
                     CG_MINING_DETAIL = 13028, CG_MINING_GET = 13029, GC_MINING_DETAIL = 13030,
                     GC_MINING_WORKER_UPDATE = 13031;

// Country technology: contribution, development, buff exchange, exchange shop.
inline constexpr i16 CG_REQ_CONTRIBUTE = 13078, CG_REQ_COUNTRY_TECHNOLOGY_PANEL = 13079,
                     CG_REQ_EXCHANGE_BUFF = 13080, CG_REQ_EXCHANGE_SHOP_PANEL = 13081,
                     CG_REQ_RESET_CONTRIBUTE_CD = 13082, CG_REQ_START_DEVELOPE = 13083,
                     GC_CONTRIBUTE_SUCCESS_PANEL = 13084, GC_COUNTRY_TECHNOLOGY_PANEL = 13085,
                     GC_EXCHANGE_SHOP_PANEL = 13086;

// Superior weapons: composing, equipping, star-up, wake-up, enhancement notices, selling, conditions,
// preview, breaking, reincarnation, hallowing.
inline constexpr i16 CG_SU_WEAPON_PANEL = 13184, GC_SU_WEAPON_PANEL = 13185, CG_SU_WEAPON_COMPOSE = 13186,
                     CG_SU_WEAPON_EQUIP = 13187, CG_SU_WEAPON_OPEN = 13188, CG_SU_WEAPON_UNEQUIP = 13189,
                     CG_SU_WEAPON_UPSTAR = 13190, CG_SU_WEAPON_WAKEUP = 13191,
                     CG_SU_WEAPON_ENHANCE_NOTICE = 13192, GC_SU_WEAPON_ENHANCE_NOTICE = 13193,
                     CG_REQ_SELL_SUWEAPON = 13194, CG_SU_WEAPON_CONDITION_LIST = 13195,
                     GC_SU_WEAPON_CONDITION_LIST = 13196, CG_SU_WEAPON_PREVIEW = 13197,
                     GC_SU_WEAPON_PREVIEW_PANEL = 13198, CG_SU_WEAPON_BROKEN = 13199,
                     CG_SU_WEAPON_REINCARNATE = 13200, CG_SU_WEAPON_HALLOWED = 13201;

// The weapon spectrum and fragment extraction.
inline constexpr i16 CG_REQ_WEAPON_SPECTRUM_PANEL = 13237, GC_WEAPON_SPECTRUM_PANEL = 13238,
                     CG_REQ_FRAGMENT_EXTRACT = 13239, GC_FRAGMENT_EXTRACT_RESULT = 13240,
                     CG_REQ_FRAGMENT_EXTRACT_AUTO_SELL = 13241;

// The superior weapon bag and fragment bag.
inline constexpr i16 GC_REMOVE_SUPERIOR_WEPON_ITEM = 13290, GC_SUPERIOR_WEPON_BAG_UPDATE = 13291,
                     GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE = 13292,
                     GC_SUPERIOR_WEPON_FRGMENT_ITEM_UPDATE = 13293, GC_SUPERIOR_WEPON_ITEM_UPDATE = 13294;

// The cross-server resource battle: map and points, teams, battle information, daily and exploit bonuses,
// areas, state.
inline constexpr i16 CG_CROSS_REQ_RESOURCE_PANEL = 13343, GC_CROSS_RESOURCE_MAP_INFO = 13344,
                     CG_CROSS_RESOURCE_REQ_POINT_INFO = 13345, GC_CROSS_RESOURCE_POINT_INFO = 13346,
                     CG_CROSS_REQ_ADJUEST_TEAM_PANEL = 13347, GC_CROSS_ADJUEST_TEAM_PANEL = 13348,
                     CG_CROSS_REQ_SAVE_TEAM = 13349, CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL = 13350,
                     CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL = 13351,
                     CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS_PANEL = 13352,
                     GC_CROSS_RESOURCE_DEBONUS_PANEL = 13353, GC_CROSS_RESOURCE_EXTRACT_INFO = 13354,
                     GC_CROSS_RESOURCE_BATTLE_INFO = 13355, CG_CROSS_RESOURCE_REQ_DAILY_BONUS = 13356,
                     CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS = 13357, CG_CROSS_RESOURCE_BATTLE = 13358,
                     GC_SYNC_TEAM_MEMBER_INFO = 13359, GC_SYNC_CROSS_RESOURCE_AREAS_INFO = 13360,
                     GC_SYNC_CROSS_RESOURCE_STATE = 13361, GC_SYNC_CROSS_RESOURCE_DAILY_REWARD = 13362,
                     GC_SYNC_CROSS_RESOURCE_BATTLE_INFO = 13363, CG_CROSS_RESOURCE_LEAVE_BATTLE = 13364,
                     CG_CROSS_RESOURCEHERO_BATTLE_DETAILTIPS = 13365, CG_CROSS_RESOURCE_CHOOSE_BATTLE = 13366,
                     CG_CROSS_RESOURCE_CENTER_AREA_INFO = 13367, GC_CROSS_RESOURCE_CENTER_AREA_INFO = 13368,
                     CG_CROSS_RESOURCE_EXTRACT_INFO = 13369, GC_SYNC_ALL_TEAM_MEMBER_INFO = 13370,
                     CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS = 13371,
                     CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL = 13372,
                     CG_CROSS_RESOURCE_CHANGE_RATTAN_ARMOR = 13373;

// Mail bonus.
inline constexpr i16 CG_MAIL_BONUS = 13396, GC_MAIL_BONUS = 13397;

// Account binding, also through the heyshell channel and Facebook.
inline constexpr i16 CG_BINDING = 13449, GC_BINDING = 13450, CG_HEYSHELL_BINDING_PANEL = 13451,
                     GC_HEYSHELL_BINDING_PANEL = 13452, CG_FACEBOOK_BINDING = 13453;

// The cross-server country team battle: records, ranks, programme, troop and hero formations, bonuses.
inline constexpr i16 CG_TEAM_BATTLE_REQ_BATTLE_RECORD = 13502, CG_TEAM_BATTLE_REQ_RANK_INFO = 13503,
                     CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL = 13504, CG_TEAM_BATTLE_VALUABLE_BONUS = 13505,
                     GC_CROSS_BATTLE_RECORD = 13506, GC_CROSS_RANK_INFO = 13507,
                     GC_CROSS_TODAY_BATTLE_PANEL = 13508, GC_CROSS_VALUABLE_BONUS_PANEL = 13509,
                     CG_TEAM_BATTLE_REQ_RANK_BONUS = 13510, CG_TEAM_BATTLE_REQ_SINGLE_BONUS = 13511,
                     CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL = 13512, CG_TEAM_BATTLE_SAVE_TEAM_MEMBER = 13513,
                     CG_TEAM_BATTLE_PROGRAM = 13514, GC_TEAM_BATTLE_PROGRAM = 13515,
                     CG_TROOPS_FORMATION_INFO = 13516, GC_TROOPS_FORMATION_INFO = 13517,
                     CG_SAVE_TROOPS_FORMATION = 13518, CG_HEROS_FORMATION_INFO = 13519,
                     GC_HEROS_FORMATION_INFO = 13520, CG_SAVE_HEROS_FORMATION = 13521,
                     CG_TEAM_BATTLE_LEAVE = 13522, CG_TEAM_BATTLE_HERO_DETAILTIPS = 13523,
                     CG_TEAM_BATTLE_CHOOSE_BATTLE = 13524, GC_GET_SINGLE_BONUS_SUCCESS = 13525,
                     GC_GET_RANK_BONUS_SUCCESS = 13526, CG_TEAM_BATTLE_CHANGE_RATTAN_ARMOR = 13527;

// The hero spectrum.
inline constexpr i16 CG_HERO_SPECTRUM_DETAIL_LIST = 13555, CG_HERO_SPECTRUM_LIST = 13556,
                     GC_HERO_SPECTRUM_DETAIL_LIST = 13557, GC_HERO_SPECTRUM_LIST = 13558;

// Skill washing: appointed, random and level-up washes.
inline constexpr i16 GC_WASH_GiVE_PANEL = 13608, CG_REQ_APPOINT_SKILL_WASH_PANEL = 13609,
                     GC_APPOINT_SKILL_WASH_PANEL = 13610, CG_LEVELUP_SKILL_WASH = 13611,
                     CG_RANDOM_SKILL_WASH = 13612, CG_APPOINT_SKILL_WASH = 13613, GC_WASH_SUCCESS = 13614,
                     CG_REQ_RESET_WASH_GIVE = 13615;

// The month card.
inline constexpr i16 CG_MONTH_CARD_GET_BONUS = 13661, CG_MONTH_CARD_PANEL = 13662,
                     GC_MONTH_CARD_PANEL = 13663, CG_MONTH_CARD_GET_BONUS_IOS = 13664;

// The zhulu expedition: chapters, stages, heroes, battles, resets, first bonuses.
inline constexpr i16 CG_REQ_ZHU_LU_CHAPTER_PANEL = 13714, GC_ZHU_LU_CHAPTER_PANEL_INFO = 13715,
                     CG_REQ_SAVE_ZHU_LU_HERO_INFO = 13716, CG_REQ_ZHU_LU_STAGE_PANEL = 13717,
                     GC_ZHU_LU_STAGE_PANEL_INFO = 13718, CG_ZHULU_BATTLE_INFO = 13719,
                     GC_ZHULU_BATTLE_INFO = 13720, CG_ZHULU_CHANGE_HERO_INFO = 13721,
                     GC_ZHULU_CHANGE_HERO_INFO = 13722, GC_ZHULU_SAVE_HERO_SUCC = 13723,
                     CG_ZHULU_START_CHPATER_RAID = 13724, CG_ZHULU_RESET = 13725, CG_ZHULU_GET_BONUS = 13726,
                     GC_ZHULU_FIRST_BONUS_SUCC = 13727;

// The new commerce: merchants and their level-up.
inline constexpr i16 CG_NEW_COMMERCE_PANEL = 13767, CG_NEW_MERCHANT_EXCHANGE = 13768,
                     GC_NEW_COMMERCE_PANEL = 13769, GC_NEW_MERCHANT_UPDATE = 13770,
                     CG_NEW_MERCHANT_LEVEL_UP = 13771, CG_NEW_MERCHANT_LEVEL_UP_PRE = 13772,
                     GC_NEW_MERCHANT_LEVEL_UP_PRE = 13773;

// Ordnance forging.
inline constexpr i16 CG_ORDNANCE_FORGE = 13820, CG_ORDNANCE_PANEL = 13821, GC_ORDNANCE_PANEL = 13822,
                     GC_ORDNANCE_UPDATE = 13823;

// The carnival (jianianhua): bonuses, ranks, closing the extra panel.
inline constexpr i16 CG_REQ_JIANIANHUA_BONUS = 13873, CG_REQ_JIANIANHUA_PANEL = 13874,
                     GC_JIANIANHUA_PANEL = 13875, CG_REQ_JIANIANHUA_RANK_STATE = 13876,
                     GC_JIANIANHUA_RANK_STATE = 13877, CG_REQ_CLOSE_INTENTION_EXTRA_PANEL = 13878;

// The wooden ox (muniu) prizes.
inline constexpr i16 GC_MUNIU_PANEL = 13926, CG_DRAW_MUNIU_PRIZE = 13927, CG_DRAW_MUNIU_FREE_PRIZE = 13928,
                     GC_MUNIU_PRIZE_SUCCESS = 13929, GC_MUNIU_ROUND_PRIZE_SUCCESS = 13930;

// Feeding the army: feeding, heroes, chests, round rewards.
inline constexpr i16 CG_FEED_ARMY_DRAW_ROUND_REWARD = 13979, CG_FEED_ARMY_FEED = 13980,
                     CG_FEED_ARMY_HERO_LIST = 13981, CG_FEED_ARMY_OPEN_CHEST = 13982,
                     GC_FEED_ARMY_DRAW_ROUND_REWARD = 13983, GC_FEED_ARMY_HERO_LIST = 13984,
                     GC_FEED_ARMY_PANEL = 13985, CG_FEED_ARMY_HERO_SET = 13986,
                     GC_FEED_ARMY_FEED_NOTICE = 13987;

// Country totems: tasks, ranks, red packets.
inline constexpr i16 CG_REQ_COUNTRY_TOTEMS_PANEL = 14032, GC_COUNTRY_TOTEMS_PANEL = 14033,
                     CG_COUNTRY_TOTEMS_TASK_DETAILS = 14034, GC_COUNTRY_TOTEMS_TASK_DETAILS = 14035,
                     CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR = 14036, CG_COUNTRY_TOTEMS_TASK_RANK = 14037,
                     GC_COUNTRY_TOTEMS_TASK_RANK = 14038, CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS = 14039,
                     GC_COUNTRY_TOTEMS_RED_PACKET_DETAILS = 14040, CG_COUNTRY_TOTEMS_TASK_REWARD = 14041,
                     CG_COUNTRY_TOTEMS_REWARD_REDPACKET = 14042;

// The world expedition of NPC armies.
inline constexpr i16 GC_WORLD_EXPEDITION_NPC_MOVE = 14085, GC_WORLD_EXPEDITION_SHOW_LIST = 14086,
                     GC_WORLD_EXPEDITION_REMOVE = 14087, CG_WORLD_EXPEDITION_NEXT_TIME = 14088,
                     GC_WORLD_EXPEDITION_NEXT_TIME = 14089;

// The country treasure: boxes, rewards, cities.
inline constexpr i16 CG_REQ_COUNTRY_TREASURE_PANEL = 14138, GC_COUNTRY_TREASURE_PANEL = 14139,
                     GC_COUNTRY_TREASUER_OPEN_PANEL = 14140, CG_COUNTRY_TREASURE_OPEN_BOX = 14141,
                     CG_COUNTRY_TREASURE_REWARD = 14142, CG_COUNTRY_TREASURE_CITIES = 14143,
                     GC_COUNTRY_TREASURE_CITIES = 14144;

// Returning players: comeback bonus, tasks, shop.
inline constexpr i16 CG_REQ_COMEBACK_BONUS = 14191, CG_REQ_PLAYER_COMEBACK_PANEL = 14192,
                     GC_PLAYER_COMEBACK_PANEL = 14193, CG_REQ_PLAYER_COMEBACK_TASK_PANEL = 14194,
                     GC_PLAYER_COMEBACK_TASK_PANEL = 14195, CG_REQ_PLAYER_COMEBACK_SHOP_PANEL = 14196,
                     GC_PLAYER_COMEBACK_SHOP_PANEL = 14197, CG_PLAYER_COMEBACK_ACTIVATION_REWARD = 14198,
                     CG_PLAYER_COMEBACK_TASK_REWARD = 14199, CG_PLAYER_COMEBACK_SHOPPING = 14200;

// Fast battles, resource raids, fun tips, level-up guide, one-key recruiting.
inline constexpr i16 CG_FAST_BATTLE = 14244, CG_RESOURCE_RAID_PANEL = 14245, GC_RESOURCE_RAID_PANEL = 14246,
                     CG_RESOURCE_RAID_REWARD = 14247, GC_RESOURCE_RAID_REWARD = 14248, GC_FUN_TIPS = 14249,
                     CG_LEVEL_UP_GUIDE = 14250, GC_LEVEL_UP_GUIDE = 14251, GC_ONEKEY_RECRUIT = 14252,
                     CG_RESOURCE_RAID_TOTAL_REWARD = 14253;

// World rewards and their buff check.
inline constexpr i16 CG_REQ_WORLD_REWARD_PANEL = 14647, GC_WORLD_REWARD_PANEL = 14648,
                     CG_WORLD_REWARD = 14649, CG_WORLD_REWARD_CHECK_BUFF = 14650,
                     GC_WORLD_REWARD_CHECK_BUFF = 14651;

// Cross-server training: rooms, occupying and plundering seats, experience, buffs, battles, revenge, server
// and character lists.
inline constexpr i16 CG_CROSS_TRAINING_PANEL = 14700, CG_CROSS_TRAINING_ROOM_PANEL = 14701,
                     GC_CROSS_TRAINING_PANEL = 14702, GC_CROSS_TRAINING_ROOM_PANEL = 14703,
                     CG_CROSS_TRAINING_OCCUPY = 14704, CG_CROSS_TRAINING_PLUNDER = 14705,
                     GC_CROSS_TRAINING_EXP_NOTICE = 14706, CG_CROSS_TRAINING_EXP = 14707,
                     CG_CROSS_TRAINING_BUFF_LIST = 14708, GC_CROSS_TRAINING_BUFF_LIST = 14709,
                     GC_UPDATE_CROSS_TRAINING_SEAT = 14710, GC_UPDATE_TRAINGING_USER_INFO = 14711,
                     CG_CROSS_TRAINING_START_BATTLE = 14712, CG_CROSS_TRAINING_REQ_BATTLE_INFO = 14713,
                     GC_CROSS_TRAINING_BATTLE_INFO = 14714, GC_CROSS_TRAINING_OCCUPY_CONFIRM = 14715,
                     CG_CROSS_TRAINING_REVENGE = 14716, CG_CROSS_TRAINING_BATTLE_DETAILTIPS = 14717,
                     CG_CROSS_TRAINING_CHOOSE_BATTLE = 14718, CG_CROSS_TRING_LEAVE_BATTLE = 14719,
                     GC_CROSS_TRAINING_CLICK_NOTICE_TIPS = 14720,
                     CG_CROSS_TRAINING_CLICK_NOTICE_REVENGE = 14721,
                     CG_CROSS_TRAINING_CHANGE_RATTAN_ARMOR = 14722,
                     CG_CROSS_TRAINING_SERVER_NAME_LIST = 14723, GC_CROSS_TRAINING_SERVER_NAME_LIST = 14724,
                     CG_CROSS_TRAINING_CHARACTER_NAME_LIST = 14725,
                     GC_CROSS_TRAINING_CHARACTER_NAME_LIST = 14726,
                     CG_CROSS_TRAINING_CHARACTER_SEAT_INFO = 14727,
                     GC_CROSS_TRAINING_CHARACTER_SEAT_INFO = 14728, CG_CROSS_TRAINING_CHALLENGE = 14729;

// Seven-star wishes and their exchange.
inline constexpr i16 CG_SEVEN_STARS_WISH_PANEL = 14753, GC_SEVEN_STARS_WISH_PANEL = 14754,
                     CG_SEVEN_STARS_WISH = 14755, GC_SEVEN_STARS_WISH_RESULT = 14756,
                     CG_SEVEN_STARS_WISH_EXCHANGE_PANEL = 14757, GC_SEVEN_STARS_WISH_EXCHANGE_PANEL = 14758,
                     CG_SEVEN_STARS_EXCHAGE = 14759, GC_SEVEN_STARS_EXCHANGE_RESULT = 14760,
                     CG_SEVEN_STARS_WISH_REWARD = 14761;

// Card hero intentions: details, draws, score rewards.
inline constexpr i16 CG_CARD_HERO_INTENTION_DETAIL = 14806, CG_CARD_HERO_INTENTION_RANDOM = 14807,
                     CG_CARD_HERO_INTENTION_SCORE_PANEL = 14808, CG_CARD_HERO_INTENTION_SCORE_REWARD = 14809,
                     GC_CARD_HERO_INTENTION_DETAIL = 14810, GC_CARD_HERO_INTENTION_PANEL = 14811,
                     GC_CARD_HERO_INTENTION_SCORE_PANEL = 14812, GC_CARD_HERO_INTENTION_SCORE_UPDATE = 14813,
                     GC_CARD_HERO_INTENTION_UPDATE = 14814;

// The kill contest (killdz): ranks, random bonuses, cities, scourging and pacifying.
inline constexpr i16 CG_KILLDZ_PANEL = 14859, GC_KILLDZ_PANEL = 14860, CG_KILLDZ_RANK = 14861,
                     GC_KILLDZ_RANK = 14862, CG_KILLDZ_RANDOM_BONUS_LIST = 14863,
                     GC_KILLDZ_RANDOM_BONUS_LIST = 14864, GC_KILLDZ_UPDATE_CITYS = 14865,
                     GC_SHOW_KILLDZ_COUNTRY_PANEL = 14866, CG_KILLDZ_SCOURGE = 14867,
                     CG_KILLDZ_PACIFY = 14868, GC_KILLDZ_SPECIAL_SHOW = 14869;

// Horses: unlocking, experience, star-up, equipping, showing.
inline constexpr i16 CG_HORSE_PANEL = 14912, GC_HORSE_PANEL_MENU = 14913, GC_UPDATE_HORSE_INFO = 14914,
                     CG_HORSE_UNLOCK = 14915, CG_HORSE_ADD_EXP = 14916, CG_HORSE_STARUP = 14917,
                     GC_HORSE_STARUP_VIEW = 14918, CG_HORSE_EQUIP = 14919, CG_HORSE_SHOW = 14920,
                     GC_HORSE_SHOW = 14921, CG_HORSE_INFO = 14922;

// The horse race: interface, horse data, bets, results, replays, rewards.
inline constexpr i16 CG_HORSE_RACE_INTERFACE = 14965, GC_HORSE_RACE_INTERFACE = 14966,
                     CG_RACE_HORSE_DATA = 14967, GC_RACE_HORSE_DATA = 14968,
                     CG_HORSE_RACE_BET_ON_PANNEL = 14969, GC_HORSE_RACE_BET_ON_PANNEL = 14970,
                     GC_HORSE_RACE_RESULT = 14971, CG_HORSE_RACE_BET_ON = 14972, CG_HORSE_RACE_REPLAY = 14973,
                     GC_HORSE_RACE_REPORT = 14974, CG_HORSE_RACE_REWARD = 14975;

// Country buildings: start, donations, explosion.
inline constexpr i16 CG_COUNTRY_BUILDING_PANEL = 15018, GC_COUNTRY_BUILDING_PANEL = 15019,
                     CG_COUNTRY_BUILDING_START = 15020, CG_COUNTRY_BUILDING_DONATE_PANEL = 15021,
                     GC_COUNTRY_BUILDING_DONATE_PANEL = 15022, CG_COUNTRY_BUILDING_DONATE = 15023,
                     CG_COUNTRY_BUILDING_EXPLODE = 15024, GC_COUNTRY_BUILDING_STATE = 15025,
                     GC_SHOW_EXPLODE_BUTTON = 15026, GC_COUNTRY_BUILDING_EXPLODE = 15027;

// Temporary boxes and egg fragment exchange.
inline constexpr i16 CG_TEMPORARY_BOX_PANEL = 15071, GC_TEMPORARY_BOX_PANEL = 15072,
                     CG_TEMPORARY_REWARD = 15073, CG_TEMPORARY_REWARD_DECOMPOSE = 15074,
                     CG_EGG_FRAGMENT_EXCHANGE_PANEL = 15075, GC_EGG_FRAGMENT_EXCHANGE_PANEL = 15076,
                     CG_EGG_FRAGMENT_EXCHAGE = 15077, GC_EGG_FRAGMENT_EXCHANGE_RESULT = 15078,
                     GC_FRAGMENT_OPEN_STATE = 15079;

// The dynasty war: preparatory funding, attack panels, the dynasty map with moves and battles, short name
// and declaration, recruiting, hang-up, ranks.
inline constexpr i16 CG_DYNASTY_PREPARATORY_FUNDING_PANEL = 15124,
                     CG_DYNASTY_PREPARATORY_FUNDING_DONATION = 15125,
                     CG_DYNASTY_PREPARATORY_FUNDING_GOT_REWARD = 15126,
                     CG_DYNASTY_PREPARATORY_FUNDING_RANK = 15127, GC_DYNASTY_PF_RANK_REWARD_PANEL = 15128,
                     GC_DYNASTY_PREPARATORY_FUNDING_PANEL = 15129,
                     GC_DYNASTY_PREPARATORY_FUNDING_RANK = 15130, CG_DYNASTY_PANEL = 15131,
                     GC_DYNASTY_PANEL = 15132, CG_DYNASTY_ATTACK_PANEL = 15133,
                     GC_DYNASTY_ATTACK_PANEL = 15134, CG_ENTER_DYNASTY_MAP = 15135,
                     GC_DYNASTY_CITY_UPDATE = 15136, GC_DYNASTY_WORLD_CITY_UPDATE = 15137,
                     CG_DYNASTY_CHANGE_SHORT_NAME_PANEL = 15138, GC_DYNASTY_CHANGE_SHORT_NAME_PANEL = 15139,
                     CG_DYNASTY_CHANGE_SHORT_NAME = 15140, CG_DYNASTY_CHANGE_DECLARATION = 15141,
                     CG_DYNASTY_START_MOVE = 15142, CG_DYNASTY_REQUEST_MOVE = 15143,
                     GC_DYNASTY_START_MOVE = 15144, CG_DYNASTY_STOP_MOVE = 15145,
                     GC_DYNASTY_STOP_MOVE = 15146, CG_DYNASTY_ENTER_BATTLEFIELD = 15147,
                     CG_DYNASTY_CHOOSE_BATTLE = 15148, CG_DYNASTY_HEROBATTLE_DETAILTIPS = 15149,
                     CG_DYNASTY_AFFIRM_RETREAT_BATTLE = 15150, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE = 15151,
                     CG_DYNASTY_SINGLE_BATTLE = 15152, CG_DYNASTY_PHANTOM_BATTLE = 15153,
                     CG_DYNASTY_PHANTOM_BATTLE_NEW = 15154, CG_DYNASTY_LEAVE_BATTLE = 15155,
                     CG_DYNASTY_SPEED_RECRUIT = 15156, CG_REQUEST_DYNASTY_WORLD_CITY_EXTRA_INFO = 15157,
                     GC_DYNASTY_WORLD_CITY_EXTRA_INFO = 15158, CG_DYNASTY_RECRUIT = 15159,
                     CG_DYNASTY_STOP_RECRUIT = 15160, CG_DYNASTY_CITY_INFO = 15161,
                     GC_DYNASTY_CITY_INFO = 15162, CG_DYNASTY_OPEN_AUTO_HANGUP_PANEL_INFO = 15163,
                     CG_DYNASTY_STOP_AUTO_HANGUP = 15164, CG_DYNASTY_VIEW_WORLD_BATTLE = 15165,
                     CG_DYNASTY_START_AUTO_HANGUP = 15166, CG_DYNASTY_ATTACK_RANK = 15167,
                     GC_DYNASTY_ATTACK_RANK = 15168, CG_DYNASTY_ATTACK_ACTIVITY_SELF_RANK = 15169,
                     GC_DYNASTY_ATTACK_ACTIVITY_SELF_RANK = 15170, GC_DYNASTY_ATTACK_END = 15171,
                     CG_DYNASTY_ATTACK_MAP_MODEL_ID = 15172, GC_DYNASTY_ATTACK_MAP_MODEL_ID = 15173,
                     CG_DYNASTY_ATTACK_CHANGE_RATTAN_ARMOR = 15174,
                     CG_DYNASTY_AFFIRM_RETREAT_BATTLE_V2 = 15175, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_V2 = 15176,
                     CG_DYNASTY_PHANTOM_MULTY_BATTLE = 15177,
                     CG_DYNASTY_AFFIRM_RETREAT_BATTLE_AUTO_V2 = 15178,
                     CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_AUTO_V2 = 15179;

// Hero summons.
inline constexpr i16 GC_HERO_SUMMON_PANEL = 15474, CG_HERO_SUMMON_RANDOM_REWARD = 15475,
                     GC_HERO_SUMMON_RANDOM_REWARD = 15476, GC_HERO_SUMMON_RESULT = 15477,
                     CG_HERO_SUMMON_REWARD = 15478;

// Fiefs: list, information, affairs, assistance, rewards.
inline constexpr i16 GC_FIEF_LIST = 15527, GC_FIEF_UPDATE = 15528, CG_FIEF_INFO = 15529, GC_FIEF_INFO = 15530,
                     CG_FIEF_EXECUTE_AFFAIRS = 15531, GC_FIEF_ASSIST_INFO = 15532, CG_FIEF_ASSIST = 15533,
                     GC_FIEF_REWARD_STATE = 15534, CG_FIEF_REWARD = 15535;

// Mastery.
inline constexpr i16 CG_MASTERY_PANEL = 15877, GC_MASTERY_PANEL = 15878, CG_MASTERY_EFFECT_PANEL = 15879,
                     GC_MASTERY_EFFECT_PANEL = 15880, CG_MASTERY_USE = 15881,
                     CG_MASTERY_EFFECT_ACTIVE = 15882;

// The auto assistant: buying, functions, attacking cities, black market, hang-up.
inline constexpr i16 CG_AUTO_ASSIST = 15930, GC_AUTO_ASSIST_BUY_PANEL = 15931,
                     GC_AUTO_ASSIST_FUNC_PANEL = 15932, CG_AUTO_ASSIST_ATTACK = 15933,
                     CG_AUTO_ASSIST_BUY_PANEL = 15934, CG_AUTO_ATTACK_CITY = 15935,
                     GC_AUTO_ATTACK_CITY = 15936, CG_AUTO_ASSIST_BLACK_MARKET = 15937,
                     CG_START_AUTO_ASSIST_HANGUP = 15938, GC_AUTO_ATTACK_CITY_RESULT = 15939,
                     GC_AUTO_ASSIST_END = 15940, CG_AUTO_ATTACK_CITY_NEW = 15941;

// Kechien heroes: entrusting, toasts, rewards, friendship rewards, assistance.
inline constexpr i16 CG_KECHIEN_HERO_PANEL = 15983, GC_KECHIEN_HERO_NULL = 15984,
                     GC_KECHIEN_HERO_PANEL = 15985, CG_KECHIEN_ENTRUST_TAKE = 15986,
                     CG_KECHIEN_ENTRUST_REFUSE = 15987, CG_KECHIEN_ENTRUST_STOP = 15988,
                     GC_KECHIEN_TOAST_UPDATE = 15989, CG_KECHIEN_REWARD = 15990,
                     GC_KECHIEN_REWARD_UPDATE = 15991, CG_KECHIEN_HERO_INFO_PANEL = 15992,
                     CG_KECHIEN_FRIENDSHIP_REWARD = 15993, GC_KECHIEN_FRIENDSHIP_REWARD = 15994,
                     CG_KECHIEN_FRIENDSHIP_REWARD_DETAIL = 15995, GC_KECHIEN_FRIENDSHIP_REWARD_DETAIL = 15996,
                     CG_KECHIEN_FRIENDSHIP_REWARD_GOT = 15997, GC_KECHIEN_HERO_INFO_PANEL = 15998,
                     CG_KECHIEN_HERO_ASSIST = 15999, GC_KECHIEN_HERO_ASSIST_UPDATE = 16000;

// The prize pool.
inline constexpr i16 GC_PRIZE_POOL_PANEL = 16036, CG_PRIZE_POOL = 16037;

// The cross-server regiment war: sign-up, teams, rounds, ranks, scores, map.
inline constexpr i16 CG_CROSS_RW_ENTER = 16089, CG_CROSS_RW_SIGNUP = 16090, GC_CROSS_RW_SIGNUP_PANEL = 16091,
                     CG_CROSS_RW_TEAM_DETAIL = 16092, CG_CROSS_RW_VS_DETAIL = 16093,
                     CG_CROSS_RW_ROUND_RESULT = 16094, CG_CROSS_RW_ROUND_RESULT_DETAIL = 16095,
                     CG_CROSS_RW_TEAM_RANK = 16096, CG_CROSS_RW_KILL_RANK = 16097,
                     GC_CROSS_RW_ROUND_RESULT = 16098, GC_CROSS_RW_TEAM_DETAIL = 16099,
                     GC_CROSS_RW_VS_DETAIL = 16100, GC_CROSS_RW_TEAM_RANK = 16101,
                     GC_CROSS_RW_KILL_RANK = 16102, GC_CROSS_RW_ROUND_RESULT_DETAIL = 16103,
                     CG_CROSS_RW_TEAM_RANK_REWARD = 16104, CG_CROSS_RW_KILL_RANK_REWARD = 16105,
                     CG_CROSS_RW_ROUND_REWARD = 16106, GC_CROSS_RW_MAP_TITLE = 16107,
                     CG_CROSS_RW_BATTLE_SCORE_INFO = 16108, GC_CROSS_RW_BATTLE_SCORE_INFO = 16109,
                     CG_CROSS_RW_CITY_SCORE_INFO = 16110, GC_CROSS_RW_CITY_SCORE_INFO = 16111,
                     GC_CROSS_RW_OPEN_MAP = 16112, GC_CROSS_RW_STATE_CHANGE = 16113;

// Army tokens.
inline constexpr i16 CG_ARMY_TOKEN_PANEL = 16142, GC_ARMY_TOKEN_PANEL = 16143;

// Majesty: panels, prior panels, models, hero models, chat, currencies.
inline constexpr i16 CG_MAJESTY_PANEL = 16195, GC_MAJESTY_PANEL = 16196, CG_MAJESTY_PRIOR_PANEL = 16197,
                     GC_MAJESTY_PRIOR_PANEL = 16198, CG_MAJESTY_PRIOR_VS_PANEL = 16199,
                     GC_MAJESTY_PRIOR_VS_PANEL = 16200, CG_MAJESTY_MODEL_LIST = 16201,
                     GC_MAJESTY_MODEL_LIST = 16202, CG_MAJESTY_HERO_MODEL_LIST = 16203,
                     GC_MAJESTY_HERO_MODEL_LIST = 16204, CG_MAJESTY_MODEL_CHANGE = 16205,
                     CG_MAJESTY_CHAT = 16206, CG_MAJESTY_CURRENCY_LIST = 16207,
                     GC_MAJESTY_CURRENCY_LIST = 16208;

// Five elements: compounding, inlaying, tearing down, also on heroes.
inline constexpr i16 CG_FIVE_ELEMENT_COMPOUND = 16248, CG_FIVE_ELEMENT_INLAY = 16249,
                     CG_FIVE_ELEMENT_TEARDOWN = 16250, CG_FIVE_ELEMENT_INLAY_TO_HERO = 16251,
                     CG_FIVE_ELEMENT_TEARDOWN_FROM_HERO = 16252;

// The five-elements battle: energy, stages, battles, sweeps, rewards.
inline constexpr i16 CG_FEB_MAIN_PANEL = 16301, GC_FEB_MAIN_PANEL = 16302, CG_FEB_ADD_ENERGY = 16303,
                     GC_FEB_ADD_ENERGY = 16304, CG_FEB_STAGE_PANEL = 16305, GC_FEB_STAGE_PANEL = 16306,
                     CG_FEB_BATTLE_INFO = 16307, GC_FEB_BATTLE_CONFIRMED = 16308, CG_FEB_BATTLE_SWEEP = 16309,
                     CG_FEB_REWARD_PANEL = 16310, GC_FEB_REWARD_PANEL = 16311, CG_FEB_REWARD = 16312,
                     GC_FEB_ENERGY_UPDATE = 16313, GC_FEB_FIRST_BATTLE_CONFIRMED = 16314;

// Skins of heroes and of the lord.
inline constexpr i16 CG_SKIN_LIST = 16354, CG_SKIN_SHOW = 16355, CG_SKIN_UNLOCK = 16356, GC_SKIN_LIST = 16357,
                     GC_SKIN_SHOW = 16358, GC_SKIN_UNLOCK = 16359, CG_LORD_SKIN_LIST = 16360,
                     GC_LORD_SKIN_LIST = 16361, CG_LORD_SKIN_UNLOCK = 16362, GC_LORD_SKIN_UNLOCK = 16363;

// The wx fg offer of the WeChat channel: panel, reward, purchase.
inline constexpr i16 CG_WX_FG_PANEL = 16407, GC_WX_FG_PANEL = 16408, CG_WX_FG_GET_REWARD = 16409,
                     CG_WX_FG_BUY = 16410, GC_WX_FG_BUY = 16411;

// Blessings.
inline constexpr i16 CG_BLESS_PANEL = 16460, GC_BLESS_PANEL = 16461, CG_BLESS_REWARD = 16462,
                     CG_BLESS_FUNC_OPEN_REWARD = 16463, CG_BLESS = 16464;

// Online gifts.
inline constexpr i16 CG_OLGIFT_PANEL = 16513, CG_OLGIFT_BASE_REWARD = 16514, CG_OLGIFT_EXTRA_REWARD = 16515,
                     GC_OLGIFT_EXTRA_REWARD_PANEL = 16516, GC_OLGIFT_PANEL = 16517,
                     GC_OLGIFT_COUNTDOWN = 16518, GC_OLGIFT_LAST_CLOSE_PANEL = 16519;

// Offline automation: attacks, resources, reports.
inline constexpr i16 CG_AUTO_OFFLINE_PANEL = 16566, GC_AUTO_OFFLINE_PANEL = 16567,
                     CG_AUTO_OFFLINE_ATTACK = 16568, CG_AUTO_OFFLINE_RESOURCE_SET = 16569,
                     CG_AUTO_OFFLINE_RESOURCE_RESTORE = 16570, GC_AUTO_OFFLINE_REPORT = 16571,
                     CG_AUTO_OFFLINE_ATTACK_CITY = 16572, GC_AUTO_OFFLINE_ATTACK_CITY_RESULT = 16573,
                     CG_AUTO_OFFLINE_REPORT = 16574, CG_AUTO_OFFLINE_RESOURCE_PANEL_ON_TIMEOVER = 16575,
                     GC_AUTO_OFFLINE_RESOURCE_PANEL_ON_TIMEOVER = 16576,
                     CG_AUTO_OFFLINE_RESOURCE_RESTORE_ON_TIMEOVER = 16577;

// The cross-server rank race: matching, formations, battles, records, top list, rewards.
inline constexpr i16 CG_CROSS_RANK_CHOOSE_BATTLE = 16619, CG_CROSS_RANK_RANDOM = 16620,
                     CG_CROSS_RANK_RECOVER_FORMATION = 16621, CG_CROSS_RANK_SAVE_FORMATION = 16622,
                     CG_CROSS_RANK_SAVE_FORMATION_ORDERS = 16623, CG_ENTER_CROSS_RANK = 16624,
                     CG_EXIT_CROSS_RANK = 16625, GC_CROSS_RANK_BATTLE_INFO_EXT = 16626,
                     GC_CROSS_RANK_PANEL = 16627, GC_CROSS_RANK_RANDOM = 16628,
                     CG_CROSS_RANK_START_BATTLE = 16629, CG_CROSS_RANK_FORMATION = 16630,
                     GC_CROSS_RANK_FORMATION = 16631, CG_CROSS_RANK_RECORDS = 16632,
                     GC_CROSS_RANK_RECORDS = 16633, CG_CROSS_RANK_TOP_LIST = 16634,
                     GC_CROSS_RANK_TOP_LIST = 16635, CG_CROSS_RANK_NORMAL_REWARD = 16636,
                     CG_CROSS_RANK_SPRINT_REWARD = 16637, CG_CROSS_RANK_LEVEL_REWARD_LIST = 16638,
                     GC_CROSS_RANK_LEVEL_REWARD_LIST = 16639, CG_CROSS_RANK_RANK_REWARD_LIST = 16640,
                     GC_CROSS_RANK_RANK_REWARD_LIST = 16641, CG_CROSS_RANK_CHANGE_RATTAN_ARMOR = 16642,
                     CG_CROSS_RANK_BATTLE_DETAILTIPS = 16643, CG_CROSS_RANK_LEAVE_BATTLE = 16644,
                     GC_CROSS_RANK_BATTLE_START = 16645, GC_CROSS_RANK_TATE_UPDATE = 16646,
                     CG_CROSS_RANK_FAST_BATTLE = 16647;

// Friend invitations (16672 to 16679) and the blacklist (16680 to 16683).
inline constexpr i16 GC_FRIEND_INVITE_INIT = 16672, CG_FRIEND_INVITE_PANEL = 16673,
                     GC_FRIEND_INVITE_PANEL = 16674, CG_FRIEND_INVITE_BINDING = 16675,
                     GC_FRIEND_INVITE_UPDATE = 16676, CG_FRIEND_INVITE_BINDING_REWARD = 16677,
                     CG_FRIEND_INVITE_STEP_REWARD = 16678, CG_FRIEND_INVITE_INIT = 16679,
                     CG_BLACKLIST_ADD = 16680, CG_BLACKLIST_REMOVE = 16681, CG_REQUEST_BLACKLIST = 16682,
                     GC_BLACKLIST = 16683;

// VIP privileges of the QQ Wanba channel: gifts and shop.
inline constexpr i16 CG_WANBA_VIP_PRIVILEGE_GIFT_PANEL = 16725, GC_WANBA_VIP_PRIVILEGE_GIFT_PANEL = 16726,
                     CG_WANBA_VIP_PRIVILEGE_SHOP_PANEL = 16727, GC_WANBA_VIP_PRIVILEGE_SHOP_PANEL = 16728,
                     CG_WANBA_GIFT = 16729, GC_WANBA_NOTICE_PANEL = 16730,
                     CG_WANBA_VIP_PRIVILEGE_GIFT = 16731, CG_WANBA_VIP_PRIVILEGE_SHOP = 16732;

// Country guards: donation, summons, attacks.
inline constexpr i16 CG_GUARD_PANEL = 16778, GC_GUARD_PANEL = 16779, CG_GUARD_DONATE = 16780,
                     CG_GUARD_SUMMON = 16781, CG_GUARD_ATTACK = 16782, GC_GUARD_LAUNCHER = 16783;

// The password lock.
inline constexpr i16 CG_LOCK_PANEL = 16831, GC_LOCK_PANEL = 16832, CG_LOCK_PASSOWRD = 16833,
                     CG_LOCK_UPDATE_PASSOWRD = 16834, CG_LOCK_SHUTDOWN = 16835, CG_LOCK_AUTHORIZE = 16836,
                     GC_LOCK_CLOSE_PANEL = 16837;

// Token collection: snatching treasure, bonus choice, buying tokens.
inline constexpr i16 GC_TOKEN_COLLECTION_PANEL = 16884, CG_TOKEN_COLLECTION_SNATCH_TREASURE = 16885,
                     CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL = 16886,
                     GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL = 16887, CG_TOKEN_COLLECTION_CHOOSE_BONUS = 16888,
                     CG_TOKEN_COLLECTION_BUY_TOKEN = 16889, GC_TOKEN_COLLECTION_BUY_TOKEN_PANEL = 16890,
                     CG_TOKEN_COLLECTION_TEN_SNATCH_TREASURE = 16891,
                     GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE = 16892;

// Advisers (ideaman): equipping, activation, book learning, luck.
inline constexpr i16 CG_IDEAMAN_PANEL = 16937, GC_IDEAMAN_PANEL = 16938, CG_IDEAMAN_EQUIP = 16939,
                     CG_IDEAMAN_UNEQUIP = 16940, CG_IDEAMAN_ACTIVE = 16941,
                     CG_IDEAMAN_BOOK_LEARN_PANEL = 16942, GC_IDEAMAN_BOOK_LEARN_PANEL = 16943,
                     CG_IDEAMAN_BOOK_LEARN = 16944, GC_IDEAMAN_STATE_UPDATE = 16945,
                     CG_IDEAMAN_LUCKY_ACTIVE = 16946, CG_IDEAMAN_LUCKYDESC_LIST = 16947,
                     GC_IDEAMAN_LUCKYDESC_LIST = 16948;

// The hall of honour: tasks, shop, buying honour, integral boxes.
inline constexpr i16 CG_HONOR_HALL_TASK_PANEL = 16990, GC_HONOR_HALL_TASK_PANEL = 16991,
                     CG_HONOR_TASK_REWARD = 16992, CG_HONOR_HALL_SHOP_PANEL = 16993,
                     GC_HONOR_HALL_SHOP_PANEL = 16994, CG_HONOR_HALL_BUY_HONOR_PANEL = 16995,
                     GC_HONOR_HALL_BUY_HONOR_PANEL = 16996, CG_HONOR_HALL_INTEGRAL_BOX_SHOW = 16997,
                     GC_HONOR_HALL_INTEGRAL_BOX_SHOW = 16998, CG_HONOR_INTEGRAL_BOX_REWARD = 16999;

// Army raids: teams, battles, rewards, unlimited raids, exploit shop, kill bonuses.
inline constexpr i16 CG_ARMY_RAID_PANEL = 17043, CG_ARMY_RAID_TEAM_PANEL = 17044,
                     CG_ARMY_RAID_GET_RAIDS = 17045, CG_ARMY_RAID_JOIN_TEAM = 17046,
                     CG_ARMY_RAID_CREATE_TEAM = 17047, CG_ARMY_RAID_TEAM_INVITE = 17048,
                     CG_ARMY_RAID_TEAM_MEMBER_HEROS = 17049, CG_ARMY_RAID_TEAM_SAVE = 17050,
                     CG_ARMY_RAID_TEAM_KICK_OUT_MEMBER = 17051, CG_ARMY_RAID_TEAM_LEAVE = 17052,
                     CG_ARMY_RAID_TEAM_DISMISS = 17053, CG_ARMY_RAID_NORMAL_BATTLE_START = 17054,
                     CG_ARMY_RAID_REWARD = 17055, CG_ARMY_RAID_ENTER_BATTLE = 17056,
                     GC_ARMY_RAID_PANEL = 17057, GC_ARMY_RAID_TEAM_INFO = 17058,
                     GC_ARMY_RAID_TEAM_MEMBER_HEROS = 17059, GC_ARMY_RAID_TEAM_PANEL = 17060,
                     GC_ARMY_RAIDS_INFOS = 17061, CG_ARMY_RAID_UNLIMIT_PANEL = 17062,
                     GC_ARMY_RAID_UNLIMIT_PANEL = 17063, CG_ARMY_RAID_UNLIMIT_BATTLE_INFO = 17064,
                     CG_ARMY_RAID_UNLIMIT_RANK_PANEL = 17065, GC_ARMY_RAID_UNLIMIT_RANK_PANEL = 17066,
                     CG_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL = 17067,
                     GC_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL = 17068, CG_ARMY_EXPLOIT_SHOP_PANEL = 17069,
                     GC_ARMY_EXPLOIT_SHOP_PANEL = 17070, GC_ARMY_EXPLOIT_UPDATE = 17071,
                     CG_ARMY_RAID_CHANGE_HEROS_ORDER = 17072, CG_ARMY_RAID_NEW_TEAM_MEMBER_HEROS = 17073,
                     GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS = 17074, CG_ARMY_UNLIMIT_KILL_PANEL = 17075,
                     GC_ARMY_UNLIMIT_KILL_PANEL = 17076, CG_ARMY_UNLIMIT_KILL_BONUS = 17077;

// The quiz (paper talk): answers, records, goal and rank rewards.
inline constexpr i16 CG_PAPER_TALK_PANEL = 17096, CG_PAPER_TALK_TO_ANSWER = 17097,
                     CG_PAPER_TALK_ANSWER = 17098, CG_PAPER_TALK_RECORD_PANEL = 17099,
                     CG_PAPER_TALK_ANSWER_END = 17100, CG_PAPER_TALK_GOAL_REWARD_PANEL = 17101,
                     CG_PAPER_TALK_RANK_REWARD_PANEL = 17102, CG_PAPER_TALK_RANK = 17103,
                     GC_PAPER_TALK_RANK_REWARD_PANEL = 17104, GC_PAPER_TALK_GOAL_REWARD_PANEL = 17105,
                     GC_PAPER_TALK_PANEL = 17106, GC_PAPER_TALK_RECORD_PANEL = 17107,
                     GC_PAPER_TALK_TO_ANSWER = 17108, GC_PAPER_TALK_RANK = 17109;

// The granary: sowing, harvest, distribution, food.
inline constexpr i16 CG_GRANARY_PANEL = 17149, GC_GRANARY_PANEL = 17150, CG_GRANARY_SOW = 17151,
                     CG_GRANARY_HARVEST = 17152, CG_GRANARY_DISTRIBUTE = 17153,
                     CG_GRANARY_KING_DISTRIBUTE_PANEL = 17154, GC_GRANARY_KING_DISTRIBUTE_PANEL = 17155,
                     CG_GRANARY_RECEIVE_FOOD = 17156, CG_CLOSE_REWARD_PANEL = 17157;

// Country duties (oblige).
inline constexpr i16 CG_OBLIGE_PANEL = 17202, CG_REQUEST_OBLIGE = 17203, GC_OBLIGE_PANEL = 17204;

// The Han storehouse: treasures, activity rewards, map.
inline constexpr i16 CG_HAN_STOREHOUSE_PANEL = 17255, CG_HAN_STOREHOUSE_ABANDON_TREASURE = 17256,
                     CG_HAN_STOREHOUSE_RECEIVE_TREASURE_REWARD = 17257,
                     CG_HAN_STOREHOUSE_RECEIVE_ACTIVITY_REWARD = 17258,
                     GC_HAN_STOREHOUSE_TREASURE_PANEL = 17259, GC_HAN_STOREHOUSE_PANEL = 17260,
                     CG_HAN_STOREHOUSE_OPEN_MAP = 17261;

// Destiny: activation, effects, experience, god effects, reset, exchange.
inline constexpr i16 CG_DESTINY_PANEL = 17308, GC_DESTINY_PANEL = 17309, CG_DESTINY_ACTIVE = 17310,
                     CG_DESTINY_EFFECT_CHANGE = 17311, CG_DESTINY_ADD_EXP = 17312, GC_DESTINY_ADD_EXP = 17313,
                     CG_DESTINY_GOD_EFFECT_LIST = 17314, GC_DESTINY_GOD_EFFECT_LIST = 17315,
                     CG_DESTINY_ADD_EXP10_TIMES = 17316, GC_DESTINY_ADD_EXP10_TIMES = 17317,
                     CG_DESTINY_RESET_REQ = 17318, CG_DESTINY_RESET_CONFIRM = 17319,
                     GC_DESTINY_RESET_CONFIRM = 17320, CG_DESTINY_EXCHANGE_REQ = 17321;

// VIP gifts and shop of the WeChat channel.
inline constexpr i16 CG_WX_VIP_GIFT_PANEL = 17361, GC_WX_VIP_GIFT_PANEL = 17362, CG_WX_VIP_SHOP_PANEL = 17363,
                     GC_WX_VIP_SHOP_PANEL = 17364, CG_WX_VIP_GIFT = 17365, CG_WX_VIP_SHOP = 17366;

// The powerful phantom call button.
inline constexpr i16 GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON = 17414;

// The imperial way.
inline constexpr i16 CG_IMPERIAL_WAY_PANEL = 17467, GC_IMPERIAL_WAY_PANEL = 17468,
                     CG_IMPERIAL_WAY_REWARD = 17469;

// The country technology shop.
inline constexpr i16 CG_COUNTRY_TECHNOLOGY_SHOP_PANEL = 17520, GC_COUNTRY_TECHNOLOGY_SHOP_PANEL = 17521;

// WeChat content checks.
inline constexpr i16 CG_WX_CONTENT_CHECK = 17573, GC_WX_CONTENT_CHECK = 17574,
                     CG_WX_CONTENT_CHECK_EXT = 17575;

// Renaming: decision, new name, former names, records, verification.
inline constexpr i16 CG_RENAME_DECIDE = 17626, CG_RENAME_EDIT_NAME = 17627, CG_RENAME_FORMERNAME = 17628,
                     CG_RENAME_RECORD = 17629, GC_RENAME_EDIT_NAME = 17630, GC_RENAME_FORMERNAME = 17631,
                     GC_RENAME_RECORD = 17632, GC_RENAME_VERIFY_RESULT = 17633,
                     CG_RENAME_VERIFY_NEWNAME = 17634;

// Extra recharge rewards and the VIP reward tip.
inline constexpr i16 CG_CHONGZHI_EXTRA_HERO_DESC = 17679, CG_CHONGZHI_EXTRA_PANEL = 17680,
                     CG_CHONGZHI_EXTRA_REQ_REWARD = 17681, GC_CHONGZHI_EXTRA_HERO_DESC = 17682,
                     GC_CHONGZHI_EXTRA_PANEL = 17683, CG_CHONGZHI_EXTRA_ICON = 17684,
                     GC_CHONGZHI_EXTRA_ICON = 17685, GC_VIP_REWARD_CAN_RECEIVE_TIP = 17686;

// The cross-server league: sign-up, votes, seasons, bonuses, officials, battlefield situation, stratagems,
// kill ranks.
inline constexpr i16 CG_CROSS_LG_ENTER = 17732, GC_CROSS_LG_OPEN_MAP = 17733,
                     GC_CROSS_LG_SIGNUP_PANEL = 17734, CG_CROSS_LG_SIGNUP = 17735,
                     GC_CROSS_LG_VOTE_PANEL = 17736, CG_CROSS_LG_VOTE = 17737,
                     GC_CROSS_LG_GIVEUP_PANEL = 17738, CG_CROSS_LG_GIVEUP = 17739,
                     GC_CROSS_LG_BATTLE_SEASON_PANEL = 17740, CG_CROSS_LG_CHANGE_LEAGUE_NAME = 17741,
                     CG_CROSS_LG_SEASON_SITUATION = 17742, GC_CROSS_LG_SEASON_SITUATION = 17743,
                     CG_CROSS_LG_BONUS = 17744, GC_CROSS_LG_BONUS = 17745, CG_CROSS_LG_SEASON_LIST = 17746,
                     GC_CROSS_LG_SEASON_LIST = 17747, CG_CROSS_LG_ADJUST_OFFICIAL_PANEL = 17748,
                     CG_CROSS_LG_ADJUST_OFFICIAL = 17749, GC_CROSS_LG_ADJUST_OFFICIAL_PANEL = 17750,
                     CG_CROSS_LG_BATTLEFIELD_SITUATION = 17751, GC_CROSS_LG_BATTLEFIELD_SITUATION = 17752,
                     GC_CROSS_LG_SEASON_REWARD = 17753, GC_CROSS_LG_MAP_TITLE = 17754,
                     GC_CROSS_LG_CHANGE_LEAGUE_NAME = 17755, CG_CROSS_LG_SEASON_REWARD = 17756,
                     CG_CROSS_LG_SEASON_CITY_DESC = 17757, GC_CROSS_LG_SEASON_CITY_DESC = 17758,
                     CG_CROSS_LG_SEASON_WIN_RULE = 17759, GC_CROSS_LG_SEASON_WIN_RULE = 17760,
                     GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS = 17761,
                     CG_CROSS_LG_OFFICIAL_PRIVILEGE_DESC = 17762, GC_CROSS_LG_OFFICIAL_PRIVILEGE_DESC = 17763,
                     GC_CROSS_LG_STATE_CHANGE = 17764, CG_CROSS_LG_STRATAGEM_PANEL = 17765,
                     GC_CROSS_LG_STRATAGEM_PANEL = 17766, CG_CROSS_LG_USE_STRATAGEM = 17767,
                     CG_CROSS_LG_OPEN_FORCE_PHANTOM = 17768, CG_CROSS_LG_KILL_RANK = 17769,
                     GC_CROSS_LG_KILL_RANK = 17770;

// The situation: all descriptions and the current skill.
inline constexpr i16 CG_SITUATION_ALL_DESC = 17785, GC_SITUATION_ALL_DESC = 17786,
                     CG_SITUATION_CURRENT_SKILL = 17787, GC_SITUATION_CURRENT_SKILL = 17788;

// The union skill of reincarnated kings.
inline constexpr i16 CG_KING_UNION_SKILL = 17838, GC_KING_UNION_SKILL = 17839;

// The gold coupon shop.
inline constexpr i16 CG_GOLD_COUPON_PANEL = 17891, GC_GOLD_COUPON_PANEL = 17892,
                     CG_GOLD_COUPON_EXCHANGE = 17893, CG_GOLD_COUPON_EXCHANGE_BAT = 17894,
                     GC_GOLD_COUPON_EXCHANGE = 17895;

// People's sentiment: challenges, donations, tasks, rewards, city states.
inline constexpr i16 CG_PEOPLESENTIMENT_CHALLENGE = 17944, CG_PEOPLESENTIMENT_DONATE = 17945,
                     CG_PEOPLE_SENTIMENT_ENTRANCE = 17946, CG_PEOPLE_SENTIMENT_REWARD = 17947,
                     CG_PEOPLE_SENTIMENT_USE_ITEM = 17948, GC_PEOPLE_SENTIMENT_REWARD_PANEL = 17949,
                     GC_PEOPLE_SENTIMENT_TASK_PANEL = 17950, GC_PEOPLE_SENTIMENT_CITY_STATE = 17951,
                     GC_PEOPLESENTIMENT_DONATE = 17952, GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE = 17953;

// World missions.
inline constexpr i16 CG_WORLD_MISSION_PANEL = 17997, GC_WORLD_MISSION_PANEL = 17998,
                     CG_WORLD_MISSION_REWARD = 17999;

// Automatic washing.
inline constexpr i16 CG_AUTO_WASH = 18050, GC_AUTO_WASH_RESULT = 18051;

// Card hero tokens.
inline constexpr i16 CG_CARD_HERO_TOKEN_PANEL = 18103, GC_CARD_HERO_TOKEN_PANEL = 18104;

// VIP birthday gifts.
inline constexpr i16 CG_VIP_BIRTHDAY_INFO = 18156, GC_VIP_BIRTHDAY_INFO = 18157, CG_SET_VIP_BIRTHDAY = 18158,
                     GC_SET_VIP_BIRTHDAY = 18159, CG_GET_VIP_BIRTHDAY_REWARD = 18160,
                     GC_GET_VIP_BIRTHDAY_REWARD = 18161;

// VIP rebates.
inline constexpr i16 CG_VIP_REBATE_INFO = 18209, GC_VIP_REBATE_INFO = 18210;

// Prior order: ranks, hero information, achievements, likes, announcements.
inline constexpr i16 CG_PRIOR_ORDER = 18262, GC_PRIOR_ORDER = 18263, CG_PRIOR_ALL_RANK = 18264,
                     GC_PRIOR_ALL_RANK = 18265, CG_PRIOR_HERO_INFO = 18266, GC_PRIOR_HERO_INFO = 18267,
                     CG_PRIOR_ACHIEVEMENT = 18268, GC_PRIOR_ACHIEVEMENT = 18269,
                     CG_PRIOR_GET_ACHIEVEMENT = 18270, CG_PRIOR_LIKE = 18271, CG_PRIOR_ANNOUNCE = 18272,
                     GC_PRIOR_ANNOUNCE = 18273, CG_PRIOR_ANNOUNCE_PUBLIC = 18274;

// The battle token (battle pass): tasks, levels, experience, super activation, paid activation.
inline constexpr i16 CG_BATTLE_TOKEN_PANEL = 18315, GC_BATTLE_TOKEN_PANEL = 18316,
                     CG_BATTLE_TOKEN_ONE_CLICK_CLAIM = 18317, GC_BATTLE_TOKEN_ONE_CLICK_CLAIM = 18318,
                     CG_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM = 18319,
                     GC_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM = 18320, CG_BATTLE_TOKEN_TASK_PANEL = 18321,
                     GC_BATTLE_TOKEN_TASK_PANEL = 18322, CG_BATTLE_TOKEN_TASK_REWARD = 18323,
                     GC_BATTLE_TOKEN_TASK_REWARD = 18324, CG_BATTLE_TOKEN_LEVEL_REWARD = 18325,
                     GC_BATTLE_TOKEN_LEVEL_REWARD = 18326, CG_BATTLE_TOKEN_BUY_EXP_PANEL = 18327,
                     GC_BATTLE_TOKEN_BUY_EXP_PANEL = 18328, CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL = 18329,
                     GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL = 18330, CG_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE = 18331,
                     GC_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE = 18332;

// God monsters (mythical beasts).
inline constexpr i16 CG_GOD_MONSTER_PANEL = 18368, GC_GOD_MONSTER_PANEL = 18369, CG_GOD_MONSTER_OPER = 18370,
                     GC_GOD_MONSTER_OPER = 18371, CG_GOD_MONSTER_EQUIP = 18372,
                     CG_GOD_MONSTER_UNEQUIP = 18373, CG_GOD_MONSTER_PREVIEW = 18374,
                     GC_GOD_MONSTER_PREVIEW = 18375;

// The brocade carp.
inline constexpr i16 CG_BROCADE_CARP_BASE_PANEL = 18421, GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL = 18422,
                     GC_BROCADE_CARP_BASE_PANEL = 18423, CG_BROCADE_CARP_FREE_REWARD = 18424,
                     GC_BROCADE_CARP_FREE_REWARD = 18425;

// The little secretary.
inline constexpr i16 CG_OPEN_SECRETARY_DETAIL = 18474, GC_SECRETARY_DETAIL = 18475,
                     CG_SECRETARY_FORWARD = 18476, GC_SECRETARY_FORWARD = 18477;

// The world boss: panels, ranks, broadcasts, city state, rewards.
inline constexpr i16 CG_WORLD_BOSS_PANLE = 18527, GC_WORLD_BOSS_PANLE = 18528,
                     CG_WORLD_BOSS_RANK_PANLE = 18529, GC_WORLD_BOSS_RANK_PANLE = 18530,
                     GC_SCREEN_BROADCAST = 18531, GC_CITY_STATE = 18532, GC_IS_SUCCESS = 18533,
                     CG_WORLD_BOSS_GET_REWARD = 18534, GC_WORLD_BOSS_GET_REWARD = 18535;

// The country store: materials, replenishment, records.
inline constexpr i16 CG_COUNTRY_STORE_MATERIAL = 18580, GC_COUNTRY_STORE_MATERIAL = 18581,
                     CG_COUNTRY_STORE_REPLENISHMENT = 18582, GC_COUNTRY_STORE_REPLENISHMENT = 18583,
                     CG_COUNTRY_STORE_MATERIAL_PREVIEW = 18584, GC_COUNTRY_STORE_MATERIAL_PREVIEW = 18585,
                     CG_COUNTRY_STORE_RECORD = 18586, GC_COUNTRY_STORE_RECORD = 18587;

// The secret treasure: coin draws, boxes, exchange.
inline constexpr i16 GC_SECRET_TREASURE_PANEL = 18633, CG_SECRET_TREASURE_DRAW_COIN = 18634,
                     CG_SECRET_TREASURE_RECEIVE_BONUS = 18635, CG_SECRET_TREASURE_BOX_SHOW = 18636,
                     GC_SECRET_TREASURE_BOX_SHOW = 18637, CG_SECRET_TREASURE_BOX_REWARD = 18638,
                     CG_SECRET_TREASURE_EXCHANGE_PANEL = 18639, GC_SECRET_TREASURE_EXCHANGE_PANEL = 18640,
                     CG_SECRET_TREASURE_EXCHANGE_PRODUCT = 18641, GC_SECRET_TREASURE_EXCHANGE_SUCCESS = 18642,
                     CG_SECRET_TREASURE_DRAW_COIN_FIVE = 18643,
                     GC_SECRET_TREASURE_DRAW_COIN_FIVE_RESULT = 18644;

// Enjoy diamonds.
inline constexpr i16 CG_GET_ENJOY_DIAMONDS_PANEL = 18686, GC_GET_ENJOY_DIAMONDS_PANEL = 18687,
                     CG_GET_ENJOY_DIAMONDS_REWARD = 18688;

// Continuous bonuses.
inline constexpr i16 CG_CONTINUOUS_BONUS_PANEL = 18739, GC_CONTINUOUS_BONUS_PANEL = 18740,
                     CG_CONTINUOUS_BONUS_SUPER_ACTIVE = 18741, CG_CONTINUOUS_BONUS_RECEIVE_REWARD = 18742;

// The grade fund.
inline constexpr i16 CG_GET_GRADE_FUND_PANEL = 18792, GC_GET_GRADE_FUND_PANEL = 18793,
                     CG_GET_GRADE_FUND_REWARD = 18794;

// The gold store.
inline constexpr i16 CG_GET_GOLD_STORE_PANEL = 18845, GC_GET_GOLD_STORE_PANEL = 18846;

// The dream land map: moves, cities, treasures, passes, progress rewards, retreat.
inline constexpr i16 CG_DREAM_LAND_MOVE = 18898, CG_DREAM_LAND_START_MOVE = 18899,
                     GC_DREAM_LAND_START_MOVE = 18900, CG_ENTER_DREAM_LAND_MAP = 18901,
                     GC_ENTER_DREAM_LAND_MAP = 18902, GC_ENTER_DREAM_TREASURE = 18903,
                     GC_ENTER_DREAM_PASS = 18904, GC_ENTER_DREAM_SYNC_CHARACTER = 18905,
                     CG_DREAM_LAND_CITY_INFO = 18906, GC_DREAM_LAND_CITY_INFO = 18907,
                     CG_DREAM_LAND_REQUEST_BATTLE_INFO = 18908, CG_DREAM_LAND_CLICK_TREASURE = 18909,
                     GC_DREAM_LAND_CLICK_TREASURE = 18910, CG_DREAM_LAND_RECEIVE_TREASURE = 18911,
                     CG_DREAM_LAND_PROGRESS_REWARD = 18912, GC_DREAM_LAND_PROGRESS_REWARD = 18913,
                     CG_DREAM_LAND_CITY_PREVIEW = 18914, GC_DREAM_LAND_CITY_PREVIEW = 18915,
                     CG_DREAM_LAND_CITY_RETREAT = 18916, CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD = 18917,
                     GC_DREAM_LAND_STOP_MOVE = 18918;

// Treasures (cimelia): the factory, unlocking, intensifying, deputy properties, skills.
inline constexpr i16 CG_REQUEST_CIMELIA_FACTORY = 18951, GC_REQUEST_CIMELIA_FACTORY = 18952,
                     GC_CONVERT_FREE_TIMES = 18953, CG_CIMELIA_DEBLOCKING = 18954,
                     CG_CIMELIA_INTENSIFY_PANEL = 18955, GC_CIMELIA_INTENSIFY_PANEL = 18956,
                     CG_CIMELIA_INTENSIFY = 18957, CG_CIMELIA_CHANGE_DEPUTY_PROP_PANEL = 18958,
                     GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL = 18959, CG_CIMELIA_CHANGE_SKILL_PANEL = 18960,
                     GC_CIMELIA_CHANGE_SKILL_PANEL = 18961, GC_CIMELIA_INTENSIFY_LEVEL_UP_NOTICE = 18962,
                     GC_CIMELIA_DEBLOCK_NOTICE = 18963;

// Roulette and tiger draws of five, the lucky lottery and the underground adventure.
inline constexpr i16 CG_ROULETTE_FIVE = 19004, GC_COMMON_BONUSINFO = 19005, CG_TIGER_PUT_COIN_FIVE = 19006,
                     GC_LUCKY_LOTTERY_PANEL = 19007, CG_LUCKY_LOTTERY = 19008,
                     CG_UNDERGROUND_ADVENTURE_START = 19009, CG_UNDERGROUND_ADVENTURE_OPEN_BOX = 19010,
                     CG_UNDERGROUND_ADVENTURE_NEXT_FLOOR = 19011, CG_UNDERGROUND_ADVENTURE_EXIT = 19012,
                     GC_UNDERGROUND_ADVENTURE_INTENTION = 19013, CG_UNDERGROUND_ADVENTURE_REFRESH = 19014,
                     GC_UNDERGROUND_ADVENTURE_OPEN_BOX = 19015, CG_UNDERGROUND_ADVENTURE_FLEE = 19016;

// The cross-server tournament: panels, line-ups, teams, players, rewards, history, battles.
inline constexpr i16 CG_CROSS_TOURNAMENT_PANEL = 19057, GC_CROSS_TOURNAMENT_RULE_PANEL = 19058,
                     GC_CROSS_TOURNAMENT_PREPARE_PANEL = 19059, GC_CROSS_TOURNAMENT_PLAYING_PANEL = 19060,
                     GC_CROSS_TOURNAMENT_END_PANEL = 19061, CG_CROSS_TOURNAMENT_LINEUP_PANEL = 19062,
                     GC_CROSS_TOURNAMENT_LINEUP_PANEL = 19063, CG_CROSS_TOURNAMENT_LINEUP_UPDATE = 19064,
                     CG_CROSS_TOURNAMENT_LINEUP_SAVE = 19065, CG_CROSS_TOURNAMENT_CREATE_TEAM = 19066,
                     CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM = 19067,
                     CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM = 19068,
                     GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM = 19069,
                     CG_CROSS_TOURNAMENT_UPDATE_TEAM_NAME = 19070,
                     CG_CROSS_TOURNAMENT_UPDATE_SUER_SIGN_UP = 19071,
                     CG_CROSS_TOURNAMENT_UPDATE_TEAM_DISSOLUTION = 19072,
                     CG_CROSS_TOURNAMENT_LINEUP_PLAYER = 19073, GC_CROSS_TOURNAMENT_LINEUP_PLAYER = 19074,
                     CG_CROSS_TOURNAMENT_OUT_PLAYER = 19075, CG_CROSS_TOURNAMENT_UPDATE_PLAYER_SORT = 19076,
                     CG_CROSS_TOURNAMENT_PLAYER_PREPARE = 19077, CG_CROSS_TOURNAMENT_PLAYER_LEAVE = 19078,
                     CG_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL = 19079,
                     GC_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL = 19080,
                     CG_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL = 19081,
                     GC_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL = 19082,
                     CG_CROSS_TOURNAMENT_HISTORY_PANEL = 19083, GC_CROSS_TOURNAMENT_HISTORY_PANEL = 19084,
                     CG_CROSS_TOURNAMENT_PANEL_PAGE = 19085,
                     CG_CROSS_TOURNAMENT_PLAYER_PREPARE_CANCEL = 19086,
                     CG_CROSS_TOURNAMENT_BATTLE_HERO_DETAILTIPS = 19087,
                     CG_CROSS_TOURNAMENT_BATTLE_CHOOSE_BATTLE = 19088,
                     CG_CROSS_TOURNAMENT_BATTLE_LEAVE = 19089,
                     CG_CROSS_TOURNAMENT_CHANGE_RATTAN_ARMOR = 19090;

// Soul contracts.
inline constexpr i16 CG_REQUEST_ACTIVATE_NODE = 19110, CG_REQUEST_ACTIVATE_PANEL = 19111,
                     CG_REQUEST_CHANGE_QUEUE = 19112, CG_REQUEST_SOUL_CONTRACTS = 19113,
                     GC_REFRESH_SOUL_CONTRACTS = 19114, GC_REQUEST_ACTIVATE_PANEL = 19115;

// The death army (deadcorps): attacks, phantom donation, targets.
inline constexpr i16 CG_DEADCORPS_ATTACK = 19163, CG_DONATE_PHANTOM = 19164,
                     CG_SET_DEADCORPS_ATTACKTARGET = 19165, CG_REQUEST_DEADCORPS_ATTACKTARGET_PANEL = 19166,
                     GC_DEADCORPS_ATTACKTARGET_PANEL = 19167, GC_DEADCORPS_PANEL = 19168,
                     GC_DEADCORPS_REMOVE = 19169, GC_DEADCORPS_SHOW_LIST = 19170, GC_DEADCORPS_MOVE = 19171;

// The celebration treasure hunt.
inline constexpr i16 CG_CELEBRATION_TREASURE_HUNTS_PANEL = 19216, GC_CELEBRATION_TREASURE_HUNTS_PANEL = 19217,
                     CG_CELEBRATION_TREASURE_HUNTS_DRAW = 19218, CG_CELEBRATION_TREASURE_CONNECTION = 19219,
                     CG_CELEBRATION_TREASURE_HUNTS_TASK = 19220, GC_CELEBRATION_TREASURE_HUNTS_TASK = 19221,
                     CG_CELEBRATION_TREASURE_HUNTS_TASK_REWARD = 19222;

// Hero dispatch tasks: dispatching, recall, rewards, shop, hero conditions.
inline constexpr i16 CG_DISPATCH_TASK = 19269, CG_RECALL_TASK = 19270, CG_RECEIVE_REWARDS = 19271,
                     CG_REQUEST_TASK_DISPATCH_PANEL = 19272, GC_TASK_DISPATCH_PANEL = 19273,
                     CG_HOTKEY_DISPATCH_TASK = 19274, GC_HOTKEY_DISPATCH_TASK = 19275,
                     CG_REQUEST_SHOP_PANEL = 19276, GC_SHOP_PANEL = 19277, CG_EXCHANGE_PRIZES = 19278,
                     CG_REQUEST_TASK_INFO_PANEL = 19279, CG_CHECK_HERO_CONDITION = 19280;

// The country war: panels, battles, progress and rank rewards, dispatchable heroes.
inline constexpr i16 CG_COUNTRY_WAR_PANEL = 19322, GC_COUNTRY_WAR_PANEL = 19323,
                     GC_COUNTRY_WAR_PANEL_END = 19324, CG_COUNTRY_WAR_BATTLE = 19325,
                     CG_COUNTRY_WAR_PROGRESS_REWARD = 19326, CG_COUNTRY_WAR_RANK = 19327,
                     GC_COUNTRY_WAR_RANK = 19328, CG_COUNTRY_WAR_RANK_REWARD = 19329,
                     GC_COUNTRY_WAR_RANK_REWARD = 19330, CG_REQUEST_CAN_DISPATCH_HERO = 19331,
                     GC_CAN_DISPATCH_HERO = 19332, GC_COUNTRY_WAR_PANEL_TWO = 19333,
                     GC_COUNTRY_WAR_BATTLE_RESULT = 19334;

// Week tasks.
inline constexpr i16 CG_REQUEST_WEEK_TASK_PANEL = 19375, GC_WEEK_TASK_PANEL = 19376,
                     CG_RECEIVE_TASK_REWARDS = 19377, CG_RECEIVE_SCORE_REWARDS = 19378;

// Grain plundering and its rewards.
inline constexpr i16 CG_EXCHANGE_REWARDS = 19428, CG_RECEIVE_BOX_REWARDS = 19429,
                     CG_REQUEST_PLUNDER_GRAIN_PANEL = 19430, GC_PLUNDER_GRAIN_PANEL = 19431,
                     GC_PLUNDER_RESULT = 19432;

// Honorary titles, the knightly food town and enemy-killing experience.
inline constexpr i16 CG_HONORARY_TITLE_PANEL = 19481, GC_HONORARY_TITLE_PANEL = 19482,
                     CG_KNIGHTLY_FOOD_TOWN = 19483, GC_KNIGHTLY_FOOD_TOWN = 19484,
                     CG_ENEMY_KILLING_EXP = 19485, GC_ENEMY_KILLING_EXP = 19486,
                     CG_KNIGHTLY_FOOD_TOWN_GET = 19487;

// Fight souls: panels, attributes, equipping, warehouse, strengthening, washing, destroying, shop, quality
// suits, locks, buying.
inline constexpr i16 CG_FIGHT_SOUL_PANEL = 19534, GC_FIGHT_SOUL_PANEL_ONE = 19535,
                     GC_FIGHT_SOUL_PANEL_TWO = 19536, CG_TOTAL_ATTRIBUTE_DETAIL = 19537,
                     GC_TOTAL_ATTRIBUTE_DETAIL = 19538, CG_PRIMARY_EFFECT_DETAIL = 19539,
                     GC_PRIMARY_EFFECT_DETAIL = 19540, CG_SENIOR_EFFECT_DETAIL = 19541,
                     GC_SENIOR_EFFECT_DETAIL = 19542, CG_FIGHT_SOUL_EQUIPMENT = 19543,
                     CG_FIGHT_SOUL_UNINSTALL = 19544, CG_FIGHT_SOUL_EXCHANGE = 19545,
                     CG_FIGHT_SOUL_WAREHOUSE = 19546, GC_FIGHT_SOUL_WAREHOUSE_ONE = 19547,
                     GC_FIGHT_SOUL_WAREHOUSE_TWO = 19548, CG_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL = 19549,
                     GC_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL = 19550, CG_FIGHT_SOUL_STRENGTHEN_PANEL = 19551,
                     GC_FIGHT_SOUL_STRENGTHEN_PANEL = 19552, CG_FIGHT_SOUL_STRENGTHEN = 19553,
                     CG_FIGHT_SOUL_WASH_PANEL = 19554, GC_FIGHT_SOUL_WASH_PANEL = 19555,
                     GC_FIGHT_SOUL_WASH_RESULT_PANEL = 19556, CG_FIGHT_SOUL_WASH_SAVE = 19557,
                     CG_FIGHT_SOUL_DESTROY_PANEL = 19558, GC_FIGHT_SOUL_DESTROY_PANEL = 19559,
                     CG_FIGHT_SOUL_DESTROY_SAVE = 19560, CG_FIGHT_SOUL_SHOP_PANEL = 19561,
                     GC_FIGHT_SOUL_SHOP_PANEL = 19562, CG_FIGHT_SOUL_QUALITY_SUIT = 19563,
                     GC_FIGHT_SOUL_QUALITY_SUIT = 19564, CG_FIGHT_SOUL_LOCK = 19565,
                     GC_FIGHT_SOUL_LOCK = 19566, CG_FIGHT_SOUL_WASH = 19567,
                     CG_FIGHT_SOUL_UNINSTALL_ALL = 19568, CG_FIGHT_SOUL_BUY = 19569,
                     GC_FIGHT_SOUL_BUY = 19570, CG_FIGHT_SOUL_BUY_REAL = 19571,
                     GC_FIGHT_SOUL_WAREHOUSE_ONE_DETAIL = 19572;

// The fight soul mystery.
inline constexpr i16 CG_FIGHT_SOUL_MYSTERY_PANEL = 19587, GC_FIGHT_SOUL_MYSTERY_PANEL = 19588,
                     CG_FIGHT_SOUL_MYSTERY_GET_REWARD = 19589, CG_FIGHT_SOUL_MYSTERY_BATTLE_INFO = 19590,
                     CG_FIGHT_SOUL_MYSTERY_MOP_UP = 19591, GC_FIGHT_SOUL_MYSTERY_MOP_UP = 19592;

// The reward assistant and hot-key rewards.
inline constexpr i16 CG_REQUEST_REWARD_ASSISTANT_FACTORY = 19640, GC_REWARD_ASSISTANT_FACTORY = 19641,
                     CG_HOTKEY_REWARD = 19642;

// The new month card.
inline constexpr i16 CG_MONTH_CARD_NEW_PANEL = 19693, GC_MONTH_CARD_NEW_PANEL = 19694,
                     CG_MONTH_CARD_CAN_BUY = 19695, GC_MONTH_CARD_CAN_BUY = 19696;

// The preferential mall.
inline constexpr i16 CG_PREFERENTIAL_MALL_PANEL = 19746, GC_PREFERENTIAL_MALL_PANEL = 19747,
                     GC_PREFERENTIAL_MALL_TYPE = 19748, CG_PREFERENTIAL_MALL_BUY_PANEL = 19749,
                     GC_PREFERENTIAL_MALL_BUY_PANEL = 19750, GC_PREFERENTIAL_MALL_ONE_INFO = 19751;

// The treasure raider: dice, gears, laps, shop, wishes.
inline constexpr i16 CG_TREASURE_RAIDER_DICE_PANEL = 19799, GC_TREASURE_RAIDER_DICE_PANEL = 19800,
                     CG_TREASURE_RAIDER_GEAR_PANEL = 19801, GC_TREASURE_RAIDER_GEAR_PANEL = 19802,
                     CG_TREASURE_RAIDER_GEAR_REWARD = 19803, CG_TREASURE_RAIDER_LAP_REWARD = 19804,
                     CG_TREASURE_RAIDER_PANEL = 19805, GC_TREASURE_RAIDER_PANEL = 19806,
                     CG_TREASURE_RAIDER_ROLL_DICE = 19807, CG_TREASURE_RAIDER_ROLL_FATE_DICE = 19808,
                     GC_TREASURE_RAIDER_ROLL_DICE_RESULT = 19809, CG_TREASURE_RAIDER_SHOP_EXCHANGE = 19810,
                     CG_TREASURE_RAIDER_SHOP_PANEL = 19811, GC_TREASURE_RAIDER_SHOP_PANEL = 19812,
                     CG_TREASURE_RAIDER_WISH_BOX_REWARD = 19813, CG_TREASURE_RAIDER_WISH_PANEL = 19814,
                     GC_TREASURE_RAIDER_WISH_PANEL = 19815, CG_TREASURE_RAIDER_WISH_RAFFLE = 19816,
                     GC_TREASURE_RAIDER_WISH_RAFFLE = 19817;

// The battlefront: intensifying, activation, hero sites, magnifier, configuration.
inline constexpr i16 CG_BATTLEFRONT_PANEL = 19852, GC_BATTLEFRONT_PANEL_MENU = 19853,
                     GC_UPDATE_BATTLEFRONT_INFO = 19854, CG_BATTLEFRONT_INTENSIFY = 19855,
                     GC_BATTLEFRONT_INTENSIFY = 19856, CG_ACTIVATE_BATTLEFRONT = 19857,
                     CG_USE_BATTLEFRONT = 19858, CG_SAVE_HEROSITE = 19859, CG_MAGNIFIER_PANEL = 19860,
                     GC_MAGNIFIER_PANEL = 19861, CG_BATTLE_FRONT_CONFIG = 19862;

// The underground passage.
inline constexpr i16 CG_OPEN_UNDERGROUND_PASSAGE = 19905, CG_UNDERGROUND_PASSAGE_QUICKEN = 19906,
                     CG_UNDERGROUND_PASSAGE_SNEAK_ATTACK = 19907,
                     CG_REQUEST_UNDERGROUND_PASSAGE_PANEL = 19908, GC_UNDERGROUND_PASSAGE_MAIN_PANEL = 19909,
                     GC_UNDERGROUND_PASSAGE_OPEN_PANEL = 19910, GC_UNDERGROUND_PASSAGE_CLOSE_PANEL = 19911,
                     GC_UNDERGROUND_PASSAGE_WORLD_SITUATION = 19912;

// The prior arena.
inline constexpr i16 CG_PRIOR_ARENA_PANEL = 19958, GC_PRIOR_ARENA_PANEL = 19959,
                     CG_PRIOR_ARENA_REWARD = 19960, CG_PRIOR_ARENA_REFRESH_SELF_PRIOR = 19961;

// The nationwide celebration (putiantongqing): lanterns, schedule rewards, shop, checks.
inline constexpr i16 GC_PTTQ_FANG_HUA_DENG = 20011, CG_PTTQ_PANEL = 20012, CG_PTTQ_SCHEDULE_REWARD = 20013,
                     CG_PTTQ_SHOP_EXCHANGE = 20014, CG_PTTQ_SHOP_PANEL = 20015, GC_PTTQ_PANEL = 20016,
                     GC_PTTQ_SHOP_PANEL = 20017, CG_PTTQ_CHANGE_REWARD = 20018, CG_PTTQ_CHECK_PANEL = 20019,
                     GC_PTTQ_CHECK_PANEL = 20020;

// Personal tasks.
inline constexpr i16 CG_REQUEST_PERSONAL_TASK_PANEL = 20064, GC_PERSONAL_TASK_PANEL = 20065,
                     CG_RECEIVE_PERSONAL_TASK_REWARDS = 20066, CG_RECEIVE_UPGRADE_REWARDS = 20067;

// Titles.
inline constexpr i16 CG_REQUEST_TITLE_PANEL = 20117, GC_TITLE_PANEL = 20118, CG_UNLOCK_TITLE = 20119,
                     CG_USE_TITLE = 20120, CG_REMOVE_TITLE = 20121;

// The cross-server Jiuding war: map, rewards, captain assault, country information, city occupation,
// quests, construction, provisions.
inline constexpr i16 CG_CROSS_JIUDING_ENTER = 20170, GC_CROSS_JIUDING_OPEN_MAP = 20171,
                     CG_CROSS_JIUDING_REWARD_PANEL = 20172, GC_CROSS_JIUDING_REWARD_PANEL = 20173,
                     CG_CROSS_JIUDING_ASSAULT_CAPTAIL = 20174, GC_CROSS_JIUDING_MAP_TITLE = 20175,
                     GC_CROSS_JIUDING_COUNTRY_INFOS = 20176, GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO = 20177,
                     GC_CROSS_JIUDING_NOTICE_PANEL = 20178, CG_CROSS_JIUDING_OCCUPY_CITY_PANEL = 20179,
                     GC_CROSS_JIUDING_OCCUPY_CITY_PANEL = 20180, GC_CROSS_JIUDING_CYCLE_STATE_CHANGE = 20181,
                     CG_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE = 20182,
                     GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE = 20183, CG_CROSS_JIUDING_QUEST_PANEL = 20184,
                     GC_CROSS_JIUDING_QUEST_PANEL = 20185, CG_CROSS_JIUDING_QUEST_REWARD = 20186,
                     CG_CROSS_JIUDING_QUEST_ACCUMULATE_REWARD = 20187,
                     GC_CROSS_JIUDING_UPDATE_FUNC_LIST = 20188, CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL = 20189,
                     GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL = 20190, CG_CROSS_JIUDING_CONSTRUCT_CITY = 20191,
                     CG_CROSS_JIUDING_PROVISION_PANEL = 20192, GC_CROSS_JIUDING_PROVISION_PANEL = 20193,
                     CG_CROSS_JIUDING_PROVISION_REWARD = 20194;

// The new sign-in: accumulated and continuous rewards.
inline constexpr i16 CG_NEW_SIGN_PANEL = 20223, CG_NEW_SIGN_ACCUMULATE_PANEL = 20224,
                     CG_NEW_SIGN_ACCUMULATE_REWARD = 20225, CG_NEW_SIGN_CONTINUOUS_REWARD = 20226,
                     CG_NEW_SIGN_SIGNIN = 20227, GC_NEW_SIGN_ACCUMULATE_PANEL = 20228,
                     GC_NEW_SIGN_PANEL = 20229;

// Mobilisation tasks.
inline constexpr i16 CG_MOBILIZE_TASK_PANEL = 20276, GC_MOBILIZE_TASK_PANEL = 20277,
                     CG_MOBILIZE_TASK_REWARD = 20278, CG_MOBILIZE_TASK_OPEN_BOX = 20279;

// The Jiuding shop.
inline constexpr i16 CG_CROSS_JIUDING_SHOP = 20329, GC_CROSS_JIUDING_SHOP = 20330,
                     CG_CROSS_JIUDING_SHOP_EXCHANGE = 20331;

// Experience buffs.
inline constexpr i16 CG_REQUEST_EXP_BUFF_LIST = 20382, GC_EXP_BUFF_LIST = 20383;

// The baojian tasks and guide.
inline constexpr i16 CG_BAOJIAN_TASK_PANEL = 20435, CG_BAOJIAN_TASK_REWARD = 20436,
                     CG_BAOJIAN_BOX_REWARD = 20437, GC_BAOJIAN_TASK_PANEL = 20438,
                     CG_BAOJIAN_FINISH_GUIDE = 20439, GC_BAOJIAN_GUIDE = 20440;

// The skin spectrum.
inline constexpr i16 CG_SKIN_SPECTRUM_PANEL = 20488, GC_SKIN_SPECTRUM_PANEL = 20489,
                     CG_SKIN_SPECTRUM_ACTIVE_REWARD = 20490;

// Currency-up draws.
inline constexpr i16 CG_CURRENCY_UP_ACCUMULATE_REWARD = 20541, GC_CURRENCY_UP_PANEL = 20542,
                     GC_CURRENCY_UP_DRAW_RESULT = 20543;

// Money gift packs.
inline constexpr i16 CG_MONEY_GIFT_PACK_PANEL = 20594, GC_MONEY_GIFT_PACK_PANEL = 20595,
                     CG_MONEY_GIFT_PACK_CAN_BUY = 20596, GC_MONEY_GIFT_PACK_CAN_BUY = 20597;

// Hero ascension (zhuosheng, zhensheng) and the lan xing tai.
inline constexpr i16 CG_HERO_ZHUOSHENG_PANEL = 20647, GC_HERO_ZHUOSHENG_PANEL = 20648, CG_ZHUO_SHENG = 20649,
                     CG_ZHUO_SHENG_ACTIVE_NODE = 20650, CG_ZHUO_SHENG_BAG = 20651, GC_ZHUO_SHENG_BAG = 20652,
                     CG_HERO_ZHENSHENG_PANEL = 20653, GC_HERO_ZHENSHENG_PANEL = 20654,
                     CG_HERO_ZHENSHENG_NODE_LEVEL_UP = 20655, CG_LAN_XING_TAI_PANEL = 20656,
                     GC_LAN_XING_TAI_PANEL = 20657, CG_RECEIVE_LAN_XING_REWARDS = 20658,
                     CG_RECEIVE_LAN_XING_STAR = 20659;

// Accumulated recharge.
inline constexpr i16 CG_ACCUMULATE_RECHARGE_REWARD = 20700, GC_ACCUMULATE_RECHARGE_PANEL = 20701;

// Jiuding donations (jdre).
inline constexpr i16 CG_CROSS_JDRE_PANEL = 20753, GC_CROSS_JDRE_DONATE_PANEL = 20754,
                     CG_CROSS_JDRE_DONATE = 20755, GC_CROSS_JDRE_MENUS = 20756,
                     GC_CROSS_JDRE_MENU_UPDATE = 20757;

// The festival book (huan qing bao dian): tasks, senior activation, paid activation, rewards, shop.
inline constexpr i16 CG_HUAN_QING_BAO_DIAN_PANEL = 20806, GC_HUAN_QING_BAO_DIAN_PANEL = 20807,
                     CG_HUAN_QING_BAO_DIAN_TASK_PANEL = 20808, GC_HUAN_QING_BAO_DIAN_TASK_PANEL = 20809,
                     CG_ONE_CLICK_CLAIM = 20810, CG_HUAN_QING_BAO_DIAN_ACTIVE_SENIOR_PANEL = 20811,
                     GC_HUAN_QING_BAO_DIAN_ACTIVE_SENIOR_PANEL = 20812,
                     CG_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE = 20813,
                     GC_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE = 20814,
                     CG_HUAN_QING_BAO_DIAN_TASK_REWARD = 20815, CG_HUAN_QING_BAO_DIAN_LEVEL_REWARD = 20816,
                     CG_ONE_CLICK_CLAIM_TASK = 20817, CG_HUAN_QING_BAO_DIAN_EXCHANGE_PRIZES = 20818,
                     CG_HUAN_QING_BAO_DIAN_SHOP_PANEL = 20819, GC_HUAN_QING_BAO_DIAN_SHOP_PANEL = 20820;

// The festival book's mini games.
inline constexpr i16 CG_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL = 20859,
                     GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL = 20860, CG_MINI_GAME_START_GAME = 20861,
                     CG_MINI_GAME_PK = 20862, GC_MINI_GAME_PASS_INFO = 20863, GC_MINI_GAME_PK_RESULT = 20864,
                     CG_MINI_GAME_CAI_QUAN_REWARD = 20865, CG_MINI_GAME_SHEN_JIANG_SELECT = 20866,
                     GC_MINI_GAME_FINAL_RESULT = 20867, GC_MINI_GAME_SHEN_JIANG_PASS_INFO = 20868,
                     GC_MINI_GAME_SHEN_JIANG_PASS_RESULT = 20869, CG_MINI_GAME_IDEAMAN_SELECT = 20870,
                     GC_MINI_GAME_IDEAMAN_PASS_INFO = 20871, GC_MINI_GAME_IDEAMAN_PASS_RESULT = 20872;

// The grand ceremony (sheng dian hao li) draws.
inline constexpr i16 CG_SHENG_DIAN_HAO_LI_DRAW = 20912, CG_SHENG_DIAN_HAO_LI_DRAW_REWARD = 20913,
                     CG_SHENG_DIAN_HAO_LI_PANEL = 20914, CG_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE = 20915,
                     GC_SHENG_DIAN_HAO_LI_DRAW_RESULT = 20916, GC_SHENG_DIAN_HAO_LI_PANEL = 20917,
                     GC_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE = 20918, CG_SHENG_DIAN_HAO_LI_DRAW_FIVE = 20919,
                     GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT = 20920;

// The week card.
inline constexpr i16 CG_WEEKLY_CARD_PANEL = 20965, GC_WEEKLY_CARD_PANEL = 20966,
                     CG_WEEKLY_CARD_REWARD = 20967, CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE = 20968,
                     GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE = 20969;

// Bag transport: donations, ranks, start, carriage, prizes.
inline constexpr i16 CG_BAG_TRANS_PANEL = 21018, GC_BAG_TRANS_PANEL = 21019, CG_BAG_TRANS_DONATE = 21020,
                     CG_BAG_TRANS_DONATE_REC = 21021, GC_BAG_TRANS_DONATE_REC = 21022,
                     CG_BAG_TRANS_DONATE_RANK = 21023, GC_BAG_TRANS_DONATE_RANK = 21024,
                     CG_BAG_TRANS_START = 21025, CG_BAG_TRANS_KILL_RANK = 21026,
                     GC_BAG_TRANS_KILL_RANK = 21027, CG_BAG_TRANS_ROB_RANK = 21028,
                     GC_BAG_TRANS_ROB_RANK = 21029, GC_BAG_TRANS_CARRIAGE = 21030, CG_BAG_TRANS_PRIZE = 21031,
                     GC_BAG_TRANS_PRIZE = 21032, CG_BAG_TRANS_SYNTH_RANK = 21033,
                     GC_BAG_TRANS_SYNTH_RANK = 21034;

}  // namespace MessageType
}  // namespace game
