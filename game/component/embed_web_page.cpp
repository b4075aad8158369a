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
    : DialogFlat({.title = ApplicationManager::appFileName,
                  .width = StageManager::stageLayoutWidth,
                  .height = StageManager::stageLayoutHeight}),
      fullWidth_(static_cast<float>(StageManager::fullScreenWidth)),
      fullHeight_(static_cast<float>(StageManager::fullScreenHeight)) {}

void EmbedWebPage::initialize() { takes(WEB_PAGE, &EmbedWebPage::load); }

void EmbedWebPage::load(const WebPage& page) {
  onClose_ = page.onClose;
  if (!page_) page_ = make<WebView>();
  // A page that is not part of the stage cannot close the window: the player must be able to.
  bool hasClose = page.showCloseBtn || !page_->isEmbedded();
  auto scale = static_cast<float>(StageManager::scaleFactor);
  setIsShowOfClose(hasClose);
  page_->viewPort = hasClose ? Rect{15 * scale, 55 * scale, fullWidth_ - 30 * scale, fullHeight_ - 70 * scale}
                             : Rect{0, 0, fullWidth_, fullHeight_};
  page_->locationChanged.clear();
  if (page.onLocationChange) page_->locationChanged.add(this, page.onLocationChange);
  Log::log(this, "openURL:", withoutSecrets(page.url));
  page_->loadURL(page.url);
}

void EmbedWebPage::onClose() {
  page_ = nullptr;
  if (auto call = std::exchange(onClose_, {})) call();  // it may open the next page
}

}  // namespace game
