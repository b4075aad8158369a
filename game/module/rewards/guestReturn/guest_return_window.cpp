/*
 * Lists the recharge steps with their rewards and marks the ones that are reached. The reply to
 * the request goes to fill, which brings the first reached step to the front and starts a clock
 * for the time left. When that clock ends, the window hides itself. It also computes its own
 * position, on opening and on resizing.
 */
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/net/message/viprebate.h"

namespace game {
namespace {

// One step: the required recharge and its reward.
struct GuestReturnItem final : RowOf<VipRebateInfoData> {
  GuestReturnItem() { setSize(633, 110); }
  GImage* frame = addImage({0, 0, 633, 110}, "gr_kuang");
  // Members are created in the order of their declaration, so the mark comes after the frame and
  // before the texts and lies between them.
  Group* reached = addMark();
  GLabel* caption =
      addLabel({20, 30, 130}, "GuestReturn.chargenum", {.style = Looks::SMALL, .align = Align::Center});
  GLabel* amount = addLabel({20, 58, 130}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  GList* rewards =
      addList<BonusItemforCross>({165, 14, 450, 78}, {.kind = ListLayout::Kind::Horizontal, .gap = 6});

  Group* addMark() {
    Group* mark = addGroup({});
    mark->addImage({}, "dacheng");
    mark->addLabel(
        {4, 0, 88, 26}, "GuestReturn.reached",
        {.style = Looks::SMALL, .color = Ink::VALUE, .align = Align::Center, .bold = true, .shrinks = true});
    return mark;
  }
  void fill(const VipRebateInfoData& tier) override {
    // The texture is set in both cases, because a row may be filled again with another step.
    frame->setTexture(texture(tier.reach ? "gr_kuang2" : "gr_kuang"));
    reached->setVisible(tier.reach);
    amount->setText(std::to_string(tier.rechargeAmount));
    rewards->setItems(tier.bonuses);
  }
};

// Rewards for the player's recharges of this month. The window closes itself when the time is over.
class GuestReturnWindow final : public TextureWindow {
 public:
  GuestReturnWindow()
      : TextureWindow({.textures = "guestReturn", .textureID = 21003, .releasesTextures = true}) {}

 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 876, 489};
    addImage({0, 0, 876, 489}, "gr_bg");
    addImage({147, 10}, "gr_title");
    addLabel({283, 10, 360, 52}, "GuestReturn.helps",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addImage({36, 26}, "gr_return");
    recharged_ = addLabel({147, 74, 280, 28}, {}, {.style = Looks::SMALL, .shrinks = true});
    addLabel({430, 74, 350, 28}, "GuestReturn.tips",
             {.style = StyleManager::STYLE_LISHU_GROW_24,
              .color = Ink::AMOUNT,
              .align = Align::Right,
              .size = 20,
              .shrinks = true});
    tiers_ = addList<GuestReturnItem>({147, 108, 633, 330}, {.pages = true, .selectable = false});
    addLabel({147, 442, 633}, "GuestReturn.tips2", {.style = Looks::SMALL, .align = Align::Center});
    addIcon({-96, 267, 225, 212}, ResourcePath::getHeroHalfImage(20307))->setTouchable(false);
    // This portrait covers the list between x 760 and 780, so it must let touches through.
    addIcon({760, 267, 225, 212}, ResourcePath::getHeroHalfImage(30046))->setTouchable(false);
    addImage({-170, 473}, "gr_ledge");  // drawn over the lower edge of both heroes
    addHelp({778, 14}, 98, "GuestReturn.helps");
    leadsOut(addPictureButton({822, 12}, "politics_btn_close", CLOSES));
    asks(ViprebateCGMessage::CG_VIP_REBATE_INFO, ApplicationCMD::GC_VIP_REBATE_INFO,
         &GuestReturnWindow::fill);
  }
  void onOpen() override { onResize(); }
  void onResize() override {  // shifted to the right to make room for the hero on the left
    // The ledge reaches 170 to the left of the window's origin, so half of that is added to the
    // centred position. With a stage width of 1280 and scale 1, x is (1280 - 876 + 170) / 2 = 287
    // instead of 202.
    setPosition((StageManager::width() - 876 * scaleX() + 170) / 2,
                (StageManager::height() - 489 * scaleY()) / 2);
  }

 private:
  void fill(const Of<ApplicationCMD::GC_VIP_REBATE_INFO>& rebate) {
    List<VipRebateInfoData> tiers = rebate.rewards;
    recharged_->setText(tr("GuestReturn.charges") + std::to_string(rebate.monthRecharge));
    auto reached = std::ranges::find_if(tiers, [](const auto& tier) { return tier.reach != 0; });
    // Moves the steps before the first reached one to the end. If C is the first reached one of A,
    // B, C, D, the list becomes C, D, A, B. If none is reached, the order stays.
    if (reached != tiers.end()) std::rotate(tiers.begin(), reached, tiers.end());
    tiers_->setItems(tiers);
    // Drops the clock of an earlier reply first, so none is left running when the new time is 0.
    // In that case the window stays open.
    TimerManager::removeClock(ClockType::CLOCK_GUIBIN_TIME);
    if (rebate.leftTime > 0)
      TimerManager::addClock(ClockType::CLOCK_GUIBIN_TIME, rebate.leftTime)
          ->registCallBack(whileOpen(), &GuestReturnWindow::onEnd);
  }
  void onEnd() {
    hide();
    TimerManager::removeClock(ClockType::CLOCK_GUIBIN_TIME);
  }

  GLabel* recharged_ = nullptr;
  GList* tiers_ = nullptr;
};

const ViewClass<GuestReturnWindow> guestReturnWindow{WindowType::WINDOW_GUEST_RETURN, TOP_LEFT};

}  // namespace
}  // namespace game
