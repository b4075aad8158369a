#pragma once
#include "game/net/message/intention.h"
#include "realm/server/realm.h"

namespace realm {

struct Ladder;

// A timed activity. A feature registers it next to its answers. The activity hub lists it, shows its details
// and opens it.
//   const RunningActivity woodenOx{{.type = 20032, .name = "Wooden Ox | 木牛流马", .enter = sendPanel}};
struct Activity {
  static constexpr i32 INSTANCE = 1;        // the intentionId of every activity
  static i32 secondsLeft(Session& player);  // an activity lasts three days and then restarts
  enum Mark : i16 { PLAIN, NEW, HOT };

  i32 type;                                  // the intentionType
  Text name, desc;                           // in both languages
  i32 weight = 0;                            // a higher weight is listed first
  Mark mark = PLAIN;                         // shown beside the name
  std::function<void(Session&)> enter = {};  // sends the activity's panel
  Text button = "Take part | 参加";
  // For activities whose rewards are claimed in the hub. goal describes a step; {0} is its number.
  const Ladder* ladder = nullptr;
  Text goal = {};
  std::function<void(Session&, i8 rewardId)> claim = {};  // set by features that give the rewards themselves
};

struct RunningActivity {
  explicit RunningActivity(Activity activity);
};
void showActivity(Session& player, i32 type);  // opens the activity's details in the hub

}  // namespace realm
