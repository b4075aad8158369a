#pragma once
#include "game/net/message/intention.h"
#include "practice/server/realm.h"

namespace practice {

// A timed activity that runs in the realm. Its feature registers it beside its own answers; the hub lists it,
// tells its details and lets the player in.
//   const RunningActivity woodenOx{{.type = 20032, .name = "Wooden ox | 木牛流马", .desc = "...", .enter =
//   sendPanel}};
struct Activity {
  static constexpr i32 INSTANCE = 1;  // the intentionId of each
  static constexpr i32 SECONDS_LEFT = 3 * 24 * 3600;

  i32 type;                                  // the intentionType
  Text name, desc;                           // in both languages
  i32 weight = 0;                            // higher ones stand first
  std::function<void(Session&)> enter = {};  // sends its panel
  // For one whose rewards are claimed in the hub itself.
  std::function<List<IntentionRewardInfoData>(Session&)> rewards = {};
  std::function<void(Session&, i8 rewardId)> claim = {};
};

struct RunningActivity {
  explicit RunningActivity(Activity activity);
};

}  // namespace practice
