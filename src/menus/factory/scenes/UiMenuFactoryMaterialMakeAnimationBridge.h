#pragma once

#include "engine/bundles/BundleLink.h"
#include "engine/menus/MenuPart.h"
#include "menus/factory/FactoryMenuItem.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/FactoryBuildingId.h"

#include <map>
#include <optional>
#include <vector>

namespace tramvik {

class CUiMenuFactory;
class CUiMenuFactoryMaterialMakeAnimationBase;

/// Makes each factory's scene once, shows the one of the shown factory, and tells it when productions start and end.
class CUiMenuFactoryMaterialMakeAnimationBridge final : public UiComponent,
                                                        public IFactoryMenuItem,
                                                        public IIHaveBundleLinks,
                                                        public IMenuPartOpenStart,
                                                        public IMenuPartCloseEnd {
public:
    static CUiMenuFactoryMaterialMakeAnimationBridge& Build(GameObject& root);

    /// Makes the scenes of these factories ahead of their first use.
    void Init(const std::vector<EFactoryBuildingId>& availableFactories, CUiMenuFactory& menu);
    /// The menu's current factory must be this one already.
    void SetActiveFactory(EFactoryBuildingId buildingId);
    /// With `isInitialSet`, the production has been running for a while.
    void SetMaterialInProduction(const std::string& materialGuid, bool isInitialSet);

    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;
    std::vector<SBundleLink> GetBundleLinks() const override;

    RectTransform& GetFinalMaterialsQueueWrapper() const;
    RectTransform& GetFinalMaterialsQueueStartPoint() const;

private:
    struct CFactoryAnimation {
        EFactoryBuildingId factoryId;
        SBundleLink animation;
    };

    void InitFactoryAnimations(const std::vector<EFactoryBuildingId>& availableFactories);
    void ClearCurrent();

    Ref<CUiMenuFactory> factoryMenu;
    std::vector<CFactoryAnimation> animations;
    std::map<EFactoryBuildingId, Ref<CUiMenuFactoryMaterialMakeAnimationBase>> animationsDb;
    Ref<CUiMenuFactoryMaterialMakeAnimationBase> activeAnimation;
    std::optional<CMenuFactoryMaterialInProduction> materialInProduction;
};

} // namespace tramvik
