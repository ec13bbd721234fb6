#pragma once

#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <vector>

namespace tramvik {

class CMainMenu;
class CPlayerDataFactoryDecorator;
class CPlayerDataManagerFacade;
class CUiMenuFactoryAnimationController;
class CUiMenuFactoryCompletedMaterialsQueue;
class CUiMenuFactoryFactoryButtons;
class CUiMenuFactoryMaterial;
class CUiMenuFactoryMaterialMakeAnimationBridge;
class CUiMenuFactoryMaterialsPanel;
class CUiMenuFactoryStatusWindow;
class CUiMenuFactorySwipeController;
class CUiMenuFactoryTicketsQueue;
class IFactoryMenuItem;
class Image;
class Label;
struct CFactoryDataPrototype;
enum class EFactoryErrorState : int;

/// Shows one factory at a time, and hands it to the widgets that order, time and collect its goods.
class CUiMenuFactory final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    using EPointAtButtons = CGoToBuilding::CGoToFactory::EPointAtButtons;

    static CUiMenuFactory& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    void SetFactory(EFactoryBuildingId factoryId, EFactoryOpenSource openSource);
    /// Hides the change behind a short fade.
    void SetFactoryAnimated(EFactoryBuildingId factoryId, EFactoryOpenSource openSource, Action<> onComplete = {});

    // Each of these waits until the menu has opened.
    void HighlightMaterial(EMaterialId material);
    void HighlightCompletedOrMaterialsInPanel();
    void PulseBuySlot();
    void PointAtSpeedupButtons(EPointAtButtons buttons);

    // For the widgets.
    EFactoryErrorState StartMakeMaterial(EMaterialId material);
    /// Starts the scene, unless the output is full.
    void SetMaterialInProduction(const std::string& materialGuid);

    // For the tutorial. The first two throw when there is no such card.
    RectTransform& GetFirstFactoryItem() const;
    RectTransform& GetFirstCompletedMaterial() const;
    RectTransform& SpeedupButtonTransform() const;
    RectTransform& ExitButtonTransform() const { return *exitButton; }

    Ref<CPlayerDataFactoryDecorator> CurrentFactory;
    /// A recipe's card has shown or hidden its confirm button.
    CEvent<CUiMenuFactoryMaterial&, bool> OnMaterialButtonStateChanged;

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnDestroy() override;

    void SwitchTo(EFactoryBuildingId factoryId);
    void StopFollowingFactory();
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before);

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;

    Ref<Label> factoryName;
    Ref<Image> factoryIcon;
    Ref<CUiMenuFactoryMaterialsPanel> materialsPanel;
    Ref<CUiMenuFactoryTicketsQueue> ticketsQueue;
    Ref<CUiMenuFactoryMaterialMakeAnimationBridge> materialMakeAnimation;
    Ref<CUiMenuFactoryCompletedMaterialsQueue> completedMaterials;
    Ref<CUiMenuFactoryStatusWindow> statusWindow;
    Ref<CUiMenuFactoryFactoryButtons> factoryButtons;
    Ref<CUiMenuFactorySwipeController> swipeController;
    Ref<CUiMenuFactoryAnimationController> animationControllerOnFactorySwap;
    Ref<RectTransform> exitButton;
    Ref<GameObject> manufacturerManiaBoostsWrapper;
    Ref<GameObject> mailManufacturerManiaBoostsWrapper;

    std::vector<Ref<IFactoryMenuItem>> factoryMenuItems;
    /// `None` while the menu is closed.
    EFactoryBuildingId currentActiveFactory = EFactoryBuildingId::None;
};

} // namespace tramvik
