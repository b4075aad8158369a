/*
 * Shows the chat settings in the middle of the stage: two check boxes, and two buttons that lead
 * on to private talks and to the blacklist. Each box writes its setting as soon as it changes, so
 * nothing has to be confirmed. The widgets are made in the constructor; show() then adds the
 * dialog to a container, lays it out and centres it.
 */
#include "game/module/social/chat/chat_setting_dialog.h"

#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/resize_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {

ChatSettingDialog::ChatSettingDialog(std::function<void()> closeFunction)
    : closeFunction_(std::move(closeFunction)) {
  initialize();
  ResizeManager::addResizeListener(this, &ChatSettingDialog::place);
}

void ChatSettingDialog::initialize() {
  constexpr float WIDTH = 575, HEIGHT = 300;
  addImage({0, 0, WIDTH, HEIGHT}, "windowBox3", {.grid = Rect{30, 30, 10, 10}});
  addImage({(WIDTH - 400) / 2, 8}, "top_bg3");
  title_ = addLabel({0, 12, WIDTH}, {},
                    {.style = StyleManager::STYLE_BLACK_30, .color = Ink::VALUE, .align = Align::Center});
  leadsOut(addPictureButton({WIDTH - 54, 8}, "button_flat_close", CLOSES))
      ->DisplayObject::setName("chat_settings_close");

  auto* system = addCheck({90, 96}, "chat.systemmsg", nullptr, player().isChatShowSys);
  system->addEventListener(CHANGE, this,
                           [system] { player().set(player().isChatShowSys, system->isSelected()); });
  bubbles_ = addCheck({320, 96}, "chat.setshowBubble", nullptr, login().showChatBubble);
  // ChatBubble::add() reads this for every line, so switching it off stops new lines, while those
  // already waiting still appear.
  bubbles_->addEventListener(CHANGE, this, [this] { login().showChatBubble = bubbles_->isSelected(); });

  addButton({90, 200}, "chat.privateobj", [this] {
    closeDialog();
    NResponder::dispatch(ApplicationCMD::CHAT_PRIVATE);
  });
  addButton({330, 200}, "Chat.blackList", [this] {
    closeDialog();
    WindowManager::showWindow(WindowType::WINDOW_CHATBLACKLIST);
    // Sends false as the blacklist opens; that window sends true when it closes.
    NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, false, false);
  });
}

void ChatSettingDialog::show(Container* container) {
  container->addChild(this);
  onOpen();
}

void ChatSettingDialog::onOpen() {
  title(tr("chat.setting"));
  // The children are laid out before place(), which needs the final width and height.
  Control::validateChildren(*this);
  place();
}

void ChatSettingDialog::place() {
  // On a stage 1135 wide, a dialog of 575 stands at x = 280.
  setPosition((StageManager::width() - width()) / 2, (StageManager::height() - height()) / 2);
}

// The dialog has already left its container when the callback runs. An empty callback is allowed.
void ChatSettingDialog::onClose() {
  Ref<ChatSettingDialog> self(this);  // the callback may forget it
  removeFromParent();
  if (closeFunction_) closeFunction_();
}

void ChatSettingDialog::popSelected(bool selected) { bubbles_->setSelected(selected); }
void ChatSettingDialog::title(const Text& title) { title_->setText(title); }

}  // namespace game
