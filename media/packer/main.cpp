// Packs the drawings that media/art/draw.py lists: packer DRAWINGS OUT CACHE
//
// OUT/packets.txt lists the packed files: the path, a fingerprint of the drawings and the number of pages. A
// packet is packed again only when its fingerprint changes. CACHE stores all packets by fingerprint and is
// shared by all checkouts on the machine.
#include <malloc.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <set>
#include <sstream>
#include <thread>

#include "engine/codec/image_pix.h"
#include "engine/store/file.h"
#include "framework/resource/packet_data.h"
#include "media/packer/atlas.h"
#include "media/packer/drawing.h"

namespace {
using namespace packer;
using namespace engine;
namespace fs = std::filesystem;

constexpr const char* FORMAT = "5";  // increase this when the packer's output changes for the same drawings

// Space around each letter of a font. When the font is drawn at a fifth of its size, an edge is blurred over
// this distance and must not reach its neighbour.
constexpr int LETTER_MARGIN = 5;

struct Drawing {
  fs::path file;
  bool trimmed = true;
};

struct Packet {
  Text path;
  double scale = 1;
  Text description;  // for bitmap fonts and animations
  bool isAnimation() const { return description.starts_with("<AnimationQuene"); }
  bool isFont() const { return !description.empty() && !isAnimation(); }
  List<Drawing> drawings;
  Text fingerprint;
  int pages = 0;
  List<Sprite> sprites;
};

Text read(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw std::runtime_error("cannot read " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

void each(std::size_t count, const std::function<void(std::size_t)>& work) {
  std::atomic<std::size_t> next = 0;
  List<std::jthread> threads;
  for (unsigned i = 0; i < std::max(std::thread::hardware_concurrency(), 1u); ++i)
    threads.emplace_back([&] {
      for (std::size_t index; (index = next++) < count;) work(index);
    });
}

// Runs work in parallel processes instead of threads, because the text library is not thread-safe: two
// threads sometimes used the same font. Results must be written to files.
void eachApart(std::size_t count, const std::function<void(std::size_t)>& work) {
  using Counter = std::atomic<std::size_t>;
  void* shared = mmap(nullptr, sizeof(Counter), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  if (shared == MAP_FAILED) throw std::runtime_error("no memory to share");
  Counter& next = *new (shared) Counter(0);
  List<pid_t> workers;
  for (unsigned i = 0; i < std::max(std::thread::hardware_concurrency(), 1u); ++i) {
    const pid_t worker = fork();
    if (worker < 0) break;
    if (worker > 0) {
      workers.push_back(worker);
      continue;
    }
    for (std::size_t index; (index = next++) < count;) work(index);
    std::fflush(stderr);
    _exit(0);
  }
  bool isDone = !workers.empty();
  for (const pid_t worker : workers) {
    int status = 0;
    isDone &= waitpid(worker, &status, 0) == worker && status == 0;
  }
  munmap(shared, sizeof(Counter));
  if (!isDone) throw std::runtime_error("a worker has ended early");
}

List<Packet> readListing(const fs::path& folder) {
  std::map<Text, Packet> packets;
  std::istringstream lines(read(folder / "packets.txt"));
  Text path, drawing, margin;
  for (double scale; lines >> path >> scale >> drawing >> margin;) {
    Packet& packet = packets[path];
    packet.path = path;
    packet.scale = scale;
    packet.drawings.push_back({folder / drawing, margin == "trim"});
  }
  List<Packet> list;
  for (auto& [key, packet] : packets) {
    if (const fs::path file = folder / (key + ".xml"); fs::exists(file)) packet.description = read(file);
    list.push_back(std::move(packet));
  }
  return list;
}

Text fingerprint(const Packet& packet) {
  u64 hash = 0xcbf29ce484222325;
  const auto add = [&hash](const Text& text) {
    for (unsigned char c : text) hash = (hash ^ c) * 0x100000001b3;
  };
  if (packet.isFont()) add(std::to_string(LETTER_MARGIN));
  add(FORMAT + packet.path + std::to_string(packet.scale) + packet.description);
  for (const Drawing& drawing : packet.drawings)
    add(drawing.file.filename()), add(drawing.trimmed ? "" : "whole"), add(read(drawing.file));
  std::ostringstream text;
  text << std::hex << hash;
  return text.str();
}

const char* extensionOf(const Text& path) {
  if (path.starts_with("animation/character/")) return ".chr";
  if (path.starts_with("animation/skill/")) return ".skl";
  return path.starts_with("animation/") ? ".eft" : ".atf";
}

fs::path pagePath(const fs::path& out, const Text& path, int page) {
  return out / (path + (page ? std::to_string(page) : "") + extensionOf(path));
}

// What the last run has packed, by path.
struct Packed {
  Text fingerprint;
  int pages = 0;
};
std::map<Text, Packed> readRecord(const fs::path& out) {
  std::ifstream record(out / "packets.txt");
  std::map<Text, Packed> packed;
  Text path;
  for (Packed one; record >> path >> one.fingerprint >> one.pages;) packed[path] = one;
  return packed;
}

void skipUnchanged(List<Packet>& packets, const std::map<Text, Packed>& former, const fs::path& out) {
  for (Packet& packet : packets)
    if (const auto found = former.find(packet.path); found != former.end() &&
                                                     found->second.fingerprint == packet.fingerprint &&
                                                     fs::exists(pagePath(out, packet.path, 0)))
      packet.pages = found->second.pages;
}

// Deletes the pages that no packet has any more. Otherwise they would still be installed, those for Taiwan in
// place of the common ones.
void removeFormer(const std::map<Text, Packed>& former, const List<Packet>& packets, const fs::path& out) {
  std::set<fs::path> current;
  for (const Packet& packet : packets)
    for (int page = 0; page < packet.pages; ++page) current.insert(pagePath(out, packet.path, page));
  for (const auto& [path, packed] : former)
    for (int page = 0; page < packed.pages; ++page)
      if (const fs::path file = pagePath(out, path, page); !current.contains(file)) fs::remove(file);
}

void share(const fs::path& from, const fs::path& to) {
  fs::create_directories(to.parent_path());
  fs::remove(to);
  fs::copy_file(from, to);
}

// Copies a packet from the cache.
void fetchCached(Packet& packet, const fs::path& out, const fs::path& cache) {
  const fs::path folder = cache / packet.fingerprint;
  for (; fs::exists(folder / std::to_string(packet.pages)); ++packet.pages)
    share(folder / std::to_string(packet.pages), pagePath(out, packet.path, packet.pages));
}

// The folder is renamed at the end, so that parallel builds never find an incomplete one.
void keepCached(const Packet& packet, const fs::path& out, const fs::path& cache) {
  const fs::path draft = cache / (packet.fingerprint + '.' + std::to_string(getpid()));
  for (int page = 0; page < packet.pages; ++page)
    share(pagePath(out, packet.path, page), draft / std::to_string(page));
  std::error_code isThere;
  fs::rename(draft, cache / packet.fingerprint, isThere);
  if (isThere) fs::remove_all(draft);
}

// Returns whether the packet is a splash picture or a background. The last row and column of these pictures
// may be partly transparent.
bool isPainting(const Packet& packet) {
  if (packet.sprites.size() != 1) return false;
  const Pixels& pixels = packet.sprites[0].pixels;
  if (pixels.width * pixels.height < 500'000) return false;
  for (int y = 0; y + 1 < pixels.height; ++y)
    for (int x = 0; x + 1 < pixels.width; ++x)
      if (pixels.rgba[(std::size_t(y) * pixels.width + x) * 4 + 3] != 255) return false;
  return true;
}

void store(Packet& packet, const fs::path& out) {
  const bool painting = isPainting(packet);
  const bool isFont = packet.isFont();
  List<Page> pages = pack(std::move(packet.sprites), isFont ? Sides::PowersOfTwo : Sides::Any);
  if (!packet.description.empty() && pages.size() > 1)
    throw std::runtime_error("a font or an animation that needs more than one texture");
  if (isFont) pages[0].xml = describeFont(packet.description, pages[0]);
  for (std::size_t i = 0; i < pages.size(); ++i) {
    const fs::path path = pagePath(out, packet.path, int(i));
    const Pixels& pixels = pages[i].pixels;
    framework::PacketData data(path.stem(), painting ? encodeJpeg(pixels) : encodePix(pixels), {},
                               packet.scale);
    (isFont ? data.fontXML : data.sheetXML) = Xml::parse(pages[i].xml);
    if (packet.isAnimation()) data.animationXML = Xml::parse(packet.description);
    File(path.string()).writeAll(framework::writePacket(data));
  }
  packet.pages = int(pages.size());
}

// A temporary folder.
class Scratch {
 public:
  explicit Scratch(fs::path folder) : folder_(std::move(folder)) { fs::create_directories(folder_); }
  ~Scratch() {
    std::error_code ignored;
    fs::remove_all(folder_, ignored);
  }
  File file(std::size_t number) const { return File((folder_ / std::to_string(number)).string()); }

 private:
  const fs::path folder_;
};

void run(const fs::path& drawings, const fs::path& out, const fs::path& cache) {
  List<Packet> packets = readListing(drawings);
  for (Packet& packet : packets) packet.fingerprint = fingerprint(packet);
  const std::map<Text, Packed> former = readRecord(out);
  skipUnchanged(packets, former, out);
  for (Packet& packet : packets)
    if (!packet.pages) fetchCached(packet, out, cache);

  List<std::pair<Packet*, std::size_t>> waiting;
  for (Packet& packet : packets)
    if (!packet.pages) {
      packet.sprites.resize(packet.drawings.size());
      for (std::size_t i = 0; i < packet.drawings.size(); ++i) waiting.push_back({&packet, i});
    }
  // The largest first, so that all threads finish at about the same time.
  std::sort(waiting.begin(), waiting.end(), [](const auto& a, const auto& b) {
    return fs::file_size(a.first->drawings[a.second].file) > fs::file_size(b.first->drawings[b.second].file);
  });
  // An edition's packet shares most of its drawings with the one that it stands in for.
  std::map<std::pair<fs::path, double>, std::size_t> firstUses;
  for (std::size_t i = 0; i < waiting.size(); ++i) {
    const auto& [packet, index] = waiting[i];
    firstUses.try_emplace({packet->drawings[index].file, packet->scale}, i);
  }
  const auto firstUse = [&](std::size_t i) {
    const auto& [packet, index] = waiting[i];
    return firstUses.at({packet->drawings[index].file, packet->scale});
  };
  std::atomic<int> failures = 0;
  const auto guarded = [&failures](const Text& name, const std::function<void()>& work) {
    try {
      work();
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s: %s\n", name.c_str(), error.what());
      ++failures;
    }
  };
  // Filters allocate and free surfaces of the size of the picture. With the default threshold, each would be
  // mapped by the system, which takes most of the time.
  mallopt(M_MMAP_THRESHOLD, 32 << 20);
  mallopt(M_TRIM_THRESHOLD, 1 << 30);
  mallopt(M_TOP_PAD, 64 << 20);
  const Scratch scratch(out / ("drawn." + std::to_string(getpid())));
  eachApart(waiting.size(), [&](std::size_t i) {
    if (firstUse(i) != i) return;
    const auto [packet, index] = waiting[i];
    const fs::path& drawing = packet->drawings[index].file;
    guarded(drawing, [&] { scratch.file(i).writeAll(encodePix(render(read(drawing), packet->scale))); });
  });
  each(waiting.size(), [&](std::size_t i) {
    const auto [packet, index] = waiting[i];
    const Drawing& drawing = packet->drawings[index];
    const std::optional<Bytes> drawn = scratch.file(firstUse(i)).readAll();
    if (!drawn) return void(++failures);  // the worker has printed the error
    Pixels pixels = decodePix(*drawn);
    const Text name = drawing.file.stem();
    packet->sprites[index] = drawing.trimmed ? trim(name, pixels, packet->isFont() ? LETTER_MARGIN : 0)
                                             : whole(name, std::move(pixels));
  });
  if (failures) throw std::runtime_error("nothing was packed");
  each(packets.size(), [&](std::size_t i) {
    if (packets[i].pages) return;
    guarded(packets[i].path, [&] {
      store(packets[i], out);
      keepCached(packets[i], out, cache);
    });
  });

  removeFormer(former, packets, out);
  std::ofstream record(out / "packets.txt");
  for (const Packet& packet : packets) {
    if (packet.pages) record << packet.path << ' ' << packet.fingerprint << ' ' << packet.pages << '\n';
    for (int page = 0; page < packet.pages;
         ++page)  // File writes for its owner alone, but these are for players
      fs::permissions(pagePath(out, packet.path, page), fs::perms::group_read | fs::perms::others_read,
                      fs::perm_options::add);
  }
  if (failures) throw std::runtime_error("not everything was packed");
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 4) return std::fprintf(stderr, "usage: packer DRAWINGS OUT CACHE\n"), 2;
  try {
    run(arguments[1], arguments[2], arguments[3]);
  } catch (const std::exception& error) {
    return std::fprintf(stderr, "packer: %s\n", error.what()), 1;
  }
}
