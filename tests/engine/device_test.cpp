/*
 * Checks how the engine hands web addresses to the system and what it does when no film player is
 * there. A script named xdg-open, placed first in PATH, records what it is called with, so no real
 * browser starts. Results arrive later, and the tests run the loop until they are there.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/media/device.h"
#include "tests/engine/temp_folder.h"

using namespace engine;

namespace {

TEST(Device, OpensWebAddressesAloneAndNeverThroughAShell) {
  TempFolder temp;
  // The script writes the number of its arguments and the first of them, which shows whether an
  // address arrived as one piece.
  File program = temp.folder.resolve("bin/xdg-open"), opened = temp.folder.resolve("opened");
  program.writeAll("#!/bin/sh\necho \"$#:$1\" >> '" + opened.path() + "'\n");
  ::chmod(program.path().c_str(), 0700);
  Text path = program.parent().path() + ":" + std::getenv("PATH");
  ::setenv("PATH", path.c_str(), 1);
  int notes = 0;
  onNote([&](std::string_view) { ++notes; });

  for (const char* bad : {"", "file:///etc/passwd", "javascript:alert(1)", "/etc/passwd", "--help", "http://", "xhttp://a"})
    EXPECT_FALSE(openInBrowser(bad)) << bad;
  EXPECT_EQ(notes, 7);
  EXPECT_TRUE(openInBrowser("https://host/a?b=1&c=$(touch x);`id` 中#d"));
  auto view = make<WebView>();
  Text location;
  view->locationChanged.add(view.get(), [&](const Text& address) { location = address; });
  view->loadURL("HTTP://host/terms");
  // The listener must not be called from within loadURL; the new location arrives while the loop
  // runs.
  EXPECT_EQ(location, "");
  Text calls;
  EXPECT_TRUE(pumpUntil([&] {
    calls = textOf(opened.readAll().value_or(Bytes()));
    return std::count(calls.begin(), calls.end(), '\n') == 2 && !location.empty();
  }));
  // The leading 1 stands for a single argument. The characters $( and ; arrive unchanged, which
  // they would not if a shell had read the address.
  EXPECT_NE(calls.find("1:https://host/a?b=1&c=$(touch%20x);%60id%60%20%E4%B8%AD#d\n"), Text::npos) << calls;
  EXPECT_NE(calls.find("1:HTTP://host/terms\n"), Text::npos) << calls;
  EXPECT_EQ(location, "HTTP://host/terms");
  onNote({});
}

TEST(Device, AFilmWithoutAPlayerIsOverSoonAndNoted) {
  Text noted;
  onNote([&](std::string_view line) { noted = line; });
  auto video = make<Video>();
  int ends = 0;
  video->completed.add(video.get(), [&] { ++ends; });
  video->play("media/video/start.mp4");
  EXPECT_EQ(ends, 0);
  EXPECT_NE(noted.find("start.mp4"), Text::npos);
  EXPECT_TRUE(pumpUntil([&] { return ends == 1; }));
  onNote({});
}

}  // namespace
