#pragma once
#include "engine/media/device.h"
#include "game/component/dialog_flat.h"

namespace game {

// Shows a web page: the terms, the login or payment of a channel. Its data: "url", "showCloseBtn", and the
// functions "onClose" and "onLocationChange", which hears every address that the page goes to.
class EmbedWebPage final : public DialogFlat {
 public:
  EmbedWebPage();

 protected:
  void onOpen() override;
  void onClose() override;

 private:
  Ref<WebView> page_;
  float fullWidth_, fullHeight_;
};

}  // namespace game
