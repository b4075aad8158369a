#include "engine/media/device.h"
#include "framework/logger/log.h"
#include "game/common/game_config.h"
#include "game/common/managers/sound_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/component/screen.h"
#include "game/constant/report_type.h"
#include "game/module/createRole/create_role_window.h"
#include "game/module/createRole/select_force_window.h"
#include "game/module/createRole/select_role_window.h"
#include "game/module/login/login_manager.h"
#include "game/module/login/login_screen.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// Between the login and the game: an account without a lord sees the opening film and makes one, another
// chooses one of its lords.
class CreateRoleScreen final : public Screen {
 public:
  CreateRoleScreen() : Screen(ResourcePath::getTextureDictionary("quickLogin"), 2, "C", true) {}
  void setData(Value data) override;

 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;

 private:
  void playFilm();
  void onStageTouch(TouchEvent& event);
  void onFilmOver();
  bool endFilm();  // false when it was over

  Ref<Video> film_;
  Value newcomer_;  // what the choice of a country gets
};
const ViewClass<CreateRoleScreen> createRoleScreen{"CreateRoleScreen"};

void CreateRoleScreen::initialize() {
  Screen::initialize();
  Log::fatal(this, "CreateRoleScreen registView");
  setBackGround(LoginScreen::LoginBg);
  registView<SelectForceWindow>(VIEW_SELECT_FORCE);
  registView<CreateRoleWindow>(VIEW_CREATE_ROLE);
  registView<SelectRoleWindow>(VIEW_SELECT_ROLE);
  ResizeManager::addResizeListener(this, &CreateRoleScreen::onResize);
}

void CreateRoleScreen::onOpen() {
  LoginManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_START);
  Screen::onOpen();
}

void CreateRoleScreen::onClose() {
  endFilm();
  Screen::onClose();
  LoginManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_END);
}

// What came now decides, not what an earlier account has left in the variables.
void CreateRoleScreen::setData(Value data) {
  Screen::setData(data);
  if (data.has("initRoleList")) {
    newcomer_ = std::move(data);
    if (GameConfig::containVideo) return playFilm();
    Log::fatal(this, "CreateRoleScreen 选择势力界面");
    showView(VIEW_SELECT_FORCE, newcomer_);
  } else if (data.has("roleList")) {
    Log::fatal(this, "CreateRoleScreen 选择角色界面");
    showView(VIEW_SELECT_ROLE, data);
  }
}

void CreateRoleScreen::playFilm() {
  if (film_) return;
  Log::fatal(this, "CreateRoleScreen 播放视频");
  SoundManager::getInstance().pauseAllSounds(false);
  StageManager::gpuRoot->setVisible(false);  // the film lies beneath
  StageManager::gpuStage->addEventListener(TOUCH, this, &CreateRoleScreen::onStageTouch);
  film_ = make<Video>();
  film_->completed.add(this, &CreateRoleScreen::onFilmOver);
  film_->play(ResourcePath::getVideoPath("startup"));
}

void CreateRoleScreen::onStageTouch(TouchEvent& event) {
  if (event.getTouch(StageManager::gpuStage, TouchPhase::Ended)) onFilmOver();
}

// Its end and the player's touch may both arrive.
void CreateRoleScreen::onFilmOver() {
  Log::log(this, "onVideoPlayComplete:", !film_);
  if (!endFilm()) return;
  Log::fatal(this, "CreateRoleScreen 选择势力界面");
  showView(VIEW_SELECT_FORCE, newcomer_);
}

bool CreateRoleScreen::endFilm() {
  Ref<Video> film = std::exchange(film_, nullptr);
  if (!film) return false;
  StageManager::gpuStage->removeEventListener(TOUCH, this, &CreateRoleScreen::onStageTouch);
  StageManager::gpuRoot->setVisible(true);
  setTimeout(this, 500, [film] { film->clear(); });
  return true;
}

}  // namespace
}  // namespace game
