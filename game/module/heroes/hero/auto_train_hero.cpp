/*
 * Lets the player pick a training mode and a number of trainings, sends them as one batch request
 * and shows what the reply changed. Both selectors lead to the same cost label, which is
 * recomputed whenever one of them changes. Starting stores the hero's present values, and the
 * reply is added to that stored copy to fill three lines of before and after. The result and the
 * notice that there is none share one area, and showing either hides the other.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/openings.h"
#include "game/module/heroes/hero/train_page_navigator.h"
#include "game/module/heroes/hero/training_dialog.h"

namespace game {
namespace {

using HeroGCMessage::GC_HERO_ENHANCE_PROP;

constexpr i32 HELP = 57, SELECTION = 8;
// Both tables are indexed by the page of a selector, counted from 0, so each needs as many entries
// as its selector has texts.
constexpr i32 SPIRIT_BY_MODE[] = {350, 1500, 3000}, TRAININGS_BY_COUNT[] = {50, 100, 200};

// Sends several trainings in one request; the server keeps the good results.
class AutoTrainHero final : public TrainingDialog {
 public:
  AutoTrainHero()
      : TrainingDialog({.title = "HeroWindow.trainTitle",
                        .width = 765,
                        .height = 623,
                        .textures = "general",
                        .textureID = WindowType::GROUP_GENERAL,
                        .releasesTextures = true}) {}

 private:
  struct Line {
    GLabel *before = nullptr, *after = nullptr;
  };

  void initialize() override {
    addHeroAndValues("WeaponWindow.weaponCurrAttr");
    addPanel({542, 64, 203, 196}, Panel::Raised);
    addLabel({556, 76, 176}, "AutoTrain.hint", {.style = Looks::HINT});

    addPanel({20, 268, 725, 142}, Panel::Inset);
    noResult_ =
        addLabel({40, 268, 685, 142}, "AutoTrain.noResult", {.color = Ink::HINT, .align = Align::Center});
    result_ = addGroup({20, 268});
    result_->addHeading({10, 6, 705}, "AutoTrain.result");
    float y = 42;
    // The lines lie at 42, 74 and 106 inside the group, so the third still ends within the panel
    // of height 142.
    for (Line& line : lines_) {
      line.before = result_->addLabel({90, y, 230}, {}, {.align = Align::Right});
      result_->addImage({346, y + 2}, "nt_jiantou");
      line.after = result_->addLabel({404, y, 260});
      y += 32;
    }

    addLabel({60, 420, 280}, "AutoTrain.trainModel", {.style = Looks::CAPTION, .align = Align::Center});
    mode_ = addSelector(
        {60, 450}, {tr("AutoTrain.trainModel1"), tr("AutoTrain.trainModel2"), tr("AutoTrain.trainModel3")});
    addLabel({425, 420, 280}, "AutoTrain.timeLabel", {.style = Looks::CAPTION, .align = Align::Center});
    count_ = addSelector(
        {425, 450}, {tr("AutoTrain.trainTime1"), tr("AutoTrain.trainTime2"), tr("AutoTrain.trainTime3")});
    needed_ = addAmount({180, 506, 405}, {.caption = "AutoTrain.needSprite", .align = Align::Center});
    addStartAndClear({298, 548}, "AutoTrain.peiyang", {84, 548}, "Goldshop.reset");
    addHelp({690, 556}, HELP, "HeroWindow.trainTitle");

    takes(AUTO_TRAINING_OF_HERO, [this](const Ref<UserHeroData>& hero) { open(hero); });
    hears(GC_HERO_ENHANCE_PROP, &AutoTrainHero::onTrained);
  }
  TrainPageNavigator* addSelector(const Rect& at, List<Text> entries) {
    auto* selector = put(at, make<TrainPageNavigator>(std::move(entries)));
    selector->addEventListener(CHANGE, this, &AutoTrainHero::showNeeded);
    return selector;
  }
  void onOpen() override { player().autoTrainOpen = false; }

  // A newly shown hero starts without a result and with the first entry of both selectors. The
  // cost is set here directly, so it is right even if setting a page that was already 0 raises no
  // CHANGE.
  void onHeroShown() override {
    showResult(false);
    mode_->setCurPage(0);
    count_->setCurPage(0);
    showNeeded();
  }
  void onCleared() override { showResult(false); }
  void showResult(bool isThere) {
    result_->setVisible(isThere);
    noResult_->setVisible(!isThere);
  }
  void showNeeded() {
    // The price of one training times their number: mode page 1 with count page 2 gives 1500 * 200
    // = 300000.
    needed_->showCost(CapitalType::SPIRIT,
                      SPIRIT_BY_MODE[mode_->curPage()] * TRAININGS_BY_COUNT[count_->curPage()]);
  }

  void start() override {
    before_ = values();  // stored first, because the server may send the new values before the reply
    // Pages count from 0 but the request counts from 1, so the first mode is sent as 1.
    HeroCGMessage::CG_HERO_ENHANCE_BATCH(hero_->heroUUID, static_cast<i8>(mode_->curPage() + 1), SELECTION,
                                         static_cast<i8>(count_->curPage() + 1));
  }
  // The reply carries changes, not totals. A value of 120 with a change of 8 becomes "128(+8)",
  // and with -5 it becomes "115(-5)", as the minus sign comes with the number. Replies for another
  // hero are dropped, because before_ belongs to the one shown.
  void onTrained(const Of<GC_HERO_ENHANCE_PROP>& reply) {
    if (!isShown(reply.heroUUID)) return;
    const TrainedValues changes = valuesOf(reply.props);
    TrainedValues after{};
    for (std::size_t i = 0; i < lines_.size(); ++i) {
      after[i] = before_[i] + changes[i];
      lines_[i].before->setText(tr(NAMES[i]) + " " + std::to_string(before_[i]));
      lines_[i].after->setText(std::to_string(after[i]) + (changes[i] > 0 ? "(+" : "(") +
                               std::to_string(changes[i]) + ")");
      lines_[i].after->setColor(colorOf(changes[i]));
    }
    showResult(true);
    showValues(after);
    showNeeded();
    unlock();
  }

  // The values at the last start(), to which onTrained adds the changes.
  TrainedValues before_{};
  Group* result_ = nullptr;
  GLabel* noResult_ = nullptr;
  std::array<Line, 3> lines_;
  TrainPageNavigator *mode_ = nullptr, *count_ = nullptr;
  Amount* needed_ = nullptr;
};
const ViewClass<AutoTrainHero> autoTrainHero{WindowType::WINDOW_TRAIN_AUTO, STAYS};

}  // namespace
}  // namespace game
