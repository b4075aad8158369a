/*
 * Compares the generic decoding of a message, driven by the FIELDS list of a record, with a
 * decoder written out by hand. heroes() encodes 500 records once, before the measurement, and both
 * decoders read the same bytes, each with a reader of its own that starts at the front.
 */
#include "benches/support/goal.h"
#include "framework/net/socket/wire.h"

using namespace framework;

namespace {

struct HeroRecord {
  Long uuid;
  Text name;
  i16 level = 0;
  i32 icon = 0, atk = 0, defence = 0, skillAtk = 0, skillDefence = 0, hp = 0, hpMax = 0;
  i16 quality = 0, state = 0;
  i8 isWaiting = 0, isLocked = 0;
  float rate = 0;
  i32 exp = 0, expMax = 0, power = 0;
  Long wearer;
  Text extraInfo;
  // The decoder by hand reads in just this order. A field that is added, moved or given another
  // type must be changed there too, or everything after it is read from the wrong place.
  FIELDS(uuid, name, level, icon, atk, defence, skillAtk, skillDefence, hp, hpMax, quality, state, isWaiting,
         isLocked, rate, exp, expMax, power, wearer, extraInfo)
};

ByteBuffer heroes() {
  List<HeroRecord> list(500);
  for (auto& hero : list) {
    hero.name = "赵云";
    hero.extraInfo = "{\"star\":5,\"shine\":1,\"count\":12}";
  }
  ByteBuffer body;
  wire::write(body, list);
  return body;
}

void decodeByHand(const ByteBuffer& body) {
  ByteReader in(body);
  List<HeroRecord> list;
  i16 count = in.readI16();
  // Makes room for all records at once, so the list need not grow while it is filled.
  list.reserve(static_cast<std::size_t>(count));
  for (i16 i = 0; i < count; ++i) {
    HeroRecord& hero = list.emplace_back();
    hero.uuid = Long::of(in.readU64());
    hero.name = in.readText();
    hero.level = in.readI16();
    hero.icon = in.readI32();
    hero.atk = in.readI32();
    hero.defence = in.readI32();
    hero.skillAtk = in.readI32();
    hero.skillDefence = in.readI32();
    hero.hp = in.readI32();
    hero.hpMax = in.readI32();
    hero.quality = in.readI16();
    hero.state = in.readI16();
    hero.isWaiting = in.readI8();
    hero.isLocked = in.readI8();
    hero.rate = in.readF32();
    hero.exp = in.readI32();
    hero.expMax = in.readI32();
    hero.power = in.readI32();
    hero.wearer = Long::of(in.readU64());
    hero.extraInfo = in.readText();
  }
  keep(list.data());
}

void decodeByFields(const ByteBuffer& body) {
  ByteReader in(body);
  List<HeroRecord> list;
  wire::read(in, list);
  keep(list.data());
}

const Goal RECORDS{"messages: 500 records of 20 fields, against a decoder by hand", 1.2, [] {
                     ByteBuffer body = heroes();
                     return ratio([&] { decodeByFields(body); }, [&] { decodeByHand(body); });
                   }};

}  // namespace
