#pragma once
#include <list>
#include <map>

#include "engine/core/value.h"
#include "game/constant/role_properties.h"
#include "game/net/message/common_item.h"
#include "game/net/message/hero.h"
#include "game/net/message/player.h"

namespace practice {
using namespace game;

// What the realm knows of its players. It lasts as long as the program.
struct Role {
  RoleInfoData info;           // as the role list shows it
  std::map<i32, i32> numbers;  // by RoleProperties::ROLEBASE_...; the currencies are among them
  std::map<i32, Text> texts;   // the same
  List<i16> functions;         // by GameFuncType: those that are open
  List<Ref<HeroData>> heroes;
  Items items;                     // of all bags: see belongings.h
  std::map<i32, i64> clocks;       // by ClockType: when each runs out, by Clock::now()
  std::map<Text, Value> features;  // what a feature keeps for itself
};

struct Account {
  i32 id = 0;
  Text name, password;
  Text device;  // of a guest
  Text token;   // takes the place of the password when somebody else vouches for the player
  Text mail;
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
  Role* findRole(Long uuid);  // of anybody
  bool isNameFree(std::string_view roleName);

 private:
  Account* with(Text Account::*field, std::string_view value);  // none for an empty value
  std::list<Account> accounts_;
};

}  // namespace practice
