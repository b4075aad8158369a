#include "game/net/message/peoplesentiment.h"

namespace game {

RECEIVE(PeoplesentimentGCMessage);

}  // namespace game
