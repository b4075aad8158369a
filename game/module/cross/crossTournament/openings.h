/*
 * Declares the values that the tournament windows take when they are opened, so that the opener
 * and the dialog agree on their type.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/crosstournament.h"

namespace game {

// Starts at 1 like the group numbers in the messages, so a tab index needs 1 added.
enum class TournamentGroup : i8 { First = 1, Second, Third };
inline constexpr Opening<TournamentGroup> REWARDS_OF_TOURNAMENT{WindowType::WINDOW_TOURNAMENT_REWARD};

inline constexpr Opening<Text> NEW_NAME_OF_TEAM{WindowType::WINDOW_TOURNAMENT_CHANGE_NAME};

// A message in the team's message window.
struct TournamentMessage {
  Text name;
  i32 heroIcon = 0;
  Text message;
};
inline constexpr Opening<List<TournamentMessage>> MESSAGES_OF_TEAM{WindowType::WINDOW_TOURNAMENT_MESSAGE};

}  // namespace game
