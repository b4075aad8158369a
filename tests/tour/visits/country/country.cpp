// Visits to the country's views in each of their phases.
#include "game/component/managers/window_manager.h"
#include "game/constant/activity_type.h"
#include "game/model/activity_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/liangcang/openings.h"
#include "game/module/country/tribe/openings.h"
#include "game/net/message/bagtrans.h"
#include "game/net/message/bloc.h"
#include "game/net/message/colony.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrywar.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/fief.h"
#include "game/net/message/granary.h"
#include "game/net/message/guard.h"
#include "game/net/message/mobilizetask.h"
#include "game/net/message/official.h"
#include "game/net/message/prize.h"
#include "game/net/message/slave.h"
#include "game/net/message/undergroundpassage.h"
#include "realm/features/country/country/duties.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Sets the phase before opening, so that the view is built from the state it is meant to show. A
// phase number has its meaning only within its feature: 0 is the preparation for "granary", while
// for "transport" 1 is the one that is under way.
void openIn(Visitor& player, const char* feature, i32 phase) {
  // at() does not add a missing entry, so a misspelt feature fails here instead of opening the
  // view in whatever phase was left behind.
  phaseSetters().at(feature)(player.session(), phase);
  player.open();
}

// Puts the dynasty switch and the activities' status in place, requests the activities and opens
// the view last. The switch is written on each call, in both directions, because it lives in a
// shared instance: after CountryWindow has set it to false, the next visit that relies on the
// default turns it on again.
void openActivities(Visitor& player, i32 status, bool isDynasty = true) {
  auto& functions = GameFuncModelLocator::instance();
  functions.set(functions.openWangchao, isDynasty);
  phaseSetters().at("activities")(player.session(), status);
  // The request follows the new status, so that the answer carries it. The wait gives this answer
  // time to arrive before the view is built.
  ActivityManager::instance().requestActivities();
  player.wait(200);
  player.open();
}

// Opens with the activities in progress and then asks for the panel of one type. Together with the
// 200 inside openActivities(), this request goes out about 600 after the one for the activities,
// when the view is there to receive the panel.
void openActivity(Visitor& player, i32 type) {
  openActivities(player, ActivityStatus::IN_PROGRESS);
  player.wait(400);
  ActivityCGMessage::CG_SHOW_PANEL(type);
}

}  // namespace

// The one visit here that turns the dynasty switch off; the BuildCountryWindow visits rely on the
// default.
VISIT("CountryWindow") { openActivities(player, ActivityStatus::DECIDED, false); }
VISIT("BuildCountryWindow") { openActivity(player, ActivityType::KILL_COMPETITION); }
// Needs no activity type. ANNOUNCED here and OVER in the intro are shown by the status alone,
// without asking for a single activity's panel.
VISIT("BuildCountryWindow.announced") { openActivities(player, ActivityStatus::ANNOUNCED); }
VISIT("BuildCountryWindow.frontier") { openActivity(player, ActivityType::GUARDING_FRONTIER); }
VISIT("BuildCountryWindow.clearing") { openActivity(player, ActivityType::CLEANBAR); }
VISIT("BuildCountryWindow.xiangyang") { openActivity(player, ActivityType::XIANGYANG_ZHAN); }
VISIT("BuildCountryWindow.intro") { openActivities(player, ActivityStatus::OVER); }
// Two phases meet in this window. The activities stay in progress in both visits, and the
// investment's own phase makes the difference: 0 here, 1 when it is closed. It is set first
// because openActivities() already opens the view.
VISIT("InvestWindow") {
  phaseSetters().at("investment")(player.session(), 0);
  openActivities(player, ActivityStatus::IN_PROGRESS);
}
VISIT("InvestWindow.closed") {
  phaseSetters().at("investment")(player.session(), 1);
  openActivities(player, ActivityStatus::IN_PROGRESS);
}
VISIT("ChangeWangchaoNameDialog") { DynastyCGMessage::CG_DYNASTY_CHANGE_SHORT_NAME_PANEL(); }
VISIT("TribeTrialWindow") { openIn(player, "tribeTrial", 0); }
VISIT("TribeTrialWindow.running") { openIn(player, "tribeTrial", 1); }
VISIT("TribeForeignWindow") { WindowManager::showWindow(DIPLOMACY_WITH_TRIBE, {.intro = "1"}); }
VISIT("CountryBuildingStartWindow") { CountrybuildingCGMessage::CG_COUNTRY_BUILDING_PANEL(Cities::HANZHONG); }
VISIT("CountryBuildingDonateWindow") { CountrybuildingCGMessage::CG_COUNTRY_BUILDING_DONATE_PANEL(); }
VISIT("BlocBattleDialog") {
  BlocCGMessage::CG_CREATE_BLOC();
  player.open();
}
VISIT("BlocAlertWindow") {
  player.tolerates("cannot be left");  // closes by itself
  player.open();
}
VISIT("CountryWarWindow") { openIn(player, "countryWar", 0); }
VISIT("CountryWarWindow.warlord") { openIn(player, "countryWar", 1); }
VISIT("CountryWarWindow.peace") { openIn(player, "countryWar", 2); }
VISIT("CountryWarRankBonusDialog") { CountrywarCGMessage::CG_COUNTRY_WAR_RANK_REWARD(); }
VISIT("CountryCopyWindow") { openIn(player, "countryRaid", 1); }
VISIT("CountryCopyWindow.over") { openIn(player, "countryRaid", 2); }
// The rewards come from a raid that is over, hence the same phase 2 as in CountryCopyWindow.over;
// the two visits differ in the view they open.
VISIT("CountryDistributeRewardWindow") { openIn(player, "countryRaid", 2); }
VISIT("AppListSp") { CountryraidCGMessage::CG_BOOTY_APPLY_LIST(0); }
VISIT("AndaoWindow") { openIn(player, "passage", 0); }
VISIT("AndaoWindow.open") { openIn(player, "passage", 1); }
VISIT("GuozhanDongyuanWindow") { player.open(); }
VISIT("GuozhanDongyuanWindow.peace") {
  player.open();
  player.wait(400);
  // session().send() plays the server's part, and the empty message stands for peace. The wait
  // before it lets the regular answer arrive first; otherwise that answer could come later and
  // replace the empty panel.
  player.session().send(MobilizetaskGCMessage::GC_MOBILIZE_TASK_PANEL, {});
}
// The same request leads to two windows, and the city decides which: WUXIAN gives this one, WUDU
// the FiefAssistWindow. The phase is set here before the request, so that the answer reflects it.
VISIT("FiefInfoWindow") {
  phaseSetters().at("fief")(player.session(), 0);
  FiefCGMessage::CG_FIEF_INFO(Cities::WUXIAN);
}
VISIT("FiefAssistWindow") { FiefCGMessage::CG_FIEF_INFO(Cities::WUDU); }
// The plain visit shows phase 3; preparation, winter and autumn are 0, 2 and 5.
// LiangCangWindow.bare sends the same 3 as its stage.
VISIT("LiangCangWindow") { openIn(player, "granary", 3); }
VISIT("LiangCangWindow.preparation") { openIn(player, "granary", 0); }
VISIT("LiangCangWindow.winter") { openIn(player, "granary", 2); }
VISIT("LiangCangWindow.autumn") { openIn(player, "granary", 5); }
VISIT("FangLiangWindow") { WindowManager::showWindow(RELEASE_OF_GRAIN, 64'000); }
VISIT("ShouLiangWindow") {
  // The room exceeds the output by 96'000, so this is a harvest that fits into the store as a
  // whole.
  WindowManager::showWindow(HARVEST_INTO_STORE, {.room = 136'000, .output = 40'000});
}
VISIT("GuoWangFangLiangWindow") {
  // Set by hand instead of through openIn(), because the king's panel is requested by its own
  // message rather than opened.
  phaseSetters().at("granary")(player.session(), 3);
  GranaryCGMessage::CG_GRANARY_KING_DISTRIBUTE_PANEL();
}
VISIT("ShiEnWindow") { openIn(player, "grace", 0); }
VISIT("ShiEnWindow.goal") { openIn(player, "grace", 2); }
// Both guard visits set the phase and then send the request for the panel. They differ in the
// phase alone, 0 here and 1 once the guard is ready.
VISIT("SummonGuardDialog") {
  phaseSetters().at("guards")(player.session(), 0);
  GuardCGMessage::CG_GUARD_PANEL();
}
VISIT("SummonGuardDialog.ready") {
  phaseSetters().at("guards")(player.session(), 1);
  GuardCGMessage::CG_GUARD_PANEL();
}
VISIT("CountryTransportWindow") { openIn(player, "transport", 0); }
VISIT("CountryTransportWindow.underWay") { openIn(player, "transport", 1); }
VISIT("TunTianWindow") { openIn(player, "colonies", 0); }
VISIT("TunTianWindow.raid") { openIn(player, "colonies", 3); }
VISIT("TunTianWindow.rest") { openIn(player, "colonies", 4); }

// These views are also shown without data.
VISIT("BlocWindow") { player.open(); }
VISIT("CountryPrizeWindow") { player.open(); }
VISIT("CountryNoticeWindow") { player.open(); }
VISIT("CountryWarRankWindow") { player.open(); }
VISIT("SlaveWindow") { player.open(); }
// The .none visits open the view as usual, wait for its regular data and then send a message
// without entries. The view thus has to clear what it already shows, which is more than starting
// out empty.
VISIT("BlocWindow.none") {
  player.open();
  player.wait(400);
  player.session().send(BlocGCMessage::GC_ALL_BLOC, {});
}
VISIT("CountryPrizeWindow.none") {
  player.open();
  player.wait(400);
  // Even without rewards the panel names a king, so his name and portrait are taken from the
  // session; the remaining fields keep their defaults.
  player.session().send(PrizeGCMessage::GC_KING_REWARDS, {.kingName = kingOf(player.session()).name,
                                                          .kingIcon = kingOf(player.session()).icon});
}
VISIT("CountryNoticeWindow.none") {
  player.open();
  player.wait(400);
  player.session().send(OfficialGCMessage::GC_COUNTRY_ANNOUNCEMENT, {});
}
VISIT("CountryTransportWindow.full") {
  player.open();
  player.wait(400);
  // The level and the mark that it is the top one are separate fields, so they are set together: a
  // change of the 5 does not move the mark.
  player.session().send(BagtransGCMessage::GC_BAG_TRANS_PANEL,
                        {.progLevel = 5, .progLevelTop = 1, .transStartAvailable = 1});
}
VISIT("CountryWarRankWindow.none") {
  player.open();
  player.wait(400);
  // State and remaining time are filled in while the ranking stays without entries, so the
  // countdown has something to show beside an empty list.
  player.session().send(CountrywarGCMessage::GC_COUNTRY_WAR_RANK, {.state = 1, .leftTime = 600});
}
VISIT("AndaoWindow.none") {
  player.open();
  player.wait(400);
  player.session().send(UndergroundpassageGCMessage::GC_UNDERGROUND_PASSAGE_MAIN_PANEL, {.countDown = 60});
}
VISIT("TunTianWindow.none") {
  player.open();
  player.wait(400);
  // The remaining time is a finished text, not a number. say() gets it in two languages, English
  // before the bar and Chinese after it.
  player.session().send(ColonyGCMessage::GC_COLONY_PANEL,
                        {.operateType = 6, .nextRoundLeftTime = say(player.session(), "3 h | 3小时")});
}
VISIT("SlaveWindow.none") {
  player.open();
  player.wait(400);
  player.session().send(SlaveGCMessage::GC_SLAVE_LIST, {});
}
VISIT("LiangCangWindow.bare") {
  player.open();
  player.wait(400);
  // Gives a stage, a countdown and the limit of 100, but no amounts, so the view has to cope with
  // a granary about which nothing else is told.
  player.session().send(GranaryGCMessage::GC_GRANARY_PANEL,
                        {.stage = 3, .countDown = 600, .maxSaveNum = 100});
}

}  // namespace realm
