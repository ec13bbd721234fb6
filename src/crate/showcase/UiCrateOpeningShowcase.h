#pragma once

#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class Button;
class CCrateOpeningShowcaseManager;
class CUiRarityIconWithBg;
class CanvasGroup;
class GameObject;
class Label;
class RectTransform;

/// What lies over a vehicle's film: its name, the skip button, and the black screen that hides each cut.
class CUiCrateOpeningShowcase final : public Component {
public:
    static constexpr float FadeDuration = 0.4f;

    static CUiCrateOpeningShowcase& Build(GameObject& root);

    void Construct(CCrateOpeningShowcaseManager& showcase);
    void InitData(EVehicleId vehicle);
    void ReleaseVehicleCanvas();
    void UpdateBlackScreen(bool enabled);
    bool IsProcessing() const { return fade.IsActive(); }

private:
    static constexpr float TitleMargin = 80;

    Ref<Button> buttonSkip;
    Ref<CanvasGroup> blackScreenCanvas;
    Ref<GameObject> vehicleCanvas;
    Ref<RectTransform> title;
    Ref<CUiRarityIconWithBg> rarityIcon;
    Ref<Label> vehicleName;
    Ref<Label> newVehicleLabel;
    Tween fade;
};

} // namespace tramvik
