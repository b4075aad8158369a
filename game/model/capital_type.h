#pragma once
#include <algorithm>
#include <functional>

#include "engine/controls/image_loader.h"
#include "engine/core/object.h"
#include "engine/core/types.h"
#include "game/base/picture_name.h"

namespace game {
using namespace engine;

// All currencies of prices and rewards: gold, silver, food, tokens, souls.
class CapitalType {
 public:
  static constexpr i32 GOLD = 1, SILVER = 3, WOOD = 4, STEEL = 5, SPECIAL_TOKEN = 6, FOOD = 7, COUPON = 8,
                       SPIRIT = 9, PURIFIED_STEEL = 11, JADE = 13, INTELLIGENCE = 14, COMMERCE = 15,
                       STAR_LUCK = 16, WAKEN_TOKEN = 17, EXP = 20, LUCK = 24, WINE = 25, ORDNANCE = 26,
                       HORSE_SPIRIT = 28, FRIENDSHIP = 29, MILITARY_ORDER = 30, HONOR_POINT = 32,
                       HONOR_FRAGMENT = 33, GENERAL_SOUL = 35, GOLD_COUPON = 36, METEORITE = 38,
                       OFFICIAL_SILVER = 42, COUNTRY_COUPON = 43, COLOR_FRAGMENT = 44, DIAMOND = 45,
                       SOUL_CRYSTAL = 47, DISPATCH_COIN = 48, FIGHT_SOUL_TOKEN = 49, INNER_ENERGY = 50,
                       FIVE_ZHU_COIN = 51, ASCENSION_WRIT = 52, DEATH_ARMY_TALLY = 102, WEAPON_SOUL = 107,
                       WEAPON_CHARM = 108, LOTTERY_TICKET = 109, DRAW_COIN = 1000, SPOILS = 1002,
                       FIGHT_SOUL_FRAGMENT = 1003;
  static constexpr i32 ALL_GOLD = 2;  // given and charged gold together
  static bool isGold(i32 type) { return type == GOLD || type == ALL_GOLD; }
  static PictureName getIcon(i32 type) {  // a shared texture
    return PictureFamily{"capital_", "capital_unknown"}[type];
  }
  static PictureSource getLargeIcon(i32 type);
  static Text getName(i32 type);

  // Provisional: the character for each country in a situation string, which tells who holds a map's cities.
  static constexpr std::string_view COUNTRY_FLAGS = "0123456789abcdefghij";
  static char getCountryFlag(i32 country) {
    return COUNTRY_FLAGS[country > 0 && country < std::ssize(COUNTRY_FLAGS)
                             ? static_cast<std::size_t>(country)
                             : 0];
  }
  static i32 getCountryValueByFlag(char flag) {
    return std::max(0, static_cast<i32>(COUNTRY_FLAGS.find(flag)));
  }

  static double getCount(i32 type);  // the amount that the player has
  // Calls back now and after every change. An owner can follow each currency once.
  static void follow(i32 type, Owner* owner, const std::function<void()>& changed);
};

}  // namespace game
