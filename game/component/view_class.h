#pragma once
#include <functional>
#include <map>
#include <span>
#include <string_view>

#include "framework/core/responder/n_responder.h"
#include "game/base/resource_id.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {
using namespace framework;

class Window;
using ViewFactory = std::function<Ref<Window>()>;

// A reply that opens a view and fills it; see opensOn().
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
  // If it returns false, the reply only fills the view when that is open or opening.
  bool (*when)(const R&) = nullptr;
  Shown shown = Shown::Instead;
  i32 viewID = 0;  // for classes with several window numbers
};

// Opens the view when the reply arrives. The method is called after onOpen(), or at once if the view is
// already open.
//   const ViewClass<MailDialog> mailDialog{WindowType::WINDOW_MAIL, opensOn(GC_MAIL_INFO, &MailDialog::fill)};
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

// Options for how a window opens.
enum WindowFlag : u8 {
  NOT_MODAL = 1,  // what lies below can be touched
  TOP_LEFT = 2,   // instead of centred
  ALONE = 4,      // the next window closes all others first
  STAYS = 8       // stays open when another window opens
};
struct WindowEntry {
  std::string_view className;
  int flags = 0;
};

// The name of a class without its namespaces. The compiler writes "... [T = game::BagWindow]".
template <class T>
constexpr std::string_view nameOf() {
  std::string_view name = __PRETTY_FUNCTION__;
  name = name.substr(0, name.find_first_of(";]", name.find("T = ")));
  return name.substr(name.find_last_of(": ") + 1);
}

// Registers a view class in its own source file: its window number, how it opens, and the replies that open it.
//   const ViewClass<BagWindow> bagWindow{WindowType::WINDOW_BAG};
//   const ViewClass<MailDialog> mailDialog{WindowType::WINDOW_MAIL, STAYS,
//                                          opensOn(GC_MAIL_INFO, &MailDialog::fill)};
// A template, and a second view of the same class, have a text before these: the name by which the view is known.
// A class can have several numbers, each with its own window. Screen numbers are listed in screen_controller.cpp.
class ViewClassEntry {
 public:
  ViewClassEntry(const ViewClassEntry&) = delete;
  ViewClassEntry& operator=(const ViewClassEntry&) = delete;

  static Ref<Window> create(std::string_view className);  // null if the class is not registered
  static List<std::string_view> names();                  // all registered classes
  static bool has(std::string_view className);
  static std::span<const ReplyOpening> openings(std::string_view className);
  static std::map<i32, WindowEntry> windows();  // by number

 protected:
  using Create = Ref<Window> (*)();
  ViewClassEntry(std::string_view className, Create create);
  void add(i32 windowID);
  void add(WindowFlag flag);
  void add(ReplyOpening opening);

 private:
  struct Entry;
  static std::map<std::string_view, Entry>& classes();
  Entry& entry_;
};

template <class V>
class ViewClass : ViewClassEntry {
 public:
  template <class... Traits>
  explicit ViewClass(Traits... traits) : ViewClassEntry(nameOf<V>(), newView) {
    (add(std::move(traits)), ...);
  }
  template <class... Traits>
  explicit ViewClass(const char* className, Traits... traits) : ViewClassEntry(className, newView) {
    (add(std::move(traits)), ...);
  }

 private:
  static Ref<Window> newView() { return make<V>(); }
};

// A window with other windows as its tabs. Declare it beside the class of its first tab.
//   const TabGroup bagGroup{1300, {1302, 1304}, {.texture = "bag"}};
struct TabGroupLook {
  std::string_view texture = {};  // the texture set that all tabs use
  ResourceId textureID = "";      // by default the group's number
  std::string_view style = "flat";
};
struct TabGroup {
  TabGroup(i32 id, List<i32> tabs, TabGroupLook look = {});
  TabGroup(const TabGroup&) = delete;
  TabGroup& operator=(const TabGroup&) = delete;

  static const std::map<i32, const TabGroup*>& all();

  const List<i32> tabs;
  const TabGroupLook look;
};

}  // namespace game
