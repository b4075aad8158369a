/*
 * Names the actions that cost the player something and ties each to a number that can change at
 * run time. A constant holds only its name and a compiled-in number; converting it to i32 first
 * looks for a number learned under that name and then falls back to the compiled-in one.
 * PaidAction::learn therefore has to run before the conversion it should affect, and an i32 taken
 * earlier keeps the old value. The learned numbers are shared by the whole program, so copies of a
 * constant follow them too.
 */
#pragma once
#include <string_view>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// An action that the player pays for, with its number in the protocol. Only verified numbers are in the
// table, because a wrong number would buy something else. The service list can add numbers. An action without
// a number cannot be bought.
class PaidAction {
 public:
  // Not explicit, so a plain number can be passed where a PaidAction is expected.
  constexpr PaidAction(i32 number) : number_(number) {}
  // Only the pointer is stored, so the name must outlive the object, as a string literal does.
  // Being explicit, it keeps a bare string from turning into an action. Leaving out the number
  // means it is unknown.
  constexpr explicit PaidAction(const char* name, i32 number = 0) : name_(name), number_(number) {}
  std::string_view name() const { return name_; }
  // The map is searched at each conversion, so even a constexpr constant returns a new number
  // after learn. Comparing two actions compares these numbers: two different actions that are both
  // still unknown compare equal as 0, so compare name() to tell them apart. The conversion is not
  // constexpr, so the constants cannot be case labels.
  operator i32() const;  // 0 while the number is unknown
  // A later call for the same name replaces the earlier number. The name need not belong to a
  // constant below. Learning 0 also counts: it hides a compiled-in number and makes the action
  // unknown again.
  static void learn(std::string_view name, i32 number);
  // Searches the learned numbers only. For 51 it stays empty until some name has learned 51,
  // although ADORN_CARVE_ATTR has that number compiled in.
  static Text taughtName(i32 number);  // of the action that has learned this number, or empty

 private:
  const char* name_ = "";
  // The fallback, which learn leaves unchanged.
  i32 number_;
};

namespace ConsumeType {

// The quoted string is the key for learned numbers; the C++ identifier plays no part in the
// lookup. This action converts to 0 until learn is called with exactly "ADOPT_EVENT".
inline constexpr PaidAction ADOPT_EVENT{"ADOPT_EVENT"};
// Converts to 51 at once, without any learned number. After learn("ADORN_CARVE_ATTR", 60) it would
// convert to 60.
inline constexpr PaidAction ADORN_CARVE_ATTR{"ADORN_CARVE_ATTR", 51};
inline constexpr PaidAction ADORN_CHANGE_SPEC_SKILL{"ADORN_CHANGE_SPEC_SKILL"};
inline constexpr PaidAction ADORN_DISASSEMBLE{"ADORN_DISASSEMBLE", 49};
inline constexpr PaidAction ADORN_FACTORY_UPDATE{"ADORN_FACTORY_UPDATE"};
inline constexpr PaidAction ADORN_MULTI_DISASSEMBLE{"ADORN_MULTI_DISASSEMBLE"};
inline constexpr PaidAction ARENA_CD{"ARENA_CD"};
inline constexpr PaidAction ARENA_COUNT{"ARENA_COUNT"};
inline constexpr PaidAction AUTO_ASSIST{"AUTO_ASSIST"};
inline constexpr PaidAction BAGTRANS_DONATE_CD_COST{"BAGTRANS_DONATE_CD_COST"};
inline constexpr PaidAction BAGTRANS_DONATE_GOLD_COST{"BAGTRANS_DONATE_GOLD_COST"};
inline constexpr PaidAction BAG_RESET_CAPACITY{"BAG_RESET_CAPACITY"};
inline constexpr PaidAction BAIZHAN_NEXTNPC_CD{"BAIZHAN_NEXTNPC_CD"};
inline constexpr PaidAction BAIZHAN_SPEEDUP_LEVEL{"BAIZHAN_SPEEDUP_LEVEL"};
inline constexpr PaidAction BAODIAN_ACTIVE_ZHIZUN{"BAODIAN_ACTIVE_ZHIZUN"};
inline constexpr PaidAction BAODIAN_BUY_LEVEL{"BAODIAN_BUY_LEVEL"};
inline constexpr PaidAction BAOWU_ATRRIBUTE{"BAOWU_ATRRIBUTE"};
inline constexpr PaidAction BAOWU_SKILL{"BAOWU_SKILL"};
inline constexpr PaidAction BAOWU_UPDATE{"BAOWU_UPDATE"};
inline constexpr PaidAction BLOC_ADD{"BLOC_ADD", 20};
inline constexpr PaidAction BLOC_INSPIRE{"BLOC_INSPIRE", 21};
inline constexpr PaidAction BLOC_START{"BLOC_START", 22};
inline constexpr PaidAction BRANCH_RAID_RESET{"BRANCH_RAID_RESET"};
// Names are matched whole, so a number learned for CARD_PRAY_NEW does nothing for
// CARD_PRAY_TEN_NEW.
inline constexpr PaidAction CARD_PRAY_NEW{"CARD_PRAY_NEW"};
inline constexpr PaidAction CARD_PRAY_TEN_NEW{"CARD_PRAY_TEN_NEW"};
// The spelling is part of the key. If the string is changed, numbers learned under the old
// spelling are no longer found.
inline constexpr PaidAction CLEAT_COLCNY_CD{"CLEAT_COLCNY_CD"};
inline constexpr PaidAction COLLECT_TOKEN{"COLLECT_TOKEN"};
inline constexpr PaidAction COUNTRY_GUARD_CLEARCD{"COUNTRY_GUARD_CLEARCD"};
inline constexpr PaidAction CROSS_AREA{"CROSS_AREA"};
inline constexpr PaidAction CROSS_EXPEDITION_HARMMER{"CROSS_EXPEDITION_HARMMER"};
inline constexpr PaidAction CROSS_EXPEDITON_DOUBLE_COUNTRY_PRIZE{"CROSS_EXPEDITON_DOUBLE_COUNTRY_PRIZE"};
inline constexpr PaidAction CROSS_REWARD{"CROSS_REWARD"};
inline constexpr PaidAction CROSS_ROAD_REWARD{"CROSS_ROAD_REWARD", 46};
inline constexpr PaidAction CROSS_SUPREME_CHEERS{"CROSS_SUPREME_CHEERS"};
inline constexpr PaidAction CROSS_SUPREME_MULTIPLE{"CROSS_SUPREME_MULTIPLE"};
inline constexpr PaidAction CROSS_TEAMBATTLE_SINELG_BONUS{"CROSS_TEAMBATTLE_SINELG_BONUS"};
inline constexpr PaidAction CROSS_TRAINING_BUY_ATTACK{"CROSS_TRAINING_BUY_ATTACK"};
inline constexpr PaidAction CROSS_TRAINING_BUY_BUFF{"CROSS_TRAINING_BUY_BUFF"};
inline constexpr PaidAction DISCOUNT_BUY{"DISCOUNT_BUY"};
inline constexpr PaidAction DRILL_ADD_EXP{"DRILL_ADD_EXP"};
inline constexpr PaidAction DRILL_CLEAR_CD{"DRILL_CLEAR_CD"};
inline constexpr PaidAction EXPEDITION_CHALLEGE{"EXPEDITION_CHALLEGE"};
inline constexpr PaidAction EXPEDITION_RESET{"EXPEDITION_RESET", 43};
inline constexpr PaidAction FAMOUSEHERO_TOAST{"FAMOUSEHERO_TOAST"};
inline constexpr PaidAction FEED_ARMY_FEED{"FEED_ARMY_FEED"};
inline constexpr PaidAction FIGHTSOUL_MYSTERY_TILI{"FIGHTSOUL_MYSTERY_TILI"};
inline constexpr PaidAction GOLD_DISPACH_TASK{"GOLD_DISPACH_TASK"};
inline constexpr PaidAction GOLD_HAMMER{"GOLD_HAMMER"};
inline constexpr PaidAction GOLD_JUANXIAN{"GOLD_JUANXIAN"};
inline constexpr PaidAction GOLD_SHOP_RESET{"GOLD_SHOP_RESET"};
inline constexpr PaidAction GOST_KILL{"GOST_KILL"};
inline constexpr PaidAction GRADE_FUNDS_BUY{"GRADE_FUNDS_BUY"};
inline constexpr PaidAction GRAND_CEREMONY_BUY_TICKET{"GRAND_CEREMONY_BUY_TICKET"};
inline constexpr PaidAction HERO_SUMMON{"HERO_SUMMON"};
// This key and the next differ by only a few letters but are separate actions, each with its own
// learned number.
inline constexpr PaidAction HERO_ZHENSHENG_RESET{"HERO_ZHENSHENG_RESET"};
inline constexpr PaidAction HERO_ZHUOSHENG_RESET{"HERO_ZHUOSHENG_RESET"};
inline constexpr PaidAction HORSE_GOLD_STAKE{"HORSE_GOLD_STAKE"};
inline constexpr PaidAction HUOLANG_BUY_ITEM{"HUOLANG_BUY_ITEM"};
inline constexpr PaidAction HUOLANG_REFRESH{"HUOLANG_REFRESH"};
inline constexpr PaidAction INTENTION_CARD{"INTENTION_CARD"};
inline constexpr PaidAction INTENTION_CARD_OPEN{"INTENTION_CARD_OPEN"};
inline constexpr PaidAction INVEST_REFRESH_CD{"INVEST_REFRESH_CD"};
inline constexpr PaidAction JIE_LIANG_DAO{"JIE_LIANG_DAO"};
inline constexpr PaidAction JIUDING_SHOP{"JIUDING_SHOP"};
inline constexpr PaidAction KILL_DZ_COMFORT{"KILL_DZ_COMFORT"};
inline constexpr PaidAction KILL_DZ_HIT_WITH_WHIP{"KILL_DZ_HIT_WITH_WHIP"};
inline constexpr PaidAction LIANG_CANG_BZ{"LIANG_CANG_BZ"};
inline constexpr PaidAction LV_GIFTBUY{"LV_GIFTBUY"};
inline constexpr PaidAction MERCHANT_LEVELUP{"MERCHANT_LEVELUP", 65};
inline constexpr PaidAction MOJINFU_BUY{"MOJINFU_BUY"};
inline constexpr PaidAction MOUNT_GAIGUA{"MOUNT_GAIGUA", 112};
inline constexpr PaidAction MOUNT_TREE_WATER{"MOUNT_TREE_WATER"};
inline constexpr PaidAction MOUNT_ZHANXING{"MOUNT_ZHANXING"};
inline constexpr PaidAction MULTI_ZHUANXING{"MULTI_ZHUANXING"};
inline constexpr PaidAction MUNIU_GOLD_REWARD{"MUNIU_GOLD_REWARD"};
inline constexpr PaidAction MUNIU_ONE_KEY{"MUNIU_ONE_KEY", 97};
inline constexpr PaidAction NATIONAL_TREASURE{"NATIONAL_TREASURE"};
inline constexpr PaidAction OPEN_DIANJIANG_SLOT{"OPEN_DIANJIANG_SLOT"};
inline constexpr PaidAction OPEN_WISH_BOX{"OPEN_WISH_BOX"};
inline constexpr PaidAction PAPER_TALK_REANSWER{"PAPER_TALK_REANSWER"};
inline constexpr PaidAction PERSONAL_TOKEN{"PERSONAL_TOKEN", 44};
inline constexpr PaidAction PU_TIAN_TONG_QING{"PU_TIAN_TONG_QING"};
inline constexpr PaidAction QIANDAO_BUQIAN{"QIANDAO_BUQIAN"};
inline constexpr PaidAction RECRUIT_CD{"RECRUIT_CD"};
inline constexpr PaidAction RECRUIT_CD_DYNASTY{"RECRUIT_CD_DYNASTY"};
inline constexpr PaidAction RESOURCE_BATTLE_ADDBATTLENUM{"RESOURCE_BATTLE_ADDBATTLENUM"};
inline constexpr PaidAction RESOURCE_BATTLE_DOUBLE{"RESOURCE_BATTLE_DOUBLE"};
inline constexpr PaidAction RESOURCE_BATTLE_RANK_REWARD{"RESOURCE_BATTLE_RANK_REWARD"};
inline constexpr PaidAction RESOURCE_BATTLE_REWARD{"RESOURCE_BATTLE_REWARD"};
inline constexpr PaidAction RESOURCE_BATTLE_YJ{"RESOURCE_BATTLE_YJ"};
inline constexpr PaidAction SACRIFICE{"SACRIFICE"};
inline constexpr PaidAction SEVEN_CATCH_MENGHUO{"SEVEN_CATCH_MENGHUO"};
inline constexpr PaidAction SHAIZI_BUY{"SHAIZI_BUY"};
inline constexpr PaidAction SHOP_REFRESH_CD{"SHOP_REFRESH_CD"};
inline constexpr PaidAction SLAVE_EXTRA_WORK{"SLAVE_EXTRA_WORK"};
inline constexpr PaidAction SLAVE_LEVEL_WORK{"SLAVE_LEVEL_WORK"};
inline constexpr PaidAction SUIT_DISASSEMBLE{"SUIT_DISASSEMBLE"};
inline constexpr PaidAction SUPERIORWEAPON_TABLE{"SUPERIORWEAPON_TABLE", 86};
// The compiled-in numbers in this table are all different. Keep it so when adding one, or two
// actions would convert to the same number.
inline constexpr PaidAction TE_HUI_BUY{"TE_HUI_BUY", 153};
inline constexpr PaidAction TIAN_MING{"TIAN_MING"};
inline constexpr PaidAction TOWER_RESET{"TOWER_RESET"};
inline constexpr PaidAction TRIBE_REFRESH_CD{"TRIBE_REFRESH_CD"};
inline constexpr PaidAction UPCHI_ONE{"UPCHI_ONE"};
inline constexpr PaidAction WANGCHAO_INVERST_CD{"WANGCHAO_INVERST_CD"};
inline constexpr PaidAction WEEKLY_CARD{"WEEKLY_CARD"};
inline constexpr PaidAction WORLD_REWARD{"WORLD_REWARD"};
inline constexpr PaidAction YAN_WU{"YAN_WU"};
inline constexpr PaidAction ZHANLING_BUY{"ZHANLING_BUY"};
inline constexpr PaidAction ZHANLING_BUY_LEVEL{"ZHANLING_BUY_LEVEL"};
inline constexpr PaidAction ZHANLING_BUY_SUPER{"ZHANLING_BUY_SUPER"};
inline constexpr PaidAction ZHANLING_ZHIZUN_ACTIVE{"ZHANLING_ZHIZUN_ACTIVE"};
// The list is in alphabetical order for readers only; lookup goes by name, so a new action can
// stand anywhere.
inline constexpr PaidAction ZHULU_GOLD_RESET{"ZHULU_GOLD_RESET"};

}  // namespace ConsumeType
}  // namespace game
