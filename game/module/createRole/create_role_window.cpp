/*
 * Lets the player pick a lord, name him and create the role. A list of lords in setData starts a
 * timed chain: showLords clears the previous set, buildTiles makes hidden tiles, enterTile brings
 * them in one by one, and chooseForThePlayer picks a lord if the player has not and reveals the
 * form. select keeps the frames, the effect in the air and the large figure in step with
 * selected_. create sends the request and locks its button until onCreated gets the answer.
 */
#include "game/module/createRole/create_role_window.h"

#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/common/game_config.h"
#include "game/common/managers/effect_manager.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/pending.h"
#include "game/common/sdk/sdk_manager.h"
#include "game/component/g_spine.h"
#include "game/constant/application_cmd.h"
#include "game/constant/report_type.h"
#include "game/constant/window_type.h"
#include "game/module/login/login_manager.h"
#include "game/module/login/login_screen.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// Ties a lord's hairImg to the animation that showFigure plays for him. A lord whose number is not
// in the table gets no figure.
struct Figure {
  i32 hairImg;
  const char *file, *animation;
  float x;  // where it comes to stand
};
constexpr Figure FIGURES[] = {{100001, "dongzhuo_duanjian", "animation", 915},
                              {100002, "nanzhu2", "daiji", 835},
                              {100003, "anzhu1", "animation", 835},
                              {100004, "nvzhu1", "animation", 865},
                              {100005, "nvzhu2", "animation", 915},
                              {100006, "nvzhu3", "animation", 895}};
// Figures start here and slide left at the same height; 100002, for instance, moves from x 1515 to
// 835.
constexpr Point FIGURE_FROM{1515, 325};

// What is in the air around a man and around a woman.
const char* effectOf(i32 sex) { return sex == 1 ? "huoxing" : "huaban"; }

bool isLanguage(std::initializer_list<std::string_view> names) {
  return std::find(names.begin(), names.end(), GameConfig::language) != names.end();
}

}  // namespace

// A tile in the row of lords. It keeps its own copy of the lord's data, so it does not depend on
// the list it was built from.
class LordTile final : public Group {
 public:
  static constexpr float WIDTH = 134, HEIGHT = 168;
  LordTile(Parts* view, const InitRoleTemplateData& lord) : Group(view), lord(lord) {
    // With this one SDK, 100006 gets picture 100007. lord.hairImg itself is unchanged, so
    // showFigure still finds the figure of 100006.
    i32 picture = lord.hairImg == 100006 && SDKType::isOppoSDK() ? 100007 : lord.hairImg;
    addImage({0, 0, WIDTH, HEIGHT}, "xzrw_zj_" + std::to_string(picture));
    mask = addImage({0, 0, WIDTH, HEIGHT}, "xzrw_zhezhao", {.touchable = false});
    frame_ =
        addImage({-8, -8, WIDTH + 16, HEIGHT + 16}, "xzrw_xuanzhong", {.hidden = true, .touchable = false});
    touchGroup = true;
    // The pivot in the middle makes the tile shrink towards its centre as it enters. It also means
    // that a tile is placed by its centre, which buildTiles allows for.
    setPivot(WIDTH / 2, HEIGHT / 2);
  }
  void setSelected(bool isSelected) {
    frame_->setVisible(isSelected);
    ColorUtil::addDisplayObjectLight(this, isSelected ? 1 : 0.75f);
  }
  const InitRoleTemplateData lord;
  GImage* mask;  // until it has arrived

 private:
  GImage* frame_;
};

CreateRoleWindow::CreateRoleWindow() : RoleView("CreateRoleNew", WindowType::WINDOW_CREATE_ROLE) {}

void CreateRoleWindow::initialize() {
  RoleView::initialize();
  setBackGround(ResourcePath::getBackgrounds("xzrw_bj"));
  title_ = addTitle(*middle_, {242, 30, 420, 70}, "xzrw_cj", "CreateRole.title");
  backdrop_ = middle_->addImage({10, 122, 886, 196}, "xzrw_chen_di",
                                {.grid = Rect{20, 20, 106, 140}, .touchable = false});
  row_ = middle_->addGroup({20, 136});

  form_ = middle_->addGroup({0, 380});
  form_->addImage({284, 0, 336, 62}, "xzrw_srk", {.touchable = false});
  name_ = form_->addInput({284, 4, 336, 56}, {.size = 28});
  // The picture xzrw_srk beneath serves as the background, so the input drops its own.
  name_->setBackgroundSkin(nullptr);
  name_->editor()->setFormat({.size = 28, .color = ColorUtil::WHITE, .align = Align::Center});
  name_->addEventListener(CHANGE, this, &CreateRoleWindow::cutName);
  if (!isLanguage({"ko_KR", "ja_JP"}))
    form_->addPictureButton({636, -1}, "xzrw_sz", &CreateRoleWindow::askForName, {},
                            {.name = "btn_role_name"});
  create_ = form_->addPictureButton({287, 120}, "xzrw_an", &CreateRoleWindow::create, "CreateRole.create",
                                    {.name = "btn_role_create", .letters = ENTRANCE_LETTERS});

  // The effects are added before the figure and therefore lie behind it. Neither container takes
  // touches, otherwise they would cover the tiles and the form added earlier.
  effects_ = middle_->put({}, make<Container>());
  effects_->setTouchable(false);
  stand_ = middle_->put({}, make<Container>());
  stand_->setTouchable(false);
  NResponder::add(ApplicationCMD::GC_CREATE_ROLE_RESULT, this, &CreateRoleWindow::onCreated);
}

// Each key is optional. A call with just a name fills the input and leaves the tiles alone,
// whereas a list of lords restarts the whole entrance; country_ keeps its value when selectForce
// is absent.
void CreateRoleWindow::setData(Value data) {
  if (data.has("selectForce")) country_ = data["selectForce"].toInt();
  if (auto* lords = data["initRoleList"].as<List<InitRoleTemplateData>>()) showLords(*lords);
  if (data.has("name")) name_->setText(data["name"].toText());
  RoleView::setData(std::move(data));
}

void CreateRoleWindow::onOpen() {
  RoleView::onOpen();
  pending("BattleModelLocator.isAutoBattle", {false});
  LoginManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_SELECT_ROLE);
  SDKManager::createRoleBefore();
}

void CreateRoleWindow::onClose() {
  RoleView::onClose();
  // create leaves the loading state on when the role was made, so closing the window has to end
  // it.
  ScreenManager::setLoadingState(false);
}

void CreateRoleWindow::onResize() {
  RoleView::onResize();
  // stand_ lies inside middle_, so the offset counts twice. On a stage 100 higher than HEIGHT,
  // middle_ sits at 50 and stand_ at 50 within it, 100 in all, which keeps the figure at a fixed
  // distance from the lower edge.
  stand_->setY(middle_->y());  // on the ground, however high the stage is
  GIcon* picture = backGroundContent();
  constexpr float PICTURE_WIDTH = 1808, PICTURE_HEIGHT = 1017;
  auto width = static_cast<float>(StageManager::stageLayoutWidth);
  auto height = static_cast<float>(StageManager::stageLayoutHeight);
  // The larger ratio makes the picture cover the stage, and the excess is cut evenly on both
  // sides. A stage of 904 x 1017 gives ratios 0.5 and 1, so the scale is 1 and x is (904 - 1808) /
  // 2 = -452.
  float scale = std::max(width / PICTURE_WIDTH, height / PICTURE_HEIGHT);
  picture->setSize(PICTURE_WIDTH * scale, PICTURE_HEIGHT * scale);
  picture->setPosition((width - PICTURE_WIDTH * scale) / 2, (height - PICTURE_HEIGHT * scale) / 2);
}

// ---- the lords appear one after another, and one of them steps forward

void CreateRoleWindow::showLords(const List<InitRoleTemplateData>& lords) {
  // Without lords there is nothing to choose, so the player goes back to the login screen.
  if (lords.empty()) return ScreenManager::setCurrentScreen(ScreenType::QUICK_LOGIN_SCREEN);
  // Copied, because buildTiles reads the list after the fade, when the caller's list may be gone.
  lords_ = lords;
  // selected_ and tiles_ point to children of row_, so they are cleared before those children are
  // removed.
  selected_ = nullptr;
  tiles_.clear();
  row_->removeChildren(true);
  stand_->removeChildren(true);
  form_->setVisible(false);
  for (i32 sex : {1, 2}) EffectManager::instance().stopEffect(effectOf(sex), "L");
  // A timer left from an earlier list could otherwise choose among tiles that no longer exist, or
  // bring back the former figure.
  clearTimer(entry_);
  clearTimer(change_);
  tween(title_, 0.2).alphaFrom(0).alpha(1);
  tween(backdrop_, 0.2).alphaFrom(0).alpha(1).onComplete(this, &CreateRoleWindow::buildTiles);
}

// tiles_.size() is the number of the tile being made, since it is added at the end of the loop.
// The step of 146 is the width of 134 plus a gap of 12, so the centres lie at 67, 213, 359 and so
// on.
void CreateRoleWindow::buildTiles() {
  constexpr float STEP = 146;
  for (const InitRoleTemplateData& lord : lords_) {
    auto* tile =
        row_->put({LordTile::WIDTH / 2 + STEP * static_cast<float>(tiles_.size()), LordTile::HEIGHT / 2},
                  make<LordTile>(row_, lord));
    tile->setAlpha(0);
    tile->addEventListener(TOUCH, this, [this, tile](TouchEvent& event) {
      if (event.getTouch(tile, TouchPhase::Ended)) select(tile);
    });
    tiles_.push_back(tile);
  }
  if (!tiles_.empty()) enterTile(0);
}

// Each finished tween calls this again with the next number, so the tiles land one after another.
// The number past the last tile ends the chain, and the choice follows after 300 ms.
void CreateRoleWindow::enterTile(std::size_t number) {
  if (number == tiles_.size()) {
    entry_ = setTimeout(this, 300, &CreateRoleWindow::chooseForThePlayer);
    return;
  }
  LordTile* tile = tiles_[number];
  tween(tile, 0.15).scaleFrom(2).scale(1).alpha(1).onComplete(this, [this, tile, number] {
    tile->mask->setVisible(false);
    enterTile(number + 1);
  });
}

// Tiles react to touch while the others are still arriving, so the player may have chosen already.
// Otherwise one of the first six at most is drawn: with 8 tiles from 0 to 5, with 3 from 0 to 2.
void CreateRoleWindow::chooseForThePlayer() {
  if (!selected_)
    select(tiles_[static_cast<std::size_t>(randomBelow(std::min(6, static_cast<int>(tiles_.size()))))]);
  if (!isLanguage({"ko_KR"})) askForName();
  form_->setVisible(true);
  tween(form_, 0.25).alphaFrom(0).alpha(1);
}

// Tapping the selected tile again refreshes the frames but does not restart the effect or the
// figure.
void CreateRoleWindow::select(LordTile* tile) {
  for (LordTile* each : tiles_) each->setSelected(each == tile);
  if (tile == selected_) return;
  LordTile* former = std::exchange(selected_, tile);
  const i32 sex = tile->lord.sex;
  // A name fits one sex, so a change of sex requests a new one. selected_ is already the new tile
  // here, and askForName reads the sex from it. The first choice has no former tile and asks for
  // nothing.
  if (former && former->lord.sex != sex) askForName();
  auto& effects = EffectManager::instance();
  effects.stopEffect(effectOf(sex == 1 ? 2 : 1), "L");
  effects.playEffect(effects_, 480, 200, effectOf(sex), "L", {.loopCount = 0});
  // Quick taps replace the waiting timer, so just the last lord's figure is loaded.
  clearTimer(change_);
  change_ = setTimeout(this, 300, [this, hairImg = tile->lord.hairImg] { showFigure(hairImg); });
}

void CreateRoleWindow::showFigure(i32 hairImg) {
  stand_->removeChildren(true);
  auto figure = std::find_if(std::begin(FIGURES), std::end(FIGURES),
                             [=](auto& each) { return each.hairImg == hairImg; });
  if (figure == std::end(FIGURES)) return;
  auto* lord = stand_->add<GSpine>(1280.f, 1080.f);
  const Text path = ResourcePath::spinePath(figure->file);
  lord->load(path, path + "-1", figure->animation);
  lord->setpos(FIGURE_FROM.x, FIGURE_FROM.y);
  tween(lord, 0.3).alphaFrom(0).alpha(1).x(figure->x);
}

// ---- the name

void CreateRoleWindow::askForName() {
  if (selected_) PlayerCGMessage::CG_LOGIN_GET_NAME(selected_->lord.sex);
}

// The cut text is no longer than the limit, so if setText raises CHANGE again, the second call
// changes nothing.
void CreateRoleWindow::cutName() {
  constexpr int LONGEST = 10;
  if (StringUtil::getStringLen(name_->text()) > LONGEST)
    name_->setText(StringUtil::getCutString(name_->text(), LONGEST, ""));
}

void CreateRoleWindow::create() {
  if (name_->text().empty())
    return TipManager::bubble(tr("system.userNoName"), nullptr, {.color = ColorUtil::RED});
  if (!selected_) return;
  // Disabled before the request goes out, so a second tap cannot ask for a second role; onCreated
  // enables it again.
  create_->setEnabled(false);
  NResponder::dispatch(ApplicationCMD::CREATE_ROLE_BUTTON_CLICKED);
  PlayerCGMessage::CG_CREATE_ROLE(selected_->lord.id, static_cast<i16>(country_), name_->text());
  ScreenManager::setLoadingState(true);
}

// Zero means success, and the loading state stays on. After a name error the player stays here and
// can try another name; any other failure leads back to the login screen.
void CreateRoleWindow::onCreated(i8 success, const Extra& extraInfo) {
  create_->setEnabled(true);
  if (success != 0) return;  // the game opens
  if (extraInfo["nameError"].toBool())
    ScreenManager::setLoadingState(false);
  else
    ScreenManager::setCurrentScreen(ScreenType::QUICK_LOGIN_SCREEN);
}

}  // namespace game
