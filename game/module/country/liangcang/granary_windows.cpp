/*
 * Shows the granary of a country through its stages, the dialogs that confirm releasing or
 * harvesting grain, and the window where grain handed out by the king is collected. The main
 * window asks for its panel, keeps the answer in panel_, writes the figures into the sections and
 * then shows the section that fits the stage. Its buttons read panel_ when clicked and either send
 * a message or open a dialog through an Opening that carries the amounts. The king's window is
 * opened by the server's message and asks for that panel again when a countdown ends.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/screen_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/country/liangcang/openings.h"
#include "game/net/message/granary.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ClockType;
using namespace GranaryCGMessage;
using namespace WindowType;
using namespace GranaryStage;

// How one stage looks. An empty countdown text hides the timer, as in the first and last entries
// of SEASONS.
struct Season {
  Words title;
  const char* picture = nullptr;
  Words countdown = {};
};
// Indexed by panel_.stage, so the order must follow the GranaryStage values from PREPARATION to
// AUTUMN. The length also sizes sections_, so one more entry here makes one more section.
constexpr Season SEASONS[] = {{"LiangCang.prepare", "lcPrepare"},
                              {"LiangCang.winter", "lcPrepare", "LiangCang.beginLeftTime"},
                              {"LiangCang.winter", "lcWinter", "LiangCang.occupyLeftTime"},
                              {"LiangCang.spring", "lcSpring", "LiangCang.sowLeftTime"},
                              {"LiangCang.summer", "lcSummer", "LiangCang.growLeftTime"},
                              {"LiangCang.autumn", "lcAutumn"}};

// The two dialogs are hidden along with the group because they are windows of their own and would
// outlast it. This is also what left_ runs when it ends.
void closeGranary() {
  for (i32 window : {WINDOW_FANG_LIANG, WINDOW_SHOU_LIANG, GROUP_LIANG_CANG})
    WindowManager::hideWindow(window);
}

class LiangCangWindow final : public TabWindow {
  void initialize() override {
    picture_ = addIcon({10, 10, 560, 384});
    title_ = addTitle({140, 20, 300, 44}, {});
    timer_ = addGroup({110, 346}, {.hidden = true});
    timer_->addPanel({0, 0, 360, 38}, Panel::Plate);
    timerLine_ = timer_->addRow({0, 6}, {.gap = 10});
    awaits_ = timerLine_->addLabel(NEXT);
    left_ = timerLine_->addCountdown(NEXT, CLOCK_LIANG_CANG, {.style = Looks::WARNING}, closeGranary);
    addPanel({580, 10, 350, 490}, Panel::Raised);
    addStore();
    addSections();
    addHelp({882, 16}, 87, "LiangCang.LC");
    asks(CG_GRANARY_PANEL, GC_GRANARY_PANEL, &LiangCangWindow::fill);
  }

  void addStore() {
    store_ = addGroup({10, 402}, {.hidden = true});
    store_->addPanel({0, 0, 560, 98}, Panel::Raised);
    store_->addImage({10, 13}, "lcPicture");
    store_->addLabel({92, 8, 280}, "LiangCang.granary", {.style = Looks::NAME});
    stock_ = store_->addBar({92, 40, 280, 24});
    store_->addLabel({92, 68, 280}, "LiangCang.king", {.style = Looks::HINT, .shrinks = true});
    // The amount is read from panel_ at the click, so the dialog names the stock of the latest
    // answer, not that of the time when the button was made.
    release_ = store_->addButton({382, 22}, "LiangCang.openGranary", [this] {
      WindowManager::showWindow(RELEASE_OF_GRAIN, panel_.savingFoodNum, Shown::OnTop);
    });
    full_ = addImage({54, 404}, "full", {.hidden = true});
  }

  void addSections() {
    // The sections lie on the same spot and start hidden; showSeason shows at most one. The loop
    // takes references because it stores the new groups in the array.
    for (Group*& section : sections_) section = addGroup({600, 70}, {.hidden = true});
    sections_[PREPARATION]->addIcon({0, 0, 310, 292}, ResourcePath::getHeroHalfImage(20054));
    sections_[PREPARATION]->addLabel({0, 306, 310}, "LiangCang.attention", {.style = Looks::SMALL});
    sections_[EARLY_WINTER]->addLabel({0, 0, 310}, "LiangCang.attention");

    occupation_ = sections_[WINTER]->addLabel({0, 0, 310});
    sections_[WINTER]->addButton({71, 330}, "LiangCang.goToOccupy", [] {
      ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
      closeGranary();
    });

    yield_ = sections_[SPRING]->addLabel({0, 0, 310});
    experience_ = sections_[SPRING]->addAmount({0, 80, 310}, {.caption = "LiangCang.perSowGet"});
    sown_ = sections_[SPRING]->addBar({0, 140, 310, 26});
    sowing_ = sections_[SPRING]->addGroup({71, 286});
    cost_ = sowing_->addAmount({0, 0, 168}, {.align = Align::Center});
    // One control with two actions: unlocked, it sows with a plain message; locked by the
    // cooldown, it offers the paid way. That purchase gets whileLocked() as its owner, so it is
    // tied to the lock and not to the window.
    sow_ = sowing_->put({0, 44}, make<PaidCooldown>(
                                     CooldownLook{"LiangCang.sow"}, [] { CG_GRANARY_SOW(); },
                                     [this] { buy(sow_->whileLocked(), ConsumeType::LIANG_CANG_BZ); }));
    // The silver price belongs to the plain sowing, so it is hidden while the lock is shown.
    sow_->lockShown.add(this, [this](bool isLocked) { cost_->setVisible(!isLocked); });

    growth_ = sections_[SUMMER]->addLabel({0, 0, 310});
    crop_ = sections_[AUTUMN]->addLabel({0, 0, 310});
    harvest_ = sections_[AUTUMN]->addButton({71, 330}, "LiangCang.harvest", &LiangCangWindow::harvest);
    nothing_ = addLabel({600, 200, 310}, {}, {.style = Looks::HINT, .align = Align::Center, .size = 22});
  }

  // A countdown left running could end later and call closeGranary on a granary opened anew.
  void onClose() override { left_->stop(); }

  // Takes each answer. The figures are written before the season is chosen, and the timer row is
  // centred last, once its texts are set.
  void fill(const Of<GC_GRANARY_PANEL>& panel) {
    // The copy is needed twice: the swap below must not touch the message, and the buttons use the
    // figures later. From here on, stage and countDown must be read from panel_, not from panel.
    panel_ = panel;
    // Servers may send them in either order.
    if (panel.stage > AUTUMN) std::swap(panel_.stage, panel_.countDown);
    // The bar and the "full" picture use the same two numbers: 500 of 500 shows the picture, 499
    // of 500 does not.
    stock_->show(panel.savingFoodNum, panel.maxSaveNum);
    full_->setVisible(panel.savingFoodNum == panel.maxSaveNum);
    release_->setVisible(panel.isKingOrFirstOfficial == 1);
    release_->setEnabled(panel.savingFoodNum != 0);
    showFields();
    // Guards the index into SEASONS. With a stage outside the range the title, picture and
    // sections stay as they were.
    if (panel_.stage >= PREPARATION && panel_.stage <= AUTUMN) showSeason();
    left_->start(panel_.countDown);
    // The row's width is needed at once, so the layout is brought up to date now, the two texts
    // before the row that holds them.
    for (engine::Control* part : std::initializer_list<engine::Control*>{awaits_, left_, timerLine_})
      part->validate();
    // Centres the row on the plate, which is 360 wide: a row of 200 goes to x = 80.
    timerLine_->setX((360 - timerLine_->width()) / 2);
    // An answer with 1 or less on the clock closes the granary again, whatever the stage, even
    // where no timer is shown.
    if (panel_.countDown <= 1) closeGranary();
  }

  void showSeason() {
    const Season& season = SEASONS[panel_.stage];
    title_->setText(tr(season.title));
    picture_->setSource(ResourcePath::getBackgrounds(season.picture));
    timer_->setVisible(!season.countdown.isEmpty());
    awaits_->setText(tr(season.countdown));
    store_->setVisible(panel_.stage != PREPARATION);
    // From SPRING on there may be nothing to show: no sowing was possible at all, or the sowing is
    // over and none was done. With canSowNum 10 and currencyValue 0, SPRING still shows its
    // section, while SUMMER shows the notice instead.
    const bool isBare =
        panel_.stage >= SPRING &&
        (panel_.canSowNum == 0 || (panel_.stage > SPRING && panel_.resources.currencyValue <= 0));
    // Counts the stages along with the sections, which works because the sections are stored at
    // the index of their stage. A bare stage hides them all and leaves the place to nothing_.
    for (i32 stage = 0; Group * section : sections_) section->setVisible(stage++ == panel_.stage && !isBare);
    nothing_->setVisible(isBare);
    // The last text is meant for AUTUMN. Earlier stages than SPRING get it too, but there isBare
    // is false and the label is hidden.
    nothing_->setText(panel_.stage == SPRING   ? tr("LiangCang.no1")
                      : panel_.stage == SUMMER ? tr("LiangCang.no2")
                                               : tr("LiangCang.no3"));
  }

  // Fills the sections whatever the stage is, so showSeason only has to switch their visibility.
  void showFields() {
    const GranaryResourceModelData& sowing = panel_.resources;
    // The cast keeps the fraction, so 25 seeds at 10 for each sowing give 2.5. A maximum of 0
    // gives 0 instead of a division by zero.
    const double sowings =
        panel_.granarySeedMax == 0 ? 0 : static_cast<double>(panel_.canSowNum) / panel_.granarySeedMax;
    occupation_->setText(tr("LiangCang.maxSow") + " " + std::to_string(sowing.maxValue) + "\n\n" +
                         tr("LiangCang.currentSow") + " " + numberToText(sowings) + "\n\n" +
                         tr("LiangCang.perOccupy", panel_.granarySeedMax));
    yield_->setText(tr("LiangCang.perSeed", panel_.outputRatio));
    experience_->show(CapitalType::EXP, panel_.exp);
    sown_->show(sowing.currencyValue, panel_.canSowNum);
    cost_->showCost(CapitalType::SILVER, sowing.valuePerTime);
    // When everything has been sown, the price and the button disappear together. This must come
    // before the start of sow_, which asks whether the group is visible.
    sowing_->setVisible(sowing.currencyValue != panel_.canSowNum);
    // Outside SPRING, or with nothing left to sow, the cooldown is started with 0 so that no lock
    // remains from an earlier answer.
    sow_->start(CLOCK_LIANG_CANG_BZ, panel_.stage == SPRING && sowing_->visible() ? sowing.countDown : 0,
                sowing.cdLimit);
    growth_->setText(tr("LiangCang.growing", panel_.outputCount) + "\n\n" + tr("LiangCang.attention2"));
    crop_->setText(tr("LiangCang.thisHarvest", panel_.outputCount) + "\n\n" + tr("LiangCang.attention2"));
    harvest_->setVisible(panel_.isKingOrFirstOfficial == 1);
    harvest_->setEnabled(!panel_.isCollected);
    harvest_->setLabel(panel_.isCollected ? tr("LiangCang.haveHarvest") : tr("LiangCang.harvest"));
  }

  // With no room the harvest is requested at once. Otherwise the dialog first tells the room and
  // the yield: a store for 1000 that holds 700 has room for 300.
  void harvest() {
    const i32 room = panel_.maxSaveNum - panel_.savingFoodNum;
    room == 0 ? CG_GRANARY_HARVEST()
              : WindowManager::showWindow(HARVEST_INTO_STORE, {room, panel_.outputCount}, Shown::OnTop);
  }

  // The last answer, with stage and countDown already put in order.
  Of<GC_GRANARY_PANEL> panel_;
  GIcon* picture_ = nullptr;
  GLabel *title_ = nullptr, *awaits_ = nullptr, *occupation_ = nullptr, *yield_ = nullptr, *growth_ = nullptr,
         *crop_ = nullptr, *nothing_ = nullptr;
  Group *timer_ = nullptr, *timerLine_ = nullptr, *store_ = nullptr, *sowing_ = nullptr;
  std::array<Group*, std::size(SEASONS)> sections_{};
  Countdown* left_ = nullptr;
  GProgressBar *stock_ = nullptr, *sown_ = nullptr;
  GButton *release_ = nullptr, *harvest_ = nullptr;
  GImage* full_ = nullptr;
  Amount *experience_ = nullptr, *cost_ = nullptr;
  PaidCooldown* sow_ = nullptr;
};

// Shared frame of the two confirmations. A subclass passes its message to addQuestion and writes
// the text into the returned label when the opening value arrives.
class GranaryQuestion : public DialogFlat {
 protected:
  GranaryQuestion() : DialogFlat({.title = "LiangCang.LC", .width = 400, .height = 300}) {}

  // A plain function pointer, so the action cannot capture anything; it has to be a message that
  // needs no data from the dialog.
  GLabel* addQuestion(void (*confirm)()) {
    addButton({36, 218, 150}, "LiangCang.define", [this, confirm] {
      confirm();
      close();
    });
    addButton({214, 218, 150}, "LiangCang.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    return addLabel({36, 80, 328}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
  }
};

class FangLiangWindow final : public GranaryQuestion {
  void initialize() override {
    GLabel* question = addQuestion([] { CG_GRANARY_DISTRIBUTE(); });
    takes(RELEASE_OF_GRAIN, [question](i32 grain) { question->setText(tr("LiangCang.attention1", grain)); });
  }
};

class ShouLiangWindow final : public GranaryQuestion {
  void initialize() override {
    GLabel* question = addQuestion([] { CG_GRANARY_HARVEST(); });
    takes(HARVEST_INTO_STORE, [question](const Harvest& harvest) {
      question->setText(tr("LiangCang.storageAttention", harvest.room, harvest.output));
    });
  }
};

// Grain that the king has distributed.
class GuoWangFangLiangWindow final : public DialogFlat {
 public:
  GuoWangFangLiangWindow()
      : DialogFlat({.title = "LiangCang.guowangfang",
                    .width = 500,
                    .height = 380,
                    .textures = "liangcang",
                    .textureID = GROUP_LIANG_CANG,
                    .releasesTextures = true}) {}

  // Runs for each message that opens or renews the window. Two rows exist, so further rewards are
  // not shown, and rows without a reward are hidden with their clock set to 0.
  void fill(const Of<GC_GRANARY_KING_DISTRIBUTE_PANEL>& told) {
    // Drops the delayed close of an earlier giveUp, which would otherwise hide the window that is
    // being filled now.
    secondClose_ = nullptr;
    // Also true for an empty list. One reward with time left is enough to keep the window: times
    // of 0 and 5 show both rows.
    if (std::ranges::none_of(told.rewards, [](const auto& release) { return release.leftTime > 0; }))
      return giveUp();
    for (std::size_t i = 0; i < rows_.size(); ++i) {
      const bool isThere = i < told.rewards.size();
      rows_[i].all->setVisible(isThere);
      rows_[i].left->start(isThere ? told.rewards[i].leftTime : 0);
      if (isThere) rows_[i].grain->show(CapitalType::FOOD, told.rewards[i].num);
    }
  }

 private:
  struct Row {
    Group* all = nullptr;
    Amount* grain = nullptr;
    Countdown* left = nullptr;
  };

  void initialize() override {
    addLabel({30, 72, 440}, "LiangCang.guowangAttention", {.style = Looks::SMALL, .align = Align::Center});
    rows_ = {addRelease(138, CLOCK_LIANG_SHI_LING_QU), addRelease(214, CLOCK_LIANG_SHI_LING_QU_)};
    addButton({166, 300}, "LiangCang.allReceive", [this] {
      CG_GRANARY_RECEIVE_FOOD();
      close();
    });
  }

  // Builds one row on a clock of its own, so that the two countdowns run apart. When one ends, the
  // panel is requested again, and fill decides from the answer whether the window stays.
  Row addRelease(float y, i32 clock) {
    Group* row = addGroup({40, y});
    row->addPanel({0, 0, 420, 70}, Panel::Card);
    return {row, row->addAmount({20, 11, 220}, {.style = Looks::AMOUNT, .icon = 48}),
            row->addCountdown({250, 22, 150}, clock, {.style = Looks::WARNING, .align = Align::Right},
                              [] { CG_GRANARY_KING_DISTRIBUTE_PANEL(); })};
  }

  void onClose() override {
    for (const Row& row : rows_) row.left->stop();
  }

  // Closes now and hides the window once more after 1000 ms, in case it is still open then. It
  // also tells the server and switches the guowangfangliang function off.
  void giveUp() {
    close();
    // The timer hangs on this object and not on the window, so fill can cancel it by letting the
    // object go.
    secondClose_ = make<Object>();
    setTimeout(secondClose_.get(), 1000, [] { WindowManager::hideWindow(WINDOW_GUO_WANG_LIANG); });
    CG_CLOSE_REWARD_PANEL();
    functions().set(functions().guowangfangliang, false, true);
  }

  std::array<Row, 2> rows_{};
  Ref<Object> secondClose_;  // owner of its timer
};

const ViewClass<LiangCangWindow> granaryWindow{WINDOW_LIANG_CANG};
const TabGroup liangCangGroup{GROUP_LIANG_CANG, {WINDOW_LIANG_CANG}, {.texture = "liangcang"}};
const ViewClass<FangLiangWindow> releaseWindow{WINDOW_FANG_LIANG};
const ViewClass<ShouLiangWindow> harvestWindow{WINDOW_SHOU_LIANG};
// Unlike the windows above, this one is opened by its message, which goes straight to fill.
const ViewClass<GuoWangFangLiangWindow> kingsWindow{
    WINDOW_GUO_WANG_LIANG, opensOn(GC_GRANARY_KING_DISTRIBUTE_PANEL, &GuoWangFangLiangWindow::fill)};

}  // namespace
}  // namespace game
