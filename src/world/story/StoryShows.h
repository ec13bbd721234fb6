#pragma once

#include "protocol/ids/StoryContract.h"

namespace tramvik {

class AnimationClip;
class GameObject;

/// Whether something moves at the finished site, beyond the usual celebration.
bool HasShow(EStoryContract story);
/// Adds what moves to a finished stage, and how to the clip that it celebrates with.
void AddShow(GameObject& stage, EStoryContract story, AnimationClip& celebration);
/// What every other site celebrates with, by what it is.
void AddFestivity(GameObject& stage, EStoryContract story, AnimationClip& celebration);

} // namespace tramvik
