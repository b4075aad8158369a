#pragma once
#include <list>
#include <map>

#include "engine/core/value.h"
#include "game/constant/battle_type.h"
#include "game/constant/role_properties.h"
#include "game/net/message/common_item.h"
#include "game/net/message/player.h"

namespace realm {
using namespace game;

// What the realm knows of its players. It lasts as long as the program.
// One of a lord's heroes: see heroes.h.
struct Hero {
  struct Bonus {
    i32 atk = 0, defence = 0, troops = 0, brave = 0, govern = 0;
    bool operator==(const Bonus&) const = default;
  };
  Long uuid;
  i32 heroID = 0;
  i16 quality = 0;
  i32 level = 1;
  i32 exp = 0;
  i32 losses = 0;  // troops that he lacks
  i16 cityId = 0;
  i32 state = BattleType::SOLDIER_STATE_IDLE;
  i8 order = 0;
  bool isWaiting = false;
  i32 hiredAt = 0;
  std::map<Text, Bonus> bonuses;  // by their source: "equipment", "horse"
  std::map<i32, i32> numbers;     // by RoleProperties
  Value extra;                    // becomes his extraInfo
};

struct Role {
  RoleInfoData info;           // as the role list shows it
  std::map<i32, i32> numbers;  // by RoleProperties::ROLEBASE_...; the currencies are among them
  std::map<i32, Text> texts;   // the same
  List<i16> functions;         // by GameFuncType: those that are open
  std::list<Hero> heroes;
  std::map<Text, Hero::Bonus> bonuses;  // of all his heroes, by their source
  Items items;                          // of all bags: see belongings.h
  std::map<i32, i64> clocks;            // by ClockType: when each runs out, by Clock::now()
  std::map<Text, Value> features;       // what a feature keeps for itself
};

struct Account {
  i32 id = 0;
  Text name, password;
  Text device;  // of a guest
  Text token;   // takes the place of the password when somebody else vouches for the player
  Text mail;
  Text language;             // of the last login
  bool isCertified = false;  // has given a real name
  bool isClosed = false;
  std::list<Role> roles;
};

class Accounts {
 public:
  Account* add(const Text& name, const Text& password);  // none when the name is taken
  Account* find(std::string_view name) { return with(&Account::name, name); }
  Account* find(i32 id);
  Account* findToken(std::string_view token) { return with(&Account::token, token); }
  Account* findDevice(std::string_view device) { return with(&Account::device, device); }
  bool isNameFree(std::string_view roleName);

 private:
  Account* with(Text Account::*field, std::string_view value);  // none for an empty value
  std::list<Account> accounts_;
};

}  // namespace realm
