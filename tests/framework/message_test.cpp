#include "framework/net/socket/message.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace framework;
using testing::ElementsAre;

// A family as the game declares it.
namespace {
namespace MessageType {
constexpr i16 GC_PROPERTY_CHANGED_NUMBER = 1552, GC_LEVEL_UP = 1605, CG_USE_ITEM = 3201;
}

struct BonusInfoData {
  i16 bonusType = 0;
  i32 bonusValue = 0;
  Text extraInfo;
  FIELDS(bonusType, bonusValue, extraInfo)
};

namespace CharacterCGMessage {
REQUEST(CG_USE_ITEM, i16 bagId, i16 index, Long id);
}
namespace CharacterGCMessage {
REPLY(GC_LEVEL_UP, i16 level, List<BonusInfoData> bonus, i8, Text extraInfo);
REPLY(GC_PROPERTY_CHANGED_NUMBER, i16 roleType, Long uuid, List<i32> values);
}  // namespace CharacterGCMessage
namespace ApplicationCMD {
using namespace CharacterGCMessage;  // every reply is an event
}

std::vector<i32> changed;
RECEIVE(CharacterGCMessage).on(GC_PROPERTY_CHANGED_NUMBER, [](i16, Long uuid, const List<i32>& values) {
  changed = values;
  changed.push_back(static_cast<i32>(uuid.low()));
});

struct Window : Object {
  void onLevelUp(i16 level, const List<BonusInfoData>& bonus) {
    seen.push_back(std::to_string(level));
    for (const auto& entry : bonus) seen.push_back(std::to_string(entry.bonusValue) + entry.extraInfo);
  }
  std::vector<Text> seen;
};

void receive(i32 id, ByteView body) {
  ByteReader reader(body);
  CharacterGCMessageReceiver.collectObservers().at(id)(reader);
}

TEST(Message, ARequestIsItsFieldsInOrder) {
  ByteBuffer body;
  CharacterCGMessage::CG_USE_ITEM.encode(body, 2, -1, Long(1, 2));
  EXPECT_THAT(Bytes(body.view().begin(), body.view().end()),
              ElementsAre(0, 2, 0xff, 0xff, 0, 0, 0, 1, 0, 0, 0, 2));
  Long read;
  ByteReader reader(body);
  CharacterCGMessage::CG_USE_ITEM.decode(reader,
                                         [&](i16, i16 index, Long id) { read = index == -1 ? id : Long(); });
  EXPECT_EQ(read, Long(1, 2));
}

TEST(Message, AReplyRaisesItsEventOrWhatTheFamilySays) {
  Window window;
  NResponder::add(ApplicationCMD::GC_LEVEL_UP, &window, &Window::onLevelUp);
  const Bytes levelUp = {0, 37, 0, 2, 0,    200, 0, 0, 1, 0, 0, 2,   '{', '}',
                         0, 1,  0, 0, 0x12, 34,  0, 0, 5, 0, 3, 'a', 'b', 'c'};
  receive(1605, levelUp);
  EXPECT_THAT(window.seen, ElementsAre("37", "256{}", "4642"));

  ByteBuffer same;
  CharacterGCMessage::GC_LEVEL_UP.encode(same, 37, {{200, 256, "{}"}, {1, 0x1222, ""}}, 5, "abc");
  EXPECT_EQ(Bytes(same.view().begin(), same.view().end()), levelUp);

  for (std::size_t length = 0; length < levelUp.size(); ++length)
    receive(1605, ByteView(levelUp).first(length));
  EXPECT_EQ(window.seen.size(), 3u) << "a message that ends early raises nothing";

  ByteBuffer body;
  CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER.encode(body, 1, Long(0, 7), {410, 5});
  receive(1552, body);
  EXPECT_THAT(changed, ElementsAre(410, 5, 7));
}

}  // namespace
