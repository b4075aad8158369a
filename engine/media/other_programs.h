#pragma once
#include <functional>
#include <string_view>

#include "engine/core/clock.h"
#include "engine/core/signal.h"
#include "engine/core/value.h"
#include "engine/display/geometry.h"

namespace engine {

class Stage;

// Opens a web address in the system's browser. Returns false unless it is http or https.
bool openInBrowser(std::string_view address);
Signal<Text>& pageUnopened();  // emitted when openInBrowser() found no browser for an address
// Also accepts the addresses of application stores. Calls done() later: false if no program could open it.
bool openInStore(std::string_view address, std::function<void(bool isOpen)> done);
bool isStoreAddress(std::string_view address);  // true for addresses that openInStore() accepts

// Saves a text to a file that the user selects in a system dialog, or in his home folder if there is no
// folder. A place that does not take it, such as a full disk, is noted.
void saveDialog(std::string_view name, Text text);

// A web page above the stage. There is no embedded browser here: the page opens in the system's browser, so
// the view that shows a WebView must offer a way to close it.
class WebView : public Object {
 public:
  Signal<Text> locationChanged;
  Signal<> failed;         // no browser could open the page
  Stage* stage = nullptr;  // the native stage that shows it; null: hidden
  Rect viewPort;           // in device pixels
  void dispose() override { endAll(); }
  bool isEmbedded() const { return false; }
  void loadURL(std::string_view address);
};

// A video above the stage. There is no video player here, so it completes at once.
class Video : public Object {
 public:
  Signal<> completed;
  void play(std::string_view address);
  void clear() { endAll(); }  // stops all callbacks
};

// A native extension of the device or of a store's SDK, by its id.
class Extension : public Object {
 public:
  static Ref<Extension> open(std::string_view id);  // null if it is not available on this device
  static void provide(std::string_view id, std::function<Ref<Extension>()> make);
  virtual Value call(std::string_view function, const Value::ListItems& arguments) = 0;
  // For a function that answers later.
  using Answer = std::function<void(const Value::ListItems&)>;
  virtual void ask(std::string_view function, const Value::ListItems& arguments, Answer) {
    call(function, arguments);
  }
  Signal<Text, Text> status;  // code and level
};

}  // namespace engine
