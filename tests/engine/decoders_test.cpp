/*
 * Feeds stored inputs to the decoders and checks that they neither crash, hang nor use too much
 * memory. Each input runs in a forked child, whose exit status is the result, so a fault there
 * leaves the test process running. Further tests compare a decoded GIF with a formula, pixel by
 * pixel, and check what a confined process can still reach.
 */
#include "tests/fuzz/decoders.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/codec/confined.h"
#include "engine/codec/image.h"
#include "engine/core/errors.h"
#include "engine/store/file.h"

using namespace engine;

namespace {

struct Decoders : testing::Test {
  Decoders() {
    onNote([](std::string_view) {});
  }
  ~Decoders() override { onNote({}); }
  // Runs the decoder in a separate process with a memory limit of 1 GB. A fault is reported and does not end
  // the other tests.
  static bool endures(const Decoder& decoder, ByteView bytes) {
    const pid_t child = ::fork();
    if (child == 0) {
      // AddressSanitizer maps far more memory than this limit would allow, so the limit is left
      // out in such builds.
      const rlimit most{1'000'000'000, 1'000'000'000};
      if (!__has_feature(address_sanitizer)) ::setrlimit(RLIMIT_DATA, &most);
      ::alarm(60);
      ::setenv("ALSOFT_DRIVERS", "null", 1);  // sounds are decoded only while they are playing
      decoder.feed(bytes);
      ::_exit(0);
    }
    int status = -1;
    // A status of 0 means that the child came to its own exit. A crash, or the alarm that ends a
    // hanging decoder after 60 seconds, leaves a signal number in it.
    return ::waitpid(child, &status, 0) == child && status == 0;
  }
  static Bytes input(std::string_view name) { return File(INPUTS).resolve(name).readAll().value_or(Bytes()); }
};

TEST_F(Decoders, EndureWhatOnceFoundAFault) {
  for (const File& folder : File(INPUTS).list()) {
    // The name of each input folder selects the decoder that gets its files.
    const Decoder* decoder = Decoder::named(folder.name());
    ASSERT_TRUE(decoder) << folder.name();
    for (const File& file : folder.list())
      EXPECT_TRUE(endures(*decoder, *file.readAll())) << folder.name() << '/' << file.name();
  }
  for (const char* name : {"broken-first-frame", "drawing-with-a-gif-head", "writes-over-memory"})
    EXPECT_TRUE(decodeImage(input("gif/" + Text(name) + ".gif")).isEmpty()) << name;
}

// 31 x 23 pixels at (2, 1) of a larger canvas, with a comment, a transparent colour, and its rows in four
// passes.
TEST_F(Decoders, ReadAGif) {
  Bytes gif = input("gif/small.gif");
  const Pixels pixels = decodeImage(gif);
  ASSERT_EQ(pixels.width, 34);
  ASSERT_EQ(pixels.height, 25);
  for (int y = 0; y < 25; ++y)
    for (int x = 0; x < 34; ++x) {
      // The expected colour follows from the position: canvas pixel (5, 3) is (3, 2) in the frame,
      // so its index is 6 / 3 + 3 = 5 and its red is 40. Index 7 is the transparent one.
      const int inX = x - 2, inY = y - 1, color = (inX * inY / 3 + inX) % 32;
      const bool shows = inX >= 0 && inX < 31 && inY >= 0 && inY < 23 && color != 7;
      const u8* pixel = &pixels.rgba[static_cast<std::size_t>(y * 34 + x) * 4];
      ASSERT_EQ(pixel[0], shows ? color * 8 : 0) << x << ' ' << y;
      ASSERT_EQ(pixel[3], shows ? 255 : 0);
    }
  gif.resize(gif.size() / 2);
  EXPECT_TRUE(decodeImage(gif).isEmpty());
}

TEST_F(Decoders, ReachNothingWhenTheyAreConfined) {
  const auto canTake = [](std::size_t bytes) {
    return ::mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0) != MAP_FAILED;
  };
  // The confinement is tried in a child, so that the test process keeps its own access.
  const pid_t child = ::fork();
  if (child == 0) {
    confineProcess(8 << 20);
    const bool reaches = ::access("/", R_OK) == 0 || ::socket(AF_INET, SOCK_STREAM, 0) >= 0;
    ::_exit(reaches ? 1 : canTake(16 << 20) ? 2 : canTake(1 << 20) ? 0 : 3);
  }
  int status = 0;
  ::waitpid(child, &status, 0);
  // The exit code sits in the higher byte: code 2, too much memory granted, would appear as 512.
  EXPECT_EQ(status, 0);
}

}  // namespace
