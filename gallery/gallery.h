#pragma once
#include "engine/display/display_object.h"

// Shows every control in every state, texts, lists and animations, for viewing and trying out. It scales to
// the stage and opens the page with the given title, or the first page.
engine::Ref<engine::DisplayObject> makeGallery(std::string_view page = {});
