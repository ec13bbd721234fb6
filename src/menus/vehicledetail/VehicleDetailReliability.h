/*
 * Declares the reliability card of the detail page. Its owner calls Construct and Init once, then
 * Set for each vehicle shown, and OnDeactivate when the page is left, which ends the pulse, the
 * refill and the marker.
 */
#pragma once

#include "menus/vehicledetail/VehicleDetailSection.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/effects/UiSpeedUpAnimationController.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

namespace kit {
class ButtonFace;
}
class CInputController;
class CTweener;
class CVehicleDetailMenuAnimation;
class Image;
class Label;
class Slider;

/// How worn the inspected vehicle is, and the way to its repair.
class CVehicleDetailReliability final : public CVehicleDetailSection {
public:
    static constexpr int RequirePlayerLevelForSpeedAnimation = 70;

    static CVehicleDetailReliability& Build(GameObject& root);

    void Construct(CInputController& input);
    void Init(CVehicleDetailMenu& menu, CVehicleDetailMenuAnimation& repairAnimation);
    /// Animated, the bar refills as after a repair.
    void Set(bool animate);
    void OnOtherMenuClosed();
    void OnDeactivate();

private:
    void ShowReliability(float share);
    void AnimateRefill();
    void TrySpeedUp();
    void SetDamagePerRide();
    void SetButton();
    bool IsBroken() const;
    void OpenRepairDialog();

    Ref<Slider> progressBar;
    Ref<Image> progressBarGradient;
    Ref<Label> reliabilityValueText;
    Ref<Label> damagePerRideText;
    Ref<kit::ButtonFace> repairButton;
    Ref<CTweener> repairButtonTweener;
    Ref<CVehicleDetailMenuAnimation> menuAnimation;
    // Empty until Construct supplies the input controller it is made from. AnimateRefill uses it
    // without a check.
    std::optional<CUiSpeedUpAnimationController> speedUpAnimationController;
    CUiMarkerWrapper marker;
    // The running refill. Set and OnDeactivate complete it, so its end callback runs before the
    // page moves on.
    Tween progressBarSequence;
};

} // namespace tramvik
