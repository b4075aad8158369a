// The dialogs of a mystery stage: its rewards, the start of its battle, and the results of sweeps.
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/module/campaigns/zhanhunMystery/openings.h"

namespace game {
namespace {

using namespace FightsoulmysteryCGMessage;
using namespace FightsoulmysteryGCMessage;

// The number of sweeps requested at once and also the number of rows that show them, so the two
// always agree.
constexpr i32 SWEEPS = 5;

DialogOptions mystery(i32 width, i32 height) {
  return {.width = width,
          .height = height,
          .textures = "fsmystery",
          .textureID = WindowType::WINDOW_FIGHTSOUL_MYSTERY};
}

// The guaranteed rewards of a sweep, beside the possible ones.
class SweepRewards final : public Group {
 public:
  SweepRewards() {
    constexpr LabelLook TITLE{.style = Looks::CAPTION, .align = Align::Center};
    addLabel({0, 0, COLUMN}, "FightSoulMystery.mustbonus", TITLE);
    addLabel({SECOND, 0, COLUMN}, "FightSoulMystery.randombonus", TITLE);
  }
  void show(const CustomsPassMsgInfoData& stage) {
    certain_->setItems(stage.mopUpBonusInfos);
    possible_->setItems(stage.mopUpRandomBonusInfos);
  }

 private:
  static constexpr float COLUMN = 240, SECOND = 260;
  // These initializers run before the constructor's body, so both lists are added ahead of their
  // captions.
  GList* certain_ = addRewards({0, 32, COLUMN, 76}, Align::Center);
  GList* possible_ = addRewards({SECOND, 32, COLUMN, 76}, Align::Center);
};

// Offers the battle for a stage. The sweep rewards are shown under a lock, and there is no button
// for sweeping here.
class FightSoulMysteryChallengeDialog final : public DialogFlat {
 public:
  FightSoulMysteryChallengeDialog() : DialogFlat(mystery(564, 500)) {}

 private:
  void initialize() override {
    addHeading({20, 60, 524}, "FightSoulMystery.popularbonus");
    first_ = addRewards({20, 96, 524, 78}, Align::Center);
    addHeading({20, 184, 524}, "FightSoulMystery.wipeBonus");
    sweep_ = put({32, 222}, make<SweepRewards>());
    // Added after the rewards so that it covers them. It takes no touches, so the rewards beneath
    // can still be touched.
    addImage({20, 218, 524, 116}, "wipelock", {.touchable = false});
    addLabel({20, 344, 524}, "FightSoulMystery.openwipeIntro",
             {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    addLabel({20, 374, 524}, "FightSoulMystery.tipcost",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addButton({198, 420}, "FightSoulMystery.chanllage", [this] {
      // chosen_ is read after this call, so closing must neither clear it nor destroy the dialog.
      close();
      CG_FIGHT_SOUL_MYSTERY_BATTLE_INFO(chosen_.layer, chosen_.stage.customsPassId);
    });
    takes(MYSTERY_CHALLENGE, [this](const MysteryStage& stage) {
      // Kept because the button needs the layer and the stage id later, when it is clicked.
      chosen_ = stage;
      setTitle(stage.stage.customsPassName);
      first_->setItems(stage.stage.firstBonusInfos);
      sweep_->show(stage.stage);
    });
  }

  MysteryStage chosen_;
  GList* first_ = nullptr;
  SweepRewards* sweep_ = nullptr;
};

// Offers one or five sweeps of the stage handed over with MYSTERY_SWEEP. It stays open after a
// click and is hidden when a result dialog closes.
class FightSoulMysteryWipeDialog final : public DialogFlat {
 public:
  FightSoulMysteryWipeDialog() : DialogFlat(mystery(564, 350)) {}

 private:
  void initialize() override {
    addHeading({20, 60, 524}, "FightSoulMystery.wipebonusTitle");
    rewards_ = put({32, 98}, make<SweepRewards>());
    addLabel({20, 226, 524}, "FightSoulMystery.wipetipcost",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // Opens nothing by itself: the reply opens the dialog for a single result.
    addButton({84, 270}, "FightSoulMystery.wipetimes1", [this] { sweep(1); });
    addButton({312, 270}, "FightSoulMystery.wipetimes5", [this] {
      // The report is opened at once, without waiting for a reply. It shows the waiting rows, and
      // while it is open the dialog for a single result does not open.
      sweep(SWEEPS);
      WindowManager::showWindow(WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5, Shown::OnTop);
    });
    takes(MYSTERY_SWEEP, [this](const MysteryStage& stage) {
      chosen_ = stage;
      setTitle(stage.stage.customsPassName);
      rewards_->show(stage.stage);
    });
  }

  void sweep(i32 times) { CG_FIGHT_SOUL_MYSTERY_MOP_UP(chosen_.layer, chosen_.stage.customsPassId, times); }

  MysteryStage chosen_;
  SweepRewards* rewards_ = nullptr;
};

bool hasFailed(const Of<GC_FIGHT_SOUL_MYSTERY_MOP_UP>& sweep) {
  // Both conditions are needed: a reply with result 0 that still brings rewards counts as
  // completed.
  return sweep.result == 0 && sweep.bonusInfos.empty();
}

// A sweep: waiting, running, completed with rewards, or failed.
class WipeResultItemRender final : public Group {
 public:
  // The four states lie at the same place and start hidden. Nothing but the background and an
  // empty number is visible until expect() or show() selects one.
  WipeResultItemRender() {
    addImage({0, 18, 130, 44}, "wipetimebg");
    number_ = addLabel({4, 28, 122}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    waits_ = addState("waitwipebg", "FightSoulMystery.waits");
    runs_ = addState("wippingbg", "FightSoulMystery.runs");
    failed_ = addState("bagfulltipbg", {});
    failure_ = failed_->addLabel({20, 26, WIDTH - 40}, {},
                                 {.style = Looks::WARNING, .align = Align::Center, .shrinks = true});
    done_ = addState("overwipebg", {});
    rewards_ = done_->addRewards({30, 5, WIDTH - 60, 70}, Align::Center);
  }

  // For a sweep without a reply yet. Only the next one due is shown as running.
  void expect(i32 number, bool isNext) {
    number_->setText(tr("FightSoulMystery.wipetimes", number));
    showState(isNext ? runs_ : waits_);
  }

  // Fills the texts and rewards of both outcomes, then shows the one that applies, so nothing from
  // an earlier sweep remains in the row.
  void show(i32 number, const Of<GC_FIGHT_SOUL_MYSTERY_MOP_UP>& sweep) {
    number_->setText(tr("FightSoulMystery.wipetimes", number));
    failure_->setText(sweep.resultFailDetail);
    rewards_->setItems(sweep.bonusInfos);
    showState(hasFailed(sweep) ? failed_ : done_);
    // Plays only for a completed sweep, at (410, 40), the middle of the 820 by 80 background.
    if (!hasFailed(sweep))
      EffectManager::instance().playEffect(done_, WIDTH / 2, 40, "goldshine", "L",
                                           {.mastplay = true, .instance = std::to_string(number)});
  }

 private:
  static constexpr i32 WIDTH = 820;

  Group* addState(const char* ground, Words says) {
    Group* state = addGroup({140, 0}, {.hidden = true});
    state->addImage({0, 0, WIDTH, 80}, ground);
    // States without a fixed text pass an empty one and get no label, since the constructor adds
    // their own content.
    if (!says.isEmpty())
      state->addLabel({0, 26, WIDTH}, says, {.style = Looks::LARGE, .align = Align::Center});
    return state;
  }
  void showState(Group* shown) {
    // Shows the given group and hides the other three, so a row is never in two states.
    for (Group* state : {waits_, runs_, failed_, done_}) state->setVisible(state == shown);
  }

  GLabel *number_ = nullptr, *failure_ = nullptr;
  Group *waits_ = nullptr, *runs_ = nullptr, *failed_ = nullptr, *done_ = nullptr;
  GList* rewards_ = nullptr;
};

// A dialog whose background is an image and its mirrored copy.
class SweepReport : public DialogFlat {
 protected:
  SweepReport(i32 width, i32 height, const char* picture, i32 rows, float firstRow)
      : DialogFlat(mystery(width, height)), picture_(picture), count_(rows), firstRow_(firstRow) {
    closesOutside = true;
  }

  void initialize() override {
    const auto width = static_cast<float>(m_width), height = static_cast<float>(m_height);
    background->setVisible(false);
    banner->setVisible(false);
    // The left half is one unit wider, so that no gap shows at the seam. At a width of 1046 it
    // covers 0 to 524 and the mirrored half 523 to 1046.
    addImage({0, 0, width / 2 + 1, height}, picture_);
    // With a scale of -1 the image extends to the left of its x, so it is placed at the right
    // edge.
    addImage({width, 0, width / 2, height}, picture_)->setScaleX(-1);
    // The title is older than the two images and would lie behind them, so it is moved to the top
    // once they are added.
    setChildIndex(titleLabel, numChildren() - 1);
    titleLabel->setY(16);
    // A row is 960 wide, 140 for the number and 820 for the state, and is centred. Rows are 85
    // apart, so five from 66 end at 66 + 340 + 80 = 486, within the height of 497.
    for (i32 i = 0; i < count_; ++i)
      rows_.push_back(put({(width - 960) / 2, firstRow_ + 85.f * i}, make<WipeResultItemRender>()));
  }
  // Also hides the dialog the sweep was started from, so closing the report leads back past it.
  void onClose() override { WindowManager::hideWindow(WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE); }

  void showTitle(const Of<GC_FIGHT_SOUL_MYSTERY_MOP_UP>& sweep) {
    setTitle(tr("FightSoulMystery.wipeLevel", sweep.customsPassId));
  }
  WipeResultItemRender* rowOf(i32 number) {  // null if there is no such row
    return number >= 1 && number <= count_ ? rows_[number - 1] : nullptr;
  }

 private:
  // Only the pointer is stored, so the text must outlive the dialog, as the literals passed by the
  // subclasses do.
  const char* const picture_;
  const i32 count_;
  const float firstRow_;
  List<WipeResultItemRender*> rows_;
};

class WipeOnceResultDialog final : public SweepReport {
 public:
  WipeOnceResultDialog() : SweepReport(1046, 329, "wipeoncebg", 1, 130) {}
  void fill(const Of<GC_FIGHT_SOUL_MYSTERY_MOP_UP>& sweep) {
    showTitle(sweep);
    // There is a single row, so a further reply overwrites the one before.
    rowOf(1)->show(1, sweep);
  }
};

// Shows five sweeps until all replies have arrived, which come in order, or the server does not answer any
// more.
class WipefiveResultDialog final : public SweepReport {
 public:
  WipefiveResultDialog() : SweepReport(1090, 497, "wipemorebg", SWEEPS, 66) {}

 private:
  // Milliseconds to wait for each reply, counted from the opening or from the last reply.
  static constexpr i64 PATIENCE = 3000;

  void initialize() override {
    // Must come first: it creates the rows that fill() uses.
    SweepReport::initialize();
    hears(GC_FIGHT_SOUL_MYSTERY_MOP_UP, &WipefiveResultDialog::fill);
  }

  // Starts a new count, with the first row running and the others waiting. A click outside may
  // close the dialog until the first reply arrives; from then on fill() decides.
  void onOpen() override {
    done_ = 0;
    for (i32 number = 1; number <= SWEEPS; ++number) rowOf(number)->expect(number, number == 1);
    setTouchOutsideToClose(true);
    awaitNext();
  }

  void fill(const Of<GC_FIGHT_SOUL_MYSTERY_MOP_UP>& sweep) {
    showTitle(sweep);
    // The replies are numbered by their arrival, which is why the count must restart at each
    // opening.
    const i32 number = ++done_;
    // A reply beyond the fifth has no row. It is counted, but not shown.
    if (auto* row = rowOf(number)) row->show(number, sweep);
    // The series ends early on a failure or when the reply says so, and at the latest with the
    // fifth sweep. Rows after an early end keep their waiting state.
    const bool isOverwipe = hasFailed(sweep) || sweep.canEnd == 1 || number >= SWEEPS;
    if (auto* next = rowOf(number + 1); next && !isOverwipe) next->expect(number + 1, true);
    setTouchOutsideToClose(isOverwipe);
    setIsShowOfClose(false);
    if (!isOverwipe) awaitNext();
  }

  void awaitNext() {
    // Each timer remembers the count at its start. One started after reply 2 does nothing if reply
    // 3 has come, because that reply started its own timer. If the count is unchanged, the player
    // may close the dialog, or it closes itself when no reply came at all.
    setTimeout(whileOpen(), PATIENCE, [this, heard = done_] {
      if (heard != done_) return;
      heard > 0 ? setTouchOutsideToClose(true) : close();
    });
  }

  i32 done_ = 0;  // number of completed sweeps since it was opened
};

const ViewClass<FightSoulMysteryChallengeDialog> challengeDialog{
    WindowType::WINDOW_FIGHTSOUL_MYSTERY_CHALLENGE, STAYS};
const ViewClass<FightSoulMysteryWipeDialog> wipeDialog{WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE, STAYS};
const ViewClass<WipeOnceResultDialog> wipeOnce{
    WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_1, STAYS,
    opensOn(GC_FIGHT_SOUL_MYSTERY_MOP_UP, &WipeOnceResultDialog::fill,
            {.when =
                 [](const auto&) {
                   // Both result dialogs react to the same message. Without this test each reply
                   // of a series of five would also open the single result on top of it.
                   return !WindowManager::isOpen(WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5);
                 },
             .shown = Shown::OnTop})};
const ViewClass<WipefiveResultDialog> wipeFive{WindowType::WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5, STAYS};

}  // namespace
}  // namespace game
