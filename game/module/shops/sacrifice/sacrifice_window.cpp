/*
 * Shows a row of altars on which the player makes offerings for materials, free of charge or for
 * gold. The list reply fills the altars; a tap then either sends a free offering or starts a paid
 * purchase. The result is heard twice: the window updates costs and free offerings, while the
 * altar concerned plays its animation and announces the harvest. Altars read the free count and
 * the tenfold choice from static fields of the window, so the altars have to be drawn again after
 * either changes.
 */
#include "engine/controls/lock.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/material_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/material.h"
#include "game/resource/resource_manager.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;

constexpr std::size_t SACRIFICE_SHOW_LENGTH = 5;

// The altars. Each one produces a different material.
class SacrificeWindow final : public MaterialWindow {
 public:
  // Static because an altar is given only its own mode, yet needs this number to work out its
  // price and whether an offering is free.
  static inline i32 LeftFreeTimes = 0;
  static inline bool TenTimeSacrifice = false;

 private:
  void initialize() override;
  void onOpen() override { chooseTimes(); }
  void onClose() override { altars_->reset(); }

  void fill(const Of<GC_SACRIFICE_LIST>& list) {
    modes_ = list.modes;
    // Fills up the row with empty altars: a reply with three modes gets two more of type NONE,
    // which show no offer and ignore taps. A longer list is not cut.
    if (modes_.size() < SACRIFICE_SHOW_LENGTH)
      modes_.resize(SACRIFICE_SHOW_LENGTH, {.materialType = MaterialType::NONE});
    showOffers(list.leftFreeTimes, list.totalFreeTimes);
  }
  void onResult(const Of<GC_SACRIFICE_RESULT>& result) {
    // Only the cost and the extra data change with an offering. The other fields stay as the list
    // reply set them.
    for (SacrificeModeInfoData& mode : modes_) {
      if (mode.modeID != result.modeID) continue;
      mode.goldCost = result.currentGoldCost;
      mode.extraInfo = result.extraInfo;
    }
    showOffers(result.leftFreeTimes, result.totalFreeTimes);
  }
  void showOffers(i32 left, i32 total) {
    // Must be set before setItems below, because the altars read it while they are filled.
    LeftFreeTimes = left;
    const Text count = std::to_string(left);
    free_->setText((left == total ? ColorUtil::addHtmlColor(Ink::WARNING, count) : count) + "/" +
                   std::to_string(total));
    altars_->setItems(modes_);
  }
  void chooseTimes() {
    // A tick left in the box does not count while the tenfold function is closed.
    TenTimeSacrifice = functions().tenSacrifice && tenfold_->isSelected();
    altars_->refresh();
  }

  List<SacrificeModeInfoData> modes_;
  SimpleLabel* free_ = nullptr;
  GCheck* tenfold_ = nullptr;
  GList* altars_ = nullptr;
};

class SacrificeRender final : public RowOf<SacrificeModeInfoData> {
 public:
  SacrificeRender() {
    setSize(178, 440);
    // A tap anywhere on the altar works like its button, so start has to check for itself whether
    // the button is enabled.
    whenTapped(this, this, &SacrificeRender::start);
    flames_->loop = false;
    flames_->stop();
    flames_->addEventListener(COMPLETE, this, &SacrificeRender::showHarvest);
    // Taps pass through the animation to the altar beneath.
    overlay_->setTouchable(false);
    NResponder::add(GC_SACRIFICE_RESULT, this, &SacrificeRender::onResult);
  }

 private:
  struct Harvest {
    i32 materialType, amount, multiple;
  };

  const TextureResource* partsTextures() override {
    return ResourceManager::getTextureResource(WindowType::GROUP_MATERIAL);
  }

  // A tenfold offering is free only if ten free ones are left: with 9 left, a single offering is
  // free and a tenfold one is paid.
  static bool isFree(const SacrificeModeInfoData& mode) {
    return mode.enableFreeSacrifice &&
           SacrificeWindow::LeftFreeTimes >= (SacrificeWindow::TenTimeSacrifice ? 10 : 1);
  }

  void fill(const SacrificeModeInfoData& mode) override {
    picture_->setTexture(texture(MaterialType::getSacriceImage(mode.materialType)));
    offer_->setVisible(mode.materialType != MaterialType::NONE);
    // An empty altar keeps the old texts, but they are hidden together with the offer.
    if (!offer_->visible()) return;
    name_->setText(tr("MaterialWindow.sacrificeType", MaterialType::getMaterialName(mode.materialType)));
    const bool hasYield = mode.extraInfo.json().has("baseYield");
    caption_->setVisible(hasYield && mode.materialType < MaterialType::JADE);
    yield_->setVisible(hasYield);
    yield_->show(MaterialType::capitalOf(mode.materialType), mode.extraInfo["baseYield"].toInt());
    // The first matching case sets the price. With a goldCost of 20, a tenCost of 180 and 3 free
    // offerings, the tenfold choice shows 180 and the single one 0. Without free offerings the
    // single one shows 20.
    const bool hasTenCost = SacrificeWindow::TenTimeSacrifice && mode.extraInfo.json().isTable();
    const bool isOneFree = mode.enableFreeSacrifice && SacrificeWindow::LeftFreeTimes != 0;
    cost_->showCost(CapitalType::GOLD, hasTenCost  ? mode.extraInfo["tenCost"].toInt()
                                       : isOneFree ? 0
                                                   : mode.goldCost);
    start_->setName(UINameType::BUTTON_SACRIFICE + std::to_string(mode.materialType));
  }

  void start() {
    const SacrificeModeInfoData* mode = item();
    if (!mode || mode->materialType == MaterialType::NONE || !start_->isEnabled()) return;
    const bool isTenfold = SacrificeWindow::TenTimeSacrifice;
    // Locked before the purchase begins, so that the last callback of buy can unlock the button if
    // no offering is made and no result will come. Tenfold offerings do not lock it.
    if (!isTenfold) lockUntil(GC_SACRIFICE_RESULT, {start_});
    if (!isFree(*mode))
      return buy(this, ConsumeType::SACRIFICE, {mode->modeID, isTenfold}, nullptr,
                 [this] { unlock(*start_); });
    isTenfold ? CG_START_TEN_SACRIFICE(mode->modeID) : CG_START_SACRIFICE(mode->modeID);
  }

  void onResult(const Of<GC_SACRIFICE_RESULT>& result) {
    // Each altar hears every result, so it has to pick out its own by the mode.
    if (!item() || item()->modeID != result.modeID || !stage()) return;
    showHarvest();  // shows the result of the previous offering if its animation is still running
    harvest_ = {item()->materialType, result.outputMaterial, result.understandingMultiple};
    SoundModelLocator::instance().playSound(SoundType::SOUND_SACRIFICE);
    // A tenfold offering skips the flames and announces the harvest at once.
    if (SacrificeWindow::TenTimeSacrifice) return showHarvest();
    overlay_->setVisible(true);
    flames_->play();
  }

  void showHarvest() {
    overlay_->setVisible(false);
    flames_->stop();
    // Taking the harvest out means it is announced once, even though this method is called from
    // the end of the animation as well as from onResult.
    const auto harvest = std::exchange(harvest_, std::nullopt);
    if (!harvest) return;
    // Multiples of 2, 4 and 10 get an extra picture and 1 gets the plain text. Any other value,
    // such as 3, shows no bubble.
    const bool isCrit = harvest->multiple == 2 || harvest->multiple == 4 || harvest->multiple == 10;
    if (!isCrit && harvest->multiple != 1) return;
    BubbleArgs look{.size = 24, .color = ColorUtil::getColorByMultiple(harvest->multiple)};
    if (isCrit) {
      TipManager::bubble({texture(PictureFamily{"js-crit-", "js-crit-any"}[harvest->multiple]), {}}, this);
      // Moves the text down by 50 so that it does not cover the picture.
      look.offset = Point{0, 50};
    }
    TipManager::bubble(
        MaterialType::getMaterialName(harvest->materialType) + "+" + std::to_string(harvest->amount), this,
        look);
  }

  // Holds a result from its arrival until it is announced, and is empty otherwise.
  std::optional<Harvest> harvest_;
  GImage* picture_ = addImage({0, 0, 178, 440}, {});
  Group* offer_ = addGroup({});
  GLabel* name_ = offer_->addLabel({10, 14, 158, 34}, {},
                                   {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  GLabel* caption_ = offer_->addLabel({10, 268, 158, 26}, "MaterialWindow.jichuchanliang",
                                      {.style = Looks::CAPTION, .align = Align::Center});
  Amount* yield_ = offer_->addAmount({10, 296, 158, 32}, {.style = Looks::AMOUNT, .align = Align::Center});
  Amount* cost_ = offer_->addAmount({10, 336, 158, 32}, {.caption = "kit.price", .align = Align::Center});
  GButton* start_ =
      offer_->addButton({14, 374, 150, 52}, "MaterialWindow.btnLabelSacrifice", &SacrificeRender::start);
  Group* overlay_ = addGroup({}, {.hidden = true});
  GImage* shade_ = overlay_->addPanel({0, 0, 178, 440}, Panel::Plate);
  MovieClip* flames_ = overlay_->addMovie({9, 70}, "sacrificeEffect");
};

// Defined down here because the list needs the complete SacrificeRender, which in turn reads the
// static fields of the window.
void SacrificeWindow::initialize() {
  setTabBackground("sacrificeBg");
  addPanel({10, 0, 920, 56}, Panel::Plate);
  addLabel({24, 0, 470, 56}, "MaterialWindow.sacrificeHarvest",
           {.style = Looks::SMALL, .html = true, .shrinks = true});
  free_ = addPair({510, 14, 220}, "MaterialWindow.sacrificeFreeNum");
  free_->setIsHtml(true);
  tenfold_ = addCheck({750, 8}, "MaterialWindow.sacrificeMultiple10", &SacrificeWindow::chooseTimes);
  altars_ = addList<SacrificeRender>({11, 70, 918, 440},
                                     {.kind = ListLayout::Kind::Horizontal, .gap = 7, .selectable = false});

  // Has to follow the creation of the check box and the list, as the callback uses both.
  functions().bind(functions().tenSacrifice, this, [this](bool isOpen) {
    tenfold_->setVisible(isOpen);
    chooseTimes();
  });
  CapitalType::follow(CapitalType::GOLD, this, [this] { altars_->refresh(); });
  asks(CG_REQUEST_SACRIFICE_LIST, GC_SACRIFICE_LIST, &SacrificeWindow::fill);
  hears(GC_SACRIFICE_RESULT, &SacrificeWindow::onResult);
}

const ViewClass<SacrificeWindow> sacrificeWindow{WindowType::WINDOW_SACRIFICE};
const TabGroup materialGroup{
    WindowType::GROUP_MATERIAL,
    {WindowType::WINDOW_SACRIFICE, WindowType::WINDOW_MARKET, WindowType::WINDOW_BLACKMARKET},
    {.texture = "material"}};

}  // namespace

}  // namespace game
