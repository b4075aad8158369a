#pragma once
#include "game/component/group.h"
#include "game/net/message/politics.h"

namespace game {

// An option for settling an affair: the adviser, the results and the costs. A tap anywhere selects it.
class PoliticsDetails final : public Group {
 public:
  PoliticsDetails(Parts* view, std::function<void(const PoliticesEventInfo&)> onAdopt);
  void updateView(const PoliticesEventInfo& choice);
  const std::optional<PoliticesEventInfo>& politicesEventInfo() const { return choice_; }
  GButton* button() const { return adopt_; }  // while it is disabled, no tap selects the option

 private:
  std::optional<PoliticesEventInfo> choice_;
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *reward_ = nullptr;
  GButton* adopt_ = nullptr;
};

}  // namespace game
