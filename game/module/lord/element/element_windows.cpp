/*
 * Lists the player's element stones by type and offers two windows on them: one combines stones,
 * the other inserts one into a suit or takes it out. Both put a StoneShelf into their layout and
 * add their own button to its details group. The shelf handles tabs, sorting and description,
 * while the windows call rebuild when items change and ask chosen() when a button is pressed. The
 * insertion window takes its target from the item model, so suitId, posId and dataItemUuid must be
 * set there before its buttons are used.
 */
#include "game/component/goods_cell.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/net/message/elements.h"

namespace game {
namespace {

using namespace ElementsCGMessage;

// METAL_STONE is the item type of the first tab; the types of the other four tabs follow it
// without a gap.
constexpr i32 HELP = 75, METAL_STONE = 75;

// Shared by both windows, so they name the same textures under the same ID.
ViewOptions elementTextures() { return {.textures = "elements", .textureID = WindowType::WINDOW_ELEMENTS}; }

// The player's stones by element, with a description of the selected one.
class StoneShelf final : public Group {
 public:
  StoneShelf(Parts* view, int cells) : Group(view), cells_(cells) {
    // The order of the tabs is bound to the item types, because rebuild adds the selected index to
    // METAL_STONE. Moving a tab would show the wrong stones under it.
    tabs_ = addTabs({0, 8, 104, 56},
                    {"Elements.stoneJin", "Elements.stoneMu", "Elements.stoneShui", "Elements.stoneHuo",
                     "Elements.stoneTu"},
                    [this](int) { showFromStart(); }, {.column = true, .gap = 8});
    addPanel({108, 0, 476, 520});
    // The choice is tied to templateId, so a rebuild after an item update can keep the same stone
    // selected although the items are set anew.
    grid_ = addList<ElementBagIconLittle>({118, 10, 458, 500}, {.kind = ListLayout::Kind::TiledRows,
                                                                .gap = 4,
                                                                .name = UINameType::RENDER_BAG_ITEM,
                                                                .keepsChoice = by<&CommonItem::templateId>,
                                                                .empty = {}});
    grid_->addEventListener(CHANGE, this, &StoneShelf::describe);

    addPanel({592, 0, 330, 520}, Panel::Raised);
    // Buttons that need a stone belong in this group: it is hidden without a selection, and their
    // handlers use chosen() without a null check.
    details = addGroup({592, 0}, {.hidden = true});
    details->addImage({55, 14, 220, 220}, "ele_bagBg");
    icon_ = details->addItem({115, 74, 100, 100});
    name_ = details->addLabel(
        {14, 240, 302}, {}, {.style = Looks::HEADING, .align = Align::Center, .html = true, .shrinks = true});
    text_ = details->addLabel({22, 284, 286}, {}, {.style = Looks::SMALL, .html = true});
    none_ = addGroup({592, 0});
    none_->addIcon({6, 216, 318, 299}, ResourcePath::getHeroHalfImage(20038));
    none_->addPanel({20, 60, 290, 120}, Panel::Paper);
    none_->addLabel({36, 60, 258, 120}, "Elements.nullTips",
                    {.style = Looks::PAPER_BODY, .align = Align::Center});
  }

  CommonItem* chosen() const { return grid_->chosen<CommonItem>(); }

  // Calls showFromStart itself, so the stones are reloaded even if the first tab was already
  // selected.
  void showFirstTab() {
    tabs_->setSelectedIndex(0);
    showFromStart();
  }

  // Tab 2, for example, asks for type 77. Higher levels come first, and the stable sort leaves
  // stones of equal level in the order in which the model gave them.
  void rebuild() {
    Items stones = items().getElementItemByType(METAL_STONE + tabs_->selectedIndex());
    std::ranges::stable_sort(stones, std::greater(), [](const auto& stone) { return stone->level; });
    grid_->setItems(stones, cells_);
  }

  Group* details = nullptr;  // only visible if a stone is selected
  Signal<> described;

 private:
  class ElementBagIconLittle final : public GoodsCell<CommonItem> {
   public:
    ElementBagIconLittle() : GoodsCell(110) {}

   private:
    void fill(CommonItem& stone) override {
      GoodsCell::fill(stone);
      level_->setText(tr("Elements.level", stone.level));
    }
    // Removes the level as well, or a cell that loses its stone would go on showing the old
    // number.
    void clear() override {
      GoodsCell::clear();
      level_->setText({});
    }

    GLabel* level_ = addLabel({12, 8, 60}, {}, {.style = Looks::OVER_SCENE, .size = 16});
  };

  // For a change of tab, where the earlier choice no longer fits. Item updates call rebuild alone,
  // without the reset.
  void showFromStart() {
    grid_->reset();
    rebuild();
  }

  // Switches between the details and the hint for an empty selection. The described signal comes
  // last and only with a stone, so listeners may use chosen() without a check.
  void describe() {
    const CommonItem* stone = chosen();
    details->setVisible(stone);
    none_->setVisible(!stone);
    if (!stone) return;
    subject_.turnTo(stone->templateId, {details});
    icon_->show(Goods(*stone));
    name_->setText(stone->name);
    // The coloured line of gains and its break are left out if the stone has none, so the
    // description starts at the top.
    const Text gains = ItemModelLocator::getAttributeString(*stone);
    text_->setText((gains.empty() ? "" : ColorUtil::addHtmlColor(Ink::GOOD, gains) + "<br>") + stone->desc);
    described();
  }

  const int cells_;
  Subject subject_;
  Tabs* tabs_ = nullptr;
  GList* grid_ = nullptr;
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr;
  Group* none_ = nullptr;
};

class ElementWindow final : public TabWindow {
 public:
  ElementWindow() : TabWindow(elementTextures()) {}

 private:
  void initialize() override {
    setHelp(HELP, "Elements.wuxingHelp");
    setTabBackground("shop_bg");
    shelf_ = put({8, 14}, make<StoneShelf>(this, 24));
    shelf_->details->addLabel({22, 400, 286}, "Elements.textDesc",
                              {.style = Looks::HINT, .align = Align::Center, .size = 17});
    shelf_->details->addButton({91, 456, 148, 48}, "Elements.compound",
                               [this] { CG_FIVE_ELEMENT_COMPOUND(shelf_->chosen()->templateId); });
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this] { shelf_->rebuild(); });
  }

  // Starts at the first tab on every opening and follows the element items only while the window
  // is open.
  void onOpen() override {
    shelf_->showFirstTab();
    items().bind(items().elements, whileOpen(), [this] { shelf_->rebuild(); });
  }

  StoneShelf* shelf_ = nullptr;
};
const ViewClass<ElementWindow> elementWindow{WindowType::WINDOW_ELEMENTS};

// Inserts a stone into the selected slot of a suit, or removes the present one.
class InsertElementWindow final : public TextureWindow {
 public:
  InsertElementWindow() : TextureWindow(elementTextures()) {}

 private:
  void initialize() override {
    addPanel({0, 0, 970, 610}, Panel::Window);
    addTitle({285, 16, 400}, "Elements.inlayTitle");
    addClose({910, 14});
    shelf_ = put({24, 68}, make<StoneShelf>(this, 20));
    inlay_ = shelf_->details->addButton({81, 448}, "WeaponWindow.btnInlay", &InsertElementWindow::inlay);
    // Checked again for each described stone: one with a count of 0 can be read about but not
    // inserted.
    shelf_->described.add(this, [this] { inlay_->setEnabled(shelf_->chosen()->count > 0); });
    // Added to the window and not to the details, since removing a stone needs no selection on the
    // shelf.
    addButton({20, 540, 108, 46}, "Elements.takeOut", &InsertElementWindow::takeOut,
              {.style = Looks::SECOND_BUTTON});
    addHelp({24, 14}, HELP, "Elements.wuxingHelp", Align::Left);
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this] { shelf_->rebuild(); });
  }

  void onOpen() override {
    items().bind(items().elements, whileOpen(), [this] { shelf_->rebuild(); });
  }

  // Looks for the suit among the items worn by heroes. Null means that it is not worn, and this
  // decides which of two requests inlay and takeOut send.
  static CommonItem* wornSuit() { return items().getCommonItemByUuidFromHero(items().dataItemUuid); }

  // Sends the template id of the stone with the suit and the slot from the item model, then closes
  // without waiting for the reply.
  void inlay() {
    const i32 stone = shelf_->chosen()->templateId;
    if (wornSuit())
      CG_FIVE_ELEMENT_INLAY_TO_HERO(Long{}, items().suitId, stone, items().posId);
    else
      CG_FIVE_ELEMENT_INLAY(items().suitId, stone, items().posId);
    hide();
  }

  void takeOut() {
    if (wornSuit())
      CG_FIVE_ELEMENT_TEARDOWN_FROM_HERO(Long{}, items().suitId, items().posId);
    else
      CG_FIVE_ELEMENT_TEARDOWN(items().suitId, items().posId);
    hide();
  }

  StoneShelf* shelf_ = nullptr;
  GButton* inlay_ = nullptr;
};
const ViewClass<InsertElementWindow> insertElementWindow{WindowType::WINDOW_ELEMENTS_EQUIP};

}  // namespace

}  // namespace game
