#pragma once
#include "engine/media/device.h"
#include "game/component/dialog_flat.h"
#include "game/constant/window_type.h"

namespace game {

struct WebPage {
  Text url;
  bool showCloseBtn = false;
  std::function<void()> onClose;
  std::function<void(const Text&)> onLocationChange;  // hears every address that the page goes to
};
inline constexpr Opening<WebPage> WEB_PAGE{WindowType::WINDOW_WEB_PAGE};

// Shows a web page: the terms, the login or payment of a channel.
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
  Group* outside_ = nullptr;  // stands in for a page that is not part of the stage
  GLabel *says_ = nullptr, *address_ = nullptr;
};

}  // namespace game
