/*
 * Draws a player of a ranked team as a card and turns a group number into its name, for both the
 * final places and the winners of earlier tournaments.
 */
#pragma once
#include "game/component/kit.h"
#include "game/net/message/crosstournament.h"

namespace game {

// A player of a ranked team.
struct TournamentResultPlayerItem final : RowOf<CrossTournamentSimpleRankPlayerData> {
  static constexpr float WIDTH = 272, HEIGHT = 340;
  TournamentResultPlayerItem() { setSize(WIDTH, HEIGHT); }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GIcon* portrait = addIcon({3, 10, WIDTH - 6, 250});
  GImage* plate = addPanel({4, 252, WIDTH - 8, 84}, Panel::Plate);
  GLabel* captain = addLabel({12, 12, 120}, "crossTournament.captain", {.style = Looks::AMOUNT, .size = 20});
  GLabel* name =
      addLabel({10, 260, WIDTH - 20}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GLabel* prior =
      addLabel({10, 296, WIDTH - 20}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});

  void fill(const CrossTournamentSimpleRankPlayerData& player) override {
    portrait->setSource(ResourcePath::getHeroHalfImage(player.characterIcon));
    // Set on every fill, so a card that is filled again does not keep the mark of the previous
    // player.
    captain->setVisible(player.captain == 1);
    name->setText(player.characterName);
    prior->setText(tr("RankRace.xiangongLb") + " " + std::to_string(player.priorOrder));
  }
};
using TopEightPlayerItem = TournamentResultPlayerItem;

// Returns the name of a tournament group. There are three groups.
inline Text tournamentGroupName(i32 group) {
  // For group 2 the parts make crossTournament.group2Label, the key that the group tabs use as
  // well. The third argument carries the bare number for a group without such a text.
  return chosenText("crossTournament.group", std::to_string(group) + "Label", tr("kit.otherKind", group));
}

}  // namespace game
