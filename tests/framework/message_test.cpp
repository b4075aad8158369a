#include "framework/net/socket/message.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace framework;

namespace {

namespace MessageType {
constexpr i16 GC_OPEN_FUNC_LIST = 1603, GC_LEVEL_UP = 1605;
}

struct BonusInfoData {
  i16 bonusType = 0;
  i32 bonusValue = 0;
  Text extraInfo;
  FIELDS(bonusType, bonusValue, extraInfo)
};

namespace CharacterGCMessage {
REPLY(GC_OPEN_FUNC_LIST, List<i16> ids, Text extraInfo);
REPLY(GC_LEVEL_UP, i16 level, List<BonusInfoData> bonus, i16, Text, Text extraInfo);
Receiver& receiver();
}  // namespace CharacterGCMessage

Receiver& CharacterGCMessage::receiver() {
  static Receiver receiver = RECEIVE_ALL();
  return receiver;
}

TEST(Message, X) {
  ByteBuffer body;
  CharacterGCMessage::GC_LEVEL_UP.encode(body, 5, {{1, 2, "x"}}, 3, "a", "b");
  struct L : Object {
    void on(i16 level, const List<BonusInfoData>& b) { EXPECT_EQ(level, 5); n += b.size(); }
    std::size_t n = 0;
  } l;
  NResponder::add(CharacterGCMessage::GC_LEVEL_UP, &l, &L::on);
  ByteReader reader(body);
  CharacterGCMessage::receiver().collectObservers().at(1605)(reader);
  EXPECT_EQ(l.n, 1u);
}

}  // namespace
