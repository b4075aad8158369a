/*
 * Keeps a row or column of tab buttons in step with a list of titles, with one of them selected. A
 * tap goes through setSelectedIndex(), which updates the buttons and the pages, and then reports
 * through chosen(). Calling setSelectedIndex() directly reports nothing.
 */
#include "game/component/tabs.h"

namespace game {

Tabs::Tabs(Parts* view, Point tabSize, const TabsLook& look)
    : Group(view, look.column ? Flow::Down : Flow::Across, {.gap = look.gap}),
      tabSize_(tabSize),
      isColumn_(look.column) {
  isHarmless = true;
}

void Tabs::addTab() {
  Group* box = addGroup({0, 0, tabSize_.x, tabSize_.y});
  GButton* button = box->put({}, make<GButton>());
  StyleWather::styleButton(button, StyleManager::resource, isColumn_ ? "sideTab" : "pageTab",
                           {.size = tabSize_, .grid = Rect{14, 14, 72, 20}});
  button->labelMargin = 10;
  TextFormat letters = *StyleManager::getTextStyle(Looks::BODY);
  StyleWather::styleTextRender(button->editLabelProperties(Look::Default), letters);
  letters.color = Ink::TITLE;
  StyleWather::styleTextRender(button->editLabelProperties(Look::Selected), letters);
  // count() is read before the push_back below, so it is the index of the new tab.
  button->addEventListener(TRIGGERED, this, [this, index = count()] {
    if (index == selected_) return;
    setSelectedIndex(index);
    chosen(index);
  });
  tabs_.push_back({button, box->addRedPoint({tabSize_.x - 22, 0}), box});
}

void Tabs::setTitles(const List<Text>& titles) {
  while (tabs_.size() < titles.size()) addTab();
  // Tabs go from the end only, so the indexes held by the remaining listeners stay right.
  for (; tabs_.size() > titles.size(); tabs_.pop_back()) tabs_.back().box->removeFromParent(true);
  for (std::size_t i = 0; i < titles.size(); ++i) tabs_[i].button->setLabel(titles[i]);
  // The selection survives if its tab does: with 3 selected and two titles left, it falls back to
  // 0, without a call of chosen().
  setSelectedIndex(selected_ < count() ? selected_ : 0);
}

GButton* Tabs::tab(int index) const { return index >= 0 && index < count() ? tabs_[index].button : nullptr; }

void Tabs::setRedPoint(int index, bool shown) {
  // tab() is null outside the range, which makes any index acceptable here.
  if (tab(index)) tabs_[index].redPoint->setVisible(shown);
}

void Tabs::setSelectedIndex(int index) {
  selected_ = index;
  for (int i = 0; i < count(); ++i) tab(i)->setSelected(i == index);
  for (const auto& [owner, page] : pages_)
    if (page) page->setVisible(owner == index);
}

}  // namespace game
