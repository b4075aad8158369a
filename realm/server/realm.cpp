/*
 * Collects the functions that ANSWERS blocks register during static initialisation, and runs them
 * all on each new Realm.
 */
#include "realm/server/realm.h"

#include "realm/server/memory.h"
#include "realm/server/paid_actions.h"

namespace realm {

static std::vector<Answers>& allAnswers() {
  // Created at the first call, because initialisers in other files may register before this file's
  // own have run.
  static std::vector<Answers> all;
  return all;
}

bool addAnswers(Answers answers) {
  allAnswers().push_back(answers);
  return true;
}

Realm::Realm() : requestKey(Memory::secret(32)) {
  for (auto [name, number] : PAID_ACTIONS) PaidAction::learn(name, number);
  for (Answers answers : allAnswers()) answers(*this, server, web);
}

}  // namespace realm
