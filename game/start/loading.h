#pragma once
#include "engine/display/image.h"
#include "engine/display/movie_clip.h"
#include "game/module/login/loadingTips/game_tips_panel.h"
#include "game/resource/version_manager.h"

namespace game {

// The first view of the client: the intro animation, then a splash picture with the download progress. It
// stays on top until the login screen raises ApplicationCMD::LOADING_STATE with code 2.
class Loading : public Container {
 public:
  using Callback = std::function<void()>;
  Loading();  // starts to load the splash picture
  void start(Callback onLoadingComplete, Callback onServiceComplete = {});
  void LoadingProgressBarSetMessage(Text message);
  static Text logoPath();  // the logo in the player's language, or the default one

 private:
  void playAnimation();
  void onAnimationEnd();
  void showAdvice();
  void showFront();
  void onServicesLoaded();
  void prepareUpdate();
  void tryUpdate();
  void onUpdated(VersionManager::Result result);
  void onState(i32 code, const Text& message, const Callback& retry);
  void showProgress(double progress);
  void layout();
  void close();
  Image* addPicture(const Text& name);

  Callback onLoadingComplete_, onServiceComplete_, RetryCallBack_;
  Text versionURL_, assetVersion_;
  Text LoadingProgressBar_msg_;
  double progress_ = 0;

  MovieClip* loadingAnimation_ = nullptr;
  Image *advice_ = nullptr, *splash_ = nullptr;
  // Created by showFront().
  Image *logo_ = nullptr, *barBack_ = nullptr, *barFill_ = nullptr, *loadingRetry_ = nullptr;
  TextField* updateMsg_txt_ = nullptr;
  GameTipsPanel* loadingTips_ = nullptr;
};

}  // namespace game
