#pragma once
#include "game/net/message/intention.h"
#include "realm/server/realm.h"

namespace realm {

struct Ladder;

// A timed activity that runs in the realm. Its feature registers it beside its own answers; the hub lists it,
// tells its details and lets the player in.
//   const RunningActivity woodenOx{{.type = 20032, .name = "Wooden Ox | 木牛流马", .enter = sendPanel}};
struct Activity {
  static constexpr i32 INSTANCE = 1;        // the intentionId of each
  static i32 secondsLeft(Session& player);  // three days, and they begin anew
  enum Mark : i16 { PLAIN, NEW, HOT };

  i32 type;                                  // the intentionType
  Text name, desc;                           // in both languages
  i32 weight = 0;                            // higher ones stand first
  Mark mark = PLAIN;                         // beside its name
  std::function<void(Session&)> enter = {};  // sends its panel
  Text button = "Take part | 参加";
  // For one whose rewards are claimed in the hub itself: what they are for, with {0} for the number of the
  // step.
  const Ladder* ladder = nullptr;
  Text goal = {};
  std::function<void(Session&, i8 rewardId)> claim = {};  // of one that gives them out itself
};

struct RunningActivity {
  explicit RunningActivity(Activity activity);
};
void showActivity(Session& player, i32 type);  // its details, in the hub

}  // namespace realm
