/*
 * Shows the player's treasures in a grid beside a sheet on the chosen one, where it can be
 * intensified, unlocked or taken on to three further dialogs. Item changes lead through refill_ to
 * showTreasures(), which fills the grid; a change of choice leads to describe(), which fills the
 * sheet and asks the server for the costs. Replies come back through the handlers set up in
 * initialize(), which pass costs and free conversions on to the sheet. The window remembers which
 * treasure it asked about and the sheet holds the costs, so describe() and onClose() have to keep
 * the two in step.
 */
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/small_controls.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/bag/treasure_atrribute_part.h"
#include "game/module/bag/treasureFactury/openings.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/cimelia.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace CimeliaCGMessage;
using namespace CimeliaGCMessage;

class BaoWuItem final : public SmallItemRender {
  void fill(CommonItem& treasure) override {
    SmallItemRender::fill(treasure);
    ColorUtil::showGray(icon, !ItemModelLocator::getBaoWuIsActiveo(treasure));
    level_->setText(tr("WeaponWindow.level", treasure.level));
    worn_->setVisible(treasure.bagId == BagKind::WORN);
  }
  // Undoes what fill() sets; a cell that loses its treasure would otherwise keep the grey icon,
  // the level and the worn mark of the old one.
  void clear() override {
    SmallItemRender::clear();
    ColorUtil::showGray(icon, false);
    level_->setText({});
    worn_->setVisible(false);
  }

  GImage* worn_ = addImage({60, 6, 28, 28}, "orna_worn", {.hidden = true});
  GLabel* level_ = addLabel({8, 66, 76}, {}, {.style = Looks::OVER_SCENE, .align = Align::Right, .size = 16});
};

class TreasureFacDesPanel final : public ItemSheet {
 public:
  TreasureFacDesPanel() : ItemSheet(532, 190, 524) {
    wearer_ = addLabel({112, 60, 396}, {}, {.style = Looks::CAPTION, .shrinks = true});
    attributes_ = details_->put(NEXT, make<TreasureAtrributePart>(488.f));
    active_ = addGroup({}, {.hidden = true});
    active_->addDivider({16, 342, 492});
    progress_ = active_->addBar({24, 354, 476, 22});
    costs_ = active_->addLabel(
        {16, 382, 492}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
    once_ = active_->addButton({96, 416, 160, 50}, "Baowu.intensify", [this] { intensify(false); });
    tenfold_ = active_->addButton({268, 416, 160, 50}, "Baowu.intensifyTen", [this] { intensify(true); });
    addDoor({12, 472, 160, 48}, "Baowu.attributes", ATTRIBUTES_OF_TREASURE);
    skills_ = addDoor({182, 472, 160, 48}, "Baowu.skills", SKILLS_OF_TREASURE);
    addDoor({352, 472, 160, 48}, "Baowu.wearer", WEARER_OF_TREASURE);
    free_ = active_->addRedPoint({326, 466});
    blocked_ = addGroup({}, {.hidden = true});
    blocked_->addLabel({30, 370, 464, 80}, "Baowu.blocked",
                       {.style = Looks::WARNING, .align = Align::Center});
    deblock_ =
        blocked_->addButton({178, 464}, "Baowu.deblock", [this] { CG_CIMELIA_DEBLOCKING(item_->index); });
  }

  // With null this clears the wearer and hides both groups, and the early return keeps the lines
  // below from reading a treasure that is not there. Otherwise either active_ or blocked_ shows;
  // they take up the same part of the sheet and must not be visible together.
  void setData(CommonItem* treasure) {
    const bool isActive = treasure && ItemModelLocator::getBaoWuIsActiveo(*treasure);
    const UserHeroData* wearer = treasure ? player().getUserHeroDataByHeroUUID(treasure->wearerId) : nullptr;
    describe(treasure);
    wearer_->setText(wearer ? tr("Baowu.wornBy", wearer->name) : "");
    active_->setVisible(isActive);
    blocked_->setVisible(treasure && !isActive);
    if (!treasure) return;
    const bool grows = !treasure->extraInfo["isMaxLevel"];
    attributes_->setData(*treasure);
    showProgress(treasure->extraInfo["CimeliaIntensify"].toText(), grows);
    // The costs may be the same as before, but the amounts owned can have changed, so the line is
    // written anew on each call.
    showCosts();
    costs_->setVisible(grows);
    once_->setEnabled(grows);
    tenfold_->setEnabled(grows);
    skills_->setEnabled(items().getBaoWuActiveSkillNum(*treasure) > 0);
    // A treasure can be unlocked from the bag alone, so a worn one has to be taken off first.
    deblock_->setEnabled(treasure->bagId == BagKind::BAG);
  }

  void setCosts(List<CimeliaIntensifyCostModelData> costs) {
    needs_ = std::move(costs);
    showCosts();
  }
  // Drops the costs of the treasure shown before and locks both buttons until the reply is there,
  // so that nobody pays on the strength of a price that belongs to another treasure.
  void awaitCosts() {
    setCosts({});
    lockUntil(GC_CIMELIA_INTENSIFY_PANEL, {once_, tenfold_});
  }
  // False while an answer is awaited, and also when the answer listed no costs at all.
  bool knowsCosts() const { return !needs_.empty(); }
  void setFreeConversions(i32 times) { free_->setVisible(times > 0); }

  void celebrate(const Text& what) {
    cheer(what, once_);
    EffectManager::instance().playEffect(this, 58, 56, "treasureShine", "L");
  }

 private:
  // The button keeps a reference to the opening, which must therefore live as long as the panel;
  // the constants in openings.h do. item_ is read at the tap, so the dialog gets the treasure
  // shown at that moment and not the one shown when the button was made.
  GButton* addDoor(const Rect& at, Words says, const Opening<Ref<CommonItem>>& opening) {
    return active_->addButton(at, says,
                              [this, &opening] { WindowManager::showWindow(opening, item_, Shown::OnTop); },
                              {.style = Looks::SECOND_BUTTON});
  }

  // Provisional: the two values are taken for the progress and for what the next level takes.
  void showProgress(const Text& pair, bool grows) {
    // "30:100" has its colon at 2 and gives 30 of 100. Without a colon, npos + 1 wraps round to 0,
    // so both parts are the whole text and substr() stays in range; the bar is then hidden unless
    // the treasure is at its highest level, where "100" gives 100 of 100.
    const std::size_t colon = pair.find(':');
    progress_->setVisible(colon != Text::npos || !grows);
    progress_->show(Value(pair.substr(0, colon)).toInt(), Value(pair.substr(colon + 1)).toInt());
    if (!grows) progress_->setStateText(tr("CountryTechnology.lvFull"));
  }

  // Provisional: a cost with an id is taken for an item or a currency of that number, and one without for the
  // currency that its kind names.
  static double ownedOf(const CimeliaIntensifyCostModelData& cost) {
    if (cost.id == 0) return CapitalType::getCount(cost.type);
    // Items are looked up first. A count of 0 falls through to the currency of the same number, so
    // an item that the player has run out of is also looked up there.
    const i32 held = items().getItemNumberByTemplateIdAndBagId(cost.id);
    return held > 0 ? held : CapitalType::getCount(cost.id);
  }

  void showCosts() {
    costs_->setText(StringUtil::join(needs_, "    ", [](const CimeliaIntensifyCostModelData& cost) {
      return cost.name + " " + ownedOfNeeded(ownedOf(cost), cost.amount);
    }));
  }

  // The server tells what a step costs only when it is asked, and the next one may cost something else.
  void intensify(bool tenTimes) {
    // The flag goes out as 1 for ten steps and 0 for one. The request for the costs follows the
    // step itself, so that it asks about the treasure after the step.
    CG_CIMELIA_INTENSIFY(item_->index, i8{tenTimes}, item_->wearerId);
    CG_CIMELIA_INTENSIFY_PANEL(item_->index, item_->wearerId);
  }

  List<CimeliaIntensifyCostModelData> needs_;
  TreasureAtrributePart* attributes_ = nullptr;
  Group *active_ = nullptr, *blocked_ = nullptr;
  GProgressBar* progress_ = nullptr;
  GLabel *wearer_ = nullptr, *costs_ = nullptr;
  GButton *once_ = nullptr, *tenfold_ = nullptr, *skills_ = nullptr, *deblock_ = nullptr;
  GImage* free_ = nullptr;
};

// All the lord's treasures, worn or not.
class TreasureFacturyWindow final : public TabWindow {
 public:
  TreasureFacturyWindow() : TabWindow({.textures = "treasureFac", .textureID = 1501}) {}

 private:
  static constexpr int CELLS = 20;

  void initialize() override {
    refill_ = put({}, make<Redraw>([this] { showTreasures(); }));
    addPanel({8, 8, 392, 478});
    // The choice is kept by uuid, so it stays with the same treasure when a refill sorts it into
    // another cell.
    grid_ = addList<BaoWuItem>({16, 12, 378, 470}, {.kind = ListLayout::Kind::TiledRows,
                                                    .name = UINameType::RENDER_BAG_ITEM,
                                                    .keepsChoice = by<&CommonItem::uuid>});
    grid_->addEventListener(CHANGE, this, &TreasureFacturyWindow::describe);
    level_ = addLabel({16, 492, 200, 48}, {}, {.style = Looks::HEADING, .shrinks = true});
    upgrade_ = addButton({226, 492, 174, 48}, "Baowu.sjgfs", [this] { buy(this, ConsumeType::BAOWU_UPDATE); },
                         {.hidden = true});
    panel_ = put({408, 8}, make<TreasureFacDesPanel>());
    talker_ = put({410, 240}, make<NpcTalker>());
    talker_->talk(tr("Baowu.noneTips"));

    asks(CG_REQUEST_CIMELIA_FACTORY, GC_REQUEST_CIMELIA_FACTORY, &TreasureFacturyWindow::showFactory);
    // Any item may be what the next step costs.
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this] { refill_->request(); });
    hears(ApplicationCMD::GC_ITEM_ADD, [this] { refill_->request(); });
    hears(GC_CIMELIA_INTENSIFY_PANEL,
          [this](const Of<GC_CIMELIA_INTENSIFY_PANEL>& reply) { panel_->setCosts(reply.costs); });
    hears(GC_CONVERT_FREE_TIMES, [this](const Of<GC_CONVERT_FREE_TIMES>& reply) {
      panel_->setFreeConversions(reply.freeConvertTimes);
    });
    hears(GC_CIMELIA_DEBLOCK_NOTICE, [this] { panel_->celebrate(tr("Baowu.deblocked")); });
    hears(GC_CIMELIA_INTENSIFY_LEVEL_UP_NOTICE, &TreasureFacturyWindow::announce);
  }

  void onOpen() override {
    grid_->reset();
    // Putting a treasure on or taking it off changes the bags or the equipment, and either one has
    // to refill the grid. Both bindings belong to whileOpen(), and onOpen() makes them again each
    // time.
    items().bind(items().bags, whileOpen(), [this] { refill_->request(); });
    items().bind(items().equipMap, whileOpen(), [this] { refill_->request(); });
  }

  void onClose() override {
    if (!panel_->knowsCosts()) lastAsked_.clear();  // an answer that comes now is not heard
  }

  void showFactory(const Of<GC_REQUEST_CIMELIA_FACTORY>& factory) {
    upgrade_->setVisible(factory.curLevel != factory.maxFactoryLvl);
    level_->setText(tr("Baowu.gfLEvel", factory.curLevel));
    level_->setColor(ColorUtil::getBaowuColorByQuality(static_cast<u32>(factory.curLevel)));
    // The level is stored before describe() runs, so that whatever the sheet works out from the
    // item model already sees the new one.
    items().baowuFacLevel = factory.curLevel;
    panel_->setFreeConversions(factory.freeConvertTimes);
    describe();
  }

  void showTreasures() {
    Items treasures = items().getAllHeroEquipByPosition(ItemPosition::TREASURE);
    std::ranges::copy(items().getCommonItemsByItemType(ItemType::TREASURE), std::back_inserter(treasures));
    // Sorts in descending order: active before inactive, then worn before unworn, then by higher
    // rarity, level and template. An active treasure of rarity 2 thus stands before an inactive
    // one of rarity 5. The sort is stable, so equal treasures do not change places between refills
    // that deliver them in the same order.
    std::ranges::stable_sort(treasures, std::greater{}, [](const Ref<CommonItem>& item) {
      return std::tuple(ItemModelLocator::getBaoWuIsActiveo(*item), item->bagId == BagKind::WORN,
                        item->rarity, item->level, item->templateId);
    });
    talker_->setVisible(treasures.empty());
    panel_->setVisible(!treasures.empty());
    grid_->setItems(treasures, CELLS);
  }

  void describe() {
    auto* treasure = grid_->chosen<CommonItem>();
    panel_->setData(treasure);
    // The sheet is refreshed on each call, but the costs are asked for just when the uuid differs
    // from the last one. exchange() stores the new uuid and returns the old in one step, so a
    // second call for the same treasure, such as the one from showFactory(), ends here and does
    // not lock the buttons again.
    if (!treasure || std::exchange(lastAsked_, treasure->uuid) == treasure->uuid) return;
    panel_->awaitCosts();
    CG_CIMELIA_INTENSIFY_PANEL(treasure->index, treasure->wearerId);
  }

  // The steps arrive separated by commas and are shown with spaces, "a,b" as "a b". They are
  // announced when no level was gained; with a level-up its own text takes their place, together
  // with the shine.
  void announce(const Of<GC_CIMELIA_INTENSIFY_LEVEL_UP_NOTICE>& notice) {
    Text steps = notice.stepInfo;
    std::ranges::replace(steps, ',', ' ');
    notice.lvupInfo.empty() ? cheer(steps, panel_) : panel_->celebrate(notice.lvupInfo);
  }

  Text lastAsked_;  // the uuid of the treasure whose costs were last asked for
  Redraw* refill_ = nullptr;
  GList* grid_ = nullptr;
  GLabel* level_ = nullptr;
  GButton* upgrade_ = nullptr;
  TreasureFacDesPanel* panel_ = nullptr;
  NpcTalker* talker_ = nullptr;
};

const ViewClass<TreasureFacturyWindow> treasureFacturyWindow{WindowType::WINDOW_TREASURE_FACTORY};

}  // namespace
}  // namespace game
