#include "game/model/session_model.h"

namespace game {
namespace {

List<SessionState*>& models() {
  static auto& all = *new List<SessionState*>;
  return all;
}

}  // namespace

Owner* whileLoggedIn() {
  static auto* session = new Owner;
  return session;
}

SessionState::SessionState() { models().push_back(this); }
SessionState::~SessionState() { std::erase(models(), this); }

const List<SessionState*>& SessionState::all() { return models(); }

void SessionState::endSession() {
  whileLoggedIn()->endAll();
  const List<Ref<SessionState>> present(models().begin(), models().end());
  for (const auto& model : present) model->forgetLord();
  for (const auto& model : present) model->updateAll();
}

}  // namespace game
