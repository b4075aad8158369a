/*
 * Drives the hero windows of a running client against a simulated realm, and checks the rules
 * behind them. Most tests open a window, tap buttons by their text or name, push server messages
 * with tell, and then look at the screen, at the client's models or at the realm's own records.
 * Requests are watched through count, whose result is a reference to a running number: it is taken
 * before the action and read again afterwards. Two groups at the start, on sorting and on training
 * limits, call plain functions and need no realm.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/card_hero_manager.h"
#include "game/model/card_hero_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/openings.h"
#include "game/module/heroes/hero/training_dialog.h"
#include "game/module/heroes/newTrain/openings.h"
#include "game/module/heroes/pub/offer_order.h"
#include "game/module/heroes/soulContract/openings.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/equipsoul.h"
#include "game/net/message/item.h"
#include "game/net/message/kechien.h"
#include "game/net/message/newbie.h"
#include "game/net/message/skin.h"
#include "game/net/message/soulcontracts.h"
#include "game/resource/resource_path.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/item_catalogue.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace HeroCGMessage;
using namespace WindowType;
using namespace realm::Roster;
using testing::ElementsAre;

struct HeroWindows : testing::Test, RealmRun {
  // A frame passes after hiding, so the window's closing has been worked through before the test
  // goes on.
  void close(i32 window) { WindowManager::hideWindow(window), pass(FRAME); }
  static Ref<UserHeroData> hero(i32 heroID) {
    return PlayerModelLocator::instance().getUserHeroDataByHeroID(heroID);
  }
};

TEST(TavernOrder, IsOneOrderWhateverTheAdviserState) {
  auto offer = [](i32 id, i8 hired, i32 imState, i32 hireType) {
    UserMilitaryHeroInfoData data;
    data.heroID = data.realTempId = id, data.hired = hired, data.imState = imState,
    data.heroHireType = hireType;
    return data;
  };
  List<UserMilitaryHeroInfoData> offers{offer(1, 1, 0, 0), offer(2, 0, 4, 1), offer(5, 0, 9, 0),
                                        offer(4, 0, 0, 0), offer(3, 0, 7, 1), offer(6, 0, 0, 2)};
  auto byId = [](const auto& a, const auto& b) { return a.heroID < b.heroID; };
  // Permutations are walked from the lowest order by id, which is why the list is sorted first;
  // otherwise the arrangements before the starting one would be skipped. All 720 orders of the six
  // offers are tried.
  std::ranges::sort(offers, byId);
  do {
    // A copy is sorted, since sorting the offers themselves would disturb the walk through the
    // permutations.
    auto sorted = offers;
    std::ranges::sort(sorted, sortMilFunc);
    List<i32> ids;
    for (const auto& each : sorted) ids.push_back(each.heroID);
    // The hired hero 1 leads, then hero 2 with imState 4. The rest follow their hire type: 5 and 4
    // with type 0, 3 with type 1, 6 with type 2. The imState 7 of hero 3 does not lift him above
    // hero 4, whose state is 0.
    ASSERT_THAT(ids, ElementsAre(1, 2, 5, 4, 3, 6));
  } while (std::ranges::next_permutation(offers, byId).found);
}

TEST(TavernOrder, ComparesOfficialsAsTexts) {
  UserCivilHeroInfoData short_, long_;
  short_.realTempId = 9001;
  long_.realTempId = 10001;
  // As a number 9001 is the smaller one, but as a text it is the greater, because "9" comes after
  // "1".
  EXPECT_TRUE(sortDpCivil(short_, long_));
}

TEST(TrainingCaps, FollowTheHighestLevelAndDoNotOverflow) {
  auto hero = make<UserHeroData>();
  hero->level = 10;
  hero->hisLv = 200;
  // Each cap is the base plus the gain per level times the highest level reached, 200, not the
  // present 10: 5 + 200 * 1 = 205, and 1 + 200 * 20,000,000 = 4,000,000,001, which does not fit a
  // signed 32-bit number. Lists of unequal length give no caps at all.
  EXPECT_THAT(*trainingCaps(*hero, {1, 20'000'000, 0}, {5, 1, 7}), ElementsAre(205, 4'000'000'001, 7));
  EXPECT_FALSE(trainingCaps(*hero, {1, 2}, {1, 2, 3}));
}

TEST_F(HeroWindows, ATavernListOfOneOrNoneReplacesTheOldOffers) {
  open(WINDOW_PUB);
  ASSERT_TRUE(sees("Recruited"));
  tell(GC_TAVERN_MILITARY_HERO_LIST_NEW,
       {.offers = {{.heroID = MA_CHAO, .name = "Only one", .hireCurrencyType = 3}}});
  EXPECT_TRUE(sees("Only one"));
  EXPECT_FALSE(sees("Recruited"));
  // An empty list is an answer too and must clear the last offer from the window.
  tell(GC_TAVERN_MILITARY_HERO_LIST_NEW, {});
  EXPECT_FALSE(sees("Only one"));
}

TEST_F(HeroWindows, AHeroCardLeadsToItsHeroInTheTavernAndUnlocksHim) {
  CG_REQUEST_TAVERN_HERO_LIST_BY_ITEM(realm::ItemId::HERO_CARD);
  pass(2000);
  EXPECT_TRUE(sees("Wolf's Gaze"));
  tap("Unlock");
  pass(1000);
  // The same hero must still be selected after the unlocking, now with the button to recruit him.
  EXPECT_TRUE(sees("Wolf's Gaze") && sees("Recruit"));
}

TEST_F(HeroWindows, ARefillIsHurriedForATokenAndForGoldOnlyAfterAQuestion) {
  realm::Hero& wounded = *realm::findHero(session().role(), GUAN_YU);
  open(WINDOW_HERO);
  // The round with a token comes first. The round without one leaves its question open, and the
  // Confirm after the loop answers it.
  for (i32 tokens : {1, 0}) {
    wounded.losses = 500;
    realm::tellHero(session(), wounded);
    tell(RoleProperties::ROLEBASE_SPECIALTOKEN, tokens);
    if (sees("Refill")) tap("Refill");  // the client may already have refilled it automatically
    tap("Speed up");
    // The losses are read from the realm's record, so this shows what the server carried out: 0 at
    // once with a token, still 500 while the question is waiting.
    EXPECT_EQ(wounded.losses, tokens > 0 ? 0 : 500);
  }
  tap("Confirm");
  EXPECT_EQ(wounded.losses, 0);
}

TEST_F(HeroWindows, TroopsAreRefilledOnTheMapWhereThePlayerIs) {
  const int &atHome = count(CG_START_RECRUIT), &inDynasty = count(DynastyCGMessage::CG_DYNASTY_RECRUIT);
  open(WINDOW_HERO);
  // The map is set before the update is sent, because the client files the numbers it receives
  // under the map where the player is at that moment.
  PlayerModelLocator::instance().inWangchao = true;
  realm::Hero& wounded = *realm::findHero(session().role(), GUAN_YU);
  wounded.losses = 500;
  tell(GC_HERO_UPDATE, {.hero = realm::dataOf(session(), wounded)});
  tap("Refill");
  EXPECT_EQ(inDynasty, 1);
  EXPECT_EQ(atHome, 0);
}

TEST_F(HeroWindows, TheBestEquipmentHasAnAdornmentOnlyForWhoMayWearOne) {
  const Long uuid = hero(HUANG_ZHONG)->heroUUID;
  auto adornments = [&] {
    return std::ranges::count(ItemModelLocator::instance().getOptimalEquip(uuid), ItemPosition::ADORN,
                              &CommonItem::position);
  };
  // Without a mark the hero's level decides. At level 29 the adornment drops out of the best
  // equipment, and a mark of 1 brings it back at the same level.
  tell(GC_HERO_OPEN_FUNC, {.funcs = {{.heroUUID = uuid}}});
  EXPECT_EQ(adornments(), 1);
  hero(HUANG_ZHONG)->level = 29;
  EXPECT_EQ(adornments(), 0);
  tell(GC_HERO_OPEN_FUNC, {.funcs = {{.heroUUID = uuid, .openFunMark = 1}}});
  EXPECT_EQ(adornments(), 1);
}

TEST_F(HeroWindows, AHeroAsHighAsHisLordCarriesASoulButIsNotDrilled) {
  const int& worn = count(EquipsoulCGMessage::CG_MOVE_EQUIP_SOUL);
  // The lord is brought to exactly Guan Yu's level, the border case in which drilling is refused
  // while carrying a soul is allowed.
  tell(RoleProperties::ROLEBASE_LEVEL, hero(GUAN_YU)->level);
  for (i32 kind : {HeroTarget::NEWTRAINSELECT, HeroTarget::WEAPONSOULSELECT}) {
    open(HERO_FOR_TARGET, HeroTarget{1, kind});
    tap("Guan Yu");
    tap("btn_chooseHero");
    pass(1000);
    // A refused choice leaves the selection window open, an accepted one closes it. The close
    // below makes both rounds start alike.
    EXPECT_EQ(WindowManager::isOpen(WINDOW_SELECT_HERO), kind == HeroTarget::NEWTRAINSELECT);
    close(WINDOW_SELECT_HERO);
  }
  EXPECT_EQ(worn, 1);
}

TEST_F(HeroWindows, ClosingTheNewHeroReportsTheFirstOfHisTutorialSteps) {
  List<std::pair<i32, i32>> reported;
  realm.server.on(NewbieCGMessage::CG_FINISH_NEWBIE_STEP,
                  [&](realm::Session&, i32 tutorial, i32 step) { reported.emplace_back(tutorial, step); });
  for (i32 step : {124, 126}) {
    tell(GC_HERO_ADD_POP, {.heroName = "New", .heroType = HeroType::MILITARY, .halfBodyID = MA_CHAO});
    // The step is set while the announcement is pending or open, and the 12 seconds let it close
    // by itself. With 124 the client reports step 123 of tutorial 1045; with 126 it reports
    // nothing.
    PlayerModelLocator::instance().tackid = step;
    pass(12'000);
  }
  EXPECT_THAT(reported, ElementsAre(std::pair(1045, 123)));
}

TEST_F(HeroWindows, EveryChangeOfEquipmentShows) {
  open(EQUIP_OF_HERO, EquipChoice{hero(HUANG_ZHONG)});
  // The second round shows that the window still follows changes after it has been refreshed once.
  for (int time = 0; time < 2; ++time) {
    tap("btn_equipOn");
    EXPECT_TRUE(sees("Equipped"));
    tap("btn_equipOff");
    EXPECT_FALSE(sees("Equipped"));
  }
}

TEST_F(HeroWindows, PuttingOnASuitStaysAtItsSlot) {
  open(EQUIP_OF_HERO, EquipChoice{.hero = hero(GUAN_YU), .selectedIndex = 1});
  tap("Vermilion Bird Set");
  // An unrelated item arrives between choosing the set and putting it on. The refresh it causes
  // must lose neither the chosen set nor the selected slot.
  realm::giveItem(session(), realm::ItemId::EXP_BOOK);
  expectNews();
  pass(1000);
  tap("btn_equipOn");  // still of the set
  EXPECT_TRUE(sees("Equipped") && sees("Imperial Steed"));
}

TEST_F(HeroWindows, ATrainingAnswerCountsOnlyForItsOwnHero) {
  // The number is not used here; the test sends the training answers itself, first one for the
  // wrong hero and then the right one.
  count(CG_START_HERO_ENHANCE);
  open(TRAINING_OF_HERO, hero(GUAN_YU));
  tap("Train");
  tell(GC_HERO_ENHANCE_PROP, {.heroUUID = hero(ZHAO_YUN)->heroUUID, .props = {7, 8, 9}});
  EXPECT_FALSE(sees("+7") || sees("Save"));
  tell(GC_HERO_ENHANCE_PROP, {.heroUUID = hero(GUAN_YU)->heroUUID, .props = {7, 8, 9}});
  EXPECT_TRUE(sees("+7") && sees("Save"));
  // A result for another hero must not end this training, so the offer to save stays.
  tell(GC_HERO_ENHANCE_RESULT, {.heroUUID = hero(ZHAO_YUN)->heroUUID, .succes = 1});
  EXPECT_TRUE(sees("Save"));
}

TEST_F(HeroWindows, OnlyTheDialogThatAskedAnswersAClearQuestion) {
  realm::Hero& trained = *realm::findHero(session().role(), GUAN_YU);
  // Only Guan Yu gets an extra value, so the reset button is missing for Zhao Yun and present for
  // him.
  realm::setHeroNumber(session(), trained, RoleProperties::ROLEBASE_EXTRA_ATK, 10);
  expectNews();
  pass(FRAME);
  const int& confirmed = count(CG_CLEAN_EXTRA_PROP_CONFIRM);
  open(TRAINING_OF_HERO, hero(ZHAO_YUN));
  EXPECT_FALSE(sees("Reset"));
  open(TRAINING_OF_HERO, hero(GUAN_YU));
  tap("Auto train");
  pass(1000);
  tap("Reset");
  tap("Confirm");
  pass(1000);
  // A question left over, or a second confirmation in the count, would mean that more than one
  // dialog had reacted to the same question.
  EXPECT_FALSE(sees("Confirm"));
  EXPECT_EQ(confirmed, 1);
}

TEST_F(HeroWindows, HoldingTheDrillButtonEndsWithARefusalOrWhateverTakesThePlayerAway) {
  const int& books = count(ItemCGMessage::CG_USE_ITEM);
  const std::function<void()> interruptions[] = {[this] { tell(CommonGCMessage::GC_SYSTEM_MESSAGE, {}); },
                                                 [] { WindowManager::hideWindow(GROUP_GENERAL); },
                                                 [] { NResponder::dispatch(ON_GAME_DEACTIVATE); },
                                                 [] { NResponder::dispatch(SETTING_WINDOW_LOGOUT_GAME); }};
  for (const auto& interrupt : interruptions) {
    open(WINDOW_TRAIN_HERO);
    // Touches are given in device coordinates, so the button's bounds on the stage are converted
    // first. The 20 added to each side puts the finger inside the button and not on its corner.
    const Rect button = Application::toDevice(find("btn_drillFeed")->bounds(&Application::stage()));
    const int before = books;
    Application::touch(1, TouchPhase::Began, {button.x + 20, button.y + 20});
    pass(1200, 100);
    EXPECT_GE(books - before, 5);
    // The finger stays down here, so the interruption alone has to stop the feeding, not a
    // release.
    interrupt();
    pass(FRAME);
    const int used = books;
    pass(1000, 100);
    EXPECT_EQ(books, used);
    // The touch is ended before the next round, which begins a new one with the same number.
    Application::touch(1, TouchPhase::Cancelled, {});
  }
}

TEST_F(HeroWindows, ThePostHouseAsksAgainAfterItsCountdownUnlessItWasClosed) {
  const int& asked = count(KechienCGMessage::CG_KECHIEN_HERO_PANEL);
  for (bool closes : {false, true}) {
    tell(GC_KECHIEN_HERO_NULL, {.countDown = 3});
    pass(3600);
    // The baseline is taken after 3.6 seconds. One more request is expected in the 3 seconds that
    // follow, and none if the window is closed at this point.
    const int before = asked;
    if (closes) close(GROUP_FAMOUSE_HERO);
    pass(3000);
    EXPECT_EQ(asked - before, closes ? 0 : 1);
  }
}

TEST_F(HeroWindows, ContractsAreHeldForTheirOwnHeroAlone) {
  open(CONTRACTS_OF_HERO, GUAN_YU);
  // From here on the test sends the lists itself. The empty refresh brings no contracts, so what
  // is seen for Guan Yu comes from the first opening, and Zhao Yun must not inherit it.
  count(SoulcontractsCGMessage::CG_REQUEST_SOUL_CONTRACTS);
  for (i32 heroID : {GUAN_YU, ZHAO_YUN}) {
    close(WINDOW_SOULCONTRACT);
    open(CONTRACTS_OF_HERO, heroID);
    tell(GC_REFRESH_SOUL_CONTRACTS, {});
    EXPECT_EQ(sees("Azure Dragon"), heroID == GUAN_YU);
  }
}

TEST_F(HeroWindows, ALateListOfAnotherHerosSkinsIsIgnored) {
  open(SKINS_OF_HERO, hero(GUAN_YU));
  // The list names another hero than the open window, as happens when an answer arrives after the
  // player has moved on.
  tell(GC_SKIN_LIST, {.heroId = ZHAO_YUN, .skins = {{.skinName = "Late", .skinIcon = ZHAO_YUN}}});
  EXPECT_FALSE(sees("Late"));
  EXPECT_TRUE(sees("God of War"));
}

TEST_F(HeroWindows, ImageNamesFromTheServerAreNoPaths) {
  EXPECT_THAT(ResourcePath::getSoulContractsImage("big_dragon").address, testing::HasSubstr("big_dragon"));
  // A name with a path or an address in it is not used; each kind of image has a fixed picture to
  // fall back on.
  for (const char* name : {"big_../../secret", "http://elsewhere/x"}) {
    EXPECT_THAT(ResourcePath::getSoulContractsImage(name).address,
                testing::HasSubstr("/soulcontracts/1.atf"));
    EXPECT_THAT(ResourcePath::getHeroHalfImage(name).address,
                testing::HasSubstr("/heroHalfImage/unknown.atf"));
  }
}

TEST_F(HeroWindows, OfTwoHeroesWonInABattleTheLastIsAnnouncedAfterIt) {
  ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
  pass(1000);
  for (const char* name : {"First", "Second"})
    tell(GC_HERO_ADD_POP, {.heroName = name, .heroType = HeroType::MILITARY, .halfBodyID = MA_CHAO});
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HAVE_HERO));
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  // Only one announcement is kept during the battle, and the later hero takes the place of the
  // earlier.
  pass(2000);
  EXPECT_TRUE(sees("Second"));
  pass(10'000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HAVE_HERO));
}

TEST_F(HeroWindows, ASheetOfEndlessSlotsForCardsFillsNoMemory) {
  const File sheet = home.folder.resolve("slots.xml");
  sheet.writeAll(
      "<heroslotSheet><heroslot quality='5' maxSize='2147483647' slots='0,0,60'/></heroslotSheet>");
  const Text path = ResourcePath::getCardConfigPath("heroslotSheet");
  ResourcePath::setSubstituteMap({{path, {.url = sheet.url()}}});
  // The slots already held are dropped, so that loadConfigs has to read the sheet written above.
  // The path is substituted only for this loading and restored before the checks, which keeps
  // other tests on the usual files.
  CardHeroModelLocator::instance().heroSlotXml.clear();
  bool isLoaded = false;
  const auto waiting = make<Object>();
  CardHeroManager::loadConfigs(waiting, [&] { isLoaded = true; });
  pass(FRAME);
  ResourcePath::setSubstituteMap({});
  EXPECT_TRUE(isLoaded);
  const auto slots = CardHeroManager::getCardHerosByHeroID(Long(), 5);
  ASSERT_GE(slots.size(), 3u);
  // maxSize asks for over two billion slots, so the list has to be cut to a bounded length. The
  // slots named in the sheet still keep their levels, such as 60 for the third.
  EXPECT_LT(slots.size(), 1000u);
  EXPECT_EQ(slots[2].openLevel, 60);
}

}  // namespace
}  // namespace game
