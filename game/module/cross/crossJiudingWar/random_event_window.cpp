/*
 * A dialog for donating goods to an event in a city. A message about an event that goes on opens
 * and fills it, and a message with another state closes it. Choosing an entry in the row of
 * donations raises CHANGE, and choose then stores its id and shows its rewards. The button sends
 * that id with the id of the city, so both fields must match what is on screen.
 */
#include "game/component/kit.h"
#include "game/net/message/crossjdre.h"

namespace game {
namespace {

using namespace CrossjdreGCMessage;
using namespace JdReState;

// A donation, shown as the goods that it costs.
struct CrossJiudingWarRandomDonateItem final : RowOf<JdReDonateBonusModelData> {
  // Initialised before the constructor's body runs, so the body can already use the icon.
  ItemIcon* icon = addItem({0, 0, 111, 111});
  CrossJiudingWarRandomDonateItem() {
    setSize(111, 111);
    icon->setTouchable(false);  // a tap selects the donation instead of opening the item's tooltip
    addChoiceGlow();
  }
  // Shows only the first of the goods. Without any, the icon must be cleared, because the row may
  // have shown another donation before.
  void fill(const JdReDonateBonusModelData& choice) override {
    choice.costBonus.empty() ? icon->clear() : icon->show(Goods(choice.costBonus.front()));
  }
};

// A random event in a city. The player donates goods and receives a reward.
class CrossJiudingRandomEventWindow final : public DialogFlat {
 public:
  CrossJiudingRandomEventWindow()
      : DialogFlat({.title = "CrossJiudingWar.donateTitle",
                    .width = 920,
                    .height = 520,
                    .textures = "crossJiudingWar",
                    .textureID = WindowType::WINDOW_CROSS_JIUDING_REWARD,
                    .releasesTextures = true}) {
    viewPort = Rect{0, 0, 920, 520};  // the minister's picture extends below the window and is cut off there
  }

  void fill(const Of<GC_CROSS_JDRE_DONATE_PANEL>& event) {
    // The condition at the registration below stops such a message from opening the window. This
    // line handles the one that arrives while it is open.
    if (event.state != GOES_ON) return hide();
    // Stores the new city and compares it with the old one in one step. A second message for the
    // same city keeps the player's choice, while another city drops it before the new items are
    // set.
    if (std::exchange(cityId_, event.cityId) != event.cityId) choices_->reset();
    finished_->setText(outOf(event.currDonateTime, event.maxDonateTime));
    // Counts down what the player has left: with 2 of 5 donations made it shows 3 out of 5. The
    // line above counts up the donations to the event.
    left_->setText(outOf(event.maxCharDonateTime - event.currCharDonateTime, event.maxCharDonateTime));
    choices_->setItems(event.donateBonuses);
  }

 private:
  void initialize() override {
    addImage({20, 60}, "donateBg");
    Group* window = addGroup({20, 60});
    window->setClip(Rect{0, 0, 320, 440});
    minister_ = window->addIcon({-142, 14, 604, 568});

    finished_ = addPair({360, 68, 530}, "CrossJiudingWar.randomFinish", {}, {.align = Align::Center});
    addLabel({360, 102, 530}, "CrossJiudingWar.randomDonateTip",
             {.style = Looks::SMALL, .align = Align::Center});
    // The width fits three items exactly: 3 * 111 + 2 * 20 = 373.
    choices_ = addList<CrossJiudingWarRandomDonateItem>(
        {438, 158, 373, 111}, {.kind = ListLayout::Kind::Horizontal,
                               .gap = 20,
                               .keepsChoice = by<&JdReDonateBonusModelData::donateId>});
    choices_->addEventListener(CHANGE, this, &CrossJiudingRandomEventWindow::choose);

    addHeading({380, 282, 490}, "CrossJiudingWar.randomRewardTip");
    rewards_ = addRewards({380, 318, 490, 80}, Align::Center);
    left_ = addPair({360, 412, 530}, "CrossJiudingWar.randomDonateTimes", {}, {.align = Align::Center});
    addButton({525, 448, 200, 54}, "CrossJiudingWar.randomDonateBtn",
              [this] { CrossjdreCGMessage::CG_CROSS_JDRE_DONATE(cityId_, donateId_); });
  }
  void onOpen() override {
    minister_->setSource(ResourcePath::getHeroHalfImage(ResourcePath::getCrossJiudingIconByCountry()));
  }
  // With the city forgotten, the next message counts as a new city, so the choice is reset even if
  // it is the same one.
  void onClose() override { cityId_ = 0; }

  void choose() {
    const auto* choice = choices_->chosen<JdReDonateBonusModelData>();
    // Without a choice, the last id and its rewards stay as they are.
    if (!choice) return;
    donateId_ = choice->donateId;
    rewards_->setItems(choice->rewardBonuses);
  }

  i32 cityId_ = 0, donateId_ = 1;
  GIcon* minister_ = nullptr;
  SimpleLabel *finished_ = nullptr, *left_ = nullptr;
  GList *choices_ = nullptr, *rewards_ = nullptr;
};

const ViewClass<CrossJiudingRandomEventWindow> randomEventWindow{
    WindowType::WINDOW_CROSS_JIUDING_RANDOM_EVENT,
    opensOn(GC_CROSS_JDRE_DONATE_PANEL, &CrossJiudingRandomEventWindow::fill,
            {.when = [](const auto& event) { return event.state == GOES_ON; }})};

}  // namespace
}  // namespace game
