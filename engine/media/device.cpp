/*
 * Passes web addresses to the desktop's browser and keeps a table of factories for extensions.
 * WebView and Video show nothing themselves: they emit their signals from a timer, so that the
 * caller can still connect after the call.
 */
#include "engine/media/device.h"

#include <spawn.h>
#include <sys/wait.h>

#include <map>

#include "engine/codec/encoding.h"
#include "engine/core/background.h"
#include "engine/core/errors.h"

extern char** environ;

namespace engine {
namespace {

// Starts the program and waits for its end, away from the main thread.
int runProgram(const char* program, const Text& argument) {
  // The address is a single argument and no shell parses it. The casts only satisfy the signature.
  char* arguments[] = {const_cast<char*>(program), const_cast<char*>(argument.c_str()), nullptr};
  pid_t child = 0;
  if (::posix_spawnp(&child, program, nullptr, nullptr, arguments, environ) != 0) return 127;
  int status = 0;
  // A signal can interrupt the wait, which is then repeated; otherwise the child would remain
  // uncollected.
  while (::waitpid(child, &status, 0) < 0 && errno == EINTR) {
  }
  // A program that was killed has no exit code and counts as failed with 1.
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

auto& extensions() {
  static auto* all = new std::map<Text, std::function<Ref<Extension>()>, std::less<>>;
  return *all;
}

}  // namespace

bool openInBrowser(std::string_view address) {
  if (!isWebAddress(address)) {
    note("not opened in the browser: no web address");
    return false;
  }
  // Outlives every caller, since the job belongs to no particular object.
  static Owner always;
  inBackground(
      &always, [url = urlEncode(address, "%:/?#[]@!$&'()*+,;=")] { return runProgram("xdg-open", url); },
      [](int status) {
        if (status != 0) note("no browser opened: status " + std::to_string(status));
      });
  return true;
}

void WebView::loadURL(std::string_view address) {
  // True means only that the address was accepted; the browser's result comes later.
  if (!openInBrowser(address)) return;
  setTimeout(this, 0, [this, url = Text(address)] { locationChanged(url); });
}

void Video::play(std::string_view address) {
  note("no film player, passed over: " + Text(address));
  setTimeout(this, 0, [this] { completed(); });
}

Ref<Extension> Extension::open(std::string_view id) {
  auto at = extensions().find(id);
  // The factory runs at each call; an unknown id gives null.
  return at == extensions().end() ? Ref<Extension>() : at->second();
}

void Extension::provide(std::string_view id, std::function<Ref<Extension>()> make) {
  // A second factory for the same id replaces the first.
  extensions()[Text(id)] = std::move(make);
}

}  // namespace engine
