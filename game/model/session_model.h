#pragma once
#include "framework/core/model/model.h"
#include "framework/core/responder/n_responder.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The owner of timers and listeners that end with the session.
Owner* whileLoggedIn();

// What all models with a lord's state have in common. See SessionModel.
class SessionState : public Model {
 public:
  static const List<SessionState*>& all();

 protected:
  SessionState();
  SessionState(const SessionState&) : SessionState() {}
  SessionState& operator=(const SessionState&) = default;
  ~SessionState() override;

 private:
  // The last to hear of the logout: ends what waits whileLoggedIn() and resets every model. Whoever is bound
  // is told once all are clean.
  static void endSession();
  static const Ref<NResponder> atLogout_;
  virtual void forgetLord() = 0;
};

// A model that holds a lord's state. When the session ends, every member goes back to what a new model has,
// onCreated() included; bindings and the model's own listeners stay. What is not the lord's, such as a sheet,
// is static or is taken along by a public carryOver(M& former).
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
