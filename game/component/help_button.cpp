#include "game/component/help_button.h"

#include "engine/controls/scroll_text.h"
#include "engine/display/stage.h"
#include "game/common/managers/help_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/constant/color_util.h"

namespace game {

HelpBox::HelpBox()
    : background_(addImage({0, 0, WIDTH, HEIGHT}, "tip_bg", {.grid = Rect{13, 13, 74, 74}})),
      title_(addLabel(
          {15, 12, WIDTH - 30}, {},
          {.style = StyleManager::STYLE_BLACK_24, .color = ColorUtil::LABEL_TITLE, .align = Align::Center})),
      text_(add<ScrollText>()) {
  text_->setPosition(18, 50);
  text_->setSize(WIDTH - 36, HEIGHT - 66);
  StyleWather::styleLabel(text_->label(), *StyleManager::getTextStyle(StyleManager::STYLE_BLACK_20));
  text_->label()->editTextRendererProperties().isHTML = true;
}

void HelpBox::showDesc(const List<HelpTopic>& topics) {
  title_->setText(topics.front().title);
  Text all;
  auto write = [&](const Text& line) { all += (all.empty() ? "" : "<br>") + line; };
  for (const HelpTopic& topic : topics) {
    if (&topic != &topics.front())
      write("<br>" + ColorUtil::addHtmlColor(ColorUtil::LABEL_TITLE_STRING, topic.title));
    for (const Text& line : topic.lines) write(line);
  }
  text_->setText(all);
  text_->label()->setMaxWidth(WIDTH - 36);
  text_->label()->validate();
  float height = std::clamp(text_->label()->height(), 24.f, HEIGHT - 66);
  text_->setHeight(height);
  text_->scrollToPosition(0, 0);
  background_->setHeight(height + 66);
}

HelpButton::HelpButton(List<HelpTopic> topics, Align halign, std::function<void(bool)> showfunc,
                       TextureResource* customButtonResource, const Text& customButtonName)
    : topics_(std::move(topics)),
      boxX_(halign == Align::Left ? 0 : -340),
      showfunc_(std::move(showfunc)),
      helpBox_(add<HelpBox>()) {
  helpBox_->setVisible(false);
  bool isCustom = customButtonResource && !customButtonName.empty();
  button_ = (isCustom ? customButtonResource : StyleManager::resource)
                ->createButton(isCustom ? customButtonName : "btn_help", this, &HelpButton::showHelp);
  addChild(button_);
}

void HelpButton::setBtnStyle(const TextureResource* resource, const Text& textureName, float width,
                             float height) {
  StyleWather::styleButton(button_, resource, textureName, {.size = {width, height}});
  button_->setPosition(0, 0);
}

void HelpButton::showHelp() {
  bool opens = !helpBox_->visible();
  helpBox_->setVisible(opens);
  if (stage_) stage_->removeEventListener(TOUCH, this, &HelpButton::onStageTouch);
  stage_ = opens ? stage() : nullptr;
  if (opens) {
    if (parent()) parent()->setChildIndex(this, ON_TOP);  // the box covers its neighbours
    helpBox_->setPosition(boxX_, 0);
    helpBox_->showDesc(topics_);
    if (stage_) stage_->addEventListener(TOUCH, this, &HelpButton::onStageTouch);
    for (std::size_t topic = 0; topic < topics_.size(); ++topic)
      HelpManager::callHelpMessage(topics_[topic].id, this,
                                   [=, this](const List<Text>& lines) { showHelpHandler(topic, lines); });
  }
  if (auto call = showfunc_) call(opens);
  hideOthers(opens);
}

void HelpButton::showHelpHandler(std::size_t topic, const List<Text>& lines) {
  topics_[topic].lines = lines;
  if (!stage_) return;  // closed meanwhile
  helpBox_->showDesc(topics_);
  StageManager::keepInside(helpBox_);
}

void HelpButton::onStageTouch(TouchEvent& event) {
  for (const Touch& touch : event.touches)
    if (touch.phase == TouchPhase::Ended && !(touch.target && touch.target->isInside(this)))
      return showHelp();
}

void HelpButton::onRemovedFromStage() {
  if (helpBox_->visible()) showHelp();
}

void HelpButton::hideOthers(bool hide) {
  if (hide) {
    wasVisible_.clear();
    for (const HelpTopic& topic : topics_)
      for (DisplayObject* object : HelpManager::getHideList(topic.id)) {
        wasVisible_.emplace_back(object, object->visible());
        object->setVisible(false);
      }
    return;
  }
  for (const auto& [object, visible] : wasVisible_)
    if (object) object->setVisible(visible);
  wasVisible_.clear();
}

}  // namespace game
