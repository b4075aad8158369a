/*
 * Carries the player from the first picture to a chosen server, as the base of the login screens.
 * initialize() builds the layers and loads the login data, then the build's setting file; only
 * when that has been read does start() run, which the edition's own screen writes from the steps
 * offered here. The server in use lives in services().serverData, with its address and id in
 * login(), and each change of it ends in showServer(). Notices are fetched separately and only
 * decide whether their button shows.
 */
#include "game/module/login/login/login_screen.h"

#include "engine/codec/json.h"
#include "framework/logger/log.h"
#include "framework/operation/http_oper.h"
#include "framework/resource/pictures_ahead.h"
#include "framework/util/xml2_object.h"
#include "game/base/application_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/home/eventtip/openings.h"
#include "game/module/social/maintenanceTip/openings.h"
#include "game/resource/resource_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

// The measures in which effects are placed; fit() scales them to the stage.
constexpr float SKY_WIDTH = 1920, SKY_HEIGHT = 1080;

}  // namespace

List<Text> LoginScreen::textures() {
  List<Text> all = ResourcePath::getTextureDictionary("quickLogin");
  all.emplace_back(LoginBg);
  return all;
}

Ref<Texture> LoginScreen::picture() {
  // The picture comes from this screen's own resource if that is loaded and has it, otherwise from
  // the general textures, so callers need not care which.
  const TextureResource* own = ResourceManager::getTextureResource(2);
  auto picture = own ? own->getTexture("login") : nullptr;
  return picture ? picture : ResourceManager::getTexture("backGround");
}

LoginScreen::LoginScreen() : Screen({.textures = textures(), .textureID = 2, .releasesTextures = true}) {
  outlivesSession = true;  // only the first login of a start goes on by itself
}

void LoginScreen::initialize() {
  NResponder::dispatch(ApplicationCMD::LOADING_STATE, 2, Text(), std::function<void()>());
  setBackground(picture());
  // Later children lie above earlier ones: the sky over the background, the shade over the sky,
  // the controls on top. Sky and shade take no touches.
  sky_ = put({}, make<Container>());
  sky_->setTouchable(false);
  shade_ = addImage({}, "login_shade", {.touchable = false});
  controls_ = addGroup({});
  // Before the data is asked for, because the answers lead to start() and showServer(), which
  // write into serverName_, a label that the edition's controls have to supply.
  addControls(*controls_);
  LoginManager::initLoginData([this] {
    load(this, {.url = ResourcePath::getMobileSettingPath("setting")}, &LoginScreen::onSetting);
    // Listened to only once the login data is there, so a choice cannot be overwritten by its
    // loading.
    NResponder::add(ApplicationCMD::SELECT_SERVER, this, &LoginScreen::onServerChosen);
  });
  noticeButton_ = addPictureButton({}, "btn_gonggao", &LoginScreen::showNotices, {}, {.hidden = true});
  ResizeManager::addResizeListener(this, &LoginScreen::fit);
}

void LoginScreen::onOpen() {
  SoundModelLocator::instance().playMusic(SoundType::MUSIC_LOGIN);
  WorldModelLocator::getInstance().needRefreshWorld = true;
  CrossWorldModelLocator::getInstance().needRefreshWorld = true;
  // This token is good for one visit: it is switched off as soon as the login screen opens again.
  if (functions().officalToken) functions().set(functions().officalToken, false);
  PicturesAhead::forget();
  // Unpacking the city takes longer than all the rest of a login: it is done while the player looks around.
  if (Screen* home = ScreenManager::getScene(ScreenType::GAMEWORLD_SCREEN)) home->preloadTexture();
}

void LoginScreen::onResize() { fit(); }

void LoginScreen::fit() {
  auto width = StageManager::width();
  auto height = StageManager::height();
  // The larger ratio wins, so the sky leaves no edge bare and may run over the stage. On 1280 x
  // 640 the ratios are 0.667 and 0.593; with 0.667 the sky is 720 high and sits at y = -40.
  float cover = std::max(width / SKY_WIDTH, height / SKY_HEIGHT);
  sky_->setScale(cover);
  sky_->setPosition((width - SKY_WIDTH * cover) / 2, (height - SKY_HEIGHT * cover) / 2);
  shade_->setWidth(width);
  shade_->setY(height - shade_->height());
  noticeButton_->setPosition(width - noticeButton_->width() - noticeInset, noticeInset);
  place(width, height);
}

MovieClip* LoginScreen::addEffect(std::string_view frames, float rate, const Rect& at, float scale) {
  MovieClip* effect = addMovie({}, frames, rate);
  // Moves the clip from the screen into the sky, so its position counts in 1920 x 1080 and follows
  // every resize. Only x and y of the rectangle are used.
  sky_->addChild(Ref(effect));
  effect->setPosition(at.x, at.y);
  effect->setScale(scale);
  return effect;
}

// Over the mountains, and on the tip of the tower.
void LoginScreen::addStars() {
  addEffect("star", 8, {1420, 110}, 8);
  addEffect("star", 12, {294, 232}, 6);
}

void LoginScreen::listen(Group& box, std::function<void()> onTap) {
  box.addEventListener(TOUCH, this, [&box, onTap = std::move(onTap)](TouchEvent& event) {
    const Touch* touch = event.getTouch(&box);
    if (!touch) return;
    bool isOver = touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled;
    box.setAlpha(isOver ? 1 : 0.6f);
    // A tap counts only if the finger is lifted over the box; sliding off before letting go calls
    // nothing, and neither does a cancelled touch. Both give the box its full colour back.
    if (touch->phase == TouchPhase::Ended && box.hitTest(touch->location(&box))) onTap();
  });
}

void LoginScreen::onSetting(Answer& answer) {
  const Value setting = answer ? XML2Object::to(Xml::parse(answer.text()))["setting"] : Value();
  // Without the setting start() is never called, so the screen stays where it is. A failed
  // download and a reply without a "setting" element both end here.
  if (setting.isNone()) return Log::fatal(this, "no setting of the build:", answer.problem);
  const Value& name = setting["fName"];
  // The name may be plain text or a table that holds it under "value".
  ApplicationManager::appFName = (name.isTable() ? name["value"] : name).toText();
  start();
}

// ---- the server

void LoginScreen::chooseServer() {
  if (services().v) {
    // The address from the check data replaces the stored one only if there is one. The id is
    // cleared in either case, so that an id stored earlier cannot point to another server.
    if (Text reviewed = services().checkData["u"].toText(); !reviewed.empty()) login().userServer = reviewed;
    login().userServerId.clear();
  }
  services().serverData = ServiceManager::getServerDataByUrl(login().userServer, login().userServerId);
  showServer();
}

void LoginScreen::onServerChosen(const Value& server) {
  // An empty choice leaves the current server as it is.
  if (server.isNone()) return;
  services().serverData = server;
  // Stored along with the entry, so that a later chooseServer() looks for the same server.
  login().userServer = server["url"].toText();
  login().userServerId = server["id"].toText();
  showServer();
}

void LoginScreen::showServer() {
  const Value& server = services().serverData;
  serverName_->setText(server.isNone() ? tr("login.tipNullService") : server["serverName"].toText());
}

// The account of a device belongs to the server that it was made on.
void LoginScreen::openServers() {
  bool isBound = LoginManager::isQuickUser() ||
                 (!LoginManager::haveUserPlatform && LoginManager::isNoAccountQuickUser());
  // A bound device is held back only while it has a server. If none was found, the list opens even
  // for it, or the player would have no way on.
  if (!services().serverData.isNone() && isBound) return TipManager::bubble(tr("login.tipCannotClick"));
  WindowManager::setCurrentWindow(WindowType::WINDOW_SERVERS);
}

// ---- the start

bool LoginScreen::checkVersion() {
  const Value& own = services().appData;
  // Taken over before the version is compared, so it holds even when an update is offered.
  if (own.has("rechargeType")) services().veryType = own["rechargeType"].toInt();
  // An equal or newer client goes on without a question.
  if (ApplicationManager::getVersionValue(own["version"].toText()) <= ApplicationManager::appVersion)
    return true;
  // Only "0" makes the update optional: it is still offered, but the start may go on. With any
  // other value the caller gets false and must stop.
  bool isForced = own["forceUpdate"] != "0";
  LoginManager::toDoUpdate(isForced);
  return !isForced;
}

void LoginScreen::startChannel() {
  LoginManager::startReport();
  // openServers() reads this flag, so a player's binding is judged rightly only after the channel
  // has started.
  LoginManager::haveUserPlatform = SDKManager::initSDK();
}

// ---- the notices

void LoginScreen::askForNotices() {
  constexpr std::size_t SHORTEST = 6;
  // Hidden until a reply with at least one notice arrives, so a missing address or a failed
  // request leaves no button that opens an empty window.
  noticeButton_->setVisible(false);
  const Text address = ServiceManager::getGlobalValueByName("servNoteUrl").toText();
  // Anything shorter than six characters is taken as no address.
  if (address.size() < SHORTEST) return;
  Log::log(this, "this maintenance url is:", address);
  make<HTTPOper>(address, "get", Value(), this, [this](OperationEvent& event) {
    onNotices(event.result.toText());
  })->execute();
}

void LoginScreen::onNotices(const Text& reply) {
  // Text that is not JSON becomes an empty value and fails the list test, just as JSON of another
  // shape does. The notices held so far are then left untouched.
  const Value list = parseJson(reply).value_or(Value());
  if (!list.isList()) return Log::error(this, "this servNote data format is error:", reply);
  // Each good reply replaces the whole list, so asking twice does not show a notice twice.
  notices_.clear();
  for (const Value& each : list.items())
    notices_.push_back({.briefTitle = each["briefTitle"].toText(),
                        .title = each["title"].toText(),
                        .startTime = each["startTime"].toText(),
                        .endTime = each["endTime"].toText(),
                        .content = each["content"].toText(),
                        .tag = each["tag"].toInt(),
                        .extraInfo = each["id"].toText()});
  noticeButton_->setVisible(!notices_.empty());
  Log::log(this, "this servNote length is:", notices_.size());
  Log::log(this, "this servNote button status is:", noticeButton_->visible());
}

void LoginScreen::showNotices() {
  // Read at the tap and not when the notices came, so the window follows the service list as it
  // stands then.
  const bool isMaintenance = ServiceManager::checkValueForApp("isMaintenance");
  WindowManager::showWindow(isMaintenance ? MAINTENANCE_NOTES : SERVICE_NOTES, notices_);
}

}  // namespace game
