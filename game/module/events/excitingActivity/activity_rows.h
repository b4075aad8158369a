/*
 * Draws one list row for an activity: its name, a short coloured mark and a red point. The record
 * type T is a parameter, so different messages can share the row as long as T has name, markId and
 * extraInfo.
 */
#pragma once
#include "game/component/kit.h"

namespace game {

// A running activity in a list.
template <class T>
struct OpenServerEventRender final : RowOf<T> {
  static constexpr float WIDTH = 309, HEIGHT = 68;
  OpenServerEventRender() { this->addFrame(WIDTH, HEIGHT); }
  GLabel* name =
      this->addLabel({20, 19, 198, 30}, {}, {.style = Looks::NAME, .color = Ink::BRIGHT, .shrinks = true});
  GLabel* mark =
      this->addLabel({222, 21, 60, 26}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  GImage* redPoint = this->addRedPoint({WIDTH - 24, 3});

  void fill(const T& activity) override {
    // Provisional: what each mark says.
    static constexpr struct {
      Words says;
      u32 color;
    } MARKS[] = {{{}, Ink::BODY}, {"NewActivity.isNew", Ink::GOOD}, {"NewActivity.isHot", Ink::WARNING}};
    // Only 1 and 2 select a mark. Other values, such as -1 or 3, use the blank entry 0 and cannot
    // index past the table.
    const auto& look = MARKS[activity.markId > 0 && activity.markId < 3 ? activity.markId : 0];
    name->setText(activity.name);
    mark->setText(tr(look.says));
    mark->setColor(look.color);
    redPoint->setVisible(activity.extraInfo["redPoint"].toBool());
  }
};

}  // namespace game
