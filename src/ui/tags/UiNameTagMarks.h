#pragma once

#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class Image;

/// The small sign on a permanent tag that says whether its building can be upgraded.
class CUiNameTagUpgradeState final : public UiComponent {
public:
    static constexpr float BounceHeight = 6;
    static constexpr float BounceSeconds = 0.6f;

    static CUiNameTagUpgradeState& Build(GameObject& root);

    void UpdateData(ENameTagBuildingState state);
    void OnVisibilityChanged(bool visible) const { bounce.SetPlaying(visible); }
    void Release() { bounce.Release(); }

private:
    Ref<Image> imageOutline;
    Ref<Image> imageState;
    CUiNameTagAnimationTween bounce;
};

/// The permanent tag of a city building, which carries that sign.
class CUiNameTagUpgradable : public CUiNameTagBaseText {
public:
    void OnNameTagReleased() override;
    /// Opens the building's menu.
    void OnButtonClick() override;

protected:
    void OnVisibilityChanged(bool visible) override { upgradeState->OnVisibilityChanged(visible); }

    Ref<CUiNameTagUpgradeState> upgradeState;
    int buildingUid = 0;
};

} // namespace tramvik
