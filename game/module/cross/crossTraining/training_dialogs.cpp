// Dialogs over the lobby or a house: the confirmation, the reports and the buffs.
#include "game/component/kit.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/service/cross_training_model_locator.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrosstrainingGCMessage;

// Each button runs its callback from asked_ and then closes the window, so the sender of a
// TrainingMessage supplies only texts and callbacks.
class CrossTrainingMessageWindow final : public TextureWindow {
  static constexpr float WIDTH = 487, HEIGHT = 294;

  void initialize() override {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Window);
    message_ = addText({72, 70, 342, 126}, {}, {.color = ColorUtil::WHITE, .html = true});
    // The lambda reads asked_ at the tap, not when the button is built, so the same button serves
    // whichever message was taken last.
    confirm_ = addButton({}, {}, [this] { answer(asked_.confirmCallback); });
    cancel_ =
        addButton({289, 212}, {}, [this] { answer(asked_.cancelCallback); }, {.style = Looks::SECOND_BUTTON});
    close_ = addClose({WIDTH - 54, 10});
    takes(TRAINING_MESSAGE, &CrossTrainingMessageWindow::ask);
  }

  void ask(const TrainingMessage& message) {
    asked_ = message;
    // A count of 2 or -1 gives a choice with both buttons. 0 and 1 leave only the confirm button.
    const bool isChoice = message.buttonCount > 1 || message.buttonCount < 0;
    message_->setText(message.message);
    // Beside the cancel button, confirm stands at x 30. Alone it is centred by its own width: a
    // button 187 wide goes to (487 - 187) / 2 = 150.
    confirm_->setPosition(isChoice ? 30 : (WIDTH - confirm_->width()) / 2, 212);
    confirm_->setLabel(message.confirmLabel.empty() ? tr("common.confirm") : message.confirmLabel);
    cancel_->setLabel(message.cancelLabel.empty() ? tr("common.cancel") : message.cancelLabel);
    cancel_->setVisible(isChoice);
    close_->setVisible(!message.hideClose);
  }

  void answer(const std::function<void()>& callback) {
    // The callback is a reference into asked_, which onClose() overwrites, so it has to run before
    // close(). An empty callback just closes the window.
    if (callback) callback();
    close();
  }
  // Dropping the message also releases whatever its two callbacks have captured.
  void onClose() override { asked_ = {}; }

  TrainingMessage asked_;
  GLabel* message_ = nullptr;
  GButton *confirm_ = nullptr, *cancel_ = nullptr, *close_ = nullptr;
};

struct CrossTrainingReportRender final : RowOf<CrossTrainingBattleReportDetailData> {
  static constexpr float WIDTH = 640, HEAD = 33;
  CrossTrainingReportRender() { setSize(WIDTH, 55); }
  GLabel* time = addLabel({0, 0, WIDTH - 80}, {}, {.style = Looks::CAPTION, .shrinks = true});
  GLabel* detail = addLabel({0, HEAD, 568}, {}, {.html = true});
  // The report is looked up through item() at the tap, so a row that was filled again passes on
  // the tips and charID of its present report.
  GButton* revenge = addPictureButton({WIDTH - 60, 0}, "btn_revenge", [this] {
    CrossTrainingModelLocator::instance().showRevengeWindow(item()->revengeTips, item()->charID);
  });

  void fill(const CrossTrainingBattleReportDetailData& report) override {
    time->setText(report.time);
    detail->setText(report.detail);
    // Set in both cases, so a row filled a second time does not keep the button of its previous
    // report.
    revenge->setVisible(report.canRevenge == 1);
    // The row's height is taken from the text, so the new text must be laid out before height() is
    // read. A detail 40 high makes the row 33 + 40 = 73 high.
    detail->validate();
    setHeight(HEAD + detail->height());
  }
};

class CrossTrainingReportWindow final : public DialogFlat {
 public:
  CrossTrainingReportWindow()
      : DialogFlat({.title = "CrossTraining.battleReport",
                    .width = 762,
                    .height = 383,
                    .textures = "crossTraining",
                    .textureID = ScreenType::CROSS_TRAINING_SCREEN,
                    .releasesTextures = true}) {}
  void fill(const Of<GC_CROSS_TRAINING_BATTLE_INFO>& battles) { reports_->setItems(battles.reports); }

 private:
  void initialize() override {
    addPanel({30, 66, 702, 290}, Panel::Inset);
    reports_ = addList<CrossTrainingReportRender>({58, 84, 650, 256}, {.gap = 22, .selectable = false});
  }
  void onClose() override { reports_->reset(); }
  GList* reports_ = nullptr;
};

class CrossTrainingExpBuffWindow final : public DialogFlat {
 public:
  CrossTrainingExpBuffWindow()
      : DialogFlat({.title = "CrossTraining.buffStore", .width = 523, .height = 312}) {}

  // The price is refreshed after the list has its new items, because chosen() reads from the list.
  void fill(const Of<GC_CROSS_TRAINING_BUFF_LIST>& sale) {
    options_->setItems(sale.buffs);
    showPrice();
  }

 private:
  struct Option final : RowOf<TrainingBuffInfoMsgModelData> {
    static constexpr float WIDTH = 146, HEIGHT = 92;
    Option() {
      setSize(WIDTH, HEIGHT);
      // Member initializers run before the constructor body, so the glow is added after the panel
      // and the label.
      addChoiceGlow();
    }
    GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    GLabel* says =
        addLabel({8, 8, WIDTH - 16, HEIGHT - 16}, {}, {.style = Looks::SMALL, .align = Align::Center});
    void fill(const TrainingBuffInfoMsgModelData& buff) override {
      says->setText(tr("CrossTraining.buffOption", buff.desc));
    }
  };

  void initialize() override {
    // Choices are matched by buffId, not by position in the list.
    options_ = addList<Option>({30, 68, 463, 92}, {.kind = ListLayout::Kind::Horizontal,
                                                   .gap = 12,
                                                   .keepsChoice = by<&TrainingBuffInfoMsgModelData::buffId>});
    options_->addEventListener(CHANGE, this, &CrossTrainingExpBuffWindow::showPrice);
    addDivider({30, 176, 463});
    price_ = addAmount({30, 188, 463, 34}, {.caption = "CrossTraining.cost", .align = Align::Center});
    addButton({78, 240}, "CrossTraining.buy", &CrossTrainingExpBuffWindow::onBuy);
    addButton({277, 240}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
  }

  // Null while no option is chosen, so callers test it before they read a price or an id.
  const TrainingBuffInfoMsgModelData* chosen() const {
    return options_->chosen<TrainingBuffInfoMsgModelData>();
  }
  // Runs after each fill() and on each change of choice. Without a choice the amount is hidden
  // rather than shown as zero.
  void showPrice() {
    price_->setVisible(chosen());
    if (chosen()) price_->show(CapitalType::GOLD, chosen()->price);
  }
  void onBuy() {
    // The id has to be read before close(), since onClose() resets the list. Without a choice
    // nothing is bought and the window still closes.
    if (chosen()) buy(this, ConsumeType::CROSS_TRAINING_BUY_BUFF, {chosen()->buffId});
    close();
  }
  void onClose() override { options_->reset(); }

  GList* options_ = nullptr;
  Amount* price_ = nullptr;
};

const ViewClass<CrossTrainingMessageWindow> crossTrainingMessageWindow{
    WindowType::WINDOW_CROSS_TRAINING_MESSAGE};
const ViewClass<CrossTrainingReportWindow> crossTrainingReportWindow{
    WindowType::WINDOW_CROSS_TRAINING_REPORT,
    opensOn(GC_CROSS_TRAINING_BATTLE_INFO, &CrossTrainingReportWindow::fill, {.shown = Shown::OnTop})};
const ViewClass<CrossTrainingExpBuffWindow> crossTrainingExpBuffWindow{
    WindowType::WINDOW_CROSS_TRAINING_EXPBUFF,
    opensOn(GC_CROSS_TRAINING_BUFF_LIST, &CrossTrainingExpBuffWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
