#pragma once
#include "game/net/message/common_item.h"

namespace game::UtilsAdorn {

// Provisional: adornFunc is read as numbers between any other signs, each a rarity that is open, or 99 for
// skills. So none is held back: those of the open rarities come first.
List<Text> splitRarityStr(std::string_view adornFunc);
Items filterAdornsByRarity(const Items& items, std::string_view adornFunc);
bool areSkillsOpen();

// An attribute slot of an adornment, from its extraInfo.
struct CarvedAttribute {
  Text name, value;
  u32 color = 0;
  bool isMax = false;
};
inline constexpr std::size_t SLOTS = 4;
std::optional<CarvedAttribute> attributeAt(const Value& properties, std::size_t slot);

// One or two lines that describe its skills.
struct SkillLine {
  Text title, text;
};
struct Skills {
  List<SkillLine> lines;
  bool canConvert = false;
};
Skills skillsOf(const CommonItem& adornment);
List<SkillLine> linesOf(const Value& skills);
Text markupOf(const List<SkillLine>& lines);

i32 heroIdOf(const CommonItem& adornment);  // the hero who wears it; 0: none

}  // namespace game::UtilsAdorn
