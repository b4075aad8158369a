/*
 * Builds the login controls, keeps them in step with the account and the server, and turns a touch
 * into the right kind of login. addControls makes the controls, start decides which channel
 * buttons are seen and reads the switches that onEnter uses later, and place lays them out for a
 * stage size. A change of the user name runs showAccount again, which picks the enter button and
 * the account text. While consent is missing, offerLogin only sets a flag, and the consent event
 * opens the login dialog afterwards.
 */
#include "game/module/login/login/quick_login_screen.h"

#include "engine/tween/tween.h"
#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/module/login/login/user_argee_dialog.h"
#include "game/net/message/player.h"
#include "game/resource/resource_manager.h"
#include "game/service/account/external_logins.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

const ViewClass<QuickLoginScreen> quickLoginScreen;

constexpr float DESIGN_WIDTH = 1280, DESIGN_HEIGHT = 720;
constexpr float EXTERNAL_SCALE = 0.85f, LOGO_SCALE = 0.65f;
constexpr float ACCOUNT_WIDTH = 330, SERVER_WIDTH = 440, ENTER_WIDTH = 330, ENTER_HEIGHT = 96;

bool isExternal() { return login().hasToken() || login().isTaptapLogin; }
// A token or a Taptap login counts as an account by itself. Otherwise name and password must both
// be there; a name alone is not enough.
bool hasAccount() { return isExternal() || (!login().userName.empty() && !login().userPassword.empty()); }
// Any value other than "0" reads as on.
bool isOn(std::string_view key) { return ServiceManager::getGlobalValueByName(key) != "0"; }
// These channels bring login buttons of their own, so the common enter buttons and the account box
// stay hidden for them.
bool hasOwnEntrance() { return SDKType::isTxType() || SDKType::isKaoType(); }
bool isChinese() { return GameConfig::language == "zh_CN"; }
void openLoginDialog() { WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN); }

}  // namespace

void QuickLoginScreen::initialize() {
  LoginScreen::initialize();
  askForNotices();
  setTimeout(this, 400, &QuickLoginScreen::showLogo);
  // showAccount uses its label and both enter buttons without a null check, so they must exist
  // before this binding can call it.
  login().bind(login().userName, this, &QuickLoginScreen::showAccount);
  NResponder::add(ApplicationCMD::USER_HAS_ARGEE_PRIVACY, this, [this] {
    // The event also comes on openings where nobody had to be asked. Taking and clearing the flag
    // in one step makes one postponed offer open one dialog.
    if (std::exchange(offersLoginLater_, false)) openLoginDialog();
  });
}

// ---- what there is to see

void QuickLoginScreen::addControls(Group& all) {
  addStars();
  if (ServiceManager::checkValueForApp("show18p"))
    ageBadge_ = addImage({0, 0, 180, 75}, "a18plus", {.touchable = false});
  version_ = all.addLabel({}, "Version:" + ApplicationManager::appVersionName, {.style = Looks::TINY});

  accountBox_ = addBox(all, &QuickLoginScreen::onAccount);
  accountBox_->addImage({0, 0, ACCOUNT_WIDTH, 52}, "account_bg");
  accountBox_->addImage({9, 9}, "account_icon");
  account_ = accountBox_->addLabel({52, 0, ACCOUNT_WIDTH - 104, 52}, {}, {.shrinks = true});
  accountBox_->addImage({ACCOUNT_WIDTH - 50, 10}, "switch_icon");
  accountBox_->setVisible(!hasOwnEntrance());

  serverBox_ = addBox(all, &QuickLoginScreen::openServers);
  serverBox_->addImage({0, 0, SERVER_WIDTH, 58}, "server_bg");
  serverState_ = serverBox_->addImage({26, 21, 16, 16}, "server_state_icon_0");
  serverName_ =
      serverBox_->addLabel({52, 0, 250, 58}, {}, {.style = StyleManager::STYLE_BLACK_26, .shrinks = true});
  serverBox_->addLabel({306, 0, 126, 58}, "login.clickService",
                       {.style = Looks::AMOUNT, .align = Align::Center});

  enter_ = all.addPictureButton({}, "dl-jinru", &QuickLoginScreen::onEnter, "login.enter",
                                {.name = "btn_login_enter", .letters = ENTRANCE_LETTERS});
  quickEnter_ = all.addPictureButton({}, "quick-dl-jinru", &QuickLoginScreen::onEnter, "login.playNow",
                                     {.name = "btn_login_quick", .letters = ENTRANCE_LETTERS});
  // A touch must not reach onEnter while the login software is still being set up.
  for (GButton* enter : {enter_, quickEnter_}) enter->setEnabled(SDKManager::isLoginSetUp());
  terms_ = all.put({}, make<ServiceTerms>(this));
  terms_->setVisible(!SDKType::isKaoType());
  addExternalLogins(all);
  // In other languages tips_ stays null, which place() reads as a free strip at the foot of the
  // stage.
  if (!isChinese()) return;
  constexpr LabelLook TIP{.style = Looks::TINY, .align = Align::Center};
  tips_[0] = addLabel({}, "login.login18pTipss", TIP);
  tips_[1] = addLabel({}, "login.loginTipss", TIP);
}

void QuickLoginScreen::addExternalLogins(Group& all) {
  // Buttons start hidden because start() decides when they show. One whose channel is absent stays
  // null, so later uses test the pointer.
  const auto add = [&](const char* picture, auto onTap, bool isHidden = true) {
    auto* button = all.addPictureButton({}, picture, onTap, {}, {.hidden = isHidden});
    button->validate();
    button->initScale = EXTERNAL_SCALE;
    button->setScale(EXTERNAL_SCALE);
    return button;
  };
  if (FacebookUtils::check()) facebook_ = add("facebook", &QuickLoginScreen::onFacebook);
  if (TaptapUtils::checkCreate()) taptap_ = add("btn_taptap_login", [] { SDKManager::loginTaptap(); });
  if (taptap_) taptap_->setEnabled(SDKManager::isTaptapSetUp());
  if (SDKType::isTxType()) {
    qq_ = add("btn_qq_login", [this] { loginThrough("loginByQQAnd"); });
    weixin_ = add("btn_weixin_login", [this] { loginThrough("loginByWeiXinAnd"); });
  }
  // Visible from the beginning, and it does not ask about the terms, because their line is hidden
  // in this channel.
  if (SDKType::isKaoType())
    kakao_ = add(
        "btn_kakao_login", [] { SDKManager::loginSdk(); }, false);
}

void QuickLoginScreen::showLogo() {
  auto texture = ResourceManager::getTexture("Logo");
  if (!texture) return;
  logo_ = put({}, make<GImage>(texture));
  logo_->setTouchable(false);
  // With the pivot in the middle the logo shrinks from five times its size around its own centre.
  logo_->setPivot(logo_->width() / 2, logo_->height() / 2);
  placeLogo();
  logo_->setScale(LOGO_SCALE);
  tween(logo_, 0.4).ease(ease::backOut).scaleFrom(5).alphaFrom(0);
}

void QuickLoginScreen::placeLogo() {
  auto width = StageManager::width();
  auto height = StageManager::height();
  // The height comes from the texture and the final scale, not from the current scale, so a resize
  // during the opening animation finds the same spot. One third of the free height goes above the
  // logo: on a stage of 720, a logo drawn 260 high has its centre at 460 / 3 + 130, about 283.
  float own = logo_->texture()->height() * LOGO_SCALE;
  logo_->setPosition(width / 2, (height - own) / 3 + own / 2);
}

void QuickLoginScreen::place(float width, float height) {
  // The controls shrink or grow around the centre of the stage. At 960 by 720 the scale is 0.75
  // and the group moves to (120, 90), which leaves the point (480, 360) where it was.
  const float scale = std::min(width / DESIGN_WIDTH, height / DESIGN_HEIGHT);
  const float left = SystemManager::isPC() ? 15 : 75, middle = width / 2;
  controls_->setScale(scale);
  controls_->setPosition(width * (1 - scale) / 2, height * (1 - scale) / 2);

  version_->setPosition(left + 8, 10);
  accountBox_->setPosition(left, 36);

  // At a height of 720 with tips, foot is 684 and row is 556: the server box starts at 442, the
  // enter button reaches from 508 to 604, and the terms are centred on 640. Without tips these all
  // move down by 36.
  const float foot = tips_[0] ? height - 36 : height, row = foot - 128;  // the middle of the enter button
  serverBox_->setPosition(middle - SERVER_WIDTH / 2, row - 114);
  for (GButton* enter : {enter_, quickEnter_})
    enter->setPosition(middle - ENTER_WIDTH / 2, row - ENTER_HEIGHT / 2);
  terms_->validate();
  terms_->setPosition(middle - terms_->width() / 2, foot - 44 - terms_->height() / 2);

  const auto centre = [&](GButton* button, float x) {
    if (!button) return;
    // Measured at the origin, the bounds hold just the shift that scale and pivot cause. Without
    // the reset the old position would be counted again at the next resize.
    const Rect drawn = (button->setPosition(0, 0), button->bounds(controls_));
    button->setPosition(x - drawn.x - drawn.width / 2, row - drawn.y - drawn.height / 2);
  };
  constexpr float BESIDE = ENTER_WIDTH / 2 + 56, PAIR = 64;
  centre(facebook_, middle + BESIDE);
  centre(taptap_, middle - BESIDE);
  centre(qq_, middle - PAIR);  // these three stand in for the enter button
  centre(weixin_, middle + PAIR);
  centre(kakao_, middle);

  for (int i = 0; i < 2; ++i)
    if (tips_[i]) tips_[i]->setMaxWidth(width), tips_[i]->setPosition(0, height - 52 + 24.f * i);
  if (ageBadge_) ageBadge_->setPosition(left, foot - 100);
  if (logo_) placeLogo();
}

void QuickLoginScreen::showServer() {
  LoginScreen::showServer();
  i32 state = services().isMaintenance ? 0 : services().serverData["serverState"].toInt();
  // States from 1 to 4 have a picture here. Maintenance, 0 and anything outside that range, such
  // as 5, use picture 0.
  if (state < 1 || state > 4) state = 0;
  serverState_->setTexture(texture(PictureFamily{"server_state_icon_", "server_state_icon_0"}[state]));
}

void QuickLoginScreen::showAccount() {
  bool isQuick = LoginManager::isQuickUser();
  // Exactly one of the two enter buttons shows, or neither where the channel has its own entrance.
  enter_->setVisible(!isQuick && !hasOwnEntrance());
  quickEnter_->setVisible(isQuick && !hasOwnEntrance());

  if (!hasAccount()) return account_->setText(tr("login.tipAccount"));
  // This comes before the guest test, so a stored third-party login is named after its channel and
  // not by its account name.
  if (!isExternal() && login().isThirdLogin)
    return account_->setText(chosenText("login.and", GameConfig::loginSdk, "login.andpublic"));
  if (!login().isGuest()) return account_->setText(LoginManager::accountName());
  if (SDKManager::isQuickUser()) account_->setText(tr("login.localAccount"));
}

// ---- the start, and each return

void QuickLoginScreen::start() {
  showAccount();
  if (taptap_) taptap_->setVisible(TaptapUtils::checkShow());
  if (facebook_) facebook_->setVisible(FacebookUtils::check());
  chooseServer();
  // onEnter reads this switch when there is no account: it then registers a quick user instead of
  // opening the login dialog.
  services().isQuickLogin = !services().v && isOn("tolvaLoginOffen");
  services().isAutoLogin = isOn("autoLoginOfften");
  for (GButton* button : {qq_, weixin_})
    if (button) button->setVisible(true);

  // A list that does not know this application is for a newer one.
  if (services().appData.isNone()) {
    Log::fatal(this, "the service list has no app with this bundleID:", ApplicationManager::appID);
    return LoginManager::toDoUpdate(true);
  }
  // Either early return leaves isInitCplt as it was, so a first start that fails here keeps onOpen
  // from offering a login.
  if (!checkVersion()) return;
  if (services().v && GameConfig::language != "ko_KR" && !SDKType::hidesLoginAtStart()) offerLogin();
  startChannel();
  // The flag is static, so a screen built later in the same run already finds it set.
  isInitCplt = true;
}

void QuickLoginScreen::onOpen() {
  LoginScreen::onOpen();
  SDKManager::openKaoProtocol();
  showAccount();
  if (isInitCplt && services().v && GameConfig::language != "ko_KR" && !SDKType::hidesLoginOnReturn())
    offerLogin();
  // isInit_ is false the first time, so the call passes true once for this screen and false on
  // each return.
  UserArgeeDialog::askForConsent(!std::exchange(isInit_, true));
}

// Not in the place of the question for his consent, but after it.
void QuickLoginScreen::offerLogin() {
  // The flag must be set before askForConsent runs, because the answer to its question is what
  // opens the postponed dialog.
  offersLoginLater_ = UserArgeeDialog::isConsentMissing();
  if (!offersLoginLater_) openLoginDialog();
}

// ---- what the player may do

void QuickLoginScreen::onEnter() {
  // The terms are tested first, so a player who has not ticked them is reminded before the server
  // is looked at. After that the order decides: the platform's login, then a known account, then a
  // new quick user, and the dialog last.
  if (!terms_->checkIsAgree() || !LoginManager::hasServer()) return;
  SDKManager::loginBefore();
  if (!SDKManager::isNeedSimpleLogin() && LoginManager::haveUserPlatform) return SDKManager::loginSdk();
  if (hasAccount()) return LoginManager::useAccount();
  if (services().isQuickLogin) return LoginManager::quickUserRegister();
  openLoginDialog();
}

void QuickLoginScreen::onAccount() {
  if (!terms_->checkIsAgree()) return;
  // A quick user is sent to checkQuickUser before any other login is offered, so a switch does not
  // start straight away.
  if (LoginManager::isQuickUser()) return LoginManager::checkQuickUser(tr("login.quickUserTip"));
  if (SDKManager::isNeedSimpleLogin()) return openLoginDialog();
  if (LoginManager::haveUserPlatform) return SDKManager::loginSdk();
  if (LoginManager::isNoAccountQuickUser()) return TipManager::bubble(tr("login.tipCannotClick"));
  openLoginDialog();
}

void QuickLoginScreen::onFacebook() {
  if (!terms_->checkIsAgree()) return;
  // A quick user gets a hint here and the login is not started.
  if (LoginManager::isQuickUser()) return TipManager::bubble(tr("login.tipCannotClick"));
  ScreenManager::setLoadingState(true);
  SDKManager::loginSdk();
}

void QuickLoginScreen::loginThrough(const char* way) {
  if (terms_->checkIsAgree()) SDKManager::loginSdk(way);
}

}  // namespace game
