/*
 * Builds the login form on a 1280 by 720 design surface, which place() scales and centres as one
 * piece. The two input fields mirror the account in login(): fillInputs() copies it in when the
 * screen starts, opens or hears of a new account, and onLogin() writes the typed text back before
 * the login begins. Registering and changing a password happen in separate windows, which report
 * back through NResponder commands. addControls() has to have created the fields before a handler
 * uses them.
 */
#include "game/module/login/loginTW/quick_login_screen_tw.h"

#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/resource/resource_manager.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

const ViewClass<QuickLoginScreenTW> quickLoginScreenTW;

constexpr float DESIGN_WIDTH = 1280, DESIGN_HEIGHT = 720, RAISED = 30;
constexpr float BAR_WIDTH = 526, BAR_HEIGHT = 71, GAP = 10;
constexpr float LEFT = (DESIGN_WIDTH - BAR_WIDTH) / 2, FORM = 312;
constexpr float QUICK_TOP = 214, QUICK_WIDTH = 245;
constexpr BubbleArgs REMINDER{.size = 25, .bold = true};

// On Android the player accepts the member contract first.
auto opens(i32 window, i32 contract) {
  // The platform is asked at the tap. The contract window leads on to the account window itself,
  // so both ways end at the same dialog.
  return [=] { WindowManager::setCurrentWindow(SystemManager::isAndroid() ? contract : window); };
}

}  // namespace

void QuickLoginScreenTW::initialize() {
  noticeInset = 40;
  LoginScreen::initialize();
  using namespace ApplicationCMD;
  NResponder::add(TW_CREATE_ACCOUNT_SUCCESS, this, &QuickLoginScreenTW::fillInputs);
  // QuickRegistDialogTW stores the name before the password, so a refill caused by the name alone
  // may still find no password. TW_CREATE_ACCOUNT_SUCCESS, sent after both are stored, then fills
  // the fields.
  login().bind(login().userName, this, &QuickLoginScreenTW::fillInputs);
  NResponder::add(TW_CHANGE_PW_SUCCESS, this, &QuickLoginScreenTW::onPasswordChanged);
  NResponder::add(TW_QUICK_LOGIN_SET_INPUT, this, [this](bool isShown) {
    name_->setVisible(isShown);
    password_->setVisible(isShown);
  });
}

void QuickLoginScreenTW::addControls(Group& all) {
  glow_ = addEffect("glow", 8, {1315, 235}, 4);
  glow_->loop = false;
  // The clip plays once and hides at its end, until replayGlow() shows it again.
  glow_->addEventListener(COMPLETE, this, [this] { glow_->setVisible(false); });
  setViewInterval(this, 5000, &QuickLoginScreenTW::replayGlow);
  addStars();
  addEffect("cloud", 8, {0, 120}, 12);
  addEffect("fire1", 12, {246, 739}, 1.5f);  // in the picture's braziers
  addEffect("fire2", 12, {453, 756}, 1.5f);
  addEffect("fire3", 12, {1650, 478}, 1.5f);

  if (auto texture = ResourceManager::getTexture("Logo")) {
    auto* logo = all.put({}, make<GImage>(texture));
    logo->setTouchable(false);
    // The group sits RAISED above the centre, so the free strip runs from 30 down to 214 and is
    // 184 high. With a gap of 10 above and below, a logo 328 high is halved to 164, while one 100
    // high keeps its size and starts at 72.
    const float room = QUICK_TOP - RAISED, scale = std::min(1.f, (room - 2 * GAP) / texture->height());
    logo->setScale(scale);
    logo->setPosition((DESIGN_WIDTH - texture->width() * scale) / 2,
                      RAISED + (room - texture->height() * scale) / 2);
  }
  constexpr i32 quick = WindowType::DIALOG_QUICK_REGIST_TW, quickContract = WindowType::USER_AGREEMENT_TW,
                form = WindowType::DIALOG_CREATE_ACCOUNT_TW, formContract = WindowType::USER_AGREEMENT_TW2;
  all.addPictureButton({(DESIGN_WIDTH - QUICK_WIDTH) / 2, QUICK_TOP}, "quickResgter",
                       opens(quick, quickContract), {}, {.hidden = isBuiltFor("steamTw")});

  // Draws the background of a form row and returns the area for its text, 10 in from the sides and
  // 12 from top and bottom. Row 1 starts at 312 + 81 = 393, its text at 405.
  const auto addBar = [&](Group& where, int row) {
    where.addImage({LEFT, FORM + static_cast<float>(row) * (BAR_HEIGHT + GAP), BAR_WIDTH, BAR_HEIGHT},
                   "dl_userBarBg", {.grid = Rect{30, 20, 60, 31}});
    return Rect{LEFT + 10, FORM + static_cast<float>(row) * (BAR_HEIGHT + GAP) + 12, 506, 47};
  };
  name_ = all.addInput(addBar(all, 0), {.prompt = "login.tipAccount"});
  password_ = all.addInput(addBar(all, 1), {.prompt = "login.tipPassword", .secret = true});
  for (InputField* input : {name_, password_}) {
    input->setBackgroundSkin(nullptr);
    input->editor()->setFormat({.font = "Arial", .size = 24, .color = Ink::VALUE, .align = Align::Center});
  }
  Group* box = addBox(all, &QuickLoginScreenTW::openServers);
  Rect bar = addBar(*box, 2);
  serverName_ = box->addLabel({bar.x, bar.y, 250, bar.height}, {},
                              {.style = Looks::LARGE, .align = Align::Right, .shrinks = true});
  box->addLabel({bar.x + 270, bar.y, 200, bar.height}, "login.clickService",
                {.style = Looks::SMALL, .color = Ink::AMOUNT});

  all.addButton({LEFT + BAR_WIDTH + GAP, FORM + BAR_HEIGHT + GAP, 170, BAR_HEIGHT}, "login.login",
                &QuickLoginScreenTW::onLogin, {.style = Looks::MAIN_BUTTON, .name = "btn_login"});
  const float below = FORM + 3 * (BAR_HEIGHT + GAP) + 8;
  all.addPictureButton({DESIGN_WIDTH / 2 - 187 - 20, below}, "registerBtn", opens(form, formContract));
  all.addPictureButton({DESIGN_WIDTH / 2 + 20, below}, "changePassBtn",
                       &QuickLoginScreenTW::onChangePassword);
}

void QuickLoginScreenTW::replayGlow() {
  glow_->stop();
  glow_->play();
  glow_->setVisible(true);
}

void QuickLoginScreenTW::place(float width, float height) {
  // The smaller ratio fits both directions: 1600 by 720 gives a scale of 1 and leaves 160 free on
  // either side. RAISED is subtracted unscaled, so it is the same distance at any scale.
  float scale = std::min(width / DESIGN_WIDTH, height / DESIGN_HEIGHT);
  controls_->setScale(scale);
  controls_->setPosition((width - DESIGN_WIDTH * scale) / 2, (height - DESIGN_HEIGHT * scale) / 2 - RAISED);
}

void QuickLoginScreenTW::start() {
  fillInputs();
  chooseServer();
  if (checkVersion()) startChannel();
}

void QuickLoginScreenTW::onOpen() {
  LoginScreen::onOpen();
  fillInputs();
  askForNotices();
}

void QuickLoginScreenTW::fillInputs() {
  // Half an account counts as none: if either part is missing, both fields are blanked.
  bool isKnown = !login().userName.empty() && !login().userPassword.empty();
  name_->setText(isKnown ? login().userName : "");
  password_->setText(isKnown ? login().userPassword : "");
}

void QuickLoginScreenTW::onLogin() {
  const Text name = StringUtil::trim(name_->text()), password = StringUtil::trim(password_->text());
  if (name.empty()) return TipManager::bubble(tr("login.nullAccount"), this, REMINDER);
  if (password.empty()) return TipManager::bubble(tr("login.nullPW"), this, REMINDER);
  login().setAccount(name, password);
  LoginManager::useAccount();
}

void QuickLoginScreenTW::onChangePassword() {
  // The change dialog sends the stored name and password, so it needs a stored account, whatever
  // is typed here.
  if (login().userName.empty()) return TipManager::bubble(tr("login.haveNoAccount"), this, REMINDER);
  WindowManager::setCurrentWindow(WindowType::DIALOG_CHANGE_PASSWORD_TW);
}

void QuickLoginScreenTW::onPasswordChanged() {
  WindowManager::hideWindow(WindowType::DIALOG_CHANGE_PASSWORD_TW);
  // A change made for another account than the one in the field must not overwrite the stored
  // password.
  if (name_->text() != LoginManager::changedUserName) return;
  login().userPassword = LoginManager::changedPassword;
  password_->setText(login().userPassword);
}

}  // namespace game
