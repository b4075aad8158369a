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

// The player data of the realm, kept in memory. Hero is one hero of a player; see heroes.h.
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
  i32 losses = 0;  // missing troops
  i16 cityId = 0;
  i32 state = BattleType::SOLDIER_STATE_IDLE;
  i8 order = 0;
  bool isWaiting = false;
  i32 hiredAt = 0;
  std::map<Text, Bonus> bonuses;  // by source: "equipment", "horse"
  std::map<i32, i32> numbers;     // by RoleProperties
  Value extra;                    // written to the hero's extraInfo
};

struct Role {
  RoleInfoData info;           // the entry in the role list
  std::map<i32, i32> numbers;  // by RoleProperties::ROLEBASE_...; includes the currencies
  std::map<i32, Text> texts;   // by RoleProperties::ROLEBASE_...
  List<i16> functions;         // unlocked functions, by GameFuncType
  std::list<Hero> heroes;
  std::map<Text, Hero::Bonus> bonuses;  // bonuses for all heroes, by source
  Items items;                          // the items in all bags; see belongings.h
  std::map<Text, Value> features;       // the data of each feature
};

struct Account {
  i32 id = 0;
  Text name, password;
  Text device;  // set for a guest account
  Text token;   // replaces the password when an external service has authenticated the player
  Text mail;
  Text language;             // at the last login
  bool isCertified = false;  // the player has registered a real name
  bool isClosed = false;
  std::list<Role> roles;
};

class Accounts {
 public:
  Account* add(const Text& name, const Text& password);  // null when the name is taken
  Account* find(std::string_view name) { return with(&Account::name, name); }
  Account* find(i32 id);
  Account* findToken(std::string_view token) { return with(&Account::token, token); }
  Account* findDevice(std::string_view device) { return with(&Account::device, device); }
  bool isNameFree(std::string_view roleName);

 private:
  Account* with(Text Account::*field, std::string_view value);  // null for an empty value
  std::list<Account> accounts_;
};

}  // namespace realm
