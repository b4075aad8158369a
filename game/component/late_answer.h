#pragma once
#include "game/component/view_class.h"

namespace game {

// The player may leave a view while answers to what was asked there are on their way. They do not call him
// back.

// By the view itself, when it closes; requests: how many had been sent before the deed that opened it. What
// has been asked for on the way to a view is asked there.
void noteClosing(const Window& view, i64 requests);

// Whether the reply in hand can only answer what was asked in a view that he has left since: the view that it
// would open, or another one with messages of the same family. Whatever he has asked for after that may open
// it, and so may what the server says by itself. Null for a reply that opens another screen or asks a
// question.
bool isLateFor(const Window* view);
// The same for one that may answer a request of any family, such as the announcement of a battle.
bool isLate();

// For a reply that opens its view at any time: the server also sends it by itself, or it brings something
// that was paid for or won and has to be taken there.
//   const ViewClass<Report> report{"Report", 10702, neverLate(opensOn(GC_REPORT, &Report::fill))};
ReplyOpening neverLate(ReplyOpening opening);
bool isNeverLate(Name reply);

}  // namespace game
