#pragma once
#include <deque>

#include "framework/resource/texture_packet.h"

namespace framework {

// Loads packets by address, one at a time, and shares each packet between all users. Loading alone does not
// count as a use: call usePacket() to keep a packet and removePacket() to release it.
class PacketManager : public Object {
 public:
  // onComplete(TexturePacket*) is called immediately when the packet is already loaded. A packet that could
  // not be read has no texture.
  template <class O, class F>
  void loadResource(const Text& url, O* owner, F onComplete) {
    request(url, *owner, ownedCallable<void, TexturePacket*>(owner, std::move(onComplete)));
  }
  // Calls onComplete() when all packets have been loaded, or after a timeout of 5 seconds for each packet.
  template <class O, class F>
  void loadResources(const List<Text>& urls, O* owner, F onComplete) {
    requestAll(urls, *owner, ownedCallable<void>(owner, std::move(onComplete)));
  }
  TexturePacket* getPacket(const Text& id) const;
  void usePacket(const Text& id) { ++records_[id].uses; }
  // Disposes the packet when its last user releases it.
  void removePacket(const Text& id, bool forceRemove = false);

 private:
  using OnPacket = std::function<void(TexturePacket*)>;
  struct Record {
    int uses = 0;
    bool isRequested = false;
    Ref<TexturePacket> packet;
    std::unique_ptr<Signal<TexturePacket*>> waiting = std::make_unique<Signal<TexturePacket*>>();
  };
  void request(const Text& url, Owner& owner, OnPacket onComplete);
  void requestAll(const List<Text>& urls, Owner& owner, std::function<void()> onComplete);
  void runNext();
  void onLoaded(TexturePacket* packet);

  std::unordered_map<Text, Record> records_;
  std::deque<Text> queue_;
  Text current_;
  bool isRunning_ = false;
};

}  // namespace framework
