/*
 * Contains two advertisement windows. The first works through the pictures stored at login, moving
 * on at each close or failed load, and after the last it clears the stored data and may continue
 * the tutorial. The second shows a single carousel page whose button can open another window.
 */
#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/login_model_locator.h"
#include "game/module/home/eventtip/openings.h"
#include "game/service/openings.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

// The picture of an advertisement; reports if it is missing.
class AdvertPicture final : public GIcon {
 public:
  Signal<> missing;

 protected:
  void onLoadError(const Text& problem) override {
    GIcon::onLoadError(problem);
    missing();
  }
};

// Shows the advertisements that are waiting since the login. The close button shows the next one;
// advertisements without a picture are skipped.
class AdvertTipWindow final : public TextureWindow {
 protected:
  void initialize() override {
    img = put({}, make<AdvertPicture>());
    img->missing.add(this, &AdvertTipWindow::closeCurrent);
    close_ = leadsOut(addPictureButton({}, "eventtip_close", &AdvertTipWindow::closeCurrent));
    takes(ADVERTS_IN_TURN, [this](bool isInTurn) { isInTurn_ = isInTurn; });
    onResize();
  }
  void onOpen() override {
    const Value& adverts = login().dataAdvertisement;
    // Reversed, so that showNext() can take the next advertisement cheaply from the end and still
    // keep the order of the login data.
    if (!adverts.isNone()) dataAd = {adverts.items().rbegin(), adverts.items().rend()};
    if (!dataAd.empty()) showNext();
  }
  void onResize() override {
    constexpr Point DRAWN{1024, 373};  // size in browsers
    // The largest width at which the picture fits the stage undistorted. A stage of 1280 x 720
    // gives min(1280, 1976) = 1280 and a height of about 466; one of 2000 x 500 is limited by its
    // height and gives about 1373 x 500.
    const float widest = std::min(StageManager::width(), StageManager::height() * DRAWN.x / DRAWN.y);
    const float width = GameConfig::isOnWeb() ? DRAWN.x : widest;
    const float height = width * DRAWN.y / DRAWN.x;
    viewPort = Rect{0, 0, width, height};
    img->setSize(width, height);
    close_->setPosition(width - 64, 14);
  }

 private:
  void showNext() {
    curImg = dataAd.back().toText();
    // Removed before the picture is loaded, so a load error that leads back here through
    // closeCurrent() continues with the next one instead of repeating this one.
    dataAd.pop_back();
    const PictureSource picture = ResourcePath::getAdverttip(curImg);
    Log::log(this, picture.address);
    img->setSource(picture);
  }
  void closeCurrent() {
    if (!dataAd.empty()) return showNext();
    hide();
    login().dataAdvertisement = {};
    // The flag is cleared as it is read, so one turn continues the tutorial once.
    if (std::exchange(isInTurn_, false)) QuestManager::instance().executeTutorial();
  }

  AdvertPicture* img = nullptr;
  GButton* close_ = nullptr;
  List<Value> dataAd;  // the next one is the last element
  Text curImg;
  bool isInTurn_ = false;
};

// A page of the carousel, with a link to what it advertises.
class AdvertTip2Window final : public TextureWindow {
 protected:
  void initialize() override {
    viewPort = Rect{0, 0, 1280, 720};
    img = addIcon({0, 0, 1280, 720});
    openButton = addButton({561, 640, 157, 48}, "CarouselAds.type10003", [this] {
      if (wId != -1) WindowManager::showWindow(wId);
    });
    closeButton = leadsOut(addPictureButton({1190, 21}, "dialog_closeBtnHD", CLOSES));
    takes(CAROUSEL_AD, &AdvertTip2Window::fill);
  }
  void fill(const CarouselAd& advert) {
    if (!advert.infoUrl.empty()) {
      img->setSource(ResourcePath::getAdverttip(advert.infoUrl));
      openButton->setLabel(chosenText("CarouselAds.type", advert.infoUrl, "kit.go"));
    }
    // Without a given coordinate the close button stays where it is.
    if (advert.closeBtnX) closeButton->setX(static_cast<float>(*advert.closeBtnX));
    if (advert.closeBtnY) closeButton->setY(static_cast<float>(*advert.closeBtnY));
    // -1 stands for no window; the button is then hidden, and its handler checks for it as well.
    wId = advert.windowID.value_or(-1);
    openButton->setVisible(wId != -1);
  }

 private:
  GIcon* img = nullptr;
  GButton *closeButton = nullptr, *openButton = nullptr;
  i32 wId = -1;
};

const ViewClass<AdvertTipWindow> advertTipWindow{WindowType::WINDOW_ADVERT_TIP};
const ViewClass<AdvertTip2Window> advertTip2Window{WindowType::WINDOW_ADVERT_TIP2};

}  // namespace
}  // namespace game
