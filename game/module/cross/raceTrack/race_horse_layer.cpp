/*
 * Moves the horses of a race along the distances in the report and draws them relative to the
 * leader. enterRace builds one horse per result, playAction sets speeds for one step, and
 * bringHome sets those for the finish. In between, advance turns speeds into distances, calls
 * place to convert these into screen positions, and announces arrivals. Distances are the real
 * state; x positions are derived from them each time. The index of a horse equals its index in the
 * report, which listeners rely on.
 */
#include "game/module/cross/raceTrack/race_horse_layer.h"

#include <cmath>

#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/constant/application_cmd.h"
#include "game/module/battle/playback/reel.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

constexpr float FIRST_LANE = 440, LANE = 54;
// The turf moves speed / 32 points per tick at 60 ticks per second. A speed of 160 gives 300
// points per second there and 160 * 1.875 = 300 here. If the two differ, the horses slide over the
// ground.
constexpr float PACE = 60.f / 32;  // points per unit of distance; equals the speed of the turf
// Screen position of the leading horse, as a share of the width.
constexpr float STARTS_AT = 0.34f, LEADS_AT = 0.62f;
constexpr float SETTLES = 900;  // distance over which it moves from the first position to the second
constexpr float APART = 0.45f;  // minimum seconds between two horses at the finish
constexpr i32 PLAINEST = 1;

}  // namespace

class RaceHorseLayer::Horse final : public Group {
 public:
  Horse(Parts* view, const RaceResultData& record, i32 lane)
      : Group(view),
        record(record),
        reel_(make<Reel>(ResourcePath::getCharacterRes("racer" + std::to_string(record.modelId)),
                         ResourcePath::getCharacterRes("racer" + std::to_string(PLAINEST)))),
        time_(0.13f * lane) {
    effect_ = addImage({-96, -66}, {}, {.hidden = true});
    figure_ = put({}, make<Figure>(*this));
  }

  const RaceResultData record;
  float at = 0;  // distance run
  float speed = 0;
  bool isHome = false;
  GLabel* name = nullptr;

  // Returns null for a negative step and for one past the end of this horse's report, since horses
  // may have different numbers of actions.
  const RaceActionData* action(i32 step) const {
    const auto index = static_cast<std::size_t>(step);
    return step >= 0 && index < record.actions.size() ? &record.actions[index] : nullptr;
  }

  // Switches the effect picture for the new step. A step without an action, such as the -1 from
  // bringHome, hides it.
  void begin(i32 step) {
    const RaceActionData* now = action(step);
    const i32 kind = now ? now->effectType : 0;
    effect_->setVisible(kind == RaceEffect::SPURTS || kind == RaceEffect::STUMBLES);
    if (effect_->visible())
      effect_->setTexture(texture(kind == RaceEffect::SPURTS ? "race_spurt" : "race_dust"));
  }

  // The animation follows the speed but is capped: at 380 the ratio would be 2 and 1.8 is used, so
  // the legs do not blur. Standing horses get no animation time here.
  void advance(float seconds) {
    constexpr float GALLOP = 190;  // speed at which each animation frame lasts one time unit
    at += speed * seconds;
    time_ += seconds * std::clamp(speed / GALLOP, 0.f, 1.8f);
    changed();
  }

 private:
  class Figure final : public DisplayObject {
   public:
    explicit Figure(const Horse& horse) : horse_(horse) {}
    Rect contentBounds(const Matrix&) const override { return {}; }

   protected:
    void render(Painter& painter, const DrawState& state) override {
      const bool runs = horse_.speed > 0;
      horse_.reel_->move(runs ? Move::Run : Move::Idle, 0)
          .draw(painter, state.matrix, state.alpha, horse_.time_, true);
    }

   private:
    const Horse& horse_;
  };

  const Ref<Reel> reel_;
  float time_;
  GImage* effect_ = nullptr;
  Figure* figure_ = nullptr;
};

RaceHorseLayer::~RaceHorseLayer() = default;

// The list holds plain pointers to children, so it is emptied before the children are removed.
// Pointers from winner() end with this call too.
void RaceHorseLayer::clear() {
  horses_.clear();
  removeChildren(true);
  start_ = finish_ = nullptr;
}

const RaceResultData* RaceHorseLayer::winner() const {
  for (const Horse* horse : horses_)
    if (horse->record.ranking == 1) return &horse->record;
  return nullptr;
}

void RaceHorseLayer::enterRace(i32 maxLen, i32, const List<RaceResultData>& raceResults, i32 startStep,
                               const Extra&) {
  clear();
  start_ = addImage({0, FIRST_LANE - 84}, "race_line");
  finish_ = addImage({0, FIRST_LANE - 84}, "race_finish");
  length_ = static_cast<float>(maxLen);
  for (const RaceResultData& result : raceResults) {
    const auto lane = static_cast<i32>(horses_.size());
    // Higher lanes are nearer to the viewer: they are drawn lower, larger and later, thus in
    // front.
    Horse* horse = horses_.emplace_back(put({}, make<Horse>(this, result, lane)));
    horse->setScale(0.92f + 0.06f * lane);
    horse->setY(FIRST_LANE + LANE * lane);
    if (const RaceActionData* action = horse->action(startStep))
      horse->at = static_cast<float>(action->totalDistance);
  }
  // Each name stands behind its horse and is drawn above the horses of all lanes.
  for (Horse* horse : horses_) {
    horse->name = addLabel({0, horse->y() - 34 * horse->scaleY(), 130}, horse->record.horseName,
                           {.style = Looks::OVER_SCENE, .align = Align::Right, .size = 18, .shrinks = true});
    horse->name->setScale(horse->scaleX());
  }
  // The winner's last distance replaces maxLen as the finish, so the line stands where the report
  // really ends for the winner.
  if (const RaceResultData* first = winner(); first && !first->actions.empty())
    length_ = static_cast<float>(first->actions.back().totalDistance);
  place();
}

// Needs a step inside the winner's actions unless holdSeconds is above 0, because that case
// returns before the list is read.
void RaceHorseLayer::playAction(i32 step, i32, i32 holdSeconds) {
  const RaceResultData* first = winner();
  if (holdSeconds > 0 || !first) return bringHome();
  const auto seconds = static_cast<float>(std::max(first->actions[step].effectTime, 1));
  for (Horse* horse : horses_) {
    if (horse->isHome) continue;
    horse->begin(step);
    const RaceActionData* action = horse->action(step);
    if (!action) continue;
    const float goal = static_cast<float>(action->totalDistance),
                // No horse finishes before the winner.
        most = length_ - 2.f * (horse->record.ranking - 1);
    // Spreads the distance still to go over the step. The third horse may get no further than
    // length_ - 4 before the finish phase. A horse already beyond its goal stands still instead of
    // running backwards.
    horse->speed = std::max((std::min(goal, most) - horse->at) / seconds, 0.f);
  }
}

// Sets the speeds of the remaining horses so that they finish in the order of the report.
void RaceHorseLayer::bringHome() {
  List<Horse*> order = horses_;
  std::ranges::stable_sort(order, {}, [](const Horse* horse) { return horse->record.ranking; });
  float time = 0;
  for (Horse* horse : order) {
    if (horse->isHome) continue;
    const float left = std::max(length_ - horse->at, 0.f);
    // Each horse arrives 0.45 to 0.9 seconds after the one before. With 60 left at speed 100 the
    // first needs 0.6 s; the next, with 200 left at speed 100, would need 2 s but gets 0.6 + 0.9 =
    // 1.5 s.
    time = std::max(time + APART, horse->speed > 0 ? std::min(left / horse->speed, time + 2 * APART) : 0);
    horse->begin(-1);
    // The minimum of 1 keeps the speed above 0 even on the line; advance ignores horses that stand
    // still.
    horse->speed = std::max(left, 1.f) / time;
  }
}

void RaceHorseLayer::advance(float seconds) {
  List<i32> arrivals;
  for (std::size_t index = 0; index < horses_.size(); ++index) {
    Horse* horse = horses_[index];
    horse->advance(seconds);
    if (horse->isHome || horse->speed <= 0 || horse->at < length_ - 0.5f) continue;
    horse->isHome = true;
    arrivals.push_back(static_cast<i32>(index));
  }
  place();
  // Sent after the loop and after placing, so that listeners do not act while the horses are being
  // walked through.
  for (i32 index : arrivals) NResponder::dispatch(ApplicationCMD::HORSE_RACE_RUNOVER, index);
}

bool RaceHorseLayer::isOver() const {
  constexpr float LENGTH = 260;  // length of a horse with its name
  return std::ranges::all_of(
      horses_, [this](const Horse* horse) { return horse->isHome && horse->x() > width_ + LENGTH; });
}

void RaceHorseLayer::place() {
  float lead = 0;
  for (const Horse* horse : horses_) lead = std::max(lead, horse->at);
  // The view stops at the finish. Horses that are home keep their speed and run out at the right,
  // which isOver waits for.
  lead = std::min(lead, length_);
  const float leadsAt = width_ * std::lerp(STARTS_AT, LEADS_AT, std::min(lead / SETTLES, 1.f));
  // With a width of 1280 and a lead of 450 the leader stands at 48%, x = 614.4. A horse 40 units
  // behind stands 75 points further left.
  auto xOf = [&](float distance) { return leadsAt + (distance - lead) * PACE; };
  for (Horse* horse : horses_) {
    horse->setX(xOf(horse->at));
    horse->name->setX(horse->x() - 184 * horse->scaleX());
  }
  if (start_) start_->setX(xOf(0));
  if (finish_) finish_->setX(xOf(length_));
}

}  // namespace game
