/*
 * Compares an event sent through NResponder to 4 listeners with a plain loop over the same 4 bound
 * methods. Both sides share the listeners, the name and the running id, so the ratio shows what
 * the dispatch adds.
 */
#include "benches/support/goal.h"
#include "framework/core/responder/n_responder.h"

using namespace framework;

namespace {

constexpr Action<i32, Text> ON_RENAMED{"onRenamed"};

struct Listener : Object {
  void onRenamed(i32 id, const Text& name) { sum += id + static_cast<i32>(name.size()); }
  i64 sum = 0;
};

const Goal EVENT{"event bus: an event for 4 listeners, against a plain loop", 2, [] {
                   // Created with its final size, because the bound functions and NResponder get
                   // pointers to the elements, which growth of the vector could invalidate.
                   std::vector<Listener> listeners(4);
                   std::vector<std::function<void(i32, const Text&)>> functions;
                   for (auto& listener : listeners) {
                     functions.emplace_back(bindMethod(&listener, &Listener::onRenamed));
                     NResponder::add(ON_RENAMED, &listener, &Listener::onRenamed);
                   }
                   Text name = "Cao";
                   i32 id = 0;
                   return ratio(
                       [&] {
                         NResponder::dispatch(ON_RENAMED, ++id, name);
                         keep(listeners.data());
                       },
                       [&] {
                         ++id;
                         for (auto& function : functions) function(id, name);
                         keep(listeners.data());
                       });
                 }};

}  // namespace
