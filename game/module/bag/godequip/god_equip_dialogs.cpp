/*
 * Provides two dialogs for upgrading a god suit: one chooses a piece for each position, the other
 * compares a suit with its next form and confirms the step. The choice is kept in the item model
 * and not in the rows; a button changes it there and then sends an event, on which the tabs, the
 * candidates and the buttons read it again. The comparison starts with the suit it was opened
 * with, asks the server for both forms, and then asks for the pieces. Agreeing closes it and sends
 * the request to compose.
 */
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/bag/openings.h"
#include "game/module/bag/godequip/god_equip.h"
#include "game/module/bag/wash/wash_views.h"
#include "game/net/message/godsuit.h"

namespace game {
// Dialogs about the costs and results of upgrading a god suit.
namespace {
using namespace Armoury;
using namespace GodsuitCGMessage;
using namespace GodsuitGCMessage;
using ApplicationCMD::GC_GOD_EQUIP_ALL_ARR;
using ApplicationCMD::GC_GOD_EQUIP_ARR;

Text positionName(i32 position) {
  return chosenText("godequip.position", position, tr("kit.otherKind", position));
}

// Compares the uuid, since another piece of the same kind may be the one chosen for this position.
bool isChosen(const CommonItem& piece) {
  const CommonItem* chosen = chosenPiece(piece.position);
  return chosen && chosen->uuid == piece.uuid;
}

// A position with the item selected for it.
class GodEquipTabItem final : public RowOf<i32> {
 public:
  GodEquipTabItem() {
    setSize(134, 76);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 private:
  void fill(const i32& position) override {
    // The row's data is just the position; the piece is looked up in the model at filling. After a
    // change of the choice the list therefore needs refresh(), although its items are the same.
    const CommonItem* piece = chosenPiece(position);
    piece ? icon_->show(Goods(*piece)) : icon_->clear();
    vacant_->setVisible(!piece);
    name_->setText(positionName(position));
  }

  GImage* card_ = addPanel({0, 0, 134, 76}, Panel::Card);
  ItemIcon* icon_ = addItem({8, 11, 54, 54});
  GImage* vacant_ = addImage({8, 11, 54, 54}, "suit_slot_up");
  GLabel* name_ = addLabel({65, 0, 62, 76}, {},
                           {.style = Looks::SMALL, .align = Align::Center, .size = 17, .shrinks = true});
};

class GodEquipCommonItem final : public ArmouryRow<CommonItem> {
 public:
  GodEquipCommonItem() : ArmouryRow(LIST.width, 84) {}

 private:
  void fill(CommonItem& piece) override {
    // The hidden skill is taken from the end of the special attributes. hiddenSkill() must hold
    // only for pieces that have at least one, as back() needs a list that is not empty.
    const AttrDescSpecData* skill = hiddenSkill(piece) ? &piece.specAttrs.back() : nullptr;
    const u32 color = ColorUtil::getColorByQuality(piece.rarity);
    show(ResourcePath::getItemImage(piece.icon), piece.name,
         skill ? "Lv" + std::to_string(skill->level) + skill->name + "*4"
               : ItemModelLocator::getAttributeString(piece),
         color);
    line_->setColor(color);
    lock_->setVisible(isLocked(piece));
    marker_->setVisible(isChosen(piece));
  }

  GImage* lock_ = addImage({13, 13, 20, 24}, "lock_icon");
  GLabel* marker_ = addLabel({348, 34, 86}, "godequip.suitLabel1",
                             {.style = Looks::GOOD, .align = Align::Right, .shrinks = true});
};

class GodEquipDescPanel final : public ItemSheet {
 public:
  GodEquipDescPanel() : ItemSheet(440, 76, 380) {
    lock_ = addImage({20, 18, 20, 24}, "lock_icon");
    // Both buttons share one place; setData() shows exactly one of them.
    takeOn_ = addButton({106, 372}, "godequip.btnTakeon1", [this] { take(true); });
    takeOff_ = addButton({106, 372}, "godequip.btnTakeoff1", [this] { take(false); },
                         {.style = Looks::SECOND_BUTTON});
  }

  // Null hides the whole sheet. Otherwise the general description comes first, and the heading is
  // then replaced if the piece has a hidden suit part for this position.
  void setData(CommonItem* piece, i32 position) {
    describe(piece);
    setVisible(piece);
    if (!piece) return;
    if (const CommonItem* part = items().getSuitHiddenItemByPosition(piece, position))
      showHead(part->name, ItemModelLocator::getSuitSkillString(*part),
               ColorUtil::getColorByQuality(part->rarity));
    lock_->setVisible(isLocked(*piece));
    // A locked piece can be neither added nor removed: this button is hidden for it, and the other
    // one appears but is disabled.
    takeOff_->setVisible(isChosen(*piece) && !isLocked(*piece));
    takeOn_->setVisible(!takeOff_->visible());
    takeOn_->setEnabled(!isLocked(*piece));
  }

 private:
  // Adds the piece to the choice or removes it, then tells the windows.
  void take(bool isOn) {
    // Held in a local variable because the event below makes the dialog call setData(), which may
    // replace item_ while this method is still using the piece.
    const Ref<CommonItem> piece = item_;
    if (piece->position > GOD_POSITIONS) return TipManager::bubble(tr("godequip.noSuits"), takeOn_);
    items().upDateDatabyPos(piece->position, *piece, isOn);
    // The model has to be changed before the event is sent, since the listeners look up the choice
    // there through chosenPiece().
    items().updateEquipWithSkillOnWear(isOn, piece);
    NResponder::dispatch(GC_GOD_EQUIP_ARR, GodEquipChoice{piece->position, piece->uuid}, piece.get(), isOn);
    // When the piece just added completes the set, a second event carries all the chosen pieces.
    // Removing a piece does not send it.
    if (const Items chosen = items().getEquipWithSkillOnWear(); isOn && std::ssize(chosen) == GOD_POSITIONS)
      NResponder::dispatch(GC_GOD_EQUIP_ALL_ARR, chosen);
  }

  GImage* lock_ = nullptr;
  GButton *takeOn_ = nullptr, *takeOff_ = nullptr;
};

// Selects the six items that strengthening consumes.
class ChooseEquipWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 950, 580}, Panel::Window);
    tabs_ = addList<GodEquipTabItem>(
        {26, 26, 830, 76},
        {.kind = ListLayout::Kind::Horizontal, .gap = 4, .fixed = true, .name = "rdr_generalEquip2"});
    // Positions count from 1 and list indexes from 0, so the code below converts by adding or
    // subtracting 1.
    tabs_->setItems(List<i32>{1, 2, 3, 4, 5, 6});
    tabs_->addEventListener(CHANGE, this, [this] {
      // Drops the selection made for the former position before the candidates of the new one are
      // filled in.
      candidates_->reset();
      showCandidates();
    });
    addClose({880, 26})->setName("btn_equipReturn");
    addPanel({26, 112, 898, 446});
    candidates_ = addList<GodEquipCommonItem>({46, 118, 448, 434},
                                              {.gap = 4, .keepsChoice = by<&CommonItem::uuid>, .empty = {}});
    candidates_->addEventListener(CHANGE, this, &ChooseEquipWindow::describe);
    panel_ = put({524, 115}, make<GodEquipDescPanel>());
    talker_ = put({200, 278}, make<NpcTalker>());
    talker_->talk(tr("godequip.panelNPCTalker"));
    // Sent by the buttons of this dialog, but also when the suit window clears the choice; the
    // marks, the tab icons and the buttons all have to be read anew.
    hears(GC_GOD_EQUIP_ARR, [this] {
      tabs_->refresh();
      candidates_->refresh();
      describe();
    });
  }

  void onOpen() override {
    candidates_->reset();
    tabs_->refresh();
    // Opens at the position whose slot was tapped. The value is kept within the tabs: 4 gives
    // index 3, while 0, when no slot was tapped, gives index 0.
    tabs_->setSelectedIndex(std::clamp(items().curPosition, 1, GOD_POSITIONS) - 1);
    // Comes after the tab is selected, since showCandidates() does nothing without a tab. Later
    // changes of the bags fill the list again while the dialog is open.
    items().bind(items().bags, whileOpen(), [this] { showCandidates(); });
  }

  void showCandidates() {
    if (tabs_->selectedIndex() < 0) return;
    const Items pieces = items().getByPositionBags(tabs_->selectedIndex() + 1);
    candidates_->setItems(pieces);
    talker_->setVisible(pieces.empty());
    // An empty list may bring no change of selection, so the sheet is told directly and hides the
    // former piece.
    if (pieces.empty()) describe();
  }

  void describe() { panel_->setData(candidates_->chosen<CommonItem>(), tabs_->selectedIndex() + 1); }

  GList *tabs_ = nullptr, *candidates_ = nullptr;
  GodEquipDescPanel* panel_ = nullptr;
  NpcTalker* talker_ = nullptr;
};

// One side of a comparison: a suit with its bonuses and pieces.
class GodSuitDescPanel final : public Group {
 public:
  GodSuitDescPanel() {
    addPanel({0, 0, 380, 420}, Panel::Raised);
    icon_ = addItem({18, 16, 90, 90});
    name_ = addLabel({122, 24, 244}, {},
                     {.style = Looks::HEADING, .color = godColor(), .html = true, .shrinks = true});
    stars_ = put({122, 66}, make<Star>());
    effects_ = addText({20, 116, 340, 124}, "godequip.suitxiaoguo", {.style = Looks::SMALL, .html = true});
    addDivider({16, 246, 348});
    pieces_ = addText({20, 256, 340, 154}, {}, {.style = Looks::CAPTION, .size = 18});
  }

  // Leaves the pieces as they are; they come with a later reply through showPieces().
  void show(const GodSuitCompareItemsData& suit) {
    icon_->setSource(ResourcePath::getItemImage(suit.icon));
    name_->setText(suit.name);
    setStarCount(stars_, suit.extraInfo);
    effects_->setText(suit.properties);
  }
  void showPieces(const List<SuitGroupItemsData>& pieces) {
    pieces_->setText(StringUtil::join(pieces, "\n", [](const SuitGroupItemsData& piece) {
      return piece.name + "  " + piece.skillName + " Lv." + piece.skillLevel;
    }));
  }

 private:
  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *effects_ = nullptr, *pieces_ = nullptr;
  Star* stars_ = nullptr;
};

// Compares a suit with its next form.
class GodEquipSureLvUpPanel final : public Window {
  void initialize() override {
    addPanel({0, 0, 900, 590}, Panel::Window);
    sides_[0] = put({28, 64}, make<GodSuitDescPanel>());
    addImage({424, 250, 52, 48}, "hechengjiantou");
    sides_[1] = put({492, 64}, make<GodSuitDescPanel>());
    addTitle({280, 16, 340}, "godequip.compare");
    addClose({838, 14});
    addLabel({40, 504, 620, 56}, "godequip.downDec", {.style = Looks::HINT});
    addButton({700, 506}, "godequip.hechenBtn", &GodEquipSureLvUpPanel::confirm);

    takes(STEP_OF_SUIT, [this](const SuitStep& step) {
      step_ = step;
      // Forgets the suits of an earlier comparison, so that confirm() cannot name them before the
      // new reply arrives.
      suits_.clear();
      sides_[0]->show(step.suit);
      sides_[1]->setVisible(false);  // hidden until the reply arrives
    });
    // Reads step_ when the request is made, so it is sent for the suit of the current opening.
    asks([this] { CG_REQ_SUIT_COMPARE(step_.suit.id, step_.higherId); }, GC_GODSUIT_COMPARE_PANEL,
         &GodEquipSureLvUpPanel::compare);
    hears(GC_SUITEQUIP_GROUP_PANEL, [this](const Of<GC_SUITEQUIP_GROUP_PANEL>& group) {
      // Both sides show the same pieces, as the reply holds a single group.
      for (GodSuitDescPanel* side : sides_) side->showPieces(group.pieces);
    });
  }

  // Replaces the suit shown at first by the server's data. Suits beyond two are ignored, and with
  // just one the right side stays hidden. The pieces are requested only now, after the comparison
  // has arrived.
  void compare(const Of<GC_GODSUIT_COMPARE_PANEL>& reply) {
    suits_ = reply.suits;
    for (std::size_t i = 0; i < std::min(sides_.size(), suits_.size()); ++i) sides_[i]->show(suits_[i]);
    if (suits_.size() > 1) sides_[1]->setVisible(true);
    CG_REQ_SUITEQUIP_GROUP(step_.suit.id);
  }

  void confirm() {
    // The names are read only if there are exactly two suits, which is not the case before the
    // reply.
    askPlayer(suits_.size() == 2 ? tr("godequip.strTips2", suits_[0].name, suits_[1].name) : "",
              {this, [this] {
                 hide();
                 CG_REQ_COMPOSE_GODSUIT(step_.suit.id);
               }});
  }

  // Kept after the reply and after hiding: its id goes into the requests for the comparison, the
  // pieces and the composition.
  SuitStep step_;
  List<GodSuitCompareItemsData> suits_;
  std::array<GodSuitDescPanel*, 2> sides_{};
};

const ViewClass<ChooseEquipWindow> chooseEquipWindow{WindowType::WINDOW_CHANGING_GOD_EQUIP};
const ViewClass<GodEquipSureLvUpPanel> godEquipSureLvUpPanel{WindowType::WINDOW_SURE_GOD_EQUIP};

}  // namespace
}  // namespace game
