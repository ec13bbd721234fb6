#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CGradualTextEffect;
class CPlayerDataStandaloneDeliveryNegotiationMiniGame;
class Label;

/// The client's speech bubble: one remark for every delivery or, if the remote configuration says so, a hint at where
/// one of the goods belongs.
class CDeliveryHintsPanel final : public UiComponent {
public:
    static CDeliveryHintsPanel& Build(GameObject& root);

    void Init(CPlayerDataStandaloneDeliveryNegotiationMiniGame& game) { miniGame = game; }
    /// The old words fade after the delay, and new ones are typed out.
    void RefreshHint(float delay);
    void RefreshHintImmediate();
    /// Shows the new words whole.
    void StopProgress();

private:
    std::string ChooseHint() const;
    Routine TypeLater(float delay);

    Ref<Label> hintText;
    Ref<CGradualTextEffect> gradualHintText;
    Ref<CPlayerDataStandaloneDeliveryNegotiationMiniGame> miniGame;
    std::string targetHint;
    RoutineHandle delayRoutine;
    Tween fadeTween;
};

} // namespace tramvik
