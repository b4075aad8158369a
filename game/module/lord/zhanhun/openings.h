#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/fightsoul.h"

namespace game {

using StoredSoul = FightSoulWarehouseInfoMsgData;

struct SoulReplacement {
  List<FightSoulInfoMsgData> fSourList;  // the souls that the hero wears
  i32 heroID = 0;
  FightSoulInfoMsgData dataItem;  // the soul that replaces one of them
};
inline constexpr Opening<SoulReplacement> REPLACEMENT_OF_SOUL{WindowType::WINDOW_ZH_TIHUAN};
inline constexpr Opening<i32> SOUL_SWAP_OF_HERO{WindowType::WINDOW_ZH_HEROSELECT};  // argument: heroID

struct SoulStock {
  List<FightSoulTypeInfoMsgData> types;
  List<StoredSoul> souls;
  std::optional<int> tab = {};  // empty: the current tab
  Text wantedId = {};
};
inline constexpr Opening<SoulStock> DECOMPOSITION_AMONG{WindowType::WINDOW_ZH_DECOMPOSE};
inline constexpr Opening<StoredSoul> REFINING_OF_SOUL{WindowType::WINDOW_ZH_REFINED};
inline constexpr Opening<StoredSoul> STRENGTHENING_OF_SOUL{WindowType::WINDOW_ZH_STRENGTHEN_DIALOG};
inline constexpr Opening<SimpleFightSoulInfoMsgData> EXCHANGE_FOR_SOUL{WindowType::WINDOW_ZH_SHOP_ALET};

}  // namespace game
