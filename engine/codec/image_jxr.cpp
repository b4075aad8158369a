#include "engine/codec/image_jxr.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <mutex>

#include "engine/codec/confined.h"
#include "engine/codec/image.h"

#define __ANSI__
#define DISABLE_PERF_MEASUREMENT
#define INITGUID
extern "C" {
#include <JXRGlue.h>
}
#undef min
#undef max

namespace engine {
namespace {

constexpr std::size_t MEMORY = 64 << 20;  // working memory of the library, in addition to the image

struct Layout {
  const PKPixelFormatGUID& name;
  int channels;
  bool isBgr, hasAlpha, isMultiplied;
};
const Layout LAYOUTS[] = {{GUID_PKPixelFormat32bppPRGBA, 4, false, true, true},
                          {GUID_PKPixelFormat32bppRGBA, 4, false, true, false},
                          {GUID_PKPixelFormat32bppPBGRA, 4, true, true, true},
                          {GUID_PKPixelFormat32bppBGRA, 4, true, true, false},
                          {GUID_PKPixelFormat24bppRGB, 3, false, false, true},
                          {GUID_PKPixelFormat24bppBGR, 3, true, false, true},
                          {GUID_PKPixelFormat32bppBGR, 4, true, false, true}};

// Header of the memory that the client shares with the decoding process. The pixels and the encoded image
// follow. The client does not trust its content after decoding.
struct Job {
  u32 size;
  int width, height;
  u32 layout;
  std::size_t room() const { return std::size_t{4} * static_cast<u32>(width) * static_cast<u32>(height); }
  u8* pixels() { return reinterpret_cast<u8*>(this + 1); }
  u8* coded() { return pixels() + room(); }
};

// Runs in the confined process, which ends with it: nothing is released.
bool decode(Job& job) {
  WMPStream* stream = nullptr;
  PKImageDecode* decoder = nullptr;
  PKPixelFormatGUID format;
  int width = 0, height = 0;
  if (CreateWS_Memory(&stream, job.coded(), job.size) || PKImageDecode_Create_WMP(&decoder) ||
      decoder->Initialize(decoder, stream) || decoder->GetPixelFormat(decoder, &format) ||
      decoder->GetSize(decoder, &width, &height) || width != job.width || height != job.height)
    return false;
  const auto* layout = std::find_if(std::begin(LAYOUTS), std::end(LAYOUTS), [&](const Layout& known) {
    return !std::memcmp(&known.name, &format, sizeof format);
  });
  if (layout == std::end(LAYOUTS)) return false;
  job.layout = static_cast<u32>(layout - LAYOUTS);
  if (layout->hasAlpha) decoder->WMP.wmiSCP.uAlphaMode = 2;
  auto& info = decoder->WMP.wmiI;
  info.cROILeftX = info.cROITopY = 0;
  info.cROIWidth = static_cast<std::size_t>(width), info.cROIHeight = static_cast<std::size_t>(height);
  const PKRect all{0, 0, width, height};
  return !decoder->Copy(decoder, &all, job.pixels(), static_cast<u32>(width * layout->channels));
}

// Sends file descriptors to another process, or receives them.
struct Parcel {
  int files[2] = {-1, -1};  // the job's shared memory and the pipe for its result
  char control[CMSG_SPACE(sizeof files)] = {};
  char byte = 0;
  iovec data{&byte, 1};
  msghdr message{.msg_iov = &data, .msg_iovlen = 1, .msg_control = control, .msg_controllen = sizeof control};

  Parcel() = default;
  Parcel(const Parcel&) = delete;  // contains pointers to itself
  bool send(int socket) {
    cmsghdr* header = CMSG_FIRSTHDR(&message);
    header->cmsg_level = SOL_SOCKET;
    header->cmsg_type = SCM_RIGHTS;
    header->cmsg_len = CMSG_LEN(sizeof files);
    std::memcpy(CMSG_DATA(header), files, sizeof files);
    return sendmsg(socket, &message, MSG_NOSIGNAL) == 1;
  }
  bool receive(int socket) {
    if (recvmsg(socket, &message, 0) != 1 || !CMSG_FIRSTHDR(&message)) return false;
    std::memcpy(files, CMSG_DATA(CMSG_FIRSTHDR(&message)), sizeof files);
    return true;
  }
};

// A small server process that is forked once from the client and forks a child for each image. Forking the
// client itself would delay its frames.
[[noreturn]] void runNursery(int socket) {
  dup2(socket, 3);
  close_range(4, ~0u, 0);  // closes inherited files, which would keep the client's connections open
  for (;;) {
    Parcel parcel;
    if (!parcel.receive(3)) _exit(0);
    if (fork() == 0) {
      close(3);
      off_t size = lseek(parcel.files[0], 0, SEEK_END);
      void* memory = mmap(nullptr, static_cast<std::size_t>(size), PROT_READ | PROT_WRITE, MAP_SHARED,
                          parcel.files[0], 0);
      confineProcess(MEMORY);
      bool isDone = memory != MAP_FAILED && decode(*static_cast<Job*>(memory));
      _exit(isDone && write(parcel.files[1], "!", 1) == 1 ? 0 : 1);
    }
    close(parcel.files[0]);
    close(parcel.files[1]);
    while (waitpid(-1, nullptr, WNOHANG) > 0) {
    }
  }
}

// Returns the socket of the server process, or -1.
int startNursery() {
  int ends[2];
  if (socketpair(AF_UNIX, SOCK_SEQPACKET | SOCK_CLOEXEC, 0, ends) != 0) return -1;
  if (fork() == 0) runNursery(ends[1]);
  close(ends[1]);
  return ends[0];
}

#if __has_feature(address_sanitizer)
// Started before there are threads: a child forked while another thread holds the sanitizer's allocator lock
// would deadlock.
int nursery = startNursery();
#else
int nursery = -1;
#endif

// Returns true if a child has finished the job: it answers with one byte, or exits without an answer.
bool runJob(int memory) {
  static std::mutex mutex;
  int answer[2];
  if (pipe2(answer, O_CLOEXEC) != 0) return false;
  bool isSent = false;
  for (int attempt = 0; attempt < 2 && !isSent; ++attempt) {
    std::lock_guard lock(mutex);
    if (nursery < 0) nursery = startNursery();
    Parcel parcel;
    parcel.files[0] = memory;
    parcel.files[1] = answer[1];
    isSent = parcel.send(nursery);
    if (!isSent) close(std::exchange(nursery, -1));  // the server process was killed
  }
  close(answer[1]);
  char byte = 0;
  bool isDone = isSent && read(answer[0], &byte, 1) == 1;
  close(answer[0]);
  return isDone;
}

Pixels takePixels(const u8* from, int width, int height, const Layout& layout) {
  Pixels pixels{width, height, {}};
  std::size_t size = std::size_t{4} * static_cast<u32>(width) * static_cast<u32>(height);
  if (layout.channels == 4) {
    pixels.rgba.assign(from, from + size);
  } else {
    pixels.rgba.resize(size);
    for (std::size_t i = 0; i < size; i += 4, from += 3) std::memcpy(&pixels.rgba[i], from, 3);
  }
  for (std::size_t i = 0; i < size && (layout.isBgr || !layout.hasAlpha); i += 4) {
    if (layout.isBgr) std::swap(pixels.rgba[i], pixels.rgba[i + 2]);
    if (!layout.hasAlpha) pixels.rgba[i + 3] = 255;
  }
  if (!layout.isMultiplied) multiplyAlpha(pixels);
  return pixels;
}

}  // namespace

Pixels decodeJpegXr(ByteView bytes, int width, int height) {
  Job start{static_cast<u32>(bytes.size()), width, height, 0};
  std::size_t size = sizeof start + start.room() + bytes.size();
  int file = memfd_create("picture", MFD_CLOEXEC);
  void* memory = MAP_FAILED;
  if (file >= 0 && ftruncate(file, static_cast<off_t>(size)) == 0)
    memory = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
  Pixels pixels;
  if (memory != MAP_FAILED) {
    Job& job = *new (memory) Job(start);
    std::memcpy(job.coded(), bytes.data(), bytes.size());
    if (runJob(file) && job.layout < std::size(LAYOUTS))
      pixels = takePixels(job.pixels(), width, height, LAYOUTS[job.layout]);
    munmap(memory, size);
  }
  if (file >= 0) close(file);
  return pixels;
}

Bytes encodeJpegXr(const Pixels& pixels, bool hasAlpha) {
  const Layout& layout = LAYOUTS[hasAlpha ? 0 : 4];
  std::size_t count = static_cast<std::size_t>(pixels.width) * static_cast<std::size_t>(pixels.height);
  Bytes source = pixels.rgba;
  if (!hasAlpha)
    for (std::size_t i = 0; i < count; ++i) std::memmove(&source[i * 3], &source[i * 4], 3);

  CWMIStrCodecParam how{};
  how.cfColorFormat = YUV_444;
  how.bdBitDepth = BD_LONG;
  how.bfBitstreamFormat = SPATIAL;
  how.olOverlap = OL_NONE;
  how.sbSubband = SB_ALL;
  how.uAlphaMode = hasAlpha ? 2 : 0;
  how.uiDefaultQPIndex = how.uiDefaultQPIndexAlpha = 1;  // lossless

  Bytes coded(count * 5 + 65536);
  WMPStream* stream = nullptr;
  PKImageEncode* encoder = nullptr;
  if (CreateWS_Memory(&stream, coded.data(), coded.size()) || PKImageEncode_Create_WMP(&encoder)) return {};
  bool isDone = !encoder->Initialize(encoder, stream, &how, sizeof how) &&
                !encoder->SetPixelFormat(encoder, layout.name) &&
                !encoder->SetSize(encoder, pixels.width, pixels.height) &&
                !encoder->SetResolution(encoder, 96, 96) &&
                !encoder->WritePixels(encoder, static_cast<u32>(pixels.height), source.data(),
                                      static_cast<u32>(pixels.width * layout.channels));
  const auto& parts = encoder->WMP;
  auto size = std::max(parts.nOffImage + parts.nCbImage, parts.nOffAlpha + parts.nCbAlpha);
  encoder->Release(&encoder);
  coded.resize(isDone ? static_cast<std::size_t>(size) : 0);
  return coded;
}

}  // namespace engine
