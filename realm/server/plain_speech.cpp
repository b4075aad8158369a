#include "realm/server/plain_speech.h"

#include "engine/codec/json.h"
#include "framework/net/socket/wire.h"

namespace realm {
using namespace engine;

namespace {

// Keys that the client reads but whose names are assumptions, because no real server has sent them.
constexpr std::string_view GUESSED_KEYS[] = {
    "arenaDesc",    "assistTime",    "baizhanAnger",    "bonuses",       "bossCityIds",
    "construct",    "costArr",       "country",         "cross",         "currentAttackTime",
    "integralRoll", "iscnutt",       "isSeeRank",       "isShowRank",    "keyCard",
    "limitDecs",    "maxAttackTime", "onbattleHeroIds", "rankRaceScore", "recallButtonLevel",
    "seconds",      "showRank",      "towerBarrier",    "towerFloor",    "useTili",
    "wangchao"};

int speakers = 0;

Text withoutGuesses(const Text& text) {
  if (!text.starts_with('{')) return text;
  const auto extra = parseJson(text);
  if (!extra || !extra->isTable()) return text;
  Value plain = Value::table();
  bool isChanged = false;
  for (const auto& [key, value] : extra->entries())
    if (std::ranges::count(GUESSED_KEYS, std::string_view(key)) > 0)
      isChanged = true;
    else
      plain.set(key, value);
  return isChanged ? writeJson(plain) : text;
}

}  // namespace

PlainSpeech::PlainSpeech() {
  ++speakers;
  framework::wire::textChange() = withoutGuesses;
}
PlainSpeech::~PlainSpeech() {
  if (--speakers == 0) framework::wire::textChange() = nullptr;
}
bool PlainSpeech::isOn() { return speakers > 0; }

i32 guessed(i32 state) {
  constexpr i32 ELSEWHERE = 40;
  return PlainSpeech::isOn() ? state + ELSEWHERE : state;
}

}  // namespace realm
