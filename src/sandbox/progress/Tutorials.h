#pragma once

#include "protocol/ids/SkipTutorial.h"
#include "protocol/ids/TutorialState.h"

namespace tramvik::sandbox {

class CTurn;

/// No request reports the main tutorial, so the server follows it by the player's actions: this takes it to `reached`
/// if it stands between `from` and there.
void FollowTutorial(CTurn& turn, ETutorialState from, ETutorialState reached);

/// Finishes the tutorials, and gives what they would have given.
void SkipTutorials(CTurn& turn, ESkipTutorial skipped);

} // namespace tramvik::sandbox
