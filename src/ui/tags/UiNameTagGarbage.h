#pragma once

#include "ui/tags/UiNameTagBase.h"
#include <map>

namespace tramvik {

class Image;

TRAMVIK_ENUM(ENameTagGarbageState, int, None = 0, Waiting = 1, Info = 2, Reward = 3, Showcase = 4)
TRAMVIK_ENUM(ENameTagGarbageType, int, None = 0, Junkyard = 1, Container = 2)

/// The look of one state of a waste tag, which fades in and out.
class CUiNameTagGarbageState final : public UiComponent {
public:
    void SetState(bool enabled);

private:
    void OnAttached() override;

    Tween fadeTween;
};

/// Over a waste dump or container. A tap starts a dump's search, and another claims what was found.
class CUiNameTagGarbage final : public CUiNameTagBaseText {
public:
    static CUiNameTagGarbage& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::Garbage; }
    void UpdateData(const CNameTagDataBase& data) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnNameTagReleased() override;
    void OnButtonClick() override;

    ENameTagGarbageState State() const { return state; }

private:
    /// The ring shows only the last of a longer search.
    static constexpr float ProgressSeconds = 5;

    void OnVisibilityChanged(bool visible) override { PlayHover(visible); }
    void Reset();
    void ChangeState(ENameTagGarbageState newState);
    void PlayHover(bool plays) const;
    Routine Wait(int seconds);

    Ref<Image> progressImage;
    std::map<ENameTagGarbageType, Ref<GameObject>> looks;
    std::map<ENameTagGarbageState, Ref<CUiNameTagGarbageState>> states;
    CUiNameTagAnimationTween rewardHover;
    CUiNameTagAnimationTween showcaseHover;
    Ref<IWasteTagObject> dumpObject;
    RoutineHandle waiting;
    ENameTagGarbageState state = ENameTagGarbageState::None;
};

} // namespace tramvik
