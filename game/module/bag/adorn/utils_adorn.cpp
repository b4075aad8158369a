/*
 * Reads attributes and skills out of the loosely typed extraInfo of an adornment and turns them
 * into lines and markup for the panels. The player's adornFunc decides which rarities are listed
 * first and whether skills are shown at all.
 */
#include "game/module/bag/adorn/utils_adorn.h"

#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/net/message/hero_data.h"

namespace game::UtilsAdorn {
namespace {
constexpr std::string_view SKILLS = "99";
}

// Any sign that is not a digit starts a new token, and the empty ones are erased at the end:
// "1,,3;99" gives 1, 3 and 99, and an empty text gives an empty list.
List<Text> splitRarityStr(std::string_view adornFunc) {
  List<Text> tokens(1);
  for (char sign : adornFunc) {
    if (sign >= '0' && sign <= '9')
      tokens.back() += sign;
    else
      tokens.emplace_back();
  }
  std::erase(tokens, "");
  return tokens;
}

Items filterAdornsByRarity(const Items& items, std::string_view adornFunc) {
  const List<Text> open = splitRarityStr(adornFunc);
  Items sorted = items;
  // Keeps the order within both parts: with 1 and 3 open, the rarities 2, 3, 1 become 3, 1, 2.
  std::ranges::stable_partition(sorted, [&](const Ref<CommonItem>& item) {
    return std::ranges::count(open, std::to_string(item->rarity)) > 0;
  });
  return sorted;
}

bool areSkillsOpen() { return std::ranges::count(splitRarityStr(player().adornFunc), SKILLS) > 0; }

std::optional<CarvedAttribute> attributeAt(const Value& properties, std::size_t slot) {
  // The slots come either as a table with the keys "0", "1" and so on, or as a list. An entry that
  // is not a list is an empty slot.
  const Value& entry = properties.isTable() ? properties[std::to_string(slot)] : properties.at(slot);
  if (!entry.isList()) return {};
  return CarvedAttribute{attributeName(entry.at(0).toInt()), entry.at(1).toText(),
                         ColorUtil::getColorByQuality(entry.at(2).toInt()), entry.at(3).toInt() == 1};
}

List<SkillLine> linesOf(const Value& skills) {
  List<SkillLine> lines;
  // Exactly two skills give two lines; with any other number only the first is used, and none
  // gives no lines.
  for (const Value& skill : skills.items())
    if (lines.empty() || skills.size() == 2)
      lines.push_back({skill["adornSkillName"].toText(), serverMarkup(skill["adornShowDesc"])});
  return lines;
}

Skills skillsOf(const CommonItem& adornment) {
  constexpr i32 RARITY_OF_TWO_SKILLS = 8;
  const Extra& info = adornment.extraInfo;
  if (!info["AdornHasSkill"] || !areSkillsOpen()) return {{{"", tr("Adorn.haveNoEffect")}}};
  // The adornment has a skill, but its name or description is missing, so it is shown as inactive
  // and canConvert stays false.
  if (!info["AdornSkillName"] || !info["AdornShowDesc"]) {
    const SkillLine asleep{tr("Adorn.JiNeng"), tr("Adorn.attrUnActive", info["AdornMaxPropNum"].toInt())};
    return {List<SkillLine>(adornment.rarity == RARITY_OF_TWO_SKILLS ? 2 : 1, asleep)};
  }
  if (info["adornSkills"].size() == 2) return {linesOf(info["adornSkills"]), true};
  return {{{info["AdornSkillName"].toText(), serverMarkup(info["AdornShowDesc"])}}, true};
}

Text markupOf(const List<SkillLine>& lines) {
  return StringUtil::join(lines, "<br>", [](const SkillLine& line) {
    return (line.title.empty() ? Text() : ColorUtil::addHtmlColor(Ink::AMOUNT, line.title) + "  ") +
           line.text;
  });
}

i32 heroIdOf(const CommonItem& adornment) {
  const UserHeroData* wearer = player().getUserHeroDataByHeroUUID(adornment.wearerId);
  return wearer ? wearer->heroID : 0;
}

}  // namespace game::UtilsAdorn
