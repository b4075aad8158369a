#pragma once
#include "game/net/family.h"

namespace game {

// What the game reports by itself stands for some seconds in one note, which covers nothing that the player
// looks at. What answers a touch is a bubble; see TipManager. The text, which is markup, takes the place of
// the line about the same subject.
void tellNews(const Text& text, const List<BonusInfoData>& rewards = {}, const Text& subject = {});

// Quests have one line of the note, and so has the lord's level with the functions that it opens: what comes
// while such a line stands joins it. What arrives during a battle is told afterwards.
void tellQuest(i32 id, const Text& title, const List<BonusInfoData>& rewards);
void tellLevel(i32 level, const List<BonusInfoData>& rewards);
void tellOpened(const List<Text>& functions);  // by their names

}  // namespace game
