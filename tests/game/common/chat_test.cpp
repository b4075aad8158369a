/*
 * Drives the chat model, its window and the announcement bands by direct calls and dispatched
 * commands, and checks what reaches listeners, lists and the screen. The chat fixture records the
 * content of lines sent out with GC_CHAT_MSG, so a test adds lines to the shared model and
 * compares what was heard or kept. The announcement tests step time in frames of 0.02 seconds
 * instead and count display objects that are added or moved.
 */
#include "engine/core/watching.h"
#include "engine/text/markup.h"
#include "engine/text/text_editor.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/home/faceui/announce.h"
#include "game/module/home/faceui/marquee.h"
#include "game/module/social/chat/chat_utils.h"
#include "game/module/social/chat/emoticon_chat_window.h"
#include "tests/game/component/kit.h"
#include "tests/support/views.h"

namespace game {
namespace {

using namespace ChatConsts;
using testing::ElementsAre;
using testing::HasSubstr;

// The black list names players by the decimal text of these ids: "2" there is CAO and "3" is SUN.
constexpr Long ME = Long::of(1), CAO = Long::of(2), SUN = Long::of(3);

// Initialised before the model, which writes a welcome message.
struct Texts {
  Texts() {
    LocaleManager::setLang(Xml::parse(
        "<texts><Chat><system text='Herald'/><you text='You'/><privateTalk text='{0} to {1}: {2}'/>"
        "<countryTalkPrefix text='[C]'/><worldTalk text='[{0}] {1}: {2}'/><worldTalk2 text='{0}: {1}'/>"
        "<systemTalk text='{0}'/><crossTalk text='{0}: {1}'/><crossTalknew text='{0}{1}'/>"
        "<notice1 text='one'/><notice2 text='two'/><notice3 text='three'/><maskValue "
        "text='gm::admin:'/></Chat>"
        "<common><countryShu text='Shu'/></common></texts>"));
  }
};

// Bases are built in the order in which they are listed and members after them, so the texts are
// set before Desk and the chat reference come to life. Keep Texts first.
struct Chat : Texts, Desk {
  Chat() {
    PlayerModelLocator& player = PlayerModelLocator::instance();
    player.name = "Liu";
    player.roleUUID = ME;
    NResponder::add(ApplicationCMD::GC_CHAT_MSG, this, &Chat::hear);
  }
  void hear(const ChatLine& line) { heard.push_back(line.content); }
  // A sender other than CAO is named "Sun", so a test that needs another name must set it
  // afterwards or use whisper().
  static ChatLine say(const Text& content, Long who = CAO, i32 scope = CHAT_SCOPE_WORLD) {
    return {
        .content = content, .fromRoleName = who == CAO ? "Cao" : "Sun", .fromRoleUUID = who, .scope = scope};
  }
  // Goes towards the player. Private lines that he writes himself are spelled out in the tests,
  // with ME as the sender.
  static ChatLine whisper(const Text& content, const Text& name, Long id) {
    return {.content = content,
            .fromRoleName = name,
            .fromRoleUUID = id,
            .scope = CHAT_SCOPE_PRIVATE,
            .toRoleName = "Liu",
            .toRoleUUID = ME};
  }
  ChatModelLocator& chat = ChatModelLocator::instance();
  List<Text> heard;
};

TEST_F(Chat, LinesWaitForTheViewAndThenComeOnceAndInOrder) {
  // Three greetings and 18 lines make 21 for a list of 20, so "one" drops out and "two" is the
  // oldest left.
  for (int i = 1; i <= 18; ++i) chat.addChatMessage(say(std::to_string(i)));
  EXPECT_THAT(heard, ElementsAre());
  chat.initedHandler();
  // The second call must not send the waiting lines again, or heard would hold more than
  // MAX_CHATLINE.
  chat.initedHandler();
  ASSERT_EQ(heard.size(), MAX_CHATLINE) << "the first of three greetings is too old";
  EXPECT_EQ(heard.front(), "two");
  EXPECT_EQ(heard.back(), "18");
  // Once the view is ready a line goes out directly, while the list stays at its limit by losing
  // its oldest line.
  chat.addChatMessage(say("19"));
  EXPECT_EQ(heard.back(), "19");
  EXPECT_EQ(chat.chatList.size(), MAX_CHATLINE);
}

TEST_F(Chat, ThePlayerHearsOnlyWhomHeWantsTo) {
  // Cao's line to the world passes although he is on the list; his talk to the country and a
  // private line to him are refused.
  chat.blackList = {{"2", "Cao", ""}};
  EXPECT_TRUE(chat.addChatMessage(say("to all")));
  EXPECT_FALSE(chat.addChatMessage(say("to the country", CAO, CHAT_SCOPE_COUNTRY)));
  EXPECT_FALSE(chat.addChatMessage({.fromRoleName = "Liu",
                                    .fromRoleUUID = ME,
                                    .scope = CHAT_SCOPE_PRIVATE,
                                    .toRoleName = "Cao",
                                    .toRoleUUID = CAO}));
  // Same sender and scope as the refused line above, so the flag alone makes the difference.
  ChatLine important = say("hear me", CAO, CHAT_SCOPE_COUNTRY);
  important.showForce = true;
  EXPECT_TRUE(chat.addChatMessage(important));
  PlayerModelLocator::instance().isChatShowSys = false;
  // This line has the name of the system text and no role id. It is held back by the switch above,
  // while a player's line to the world still passes.
  EXPECT_FALSE(chat.addChatMessage({.content = "news", .fromRoleName = "Herald", .scope = CHAT_SCOPE_WORLD}));
  EXPECT_TRUE(chat.addChatMessage(say("still here", SUN)));
}

TEST_F(Chat, KeepsTheTalksWithTheLatestPartners) {
  chat.initedHandler();
  // Eleven partners, with ids 101 to 111, compete for ten places. P1 is the oldest and loses its
  // name, its talk and its red point together.
  for (u64 i = 1; i <= 11; ++i)
    chat.addChatMessage(whisper("hi", "P" + std::to_string(i), Long::of(100 + i)));
  EXPECT_EQ(chat.chatpersonNameList.size(), 10u);
  EXPECT_EQ(chat.chatpersonNameList.front(), "P11");
  EXPECT_TRUE(chat.getOnePrivateList("P1").empty());
  EXPECT_EQ(chat.redPoint.size(), 10u) << "nobody could read what the first one has written";
  // The talk with P7 holds one "hi" and the history brings two. The result is two and not three,
  // because one of them is matched with the line already there. P7 also moves to the front.
  chat.addHistory({whisper("hi", "P7", Long::of(107)), whisper("hi", "P7", Long::of(107))});
  EXPECT_EQ(chat.getOnePrivateList("P7").size(), 2u) << "one of them is there already";
  EXPECT_EQ(chat.chatpersonNameList.front(), "P7");
  // A line from the player himself is filed under its receiver, so P5 becomes the latest partner
  // and is the one deleted below.
  chat.addChatMessage({.content = "back",
                       .fromRoleName = "Liu",
                       .fromRoleUUID = ME,
                       .scope = CHAT_SCOPE_PRIVATE,
                       .toRoleName = "P5",
                       .toRoleUUID = Long::of(105)});
  EXPECT_EQ(chat.getAllPrivateList().front().content, "back");
  chat.delPrivateList(chat.chatpersonNameList.front());
  EXPECT_TRUE(chat.getOnePrivateList("P5").empty());
  EXPECT_EQ(chat.chatpersonNameList.size(), 9u);
}

TEST_F(Chat, AGuestWhoLinksAnAccountKeepsHisTalks) {
  LoginModelLocator& login = LoginModelLocator::instance();
  // Equal names mark a guest account. After the logout only userName changes, which is how a
  // linked account looks.
  login.userName = login.quickUserName = "guest7";
  chat.initedHandler();
  chat.loadTalks();
  chat.addChatMessage(whisper("psst", "Cao", CAO));
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  login.userName = "liu";
  PlayerModelLocator::instance().roleUUID = ME;
  // The first round finds the guest's talk under the new account and deletes it. The second loads
  // again and must find none, so the deletion has to reach what loadTalks() reads, not just the
  // list in memory.
  for (const std::size_t kept : {1u, 0u}) {
    chat.loadTalks();
    EXPECT_EQ(chat.getOnePrivateList("Cao").size(), kept) << "deleted talks must not come back";
    chat.delPrivateList("Cao");
  }
}

TEST_F(Chat, OnlyTheTalkOnTheScreenCountsAsRead) {
  auto& view = EmoticonChatWindow::instance();
  view.initialize();
  view.open();
  // The window is open in both halves of the test. What decides about the red point is whether the
  // sender's talk is the one being shown.
  view.talkWith("Cao");
  chat.addChatMessage(whisper("hi", "Cao", CAO));
  EXPECT_THAT(chat.redPoint, ElementsAre());
  NResponder::dispatch(ApplicationCMD::CHAT_PRIVATE);  // returns to the list of conversations
  chat.addChatMessage(whisper("still there?", "Cao", CAO));
  EXPECT_THAT(chat.redPoint, ElementsAre("Cao"));
}

TEST_F(Chat, DoesNotGrowForEver) {
  chat.initedHandler();
  // These are 1490 senders with one name but different ids, so the lists must tell them apart by
  // id. Both stop at 1000 and keep the newest, "1499".
  for (u32 id = 10; id < 1500; ++id) chat.addChatMessage(whisper("psst", "Cao", Long::of(id)));
  EXPECT_EQ(std::pair(chat.chatPlayerListNew.size(), chat.chatPersonlist.size()), std::pair(1000ul, 1000ul));
  EXPECT_TRUE(chat.isInChatPlayerListNew("1499"));
}

TEST_F(Chat, RecallsWhatThePlayerSaid) {
  for (const char* line : {"a", "b", "c"}) chat.addChatSendMessage(line);
  // Negative indices count back from the newest line. With three lines, -3 is the oldest and -4
  // wraps round to the newest again; 0 gives an empty text.
  constexpr std::pair<int, const char*> RECALLED[] = {{-1, "c"}, {-3, "a"}, {-4, "c"}, {0, ""}};
  for (auto [index, line] : RECALLED) EXPECT_EQ(chat.getChatSendMessage(index), line) << index;
  // The match ignores case, as "GM" meets the mask "gm". The mask value also has empty parts
  // between its colons, which must not match, or the harmless name below would be refused too.
  EXPECT_TRUE(chat.checkInvalid("I am the GM"));
  EXPECT_FALSE(chat.checkInvalid("I am Cao Cao"));
}

TEST_F(Chat, UpAndDownNeverLoseTheLineThatIsBeingWritten) {
  auto& view = EmoticonChatWindow::instance();
  view.initialize();
  view.open();
  TextEditor* editor = all<TextEditor>(view).front();
  editor->setFocus();
  // Sends the keys through the application's dispatcher, as real input comes, and returns the text
  // that results. The caret must then stand at the end, so that typing continues the line.
  const auto press = [&](std::initializer_list<Key> keys) {
    for (Key key : keys) {
      KeyEvent event(KEY_DOWN, key);
      Application::events().dispatchEvent(event);
    }
    EXPECT_EQ(editor->selectionBegin(), editor->text().size());
    return editor->text();
  };
  TextInput::entered()("half");
  EXPECT_EQ(press({Key::Up, Key::Down}), "half") << "nothing was said yet";
  for (const char* line : {"first", "second"}) chat.addChatSendMessage(line);
  // Two lines were said, so the third Up finds nothing older and stays at "first" instead of
  // wrapping round.
  EXPECT_EQ(press({Key::Up, Key::Up, Key::Up}), "first");
  EXPECT_EQ(press({Key::Down}), "second");
  // The first Down leaves the history and brings back the draft "half"; the second has nowhere to
  // go and must not clear it.
  EXPECT_EQ(press({Key::Down, Key::Down}), "half");
  press({Key::Up});
  // Typing into a recalled line turns it into the new draft. Down therefore keeps "second
  // thought", and a later Up and Down return to it.
  TextInput::entered()(" thought");
  EXPECT_EQ(press({Key::Down}), "second thought");
  EXPECT_EQ(press({Key::Up, Key::Down}), "second thought");
  TextInput::composing()("xiang", 5);
  press({Key::Up});  // chooses among the words of the input method
  // Had Up recalled a line during the composition, this word would follow "second" and not the
  // draft.
  TextInput::entered()("想");
  EXPECT_EQ(editor->text(), "second thought想");
}

TEST_F(Chat, TheNextLordIsGreetedAndHearsNothingOfTheLastOne) {
  chat.initedHandler();
  chat.addChatMessage(whisper("psst", "Cao", CAO));
  chat.addChatSendMessage("mine");
  chat.blackList = {{"3", "Sun", ""}};
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  EXPECT_TRUE(chat.chatSendList.empty() && chat.blackList.empty() && chat.redPoint.empty());
  EXPECT_TRUE(chat.getAllPrivateList().empty());
  // Drops what the first lord heard, so that the greeting alone can fill the list again.
  heard.clear();
  chat.initedHandler();
  EXPECT_THAT(heard, ElementsAre("one", "two", "three"));
}

TEST_F(Chat, NamesShowAsTheyAreAndLinesMayOnlyColour) {
  ChatLine line = say(foreignMarkup("<font color='#00ff00' size='90'>go</font></font> <img src='x'/>"), SUN);
  // The name looks like a tag and holds a placeholder. It must be shown literally and not be
  // filled in a second time when the pattern of the line is applied.
  line.fromRoleName = quotedMarkup("<b>{1}"), line.countryId = 2;
  const Text markup = ChatUtils::formatMessage(line).value();
  EXPECT_EQ(unquotedMarkup(stripMarkup(markup)), "[Shu] <b>{1}: go ");
  // The colour survives, while the size, the image and the surplus closing tag are gone.
  EXPECT_THAT(markup, HasSubstr("<font color='#00ff00'>go</font>"));
  EXPECT_EQ(unquotedMarkup(stripMarkup(ChatUtils::formatEmotMessage(line).value())),
            "[:head:][Shu]<b>{1}\ngo ");

  const Text talk = ChatUtils::formatMessage(whisper("hm", "Zhao|云", SUN)).value();
  EXPECT_EQ(stripMarkup(talk), "Zhao|云 to You: hm");
  RichText rich;
  rich.setMarkup(talk, {});
  ASSERT_EQ(rich.links.size(), 1u) << "the player himself is no link";
  // The name itself contains a bar, and the partner must still come back whole from the link.
  EXPECT_EQ(ChatUtils::privatePartner(rich.links[0].substr(6)), "Zhao|云");
  EXPECT_FALSE(ChatUtils::formatMessage(say("", SUN, 3)));
}

struct Announcements : Desk {
  // As in the main loop, what moves without end rests while nobody watches.
  void pass(double seconds) {
    // The bound of 0.01 absorbs rounding: 0.1 seconds give five steps, not a sixth for a tiny
    // remainder.
    for (; seconds > 0.01; seconds -= 0.02) {
      player.wait(0.02);
      if (isWatched()) runLoops(0.02);
    }
  }
  Ref<Marquee> band = make<Marquee>();
};

TEST_F(Announcements, AreShownTwiceAndStartOneShowHoweverManyComeWhileItEnds) {
  int made = 0;
  band->show(LayerManager::getLayer(LayerManager::LAYER_NAME_UI));
  auto* ground = dynamic_cast<Container*>(band->childAt(0));
  // Additions below the ground reach this listener too, and the ground's own is left out, so made
  // counts the objects built for texts.
  ground->addEventListener(ADDED, this, [&](Event& event) { made += event.target != ground; });
  NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, "A");
  // An empty text must add nothing, or the count of 2 * each below would be exceeded.
  NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, "");
  while (!ground->visible() || made == 0) pass(0.1);
  const int each = made;  // number of objects of a single text
  while (ground->y() >= 0) pass(0.02);
  // The band has begun to leave, and its text was built twice.
  EXPECT_EQ(made, 2 * each);
  for (const char* text : {"B", "C", "D"}) NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, text);
  pass(2);
  EXPECT_EQ(made, 3 * each) << "one after the other";
  while (ground->y() >= 0) pass(0.1);
  // Two showings of A and two each of B, C and D make eight. Two seconds after the three arrived,
  // just one more had been built.
  EXPECT_EQ(made, 8 * each);
  pass(2);
  EXPECT_FALSE(ground->visible());
}

TEST_F(Announcements, MoveFourTimesASecondWhileNobodyWatches) {
  band->show(LayerManager::getLayer(LayerManager::LAYER_NAME_UI));
  auto* ground = dynamic_cast<Container*>(band->childAt(0));
  for (bool isThere : {true, false}) {
    // Going past WATCHED_FOR without a touch makes isWatched() false, so pass() no longer runs the
    // loops.
    isThere ? watch() : Clock::advance(WATCHED_FOR + 1);
    NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, "A");
    pass(1);
    const auto* item = dynamic_cast<Container*>(ground->childAt(ground->numChildren() - 1));
    const DisplayObject* text = item->childAt(0);
    int moves = 0;
    for (int frame = 0; frame < 100; ++frame) {
      const float before = text->x();
      pass(0.02);
      if (text->x() != before) ++moves;
    }
    // A hundred frames of 0.02 seconds are two seconds: one move a frame when watched, four a
    // second otherwise.
    EXPECT_EQ(moves, isThere ? 100 : 8) << "in two seconds";
    EXPECT_TRUE(frameSignal().empty()) << "nothing else asks for frames";
    while (ground->visible()) pass(1);
  }
}

TEST_F(Announcements, AreNotReadWhileTheScreenHidesThem) {
  Ref<Announce> plate = make<Announce>();
  LayerManager::getLayer(LayerManager::LAYER_NAME_UI)->addChild(plate);
  plate->setVisible(false);
  NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE, "A");
  // Far longer than the text stays on a visible plate, where six seconds are enough to end it.
  // Time spent hidden must not count.
  player.wait(20);
  plate->setVisible(true);
  EXPECT_TRUE(plate->childAt(0)->visible());
  player.wait(6);
  EXPECT_FALSE(plate->childAt(0)->visible());
}

}  // namespace
}  // namespace game
