#pragma once
#include "game/model/session_model.h"
#include "game/net/message/common_item.h"

namespace game {

// What the gem window counts, and the gems that are left while some are fed to a refined gem.
class GemDataModelLocator final : public SessionModel<GemDataModelLocator> {
 public:
  Items gemsShow;  // copies: the bag itself changes only when the server has agreed
  i32 refineGemMaxNum = 0;
  i32 currentRefineGemNum() const;  // the refined gems that the player owns

  void beginFeeding();  // with all loose gems that are not refined themselves
  void minisCommonItem(const CommonItem& gem);
  void plusCommonItem(const CommonItem& gem);
};

}  // namespace game
