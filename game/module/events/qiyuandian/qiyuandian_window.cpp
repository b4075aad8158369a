/*
 * Exchanges fate points for items, as the second tab of the seven stars event. Opening the tab
 * requests the panel, whose reply sets the fate total and the whole list of offers. A purchase
 * goes out from the offer list's callback, and its result refreshes the total and the one item
 * that changed. Both replies pass through showFate, which keeps the player model and the label
 * equal.
 */
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/offer_shop.h"
#include "game/net/message/sevenstarswish.h"

namespace game {
namespace {
using namespace SevenstarswishCGMessage;
using namespace SevenstarswishGCMessage;

// The shop for the fate points that wishes earn.
class QiyuandianWindow final : public TabWindow {
 public:
  QiyuandianWindow()
      : TabWindow({.textures = "qixingqiyuan", .textureID = WindowType::GROUP_QI_XING_QI_YUAN}) {}

 private:
  void initialize() override {
    addImage({636, 24, 300, 500}, "qiyuandianbeijing");
    addIcon({636, 240, 300, 283}, ResourcePath::getHeroHalfImage(20186))->setTouchable(false);
    fate_ = addAmount({16, 6, 400}, {.caption = "QiyuandianWindow.lblQiyun"});
    // Offers is declared further down in the class. That compiles because member function bodies
    // are processed as if they stood after the complete class.
    offers_ = put({6, 48},
                  make<Offers>(
                      texture("qy_fate"), Words("QiyuandianWindow.btnOne"), Words("QiyuandianWindow.btnTen"),
                      [](i32 isTen, i32 id) { CG_SEVEN_STARS_EXCHAGE(isTen, id); }, 3));
    asks([] { CG_SEVEN_STARS_WISH_EXCHANGE_PANEL(player().sevenStarsId); },
         GC_SEVEN_STARS_WISH_EXCHANGE_PANEL,
         [this](const Of<GC_SEVEN_STARS_WISH_EXCHANGE_PANEL>& panel) {
           showFate(panel.fate);
           offers_->show(panel.items, panel.fate);
         });
    hears(GC_SEVEN_STARS_EXCHANGE_RESULT, [this](const Of<GC_SEVEN_STARS_EXCHANGE_RESULT>& result) {
      showFate(result.fate);
      // The result carries a single item, so the other offers keep their data, but the new fate
      // total goes along with it.
      offers_->update(result.item, result.fate);
    });
  }
  void showFate(i32 fate) {
    player().set(player().fate, fate);
    fate_->show(texture("qy_fate"), fate);
  }

  using Offers = OfferShop<SevenStarsItemData, &SevenStarsItemData::fateConsume>;
  Offers* offers_ = nullptr;
  Amount* fate_ = nullptr;
};

const ViewClass<QiyuandianWindow> qiyuandianWindow{WindowType::WINDOW_QI_YUAN_DIAN};

}  // namespace
}  // namespace game
