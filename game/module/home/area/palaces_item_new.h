#pragma once
#include "game/component/group.h"
#include "game/net/message/official.h"

namespace game {

// The small portrait of a deputy below a post.
class deputyItem final : public Group {
 public:
  explicit deputyItem(Parts* view);
  void setDeputyHead(const Text& iconId = {}, bool isLight = false);
  bool isEmpty = true;

 private:
  GIcon* head_ = nullptr;
  GImage* light_ = nullptr;
};

// A post with its title, holder and deputies. The type is its tier: 0 the king, 1 to 5 the tiers below him.
class PalacesItemNew final : public Group {
 public:
  explicit PalacesItemNew(Parts* view, i32 type = 0);
  const std::optional<PalaceCityNewInfoMsgData>& getData() const { return palaceInfoData; }
  void setData(const PalaceCityNewInfoMsgData* post);  // null clears it
  std::optional<PalaceCityNewInfoMsgData> palaceInfoData;

 private:
  const i32 type_;
  GIcon* portrait_ = nullptr;
  GLabel *title_ = nullptr, *name_ = nullptr;
  std::array<deputyItem*, 2> deputies_{};
};

}  // namespace game
