/*
 * Lets the player choose a lord for a country, name him and send the request. New data starts a
 * chain: the old visit is cleared, the backdrop fades in, the tiles are built and enter one by
 * one, and then a lord is selected and the form appears. selected_ ties the parts together, as the
 * figure, the effect, the suggested names and the request all depend on it. Replies to the name
 * request may come late and are weighed against what the player has typed. The create button stays
 * disabled while a request is under way.
 */
#include "game/module/login/createRole/create_role_window.h"

#include "engine/controls/touch_tools.h"
#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/base/application_manager.h"
#include "game/base/country_names.h"
#include "game/base/game_config.h"
#include "game/component/g_spine.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/report_type.h"
#include "game/constant/sex.h"
#include "game/constant/window_type.h"
#include "game/module/login/login/login_screen.h"
#include "game/resource/resource_path.h"
#include "game/service/entry_wait.h"
#include "game/service/message_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

struct Figure {
  i32 hairImg;
  const char *file = nullptr, *animation = nullptr;
  float x;  // where it comes to stand
};
// An entry is found by the hairImg of the lord; showFigure leaves the place empty for one that is
// not listed.
constexpr Figure FIGURES[] = {{100001, "dongzhuo_duanjian", "animation", 915},
                              {100002, "nanzhu2", "daiji", 835},
                              {100003, "anzhu1", "animation", 835},
                              {100004, "nvzhu1", "animation", 865},
                              {100005, "nvzhu2", "animation", 915},
                              {100006, "nvzhu3", "animation", 895}};
// This lies to the right of every place in the table, so each figure slides in leftwards, the
// first from 1515 to 915. The height stays at 325.
constexpr Point FIGURE_FROM{1515, 325};

// The tiles and the form share the left side; the right one is the figure's.
constexpr float AXIS = 430, ROW_WIDTH = 780, ROW_MIDDLE = 222, TILE_STEP = 146, ROW_MARGIN = 14;

List<Text> textures() {
  List<Text> all = ResourcePath::getTextureDictionary("CreateRoleNew");
  // The background is added to the window's own pictures, since initialize asks for it by name.
  all.push_back(ResourcePath::getBackgrounds("xzrw_bj").address);
  return all;
}

// What is in the air around a man and around a woman.
const char* effectOf(i32 sex) { return sex == Sex::MAN ? "huoxing" : "huaban"; }

bool isLanguage(std::initializer_list<std::string_view> names) {
  return std::find(names.begin(), names.end(), GameConfig::language) != names.end();
}

}  // namespace

// One lord in the row, dimmed to 0.75 unless selected. Its pivot is the centre, so it grows and
// shrinks in place, and its position in the row means its middle.
class LordTile final : public Group {
 public:
  static constexpr float WIDTH = 134, HEIGHT = 168;
  LordTile(Parts* view, const InitRoleTemplateData& lord) : Group(view), lord(lord) {
    // Only the picture on the tile is exchanged. The lord keeps hairImg 100006, by which the
    // figure is found.
    i32 picture = lord.hairImg == 100006 && SDKType::isOppoSDK() ? 100007 : lord.hairImg;
    constexpr PictureFamily MEN{"xzrw_zj_", "xzrw_zj_100001"}, WOMEN{"xzrw_zj_", "xzrw_zj_100004"};
    addImage({0, 0, WIDTH, HEIGHT}, (lord.sex == Sex::MAN ? MEN : WOMEN)[picture]);
    mask = addImage({0, 0, WIDTH, HEIGHT}, "xzrw_zhezhao", {.touchable = false});
    frame_ =
        addImage({-8, -8, WIDTH + 16, HEIGHT + 16}, "xzrw_xuanzhong", {.hidden = true, .touchable = false});
    touchGroup = true;
    setPivot(WIDTH / 2, HEIGHT / 2);
  }
  void setSelected(bool isSelected) {
    frame_->setVisible(isSelected);
    ColorUtil::addDisplayObjectLight(this, isSelected ? 1 : 0.75f);
  }
  // The tile has its own copy, so it does not depend on lords_, which a later visit replaces.
  const InitRoleTemplateData lord;
  GImage* mask = nullptr;  // until it has arrived

 private:
  GImage* frame_ = nullptr;
};

CreateRoleWindow::CreateRoleWindow() : RoleView(textures(), WindowType::WINDOW_CREATE_ROLE) {}

void CreateRoleWindow::initialize() {
  RoleView::initialize();
  setBackground(texture("xzrw_bj"));
  title_ = addTitle(*middle_, {AXIS - 210, 36, 420, 70}, "xzrw_cj", "CreateRole.title");
  // Backdrop and tiles share this group, so that one scale fits both to the left side.
  shelf_ = middle_->addGroup({AXIS, ROW_MIDDLE});
  backdrop_ = shelf_->addImage({0, 0, 0, LordTile::HEIGHT + 2 * ROW_MARGIN}, "xzrw_chen_di",
                               {.grid = Rect{20, 20, 106, 140}, .touchable = false});
  row_ = shelf_->addGroup({});

  form_ = middle_->addGroup({AXIS - 208, 356});
  form_->addImage({0, 0, 336, 62}, "xzrw_srk", {.touchable = false});
  flag_ = form_->addImage({10, 7, 48, 48}, {}, {.touchable = false});
  countryName_ =
      form_->addLabel({0, 0, 336, 62}, {}, {.style = StyleManager::STYLE_BLACK_28, .align = Align::Center});
  form_->addPictureButton({352, -1}, "xzrw_fh", &CreateRoleWindow::changeCountry, {},
                          {.name = "btn_role_country"});
  form_->addImage({0, 84, 336, 62}, "xzrw_srk", {.touchable = false});
  name_ = form_->addInput({0, 88, 336, 56}, {.size = 28});
  name_->setName("input_role_name");
  name_->setBackgroundSkin(nullptr);
  name_->editor()->setFormat({.size = 28, .color = Ink::VALUE, .align = Align::Center});
  name_->addEventListener(CHANGE, this, &CreateRoleWindow::onTyped);
  name_->addEventListener(ENTER, this, &CreateRoleWindow::create);
  name_->addEventListener(TOUCH, this, &CreateRoleWindow::onNameTouched);
  // In these two languages there is no button for another name.
  if (!isLanguage({"ko_KR", "ja_JP"}))
    form_->addPictureButton({352, 83}, "xzrw_sz", &CreateRoleWindow::askForAnotherName, {},
                            {.name = "btn_role_name"});
  create_ = form_->addPictureButton({43, 196}, "xzrw_an", &CreateRoleWindow::create, "CreateRole.create",
                                    {.name = "btn_role_create", .letters = ENTRANCE_LETTERS});

  // The effects are added before the figure and therefore lie behind it. Both layers come after
  // the form and would cover it for touches if they took any.
  effects_ = middle_->put({}, make<Container>());
  effects_->setTouchable(false);
  stand_ = middle_->put({}, make<Container>());
  stand_->setTouchable(false);
  takes(CREATION_OF_ROLE, &CreateRoleWindow::fill);
  hears(ApplicationCMD::GC_LOGIN_GET_NAME, &CreateRoleWindow::suggestName);
  hears(ApplicationCMD::GC_CREATE_ROLE_RESULT, &CreateRoleWindow::onCreated);
}

void CreateRoleWindow::fill(const Newcomer& newcomer) {
  showCountry(newcomer.country);
  showLords(newcomer.lords);
}

// A suggestion replaces no name that the player has typed since he asked for one, or is typing.
void CreateRoleWindow::suggestName(const Of<PlayerGCMessage::GC_LOGIN_GET_NAME>& suggestion) {
  // An empty field can always be filled. If "Lin" was suggested and is still there, the next
  // suggestion replaces it; if the player has made it "Linus", that stays.
  const bool isHisOwn = !name_->text().empty() && name_->text() != replaceable_;
  if (isHisOwn || name_->editor()->hasFocus()) return;
  name_->setText(suggestion.name);
  // The name is cut before it is remembered. Otherwise a suggestion that was too long would differ
  // from the field and pass for the player's own.
  cutName();
  replaceable_ = name_->text();
  isSuggested_ = true;
  if (stage()) stage()->quieten(*create_);
}

// The first tap takes the whole suggestion, so that a name of one's own replaces it.
void CreateRoleWindow::onNameTouched(TouchEvent& event) {
  // The end of the touch is tested first, so its earlier phases do not use up the flag. Later taps
  // leave the selection to the editor.
  if (event.getTouch(name_, TouchPhase::Ended) && std::exchange(isSuggested_, false))
    name_->editor()->select(0, static_cast<u32>(name_->text().size()));
}

void CreateRoleWindow::onOpen() {
  ApplicationManager::webLoadingReport(ReportType::LP_CREATE_ROLE, ReportType::STEP_SELECT_ROLE);
  SDKManager::createRoleBefore();
}

void CreateRoleWindow::onClose() {
  clearLords();
  ScreenManager::setLoadingState(false);
}

void CreateRoleWindow::onResize() {
  RoleView::onResize();
  // The layers lie within middle_, so this offset is added to its own. With middle_ at 40 they
  // begin at 80, which is the whole spare height if middle_ is centred.
  stand_->setY(middle_->y());  // on the ground, however high the stage is
  effects_->setY(middle_->y());
  constexpr float PICTURE_WIDTH = 1808, PICTURE_HEIGHT = 1017;
  const float width = StageManager::width(), height = StageManager::height();
  // The larger ratio makes the picture cover the stage, and what is too much is cut off evenly on
  // both sides. On a stage of 1920 by 1280 the ratios are about 1.062 and 1.259; at the latter the
  // picture is about 2276 wide and starts at -178.
  const float scale = std::max(width / PICTURE_WIDTH, height / PICTURE_HEIGHT);
  GIcon* picture = backGroundContent();
  picture->setSize(PICTURE_WIDTH * scale, PICTURE_HEIGHT * scale);
  picture->setPosition((width - PICTURE_WIDTH * scale) / 2, (height - PICTURE_HEIGHT * scale) / 2);
}

// ---- the country

void CreateRoleWindow::showCountry(i32 country) {
  country_ = country;
  flag_->setTexture(texture(BattleType::getCountryIcon(country)));
  countryName_->setText(chosenText("SelectForce.name", country, BattleType::getCountryName(country)));
}

// The lords go back with the player, so the choice of country can open without a new message from
// the server.
void CreateRoleWindow::changeCountry() { goTo(CHOICE_OF_FORCE, lords_); }

// ---- the lords appear one after another, and one of them steps forward

// Nothing of an earlier visit stays, not even the wait for an answer that a lost connection has swallowed.
void CreateRoleWindow::clearLords() {
  // The tween would go on to buildTiles, and the timers to chooseForThePlayer and showFigure, so
  // all three stop before the tiles go.
  killTweensOf(backdrop_);
  clearTimer(entry_);
  clearTimer(change_);
  // These are plain pointers to children of row_, dropped before that layer disposes of them.
  selected_ = nullptr;
  tiles_.clear();
  for (Container* layer : std::initializer_list<Container*>{row_, effects_, stand_})
    layer->removeChildren(true);
  form_->setVisible(false);
  name_->setText("");
  create_->setEnabled(true);
}

void CreateRoleWindow::showLords(const List<InitRoleTemplateData>& lords) {
  if (lords.empty()) {  // once the window has opened, so that it is closed in good order
    setTimeout(this, 0, [] { MessageManager::instance().returnToLogin(); });
    return;
  }
  clearLords();
  lords_ = lords;
  // Six lords put the outer centres 5 * 146 = 730 apart, and the backdrop is 730 + 134 + 28 = 892
  // wide. The row then starts at -365, and the shelf shrinks to 780 / 892, about 0.87. Five lords
  // need 746 and keep their full size. The list must not be empty here, as the count less one
  // would wrap round.
  const float tiles = TILE_STEP * (lords.size() - 1), width = tiles + LordTile::WIDTH + 2 * ROW_MARGIN;
  backdrop_->setWidth(width);
  backdrop_->setPosition(-width / 2, -backdrop_->height() / 2);
  row_->setX(-tiles / 2);
  shelf_->setScale(std::min(1.f, ROW_WIDTH / width));
  tween(title_, 0.2).alphaFrom(0).alpha(1);
  tween(backdrop_, 0.2).alphaFrom(0).alpha(1).onComplete(this, &CreateRoleWindow::buildTiles);
}

void CreateRoleWindow::buildTiles() {
  for (const InitRoleTemplateData& lord : lords_) {
    // The count before the tile is added is its number: the first stands at 0, the second at 146.
    auto* tile = row_->put({TILE_STEP * tiles_.size()}, make<LordTile>(row_, lord));
    tile->setName("tile_role_" + std::to_string(tiles_.size()));
    tile->setAlpha(0);
    // The tiles listen from the start, so the player may choose before the row is complete.
    whenTapped(tile, this, [this, tile] { select(tile); });
    tiles_.push_back(tile);
  }
  enterTile(0);
}

void CreateRoleWindow::enterTile(std::size_t number) {
  // Each tile starts the next when its own tween is over. The number after the last ends the
  // chain, and the form follows 300 ms later.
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

void CreateRoleWindow::chooseForThePlayer() {
  // A choice the player has made meanwhile is kept. Otherwise one of the first six tiles at most
  // is drawn; there is at least one, since showLords turns an empty list away.
  if (!selected_) select(tiles_[randomBelow(std::min(6, static_cast<int>(tiles_.size())))]);
  // The first selection asks for no name, as there is no former lord to compare with, so it is
  // done here.
  if (!isLanguage({"ko_KR"})) askForName();
  form_->setVisible(true);
  tween(form_, 0.25).alphaFrom(0).alpha(1);
}

void CreateRoleWindow::select(LordTile* tile) {
  for (LordTile* each : tiles_) each->setSelected(each == tile);
  // A second tap on the same tile ends here and restarts neither effect nor figure.
  if (tile == selected_) return;
  LordTile* former = std::exchange(selected_, tile);
  const i32 sex = tile->lord.sex;
  // Names are suggested by sex, so only a change from man to woman or back calls for a new one.
  if (former && former->lord.sex != sex) askForName();
  if (!former || former->lord.sex != sex) {
    effects_->removeChildren(true);  // with its holder, an effect that is still loading ends as well
    EffectManager::instance().playEffect(effects_->add<Container>(), 480, 200, effectOf(sex), "L",
                                         {.loopCount = 0});
  }
  clearTimer(change_);
  // Each selection puts the figure off by another 300 ms, so quick taps along the row load only
  // the last one. The timer takes the number and not the tile, which may be gone by then.
  change_ = setTimeout(this, 300, [this, hairImg = tile->lord.hairImg] { showFigure(hairImg); });
}

void CreateRoleWindow::showFigure(i32 hairImg) {
  // The former figure leaves even when the new lord has none.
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
  // With no lord selected there is no sex to ask a name for, and nothing is sent.
  if (selected_) PlayerCGMessage::CG_LOGIN_GET_NAME(selected_->lord.sex);
}

void CreateRoleWindow::askForAnotherName() {
  // By asking, the player gives up the present name, even one he typed. If "Mira" is in the field
  // the reply replaces it, but if he makes it "Miran" before the reply comes, it stays.
  replaceable_ = name_->text();
  askForName();
}

// Tells whether anything was cut. Measuring and cutting both go through StringUtil with the same
// limit.
bool CreateRoleWindow::cutName() {
  constexpr int LONGEST = 10;
  if (StringUtil::getStringLen(name_->text()) <= LONGEST) return false;
  name_->setText(StringUtil::getCutString(name_->text(), LONGEST, ""));
  return true;
}

// Once is enough: whoever goes on typing sees that nothing comes.
void CreateRoleWindow::onTyped() {
  // The cut stands first in the condition, so it is made every time, while the bubble appears only
  // once.
  if (cutName() && !std::exchange(knowsLimit_, true)) TipManager::bubble(tr("CreateRole.nameLimit"), name_);
}

void CreateRoleWindow::create() {
  if (name_->text().empty())
    return TipManager::bubble(tr("system.userNoName"), nullptr, {.color = ColorUtil::RED});
  // The enter key in the name field leads here too, so a disabled button alone would not stop a
  // second request.
  if (!selected_ || !create_->isEnabled()) return;
  create_->setEnabled(false);
  // The name is now settled. With nothing left to replace, a late suggestion finds it to be the
  // player's own and leaves it alone.
  replaceable_.clear();
  NResponder::dispatch(ApplicationCMD::CREATE_ROLE_BUTTON_CLICKED);
  PlayerCGMessage::CG_CREATE_ROLE(selected_->lord.id, static_cast<i16>(country_), name_->text());
  // The wait may outlast this window, so it holds the button only weakly.
  waitForEntry([button = Weak<GButton>(create_)] {
    if (button) button->setEnabled(true);
  });
}

void CreateRoleWindow::onCreated(const Of<PlayerGCMessage::GC_CREATE_ROLE_RESULT>& result) {
  create_->setEnabled(true);
  if (result.success != 0) return;  // the game opens
  // After a refused name the player stays here and can try another one. Any other refusal logs him
  // out.
  if (result.extraInfo["nameError"].toBool())
    ScreenManager::setLoadingState(false);
  else
    MessageManager::instance().logout();
}

}  // namespace game
