/*
 * Styles a tab button and adjusts its label to language, title length and selection. The
 * constructor sets the basic look, and each refresh of the label styles then replaces the text
 * format with one for the current state. The red point is a separate image, created when it is
 * first needed.
 */
#include "game/component/g_tab_bar_flat_button.h"

#include "engine/core/utf8.h"
#include "engine/text/text_renderer.h"
#include "game/base/game_config.h"
#include "game/component/managers/style_manager.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

constexpr float TEXT_BEGINS = 98;  // the left part of the column is only visible on stages wider than 16:9

float languageSize() {
  const Text& language = GameConfig::language;
  if (language == "zh_CN" || language == "en_US" || language == "vi_VN") return 24;
  return language == "ko_KR" ? 26 : 30;
}

}  // namespace

GTabBarFlatButton::GTabBarFlatButton() {
  StyleWather::styleButton(this, StyleManager::resource, "tabHD");
  scaleMode = false;
  labelMargin = 10;
  TextFormat format = StyleManager::getButtonTextformat();
  format.size = languageSize();
  format.color = 0xC39750;
  StyleWather::styleTextRender(editLabelProperties(Look::Default), format);
  ButtonLayout& layout = editContentLayout();
  layout.labelOffsetY = -4;
  layout.paddingLeft = TEXT_BEGINS;
}

// Short Chinese titles have larger letters.
float GTabBarFlatButton::textSize() const {
  // In Chinese the base is 24: a title of two characters gets 30, one of three 27, and longer ones
  // stay at 24.
  float size = languageSize();
  if (GameConfig::language != "zh_CN") return size;
  int length = countedLength(label(), false);
  return length < 3 ? size + 6 : length < 4 ? size + 3 : size;
}

void GTabBarFlatButton::refreshLabelStyles() {
  // The base class goes first, so that the format set below has the last word on size and colour.
  GButton::refreshLabelStyles();
  TextRenderer* renderer = labelRenderer();
  if (!renderer) return;
  TextFormat format = StyleManager::getButtonTextformat();
  format.size = textSize();
  format.color = isSelected() ? ColorUtil::TITLE_YELLOW : ColorUtil::TITLE_UNSELECTED;
  renderer->setFormat(format);
}

void GTabBarFlatButton::setRedPoint(bool show) {
  // Once created, the image is only shown or hidden. Hiding before that creates nothing, and if no
  // image could be made, the next call with true tries again.
  if (redPoint_) return redPoint_->setVisible(show);
  if (!show) return;
  redPoint_ = StyleManager::createImage("red");
  if (!redPoint_) return;
  redPoint_->setPosition(width() - 20, 8);
  addChild(redPoint_);
}

}  // namespace game
