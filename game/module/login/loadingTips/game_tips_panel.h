#pragma once
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/net/load.h"
#include "engine/text/text_field.h"

namespace game {
using namespace engine;

// One line of advice after another while the player waits.
class GameTipsPanel : public Container {
 public:
  GameTipsPanel();
  void play();
  void showNext();
  void destroy();  // a file that arrives later is ignored
  void LoadingProgressBarSetMessage(const Text& message) { updateMsg_txt_->setText(message); }
  void setWidth(float width) override { updateMsg_txt_->setWidth(width); }

 private:
  void onFile(Answer& answer);

  List<Text> dataArray_;
  int currentImageIndex_ = -1;
  bool valid_ = false;  // it plays
  TimerId gameTipTimeid_ = 0;
  TextField* updateMsg_txt_ = nullptr;
};

}  // namespace game
