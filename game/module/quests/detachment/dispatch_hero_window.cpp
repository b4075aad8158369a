/*
 * Lets the player put together the heroes for one task and send them off. The main window shows
 * the task and its places; a tap on a place opens the list of heroes, where ticks are collected.
 * Both dialogs work on the shared DispatchHeroModelLocators: its task holds the confirmed heroes,
 * its separate selection the ticks. Confirming copies the ticks into the task and notifies the
 * main window, which redraws. Answers from the server come in through update, which merges them
 * with what the player has chosen meanwhile.
 */
#include "game/component/kit.h"
#include "game/module/quests/detachment/dispatch_card.h"
#include "game/module/quests/detachment/dispatch_hero_model_locators.h"
#include "game/module/quests/detachment/openings.h"

namespace game {
namespace {

using namespace TaskdispatchCGMessage;
using namespace TaskdispatchGCMessage;
using namespace DispatchCondition;
using Hero = DispatchTaskHeroMsgData;

DispatchHeroModelLocators& choice() { return DispatchHeroModelLocators::instance(); }

// The first is sent by a row after a successful tick and refreshes the count in the list of
// heroes; the second is sent on confirming and makes the main window redraw.
constexpr Action<> DISPATCH_CHOICE_CHANGED{"DISPATCH_CHOICE_CHANGED"};
constexpr Action<> DISPATCH_CHOICE_MADE{"DISPATCH_CHOICE_MADE"};

// A condition, with a tick or a cross.
class DispathDesc final : public Group {
 public:
  explicit DispathDesc(Parts* view) : Group(view) { setSize(660, 30); }
  void setData(const DispatchTaskConditionInfoData& condition) {
    constexpr u32 MET = 0x338030, MISSED = 0xFE4241;
    mark_->setTexture(texture(condition.finish ? "duihao" : "chahao"));
    // The effect stays outside the coloured part, so it keeps the label's own colour; the two
    // spaces are added only when there is an effect.
    Text effect = condition.specialEffectDes.empty() ? Text() : "  " + condition.specialEffectDes;
    text_->setText(ColorUtil::addHtmlColor(condition.finish ? MET : MISSED, condition.conditionDes) + effect);
  }

 private:
  GImage* mark_ = addImage({0, 2, 26, 26}, "duihao");
  GLabel* text_ = addLabel({34, 0, 626, 30}, {}, {.style = Looks::PAPER_BODY, .html = true, .shrinks = true});
};

// A hero of the task, or a free place: one without an id.
struct PaiqianHeroItem final : RowOf<Hero> {
  PaiqianHeroItem() { setSize(100, 100); }
  HeroIcon* icon = put({}, make<HeroIcon>(100.f, 100.f));
  GButton* button = addPictureButton({0, 0, 100, 100}, "dispatch_slot", [] {
    WindowManager::showWindow(WindowType::WINDOW_DISPACHE_HERO_SELECT, Shown::OnTop);
  });

  void fill(const Hero& hero) override {
    icon->setVisible(hero.heroId != 0);
    // Over a hero the button turns fully transparent but is not hidden: it stays in place across
    // the whole cell, with the portrait showing through.
    button->setAlpha(hero.heroId != 0 ? 0 : 1);
    icon->setDataHero(faceOf(hero));
    icon->setText(hero.heroName);
  }
};

// One task with its conditions and the heroes who are to go.
class DispatchHeroWindow final : public DialogFlat {
 public:
  DispatchHeroWindow()
      : DialogFlat({.title = "DispachtTask.paiqian",
                    .width = 984,
                    .height = 611,
                    .textures = "dispatch",
                    .textureID = WindowType::WINDOW_DISPACHE_TASK}) {}

 private:
  void initialize() override {
    card_ = put({24, 66}, make<DispatchCard>(this));
    story_ = addLabel({34, 66 + DispatchCard::FOOT - 6, DispatchCard::WIDTH - 20, 62}, {},
                      {.style = Looks::TINY, .align = Align::Center});
    oneKey_ = addButton({51, 476}, "DispachtTask.onkey",
                        [this] {
                          // Cleared before the request goes out, so that update accepts the heroes
                          // in the answer instead of putting the present ones back.
                          choseHimself_ = false;
                          CG_HOTKEY_DISPATCH_TASK(choice().dispalyerHero.taskNumber);
                        },
                        {.style = Looks::SECOND_BUTTON});
    send_ = addButton({51, 536}, "DispachtTask.send", &DispatchHeroWindow::send);
    addPanel({262, 62, 702, 530}, Panel::Paper);
    addSection(76, "Quest.desc");
    name_ = addLabel({284, 114, 660, 30}, {}, {.style = Looks::PAPER_BODY, .shrinks = true});
    addSection(156, "DispachtTask.yaoqiu");
    // The number of rows made here is the number of conditions that can appear: three
    // requirements, and two special ones below.
    for (float y : {194.f, 226.f, 258.f}) requirements_.push_back(put({284, y}, make<DispathDesc>(this)));
    addSection(302, "DispachtTask.teshuyaoqiu");
    for (float y : {340.f, 372.f}) specials_.push_back(put({284, y}, make<DispathDesc>(this)));
    addSection(420, "DispachtTask.paiqianDesc");
    slots_ = addList<PaiqianHeroItem>({284, 468, 660, 100},
                                      {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
    takes(HEROES_OF_DISPATCH, [this](const DispatchTaskInfoData& task) {
      choseHimself_ = false;
      setDatas(task);
    });
    hears(GC_HOTKEY_DISPATCH_TASK, &DispatchHeroWindow::update);
    hears(DISPATCH_CHOICE_MADE, [this] {
      choseHimself_ = true;
      // The copy keeps the argument apart from the shared task, which setDatas assigns to by way
      // of show.
      setDatas(DispatchTaskInfoData(choice().dispalyerHero));
    });
  }
  void addSection(float y, Words says) {
    addImage({276, y, 674, 32}, "title_bg");
    addLabel({288, y, 400, 32}, says, {.style = Looks::NAME});
  }

  // The heroes whom the player has chosen himself stay; the answer then tells which conditions they meet.
  void update(const Of<GC_HOTKEY_DISPATCH_TASK>& reply) {
    DispatchTaskInfoData task = reply.task;
    // An answer for a task that is no longer the open one is dropped.
    if (task.taskNumber != choice().dispalyerHero.taskNumber) return;
    if (choseHimself_) task.taskHeros = choice().dispalyerHero.taskHeros;
    // setDatas resets the ticks to the task's heroes. If the list of heroes is open, its
    // unconfirmed ticks must outlive that: with 7 in the task and 7, 3 ticked, 3 would otherwise
    // be lost from the choice while its row still showed a tick.
    const List<Hero> ticked = choice().curSelectOnData;
    setDatas(task);
    if (WindowManager::isActiving(WindowType::WINDOW_DISPACHE_HERO_SELECT)) choice().curSelectOnData = ticked;
  }
  // Stores the task in the shared model first, then redraws from it. A task whose number equals
  // the default Long() stands for no task: the card is hidden and the automatic choice disabled.
  void setDatas(const DispatchTaskInfoData& task) {
    constexpr std::size_t LEAST_SLOTS = 3;
    choice().show(task);
    const bool isTask = task.taskNumber != Long();
    card_->setVisible(isTask);
    if (isTask) card_->show(task);
    story_->setText(task.taskDes);
    name_->setText(task.taskName);
    showConditions(requirements_, task, REQUIREMENT);
    showConditions(specials_, task, SPECIAL_REQUIREMENT);
    List<Hero> slots = task.taskHeros;
    // Free places are default heroes added at the end. One hero gives three places, two of them
    // free; four heroes keep four places and no free one.
    slots.resize(std::max(slots.size(), LEAST_SLOTS));
    slots_->setItems(slots);
    oneKey_->setEnabled(isTask);
    send_->setEnabled(!task.taskHeros.empty());  // whether they fit, the server says in its own time
  }
  // Fills the rows in the order in which conditions of this category come, then hides the rest.
  // Two requirements use the first two of three rows and hide the third; a fourth requirement
  // would be left out.
  static void showConditions(const List<DispathDesc*>& rows, const DispatchTaskInfoData& task, i32 category) {
    auto row = rows.begin();
    for (const DispatchTaskConditionInfoData& condition : task.taskConditions) {
      if (condition.conditionCategory != category || row == rows.end()) continue;
      (*row)->setVisible(true);
      (*row++)->setData(condition);
    }
    for (; row != rows.end(); ++row) (*row)->setVisible(false);
  }
  // Sends the confirmed heroes of the task, not the ticks, and closes without waiting for an
  // answer.
  void send() {
    CG_DISPATCH_TASK(choice().dispalyerHero.taskNumber, choice().dispalyerHero.taskHeros);
    hide();
  }

  DispatchCard* card_ = nullptr;
  GLabel *story_ = nullptr, *name_ = nullptr;
  GButton *oneKey_ = nullptr, *send_ = nullptr;
  List<DispathDesc*> requirements_, specials_;
  GList* slots_ = nullptr;
  bool choseHimself_ = false;  // since the task was opened or "Choose for me" was tapped
};

struct DispatchHeroItem final : RowOf<Hero> {
  DispatchHeroItem() {
    setSize(112, 140);
    button->setSize(112, 140);
  }
  HeroIcon* icon = put({6, 4}, make<HeroIcon>(100.f, 100.f));
  GLabel* name =
      addLabel({0, 108, 112, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  GImage* tick = addImage({70, 66, 40, 40}, "tick");
  // Declared after the icon, name and tick, so it is added last; the constructor's body can size
  // it because member initialisers have run by then.
  GButton* button = addTapArea();

  GButton* addTapArea() {
    GButton* area = put({}, make<GButton>());
    area->addEventListener(TRIGGERED, this, [this] { withItem(&DispatchHeroItem::toggle); });
    return area;
  }
  void fill(const Hero& hero) override {
    icon->setDataHero(faceOf(hero));
    name->setText(hero.heroName);
    name->setColor(ColorUtil::getColorByQuality(hero.heroQuality));
    tick->setVisible(choice().isChosen(hero.heroId));
  }
  // When the task is full, the choice stays as it was and a bubble names the limit. Otherwise the
  // tick is read back from the model, since the same tap may have added or removed the hero.
  void toggle(const Hero& hero) {
    if (!choice().toggle(hero))
      return TipManager::bubble(tr("DispachtTask.tooMany", choice().dispalyerHero.taskHeroCount));
    tick->setVisible(choice().isChosen(hero.heroId));
    NResponder::dispatch(DISPATCH_CHOICE_CHANGED);
  }
};

// The heroes who may go; the server checks the choice.
class DispatchHeroListPanel final : public DialogFlat {
 public:
  DispatchHeroListPanel() : DialogFlat({.title = "NewTrainWindow.lblTitle", .width = 818, .height = 520}) {}

 private:
  void initialize() override {
    heroes_ = addList<DispatchHeroItem>(
        {33, 64, 756, 352}, {.kind = ListLayout::Kind::TiledRows, .gap = 16, .selectable = false});
    addDivider({10, 422, 798});
    count_ = addLabel({34, 454, 200, 32}, {}, {.style = Looks::CAPTION});
    addButton({420, 442}, "common.confirm", &DispatchHeroListPanel::confirm);
    addButton({616, 442}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    asks(CG_REQUEST_CAN_DISPATCH_HERO, GC_CAN_DISPATCH_HERO, &DispatchHeroListPanel::showHero);
    hears(DISPATCH_CHOICE_CHANGED, &DispatchHeroListPanel::showCount);
  }
  void onOpen() override { showCount(); }
  // Drops ticks that were not confirmed. After confirm the task already holds the new heroes, so
  // the same reset keeps them.
  void onClose() override { choice().resetSelectHero(); }

  void showHero(const Of<GC_CAN_DISPATCH_HERO>& reply) {
    heroes_->reset();
    // The order is settled when the answer arrives. Later ticks change the row's mark and the
    // count but do not move rows under the player's finger.
    heroes_->setItems(choice().chosenFirst(reply.canDispatchHeros));
  }
  void showCount() {
    count_->setText(tr("DispachtTask.chosen", std::ssize(choice().curSelectOnData),
                       choice().dispalyerHero.taskHeroCount));
  }
  // The order matters: the task must hold the new heroes before the main window is told, because
  // it redraws from that task, and before hide, because onClose resets the ticks from it.
  void confirm() {
    CG_CHECK_HERO_CONDITION(choice().dispalyerHero.taskNumber, choice().curSelectOnData);
    choice().dispalyerHero.taskHeros = choice().curSelectOnData;
    NResponder::dispatch(DISPATCH_CHOICE_MADE);
    hide();
  }

  GList* heroes_ = nullptr;
  GLabel* count_ = nullptr;
};

const ViewClass<DispatchHeroWindow> dispatchHeroWindow{WindowType::WINDOW_DISPACHE_HERO};
const ViewClass<DispatchHeroListPanel> dispatchHeroListPanel{WindowType::WINDOW_DISPACHE_HERO_SELECT};

}  // namespace
}  // namespace game
