/*
 * Sends a burst of 300 notices or 30 chat messages at once and checks that the player soon sees
 * the newest ones. Both tests let the messages in with expectNews, pass time and then search the
 * display tree.
 */
#include <gtest/gtest.h>

#include "game/constant/chat_consts.h"
#include "game/net/message/chat.h"
#include "game/net/message/common.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

struct Flood : testing::Test, RealmRun {
  // Searches from the last child back, so the text drawn on top wins, and skips hidden branches.
  // An empty other matches every text.
  static DisplayObject* findText(const Text& part, const Text& other = {},
                                 DisplayObject& in = Application::stage()) {
    if (!in.visible()) return nullptr;
    if (auto* text = dynamic_cast<TextRenderer*>(&in))
      return text->text().find(part) != Text::npos && text->text().find(other) != Text::npos ? text : nullptr;
    if (auto* container = dynamic_cast<Container*>(&in))
      for (int i = container->numChildren(); i-- > 0;)
        if (DisplayObject* found = findText(part, other, *container->childAt(i))) return found;
    return nullptr;
  }
};

TEST_F(Flood, TheMarqueeSoonComesToTheLatestNotice) {
  for (int i = 0; i < 300; ++i)
    session().send(CommonGCMessage::GC_SYSTEM_NOTICE, {.message = "n" + std::to_string(i)});
  expectNews();
  // n281 is the nineteenth from the end of 300, so the marquee must have skipped far ahead within
  // 60 seconds.
  for (int seconds = 0; seconds < 60 && !find("n281"); ++seconds) pass(1000, 1000);
  EXPECT_TRUE(find("n281"));
}

TEST_F(Flood, TheChatShowsItsNewestLineWholeAndItsPreviewFillsTheBar) {
  const Text words = "The army gathers at the western gate";
  for (int i = 0; i < 30; ++i)
    session().send(ChatGCMessage::GC_CHAT_MSG, {.content = i < 29 ? "short" : words + ", " + Text(200, 'w'),
                                                .fromRoleName = "Lu",
                                                .fromRoleUUID = Long::of(5),
                                                .scope = ChatConsts::CHAT_SCOPE_WORLD});
  expectNews();
  pass(400);
  EXPECT_TRUE(findText(words, "..."));
  tap(Point{290, 680});
  pass(400);
  DisplayObject* newest = findText(Text(200, 'w'));
  ASSERT_TRUE(newest);
  const DisplayObject* field = find("Speak, my lord...");
  // The long line has to end more than 10 above the input field, or its last row would be covered.
  EXPECT_LT(newest->bounds(newest->stage()).bottom(), field->bounds(field->stage()).y - 10);
}

}  // namespace
}  // namespace game
