#pragma once
#include "framework/net/socket/wire.h"
#include "game/component/group.h"

namespace engine {
class ScrollText;
}

namespace game {

// The benefits of the selected post, and the player's options.
class PalaceDetails final : public Group {
 public:
  static constexpr float SIZE = 300;
  explicit PalaceDetails(Parts* view);
  // The player's position in the post: 0 none, 1 holder, 2 and 3 deputies.
  void show(i32 palaceId, i8 attack, i8 apply, const List<Markup>& authority, const Text& deputyOfficialName,
            const Text& officialName, i32 position);
  Signal<> done;  // the player has decided, so the panel can close

 private:
  i32 curPalaceId_ = 0;
  GLabel *title_ = nullptr, *noPrivilege_ = nullptr;
  ScrollText* privileges_ = nullptr;
  SimpleLabel* deputy_ = nullptr;
  GButton *battle_ = nullptr, *goOfficial_ = nullptr;
  StateButton* apply_ = nullptr;
};

// The options of a post: a PostAttack and a PostApplication.
struct PostOffer {
  i32 attack = 0, apply = 0;
  bool operator==(const PostOffer&) const = default;
};
// Provisional: a server may name the two states in either order. Whoever has asked for the one in vain is
// offered the other, too.
PostOffer offerOf(i32 palaceId, const PostOffer& told);
// Requests a battle for a post.
void attackPost(i32 palaceId);
// Applies for a post, or withdraws the application, depending on the PostApplication.
void applyForPost(i32 palaceId, i32 applyState);

}  // namespace game
