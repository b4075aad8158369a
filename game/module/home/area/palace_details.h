#pragma once
#include "framework/net/socket/wire.h"
#include "game/component/group.h"

namespace engine {
class ScrollText;
}

namespace game {

// What the post that was tapped brings, and what the player can do about it.
class PalaceDetails final : public Group {
 public:
  static constexpr float SIZE = 300;
  explicit PalaceDetails(Parts* view);
  // The player's own place in the post: 0 none, 1 holder, 2 and 3 deputies.
  void show(i32 palaceId, i8 attack, i8 apply, const List<Markup>& authority, const Text& deputyOfficialName,
            const Text& officialName, i32 position);
  Signal<> done;  // the player has decided; the panel is to go

 private:
  i32 curPalaceId_ = 0;
  GLabel *title_, *noPrivilege_;
  ScrollText* privileges_;
  SimpleLabel* deputy_;
  GButton *battle_, *goOfficial_;
  StateButton* apply_;
};

// What a post offers: 0 nothing, 1 to attack it or to apply for it, 2 to join the attack or to withdraw.
struct PostOffer {
  i32 attack = 0, apply = 0;
  bool operator==(const PostOffer&) const = default;
};
// Provisional: a server may name the two states in either order. Whoever has asked for the one in vain is
// offered the other, too.
PostOffer offerOf(i32 palaceId, const PostOffer& told);
// Asks for a battle over a post.
void attackPost(i32 palaceId);
// Applies for a post, or gives it up, as its apply state says: 1 apply, 2 give up.
void applyForPost(i32 palaceId, i32 applyState);

}  // namespace game
