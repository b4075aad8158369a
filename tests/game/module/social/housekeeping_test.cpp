/*
 * Plays through the mail, push settings, offline bag, automatic assistant and invitation code, and
 * checks marks, counters and requests. The tests either replace a server handler to record what
 * the client sends, or tell the client a message and look at the window. Several keep a reference
 * to a flag of the model, so that a later check or loop reads its present value. The assistant's
 * tests work on the realm's own heroes and cities and let time pass until its state changes.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/component/g_label.h"
#include "game/component/managers/window_manager.h"
#include "game/component/menu.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/net/message/autoassist.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/common.h"
#include "game/net/message/friend.h"
#include "game/net/message/mail.h"
#include "game/net/message/xingpush.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {
using namespace WindowType;
using realm::Session;
using testing::ElementsAre;

struct Housekeeping : testing::Test, RealmRun {
  // Time has to pass after the hiding, so that closing is complete before a window is opened
  // again.
  void closeAll() {
    WindowManager::hideAllWindow();
    pass(600);
  }
};

TEST_F(Housekeeping, TheMarkOfNewMailLastsUntilEveryKindIsRead) {
  int lists = 0;
  // Serves four unread letters, one for each of the three tabs and one of a type that no tab
  // shows. The last must not keep the mark alive.
  realm.server.on(MailCGMessage::CG_MAIL_LIST, [&](Session& player) {
    ++lists;
    player.send(
        MailGCMessage::GC_MAIL_LIST,
        {.mailInfos = {
             {.uuid = "a", .mailType = MailType::MAILTYPESYS, .mailStatus = 1},
             {.uuid = "b", .mailType = MailType::MAILTYPEGM, .mailStatus = 1},
             {.uuid = "c", .content = "<b>x</b>", .mailType = MailType::MAILTYPEPLAYER, .mailStatus = 1},
             {.uuid = "in no tab", .mailType = 2, .mailStatus = 1}}});
  });
  const bool& isMarked = GameFuncModelLocator::instance().openEmail;
  // The player's letter is still unread after these two tabs, so the mark stays until the third
  // one opens.
  for (i32 tab : {WINDOW_SYS, WINDOW_GM}) {
    open(tab);
    EXPECT_TRUE(isMarked) << tab;
  }
  open(WINDOW_PLAYER);
  EXPECT_FALSE(isMarked);
  EXPECT_TRUE(find(quotedMarkup("<b>x</b>"))) << "a lord's letter shows as he wrote it";
  EXPECT_EQ(lists, 1) << "the tabs share one list";
  closeAll();
  open(WINDOW_SYS);
  // The list is shared while the tabs stay open, and asked for again after closing.
  EXPECT_EQ(lists, 2);
}

TEST_F(Housekeeping, TheEntryOfTheMailShowsHowManyLettersWaitAndGoesWithTheLast) {
  // The cast to a reference throws if the entry is no Menu. The same object is watched throughout,
  // since its count follows each letter.
  const auto& entry = dynamic_cast<Menu&>(*UIModelLocator::instance().getUI(UINameType::BUTTON_EMAILTIP));
  const i32 letters = entry.count();
  EXPECT_GT(letters, 1);
  EXPECT_TRUE(entry.visible() && entry.showShine());
  // With three letters the count has to go to 2 and 1, and then the entry disappears instead of
  // showing 0. This is why more than one letter is required above.
  for (i32 letter = 1; letter <= letters; ++letter) {
    MailCGMessage::CG_READ_MAIL("mail" + std::to_string(letter));
    const auto follows = [&] {
      return letter < letters ? entry.count() == letters - letter : !entry.visible();
    };
    passUntil(follows, "the entry still shows letter " + std::to_string(letter));
  }
}

TEST_F(Housekeeping, PushSwitchesAreSentOnlyWhenTheirListHasCome) {
  List<Text> sent;
  // Leaves the request for the list unanswered, so the window knows no switches until the test
  // tells them.
  realm.server.on(XingpushCGMessage::CG_REQUEST_PUSH_CONFIG, [] {});
  realm.server.on(XingpushCGMessage::CG_PLAYER_PUSH_CONFIG_UPDATE,
                  [&](Session&, const List<XinGePushConfigInfoData>& kinds) {
                    // Each update becomes one string with a digit per kind: "10" is Sieges on and
                    // Banquets off. The second visit gets no list, so closing it must not add
                    // another string.
                    Text& switches = sent.emplace_back();
                    for (const auto& kind : kinds) switches += std::to_string(kind.isNotice);
                  });
  open(WINDOW_XG_PUSH_SETTING);
  tell(XingpushGCMessage::GC_PLAYER_PUSH_CONFIG, {.configs = {{1, 1, "Sieges", ""}, {2, 1, "Banquets", ""}}});
  tap("Banquets");
  closeAll();
  open(WINDOW_XG_PUSH_SETTING);
  closeAll();
  EXPECT_THAT(sent, ElementsAre("10"));
}

TEST_F(Housekeeping, TheOfflineBagLimitsItsTokensAndShowsNoDateForNone) {
  i32 asked = 0;
  realm.server.on(AutoofflineCGMessage::CG_AUTO_OFFLINE_RESOURCE_SET,
                  [&](Session&, const Text&, i32 tokens) { asked = tokens; });
  open(WINDOW_OFFLINE_SET);
  // A time of zero would show as the date of the epoch, which must not appear. The month is raised
  // by one because the date counts months from 0.
  const Clock::Date epoch = Clock::localDate(0);
  EXPECT_FALSE(find(tr("autoAssist.timeTip", epoch.year, epoch.month + 1, epoch.day)));
  tap(tr("Offline.offLineSet"));
  // The number is larger than 32 bits can hold and has to be sent as the largest value, not
  // wrapped round.
  dynamic_cast<InputField&>(*find("input_offline_tokens")).setText("9999999999");
  tap(tr("common.confirm"));
  EXPECT_EQ(asked, INT32_MAX);
}

TEST_F(Housekeeping, TheAssistantTakesTheMarkedCityAndStops) {
  const auto ownCities = [this] {
    return std::ranges::count(realm::mapOf(session()).cities, session().role().info.country,
                              [](const auto& city) { return city.second.country; });
  };
  const auto before = ownCities();
  // Confirms the purchase of the assistant directly, without going through the question.
  CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::AUTO_ASSIST, {1});
  pass(1000);
  tap("btn_assist_open");
  pass(600);
  tap(tr("common.confirm"));
  const bool& attacks = AutoAssistModelLocator::instance().isAutoAssistOpened;
  EXPECT_TRUE(attacks);
  // Waits up to 600 s but leaves as soon as the assistant stops, because attacks refers to the
  // live flag.
  for (int seconds = 0; seconds < 600 && attacks; ++seconds) pass(1000, 500);
  EXPECT_GT(ownCities(), before);  // other cities on the way may be taken as well
  EXPECT_FALSE(attacks);
}

TEST_F(Housekeeping, TheAssistantRefillsTheTroopsOfWhoWasBeatenAndGoesOn) {
  CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::AUTO_ASSIST, {1});
  pass(1000);
  tap("btn_assist_open");
  pass(600);
  tap(tr("common.confirm"));
  // States are bits, so a hero counts when he has the asked one among others.
  const auto isAnyone = [this](i32 state) {
    return std::ranges::any_of(session().role().heroes,
                               [=](const realm::Hero& hero) { return hero.state & state; });
  };
  passUntil([&] { return isAnyone(BattleType::SOLDIER_STATE_MOVE); }, "nobody sets out");
  // Done after somebody has set out, in the realm's data: every hero is left with a strength of 1,
  // so the next fight is lost and troops must be refilled.
  for (realm::Hero& hero : session().role().heroes) hero.losses = realm::dataOf(session(), hero)->hpMax - 1;
  passUntil([&] { return isAnyone(BattleType::SOLDIER_STATE_RECRUIT); }, "nobody is refilled");
  const bool& attacks = AutoAssistModelLocator::instance().isAutoAssistOpened;
  EXPECT_TRUE(attacks);
  for (int seconds = 0; seconds < 900 && attacks; ++seconds) pass(1000, 500);
  EXPECT_FALSE(attacks) << "the city does not fall";
}

TEST_F(Housekeeping, TheTimeToEnterACodeRunsFromItsArrival) {
  // The code arrives with 10 s. The window opens after 5 s and the field must go after 5 more; a
  // clock started by the window would still show it.
  tell(FriendGCMessage::GC_FRIEND_INVITE_INIT, {.code = "MINE", .state = 1, .leftTime = 10});
  pass(5000);
  open(WINDOW_INVITATION_CODE);
  EXPECT_TRUE(find("input_invite_code"));
  pass(5000);
  EXPECT_FALSE(find("input_invite_code"));
  tell(FriendGCMessage::GC_FRIEND_INVITE_UPDATE, {.state = 2, .bindingCode = "HIS"});
  EXPECT_TRUE(find(tr("InviteFriend.receiveBtn"))) << "a reward that is earned outlasts the time";
}

}  // namespace
}  // namespace game
