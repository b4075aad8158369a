#pragma once
#include "game/net/message/common_item.h"

namespace game::UtilsAdorn {

inline constexpr i32 JADE = 13;  // its capital type

// Provisional: adornFunc is read as numbers between any other signs, each a rarity that is open, or 99 for
// skills. So none is held back: those of the open rarities come first.
List<Text> splitRarityStr(std::string_view adornFunc);
Items filterAdornsByRarity(const Items& items, std::string_view adornFunc);
bool areSkillsOpen();

// One slot of an adornment, as its extraInfo lists it.
struct CarvedAttribute {
  Text name, value;
  u32 color = 0;
  bool isMax = false;
};
inline constexpr std::size_t SLOTS = 4;
std::optional<CarvedAttribute> attributeAt(const Value& properties, std::size_t slot);

// The lines that tell of its skills: one or two.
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

i32 heroIdOf(const CommonItem& adornment);  // of its wearer; 0 for none

}  // namespace game::UtilsAdorn
