/*
 * Lays two passing pictures over the battle, one for a conquered city and one for an exploding
 * building. Both stretch a quad over the stage and keep their artwork in a group at its centre,
 * which cover places on opening and on each resize. The first waits for a tap, which it reports as
 * a command; the second plays its blasts in turn and closes by itself.
 */
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/module/battle/battle/battle_part.h"
#include "game/module/battle/battle/openings.h"

namespace game {
namespace {

void cover(Window& window, Quad* veil, Group* middle) {
  // A resize can arrive before initialize has made the quad and the group.
  if (!veil) return;
  const float width = StageManager::width(), height = StageManager::height();
  coverStage(window);
  veil->setSize(width, height);
  middle->setPosition(width / 2, height / 2);
}

// Darkens the battle after a city was conquered, until the player taps.
class ConquerBattleMask final : public TextureWindow {
 public:
  ConquerBattleMask() : TextureWindow(battleView()) {}

 private:
  static constexpr float EMBLEM_WIDTH = 420, EMBLEM_HEIGHT = 300;

  void initialize() override {
    veil_ = put({}, make<Quad>(1, 1, 0x000000, 0.3f));
    middle_ = addGroup({});
    // The group's origin is the middle of the stage, so half the size is taken off: the emblem
    // starts at (-210, -150).
    middle_->addImage({-EMBLEM_WIDTH / 2, -EMBLEM_HEIGHT / 2}, "conquer");
    prize_ = middle_->addLabel({-EMBLEM_WIDTH, EMBLEM_HEIGHT / 2 - 40, 2 * EMBLEM_WIDTH}, {},
                               {.style = Looks::OVER_SCENE, .align = Align::Center, .html = true});
    takes(CONQUEST_WITH_PRIZE, &ConquerBattleMask::showPrize);
    canBeLeft(middle_, [this] { hide(); });
  }

  void onResize() override { cover(*this, veil_, middle_); }
  // An empty prize is passed to those who did not conquer, which also wipes any earlier text.
  void showPrize(const Text& prize) { prize_->setText(prize); }

  void onOpen() override {
    onResize();
    const i32 openedAt = static_cast<i32>(Clock::millis());
    // Listens on the whole stage, so a tap anywhere counts once a finger is lifted. Tied to
    // whileOpen(), the listener goes when the window closes.
    stage()->addEventListener(TOUCH, whileOpen(), [this, openedAt](TouchEvent& event) {
      if (std::ranges::count(event.touches, TouchPhase::Ended, &Touch::phase) == 0) return;
      NResponder::dispatch(ApplicationCMD::PRESS_CONQUER_MASK_HANDLER, openedAt);
      // While the battle screen is open, closing is left to whoever handles the command; otherwise
      // the window must do it itself.
      if (!ScreenManager::isOpen(ScreenType::BATTLE_SCREEN)) hide();  // the battle may have ended
    });
  }

  Quad* veil_ = nullptr;
  Group* middle_ = nullptr;
  GLabel* prize_ = nullptr;
};

// The explosion of a country's building during a battle.
class ArsenalBattleBoom final : public TextureWindow {
 public:
  ArsenalBattleBoom() : TextureWindow(battleView()) {}

 private:
  static constexpr int BLASTS = 13;
  static constexpr i64 STEP = 50, LIFE = 2000;

  void initialize() override {
    blocker_ = put({}, make<Quad>(1, 1, 0x000000, 0));
    middle_ = addGroup({});
    for (int i = 0; i < BLASTS; ++i) {
      // The blasts form a flattened spiral: each turns 2.4 radians further and reaches 16 more,
      // from 70 up to 262, stretched sideways by 1.4 and squeezed upright by 0.7. The first lands
      // at (98 - 90, -90) = (8, -90).
      const float angle = 2.4f * i, reach = 70 + 16.f * i;
      MovieClip* blast = middle_->addMovie(
          {reach * 1.4f * std::cos(angle) - 90, reach * 0.7f * std::sin(angle) - 90}, "R", 7);
      blast->setScale(1.5f);
      blasts_.push_back(blast);
    }
    middle_->addImage({-180, -150}, "arsenalboom");
  }

  void onResize() override { cover(*this, blocker_, middle_); }

  void onOpen() override {
    onResize();
    validate();
    i64 delay = 0;
    for (MovieClip* blast : blasts_) {
      blast->stop();
      blast->setVisible(false);
      // exchange hands out the old delay and stores the next, so the blasts start at 0, 50 and so
      // on up to 600 ms. That leaves the last one 1400 ms before the window hides.
      setTimeout(whileOpen(), std::exchange(delay, delay + STEP), [blast] {
        blast->setVisible(true);
        blast->play();
      });
    }
    setTimeout(whileOpen(), LIFE, [this] { hide(); });
  }

  Quad* blocker_ = nullptr;
  Group* middle_ = nullptr;
  List<MovieClip*> blasts_;
};

const ViewClass<ConquerBattleMask> conquerBattleMask{WindowType::WINDOW_CONQUER_BATTLE_MASK, NOT_MODAL};
const ViewClass<ArsenalBattleBoom> arsenalBattleBoom{WindowType::WINDOW_ARSENAL_BATTLE_MASK, NOT_MODAL};

}  // namespace
}  // namespace game
