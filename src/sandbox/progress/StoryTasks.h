#pragma once

#include "config/story/StoryProgressionTask.h"

namespace tramvik::sandbox {

class CTurn;

/// Counts an action towards the current story task and the later ones that may be completed early.
void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, int points = 1);
/// The same for the tasks that name this region.
void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, ERegion region);
/// The same for the tasks that name this factory.
void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, EFactoryBuildingId factory);

/// Credits the tasks that ask for a state and not for actions: a population, a finished story, a hired dispatcher.
void ReviewStoryTasks(CTurn& turn);

} // namespace tramvik::sandbox
