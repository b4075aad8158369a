#pragma once
#include "game/component/kit.h"
#include "game/net/message/autoassist.h"

namespace game {

// The cities that an assistant is to attack, side by side in the middle of their place.
class AutoAssistCities final : public Group {
 public:
  explicit AutoAssistCities(Parts* view);
  void show(const List<AutoAttackCityData>& cities);
  bool haveCity() const { return haveCity_; }

 private:
  GList* list_ = nullptr;
  GLabel* none_ = nullptr;
  bool haveCity_ = false;
};

// The frame that both assistants share: the picture and some advice on the left, the settings on the right.
class AssistantDialog : public DialogFlat {
 public:
  static constexpr float LEFT = 420, WIDTH = 630, MIDDLE = LEFT + WIDTH / 2;  // of the settings

 protected:
  explicit AssistantDialog(Words title);
  void addAdvice(Words advice);
  void addSection(float y, float height, Words heading);
  void addEndDate(float y);
  void showEndDate(Long endTime);  // none for 0

  // Opened by its number, it has no panel yet and asks for one. fill() sets hasPanel_.
  template <class Request>
  void asksUnlessGiven(Request request) {
    asks([this, request] {
      if (!hasPanel_) request();
    });
  }
  void onClose() override { hasPanel_ = false; }
  bool hasPanel_ = false;

 private:
  GLabel* endDate_ = nullptr;
};

}  // namespace game
