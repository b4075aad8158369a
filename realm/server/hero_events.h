#pragma once
#include "game/net/message/hero.h"
#include "realm/server/game_server.h"

// Events about heroes, for features that store data per hero.
namespace realm {

// A hero has joined the player. A hero can leave and join again; the data that features have stored then
// becomes active again.
inline Signal<Session&, Hero&>& heroJoined() {
  static Signal<Session&, Hero&> signal;
  return signal;
}

// The client uses one request to remove anything from a hero. Features receive the kind and the id of the
// thing.
inline Signal<Session&, i32, i32>& takenOffHero() {
  static Signal<Session&, i32, i32> signal;
  return signal;
}

// A hero has left the player. Features release what they had assigned to the hero.
inline Signal<Session&, i32>& heroLeft() {
  static Signal<Session&, i32> signal;
  return signal;
}

// Two heroes swap their equipment. The client selects the parts by these bits.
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

  // Returns the heroID of the owner after the swap. Heroes that do not take part are returned unchanged.
  i32 ownerAfter(i32 owner) const { return owner == heroID ? otherID : owner == otherID ? heroID : owner; }
};
inline Signal<Session&, const OutfitSwap&>& outfitsSwapped() {
  static Signal<Session&, const OutfitSwap&> signal;
  return signal;
}

// A player views a hero's details. Each feature adds its data to the message.
inline Signal<Session&, const Hero&, Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>&>& heroLookedOver() {
  static Signal<Session&, const Hero&, Of<HeroGCMessage::GC_SHOW_WAITING_HERO_INFO>&> signal;
  return signal;
}

}  // namespace realm
