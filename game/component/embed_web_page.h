#pragma once
#include "engine/media/other_programs.h"
#include "game/component/dialog_flat.h"
#include "game/constant/window_type.h"

namespace game {

struct WebPage {
  Text url;
  bool showCloseBtn = false;
  std::function<void()> onClose;
  std::function<void(const Text&)> onLocationChange;  // called with each new address of the page
};
inline constexpr Opening<WebPage> WEB_PAGE{WindowType::WINDOW_WEB_PAGE};

// Displays a web page, for example the terms of service or a store's login or payment page.
class EmbedWebPage final : public DialogFlat {
 public:
  EmbedWebPage();

 protected:
  void initialize() override;
  void onResize() override;
  void onClose() override;

 private:
  void load(const WebPage& page);
  void fillStage();
  std::function<void()> onClose_;
  Ref<WebView> page_;
  bool hasClose_ = true;
  Text url_;
  Group* outside_ = nullptr;  // shown instead of a page that opens in an external browser
  GLabel *says_ = nullptr, *address_ = nullptr;
};

}  // namespace game
