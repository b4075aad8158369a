#pragma once
#include <functional>
#include <string_view>

#include "framework/core/responder/n_responder.h"
#include "game/component/opening.h"

namespace game {
using namespace framework;

class Window;
using ViewFactory = std::function<Ref<Window>()>;

// A reply that opens a view and fills it. See opensOn().
struct ReplyOpening {
  using Fill = std::function<void(Window&)>;
  using Heard = std::function<void(bool opens, Fill fill)>;
  Name reply;
  Shown shown;
  i32 viewID;
  std::function<void(Owner&, Heard)> listen;
};
template <class R>
struct OpensOn {
  bool (*when)(const R&) = nullptr;  // otherwise it only fills the view if that is open or opening
  Shown shown = Shown::Instead;
  i32 viewID = 0;  // for a class that stands behind several numbers
};

// The reply opens the view, and the method gets it after onOpen(), or at once when the view is open.
//   const ViewClass<MailDialog> mailDialog{"MailDialog", opensOn(GC_MAIL_INFO, &MailDialog::fill)};
template <class R, class V>
ReplyOpening opensOn(const Action<R>& reply, void (V::*fill)(const R&),
                     const std::type_identity_t<OpensOn<R>>& how = {}) {
  auto listen = [reply, fill, when = how.when](Owner& owner, ReplyOpening::Heard heard) {
    NResponder::add(reply, &owner, [=](const R& record) {
      heard(!when || when(record), [=](Window& view) { (dynamic_cast<V&>(view).*fill)(record); });
    });
  };
  return {reply.name(), how.shown, how.viewID, listen};
}

// The tables of windows and screens know a view's class by name. A feature registers its own with one line in
// the view's own source file, so that nobody includes the headers of all features:
//   const ViewClass<BagWindow> bagWindow{"BagWindow"};
class ViewClassEntry {
 public:
  ViewClassEntry(const ViewClassEntry&) = delete;
  ViewClassEntry& operator=(const ViewClassEntry&) = delete;

  static Ref<Window> create(std::string_view className);  // none of a class that nobody has registered
  static List<std::string_view> names();                  // of all that somebody has
  static bool has(std::string_view className);
  static std::span<const ReplyOpening> openings(std::string_view className);

 protected:
  using Create = Ref<Window> (*)();
  ViewClassEntry(std::string_view className, Create create, List<ReplyOpening> openings);
};

template <class V>
class ViewClass : ViewClassEntry {
 public:
  template <std::same_as<ReplyOpening>... Openings>
  explicit ViewClass(std::string_view className, Openings... openings)
      : ViewClassEntry(className, +[]() -> Ref<Window> { return make<V>(); }, {std::move(openings)...}) {}
};

}  // namespace game
