/*
 * Shows the player's god suits in a list and, beside it, one of three panels according to the
 * state of the selected suit: to be composed, to be strengthened, or complete. The selection hands
 * a copy of the suit to the panel, which fills itself. Composing and comparing go on in windows of
 * their own, while strengthening is requested here with one chosen piece for each position. Those
 * pieces are kept in the item model and shared with the dialog for choosing them, and an event
 * keeps the slots in step. The result of a step replaces the suit's row, and if that suit is still
 * selected its panel is shown afresh.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/small_controls.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/bag/openings.h"
#include "game/module/bag/godequip/god_equip.h"
#include "game/net/message/godsuit.h"

namespace game {
namespace {
using namespace Armoury;
using namespace GodsuitCGMessage;
using namespace GodsuitGCMessage;
using namespace GodSuitState;
using ApplicationCMD::GC_GOD_EQUIP_ALL_ARR;
using ApplicationCMD::GC_GOD_EQUIP_ARR;

// Empties the model first and then sends one event for each position, without a piece and marked
// as removed. Listeners that look into the model during the first event already find all positions
// empty.
void clearChoice() {
  items().clearEquipWithSkillOnWear();
  items().clearSel();
  for (i32 position = 1; position <= GOD_POSITIONS; ++position)
    NResponder::dispatch(GC_GOD_EQUIP_ARR, GodEquipChoice{position, {}}, static_cast<CommonItem*>(nullptr),
                         false);
}

// A state other than composing or strengthening counts as complete, just as in
// GodEquipWindow::showSuit().
class GodEquipItem final : public ArmouryRow<GodSuitItemsData> {
  void fill(const GodSuitItemsData& suit) override {
    show(ResourcePath::getItemImage(suit.icon), suit.suitName,
         suit.panelState == COMPOSE      ? tr("godequip.toCompose")
         : suit.panelState == STRENGTHEN ? tr("godequip.toStrengthen")
                                         : tr("godequip.complete"),
         godColor());
    setStarCount(stars_, suit.extraInfo);
  }

  Star* stars_ = put({304, 52}, make<Star>());
};

// Common part of the three panels: picture and name at the top and the way to the comparison.
// Subclasses add the rest in fill().
class GodEquipPanel : public Group {
 public:
  void setData(const GodSuitItemsData& suit) {
    // Stored before fill(), which takes no argument and reads the suit from here, as do the
    // buttons later.
    suit_ = suit;
    showcase_->show(ResourcePath::getItemImage(suit.icon), suit.suitName, godColor());
    fill();
  }

 protected:
  virtual void fill() = 0;
  Text description() const {
    return suit_.suitPropertiesStr + "<br>" + ColorUtil::addHtmlColor(Ink::GOOD, suit_.suitSkillDsc);
  }

  GButton* addComparison(const Rect& at, Words says, const ButtonLook& look = {}) {
    return addButton(at, says, &GodEquipPanel::compare, look);
  }

  GodSuitItemsData suit_;

 private:
  // Turns the suit into the form that the comparison uses. The dialog shows it on the left until
  // the server's reply arrives, so the texts are put together as in this panel.
  void compare() {
    const GodSuitCompareItemsData now{suit_.id,      suit_.icon,         suit_.suitName,
                                      description(), suit_.suitSkillDsc, suit_.extraInfo};
    WindowManager::showWindow(STEP_OF_SUIT, {now, higherId()}, Shown::OnTop);
  }

  // Provisional: the higher form is taken for the one that a step of strengthening leads to. Where none leads
  // to another suit, the server is left to know it.
  i32 higherId() const {
    // With suit 5 and steps leading to 5, 5 and 6, the first two are skipped and 6 is returned.
    for (const SuitStrengthenInfoData& step : suit_.suitStrengthenInfo)
      if (step.id != suit_.id) return step.id;
    return 0;
  }

  Showcase* showcase_ = put({}, make<Showcase>("windowbigbg"));
};

// A suit that can be composed.
class GodEquipPanelOne final : public GodEquipPanel {
 public:
  GodEquipPanelOne() {
    text_ = addText({24, 232, 408, 96}, {}, {.style = Looks::SMALL, .html = true});
    addHeading({20, 334, 416}, "godequip.needs");
    needs_ = addList<NeedCell>({18, 372, 420, 84},
                               {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false});
    compose_ = addButton({50, ACTION.y}, "godequip.hechenBtn", &GodEquipPanelOne::compose);
    compare_ = addComparison({238, ACTION.y}, "godequip.compare", {.style = Looks::SECOND_BUTTON});
  }

 private:
  // True if the player has the item, in the bag or worn by a hero. Only used for display; the server decides
  // whether the suit can be composed.
  static bool owns(const NeedItemsData& need) {
    return items().getHeroEquipNumber(need.id) > 0 ||
           std::ranges::any_of(std::array{BagKind::GEMS, BagKind::SUIT_PARTS, BagKind::ADORN}, [&](i32 bag) {
             return items().getItemNumberByTemplateIdAndBagId(need.id, bag) > 0;
           });
  }

  // Ownership is checked when the cell is filled. Gaining the item later changes the grey icon
  // only after the list has been filled again.
  class NeedCell final : public RowOf<NeedItemsData> {
   public:
    NeedCell() { setSize(136, 84); }

   private:
    void fill(const NeedItemsData& need) override {
      icon_->setSource(ResourcePath::getItemImage(need.icon));
      ColorUtil::showGray(icon_, !owns(need));
      name_->setText(need.name);
    }

    ItemIcon* icon_ = addItem({38, 0, 60, 60});
    GLabel* name_ = addLabel({0, 61, 136}, {},
                             {.style = Looks::SMALL, .align = Align::Center, .size = 16, .shrinks = true});
  };

  // If the suit can be compared, two buttons share the row; otherwise the compose button moves to
  // the usual single place.
  void fill() override {
    text_->setText(description());
    needs_->setItems(suit_.needItems);
    compare_->setVisible(suit_.isCompare);
    compose_->setX(suit_.isCompare ? 50 : ACTION.x);
  }

  // Sends no request itself: it collects the suit, its properties and the needed items, with what
  // the player owns at this moment, and opens the composition window with them.
  void compose() {
    SuitComposition composition{
        .name = suit_.suitName, .icon = std::to_string(suit_.icon), .itemIndex = 0, .curtid = suit_.id};
    for (const GodsuitPropertiesData& property : suit_.suitPropertiesArr)
      composition.baseAttrs.push_back(
          {static_cast<i16>(property.skillName), decimalText(property.currentValue), {}});
    for (const NeedItemsData& need : suit_.needItems)
      composition.needEquipments.push_back(
          {.icon = std::to_string(need.icon), .name = need.name, .hasGet = owns(need)});
    WindowManager::showWindow(COMPOSITION_OF_SUIT, composition, Shown::OnTop);
  }

  GLabel* text_ = nullptr;
  GList* needs_ = nullptr;
  GButton *compose_ = nullptr, *compare_ = nullptr;
};

// A suit that is strengthened by six items, which are arranged around it.
class GodEquipPanelTwo final : public GodEquipPanel {
 public:
  GodEquipPanelTwo() {
    for (i32 position = 1; position <= GOD_POSITIONS; ++position) {
      // Positions 1 to 3 form the left column and 4 to 6 the right one, in rows at 10, 67 and 124.
      // Position 5 gives (5 - 1) % 3 = 1, so it lies at x 358 and y 67.
      const float x = position <= 3 ? 44 : 358, y = static_cast<float>(10 + 57 * ((position - 1) % 3));
      GButton* place = addPictureButton({x, y, 54, 54}, "suit_slot", [position] {
        // Has to be set before the dialog opens, because its onOpen() reads the position to select
        // the tab.
        items().curPosition = position;
        WindowManager::showWindow(WindowType::WINDOW_CHANGING_GOD_EQUIP, Shown::OnTop);
      });
      place->setName("btn_godPiece_" + std::to_string(position));
      pieces_.push_back(addIcon({x, y, 54, 54}));
      // The icon covers the button of its slot and must let taps through, so that a chosen piece
      // can be exchanged.
      pieces_.back()->setTouchable(false);
    }
    level_ = addLabel({12, 228, 432}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
    addPanel({12, 264, 432, 114});
    properties_ = addText({24, 272, 408, 100}, {}, {.align = Align::Center, .html = true});
    costs_ = put({12, 386}, make<CostLines>());
    addButton({50, ACTION.y}, "godequip.chooseForMe", &GodEquipPanelTwo::chooseAll,
              {.style = Looks::SECOND_BUTTON});
    strengthen_ = addButton({238, ACTION.y}, "godequip.strengthen", &GodEquipPanelTwo::strengthen);
  }

  // Brings the slots in line with the choice in the model. The icons were added in the order of
  // the positions, so the first one belongs to position 1; a position without a piece loses its
  // picture.
  void updatatheItem() {
    i32 position = 0;
    for (GIcon* icon : pieces_) {
      const CommonItem* piece = chosenPiece(++position);
      icon->setSource(piece ? ResourcePath::getItemImage(piece->icon) : PictureSource());
    }
  }

 private:
  // Shows the change of each property, the next level and its costs. The slots are not touched
  // here; they follow the choice through updatatheItem().
  void fill() override {
    properties_->setText(
        StringUtil::join(suit_.suitPropertiesArr, "<br>", [](const GodsuitPropertiesData& property) {
          return gainText(property.skillName, decimalText(property.currentValue)) +
                 ColorUtil::addHtmlColor(Ink::GOOD, " → " + decimalText(property.nextValue));
        }));
    // The first entry describes the coming step. Without one an empty step stands in, and both the
    // level and the costs are hidden below.
    const SuitStrengthenInfoData step =
        suit_.suitStrengthenInfo.empty() ? SuitStrengthenInfoData{} : suit_.suitStrengthenInfo.front();
    level_->setText(tr("godequip.strengthLevel", step.strengthenLevel, step.nextLevelPlus));
    level_->setVisible(!suit_.suitStrengthenInfo.empty());
    costs_->show({{static_cast<i16>(step.needResourceType), Value(step.needCount).toInt(), {}}});
    costs_->setVisible(step.needResourceType != 0);
  }

  // Counts the pieces and does not look at their positions. strengthen() relies on the model
  // holding at most one piece for a position: only then does the full number mean that none is
  // missing.
  static bool isComplete() { return std::ssize(items().getEquipWithSkillOnWear()) == GOD_POSITIONS; }

  void chooseAll() {
    // Called for its effect on the choice, not for a result; the slots are then read from the
    // model. If pieces are still missing, those found stay chosen and a hint appears.
    items().getGodEquipItemList();
    updatatheItem();
    if (!isComplete()) TipManager::bubble(tr("godequip.tooFewPieces"), strengthen_);
  }

  void strengthen() {
    if (!isComplete()) return TipManager::bubble(tr("godequip.chooseSix"), strengthen_);
    // Dereferences the piece without a check, so it must not be used before isComplete() has been
    // tested.
    auto uuid = [](i32 position) { return chosenPiece(position)->uuid; };
    CG_REQ_SUIT_STRENGTHEN(suit_.id, uuid(1), uuid(2), uuid(3), uuid(4), uuid(5), uuid(6));
    // Keeps the same pieces from being sent twice. The same message brings the new state of the
    // suit to the window.
    lockUntil(GC_COMPOSE_SUIT_RESULT, {strengthen_});
  }

  List<GIcon*> pieces_;
  GLabel *level_ = nullptr, *properties_ = nullptr;
  CostLines* costs_ = nullptr;
  GButton* strengthen_ = nullptr;
};

// A suit with full strength, which may have a next form.
class GodEquipPanelThrre final : public GodEquipPanel {
 public:
  // The one action here is the comparison; composing the next form is confirmed in that dialog.
  GodEquipPanelThrre() { addComparison(ACTION, "godequip.ascend"); }

 private:
  void fill() override { text_->setText(description()); }

  GLabel* text_ = addText({24, 240, 408, 210}, {}, {.html = true});
};

class GodEquipWindow final : public TabWindow {
 public:
  GodEquipWindow() : TabWindow({.textures = "godEquip", .textureID = 9005, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({8, 8, 460, 478});
    // The selection follows listIndex, the same number by which takeResult() finds the row of a
    // suit.
    list_ = addList<GodEquipItem>(
        {14, 14, 448, 466},
        {.gap = 4, .name = "rdr_godSuit", .keepsChoice = by<&GodSuitItemsData::listIndex>});
    list_->addEventListener(CHANGE, this, &GodEquipWindow::showSuit);
    steel_ = addAmount({76, 499}, {.caption = "godequip.currentHava"});
    steel_->follow(CapitalType::PURIFIED_STEEL);
    compose_ = put(PANEL, make<GodEquipPanelOne>());
    strengthen_ = put(PANEL, make<GodEquipPanelTwo>());
    complete_ = put(PANEL, make<GodEquipPanelThrre>());
    // No panel has a suit yet, so all stay hidden until the first selection.
    showOnly(nullptr);
    // The help text opens over the place of the steel amount, which is therefore hidden while the
    // help is shown.
    put({14, 492}, make<HelpButton>(25, tr("godequip.godeEquipHelpBtn"), Align::Left,
                                    [this](bool isShow) { steel_->setVisible(!isShow); }));

    asks(CG_REQ_GODSUIT_PANEL, GC_GODSUIT_PANEL,
         [this](const Of<GC_GODSUIT_PANEL>& panel) { list_->setItems(panel.suits); });
    hears(GC_COMPOSE_SUIT_RESULT, &GodEquipWindow::takeResult);
    hears(GC_GOD_EQUIP_ARR, [this] { strengthen_->updatatheItem(); });
  }

  void onOpen() override { SuitCompositionModel::instance().needAnimation = false; }
  void onClose() override {
    // The choice lives in the model and would otherwise outlast the window and appear in the slots
    // at the next opening.
    clearChoice();
    // A god suit may not appear in the bag, so its arrival cannot be awaited.
    SuitCompositionModel::instance().needAnimation = false;
  }

  void showSuit() {
    const auto* suit = list_->chosen<GodSuitItemsData>();
    if (!suit) return;
    // Stands for every state that the next two lines do not name.
    GodEquipPanel* panel = complete_;
    if (suit->panelState == COMPOSE) panel = compose_;
    if (suit->panelState == STRENGTHEN) panel = strengthen_;
    showOnly(panel);
    // The panel gets its suit first; clearing the choice then empties the slots through the event.
    // Pieces are thus not carried over to another suit, nor to the next step after a
    // strengthening.
    panel->setData(*suit);
    clearChoice();
  }

  // Null matches none of the panels and so hides all three.
  void showOnly(const GodEquipPanel* shown) {
    for (GodEquipPanel* panel : std::array<GodEquipPanel*, 3>{compose_, strengthen_, complete_})
      panel->setVisible(panel == shown);
  }

  // Puts the changed suit into its row. The index comes from the server and is checked against the
  // list, which may be empty or shorter by now.
  void takeResult(const Of<GC_COMPOSE_SUIT_RESULT>& result) {
    // The selected row is read before the item is replaced, since replacing it may affect the
    // selection.
    const int row = result.suit.listIndex, selectedRow = list_->selectedIndex();
    if (row < 0 || row >= list_->dataProvider()->length()) return;
    list_->dataProvider()->setItemAt(Value::box(result.suit), row);
    // The player has moved on to another suit: its row is up to date, but the open panel, its
    // choice and the effect do not concern it.
    if (row != selectedRow) return;
    list_->setSelectedIndex(row);
    // Called directly because selecting a row that is already selected may bring no change event.
    showSuit();
    EffectManager::instance().playEffect(_tabContainer, 704, 104, "suitEquipSucceed", "suitEquipSucceed");
  }

  GList* list_ = nullptr;
  Amount* steel_ = nullptr;
  GodEquipPanelOne* compose_ = nullptr;
  GodEquipPanelTwo* strengthen_ = nullptr;
  GodEquipPanelThrre* complete_ = nullptr;
};

const ViewClass<GodEquipWindow> godEquipWindow{WindowType::WINDOW_GOD_EQUIP};

}  // namespace
}  // namespace game
