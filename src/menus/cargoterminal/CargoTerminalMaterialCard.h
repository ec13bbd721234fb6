#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class Button;
class CCargoTerminalMaterialButtonsController;
class CCargoTerminalMaterialData;
class CCargoTerminalMaterialDecorator;
class CMenuManagerCity;
class CPlayerDataManagerFacade;
class CUiRegionIcon;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;

/// One material of the terminal: what its vehicles bring, and the buttons that claim and hurry it.
class CCargoTerminalMaterialCard final : public UiComponent, public IUiSimplePoolObject {
public:
    static CCargoTerminalMaterialCard& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerCity& cityMenus);
    void Init() override;
    void OnCollect() override;
    void OnRecycle() override;

    void Repaint(const CCargoTerminalMaterialData& data);
    /// What depends on its vehicles and on the player's purse.
    void Refresh();
    void UpdateFooterContent();
    void TryShowCountWarehouseItems();
    /// Hides it, for `ShowAnimation`.
    void ResetAnimationState();
    void ShowAnimation();

    EMaterialId MaterialId() const;
    RectTransform& HintArrowRectTransform() const { return *hintArrowRectTransform; }
    RectTransform& SelectVehiclesButtonRectTransform() const;
    RectTransform& MaterialIconRectTransform() const;

private:
    /// The building on the world map that must be unlocked first; `None` when nothing is in the way.
    EWorldBuildingId RequiredFactory() const;
    void RefreshCountMaterials();
    void RefreshCountVehiclesUsed();
    void KillTweens();
    void SelectVehicle();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CCargoTerminalMaterialDecorator> materialDecorator;
    Ref<RectTransform> holder;
    Ref<CanvasGroup> cardCanvasGroup;
    Ref<RectTransform> hintArrowRectTransform;
    Ref<Image> backdrop;
    Ref<Image> materialIcon;
    Ref<Label> materialName;
    Ref<CUiRegionIcon> regionTier;
    Ref<CanvasGroup> countValuePanel;
    Ref<Label> countMaterialItems;
    Ref<Label> countWarehouseItems;
    Ref<GameObject> headerPanel;
    Ref<Label> usedVehiclesText;
    Ref<Button> selectVehiclesButton;
    Ref<GameObject> unlockPanel;
    Ref<Label> unlockText;
    Ref<GameObject> factoryRequiredPanel;
    Ref<Image> factoryRequiredImage;
    Ref<Label> factoryRequiredText;
    Ref<GameObject> selectVehicleFirstText;
    Ref<CCargoTerminalMaterialButtonsController> buttonsController;
    Tween moveTween;
    Tween fadeTween;
};

} // namespace tramvik
