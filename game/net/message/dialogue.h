#pragma once
#include "game/net/family.h"

namespace game {

// Provisional.
namespace HalfBodyType {
inline constexpr i8 THE_PLAYER = 1, A_HERO = 2;
}

// A line of a dialogue.
struct DialogueStepInfoData {
  i8 halfBodyType = 0;  // HalfBodyType
  i32 halfBodyID = 0;
  i8 position = 0;  // of the speaker
  List<Markup> contents;
  Extra extraInfo;
  FIELDS(halfBodyType, halfBodyID, position, contents, extraInfo)
};

namespace DialogueCGMessage {
REQUEST(7978, CG_REQUEST_DIALOGUE, i32 dialogueID);
REQUEST(7980, CG_REQUEST_BATTLEFAIL_DIALOGUE);
}  // namespace DialogueCGMessage

namespace DialogueGCMessage {
REPLY(7979, GC_DIALOGUE_CONTENT, List<DialogueStepInfoData> lines, Extra extraInfo);
}  // namespace DialogueGCMessage

namespace ApplicationCMD {
using namespace DialogueGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
