/*
 * Builds the frame that the two assistant windows fill: advice on the left, sections and an end
 * date on the right, and the row of cities to attack. The derived window calls the add methods
 * while it sets itself up and the show methods when its panel arrives. That order matters, because
 * showEndDate() writes to the label that addEndDate() made.
 */
#include "game/module/social/autoAssist/assistant_dialog.h"

#include "game/base/server_date.h"

namespace game {
namespace {

// CITIES_WIDTH comes to 630 - 30 = 600, so four plates of 140 take 560 of it before any gap.
constexpr float CITY_WIDTH = 140, CITY_HEIGHT = 48, CITIES_WIDTH = AssistantDialog::WIDTH - 30;

struct CityPlate final : RowOf<AutoAttackCityData> {
  CityPlate() { setSize(CITY_WIDTH, CITY_HEIGHT); }
  void fill(const AutoAttackCityData& city) override { name->setText(city.cityName); }
  GImage* card = addPanel({2, 0, CITY_WIDTH - 4, CITY_HEIGHT}, Panel::Card);
  GImage* flag = addImage({8, 6, 36, 36}, "assist_flag");
  GLabel* name = addLabel({44, 0, CITY_WIDTH - 52, CITY_HEIGHT}, {},
                          {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
};

}  // namespace

AutoAssistCities::AutoAssistCities(Parts* view)
    : Group(view),
      list_(addList<CityPlate>({0, 0, CITIES_WIDTH, CITY_HEIGHT},
                               {.kind = ListLayout::Kind::Horizontal, .selectable = false})),
      none_(addLabel({0, 0, CITIES_WIDTH, CITY_HEIGHT}, "autoAssist.noCities",
                     {.style = Looks::HINT, .align = Align::Center})) {
  list_->editItemLayout().horizontalAlign = Align::Center;
}

// An empty list leaves the hint in the place of the plates, and haveCity() then turns false, which
// keeps the settings window from going on to the choice of heroes.
void AutoAssistCities::show(const List<AutoAttackCityData>& cities) {
  haveCity_ = !cities.empty();
  list_->setItems(cities);
  none_->setVisible(!haveCity_);
}

// Both windows pass through here, so they name the same textureID although their own window types
// differ.
AssistantDialog::AssistantDialog(Words title)
    : DialogFlat({.title = title,
                  .width = 1075,
                  .height = 638,
                  .textures = "autoAssist",
                  .textureID = WindowType::WINDOW_AUTOASSIST_BUY,
                  .releasesTextures = true}) {}

void AssistantDialog::addAdvice(Words advice) {
  addImage({24, 64, 380, 340}, "assistant");
  addPanel({24, 410, 380, 204});
  addHeading({34, 418, 360}, "autoAssist.tips");
  addText({40, 456, 348, 150}, advice, {.style = Looks::SMALL, .html = true});
}

void AssistantDialog::addSection(float y, float height, Words heading) {
  addPanel({LEFT, y, WIDTH, height}, Panel::Raised);
  addHeading({LEFT + 20, y + 10, WIDTH - 40}, heading);
}

void AssistantDialog::addEndDate(float y) {
  endDate_ = addLabel({LEFT, y, WIDTH}, {}, {.style = Looks::GOOD, .align = Align::Center, .hidden = true});
}

// The month counts from 0, so 0 is written as 1. For an end time of 0 the text is still set, but
// the label stays hidden.
void AssistantDialog::showEndDate(Long endTime) {
  const Clock::Date date = serverDate(static_cast<i64>(endTime.value));
  endDate_->setText(tr("autoAssist.timeTip", date.year, date.month + 1, date.day));
  endDate_->setVisible(endTime.value != 0);
}

}  // namespace game
