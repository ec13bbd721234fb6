#pragma once

#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/widgets/lists/UiPooledWidget.h"

namespace tramvik {

class Button;
class CPlayerDataManagerFacade;
class CPulseController;
class CUiFactoryWeekendMiniBoostTextColor;
class CUiMenuFactory;
class CUiMenuFactoryMaterialsPanel;
class CanvasGroup;
class Image;
class Label;
struct CConfigStaticFactoryMaterial;

/// A recipe's card. The first tap selects it, and its confirm button then orders the product.
class CUiMenuFactoryMaterial final : public CUiPooledWidget {
public:
    static constexpr float Height = 124;

    static CUiMenuFactoryMaterial& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses);
    void Init(CUiMenuFactory& menu, CUiMenuFactoryMaterialsPanel& panel);
    void SetData(const CConfigStaticFactoryMaterial& material, bool isMaterialAvailable);
    void SetActiveConfirmButton(bool state);
    void RefreshConfirmButtonGraphics();
    bool IsUnlocked() const;
    /// Now: with the goods in stock, and with room in the queue.
    bool CanBeMade() const;
    bool IsSelected() const;
    /// Selects it too, unless it is locked.
    void PlayHighlightAnim();

    EMaterialId MaterialId() const;
    CUiMenuFactoryMaterialsPanel& MaterialsPanel() const { return *materialsPanel; }
    RectTransform& MaterialsPanelPoint() const { return *materialsPanelPoint; }
    RectTransform& ConfirmButtonTransform() const;
    RectTransform& TutorialButtonRect() const { return GetRectTransform(); }

private:
    void OnDisable() override;
    void AnimateIn();
    void ActivateMaterialSelection();
    void OnMaterialsChanged(const CPlayerDataMaterialsManager::CMaterialChangeData& change);
    void button_ClickOnMaterial();
    void button_ConfirmProduction();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPulseController> pulseController;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<CUiMenuFactoryMaterialsPanel> materialsPanel;

    Ref<RectTransform> graphicsWrapper;
    Ref<Button> mainButton;
    Ref<Image> icon;
    Ref<Label> nameText;
    Ref<Label> materialAmountToMake;
    Ref<Label> productionTime;
    Ref<CUiFactoryWeekendMiniBoostTextColor> productionTimeBoostText;
    Ref<GameObject> lockedGraphics;
    Ref<Label> unlockLevelText;
    Ref<GameObject> overlayGraphics;
    Ref<GameObject> highlightBorderGraphics;
    Ref<CanvasGroup> confirmButton;
    Ref<RectTransform> materialsPanelPoint;
    const CConfigStaticFactoryMaterial* currentMaterial = nullptr;
};

} // namespace tramvik
