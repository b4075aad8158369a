#pragma once
#include "engine/controls/progress_bar.h"
#include "game/component/g_label.h"

namespace game {

// A progress bar with a text on it or above it, such as "120/300".
class GProgressBar : public ProgressBar {
 public:
  enum class LabelPos : u8 { Center, TopLeft, TopRight };

  const Text& stateText() const { return stateText_; }
  void setStateText(Text text);
  void setStateTextFormat(const TextFormat& format);    // without one the bar has no text; styles give it
  void setLabelPos(LabelPos place) { place_ = place; }  // of the next text
  GLabel* stateLabel() const { return label_; }

  // Fills the bar and writes "value/maximum"; without a maximum the bar is empty.
  void show(double value, double maximum);

 private:
  void showText();
  Text stateText_;
  GLabel* label_ = nullptr;
  LabelPos place_ = LabelPos::Center;
};

}  // namespace game
