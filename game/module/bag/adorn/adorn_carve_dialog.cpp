// Dialogs for carving an adornment again, and for restoring its former attributes.
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/adorn/openings.h"
#include "game/module/bag/adorn/utils_adorn.h"
#include "game/module/bag/bag/item_views.h"
#include "game/net/message/adorn.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace AdornCGMessage;
using namespace AdornGCMessage;
using namespace UtilsAdorn;

// An attribute slot of the adornment, with a lock that protects it from changes.
class AdornCarvePropItem final : public Group {
 public:
  AdornCarvePropItem(std::size_t slot, std::function<void()> onLock)
      : lock_(addCheck({396, 3}, "Adorn.lock", std::move(onLock))) {
    lock_->setName("btn_adornLock_" + std::to_string(slot));
  }

  void setData(bool isOpen, const std::optional<CarvedAttribute>& attribute) {
    isActive_ = attribute.has_value();
    isMax_ = attribute && attribute->isMax;
    text_->setText(attribute ? attribute->name + " +" + attribute->value
                   : isOpen  ? tr("Adorn.slotEmpty")
                             : tr("Adorn.slotClosed"));
    text_->setColor(attribute ? attribute->color : Ink::HINT);
    max_->setVisible(isMax_);
    // An empty slot must not keep its lock: it would be hidden, yet still count in lockCount and
    // raise the price.
    if (!isActive_) unlock();
  }
  bool isActive() const { return isActive_; }
  bool getIsMaxValue() const { return isMax_; }
  bool getCkModeSelect() const { return lock_->isSelected(); }
  // A lock that is set stays visible even when no more may be set, so that the player can take it
  // off.
  void offerLock(bool canLock) { lock_->setVisible(isActive_ && (canLock || getCkModeSelect())); }
  void unlock() { lock_->setSelected(false); }

 private:
  GImage* card_ = addPanel({0, 0, 510, 50}, Panel::Card);
  GLabel* text_ = addLabel({16, 0, 290, 50}, {}, {.shrinks = true});
  GLabel* max_ = addLabel({306, 0, 80, 50}, "EquipmentWindow.washFull",
                          {.style = Looks::AMOUNT, .size = 20, .shrinks = true});
  // Declared after the panel and labels, because members are initialised in this order and the
  // check box is thus added after the card. The constructor sets it, not this nullptr.
  GCheck* lock_ = nullptr;
  bool isActive_ = false, isMax_ = false;
};

class AdornCarveDialog final : public DialogFlat {
 public:
  AdornCarveDialog() : DialogFlat({.title = "Adorn.adornCarveTitle", .width = 860, .height = 600}) {}

 private:
  // The number is sent to the server in carve, so the order matters: Free is 0, Jade 1 and Gold 2.
  enum class Mode : i32 { Free, Jade, Gold };
  static constexpr i64 PAUSE_AT_MAX = 2000;

  void initialize() override {
    addPanel({28, 70, 276, 296});
    icon_ = addItem({110, 90, 112, 112});
    name_ = addLabel({40, 210, 252}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    command_ = addPair({40, 246, 252}, "Adorn.tongShu", {}, {.align = Align::Center});
    force_ = addPair({40, 276, 252}, "Adorn.wuLi", {}, {.align = Align::Center});
    recover_ = addPictureButton({92, 312}, "orna_huifu", &AdornCarveDialog::recover, "Adorn.recover",
                                {.hidden = true});
    for (std::size_t slot = 0; slot < SLOTS; ++slot)
      rows_[slot] = put({320, 70 + 56.f * slot}, make<AdornCarvePropItem>(slot, [this] { recompute(); }));
    addLabel({324, 300, 506, 66}, "Adorn.lockHint", {.style = Looks::HINT});
    addPanel({28, 374, 802, 92});
    skills_ = addText({42, 382, 620, 76}, {}, {.style = Looks::SMALL, .html = true});
    convert_ = addPictureButton({670, 398}, "orna_zhuanhuan", &AdornCarveDialog::convert, "Adorn.convert",
                                {.hidden = true});
    godCarve_ = addPictureButton({60, 514}, "caveBtnNB", &AdornCarveDialog::godCarve, "Adorn.godCarve",
                                 {.hidden = true});
    godCarve_->editContentLayout().labelOffsetY = -5;  // centres the label above the base of the picture
    free_ = addGroup({470, 478});
    freeCount_ = free_->addLabel({-66, 0, 300}, {}, {.align = Align::Center, .shrinks = true});
    paid_ = addGroup({360, 478}, {.hidden = true});
    goldFigure_ = paid_->addAmount({0, 0, 168}, {.align = Align::Center});
    jadeFigure_ = paid_->addAmount({220, 0, 168}, {.align = Align::Center});
    carveButtons_ = {free_->addButton({0, 36}, "Adorn.freeCarve", [this] { askToCarve(Mode::Free); }),
                     paid_->addButton({0, 36}, "Adorn.JinBiCarve", [this] { askToCarve(Mode::Gold); }),
                     paid_->addButton({220, 36}, "Adorn.YuShiCarve", [this] { askToCarve(Mode::Jade); })};

    takes(CARVING_OF_ADORN, &AdornCarveDialog::setAdornment);
    hears(GC_CAVE_COSTS, &AdornCarveDialog::caveCosts);
    hears(GC_CAVE_FREE_TIMES, [this](const auto& reply) { showFreeTimes(reply.freeTimes); });
    hears(ApplicationCMD::GC_ITEM_UPDATE, &AdornCarveDialog::follow);
  }

  // Updates the record, because the server may have sent the whole bag again.
  void follow(CommonItem* item) {
    // Bag, index and wearer must all match; updates of other items are ignored.
    if (!curData_ || item->bagId != curData_->bagId || item->index != curData_->index ||
        item->wearerId != curData_->wearerId)
      return;
    // wasMax_ keeps the state shown before, so an update that brings a slot to its maximum is
    // noticed in showAdornment.
    curData_ = item;
    showAdornment();
  }

  void onOpen() override {
    // A pause whose timer did not finish in the last opening would otherwise keep the carve
    // buttons disabled.
    isPaused_ = false;
    showAdornment();
  }

  void closeDialog() override {
    // The rows are reused, so locks left set would carry over to the next adornment.
    for (AdornCarvePropItem* row : rows_) row->unlock();
    hide();
  }

  void setAdornment(const AdornToCarve& data) {
    if (!data.dataItem) return;
    curData_ = data.dataItem;
    // Marks every slot as already at its maximum, so that the first display of an item does not
    // take its old maxima for new ones and pause. showAdornment then stores the true state.
    wasMax_.fill(true);
    showAdornment();
    showFreeTimes(data.freeCaveTimes);
    const i32 heroid = heroIdOf(*curData_);
    heroid != 0 ? CG_GET_CAVE_COSTS_ON_HERO(curData_->bagId, curData_->index, heroid)
                : CG_GET_CAVE_COSTS(curData_->index);
  }

  void showAdornment() {
    // Without an item no slot is active, so recompute leaves the carve buttons disabled.
    if (!curData_) return recompute();
    const Extra& info = curData_->extraInfo;
    icon_->show(Goods(*curData_));
    showName(name_, *curData_);
    for (auto [pair, key] : {std::pair{command_, 202}, {force_, 201}}) {
      pair->setText(ItemModelLocator::getSingleAttributeString(*curData_, key).value);
      pair->setTitleColor(name_->color());
      pair->setContentColor(name_->color());
    }
    godCarve_->setVisible(curData_->rarity > 3);
    recover_->setVisible(!info["backAdornProperty"].isNone() && info["backAdornMaxPropNum"] &&
                         info["backAdornHasSkill"]);
    const Skills skills = skillsOf(*curData_);
    skills_->setText(markupOf(skills.lines));
    convert_->setVisible(skills.canConvert);

    bool hasNewMax = false;
    for (std::size_t slot = 0; slot < SLOTS; ++slot) {
      // With a maximum of 3, slots 0 to 2 are open. A closed slot's attribute is not read.
      const bool isOpenSlot = static_cast<i32>(slot) < info["AdornMaxPropNum"].toInt();
      rows_[slot]->setData(isOpenSlot, isOpenSlot ? attributeAt(info["AdornProperty"], slot) : std::nullopt);
      // Counts a maximum only when the slot lacked it at the last display. A slot that goes from
      // false to true pauses once, and showing the same item again does not.
      hasNewMax |= rows_[slot]->getIsMaxValue() && !wasMax_[slot];
      wasMax_[slot] = rows_[slot]->getIsMaxValue();
    }
    // Comes before recompute, which reads isPaused_ to disable the buttons.
    if (hasNewMax) pause();
    recompute();
  }

  // Pauses between two carvings, so that a player who taps quickly does not overwrite a good result.
  void pause() {
    isPaused_ = true;
    // Ends a carving that still waits for its price, which could otherwise go out during the
    // pause.
    ordered_.endAll();
    setTimeout(whileOpen(), PAUSE_AT_MAX, [this] {
      isPaused_ = false;
      recompute();
    });
  }

  i32 lockCount() const {
    return static_cast<i32>(std::ranges::count_if(rows_, &AdornCarvePropItem::getCkModeSelect));
  }
  // Cannot go below 0, because setData releases the lock of an empty slot, so a locked row is also
  // an active one.
  i32 unlockedCount() const {
    return static_cast<i32>(std::ranges::count_if(rows_, &AdornCarvePropItem::isActive)) - lockCount();
  }

  // Each lock increases the price by the base price. At least one slot must stay unlocked.
  void recompute() {
    // With three active slots and two locks, one slot is unlocked: carving is allowed, the last
    // slot is offered no lock, and the price is 1 + 2 = 3 times the base.
    for (GButton* button : carveButtons_) button->setEnabled(unlockedCount() > 0 && !isPaused_);
    for (AdornCarvePropItem* row : rows_) row->offerLock(unlockedCount() > 1);
    const double times = 1 + lockCount();
    // Provisional: in spite of their names, the first cost is taken for the jade and the second for the gold.
    jadeFigure_->show(CapitalType::JADE, costs_.baseGoldCost * times);
    goldFigure_->show(CapitalType::GOLD, costs_.baseJadeCost * times);
  }

  void caveCosts(const Of<GC_CAVE_COSTS>& costs) {
    costs_ = costs;
    // A reply without extra data keeps the name from an earlier one.
    if (!costs.extraInfo.empty()) godItemName_ = costs.extraInfo["godItemName"].toText();
    recompute();
  }

  // Free and paid carving exclude each other: the paid buttons show only when no free times are
  // left.
  void showFreeTimes(i32 freeTimes) {
    freeCaveTimes_ = freeTimes;
    freeCount_->setText(tr("Adorn.canFreeCarveNumber", freeTimes));
    free_->setVisible(freeTimes > 0);
    paid_->setVisible(freeTimes <= 0);
  }

  void askToCarve(Mode mode) {
    // Only an unlocked maximum can be lost; if all maxima are locked, the carving goes ahead
    // without a question.
    const bool risksMax =
        std::ranges::any_of(rows_, [](auto* row) { return row->getIsMaxValue() && !row->getCkModeSelect(); });
    if (!risksMax) return carve(mode);
    askPlayer(tr("Adorn.dialogAdornCarve"), {this, [this, mode] { carve(mode); }});
  }

  void carve(Mode mode) {
    if (!curData_ || curData_->bagId == 0) return;
    // The order is fixed: index, one flag per slot with 1 for locked, mode, bag, hero. A lock on
    // the first slot alone gives 1 and then zeros.
    List<i32> parameters{curData_->index};
    for (const AdornCarvePropItem* row : rows_) parameters.push_back(row->getCkModeSelect());
    parameters.insert(parameters.end(), {static_cast<i32>(mode), curData_->bagId, heroIdOf(*curData_)});
    // Ordered under ordered_ rather than this, so that pause can call it off without ending other
    // requests of the dialog.
    buy(&ordered_, ConsumeType::ADORN_CARVE_ATTR, parameters);
  }

  void godCarve() {
    // Exactly one unlocked attribute tells which slot is meant, and ensures that the search below
    // finds a row.
    if (unlockedCount() != 1) return TipManager::bubble(tr("Adorn.tiangongTip"));
    const auto row =
        std::ranges::find_if(rows_, [](auto* each) { return each->isActive() && !each->getCkModeSelect(); });
    // The item and slot are captured by value, so the answer applies to what the player was asked
    // about even if curData_ changes or locks are moved while the question is open.
    askPlayer(tr("Adorn.consumeTip", godItemName_),
              {this, [item = curData_, slot = static_cast<i32>(row - rows_.begin())] {
                 CG_GOD_CARVE(item->bagId, item->index, heroIdOf(*item), slot);
               }});
  }

  void convert() {
    // Belongs to the dialog and not to ordered_, so a pause leaves it waiting.
    buy(this, ConsumeType::ADORN_CHANGE_SPEC_SKILL, {curData_->index, curData_->bagId, heroIdOf(*curData_)});
  }
  void recover() { WindowManager::showWindow(RECOVERY_OF_ADORN, {curData_, freeCaveTimes_}); }

  Ref<CommonItem> curData_;
  i32 freeCaveTimes_ = 0;
  Of<GC_CAVE_COSTS> costs_;
  Text godItemName_;
  std::array<bool, SLOTS> wasMax_{};
  bool isPaused_ = false;
  Owner ordered_;  // waits for the price of a carving

  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *skills_ = nullptr, *freeCount_ = nullptr;
  SimpleLabel *command_ = nullptr, *force_ = nullptr;
  std::array<AdornCarvePropItem*, SLOTS> rows_{};
  GButton *recover_ = nullptr, *convert_ = nullptr, *godCarve_ = nullptr;
  Group *free_ = nullptr, *paid_ = nullptr;
  Amount *goldFigure_ = nullptr, *jadeFigure_ = nullptr;
  std::array<GButton*, 3> carveButtons_{};
};

// Shows the attributes and skills stored as the item's former state and, on confirmation, asks the
// server to bring them back. Both buttons return to the carving dialog without waiting for an
// answer.
class AdornHuifuDialog final : public DialogFlat {
 public:
  AdornHuifuDialog() : DialogFlat({.title = "AdornHuifuDialog.abilityProperty"}) {}

 private:
  void initialize() override {
    addLabel({30, 60, 484}, "AdornHuifuDialog.huiFuProperty", {.align = Align::Center, .shrinks = true});
    addPanel({24, 96, 496, 196});
    icon_ = addItem({40, 110, 96, 96});
    text_ = addText({152, 106, 360, 178}, {}, {.style = Looks::SMALL, .html = true});
    addButton({80, 302}, "common.confirm", &AdornHuifuDialog::confirm);
    addButton({296, 302}, "common.cancel", &AdornHuifuDialog::goBack, {.style = Looks::SECOND_BUTTON});
    takes(RECOVERY_OF_ADORN, &AdornHuifuDialog::fill);
  }

  void fill(const AdornToCarve& data) {
    item_ = data.dataItem;
    // item_ is already replaced at this point, so with no item confirm sends nothing and only goes
    // back.
    if (!item_) return;
    icon_->show(Goods(*item_));
    Text text;
    // Reads all slots without asking which were open; those without a former attribute add no
    // line.
    for (std::size_t slot = 0; slot < SLOTS; ++slot)
      if (auto carved = attributeAt(item_->extraInfo["backAdornProperty"], slot))
        text += ColorUtil::addHtmlColor(carved->color, carved->name + " +" + carved->value) + "<br>";
    text_->setText(text + markupOf(linesOf(item_->extraInfo["backAdornSkills"])));
  }

  void confirm() {
    if (item_) CG_RECOVER_CAVE(item_->bagId, item_->index, heroIdOf(*item_));
    goBack();
  }
  void goBack() { WindowManager::showWindow(WindowType::WINDOW_ADORN_CARVE); }

  Ref<CommonItem> item_;
  ItemIcon* icon_ = nullptr;
  GLabel* text_ = nullptr;
};

const ViewClass<AdornCarveDialog> adornCarveDialog{WindowType::WINDOW_ADORN_CARVE};
const ViewClass<AdornHuifuDialog> adornHuifuDialog{WindowType::WINDOW_ADORN_HUIFU};

}  // namespace
}  // namespace game
