/*
 * Logs a second client into the test realm and lets it write broken characters into the world
 * chat, to check that the player's client keeps showing what follows. The neighbour writes its
 * frames straight to a socket, in the order handshake, login, entering the game and chat lines.
 * The result is read from the texts on the player's stage.
 */
#include <gtest/gtest.h>

#include "game/constant/application_cmd.h"
#include "game/constant/chat_consts.h"
#include "game/net/handshake.h"
#include "game/net/message/chat.h"
#include "game/net/message/player.h"
#include "game/net/message/scene.h"
#include "tests/support/noise.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

// Another player in the realm, whose client does not filter its messages.
class Neighbour : public Object {
 public:
  explicit Neighbour(int port) { socket_->connect("127.0.0.1", port); }
  bool isConnected() const { return socket_->isConnected(); }
  // The type identity keeps the values out of the deduction, so Fields come from the request alone
  // and a literal such as "" converts to the field's type.
  template <class... Fields>
  void say(const Request<void(Fields...)>& request, const std::type_identity_t<Fields>&... values) {
    ByteBuffer body;
    request.encode(body, values...);
    // Each frame carries the encoded fields followed by a two-byte number that starts at 0 and
    // rises by one per message, so messages must leave in the order of the calls.
    socket_->write(bytesOf(frameOf(request.id, Text(textOf(body)) + twoBytes(sequence_++))));
    socket_->flush();
  }

 private:
  Ref<TcpSocket> socket_ = make<TcpSocket>();
  std::size_t sequence_ = 0;
};

struct ChatLineTest : testing::Test, RealmRun {
  // Searches the tree below root depth first for a text that contains the words, and stops at the
  // first hit. It does not ask whether the text is visible.
  static bool shows(std::string_view words, const DisplayObject& root = Application::stage()) {
    const auto* text = dynamic_cast<const TextRenderer*>(&root);
    if (text && text->text().find(words) != Text::npos) return true;
    const auto* container = dynamic_cast<const Container*>(&root);
    return container && std::ranges::any_of(container->children(),
                                            [&](const auto& child) { return shows(words, *child); });
  }
};

// The first line contains a character that once crashed every client that displayed it, and again at each
// start.
TEST_F(ChatLineTest, WhateverAPlayerWritesTheOthersReadOn) {
  NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, true);
  const auto neighbour = make<Neighbour>(realm.server.port());
  passUntil([&] { return neighbour->isConnected(); }, "nobody else gets into the realm");
  neighbour->say(Handshake::CG_HANDSHAKE2, "");
  neighbour->say(PlayerCGMessage::CG_PLAYER_LOGIN, "neighbour", "secret", "", 0, 1, "", "", "", "1.0.0",
                 "en_US");
  neighbour->say(SceneCGMessage::CG_ENTER_GAME);
  // The first line ends with the encoding of U+FFFF, the second with bytes that are not valid
  // UTF-8. All lines use one connection, so once the plain third one shows, the client has got
  // past both.
  for (const char* line : {"good morning everybody \xEF\xBF\xBF", "to you \xEF\xFF\xFF", "and to you"})
    neighbour->say(ChatCGMessage::CG_CHAT_MSG, 0, line, "", Long(), "", Long(), ChatConsts::CHAT_SCOPE_WORLD);
  passUntil([] { return shows("and to you"); }, "the last line never shows");
  EXPECT_TRUE(shows("good morning everybody \uFFFD"));
}

}  // namespace
}  // namespace game
