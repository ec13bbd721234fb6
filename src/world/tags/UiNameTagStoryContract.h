#pragma once

#include "world/tags/UiNameTagContract.h"

namespace tramvik {

class CUiLockAnim;
class CUiNameTagText;
class CanvasGroup;

/// A padlock on a story's tag, which springs open a moment after the story does.
class CUiNameTagStoryContractLock final : public UiComponent {
public:
    static CUiNameTagStoryContractLock& Build(GameObject& root);

    void SetState(bool isLocked, bool animate = false);

private:
    Routine Unlock();

    Ref<CUiLockAnim> lockAnimation;
    Ref<CanvasGroup> backgroundCanvasGroup;
    RoutineHandle unlocking;
    bool state = false;
};

/// The tag of a story's contract, which may wait for a level or for another story.
class CUiNameTagStoryContract final : public CUiNameTagContract {
public:
    static CUiNameTagStoryContract& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::StoryContract; }
    void OnNameTagReleased() override;

private:
    static constexpr float MovementOffset = -30;
    static constexpr float MovementOffsetDuration = 0.5f;

    void OnContractStateChanged(ENameTagContractState state) override;
    void MoveIcon(float offset);
    int RequiredLevel() const;

    Ref<CUiNameTagStoryContractLock> storyLock;
    Ref<CUiNameTagStoryContractLock> levelLock;
    Ref<CUiNameTagText> requiredLevelText;
    /// The portrait, which sinks while the story is locked.
    CUiNameTagAnimationTween iconMovement;
};

} // namespace tramvik
