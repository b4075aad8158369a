#pragma once
#include <functional>
#include <map>

#include "engine/core/bytes.h"

namespace framework {
using namespace engine;

// Decodes the messages of one family. The socket calls the function that is registered for a message's id
// with the message's body, which is valid only during the call.
class AbstractMessageReceiver {
 public:
  using Decode = std::function<void(ByteReader& body)>;
  using Observers = std::map<i32, Decode>;

  virtual ~AbstractMessageReceiver() = default;
  const Observers& collectObservers();

 protected:
  virtual void registObservers() = 0;  // calls regist() for each message
  void regist(i32 id, Decode decode);
  Observers observers_;

 private:
  bool isCollected_ = false;
};

}  // namespace framework
