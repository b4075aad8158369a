#pragma once
#include "game/component/bonus.h"
#include "game/component/claim.h"
#include "game/component/kit.h"
#include "game/component/managers/window_manager.h"
#include "game/component/texture_window.h"
#include "game/model/capital_type.h"
#include "game/resource/resource_path.h"

// What the programmes of rewards have in common.
namespace game {

inline constexpr i32 PREMIUM_DIAMONDS = 45;  // a capital type

inline constexpr LabelLook CENTRED_LINE{.align = Align::Center, .shrinks = true};
constexpr LabelLook centredLine(Name style) {
  return {.style = style, .align = Align::Center, .shrinks = true};
}

// What a prize is where it is named by a kind and the text of an icon's id.
namespace PrizeType {
inline constexpr i32 TYPE_DOUBLE = -1, TYPE_MATERIAL = 1, TYPE_ITEM = 2, TYPE_HERO = 3;
}
PictureSource prizePicture(i32 prizeType, const Text& iconId);  // an unknown kind is taken for an item

Text shortTimeLeft(const ClockKey& clock);  // "00:59", with hours only when there are some

// Servers may number the days of a programme by the calendar; then the place of a day says which it is.
constexpr i32 numberOfDay(i32 day, std::size_t place) {
  constexpr i32 LONGEST = 366;
  return day <= LONGEST ? day : static_cast<i32>(place) + 1;
}

struct PrizeLock {
  bool isLocked = false;
  bool isReached =
      false;  // by the player's own count; the numbers of the state are guessed: the server decides
};

// The first of some rewards, which a tap claims while it shines. At other times a touch names them all.
class PrizeCell final : public Group {
 public:
  PrizeCell(float size, std::function<void()> onClaim);
  void show(const List<BonusInfoData>& rewards, Claim state, PrizeLock lock = {});
  void setButtonName(Text name) { button_->DisplayObject::setName(std::move(name)); }

 private:
  GButton* button_;
  ItemIcon* item_;
  GImage *glow_, *redPoint_, *tick_, *lock_;
  GLabel* more_;
  bool mayClaim_ = false;
};

// One step of a programme with two tracks: everybody's reward above the one that has to be unlocked.
class TrackColumn final : public Group {
 public:
  static constexpr float WIDTH = 116, HEIGHT = 290;
  TrackColumn(std::function<void()> onUpper, std::function<void()> onLower);
  void setStep(i32 number, const Text& caption);

 private:
  GLabel* caption_;

 public:
  PrizeCell *upper, *lower;
};

// A reward on a standing card, with what it is for above and the claim below.
class RewardCard final : public Group {
 public:
  static constexpr float WIDTH = 204, HEIGHT = 380;
  explicit RewardCard(std::function<void()> onClaim);
  void show(const Text& title, const Text& amount, Claim state, bool isGuess = false);
  ItemIcon* icon;

 private:
  GImage* lit_;
  GLabel *title_, *amount_;
  Group* reached_;
  StateButton* claim_;
};

// An offer on a curtain between two heroes. Its content stands from LEFT, CONTENT wide.
class CurtainWindow : public TextureWindow {
 public:
  static constexpr float LEFT = 200, CONTENT = 539;
  CurtainWindow(Words title, i32 leftHero, i32 rightHero)
      : TextureWindow({.textureID = 4}), title_(title.text()), heroes_{leftHero, rightHero} {}

 protected:
  void buildFrame() override;

 private:
  const Text title_;
  const std::array<i32, 2> heroes_;
};

}  // namespace game
