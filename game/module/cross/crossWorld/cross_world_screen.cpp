/*
 * Puts the cross-server battle on the world map: a header with the state of the round, an entry to
 * the boards, and the reaction to the start and end of a round. The header listens to the server
 * itself, while the screen follows roundOpen and precondition in CrossWorldModelLocator. A round's
 * end is noticed through the binding or by the check in onOpen, and wasRoundOpen_ keeps the two
 * from showing the reward window twice.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/land_layer.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/map_bar.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/cross.h"
#include "game/service/tutorial_modal.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The map's header: the two opponents of this round, the number of cities each holds, and the time left.
class WorldTitle final : public MapPiece {
 public:
  WorldTitle() {
    viewPort = Rect{0, 0, WIDTH, 72};
    addPanel({0, 8, WIDTH, 52}, Panel::Band);
    addImage({(WIDTH - 322) / 2, 0}, "map_title");
    round_ = addLabel({(WIDTH - 262) / 2, 8, 262}, {},
                      {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    left_ = addSide(20, Align::Right);
    right_ = addSide(WIDTH / 2 + 168, Align::Left);
    addPanel({(WIDTH - 110) / 2, 46, 110, 28}, Panel::Plate);
    time_ = addCountdown({(WIDTH - 110) / 2, 48, 110}, "crossRound",
                         {.redBelow = 60, .style = Looks::SMALL, .align = Align::Center});
    addTokens(*this, {WIDTH, 4});
    NResponder::add(GC_CROSS_MAP_TOP_INFO, this, &WorldTitle::fill);
    ResizeManager::add(this, ResizeManager::TOP_CENTER, Point{0, 4});
  }

 private:
  struct Side {
    GLabel *name = nullptr, *cities = nullptr;
  };
  Side addSide(float x, Align align) {
    // Each side is 800 / 2 - 188 = 212 wide: the left one runs from 20 to 232, the right one from
    // 568 to 780. The title image between them covers 239 to 561, so the sides have little room to
    // grow.
    constexpr float SIDE = WIDTH / 2 - 188;
    return {addLabel({x, 10, SIDE}, {}, {.style = Looks::SMALL, .align = align, .shrinks = true}),
            addLabel({x, 34, SIDE}, {}, {.style = Looks::CAPTION, .align = align, .shrinks = true})};
  }

  void fill(const Of<GC_CROSS_MAP_TOP_INFO>& round) {
    auto show = [](const Side& side, const Text& name, const Text& cities, i32 country) {
      side.name->setText(name + " " + BattleType::getCountryName(country));
      side.name->setColor(BattleType::getCountryColorUint(country));
      side.cities->setText(tr("CrossBattle.citiesHeld", cities));
    };
    show(left_, round.leftName, round.leftCities, round.leftCountry);
    show(right_, round.rightName, round.rightCities, round.rightCountry);
    round_->setText(round.roundName);
    time_->start(round.leftTime);
  }

  static constexpr float WIDTH = 800;
  GLabel* round_ = nullptr;
  Side left_, right_;
  Countdown* time_ = nullptr;
};

// The map screen of the cross-server battle, in which countries of two servers fight in rounds.
class CrossWorldScreen final : public WorldBase {
 public:
  CrossWorldScreen() : WorldBase(MapKind::CrossWorld) {}

 private:
  void initialize() override {
    add<WorldTitle>();
    bar().addEntry("btn_cross_boards", "CrossBattle.boards",
                   [] { WindowManager::showWindow(WindowType::GROUP_CROSS_RANK); });
    auto& cross = CrossWorldModelLocator::getInstance();
    cross.bind(cross.roundOpen, this, &CrossWorldScreen::onRoundOpenChange);
    cross.bind(cross.precondition, this, &CrossWorldScreen::onPreconditionChange);
  }

  // A round may have ended while the client was disconnected.
  void onOpen() override {
    TutorialModal::instance().hide();
    if (const bool isOpen = CrossWorldModelLocator::getInstance().roundOpen; isOpen != wasRoundOpen_)
      onRoundOpenChange(isOpen);
  }

  // Runs on every screen, since the end of the round also ends the battles of the player's heroes.
  void onRoundOpenChange(bool isOpen) {
    const auto& cross = CrossWorldModelLocator::getInstance();
    // The exchange stands first, so the new state is recorded even if the other conditions fail. A
    // change from true to false shows the window, provided the activity is open; a repeated false
    // finds false already stored and skips it.
    if (std::exchange(wasRoundOpen_, isOpen) != isOpen && !isOpen && cross.activityOpen) {
      WindowManager::showWindow(WindowType::WINDOW_CROSS_REWARD);
      CrossCGMessage::CG_CROSS_BATTLE_BONUS();
    }
    if (isOpen) return;
    // Reached whenever the round is reported closed, even if no reward window was due.
    HangupMediator::of(cross).clearMoveData();
    HangupMediator::of(cross).doStopHangup();
  }

  void onPreconditionChange() {
    // The binding is made in initialize and does not depend on the land layer, so a null layer is
    // skipped.
    if (landLayer()) landLayer()->changed();
  }

  // Because it starts as true, a first report of a closed round counts as an end and can show the
  // reward window.
  bool wasRoundOpen_ = true;  // until the server says otherwise
};

const ViewClass<CrossWorldScreen> crossWorldScreen;

}  // namespace
}  // namespace game
