/*
 * Creates accounts and finds them by linear search, returning pointers into the list that Accounts
 * owns.
 */
#include "realm/server/state.h"

namespace realm {

Account* Accounts::add(const Text& name, const Text& password) {
  if (find(name)) return nullptr;
  // A std::list never moves its elements, so pointers returned earlier stay valid.
  Account& account = accounts_.emplace_back();
  // The size already includes the new account, so the first one gets number 1.
  account.id = static_cast<i32>(accounts_.size());
  account.name = name;
  account.password = password;
  return &account;
}

Account* Accounts::with(Text Account::*field, std::string_view value) {
  // Unset fields are empty, so searching for an empty token would otherwise find some account
  // without one.
  auto at = value.empty() ? accounts_.end()
                          : std::find_if(accounts_.begin(), accounts_.end(),
                                         [=](auto& account) { return account.*field == value; });
  return at == accounts_.end() ? nullptr : &*at;
}
Account* Accounts::find(i32 id) {
  auto at = std::find_if(accounts_.begin(), accounts_.end(), [=](auto& account) { return account.id == id; });
  return at == accounts_.end() ? nullptr : &*at;
}

bool Accounts::isNameFree(std::string_view roleName) {
  for (Account& account : accounts_)
    for (Role& role : account.roles)
      if (role.info.name == roleName) return false;
  return true;
}

}  // namespace realm
