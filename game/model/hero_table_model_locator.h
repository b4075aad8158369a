#pragma once
#include "game/model/session_model.h"
#include "game/net/message/herospectrum.h"

namespace game {

// The groups of famous heroes that were received since the window has opened.
class HeroTableModelLocator final : public SessionModel<HeroTableModelLocator> {
 public:
  using Group = List<HeroSpectrumDetailData>;

  void setGroupData(i32 id, Group data) { groupDic[id] = std::move(data); }
  const Group* getGroupData(i32 id) const;  // null if the group must be requested
  void clear();

  std::map<i32, Group> groupDic;
};

}  // namespace game
