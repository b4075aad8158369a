/*
 * Shows a city's request for help and, in a second window, what the people give in return. Each
 * window is filled from its own server message and keeps the few values that its buttons need
 * later. The first answers with a gift from the stores or with an item from the bag, and also
 * closes when the server reports that city's event as done. The second either claims the reward or
 * jumps to the city, depending on the state it was given.
 */
#include "game/component/kit.h"
#include "game/model/item_model_locator.h"
#include "game/module/quests/randomEvent/audience_window.h"
#include "game/net/message/peoplesentiment.h"
#include "game/service/jump_manager.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace PeoplesentimentCGMessage;
using namespace PeoplesentimentGCMessage;
using namespace SentimentReward;

// The people of a city ask for help: the lord gives from his stores, or hears a petition from his bag.
class PeoplePubWindow final : public AudienceWindow {
 public:
  void fill(const Of<GC_PEOPLE_SENTIMENT_TASK_PANEL>& task) {
    constexpr i32 VILLAGE_ELDER = 20194;
    cityId_ = task.cityId;
    // An icon of 0 means that the task names no speaker, so the village elder stands in.
    portrait->setSource(ResourcePath::getHeroHalfImage(task.npcIcon != 0 ? task.npcIcon : VILLAGE_ELDER));
    title->setText(task.name);
    story_->setText(task.desc);
    rewards_->setItems(task.rewards);
    currency_ = task.costType;
    gift_ = task.costValue;
    cost_->showCost(currency_, gift_);
    // The count runs over all stacks: stacks of 3 and 5 show 8. With none left the button is
    // disabled.
    i64 owned = 0;
    for (const auto& stack : petitions()) owned += stack->count;
    items_->setText(tr("peoplePub.itemsLeft", owned));
    useItem_->setEnabled(owned > 0);
  }

 private:
  void initialize() override {
    story_ = sheet->addText({26, 72, 368, 116}, {}, {.style = Looks::PAPER_BODY, .html = true});
    sheet->addHeading({26, 192, 368}, "Quest.rewards", Looks::PAPER_CAPTION);
    rewards_ = sheet->addRewards({26, 232, 368, 78}, Align::Center);
    sheet->addPanel({30, 326, 168, 36}, Panel::Plate);
    cost_ = sheet->addAmount({30, 329, 168}, {.align = Align::Center});
    sheet->addButton({30, 368}, "peoplePub.donate", &PeoplePubWindow::donate);
    sheet->addPanel({222, 326, 168, 36}, Panel::Plate);
    items_ = sheet->addLabel({228, 329, 156, 30}, {},
                             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    useItem_ = sheet->addButton({222, 368}, "peoplePub.useItem", &PeoplePubWindow::useItem);
    hears(GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE, [this](const Of<GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE>& done) {
      // The event may concern another city, and then this request stays open.
      if (done.cityId == cityId_) hide();
    });
  }
  static Items petitions() { return items().getCommonItemsByItemType(ItemType::PEOPLE_SENTIMENT); }
  void donate() {
    // The city is copied into the callback, so a task panel that arrives while the question is
    // open cannot turn the gift towards another city. The window hides only once the donation is
    // sent.
    askIfGold(currency_, gift_, "common.spendGold", {whileOpen(), [this, city = cityId_] {
                                                       CG_PEOPLESENTIMENT_DONATE(city);
                                                       hide();
                                                     }});
  }
  void useItem() {
    // The bag is read again here, since it may have changed after fill(). Only the first stack is
    // used, and if none is left the window just closes.
    if (const Items stacks = petitions(); !stacks.empty())
      CG_PEOPLE_SENTIMENT_USE_ITEM(stacks.front()->bagId, stacks.front()->index);
    hide();
  }

  i32 cityId_ = 0, currency_ = 0, gift_ = 0;
  GLabel *story_ = nullptr, *items_ = nullptr;
  GList* rewards_ = nullptr;
  Amount* cost_ = nullptr;
  GButton* useItem_ = nullptr;
};

// What the people give for the help: leads to their city, or claims it.
class PeoplePubBonusWindow final : public DialogFlat {
 public:
  void fill(const Of<GC_PEOPLE_SENTIMENT_REWARD_PANEL>& panel) {
    state_ = panel.state;
    city_ = panel.city;
    // A value above the last state can only be a city id, so the two fields are exchanged. This
    // relies on city ids being greater than REWARD_STATE_RECIEVED.
    if (state_ > REWARD_STATE_RECIEVED) std::swap(state_, city_);  // servers may name them in either order
    const bool isEarned = state_ != REWARD_STATE_NO_REWARD;
    setTitle(isEarned ? tr("peoplePub.titleBonus") : tr("peoplePub.titleEvent"));
    description_->setText(panel.desc);
    rewards_->setItems(panel.b);
    action_->setLabel(isEarned ? tr("ZaixianhaoliWindow.btn2") : tr("peoplePub.bonusPanelGo"));
    // Also enables the button again after act() has disabled it, unless the reward is already
    // received.
    action_->setEnabled(state_ != REWARD_STATE_RECIEVED);
  }

 private:
  void initialize() override {
    description_ = addLabel({36, 62, 472, 100}, {}, {.align = Align::Center, .html = true});
    addPanel({24, 170, 496, 116});
    rewards_ = addRewards({36, 183, 472, 90}, Align::Center);
    action_ = addButton({188, 302}, {}, &PeoplePubBonusWindow::act);
  }
  void act() {
    // Disabled before anything is sent, so that a second click cannot repeat the claim. A state
    // that is neither of the two below only closes the window.
    action_->setEnabled(false);
    hide();
    if (state_ == REWARD_STATE_NO_REWARD) JumpManager::jump(JumpManager::CITY, city_);
    if (state_ == REWARD_STATE_CAN_RECIEVE) CG_PEOPLE_SENTIMENT_REWARD(city_);
  }

  i32 state_ = 0, city_ = 0;
  GLabel* description_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* action_ = nullptr;
};

const ViewClass<PeoplePubWindow> peoplePubWindow{
    WindowType::WINDOW_PEOPLEPUB, opensOn(GC_PEOPLE_SENTIMENT_TASK_PANEL, &PeoplePubWindow::fill)};
const ViewClass<PeoplePubBonusWindow> peoplePubBonusWindow{
    WindowType::WINDOW_PEOPLEPUB_BONUS,
    opensOn(GC_PEOPLE_SENTIMENT_REWARD_PANEL, &PeoplePubBonusWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
