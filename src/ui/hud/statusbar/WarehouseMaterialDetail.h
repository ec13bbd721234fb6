#pragma once

#include "core/modes/GameMode.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataMaterialsManager;
class CanvasGroup;
class Image;
class Label;

/// The stock of the one material that a dispatch menu is about, under the warehouse's counter.
class CWarehouseMaterialDetail final : public UiComponent {
public:
    static CWarehouseMaterialDetail& Build(GameObject& root);

    void Init(CPlayerDataMaterialsManager& materials);
    void ShowSpecificMaterial(EMaterialId material, bool goingForMaterial);
    void UpdateShownMaterial(EMaterialId material, bool goingForMaterial);
    void HideShownMaterial();
    void TryHideOnGameModeChange(EGameMode mode);
    /// One step of a count, which ends at the stock also if that was shown meanwhile.
    void TryUpdateValuePartial(int step);
    void SetCurrentValue();

    bool IsSpecificMaterialShown() const { return isShown; }
    EMaterialId MaterialShownInAddition() const { return shownMaterial; }

private:
    static constexpr float TweenDuration = 0.5f;

    void ShowValue(int value);

    Ref<CanvasGroup> holderCg;
    Ref<CanvasGroup> materialImageCg;
    Ref<Image> materialImage;
    Ref<Label> materialAmount;
    Ref<CPlayerDataMaterialsManager> materialsManager;
    Tween sequence;
    EMaterialId shownMaterial = EMaterialId::None;
    int currentMaterialValue = 0;
    bool isGoingForMaterial = false;
    bool isShown = false;
};

} // namespace tramvik
