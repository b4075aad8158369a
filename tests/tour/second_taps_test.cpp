/*
 * Enters six views anew for each of four pauses, presses a button twice at one point, and checks
 * which requests reach the realm. The fixture records the names of the messages that the server
 * hears, and placeOf() turns a name or label into a point on the device.
 */
#include "game/net/message/common.h"
#include "game/net/message_name.h"
#include "tests/tour/view_visitor.h"

namespace game {
namespace {

// Two taps in one place, while the realm is far away: by the second one, the place may offer something else.
struct SecondTaps : testing::Test, ViewVisitor {
  List<Text> asked;
  SecondTaps() {
    // Pings are left out, because the exact comparison in the test would count them as extra
    // requests.
    realm.server.heard.add(this, [this](realm::Session&, i32 id, ByteView) {
      if (id != CommonCGMessage::CG_PING.id) asked.emplace_back(messageName(id));
    });
    moveAway(1);
  }
  static Point placeOf(const Text& what) {
    const DisplayObject* object = find(what);
    if (!object) throw InVain("there is no " + what);
    const Rect place = Application::toDevice(object->bounds(object->stage()));
    return {place.x + place.width / 2, place.y + place.height / 2};
  }
};

TEST_F(SecondTaps, AskForNothingThatTheFirstHasNotPromised) {
  constexpr i64 TAP = 50, LATEST = 3000, DRAW = 10'000;  // milliseconds
  const struct {
    const char* view;
    const char* first;  // tapped before, for a wheel or card that has to be drawn
    const char* button;
    const char* asks;
  } cases[] = {{"BagWindow", nullptr, "Sell", "CG_SELL_ITEM"},
               {"CreateTeamDialog", nullptr, "Create", "CG_CROSS_TOURNAMENT_CREATE_TEAM"},
               {"MainQuestWindow", "btn_currentArray", "Claim", "CG_BAOJIAN_TASK_REWARD"},
               {"TreasureWindow", "Turn a card", "Claim prize", "CG_DRAGON_TREASURE_GET"},
               {"LuckyRotaryWindow", "Spin", "Claim", "CG_ROULETTE"},
               {"LuckyPairRotaryWindow", "Spin", "Claim", "CG_PAIR_ROULETTE"}};
  for (const auto& one : cases)
    for (const i64 pause : {100, 200, 300, 400}) {
      leave();
      enter(visitsNamed({one.view}).front());
      pass(LATEST);
      if (one.first) tap(placeOf(one.first)), pass(DRAW);
      // Drops what entering the view and the preparatory tap have sent.
      asked.clear();
      // Found once, before the first press, so that the second press hits the same point even if
      // the button has moved or gone.
      const Point place = placeOf(one.button);
      press(place, TAP);
      pass(pause - TAP, TAP);
      press(place, TAP);
      pass(LATEST, TAP);
      // Two requests fail here, and so does none.
      EXPECT_THAT(asked, testing::ElementsAre(one.asks)) << one.view << ", after " << pause;
    }
}

}  // namespace
}  // namespace game
