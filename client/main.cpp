#include <cstdio>

#include "engine/app/application.h"
#include "engine/app/command_line.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/store/file.h"
#include "gallery/gallery.h"

using namespace engine;

int main(int count, char** arguments) {
  Settings settings{.title = "Three Kingdoms"};
  Text screenshot;
  bool needsHelp = false;
  CommandLine line;
  addWindowOptions(line, settings);
  line.add({"--screenshot", "FILE", "writes a picture after a second and ends", [&](std::string_view text) {
              screenshot = text;
              return !text.empty();
            }});
  line.add({"--help", "", "shows these lines", [&](std::string_view) { return needsHelp = true; }});
  if (!line.parse(count, arguments)) return 2;
  if (needsHelp) {
    std::fputs(line.help().c_str(), stdout);
    return 0;
  }
  if (!Application::open(settings)) return 1;
  Application::createRoot(makeGallery);
  if (!screenshot.empty())
    setTimeout(&Application::stage(), 1000, [&] {
      Application::exit();
      File(screenshot).writeAll(encodePng(Application::screenshot()));
      screenshot.clear();
    });
  Application::run();
  Application::close();
  return screenshot.empty() ? 0 : 1;
}
