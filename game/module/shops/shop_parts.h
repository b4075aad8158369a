#pragma once
#include <map>

#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/model/consume_manager.h"

namespace game {

// Asks for confirmation before an exchange whose price is already known to the client. The player can switch
// this question off.
template <class O, class F>
void askBeforeExchange(O* owner, const Text& question, F send) {
  constexpr i32 SHOP_EXCHANGES = 110;
  if (!ConsumeManager::checkNeedAlertOther(SHOP_EXCHANGES)) return send();
  askPlayer(question, {owner, send});
}

// What a shop sells until it gets other goods, which may have the same ids. Purchases belong to it, so that a
// question about goods that are gone closes. A shop whose goods change one by one has a stock of each.
//   buy(&stockOf<GoldPack>(pack.id), ConsumeType::GOLD_SHOP_BUY, {pack.id});
//   stockOf<GoldPack>(pack.id).endAll();
template <class Goods>
Owner& stockOf(i32 id = 0) {
  static auto* stocks = new std::map<i32, Owner>;
  return (*stocks)[id];
}

// The frame of a single offer, with its picture and title.
inline void addSaleFrame(Parts& view, const Rect& size, const PictureName& painting, Words title) {
  view.addPanel(size, Panel::Window);
  view.addImage({8, 8, size.width - 16, size.height - 16}, painting);
  view.addPanel({size.width / 2 - 260, 18, 520, 58}, Panel::Band);
  view.addLabel({size.width / 2 - 220, 18, 440, 58}, title,
                {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
  view.addClose({size.width - 62, 18});
}

}  // namespace game
