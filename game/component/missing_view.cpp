/*
 * Creates views by the name of their class and falls back to a plain placeholder when no class has
 * registered under it. makeView asks the registry first, and only on failure records the name as
 * pending and picks the frame that suits the kind of view. The placeholders fill themselves in
 * initialize with a title or class name and a fixed line of text, so that navigation keeps working
 * around them.
 */
#include "game/component/missing_view.h"

#include "framework/core/responder/n_responder.h"
#include "game/base/pending.h"
#include "game/component/dialog_flat.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/tab_window.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

// Words for developers: no player sees them once everything is there.
const Text NOT_YET = "Not there yet";
constexpr LabelLook LINE{.style = StyleManager::STYLE_BLACK_30, .align = Align::Center};

// Falls back to the class name, so that a view without a title can still be told apart.
Text titleOf(const Window& view, const Text& className) {
  Text title = windowTitle(view.windowID);
  return title.empty() ? className : title;
}

class MissingWindow final : public DialogFlat {
 public:
  explicit MissingWindow(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    setTitle(titleOf(*this, className_));
    addLabel({0, 180, static_cast<float>(m_width)}, NOT_YET, LINE);
  }

 private:
  Text className_;
};

class MissingPanel final : public TabWindow {
 public:
  explicit MissingPanel(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    addLabel({0, 200, 940}, titleOf(*this, className_), LINE);
    addLabel({0, 250, 940}, NOT_YET, LINE);
  }

 private:
  Text className_;
};

class MissingScreen final : public Screen {
 public:
  explicit MissingScreen(Text className) : className_(std::move(className)) {}

 protected:
  void initialize() override {
    content_ = addGroup({});
    // Reaches from -640 to 1920 and from -360 to 1080, half a screen beyond a 1280 by 720 area on
    // each side, so that other proportions show no bare edge.
    content_->add<Quad>(2560, 1440, 0x1B1512)->setPosition(-640, -360);
    content_->addLabel({0, 260, 1280}, className_, LINE);
    content_->addLabel({0, 310, 1280}, NOT_YET, LINE);
    // The button leads to this very screen, which therefore goes without one.
    if (screenID() == ScreenType::GAMEWORLD_SCREEN) return;
    content_->addButton({557, 398}, Text("Back"),
                        [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); });
  }
  void onOpen() override {
    // The boot view waits for the login screen.
    if (screenID() == ScreenType::QUICK_LOGIN_SCREEN)
      NResponder::dispatch(ApplicationCMD::LOADING_STATE, 2, Text(), std::function<void()>());
  }
  void onResize() override {
    // The group exists only after initialize, and a resize before that has nothing to fit.
    if (content_) resizeContainer(content_);
  }

 private:
  Text className_;
  Group* content_ = nullptr;
};

}  // namespace

Ref<Window> makeView(std::string_view className, ViewKind kind) {
  if (auto view = ViewClassEntry::create(className)) return view;
  Text name(className);
  pending(name);
  switch (kind) {
    case ViewKind::Panel: return make<MissingPanel>(name);
    case ViewKind::Screen: return make<MissingScreen>(name);
    // Stands for ViewKind::Window and also gives the function a result for any other value.
    default: return make<MissingWindow>(name);
  }
}

}  // namespace game
