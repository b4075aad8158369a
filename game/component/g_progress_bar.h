#pragma once
#include "engine/controls/progress_bar.h"
#include "game/component/g_label.h"

namespace game {

// A progress bar with a text such as "120/300" on it or above it.
class GProgressBar : public ProgressBar {
 public:
  enum class LabelPos : u8 { Center, TopLeft, TopRight };

  const Text& stateText() const { return stateText_; }
  void setStateText(Text text);
  // The text is only shown if there is a format; styles provide it.
  void setStateTextFormat(const TextFormat& format);
  void setLabelPos(LabelPos place) { place_ = place; }  // applies to the next text
  GLabel* stateLabel() const { return label_; }

  // Fills the bar and writes "value/maximum". If the maximum is 0, the bar is empty.
  void show(double value, double maximum);

 private:
  void showText();
  Text stateText_;
  GLabel* label_ = nullptr;
  LabelPos place_ = LabelPos::Center;
};

}  // namespace game
