#pragma once
#include "framework/core/model/model.h"
#include "framework/core/responder/n_responder.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The owner for timers and listeners that end with the session.
Owner* whileLoggedIn();

// The common base of all models with a lord's state; see SessionModel.
class SessionState : public Model {
 public:
  static const List<SessionState*>& all();

 protected:
  SessionState();
  SessionState(const SessionState&) : SessionState() {}
  SessionState& operator=(const SessionState&) = default;
  ~SessionState() override;

 private:
  // Called at the end of a session: ends everything that belongs to whileLoggedIn() and resets all models.
  // Listeners are called when all models are reset.
  static void endSession();
  static const Ref<NResponder> atLogout_;
  virtual void forgetLord() = 0;
};

// A model with a lord's state. At the end of a session all members are reset to their initial values, and
// onCreated() is called again; bindings and the model's own listeners are kept. Data that does not belong to
// the lord, such as a sheet, is either static or transferred by a public carryOver(M& former).
//   class GranaryModel final : public SessionModel<GranaryModel> {
//    public:
//     i32 stored = 0;
//   };
template <class M>
class SessionModel : public SessionState {
 public:
  static M& instance() { return SingletonFactory<M>(); }

 private:
  void forgetLord() final {
    M& model = static_cast<M&>(*this);
    Ref<M> fresh = make<M>();
    if constexpr (requires { fresh->carryOver(model); }) fresh->carryOver(model);
    model = std::move(*fresh);
    if constexpr (requires { model.onCreated(); }) model.onCreated();
  }
};

}  // namespace game
