/*
 * The settings window: switches for sound and battle skills, buttons to other windows and account
 * actions, and a row of links to pages outside. The free functions at the top hold the choices
 * that depend on the build, the SDK, the language and the platform, and the window uses them as
 * handlers or conditions. initialize() creates what is fixed for the running build; onOpen()
 * decides again what the current account may see. After a button has been shown or hidden,
 * placeEntries() has to run to close the gaps.
 */
#include "engine/media/other_programs.h"
#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/alert_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/login/login/service_terms.h"
#include "game/net/message/common.h"
#include "game/net/message/kakao.h"
#include "game/net/message/lock.h"
#include "game/service/account/external_logins.h"
#include "game/service/account/login_manager.h"
#include "game/service/message_manager.h"
#include "game/service/sdk/bridge.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {
using namespace WindowType;
using namespace WebPage;

bool isLanguage(std::initializer_list<std::string_view> codes) {
  return std::ranges::count(codes, GameConfig::language) > 0;
}
// The channels are given as one text with spaces between them.
bool isOwnChannel() { return isBuiltFor("public steamTw"); }
bool isPublishersPC() { return isLanguage({"zh_TW"}) && SystemManager::isPC(); }

// ---- the pages outside

// Its address is an element of the configuration. A build without one asks the server for that page.
void openPage(const char* element, i32 otherwise) {
  const Text address = sdkSetting(element);
  // The server is also asked when the browser could not be opened, so a tap isn't lost if the
  // address is set but unusable.
  if (address.empty() || !openInBrowser(address)) CommonCGMessage::CG_REQUEST_WEBURL(otherwise);
}

// The first match decides, so the SDK comes before the language and platform. SITE goes along in
// each case as the page to ask the server for when the configured one fails.
void guanwangHandler() {
  if (SDKType::isKaoType()) return openPage("KakaoProbabilityPage", SITE);
  if (SDKType::isOzAType() || SDKType::isOzIType() || SDKType::isOzRType())
    return openPage("OzmiProbabilityPage", SITE);
  if (isPublishersPC()) return openPage("PublisherPage", SITE);
  CommonCGMessage::CG_REQUEST_WEBURL(SITE);
}

void forumHandler() {
  if (isBuiltFor("ozmi tstore")) return openPage("CommunityPage", FORUM);
  CommonCGMessage::CG_REQUEST_WEBURL(FORUM);
}

void serviceHandler() {
  if (isPublishersPC()) return openPage("PublisherServicePage", SERVICE);
  SDKManager::serviceHandler();
}

Text privacyAddress() {
  const Text& page = GameConfig::privacyPage;
  // Keeps the address up to and including the last slash and puts another file name behind it:
  // "a/b/page.html" keeps "a/b/". Without a slash rfind() gives npos, npos + 1 wraps to 0, and
  // just the file name is left.
  if (isOwnChannel()) return page.substr(0, page.rfind('/') + 1) + "privacy_brix.html";
  if (isBuiltFor("honor huaweiZh anzhi dangle wdj xiaomi 360 wq VivoCcs keke pps Oppo tencentky"))
    return page;
  return TermsPages::privacyAddress();
}

// ---- the account

void changeServerHandler() {
  NResponder::dispatch(ApplicationCMD::ON_GAME_LOGOUT);
  MessageManager::instance().logout();
  LoginManager::haceCancelCert = false;
  if (TaptapUtils::checkShow()) SDKManager::Unionid.clear();
}

void logoutHandler() {
  changeServerHandler();
  if (!isOwnChannel()) SDKManager::logoutSdk();
}

// Two kinds of players qualify: a guest on the own channel while services().v is not set, and a
// quick user without an account who has no platform login.
bool canBindAccount() {
  const bool isOwnGuest = !services().v && login().isGuest() && isOwnChannel();
  return isOwnGuest || (!LoginManager::haveUserPlatform && LoginManager::isNoAccountQuickUser());
}

bool canCloseAccount() {
  if (isBuiltFor("huaweiZh") || SystemManager::isPC()) return true;
  // On iOS one language is left out, on the other phones just four are let in. So ko_KR gets the
  // entry on neither, ja_JP on both, and fr_FR on iOS alone.
  return SystemManager::isIOS() ? !isLanguage({"ko_KR"}) : isLanguage({"en_US", "th_TH", "vi_VN", "ja_JP"});
}

// Most builds open the dialog for deleting the account. For huaweiZh the player confirms an alert
// instead, and the request goes out only from that confirmation; the program ends when the answer
// reaches the listener below.
void closeAccount() {
  if (!isBuiltFor("huaweiZh")) return WindowManager::showWindow(DELETE_ACCOUNT_DIALOG, Shown::OnTop);
  AlertAction withdraw(tr("crossTournament.btnConfirm"));
  withdraw.callBack = [] { KakaoCGMessage::CG_TUO_TUI(); };
  alertWithChoice(tr("system.undeleteUserTip"), tr("system.quitBtn"), withdraw);
}

// Stands outside the window class, so the answer ends the program even if the settings have been
// closed meanwhile.
const AlwaysHears withdrawal{KakaoGCMessage::GC_GET_TUO_TUI, [] { SystemManager::exit(); }};

class SettingWindow final : public Dialog {
 public:
  SettingWindow()
      : Dialog({.title = "SettingWindow.systemSetting",
                .width = 597,
                .height = 450,
                .textures = "setting",
                .releasesTextures = true}) {}

 private:
  void initialize() override {
    addSwitches();
    addEntries();
    addLinks();
    addLabel({24, 414}, "Ver:" + ApplicationManager::appVersionName, {.style = Looks::HINT});
    if (isLanguage({"zh_CN"})) {
      TermsPages::addLink(*this, {380, 412}, "system.servicePrivacy", Looks::SMALL, &privacyAddress);
      TermsPages::addLink(*this, {484, 412}, "system.servicePrivacyZh", Looks::SMALL,
                          &TermsPages::memberTermsAddress);
    }
    // The callback uses lock_, so addEntries() has to come first. This offer can change while the
    // window is open, and the entries are then placed anew, or the lock would leave a hole or
    // cover another button.
    functions().bind(functions().isPassWordSet, this, [this](bool isOffered) {
      lock_->setVisible(isOffered);
      placeEntries();
    });
  }

  // The account can change between two openings, so these conditions are tested here and not in
  // initialize(). placeEntries() comes after both setVisible() calls because it skips hidden
  // buttons.
  void onOpen() override {
    bind_->setVisible(canBindAccount());
    secretary_->setVisible(functions().littleSecretary);
    placeEntries();
    const bool isInReview = !SDKType::isKaoType() && services().v;
    const bool showsLinks = !ServiceManager::checkAppFuncOpen("hideBBS") && !isInReview;
    for (Group* link : links_) link->setVisible(showsLinks);
    // Has to follow the loop, which may just have hidden this link too: on this channel the
    // service stays within reach when the other links are gone.
    if (isBuiltFor("VivoCcs")) links_.back()->setVisible(true);
    if (SDKType::isKaoType()) KakaoCGMessage::CG_GET_KAKAO_TUOTUI_TIMES();
  }

  // Joins each switch to its model in both directions: bind() carries the stored value into the
  // check box, and the CHANGE listener writes the player's choice back.
  void addSwitches() {
    auto& sound = SoundModelLocator::instance();
    auto& alerts = AlertModelLocator::instance();
    addPanel({20, 62, 557, 62});
    GCheck* music = addCheck({40, 70}, "SettingWindow.gameMusic");
    GCheck* effects = addCheck({206, 70}, "SettingWindow.gameSound");
    GCheck* skills = addCheck({372, 70}, "SettingWindow.togBattleSkill");
    sound.bind(sound.musicOn, music, &GCheck::setSelected);
    sound.bind(sound.soundOn, effects, &GCheck::setSelected);
    alerts.bind(AlertModelLocator::BATTLE_SKILLS, skills, &GCheck::setSelected);
    music->addEventListener(CHANGE, this, [&sound, music] { sound.setMusicOn(music->isSelected()); });
    effects->addEventListener(CHANGE, this, [&sound, effects] { sound.setSoundOn(effects->isSelected()); });
    skills->addEventListener(
        CHANGE, this, [&alerts, skills] { alerts.changeState(alerts.BATTLE_SKILLS, skills->isSelected()); });
  }

  void addEntries() {
    // Creates every button at 0, 0 and leaves the place to placeEntries(), so the order of the
    // calls is the order on the screen. The lambda returns the pointer by value, so the pointers
    // kept in members stay good when entries_ grows.
    const auto add = [this](Words says, auto onTap, Name style = Looks::MAIN_BUTTON) {
      return entries_.emplace_back(addButton({0, 0, 178}, says, onTap, {.style = style}));
    };
    const auto opens = [](i32 windowID) { return [windowID] { WindowManager::showWindow(windowID); }; };
    add("SettingWindow.openMail", opens(GROUP_MAILS));
    secretary_ = add("Secretary.secretaryTitle", opens(WINDOW_LITTLE_SECRETARY));
    add("SettingWindow.goldCoinWarning", opens(WINDOW_CONSUME));
    // Unlike its neighbours this one opens no window by itself: it sends a request, and what
    // follows depends on the answer.
    lock_ = add("Password.locktip", [] { LockCGMessage::CG_LOCK_PANEL(); });
    if (!SystemManager::isPC()) add("SettingWindow.pushSetting", opens(WINDOW_XG_PUSH_SETTING));
    bind_ = add("SettingWindow.bindAccount", opens(DIALOG_LOGIN));
    const bool isKakao = SDKType::isKaoType();
    add(isKakao ? Words("KakaoSetting.userquit") : Words("SettingWindow.changeID"), &logoutHandler,
        Looks::SECOND_BUTTON);
    if (!isKakao && isLanguage({"zh_CN"}))
      add("SettingWindow.changeServer", &changeServerHandler, Looks::SECOND_BUTTON);
    if (canCloseAccount()) add("SettingWindow.changeUserStatus", &closeAccount, Looks::SECOND_BUTTON);
  }

  // Three in a row, without gaps.
  void placeEntries() {
    int place = 0;
    for (GButton* entry : entries_) {
      if (!entry->visible()) continue;
      // place counts visible buttons only. The fifth has place 4, so column 1 and row 1, which
      // gives x 22 + 187 = 209 and y 134 + 60 = 194.
      entry->setPosition(static_cast<float>(22 + 187 * (place % 3)),
                         static_cast<float>(134 + 60 * (place / 3)));
      ++place;
    }
  }

  void addLinks() {
    addDivider({24, 316, 549});
    // The row is centred, so it stays in the middle whether a build has two links or more.
    Group* row = addColumn({0, 324, 597}, {.align = Align::Center})->addRow(NEXT, {.gap = 8});
    const auto add = [row](const char* picture, Words says, auto onTap) {
      Group* link = row->addGroup({0, 0, 124, 86});
      GButton* button = link->addPictureButton({32, 0}, picture, onTap);
      addCaption(*link, button, {0, 60, 124}, says,
                 {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
      return link;
    };
    links_.push_back(add("xt_guan", "SettingWindow.site", &guanwangHandler));
    if (!isBuiltFor("ozmiios nstore"))
      links_.push_back(add("xt_luntan", "SettingWindow.forum", &forumHandler));
    if (SDKType::isOzAType() || SDKType::isOzIType())
      links_.push_back(add("xt_luntan2", "SettingWindow.userCenter", &SDKManager::userCenter));
    else
      links_.push_back(add("xt_kefu", "SettingWindow.service", &serviceHandler));
    // This link and the rating below are left out of links_ on purpose: onOpen() doesn't hide
    // them, and links_.back() goes on meaning the link added just before.
    if (SDKType::isKaoType())
      add("btn_kakao_setting", "SettingWindow.channel", [this] {
        hide();
        SDKManager::openKaoSetting();
      });
    if (SDKType::isOzRType())
      add("renzheng", "SettingWindow.rating", [this] {
        TipManager::tip(Value::box(Description{texture("renzhengTip"), {}, tr("SettingWindow.ratingTip")}), 0,
                        "C", {}, TipRender<ImageTipRenderer>());
      });
  }

  List<GButton*> entries_;
  List<Group*> links_;  // the service is the last
  GButton *bind_ = nullptr, *secretary_ = nullptr, *lock_ = nullptr;
};
const ViewClass<SettingWindow> settingWindow{WINDOW_SETTING};

}  // namespace
}  // namespace game
