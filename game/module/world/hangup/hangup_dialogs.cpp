/*
 * Lets the player start an automatic hangup with chosen heroes and shows the server's reports on
 * it. Both dialogs share a frame and work on a HangupMediator, the driver of one map. Each report
 * is queued with its driver, and showNext opens the report window for the front one unless a
 * battle or another report shows. The window takes its entry in onOpen, waits for the map's
 * configs, then fills itself from the report and the driver. Closing it gives the turn to the next
 * report or else leads to the driver's map.
 */
#include <deque>

#include "game/base/timer_manager.h"
#include "game/component/help_button.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/map_piece.h"
#include "game/net/message/autoassist.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {

using Status = Of<ApplicationCMD::GC_AUTO_HANGUP_PANEL_INFO>;

// The local flag falls at once, without waiting for the server to confirm the message.
void dismissAssistant() {
  assistant().set(assistant().isAutoAssistOpened, false);
  AutoassistCGMessage::CG_AUTO_ASSIST_ATTACK(0);
}

// An army on the road, a line about its goal, its heroes, and whether they may spend gold.
class HangupFrame : public DialogFlat {
 protected:
  explicit HangupFrame(i32 height)
      : DialogFlat({.width = 580,
                    .height = height,
                    .textures = "world",
                    .textureID = MapPiece::TEXTURES,
                    .releasesTextures = true}) {}

  void buildFrame() override {
    DialogFlat::buildFrame();
    addImage({20, 58}, "hangup_scene");
    subtitle_ =
        addLabel({36, 68, 508}, {}, {.style = Looks::OVER_SCENE, .align = Align::Right, .html = true});
    heroes_ = put({40, 176}, make<GHerosSelector>("hero_fighting", nullptr, true, 500));
    // Measured from the bottom: a height of 432 gives y 308 and 476 gives 352, each 52 above the
    // row of buttons.
    gold_ = addCheck({40, static_cast<float>(m_height) - 124}, "Hangup.gold");
    // Both help buttons lie at the same place, and showMode leaves just one of them visible.
    attackHelp_ = addHelp({8, 4}, ATTACK_HELP, "Hangup.attrack", Align::Left);
    defenceHelp_ = addHelp({8, 4}, DEFENCE_HELP, "Hangup.defance", Align::Left);
  }

  void showMode(bool isAttack) {
    setTitle(isAttack ? tr("Hangup.attrack") : tr("Hangup.defance"));
    attackHelp_->setVisible(isAttack);
    defenceHelp_->setVisible(!isAttack);
  }

  static constexpr i32 ATTACK_HELP = 2, DEFENCE_HELP = 3;
  GLabel* subtitle_ = nullptr;
  GHerosSelector* heroes_ = nullptr;
  GCheck* gold_ = nullptr;
  HelpButton *attackHelp_ = nullptr, *defenceHelp_ = nullptr;
};

class HangupBeginDialog final : public HangupFrame {
 public:
  HangupBeginDialog() : HangupFrame(432) {}

 private:
  void initialize() override {
    // The choice goes to the driver with each change, so start doesn't read the check, and onOpen
    // restores it from there.
    gold_->addEventListener(TRIGGERED, this,
                            [this] { HangupMediator::current().canUseGoldRecruit = gold_->isSelected(); });
    addButton({206, 360}, "Hangup.start", &HangupBeginDialog::start);
  }

  void onOpen() override {
    const HangupMediator& driver = HangupMediator::current();
    showMode(driver.isAttrack);
    subtitle_->setText(driver.isAttrack ? tr("Hangup.chooseHeroAtk", driver.cityData.name)
                                        : tr("Hangup.chooseHeroDef", driver.cityData.name));
    heroes_->updateList();
    heroes_->selectAll();
    gold_->setSelected(driver.canUseGoldRecruit);
  }

  void start() {
    HangupMediator& driver = HangupMediator::current();
    const List<UserHeroData*> selected = heroes_->selectedItems();
    // The selector gives bare pointers while startHangup gets references, so a copy of the
    // player's list is cut down to the heroes whose address was selected. This also keeps the
    // player's order.
    List<Ref<UserHeroData>> heroes = player().heros;
    std::erase_if(
        heroes, [&](const Ref<UserHeroData>& hero) { return std::ranges::count(selected, hero.get()) == 0; });
    // Both refusals come before anything is stopped, so a hangup that runs goes on and the dialog
    // stays open for another choice.
    if (heroes.empty()) return TipManager::bubble(tr("Battle.notSelectHero"));
    if (driver.isCityAtCopyActivity())
      return TipManager::bubble(tr("CountryCopy.cannotBlood"), this, {.size = 24});

    // Whatever ran before is ended first. An assistant that is at work outside the cross world is
    // dismissed with its own message; in all other cases stopHangup is called, even if nothing
    // runs.
    if (driver.model.isInHangup && assistant().isAutoAssistOpened && !driver.model.isCrossWorld)
      dismissAssistant();
    else
      driver.stopHangup();
    driver.startHangup(heroes);
    close();
  }
};

// Reports wait for their turn while another one or a battle shows.
struct HangupReports final : SessionModel<HangupReports> {
  // Filled at the back as reports arrive and emptied at the front by HangupDialog::onOpen. The
  // mediators aren't owned and must outlive their entries.
  std::deque<std::pair<HangupMediator*, Status>> waiting;
  // Only asks for the window and leaves the entry in the queue, so it may be called at any time
  // and more than once.
  void showNext() const {
    if (!waiting.empty() && ScreenManager::currentScreen() != ScreenType::BATTLE_SCREEN &&
        !WindowManager::isActiving(WindowType::WINDOW_HANGUP))
      WindowManager::showWindow(WindowType::WINDOW_HANGUP);
  }
};

// Holds one report at a time. The status is copied as the window opens, but driver_ stays null
// until the configs are there, which is why catchUp, allowGold and stop check it first.
class HangupDialog final : public HangupFrame {
 public:
  HangupDialog() : HangupFrame(476) {}

 private:
  void initialize() override {
    time_ = addRow({430, 124}, {.gap = 6});
    time_->addImage({0, 0, 28, 28}, "zm_kuang_time");
    left_ = time_->addLabel(NEXT, {}, {.style = Looks::OVER_SCENE});
    // Shares its place with the subtitle; showStatus makes exactly one of the two visible.
    assistantTip_ =
        addLabel({36, 68, 508}, {}, {.style = Looks::OVER_SCENE, .align = Align::Right, .html = true});
    // The list shows who was sent, so the selection must not change here.
    heroes_->setTouchable(false);
    addPanel({30, 304, 520, 40}, Panel::Plate);
    kills_ = addLabel({46, 310, 240}, {}, {.style = Looks::CAPTION, .html = true});
    experience_ = addLabel({296, 310, 240}, {}, {.style = Looks::CAPTION, .html = true});
    gold_->addEventListener(TRIGGERED, this, &HangupDialog::allowGold);
    stop_ = addButton({106, 404}, "Hangup.stop", &HangupDialog::stop);
    close_ = leadsOut(addButton({306, 404}, "Hangup.close", CLOSES, {.style = Looks::SECOND_BUTTON}));
    hears(ApplicationCMD::GC_HANGUP_STATE, &HangupDialog::catchUp);
  }

  void onOpen() override {
    auto& waiting = HangupReports::instance().waiting;
    // A driver that is already set means that a report shows, and a second opening must not take
    // another one from the queue.
    if (driver_ || waiting.empty()) return;
    HangupMediator* driver = waiting.front().first;
    status_ = waiting.front().second;
    // Only after both halves were copied, since this destroys the entry.
    waiting.pop_front();
    // At home, nobody may have opened the map yet, which knows the goal.
    driver->model.loadConfigs(whileOpen(), [this, driver] {
      driver_ = driver;
      showStatus(status_);
    });
  }

  // A server may report first and only then say that the battle has begun.
  void catchUp() {
    // A hidden stop button marks a report that was drawn as stopped. Once it is redrawn as running
    // the button is visible, so further state messages do nothing. A report without seconds left
    // stays as it is.
    if (driver_ && driver_->model.isInHangup && !stop_->visible() && status_.leftSec > 0) showStatus(status_);
  }

  // Writes the goal and the mode into the driver first, because the texts and the start further
  // down read them from there.
  void showStatus(const Status& status) {
    const CityData* goal = driver_->model.getCityDataByID(status.goalCityId);
    // An unknown goal becomes an empty city, so that no stale name from an earlier report remains.
    driver_->cityData = goal ? *goal : CityData();
    driver_->isAttrack = status.hangUptype == HangupType::ATTACK;
    isAssistant_ = status.isAutoAssist != 0;
    const bool isRunning = driver_->model.isInHangup;

    // Must come before the task line, which takes the mode's name from title().
    showMode(driver_->isAttrack);
    const Text task =
        tr("Hangup.auto") + title() + " " + ColorUtil::addHtmlColor("#00ff00", driver_->cityData.name);
    subtitle_->setText(isRunning ? task : task + " (" + tr("Hangup.stoped") + ")");
    showHeroes(status.heroIds);
    kills_->setText(tr("Hangup.kill") + ColorUtil::addHtmlColor(Ink::VALUE, status.killCount));
    experience_->setText(tr("Hangup.exp") + ColorUtil::addHtmlColor(Ink::VALUE, std::to_string(status.exp)));
    // The assistant keeps a gold choice of its own, apart from the driver's.
    gold_->setSelected(isAssistant_ ? assistant().choice().isUseGoldRescuit : driver_->canUseGoldRecruit);
    gold_->setVisible(isRunning);
    stop_->setVisible(isRunning);
    close_->setLabel(isRunning ? tr("Hangup.close") : tr("card.btnClose"));
    // Without the stop button at 106, the close button moves from 306 to 206, halfway between the
    // two places.
    close_->setX(isRunning ? 306 : 206);

    time_->setVisible(!isAssistant_);
    // The tip replaces the task line in one case, an assistant's hangup that no longer runs.
    subtitle_->setVisible(isRunning || !isAssistant_);
    assistantTip_->setVisible(!subtitle_->visible());
    // An assistant's report ends here: its time row is hidden, so it follows no clock, and the
    // driver isn't started from the report.
    if (isAssistant_) return showAssistant(status.extraInfo["assistTime"].toInt());
    if (isRunning) driver_->doStartHangup(status.leftSec, driver_->isAttrack);
    // Asks the model afresh, because isRunning dates from before doStartHangup.
    if (driver_->model.isInHangup) driver_->applyState(HangupState::RUNNING);
    followClock(whileOpen(), driver_->clockName, [this](const Text& left) { left_->setText(left); });
  }

  // Keeps the player's order, not the report's. An ID that matches none of the player's heroes is
  // passed over.
  void showHeroes(const List<i32>& heroIds) {
    List<Ref<UserHeroData>> heroes = player().heros;
    std::erase_if(heroes, [&](const Ref<UserHeroData>& hero) {
      return std::ranges::count(heroIds, hero->heroID) == 0;
    });
    heroes_->listHeros->setItems(heroes);
    heroes_->selectAll();
  }

  // Replaces the title and hides the help that showMode has just set. The time drops seconds from
  // one minute on: 45 stays 45 seconds, 300 gives 5 minutes, and 7500 gives 2 hours and 7500 %
  // 3600 / 60 = 5 minutes.
  void showAssistant(i32 seconds) {
    setTitle(tr("autoAssist.panelTitle"));
    attackHelp_->setVisible(false);
    defenceHelp_->setVisible(false);
    Text total = seconds < 60 ? tr("autoAssist.totalSecond", seconds)
                              : tr("autoAssist.totalMinute", seconds % 3600 / 60);
    if (seconds >= 3600) total = tr("autoAssist.totalHour", seconds / 3600) + total;
    assistantTip_->setText(tr("autoAssist.panelTip", total));
  }

  // With an assistant the choice goes to both places, its own settings and the driver.
  void allowGold() {
    if (isAssistant_) assistant().choice().isUseGoldRescuit = gold_->isSelected();
    if (driver_) driver_->canUseGoldRecruit = gold_->isSelected();
  }

  // Without a driver nothing has been shown yet, so it just closes. If the hangup has ended by
  // itself since the button was drawn, the driver's hangup panel opens instead.
  void stop() {
    if (!driver_) return close();
    if (isAssistant_) dismissAssistant();
    if (isAssistant_ || driver_->model.isInHangup)
      driver_->stopHangup();
    else
      driver_->openHangupPanel();
    close();
  }

  // Later, so that a lost connection or a change of screens, which closes all windows, goes first.
  void onClose() override {
    // Cleared at once, because onOpen refuses a new report while a driver is set. The callback
    // carries its own copies of the driver and the screen.
    const HangupMediator* driver = std::exchange(driver_, nullptr);
    setTimeout(whileLoggedIn(), 0, [driver, screen = ScreenManager::currentScreen()] {
      if (!HangupReports::instance().waiting.empty()) return HangupReports::instance().showNext();
      // The map's screen opens only if no report waits, the screen is still the one of the
      // closing, and that is neither the login nor a battle.
      if (driver && screen == ScreenManager::currentScreen() && screen != ScreenType::QUICK_LOGIN_SCREEN &&
          screen != ScreenType::BATTLE_SCREEN)
        ScreenManager::setCurrentScreen(driver->model.traits().screen);
    });
  }

  Group* time_ = nullptr;
  GLabel *left_ = nullptr, *assistantTip_ = nullptr, *kills_ = nullptr, *experience_ = nullptr;
  GButton *stop_ = nullptr, *close_ = nullptr;
  Status status_;                     // the report that shows
  HangupMediator* driver_ = nullptr;  // of its map
  bool isAssistant_ = false;
};

// Queued before showNext is asked, so a report that finds nothing in its way opens at once and
// later ones line up behind it.
const AlwaysHears reports{ApplicationCMD::GC_AUTO_HANGUP_PANEL_INFO, [](const auto& status) {
                            HangupMediator& driver = HangupMediator::toldBy(status.cross, status.extraInfo,
                                                                            status.isAutoAssist != 0);
                            HangupReports::instance().waiting.emplace_back(&driver, status);
                            HangupReports::instance().showNext();
                          }};
// Reports still queued stay there during a battle, since showNext refuses on that screen, and are
// taken up on the next screen that is entered.
const AlwaysHears screens{ApplicationCMD::SCREEN_ENTER, [](i32 screen) {
                            if (screen == ScreenType::BATTLE_SCREEN)
                              WindowManager::hideWindow(WindowType::WINDOW_HANGUP);
                            else
                              HangupReports::instance().showNext();
                          }};

const ViewClass<HangupBeginDialog> hangupBeginDialog{WindowType::WINDOW_HANGUP_BEGIN};
const ViewClass<HangupDialog> hangupDialog{WindowType::WINDOW_HANGUP};

}  // namespace
}  // namespace game
