/*
 * Keeps a registry of the living session models, which enter it in their constructor and leave it
 * in their destructor, and resets them all at logout.
 */
#include "game/model/session_model.h"

#include "game/constant/application_cmd.h"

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

const Ref<NResponder> SessionState::atLogout_ =
    NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, new Owner, endSession, {.order = UINT32_MAX});

SessionState::SessionState() { models().push_back(this); }
SessionState::~SessionState() { std::erase(models(), this); }

const List<SessionState*>& SessionState::all() { return models(); }

void SessionState::endSession() {
  whileLoggedIn()->endAll();
  // The references are copied first because forgetLord() creates a temporary model, which
  // registers itself in models() and would upset a loop over it.
  const List<Ref<SessionState>> present(models().begin(), models().end());
  for (const auto& model : present) model->forgetLord();
  for (const auto& model : present) model->updateAll();
}

}  // namespace game
