#pragma once

#include "protocol/ids/StoryContract.h"

namespace tramvik {

class AnimationClip;
class GameObject;

/// Whether the finished site has a celebration of its own.
bool HasShow(EStoryContract story);
/// Whether something turns or hovers there all the time.
bool HasLife(EStoryContract story);
/// Adds that to a finished stage, and its motion to a looping clip.
void AddLife(GameObject& stage, EStoryContract story, AnimationClip& running);
/// Adds what moves to a finished stage, and how to the clip that it celebrates with.
void AddShow(GameObject& stage, EStoryContract story, AnimationClip& celebration);
/// What every other site celebrates with, by what it is.
void AddFestivity(GameObject& stage, EStoryContract story, AnimationClip& celebration);

} // namespace tramvik
