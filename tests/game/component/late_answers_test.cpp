#include <gtest/gtest.h>

#include "engine/core/deed.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/chat_model_locator.h"
#include "game/model/consume_manager.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/cimelia.h"
#include "game/net/message/common.h"
#include "game/net/message/elements.h"
#include "game/net/message/fief.h"
#include "game/net/message/herostar.h"
#include "game/net/message/herovisit.h"
#include "game/net/message/herozhuosheng.h"
#include "game/net/message/item.h"
#include "game/net/message/majesty.h"
#include "game/net/message/mastery.h"
#include "game/net/message/official.h"
#include "game/net/message/priororder.h"
#include "game/net/message/tower.h"
#include "game/net/message/world.h"
#include "realm/server/belongings.h"
#include "tests/support/realm_run.h"

// Tests replies that arrive during the next touch and change the content below the finger.

namespace game {
namespace {
using namespace OfficialGCMessage;
using namespace HerozhuoshengGCMessage;

struct LateAnswers : testing::Test, RealmRun {
  ItemModelLocator& items = ItemModelLocator::instance();
  void open(i32 window) {
    WindowManager::showWindow(window);
    passUntil([=] { return WindowManager::isOpen(window); }, "the window does not open");
    pass(1000);
  }
};

TEST_F(LateAnswers, DeclineNoOtherApplicant) {
  List<u64> declined;
  count(OfficialCGMessage::CG_APPLY_LIST);
  realm.server.on(OfficialCGMessage::CG_REFUSE_APPLY,
                  [&](realm::Session&, Long id) { declined.push_back(id.value); });
  const ApplyInfoData ai{Long::of(5), "Ai", 9, ""}, bo{Long::of(6), "Bo", 9, ""};
  const auto decline = [&](const List<ApplyInfoData>& next) {
    tell(GC_APPLY_LIST, {.applyInfos = {ai}});
    tap("Decline", [&] { tell(GC_APPLY_LIST, {.applyInfos = next}); });
  };
  decline({bo});
  decline({});
  EXPECT_EQ(declined, List<u64>{});
  decline({ai, bo});  // the applicant is still in the list
  EXPECT_EQ(declined, List<u64>{5});
}

TEST_F(LateAnswers, StrengthenNoOtherTreasure) {
  const int& times = count(CimeliaCGMessage::CG_CIMELIA_INTENSIFY);
  const auto update = [&](int treasure) {
    tell(ItemGCMessage::GC_ITEM_UPDATE,
         {.item = items.getTheFewestItem(realm::ItemId::treasure(treasure))->clone()});
  };
  open(WindowType::WINDOW_TREASURE_FACTORY);
  update(1);
  tap(tr("Baowu.intensify"), [&] { update(3); });
  EXPECT_EQ(times, 0);
  update(1);
  tap(tr("Baowu.intensify"), [&] { update(1); });
  EXPECT_EQ(times, 1);
}

TEST_F(LateAnswers, FuseNoStoneThatIsGone) {
  const int& times = count(ElementsCGMessage::CG_FIVE_ELEMENT_COMPOUND);
  open(1307);
  tap(tr("Elements.compound"), [&] { items.set(items.elements, {}), pass(FRAME); });
  EXPECT_EQ(times, 0);
}

TEST_F(LateAnswers, RaiseNoOtherHero) {
  const int& times = count(HerozhuoshengCGMessage::CG_HERO_ZHENSHENG_NODE_LEVEL_UP);
  open(WindowType::WINDOW_ZHENSHENG);
  const auto show = [&](i32 hero) {
    tell(GC_HERO_ZHENSHENG_PANEL, {.heroId = hero, .nodeInfos = {{.positionId = 1, .nodeName = "Node"}}});
  };
  show(7);
  tap("levelNode0");
  tap("btn_levelNodeUp", [&] { show(8); });
  EXPECT_EQ(times, 0);
  tap("btn_levelNodeUp", [&] { show(8); });
  EXPECT_EQ(times, 1);
}

// Where an effect is active, the next one is offered in its place.
TEST_F(LateAnswers, ActivateNoOtherEffect) {
  const int& times = count(MasteryCGMessage::CG_MASTERY_EFFECT_ACTIVE);
  const auto show = [&](i32 isFirstActive) {
    tell(MasteryGCMessage::GC_MASTERY_EFFECT_PANEL,
         {.effects = {{.masteryEffectId = 1, .activeState = isFirstActive}, {.masteryEffectId = 2}}});
  };
  open(WindowType::WINDOW_ZHUAN_JING_DIALOG);
  show(0);
  tap(tr("Zhuanjing.jihuo"), [&] { show(1); });
  EXPECT_EQ(times, 0);
  tap(tr("Zhuanjing.jihuo"), [&] { show(1); });
  EXPECT_EQ(times, 1);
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
  tap("Cao", [&] { write("two"); });
  EXPECT_EQ(ChatModelLocator::instance().otherName, "Cao");
}

// The list of a busy channel is trimmed now and then.
TEST_F(LateAnswers, LookAtTheSenderThoughMoreLinesCome) {
  const int& times = count(MajestyCGMessage::CG_MAJESTY_PANEL);
  const auto write = [](u32 sender) {
    ChatModelLocator::instance().addChatMessage({.content = "hear me",
                                                 .fromRoleName = "Cao",
                                                 .fromRoleUUID = Long::of(sender),
                                                 .scope = ChatConsts::CHAT_SCOPE_WORLD});
  };
  NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, true);
  pass(1000);
  constexpr u32 FIRST = 1000, MANY = 250;
  for (u32 sender = FIRST; sender < FIRST + MANY; ++sender) {
    write(sender);
    pass(FRAME);
    const int before = times;
    tap("chat_sender" + std::to_string(sender), [&] { write(sender); });
    ASSERT_EQ(times, before + 1) << sender;
  }
}

// On the way home he asks for the tower, and goes on to the arena at once.
TEST_F(LateAnswers, OpenNothingThatWasAskedForOnTheWayToAScreenThatHeHasLeft) {
  count(HerostarCGMessage::CG_TOUGHEN);
  const auto go = [&](i32 screen, bool asks) {
    {
      const Deed deed;
      ScreenManager::setCurrentScreen(screen);
      if (asks) HerostarCGMessage::CG_TOUGHEN();
    }
    passUntil([=] { return ScreenManager::isOpen(screen); }, "the screen does not open");
  };
  const auto isLetIn = [&] {
    tell(TowerGCMessage::GC_TOWER_PERMIT, {});
    pass(1000);
    return WindowManager::isOpen(WindowType::WINDOW_SHI_LIAN_TA);
  };
  go(ScreenType::ARENA_SCREEN, false);
  go(ScreenType::GAMEWORLD_SCREEN, true);
  go(ScreenType::ARENA_SCREEN, false);
  EXPECT_FALSE(isLetIn());
  go(ScreenType::GAMEWORLD_SCREEN, true);
  EXPECT_TRUE(isLetIn());
}

// The server answers in order, so the first reply does not answer what he has asked last.
TEST_F(LateAnswers, OpenNothingThoughOtherAnswersCameFirst) {
  using namespace PriororderCGMessage;
  count(CG_PRIOR_LIKE), count(CG_PRIOR_HERO_INFO);
  open(WindowType::WINDOW_BUILDING_1);
  {
    const Deed deed;
    CG_PRIOR_LIKE("Ai");
    CG_PRIOR_HERO_INFO("Ai");
  }
  tell(PriororderGCMessage::GC_PRIOR_ORDER, {});
  tap("btn_windowClose_9350");
  pass(1000);
  const auto isShown = [&] {
    tell(PriororderGCMessage::GC_PRIOR_HERO_INFO, {});
    pass(1000);
    return WindowManager::isOpen(WindowType::WINDOW_PRIORORDER_ZHENGRONG);
  };
  EXPECT_FALSE(isShown());
  EXPECT_TRUE(isShown()) << "nothing is open that this could answer";
}

struct LatePurchases : LateAnswers {
  const int& purchases = count(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME);
  LatePurchases() {
    ConsumeManager::setSelect(0, false);  // he has chosen not to be asked again
    tell(RoleProperties::ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, 0);
  }
  ~LatePurchases() { ConsumeManager::setSelect(0, true); }
  void buy() {
    tap("btn_goldHammer1");
    pass(300);
  }
};

TEST_F(LatePurchases, BuyOnceWhateverElseTheServerSays) {
  open(WindowType::WINDOW_BUILDING_1);
  buy();
  const std::pair<const char*, std::function<void()>> news[] = {
      {"a chat line", [&] { tell(ChatGCMessage::GC_CHAT_MSG, {.content = "Hail!", .fromRoleName = "Cao"}); }},
      {"a notice", [&] { tell(CommonGCMessage::GC_SYSTEM_NOTICE, {.message = "Wei has taken a city."}); }},
      {"another price",
       [&] { tell(CommonGCMessage::GC_CONSUME_COST, {.consumeType = ConsumeType::GOLD_HAMMER}); }},
      {"a city", [&] { tell(WorldGCMessage::GC_WORLD_CITY_UPDATE, {.cityInfo = {.cityID = 1}}); }}};
  const int before = purchases;
  EXPECT_EQ(before, 1);
  for (const auto& [what, tellIt] : news) {
    tellIt();
    buy();
    EXPECT_EQ(purchases, before) << "after " << what;
  }
  tell(CommonGCMessage::GC_SYSTEM_MESSAGE, {.message = "You have too little gold."});
  buy();
  EXPECT_EQ(purchases, before + 1);
}

// The price is taken first, and what he gets for it comes a moment later.
TEST_F(LatePurchases, BuyOnceWhileTheRestOfTheAnswerIsOnItsWay) {
  open(WindowType::WINDOW_BUILDING_1);
  buy();
  ASSERT_EQ(purchases, 1);
  const Rect place = Application::toDevice(find("btn_goldHammer1")->bounds(&Application::stage()));
  const auto buyAtOnce = [&] {
    press({place.x + place.width / 2, place.y + place.height / 2}, 50);
    pass(50, 50);
  };
  session().set(RoleProperties::ROLEBASE_GOLDOFGIFT, 5);
  expectNews();
  pass(50, 50);
  buyAtOnce();
  EXPECT_EQ(purchases, 1);
  pass(300, 50);  // nothing follows: that was the answer
  buyAtOnce();
  EXPECT_EQ(purchases, 2);
  session().set(RoleProperties::ROLEBASE_GOLDOFGIFT, 4);
  session().send(ItemGCMessage::GC_ITEM_UPDATE,
                 {.item = items.getTheFewestItem(realm::ItemId::treasure(1))->clone()});
  expectNews();
  pass(50, 50);
  buyAtOnce();
  EXPECT_EQ(purchases, 3) << "the price is taken, and he has something for it";
}

// What he has asked for before was answered long ago, though by fewer deliveries than requests.
TEST_F(LatePurchases, BuyAgainOnceHeHasWhatCostsNoGold) {
  count(PriororderCGMessage::CG_PRIOR_LIKE);
  open(WindowType::WINDOW_BUILDING_1);
  for (const char* lord : {"Ai", "Bo"}) PriororderCGMessage::CG_PRIOR_LIKE(lord);
  const auto answer = [&] { tell(PriororderGCMessage::GC_PRIOR_ORDER, {}); };
  answer();
  pass(1000);
  buy();
  EXPECT_EQ(purchases, 1);
  answer();
  buy();
  EXPECT_EQ(purchases, 2);
}

TEST_F(LateAnswers, PayAgainOnceTheServerHasRefused) {
  const int& visits = count(HerovisitCGMessage::CG_HEROVISIT);
  const auto visit = [&] {
    HerovisitCGMessage::CG_HEROVISIT(7, 0);
    pass(400, 50);
    return visits;
  };
  EXPECT_EQ(visit(), 1);
  tell(RoleProperties::ROLEBASE_GOLDOFGIFT, 5);
  EXPECT_EQ(visit(), 1);
  tell(CommonGCMessage::GC_SYSTEM_MESSAGE, {.message = "You have too little gold."});
  EXPECT_EQ(visit(), 2);
}

TEST_F(LatePurchases, LetOnlyNewsOpenAView) {
  const auto buyAndLeave = [&] {
    open(WindowType::WINDOW_BUILDING_1);
    buy();
    tap("btn_windowClose_9350");
    pass(500);
  };
  const auto isOpen = [](i32 window) { return [=] { return WindowManager::isOpen(window); }; };
  const auto tellOfFief = [&] { tell(FiefGCMessage::GC_FIEF_ASSIST_INFO, {.cityId = 1}); };
  buyAndLeave();
  tellOfFief();
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_FIEF_ASSIST));
  tellOfFief();
  passUntil(isOpen(WindowType::WINDOW_FIEF_ASSIST), "what answers nothing does not open its view");
  buyAndLeave();
  tell(CommonGCMessage::GC_LOCAL_STRVERIFY, {.time = 60});
  passUntil(isOpen(WindowType::WINDOW_SECURITY), "the security question does not reach him");
}

}  // namespace
}  // namespace game
