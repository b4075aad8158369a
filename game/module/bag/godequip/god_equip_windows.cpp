#include "game/component/help_button.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/small_controls.h"
#include "game/component/tab_window.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/bag/openings.h"
#include "game/module/bag/wash/wash_views.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/godsuit.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {
using namespace Armoury;
using namespace GodsuitCGMessage;
using namespace GodsuitGCMessage;
using ApplicationCMD::GC_GOD_EQUIP_ALL_ARR;
using ApplicationCMD::GC_GOD_EQUIP_ARR;

constexpr i32 kCompose = 1, kStrengthen = 2;  // states of a suit
constexpr i32 kPositions = ItemPosition::LAST_EQUIP, kStars = 4;

struct SuitStep {
  i32 curtid = 0, higherId = 0;
};
constexpr Opening<SuitStep> STEP_OF_SUIT{WindowType::WINDOW_SURE_GOD_EQUIP};

ItemModelLocator& items() { return ItemModelLocator::instance(); }
u32 godColor() { return ColorUtil::getColorByQuality(GOD_QUALITY); }
Text positionName(i32 position) { return tr(Words::key("godequip.position" + std::to_string(position))); }

CommonItem* chosenPiece(i32 position) {
  for (const auto& piece : items().getEquipWithSkillOnWear())
    if (piece->position == position) return piece.get();
  return nullptr;
}

bool isChosen(const CommonItem& piece) {
  const CommonItem* chosen = chosenPiece(piece.position);
  return chosen && chosen->uuid == piece.uuid;
}

void clearChoice() {
  items().clearEquipWithSkillOnWear();
  items().clearSel();
  for (i32 position = 1; position <= kPositions; ++position)
    NResponder::dispatch(GC_GOD_EQUIP_ARR, GodEquipChoice{position, {}}, static_cast<CommonItem*>(nullptr),
                         false);
}

void setStarCount(Star* star, const Extra& extraInfo) {
  star->setVisible(!extraInfo["showStar"].isNone());
  showStars(star, extraInfo["showStar"].toInt(), kStars);
}

class GodEquipItem final : public ArmouryRow<GodSuitItemsData> {
  void fill(const GodSuitItemsData& suit) override {
    show(ResourcePath::getItemImage(suit.icon), suit.suitName,
         suit.panelState == kCompose      ? tr("godequip.toCompose")
         : suit.panelState == kStrengthen ? tr("godequip.toStrengthen")
                                          : tr("godequip.complete"),
         godColor());
    setStarCount(stars_, suit.extraInfo);
  }

  Star* stars_ = put({304, 52}, make<Star>());
};

class GodEquipPanel : public Group {
 public:
  void setData(const GodSuitItemsData& suit) {
    suit_ = suit;
    showcase_->show(ResourcePath::getItemImage(suit.icon), suit.suitName, godColor());
    fill();
  }

 protected:
  virtual void fill() = 0;
  Text description() const {
    return suit_.suitPropertiesStr + "<br>" + ColorUtil::addHtmlColor(Ink::GOOD, suit_.suitSkillDsc);
  }

  // Provisional: the suit's extra information is taken to name its higher form.
  GButton* addComparison(const Rect& at, Words says, const ButtonLook& look = {}) {
    return addButton(
        at, says,
        [this] {
          WindowManager::showWindow(STEP_OF_SUIT, {suit_.id, suit_.extraInfo["higherId"].toInt()},
                                    Shown::OnTop);
        },
        look);
  }

  GodSuitItemsData suit_;

 private:
  Showcase* showcase_ = put({}, make<Showcase>("windowbigbg"));
};

// A suit that is still to be composed.
class GodEquipPanelOne final : public GodEquipPanel {
 public:
  GodEquipPanelOne() {
    text_ = addText({24, 232, 408, 96}, {}, {.style = Looks::SMALL, .html = true});
    addHeading({20, 334, 416}, "godequip.needs");
    needs_ = addList<NeedCell>({18, 372, 420, 84},
                               {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false});
    addButton({50, ACTION.y}, "godequip.hechenBtn", &GodEquipPanelOne::compose);
    compare_ = addComparison({238, ACTION.y}, "godequip.compare", {.style = Looks::SECOND_BUTTON});
  }

 private:
  static bool owns(const NeedItemsData& need) {
    return items().getItemNumberByTemplateIdAndBagId(need.id) > 0;
  }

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

  void fill() override {
    text_->setText(description());
    needs_->setItems(suit_.needItems);
    compare_->setVisible(suit_.isCompare);
  }

  void compose() {
    SuitComposition composition{.name = suit_.suitName,
                                .icon = std::to_string(suit_.icon),
                                .itemIndex = std::ranges::all_of(suit_.needItems, owns) ? 0 : -1,
                                .curtid = suit_.id};
    for (const GodsuitPropertiesData& property : suit_.suitPropertiesArr)
      composition.baseAttrs.push_back(
          {static_cast<i16>(property.skillName), decimalText(property.currentValue), {}});
    for (const NeedItemsData& need : suit_.needItems)
      composition.needEquipments.push_back(
          {.icon = std::to_string(need.icon), .name = need.name, .hasGet = owns(need)});
    WindowManager::showWindow(COMPOSITION_OF_SUIT, composition, Shown::OnTop);
  }

  GLabel* text_;
  GList* needs_;
  GButton* compare_;
};

// A suit that six pieces make stronger. Their places stand around it.
class GodEquipPanelTwo final : public GodEquipPanel {
 public:
  GodEquipPanelTwo() {
    for (i32 position = 1; position <= kPositions; ++position) {
      const float x = position <= 3 ? 44 : 358, y = static_cast<float>(10 + 57 * ((position - 1) % 3));
      GButton* place = addPictureButton({x, y, 54, 54}, "suit_slot", [position] {
        items().curPosition = position;
        WindowManager::showWindow(WindowType::WINDOW_CHANGING_GOD_EQUIP, Shown::OnTop);
      });
      place->setName("btn_godPiece_" + std::to_string(position));
      pieces_.push_back(addIcon({x, y, 54, 54}));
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

  void updatatheItem() {
    i32 position = 0;
    for (GIcon* icon : pieces_) {
      const CommonItem* piece = chosenPiece(++position);
      icon->setSource(piece ? ResourcePath::getItemImage(piece->icon) : Text());
    }
  }

 private:
  void fill() override {
    Text text;
    for (const GodsuitPropertiesData& property : suit_.suitPropertiesArr)
      text += (text.empty() ? "" : "<br>") +
              gainText(property.skillName, decimalText(property.currentValue)) +
              ColorUtil::addHtmlColor(Ink::GOOD, " → " + decimalText(property.nextValue));
    properties_->setText(text);
    const SuitStrengthenInfoData step =
        suit_.suitStrengthenInfo.empty() ? SuitStrengthenInfoData{} : suit_.suitStrengthenInfo.front();
    level_->setText(tr("godequip.strengthLevel", step.strengthenLevel, step.nextLevelPlus));
    costs_->show({{static_cast<i16>(step.needResourceType), Value(step.needCount).toInt(), {}}});
    costs_->setVisible(step.needResourceType != 0);
  }

  static bool isComplete() { return std::ssize(items().getEquipWithSkillOnWear()) == kPositions; }

  void chooseAll() {
    items().getGodEquipItemList();
    updatatheItem();
    if (!isComplete()) TipManager::bubble(tr("godequip.tooFewPieces"), strengthen_);
  }

  void strengthen() {
    if (!isComplete()) return TipManager::bubble(tr("godequip.chooseSix"), strengthen_);
    auto uuid = [](i32 position) { return chosenPiece(position)->uuid; };
    CG_REQ_SUIT_STRENGTHEN(suit_.id, uuid(1), uuid(2), uuid(3), uuid(4), uuid(5), uuid(6));
    lockUntil(GC_COMPOSE_SUIT_RESULT, {strengthen_});
  }

  List<GIcon*> pieces_;
  GLabel *level_, *properties_;
  CostLines* costs_;
  GButton* strengthen_;
};

// A suit at its full strength, which may have a higher form.
class GodEquipPanelThrre final : public GodEquipPanel {
  void fill() override {
    text_->setText(description());
    ascend_->setVisible(suit_.isCompare);
    highest_->setVisible(!suit_.isCompare);
  }

  GLabel* text_ = addText({24, 240, 408, 210}, {}, {.html = true});
  GButton* ascend_ = addComparison(ACTION, "godequip.ascend");
  GLabel* highest_ =
      addLabel({12, 476, 432}, "godequip.highest", {.style = Looks::AMOUNT, .align = Align::Center});
};

class GodEquipWindow final : public TabWindow {
 public:
  GodEquipWindow() : TabWindow({.textures = "godEquip", .textureID = 9005, .releasesTextures = true}) {}

 private:
  void initialize() override {
    addPanel({8, 8, 460, 478});
    list_ = addList<GodEquipItem>({14, 14, 448, 466}, {.gap = 4, .name = "rdr_godSuit", .keepsChoice = true});
    list_->addEventListener(CHANGE, this, &GodEquipWindow::showSuit);
    steel_ = addAmount({76, 499}, {.caption = "godequip.currentHava"});
    compose_ = put(PANEL, make<GodEquipPanelOne>());
    strengthen_ = put(PANEL, make<GodEquipPanelTwo>());
    complete_ = put(PANEL, make<GodEquipPanelThrre>());
    showOnly(nullptr);
    put({14, 492}, make<HelpButton>(25, tr("godequip.godeEquipHelpBtn"), Align::Left,
                                    [this](bool isShow) { steel_->setVisible(!isShow); }));

    asks(CG_REQ_GODSUIT_PANEL, GC_GODSUIT_PANEL,
         [this](const Of<GC_GODSUIT_PANEL>& panel) { list_->setItems(panel.suits); });
    hears(GC_COMPOSE_SUIT_RESULT, &GodEquipWindow::takeResult);
    hears(GC_GOD_EQUIP_ARR, [this] { strengthen_->updatatheItem(); });
  }

  void onOpen() override {
    auto& player = PlayerModelLocator::instance();
    player.bind(player.purifySteel, whileOpen(), [this](i32 steel) { steel_->show(PURIFIED_STEEL, steel); });
    SuitCompositionModel::instance().needAnimation = false;
  }
  void onClose() override {
    clearChoice();
    SuitCompositionModel::instance().needAnimation = false;  // a god suit need not arrive in the bag
  }

  void showSuit() {
    const auto* suit = list_->chosen<GodSuitItemsData>();
    if (!suit) return;
    GodEquipPanel* panel = complete_;
    if (suit->panelState == kCompose) panel = compose_;
    if (suit->panelState == kStrengthen) panel = strengthen_;
    showOnly(panel);
    panel->setData(*suit);
    clearChoice();
  }

  void showOnly(const GodEquipPanel* shown) {
    for (GodEquipPanel* panel : std::array<GodEquipPanel*, 3>{compose_, strengthen_, complete_})
      panel->setVisible(panel == shown);
  }

  void takeResult(const Of<GC_COMPOSE_SUIT_RESULT>& result) {
    const int row = result.suit.listIndex, selectedRow = list_->selectedIndex();
    if (row < 0 || row >= list_->dataProvider()->length()) return;
    list_->dataProvider()->setItemAt(Value::box(result.suit), row);
    if (row != selectedRow) return;
    list_->setSelectedIndex(row);
    showSuit();
    EffectManager::instance().playEffect(_tabContainer, 704, 104, "suitEquipSucceed", "suitEquipSucceed");
  }

  GList* list_ = nullptr;
  Amount* steel_ = nullptr;
  GodEquipPanelOne* compose_ = nullptr;
  GodEquipPanelTwo* strengthen_ = nullptr;
  GodEquipPanelThrre* complete_ = nullptr;
};

// A position, with the piece that is chosen for it.
class GodEquipTabItem final : public RowOf<i32> {
 public:
  GodEquipTabItem() {
    setSize(134, 76);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 private:
  void fill(const i32& position) override {
    const CommonItem* piece = chosenPiece(position);
    piece ? icon_->show(Goods(*piece)) : icon_->clear();
    name_->setText(positionName(position));
  }

  GImage* card_ = addPanel({0, 0, 134, 76}, Panel::Card);
  ItemIcon* icon_ = addItem({8, 11, 54, 54});
  GLabel* name_ = addLabel({64, 0, 66, 76}, {},
                           {.style = Looks::SMALL, .align = Align::Center, .size = 17, .shrinks = true});
};

class GodEquipCommonItem final : public ArmouryRow<CommonItem> {
 public:
  GodEquipCommonItem() : ArmouryRow(LIST.width, 84) {}

 private:
  void fill(CommonItem& piece) override {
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
    takeOn_ = addButton({106, 372}, "godequip.btnTakeon1", [this] { take(true); });
    takeOff_ = addButton({106, 372}, "godequip.btnTakeoff1", [this] { take(false); },
                         {.style = Looks::SECOND_BUTTON});
  }

  void setData(CommonItem* piece, i32 position) {
    describe(piece);
    setVisible(piece);
    if (!piece) return;
    if (const CommonItem* part = items().getSuitHiddenItemByPosition(piece, position))
      showHead(part->name, ItemModelLocator::getSuitSkillString(*part),
               ColorUtil::getColorByQuality(part->rarity));
    lock_->setVisible(isLocked(*piece));
    takeOff_->setVisible(isChosen(*piece) && !isLocked(*piece));
    takeOn_->setVisible(!takeOff_->visible());
    takeOn_->setEnabled(!isLocked(*piece));
  }

 private:
  void take(bool isOn) {
    const Ref<CommonItem> piece = item_;
    if (piece->position > kPositions) return TipManager::bubble(tr("godequip.noSuits"), takeOn_);
    items().upDateDatabyPos(piece->position, *piece, isOn);
    items().updateEquipWithSkillOnWear(isOn, piece);
    NResponder::dispatch(GC_GOD_EQUIP_ARR, GodEquipChoice{piece->position, piece->uuid}, piece.get(), isOn);
    if (const Items chosen = items().getEquipWithSkillOnWear(); isOn && std::ssize(chosen) == kPositions)
      NResponder::dispatch(GC_GOD_EQUIP_ALL_ARR, chosen);
  }

  GImage* lock_;
  GButton *takeOn_, *takeOff_;
};

// The six pieces that strengthening consumes are picked here.
class ChooseEquipWindow final : public Window {
  void initialize() override {
    addPanel({0, 0, 950, 580}, Panel::Window);
    tabs_ = addList<GodEquipTabItem>(
        {26, 26, 830, 76},
        {.kind = ListLayout::Kind::Horizontal, .gap = 4, .fixed = true, .name = "rdr_generalEquip2"});
    tabs_->setItems(List<i32>{1, 2, 3, 4, 5, 6});
    tabs_->addEventListener(CHANGE, this, &ChooseEquipWindow::showCandidates);
    addClose({880, 26})->setName("btn_equipReturn");
    addPanel({26, 112, 898, 446});
    candidates_ = addList<GodEquipCommonItem>({46, 118, 448, 434}, {.gap = 4, .empty = {}});
    candidates_->addEventListener(CHANGE, this, &ChooseEquipWindow::describe);
    panel_ = put({524, 115}, make<GodEquipDescPanel>());
    talker_ = put({200, 278}, make<NpcTalker>());
    talker_->talk(tr("godequip.panelNPCTalker"));
    hears(GC_GOD_EQUIP_ARR, [this] {
      tabs_->refresh();
      candidates_->refresh();
      describe();
    });
  }

  void onOpen() override {
    tabs_->refresh();
    tabs_->setSelectedIndex(std::clamp(items().curPosition, 1, kPositions) - 1);
    items().bind(items().bags, whileOpen(), [this] { showCandidates(); });
  }

  void showCandidates() {
    if (tabs_->selectedIndex() < 0) return;
    const Items pieces = items().getByPositionBags(tabs_->selectedIndex() + 1);
    candidates_->reset();
    candidates_->setItems(pieces);
    talker_->setVisible(pieces.empty());
    pieces.empty() ? describe() : candidates_->setSelectedIndex(0);
  }

  void describe() { panel_->setData(candidates_->chosen<CommonItem>(), tabs_->selectedIndex() + 1); }

  GList *tabs_ = nullptr, *candidates_ = nullptr;
  GodEquipDescPanel* panel_ = nullptr;
  NpcTalker* talker_ = nullptr;
};

// One side of a comparison: a suit, what it gives, and its pieces.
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

  void show(const GodSuitCompareItemsData& suit) {
    icon_->setSource(ResourcePath::getItemImage(suit.icon));
    name_->setText(suit.name);
    setStarCount(stars_, suit.extraInfo);
    effects_->setText(suit.properties);
  }
  void showPieces(const List<SuitGroupItemsData>& pieces) {
    Text text;
    for (const SuitGroupItemsData& piece : pieces)
      text += (text.empty() ? "" : "\n") + piece.name + "  " + piece.skillName + " Lv." + piece.skillLevel;
    pieces_->setText(text);
  }

 private:
  ItemIcon* icon_;
  GLabel *name_, *effects_, *pieces_;
  Star* stars_;
};

// A suit beside its higher form.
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

    takes(STEP_OF_SUIT, [this](const SuitStep& step) { step_ = step; });
    asks([this] { CG_REQ_SUIT_COMPARE(step_.curtid, step_.higherId); }, GC_GODSUIT_COMPARE_PANEL,
         &GodEquipSureLvUpPanel::compare);
    hears(GC_SUITEQUIP_GROUP_PANEL, [this](const Of<GC_SUITEQUIP_GROUP_PANEL>& group) {
      for (GodSuitDescPanel* side : sides_) side->showPieces(group.pieces);
    });
  }

  void compare(const Of<GC_GODSUIT_COMPARE_PANEL>& reply) {
    suits_ = reply.suits;
    for (std::size_t i = 0; i < std::min(sides_.size(), suits_.size()); ++i) sides_[i]->show(suits_[i]);
    CG_REQ_SUITEQUIP_GROUP(step_.curtid);
  }

  void confirm() {
    TipManager::alert(-1, suits_.size() == 2 ? tr("godequip.strTips2", suits_[0].name, suits_[1].name) : "",
                      {this, [this] {
                         hide();
                         CG_REQ_COMPOSE_GODSUIT(step_.curtid);
                       }});
  }

  SuitStep step_;
  List<GodSuitCompareItemsData> suits_;
  std::array<GodSuitDescPanel*, 2> sides_{};
};

const ViewClass<GodEquipWindow> godEquipWindow{"GodEquipWindow"};
const ViewClass<ChooseEquipWindow> chooseEquipWindow{"ChooseEquipWindow"};
const ViewClass<GodEquipSureLvUpPanel> godEquipSureLvUpPanel{"GodEquipSureLvUpPanel"};

}  // namespace
}  // namespace game
