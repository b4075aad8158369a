#include "game/net/message/mail.h"

namespace game {

RECEIVE(MailGCMessage);

}  // namespace game
