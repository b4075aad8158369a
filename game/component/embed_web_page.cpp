/*
 * Fills the stage with a dialog around a web view and tells the requester when it closes. A
 * WEB_PAGE request reaches load(), which sets callbacks and close button, lays out the view and
 * then starts loading. If the view is not embedded, a note with the address and a copy button
 * takes its place. onClose() gives up the view before it calls back.
 */
#include "game/component/embed_web_page.h"

#include "engine/app/input.h"
#include "framework/logger/log.h"
#include "game/base/application_manager.h"
#include "game/component/kit.h"

namespace game {
namespace {

const ViewClass<EmbedWebPage> embedWebPage{WindowType::WINDOW_WEB_PAGE, ALONE};

constexpr Point NOTE{760, 260};

// Removes query and fragment, which may contain login or payment secrets, before logging.
std::string_view withoutSecrets(std::string_view url) { return url.substr(0, url.find_first_of("?#")); }

}  // namespace

EmbedWebPage::EmbedWebPage()
    : DialogFlat({.title = ApplicationManager::appFileName,
                  .width = StageManager::stageLayoutWidth,
                  .height = StageManager::stageLayoutHeight}) {}

void EmbedWebPage::initialize() {
  outside_ = addGroup({0, 0, NOTE.x, NOTE.y});
  outside_->addPanel({0, 0, NOTE.x, NOTE.y}, Panel::Paper);
  says_ =
      outside_->addLabel({40, 36, NOTE.x - 80}, {}, {.style = Looks::PAPER_TITLE, .align = Align::Center});
  address_ = outside_->addLabel({40, 120, NOTE.x - 80}, {},
                                {.style = Looks::PAPER_BODY, .align = Align::Center, .shrinks = true});
  outside_->addButton({NOTE.x / 2 - 100, 176, 200}, "WebPage.copy", [this] {
    Clipboard::setText(url_);
    TipManager::bubble(tr("WebPage.copied"), nullptr, {.color = ColorUtil::GREEN});
  });
  takes(WEB_PAGE, &EmbedWebPage::load);
}

void EmbedWebPage::load(const WebPage& page) {
  onClose_ = page.onClose;
  // The view stays for further pages until onClose(), so the listeners of the page before have to
  // be cleared below.
  if (!page_) page_ = make<WebView>();
  // An external browser cannot close this window, so the window needs a close button.
  hasClose_ = page.showCloseBtn || !page_->isEmbedded();
  onResize();
  page_->locationChanged.clear();
  if (page.onLocationChange) page_->locationChanged.add(this, page.onLocationChange);
  url_ = page.url;
  outside_->setVisible(!page_->isEmbedded());
  // A failure of the page before may have replaced this text.
  says_->setText(tr("WebPage.outside"));
  address_->setText(Text(withoutSecrets(url_)));
  page_->failed.clear();
  page_->failed.add(this, [this] { says_->setText(tr("WebPage.noBrowser")); });
  Log::log(this, "openURL:", withoutSecrets(page.url));
  page_->loadURL(page.url);
}

void EmbedWebPage::onResize() {
  if (m_width != StageManager::stageLayoutWidth || m_height != StageManager::stageLayoutHeight) fillStage();
  setIsShowOfClose(hasClose_);
  if (!page_) return;
  outside_->setPosition((StageManager::width() - NOTE.x) / 2, (StageManager::height() - NOTE.y) / 2);
  const auto scale = static_cast<float>(StageManager::scaleFactor);
  const auto width = static_cast<float>(StageManager::fullScreenWidth);
  const auto height = static_cast<float>(StageManager::fullScreenHeight);
  // The view is measured in full-screen pixels, so the frame's margins are scaled: at scale 2 and
  // 2560 x 1440 the page gets {30, 110, 2500, 1300}, which leaves 30 at the right and below.
  page_->viewPort = hasClose_ ? Rect{15 * scale, 55 * scale, width - 30 * scale, height - 70 * scale}
                              : Rect{0, 0, width, height};
}

void EmbedWebPage::fillStage() {
  // buildFrame() adds these parts anew, so the old ones have to go first.
  for (DisplayObject* part : List<DisplayObject*>{background, background2, banner, closeBtn, titleLabel})
    part->removeFromParent(true);
  m_width = StageManager::stageLayoutWidth;
  m_height = StageManager::stageLayoutHeight;
  buildFrame();
  // The new background would otherwise lie over outside_, which was added earlier.
  setChildIndex(background, 0);
  setTitle(m_title);
  setPosition(0, 0);
}

void EmbedWebPage::onClose() {
  page_ = nullptr;
  // The member is emptied before the call, so that what a next page stores in it is kept.
  if (auto call = std::exchange(onClose_, {})) call();  // the callback may open the next page
}

}  // namespace game
