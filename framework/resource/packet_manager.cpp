#include "framework/resource/packet_manager.h"

#include "engine/codec/encoding.h"
#include "engine/core/clock.h"
#include "framework/logger/log.h"

namespace framework {
namespace {

constexpr i64 PAUSE = 50;  // milliseconds between two files, so that uploads are spread over several frames
constexpr i64 PATIENCE = 5000;
// Milliseconds for which a packet that has no users is kept for the next one.
constexpr i64 KEPT_UNUSED = 60'000;

Ref<TexturePacket> packetFor(const Text& url) {
  std::string_view path = std::string_view(url).substr(0, url.find('?'));
  Text extension = lowerCase(path.substr(path.rfind('.') + 1));
  if (extension == "atf") return make<TexturePacket>();
  if (extension == "skl" || extension == "chr" || extension == "eft") return make<AnimationPacket>();
  return nullptr;
}

// Removes a record that has neither users nor waiting callbacks, for example because its list row was
// scrolled out of view. Otherwise the packet would never be released. Returns true when there is no record
// any more.
bool forgetUnwanted(auto& records, const Text& url) {
  auto at = records.find(url);
  if (at == records.end()) return true;
  if (at->second.uses > 0 || !at->second.waiting->empty()) return false;
  records.erase(at);
  return true;
}

struct Batch {
  std::size_t total, seen = 0;
  std::function<void()> onComplete;  // empty after it has been called
  TimerId timeout = 0;
  void finish() {
    clearTimer(timeout);
    if (auto call = std::exchange(onComplete, nullptr)) call();
  }
};

}  // namespace

void PacketManager::request(const Text& url, Owner& owner, OnPacket onComplete) {
  Record& record = records_[url];
  // A reference, because the callback may remove the record.
  if (Ref<TexturePacket> packet = record.packet) return onComplete(packet);
  record.waiting->add(&owner, std::move(onComplete));
  if (std::exchange(record.isRequested, true)) return;
  queue_.push_back(url);
  if (!isRunning_) runNext();
}

void PacketManager::requestAll(const List<Text>& urls, Owner& owner, std::function<void()> onComplete) {
  if (urls.empty()) return onComplete();
  auto batch = std::make_shared<Batch>(Batch{.total = urls.size(), .onComplete = std::move(onComplete)});
  batch->timeout = setTimeout(&owner, PATIENCE * static_cast<i64>(urls.size()), [this, batch] {
    batch->finish();
    Log::fatal(this, "loadResources,onSingleComplete.errorSingleLoad:", batch->seen, batch->total);
  });
  for (const Text& url : urls) {
    request(url, owner, [this, batch](TexturePacket*) {
      ++batch->seen;
      Log::debug(this, "loadResources,onSingleComplete:", batch->seen, batch->total);
      if (batch->seen == batch->total) batch->finish();
    });
    Log::fatal(this, url, "loadResources,onSingleComplete,URLS");
  }
}

void PacketManager::runNext() {
  while (!queue_.empty() && forgetUnwanted(records_, queue_.front())) queue_.pop_front();
  isRunning_ = !queue_.empty();
  if (!isRunning_) return;
  current_ = std::move(queue_.front());
  queue_.pop_front();
  if (auto packet = packetFor(current_)) {
    packet->unCompressByURL(this, current_, &PacketManager::onLoaded);
  } else {
    Log::error(this, "不支持的文件类型:" + current_);
    setTimeout(this, PAUSE, &PacketManager::runNext);
  }
}

void PacketManager::onLoaded(TexturePacket* packet) {
  setTimeout(this, PAUSE, &PacketManager::runNext);
  if (forgetUnwanted(records_, current_)) return packet->dispose();
  auto at = records_.find(current_);
  at->second.packet = packet;
  // The address is queued twice when it was cancelled and requested again while loading.
  std::erase(queue_, current_);
  if (packet->texture()) packet->texture()->id = current_;
  auto waiting = std::exchange(at->second.waiting, std::make_unique<Signal<TexturePacket*>>());
  waiting->emitThrough(
      [this](auto&& call) {
        try {
          call();
        } catch (const std::exception& error) {
          Log::fatal(this, "onAtfLoaded onComplete error!", error.what());
        }
      },
      packet);
  // Effects are played without a use. Their players hold the pictures until they end.
  const auto isUnused = [this, url = current_, loaded = Weak(packet)] {
    const auto at = records_.find(url);
    return at != records_.end() && at->second.uses <= 0 && loaded && at->second.packet == loaded.get();
  };
  if (isUnused())
    setTimeout(this, KEPT_UNUSED, [this, url = current_, isUnused] {
      if (isUnused()) records_.erase(url);
    });
}

TexturePacket* PacketManager::getPacket(const Text& id) const {
  auto at = records_.find(id);
  return at == records_.end() ? nullptr : at->second.packet.get();
}

void PacketManager::removePacket(const Text& id, bool forceRemove) {
  auto at = records_.find(id);
  if (at == records_.end()) return;
  at->second.uses = forceRemove ? 0 : at->second.uses - 1;
  if (at->second.uses > 0) return;
  Ref<TexturePacket> packet = std::move(at->second.packet);
  records_.erase(at);
  std::erase(queue_, id);
  if (packet) packet->dispose();
}

}  // namespace framework
