/*
 * Plays whole sessions through RealmRun and changes the player between them, to see what the next
 * one can find of the last. live() spreads marked data over chat, notices and the map,
 * becomeAnother() swaps the credentials, and after a login expectNothingOfTheFormer() searches the
 * stage, the session models and the stored conversations. The tests differ in how the session
 * ends: by a lost connection, a new login, an interrupting login or a long pause in the
 * background. live() has to come before the search, since an empty mark would be found in every
 * text.
 */
#include <gmock/gmock.h>

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/store/local_store.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/chat_consts.h"
#include "game/constant/window_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/chat_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/activity.h"
#include "game/net/message/hero_data.h"
#include "game/service/account/login_manager.h"
#include "game/service/manager_very.h"
#include "game/service/world/world_mediator.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Tests that no data of a player remains after another one has logged in. All data of a player contains his
// mark, so that the test can search for it.
struct NextLord : testing::Test, RealmRun {
  Text mark;
  // Held weakly, so that the test does not keep the map alive itself; it turns empty once nobody
  // else owns the scene.
  Weak<Screen> formerMap;

  // Needs a player who is logged in and has at least one hero, since at(0) throws on an empty
  // list.
  void live(const Text& newMark) {
    mark = newMark;
    const auto& player = PlayerModelLocator::instance();
    for (i32 scope : {ChatConsts::CHAT_SCOPE_PRIVATE, ChatConsts::CHAT_SCOPE_WORLD})
      tell(ChatGCMessage::GC_CHAT_MSG, {.content = PlayerMarkup(mark + " has a secret"),
                                        .fromRoleName = "friend of " + mark,
                                        .fromRoleUUID = Long::of(77),
                                        .scope = scope,
                                        .toRoleName = player.name,
                                        .toRoleUUID = player.roleUUID});
    tell(CommonGCMessage::GC_SYSTEM_NOTICE, {.message = Markup("news of " + mark)});
    NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE, "more news of " + mark);
    // Countries and marches carry numbers and no mark, so the search for the mark cannot find
    // them; they are checked for emptiness instead.
    tell(ActivityGCMessage::GC_DIPLOMACY_EXP_IS_MAX, {.countries = {{.targetCountryId = 4, .isMaxExp = 1}}});
    ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
    // The scene may only be fetched once the map is open, or there would be nothing to watch.
    passUntil([] { return ScreenManager::isOpen(ScreenType::WORLD_SCREEN); }, "the map does not open");
    formerMap = ScreenManager::getScene(ScreenType::WORLD_SCREEN);
    WorldMediator::home().runTo({{.from = 1, .to = 2, .points = {{0, 0}, {5000, 0}}}},
                                player.heros.at(0)->heroID);
  }
  // Changes the credentials only. The former session goes on until the caller logs in.
  void becomeAnother(const Text& account) {
    LoginModelLocator& login = LoginModelLocator::instance();
    login.userName = account;
    login.userPassword = "secret";
  }
  // Returns all texts on the stage that contain the mark, including invisible ones.
  static List<Text> textsWith(const Text& mark, const DisplayObject& root = Application::stage()) {
    List<Text> found;
    if (auto* text = dynamic_cast<const TextRenderer*>(&root); text && text->text().find(mark) != Text::npos)
      found.push_back(text->text());
    // Descends into each container whether or not it is shown, because a hidden window that still
    // holds the old text would show it when it opens again.
    if (auto* container = dynamic_cast<const Container*>(&root))
      for (const auto& child : container->children())
        std::ranges::copy(textsWith(mark, *child), std::back_inserter(found));
    return found;
  }
  void expectNothingOfTheFormer() {
    const LoginModelLocator& login = LoginModelLocator::instance();
    const ChatModelLocator& chat = ChatModelLocator::instance();
    // Gives late messages and delayed drawing a second to appear before the search begins.
    pass(1000);
    EXPECT_THAT(textsWith(mark), IsEmpty());
    EXPECT_FALSE(formerMap) << "his map would open again";
    // Searches the written form of each model, so a newly added session model is covered without a
    // change here. The type name tells which one failed.
    for (const SessionState* model : SessionState::all())
      EXPECT_THAT(writeJson(model->source()), Not(HasSubstr(mark))) << typeid(*model).name();
    EXPECT_THAT(chat.getAllPrivateList(), IsEmpty());
    EXPECT_THAT(WorldModelLocator::getInstance().diplomacyCountrys, IsEmpty());
    EXPECT_THAT(WorldMediator::home().marches, IsEmpty());

    // Receives another chat line, because this stores the conversations on the device.
    tell(ChatGCMessage::GC_CHAT_MSG, {.content = PlayerMarkup("welcome"),
                                      .fromRoleName = "Sun",
                                      .fromRoleUUID = Long::of(78),
                                      .scope = ChatConsts::CHAT_SCOPE_PRIVATE,
                                      .toRoleUUID = PlayerModelLocator::instance().roleUUID});
    // The store is opened under the name and server of the new player, as the file name is built
    // from both.
    const Text talks = writeJson(
        LocalStore::open("chatconfig/" + urlEncode(login.userName) + "_" + urlEncode(login.userServerId))
            ->data);
    // Proves that the conversations have been written at all; without it, the missing mark in the
    // next check would mean nothing.
    EXPECT_THAT(talks, HasSubstr("welcome"));
    EXPECT_THAT(talks, Not(HasSubstr(mark)));
  }
};

TEST_F(NextLord, FindsNothingOfTheLastOneWheneverTheLineBreaks) {
  using namespace WindowType;
  // The loss is placed before, during and after the opening of a window, since a window that is
  // still on its way could arrive in the next session.
  const struct {
    i32 asked;  // requested when the connection is lost, while another window is open
    int turns;  // frames between the request and the loss
  } moments[] = {{GROUP_QUEST, 0}, {GROUP_MAILS, 1}, {WINDOW_LITTLE_SECRETARY, 3}, {GROUP_QUEST, 30}};
  int lord = 0;
  for (const auto& [asked, turns] : moments) {
    SCOPED_TRACE(testing::Message() << "window " << asked << " after " << turns << " turns");
    // Each round has a mark of its own, lord1 to lord4, and the account names do not contain it,
    // so a match can only come from old data.
    live("lord" + std::to_string(++lord));
    WindowManager::showWindow(WINDOW_BAG);
    passUntil([] { return WindowManager::isOpen(GROUP_EQUIPMENT); }, "the bag does not open");
    WindowManager::showWindow(asked);
    // With 0 turns the connection is lost in the same frame as the request.
    for (int i = 0; i < turns; ++i) Application::turn();
    TCPService::setNetwork(false);
    // The network returns at once, so that the old session is broken but the next login can
    // succeed.
    TCPService::setNetwork(true);
    pass(1000);
    tap("Confirm");
    passUntil([] { return ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN); }, "no login screen");
    pass(1000);
    becomeAnother("account" + std::to_string(lord));
    login();
    expectNothingOfTheFormer();
  }
}

TEST_F(NextLord, HasAnAssistantAndPurchasesOfHisOwn) {
  auto& assistant = AutoAssistModelLocator::instance();
  // A reference, so the later checks see the current list and not the state of this moment.
  const auto& bought = ManagerVery::getInstance().IosChargedList;
  LoginModelLocator& login = LoginModelLocator::instance();
  // Copies, because becomeAnother() overwrites both fields and the first player has to return
  // later.
  const Text account = login.userName, password = login.userPassword;
  assistant.choice().heroIds = {PlayerModelLocator::instance().heros.at(0)->heroID};
  tell(ChargeGCMessage::GC_IOS_CHARGED_LIST, {.chargedList = {"gold60"}});
  EXPECT_EQ(bought.size(), 1u) << "though no panel is open";

  becomeAnother("second");
  loginAgain();
  EXPECT_THAT(assistant.herosAutoAssist(), IsEmpty());
  EXPECT_THAT(bought, IsEmpty());

  login.userName = account;
  login.userPassword = password;
  loginAgain();
  // The choice was hidden from the second player but not erased: it belongs to the account and
  // comes back with it.
  EXPECT_EQ(assistant.herosAutoAssist().size(), 1u) << "the first has paid for him";
}

struct PhoneInAPocket : testing::Test, RealmRun {
  PhoneInAPocket() : RealmRun({.platform = Platform::Android}) {}
};

TEST_F(PhoneInAPocket, EndsTheSessionAfterThreeMinutes) {
  // The short pause has to come first, since the long one ends the session. After 2 minutes the
  // player is still in the game, after 4 he is back at the login screen.
  for (i64 minutes : {2, 4}) {
    Application::setActive(false);
    pass(minutes * 60'000, 10'000);
    Application::setActive(true);
    pass(1000);
    EXPECT_EQ(MessageManager::instance().handshakeSuccess(), minutes == 2);
    EXPECT_EQ(ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN), minutes == 2);
  }
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN));
  EXPECT_FALSE(find("Confirm")) << "he need not be told";
}

// Nobody logs out here and no line breaks, so the new login itself has to clear away the running
// session.
TEST_F(NextLord, FindsNothingOfTheLastOneWhoseGameHeInterrupts) {
  live("first");
  becomeAnother("second");
  LoginManager::doLogin();  // as when a store's SDK reports another player
  passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }, "he does not get in");
  expectNothingOfTheFormer();
}

}  // namespace
}  // namespace game
