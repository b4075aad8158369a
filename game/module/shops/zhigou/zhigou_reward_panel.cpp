/*
 * Offers gift packs for money in a horizontal list, with a countdown in each row.
 * ZhigouRewardPanel asks for the packs, sorts them, starts their clocks and then fills the list. A
 * row finds its clock by its own index, so the clocks and the items must be set from the same
 * sorted list. A tap on a row stores the pack's ID with the player and asks the server, and
 * leaveToBuy passes the reply on for payment.
 */
#include "framework/core/responder/n_responder.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/component/time_left.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/moneygiftpack.h"
#include "game/service/manager_very.h"

namespace game {
namespace {
using namespace MoneygiftpackCGMessage;
using namespace MoneygiftpackGCMessage;
using GiftPack = MoneyGiftPackInfoMsgData;

// Stands outside the panel, so the payment does not depend on the row that sent the request.
const AlwaysHears leaveToBuy{GC_MONEY_GIFT_PACK_CAN_BUY, [](const auto& reply) {
                               ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
                             }};

// The members are initialised in the order of their declaration, and each one adds its part to the
// row. ground must therefore stay first to lie behind the others.
struct ZhigouShopItem final : RowOf<GiftPack> {
  ZhigouShopItem() { setSize(250, 420); }
  GImage* ground = addImage({0, 0, 250, 420}, "pack_bg");
  GLabel* name =
      addLabel({14, 14, 222, 38}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  ItemIcon* icon = addItem({65, 72, 120, 120});
  GLabel* text =
      addLabel({18, 204, 214, 84}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
  GLabel* limit =
      addLabel({14, 290, 222, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center, .html = true});
  GLabel* time =
      addLabel({14, 318, 222, 26}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  // The pack is taken through withItem() at the time of the tap, so the handler does not have to
  // hold a pack itself.
  GButton* button = addButton({41, 350}, {}, [this] { withItem(&ZhigouShopItem::purchase); });
  Group* soldOut = addStamp({61, 352}, "kit.soldOut");

  void fill(const GiftPack& pack) override {
    // Built only for limitLine() and isSoldOut(). It gets no price, because the button shows the
    // price in money.
    const Ware stock{
        .currency = currencyIcon(CapitalType::GOLD), .limit = pack.limitBuyCount, .bought = pack.buyCount};
    name->setText(pack.giftName);
    icon->setSource(ResourcePath::getItemImage(pack.giftIcon));
    text->setText(pack.giftDesc);
    limit->setText(stock.limitLine());
    // The text passed by the clock is ignored, because showTime() writes its own, with days.
    followClock(this, ClockKey{ClockType::CLOCK_ZHIGOU_REWARD, index()}, [this](const Text&) { showTime(); });
    button->setLabel(std::to_string(pack.price) + tr("Zhigou.rmb"));
    button->setVisible(!stock.isSoldOut());
    soldOut->setVisible(stock.isSoldOut());
  }
  void showTime() {
    constexpr i64 HOUR = 3600, DAY = 24 * HOUR;
    const ClockKey clock{ClockType::CLOCK_ZHIGOU_REWARD, index()};
    // Asked first, because the pointer from getClock() is dereferenced below. A clock that has run
    // out leaves the label empty.
    if (!hasTimeLeft(clock)) return time->setText({});
    const TimerClock& running = *TimerManager::getClock(clock);
    // leftTime() is in milliseconds, while HOUR and DAY are in seconds.
    const i64 seconds = std::llround(running.leftTime() / 1000);
    // From one day on, the label shows days and whole hours: 183600 seconds give 2 days and 10800
    // / 3600 = 3 hours. Below that the clock's own format is used.
    time->setText(tr("Zhigou.ends", seconds >= DAY ? tr("Zhigou.day", seconds / DAY, seconds % DAY / HOUR)
                                                   : running.leftTimeFormat()));
  }
  // The ID is stored before the request goes out, and onClose() sets it back to -1.
  void purchase(const GiftPack& pack) {
    player().curClickZhiGouId = pack.giftId;
    CG_MONEY_GIFT_PACK_CAN_BUY(ManagerVery::listType(), pack.giftId, pack.batchId);
    ManagerVery::lockWhilePaying(button);
  }
};

// Gift packs that are sold for money.
class ZhigouRewardPanel final : public TextureWindow {
 public:
  ZhigouRewardPanel()
      : TextureWindow(
            {.textures = "zhigou", .textureID = WindowType::WINDOW_ZHIGOU_SHOP, .releasesTextures = true}) {}

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1120, 580};
    addSaleFrame(*this, *viewPort, "zhigou_bg", "Zhigou.title");
    // Four rows fit exactly: 4 * 250 + 3 * 16 = 1048.
    packs_ = addList<ZhigouShopItem>({36, 92, 1048, 420}, {.kind = ListLayout::Kind::Horizontal,
                                                           .gap = 16,
                                                           .selectable = false,
                                                           .name = UINameType::RENDER_REPERCHASE_ITEM});
    // Hidden until a reply without packs arrives, so it does not appear while the panel is still
    // waiting.
    none_ = addLabel({260, 260, 600, 60}, "Zhigou.qidai",
                     {.style = Looks::HEADLINE, .align = Align::Center, .hidden = true});
    addLabel({36, 522, 1048, 40}, "Zhigou.tips",
             {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    asks(CG_MONEY_GIFT_PACK_PANEL, GC_MONEY_GIFT_PACK_PANEL, &ZhigouRewardPanel::onPanelData);
  }
  void onClose() override { player().curClickZhiGouId = -1; }

  void onPanelData(const Of<GC_MONEY_GIFT_PACK_PANEL>& panel) {
    // A copy, because the message is const and the packs are sorted in place.
    List<GiftPack> packs = panel.giftPackInfos;
    // Sorts the ids as text, so that 10 comes before 9. The operators number the packs for this order.
    std::ranges::stable_sort(packs, {}, [](const GiftPack& pack) { return std::to_string(pack.giftId); });
    // Provisional: countDown is taken for seconds.
    startClocks(ClockType::CLOCK_ZHIGOU_REWARD, packs, &GiftPack::countDown);
    // Comes after the clocks are started, so that each row finds the clock of its own pack and not
    // one from an earlier list.
    packs_->setItems(packs);
    none_->setVisible(packs.empty());
  }

  GList* packs_ = nullptr;
  GLabel* none_ = nullptr;
};

const ViewClass<ZhigouRewardPanel> zhigouRewardPanel{WindowType::WINDOW_ZHIGOU_SHOP, STAYS};

}  // namespace

}  // namespace game
