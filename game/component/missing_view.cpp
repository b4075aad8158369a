#include "game/component/missing_view.h"

#include "framework/core/responder/n_responder.h"
#include "game/common/managers/locale_manager.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/style_manager.h"
#include "game/common/pending.h"
#include "game/component/dialog_flat.h"
#include "game/component/g_button.h"
#include "game/component/g_label.h"
#include "game/component/tab_window.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

constexpr const char* NOT_YET = "尚未开放";

Text titleOf(const Window& view, const Text& className) {
  const Text& title = LocaleManager::getString("TabWindow.title" + std::to_string(view.windowID) + ".@text");
  return title.empty() ? className : title;
}

GLabel* addLine(Container* parent, Text text, float width, float y) {
  auto* label = parent->add<GLabel>("black-30");
  label->setText(std::move(text));
  label->validate();
  label->setPosition((width - label->width()) / 2, y);
  return label;
}

class MissingWindow final : public DialogFlat {
 public:
  explicit MissingWindow(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    DialogFlat::initialize();
    setTitle(titleOf(*this, className_));
    addLine(this, NOT_YET, static_cast<float>(m_width), 180);
  }

 private:
  Text className_;
};

class MissingPanel final : public TabWindow {
 public:
  explicit MissingPanel(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    TabWindow::initialize();
    addLine(_tabContainer, titleOf(*this, className_), 940, 200);
    addLine(_tabContainer, NOT_YET, 940, 250);
  }

 private:
  Text className_;
};

class MissingScreen final : public Screen {
 public:
  explicit MissingScreen(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    content_ = add<Container>();
    content_->add<Quad>(1280, 720, 0x1B1512);
    addLine(content_, className_, 1280, 260);
    addLine(content_, NOT_YET, 1280, 310);
    if (screenID() == ScreenType::GAMEWORLD_SCREEN) return;
    auto* back = content_->add<GButton>("返回", "style_button_green");
    back->addEventListener(TRIGGERED, this, [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); });
    back->validate();
    back->setPosition((1280 - back->width()) / 2, 400);
  }
  void onOpen() override {
    Screen::onOpen();
    // The boot view waits for the login screen.
    if (screenID() == ScreenType::QUICK_LOGIN_SCREEN)
      NResponder::dispatch(ApplicationCMD::LOADING_STATE, 2, Text(), std::function<void()>());
  }
  void onResize() override {
    Screen::onResize();
    if (content_) resizeContainer(content_);
  }

 private:
  Text className_;
  Container* content_ = nullptr;
};

}  // namespace

Ref<Window> makeView(std::string_view className, ViewKind kind) {
  if (auto view = ViewClassEntry::create(className)) return view;
  Text name(className);
  pending(name);
  switch (kind) {
    case ViewKind::Panel: return make<MissingPanel>(name);
    case ViewKind::Screen: return make<MissingScreen>(name);
    default: return make<MissingWindow>(name);
  }
}

}  // namespace game
