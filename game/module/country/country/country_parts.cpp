/*
 * Provides the building blocks of the country's windows: a button with a cooldown, a donation card
 * around it, a link to a city and a small map. The cooldown listens to a clock held by
 * TimerManager, so it has to detach before it takes another clock and when it leaves the stage.
 * The card learns through lockShown when to move its button. The map gets its picture and
 * positions from the home WorldMediator in callbacks, so they may appear after the call that asked
 * for them.
 */
#include "game/module/country/country/country_parts.h"

#include "engine/controls/touch_tools.h"
#include "game/component/shop_cell.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {
// Side of a city's square in the map picture; mark() uses half of it as an offset.
constexpr i32 CITY_SQUARE = 10;
}

PaidCooldown::PaidCooldown(const CooldownLook& look, std::function<void()> act, std::function<void()> reset)
    : showsZero_(look.showsZero) {
  action = addButton({}, look.act, std::move(act));
  if (reset)
    reset_ = addButton({}, look.reset, std::move(reset), {.style = Looks::SECOND_BUTTON, .hidden = true});
  time_ = addLabel({0, 55, 168}, {}, {.style = Looks::VALUE, .align = Align::Center, .size = 19});
}

// Without seconds left the clock is stopped, so a countdown from an earlier call does not run on.
void PaidCooldown::start(const ClockKey& clock, i32 seconds, i64 lockedFrom) {
  seconds > 0 ? void(TimerManager::addClock(clock, seconds)) : TimerManager::stop(clock);
  follow(clock, lockedFrom);
}

void PaidCooldown::follow(const ClockKey& clock, i64 lockedFrom) {
  // Otherwise the old clock would go on calling show() for a cooldown that is no longer displayed
  // here.
  if (clock_) clock_->removeCallBack(this);
  lockedFrom_ = lockedFrom;
  clock_ = TimerManager::getClock(clock, true);
  clock_->registCallBack(this, &PaidCooldown::show, &PaidCooldown::show);
}

// May be called repeatedly, as it does nothing without a clock. The buttons and the time keep
// their last state.
void PaidCooldown::stop() {
  if (!clock_) return;
  clock_->removeCallBack(this);
  clock_ = nullptr;
}

void PaidCooldown::onRemovedFromStage() {
  Group::onRemovedFromStage();
  stop();
}

void PaidCooldown::show() {
  const i64 left = std::llround(secondsLeft(clock_));
  // With lockedFrom at 600, the button is locked at 600 seconds left and free at 599. With 0, any
  // time left locks it.
  const bool isLocked = left > 0 && left >= lockedFrom_;
  // Ends what was opened through whileLocked(), such as a question about a reset that is no longer
  // needed.
  if (!isLocked) locked_.endAll();
  if (reset_) {
    action->setVisible(!isLocked);
    reset_->setVisible(isLocked);
  } else {
    action->setEnabled(!isLocked);
  }
  time_->setVisible(left > 0 || showsZero_);
  // formatTime takes milliseconds, while left is in seconds.
  time_->setText(tr("CB.cooldown", NumberFormatter::formatTime(left * 1000)));
  time_->setColor(isLocked ? Ink::WARNING : Ink::VALUE);
  // Must come last: the listener in DonationCard asks showsTime(), which depends on the visibility
  // set above.
  lockShown(isLocked);
}

DonationCard::DonationCard(float width, Words donate, std::function<void()> act,
                           std::function<void()> reset) {
  const float middle = width - 280;
  addPanel({0, 0, width, HEIGHT}, Panel::Card);
  icon_ = addIcon({14, 18, 60, 60});
  name_ = addLabel({86, 14, middle - 110}, {}, {.style = Looks::NAME, .shrinks = true});
  perTime_ = addAmount({middle - 24, 12, 110}, {.align = Align::Right});
  bar_ = addBar({86, 54, middle, 24});
  cooldown_ =
      put({width - 180, 9}, make<PaidCooldown>(CooldownLook{donate}, std::move(act), std::move(reset)));
  // While no time is shown below the button, it moves down from y 9 to 22, nearer the middle of
  // the card.
  cooldown_->lockShown.add(this, [this] { cooldown_->setY(cooldown_->showsTime() ? 9 : 22); });
}

void DonationCard::show(const Donation& donation, const ClockKey& clock) {
  icon_->setSource(currencyIcon(donation.currency));
  name_->setText(donation.name.empty() ? CapitalType::getName(donation.currency) : donation.name);
  perTime_->show(donation.currency, donation.perTime);
  // Without a goal the bar is hidden, and the name and the amount move down by 20 points into the
  // free space.
  const bool hasGoal = donation.needed || donation.endsWhenFull;
  bar_->setVisible(hasGoal);
  name_->setY(hasGoal ? 14 : 34);
  perTime_->setY(hasGoal ? 12 : 32);
  bar_->show(donation.given.toNumber(), donation.needed.toNumber());
  bar_->setStateText(donation.given.toString() + "/" + donation.needed.toString());
  // A card with 500 given of 500 closes and loses its button, unless endsWhenFull is off.
  const bool isOpen = !donation.endsWhenFull || donation.given != donation.needed;
  perTime_->setVisible(isOpen);
  cooldown_->setVisible(isOpen);
  // A closed card passes 0 seconds, which stops the clock. Without a cooldown value the clock is
  // only followed, since starting it here would disturb one that is already running.
  donation.cooldown ? cooldown_->start(clock, isOpen ? *donation.cooldown : 0, donation.lockedFrom)
                    : cooldown_->follow(clock, donation.lockedFrom);
}

CityLink::CityLink(float width, std::function<void()> follow) {
  setName("city_link");
  addPanel({0, 0, width, 36}, Panel::Plate)->setTouchable(true);
  label_ = addLabel({8, 5, width - 16}, {}, {.align = Align::Center, .html = true, .shrinks = true});
  whenTapped(this, this, std::move(follow));
  setVisible(false);
}

void CityLink::show(const Text& markup) {
  label_->setText(markup);
  setVisible(!markup.empty());
}

void CityLink::showEntry(const Text& cityName) { show(tr("countryTask.enter") + " " + linked(cityName)); }

Text CityLink::linked(const Text& name) { return ColorUtil::addHtmlColor(Ink::GOOD, "<u>" + name + "</u>"); }

// The map is inset by 4 points on each side, so a side of 298 leaves 290 for the picture. The
// experience lies outside, below the square.
SituationInfo::SituationInfo(float side) : side_(side - 8) {
  addPanel({0, 0, side, side});
  GIcon* land = addIcon({4, 4, side_, side_}, ResourcePath::getWorldBlockImage("block_bg"));
  cities_ = addIcon({4, 4, side_, side_});
  marks = addGroup({4, 4});
  experience_ =
      addLabel({0, side + 1, side}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  for (DisplayObject* dots : {static_cast<DisplayObject*>(cities_), static_cast<DisplayObject*>(marks)})
    dots->setVisible(false);
  land->registCallBack(this, [this] {  // no dots without the land below them
    cities_->setVisible(true);
    marks->setVisible(true);
  });
}

// The previous picture stays until the callback brings the new one.
void SituationInfo::showSituation(const Text& situation, i32 cityID, List<i32> cityids) {
  const auto side = static_cast<i32>(side_);
  WorldMediator::home().getWorldTexture(
      this, {situation, cityID, std::move(cityids), side, side, CITY_SQUARE},
      [this](const Text&, i32, const Ref<Texture>& picture) { cities_->setSource(picture); });
}

void SituationInfo::showExperience(std::optional<i32> exp) {
  experience_->setText(exp ? tr("countryTask.taskCountryExp", *exp) : Text());
}

void SituationInfo::mark(List<i32> cityIds, std::function<void(const List<Point>&)> draw) {
  WorldMediator::home().getWorldCityPos(this, std::move(cityIds), {side_, side_},
                                        [this, draw](List<Point> places) {
                                          // The old marks go only now that the new positions are
                                          // known. Each position then moves by half a city square,
                                          // for example from (40, 60) to (45, 65), before draw
                                          // gets it.
                                          marks->removeChildren(true);
                                          for (Point& place : places)
                                            place = {place.x + CITY_SQUARE / 2, place.y + CITY_SQUARE / 2};
                                          draw(places);
                                        });
}

void showPercent(GProgressBar* bar, i64 percent) {
  bar->show(static_cast<double>(percent), 100);
  bar->setStateText(std::to_string(percent) + "%");
}

Text nameOfCity(i32 cityId) {
  const CityData* city = WorldMediator::home().getCityDataById(cityId);
  return city ? city->name : Text();
}

void goToCity(i32 cityId) {
  WorldMediator::home().gotoWorldCityPlace(cityId);
  WindowManager::hideAllWindow();
}

bool isAtLeisure(const UserHeroData& hero, i32 furtherStates) {
  using namespace BattleType;
  const i32 state = hero.heroState;
  // These two states outweigh all others, including those in furtherStates.
  if (state & (SOLDIER_STATE_BLOC | SOLDIER_STATE_SLAVE)) return false;
  // The first test accepts a hero who has at least one of the bits. The automatic states must
  // match exactly, so combined with another bit they count only if the first test passes.
  return state & (SOLDIER_STATE_IDLE | SOLDIER_STATE_RECRUIT | furtherStates) ||
         state == SOLDIER_STATE_AUTO_ATK || state == SOLDIER_STATE_AUTO_DEF;
}

}  // namespace game
