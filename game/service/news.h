#pragma once
#include "game/net/family.h"

namespace game {

// News about the lord. What arrives during a battle, whose result it would cover, or while older news is
// still shown, is told together afterwards: one line for his level with all its rewards, one for all new
// functions.
void tellLevel(i32 level, const List<BonusInfoData>& rewards);
void tellOpened(const List<Text>& functions);  // by their names

}  // namespace game
