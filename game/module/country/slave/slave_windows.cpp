/*
 * Shows the camp of captives, where each is put to work and the camp is raised, and a second tab
 * with tasks for several captives at once. The camp window binds its labels and list to
 * prisonCamp(), so a change in that model redraws them without a request. The task window works
 * the other way: it asks for a list on opening and then hears single updates, matched to the cards
 * by id. The entry function at the end decides whether the player sees the camp, an offer to build
 * it or the way to the shop.
 */
#include "game/base/country_names.h"
#include "game/component/chosen_record.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/time_left.h"
#include "game/model/item_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/country/slave/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace SlaveCGMessage;

// campFormula is the template id of the item that the next step of the camp uses up in the bag's
// count; one piece is enough.
bool hasFormula() { return items().getItemNumberByTemplateIdAndBagId(prisonCamp().campFormula) > 0; }
void openShop() { WindowManager::showWindow(WindowType::WINDOW_COUPON); }

// One place in the camp, either with a captive or vacant. The details lie in a group so that both
// faces switch with one call.
struct SlaveItem final : RowOf<SlaveData> {
  enum State { STATE_NOWORK, STATE_WORKED, STATE_SQUEEZED };
  // STATE_SQUEEZED has no entry, since nothing can be done with the captive then.
  static constexpr StateLook ACTIONS[] = {{STATE_NOWORK, "Slave.work"}, {STATE_WORKED, "Slave.squeezed"}};

  GImage* ground = addPanel({0, 0, 903, 90}, Panel::Card);
  HeroIcon* head = put({8, 6}, make<HeroIcon>(78, 78));
  GLabel* vacant = addLabel({100, 32, 400}, "Slave.vacant", {.style = Looks::HINT});
  Group* details = addGroup({});
  GImage* flag = details->addImage({100, 20, 50, 50}, {});
  GLabel* lord = details->addLabel({160, 16, 190}, {}, {.shrinks = true});
  GLabel* post = details->addLabel({160, 48, 190}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* hero = details->addLabel({360, 30, 170}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* escape = details->addLabel({534, 32, 180}, {}, {.style = Looks::WARNING, .shrinks = true});
  StateButton* action = details->addStateButton({722, 18}, ACTIONS, [this] { withItem(&SlaveItem::work); });
  SlaveItem() { setSize(903, 90); }

  // A headIconID of 0 marks a vacant place, which is what the rows added by SlaveWindow are. The
  // return comes after both visibilities are set, because a row may have shown a captive before.
  void fill(const SlaveData& slave) override {
    head->setDataHero(slave);
    details->setVisible(slave.headIconID != 0);
    vacant->setVisible(slave.headIconID == 0);
    if (slave.headIconID == 0) return;
    flag->setTexture(texture(BattleType::getCountryIcon(slave.country)));
    lord->setText(slave.playerName);
    post->setText(slave.official);
    hero->setText(slave.heroName);
    for (GLabel* name : {lord, post, hero})
      name->setColor(ColorUtil::getColorByCountry(static_cast<u32>(slave.country)));
    // A missing "extra" entry counts as already squeezed, so no paid work is offered without a
    // clear false. With worked 1, extra false gives STATE_WORKED, and extra true or missing gives
    // STATE_SQUEEZED.
    const bool isSqueezed = !slave.extraInfo.json().has("extra") || slave.extraInfo["extra"].toBool();
    action->setState(slave.worked == 0                  ? STATE_NOWORK
                     : slave.worked == 1 && !isSqueezed ? STATE_WORKED
                                                        : STATE_SQUEEZED);
    followClock(this, SlaveModelLocator::escapeClockOf(slave), [this](const Text&) { showEscape(); });
  }

  // Called as the clock changes, when the row may have no item. Without time left the label is
  // hidden and the clock is not read.
  void showEscape() {
    if (!item()) return;
    const ClockKey clock = SlaveModelLocator::escapeClockOf(*item());
    escape->setVisible(hasTimeLeft(clock));
    if (!escape->visible()) return;
    // Cut to whole seconds: 90500 gives 90.
    const auto seconds = static_cast<i32>(TimerManager::getClock(clock)->leftTime() / 1000);
    escape->setText(tr("Slave.running") + ": " + std::to_string(seconds) + tr("AreaCity.areaCitySce"));
  }

  // The first work is a plain message; further work is a purchase. While the captive's escape
  // clock runs, the purchase belongs to that clock, so it does not outlast the captive; otherwise
  // it belongs to the row.
  void work(const SlaveData& slave) {
    if (action->state() == STATE_NOWORK) return CG_SLAVE_WORK(slave.id);
    const ClockKey escape = SlaveModelLocator::escapeClockOf(slave);
    // Each list of the captives ends the clocks that do not run.
    Owner* owner = hasTimeLeft(escape) ? TimerManager::getClock(escape)->whileRunning() : this;
    buy(owner, ConsumeType::SLAVE_EXTRA_WORK, {slave.id});
  }
};

class SlaveWindow final : public TabWindow {
  // The list is filled up to this many rows: 2 captives leave 3 vacant places, while 7 captives
  // give 7 rows.
  static constexpr std::size_t LEAST_ROWS = 5;

  void initialize() override {
    addImage({14, 2, 56, 56}, "slave_camp");
    GLabel* campLine = addLabel({78, 16, 190}, {}, {.style = Looks::HEADING, .shrinks = true});
    raise_ = addButton({274, 4}, "Slave.level", &SlaveWindow::raiseCamp, {.name = "slave_camp_up"});
    GLabel* catchLine =
        addLabel({452, 18, 420}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    slaves_ = addList<SlaveItem>({18, 62, 903, 381}, {.gap = 7, .selectable = false});
    GLabel* workLine = addLabel({24, 462, 244}, {}, {.style = Looks::HEADING, .shrinks = true});
    Group* raising = addGroup({274, 448});
    raising->addButton({}, "Slave.level", [this] { buy(whileOpen(), ConsumeType::SLAVE_LEVEL_WORK); },
                       {.name = "slave_work_up"});
    Amount* cost = raising->addAmount({180, 12, 200});
    addHelp({884, 10}, 137, "Slave.slaveLevel");

    // The colours are read when the level is told and are not bound themselves, so a change of
    // campColor alone does not repaint the line. The same holds for workColor below.
    prisonCamp().bind(prisonCamp().campLevel, this, [this, campLine](i32 level) {
      campLine->setText(tr("Slave.slaveName", level));
      campLine->setColor(prisonCamp().campColor);
      showFormula();
    });
    prisonCamp().bind(prisonCamp().workLevel, this, [=](i32 level) {
      workLine->setText(tr("Slave.workName", level));
      workLine->setColor(prisonCamp().workColor);
    });
    // A cost of 0 hides the button together with its price.
    prisonCamp().bind(prisonCamp().workCost, this, [=](i32 gold) {
      raising->setVisible(gold != 0);
      cost->show(CapitalType::GOLD, gold);
    });
    prisonCamp().bind(prisonCamp().catchDesc, catchLine, &GLabel::setText);
    prisonCamp().bind(prisonCamp().campFormula, this, &SlaveWindow::showFormula);
  }

  // The number of formulas in the bag is not bound, so the button is brought up to date on each
  // opening, for instance after a visit to the shop.
  void onOpen() override {
    showFormula();
    // Bound to whileOpen(), so a closed window does not rebuild its rows.
    prisonCamp().bind(prisonCamp().slaveList, whileOpen(), [this] {
      // A copy, because the vacant rows must not get into the model's own list.
      List<SlaveData> rows = prisonCamp().slaveList;
      rows.resize(std::max(rows.size(), LEAST_ROWS));
      slaves_->setItems(rows);
    });
  }

  // A campFormula of 0 hides the button. Otherwise its label tells what a click will do: raise the
  // camp, or buy the missing formula.
  void showFormula() {
    raise_->setVisible(prisonCamp().campFormula != 0);
    raise_->setLabel(hasFormula() ? tr("Slave.level") : tr("Slave.buyPaper"));
  }

  // Checks the bag again, since the label may be older than the click. Raising uses the same
  // message as building, and the question names the next level, so level 3 asks about 4.
  void raiseCamp() {
    if (!hasFormula()) return openShop();
    askPlayer(tr("Slave.buyPaperAlert", prisonCamp().campFormulaName, prisonCamp().campLevel + 1),
              {this, [] { CG_BUILD_SLAVE_CAMP(); }});
  }

  GButton* raise_ = nullptr;
  GList* slaves_ = nullptr;
};

// A task for several slaves together.
class OneKeySlaveItem final : public Group {
 public:
  // Builds the card hidden; contentData shows it, so places without a task stay empty.
  explicit OneKeySlaveItem(Parts* view) : Group(view) {
    addPanel({0, 0, 302, 242}, Panel::Card);
    name_ = addTitle({10, 8, 282, 40}, {});
    picture_ = addImage({24, 52, 96, 96}, {});
    reward_ = addItem({196, 60, 78, 78});
    needs_ = addLabel({10, 148, 282}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    cost_ = addAmount({12, 192, 104}, {.align = Align::Center});
    free_ = addLabel({8, 196, 112}, {}, {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    start_ = addButton({124, 180}, "Slave.work", [this] { start(); });
    done_ = addStamp({140, 182}, "Slave.finished");
    setVisible(false);
  }

  // A template because the list's works and the single update are different types with the same
  // fields. It may run many times on one card, so each part is set anew, including what is hidden.
  template <class Work>
  void contentData(const Work& work, const BonusInfoData& reward, i32 slaveCount) {
    setVisible(true);
    slaveId = work.slavesWorkTemplateId;
    start_->setName("slave_work" + std::to_string(slaveId));
    name_->setText(work.name);
    picture_->setTexture(texture(PictureFamily{"slave_work", "slave_work0"}[work.icon]));
    ColorUtil::showGray(picture_, !work.isUnlock);
    reward.bonusType == 0 ? reward_->clear() : reward_->show(Goods(reward));
    needs_->setText(work.isUnlock ? tr("Slave.needs", work.needSlaveCount)
                                  : tr("Slave.unlocksAt", work.unlockNeedSlaveLv));
    // The warning colour is for too few captives. A locked task keeps the caption colour, since
    // its line names the level that unlocks it.
    needs_->setColor(work.isUnlock && slaveCount < work.needSlaveCount ? Ink::WARNING : Ink::CAPTION);
    cost_->show(CapitalType::GOLD, work.costGold);
    const bool isFree = work.hasFreeWorkCount > 0;
    // Kept for start(), where 0 stands for a free turn.
    price_ = isFree ? 0 : work.costGold;
    cost_->setVisible(!work.finish && !isFree);
    free_->setText(tr("Slave.free", int{work.hasFreeWorkCount}));
    free_->setVisible(!work.finish && isFree);
    start_->setVisible(!work.finish);
    // Lifts the lock that start() set. It comes before setEnabled, which has the last word: a task
    // for 3 captives stays disabled with 2.
    unlock(*start_);
    start_->setEnabled(work.isUnlock && slaveCount >= work.needSlaveCount);
    done_->setVisible(work.finish);
  }

  // Finds the card for an update; -1 until the first contentData.
  i32 slaveId = -1;

 private:
  void start() {
    if (price_ == 0) lockAWhile({start_});  // until the work is told anew: the next time costs gold
    // The id is copied at the click, so a card refilled while the question is open does not change
    // which task is started.
    askIfGold(CapitalType::GOLD, price_, "common.spendGold",
              {this, [id = slaveId] { CG_COLLECTIVE_SLAVE_WORK(id); }});
  }

  i32 price_ = 0;
  GLabel *name_ = nullptr, *needs_ = nullptr, *free_ = nullptr;
  GImage* picture_ = nullptr;
  ItemIcon* reward_ = nullptr;
  Amount* cost_ = nullptr;
  GButton* start_ = nullptr;
  Group* done_ = nullptr;
};

class OneKeySlaveWindow final : public TabWindow {
  void initialize() override {
    for (std::size_t i = 0; i < cards_.size(); ++i)
      cards_[i] = put({10 + 309.f * (i % 3), 8 + 249.f * (i / 3)}, make<OneKeySlaveItem>(this));
    asks(CG_REQUEST_COLLECTIVE_SLAVE_LIST, GC_REQUEST_COLLECTIVE_SLAVE_LIST, [this](const auto& list) {
      // Works beyond the six cards are left out. If there are fewer bonuses than works, the rest
      // get a default bonus.
      for (std::size_t i = 0; i < std::min(cards_.size(), list.works.size()); ++i)
        cards_[i]->contentData(list.works[i], i < list.bonuses.size() ? list.bonuses[i] : BonusInfoData(),
                               list.slaveCount);
    });
    hears(GC_UPDATE_COLLECTIVE_SLAVE_WORK, [this](const auto& work) {
      // Replaces the content of the one card with the same id; an id that no card shows is
      // ignored.
      const auto card = std::ranges::find(cards_, work.slavesWorkTemplateId, &OneKeySlaveItem::slaveId);
      if (card != cards_.end()) (*card)->contentData(work, work.bonus, work.slaveCount);
    });
  }

  std::array<OneKeySlaveItem*, 6> cards_{};
};

const ViewClass<SlaveWindow> slaveWindow{WindowType::WINDOW_SLAVE};
const TabGroup slaveGroup{WindowType::GROUP_SLAVE,
                          {WindowType::WINDOW_SLAVE, WindowType::WINDOW_ONKET_SLAVE},
                          {.texture = "slave"}};
const ViewClass<OneKeySlaveWindow> oneKeySlaveWindow{WindowType::WINDOW_ONKET_SLAVE};

}  // namespace

// A level above 0 means that the camp stands. The questions belong to prisonCamp() because no
// window of this module need be open when they are asked.
void checkOpenSlaveWindow() {
  if (prisonCamp().campLevel > 0) return WindowManager::showWindow(WindowType::GROUP_SLAVE);
  if (hasFormula())
    askPlayer(tr("Slave.openSlave1"), {&prisonCamp(), [] { CG_BUILD_SLAVE_CAMP(); }});
  else
    askPlayer(tr("Slave.openSlave2"), {&prisonCamp(), [] { openShop(); }});
}

}  // namespace game
