#pragma once
#include <functional>
#include <string_view>

#include "engine/core/clock.h"
#include "engine/core/signal.h"
#include "engine/core/value.h"
#include "engine/display/geometry.h"

namespace engine {

class Stage;

// Shows a web address in the system's browser. False for anything but http and https.
bool openInBrowser(std::string_view address);
Signal<Text>& pageUnopened();  // by openInBrowser(): no browser took the address
// The same for the page of an application, which may also lie in one of the systems' own stores.
bool openInStore(std::string_view address);
bool isStoreAddress(std::string_view address);  // one that openInStore() takes

// Lets the player choose where to keep a text, in the system's own dialog. Without one it goes into his home
// folder. A place that does not take it, such as a full disk, is noted.
void saveDialog(std::string_view name, Text text);

// A web page above the stage. This system has none of its own: the page opens in the browser, so whoever
// shows a WebView must leave the player a way to close it.
class WebView : public Object {
 public:
  Signal<Text> locationChanged;
  Signal<> failed;         // no browser shows it
  Stage* stage = nullptr;  // the native one that shows it; none: it is hidden
  Rect viewPort;           // in device pixels
  void dispose() override { endAll(); }
  bool isEmbedded() const { return false; }
  void loadURL(std::string_view address);
};

// A film above the stage. Without a player for it, it is over as soon as it begins.
class Video : public Object {
 public:
  Signal<> completed;
  void play(std::string_view address);
  void clear() { endAll(); }  // nothing is heard of it afterwards
};

// A service of the device or of a store, found by its id.
class Extension : public Object {
 public:
  static Ref<Extension> open(std::string_view id);  // none when this device lacks it
  static void provide(std::string_view id, std::function<Ref<Extension>()> make);
  virtual Value call(std::string_view function, const Value::ListItems& arguments) = 0;
  Signal<Text, Text> status;  // code and level
};

}  // namespace engine
