#pragma once
#include "game/net/message/hero.h"
#include "realm/server/game_server.h"

// What happens to heroes, for the features that keep something for them.
namespace realm {

// A hero has come into a lord's service, perhaps again: what features keep for him counts from now on.
inline Signal<Session&, Hero&>& heroJoined() {
  static Signal<Session&, Hero&> signal;
  return signal;
}

// One request takes anything off a hero. Who keeps such things hears its kind and its id here.
inline Signal<Session&, i32, i32>& takenOffHero() {
  static Signal<Session&, i32, i32> signal;
  return signal;
}

// A hero has left his lord: what features had given him is free again.
inline Signal<Session&, i32>& heroLeft() {
  static Signal<Session&, i32> signal;
  return signal;
}

// Two heroes exchange what features keep for them, by the client's bits.
struct OutfitSwap {
  enum Part : i32 {
    WEAPON_SOUL = 8,
    STARS = 16,
    OFFICIAL = 32,
    HORSE = 64,
    ADVISER = 128,
    DESTINIES = 256,
    FIGHT_SOULS = 1024
  };
  i32 heroID, otherID, parts;

  // Whom somebody serves, or something belongs to, after it; he whom it does not concern stays.
  i32 ownerAfter(i32 owner) const { return owner == heroID ? otherID : owner == otherID ? heroID : owner; }
};
inline Signal<Session&, const OutfitSwap&>& outfitsSwapped() {
  static Signal<Session&, const OutfitSwap&> signal;
  return signal;
}

// Somebody looks a hero over: each feature writes down what it keeps for him.
inline Signal<Session&, const Hero&, Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>&>& heroLookedOver() {
  static Signal<Session&, const Hero&, Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>&> signal;
  return signal;
}

}  // namespace realm
