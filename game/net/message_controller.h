#pragma once

namespace game {

// Tells the connection once, at the start, which family decodes which message.
void registMessages();

}  // namespace game
