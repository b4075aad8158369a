#pragma once
#include "game/model/session_model.h"
#include "game/net/message/common_item.h"

namespace game {

// The numbers in the gem window, and the gems that are left while some are used for a refined gem.
class GemDataModelLocator final : public SessionModel<GemDataModelLocator> {
 public:
  Items gemsShow;  // copies, because the bag changes only after the server's reply
  i32 refineGemMaxNum = 0;
  i32 currentRefineGemNum() const;  // number of refined gems that the player owns

  void beginFeeding();  // starts with all loose gems that are not refined
  void minisCommonItem(const CommonItem& gem);
  void plusCommonItem(const CommonItem& gem);
};

}  // namespace game
