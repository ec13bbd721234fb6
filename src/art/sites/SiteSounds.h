#pragma once

#include "art/sounds/AudioSound.h"

namespace tramvik {

enum class EStoryContract : int;

/// What is heard as the trouble that a story begins with comes about.
EAudioSound TroubleSound(EStoryContract story);
/// What is heard as a story's site changes, once `tasksDone` of its `taskCount` tasks are behind it.
EAudioSound WorkSound(EStoryContract story, int tasksDone, int taskCount);

} // namespace tramvik
