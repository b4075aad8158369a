/*
 * Fills a bar and writes a state text on or above it. The text is stored even while there is no
 * label, and appears once a format has created one.
 */
#include "game/component/g_progress_bar.h"

#include "engine/core/value.h"
#include "game/component/style_wather.h"

namespace game {

void GProgressBar::setStateTextFormat(const TextFormat& format) {
  if (!label_) label_ = add<GLabel>();
  validate();  // the default size is that of its images
  label_->setMaxWidth(width());
  label_->setHAlign(Align::Center);
  StyleWather::styleLabel(label_, format);
  if (!stateText_.empty()) showText();
}

void GProgressBar::setStateText(Text text) {
  stateText_ = std::move(text);
  showText();
}

void GProgressBar::showText() {
  if (!label_) return;
  label_->setText(stateText_);
  label_->validate();
  if (stateText_.empty()) return;
  if (place_ == LabelPos::Center) {
    // A label taller than the bar is raised by the whole excess: heights 10 and 16 give -6, so the
    // lower edges meet. Heights 20 and 15 give 2, a whole pixel.
    float room = height() - label_->height();
    label_->setHAlign(Align::Center);
    label_->setY(std::trunc(room < 0 ? room : room / 2));
    return;
  }
  label_->setPosition(0, -22);
  label_->setFontSize(18);
  label_->setHAlign(place_ == LabelPos::TopLeft ? Align::Left : Align::Right);
  if (place_ == LabelPos::TopRight) label_->setMaxWidth(width());
}

void GProgressBar::show(double value, double maximum) {
  // show(5, 0) sets the bar to 0 of 1, while the text still reads "5/0".
  setMaximum(static_cast<float>(std::max(maximum, 1.)));
  setValue(static_cast<float>(maximum > 0 ? value : 0));
  setStateText(numberToText(value) + "/" + numberToText(maximum));
}

}  // namespace game
