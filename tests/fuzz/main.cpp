// Fuzzes one decoder with generated inputs. The name of the last folder selects the decoder.
//   build/sanitize/fuzz -max_total_time=60 found tests/fuzz/inputs/gif
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/core/errors.h"
#include "tests/fuzz/decoders.h"

static const Decoder* decoder = nullptr;

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  const std::string folder = std::filesystem::path((*arguments)[*count - 1]).filename();
  decoder = Decoder::named(folder);
  if (!decoder) std::printf("no decoder is called %s\n", folder.c_str()), std::exit(2);
  ::setenv("ALSOFT_DRIVERS", "null", 1);
  engine::onNote([](std::string_view) {});
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const engine::u8* data, std::size_t size) {
  decoder->feed({data, size});
  return 0;
}
