/*
 * Plays a realm server and a player against each other, so that a message can come in while a tap
 * is under way. The tests open a view, tell it something through tell(), and pass tap() a deed
 * that changes the view before the tap has taken effect. Handlers on the server, or the counters
 * that count() returns, then show which requests were really sent. The last two tests leave the
 * buttons aside and wrap deeds in UserInput objects, to check when an answer may open a view
 * again.
 */
#include <gtest/gtest.h>

#include "engine/core/user_input.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/chat_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/bonus.h"
#include "game/net/message/cimelia.h"
#include "game/net/message/elements.h"
#include "game/net/message/herozhuosheng.h"
#include "game/net/message/item.h"
#include "game/net/message/majesty.h"
#include "game/net/message/mastery.h"
#include "game/net/message/official.h"
#include "game/net/message/priororder.h"
#include "realm/server/belongings.h"
#include "tests/support/realm_run.h"

// Tests replies that arrive when the player has tapped on: they change what is below his finger, or belong to
// a view that he has closed.

namespace game {
namespace {
using namespace OfficialGCMessage;
using namespace HerozhuoshengGCMessage;

struct LateAnswers : testing::Test, RealmRun {
  ItemModelLocator& items = ItemModelLocator::instance();
};

TEST_F(LateAnswers, DeclineNoOtherApplicant) {
  List<u64> declined;
  count(OfficialCGMessage::CG_APPLY_LIST);
  realm.server.on(OfficialCGMessage::CG_REFUSE_APPLY,
                  [&](realm::Session&, Long id) { declined.push_back(id.value); });
  const ApplyInfoData ai{Long::of(5), "Ai", 9, ""}, bo{Long::of(6), "Bo", 9, ""};
  // Starts with Ai alone in the list and puts the next list in its place during the tap. The
  // request may go out only if Ai is still there.
  const auto decline = [&](const List<ApplyInfoData>& next) {
    tell(GC_APPLY_LIST, {.applyInfos = {ai}});
    tap("Decline", [&] { tell(GC_APPLY_LIST, {.applyInfos = next}); });
  };
  // Bo now stands where Ai stood, so a tap that went by position would decline the wrong
  // applicant. The empty list after it leaves nothing to decline.
  decline({bo});
  decline({});
  EXPECT_EQ(declined, List<u64>{});
  decline({ai, bo});  // the applicant is still in the list
  EXPECT_EQ(declined, List<u64>{5});
}

TEST_F(LateAnswers, StrengthenNoOtherTreasure) {
  List<std::pair<i32, Long>> strengthened;
  realm.server.on(CimeliaCGMessage::CG_CIMELIA_INTENSIFY, [&](realm::Session&, i32 index, i8, Long wearer) {
    strengthened.emplace_back(index, wearer);
  });
  open(WindowType::WINDOW_TREASURE_FACTORY);
  // Each tap is met by an update of a different treasure. Both requests must still name the same
  // index and wearer, since an update may not move the choice.
  for (int treasure : {1, 3})
    tap(tr("Baowu.intensify"), [&] {
      tell(ItemGCMessage::GC_ITEM_UPDATE,
           {.item = items.getTheFewestItem(realm::ItemId::treasure(treasure))->clone()});
    });
  // Stops here if a request is missing, because both entries are read below.
  ASSERT_EQ(strengthened.size(), 2u);
  EXPECT_EQ(strengthened[0], strengthened[1]) << "an update chooses nothing";
  const auto [index, wearer] = strengthened[0];
  // The removal must name the bag in which the chosen treasure lies: with a wearer it is among the
  // worn ones, without one in the bag.
  const i16 bag = wearer ? BagKind::WORN : BagKind::BAG;
  tap(tr("Baowu.intensify"), [&] {
    tell(ItemGCMessage::GC_REMOVE_ITEM, {.wearerId = wearer, .bagId = bag, .index = static_cast<i16>(index)});
  });
  EXPECT_EQ(strengthened.size(), 2u) << "another one has taken its place";
}

TEST_F(LateAnswers, FuseNoStoneThatIsGone) {
  const int& times = count(ElementsCGMessage::CG_FIVE_ELEMENT_COMPOUND);
  open(1307);
  // Empties the stones and lets a frame pass within the tap, so that the view has taken in the
  // loss before the tap ends.
  tap(tr("Elements.compound"), [&] { items.set(items.elements, {}), pass(FRAME); });
  EXPECT_EQ(times, 0);
}

TEST_F(LateAnswers, RaiseNoOtherHero) {
  const int& times = count(HerozhuoshengCGMessage::CG_HERO_ZHENSHENG_NODE_LEVEL_UP);
  open(WindowType::WINDOW_ZHENSHENG);
  // The node looks the same for every hero, and only the hero's id tells the panels apart.
  const auto show = [&](i32 hero) {
    tell(GC_HERO_ZHENSHENG_PANEL, {.heroId = hero, .nodeInfos = {{.positionId = 1, .nodeName = "Node"}}});
  };
  show(7);
  tap("levelNode0");
  // The tap began on hero 7 and ends on hero 8, so nothing is sent. The next one begins and ends
  // on hero 8, so a mere refresh does not swallow it.
  tap("btn_levelNodeUp", [&] { show(8); });
  EXPECT_EQ(times, 0);
  tap("btn_levelNodeUp", [&] { show(8); });
  EXPECT_EQ(times, 1);
}

TEST_F(LateAnswers, ActivateNoOtherEffect) {
  List<i32> activated;
  realm.server.on(MasteryCGMessage::CG_MASTERY_EFFECT_ACTIVE,
                  [&](realm::Session&, i32, i32, i32 effect) { activated.push_back(effect); });
  // Only the state of the first effect varies. Once it is active, the same button would stand for
  // another effect.
  const auto show = [&](i32 isFirstActive) {
    tell(MasteryGCMessage::GC_MASTERY_EFFECT_PANEL,
         {.effects = {{.masteryEffectId = 1, .activeState = isFirstActive},
                      {.masteryEffectId = 2},
                      {.masteryEffectId = 3, .name = "Third"}}});
  };
  open(WindowType::WINDOW_ZHUAN_JING_DIALOG);
  show(0);
  tap(tr("Zhuanjing.jihuo"), [&] { show(1); });
  EXPECT_EQ(activated, List<i32>{});
  // A refresh after this choice must keep it, so the request names effect 3 and not the first one
  // that could be activated.
  tap("Third");
  show(1);
  tap(tr("Zhuanjing.jihuo"));
  EXPECT_EQ(activated, List<i32>{3});
}

TEST_F(LateAnswers, OpenTheTalkWithWhoeverGoesOnWriting) {
  const auto write = [&](const Text& line) {
    tell(ChatGCMessage::GC_CHAT_MSG, {.content = line,
                                      .fromRoleName = "Cao",
                                      .fromRoleUUID = Long::of(12),
                                      .scope = ChatConsts::CHAT_SCOPE_PRIVATE});
  };
  write("one");
  NResponder::dispatch(ApplicationCMD::CHAT_PRIVATE);
  pass(1000);
  // The second line from the same sender refreshes the list during the tap, which must still open
  // his talk.
  tap("Cao", [&] { write("two"); });
  EXPECT_EQ(ChatModelLocator::instance().otherName, "Cao");
}

// The list of a busy channel is trimmed now and then.
TEST_F(LateAnswers, LookAtTheSenderThoughMoreLinesCome) {
  const int& times = count(MajestyCGMessage::CG_MAJESTY_PANEL);
  // Puts the line straight into the model, without a message from the server.
  const auto write = [](u32 sender) {
    ChatModelLocator::instance().addChatMessage({.content = "hear me",
                                                 .fromRoleName = "Cao",
                                                 .fromRoleUUID = Long::of(sender),
                                                 .scope = ChatConsts::CHAT_SCOPE_WORLD});
  };
  NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, true);
  pass(1000);
  constexpr u32 FIRST = 1000, MANY = 250;
  // Each round writes two lines from a sender of its own, one before the tap and one during it.
  // That makes 500 lines, and the tap has to find its sender in every round.
  for (u32 sender = FIRST; sender < FIRST + MANY; ++sender) {
    write(sender);
    pass(FRAME);
    // The counter is a live reference, so its value has to be copied before the tap.
    const int before = times;
    tap("chat_sender" + std::to_string(sender), [&] { write(sender); });
    ASSERT_EQ(times, before + 1) << sender;
  }
}

// The player asks for something in a view and closes it before the answer is there.
TEST_F(LateAnswers, OpenNoViewAgainThatHeHasClosed) {
  constexpr i32 VIEW = WindowType::WINDOW_PRIORORDER_ZHENGRONG;
  count(PriororderCGMessage::CG_PRIOR_LIKE);
  const auto ask = [] { PriororderCGMessage::CG_PRIOR_LIKE("Ai"); };
  const auto leave = [] { WindowManager::hideWindow(VIEW); };
  // Stands in for the fixture's tap() in this test. The UserInput lives until all deeds are done,
  // so deeds passed together belong to one tap and those in separate calls to different ones.
  const auto tap = [](auto... deeds) {
    const UserInput input;
    (deeds(), ...);
  };
  // This also acts: it sends the answer and lets a second pass. One of the cases therefore uses it
  // as a deed.
  const auto opensIt = [&] {
    tell(PriororderGCMessage::GC_PRIOR_HERO_INFO, {});
    pass(1000);
    return WindowManager::isOpen(VIEW);
  };
  // An answer stays without effect if he left in a later tap than the one that asked and had no
  // answer by then. Neither a second answer nor another view lifts this. A new question or five
  // seconds do.
  const struct {
    const char* when;
    std::function<void()> deeds;
    bool opens;
  } cases[] = {
      {"he has left", [&] { tap(ask), tap(leave); }, false},
      {"a second answer comes", [&] { tap(ask), tap(leave), opensIt(); }, false},
      {"he has turned to another view",
       [&] { tap(ask), tap(leave), tap([] { WindowManager::showWindow(WindowType::WINDOW_GEM); }); }, false},
      {"he has asked again", [&] { tap(ask), tap(leave), tap(ask); }, true},
      {"the same tap has asked and left", [&] { tap(ask, leave); }, true},
      {"he had his answer", [&] { tap(ask), opensIt(), tap(leave); }, true},
      {"five seconds have passed", [&] { tap(ask), tap(leave), pass(5000); }, true}};
  for (const auto& one : cases) {
    // Asking anew clears what the case before has left behind, so each case starts with the view
    // open.
    tap(ask);
    ASSERT_TRUE(opensIt());
    one.deeds();
    EXPECT_EQ(opensIt(), one.opens) << one.when;
  }
}

// It closes only when the pictures of the next one are there.
TEST_F(LateAnswers, OpenNoViewAgainFromWhichHeHasTurnedToAnother) {
  constexpr i32 VIEW = WindowType::WINDOW_DAILYREWARD, NEXT = WindowType::WINDOW_EVERYWEEK_MISSION;
  count(PriororderCGMessage::CG_PRIOR_LIKE);
  const auto opensIt = [&] {
    tell(BonusGCMessage::GC_DAILY_BONUS_PANEL, {});
    pass(1000);
    return WindowManager::isOpen(VIEW);
  };
  ASSERT_TRUE(opensIt());
  {
    // The two blocks make two taps of asking and turning away, as each UserInput ends with its
    // block.
    const UserInput input;
    PriororderCGMessage::CG_PRIOR_LIKE("Ai");
  }
  {
    const UserInput input;
    WindowManager::showWindow(NEXT);
  }
  // The old view is still open at this point, so the rule has to hold without a call that hides
  // it.
  EXPECT_TRUE(WindowManager::isOpen(VIEW));
  passUntil([] { return WindowManager::isOpen(NEXT); }, "the next one does not open");
  EXPECT_FALSE(opensIt());
}

}  // namespace
}  // namespace game
