/*
 * Checks how messages turn into bytes and back, and in what order a received reply reaches its
 * handlers. A small family of one request and two replies is declared first, and receive() feeds
 * raw bytes to the family's receiver as if they had come from the network. The handlers write into
 * the shared list changed or into a Window, so the tests can compare both content and order. The
 * Wire tests cover how texts are quoted or repaired, depending on the type they are read into.
 */
#include "framework/net/socket/message.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/text/markup.h"

using namespace framework;
using testing::ElementsAre;

// A message family, declared in the same way as in the game.
namespace {
struct BonusInfoData {
  i16 bonusType = 0;
  i32 bonusValue = 0;
  Text extraInfo;
  FIELDS(bonusType, bonusValue, extraInfo)
};

namespace CharacterCGMessage {
REQUEST(3201, CG_USE_ITEM, i16 bagId, i16 index, Long id);
}
namespace CharacterGCMessage {
REPLY(1605, GC_LEVEL_UP, i16 level, List<BonusInfoData> bonus, i8 stars, Text extraInfo);
REPLY(1552, GC_PROPERTY_CHANGED_NUMBER, i16 roleType, Long uuid, List<i32> values);
}  // namespace CharacterGCMessage
namespace ApplicationCMD {
using namespace CharacterGCMessage;  // every reply can be used as an event
}

std::vector<i32> changed;
RECEIVE(CharacterGCMessage)
    .on(GC_PROPERTY_CHANGED_NUMBER,
        [](const auto& reply) {
          changed = reply.values;
          changed.push_back(static_cast<i32>(reply.uuid.low()));
        })
    .after(GC_PROPERTY_CHANGED_NUMBER, [] { changed.push_back(-2); });

struct Window : Object {
  // Writes one text for the level and one for each bonus, with the value and extraInfo joined: 256
  // and "{}" become "256{}".
  void onLevelUp(const Of<GC_LEVEL_UP>& reply) {
    seen.push_back(std::to_string(reply.level));
    for (const auto& entry : reply.bonus) seen.push_back(std::to_string(entry.bonusValue) + entry.extraInfo);
  }
  std::vector<Text> seen;
};

void receive(i32 id, ByteView body) {
  ByteReader reader(body);
  CharacterGCMessageReceiver.collectObservers().at(id)(reader);
}

TEST(Message, ARequestIsItsFieldsInOrder) {
  ByteBuffer body;
  // Numbers are written high byte first. -1 becomes ff ff, and the Long sends its high half before
  // its low half.
  CharacterCGMessage::CG_USE_ITEM.encode(body, 2, -1, Long(1, 2));
  EXPECT_THAT(Bytes(body.view().begin(), body.view().end()),
              ElementsAre(0, 2, 0xff, 0xff, 0, 0, 0, 1, 0, 0, 0, 2));
  Long read;
  ByteReader reader(body);
  CharacterCGMessage::CG_USE_ITEM.decode(reader,
                                         [&](i16, i16 index, Long id) { read = index == -1 ? id : Long(); });
  EXPECT_EQ(read, Long(1, 2));
}

TEST(Message, AReplyRaisesItsEventBetweenTheHandlersOfItsFamily) {
  Window window;
  NResponder::add(ApplicationCMD::GC_LEVEL_UP, &window, &Window::onLevelUp);
  // Level 37, then a count of 2 bonuses: 200, 256, "{}" and 1, 0x1222, "". Stars 5 and "abc"
  // follow. Each text has its length in two bytes before it, and 0x12, 34 makes 4642.
  const Bytes levelUp = {0, 37, 0, 2, 0,    200, 0, 0, 1, 0, 0, 2,   '{', '}',
                         0, 1,  0, 0, 0x12, 34,  0, 0, 5, 0, 3, 'a', 'b', 'c'};
  receive(1605, levelUp);
  EXPECT_THAT(window.seen, ElementsAre("37", "256{}", "4642"));

  ByteBuffer same;
  CharacterGCMessage::GC_LEVEL_UP.encode(
      same, {.level = 37, .bonus = {{200, 256, "{}"}, {1, 0x1222, ""}}, .stars = 5, .extraInfo = "abc"});
  EXPECT_EQ(Bytes(same.view().begin(), same.view().end()), levelUp);

  // Tries every cut from 0 to 27 of the 28 bytes. Window still holds its three texts from the
  // complete message.
  for (std::size_t length = 0; length < levelUp.size(); ++length)
    receive(1605, ByteView(levelUp).first(length));
  EXPECT_EQ(window.seen.size(), 3u) << "a message that ends early raises nothing";

  ByteBuffer body;
  CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER.encode(body, {.uuid = Long(0, 7), .values = {410, 5}});
  NResponder::add(GC_PROPERTY_CHANGED_NUMBER, &window, [] { changed.push_back(-1); });
  receive(1552, body);
  // The on() handler leaves 410, 5 and the low half 7, the listener adds -1, and the after()
  // handler comes last with -2.
  EXPECT_THAT(changed, ElementsAre(410, 5, 7, -1, -2));
}

// A handler may leave out trailing fields, here the i8, but it may not swap fields or take one in
// a smaller type.
static_assert(TakesExactly<void (*)(i16, const i32&), i16, i32, i8>);
static_assert(!TakesExactly<void (*)(i32, i16), i16, i32>, "swapped");
static_assert(!TakesExactly<decltype([](const Text&, i16) {}), Text, i32>, "narrowed");

TEST(Wire, AMessageSaysWhichOfItsTextsAreMarkup) {
  const Text coloured = "<font color='#00ff00'>a</font>", pictured = coloured + "<img src='b'/>";
  ByteBuffer body;
  // Three copies, because each of the three reads below consumes one.
  for (int i = 0; i < 3; ++i) wire::write(body, pictured);
  ByteReader reader(body);
  Text text;
  Markup markup;
  PlayerMarkup said;
  wire::read(reader, text), wire::read(reader, markup), wire::read(reader, said);
  // Text gets the tags quoted, Markup gets them as sent, and PlayerMarkup keeps the font tag but
  // loses the picture.
  EXPECT_EQ(text, quotedMarkup(pictured));
  EXPECT_EQ(markup, pictured);
  EXPECT_EQ(said, coloured);
  // Writing undoes the quoting: both texts give the same bytes as the first two copies in body.
  ByteBuffer back;
  for (const Text& each : {text, Text(markup)}) wire::write(back, each);
  EXPECT_TRUE(textOf(body).starts_with(textOf(back)));
}

TEST(Wire, TextsArriveWhole) {
  // U+FFFF is replaced while the '<' after it survives, and a character cut off after two bytes
  // becomes one U+FFFD for each byte.
  for (auto [sent, whole] : std::initializer_list<std::pair<Text, Text>>{{"曹操 😀 \uFFFD", "曹操 😀 \uFFFD"},
                                                                         {"a\xEF\xBF\xBF<", "a\uFFFD<"},
                                                                         {"\xE6\x9B", "\uFFFD\uFFFD"}}) {
    ByteBuffer body;
    for (int i = 0; i < 3; ++i) body.writeText(sent);
    ByteReader reader(body);
    Text text;
    Markup markup;
    PlayerMarkup said;
    wire::read(reader, text), wire::read(reader, markup), wire::read(reader, said);
    EXPECT_EQ(unquotedMarkup(text), whole);
    EXPECT_EQ(markup, whole);
    EXPECT_EQ(unquotedMarkup(said), whole);
  }
}

TEST(Wire, NoMarkupIsOverlookedWhereverItStandsInATextOfAnyLength) {
  for (std::size_t length = 1; length <= 50; ++length)
    for (std::size_t at = 0; at < length; ++at) {
      Text sent(length, 'x'), text;
      sent[at] = '<';
      ByteBuffer body;
      wire::write(body, sent);
      // A second text follows, so the one under test does not end the buffer.
      wire::write(body, Text(20, 'y'));
      ByteReader reader(body);
      wire::read(reader, text);
      ASSERT_EQ(text, quotedMarkup(sent));
    }
}

}  // namespace
