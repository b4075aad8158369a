#pragma once
#include "game/model/session_model.h"
#include "game/net/message/herospectrum.h"

namespace game {

// The groups of the table of famous heroes that have come since its window opened.
class HeroTableModelLocator final : public SessionModel<HeroTableModelLocator> {
 public:
  using Group = List<HeroSpectrumDetailData>;

  void setGroupData(i32 id, Group data) { groupDic[id] = std::move(data); }
  const Group* getGroupData(i32 id) const;  // none for a group that has to be asked for
  void clear();

  std::map<i32, Group> groupDic;
};

}  // namespace game
