/*
 * Keeps a column of entries at the right edge of a map and at most one open panel beside it,
 * either the small map or the list of stratagems. Taps go through toggle to open, which shows the
 * panel it is given and hides the other, so a null pointer closes both. While a stratagem is being
 * placed, refresh swaps the column for a notice with a cancel button. Bindings to the model redraw
 * the stratagems and the hangup entry when their data changes.
 */
#include "game/module/world/screen/map_bar.h"

#include "framework/util/number_formatter.h"
#include "game/base/timer_manager.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/menu.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/hangup_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

constexpr float ENTRY = 78, EDGE = 12, FIRST_ENTRY = 300, PANEL_TOP = 170;
constexpr float ROW_WIDTH = 440, ROW_HEIGHT = 96;

struct Stratagem {
  CivilOfficialData official;
  i64 readyAt = 0;  // by the clock
  // Carried in the data because the list creates the rows itself, and place needs the mediator.
  WorldMediator* mediator = nullptr;
  FIELDS(official, readyAt, mediator)
};

struct StratagemRow final : RowOf<Stratagem> {
  StratagemRow() { setSize(ROW_WIDTH, ROW_HEIGHT); }
  DisplayObject* card = addPanel({0, 0, ROW_WIDTH, ROW_HEIGHT}, Panel::Card);
  GIcon* head = addIcon({12, 14, 68, 68});
  GLabel* name = addLabel({92, 8, 220}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* desc = addLabel({92, 38, 226, 54}, {}, {.style = Looks::SMALL, .size = 18, .shrinks = true});
  GButton* use = addButton({324, 22, 106, 50}, "World.useStratagem", &StratagemRow::place);
  // Shares its place with the button; showRest lets only one of the two be seen.
  GLabel* rest = addLabel({324, 34, 106}, {}, {.style = Looks::WARNING, .align = Align::Center});
  Stratagem shown;
  Ref<Object> ticks;

  void fill(const Stratagem& stratagem) override {
    shown = stratagem;
    head->setSource(ResourcePath::getHeroHeadImage(shown.official.headIcon));
    name->setText(shown.official.buffName);
    desc->setText(shown.official.buffDesc);
    // A new owner for the interval at each fill, since showRest ends everything on the old one as
    // soon as a stratagem is ready.
    ticks = make<Object>();
    setViewInterval(ticks.get(), 1000, [this] { showRest(); });
    // Called at once, so that the row does not show its former state for a second. It comes after
    // the interval is set because it may already have to end it.
    showRest();
  }
  void showRest() {
    // In milliseconds: ready at 90000 with the clock at 60000 leaves 30000 and hides the button.
    // At 90000 nothing is left, the button appears and the ticking stops.
    const i64 left = shown.readyAt - Clock::millis();
    use->setVisible(left <= 0);
    rest->setText(left > 0 ? NumberFormatter::formatTime(static_cast<double>(left)) : Text());
    if (left <= 0) ticks->endAll();
  }
  void place() { shown.mediator->startPutStrategy(shown.official); }
};

}  // namespace

MapBar::MapBar(WorldMediator& mediator) : mediator_(mediator) {
  WorldModel& model = mediator.model;
  entries_ = addColumn({}, {.gap = 4});
  // The pointer is read at the tap, so setSmallMap may come after the constructor but must come
  // before the first tap, as toggle asks the panel whether it is visible.
  addEntry("btn_small_map", "World.smallMap", [this] { toggle(smallMap_); });
  if (!model.isDreamLand) addEntry("btn_stratagems", "World.stratagems", [this] { toggle(stratagems_); });

  // Holds the model by reference, so the model has to outlive these buttons.
  auto openPanel = [&model] { HangupMediator::of(model).openHangupPanel(); };
  // Kept out of the column, so it stays in view when refresh hides the other entries.
  hangup_ = addGroup({});
  hangupEntry_ = addEntry(*hangup_, "btn_hangup", "World.hangup", openPanel);
  assistantEntry_ = addEntry(*hangup_, "btn_assistant", "World.assistant", openPanel);
  hangupTime_ = hangup_->addCountdown({0, ENTRY, ENTRY}, HangupMediator::of(model).clockName,
                                      {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17});
  hangupStopped_ =
      hangup_->addLabel({0, ENTRY, ENTRY}, "World.hangupStopped",
                        {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17, .shrinks = true});

  strategyBtn_ = addGroup({});
  strategyBtn_->addPanel({0, 0, 520, 66}, Panel::Raised);
  strategyName_ = strategyBtn_->addLabel({16, 18, 360}, {}, {.shrinks = true});
  strategyBtn_->addButton({386, 8, 124, 50}, "common.cancel", [&mediator] { mediator.stopPutStrategy(); },
                          {.style = Looks::SECOND_BUTTON});
  canBeLeft(strategyBtn_, [&mediator] { mediator.stopPutStrategy(); });

  stratagems_ = addGroup({}, {.hidden = true});
  canBeLeft(stratagems_, [this] { closeBar(); });
  stratagems_->addPanel({0, 0, ROW_WIDTH + 40, 3 * ROW_HEIGHT + 52}, Panel::Window);
  officials_ =
      stratagems_->addList<StratagemRow>({20, 20, ROW_WIDTH, 3 * ROW_HEIGHT + 12},
                                         {.gap = 6, .selectable = false, .empty = "World.noStratagems"});

  // Bound last, because both handlers use the widgets built above.
  model.bind(model.civilOfficials, this, &MapBar::showStratagems);
  model.bind(model.hangupState, this, &MapBar::showHangup);
}

Group* MapBar::addEntry(const PictureName& picture, Words caption, std::function<void()> onTap) {
  return addEntry(*entries_, picture, caption, std::move(onTap));
}

Group* MapBar::addEntry(Parts& home, const PictureName& picture, Words caption, std::function<void()> onTap) {
  Group* entry = home.addGroup({0, 0, ENTRY, ENTRY});
  GButton* button = entry->addPictureButton({}, picture, std::move(onTap));
  button->setName(picture.name);
  addCaption(*entry, button, {-12, 57, ENTRY + 24}, caption, MENU_CAPTION);
  return entry;
}

// Replaces an earlier small map. Closing the bar then hides the new one and also gives it its
// position.
void MapBar::setSmallMap(const Ref<DisplayObject>& smallMap) {
  if (smallMap_) removeChild(smallMap_, true);
  smallMap_ = addChild(smallMap);
  canBeLeft(smallMap_, [this] { closeBar(); });
  closeBar();
}

void MapBar::open(DisplayObject* panel) {
  // Visibility comes first, since showStratagems returns at once while its panel is hidden. What
  // the model already knows is shown right away, and fresh data comes in later through the
  // binding.
  stratagems_->setVisible(panel == stratagems_);
  if (smallMap_) smallMap_->setVisible(panel == smallMap_);
  if (panel == stratagems_) {
    showStratagems();
    WorldMessageManager::requestStratagems(mediator_.model.kind());  // one may rest since it was placed
  }
  if (panel != stratagems_) officials_->setItems(List<Stratagem>());
  layOut();
}

void MapBar::layOut() {
  // On a stage of 1280 x 720, right is 1280 - 12 - 78 = 1190 and middle is 0, which puts the
  // column at 1190, 300. The stratagem panel, 480 wide, starts at 710 and so ends exactly where
  // the column begins. A stage 200 higher moves both down by 100.
  const float right = StageManager::width() - EDGE - ENTRY, middle = StageManager::height() / 2 - 360;
  entries_->setPosition(right, middle + FIRST_ENTRY);
  hangup_->setPosition(right - ENTRY - EDGE, StageManager::height() - 200);
  strategyBtn_->setPosition(StageManager::width() / 2 - 260, 135);
  stratagems_->setPosition(right - ROW_WIDTH - 40, middle + PANEL_TOP);
  if (smallMap_) smallMap_->setPosition(right - smallMap_->width(), middle + PANEL_TOP - 36);
}

void MapBar::refresh() {
  const std::optional<CivilOfficialData>& placed = mediator_.model.currentCivilData;
  entries_->setVisible(!placed);
  strategyBtn_->setVisible(placed.has_value());
  // Stands before the early return, so the hangup entry is brought up to date whether or not a
  // stratagem is being placed.
  showHangup();
  if (!placed) return;
  strategyName_->setText(tr("World.placeStratagem", placed->buffName));
  closeBar();
}

void MapBar::showStratagems() {
  if (!stratagems_->visible()) return;
  const WorldModel& model = mediator_.model;
  List<Stratagem> all;
  // The remaining seconds count from the moment in civilOfficialsTime: a time of 1000000 and 30
  // seconds give 1030000. Widening to 64 bits before multiplying matters, as 3000000 seconds in
  // milliseconds no longer fit into 32 bits.
  for (const CivilOfficialData& official : model.civilOfficials)
    all.push_back({official, model.civilOfficialsTime + i64{official.leftCdTime} * 1000, &mediator_});
  officials_->setItems(all);
}

void MapBar::showHangup() {
  using namespace HangupState;
  const WorldModel& model = mediator_.model;
  const i32 state = model.hangupState;
  // Relies on the order of the states: the known ones run from RUNNING to ASSISTANT_STOPPED, and
  // those from ASSISTANT_RUNNING on belong to the assistant. An unknown state hides the whole
  // group, whatever its parts say.
  const bool isKnown = state >= RUNNING && state <= ASSISTANT_STOPPED;
  hangup_->setVisible(isKnown && functions().autoHangUp);
  hangupEntry_->setVisible(state < ASSISTANT_RUNNING);
  assistantEntry_->setVisible(state >= ASSISTANT_RUNNING);
  // A hangup that runs with no seconds left shows neither the time nor the label for stopped.
  hangupTime_->setVisible(model.isInHangup && hangupTime_->secondsLeft() > 0);
  hangupStopped_->setVisible(!model.isInHangup);
}

}  // namespace game
