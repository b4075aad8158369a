/*
 * Turns each incoming chat line into a short plain preview and fits it into the label beside the
 * chat button. Responder messages drive the text, the unread mark and the visibility, while
 * touches are checked here to tell a tap from a drag. Hiding affects the text and its touch area,
 * not the button.
 */
#include "game/module/home/faceui/chat_tip.h"

#include "engine/display/touch.h"
#include "framework/util/string_util.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/managers/stage_manager.h"
#include "game/constant/application_cmd.h"
#include "game/module/social/chat/chat_utils.h"
#include "game/module/social/chat/emoticon_chat_window.h"

namespace game {
namespace {

constexpr float WIDTH = 414, HEIGHT = 114, LETTERS = 32, SMALL_LETTERS = 26;
constexpr int MOST_CHARACTERS = 72, FEWER = 4;

// The text of a line without tags.
Text previewOf(const ChatLine& line) {
  // Copies the stretches between tags: "a<b>c</b>" gives "ac".
  Text bare;
  for (std::size_t at = 0; at < line.content.size();) {
    std::size_t open = std::min(line.content.find('<', at), line.content.size());
    bare.append(line.content, at, open - at);
    std::size_t close = line.content.find('>', open);
    // A '<' that is not closed counts as text, so "1 < 2" stays whole. The loop also ends here
    // after the last tag, with nothing or plain text left.
    if (close == Text::npos) {
      bare.append(line.content, open);
      break;
    }
    at = close + 1;
  }
  return StringUtil::replace(bare, "\uFFFD", "");
}

}  // namespace

ChatTip::ChatTip() {
  // The sizes below are before scaling: 414 by 114 appears as 276 by 76.
  setScale(0.6667f);
  GImage* button = addImage({}, "chatBtnNew");
  touchArea_ = put({button->width(), 0}, make<Quad>(WIDTH, HEIGHT, 0, 0.f));
  msgText = addLabel({button->width(), 8, WIDTH - 25, HEIGHT - 8}, {}, {.size = LETTERS, .html = true});
  msgText->setTouchable(false);
  ChatUtils::indentWrapped(msgText);
  auto* unread = addImage({60, 22, 28, 28}, "red", {.hidden = true, .touchable = false});
  viewPort = Rect{0, 0, button->width() + WIDTH, HEIGHT};
  addEventListener(TOUCH, this, &ChatTip::onTouch);

  NResponder::add(ApplicationCMD::CHAT_RED, unread, [unread](i32, bool isOn) { unread->setVisible(isOn); });
  NResponder::add(ApplicationCMD::GC_CHAT_MSG, this, &ChatTip::showLine);
  NResponder::add(ApplicationCMD::UI_MAINMENU_STATE, this, &ChatTip::show);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] { msgText->setText({}); });
  NResponder::add(ApplicationCMD::ON_GAME_DEACTIVATE, this, [this] { _athome = true; });
  for (const auto& isBack : {ApplicationCMD::ON_GAME_ACTIVATE, ApplicationCMD::ON_GAME_SUSPEND})
    NResponder::add(isBack, this, [this] { _athome = false; });
  EmoticonChatWindow::instance().initialize();
}

void ChatTip::setVisible(bool visible) {
  const bool isShown = visible && UIFaceManager::chatAvailable() && UIFaceManager::chatOpening;
  msgText->setVisible(isShown);
  touchArea_->setVisible(isShown);
  // The argument is left out on purpose of this call: the screen alone decides about the button.
  Container::setVisible(UIFaceManager::showFaceByScreen());
}

void ChatTip::showLine(const ChatLine& line) {
  ChatLine preview = line;
  preview.titlestr.clear();
  const Text said = previewOf(line);
  const auto fits = [&](int characters, float size, int rows) {
    // Measuring writes to the label itself, so the attempt that fits is already on display.
    preview.content = ChatUtils::cut(said, characters);
    msgText->setText(ChatUtils::formatMessage(preview).value_or(Text{}));
    msgText->setFontSize(size);
    // Less than one extra row: below 64 for one large row, below 78 for two small ones.
    return msgText->Aheight() < (rows + 1) * size;
  };
  // There is space for one row of large or two rows of small letters. Longer text is cut.
  if (fits(MOST_CHARACTERS, LETTERS, 1)) return;
  // Tries 72, 68 and so on down to 4 characters; if none fits, the last attempt stays.
  for (int characters = MOST_CHARACTERS; characters > 0; characters -= FEWER)
    if (fits(characters, SMALL_LETTERS, 2)) return;
}

void ChatTip::onTouch(TouchEvent& event) {
  constexpr float TAP = 20;
  if (const Touch* touch = event.getTouch(this, TouchPhase::Began))
    mouseDown_ = StageManager::gpuRoot->globalToLocal(touch->global());
  const Touch* touch = event.getTouch(this, TouchPhase::Ended);
  if (!touch) return;
  const Point at = StageManager::gpuRoot->globalToLocal(touch->global());
  // A finger that moved 20 or more between press and release was dragging.
  if (std::hypot(at.x - mouseDown_.x, at.y - mouseDown_.y) >= TAP) return;
  hide();
  if (!_athome) NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, true);
}

}  // namespace game
