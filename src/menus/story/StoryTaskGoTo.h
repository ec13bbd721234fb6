#pragma once

#include "ui/goto/GoToData.h"

namespace tramvik {

class CPlayerDataManagerFacade;
struct CStoryProgressionRequirement;

/// Where a task can be worked on; null for a kind that has no such place.
GoToDataPtr GoToOfStoryTask(const CStoryProgressionRequirement& requirement, const CPlayerDataManagerFacade& player);

} // namespace tramvik
