/*
 * Plays a player against a scripted server. Tests open a screen or window, feed it server messages
 * with tell, tap elements by their visible text or their name, and compare the requests that were
 * sent with an exact list. Requests count once they are registered with overhear, and the
 * registrations of fixtures and tests add up. Reading the list with asked also empties it, so a
 * check covers what happened since the previous one, and the order of taps, messages and checks
 * matters. Two fixtures extend the common one for the palace and the income modes.
 */
#include <gmock/gmock.h>

#include "game/component/kit.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/consume_manager.h"
#include "game/net/message/area.h"
#include "game/net/message/official.h"
#include "game/net/message/politics.h"
#include "game/net/message/rank.h"
#include "game/net/message_name.h"
#include "tests/support/realm_run.h"

// Tests the windows of the court and of the city's areas: what the player sees, and which requests the server
// receives.

namespace game {
namespace {

using namespace AreaCGMessage;
using namespace OfficialCGMessage;
using namespace PoliticsCGMessage;
using namespace ApplicationCMD;
using namespace RoleProperties;
using namespace WindowType;
using CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME;
using CommonCGMessage::Unchecked::CG_REQUEST_CONSUME;
using testing::ElementsAre;
using testing::IsEmpty;

struct Court : testing::Test, RealmRun {
  Court() { overhear(CG_ATTACK_PALACE); }

  // The result keeps the order of the argument and not that of the screen, so an expected string
  // lists its texts as the call does. Asked for "Apply" and "Heir" with Heir alone visible, it
  // gives "Heir"; with neither visible it is empty.
  static Text seen(std::initializer_list<const char*> texts) {  // returns which of the texts are visible
    Text all;
    for (const char* text : texts)
      if (sees(text)) all += (all.empty() ? "" : ", ") + Text(text);
    return all;
  }
  template <class T>
  static T& around(std::string_view what) {
    // Starts at the found object itself and climbs until a parent is a T, so a test can name a
    // control by a text inside it. A missing object and a missing ancestor both end in the
    // exception, which spares callers a null check.
    for (DisplayObject* at = find(what); at; at = at->parent())
      if (auto* part = dynamic_cast<T*>(at)) return *part;
    throw std::runtime_error("there is no " + Text(what));
  }
  // A title and its value share one SimpleLabel, whose text() is the value alone.
  static Text valueOf(std::string_view title) { return around<SimpleLabel>(title).text(); }
};

// ---- the palace

struct Palace : Court {
  Palace() {
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN_PALACE);
    pass(1000);
    overhear(CG_SHOW_PALACE_NEW, CG_APPLY_PALACE, CG_GIVEUP_PALACE, CG_OFFICIAL_SALARIES_PANEL);
  }
  // Puts a single post on the screen, taps its holder and answers with the details. It reads
  // asked() on the way, so callers continue with an empty list of requests.
  void showPost(i32 position, i8 attack, i8 apply, const List<Markup>& authority = {}) {
    tell(GC_ENTER_PALACES_NEW,
         {.posts = {{.palaceId = 4, .officialName = "Throne", .playerName = "Yuan", .position = position}}});
    tap("Yuan");
    EXPECT_THAT(asked(), ElementsAre("CG_SHOW_PALACE_NEW 4"));
    // The details carry the id 9 while the list had 4. The buttons must send the id of this
    // answer, which is why the requests expected later end in 9.
    tell(GC_SHOW_OFFICIAL, {.palaceId = 9,
                            .attack = attack,
                            .apply = apply,
                            .authority = authority,
                            .deputyOfficialName = "Heir"});
  }
};

TEST_F(Palace, APostOffersWhatTheServerAllowsToWhoHasNoPlaceInIt) {
  // For a player without a place, position 0, attack 1 or 2 brings Challenge, apply 1 brings Apply
  // and apply 2 brings Withdraw, so 0, 2, 2 gives Challenge and Withdraw. Position 1 or 2 replaces
  // all of them by Your post.
  const struct {
    i32 position;
    i8 attack, apply;
    const char* buttons = nullptr;
  } cases[] = {{0, 0, 0, ""},          {0, 1, 0, "Challenge"},
               {0, 0, 1, "Apply"},     {0, 2, 2, "Challenge, Withdraw"},
               {1, 1, 1, "Your post"}, {2, 2, 2, "Your post"}};
  for (auto [position, attack, apply, buttons] : cases) {
    showPost(position, attack, apply);
    EXPECT_EQ(seen({"Challenge", "Apply", "Withdraw", "Your post"}), buttons);
    EXPECT_EQ(around<GLabel>("Yuan").color(), position == 1 ? 0xFFBC01u : 0xFFFFFFu);
    EXPECT_TRUE(sees("This post has no privileges."));
  }
  // Attack stays 1 in these rounds, so Challenge is on offer even where apply is 0.
  for (auto [apply, button, request] : {std::tuple{1, "Apply", "CG_APPLY_PALACE 9"},
                                        {2, "Withdraw", "CG_GIVEUP_PALACE 9"},
                                        {0, "Challenge", "CG_ATTACK_PALACE 9"}}) {
    showPost(0, 1, static_cast<i8>(apply), {"one", "two"});
    // Two privileges form one text joined by a line break, and they displace the sentence for a
    // post without any.
    EXPECT_EQ(seen({"one<br>two", "This post has no privileges.", "Heir"}), "one<br>two, Heir");
    tap(button);
    EXPECT_THAT(asked(), ElementsAre(request));
    EXPECT_FALSE(sees("Heir"));
  }
}

TEST_F(Palace, OnlyAPostAsksForDetailsAndLateOnesCanBeClosed) {
  tap("Salaries");
  EXPECT_THAT(asked(), ElementsAre("CG_OFFICIAL_SALARIES_PANEL"));
  // This list names one post, so the officials drawn before have to go, together with the places
  // that took their taps.
  tell(GC_ENTER_PALACES_NEW, {.posts = {{.palaceId = 4, .playerName = "Yuan"}}});
  EXPECT_FALSE(sees("Chancellor"));
  tap(Point{130, 300});  // the position of the removed official
  EXPECT_THAT(asked(), IsEmpty());

  tap("Yuan");
  // This tap falls between the question and its answer. It must not keep the late details from
  // opening; the same tap afterwards closes them.
  tap(Point{5, 400});
  tell(GC_SHOW_OFFICIAL,
       {.palaceId = 4, .attack = 0, .apply = 0, .authority = {}, .deputyOfficialName = "Heir"});
  ASSERT_TRUE(sees("Heir"));
  tap(Point{5, 400});
  EXPECT_FALSE(sees("Heir"));
}

TEST_F(Palace, OnlyTheHolderOfAPostHasOfficials) {
  const auto left = [] { return find("btn_kingPrize")->bounds(&Application::stage()).x; };
  // Taken before any level arrives. Level 3 is expected to change nothing, so the run starts with
  // the button of the officials in place. Without that button its neighbour moves 95 to the right.
  const float beside = left();
  for (i32 level : {2, 3, 4}) {
    tell(ROLEBASE_OFFICIAL_LEVEL, level);
    EXPECT_EQ(sees("btn_officialPositon"), level == 3);
    EXPECT_NEAR(left(), beside + (level == 3 ? 0 : 95), 1) << "the row closes up";
  }
}

TEST_F(Palace, AnOfficeShowsNothingOfThePostBefore) {
  // The second and third payments are empty and must not keep the other three, 11, 12 and 13, from
  // the screen.
  const List<KeyValuePairIntData> paid{{0, 11, ""}, {}, {}, {0, 12, ""}, {42, 13, ""}};
  tell(GC_SHOW_PALACE, {.palaceId = 6,
                        .attack = 2,
                        .apply = 2,
                        .palaceName = "Hall",
                        .palaces = {{0, "Chief", "Ai", paid}, {0, "Aide", "Bo", paid}, {0, "Clerk", "Ci"}}});
  EXPECT_EQ(seen({"Hall", "Ai", "Bo", "Ci", "11", "12", "13", "Join", "Withdraw"}),
            "Hall, Ai, Bo, Ci, 11, 12, 13, Join, Withdraw");
  tap("Join");
  EXPECT_THAT(asked(), ElementsAre("CG_ATTACK_PALACE 6"));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_PALACES_OFFICES_INFO));

  // One office follows three. What the earlier answer drew has to be cleared, or Bo and 11 would
  // still stand beside Di.
  tell(GC_SHOW_PALACE, {.palaceId = 7,
                        .attack = 0,
                        .apply = 1,
                        .palaceName = "Yard",
                        .palaces = {{0, "Chief", "Di", {{0, 21, ""}}}}});
  EXPECT_EQ(seen({"Di", "Bo", "Ci", "21", "11", "12", "13", "Join", "Attack"}), "Di, 21");
  tap("Apply");
  EXPECT_THAT(asked(), ElementsAre("CG_APPLY_PALACE 7"));
}

TEST_F(Palace, ThePageOfOfficialsTurnsWithTheAnswer) {
  overhear(CG_APPLY_LIST, CG_OFFICIAL_LIST, CG_AGREE_APPLY, CG_REFUSE_APPLY, CG_DELETE_OFFICIAL);
  tap("btn_officialPositon");
  EXPECT_THAT(asked(), ElementsAre("CG_APPLY_LIST"));
  tell(GC_APPLY_LIST, {.applyInfos = {{Long::of(5), "Ai", 9, ""}}});
  // Each decision is followed by a new request for the list. The client does not remove the entry
  // itself, so Ai is still there for the second tap.
  tap("Accept");
  tap("Decline");
  tap("Deputies");
  EXPECT_THAT(asked(), ElementsAre("CG_AGREE_APPLY 5", "CG_APPLY_LIST", "CG_REFUSE_APPLY 5", "CG_APPLY_LIST",
                                   "CG_OFFICIAL_LIST"));
  // Deputies has been tapped already, but the page changes with the server's answer, so the
  // applicants remain until then.
  EXPECT_TRUE(sees("Ai"));
  tell(GC_OFFICIAL_LIST, {.officialInfos = {{Long::of(6), "<b>Bo", 9, ""}}});
  EXPECT_FALSE(sees("Ai"));
  // The name contains a tag, and the question has to show it as typed. The dismissal itself waits
  // for Confirm and then fetches the list again.
  tap("Dismiss");
  EXPECT_TRUE(sees("Dismiss " + quotedMarkup("<b>Bo") + " from your service?")) << "a name is no markup";
  tap("Confirm");
  EXPECT_THAT(asked(), ElementsAre("CG_DELETE_OFFICIAL 6", "CG_OFFICIAL_LIST"));
}

TEST_F(Palace, SalariesStandByGradeAndFitTheirWindow) {
  // The title of a row joins its names with spaces, so the empty list of D leaves a space before
  // the colon. The twelve names in the third row put the width of the window to the test.
  tell(GC_OFFICIAL_SALARIES_PANEL, {.salaries = {{0, "A", {"B", "C"}, 70, ""},
                                                 {1, "D", {}, 80, ""},
                                                 {2, "E", List<Text>(12, "Marshal"), 91, ""}}});
  pass(FRAME);
  EXPECT_EQ(valueOf("A B C:"), "70");
  EXPECT_EQ(valueOf("D :"), "80");
  Window* window = WindowManager::getWindow(WINDOW_OFFICIAL_SALARY);
  // The bounds are relative to the window, so this checks that the salary behind the longest title
  // ends left of 800.
  EXPECT_LT(find("91")->bounds(window).right(), 800);
}

TEST_F(Court, AnOfficialTakesHisSalaryOnceAndResignsWhenHeSaysSo) {
  overhear(RankCGMessage::CG_REQUEST_OFFICIAL_RANK, CG_GET_SALARY, CG_GIVEUP_OFFICIAL);
  WindowManager::showWindow(+WINDOW_OFFICIAL);
  pass(1000);
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_OFFICIAL_RANK"));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_OFFICIAL)) << "it waits for the answer";
  // Rank 0 reads as 100+, and with salaryReceived at 1 a tap on the button sends nothing.
  tell(GC_SELF_OFFICIAL_RANK_INFO, {.selfRank = 0,
                                    .salary = 500,
                                    .salaryReceived = 1,
                                    .normalResourceAddition = 0,
                                    .steelAddition = 0,
                                    .officialType = 2,
                                    .grade = 2});
  EXPECT_EQ(valueOf("Rank:"), "100+");
  EXPECT_EQ(valueOf("Post:"), "Chancellor");
  tap("Collect salary");
  EXPECT_THAT(asked(), IsEmpty());
  // The same answer with salaryReceived at 0 frees the button. GC_SALARY blocks it again, so the
  // two taps that follow lead to a single request.
  tell(GC_SELF_OFFICIAL_RANK_INFO, {.selfRank = 1,
                                    .salary = 500,
                                    .salaryReceived = 0,
                                    .normalResourceAddition = 0,
                                    .steelAddition = 0,
                                    .officialType = 2,
                                    .grade = 2});
  EXPECT_EQ(valueOf("Rank:"), "1");
  tap("Collect salary");
  tell(GC_SALARY, {.currency = 0, .amount = 0});
  tap("Collect salary");
  EXPECT_THAT(asked(), ElementsAre("CG_GET_SALARY"));

  // Level 1 blocks the resignation and level 2 permits it. The list is read after Cancel, so a
  // request sent too early would show up there.
  tell(ROLEBASE_OFFICIAL_LEVEL, 1);
  EXPECT_FALSE(around<GButton>("Resign").isEnabled());
  tell(ROLEBASE_OFFICIAL_LEVEL, 2);
  tap("Resign");
  tap("Cancel");
  EXPECT_THAT(asked(), IsEmpty());
  tap("Resign");
  tap("Confirm");
  EXPECT_THAT(asked(), ElementsAre("CG_GIVEUP_OFFICIAL"));
}

// ---- the areas

TEST_F(Court, AnAreaHasItsHammerAndBuildsByItself) {
  overhear(CG_REQUEST_INCOME_MODE_LIST, CG_ENTER_AREA, CG_START_AUTO_UPGRADE, CG_STOP_AUTO_UPGRADE,
           CG_REQUEST_CONSUME, CG_CONFIRM_CONSUME);
  open(WINDOW_BUILDING_4);
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_INCOME_MODE_LIST 4", "CG_ENTER_AREA 4"));
  // The rate of area 4 follows the recruiting speed, and this window has no line for a storage.
  tell(ROLEBASE_SOLDIER_RECRUIT_SPEED, 77);
  EXPECT_EQ(seen({"77 an hour", "Storage", "Storage:"}), "77 an hour");

  const Text hammer = wordOf(ConsumeType::GOLD_HAMMER);
  // With two free hammers the tap confirms the use at once. With none left, the same tap sends
  // CG_REQUEST_CONSUME instead.
  tell(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, 2);
  tap("btn_goldHammer4");
  tell(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, 0);
  tap("btn_goldHammer4");
  EXPECT_THAT(asked(), ElementsAre("CG_CONFIRM_CONSUME" + hammer, "CG_REQUEST_CONSUME" + hammer));

  tap("btn_autoBuild4");
  // The answer turns the button round: with autoLeft at 3 the caption Auto upgrade gives way to
  // Upgrading..., and the next tap stops the queue. The stop names no area.
  tell(GC_BUILDING_UPGRADE_QUEUE, {.autoLeft = 3, .slots = {}});
  EXPECT_EQ(seen({"In queue: 3", "Upgrading...", "Auto upgrade"}), "In queue: 3, Upgrading...");
  tap("btn_autoBuild4");
  EXPECT_THAT(asked(), ElementsAre("CG_START_AUTO_UPGRADE 4", "CG_STOP_AUTO_UPGRADE"));
}

TEST_F(Court, APriceTurnsRedWhenTheStoreRunsLow) {
  open(WINDOW_BUILDING_1);
  tell(GC_AREA_BUILDING_LIST, {.areaType = 1,
                               .outputSpeed = 0,
                               .incomeMode = 0,
                               .incomeRate = 0,
                               .incomeTimeMode = 0,
                               .incomeModeLeftTime = 0,
                               .buildings = {{.levelupSilverCost = 901, .levelupWoodCost = 902}}});
  EXPECT_EQ(around<GLabel>("901").color(), ColorUtil::WHITE);
  // 900 is one short of the cost of 901. The wood price stays white, because a price is compared
  // with its own store.
  tell(ROLEBASE_SILVER, 900);
  EXPECT_EQ(around<GLabel>("901").color(), ColorUtil::RED);
  EXPECT_EQ(around<GLabel>("902").color(), ColorUtil::WHITE);
  EXPECT_EQ(valueOf("Storage:"), "900/1m");
}

struct Income : Court {
  Income() { overhear(CG_REQUEST_INCOME_MODE_LIST, CG_CHANGE_INCOME_MODE); }
  // A mode has its number, its rate in percent and two prices, for one day and for seven. Mode 1
  // thus gives 110% for 5 or 30 gold. The argument running is the mode in force, and left is its
  // remaining time in seconds.
  void list(i16 area, i16 running, i32 left, const char* extra = "") {
    tell(GC_INCOME_MODE_LIST, {.modes = {{1, 110, {5, 30}, ""}, {2, 130, {6, 40}, ""}, {3, 170, {7, 50}, ""}},
                               .areaType = area,
                               .incomeMode = running,
                               .timeMode = 1,
                               .incomeModeLeftTime = left,
                               .extraInfo = extra});
  }
};

TEST_F(Income, TheDialogBuysForTheAreaThatItWasOpenedFor) {
  open(WINDOW_BUILDING_1);
  tap("Boost");
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_BUILDING_1));
  // Drops the requests that came from opening the windows, so the list read later begins with the
  // purchase.
  asked();
  list(3, 2, 3600);
  EXPECT_EQ(seen({"Busy", "(Busy)", "01:00:00", "Confirm"}), "") << "this list is another area's";

  // Mode 3 appears twice, by its name among the modes and in brackets as the one in force. 3600
  // seconds read 01:00:00.
  list(1, 3, 3600);
  EXPECT_EQ(seen({"Tireless", "(Tireless)", "01:00:00"}), "Tireless, (Tireless), 01:00:00");
  tap("7 days");
  // Cancel drops the question but keeps the dialog and its choice of 7 days. The two taps on
  // Confirm after it must still end in a single purchase.
  tap("Confirm");
  tap("Cancel");
  EXPECT_FALSE(sees("Yes"));
  tap("Confirm");
  tap("Confirm");
  EXPECT_TRUE(sees("Spend 30 gold to raise the output of silver to 110% for 7 days?"));
  tap("Yes");
  // The numbers are area 1, mode 1 and the second duration, 7 days. The list is requested again
  // after the purchase, and the dialog closes.
  EXPECT_THAT(asked(), ElementsAre("CG_CHANGE_INCOME_MODE 1 1 2", "CG_REQUEST_INCOME_MODE_LIST 1"));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_IN_COME));

  tap("Boost");
  tell(GC_INCOME_MODE_LIST,
       {.modes = {}, .areaType = 1, .incomeMode = 1, .timeMode = 1, .incomeModeLeftTime = 2});
  EXPECT_EQ(valueOf("Cost:"), "0") << "nothing is offered";
  EXPECT_EQ(seen({"(Diligent)", "00:02"}), "(Diligent), 00:02");
  // The 2 seconds run out within these 3, and then the time disappears instead of standing at
  // zero.
  pass(3000);
  EXPECT_EQ(seen({"00:02", "00:01", "00:00", "00:00:00"}), "");
}

TEST_F(Income, TheOverviewKeepsItsChoiceAndRefusesALowerMode) {
  // Reports which of these lines the chosen area shows. The set differs: area 20 has no total
  // output, area 4 has nothing else, and area 2 adds the post.
  const auto facts = [] {
    return seen({"Experience from your kingdom", "Total output:", "From your post:", "From your title:"});
  };
  open(WINDOW_RES_INFO);
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_INCOME_MODE_LIST 20"));
  // The extra information is JSON, and a titleOutPut of "0" reads as None.
  list(20, 0, 0, R"({"titleOutPut":"0"})");
  EXPECT_EQ(facts(), "Experience from your kingdom, From your title:");
  EXPECT_EQ(valueOf("From your title:"), "None");
  tap("Confirm");
  EXPECT_TRUE(sees("Spend 5 gold to raise the experience you gain to 110% for 1 day?"));
  tap("Yes");
  tap("Troops");
  EXPECT_THAT(asked(), ElementsAre("CG_CHANGE_INCOME_MODE 20 1 1", "CG_REQUEST_INCOME_MODE_LIST 4"));
  list(4, 0, 0);
  EXPECT_EQ(facts(), "Total output:");

  tap("Wood");
  list(2, 2, 60);
  asked();
  EXPECT_EQ(facts(), "Total output:, From your post:");
  EXPECT_EQ(valueOf("Current boost:"), "130%");
  // Mode 2 with 130% is in force and the choice is mode 1 with 110%, so Confirm ends in the
  // refusal and no question opens.
  tap("Confirm");
  EXPECT_EQ(seen({"A better boost is still running here.", "Cancel", "Yes"}),
            "A better boost is still running here.");
  tell(GC_AREA_INCOME_MODE_UPDATE,
       {.areaType = 2, .incomeMode = 3, .incomeRate = 170, .timeMode = 1, .incomeModeLeftTime = 60});
  tell(ROLEBASE_EXP_BUFF_INCOME, 33);
  EXPECT_TRUE(sees("33 an hour"));
  // Both requests since the list was emptied are for area 2 and none is a purchase, so the
  // messages left the choice of wood in place.
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_INCOME_MODE_LIST 2", "CG_REQUEST_INCOME_MODE_LIST 2"));
}

TEST_F(Court, TheStoresFollowWhatThePlayerOwnsAndTellWhatItIsFor) {
  open(WINDOW_RESOURCE_All);
  // Gift gold is added to the 2,000 that the run starts with, and the sum is shown as one number.
  tell(ROLEBASE_GOLDOFGIFT, 1);
  tell(ROLEBASE_WOOD, 7);
  EXPECT_EQ(valueOf("Gold:"), "2,001");
  EXPECT_EQ(valueOf("Wood:"), "7");
  tap("Silver:");
  EXPECT_TRUE(sees("Silver pays builders, smiths and soldiers. The homes of your city bring it in."));
  tap("Wood:");
  EXPECT_TRUE(sees("Every building is raised from wood. The mills of your city cut it."));
}

// ---- affairs

TEST_F(Court, AnAffairIsAdoptedAndTheLoyalFillTheirBox) {
  overhear(CG_REQUEST_EVENT_INFO, CG_ADOPT_EVENT, CG_GIVE_LOYAL_REWARD, CG_REQUEST_CONSUME);
  open(WINDOW_GOVER);
  tap("Adopt");
  tap("medalBox_4");
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_EVENT_INFO")) << "there is no affair yet";

  // An event holds its id, its text, the kind and amount of its gain, and its price in gold. So 8,
  // Pay, 4, 50, 5 reads "Wood+50, for 5 gold", while a price of 0 is left out.
  tell(GC_UPDATE_EVENT_INFO, {.politicsMaxAmount = 5,
                              .politicsAmount = 3,
                              .backgroundIcon = 1,
                              .loyalty = 99,
                              .name = "Flood",
                              .maxLoyalty = 100,
                              .events = {{7, "Dig", 3, 40, 0}, {8, "Pay", 4, 50, 5}}});
  EXPECT_EQ(seen({"3/5", "99/100", "Silver+40", "Wood+50, for 5 gold"}),
            "3/5, 99/100, Silver+40, Wood+50, for 5 gold");
  tap("Dig");
  tap("Pay");
  // Loyalty stands at 99 of 100, so the box is not full and this tap sends nothing either.
  tap("medalBox_4");
  EXPECT_THAT(asked(), ElementsAre("CG_ADOPT_EVENT 7")) << "the affair is decided";
  tell(GC_ADOPT_EVENT, {.bonuses = {{3, 40, ""}, {7, 2, ""}}});
  EXPECT_TRUE(sees("Silver+40\nFood+2"));
  tap("Pay");
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_EVENT_INFO")) << "the next one is on its way";

  // Loyalty reaches its maximum, so the box can be claimed. The single event replaces the first
  // option; the second keeps its content, and its tap still refers to event 8. That event costs
  // gold and therefore goes through CG_REQUEST_CONSUME.
  tell(GC_UPDATE_EVENT_INFO, {.politicsMaxAmount = 5,
                              .politicsAmount = 2,
                              .backgroundIcon = 1,
                              .loyalty = 100,
                              .name = "Rats",
                              .maxLoyalty = 100,
                              .events = {{9, "Count", 3, 40, 0}}});
  EXPECT_EQ(seen({"Dig", "Count", "Pay"}), "Count, Pay");
  tap("medalBox_4");
  tap("Pay");
  EXPECT_THAT(asked(), ElementsAre("CG_GIVE_LOYAL_REWARD",
                                   "CG_REQUEST_CONSUME" + wordOf(ConsumeType::ADOPT_EVENT) + " 8"));
  tell(GC_UPDATE_LOYAL, {.loyalty = 5, .maxLoyalty = 0, .bonuses = {}});
  EXPECT_EQ(around<GProgressBar>("5/0").value(), 0) << "a bar without a maximum is empty";
}

// ---- paid actions that need a confirmation

TEST_F(Court, EveryGroupOfPaidActionsCanBeSwitchedOffButNotAllActions) {
  open(WINDOW_CONSUME);
  ASSERT_EQ(ConsumeManager::noticeList.size(), 19u);
  EXPECT_TRUE(around<GCheck>("Select all").isSelected());
  // Each of the two taps switches a group off. Afterwards 110 and 158 need no confirmation, while
  // 47 still does.
  tap("Exchange shops"), tap("Other");  // the last tab is visible without scrolling
  EXPECT_FALSE(ConsumeManager::checkNeedAlertOther(110));
  EXPECT_FALSE(ConsumeManager::checkNeedAlert(158));
  EXPECT_TRUE(ConsumeManager::checkNeedAlert(47));

  // The first tap on Select all switches every group off, the second switches them on again. The
  // first type of a group stands for the rest, so no group may have an empty list of types.
  for (bool isAsked : {false, true}) {
    tap("Select all");
    for (const auto& group : ConsumeManager::noticeList) {
      EXPECT_EQ(around<GCheck>(group.name).isSelected(), isAsked) << group.name;
      EXPECT_EQ(ConsumeManager::checkNeedAlert(group.consumeTypes.front()), isAsked) << group.name;
    }
    EXPECT_TRUE(ConsumeManager::checkNeedAlert(46)) << "it stands in a group, too";
  }
  constexpr i32 CAMPAIGNS = 23, GOLD_SHOP = 135;
  EXPECT_NE(ConsumeManager::alertOf(GOLD_SHOP), ConsumeManager::alertOf(CAMPAIGNS));
  // Before this call 135 has a different alert from 23. Afterwards both share one, because the
  // number now belongs to the learnt action.
  PaidAction::learn("ARENA_COUNT", GOLD_SHOP);
  EXPECT_EQ(ConsumeManager::alertOf(GOLD_SHOP), ConsumeManager::alertOf(CAMPAIGNS))
      << "an operator's number belongs to the action that it is given to";
}

}  // namespace
}  // namespace game
