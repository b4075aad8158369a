/*
 * Keeps two lists of pages: the loaded sheet and the part of it being shown. The sheet and the
 * server's list of active adverts arrive independently, and either one leads to choose(), which
 * rebuilds the shown list and starts it at its first page; a timer then moves it on through
 * turn(). The card stays hidden until the first turn, so a tap finds a page in open().
 */
#include "game/module/home/faceui/carousel_ads_menu.h"

#include "engine/core/watching.h"
#include "game/component/g_button.h"
#include "game/component/g_image.h"
#include "game/component/managers/window_manager.h"
#include "game/module/home/eventtip/openings.h"
#include "game/net/message/common.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

constexpr float WIDTH = 156, HEIGHT = 56;
constexpr i64 PAGE_TIME = 6000;

}  // namespace

CarouselAdsMenu::CarouselAdsMenu() {
  viewPort = Rect{0, 0, WIDTH, HEIGHT};
  card_ = put({}, make<GButton>());
  card_->setName("face_advert");
  card_->setVisible(false);
  card_->addEventListener(TRIGGERED, this, &CarouselAdsMenu::open);
  caption_ = addLabel({54, 0, WIDTH - 60, HEIGHT}, {}, {.style = Looks::TINY, .align = Align::Center});
  caption_->setTouchable(false);
  NResponder::add(ApplicationCMD::GC_AD_MESSAGE_NEW, this, [this](const auto& reply) {
    // exchange() stores the new list and returns the old one, so an unchanged reply leaves the
    // current page in place instead of jumping back to the first.
    if (std::exchange(running_, reply.adverts) != reply.adverts) choose();
  });
  setViewInterval(this, PAGE_TIME, [this] {
    if (pages_.size() > 1 && visible() && isWatched() && WindowManager::currentWindow() == -1) turn();
  });
  load(this, {.url = ResourcePath::getCarouselAdsConfigPath("carouselAds")}, &CarouselAdsMenu::onLoaded);
}

void CarouselAdsMenu::onLoaded(const Answer& answer) {
  if (!answer) return;
  Xml sheet = Xml::parse(answer.text());
  for (const Xml& image : sheet.children("image")) sheet_.push_back(image);
  choose();
}

void CarouselAdsMenu::choose() {
  pages_.clear();
  for (const Xml& page : sheet_)
    if (std::ranges::count(running_, page.number("infoUrl"))) pages_.push_back(page);
  // Without a match the whole sheet is used; pages_ stays empty only while the sheet has no
  // images.
  if (pages_.empty()) pages_ = sheet_;
  if (pages_.empty()) return;
  // Starts on the last page because turn() steps first: with three pages, (2 + 1) % 3 gives 0.
  page_ = pages_.size() - 1;
  turn();
}

void CarouselAdsMenu::turn() {
  page_ = (page_ + 1) % pages_.size();
  card_->setSkin(Look::Default,
                 make<GImage>(texture(PictureFamily{"ad_", "ad_10001"}[pages_[page_]["infoUrl"]])));
  card_->setVisible(true);
  caption_->setText(chosenText("CarouselAds.type", pages_[page_]["infoUrl"], "kit.go"));
}

void CarouselAdsMenu::open() {
  const Xml& page = pages_[page_];
  // Keeps a missing attribute (nullopt) distinct from a real 0.
  auto number = [&](std::string_view name) {
    return page[name].empty() ? std::nullopt : std::optional<i32>(page.number(name));
  };
  WindowManager::showWindow(CAROUSEL_AD, {.infoUrl = Text(page["infoUrl"]),
                                          .closeBtnX = number("closeBtnX"),
                                          .closeBtnY = number("closeBtnY"),
                                          .windowID = number("windowID")});
}

}  // namespace game
