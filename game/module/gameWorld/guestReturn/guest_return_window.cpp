/*
 * Shows the month's recharge and a ladder of reward tiers, and closes itself when the offer ends.
 * The window asks the server for its data; the answer comes to fill(), which sets the total,
 * reorders the tiers, hands them to the list rows and starts the clock that leads to onEnd().
 * Until then the list has no items.
 */
#include "game/common/managers/stage_manager.h"
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/texture_window.h"
#include "game/net/message/viprebate.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// A step of the ladder: what it takes and what it gives.
struct GuestReturnItem final : RowOf<VipRebateInfoData> {
  GuestReturnItem() { setSize(633, 110); }
  GImage* frame = addImage({0, 0, 633, 110}, "gr_kuang");
  GImage* reached = addImage({0, 0}, "dacheng");
  GLabel* caption =
      addLabel({20, 26, 130}, "GuestReturn.chargenum.@text", {.align = Align::Center, .size = 20});
  GLabel* amount =
      addLabel({20, 56, 130}, {}, {.color = ColorUtil::LABEL_YELLOW, .align = Align::Center, .size = 26});
  GList* rewards =
      addList<BonusItemNew>({165, 10, 450, 91}, {.kind = ListLayout::Kind::Horizontal, .gap = 6});

  void fill(const VipRebateInfoData& tier) override {
    // Both cases set the texture, so a row filled again with another tier keeps nothing of the
    // last one.
    frame->setTexture(texture(tier.reach ? "gr_kuang2" : "gr_kuang"));
    reached->setVisible(tier.reach);
    amount->setText(std::to_string(tier.rechargeAmount));
    rewards->setItems(tier.bonuses);
  }
};

// What the player's recharge of this month brings back. Closes itself when the time is over.
class GuestReturnWindow final : public TextureWindow {
 public:
  GuestReturnWindow() : TextureWindow(ResourcePath::getTextureDictionary("guestReturn"), 21003, true) {}

 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 876, 489};
    // Added before the background, so the lower 72 of its 178 points lie beneath that picture.
    addIcon({610, -106, 190, 178}, ResourcePath::getHeroHalfImage(30046));  // looks over the frame
    addImage({0, 0, 876, 489}, "gr_bg");
    addIcon({-170, 110, 356, 335}, ResourcePath::getHeroHalfImage(20307));
    addImage({238, 14}, "gr_title");
    addImage({30, 30}, "gr_return");
    recharged_ = addLabel({215, 76, 300}, {}, {.size = 20});
    addLabel({440, 74, 408}, "GuestReturn.tips.@text",
             {.style = StyleManager::STYLE_LISHU_GROW_24,
              .color = ColorUtil::LABEL_YELLOW,
              .align = Align::Right,
              .size = 18});
    // The height of 330 holds three rows of 110.
    tiers_ = addList<GuestReturnItem>({215, 108, 633, 330}, {.pages = true, .selectable = false});
    addLabel({215, 448, 633}, "GuestReturn.tips2.@text", {.align = Align::Center, .size = 18});
    addHelp({770, 8}, 98, "GuestReturn.helps.@text");
    addPictureButton({826, 8}, "politics_btn_close", CLOSES);
    asks(ViprebateCGMessage::CG_VIP_REBATE_INFO, ApplicationCMD::GC_VIP_REBATE_INFO,
         &GuestReturnWindow::fill);
  }
  void onOpen() override { onResize(); }
  void onResize() override {  // the hero on the left needs room
    // The hero sticks out 170 to the left, so the centring counts him in. On a stage 1280 wide at
    // scale 1, x is 287: the hero begins at 117, and 117 remain free on the right.
    setPosition((StageManager::width() - 876 * scaleX() + 170) / 2,
                (StageManager::height() - 489 * scaleY()) / 2);
  }

 private:
  void fill(i32 monthRecharge, List<VipRebateInfoData> tiers, i32 leftTime) {
    recharged_->setText(tr("GuestReturn.charges.@text") + std::to_string(monthRecharge));
    // The first reached tier moves to the top and those before it go to the end in their order:
    // no, no, yes, yes becomes yes, yes, no, no. If none is reached, the order stays.
    auto reached = std::ranges::find_if(tiers, [](const auto& tier) { return tier.reach != 0; });
    if (reached != tiers.end()) std::rotate(tiers.begin(), reached, tiers.end());
    tiers_->setItems(tiers);
    // The old clock goes first, so a repeated answer replaces it. With no time left none is
    // started, and the window stays open until it is closed by hand.
    TimerManager::removeClock(ClockType::CLOCK_GUIBIN_TIME);
    if (leftTime > 0)
      TimerManager::addClock(ClockType::CLOCK_GUIBIN_TIME, leftTime)
          ->registCallBack(this, &GuestReturnWindow::onEnd);
  }
  void onEnd() {
    hide();
    TimerManager::removeClock(ClockType::CLOCK_GUIBIN_TIME);
  }

  GLabel* recharged_ = nullptr;
  GList* tiers_ = nullptr;
};

// The class is local to this source, so this static object ties it to the name by which it can be
// opened.
const ViewClass<GuestReturnWindow> guestReturnWindow{"GuestReturnWindow"};

}  // namespace
}  // namespace game
