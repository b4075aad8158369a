#pragma once
#include "game/component/shop_cell.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"

namespace game {

// A shop for an activity's currency. Each offer can be exchanged once or ten times at once. PRICE is the
// price field, which has a different name in each activity's record.
//   offers_ = put({10, 50}, make<OfferShop<SevenStarsItemData, &SevenStarsItemData::fateConsume>>(
//       texture("fate"), [](i32 isTen, i32 id) { CG_SEVEN_STARS_EXCHAGE(isTen, id); }));
//   offers_->show(panel.items, panel.fate);
template <class T, i32 T::*PRICE>
class OfferShop final : public Group {
 public:
  static constexpr float HEIGHT = 492;
  // The activity supplies the texts of the two buttons.
  OfferShop(PictureSource currency, Words once, Words tenTimes,
            std::function<void(i32 isTen, i32 id)> exchange, int columns = 4)
      : currency_(std::move(currency)), exchange_(std::move(exchange)) {
    constexpr float CELL = 200, GAP = 4;
    const float width = (CELL + GAP) * columns;
    addPanel({0, 0, width + 16, 434}, Panel::Inset);
    list_ = put({8, 4}, make<GList>(width, 428.f,
                                    ListLook{.kind = ListLayout::Kind::TiledRows,
                                             .gap = GAP,
                                             .keepsChoice = by<&T::exchangeId>}));
    list_->setItemRendererFactory([this]() -> Ref<ListItemRenderer> { return make<Cell>(this); });
    list_->addEventListener(CHANGE, this, [this] { evaluate(); });
    once_ = addButton({width / 2 - 180, 442, 180, 50}, once, [this] { ask(0); });
    ten_ = addButton({width / 2 + 16, 442, 180, 50}, tenTimes, [this] { ask(1); });
    evaluate();
  }
  void reset() { list_->reset(); }  // the next offers start with the first one selected
  bool needsLevel = false;          // whether the client also checks the required level

  void show(const List<T>& offers, i32 owned) {
    offers_ = offers;
    owned_ = owned;
    list_->setItems(offers_);
  }
  // Updates an offer after an exchange. The name and reward are kept when the reply omits them.
  void update(const T& changed, i32 owned) {
    owned_ = owned;
    for (T& offer : offers_) {
      if (offer.exchangeId != changed.exchangeId) continue;
      const T former = std::exchange(offer, changed);
      if (offer.name.empty()) offer.name = former.name;
      if (offer.bonusInfo.empty()) offer.bonusInfo = former.bonusInfo;
    }
    list_->setItems(offers_);
  }

 private:
  struct Cell final : ShopCell<T> {
    explicit Cell(const OfferShop* shop) : ShopCell<T>({.buy = {}}), shop(shop) {}
    const OfferShop* shop = nullptr;
    Ware describe(const T& offer) override { return shop->wareOf(offer); }
  };

  Ware wareOf(const T& offer) const {
    Ware ware{.reward = rewardOf(offer),
              .name = offer.name,
              .currency = currency_,
              .price = offer.*PRICE,
              .isTooDear = owned_ < offer.*PRICE};
    auto status = [](const Text& caption, u32 color, const Text& text) {
      return caption + " " + ColorUtil::addHtmlColor(color, text);
    };
    if (isTooHigh(offer)) {
      ware.status = status(tr("BombEgg.needLevel"), Ink::WARNING, "Lv" + std::to_string(offer.limitLevel));
    } else if (offer.isLimitExchange == 1) {
      ware.status =
          status(tr("BombEgg.times"), offer.exchangeCount >= offer.limitCount ? Ink::WARNING : Ink::GOOD,
                 std::to_string(offer.exchangeCount) + "/" + std::to_string(offer.limitCount));
    }
    return ware;
  }
  static bool isTooHigh(const T& offer) {
    return offer.isLimitLevel == 1 && offer.limitLevel > player().level;
  }

  void evaluate() {
    const T* offer = list_->chosen<T>();
    if (offer) subject_.turnTo(offer->exchangeId, {once_, ten_});
    auto allows = [&](i32 times) {
      return offer && owned_ >= i64{offer->*PRICE} * times && !(needsLevel && isTooHigh(*offer)) &&
             (offer->isLimitExchange != 1 || offer->limitCount - offer->exchangeCount >= times);
    };
    once_->setEnabled(allows(1));
    ten_->setEnabled(allows(10));
  }
  void ask(i32 isTen) {
    if (const T* offer = list_->chosen<T>()) exchange_(isTen, offer->exchangeId);
  }

  const PictureSource currency_;
  const std::function<void(i32, i32)> exchange_;
  List<T> offers_;
  i32 owned_ = 0;
  Subject subject_;
  GList* list_ = nullptr;
  GButton *once_ = nullptr, *ten_ = nullptr;
};

}  // namespace game
