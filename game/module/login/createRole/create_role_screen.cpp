/*
 * Leads through film, choice of country and making of a lord, or offers the lords that exist,
 * depending on which server message arrives. The templates are kept while the film runs and handed
 * on afterwards. film_ tells whether a film is running: whether it plays out, is tapped away,
 * gives way to the list of lords or ends with the screen, endFilm takes it over and puts the stage
 * back in order once.
 */
#include "framework/logger/log.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/base/sound_manager.h"
#include "game/component/kit.h"
#include "game/component/screen.h"
#include "game/component/video_player.h"
#include "game/constant/report_type.h"
#include "game/module/login/createRole/create_role_window.h"
#include "game/module/login/createRole/select_force_window.h"
#include "game/module/login/createRole/select_role_window.h"
#include "game/module/login/login/login_screen.h"

namespace game {
namespace {

// Between the login and the game: an account without a lord sees the opening film and makes one, another
// chooses one of its lords.
class CreateRoleScreen final : public Screen {
 public:
  CreateRoleScreen()
      : Screen({.textures = LoginScreen::textures(), .textureID = 2, .releasesTextures = true}) {}
  void welcome(const Of<PlayerGCMessage::GC_INITROLE_TEMPLATE>& reply);
  void offerLords(const Of<PlayerGCMessage::GC_ROLE_LIST>& reply);

 protected:
  void initialize() override;
  void onOpen() override;
  void onClose() override;
  void onResize() override;

 private:
  void showCountries();
  void playFilm();
  void onStageTouch(TouchEvent& event);
  void onFilmOver();
  bool endFilm();  // false when it was over

  GImage* shade_ = nullptr;  // the picture steps back behind the cards
  Ref<VideoPlayer> film_;
  List<InitRoleTemplateData> templates_;  // what the choice of a country gets
};

// One lord leaves nothing to choose, so such a reply neither opens this screen nor changes its
// view.
bool hasChoice(const Of<PlayerGCMessage::GC_ROLE_LIST>& reply) { return reply.roles.size() > 1; }

const ViewClass<CreateRoleScreen> createRoleScreen{
    opensOn(PlayerGCMessage::GC_INITROLE_TEMPLATE, &CreateRoleScreen::welcome),
    opensOn(PlayerGCMessage::GC_ROLE_LIST, &CreateRoleScreen::offerLords, {.when = hasChoice})};

void CreateRoleScreen::initialize() {
  Log::fatal(this, "CreateRoleScreen registView");
  setBackground(LoginScreen::picture());
  shade_ = addImage({}, "role_veil", {.touchable = false});
  registView<SelectForceWindow>(VIEW_SELECT_FORCE);
  registView<CreateRoleWindow>(VIEW_CREATE_ROLE);
  registView<SelectRoleWindow>(VIEW_SELECT_ROLE);
}

void CreateRoleScreen::onOpen() {
  ApplicationManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_START);
}

void CreateRoleScreen::onClose() {
  // A film still running has hidden the whole interface and listens on the stage; both must be
  // undone before the screen goes.
  endFilm();
  ApplicationManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_END);
}

void CreateRoleScreen::onResize() {
  // A resize may come before initialize has made the shade.
  if (!shade_) return;
  shade_->setWidth(StageManager::width());
  shade_->setHeight(StageManager::height());
}

void CreateRoleScreen::welcome(const Of<PlayerGCMessage::GC_INITROLE_TEMPLATE>& reply) {
  templates_ = reply.templates;
  GameConfig::containVideo ? playFilm() : showCountries();
}

void CreateRoleScreen::offerLords(const Of<PlayerGCMessage::GC_ROLE_LIST>& reply) {
  if (!hasChoice(reply)) return;
  // The list may arrive during the film. Ending it here, and not through onFilmOver, keeps the
  // choice of country from appearing first.
  endFilm();
  Log::fatal(this, "CreateRoleScreen 选择角色界面");
  showView(CHOICE_OF_ROLE, reply.roles);
}

void CreateRoleScreen::showCountries() {
  Log::fatal(this, "CreateRoleScreen 选择势力界面");
  showView(CHOICE_OF_FORCE, templates_);
  // The textures of the next view are fetched while the player is still choosing a country.
  static_cast<RoleView*>(getView(VIEW_CREATE_ROLE))->preloadTexture();
}

void CreateRoleScreen::playFilm() {
  // A second welcome during the film only renews the templates, which are read when the film is
  // over.
  if (film_) return;
  Log::fatal(this, "CreateRoleScreen 播放视频");
  SoundManager::getInstance().pauseAllSounds(false);
  StageManager::gpuRoot->setVisible(false);  // the film lies beneath
  // The root is hidden, so the tap that skips the film is caught on the stage above it.
  StageManager::gpuStage->addEventListener(TOUCH, this, &CreateRoleScreen::onStageTouch);
  film_ = make<VideoPlayer>(StageManager::nativeStage, 1920, 1080, StageManager::scaleFactor);
  // The plain pointer is only compared, never followed, so it may outlive the player it names.
  film_->play(ResourcePath::getVideoPath("startup"), [this, film = film_.get()] {
    if (film == film_.get()) onFilmOver();  // else it was skipped, and its end comes too late
  });
}

void CreateRoleScreen::onStageTouch(TouchEvent& event) {
  if (event.getTouch(StageManager::gpuStage, TouchPhase::Ended)) onFilmOver();
}

void CreateRoleScreen::onFilmOver() {
  Log::log(this, "onVideoPlayComplete:", !film_);
  // A tap and the natural end can both arrive; only the one that really ended the film goes on to
  // the countries.
  if (endFilm()) showCountries();
}

bool CreateRoleScreen::endFilm() {
  // film_ is emptied before anything else, so a further call finds nothing and returns false.
  Ref<VideoPlayer> film = std::exchange(film_, nullptr);
  if (!film) return false;
  StageManager::gpuStage->removeEventListener(TOUCH, this, &CreateRoleScreen::onStageTouch);
  StageManager::gpuRoot->setVisible(true);
  // The interface is visible again before the film is cleared half a second later. The callback
  // holds a reference, which keeps the player alive until then.
  setTimeout(this, 500, [film] { film->clear(); });
  return true;
}

}  // namespace
}  // namespace game
