/*
 * Connects numeric property keys with the fields they change, in one table for the player's model
 * and one for a hero. A row holds a key and a pointer to the instance of the write template made
 * for one field. To apply a change, the key is looked up in the table that fits the model, and the
 * row's function is called with the model and the Value; it converts the Value and passes it to
 * the model's set. The tables are constants without state, so the model passed in is what changes.
 */
#pragma once
#include "game/constant/role_properties.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {

// Maps a key of RoleProperties to its field. The value is converted to the field's type.
template <class M>
struct PropertyField {
  // Keys are not unique within a table. ROLEBASE_SHOU_HUN has two rows in ROLE_FIELDS, for shouhun
  // and horseShouhun, so a search that stops at the first match would leave horseShouhun
  // unwritten. In the other direction, ROLEBASE_CURRENT_EXP and ROLEBASE_LONG_CURRENT_EXP both
  // write currentExp, and expMax has two keys in the same way; if both keys arrive, the later
  // write stays.
  i32 key;
  // A plain function pointer cannot carry captured data, so the field is built into the function
  // itself. This gives fields of different types one common signature, and rows for all of them
  // fit into one constant array.
  void (*write)(M& model, const Value& value);
};

namespace RoleProperties {

// Field is a pointer to a member and is known at compile time, so each field named in a table gets
// a function of its own. The rows leave M out; it is deduced from the type of PropertyField::write
// and is PlayerModelLocator throughout ROLE_FIELDS. The row of ROLEBASE_LEVEL, for example, takes
// model.level, converts the value to the type of level and passes both to model.set. A member of
// an unrelated class does not compile.
template <auto Field, class M>
void write(M& model, const Value& value) {
  // This must stay a reference. With a copy, set would be given a local variable instead of the
  // model's own member.
  auto& field = model.*Field;
  // As field is a reference, decltype gives a reference type, which is stripped so that fromValue
  // is asked for the plain type. That type follows the member's declaration, so a field can change
  // its type without an edit to the table. A direct assignment would bypass set and whatever the
  // model does there.
  model.set(field, fromValue<std::remove_reference_t<decltype(field)>>(value));
}

// clang-format off
inline constexpr PropertyField<PlayerModelLocator> ROLE_FIELDS[] = {
    {ROLEBASE_CURRENT_EXP, write<&PlayerModelLocator::currentExp>},
    {ROLEBASE_EXP_MAX, write<&PlayerModelLocator::expMax>},
    {ROLEBASE_HP, write<&PlayerModelLocator::hp>},
    {ROLEBASE_LEVEL, write<&PlayerModelLocator::level>},
    {ROLEBASE_COUNTRY, write<&PlayerModelLocator::country>},
    {ROLEBASE_PHOTOID, write<&PlayerModelLocator::photoId>},
    {ROLEBASE_GOLDOFGIFT, write<&PlayerModelLocator::goldOfGift>},
    {ROLEBASE_GOLDOFCHARGE, write<&PlayerModelLocator::goldOfCharge>},
    {ROLEBASE_GOLD_MAX, write<&PlayerModelLocator::goldMax>},
    {ROLEBASE_SILVER, write<&PlayerModelLocator::silver>},
    {ROLEBASE_SILVER_MAX, write<&PlayerModelLocator::silverMax>},
    {ROLEBASE_WOOD, write<&PlayerModelLocator::wood>},
    {ROLEBASE_WOOD_MAX, write<&PlayerModelLocator::woodMax>},
    {ROLEBASE_FOOD, write<&PlayerModelLocator::food>},
    {ROLEBASE_FOOD_MAX, write<&PlayerModelLocator::foodMax>},
    {ROLEBASE_STEEL, write<&PlayerModelLocator::steel>},
    {ROLEBASE_STEEL_MAX, write<&PlayerModelLocator::steelMax>},
    {ROLEBASE_SPECIALTOKEN, write<&PlayerModelLocator::specialToken>},
    {ROLEBASE_CITY_ID, write<&PlayerModelLocator::cityId>},
    {ROLEBASE_VIP_LEVEL, write<&PlayerModelLocator::vipLevel>},
    {ROLEBASE_SEX, write<&PlayerModelLocator::sex>},
    {ROLEBASE_CONSUME_CONFIRM, write<&PlayerModelLocator::consumeConfirm>},
    {ROLEBASE_MAX_HERO_COUNT, write<&PlayerModelLocator::heroCountMax>},
    {ROLEBASE_LEFT_BANQUET_TIMES, write<&PlayerModelLocator::leftBanquetTimes>},
    {ROLEBASE_SOLDIER_RECRUIT_SPEED, write<&PlayerModelLocator::soldierRecruitSpeed>},
    {ROLEBASE_WOOD_OUTPUT_SPEED, write<&PlayerModelLocator::woodOutputSpeed>},
    {ROLEBASE_SILVER_OUTPUT_SPEED, write<&PlayerModelLocator::silverOutputSpeed>},
    {ROLEBASE_FOOD_OUTPUT_SPEED, write<&PlayerModelLocator::foodOutputSpeed>},
    {ROLEBASE_STEEL_OUTPUT_SPEED, write<&PlayerModelLocator::steelOutputSpeed>},
    {ROLEBASE_OFFICIAL_LEVEL, write<&PlayerModelLocator::officialLevel>},
    {ROLEBASE_PALACE_ID, write<&PlayerModelLocator::palaceId>},
    {ROLEBASE_MAX_CIVIL_HERO_COUNT, write<&PlayerModelLocator::maxCivilHeroCount>},
    {ROLEBASE_SOLDIER_LEVEL, write<&PlayerModelLocator::soldierLevel>},
    {ROLEBASE_ICON, write<&PlayerModelLocator::icon>},
    {ROLEBASE_POLITICS_AMOUNT, write<&PlayerModelLocator::politicsAmount>},
    {ROLEBASE_TOTAL_CHARGE_POINT, write<&PlayerModelLocator::totalChargePoint>},
    {ROLEBASE_VIP_UP_POINT, write<&PlayerModelLocator::vipUpPoint>},
    {ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, write<&PlayerModelLocator::freeGoldHummerAmount>},
    {ROLEBASE_COUPON, write<&PlayerModelLocator::coupon>},
    {ROLEBASE_COUPON_MAX, write<&PlayerModelLocator::couponMax>},
    {ROLEBASE_STATUS_MASK, write<&PlayerModelLocator::statusMask>},
    {ROLEBASE_HERO_SPIRIT, write<&PlayerModelLocator::spirit>},
    {ROLEBASE_TOWER_POWER_BUY_AMOUNT, write<&PlayerModelLocator::towerPowerBuyAmount>},
    {ROLEBASE_PURIFY_STEEL, write<&PlayerModelLocator::purifySteel>},
    {ROLEBASE_EXP_BUFF_INCOME, write<&PlayerModelLocator::expBuffIncome>},
    {ROLEBASE_WAITING_MAX_HERO_COUNT, write<&PlayerModelLocator::heroCountWaiting>},
    {ROLEBASE_INFO, write<&PlayerModelLocator::roleBaseInfo>},
    {ROLEBASE_COMMERCE_MOUNT, write<&PlayerModelLocator::commerce_mount>},
    {ROLEBASE_STAR_LUCK, write<&PlayerModelLocator::star_luck>},
    {ROLEBASE_WAKEN_TOKEN, write<&PlayerModelLocator::wakenToken>},
    {ROLEBASE_WEAPONSOUL, write<&PlayerModelLocator::weaponSoul>},
    {ROLEBASE_SUWEAPONCHARM, write<&PlayerModelLocator::suWeaponCharm>},
    {ROLEBASE_ORDNANCE, write<&PlayerModelLocator::ordnenceNum>},
    {ROLEBASE_SHOU_HUN, write<&PlayerModelLocator::shouhun>},
    {ROLEBASE_JIANG_HUN, write<&PlayerModelLocator::jiangHun>},
    {ROLEBASE_GOLD_COUPON, write<&PlayerModelLocator::goldCoupon>},
    {ROLEBASE_LINGYU, write<&PlayerModelLocator::lingyu>},
    {ROLEBASE_DIAMONDS, write<&PlayerModelLocator::diamond>},
    {ROLEBASE_FIVE_ZHU_QIAN, write<&PlayerModelLocator::wuzhuqianNum>},
    {ROLEBASE_ZHUO_SHENG_WEN_SHU, write<&PlayerModelLocator::wenshuNum>},
    // Provisional: these are matched with their keys by name; nothing else would ever write them.
    {ROLEBASE_JADE, write<&PlayerModelLocator::adorn>},
    {ROLEBASE_ARMY_TOKEN, write<&PlayerModelLocator::militaryOrder>},
    {ROLEBASE_METEOROLITE, write<&PlayerModelLocator::yuntie>},
    {ROLEBASE_COUNTRY_SILVER, write<&PlayerModelLocator::officialSilver>},
    {ROLEBASE_CIMELIA_STRONG_FOSSIL, write<&PlayerModelLocator::bwStone>},
    {ROLEBASE_SOUL_TOKEN, write<&PlayerModelLocator::soulCrystal>},
    {ROLEBASE_FIGHT_SOUL_TOKEN, write<&PlayerModelLocator::zhanhunNum>},
    {ROLEBASE_BATTLE_FRONT_FLAG, write<&PlayerModelLocator::zhenqiNum>},
    {ROLEBASE_SHOU_HUN, write<&PlayerModelLocator::horseShouhun>},
    {ROLEBASE_CREATETIME, write<&PlayerModelLocator::createTime>},
    {ROLEBASE_GUILD_ID, write<&PlayerModelLocator::guildId>},
    {ROLEBASE_GUILD_MEMBER_STATE, write<&PlayerModelLocator::guildMemberStage>},
    {ROLEBASE_GUILD_GOLD_CONTRIB_TODAY, write<&PlayerModelLocator::guildGoldContribToday>},
    {ROLEBASE_GUILD_CONTRIBUTION, write<&PlayerModelLocator::guildContribution>},
    {ROLEBASE_LAST_GUILD_GOLD_CONTRIB_TIME, write<&PlayerModelLocator::guildGoldContribTime>},
    {ROLEBASE_NAME, write<&PlayerModelLocator::name>},
    {ROLEBASE_OFFICIUM_NAME, write<&PlayerModelLocator::officiumName>},
    {ROLEBASE_ADORN_FUNC, write<&PlayerModelLocator::adornFunc>},
    {ROLEBASE_YANWU_BUFF, write<&PlayerModelLocator::yanwuBuff>},
    {ROLEBASE_LONG_CURRENT_EXP, write<&PlayerModelLocator::currentExp>},
    {ROLEBASE_LONG_EXP_MAX, write<&PlayerModelLocator::expMax>},
    {ROLEBASE_HONORARY_TITLE_ALREADY_KILL, write<&PlayerModelLocator::honorCurkill>},
    {ROLEBASE_HONORARY_TITLE_MAX_KILL, write<&PlayerModelLocator::honorMaxkill>},
};

// The prefix of a key does not tell which table it belongs to, since heroes use ROLEBASE_ keys
// too. ROLEBASE_CURRENT_EXP, ROLEBASE_EXP_MAX, ROLEBASE_HP, ROLEBASE_LEVEL and ROLEBASE_CITY_ID
// stand in both tables, so the caller must already know whom a change concerns: ROLEBASE_LEVEL
// changes the player's level through ROLE_FIELDS, but through HERO_FIELDS that of the hero passed
// in. Key and field names may also differ, as with ROLEBASE_SKIN_CURR_SKIN_ICON, which fills
// heroSkinID.
inline constexpr PropertyField<UserHeroData> HERO_FIELDS[] = {
    {HERO_GOVERN, write<&UserHeroData::govern>},
    {HERO_BRAVE, write<&UserHeroData::brave>},
    {HERO_ATK, write<&UserHeroData::atk>},
    {HERO_DEFENCE, write<&UserHeroData::defence>},
    {HERO_MATRIX_SOLIDER, write<&UserHeroData::matrixSoldier>},
    {HERO_DAMAGE_RATE, write<&UserHeroData::damageRate>},
    {HERO_DECRDAMAGE_RATE, write<&UserHeroData::decrdamageRate>},
    {HERO_BLOCK, write<&UserHeroData::block>},
    {HERO_SKILL_ATK, write<&UserHeroData::skillAtk>},
    {HERO_SKILL_DEFENCE, write<&UserHeroData::skillDefence>},
    {HERO_SKILL_DAMAGE_RATE, write<&UserHeroData::skillDamageRate>},
    {HERO_SKILL_DECRDAMAGE_RATE, write<&UserHeroData::skillDecrdamageRate>},
    {HERO_ELEMENT_ATTACK_TYPE, write<&UserHeroData::attackType>},
    {HERO_ELEMENT_DEFENCE_TYPE, write<&UserHeroData::deffenceType>},
    {HERO_ELEMENT_ATTACK, write<&UserHeroData::eleAtk>},
    {HERO_ELEMENT_DEFENCE, write<&UserHeroData::eleDef>},
    {ROLEBASE_CURRENT_EXP, write<&UserHeroData::currentExp>},
    {ROLEBASE_EXP_MAX, write<&UserHeroData::expMax>},
    {ROLEBASE_HP, write<&UserHeroData::hp>},
    {ROLEBASE_LEVEL, write<&UserHeroData::level>},
    {ROLEBASE_HERO_HP_MAX, write<&UserHeroData::hpMax>},
    {ROLEBASE_EXTRA_ATK, write<&UserHeroData::extraAtk>},
    {ROLEBASE_EXTRA_DEF, write<&UserHeroData::extraDef>},
    {ROLEBASE_EXTRA_HP, write<&UserHeroData::extraHp>},
    {ROLEBASE_CARD_HERO_SKILL_ID, write<&UserHeroData::cardSkillID>},
    {ROLEBASE_IS_WAITING, write<&UserHeroData::isWaiting>},
    {ROLEBASE_SOLDIER_NAME, write<&UserHeroData::soldierName>},
    {ROLEBASE_SKIN_CURR_NAME_ICON, write<&UserHeroData::skinNameIcon>},
    {ROLEBASE_SKIN_CURR_SKIN_ICON, write<&UserHeroData::heroSkinID>},
    {ROLEBASE_MARRIAGE_TALENT_HERO_ID, write<&UserHeroData::marryId>},
    {ROLEBASE_ASSIST_TALENT_HERO_ID, write<&UserHeroData::assistId>},
    {ROLEBASE_SOUL_CONTRACTS_QUEUE_ICON, write<&UserHeroData::soulQueueIcon>},
    {ROLEBASE_SOUL_CONTRACTS_FLASH, write<&UserHeroData::soulFlash>},
    {ROLEBASE_STATE, write<&UserHeroData::heroState>},
    {ROLEBASE_CITY_ID, write<&UserHeroData::cityID>},
};
// clang-format on

}  // namespace RoleProperties
}  // namespace game
