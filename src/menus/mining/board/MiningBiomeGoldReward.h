#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMiniGameMiningBiomeFacade;
class CMiningGridViewer;
class CTweener;
class Label;

/// The heap in a hall of gold, which the player takes once.
class CMiningBiomeGoldReward final : public UiComponent {
public:
    using Biome = CMiniGameMiningBiomeFacade;

    static CMiningBiomeGoldReward& Build(GameObject& root);

    void Init(CMiningGridViewer& viewer);
    void Show(const std::shared_ptr<Biome>& hall);
    void Hide();
    /// While it waits to be taken.
    bool IsActive() const;
    void SetPulse(bool pulses);
    /// False while no way leads there.
    bool TryClaim();

private:
    void OnClick();
    void HideWithAnimation();

    Ref<Label> valueText;
    Ref<CTweener> pulse;
    Tween hideTween;
    Ref<CMiningGridViewer> board;
    std::shared_ptr<Biome> biome;
};

} // namespace tramvik
