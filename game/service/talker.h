#pragma once
#include "game/component/parts.h"
#include "game/net/message/dialogue.h"

namespace game {

// A dialogue above all other views. A tap shows the next line.
class Talker final : public Container, public Parts {
 public:
  static void play(const List<DialogueStepInfoData>& lines);  // shows the lines one after another

  Talker();
  static constexpr i32 LEFT = 1, RIGHT = 2;
  void talk(const DialogueStepInfoData& line, std::function<void()> next, bool darkens, i32 position);
  void hide();

 private:
  Container& partsHome() override { return *this; }
  void fitStage();
  void onTap();
  void skip();

  DialogueStepInfoData line_;
  std::size_t sentence_ = 0;
  i32 position_ = LEFT;
  std::function<void()> next_;
  Quad* veil_ = nullptr;
  GIcon* portrait_ = nullptr;
  Group* box_ = nullptr;
  GLabel* words_ = nullptr;
};

}  // namespace game
