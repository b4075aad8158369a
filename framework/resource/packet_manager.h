#pragma once
#include <deque>

#include "framework/core/packet/texture_packet.h"

namespace framework {

// Loads packets by address, one at a time, and shares each among all who ask for it. Loading does not count
// as a use: whoever keeps a packet says so with usePacket() and gives it back with removePacket().
class PacketManager : public Object {
 public:
  // onComplete(TexturePacket*): within this call when the packet is there. One that could not be read has no
  // texture.
  template <class O, class F>
  void loadResource(const Text& url, O* owner, F onComplete) {
    request(url, *owner, ownedCallable<void, TexturePacket*>(owner, std::move(onComplete)));
  }
  // onComplete() when all have answered or 5 seconds for each have passed.
  template <class O, class F>
  void loadResources(const List<Text>& urls, O* owner, F onComplete) {
    requestAll(urls, *owner, ownedCallable<void>(owner, std::move(onComplete)));
  }
  TexturePacket* getPacket(const Text& id) const;
  void usePacket(const Text& id) { ++records_[id].uses; }
  void removePacket(const Text& id, bool forceRemove = false);  // disposed with the last use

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
