/*
 * Plays back a race whose result is already in the server's report. The report opens the screen
 * and reaches fill; start picks the step that fits the elapsed time and begins with a countdown or
 * at once. From then on, onFrame drives everything: it moves to the next step when the time is up,
 * scrolls the track and advances the horses. The winner's actions set the rhythm for all. Horses
 * report their arrival through HORSE_RACE_RUNOVER, and the last one brings up the result window.
 */
#include "engine/core/clock.h"
#include "game/base/timer_manager.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/module/cross/raceTrack/openings.h"
#include "game/module/cross/raceTrack/race_horse_layer.h"
#include "game/module/cross/raceTrack/race_track.h"

namespace game {
namespace {

using namespace HorseraceGCMessage;

// Plays a race from the server's report. The race has already been decided. A player who opens the screen
// late joins at the current position.
class RaceTrackScreen final : public Screen {
 public:
  RaceTrackScreen() : Screen({.textures = "horseRace", .textureID = ScreenType::RACETRACK_SCREEN}) {}

  void fill(const Of<GC_HORSE_RACE_REPORT>& report) {
    if (isRacing_) return;  // a new report does not interrupt the race on screen
    report_ = report;
    start();
  }

 private:
  static constexpr i32 FIRST = 1;
  static constexpr float TICKS = 60, SPEED_OF_A_STEP = 32;  // TICKS: track updates per second

  void initialize() override {
    setBackground(ResourcePath::getRaceTrackIamge("sky"));
    scene_ = addGroup({});
    track_ = scene_->put({}, make<RaceTrackBG>(this));
    horses_ = scene_->put({}, make<RaceHorseLayer>(this));
    countdown_ = addGroup({0, 0, 220, 220}, {.hidden = true});
    countdown_->addImage({}, "timerbg");
    count_ = countdown_->addImage({110, 110}, "timer3");
    count_->alignPivot();
    ResizeManager::add(countdown_, ResizeManager::CENTER);
    Group* title = addGroup({0, 0, 420, 76});
    title->addImage({}, "title");
    title->addLabel({50, 12, 320}, "RaceTrack.title",
                    {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    ResizeManager::add(title, ResizeManager::TOP_CENTER);
    GButton* close = leadsOut(addPictureButton({}, "close_button", &RaceTrackScreen::leave));
    close->setName("btn_windowClose_19");
    ResizeManager::add(close, ResizeManager::TOP_RIGHT, Point{-24, 20});
    hears(ApplicationCMD::HORSE_RACE_RUNOVER, &RaceTrackScreen::onHome);
  }

  // Clears the flag so that the report which comes with this opening is accepted by fill.
  void onOpen() override {
    WindowManager::hideCurrentWindow();
    isRacing_ = false;
  }
  void onClose() override { stop(); }

  void onResize() override {
    // The scene is laid out for a height of 720 and scaled to the stage. Track and horses get the
    // width in scene units: a stage of 1920 by 1080 has scale 1.5 and width 1280.
    const float scale = StageManager::height() / 720, width = StageManager::width() / scale;
    scene_->setScale(scale);
    track_->fit(width);
    horses_->fit(width);
  }

  const RaceResultData* withRanking(i32 ranking) const {
    const auto held = std::ranges::find(report_.raceResults, ranking, &RaceResultData::ranking);
    return held == report_.raceResults.end() ? nullptr : &*held;
  }
  i32 lastRanking() const {
    i32 last = 0;
    for (const RaceResultData& horse : report_.raceResults) last = std::max(last, horse.ranking);
    return last;
  }
  // Dereferences the winner without a check. Call it only after start has found a winner with
  // actions.
  const List<RaceActionData>& steps() const { return withRanking(FIRST)->actions; }  // of the winner

  void start() {
    const RaceResultData* winner = withRanking(FIRST);
    if (!winner || winner->actions.empty()) return end(winner);
    isRacing_ = true;
    step_ = startStep();
    horses_->enterRace(report_.maxLen, report_.matchedTime, report_.raceResults, step_, report_.extraInfo);
    track_->sethorseEnter(step_);
    step_ == 0 ? countDown() : run();
  }

  // Without steps to play, the result is shown at once.
  void end(const RaceResultData* winner) {
    if (winner) return WindowManager::showWindow(WINNER_OF_RACE, *winner, Shown::OnTop);
    TipManager::bubble(tr("RaceTrack.noRace"));
    // Leaves through a timer instead of directly, so that the screen does not change while the
    // report is still being handled.
    setTimeout(whileOpen(), 0, &RaceTrackScreen::leave);
  }

  // Returns the winner's step that matches the elapsed time, but never the last step.
  i32 startStep() const {
    if (report_.matchedTime == 0) return 0;
    // With four steps of 5 seconds last is 2. After 7 seconds the loop stops at step 1, after 100
    // at step 2, so at least one step remains to be played. A race with a single step gives -1,
    // which the clamp below turns into 0.
    const auto last = static_cast<i32>(steps().size()) - 2;
    i32 step = 0;
    for (i64 time = steps()[0].effectTime; time < report_.matchedTime && step < last;)
      time += steps()[++step].effectTime;
    return std::clamp(step, 0, std::max(last, 0));
  }

  void countDown() {
    constexpr double SECONDS = 4;
    countdown_->setVisible(true);
    TimerManager::addClock(ClockType::CLOCK_HORSE_START_TIME, SECONDS)
        ->registCallBack(whileOpen(), &RaceTrackScreen::run, &RaceTrackScreen::showCount);
  }

  void showCount() {
    const TimerClock* clock = TimerManager::getClock(ClockType::CLOCK_HORSE_START_TIME);
    // The time left is in milliseconds. One is subtracted, so the four seconds show 3, 2, 1 and 0;
    // the lower bound prevents a negative picture number.
    const i64 count = std::max<i64>(std::llround(clock->leftTime() / 1000) - 1, 0);
    count_->setTexture(texture(PictureFamily{"timer", "timer0"}[count]));
    count_->alignPivot();
  }

  void run() {
    countdown_->setVisible(false);
    // The current step counts as already over, so the first frame calls nextStep at once.
    stepEnds_ = Clock::millis();
    isStepping_ = true;
    frameSignal().add(this, &RaceTrackScreen::onFrame);
  }

  // Ends the playback from any state: countdown, steps or finish. The frame listener and the clock
  // have to go as well, or they would call back into a race that has been cleared.
  void stop() {
    isRacing_ = isStepping_ = false;
    countdown_->setVisible(false);
    frameSignal().remove(this, &RaceTrackScreen::onFrame);
    TimerManager::removeClock(ClockType::CLOCK_HORSE_START_TIME);
    horses_->clear();
  }

  void onFrame(double seconds) {
    if (isStepping_ && Clock::millis() >= stepEnds_) nextStep();
    // After a long pause a frame counts as a quarter of a second at most, so the horses do not
    // jump.
    const auto passed = static_cast<float>(std::min(seconds, 0.25));
    if (isStepping_) track_->trackmove(scroll_ * TICKS * passed);
    horses_->advance(passed);
    // While the last horses run out of view, frames are still needed; after that the listener is
    // dropped.
    if (!isStepping_ && horses_->isOver()) frameSignal().remove(this, &RaceTrackScreen::onFrame);
  }

  // step_ names the distances the horses have reached, so it is raised first and the new step then
  // gives their goals. Past the winner's last step, the positive hold time makes playAction bring
  // the horses home, and the track stops scrolling.
  void nextStep() {
    const auto winnerLastStep = static_cast<i32>(steps().size()) - 1;
    const RaceResultData* slowest = withRanking(lastRanking());
    const i32 length = steps()[std::min(step_, winnerLastStep)].effectTime;
    ++step_;
    if (slowest && step_ > static_cast<i32>(slowest->actions.size())) {
      isStepping_ = false;
      return horses_->bringHome();
    }
    isStepping_ = step_ <= winnerLastStep;
    if (!isStepping_) return horses_->playAction(step_, winnerLastStep, std::max(length, 1));
    // Adds to the planned end, not to the current time, so late frames do not add up to a delay.
    stepEnds_ += i64{std::max(steps()[step_].effectTime, 1)} * 1000;
    scroll_ = scrollStep();
    horses_->playAction(step_, winnerLastStep, 0);
  }

  // The track scrolls at the speed of the leading horse.
  float scrollStep() const {
    const RaceActionData* leader = nullptr;
    for (const RaceResultData& horse : report_.raceResults)
      if (static_cast<std::size_t>(step_) < horse.actions.size()) {
        // The leader is the horse with the greatest distance at this step, not the later winner.
        // Its speed of 160, for example, gives 160 / 32 = 5 points per tick.
        const RaceActionData& action = horse.actions[step_];
        if (!leader || action.totalDistance > leader->totalDistance) leader = &action;
      }
    return leader ? static_cast<float>(leader->speed) / SPEED_OF_A_STEP : 0;
  }

  void onHome(i32 index) {
    // The index fits because enterRace adds the horses in the order of this report, and fill does
    // not replace the report during a race.
    const RaceResultData& horse = report_.raceResults[index];
    track_->showIndex(index, horse);
    // The result waits for the horse with the highest ranking number, so the window does not cover
    // the others' finish.
    if (horse.ranking != lastRanking()) return;
    isStepping_ = false;
    if (ScreenManager::currentScreen() == ScreenType::RACETRACK_SCREEN)
      WindowManager::showWindow(WINNER_OF_RACE, *withRanking(FIRST), Shown::OnTop);
  }

  // Hides the result window too, which may lie over the screen when the player leaves.
  void leave() {
    stop();
    WindowManager::hideCurrentWindow();
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  }

  Of<GC_HORSE_RACE_REPORT> report_;
  bool isRacing_ = false, isStepping_ = false;
  i32 step_ = 0;
  i64 stepEnds_ = 0;
  float scroll_ = 0;  // points per tick
  Group *scene_ = nullptr, *countdown_ = nullptr;
  RaceTrackBG* track_ = nullptr;
  RaceHorseLayer* horses_ = nullptr;
  GImage* count_ = nullptr;
};

const ViewClass<RaceTrackScreen> raceTrackScreen{opensOn(GC_HORSE_RACE_REPORT, &RaceTrackScreen::fill)};

}  // namespace
}  // namespace game
