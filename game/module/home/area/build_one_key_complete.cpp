/*
 * Runs the five district windows, each with a summary of its product, eight building slots and the
 * buttons that act on the whole district. Opening a window asks for its income mode and its
 * buildings; the replies fill the slots, and later updates change single ones. Messages reach
 * handlers by type and not by district, so each handler compares the district before it touches
 * anything. Stocks, free strikes and the building queue come from bound model values.
 */
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/main_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/area/area_types.h"
#include "game/module/home/area/build_one_key_item.h"
#include "game/module/home/area/openings.h"
#include "game/net/message/common.h"
#include "game/service/paid_action.h"
#include "game/service/tutorialGuide/tutorial_step.h"

namespace game {
namespace {

// The eight buildings of a district with actions for all of them. There are five windows, one for each
// district.
class BuildOneKeyComplete final : public TabWindow {
 public:
  BuildOneKeyComplete() : TabWindow({.textureID = 10001}) {}

 protected:
  void initialize() override {
    // The district follows from the window's id: the first window gives 1 and the third gives 3.
    // This needs the five ids to be consecutive and in district order. It has to come first,
    // because everything built below uses area_.
    area_ = windowID - WindowType::WINDOW_BUILDING_1 + 1;
    addSummary();
    addBuildings();
    addActions();
    asks([this] { AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(wireArea()); },
         ApplicationCMD::GC_INCOME_MODE_LIST, &BuildOneKeyComplete::showMode);
    asks([this] { AreaCGMessage::CG_ENTER_AREA(wireArea()); }, ApplicationCMD::GC_AREA_BUILDING_LIST,
         &BuildOneKeyComplete::fill);
    hears(ApplicationCMD::GC_BUILDING_INFO_UPDATE, &BuildOneKeyComplete::update);
    hears(ApplicationCMD::GC_BUILDING_SPEEDUP, [this](const auto& hurried) {
      // The message concerns one building. Another district, or an index that no slot holds,
      // leaves a null pointer and nothing happens.
      if (BuildOneKeyItem* slot = hurried.areaType == area_ ? slotOf(hurried.index) : nullptr)
        slot->hurry(hurried.levelupLeftTime);
    });
    auto& main = MainModelLocator::instance();
    main.bind(main.autoLeft, this, &BuildOneKeyComplete::showQueue);
  }

  // fill() and update() accept only lists for this district, so it must be set before their
  // replies arrive.
  void onOpen() override { player().curBuildType = area_; }
  void onClose() override {
    for (BuildOneKeyItem* slot : slots_) slot->reset();
  }

 private:
  // The messages carry the district as 16 bits, while the window keeps it as 32.
  i16 wireArea() const { return static_cast<i16>(area_); }

  void addSummary() {
    addImage({0, 8, 940, 48}, "ok_top_bg");
    auto* row = addRow({24, 14, 0, 36}, {.gap = 12, .align = Align::Center});
    row->addImage({0, 0, 36, 36}, CityType::getIcon(area_));
    output_ = row->addPair(NEXT, "World.totalOutput");
    mode_ = row->addLabel(NEXT);
    row->addPictureButton(
        NEXT, "speedBtn", [this] { chooseMode(); }, "BuildNew.speedLb");
    store_ = addPair({640, 21, 280}, "BuildNew.chucun", {},
                     {.align = Align::Right, .hidden = area_ == CityType::SOLDIER});
    const AreaYield& yield = CityType::yieldOf(area_);
    // Binds whichever fields the table names for this district. A change of either output or stock
    // rewrites both texts.
    player().bind(player().*yield.output, this, &BuildOneKeyComplete::showYield);
    // Soldiers have no stock, so their pointer is null and must not be bound.
    if (yield.stored) player().bind(player().*yield.stored, this, &BuildOneKeyComplete::showYield);
  }

  void addBuildings() {
    const Text area = UINameType::getAreaNameByType(area_);
    for (i32 i = 0; i < 8; ++i) {
      auto slot = make<BuildOneKeyItem>(this, area_, i);
      // Two rows of four: slot 5 has column 1 and row 1, which puts it at 242, 266.
      slots_[i] = put({8 + 234.f * (i % 4), 62 + 204.f * (i / 4)}, slot);
      // Registers the slot by its position, from 0 to 7, and not by the index of the building that
      // later fills it.
      UIModelLocator::instance().addUI(area + "_" + std::to_string(i), slot.get());
    }
  }

  void addActions() {
    addImage({0, 472, 940, 76}, "ok_bg");
    const Text number = std::to_string(area_);
    hammer_ = addPictureButton({240, 474}, "zm-gold-jin", &BuildOneKeyComplete::strike);
    hammer_->setName(UINameType::BUTTON_GOLDHAMMER + number);
    auto* strikes = addColumn({318, 482}, {.gap = 4});
    strikes->addLabel(NEXT, "BuildNew.chuiziLb", {.style = Looks::NAME});
    auto* free = strikes->addLabel(NEXT);
    player().bind(player().freeGoldHummerAmount, free, [this, free](i32 count) {
      free->setText(tr("BuildNew.freeStrikes", count));
      // The other half of strike(), which locks the hammer until this number changes.
      unlock(*hammer_);
    });

    auto* automatic = addPictureButton({540, 474}, "zm-chuiz", &BuildOneKeyComplete::toggleAuto);
    automatic->setName(UINameType::BUTTON_AUTOBUILD + number);
    auto* queue = addColumn({618, 482}, {.gap = 4});
    caption_ = queue->addLabel(NEXT, "BuildNew.zidongLb", {.style = Looks::NAME});
    status_ = queue->addLabel(NEXT, "BuildNew.jianzaoIng", {.color = ColorUtil::GREEN, .hidden = true});
    queue_ = queue->addLabel(NEXT);

    for (DisplayObject* part : std::initializer_list<DisplayObject*>{hammer_, strikes})
      functions().bind(functions().buildingGold, part, [part](bool open) { part->setVisible(open); });
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{automatic, queue})
      functions().bind(functions().autoBuilding, part, [part](bool open) { part->setVisible(open); });
    // The effects find their targets by name, so both buttons must have been named before this.
    OpenFuncStep::registOpenEffect(GameFuncType::AUTO_BUILDING, OpenFuncStep::flyingTo(automatic->name()));
    OpenFuncStep::registOpenEffect(GameFuncType::BUILDINGGOLD, OpenFuncStep::flyingTo(hammer_->name()));
  }

  void showYield() {
    output_->setText(CityType::getAreaOpt(area_));
    store_->setText(CityType::getStoreOpt(area_));
  }
  void showMode(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income) {
    // The list may have been requested for another district, whose mode must not appear here.
    if (income.areaType != area_) return;
    mode_->setText("(" + IncomeType::getIncomeName(income.incomeMode) + ")");
    mode_->setColor(IncomeType::getIncomeColor(income.incomeMode));
  }
  // With 0 left the caption is shown, with 2 left the green status takes its place; the number
  // itself is shown in both cases.
  void showQueue(i32 left) {
    queue_->setText(tr("XianGong.duilieIng") + std::to_string(left));
    caption_->setVisible(left <= 0);
    status_->setVisible(left > 0);
  }

  void fill(const Of<ApplicationCMD::GC_AREA_BUILDING_LIST>& area) {
    // Compares with the district opened last, which onOpen() sets, so a late reply for an earlier
    // one is dropped.
    if (area.areaType != player().curBuildType) return;
    showYield();
    // Every slot gets a value: those beyond the end of the list get null and become empty sites,
    // so no old building remains.
    for (std::size_t i = 0; i < slots_.size(); ++i)
      slots_[i]->setData(i < area.buildings.size() ? &area.buildings[i] : nullptr);
  }
  // A list whose first building is in another district belongs to another window.
  void update(const Of<ApplicationCMD::GC_BUILDING_INFO_UPDATE>& reply) {
    const List<BuildingUpdateInfoData>& changes = reply.updateInfo;
    if (changes.empty() || changes.front().areaType != player().curBuildType) return;
    for (const BuildingUpdateInfoData& change : changes) {
      // The first entry was only a quick test for the whole list; each change is still matched to
      // this district and to a slot.
      if (BuildOneKeyItem* slot = change.areaType == area_ ? slotOf(change.index) : nullptr)
        slot->updateData(change);
    }
  }
  // The list may have any order.
  BuildOneKeyItem* slotOf(i32 index) const {
    // Compares the building's own index, not the slot's position, and passes over empty sites.
    for (BuildOneKeyItem* slot : slots_)
      if (slot->buildingInfoData() && slot->buildingInfoData()->index == index) return slot;
    return nullptr;
  }

  void chooseMode() {
    AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(wireArea());
    WindowManager::showWindow(BOOST_OF_AREA, area_, Shown::OnTop);
  }
  void strike() {
    // Without a free strike the purchase goes through buy(); the direct request below is for free
    // strikes only.
    if (player().freeGoldHummerAmount <= 0) return buy(whileOpen(), ConsumeType::GOLD_HAMMER);
    lockAWhile({hammer_});  // until the number changes: the next strike may cost gold
    CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::GOLD_HAMMER, {});
  }
  void toggleAuto() {
    // One button does both. Starting names this district, but stopping names none, because the
    // queue count is shared by all the windows.
    if (MainModelLocator::instance().autoLeft == 0)
      AreaCGMessage::CG_START_AUTO_UPGRADE(wireArea());
    else
      AreaCGMessage::CG_STOP_AUTO_UPGRADE();
  }

  i32 area_ = 0;
  // Filled by addBuildings() during initialize(); has no defined contents before that.
  std::array<BuildOneKeyItem*, 8> slots_;
  SimpleLabel *output_ = nullptr, *store_ = nullptr;
  GButton* hammer_ = nullptr;
  GLabel *mode_ = nullptr, *caption_ = nullptr, *status_ = nullptr, *queue_ = nullptr;
};
// One class serves all five windows, so anything specific to a district must come from area_.
const ViewClass<BuildOneKeyComplete> buildOneKeyComplete{
    WindowType::WINDOW_BUILDING_1, WindowType::WINDOW_BUILDING_2, WindowType::WINDOW_BUILDING_3,
    WindowType::WINDOW_BUILDING_4, WindowType::WINDOW_BUILDING_5};
const TabGroup building1Group{
    WindowType::GROUP_BUILDING_1,
    {WindowType::WINDOW_BUILDING_1, WindowType::WINDOW_BUILDING_2, WindowType::WINDOW_BUILDING_3,
     WindowType::WINDOW_BUILDING_4, WindowType::WINDOW_BUILDING_5},
    {.texture = "buildOnekey", .textureID = WindowType::WINDOW_BUILD_ONEKEY}};

}  // namespace
}  // namespace game
