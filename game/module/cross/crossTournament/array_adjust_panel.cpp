/*
 * Slides a line-up panel in from the edge and saves the order in which the player has placed the
 * heroes. The open button only sends a request; fill shows the answer and then slides the panel
 * in. While the panel is open, a dispatched message turns touches off for its listeners, and reset
 * turns them on again. Closing therefore has to go through reset and not through slide alone.
 */
#include "game/module/cross/crossTournament/array_adjust_panel.h"

#include "engine/tween/tween.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/constant/application_cmd.h"
#include "game/module/cross/line_up_order.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;

constexpr float FIRST = 38, STEP = 168;

}  // namespace

ArrayAdjustPanel::ArrayAdjustPanel(Parts* view) : Group(view) {
  slide_ = addGroup({});
  open_ = slide_->addGroup({-88, 210});
  addCaption(*open_, open_->addPictureButton({}, "arrayAdjustBtn", CG_CROSS_TOURNAMENT_LINEUP_PANEL),
             {-6, 82, 92}, "crossTournament.lineUp",
             {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
  close_ = slide_->addPictureButton({-74, 224}, "close", [this] { reset(); }, {}, {.hidden = true});
  close_->setName("btn_closeLineUp");

  body_ = slide_->addGroup({}, {.hidden = true});
  // When the panel is open, the comma expression closes it and yields true. When it is closed, the
  // && stops early, so reset is not run and the result is false.
  canBeLeft(body_, [this] { return isOpen_ && (reset(), true); });
  body_->addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
  body_->addTitle({200, 14, 500}, "RankRace.ownTeam");
  body_->addLabel({FIRST, 76}, "RankRace.chuzhan", {.style = Looks::HEADING});
  prior_ = body_->addLabel({FIRST + 200, 78, 400}, {}, {.style = Looks::AMOUNT, .size = 22});
  order_ = body_->put({FIRST, 112}, make<LineUpOrder>(STEP, true));
  body_->addLabel({FIRST, 360}, "World.info", {.style = Looks::HEADING});
  body_->addLabel({FIRST + 110, 362, 704}, "crossTournament.arrayDesc",
                  {.style = Looks::SMALL, .html = true});
  body_->addButton({236, 438, 200, 58}, "RankRace.updateTeam",
                   [this] {
                     order_->reset();
                     CG_CROSS_TOURNAMENT_LINEUP_UPDATE(LineUpEditorKind::BY_PANEL);
                   },
                   {.style = Looks::SECOND_BUTTON});
  body_->addButton({464, 438, 200, 58}, "LegionCopy.teamSave", [this] { save(); });
  NResponder::add(ApplicationCMD::GC_CROSS_TOURNAMENT_LINEUP_PANEL, this, &ArrayAdjustPanel::fill);
}

void ArrayAdjustPanel::fill(const Of<CrosstournamentGCMessage::GC_CROSS_TOURNAMENT_LINEUP_PANEL>& lineUp) {
  if (!visible() || !stage()) return;  // the stage for line-ups is over, or the screen has closed
  NResponder::dispatch(ApplicationCMD::GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL, false);
  List<PlacedHero> heroes;
  for (const CrossTournamentOutboundLineupData& hero : lineUp.crossTournamentOutboundLineup)
    heroes.push_back({hero.heroId, hero.heroIcon, hero.heroLevel, hero.heroName, hero.quality});
  order_->show(heroes);
  prior_->setText("(" + tr("RankRace.xiangongLb") + " " + std::to_string(lineUp.priorOrder) + ")");
  // An answer that comes while the panel is open replaces the heroes without repeating the slide.
  if (!isOpen_) slide(true);
}

void ArrayAdjustPanel::reset() {
  order_->reset();
  NResponder::dispatch(ApplicationCMD::GC_CROSS_TOURNAMENT_TOUCHABLE_PANEL, true);
  slide(false);
}

// Moves the buttons and the body together and switches which button shows. The state is stored
// first, because the end of the tween reads it.
void ArrayAdjustPanel::slide(bool isOpen) {
  isOpen_ = isOpen;
  open_->setVisible(!isOpen);
  close_->setVisible(isOpen);
  if (isOpen) body_->setVisible(true);
  // The body is made visible before it slides in but is hidden only after it has slid out. The
  // callback reads the member, so it follows the latest call and not the one that started the
  // tween.
  tween(slide_, 0.25).x(isOpen ? -WIDTH : 0).onComplete(this, [this] { body_->setVisible(isOpen_); });
}

void ArrayAdjustPanel::save() {
  List<CrossTournamentPlace> heroes;
  i32 place = 0;
  // Empty places are not sent but still count, so the gaps are kept: a hero, an empty place and
  // another hero are saved at places 0 and 2.
  for (Long hero : order_->order()) {
    if (hero) heroes.push_back({hero.toString(), place});
    ++place;
  }
  CG_CROSS_TOURNAMENT_LINEUP_SAVE(LineUpEditorKind::BY_PANEL, heroes);
}

}  // namespace game
