#pragma once
#include "game/component/bonus.h"
#include "game/component/claim.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"

// Shared parts of the reward programmes.
namespace game {

inline constexpr LabelLook CENTRED_LINE{.align = Align::Center, .shrinks = true};
constexpr LabelLook centredLine(Name style) {
  return {.style = style, .align = Align::Center, .shrinks = true};
}

// prizeType: a PrizeType; an unknown one is treated as an item.
PictureSource prizePicture(i32 prizeType, const Text& iconId);

Text shortTimeLeft(const ClockKey& clock);  // for example "00:59"; hours are shown only when needed

// Returns the number of a day in a programme. Some servers number days by the calendar; the day's position in
// the list is then used.
constexpr i32 numberOfDay(i32 day, std::size_t place) {
  constexpr i32 LONGEST = 366;
  return day <= LONGEST ? day : static_cast<i32>(place) + 1;
}

struct PrizeLock {
  bool isLocked = false;
  // Calculated by the client; the server decides, since the meaning of its state numbers is a guess.
  bool isReached = false;
};

// Shows the first of several rewards. While it glows, a tap claims it. Otherwise a touch shows a list of all
// rewards.
class PrizeCell final : public Group {
 public:
  PrizeCell(float size, std::function<void()> onClaim);
  void show(const List<BonusInfoData>& rewards, Claim state, PrizeLock lock = {});
  void setButtonName(Text name) { button_->DisplayObject::setName(std::move(name)); }

 private:
  GButton* button_ = nullptr;
  ItemIcon* item_ = nullptr;
  GImage *glow_ = nullptr, *redPoint_ = nullptr, *tick_ = nullptr, *lock_ = nullptr;
  GLabel* more_ = nullptr;
  bool mayClaim_ = false;
};

// One step of a programme with two tracks: the free reward above, the reward of the paid track below.
class TrackColumn final : public Group {
 public:
  static constexpr float WIDTH = 116, HEIGHT = 290;
  TrackColumn(std::function<void()> onUpper, std::function<void()> onLower);
  void setStep(i32 number, const Text& caption);

 private:
  GLabel* caption_ = nullptr;

 public:
  PrizeCell *upper = nullptr, *lower = nullptr;
};

// A card with a reward, its title above and a claim button below.
class RewardCard final : public Group {
 public:
  static constexpr float WIDTH = 204, HEIGHT = 380;
  explicit RewardCard(std::function<void()> onClaim);
  void show(const Text& title, const Text& amount, Claim state, bool isGuess = false);
  ItemIcon* icon = nullptr;

 private:
  GImage* lit_ = nullptr;
  GLabel *title_ = nullptr, *amount_ = nullptr;
  Group* reached_ = nullptr;
  ClaimButton* claim_ = nullptr;
};

// Base class of the offers shown on a curtain between two heroes. The content starts at LEFT and is CONTENT
// wide.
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
