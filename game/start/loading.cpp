/*
 * Runs the first view from the intro to the finished update. Control passes from the animation to
 * the advice picture, then to showFront(), which builds the progress display and loads the
 * services; their values decide whether an update check runs before onLoadingComplete_ is called.
 * A step that has nothing to show passes straight on to the next. onState(), showProgress() and
 * the message setter use controls without a null check, so they must not run before showFront().
 * RetryCallBack_ holds whatever the retry button should repeat at the moment.
 */
#include "game/start/loading.h"

#include "engine/app/application.h"
#include "engine/controls/touch_tools.h"
#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/resource/texture_packet.h"
#include "game/base/application_manager.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/service_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

constexpr std::string_view LoadingClassArray[] = {"Loading1", "Loading2", "Loading3", "Loading4"};
constexpr float BAR_HEIGHT = 22, TIPS_HEIGHT = 34, MARGIN = 20;

// The path of a picture that is part of the client and available without any configuration.
Text embedded(std::string_view name) { return Text("media/boot/").append(name) + ".atf"; }

// For the language "ko_KR" this looks for media/boot/PLogo_ko_KR.atf and falls back to "PLogo" if
// the client does not contain it.
Text logoName() {
  const Text own = "PLogo_" + GameConfig::language;
  return File::application().resolve(embedded(own)).exists() ? own : "PLogo";
}

// Rounds down to whole units: an object 500 wide on a stage of 1001 is placed at 250, not at
// 250.5.
void centre(DisplayObject* object) {
  object->setPosition(std::floor((StageManager::width() - object->width()) / 2),
                      std::floor((StageManager::height() - object->height()) / 2));
}

}  // namespace

Loading::Loading() {
  NResponder::add(ResizeManager::RESIZED, this, &Loading::layout);
  // Requested this early so that the picture has the length of the intro to load; it stays hidden
  // until showFront().
  splash_ = addPicture(
      Text(LoadingClassArray[static_cast<std::size_t>(randomBelow(std::size(LoadingClassArray)))]));
  splash_->setVisible(false);
}

void Loading::start(Callback onLoadingComplete, Callback onServiceComplete) {
  Log::log(this, "start");
  onLoadingComplete_ = std::move(onLoadingComplete);
  onServiceComplete_ = std::move(onServiceComplete);
  playAnimation();
}

Text Loading::logoPath() { return embedded(logoName()); }

// Returns the picture at once, still without a texture. Its size changes when the texture arrives,
// so layout() runs again for each picture.
Image* Loading::addPicture(const Text& name) {
  Image* picture = add<Image>(nullptr);
  // The picture owns the request, since it may be removed before the packet has been read.
  make<TexturePacket>()->unCompressByURL(picture, embedded(name), [this, picture](TexturePacket* packet) {
    picture->setTexture(packet->texture());
    layout();
  });
  return picture;
}

void Loading::playAnimation() {
  const Text name = SDKManager::getAnimationName();
  if (!File::application().resolve(embedded(name)).exists()) return showAdvice();
  make<TexturePacket>()->unCompressByURL(this, embedded(name), [this](TexturePacket* packet) {
    List<Ref<Texture>> frames =
        packet->textureAtlas() ? packet->textureAtlas()->getTextures("") : List<Ref<Texture>>();
    // A packet without an atlas or without frames is treated like a missing file, and the intro is
    // skipped.
    if (frames.empty()) return showAdvice();
    constexpr float FRAME_RATE = 12;
    // The whole application runs at the rate of the clip, 12 frames per second, until
    // onAnimationEnd() sets it to 40.
    Application::setFrameRate(FRAME_RATE);
    loadingAnimation_ = add<MovieClip>(frames, FRAME_RATE);
    loadingAnimation_->loop = false;
    loadingAnimation_->addEventListener(COMPLETE, this, &Loading::onAnimationEnd);
    layout();
  });
}

void Loading::onAnimationEnd() {
  Application::setFrameRate(40);
  // The last frame stands for half a second and then fades out within one second.
  tween(loadingAnimation_, 1).delay(0.5).alpha(0).onComplete(this, &Loading::showAdvice);
}

// Only the zh_CN client shows the advice, for four seconds in the builds named below and for two
// in others.
void Loading::showAdvice() {
  if (GameConfig::language != "zh_CN") return showFront();
  advice_ = addPicture("advice");
  bool isLong = isBuiltFor("huaweiZh honor");
  setTimeout(this, isLong ? 4000 : 2000, &Loading::showFront);
}

void Loading::showFront() {
  // This reference keeps the splash alive while it is outside of the container, so that
  // removeChildren(true) can clear everything else.
  Ref<Image> splash = splash_;
  removeChild(splash);
  removeChildren(true);
  // layout() tests these plain pointers, so they must not go on pointing to removed children.
  loadingAnimation_ = nullptr;
  advice_ = nullptr;

  splash->setVisible(true);
  addChild(splash);
  logo_ = addPicture(logoName());
  logo_->setScale(0.6f);
  barBack_ = addPicture("LoadingProgressBarBackground");
  barFill_ = addPicture("LoadingProgressBarForeground");
  updateMsg_txt_ = add<TextField>(Text(), TextFormat{.font = FontManager::FONT_NAME_BLACK30(),
                                                     .size = 22,
                                                     .color = 0xFFFFFF,
                                                     .align = Align::Right,
                                                     .strokeColor = 0x1A0A05,
                                                     .strokeWidth = 2.5f});
  loadingTips_ = add<GameTipsPanel>();
  loadingRetry_ = addPicture("LoadingRetry");
  // The callback is copied before the call, because a retry through tryUpdate() reaches onState(),
  // which replaces RetryCallBack_ while the old function is still running.
  whenTapped(loadingRetry_, this, [this] {
    if (auto retry = RetryCallBack_) retry();
  });
  layout();

  // Registered only now, since onState() needs the text field and the retry button created above.
  NResponder::add(ApplicationCMD::LOADING_STATE, this, &Loading::onState);
  loadingTips_->play();
  // The services may answer after this view has gone, hence the weak reference.
  ServiceManager::loadServices([alive = Weak<Loading>(this)] {
    if (alive) alive->onServicesLoaded();
  });
}

void Loading::onServicesLoaded() {
  if (SDKManager::isNeedDelayShowAdvice())
    setTimeout(this, 3000, &Loading::prepareUpdate);
  else
    prepareUpdate();
}

// Passes the service values on, informs the owner through onServiceComplete_ and then starts the
// update check. With an empty resourceUrl or the version "0" there is nothing to check, and the
// start goes on as if the update were done.
void Loading::prepareUpdate() {
  const auto value = [](const char* key) { return ServiceManager::getValueFromAppOrGlobal(key).toText(); };
  ApplicationManager::updateDevices(value("tfDevices"));
  ApplicationManager::updateVideoState(value("noVideo"));
  if (onServiceComplete_) onServiceComplete_();

  Text resourceUrl = value("resourceUrl");
  assetVersion_ = value("resourceVersion");
  if (resourceUrl.empty() || assetVersion_ == "0") {
    Log::log(this, "不需要执行更新检查 url:" + resourceUrl + " version:" + assetVersion_);
    return onUpdated(VersionManager::DONE);
  }
  // The parts are joined without a separator, so resourceUrl has to end with a slash. The asset
  // version in the query gives each version its own address.
  versionURL_ = resourceUrl + "version/" + VersionManager::appVersion() + ".xml?v=" + assetVersion_;
  VersionManager::instance().initlize(File::storage(), GameConfig::libraryMode,
                                      {.platform = ResourcePath::platformFolder(),
                                       .lang = GameConfig::language,
                                       .quality = ResourcePath::qualityFolder(),
                                       .requestHeader = ServiceManager::requestHeaders()});
  tryUpdate();
}

void Loading::tryUpdate() {
  // Code 0 hides the retry button, and this method is stored as the action to repeat should the
  // check fail.
  onState(0, tr("system.tipUpdate"), [this] { tryUpdate(); });
  // A weak reference, because the updater outlives this view.
  const auto tell = [view = Weak<Loading>(this)](auto method) {
    return [view, method](auto value) {
      if (view) (view.get()->*method)(value);
    };
  };
  VersionManager::instance().checkUpdate(versionURL_, assetVersion_,
                                         {.onProgress = tell(&Loading::showProgress),
                                          .onComplete = tell(&Loading::onUpdated),
                                          .onRender = [tips = Weak<GameTipsPanel>(loadingTips_)] {
                                            if (tips) tips->showNext();
                                          }});
}

// Both failures use code 1, which shows the retry button. Success sets the message first and the
// progress second, because the message replaces the text and showProgress() then appends "(100%)".
void Loading::onUpdated(VersionManager::Result result) {
  VersionManager::instance().controlRender = false;
  const auto tell = [this](i32 code, const Words& text) { onState(code, tr(text), [this] { tryUpdate(); }); };
  if (result == VersionManager::FAILED) return tell(1, "system.tipUpdateError");
  if (result == VersionManager::NO_SPACE) return tell(1, "system.tipUpdateError2");
  tell(0, "system.tipEnter");
  showProgress(1);
  if (onLoadingComplete_) onLoadingComplete_();
}

// Serves both this class and the LOADING_STATE event. Code 1 shows the retry button, code 2 closes
// the view and other codes hide the button. The retry action is replaced each time, even by an
// empty one.
void Loading::onState(i32 code, const Text& message, const Callback& retry) {
  Log::log(this, "state", code, message);
  RetryCallBack_ = retry;
  LoadingProgressBarSetMessage(message);
  if (code == 2) return close();
  loadingRetry_->setVisible(code == 1);
}

void Loading::LoadingProgressBarSetMessage(Text message) {
  // Kept apart from the text field, so that showProgress() can append a new percentage without
  // piling up the old ones.
  LoadingProgressBar_msg_ = std::move(message);
  updateMsg_txt_->setText(LoadingProgressBar_msg_);
}

// Expects a fraction from 0 to 1. With 0.426 the bar covers 42.6% of the stage width and the text
// ends in "(43%)". The value is stored so that layout() can restore the bar after a resize.
void Loading::showProgress(double progress) {
  progress_ = progress;
  barFill_->setWidth(StageManager::width() * static_cast<float>(progress));
  updateMsg_txt_->setText(LoadingProgressBar_msg_ + "(" + std::to_string(std::lround(progress * 100)) + "%)");
}

void Loading::layout() {
  if (loadingAnimation_) centre(loadingAnimation_);
  if (advice_) centre(advice_);
  // The logo stands for the whole front: showFront() creates it together with the controls placed
  // below.
  if (!logo_) return;

  float width = StageManager::width(), height = StageManager::height();
  // The scale of the previous run has to go first, because the factors below are based on the
  // natural size.
  splash_->setScale(1);
  constexpr float SOFT_EDGE = 8;  // the soft edge of the picture, which is placed outside of the stage
  // The larger factor makes the picture cover the stage in both directions. On a stage of 1000 x
  // 600, a picture of 2000 x 1000 gives 0.504 and 0.608; with 0.608 it becomes 1216 x 608. A
  // picture that does not exceed the stage in both directions keeps its size.
  if (splash_->width() > width && splash_->height() > height)
    splash_->setScale(
        std::max((width + SOFT_EDGE) / splash_->width(), (height + SOFT_EDGE) / splash_->height()));
  centre(splash_);
  bool isLeft = GameConfig::language == "ko_KR" || GameConfig::language == "vi_VN";
  logo_->setPosition(isLeft ? 0 : width - logo_->width(), 0);

  // Stacked from the bottom edge: at a height of 640 the bar starts at 584, the message at 552 and
  // the tips at 610.
  float barTop = height - TIPS_HEIGHT - BAR_HEIGHT;
  barBack_->setPosition(0, barTop);
  barBack_->setWidth(width);
  barFill_->setPosition(0, barTop);
  barFill_->setWidth(width * static_cast<float>(progress_));
  loadingTips_->setPosition(0, height - TIPS_HEIGHT + 4);
  loadingTips_->setWidth(width);
  updateMsg_txt_->setPosition(0, barTop - 32);
  updateMsg_txt_->setWidth(width - MARGIN);
  loadingRetry_->setPosition(width - loadingRetry_->width() - MARGIN, barTop - 40 - loadingRetry_->height());
}

void Loading::close() {
  // Removal from the parent may release the last reference, and the method still needs the object
  // afterwards.
  Ref<Loading> alive(this);
  loadingTips_->destroy();
  endAll();
  removeFromParent(true);
  removeChildren(true);
}

}  // namespace game
