/*
 * Plays card and hero features against a simulated realm and checks what the player sees or what
 * the client sends. The first two tests call plain functions; the others use the HeroGrowth
 * fixture, where a window is opened, an answer goes out through hear, and the texts on screen or
 * the recorded requests are compared. Handlers set with realm.server.on only note what was asked
 * and send nothing back, so the test itself decides which answer comes and when.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/GodHeroHouse/spectrum_sum.h"
#include "game/module/heroes/adviser/adviser_order.h"
#include "game/module/heroes/card/card_views.h"
#include "game/module/heroes/exchangeEquip/openings.h"
#include "game/net/message/cardherostore.h"
#include "game/net/message/destiny.h"
#include "game/net/message/herostar.h"
#include "game/net/message/intention.h"
#include "game/net/message/item.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace WindowType;
using namespace realm::Roster;
using testing::ElementsAre;

struct HeroGrowth : testing::Test, RealmRun {
  // R is deduced from the reply alone, because type_identity_t keeps the record out of deduction.
  // This lets callers pass a bare braced list.
  template <class R>
  void hear(const Reply<R>& reply, const std::type_identity_t<R>& record, i64 ms = 1000) {
    session().send(reply, record);
    expectNews();
    pass(ms);
  }
};

TEST(HeroSpectrum, ListsEveryPropertyThatItsHeroesAddTo) {
  // The first hero counts with 302 +9 in place of his own 301 +1, and his soul A adds 301 +5; soul
  // B lacks its open mark and type 303 has no value. The second is awake, so 301 +20 replaces 303
  // +1. The third has no effect set and adds nothing. This leaves 302 with 9 and 301 with 5 + 20 =
  // 25.
  const List<HeroSpectrumDetailData> heroes{
      {.benefitType = 301,
       .benefitValue = 1,
       .effect = 1,
       .extraInfo =
           R"({"isHald":1,"isReincarnated":true,"haldBenefitType":302,"haldBenefitValue":9,"reinBenefitType":303,
                        "soulAOpen":1,"soulABenefitType":301,"soulABenefitValue":5,"soulBBenefitType":307,"soulBBenefitValue":7})"},
      {.benefitType = 303,
       .benefitValue = 1,
       .wakeBenefitType = 301,
       .wakeBenefitValue = 20,
       .effect = 1,
       .wake = 1},
      {.benefitType = 308, .benefitValue = 50}};
  EXPECT_THAT(calculAllProperty(heroes), ElementsAre(PropertyIconData{302, 9}, PropertyIconData{301, 25}));
}

TEST(AdviserOrder, NumbersOnlyTheFirstThree) {
  // A lii above 0 is a place, so 3 and 2 lead in that order. A lii of 0 is no place: hero 1 falls
  // behind hero 4, who has a luckyHeroState.
  const auto sorted = sortedAdvisers({{.id = 1, .extraInfo = R"({"lii":0})"},
                                      {.id = 2, .state = 3, .extraInfo = R"({"lii":2})"},
                                      {.id = 3, .extraInfo = R"({"lii":1})"},
                                      {.id = 4, .luckyHeroState = 1}},
                                     3);
  List<i32> ids;
  for (const auto& each : sorted) ids.push_back(each.id);
  EXPECT_THAT(ids, ElementsAre(3, 2, 4, 1));
}

TEST_F(HeroGrowth, ACardShowsOnlyItsOwnCosts) {
  List<i32> asked;
  realm.server.on(CardheroCGMessage::CG_CARD_HERO_STEP_EXP_UP,
                  [&](realm::Session&, i32, i32 id) { asked.push_back(id); });
  open(UPGRADE_OF_CARD, CardHeroData{.id = 11001});
  passUntil([&] { return !asked.empty(); }, "no preview was asked for");
  pass(1000);
  hear(GC_CARD_HERO_STEP_EXP_UP, {11001, 1, {{.attack = 4321}}});
  EXPECT_TRUE(sees("→ 4321"));
  open(UPGRADE_OF_CARD, CardHeroData{.id = 11002}, Shown::OnTop);
  // This answer is for the card below, so the new window must show neither its numbers nor an
  // upgrade button until its own answer comes.
  hear(GC_CARD_HERO_STEP_EXP_UP, {11001, 1, {{.attack = 4321}}});
  EXPECT_FALSE(sees("→ 4321") || sees("btn_cardUpgrade"));
  EXPECT_THAT(asked, ElementsAre(11001, 11002));
}

TEST_F(HeroGrowth, EachKindOfDrawHasItsWindow) {
  open(WINDOW_CARD_MAJOR);
  // A window of 0 means that the draw has nothing to show: its callback must run without waiting
  // for a window. In the other cases it runs once, and only after the window is hidden.
  const std::pair<Of<GC_CARD_HERO_GET>, i32> cases[] = {
      {{11001, 0}, 5109}, {{11001, 1}, 5110},
      {{11001, 2}, 5109}, {{11001, -1}, 0},
      {{11012, 0}, 0},    {{0, 0, 0, R"({"specialCardType":2,"icon":"ticket_5"})"}, 5114}};
  for (const auto& [draw, window] : cases) {
    int ends = 0;
    presentDraw(draw, [&] { ++ends; });
    pass(1000);
    EXPECT_EQ(ends, window == 0);
    EXPECT_TRUE(window == 0 || WindowManager::isOpen(window));
    if (window) WindowManager::hideWindow(window);
    pass(1000);
    EXPECT_EQ(ends, 1);
  }
}

TEST_F(HeroGrowth, EveryChangedProductIsRefreshed) {
  open(WINDOW_CARD_SHOP);
  press("btn_redDeputyHero");
  hear(GC_CARD_HERO_TOKEN_PANEL, {.redProducts = {{.productId = 11005, .leftCount = 2, .limit = 3},
                                                  {.productId = 11007, .leftCount = 1, .limit = 3}}});
  EXPECT_TRUE(sees("2 of 3 left") && sees("1 of 3 left"));
}

TEST_F(HeroGrowth, ARecastWithoutAStartEndsAtOnce) {
  open(WINDOW_ZHANXING);
  // The wait is 200 ms instead of the usual 1000, so an animation played before the button appears
  // would fail the check.
  hear(GC_GUESS_STAR_PANEL, {.curStarIndex = 6, .openType = 2}, 200);
  EXPECT_TRUE(sees("Collect"));
}

TEST_F(HeroGrowth, TheExchangeForgetsItsLastChoiceAndSendsItsTicks) {
  List<i32> masks;
  realm.server.on(ItemCGMessage::CG_QUICK_BATCH_SWAP_ITEMS_NEW,
                  [&](realm::Session&, Long, Long, i32 mask) { masks.push_back(mask); });
  open(OUTFIT_EXCHANGE_OF_HERO, GUAN_YU);
  for (const char* what : {"Zhao Yun", "Ornament", "Swap"}) press(what);
  open(OUTFIT_EXCHANGE_OF_HERO, GUAN_YU);
  // The first Swap comes before a hero is chosen and must send nothing, which is why only two
  // masks are expected. The first is 2045, eleven set bits (2047) less the 2 of the unticked
  // ornament. In the second, "Select all" clears ticks that were all set, giving 0.
  for (const char* what : {"Swap", "Zhang Fei", "Select all", "Swap"}) press(what);
  EXPECT_THAT(masks, ElementsAre(2045, 0));
}

TEST_F(HeroGrowth, ASlotAsksForTheDestinyThatItShows) {
  i32 asked = 0;
  realm.server.on(DestinyCGMessage::CG_DESTINY_PANEL, [&](realm::Session&, i32, i32 id) { asked = id; });
  const Of<GC_DESTINY_PANEL> panel{.heroId = GUAN_YU, .menu = {{4}, {3}, {2}, {1}}};
  // Without the hero window, the panel's data must not open a window by itself. It is sent again
  // once that window is open, and slot 0 then asks for 4, the id in the first menu entry and not
  // its position.
  hear(GC_DESTINY_PANEL, panel);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_DESTINY));
  open(WINDOW_HERO);
  hear(GC_DESTINY_PANEL, panel);
  press("destiny0");
  EXPECT_EQ(asked, 4);
}

TEST_F(HeroGrowth, TheEndOfAnOfferClosesWindowsOnlyFromItsOwnTab) {
  for (bool staysThere : {false, true}) {
    open(WINDOW_GOD_HERO_HOUSE);
    // The countdown of 4 seconds runs out within the waits that follow, by which time the player
    // is on the other tab or still on this one.
    hear(GC_HERO_HOUSE_PANEL, {.extraInfo = R"({"countdown":4})"});
    if (!staysThere) open(WINDOW_GOD_TABLE_HOUSE);
    pass(5000);
    EXPECT_EQ(WindowManager::isOpen(GROUP_GOD_HERO_HOUSE), !staysThere);
  }
}

TEST_F(HeroGrowth, TheActivitiesGiveACardAndAGodHero) {
  IntentionCGMessage::CG_INTENTIONB_IN(WINDOW_CARD_RETURN, 1);
  pass(1000);
  press("Draw");
  EXPECT_TRUE(CardHeroManager::getCardHeroDataByID(11006));
  press("Close");
  IntentionCGMessage::CG_INTENTIONB_IN(WINDOW_CALL_GODHERO, 1);
  pass(1000);
  for (const char* what : {"Summon more", "Confirm", "btn_takeSummoned"}) press(what);
  EXPECT_TRUE(PlayerModelLocator::instance().getUserHeroDataByHeroID(LU_BU));
}

}  // namespace
}  // namespace game
