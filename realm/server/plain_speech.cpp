/*
 * Counts the PlainSpeech objects that exist. While there is at least one, applied() removes the
 * guessed keys from JSON objects and guessed() shifts state numbers; otherwise both return their
 * input unchanged.
 */
#include "realm/server/plain_speech.h"

#include "engine/codec/json.h"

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

// A count instead of a flag, so that the end of a nested PlainSpeech does not switch off the outer
// one.
int speakers = 0;

}  // namespace

PlainSpeech::PlainSpeech() { ++speakers; }
PlainSpeech::~PlainSpeech() { --speakers; }
bool PlainSpeech::isOn() { return speakers > 0; }

Text PlainSpeech::applied(Text text) {
  // Text that is not a JSON object, including empty text, passes through untouched.
  if (!isOn() || !text.starts_with('{')) return text;
  const auto extra = parseJson(text);
  if (!extra || !extra->isTable()) return text;
  Value plain = Value::table();
  bool isChanged = false;
  for (const auto& [key, value] : extra->entries())
    if (std::ranges::count(GUESSED_KEYS, std::string_view(key)) > 0)
      isChanged = true;
    else
      plain.set(key, value);
  // Without a guessed key the original text is returned, so its formatting does not change. Only
  // top-level keys are examined.
  return isChanged ? writeJson(plain) : text;
}

i32 guessed(i32 state) {
  // For example, guessed(2) returns 42 while PlainSpeech is on.
  constexpr i32 ELSEWHERE = 40;
  return PlainSpeech::isOn() ? state + ELSEWHERE : state;
}

}  // namespace realm
