#pragma once

#include "platform/tween/Tween.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "tutorial/goto/GoToBuilding.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <vector>

namespace tramvik {

class CFactoryMenuItem;
class CHintArrowController;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataFactoryDecorator;
class CPlayerDataManagerFacade;
class CUiMenuFactoryCompletedMaterialsQueue;
class CUiMenuFactoryMaterialsPanel;
class CUiMenuFactoryStatusWindow;
class CUiMenuFactoryTicketsQueue;
class Image;
class Label;
class RectTransform;
struct CFactoryDataPrototype;

/// Shows one factory at a time, and hands it to the widgets that order, time and collect its goods.
class CUiMenuFactory final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    using EPointAtButtons = CGoToBuilding::CGoToFactory::EPointAtButtons;

    static CUiMenuFactory& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus, CHintArrowController& arrows);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    void SetFactory(EFactoryBuildingId factoryId, EFactoryOpenSource openSource);
    /// Hides the change behind a short fade.
    void SetFactoryAnimated(EFactoryBuildingId factoryId, EFactoryOpenSource openSource);

    // Each of these waits until the menu has opened.
    void HighlightMaterial(EMaterialId material);
    void HighlightCompletedOrMaterialsInPanel();
    void PulseBuySlot();
    void PointAtSpeedupButtons(EPointAtButtons buttons);

    Ref<CPlayerDataFactoryDecorator> CurrentFactory;

private:
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before);
    void StopFollowingFactory();
    void SwapFactory(Vec2 startPos, Vec2 endPos);
    void OnceOpen(Action<> action);
    void PointAt(RectTransform* target);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CHintArrowController> hintArrowController;
    Ref<Label> factoryName;
    Ref<Image> factoryIcon;
    Ref<Image> swapCover;
    Ref<RectTransform> swipeArea;
    Ref<CUiMenuFactoryMaterialsPanel> materialsPanel;
    Ref<CUiMenuFactoryStatusWindow> statusWindow;
    Ref<CUiMenuFactoryTicketsQueue> ticketsQueue;
    Ref<CUiMenuFactoryCompletedMaterialsQueue> completedMaterials;
    std::vector<Ref<CFactoryMenuItem>> items;
    std::vector<Action<>> openEndActions;
    Tween swapTween;
};

} // namespace tramvik
