#include "game/component/embed_web_page.h"

#include "framework/logger/log.h"
#include "game/base/application_manager.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

const ViewClass<EmbedWebPage> embedWebPage{"EmbedWebPage"};

// Queries and fragments carry the secrets of logins and payments.
std::string_view withoutSecrets(std::string_view url) { return url.substr(0, url.find_first_of("?#")); }

}  // namespace

EmbedWebPage::EmbedWebPage()
    : DialogFlat(ApplicationManager::appFileName, StageManager::stageLayoutWidth,
                 StageManager::stageLayoutHeight),
      fullWidth_(static_cast<float>(StageManager::fullScreenWidth)),
      fullHeight_(static_cast<float>(StageManager::fullScreenHeight)) {}

void EmbedWebPage::onOpen() {
  DialogFlat::onOpen();
  if (!page_) page_ = make<WebView>();
  // A page that is not part of the stage cannot close the window: the player must be able to.
  bool hasClose = data()["showCloseBtn"].toBool() || !page_->isEmbedded();
  auto scale = static_cast<float>(StageManager::scaleFactor);
  setIsShowOfClose(hasClose);
  page_->viewPort = hasClose ? Rect{15 * scale, 55 * scale, fullWidth_ - 30 * scale, fullHeight_ - 70 * scale}
                             : Rect{0, 0, fullWidth_, fullHeight_};
  page_->locationChanged.clear();
  page_->locationChanged.add(this, [onLocationChange = data()["onLocationChange"]](const Text& url) {
    onLocationChange.call({url});
  });
  Text url = data()["url"].toText();
  Log::log(this, "openURL:", withoutSecrets(url));
  page_->loadURL(url);
}

void EmbedWebPage::onClose() {
  DialogFlat::onClose();
  page_ = nullptr;
  Value(data()["onClose"]).call();  // a copy: it may open the next page
}

}  // namespace game
