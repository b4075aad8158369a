/*
 * Shows a box with help texts beside a button and fetches the texts when it is opened. Opening
 * displays the titles at once and then requests the lines topic by topic; a reply stores its lines
 * and redraws the box if it is still open. One flag pairs opening with closing, so the stage
 * listener and the callback are handled once per opening, whichever way the box gets closed.
 */
#include "game/component/help_button.h"

#include "engine/controls/scroll_text.h"
#include "engine/display/stage.h"
#include "game/component/leaving.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/constant/color_util.h"

namespace game {

HelpBox::HelpBox()
    : background_(addImage({0, 0, WIDTH, HEIGHT}, "tip_bg", {.grid = Rect{13, 13, 74, 74}})),
      title_(addLabel({15, 12, WIDTH - 30}, {},
                      {.style = StyleManager::STYLE_BLACK_24,
                       .color = ColorUtil::LABEL_TITLE,
                       .align = Align::Center,
                       .shrinks = true})),
      text_(add<ScrollText>()) {
  text_->setPosition(18, 50);
  text_->setSize(WIDTH - 24, HEIGHT - 66);
  text_->setVerticalScrollPolicy(ScrollPolicy::Off);  // switched on if the text is too long
  TextFormat format = *StyleManager::getTextStyle(StyleManager::STYLE_BLACK_20);
  format.rightMargin = 12;  // space for the scroll bar
  StyleWather::styleLabel(text_->label(), format);
  text_->label()->editTextRendererProperties().isHTML = true;
}

// Needs at least one topic, because the first one is read without a check.
void HelpBox::showDesc(const List<HelpTopic>& topics) {
  title_->setText(topics.front().title);
  List<Text> lines;
  for (const HelpTopic& topic : topics) {
    // The first title already stands in the heading. A later one goes into the text, and its own
    // break together with the one from the join leaves an empty line above it.
    if (&topic != &topics.front())
      lines.push_back("<br>" + ColorUtil::addHtmlColor(ColorUtil::LABEL_TITLE_STRING, topic.title));
    lines.insert(lines.end(), topic.lines.begin(), topic.lines.end());
  }
  text_->setText(StringUtil::join(lines, "<br>"));
  // The width must be set before the height is read below, because it decides where the lines
  // wrap.
  text_->label()->setMaxWidth(text_->width());
  // The 66 taken off here for heading and margins is added again for the background: a text height
  // of 100 gives a frame of 166. The minimum of 24 keeps a frame of 90 while no lines have
  // arrived.
  float height = std::max(wholeLines(*text_->label(), HEIGHT - 66), 24.f);
  text_->setVerticalScrollPolicy(height < text_->label()->height() ? ScrollPolicy::On : ScrollPolicy::Off);
  text_->setHeight(height);
  text_->scrollToPosition(0, 0);
  background_->setHeight(height + 66);
}

HelpButton::HelpButton(List<HelpTopic> topics, Align halign, std::function<void(bool)> showfunc,
                       TextureResource* customButtonResource, const Text& customButtonName)
    : topics_(std::move(topics)),
      opensRight_(halign == Align::Left),
      showfunc_(std::move(showfunc)),
      helpBox_(add<HelpBox>()) {
  helpBox_->setVisible(false);
  // A custom picture needs both a resource and a name; if one is missing, the standard button is
  // used.
  bool isCustom = customButtonResource && !customButtonName.empty();
  const Text picture = isCustom ? customButtonName : "btn_help";
  button_ = (isCustom ? customButtonResource : StyleManager::resource)
                ->createButton(picture, this, &HelpButton::showHelp);
  // A name for scripts that is not entered in the registry of UI elements.
  button_->DisplayObject::setName(picture);
  addChild(button_);
  canBeLeft(helpBox_, [this] { close(); });
}

void HelpButton::setBtnStyle(const TextureResource* resource, const Text& textureName, float width,
                             float height) {
  StyleWather::styleButton(button_, resource, textureName, {.size = {width, height}});
  button_->setPosition(0, 0);
}

void HelpButton::showHelp() { helpBox_->visible() ? close() : open(); }

void HelpButton::open() {
  close();  // the view may have hidden the box itself
  // Moves the button to the front so that the box covers its neighbours. In a row or column this would change
  // the layout.
  if (auto* group = dynamic_cast<Group*>(parent()); parent() && !(group && group->isFlowing()))
    parent()->setChildIndex(this, ON_TOP);
  isOpen_ = true;
  helpBox_->setVisible(true);
  showTopics();
  if ((stage_ = stage())) stage_->addEventListener(TOUCH, this, &HelpButton::onStageTouch);
  hideOthers(true);
  if (auto call = showfunc_) call(true);
  // The callback above or a reply may close the box, and then the remaining topics are not
  // requested.
  for (std::size_t topic = 0; topic < topics_.size() && isOpen_; ++topic)
    HelpManager::callHelpMessage(topics_[topic].id, this, [=, this](const List<Markup>& lines) {
      // The index is captured by value and stays valid because the list of topics keeps its
      // length. A reply after closing is still stored, so the next opening shows these lines at
      // once.
      topics_[topic].lines = lines;
      if (isOpen_) showTopics();
    });
}

void HelpButton::close() {
  helpBox_->setVisible(false);
  // The flag is cleared before the steps below, so a nested or repeated call ends here and
  // showfunc is not told twice.
  if (!std::exchange(isOpen_, false)) return;
  // Uses the stage remembered at opening, because the button may already have left it.
  if (stage_) stage_->removeEventListener(TOUCH, this, &HelpButton::onStageTouch);
  hideOthers(false);
  // The local copy keeps the function object alive during the call, even if the call destroys this
  // button.
  if (auto call = showfunc_) call(false);
}

// Runs again after each reply, because new lines change the height of the box and with it the
// place it needs. To the left the box begins at -330 - 10 = -340, which leaves 10 up to the
// button.
void HelpButton::showTopics() {
  helpBox_->showDesc(topics_);
  helpBox_->setPosition(opensRight_ ? button_->width() + 10 : -HelpBox::WIDTH - 10, 0);
  StageManager::keepInside(helpBox_);
}

void HelpButton::onStageTouch(TouchEvent& event) {
  // A touch on the button counts as inside. Closing here as well could let showHelp find the box
  // closed and open it again with the same tap.
  for (const Touch& touch : event.touches)
    if (touch.phase == TouchPhase::Ended && !(touch.target && touch.target->isInside(this))) return close();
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
  // The objects are held weakly, so one that was destroyed in the meantime is skipped.
  for (const auto& [object, visible] : wasVisible_)
    if (object) object->setVisible(visible);
  wasVisible_.clear();
}

}  // namespace game
