#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CAbTestingAdjustableImage;
class CGameModeManager;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPulseController;
class CRegionInContinentItem;
class CUiPlusIcon;
class CUiRegionIcon;
class GameObject;
class Image;
class Label;

/// One raw material on a region's tile.
class CMaterialInRegion final : public UiComponent {
public:
    static CMaterialInRegion& Build(GameObject& root, const Ref<CRegionInContinentItem>& tile);

    /// `None` hides it.
    void Set(EMaterialId material, bool isLocked);

private:
    Ref<Image> image;
    Ref<GameObject> lockedOverlay;
    Ref<CUiPlusIcon> plusIcon;
    Ref<CAbTestingAdjustableImage> plusIconAbTest;
    EMaterialId id = EMaterialId::None;
};

/// The tile of one region, which leads to it or to the site of one of its materials.
class CRegionInContinentItem final : public UiComponent {
public:
    static CRegionInContinentItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMenuManagerGlobal& globalMenus,
                   CPulseController& pulses);

    /// `None` hides it, and counts as finished.
    void Set(ERegion region);
    float PercentageFinished() const { return percentageFinished; }
    void GoToMaterial(EMaterialId material);

private:
    void SetMaterials();
    void OnClick();
    // Each explains what is in the way, and then answers false.
    bool CheckMaterialRegion(EMaterialId material);
    bool CheckMaterialStoryLocked(EMaterialId material);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPulseController> pulseController;
    Ref<CUiRegionIcon> regionNumber;
    Ref<Label> title;
    Ref<Image> backdrop;
    Ref<Image> background;
    Ref<Label> progress;
    Ref<GameObject> lockedOverlay;
    Ref<Label> lockedText;
    std::vector<Ref<CMaterialInRegion>> materials;
    ERegion regionId = ERegion::None;
    float percentageFinished = 0;
    bool locked = false;
};

} // namespace tramvik
