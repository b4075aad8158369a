/*
 * Answers questions about a district's product from one table, whose member pointers say which
 * fields of the player model hold its output, stock and limit. The income modes are looked up by a
 * clamped number.
 */
#include "game/module/home/area/area_types.h"

#include "framework/util/number_formatter.h"
#include "game/base/words.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

using Player = PlayerModelLocator;
// The first entry doubles as the answer for unknown districts, so silver must stay first. Soldiers
// and experience name no stock, which leaves those pointers null.
constexpr AreaYield YIELDS[] = {
    {CityType::SILVER, "silver", "capital_3", &Player::silverOutputSpeed, &Player::silver, &Player::silverMax,
     &Player::officialAddSilver},
    {CityType::WOOD, "wood", "capital_4", &Player::woodOutputSpeed, &Player::wood, &Player::woodMax,
     &Player::officialAddWood},
    {CityType::FOOD, "food", "capital_7", &Player::foodOutputSpeed, &Player::food, &Player::foodMax,
     &Player::officialAddFood},
    {CityType::SOLDIER, "soldier", "capital_soldier", &Player::soldierRecruitSpeed},
    {CityType::STEEL, "steel", "capital_5", &Player::steelOutputSpeed, &Player::steel, &Player::steelMax,
     &Player::officialAddSteel},
    {CityType::EXP, "exp", "capital_20", &Player::expBuffIncome}};

constexpr u32 COLORS[] = {Ink::BODY, 0x5FC0E0, 0x8FD35A, 0xC890EC, 0x9AA2FF};
// Follows the number of colours, here 4, so mode 7 is treated as 4 and mode -1 as 0.
constexpr i32 LAST_MODE = std::size(COLORS) - 1;

}  // namespace

const AreaYield& CityType::yieldOf(i32 areaType) {
  auto found = std::ranges::find(YIELDS, areaType, &AreaYield::areaType);
  return found == std::end(YIELDS) ? YIELDS[0] : *found;
}

Text CityType::getAreaName(i32 areaType) { return chosenText("resInfo.name_", yieldOf(areaType).key, {}); }

Text CityType::getAreaOpt(i32 areaType) {
  // The output is read from the live player model through the table's member pointer.
  const i32 output = Player::instance().*yieldOf(areaType).output;
  return areaType == SOLDIER ? tr("CityType.recruits", output) : tr("CityType.output", output);
}

Text CityType::getStoreOpt(i32 areaType) {
  const AreaYield& yield = yieldOf(areaType);
  // Must precede the reads below, which would go through a null member pointer.
  if (!yield.stored) return {};
  const Player& player = Player::instance();
  const double stored = player.*yield.stored;
  // A stock that is not a number is shown as 0.
  return NumberFormatter::formatRound(std::isnan(stored) ? 0 : stored) + "/" +
         NumberFormatter::formatRound(player.*yield.limit);
}

Text IncomeType::getIncomeName(i32 mode) {
  return chosenText("IncomeType.mode", std::clamp(mode, 0, LAST_MODE), {});
}
u32 IncomeType::getIncomeColor(i32 mode) { return COLORS[std::clamp(mode, 0, LAST_MODE)]; }
Text IncomeType::addHtmlIncomeColor(const Text& text, i32 mode) {
  return ColorUtil::addHtmlColor(getIncomeColor(mode), text);
}

}  // namespace game
