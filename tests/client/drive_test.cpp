/*
 * Runs the client as a separate process with a script of commands and compares what it prints and
 * its exit status. The client prints one line for each command, "ok" or "failed: " with a reason,
 * and stops at the first failure. Each run gets a user folder of its own, so no run sees what
 * another has stored.
 */
#include <gtest/gtest.h>

#include <cstdio>
#include <fstream>
#include <set>

#include "engine/codec/image.h"
#include "tests/engine/temp_folder.h"

// Runs the client with the gallery and a script. Dialogs in the gallery may cover its menu.
namespace {
using namespace engine;

struct Outcome {
  std::string lines;
  int status;
};
Outcome play(const std::string& script) {
  TempFolder home;
  const std::string file = home.folder.resolve("script.txt").path();
  std::ofstream(file) << script;
  std::string command = CLIENT;
  command += " --headless --gallery --user-dir " + home.folder.path() + " --drive " + file + " 2>/dev/null";
  FILE* client = ::popen(command.c_str(), "r");
  Outcome outcome;
  // At the end of the output fread gives 0, which ends the loop. pclose then waits for the client
  // and gives its status.
  for (char bytes[512]; std::size_t count = std::fread(bytes, 1, sizeof bytes, client);)
    outcome.lines.append(bytes, count);
  outcome.status = WEXITSTATUS(::pclose(client));
  return outcome;
}

TEST(Drive, ReachesOnlyWhatAFingerReaches) {
  const Outcome outcome = play(R"(
      # to the dialog
      wait text "Gallery"
      tap "Kit: frames"
      wait text "Dialog"
      tap "Dialog"
      wait text "Recruit"  # its title
      tap "Lists"
      clock 1)");
  // Five commands succeed, the tap on "Lists" fails beneath the dialog, and "clock 1" is not run.
  // Comments in the script print nothing.
  EXPECT_EQ(outcome.lines, "ok\nok\nok\nok\nok\nfailed: something covers it\n");
  EXPECT_EQ(outcome.status, 1);
}

TEST(Drive, WritesInAnInputAndLeaves) {
  const Outcome outcome = play(R"(
      wait text "Gallery"
      tap "Controls"
      wait text "Name, 12 wide"
      clock 500
      tap "Name, 12 wide"
      type "Zhao Yun"
      wait text "Zhao Yun"
      back  # out of the input
      back
      clock 1)");
  EXPECT_EQ(outcome.lines, "ok\nok\nok\nok\nok\nok\nok\nok\nok\nfailed: the client was closed\n");
}

TEST(Drive, ShootsRealPicturesThoughNobodyWatched) {
  TempFolder shots;
  const File shot = shots.folder.resolve("dialog.png");
  ASSERT_EQ(
      play("wait text \"Gallery\"\ntap \"Kit: frames\"\nwait text \"Dialog\"\nshot " + shot.path()).status,
      0);
  const Pixels pixels = decodeImage(shot.readAll().value());
  std::set<int> colors;
  // Every fourth byte is the alpha value, which is left out.
  for (std::size_t i = 0; i < pixels.rgba.size(); i += 4)
    colors.insert(pixels.rgba[i] << 16 | pixels.rgba[i + 1] << 8 | pixels.rgba[i + 2]);
  EXPECT_GT(colors.size(), 500u);  // the placeholder pictures have a single colour
}

TEST(Drive, NeverWaitsLongerThanTold) {
  const auto begin = std::chrono::steady_clock::now();
  EXPECT_EQ(play("wait text \"nobody\" 60000").lines, "failed: not within 60000 ms\n");
  // The script waits 60 seconds by the client's clock, yet less than 30 may pass here.
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(30));
  // The unknown command after quit is not reached, or the status would not be 0.
  EXPECT_EQ(play("wait text \"Gallery\"\nquit\nfly").status, 0);
  EXPECT_EQ(play("fly").lines, "failed: unknown command fly\n");
}

}  // namespace
