/*
 * Runs single trainings of a hero and shows how the drawn values differ from his present ones. A
 * start sends the chosen mode, the reply is kept in newProps, and saving sends a confirmation
 * whose answer moves the values into the bars. While newProps holds a result, the save button
 * replaces the clear button, and turning to another hero or closing first asks the player. The
 * base class supplies the hero, the bars and the lock around a running request, and calls back
 * through the virtual methods.
 */
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/openings.h"
#include "game/module/heroes/hero/training_dialog.h"

namespace game {
namespace {

using namespace HeroCGMessage;
using namespace HeroGCMessage;

constexpr i32 BATCH_PANEL = 2;  // the "panelType" of answers for the automatic training
constexpr Words MODES[] = {"HeroWindow.trainType1", "HeroWindow.trainType2", "HeroWindow.trainType3"};

// A single training: the server sends new values, which the player saves or replaces by training again.
class TrainHeroDialog final : public TrainingDialog {
 public:
  TrainHeroDialog()
      : TrainingDialog({.title = "HeroWindow.trainTitle",
                        .width = 760,
                        .height = 492,
                        .textures = "general",
                        .textureID = WindowType::GROUP_GENERAL}) {}

 private:
  struct Change {
    GLabel* text = nullptr;
    GImage* arrow = nullptr;
  };
  enum class Then { Stay, Close };

  void initialize() override {
    addHeroAndValues("HeroWindow.preAttribute");
    addPanel({542, 64, 198, 196}, Panel::Raised);
    addHeading({548, 74, 186}, "HeroWindow.newAttribute");
    for (std::size_t i = 0; i < changes_.size(); ++i) {
      // Gives 120, 166 and 212, the heights of the bars in the base class, so each change stands
      // beside its value.
      const float y = FIRST_ROW + ROW * i + 8;
      addLabel({554, y, 80}, NAMES[i], {.style = Looks::CAPTION, .shrinks = true});
      changes_[i] = {addLabel({634, y, 68}, {}, {.align = Align::Right, .shrinks = true}),
                     addImage({708, y}, {})};
    }

    addHeading({20, 270, 720}, "HeroWindow.chooseTrainType");
    for (std::size_t i = 0; i < prices_.size(); ++i) {
      const float x = 30 + 240.f * i;
      auto* radio = put({x, 312}, make<RadioButton>());
      StyleManager::dressCheck(radio);
      radio->setName("radio_trainMode" + std::to_string(i + 1));
      mode_->add(radio);
      prices_[i] = addLabel({x + 42, 320, 190}, {}, {.style = Looks::VALUE, .html = true, .shrinks = true});
    }
    mode_->setSelectedIndex(0);
    skipsQuestion_ = addCheck({30, 362}, "HeroWindow.dis");

    addStartAndClear({296, 416}, "HeroWindow.train", {84, 416}, "HeroWindow.clearPropBtn");
    // Shares its place with the clear button. The base hides that one while hasResultToSave is
    // true, and this one is visible only then.
    save_ = addButton({84, 416}, "HeroWindow.saveBtn", [this] { save(Then::Stay); }, {.hidden = true});
    save_->setName("btn_saveTraining");
    addButton({508, 416}, "AutoTrain.autoLabel", &TrainHeroDialog::openBatches,
              {.style = Looks::SECOND_BUTTON});

    takes(TRAINING_OF_HERO, [this](const Ref<UserHeroData>& hero) { open(hero); });
    hears(GC_HERO_ENHANCE_PROP, &TrainHeroDialog::onDrawn);
    hears(GC_HERO_ENHANCE_RESULT, &TrainHeroDialog::onSaved);
    // The base class listens to the same message for the bars and the clear button. This handler
    // adds the column of changes.
    hears(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER, [this](const auto& reply) {
      if (isShown(reply.uuid)) showResult(newProps);  // recalculated, because the present values have changed
    });
  }
  void onClose() override {
    newProps.reset();
    // True when the group is still open but its hero window is not. The switch is left out while
    // autoTrainOpen is set, which openBatches does before it shows the other window.
    const bool isAtAnotherTab =
        WindowManager::isOpen(WindowType::GROUP_GENERAL) && !WindowManager::isOpen(WindowType::WINDOW_HERO);
    if (isAtAnotherTab && !player().autoTrainOpen) WindowManager::setCurrentWindow(WindowType::WINDOW_HERO);
  }

  void onPanel(const PanelValues& panel) override {
    // Stops at the shorter list, so a reply with fewer costs leaves the remaining labels as they
    // are.
    for (std::size_t i = 0; i < std::min(prices_.size(), panel.cost.size()); ++i)
      prices_[i]->setText(tr(MODES[i], ColorUtil::addHtmlColor("#DFAC13", std::to_string(panel.cost[i]))));
  }
  void onHeroShown() override { showResult({}); }
  bool hasResultToSave() const override { return newProps.has_value(); }
  // An empty argument removes the result and turns all changes to zero. The clear button is not
  // updated here, so callers follow with showClear or unlock.
  void showResult(std::optional<TrainedValues> drawn) {
    newProps = drawn;
    save_->setVisible(drawn.has_value());
    for (std::size_t i = 0; i < changes_.size(); ++i) {
      // With 120 drawn against 150 at present the change is -30: the number brings its own minus
      // sign and the arrow points down. No change reads "+0" without an arrow.
      const i64 change = drawn ? (*drawn)[i] - values()[i] : 0;
      changes_[i].text->setText((change < 0 ? "" : "+") + std::to_string(change));
      changes_[i].text->setColor(colorOf(change));
      changes_[i].arrow->setTexture(texture(change > 0 ? "arrowup" : "arrowdown"));
      changes_[i].arrow->setVisible(change != 0);
    }
  }

  void start() override {
    CG_HERO_ENHANCE_CANCEL(hero_->heroUUID);
    // The group counts from 0 and the request from 1, so the first button sends 1.
    CG_START_HERO_ENHANCE(hero_->heroUUID, static_cast<i8>(mode_->selectedIndex() + 1));
  }
  void onDrawn(const Of<GC_HERO_ENHANCE_PROP>& reply) {
    if (!isShown(reply.heroUUID)) return;
    // A single result is shown. A batch result only removes the drawn values, and only while the
    // batch window is open; otherwise it is ignored and the lock stays.
    if (reply.extraInfo["panelType"].toInt() != BATCH_PANEL)
      showResult(valuesOf(reply.props));
    else if (WindowManager::isOpen(WindowType::WINDOW_TRAIN_AUTO))
      showResult({});  // the drawn values refer to attributes that the batch has changed
    else
      return;
    // Comes after showResult, because unlock decides about the clear button by looking at
    // newProps.
    unlock();
  }

  void save(Then then) {
    if (!newProps) return;
    // One lower value is enough: {10, 5, 0} against {8, 6, 0} counts as worse because 5 is below
    // 6, although attack has grown.
    const bool isWorse = !std::ranges::equal(*newProps, values(), std::greater_equal());
    if (isWorse && !skipsQuestion_->isSelected()) {
      // Declining sends nothing: with Stay the result remains on show, with Close the dialog
      // closes and drops it.
      alertWithChoice(tr("HeroWindow.propWorseAlert"), {this, [this, then] { confirm(then); }},
                      {this, [this, then] { goOn(then); }});
      return;
    }
    if (isWorse) {  // protects against a second tap that was meant for the question
      start_->setEnabled(false);
      setTimeout(whileOpen(), 1000, [this] { start_->setEnabled(true); });
    }
    confirm(then);
  }
  void confirm(Then then) {
    // Tested again, since the result may have gone while the question was open.
    if (!newProps) return;
    CG_HERO_ENHANCE_CONFIRM(hero_->heroUUID);
    lockUntil(GC_HERO_ENHANCE_RESULT, {save_});
    goOn(then);
  }
  void goOn(Then then) {
    // Closes without waiting for the answer. onClose empties newProps, so a late answer finds
    // nothing to do in onSaved.
    if (then == Then::Close) hide();
  }
  void onSaved(const Of<GC_HERO_ENHANCE_RESULT>& reply) {
    // A failed save keeps the result, and the player can try again.
    if (!isShown(reply.heroUUID) || reply.succes <= 0 || !newProps) return;
    // The bars take the drawn numbers directly. They must be read before showResult empties
    // newProps, and showClear must follow, because it hides the button while a result exists.
    showValues(*newProps);
    showResult({});
    showClear();
  }

  void turnTo(i32 heroID) override {
    if (!newProps) return showHero(heroID);
    // Puts the pager back on the hero who is still shown while the question is open. Choosing to
    // save stays with him, so the player has to turn again afterwards.
    pager_->setCurrent(hero_->heroID);
    alertWithChoice(tr("HeroWindow.trainCloseAlert"), {this, [this] { save(Then::Stay); }},
                    {this, [this, heroID] { showHero(heroID); }});
  }
  void closeDialog() override {
    if (!newProps) return hide();
    alertWithChoice(tr("HeroWindow.trainCloseAlert"), {this, [this] { save(Then::Close); }},
                    {this, [this] { hide(); }});
  }
  void openBatches() {
    // Set before the window is shown, because onClose reads it.
    player().autoTrainOpen = true;
    WindowManager::showWindow(AUTO_TRAINING_OF_HERO, hero_, Shown::OnTop);
  }

  // Filled only by a reply for the shown hero and emptied when another one is shown. A value here
  // therefore implies that hero_ is set, which the save and turn paths rely on.
  std::optional<TrainedValues> newProps;  // drawn but not saved
  std::array<Change, 3> changes_;
  std::array<GLabel*, 3> prices_;
  Ref<ToggleGroup> mode_ = make<ToggleGroup>();
  GCheck* skipsQuestion_ = nullptr;
  GButton* save_ = nullptr;
};
const ViewClass<TrainHeroDialog> trainHeroDialog{WindowType::WINDOW_TRAIN, STAYS};

}  // namespace
}  // namespace game
