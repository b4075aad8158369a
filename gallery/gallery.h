#pragma once
#include "engine/display/display_object.h"

// Every control in every state, texts, lists and motion: the place to look at a control and to try it out.
// Fits itself into the stage. Begins with the page of this title, or with the first.
engine::Ref<engine::DisplayObject> makeGallery(std::string_view page = {});
