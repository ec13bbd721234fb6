#pragma once

#include "engine/menus/MenuStrategyBase.h"
#include "platform/base/Ref.h"

#include <string_view>

namespace tramvik {

class Animator;
class ClipPlayer;

/// Plays one clip of the menu's `ClipPlayer` forwards to open and backwards to close.
class CMenuStrategySimpleAnimation final : public CMenuStrategyBase {
public:
    bool IsOpened() const override;
    bool IsClosed() const override;
    std::string IsValid(const CMenuBase&) const override { return {}; }
    void Validate(CMenuBase& menu) override;
    void OnStartOpening(CMenuBase& menu) override { Play(menu, 1); }
    void OnStopOpening(CMenuBase&) override { Stop(); }
    void OnStartClosing(CMenuBase& menu) override { Play(menu, -1); }
    void OnStopClosing(CMenuBase&) override { Stop(); }

    std::string animStateName = "Anim";

private:
    void Play(CMenuBase& menu, float speed);
    void Stop();

    Ref<ClipPlayer> anim;
};

/// A transition played by the menu's `Animator`, which is enabled only meanwhile.
class CMenuStrategyAnimatorBase : public CMenuStrategyBase {
public:
    std::string IsValid(const CMenuBase&) const override { return {}; }
    void Validate(CMenuBase& menu) override;
    void OnStopOpening(CMenuBase&) override;
    void OnStopClosing(CMenuBase& menu) override { OnStopOpening(menu); }

protected:
    static std::string GetAnimatorMissingState(std::string_view state);

    void Wake(CMenuBase& menu);
    /// How far the state has come, if it is the current one.
    float TimeIn(std::string_view state, float otherwise) const;
    /// Poses the menu at that time at once. A missing state is logged and counts as played.
    void Play(std::string_view state, float normalizedTime);

    Ref<Animator> anim;
    bool stateMissing = false;
};

/// One state, whose speed parameter runs it forwards to open and backwards to close.
class CMenuStrategySimpleAnimator final : public CMenuStrategyAnimatorBase {
public:
    static constexpr const char* SPEED_MULTIPLICATOR_PARAM = "SpeedMultiplicator";

    bool IsOpened() const override;
    bool IsClosed() const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;

    std::string AnimStateName = "Anim";
};

/// A state for each direction. One that interrupts the other starts at the mirrored time.
class CMenuStrategyComplexAnimator final : public CMenuStrategyAnimatorBase {
public:
    bool IsOpened() const override { return stateMissing || TimeIn(OpeningStateName, 0) >= 1; }
    bool IsClosed() const override { return stateMissing || TimeIn(ClosingStateName, 0) >= 1; }
    void OnStartOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;
    void OpenRaw(CMenuBase& menu) override;

    std::string OpeningStateName = "Opening";
    std::string ClosingStateName = "Closing";
};

} // namespace tramvik
