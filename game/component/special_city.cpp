/*
 * Shows a panel about one city that stays hidden until setCityData supplies a name, and whose
 * button first calls onLeave_ and then dispatches VISIT with the stored id.
 */
#include "game/component/special_city.h"

#include "framework/core/responder/n_responder.h"
#include "game/constant/color_util.h"

namespace game {

constexpr float WIDTH = 320;

SpecialCity::SpecialCity(std::function<void()> onLeave) : onLeave_(std::move(onLeave)) {
  addImage({0, 0, WIDTH, 176}, "windowBox2", {.grid = Rect{10, 10, 40, 40}});
  title_ = addLabel({14, 12, WIDTH - 28}, {}, {.style = StyleManager::STYLE_BLACK_20, .html = true});
  description_ = addLabel({14, 62, WIDTH - 28}, {}, {.style = Looks::SMALL, .size = 18, .html = true});
  holder_ = addLabel({14, 128, 130}, {}, {.style = StyleManager::STYLE_BLACK_20});
  go_ = addButton({WIDTH - 170, 114}, {}, &SpecialCity::leave, {.style = Looks::SECOND_BUTTON});
  setVisible(false);
}

void SpecialCity::setCityData(const Text& title, i32 cityId, const Text& cityName, const Text& cityDesc) {
  cityId_ = cityId;
  setVisible(!cityName.empty());  // the server may not name one
  title_->setText(title);
  description_->setText(cityDesc);
  go_->setLabel(cityName);
  // Without a positive id, a named city keeps its texts but loses the button, so no visit to it
  // can be requested from here.
  go_->setVisible(cityId > 0);
}

// Changes holder_ alone, so it can be called before or after setCityData.
void SpecialCity::setOccupy(bool occupied) {
  holder_->setText(occupied ? tr("SpecialCity.ours") : tr("SpecialCity.lost"));
  holder_->setColor(occupied ? Ink::GOOD : Ink::WARNING);
}

void SpecialCity::leave() {
  if (auto call = onLeave_) call();
  NResponder::dispatch(VISIT, cityId_);
}

}  // namespace game
