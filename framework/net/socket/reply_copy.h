#pragma once

namespace framework {

// Whether the reply in hand is the same as the one before. A server may send a reply several times in a row.
// Requests of its handlers are sent only once anyway; handlers that add or exchange something ignore the
// copy.
bool isReplyCopy();

}  // namespace framework
