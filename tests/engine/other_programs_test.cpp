/*
 * Checks how web addresses, store links, text files and films are handed to other programs. Small
 * shell scripts, put at the front of PATH, take the place of the real programs and write what they
 * receive into a temporary folder. They run as separate processes, so the tests wait for their
 * traces with pumpUntil. The note listener is shared by the whole process, so each test clears it
 * with onNote({}) before it ends.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/media/other_programs.h"
#include "tests/engine/full_disk.h"
#include "tests/engine/temp_folder.h"

using namespace engine;

namespace {

// Creates a program with this name that is found before the system's own.
void provide(const File& folder, std::string_view name, const Text& script) {
  File program = folder.resolve(name);
  program.writeAll("#!/bin/sh\n" + script + "\n");
  ::chmod(program.path().c_str(), 0700);
  // The newest folder goes first, so its script hides programs of the same name further back.
  Text path = folder.path() + ":" + std::getenv("PATH");
  ::setenv("PATH", path.c_str(), 1);
}

TEST(OtherPrograms, OpensWebAddressesAloneAndNeverThroughAShell) {
  TempFolder temp;
  File opened = temp.folder.resolve("opened");
  // Logs the number of arguments and the first one. An address split by a shell would give another
  // number than 1.
  provide(temp.folder.resolve("bin"), "xdg-open", "echo \"$#:$1\" >> '" + opened.path() + "'");
  int notes = 0;
  onNote([&](std::string_view) { ++notes; });

  for (const char* bad :
       {"", "file:///etc/passwd", "javascript:alert(1)", "/etc/passwd", "--help", "http://", "xhttp://a"})
    EXPECT_FALSE(openInBrowser(bad)) << bad;
  // One note for each of the seven refused addresses, so none is dropped silently.
  EXPECT_EQ(notes, 7);
  for (const char* bad : {"file:///bin/sh", "market:///etc", "ssh://host", "-market://a"})
    EXPECT_FALSE(openInStore(bad, {})) << bad;
  EXPECT_TRUE(openInStore("market://details?id=a", [](bool) {}));
  EXPECT_TRUE(openInBrowser("https://host/a?b=1&c=$(touch x);`id` 中#d"));
  auto view = make<WebView>();
  Text location;
  view->locationChanged.add(view.get(), [&](const Text& address) { location = address; });
  view->loadURL("HTTP://host/terms");
  // The change is reported later from the loop, not inside loadURL.
  EXPECT_EQ(location, "");
  Text calls;
  EXPECT_TRUE(pumpUntil([&] {
    calls = textOf(opened.readAll().value_or(Bytes()));
    // One line each from the store, the browser and the web view. The programs run side by side,
    // so their order is left open.
    return std::count(calls.begin(), calls.end(), '\n') == 3 && !location.empty();
  }));
  // The space, the backticks and the bytes of 中 (E4 B8 AD in UTF-8) are percent-encoded, while $(
  // ) and ; arrive as they were.
  EXPECT_NE(calls.find("1:https://host/a?b=1&c=$(touch%20x);%60id%60%20%E4%B8%AD#d\n"), Text::npos) << calls;
  EXPECT_NE(calls.find("1:HTTP://host/terms\n"), Text::npos) << calls;
  EXPECT_EQ(location, "HTTP://host/terms");
  onNote({});
}

TEST(OtherPrograms, ATextIsSavedWhereThePlayerWantsIt) {
  TempFolder temp;
  File chosen = temp.folder.resolve("my log.txt"), asked = temp.folder.resolve("asked");
  auto isWritten = [](const File& file) { return pumpUntil([&] { return file.exists(); }); };
  ::setenv("DISPLAY", ":0", 1);
  // The script stores its fourth argument, the proposed file, and prints a different path, as
  // zenity does with the user's choice.
  provide(temp.folder.resolve("bin"), "zenity",
          "echo \"$4\" > '" + asked.path() + "'; echo '" + chosen.path() + "'");
  saveDialog("log.txt", "lines");
  ASSERT_TRUE(isWritten(chosen));
  EXPECT_EQ(textOf(*chosen.readAll()), "lines");
  EXPECT_EQ(textOf(*asked.readAll()), "--filename=" + temp.folder.resolve("log.txt").path() + "\n");
  // Exit code 1 is how zenity reports a cancelled dialog.
  provide(temp.folder.resolve("bin"), "zenity", "touch '" + temp.folder.resolve("left").path() + "'; exit 1");
  saveDialog("log.txt", "lines");
  EXPECT_TRUE(isWritten(temp.folder.resolve("left")));
  // Absence cannot be waited for, so a wrong write gets a short time to appear.
  pumpUntil([] { return false; }, 50);
  EXPECT_FALSE(temp.folder.resolve("log.txt").exists());
  ::unsetenv("DISPLAY");
  Text noted;
  onNote([&](std::string_view line) { noted = line; });
  {
    FullDisk full(0);
    saveDialog("log.txt", "lines");
    EXPECT_TRUE(pumpUntil([&] { return !noted.empty(); }));
  }
  onNote({});
  EXPECT_TRUE(noted.starts_with("Cannot write")) << noted;
  // Without DISPLAY no dialog is asked and the file goes straight to its proposed place.
  saveDialog("log.txt", "lines");
  EXPECT_TRUE(isWritten(temp.folder.resolve("log.txt")));
}

TEST(OtherPrograms, AFilmWithoutAPlayerIsOverSoonAndNoted) {
  Text noted;
  onNote([&](std::string_view line) { noted = line; });
  auto video = make<Video>();
  int ends = 0;
  video->completed.add(video.get(), [&] { ++ends; });
  video->play("media/video/start.mp4");
  // The end must come from the loop, not from within play.
  EXPECT_EQ(ends, 0);
  EXPECT_NE(noted.find("start.mp4"), Text::npos);
  EXPECT_TRUE(pumpUntil([&] { return ends == 1; }));
  onNote({});
}

}  // namespace
