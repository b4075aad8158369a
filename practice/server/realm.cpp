/*
 * Gathers the functions handed to addAnswers and runs them in that order whenever a Realm is
 * constructed.
 */
#include "practice/server/realm.h"

namespace practice {

// A local static is built on the first call, so functions can be added during static
// initialization.
static std::vector<Answers>& allAnswers() {
  static std::vector<Answers> all;
  return all;
}

bool addAnswers(Answers answers) {
  allAnswers().push_back(answers);
  return true;
}

Realm::Realm() {
  for (Answers answers : allAnswers()) answers(*this, server, web);
}

}  // namespace practice
