/*
 * Builds the dialog of an ordinary city and its variants for dynasty maps and cross-team battles.
 * initialize() creates the lines, checks and buttons; onOpen() then fills them from the model's
 * current city and decides which of them show. Near its end it calls adapt(), in which a variant
 * overrides what the common steps have set, and after that it fits the height to what is left.
 * Taps mostly end in a request to the server or in another window. The answers about the two aims
 * are heard here and set the checks again.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/buff_clock.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_dialog.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/map/map_piece.h"
#include "game/module/world/notices/openings.h"
#include "game/net/message/autoassist.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/worldboss.h"
#include "game/service/battle_manager.h"
#include "game/service/world/hangup_mediator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BattleType;

// Looks up the fork on the way to the city by the player's country and the city's area. A player
// of COUNTRY_WU with a city in area 2 gets Wuxian (102) and Wuyang (70) to choose from, with the
// city itself as the goal. A pair that is not in the table, such as COUNTRY_SHU and area 2, gives
// nothing, and aimAssistant() then sends its request without asking for a way.
std::optional<Intersection> getIntersectionByAreaId(const CityData& city) {
  struct Crossing {
    i32 id;
    Words name;
  };
  // Each of these is the first choice in two rows of the table, so its id and name are kept in one
  // place.
  static constexpr Crossing XUCHANG{133, "InterSection.xuchang"}, WUXIAN{102, "InterSection.wuxian"},
      JIANGXIA{144, "InterSection.jiangxia"};
  static constexpr struct {
    i32 country, area;
    Crossing first, second;
  } FORKS[] = {
      {COUNTRY_SHU, 1, XUCHANG, {78, "InterSection.luoyang"}},
      {COUNTRY_WU, 1, XUCHANG, {177, "InterSection.langya"}},
      {COUNTRY_WEI, 2, WUXIAN, {41, "InterSection.tongguan"}},
      {COUNTRY_WU, 2, WUXIAN, {70, "InterSection.wuyang"}},
      {COUNTRY_WEI, 3, JIANGXIA, {189, "InterSection.guangling"}},
      {COUNTRY_SHU, 3, JIANGXIA, {149, "InterSection.guiyang"}},
  };
  for (const auto& [country, area, first, second] : FORKS)
    if (country == player().country && area == city.areaId)
      return Intersection{{{{first.id, tr(first.name)}, {second.id, tr(second.name)}}}, {city.id, city.name}};
  return {};
}

// One plate of the buffs that setBuffs() lays out in two columns. Two widths of 244 leave 8
// between them in a body of 496, and a step of 40 leaves 4 between plates that are 36 high.
struct CityInfoBuffItem final : Group {
  static constexpr float WIDTH = 244, STEP = 40;
  CityInfoBuffItem(const BuffInfoData& buff, const ClockKey& clock) {
    addPanel({0, 0, WIDTH, 36}, Panel::Plate);
    addImage({4, 4, 28, 28}, {})->setTexture(effectSign(*this, buff.icon));
    addLabel({38, 5, 124}, buff.name, {.style = Looks::SMALL, .shrinks = true});
    addCountdown({WIDTH - 88, 6, 82}, clock,
                 {.hidesAtEnd = true, .style = Looks::GOOD, .align = Align::Right, .size = 18});
  }
};

class CityInfoDialog : public CityDialog {
 public:
  CityInfoDialog() : CityDialog(437) {}

 protected:
  // onOpen() and the variants use the members set here without a null check, so a line that a map
  // does not need is hidden later and not left out here.
  void initialize() final {
    cityBuff_ = facts_->addPair({.width = FACTS_WIDTH}, "World.expInfo");
    production_ = addProduction();
    level_ = facts_->addPair(NEXT, "CrossJiudingWar.cityLevel");

    name_ = addNote(Looks::TITLE);
    // The first is for a city away from home, the second for a cross-world map and its opening
    // time, the third for the recruiting cities; see showDescriptions().
    for (GLabel*& line : descriptions_) line = addNote();
    addTroops();
    addStrategies();
    worldBoss_ = addNote(Looks::WARNING);
    worldBoss_->setIsHTML(true);
    ruins_ = body_->addColumn(NEXT, {.gap = 4});
    ruins_->addLabel({.width = BODY_WIDTH}, "World.rainIntro", {.style = Looks::HINT});
    rebuilding_ = ruins_->addPair(NEXT, "World.rainRebuild");
    rebuilding_->setIcon(texture("zm_kuang_time"), SimpleLabel::IconSide::Left, 28);
    levelTip_ = body_->addLabel({.width = BODY_WIDTH}, "CrossJiudingWar.levelupTip", {.style = Looks::HINT});
    aims_ = body_->addRow(NEXT, {.gap = 24});
    assistAim_ = aims_->addCheck(NEXT, "autoAssist.aim");
    assistAim_->addEventListener(TRIGGERED, this, &CityInfoDialog::aimAssistant);
    offlineAim_ = aims_->addCheck(NEXT, "Offline.aim");
    offlineAim_->addEventListener(TRIGGERED, this, &CityInfoDialog::aimOffline);

    // mayEnter() comes first, so a barred city opens no panel. The offer is worked out anew at the
    // tap, because the model may have changed since onOpen() chose the caption.
    hangup_ = buttons_->addButton(BUTTON, "Hangup.attrack", [] {
      if (mayEnter())
        HangupMediator::current().openHangupBeginPanel(checkHangup(map()) != HangupOffer::Defence);
    });
    build_ = buttons_->addButton(BUTTON, "CB.countrybuilding",
                                 [] { CountrybuildingCGMessage::CG_COUNTRY_BUILDING_PANEL(city().cityID); });
    donate_ = buttons_->addButton(BUTTON, "CB.juanzeng",
                                  [] { CountrybuildingCGMessage::CG_COUNTRY_BUILDING_DONATE_PANEL(); });
    levelUp_ = buttons_->addButton(BUTTON, "CrossJiudingWar.cityBtn", [] {
      CrossjiudingCGMessage::CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL(city().cityID);
    });

    // The city is noted in the battle model before the window shows, so it is in place by the time
    // that window is built.
    farArmy_ = buttons_->addButton(BUTTON, "World.farArmy", [] {
      battle().countryBattleCityID = city().cityID;
      WindowManager::showWindow(WindowType::WINDOW_FAR_ARMY_INFO);
    });

    // An answer about another city than the current one is ignored, as the player may have moved
    // on since asking. The model is set along with the check, because aimAssistant() and
    // checkAutoAssist() read the value back from there.
    hears(AUTOASSIST_CITY_CHECK, [this](i32 cityId, i32 isGoal) {
      if (cityId == city().cityID) assistAim_->setSelected(map().isAutoAssistAim = isGoal != 0);
    });
    hears(GC_AUTO_OFFLINE_ATTACK_CITY_RESULT, [this](const auto& result) {
      if (result.cityId == city().cityID) offlineAim_->setSelected(result.flag != 0);
    });
  }

  // The order counts at the end. adapt() has to follow the common steps, since setBuffs() and
  // showWorldBoss() would show again what a variant hides. fitToBody() comes last, when it is
  // settled which lines are visible.
  void onOpen() final {
    const WorldModel& model = map();
    for (SimpleLabel* line : {output_, cityBuff_}) line->setVisible(isAtHome());
    if (model.isCrossWorld) showTerrain(model.terrain > TERRAIN_FOREST ? TERRAIN_CITY : model.terrain);
    showCityBuff();
    showDescriptions();
    // A city of COUNTRY_DONGZHUO counts as fighting as soon as dzAttackCountry names an attacker,
    // even while its own flag is 0. troopsOfCity() takes the attacker's row from the same field.
    showTroops(city().fighting > 0 ||
               (city().country == COUNTRY_DONGZHUO && WorldModelLocator::getInstance().dzAttackCountry > 0));
    setBuffs();
    resetRainState();
    showWorldBoss();
    checkAutoAssist();
    showJiuding();

    // One offer decides both whether the button shows and what it says, so the two cannot
    // disagree.
    const HangupOffer offer = checkHangup(model);
    hangup_->setVisible(offer != HangupOffer::None);
    hangup_->setLabel(offer == HangupOffer::Defence ? tr("Hangup.defance") : tr("Hangup.attrack"));
    farArmy_->setVisible(model.kind() == MapKind::CrossWorld && city().fighting > 0);
    build_->setVisible(model.countryBuildingPermitCity == city().cityID);
    donate_->setVisible(model.countryBuildingDonatePermitCity == city().cityID);
    adapt();
    // The least height is 300 on a cross-world map; elsewhere it is 460 with the hang-up button
    // and 445 without it. The button's visibility must therefore be settled before this line.
    fitToBody(model.isCrossWorld ? LEAST_HEIGHT : hangup_->visible() ? HEIGHT_WITH_HANGUP : 445);
  }

  virtual void adapt() {}  // to another map, after all else
  // These lines are shown by onOpen() and showWorldBoss(), so a call before those has no lasting
  // effect. adapt() is late enough.
  void hideHomeLines() {
    for (SimpleLabel* line : {output_, cityBuff_, strategy_}) line->setVisible(false);
  }

  GLabel* name_ = nullptr;
  std::array<GLabel*, 3> descriptions_{};
  Group* buffs_ = nullptr;

 private:
  void addStrategies() {
    strategy_ = body_->addPair(NEXT, "World.strategyInfo");
    strategy_->setName("city_strategies");
    strategy_->setIcon(texture("sj_limits"), SimpleLabel::IconSide::Right, 30);
    whenTapped(strategy_, this,
               [] { WindowManager::showWindow(LIMITS_OF_CITY, city().cityID, Shown::OnTop); });
    buffs_ = body_->addGroup(NEXT);
  }

  // Shows the first buff whose visible is exactly 2 and which may be shown for this city. Those
  // below 2 go to setBuffs(), and one above 2 appears in neither place.
  void showCityBuff() {
    const auto buff = std::ranges::find_if(city().buffs, [](const BuffInfoData& buff) {
      return buff.visible == OF_THE_CITY && BattleManager::checkBuffCanShow(&buff, city());
    });
    const bool hasOne = buff != city().buffs.end();
    // The buff is read only when one was found, as the end of the list must not be dereferenced.
    // Without one an empty picture takes the icon away again, which may be left from the city
    // shown before.
    cityBuff_->setIcon(hasOne ? PictureSource(effectSign(*this, buff->icon)) : PictureSource(),
                       SimpleLabel::IconSide::Left, 28);
    cityBuff_->setText(hasOne ? buff->desc : tr("pub.Wu"));
  }

  void showDescriptions() {
    const WorldModel& model = map();
    showNote(descriptions_[0], isAtHome() ? Text() : model.description1);
    showNote(descriptions_[1], model.isCrossWorld ? model.description2 : Text());
    // The clock's callback takes over the line that was just set. While the opening time runs and
    // the precondition is not met, it shows description2 with the time left; otherwise it empties
    // the line. Both are read from the model at each call, so a precondition that is met meanwhile
    // clears the note.
    if (model.isCrossWorld && model.currentCityData.precondition)
      followClock(whileOpen(), OPENING_CLOCK, [this](const Text& left) {
        const bool waits = hasTimeLeft(OPENING_CLOCK) && !map().precondition;
        showNote(descriptions_[1], waits ? tr(map().description2, left) : Text());
      });

    // Emptied first, because the countdown below starts only for the recruiting cities on a
    // cross-world map. Otherwise the line could keep the text of another city.
    showNote(descriptions_[2], {});
    const bool recruits = std::ranges::count(RECRUITING_CITIES, city().cityID) > 0;
    if (recruits && model.isCrossWorld && !model.isCrossCountry && !model.isCrossWorldFarArmy)
      countDown(whileOpen(), ClockType::CLOCK_TRIBEFOREIGN, model.description3,
                [this](const Text& left) { showNote(descriptions_[2], tr("World.mubingLingCity", left)); });
  }

  // Builds the plates anew for the current city, so none of the previous city remain.
  void setBuffs() {
    buffs_->removeChildren(true);
    int count = 0;
    for (const BuffInfoData& buff : city().buffs) {
      if (buff.visible >= OF_THE_CITY || !BattleManager::checkBuffCanShow(&buff, city())) continue;
      // Counts the plates laid so far and not the buffs looked at, so a skipped buff leaves no
      // hole. The third plate (count 2) stands at x 0, y 40, the fourth (count 3) at x 252, y 40.
      const Rect at{count % 2 ? BODY_WIDTH - CityInfoBuffItem::WIDTH : 0,
                    (count / 2) * CityInfoBuffItem::STEP};
      buffs_->put(at, make<CityInfoBuffItem>(buff, buffClock(map().kind(), city().cityID, buff.buffTmplId)));
      ++count;
    }
    buffs_->setVisible(count > 0);
    // The line stands as a bare heading when plates follow it, and says itself that there are none
    // when they don't.
    strategy_->setText(count > 0 ? Text() : tr("pub.Wu"));
  }

  // A city shows as ruined when the model says so and its clock still has time left. The clock
  // belongs to the city, so its key is made from the city's id, and it is followed only if the
  // group shows.
  void resetRainState() {
    const ClockKey clock = map().ruinClock(city().cityID);
    ruins_->setVisible(map().getRainStateById(city().cityID) && hasTimeLeft(clock));
    if (ruins_->visible())
      followClock(whileOpen(), clock, [this](const Text& left) { rebuilding_->setText(left); });
  }

  // The line of strategies gives way once this is the boss's main city and the boss's time runs.
  // The note needs one thing more: the city must also stand in worldBossArr.
  void showWorldBoss() {
    WorldModel& model = map();
    const bool countsDown = isAtHome() && model.worldBossTimeNum > 0 &&
                            model.worldBossState < BossOnMap::GONE &&
                            model.worldBossMainCity == city().cityID;
    strategy_->setVisible(isAtHome() && !countsDown);
    showNote(worldBoss_, {});
    if (!countsDown || std::ranges::count(model.worldBossArr, city().cityID) == 0) return;
    // The state is read again at each call, so the wording changes with it while the dialog stays
    // open: battleTime while the boss is still to come, levelTime after that. At 0 seconds the
    // note is emptied.
    model.bind(model.worldBossTimeNum, whileOpen(), [this](i32 seconds) {
      const Text left = BattleManager::getTimeString(seconds);
      showNote(worldBoss_, seconds <= 0                               ? Text()
                           : map().worldBossState == BossOnMap::COMES ? tr("WorldBoss.battleTime", left)
                                                                      : tr("WorldBoss.levelTime", left));
    });
  }

  void checkAutoAssist() {
    const WorldModel& model = map();
    assistAim_->setVisible(model.isShowAutoAssistAim);
    assistAim_->setSelected(model.isAutoAssistAim);
    offlineAim_->setVisible(model.isShowOfflineAim);
    offlineAim_->setSelected(model.isOfflineAimSelect);
    // The row overrules the two checks inside it: in a locked city neither is seen, even if its
    // own flag is set.
    aims_->setVisible(city().unlocked != 0 && (model.isShowAutoAssistAim || model.isShowOfflineAim));
  }

  // Level, tip and upgrade belong to the player's own city in the war, but each has its own limit.
  // An own city at level 0 shows the tip but no level, and the upgrade also needs construct to be
  // at least 1.
  void showJiuding() {
    showProduction(production_);
    const bool isOwn = player().inCrossJiuDing && city().country == player().country;
    level_->setVisible(isOwn && map().level > 0);
    level_->setText(std::to_string(map().level));
    levelTip_->setVisible(isOwn);
    levelUp_->setVisible(isOwn && map().construct >= 1);
  }

  // Gathering is held to the same bar as hanging up, before the common action of the base class
  // runs.
  void gather() override {
    if (mayEnter()) CityDialog::gather();
  }

  void aimAssistant() {
    if (assistant().isAutoAssistOpened) {
      TipManager::bubble(tr("autoAssist.cannotChangeTip"));
      // The tap has already changed the check, so it is set back to what the model holds.
      return assistAim_->setSelected(map().isAutoAssistAim);
    }
    const std::optional<Intersection> fork = getIntersectionByAreaId(map().currentCityData);
    // The way is asked for only when the aim is being set and the road forks. The window then
    // takes over and no request goes out from here. Taking the aim away needs no way and is sent
    // at once.
    if (assistAim_->isSelected() && fork) return WindowManager::showWindow(WAY_TO_CITY, *fork, Shown::OnTop);
    AutoassistCGMessage::CG_AUTO_ATTACK_CITY(city().cityID, assistAim_->isSelected());
  }

  // The way there begins at the capital. Whether there is another one, the server knows.
  void aimOffline() {
    const WorldMediator& mediator = WorldMediator::current();
    const WorldCityInfoData* capital = mediator.getMyCapital();
    // A player without a capital still sends the request, with an empty path.
    AutoofflineCGMessage::CG_AUTO_OFFLINE_ATTACK_CITY(
        city().cityID, offlineAim_->isSelected(),
        capital ? mediator.getOfflinePath(capital->cityID, city().cityID, true) : CityPath());
  }

  static constexpr i8 OF_THE_CITY = 2;  // a buff that is no stratagem
  static constexpr i32 RECRUITING_CITIES[] = {9, 14};
  static constexpr char OPENING_CLOCK[] = "preconditionTime";

  SimpleLabel *cityBuff_ = nullptr, *production_ = nullptr, *level_ = nullptr, *strategy_ = nullptr,
              *rebuilding_ = nullptr;
  GLabel *worldBoss_ = nullptr, *levelTip_ = nullptr;
  Group *ruins_ = nullptr, *aims_ = nullptr;
  GCheck *assistAim_ = nullptr, *offlineAim_ = nullptr;
  GButton *hangup_ = nullptr, *build_ = nullptr, *donate_ = nullptr, *levelUp_ = nullptr, *farArmy_ = nullptr;
};

// The variant for a city of a dynasty map. It shows description2 even where showDescriptions() has
// left that line empty, since that method fills it on cross-world maps only.
class DynastyCityInfoDialog : public CityInfoDialog {
 protected:
  void adapt() override {
    hideHomeLines();
    showNote(descriptions_[1], map().description2);
  }
};

// The city that a dynasty map is fought for, as dialogOfCity() tells it from the others. Its title
// becomes description1, and its plates are hidden although setBuffs() has built them.
class DynastyTargetCityInfo final : public DynastyCityInfoDialog {
  void adapt() override {
    DynastyCityInfoDialog::adapt();
    showNote(name_, map().description1);
    buffs_->setVisible(false);
  }
};

class CrossTeamBattleCityInfoDialog final : public CityInfoDialog {
  void adapt() override { hideHomeLines(); }
};

// dialogOfCity() returns the window types registered here, so a new variant needs an entry in both
// places.
const ViewClass<CityInfoDialog> cityInfoDialog{WindowType::WINDOW_CITY_INFO};
const ViewClass<DynastyCityInfoDialog> dynastyCityInfoDialog{WindowType::WINDOW_DYNASTY_CITY_INFO};
const ViewClass<DynastyTargetCityInfo> dynastyTargetCityInfo{WindowType::WINDOW_DYNASTY_TARGET};
const ViewClass<CrossTeamBattleCityInfoDialog> crossTeamBattleCityInfoDialog{
    WindowType::WINDOW_CROSSTEAMBATTLE_CITY_INFO};

}  // namespace
}  // namespace game
