/*
 * Looks up how much the player has of a currency and watches that amount for changes. getCount()
 * and follow() share the table PURSES, which leads from a currency's number to a named property of
 * the player model, so a new row serves both. Gold stays outside the table, because two fields
 * have to be watched for it.
 */
#include "game/model/capital_type.h"

#include "game/base/words.h"
#include "game/model/player_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// The field of the player model for each currency.
struct Purse {
  i32 type;
  std::string_view property;
};
// A type without a row, such as 14, counts as 0 and cannot be followed.
constexpr Purse PURSES[] = {{3, "silver"},         {4, "wood"},
                            {5, "steel"},          {6, "specialToken"},
                            {7, "food"},           {8, "coupon"},
                            {9, "spirit"},         {11, "purifySteel"},
                            {13, "adorn"},         {15, "commerce_mount"},
                            {16, "star_luck"},     {17, "wakenToken"},
                            {26, "ordnenceNum"},   {28, "horseShouhun"},
                            {30, "militaryOrder"}, {35, "jiangHun"},
                            {36, "goldCoupon"},    {38, "yuntie"},
                            {41, "lingyu"},        {42, "officialSilver"},
                            {44, "colorfragment"}, {45, "diamond"},
                            {46, "bwStone"},       {47, "soulCrystal"},
                            {49, "zhanhunNum"},    {50, "zhenqiNum"},
                            {51, "wuzhuqianNum"},  {52, "wenshuNum"},
                            {107, "weaponSoul"},   {108, "suWeaponCharm"}};

}  // namespace

PictureSource CapitalType::getLargeIcon(i32 type) { return ResourcePath::getCapitalLargeIcon(type); }

Text CapitalType::getName(i32 type) { return chosenText("CapitalType.capital", type, "CapitalType.other"); }

double CapitalType::getCount(i32 type) {
  if (isGold(type)) return player().gold();
  auto purse = std::ranges::find(PURSES, type, &Purse::type);
  if (purse == std::end(PURSES)) return 0;
  double count = player().getProperty(purse->property).toNumber();
  // NaN must not reach the callers, as it makes comparisons with a price false.
  return std::isnan(count) ? 0 : count;  // not received yet
}

// For a type that is neither gold nor in the table nothing is bound, so changed is not called even
// once.
void CapitalType::follow(i32 type, Owner* owner, const std::function<void()>& changed) {
  if (isGold(type)) {
    // Either field may change alone, so both get the same callback.
    player().bind(player().goldOfGift, owner, changed);
    player().bind(player().goldOfCharge, owner, changed);
  } else if (auto purse = std::ranges::find(PURSES, type, &Purse::type); purse != std::end(PURSES)) {
    player().bindProperty(purse->property, owner, changed);
  }
}

}  // namespace game
