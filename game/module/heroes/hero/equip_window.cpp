/*
 * Lets the player change a hero's equipment: tabs choose the slot, a list offers the items for it,
 * and a panel describes the selected one and puts it on or takes it off. Control runs down a
 * chain, as selecting a tab fills the list through showSlot and selecting a row fills the panel
 * through describe. Changes in the item model come back through rebuildSoon, which refills tabs
 * and list and then restores the selection. That relies on choice_ for hero and slot, and on
 * chosen_ for the item.
 */
#include "game/component/item_descor.h"
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/heroes/hero/equip_slot.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/hero/openings.h"
#include "game/net/message/item.h"
#include "game/service/equipping.h"

namespace game {
namespace {

bool isWorn(const CommonItem& item) { return item.bagId == BagKind::WORN; }

struct EquipCommonItem final : RowOf<CommonItem> {
  EquipCommonItem() {
    icon->setTouchable(false);
    worn->setScale(0.7f);  // it ends above the attributes
    setSize(540, 102);
    addChoiceGlow();
  }
  void fill(CommonItem& item) override {
    icon->show(Goods(item));
    showName(name, item.name, item.rarity);
    Text all;
    for (const AttrDescBaseData& attribute : item.baseAttrs) {
      const Text gain = attributeText(attribute.key, attribute.mainValue);
      all += StringUtil::replace(gain, " ", "\u00A0") + "   ";  // a line never ends between name and value
    }
    attributes->setText(all);
    Text levels;
    // The first level gets the prefix and later ones a separator: levels 3 and 5 give "Lv.3 / 5".
    for (const AttrDescSpecData& skill : item.specAttrs)
      levels += (levels.empty() ? "Lv." : " / ") + std::to_string(skill.level);
    skills->setText(levels);
    // Skill levels share the lower part of the card, so the attributes must end 8 before them: 398
    // - 8 - 106 = 284. Without levels they may use the whole 424.
    attributes->setMaxWidth(levels.empty() ? 424 : skills->x() - 8 - attributes->x());
    worn->setVisible(isWorn(item));
  }
  GImage* ground = addPanel({0, 0, 540, 102}, Panel::Card);
  ItemIcon* icon = addItem({12, 12, 78, 78});
  GLabel* name = addLabel({106, 11, 280}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* attributes = addLabel({106, 44, 424, 54}, {}, {.style = Looks::SMALL, .shrinks = true});
  GLabel* skills = addLabel({398, 72, 130}, {}, {.style = Looks::CAPTION, .size = 18, .shrinks = true});
  Group* worn = addStamp({434, 6}, "EquipmentWindow.worn");
};

// Describes the selected item, with buttons to put it on or take it off.
class EquipDescPanel final : public Group {
 public:
  explicit EquipDescPanel(Parts* view) : Group(view) {
    addPanel({0, 0, 500, 476}, Panel::Raised);
    about_ = put({24, 24}, make<ItemDescorHD>(0, 0));
    about_->setShowSuitAdditionAttr(true);
    on_ = addButton({166, 406}, "EquipmentWindow.putOn", [this] { putOn(); },
                    {.name = UINameType::BUTTON_GENERAL_EQUIPON});
    off_ = addButton({166, 406}, "EquipmentWindow.takeOff", [this] { takeOff(); },
                     {.style = Looks::SECOND_BUTTON, .name = UINameType::BUTTON_GENERAL_EQUIPOFF});
  }
  // The two buttons lie in the same place, so at most one may be visible: the one that fits where
  // the item is now. A null item hides both, which also keeps putOn and takeOff from running
  // without an item.
  void setData(Ref<CommonItem> item, Long wearer = {}) {
    item_ = std::move(item);
    wearer_ = wearer;
    about_->setSource(item_);
    if (item_) subject_.turnTo(item_->uuid, {on_, off_});
    on_->setVisible(item_ && !isWorn(*item_));
    off_->setVisible(item_ && isWorn(*item_));
  }

 private:
  void putOn() {
    // Positions count from 1 but places among the worn items from 0, so position 3 goes to place
    // 2.
    const auto place = static_cast<i16>(item_->position - 1);
    SoundModelLocator::instance().playSound(SoundType::SOUND_EQUIPDROPDOWN);
    moveItem(*item_, item_->bagId, BagKind::WORN, place, wearer_);
  }
  void takeOff() {
    // A negative index means that the bag has no free place. The item then stays on and the player
    // is told why, before any sound or request.
    const auto free = static_cast<i16>(items().getSpaceBagIndex());
    if (free < 0) return TipManager::bubble(tr("EquipmentWindow.bagFull"));
    SoundModelLocator::instance().playSound(SoundType::SOUND_EQUIPDROPUP);
    moveItem(*item_, BagKind::WORN, BagKind::BAG, free, wearer_);
  }

  Ref<CommonItem> item_;
  Subject subject_;
  Long wearer_;
  ItemDescor* about_ = nullptr;
  GButton *on_ = nullptr, *off_ = nullptr;
};

// The equipment of a hero, and the items that fit.
class EquipWindow final : public TextureWindow {
  void initialize() override {
    addIcon({0, 0, 1158, 716}, ResourcePath::getBackgrounds("bgTabWindow"));
    title_ = addLabel({200, 28, 758}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    addClose({1094, 24})->setName(UINameType::BUTTON_GENERAL_EQUIPRETURE);
    tabs_ = addList<EquipTabItem>({216, 92, 726, EquipTabItem::HEIGHT},
                                  {.kind = ListLayout::Kind::Horizontal,
                                   .gap = 16,
                                   .fixed = true,
                                   .name = UINameType::RENDER_GENERAL_EQUIP2});
    tabs_->addEventListener(CHANGE, this, &EquipWindow::showSlot);
    list_ = addList<EquipCommonItem>({44, 216, 540, 476}, {.gap = 4, .empty = {}});
    list_->addEventListener(CHANGE, this, &EquipWindow::describe);
    panel_ = put({612, 216}, make<EquipDescPanel>(this));
    talker_ = put({300, 290}, make<NpcTalker>());
    shop_ = addButton({612, 500}, "EquipmentWindow.btnGoShop",
                      [] { WindowManager::setCurrentWindow(WindowType::WINDOW_SHOP); });

    takes(EQUIP_OF_HERO, &EquipWindow::choose);
    hears(ApplicationCMD::GC_ITEM_UPDATE, &EquipWindow::onItem);
  }
  void onOpen() override {
    items().bind(items().equipMap, whileOpen(), [this] { rebuildSoon(); });
    items().bind(items().bags, whileOpen(), [this] { rebuildSoon(); });
  }
  // The flag is cleared because a value left true would keep rebuildSoon from scheduling anything.
  // choice_ is emptied before the opener's callback runs, so the callback runs once for each
  // choice and finds no old hero here.
  void onClose() override {
    isStale_ = false;
    panel_->setData({});
    if (auto tellOpener = std::exchange(choice_, {}).updateCallback) tellOpener();
  }

  void choose(const EquipChoice& choice) {
    choice_ = choice;
    choice_.hero = heroOrFirst(choice.hero);
    // Keeps the index within the tabs: with seven slots, 9 becomes 6 and -1 becomes 0. The hero
    // can still be null after heroOrFirst, which leaves the name in the title empty.
    choice_.selectedIndex = std::clamp(choice.selectedIndex, 0, EquipSlot::COUNT - 1);
    title_->setText(tr("EquipmentWindow.title", choice_.hero ? choice_.hero->name : Text()));
    setEquipsType();
  }
  // Updates the tabs once, because a single change affects several lists of the model.
  void rebuildSoon() {
    // isStale_ tells that a rebuild is already scheduled. The first call sets it and starts the
    // timer, and further calls do nothing until setEquipsType clears it.
    if (!std::exchange(isStale_, true)) setTimeout(whileOpen(), 0, [this] { rebuild(); });
  }
  // The selected item stays selected while others come and go, also when the server tells anew what lies where.
  void rebuild() {
    // These are copied first, because refilling the list selects its first row, and describe then
    // overwrites chosen_.
    const Text uuid = chosen_;
    const int former = list_->selectedIndex();
    const float position = list_->verticalScrollPosition();
    setEquipsType();
    chosen_ = uuid;  // its new place may be told later than its former one
    const auto& rows = list_->dataProvider()->data();
    const auto chosen =
        std::ranges::find_if(rows, [&](const Value& row) { return row.as<CommonItem>()->uuid == uuid; });
    // If the item is not in the list now, the first row stays selected, but chosen_ still holds
    // the uuid, so a later rebuild can find the item again.
    if (chosen == rows.end()) return;
    const int row = static_cast<int>(chosen - rows.begin());
    list_->setSelectedIndex(row);
    // An item that kept its row keeps the scroll position too; one that moved, say from row 4 to
    // row 2, is scrolled into view.
    row == former ? list_->setVerticalScrollPosition(position) : list_->scrollToDisplayIndex(row);
  }
  void setEquipsType() {
    isStale_ = false;
    // Passing through -1 makes the selection below a change even for the same slot, so that
    // showSlot refills the list. showSlot itself ignores the -1.
    tabs_->setSelectedIndex(-1);
    tabs_->setItems(equipSlotsOf(choice_.hero.get()));
    if (choice_.hero) tabs_->setSelectedIndex(choice_.selectedIndex);
  }
  void onItem(CommonItem* item) {
    if (isWorn(*item)) rebuildSoon();
  }
  // Stores the tab in choice_, so that a rebuild returns to the slot the player last chose and not
  // to the one the window was opened with. If nothing fits, the talker takes the place of the
  // panel, and the shop is offered except for adornments.
  void showSlot() {
    if (tabs_->selectedIndex() < 0 || !choice_.hero) return;
    choice_.selectedIndex = tabs_->selectedIndex();
    const i32 position = choice_.selectedIndex + 1;
    const Items fitting = items().getEquipByPositionWithBags(choice_.hero->heroUUID, position);
    list_->reset();
    list_->setItems(fitting);
    if (!fitting.empty()) list_->setSelectedIndex(0);

    const bool isAdornment = position == ItemPosition::ADORN;
    panel_->setVisible(!fitting.empty());
    talker_->setVisible(fitting.empty());
    talker_->talk(isAdornment ? tr("HeroWindow.EquipmentAdornTalk")
                              : tr("HeroWindow.EquipmentBuyEquipFirst"));
    shop_->setVisible(fitting.empty() && !isAdornment);
  }
  void describe() {
    auto* item = list_->chosen<CommonItem>();
    // Without a selected row the panel keeps its last item; showSlot hides the panel when nothing
    // fits.
    if (!item) return;
    chosen_ = item->uuid;
    panel_->setData(item, choice_.hero->heroUUID);
  }

  EquipChoice choice_;
  Text chosen_;  // the uuid of the selected item
  bool isStale_ = false;
  GLabel* title_ = nullptr;
  GList *tabs_ = nullptr, *list_ = nullptr;
  EquipDescPanel* panel_ = nullptr;
  NpcTalker* talker_ = nullptr;
  GButton* shop_ = nullptr;
};
const ViewClass<EquipWindow> equipWindow{WindowType::WINDOW_CHANGING_EQUIP};

}  // namespace
}  // namespace game
