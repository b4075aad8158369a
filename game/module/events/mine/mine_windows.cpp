// The mine event: workers dig out one mine after another. When all are empty, the player gets a chest.
#include "game/component/bonus.h"
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/net/message/mining.h"

namespace game {
namespace {

using namespace MiningCGMessage;
using namespace MiningGCMessage;

constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};
// Carries the chest's rewards from the open button in MineTabWindow to MineRewardDialog. The
// window passes giftArr when it shows the dialog, and the dialog receives the list through
// takes().
constexpr Opening<List<BonusInfoData>> CHEST_OF_MINE{WindowType::WINDOW_MINE_REWARD_ACTIVITY};

// The number of workers, and the price of another worker.
class MineTopLeft final : public Group {
 public:
  explicit MineTopLeft(Parts* view) : Group(view) {
    setTouchable(false);
    addPanel({0, 0, 300, 76}, Panel::Plate);
    addImage({12, 6, 30, 30}, "mineWoker");
    workers_ = addPair({50, 8}, "Mine.workerNum");
    price_ = addAmount({12, 40, 280}, {.caption = "Mine.workerPrice"});
  }
  void upDateNum(i32 workerNum) { workers_->setText(std::to_string(workerNum)); }
  void upDatePrice(i32 workerPrize) { price_->show(CapitalType::GOLD, workerPrize); }

 private:
  SimpleLabel* workers_ = nullptr;
  Amount* price_ = nullptr;
};

struct MineCell final : RowOf<MineInfoData> {
  static constexpr float WIDTH = 200, HEIGHT = 190;
  MineCell() {
    addImage({0, 6}, "mine_pit");
    ore = addImage({46, 44}, "mine_ore");
    left =
        addLabel({10, 152, 180}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    setSize(WIDTH, HEIGHT);
    addChoiceGlow();
  }
  void fill(const MineInfoData& mine) override {
    // Zero and negative counts both mean an empty mine. Only the ore disappears then; the pit
    // stays visible.
    const bool isEmpty = mine.canMineTimes <= 0;
    ore->setVisible(!isEmpty);
    left->setText(isEmpty ? tr("Mine.empty") : tr("Mine.times", mine.canMineTimes));
  }
  GImage* ore = nullptr;
  GLabel* left = nullptr;
};

// The selected mine, with the button that starts digging.
class MineOpeater final : public Group {
 public:
  static constexpr float WIDTH = 280;

  explicit MineOpeater(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 484}, Panel::Raised);
    addImage({65, 70}, "mine_cart");
    // Holds what depends on a mine's details. It stays hidden until upDateCell gets a record, so
    // labels without a text are not seen.
    details_ = addGroup({}, {.hidden = true});
    name_ = details_->addTitle({10, 10, WIDTH - 20, 44}, {});
    details_->addLabel({14, 214, WIDTH - 28}, "Mine.yield",
                       {.style = Looks::CAPTION, .align = Align::Center});
    yield_ = details_->addAmount({14, 240, WIDTH - 28}, {.align = Align::Center});
    gained_ = details_->addBar({20, 290, WIDTH - 40, 26});
    needed_ = details_->addLabel({14, 336, WIDTH - 28}, {}, CENTRED);
    // Added to the panel itself and not to details_, so a mine can be dug before its details have
    // arrived. MineTabWindow::dig handles that case.
    full_ = addButton({40, 396, 200, 60}, "Mine.dig", [this] { digs(); });
  }
  void upDateCell(const MineDetailInfoData* mine) {  // null: not known yet
    details_->setVisible(mine);
    // Only a known mine with a positive limit can block digging. With maxBonus 100 the button
    // works at haveGain 99 and is disabled at 100; with maxBonus 0 it stays enabled.
    full_->setEnabled(!mine || mine->maxBonus <= 0 || mine->haveGain < mine->maxBonus);
    if (!mine) return;
    name_->setText(mine->name);
    yield_->show(mine->perBonusType, mine->perBonusNum);
    gained_->show(mine->haveGain, mine->maxBonus);
    needed_->setText(tr("Mine.needs", mine->needWorkerNum));
  }
  // Changes only the visibility. Whether the button is enabled remains the decision of upDateCell.
  void visibleFullBtn(bool visible) { full_->setVisible(visible); }  // hidden while the help box covers it
  Signal<> digs;

 private:
  Group* details_ = nullptr;
  GLabel *name_ = nullptr, *needed_ = nullptr;
  Amount* yield_ = nullptr;
  GProgressBar* gained_ = nullptr;
  GButton* full_ = nullptr;
};

// The chest at the end, closed or opened.
class MineGift final : public Group {
 public:
  // Both chest pictures share one place, as do the button and the stamp. The constructor does not
  // choose between them, so setStats must run before the chest is shown, as it does in showChest.
  explicit MineGift(Parts* view) : Group(view) {
    closed_ = addImage({290, 110}, "mine_chest");
    opened_ = addImage({290, 110}, "mine_chestOpen");
    addPanel({170, 388, 600, 56}, Panel::Plate);
    text_ = addLabel({190, 402, 560}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    open_ = addButton({370, 462, 200, 60}, "Mine.open", [this] { opens(); });
    taken_ = addStamp({406, 462}, "kit.claimed");
  }
  void setStats(i32 giftStats) {
    // Every status other than TAKEN is shown as a closed chest with the open button.
    const bool isTaken = giftStats == MineChestState::TAKEN;
    closed_->setVisible(!isTaken);
    opened_->setVisible(isTaken);
    open_->setVisible(!isTaken);
    taken_->setVisible(isTaken);
    text_->setText(isTaken ? tr("Mine.taken") : tr("Mine.found"));
  }
  Signal<> opens;

 private:
  GImage *closed_ = nullptr, *opened_ = nullptr;
  GLabel* text_ = nullptr;
  GButton* open_ = nullptr;
  Group* taken_ = nullptr;
};

// Two server messages fill this window: showMines shows the mines, showChest the final chest, and
// showBox switches between the two groups. Selecting a mine requests its details, which showDetail
// stores in details_. dig() then compares them with the number of workers and asks the player
// before workers have to be hired.
class MineTabWindow final : public TabWindow {
 public:
  MineTabWindow() : TabWindow({.textures = "mine", .textureID = "mine"}) {}

  void showMines(const Of<GC_MINING_PANEL>& panel) {
    if (!isInTime(panel.countdown)) return;
    workerPrize = panel.workerPrize;
    mineInfos = panel.mineInfos;
    details_ = panel.mineDetailInfo;
    // Keeps the player's selection across panels while that mine is still listed. After onClose
    // has set chosen_ to 0, the server's default is taken, unless a listed mine has the id 0.
    if (std::ranges::count(mineInfos, chosen_, &MineInfoData::id) == 0) chosen_ = panel.defaultMine;
    showWorkers(panel.workerNum);
    workers_->upDatePrice(workerPrize);
    field_->setItems(mineInfos);
    const auto place = std::ranges::find(mineInfos, chosen_, &MineInfoData::id);
    // The index is the place in the server's list: with ids 4, 7, 9 and chosen_ 7 it is 1. It is
    // -1 if the list does not contain chosen_. Should this raise CHANGE, choose() ignores it
    // because the id is already chosen_.
    field_->setSelectedIndex(place == mineInfos.end() ? -1 : static_cast<int>(place - mineInfos.begin()));
    const auto* mine = detailOf(chosen_);
    operation_->upDateCell(mine);
    // The panel may lack details for the selected mine, so they are requested here and arrive in
    // showDetail. An id of 0 means that nothing is selected.
    if (!mine && chosen_ != 0) CG_MINING_DETAIL(chosen_);
    showBox(false);
  }

  void showChest(const Of<GC_MINING_BOX_PANEL>& panel) {
    // Must be read before isInTime, which may start the countdown. Afterwards a first panel could
    // not be told from a later one.
    const bool wasOpen = left_->secondsLeft() > 0;
    if (!isInTime(panel.countdown)) return;
    giftArr = panel.bonuses;
    gift_->setStats(panel.status);
    showBox(true);
    // Only a chest reported as taken while the countdown was already running is announced. Opening
    // the window on a chest taken earlier shows the stamp without bubbles.
    if (!wasOpen || panel.status != MineChestState::TAKEN) return;
    WindowManager::hideWindow(WindowType::WINDOW_MINE_REWARD_ACTIVITY);
    for (const BonusInfoData& reward : giftArr) {
      const Text name = reward.extraInfo["name"].toText();
      // A name sent with the reward takes precedence over the name of its type. A reward named
      // "Ore" with the value 50 gives "Ore +50".
      TipManager::bubble((name.empty() ? CapitalType::getName(reward.bonusType) : name) + " +" +
                             std::to_string(reward.bonusValue),
                         nullptr, {.color = Ink::GOOD});
    }
  }

 private:
  void initialize() override {
    addImage({2, 0}, "mineBG");
    addPanel({14, 8, 230, 42}, Panel::Plate);
    addImage({22, 13, 32, 32}, "zm_kuang_time");
    left_ = addCountdown({60, 17, 180}, "mineC", {.style = Looks::WARNING}, &MineTabWindow::endTime);
    addTitle({270, 6, 400, 46}, "Mine.title");
    // The parent of all that belongs to the mines. The chest is put on the window itself, so that
    // showBox can hide one side without the other.
    mines_ = addGroup({});
    workers_ = mines_->put({14, 58}, make<MineTopLeft>(this));
    auto* tip = mines_->addGroup({324, 58});
    tip->addPanel({0, 0, 306, 76}, Panel::Plate);
    tip->addImage({6, 6, 64, 64}, "mine_gift");
    tip->addLabel({76, 10, 222, 60}, "Mine.giftTip", {.style = Looks::SMALL});
    field_ = mines_->addList<MineCell>({14, 146, 620, 392}, {.kind = ListLayout::Kind::TiledRows, .gap = 6});
    field_->addEventListener(CHANGE, this, &MineTabWindow::choose);
    operation_ = mines_->put({644, 58}, make<MineOpeater>(this));
    operation_->digs.add(this, &MineTabWindow::dig);
    gift_ = put({}, make<MineGift>(this));
    // giftArr is read when the button is pressed, so the dialog gets the rewards of the latest
    // chest panel. Nothing is claimed yet; the dialog's own button sends that request.
    gift_->opens.add(this, [this] { WindowManager::showWindow(CHEST_OF_MINE, giftArr, Shown::OnTop); });
    put({886, 8}, make<HelpButton>(30, tr("Mine.help"), Align::Right,
                                   [this](bool isOpen) { operation_->visibleFullBtn(!isOpen); }));
    hears(GC_MINING_DETAIL, &MineTabWindow::showDetail);
    // Updates only the count. dig() reads workerNum at the next press, so the number of missing
    // workers follows without new details.
    hears(GC_MINING_WORKER_UPDATE,
          [this](const Of<GC_MINING_WORKER_UPDATE>& update) { showWorkers(update.workerNum); });
  }
  void onClose() override {
    left_->stop();
    // The window may close while the help box is open, which would leave the button hidden at the
    // next opening.
    operation_->visibleFullBtn(true);
    chosen_ = 0;
  }

  // The countdown starts with the first panel and is not changed by later panels.
  bool isInTime(i32 countDown) {
    if (left_->secondsLeft() > 0) return true;
    left_->start(countDown);
    // A first panel without time left closes the event at once. The false result makes showMines
    // and showChest stop before they fill anything.
    if (countDown <= 0) endTime();
    return countDown > 0;
  }
  // Hides the whole tab group and not just this window.
  void endTime() { WindowManager::hideWindow(WindowType::GROUP_MINE_ACTIVITY); }
  void showBox(bool isBox) {
    mines_->setVisible(!isBox);
    gift_->setVisible(isBox);
  }
  void showWorkers(i32 count) {
    workerNum = count;
    workers_->upDateNum(count);
  }

  // The pointer leads into details_ and is valid only until that list changes. showMines replaces
  // the list and showDetail erases and appends, so use the result at once and do not store it.
  const MineDetailInfoData* detailOf(i32 mine) const {
    const auto held = std::ranges::find(details_, mine, &MineDetailInfoData::mineId);
    return held == details_.end() ? nullptr : &*held;
  }
  void choose() {
    const auto* chosen = field_->chosen<MineInfoData>();
    // Selecting the same mine again sends no request.
    if (!chosen || chosen->id == chosen_) return;
    chosen_ = chosen->id;
    const auto* mine = detailOf(chosen_);
    operation_->upDateCell(mine);
    if (!mine) mine_.choose(chosen_, {operation_});  // its details tell how many workers are missing
    // Sent even if details are held: those are shown at once and then refreshed by the reply.
    CG_MINING_DETAIL(chosen_);
  }
  void showDetail(const Of<GC_MINING_DETAIL>& reply) {
    if (reply.mineDetailInfo.empty()) return;
    MineDetailInfoData mine = reply.mineDetailInfo.front();
    // A reply without an id is taken to be about the selected mine. The record is a copy so that
    // the id can be filled in.
    if (mine.mineId == 0) mine.mineId = chosen_;
    mine_.turnTo(mine.mineId, {});
    // Removing the old record first leaves one record for this mine. detailOf returns the first
    // match and would otherwise keep finding the outdated one.
    std::erase_if(details_, [&](const auto& old) { return old.mineId == mine.mineId; });
    details_.push_back(mine);
    // A late reply for a mine that is no longer selected is stored but not shown. Passing the
    // address of a local is fine because upDateCell keeps no pointer.
    if (mine.mineId == chosen_) operation_->upDateCell(&mine);
  }

  void dig() {
    if (chosen_ == 0) return;
    const auto* mine = detailOf(chosen_);
    // Copies the id, so a confirmed order digs the mine the question was about, even if the
    // selection has changed since.
    const auto order = [id = chosen_] { CG_MINING_GET(id); };
    // Without details the number of missing workers is unknown, so the question names only the
    // price of one. If workers cost nothing, the code goes on with missing = 0 and orders at once.
    if (!mine && workerPrize > 0) return askPlayer(tr("Mine.hireAny", workerPrize), {whileOpen(), order});
    const i32 missing = mine ? mine->needWorkerNum - workerNum : 0;
    if (missing <= 0) return order();
    // With 5 workers needed, 3 present and a price of 20, the question names 2 workers and 40
    // gold. These figures serve only the question; the request carries just the mine's id.
    askPlayer(tr("Mine.hire", missing, missing * workerPrize), {whileOpen(), order});
  }

  i32 workerNum = 0, workerPrize = 0;
  i32 chosen_ = 0;  // id of the selected mine
  ChosenRecord mine_;
  List<MineInfoData> mineInfos;
  // The details sent with the latest panel, plus those from replies since then. A listed mine may
  // have no record here.
  List<MineDetailInfoData> details_;
  List<BonusInfoData> giftArr;
  Countdown* left_ = nullptr;
  Group* mines_ = nullptr;
  MineTopLeft* workers_ = nullptr;
  GList* field_ = nullptr;
  MineOpeater* operation_ = nullptr;
  MineGift* gift_ = nullptr;
};

struct MineItemRender final : RowOf<BonusInfoData> {
  static constexpr float WIDTH = 150;
  MineItemRender() { setSize(WIDTH, 165); }
  // This initializer runs before the constructor's body, so the child exists when the size is set.
  BonusitemLarge* reward = put({20, 0}, make<BonusitemLarge>());
  void fill(const BonusInfoData& entry) override { reward->fill(entry); }
};

// Shows the chest's rewards and lets the player claim them. The button only sends the request and
// does not close the dialog; MineTabWindow::showChest closes it when the server reports the chest
// as taken.
class MineRewardDialog final : public Dialog {
 public:
  MineRewardDialog() : Dialog({.title = "Mine.giftTitle", .width = 534, .height = 328}) {}

 private:
  void initialize() override {
    rewards_ = addList<MineItemRender>(
        {36, 66, 462, 170},
        {.kind = ListLayout::Kind::Horizontal, .gap = 8, .fixed = true, .selectable = false});
    rewards_->setTouchable(false);
    rewards_->editItemLayout().horizontalAlign = Align::Center;
    addButton({183, 256}, "Mine.get", [] { CG_MINING_BOX_GET(); });
    takes(CHEST_OF_MINE, [this](const List<BonusInfoData>& rewards) { rewards_->setItems(rewards); });
  }
  GList* rewards_ = nullptr;
};

// Either message can open the window, depending on whether mines are left or the chest has been
// reached.
const ViewClass<MineTabWindow> mineTabWindow{WindowType::WINDOW_MINE_ACTIVITY,
                                             opensOn(GC_MINING_PANEL, &MineTabWindow::showMines),
                                             opensOn(GC_MINING_BOX_PANEL, &MineTabWindow::showChest)};
const TabGroup mineActivityGroup{WindowType::GROUP_MINE_ACTIVITY,
                                 {WindowType::WINDOW_MINE_ACTIVITY},
                                 {.texture = "mine", .textureID = "mine"}};
const ViewClass<MineRewardDialog> mineRewardDialog{WindowType::WINDOW_MINE_REWARD_ACTIVITY};

}  // namespace
}  // namespace game
