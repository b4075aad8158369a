// The windows of chests whose content the player selects.
#include <ranges>

#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/item.h"

namespace game {
namespace {
using namespace ItemCGMessage;
using namespace ItemGCMessage;

// An option: its first reward enlarged, and the number of further rewards.
class OptionalItem : public RowOf<OptionalBoxInfoData> {
 public:
  OptionalItem() {
    setSize(222, 104);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 protected:
  void fill(const OptionalBoxInfoData& box) override {
    setAlpha(box.canReceive ? 1 : 0.5f);
    // Emptied first, because an option without rewards would otherwise keep the picture and name
    // of the option shown before.
    icon_->clear();
    name_->setText({});
    if (!box.bonuses.empty()) {
      const Goods first(box.bonuses.front());
      icon_->show(first);
      name_->setText(first.name());
      name_->setColor(first.color());
    }
    // Joins the name and amount of each reward after the first. With three rewards, the first is
    // enlarged and the other two are listed here; with one or none the text is empty.
    more_->setText(StringUtil::join(box.bonuses | std::views::drop(1), tr("common.comma"),
                                    [](const BonusInfoData& bonus) {
                                      const Goods goods(bonus);
                                      return goods.name() + " ×" + goods.amountText();
                                    }));
  }

  // The card is added first so that the picture and labels lie on top of it.
  GImage* card_ = addPanel({0, 0, 222, 104}, Panel::Card);
  ItemIcon* icon_ = addItem({12, 13, 78, 78});
  GLabel* name_ = addLabel({98, 12, 116, 56}, {}, {.style = Looks::SMALL});
  GLabel* more_ = addLabel({98, 68, 116}, {}, {.style = Looks::GOOD, .size = 17, .shrinks = true});
};

class FullLevelOptionalItem final : public OptionalItem {
  void fill(const OptionalBoxInfoData& box) override {
    OptionalItem::fill(box);
    // Relies on the base having filled more_ already; it is empty when the option has at most one
    // reward.
    if (more_->text().empty()) more_->setText(tr("EquipmentWindow.washFull"));
  }
};

// Shared course of the chest windows: opening takes the chest from the player model and requests
// its options, the subclass puts the reply into the list, and a selection enables the button that
// sends the choice. Subclasses have to call addChoices() in initialize(), since choices_ and take_
// are null until then.
class OptionalBoxBase : public DialogFlat {
 protected:
  OptionalBoxBase() : DialogFlat({.width = 740, .height = 510}) {}

  template <class Cell>
  void addChoices() {
    addLabel({30, 64, 680}, "Newbox.title", {.style = Looks::LARGE, .align = Align::Center, .html = true});
    addPanel({22, 104, 696, 256});
    choices_ =
        addList<Cell>({31, 114, 680, 236}, {.kind = ListLayout::Kind::TiledRows, .gap = 6, .empty = {}});
    choices_->addEventListener(CHANGE, this, [this] { take_->setEnabled(choices_->selectedIndex() >= 0); });
    take_ = addButton({286, 430}, "MailWindow.receiveRewards", &OptionalBoxBase::take, {.enabled = false});
  }
  void onOpen() override {
    box_ = player().bagOptionalItem.as<CommonItem>();
    setTitle(box_ ? box_->name : Text());
    // Without a chest the title stays empty and nothing is requested, as the requests read
    // box_->index.
    if (box_) askForChoices();
  }
  // Empties the list so that the next chest does not start with the options of this one.
  void onClose() override { choices_->setItems(List<OptionalBoxInfoData>{}); }

  virtual void askForChoices() { CG_OPEN_OPTIONAL_BOX(BagKind::BAG, box_->index); }
  virtual void send(i16 boxId) { CG_GET_OPTIONAL_BOX(BagKind::BAG, box_->index, boxId); }

  Ref<CommonItem> box_;
  GList* choices_ = nullptr;

 private:
  void take() {
    const auto* choice = choices_->chosen<OptionalBoxInfoData>();
    if (!choice || !box_) return;
    // Copied before hide(), because closing empties the list that choice points into. box_ is kept
    // on closing, so send() can still read its index.
    const i16 boxId = choice->boxId;
    hide();
    send(boxId);
  }

  GButton* take_ = nullptr;
};

class OptionalBoxPanel final : public OptionalBoxBase {
  void initialize() override {
    addChoices<OptionalItem>();
    hears(GC_OPEN_OPTIONAL_BOX_DETAIL, [this](const auto& reply) { choices_->setItems(reply.boxes); });
  }
};

class FullLevelOptionalBoxPanel final : public OptionalBoxBase {
  void initialize() override {
    addChoices<FullLevelOptionalItem>();
    addLabel({30, 378, 680}, "FullLevelOptionalBoxPanel.tipLbl",
             {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    hears(GC_OPEN_OPTIONAL_BOX_DETAIL, [this](const auto& reply) { choices_->setItems(reply.boxes); });
  }
};

// Opens several chests of a stack with the same selection.
class BatchOptionalBoxPanel final : public OptionalBoxBase {
  void initialize() override {
    addChoices<OptionalItem>();
    // Label and counter share a group so that they appear and disappear together.
    quantity_ = addGroup({});
    quantity_->addLabel({60, 380, 196}, "TeHuiShop.nums", {.align = Align::Right});
    counter_ = quantity_->put({271, 370}, make<GCounter>(0.f, 0.f, 1, nullptr, 1));
    hears(GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH, &BatchOptionalBoxPanel::fill);
  }
  void fill(const Of<GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH>& reply) {
    if (!box_) return;
    choices_->setItems(reply.boxes);
    // The smaller of the server's limit and the stack, but at least 1: a limit of 50 with 8 chests
    // gives 8, and a limit of 0 gives 1.
    const i32 cap = std::max(std::min<i32>(reply.maxCount, box_->count), 1);
    // A visible group means that an earlier reply has already set the counter, so the player's
    // number is passed on. The first reply starts at the cap.
    counter_->setValues(quantity_->visible() ? counter_->currentValue() : cap, cap, 1, nullptr);
    quantity_->setVisible(true);
  }
  void askForChoices() override {
    quantity_->setVisible(false);  // until the answer tells how many can be opened
    CG_OPEN_OPTIONAL_BOX_BATCH(BagKind::BAG, box_->index);
  }
  void send(i16 boxId) override {
    // Runs after take() has hidden the window. Closing does not touch the counter, so it still
    // holds the selected number.
    CG_GET_OPTIONAL_BOX_BATCH(BagKind::BAG, box_->index, boxId, counter_->currentValue());
  }

  Group* quantity_ = nullptr;
  GCounter* counter_ = nullptr;
};

const ViewClass<OptionalBoxPanel> optionalBoxPanel{WindowType::WINDOW_OPTIONAL_BOX};
const ViewClass<FullLevelOptionalBoxPanel> fullLevelOptionalBoxPanel{
    WindowType::WINDOW_FULL_LEVEL_OPTIONAL_BOX};
const ViewClass<BatchOptionalBoxPanel> batchOptionalBoxPanel{WindowType::WINDOW_OPTIONAL_BOX_BATCH};

}  // namespace
}  // namespace game
