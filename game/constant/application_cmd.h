/*
 * Declares the typed events by which parts of the client reach each other without including each
 * other. Each constant joins a text with the parameter types of its Action, and NResponder::add()
 * ties such a constant to a handler, as WindowFlatGroup does with GC_SET_HELP_BUTTON. The
 * constants hold no changing state, and being inline they can be included in many sources without
 * duplicate definitions. Many record types are only declared here, so code that creates or reads
 * such a record needs its definition from elsewhere.
 */
#pragma once
#include "framework/core/model/long.h"
#include "framework/core/responder/action.h"

namespace engine {
// A declaration is enough, because the events carry this class only as a pointer. Code that uses
// the object behind the pointer needs the full class.
class DisplayObject;
// Named by itself in the parameter lists, not as a pointer, so code that makes a Value to send
// needs the full class.
class Value;
}  // namespace engine
namespace framework {
class Model;
}

namespace game {
using namespace framework;

// Keep the keyword the same as in the definition, here and for the structs below: some compilers
// put class or struct into the linked name, and a mismatch can then fail at link time.
class Extra;
// The records are declared and not included, so that a change to one of them does not rebuild
// every source that uses some event.
struct BaoDianMiniGameIdeaManOptionInfoMsgData;
struct CardHeroData;
struct DialogueStepInfoData;
struct FamouseHeroRewardPanelData;
struct ImperialStepRewardMsgModelData;
struct ImperialStepTitleMsgModelData;
struct KechienHeroInfoData;
struct MineDetailInfoData;
struct SuperiorWeaponUserData;
struct TechnologyInfoData;

// The events that decouple the parts of the client. Events of server messages are declared with the message,
// in this namespace too. A parameter of type Value is a list or table of records whose type the feature has
// not declared yet.
namespace ApplicationCMD {

// Startup, controls, models and login.
inline constexpr Action<> ON_GAME_DEACTIVATE{"ApplicationCMD_ON_GAME_DEACTIVATE"};
// Carries nothing, so a handler learns only that it happened and has to read the state it needs
// elsewhere.
inline constexpr Action<> ON_GAME_ACTIVATE{"ApplicationCMD_ON_GAME_ACTIVATE"};
// An event of its own: a handler that must also react to ON_GAME_DEACTIVATE has to be registered
// for both.
inline constexpr Action<> ON_GAME_SUSPEND{"ApplicationCMD_ON_GAME_SUSPEND"};
// Both numbers have the same type, so the compiler does not notice swapped arguments. Sender and
// handler must agree on the order.
inline constexpr Action<i32, i32> PING{"ApplicationCMD_PING"};
// The function is there for the receiver to call. Test it first, because calling an empty
// std::function throws std::bad_function_call.
inline constexpr Action<i32, Text, std::function<void()>> LOADING_STATE{"ApplicationCMD_LOADING_STATE"};
// The text is not written in capitals like the constant, so a search that minds the case finds
// only one of them.
inline constexpr Action<bool> UI_MAINMENU_RESET{"ApplicationCMD_mainMenu_reset"};
inline constexpr Action<i32> SCREEN_ENTER{"ApplicationCMD_screen_enter"};
// The text of SCREEN_ENTER is the beginning of this one and of the next, so the three have to be
// compared in full, not by prefix.
inline constexpr Action<i32> SCREEN_ENTER_START{"ApplicationCMD_screen_enterStart"};
inline constexpr Action<i32> SCREEN_ENTER_START_NEW_HERO{"ApplicationCMD_screen_enterStart_newhero"};
inline constexpr Action<> BATTLE_RETURN{"ApplicationCMD_BATTLE_RETURN"};
// The pointer owns nothing. A handler that keeps it after it returns can be left with a destroyed
// object; hold it in a Weak instead.
inline constexpr Action<DisplayObject*> ONSTAGETOUCH_BEGIN{"ApplicationCMD_ONSTAGETOUCH_BEGIN"};
inline constexpr Action<Text> GC_SET_BACKGROUND{"ApplicationCMD_GC_SET_BACKGROUND"};
// WindowFlatGroup handles this event: false removes the help button from its title bar, and true
// puts a new one there, made from the number, the title and the function, if the window is open.
// The function is declared as Opt here, while addHelpBtnHandler() takes a plain std::function.
inline constexpr Action<bool, i32, Text, Opt<std::function<void(bool)>>> GC_SET_HELP_BUTTON{
    "ApplicationCMD_GC_SET_HELP_BUTTON"};
inline constexpr Action<> HERO_ISWAITING_CHANGED{"ApplicationCMD_HERO_ISWAITING_CHANGED"};
// Three texts in a row look alike to the compiler, so a change of their order must be made at the
// sender and in each handler together.
inline constexpr Action<Text, Text, Text> TW_GET_QUICK_USER_SUCCESS{
    "ApplicationCMD_TW_GET_QUICK_USER_SUCCESS"};
inline constexpr Action<> TW_CHANGE_PW_SUCCESS{"ApplicationCMD_TW_CHANGE_PW_SUCCESS"};
inline constexpr Action<> TW_CREATE_ACCOUNT_SUCCESS{"ApplicationCMD_TW_CREATE_ACCOUNT_SUCCESS"};
inline constexpr Action<bool> TW_QUICK_LOGIN_SET_INPUT{"ApplicationCMD_TW_QUICK_LOGIN_SET_INPUT"};
inline constexpr Action<> HIDE_LOGIN_DIALOG{"ApplicationCMD_HIDE_LOGIN_DIALOG"};
inline constexpr Action<> CREATE_ROLE_BUTTON_CLICKED{"ApplicationCMD_CREATE_ROLE_BUTTON_CLICKED"};
// A search for AGREE misses this event but finds the next one, whose name holds both spellings.
inline constexpr Action<> USER_HAS_ARGEE_PRIVACY{"ApplicationCMD_USER_HAS_ARGEE_PRIVACY"};
inline constexpr Action<bool> USER_ARGEE_DIALOG_ON_AGREE_CHANGE{
    "ApplicationCMD_USER_ARGEE_DIALOG_ON_AGREE_CHANGE"};

// Home city, world map and battle.
inline constexpr Action<bool> UI_MAINMENU_STATE{"ApplicationCMD_mainMenu_state"};
// Its text is in small letters, unlike the constant; the text of UI_MAINMENU_STATE differs from
// its constant in the same way.
inline constexpr Action<bool> MAINCITY_AREA_SWITCH{"ApplicationCMD_maincity_area_switch"};
inline constexpr Action<Text> ADD_ANNOUNCE_MARQUEE{"ApplicationCMD_ADD_ANNOUNCE_MARQUEE"};
// Takes the same parameter as ADD_ANNOUNCE_MARQUEE, so the compiler does not notice when one is
// sent in place of the other.
inline constexpr Action<Text> ADD_ANNOUNCE{"ApplicationCMD_ADD_ANNOUNCE"};
inline constexpr Action<> LEFT_BOTTOM_MENU_LAYOUT{"ApplicationCMD_LEFT_BOTTOM_MENU_LAYOUT"};
// If the receiver calls the function only later, after the event has been handled, what the
// function has captured must still exist by then.
inline constexpr Action<DisplayObject*, std::function<void()>> PALACE_BUILDING_TOCENTER{
    "ApplicationCMD_PALACE_BUILDING_TOCENTER"};
// Entering and leaving are two events and not one with a bool, so a listener that follows the
// state has to register for both.
inline constexpr Action<> ENTER_WORLD_MAP{"ApplicationCMD_ENTER_WORLD_MAP"};
inline constexpr Action<> EXIT_WORLD_MAP{"ApplicationCMD_EXIT_WORLD_MAP"};
inline constexpr Action<i32> WORLD_DELETE_FOG{"ApplicationCMD_WORLD_DELETE_FOG"};
inline constexpr Action<i32> CONQUER_CITY_CLEAR{"ApplicationCMD_CONQUER_CITY_CLEAR"};
inline constexpr Action<i32, Text, Text> GC_CONQUER_SUCCESS_ADDMASK{
    "ApplicationCMD_GC_CONQUER_SUCCESS_ADDMASK"};
// In C++ bool and i32 convert into each other, so swapped arguments can pass the compiler: 7 and
// true would arrive as true and 1.
inline constexpr Action<bool, i32> KILL_DZ_CITY_UPDATE{"ApplicationCMD_KILL_DZ_CITY_UPDATE"};
inline constexpr Action<> CROSS_LM_OFFICAL_TOKEN_COUNT{"ApplicationCMD_CROSS_LM_OFFICAL_TOKEN_COUNT"};
// This event and the next two share one parameter list, so only the constant tells them apart; a
// handler used for all three would not know which one came.
inline constexpr Action<i32, i32> FORBATTLE_RUSH{"ApplicationCMD_FORBATTLE_RUSH"};
inline constexpr Action<i32, i32> FORBATTLE_BACK{"ApplicationCMD_FORBATTLE_BACK"};
inline constexpr Action<i32, i32> FORBATTLE_NOFIGHTING{"ApplicationCMD_FORBATTLE_NOFIGHTING"};
// Both parameters are Opt, so a handler must not count on the sender having given either.
inline constexpr Action<Opt<bool>, Opt<bool>> GC_HERO_CITY_ID_CHANGE{"ApplicationCMD_GC_HERO_CITY_ID_CHANGE"};
inline constexpr Action<> CG_CONQUER_JOINHERO{"ApplicationCMD_CG_CONQUER_JOINHERO"};
inline constexpr Action<> BATTLE_HIDE_SOLDIER_LIST{"ApplicationCMD_BATTLE_HIDE_SOLDIER_LIST"};
inline constexpr Action<> BATTLE_FINISHED{"ApplicationCMD_BATTLE_FINISHED"};
// This is what long.h is included for; no other event here carries a Long.
inline constexpr Action<Long> BATTLE_FIELD_CHANGE{"ApplicationCMD_BATTLE_FIELD_CHANGE"};
// The two events that follow have the same first parameters but no number, so code shared by the
// three has to do without it.
inline constexpr Action<bool, Text, Opt<u32>> BATTLE_CALL_TEXT{"ApplicationCMD_BATTLE_CALL_TEXT"};
inline constexpr Action<bool, Text> BATTLE_CALL_TEXT2{"ApplicationCMD_BATTLE_CALL_TEXT2"};
inline constexpr Action<bool, Text> BATTLE_CALL_TEXT3{"ApplicationCMD_BATTLE_CALL_TEXT3"};
inline constexpr Action<i32, bool, i32> BATTLE_SOUL_BUFF_TEXT{"ApplicationCMD_BATTLE_SOUL_BUFF_TEXT"};
inline constexpr Action<> OPEN_BIOGRAPHIES_WINDOW{"ApplicationCMD_OPEN_BIOGRAPHIES_WINDOW"};
inline constexpr Action<i32> PRESS_CONQUER_MASK_HANDLER{"ApplicationCMD_PRESS_CONQUER_MASK_HANDLER"};
// The list can be empty, so a handler must check it before it reads the first step.
inline constexpr Action<List<DialogueStepInfoData>> GC_DIALOGUE_LIST{"ApplicationCMD_GC_DIALOGUE_LIST"};

// Heroes and hero cards.
inline constexpr Action<i32, i32, i32, Extra> GC_DRILL_ADDEXP_BUBBLE{"ApplicationCMD_GC_DRILL_ADDEXP_BUBBLE"};
inline constexpr Action<> HEROWINDOW_SHOW_DETAIL{"ApplicationCMD_HEROWINDOW_SHOW_DETAIL"};
// Of the three HEROWINDOW_SHOW events only this one has a parameter, so its handler cannot be
// reused for the others as it stands.
inline constexpr Action<bool> HEROWINDOW_SHOW_EQUIP{"ApplicationCMD_HEROWINDOW_SHOW_EQUIP"};
inline constexpr Action<> HEROWINDOW_SHOW_ZHUANJING{"ApplicationCMD_HEROWINDOW_SHOW_ZHUANJING"};
inline constexpr Action<> OPTIMAL_EQUIP{"ApplicationCMD_OPTIMAL_EQUIP"};
// The number is optional, so a handler must also work when only the bool was given.
inline constexpr Action<bool, Opt<i32>> HEROVISIT_COSTTYPE_CHECK{"ApplicationCMD_HEROVISIT_COSTTYPE_CHECK"};
inline constexpr Action<i32> FAMOUSE_HERO_REWARD_ITEM_CLICK{"ApplicationCMD_FAMOUSE_HERO_REWARD_ITEM_CLICK"};
inline constexpr Action<i32, i32> FAMOUSE_HERO_TOAST_UPDATE{"ApplicationCMD_FAMOUSE_HERO_TOAST_UPDATE"};
// Same two numbers as FAMOUSE_HERO_TOAST_UPDATE, so a mix-up of the two events compiles.
inline constexpr Action<i32, i32> FAMOUSE_HERO_REWARD_UPDATE{"ApplicationCMD_FAMOUSE_HERO_REWARD_UPDATE"};
// Carries a number, while FAMOUSE_HERO_HEROITEM_CLICK further down carries a whole
// KechienHeroInfoData. The names are close, but the handlers are not interchangeable.
inline constexpr Action<i32> FAMOUSE_HERO_HEROITEM_SELECT{"ApplicationCMD_FAMOUSE_HERO_HEROITEM_SELECT"};
inline constexpr Action<> FAMOUSE_HERO_HIDE_REWARD{"ApplicationCMD_FAMOUSE_HERO_HIDE_REWARD"};
// Opening and closing are separate events without data, so a listener that wants to know whether
// the window is open has to keep that state itself.
inline constexpr Action<> CARD_HERO_PRAY_POP_WINDOW_OPEN{"ApplicationCMD_CARD_HERO_PRAY_POP_WINDOW_OPEN"};
inline constexpr Action<> CARD_HERO_PRAY_POP_WINDOW_CLOSE{"ApplicationCMD_CARD_HERO_PRAY_POP_WINDOW_CLOSE"};
inline constexpr Action<i32> CARD_HERO_DELETE{"ApplicationCMD_CARD_HERO_DELETE"};
inline constexpr Action<i32> GC_HEROIDDIALOG{"ApplicationCMD_GC_HEROIDDIALOG"};
// The two numbers are required and the last two parameters optional. A new required parameter
// belongs before the optional ones.
inline constexpr Action<i32, i32, Opt<Text>, Opt<bool>> JIANGXING_CLICK_ACTION{
    "ApplicationCMD_JIANGXING_CLICK_ACTION"};
// The CHECKPANEL events have no common parameter list: a Text here, an i32 in the next one, and
// one or more Values in most of those below.
inline constexpr Action<Text> GC_CHECKPANEL_STAR_MAP{"ApplicationCMD_GC_CHECKPANEL_STAR_MAP"};
inline constexpr Action<i32> CHECKPANEL_DETAIL{"ApplicationCMD_CHECKPANEL_DETAIL"};
inline constexpr Action<KechienHeroInfoData> FAMOUSE_HERO_HEROITEM_CLICK{
    "ApplicationCMD_FAMOUSE_HERO_HEROITEM_CLICK"};
inline constexpr Action<FamouseHeroRewardPanelData> FAMOUSE_HERO_REWARD_INFO{
    "ApplicationCMD_FAMOUSE_HERO_REWARD_INFO"};
// Has the same parameters as GC_CARD_HERO_WORLD. Both are Opt, so a handler must be ready for
// neither being given.
inline constexpr Action<Opt<Value>, Opt<Text>> GC_CARD_HERO_PERSON{"ApplicationCMD_GC_CARD_HERO_PERSON"};
inline constexpr Action<Opt<Value>, Opt<Text>> GC_CARD_HERO_WORLD{"ApplicationCMD_GC_CARD_HERO_WORLD"};
// Brings the whole CardHeroData, while CARD_HERO_DELETE brings only a number.
inline constexpr Action<CardHeroData> UPDATE_CARD_HERO{"ApplicationCMD_UPDATE_CARD_HERO"};
inline constexpr Action<Value> GC_CHECKPANEL_DESTINY_INFO{"ApplicationCMD_GC_CHECKPANEL_DESTINY_INFO"};
// The type Value does not tell what it holds, and here two of them follow each other, so swapped
// ones are noticed only when the handler reads them.
inline constexpr Action<Value, Value, Extra> GC_CHECKPANEL_EQUIP_SOUL{
    "ApplicationCMD_GC_CHECKPANEL_EQUIP_SOUL"};
inline constexpr Action<Value, Value> GC_CHECKPANEL_HORSE{"ApplicationCMD_GC_CHECKPANEL_HORSE"};
inline constexpr Action<Text, i32, Value> GC_CHECKPANEL_IDEAMAN{"ApplicationCMD_GC_CHECKPANEL_IDEAMAN"};
inline constexpr Action<Value> GC_CHECKPANEL_FIGHT_SOUL{"ApplicationCMD_GC_CHECKPANEL_FIGHT_SOUL"};

// Items, equipment, weapons and the lord.
inline constexpr Action<> GC_SHOP_BUY_ITEM{"ApplicationCMD_GC_SHOP_BUY_ITEM"};
inline constexpr Action<> CLEAR_HERO_ITEM{"ApplicationCMD_CLEAR_HERO_ITEM"};
// Three bools in a row are unreadable at the sender, and a wrong order compiles. Named variables
// there make the call easier to check.
inline constexpr Action<bool, bool, bool> BAT_COMPOSE_PANEL{"ApplicationCMD_BAT_COMPOSE_PANEL"};
inline constexpr Action<i32> ADORN_SMALL_ITEM_RENDER{"ApplicationCMD_ADORN_SMALL_ITEM_RENDER"};
// The text of BAT_COMPOSE_PANEL is the beginning of this one and of the next, so a search for it
// also finds these two.
inline constexpr Action<> BAT_COMPOSE_PANEL_RESET{"ApplicationCMD_BAT_COMPOSE_PANEL_RESET"};
inline constexpr Action<bool> BAT_COMPOSE_PANEL_DISPLAY{"ApplicationCMD_BAT_COMPOSE_PANEL_DISPLAY"};
inline constexpr Action<> BTN_DECOMPOSE{"ApplicationCMD_BTN_DECOMPOSE"};
inline constexpr Action<i32> GC_WEAPON_CHANGE_TYPE{"ApplicationCMD_GC_WEAPON_CHANGE_TYPE"};
// This click and the next two carry no data, so the receiver has to find out elsewhere what they
// apply to.
inline constexpr Action<> CLICK_WEPONPLACEITEM_BUTTON{"ApplicationCMD_CLICK_WEPONPLACEITEM_BUTTON"};
inline constexpr Action<> CLICK_COLLECTLISTPANEL_BUTTON{"ApplicationCMD_CLICK_COLLECTLISTPANEL_BUTTON"};
inline constexpr Action<> CLICK_ATTPANEL_BUTTON{"ApplicationCMD_CLICK_ATTPANEL_BUTTON"};
inline constexpr Action<> GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1{
    "ApplicationCMD_GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1"};
inline constexpr Action<Text> HORSE_UPDATE_STAR{"ApplicationCMD_HORSE_UPDATE_STAR"};
inline constexpr Action<Text> HORSE_UNLOCK_SUCCESS{"ApplicationCMD_HORSE_UNLOCK_SUCCESS"};
inline constexpr Action<Text> HORSE_LV_UP{"ApplicationCMD_HORSE_LV_UP"};
// Differs from HORSE_LV_UP only by its ending and takes the same Text, so check the constant when
// adding a listener.
inline constexpr Action<Text> HORSE_LV_UP_MC{"ApplicationCMD_HORSE_LV_UP_MC"};
inline constexpr Action<i32, i32> ELEMENTS_WUXING_UPDATE_POSITION{
    "ApplicationCMD_ELEMENTS_WUXING_UPDATE_POSITION"};
inline constexpr Action<bool> GC_FIGHT_SOUL_WASH_CLOSE{"ApplicationCMD_GC_FIGHT_SOUL_WASH_CLOSE"};
inline constexpr Action<> GC_FIGHT_SOUL_RANDOM_ATTR_LOCK{"ApplicationCMD_GC_FIGHT_SOUL_RANDOM_ATTR_LOCK"};
// Unlike BTN_DECOMPOSE, which has no parameters, this event brings a list of numbers. It can be
// empty or hold the same number twice, since the type excludes neither.
inline constexpr Action<List<i32>> BTN_BAT_DECOMPOSE{"ApplicationCMD_BTN_BAT_DECOMPOSE"};
inline constexpr Action<Value> SUPERIORWEAPON_TABLE_UPDATE{"ApplicationCMD_SUPERIORWEAPON_TABLE_UPDATE"};
// Brings a declared record, where SUPERIORWEAPON_TABLE_UPDATE brings a plain Value, so here the
// compiler can check the fields that a handler reads.
inline constexpr Action<i32, SuperiorWeaponUserData> CLICK_COLLECTITEM_BUTTON{
    "ApplicationCMD_CLICK_COLLECTITEM_BUTTON"};
inline constexpr Action<List<TechnologyInfoData>> GC_TECH_LIST{"ApplicationCMD_GC_TECH_LIST"};
// One record of the type that GC_TECH_LIST brings as a list. A handler that puts it into a stored
// list must allow for no entry matching it.
inline constexpr Action<TechnologyInfoData> GC_TECH_ITEM_UPDATE{"ApplicationCMD_GC_TECH_ITEM_UPDATE"};
// Both parameters are optional, so the event can also come with neither a Value nor an Extra.
inline constexpr Action<Opt<Value>, Opt<Extra>> GC_TITLE_INFO_PANEL{"ApplicationCMD_GC_TITLE_INFO_PANEL"};
inline constexpr Action<Value, Text> BATTLEFRONT_CHANGE_HERO{"ApplicationCMD_BATTLEFRONT_CHANGE_HERO"};

// Country, campaigns, challenges and cross-server play.
inline constexpr Action<bool> GC_YINCANGPANEL{"ApplicationCMD_GC_YINCANGPANEL"};
inline constexpr Action<> COLONY_PANEL_REFRESH{"ApplicationCMD_COLONY_PANEL_REFRESH"};
inline constexpr Action<> SLAVE_LIST_CHANGE{"ApplicationCMD_SLAVE_LIST_CHANGE"};
inline constexpr Action<i32> COUNTRY_TECHNOLOGY_CLICK_BTN{"ApplicationCMD_COUNTRY_TECHNOLOGY_CLICK_BTN"};
inline constexpr Action<i32, i32> EXPEDITION_UPDATE_POSITION{"ApplicationCMD_EXPEDITION_UPDATE_POSITION"};
inline constexpr Action<> GC_LEGION_DISBAND_TEAM{"ApplicationCMD_GC_LEGION_DISBAND_TEAM"};
inline constexpr Action<i32> GC_TOWER_CUR_FLOOR{"ApplicationCMD_GC_TOWER_CUR_FLOOR"};
inline constexpr Action<> CLICK_ZHULU_HERO_BATTLE_ITEM{"ApplicationCMD_CLICK_ZHULU_HERO_BATTLE_ITEM"};
inline constexpr Action<> KILL_DZ_SHOW_HIT_EFFECT{"ApplicationCMD_KILL_DZ_SHOW_HIT_EFFECT"};
inline constexpr Action<> KILL_DZ_SHOW_COMFORT_EFFECT{"ApplicationCMD_KILL_DZ_SHOW_COMFORT_EFFECT"};
inline constexpr Action<i32> GC_CROSS_PERIOD{"ApplicationCMD_GC_CROSS_PERIOD"};
inline constexpr Action<> CS_EXPEDITION_CD_COMPLETE{"ApplicationCMD_CS_EXPEDITION_CD_COMPLETE"};
inline constexpr Action<> GC_CROSS_RESOURCE_CLOSERIGHT{"ApplicationCMD_GC_CROSS_RESOURCE_CLOSERIGHT"};
inline constexpr Action<i32> HORSE_RACE_RUNOVER{"ApplicationCMD_HORSE_RACE_RUNOVER"};
// In the text UPDATE comes before SUPREME, in the constant after it, so a search for one does not
// find the other.
inline constexpr Action<i32, bool> SUPREME_UPDATE_SCHEDULE_LINE{
    "ApplicationCMD_UPDATE_SUPREME_SCHEDULE_LINE"};
inline constexpr Action<Text> CROSS_TRAINING_TURN_PAGE_NOTICE{
    "ApplicationCMD_CROSS_TRAINING_TURN_PAGE_NOTICE"};
inline constexpr Action<> GC_CROSS_RANK_RECEIVE_REWARD{"ApplicationCMD_GC_CROSS_RANK_RECEIVE_REWARD"};
inline constexpr Action<bool> GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL{
    "ApplicationCMD_GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL"};
// The three numbers at the end have one type, so their order is kept only by agreement between
// sender and handler.
inline constexpr Action<Value, DisplayObject*, i32, i32, i32> GC_COUNTRY_WAR_TIP{
    "ApplicationCMD_GC_COUNTRY_WAR_TIP"};
inline constexpr Action<Value> GC_LEGION_PASS_COPY_PANEL{"ApplicationCMD_GC_LEGION_PASS_COPY_PANEL"};
// The floats keep fractions, unlike the two i32 of EXPEDITION_UPDATE_POSITION. A handler that
// takes them as i32 would cut 10.75 to 10.
inline constexpr Action<i32, float, float> CROSS_RESOURCE_MAP_MOVE{"ApplicationCMD_CROSS_RESOURCE_MAP_MOVE"};
// A pointer can be null, so a handler has to test it before using the item.
inline constexpr Action<DisplayObject*> SELETCED_AREA_ITEM{"ApplicationCMD_SELETCED_AREA_ITEM"};
inline constexpr Action<Value> GC_CROSS_LUCKY_CARP_FREEBOX{"ApplicationCMD_GC_CROSS_LUCKY_CARP_FREEBOX"};

// Lotteries, festivals, timed activities, rewards and shops.
inline constexpr Action<i32, i32> GC_BOMBEGG_GETAWARD{"ApplicationCMD_GC_BOMBEGG_GETAWARD"};
inline constexpr Action<> LUCKY_PAIR_ROTARY_LIGHT_UPDATE{"ApplicationCMD_LUCKY_PAIR_ROTARY_LIGHT_UPDATE"};
inline constexpr Action<> CLOSE_WINDOW_PU_TIAN_TONG_QING_SHOP{
    "ApplicationCMD_CLOSE_WINDOW_PU_TIAN_TONG_QING_SHOP"};
inline constexpr Action<> CHANGE_PTTQ_SHOP_ITEM_ST{"ApplicationCMD_CHANGE_PTTQ_SHOP_ITEM_ST"};
inline constexpr Action<Text, bool> DRINK_TEXT_UPDATE{"ApplicationCMD_DRINK_TEXT_UPDATE"};
inline constexpr Action<> GC_MINE_REWARD_STATS{"ApplicationCMD_GC_MINE_REWARD_STATS"};
inline constexpr Action<Text> DAILY_BONUS_ROLL_COMMPLETE{"ApplicationCMD_DAILY_BONUS_ROLL_COMMPLETE"};
// The number is optional here, while BLACK_MARKET_SWITCH_LOCK takes a bool and
// BLACK_MARKET_SWITCH_STOP nothing, so each of the three needs a handler of its own shape.
inline constexpr Action<Opt<i32>> BLACK_MARKET_SWITCH{"ApplicationCMD_BLACK_MARKET_SWITCH"};
inline constexpr Action<bool> BLACK_MARKET_SWITCH_LOCK{"ApplicationCMD_BLACK_MARKET_SWITCH_LOCK"};
inline constexpr Action<> BLACK_MARKET_SWITCH_STOP{"ApplicationCMD_BLACK_MARKET_SWITCH_STOP"};
inline constexpr Action<i32, Extra> GC_REFRESH_MIDAS_BALANCE{"ApplicationCMD_GC_REFRESH_MIDAS_BALANCE"};
inline constexpr Action<Text> HEYSHELL_ORIDERID{"ApplicationCMD_HEYSHELL_ORIDERID"};
inline constexpr Action<> TEMPORARYSHOP_BUYTIMES{"ApplicationCMD_TEMPORARYSHOP_BUYTIMES"};
inline constexpr Action<> GOLDSHOP_CHECK_TEN{"ApplicationCMD_GOLDSHOP_CHECK_TEN"};
inline constexpr Action<i32, BaoDianMiniGameIdeaManOptionInfoMsgData> GC_MINI_GAME_SHOWTIP{
    "ApplicationCMD_GC_MINI_GAME_SHOWTIP"};
inline constexpr Action<i32> GC_DELETE_RED_POINT{"ApplicationCMD_GC_DELETE_RED_POINT"};
// GC_MIWU_REWARD_PANEL and GC_BINGYING_REWARD_PANEL have the same six parameters. If one list
// changes, a handler shared with the others no longer fits.
inline constexpr Action<i32, i32, Text, Value, i32, Extra> GC_WEAPON_REWARD_PANEL{
    "ApplicationCMD_GC_WEAPON_REWARD_PANEL"};
inline constexpr Action<List<MineDetailInfoData>> GC_MINE_DETAIL{"ApplicationCMD_GC_MINE_DETAIL"};
inline constexpr Action<ImperialStepRewardMsgModelData> IMPERIAL_REWARD_RENDER{
    "ApplicationCMD_IMPERIAL_REWARD_RENDER"};
// The record differs from that of IMPERIAL_REWARD_RENDER by one word in its name, Title in place
// of Reward, but it is a type of its own.
inline constexpr Action<ImperialStepTitleMsgModelData> IMPERIAL_WAY_RENDER{
    "ApplicationCMD_IMPERIAL_WAY_RENDER"};
inline constexpr Action<i32, i32, Text, Value, i32, Extra> GC_MIWU_REWARD_PANEL{
    "ApplicationCMD_GC_MIWU_REWARD_PANEL"};
inline constexpr Action<i32, i32, Text, Value, i32, Extra> GC_BINGYING_REWARD_PANEL{
    "ApplicationCMD_GC_BINGYING_REWARD_PANEL"};

// Social, settings, quests and store channels.
inline constexpr Action<bool, Opt<bool>> CHAT_SWITCH{"ApplicationCMD_CHAT_SWITCH"};
inline constexpr Action<> CHAT_PRIVATE{"ApplicationCMD_CHAT_PRIVATE"};
// A number and then a bool; since both convert into each other, keep this order at the sender too.
inline constexpr Action<i32, bool> CHAT_RED{"ApplicationCMD_CHAT_RED"};
inline constexpr Action<i32, i32> AUTOASSIST_CITY_CHECK{"ApplicationCMD_AUTOASSIST_CITY_CHECK"};
inline constexpr Action<bool> GC_SECRETARY_TIP{"ApplicationCMD_GC_SECRETARY_TIP"};
inline constexpr Action<> CG_AUTO_ASSIST_ATTACK{"ApplicationCMD_CG_AUTO_ASSIST_ATTACK"};
// Three numbers of one type: a wrong order compiles and shows only in the values that arrive.
inline constexpr Action<i32, i32, i32> GC_HONOR_REWARD_UPDATE{"ApplicationCMD_GC_HONOR_REWARD_UPDATE"};
inline constexpr Action<> ON_CREATE_ROLE{"ApplicationCMD_ON_CREATE_ROLE"};
inline constexpr Action<> ON_GAME_ENTER{"ApplicationCMD_ON_GAME_ENTER"};
inline constexpr Action<> ON_GAMEWORLD_SCREEN_OPEN{"ApplicationCMD_ON_GAMEWORLD_SCREEN_OPEN"};
inline constexpr Action<> PRODUCTS_REC_SUCC{"ApplicationCMD_PRODUCTS_REC_SUCC"};
// Raised when the player logs out or changes the server in the settings, before the connection is closed.
inline constexpr Action<> ON_GAME_LOGOUT{"ApplicationCMD_ON_GAME_LOGOUT"};
// Raised whenever a session ends, for any reason. All models reset the player's data on this event.
inline constexpr Action<> SETTING_WINDOW_LOGOUT_GAME{"ApplicationCMD_SETTING_WINDOW_LOGOUT_GAME"};
inline constexpr Action<Text> YSDK_ON_PLAY2{"ApplicationCMD_YSDK_ON_PLAY2"};
inline constexpr Action<Text> HUAWEI_EN_PRODUCT_DETAIL{"ApplicationCMD_HUAWEI_EN_PRODUCT_DETAIL"};

// Start and stop the periodic pings of the network monitor.
inline constexpr Action<> PING_START{"pingStart"};
// Its text and that of PING_START lack the beginning ApplicationCMD_, so a filter on that
// beginning misses them.
inline constexpr Action<> PING_STOP{"pingStop"};

// These events are not used yet. Add their parameters with the first use.
inline constexpr Action<> GC_RELOGIN{"ApplicationCMD_GC_RELOGIN"},
    GC_CHAT_MSG_EXTRA{"ApplicationCMD_GC_CHAT_MSG_EXTRA"},
    GC_FAR_ARMY_TOKEN{"ApplicationCMD_GC_FAR_ARMY_TOKEN"},
    GC_CROSS_YUANZHENG_SUCESS{"ApplicationCMD_GC_CROSS_YUANZHENG_SUCESS"},
    GC_CROSS_YUANZHENG_TIPS{"ApplicationCMD_GC_CROSS_YUANZHENG_TIPS"},
    GC_TRAIN_PANEL_INFO{"ApplicationCMD_GC_TRAIN_PANEL_INFO"},
    GC_TRAIN_START{"ApplicationCMD_gc_train_start"}, GC_TRAIN_END{"ApplicationCMD_gc_train_end"},
    GC_TRAIN_ADD_EXP{"ApplicationCMD_gc_train_addexp"}, GC_TRAIN_EXP_BOOK{"ApplicationCMD_GC_TRAIN_EXP_BOOK"},
    GC_PALACE_LIST{"ApplicationCMD_GC_PALACE_LIST"},
    GC_NEW_BARBARIAN_KING_TOKEN{"ApplicationCMD_GC_NEW_BARBARIAN_KING_TOKEN"},
    GC_BARBARIAN_KING_TOKEN_EXPIRED{"ApplicationCMD_GC_BARBARIAN_KING_TOKEN_EXPIRED"},
    GC_ACTIVITY_REWARD_SUC{"ApplicationCMD_GC_ACTIVITY_REWARD_SUC"},
    GC_TOKEN_COLLECTION_UPDATE_TOKEN{"ApplicationCMD_GC_TOKEN_COLLECTION_UPDATE_TOKEN"},
    GC_QUEST_UPDATE{"ApplicationCMD_GC_QUEST_UPDATE"},
    GC_DAILY_QUEST_BONUS_RECEIVE_SUCCESS{"ApplicationCMD_GC_DAILY_QUEST_BONUS_RECEIVE_SUCCESS"},
    GC_LOGIN_RESULT{"ApplicationCMD_GC_LOGIN_RESULT"},
    GC_CHARACTER_BUFF_INFO{"ApplicationCMD_GC_CHARACTER_BUFF_INFO"},
    GC_SHOW_ENTRY{"ApplicationCMD_GC_SHOW_ENTRY"},
    GC_SUIT_STRENGTHEN_RESULT{"ApplicationCMD_GC_SUIT_STRENGTHEN_RESULT"},
    GC_ALLSUIT_ARR{"ApplicationCMD_GC_ALLSUIT_ARR"},
    GC_BUFF_DETAIL_PANEL{"ApplicationCMD_GC_BUFF_DETAIL_PANEL"},
    GC_CROSS_RESOURCE_CENTER{"ApplicationCMD_GC_CROSS_RESOURCE_CENTER"},
    GC_CROSS_RESOURCE_REWARD{"ApplicationCMD_GC_CROSS_RESOURCE_REWARD"},
    GC_IOS_CHARGE_CHECK_OK{"ApplicationCMD_GC_IOS_CHARGE_CHECK_OK"},
    GC_HONOR_HALL_NOTICE{"ApplicationCMD_GC_HONOR_HALL_NOTICE"},
    GC_FIGHT_SOUL_WAREHOUSE_SHOW_SUIT{"ApplicationCMD_GC_FIGHT_SOUL_WAREHOUSE_SHOW_SUIT"},
    GC_PLAYER_COMEBACK_BUY{"ApplicationCMD_GC_PLAYER_COMEBACK_BUY"},
    TEXT_LINK_ACTION{"ApplicationCMD_text_link_action"},
    CLOSE_STARTLOADING{"ApplicationCMD_CLOSE_STARTLOADING"}, CHAT_MENUSHOW{"ApplicationCMD_CHAT_MENUSHOW"},
    CHAT_MENUSHOW_CLICK{"ApplicationCMD_CHAT_MENUSHOW_CLICK"},
    CHAT_OPENPERSON_LIST{"ApplicationCMD_CHAT_OPENPERSON_LIST"},
    UI_MAINMENU_SWITCH{"ApplicationCMD_UI_MAINMENU_SWITCH"}, FACE_UI_STATE{"ApplicationCMD_FACE_UI_STATE"},
    GOD_EQUIP_SELECT_EQUIP{"ApplicationCMD_GOD_EQUIP_SELECT_EQUIP"},
    CLOCK_UNLOCK{"ApplicationCMD_CLOCK_UNLOCK"}, HIDE_BLOC_BUTTON{"ApplicationCMD_HIDE_BLOC_BUTTON"},
    BATTLE_SHOW_CURRENT_HEROS{"ApplicationCMD_BATTLE_SHOW_CURRENT_HEROS"},
    BATTLE_UPDATE_BATTLE_FRONT{"ApplicationCMD_BATTLE_UPDATE_BATTLE_FRONT"},
    BATTLE_RESET_CONTROL_SHOW{"ApplicationCMD_BATTLE_RESET_CONTROL_SHOW"},
    BATTLE_END_SHOW{"ApplicationCMD_BATTLE_END_SHOW"},
    BATTLE_RESET_FLOOD{"ApplicationCMD_BATTLE_RESET_FLOOD"},
    HERO_BATTLE_TYPE_CHANGED{"ApplicationCMD_HERO_BATTLE_TYPE_CHANGED"},
    BATTLE_FREE_BORROW_COUNT{"ApplicationCMD_BATTLE_FREE_BORROW_COUNT"},
    BATTLE_DEFANCER_DIE{"ApplicationCMD_BATTLE_DEFANCER_DIE"},
    BATTLE_ADD_RAGE{"ApplicationCMD_BATTLE_ADD_RAGE"}, BATTLE_CLEAR_RAGE{"ApplicationCMD_BATTLE_CLEAR_RAGE"},
    BATTLE_PRESSTENGJIA{"ApplicationCMD_BATTLE_PRESSTENGJIA"},
    BATTLE_AMIND_KEJI{"ApplicationCMD_BATTLE_AMIND_KEJI"},
    BATTLE_CLEARSKYBUFF{"ApplicationCMD_BATTLE_CLEARSKYBUFF"},
    BATTLE_FIELD_ATTACKANIMATION{"ApplicationCMD_BATTLE_FIELD_ATTACKANIMATION"},
    BATTLE_IS_HERODIE{"ApplicationCMD_BATTLE_IS_HERODIE"},
    SOLDIER_LIST_SELECT_CITY{"ApplicationCMD_SOLDIER_LIST_SELECT_CITY"},
    CITY_SELECT_SOLDIER_LIST{"ApplicationCMD_CITY_SELECT_SOLDIER_LIST"},
    HERO_MOVE{"ApplicationCMD_HERO_MOVE"}, SHOW_Retreat_BUTTON{"ApplicationCMD_SHOW_Retreat_BUTTON"},
    HIDE_Retreat_BUTTON{"ApplicationCMD_HIDE_Retreat_BUTTON"},
    CARD_HERO_CHANGE{"ApplicationCMD_CARD_HERO_CHANGE"},
    CARD_HERO_SKILL_CHANGE{"ApplicationCMD_CARD_HERO_SKILL_CHANGE"},
    WINDOW_FESTIVAL_ACTIVITY{"ApplicationCMD_WINDOW_FESTIVAL_ACTIVITY"},
    SUPERIORWEAPON_ITEM_UPDATE{"ApplicationCMD_SUPERIORWEAPON_ITEM_UPDATE"},
    SUPERIORWEAPON_BAG_FORCE_CHECK{"ApplicationCMD_SUPERIORWEAPON_BAG_FORCE_CHECK"},
    CROSS_RESOURCE_TEAM{"ApplicationCMD_CROSS_RESOURCE_TEAM"},
    CLICK_RESOURCE_BATTLE_HEROITEM{"ApplicationCMD_CLICK_RESOURCE_BATTLE_HEROITEM"},
    CLICK_ZHULU_HERO_SELECT{"CLICK_ZHULU_HERO_SELECT"},
    RESET_SKILL_HEAD_FORCHARM{"ApplicationCMD_RESET_SKILL_HEAD_FORCHARM"},
    WORLDEXPEDITION_CHANGE{"ApplicationCMD_WORLDEXPEDITION_CHANGE"},
    MAINCITY_POPBUTTON_CLICKEVENT{"ApplicationCMD_MAINCITY_POPBUTTON_CLICKEVENT"},
    MAINCITY_BUILDING_TOCENTER{"ApplicationCMD_MAINCITY_BUILDING_TOCENTER"},
    HORSE_RACE_LASTSTEP_TIME{"ApplicationCMD_HORSE_RACE_LASTSTEP_TIME"},
    BTN_USR_MASTERY{"ApplicationCMD_BTN_USR_MASTERY"},
    CROSS_BUTTON_SELECT{"ApplicationCMD_CROSS_BUTTON_SELECT"},
    CLICK_TREASURE_HERO_SELECT{"ApplicationCMD_CLICK_TREASURE_HERO_SELECT"},
    CLICK_DIDPACHT_HERO_SELECT{"ApplicationCMD_CLICK_DIDPACHT_HERO_SELECT"},
    BUFF_SHOW{"ApplicationCMD_BUFF_SHOW"};

}  // namespace ApplicationCMD
}  // namespace game
