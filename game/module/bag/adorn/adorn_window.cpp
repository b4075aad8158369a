/*
 * Runs the workshop window. The reply about the workshop sets its level and lists the tabs; a
 * change of tab swaps the panels and fills the one list that is open. Choosing a base requests its
 * formula, which goes to the compose panel, while a choice in the storage goes to the details
 * panel. The ticks of the batch panel turn the storage to multiple selection, and a tap on a tile
 * turns it back. Changes in the bag or the player's data request a refill, so the lists follow the
 * models and not the replies.
 */
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/adorn/adorn_panels.h"
#include "game/module/bag/adorn/utils_adorn.h"
#include "game/net/message/adorn.h"
#include "game/net/message/common.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace AdornGCMessage;

// The numbers also select the picture and the name of a tab. None of them is 0, the initial value
// of tab_, so the first tab that is chosen counts as a change.
constexpr i32 COMPOSE = 1, STORAGE = 2, DECOMPOSE = 3;

class AdornTabRender final : public RowOf<i32> {
 public:
  AdornTabRender() {
    setSize(84, 96);
    addChoiceGlow();
  }

 private:
  void fill(const i32& type) override {
    icon_->setTexture(texture(PictureFamily{"orna_", "orna_1"}[type]));
    name_->setText(chosenText("Adorn.tab", type, {}));
  }

  GImage* card_ = addPanel({0, 0, 84, 96}, Panel::Card);
  GImage* icon_ = addImage({14, 8, 56, 56}, {});
  GLabel* name_ =
      addLabel({8, 66, 68}, {}, {.style = Looks::SMALL, .align = Align::Center, .size = 16, .shrinks = true});
};

// A base adornment.
class AdornItemRender final : public RowOf<CommonItem> {
 public:
  AdornItemRender() {
    setSize(378, 90);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 private:
  void fill(CommonItem& item) override {
    icon_->show(Goods(item));
    showName(name_, item);
    attributes_->setText(ItemModelLocator::getAttributeString(item));
  }
  // Empties a row that has no item, so that it shows just its card.
  void clear() override {
    icon_->clear();
    name_->setText({});
    attributes_->setText({});
  }

  GImage* card_ = addPanel({0, 0, 378, 90}, Panel::Card);
  ItemIcon* icon_ = addItem({10, 10, 70, 70});
  GLabel* name_ = addLabel({92, 14, 274}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* attributes_ = addLabel({92, 48, 274}, {}, {.style = Looks::CAPTION, .shrinks = true});
};

// An adornment in the storage, marked if a hero wears it.
class AdornSmallItemRender final : public SmallItemRender {
 public:
  AdornSmallItemRender() {
    // A tap goes to the window as a command, because it must end a batch selection before this one
    // tile is selected.
    addEventListener(TRIGGERED, this,
                     [this] { NResponder::dispatch(ApplicationCMD::ADORN_SMALL_ITEM_RENDER, index()); });
  }

 private:
  void fill(CommonItem& item) override {
    SmallItemRender::fill(item);
    worn_->setVisible(item.bagId == BagKind::WORN);
  }
  // The mark has to be hidden here too, or a tile that held a worn adornment would keep it when
  // emptied.
  void clear() override {
    SmallItemRender::clear();
    worn_->setVisible(false);
  }

  GImage* worn_ = addImage({60, 6, 28, 28}, "orna_worn", {.hidden = true});
};

// The workshop, in which adornments are composed, stored and dismantled.
class AdornWindow final : public TabWindow {
  void initialize() override {
    refill_ = put({}, make<Redraw>([this] { showList(); }));
    talker_ = put({200, 170}, make<NpcTalker>());
    talker_->talk(tr("Adorn.plaseGiveAdorn"));
    // Both the talker and the workshop stay hidden until the reply tells whether the workshop is
    // built.
    talker_->setVisible(false);
    built_ = addGroup({}, {.hidden = true});
    tabs_ = built_->addList<AdornTabRender>(
        {8, 8, 84, 300}, {.gap = 4, .fixed = true, .name = "adorn_tab", .keepsChoice = byPlace});
    tabs_->addEventListener(CHANGE, this, &AdornWindow::showTab);
    built_->addPanel({98, 8, 390, 474});
    bases_ = built_->addList<AdornItemRender>({104, 14, 378, 462},
                                              {.gap = 3, .keepsChoice = by<&CommonItem::uuid>});
    bases_->addEventListener(CHANGE, this, &AdornWindow::onBaseChosen);
    storage_ =
        built_->addList<AdornSmallItemRender>({105, 14, 378, 462}, {.kind = ListLayout::Kind::TiledRows,
                                                                    .name = "rdr_adornStored",
                                                                    .keepsChoice = by<&CommonItem::uuid>});
    storage_->addEventListener(CHANGE, this, &AdornWindow::describe);
    // The two panels share one place; showTab shows the one that belongs to the open tab.
    compose_ = built_->put({492, 8}, make<AdornComposePanel>());
    details_ = built_->put({492, 8}, make<AdornDeComposePanel>());
    level_ = addLabel({104, 490, 270, 48}, {}, {.style = Looks::HEADING, .shrinks = true});
    addAmount({392, 499}, {.caption = "Adorn.myYuShi"})->follow(CapitalType::JADE);
    // This button and the next one also share a place, and requestAdornFactory shows at most one
    // of them.
    blueprint_ = addButton({702, 490, 180, 48}, "Adorn.adornTuZhiBtn",
                           [] { WindowManager::showWindow(WindowType::WINDOW_COUPON); }, {.hidden = true});
    build_ = addButton({702, 490, 180, 48}, {}, &AdornWindow::build, {.hidden = true});
    help_ = put({890, 494}, make<HelpButton>(131, tr("Adorn.adornLevelStr"), Align::Right,
                                             [this](bool isShow) { compose_->showHelp(isShow); }));

    takes(WORKSHOP_AT_TAB, [this](i32 index) {
      tabs_->reset();
      tabs_->startAt(index);
      tabs_->setSelectedIndex(index);
    });
    asks(AdornCGMessage::CG_REQUEST_ADORN_FACTORY, GC_REQUEST_ADORN_FACTORY,
         &AdornWindow::requestAdornFactory);
    hears(GC_COMPILE_ADORN_FORMULA, &AdornWindow::completeAdornFormula);
    hears(GC_CAVE_FREE_TIMES, &AdornWindow::caveFreeTimes);
    hears(ApplicationCMD::GC_ITEM_UPDATE, &AdornWindow::onItem);
    hears(ApplicationCMD::ADORN_SMALL_ITEM_RENDER, &AdornWindow::chooseOne);
    hears(ApplicationCMD::BAT_COMPOSE_PANEL, &AdornWindow::chooseBatch);
    hears(ApplicationCMD::BTN_DECOMPOSE, &AdornWindow::decompose);
    hears(ApplicationCMD::BTN_BAT_DECOMPOSE, &AdornWindow::decomposeBatch);
  }

  // Binds the sources of both lists: the bags and worn equipment for their content, and adornFunc
  // for the order of the bases. The bindings are made at each opening and last while the window is
  // open.
  void onOpen() override {
    auto refill = [this] { refill_->request(); };
    items().bind(items().bags, whileOpen(), refill);
    items().bind(items().adorn, whileOpen(), refill);
    items().bind(items().equipMap, whileOpen(), refill);
    player().bind(player().adornFunc, whileOpen(), refill);
    player().bind(player().adorn, whileOpen(),
                  [] { NResponder::dispatch(ApplicationCMD::BAT_COMPOSE_PANEL_DISPLAY, false); });
  }
  // No base has the index -1, so the first choice after the next opening requests its formula
  // again.
  void onClose() override { formulaOf_ = {-1, 0}; }

  void build() {
    lockUntil(GC_REQUEST_ADORN_FACTORY, {build_});  // the next level has its own price
    CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::ADORN_FACTORY_UPDATE);
    askAgain();  // the server only sends the new level on request
  }

  // Below the maximum level, either the blueprint button or the build button is shown, depending
  // on whether the player has the item for it; at the maximum, neither. At level 0 of 5 with the
  // item, the button offers to build, and the talker stands in for the workshop.
  void requestAdornFactory(const Of<GC_REQUEST_ADORN_FACTORY>& workshop) {
    const bool isBuilt = workshop.curLevel > 0, canGrow = workshop.curLevel != workshop.maxFactoryLvl;
    freeCaveTimes_ = workshop.freeCaveTimes;
    blueprint_->setVisible(canGrow && !workshop.hasUpdateItem);
    build_->setVisible(canGrow && workshop.hasUpdateItem);
    build_->setLabel(isBuilt ? tr("Adorn.adornUpdateBtn") : tr("Adorn.adornBuildBtn"));
    level_->setText(tr("Adorn.adornLevel", workshop.curLevel));
    // The colour is that of the quality one above the level, so level 1 takes quality 2. The limit
    // keeps the addition from overflowing.
    level_->setColor(ColorUtil::getColorByQuality(std::min(workshop.curLevel, INT32_MAX - 1) + 1));
    talker_->setVisible(!isBuilt);
    built_->setVisible(isBuilt);
    help_->setVisible(isBuilt);
    // An unbuilt workshop is hidden, so its tabs need not be listed.
    if (!isBuilt) return;
    tabs_->setItems(workshop.canDisassemble ? List<i32>{COMPOSE, STORAGE, DECOMPOSE}
                                            : List<i32>{COMPOSE, STORAGE});
  }

  // Runs describe so that the details panel, which passes the count on to the carving window, does
  // not hold an old one.
  void caveFreeTimes(const Of<GC_CAVE_FREE_TIMES>& reply) {
    freeCaveTimes_ = reply.freeTimes;
    describe();
  }

  void completeAdornFormula(const Of<GC_COMPILE_ADORN_FORMULA>& formula) {
    formula_ = formula;
    // Without a chosen base the formula is just kept, and the panel stays empty.
    if (bases_->chosen<CommonItem>()) showFormula();
  }
  void showFormula() {
    // The places are fixed: first ingredient, second ingredient, product. A formula with two items
    // gives null for the product, which empties its slot.
    auto item = [&](std::size_t i) { return i < formula_.items.size() ? formula_.items[i].get() : nullptr; };
    compose_->setData(item(0), item(1), item(2), formula_.needJadeNum);
  }

  void showTab() {
    // The new tab is stored before the comparison, even if the method then returns. If tab 3 is
    // listed and chosen again, both values are 3, and the ticks and the selection survive.
    const i32 former = std::exchange(tab_, tabs_->selectedItem().toInt());
    if (tab_ == former || tab_ == 0) return;  // every answer lists the tabs again
    const bool composes = tab_ == COMPOSE;
    bases_->setVisible(composes);
    compose_->setVisible(composes);
    storage_->setVisible(!composes);
    details_->setVisible(!composes);
    details_->showDeCompose(tab_ == DECOMPOSE);
    // Comes before showList: with multiple selection still on, showStorage would select a batch,
    // and ticks from one tab would carry over to the other.
    chooseSingly();
    showList();
  }

  // Only the list of the open tab is filled: another choice in a list makes the buttons of the window rest.
  void showList() { tab_ == COMPOSE ? showBases() : showStorage(); }

  void showBases() {
    // Adornments of rarities that are not open are listed as well, after the others.
    const Items bases = UtilsAdorn::filterAdornsByRarity(
        items().getCommonItemsByItemType(ItemType::BASE_ADORN), player().adornFunc);
    bases_->setItems(bases, 5);
  }

  void showStorage() {
    // Worn adornments are left out while dismantling. Elsewhere they come first, the highest
    // rarity on top. The sort runs before the others are added, so those keep the order of the
    // models.
    stored_.clear();
    if (tab_ != DECOMPOSE) stored_ = items().getAllHeroEquipByPosition(ItemPosition::ADORN);
    std::ranges::stable_sort(stored_, std::greater{},
                             [](const Ref<CommonItem>& item) { return item->rarity; });
    for (const Items& more :
         {items().getCommonItemsByItemType(ItemType::BASE_ADORN, ItemType::ADORN), items().adorn})
      stored_.insert(stored_.end(), more.begin(), more.end());
    // At least 20 places are requested, however few adornments there are.
    storage_->setItems(stored_, std::max(wholePages(stored_.size() + 1, 4), 20));
    // The new list may have moved the adornments, so the places of a batch are worked out again
    // from the ticks.
    if (storage_->allowMultipleSelection) chooseBatch();
  }

  // An update of other items is ignored. For adornments the rows are refreshed, and describe runs
  // as well because the details panel holds its own copy of the texts.
  void onItem(CommonItem* item) {
    if (!ItemModelLocator::isAdorn(item->itemType)) return;
    bases_->refresh();
    storage_->refresh();
    describe();
  }

  void onBaseChosen() {
    auto* base = bases_->chosen<CommonItem>();
    compose_->setComposeCommonItem(base);
    // The compose panel has just been given null too, so its button does nothing until a base is
    // chosen.
    if (!base) return compose_->setData(nullptr, nullptr, nullptr, 0);
    // Requested once for each item, because the reply may include the whole bag, which would trigger the next
    // request.
    const std::pair<i32, i32> place{base->index, base->templateId};
    // Stores the new place and compares it with the former one. The template belongs to it because
    // another base can move to the same index. Choosing {7, 301} twice sends one request; {7, 302}
    // after it sends another.
    if (std::exchange(formulaOf_, place) != place) {
      // Dropped before the request, so the ingredients of the former base are not shown under the
      // new one while the reply is on its way.
      formula_ = {};
      AdornCGMessage::CG_GET_COMPILE_ADORN_FORMULA(base->index);
    }
    showFormula();
  }

  List<i32> ticked() const { return details_->batComposePanel->getSelectType(); }

  void describe() {
    auto* item = storage_->chosen<CommonItem>();
    details_->setData({item, freeCaveTimes_});
    const Text rarities = StringUtil::join(ticked(), ",", [](i32 rarity) { return std::to_string(rarity); });
    // The key is the uuid of the chosen adornment, or a text such as "1,3" when rarities are
    // ticked. Going from one to the other therefore counts as another choice.
    selection_.turnTo(rarities.empty() && item ? item->uuid : rarities, {details_});
  }

  // The batch panel empties its boxes without reporting it, so this does not lead back to
  // chooseBatch. From then on ticked() is empty, and the next choice is described as a single
  // adornment.
  void chooseSingly() {
    NResponder::dispatch(ApplicationCMD::BAT_COMPOSE_PANEL_RESET);
    storage_->allowMultipleSelection = false;
  }

  void chooseOne(i32 index) {
    chooseSingly();
    storage_->setSelectedIndex(index);
  }

  // Returns places in stored_, which are valid for storage_ because the list is filled from it.
  // Only bases count: with an ADORN of rarity 2 followed by bases of rarity 2 and 3, the ticks {2}
  // give {1}.
  List<int> basesOf(const List<i32>& rarities) const {
    List<int> places;
    for (std::size_t i = 0; i < stored_.size(); ++i)
      if (stored_[i]->itemType == ItemType::BASE_ADORN &&
          std::ranges::count(rarities, stored_[i]->rarity) > 0)
        places.push_back(static_cast<int>(i));
    return places;
  }

  void chooseBatch() {
    // Must be on before several places are selected.
    storage_->allowMultipleSelection = true;
    storage_->setSelectedIndices(basesOf(ticked()));
  }

  // A batch takes precedence over the chosen adornment. Ticked rarities without a matching base do
  // not count as a batch, and then a chosen adornment is needed.
  void decompose() {
    const List<i32> rarities = ticked();
    if (!basesOf(rarities).empty()) return NResponder::dispatch(ApplicationCMD::BTN_BAT_DECOMPOSE, rarities);
    const auto* chosen = storage_->chosen<CommonItem>();
    if (!chosen) return TipManager::bubble(tr("Adorn.nothingneedtode"));
    buy(&selection_, ConsumeType::ADORN_DISASSEMBLE, {chosen->bagId, chosen->index});
  }

  void decomposeBatch(const List<i32>& rarities) {
    // Checked here as well, because the rarities arrive with a command and not from the method
    // above.
    if (basesOf(rarities).empty()) return TipManager::bubble(tr("Adorn.nothingneedtode"));
    buy(&selection_, ConsumeType::ADORN_MULTI_DISASSEMBLE, rarities, [this] {
      // Empties the ticks before the list is reset, since the bases they stood for are being
      // dismantled.
      chooseSingly();
      storage_->reset();  // the answer selects the first of those that are left
    });
  }

  // Must stay the list that storage_ shows, in the same order, because places are looked up in one
  // and selected in the other.
  Items stored_;
  i32 tab_ = 0, freeCaveTimes_ = 0;
  ChosenRecord selection_;  // one adornment or some rarities; another choice ends the question about it
  Of<GC_COMPILE_ADORN_FORMULA> formula_;
  // Index and template of the base for which the formula was requested.
  std::pair<i32, i32> formulaOf_{-1, 0};
  Redraw* refill_ = nullptr;
  NpcTalker* talker_ = nullptr;
  Group* built_ = nullptr;
  GList *tabs_ = nullptr, *bases_ = nullptr, *storage_ = nullptr;
  AdornComposePanel* compose_ = nullptr;
  AdornDeComposePanel* details_ = nullptr;
  GLabel* level_ = nullptr;
  GButton *blueprint_ = nullptr, *build_ = nullptr;
  HelpButton* help_ = nullptr;
};

const ViewClass<AdornWindow> adornWindow{WindowType::WINDOW_ADORN};
const TabGroup adornGroup{WindowType::GROUP_ADORN,
                          {WindowType::WINDOW_ADORN, WindowType::WINDOW_GOD_EQUIP,
                           WindowType::WINDOW_TREASURE_FACTORY, WindowType::WINDOW_MYTHICAL_BEAST_PLATFORM}};

}  // namespace
}  // namespace game
