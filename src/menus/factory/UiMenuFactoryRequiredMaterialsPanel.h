#pragma once

#include "config/factories/ConfigStaticFactories.h"
#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "platform/canvas/events/PointerEvent.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/widgets/lists/UiPooledWidget.h"

#include <optional>

namespace tramvik {

class Button;
class CMenuManagerGlobal;
class CUiMenuFactoryMaterial;
class CUiPlusIcon;
class CanvasGroup;
class Container;
class Image;
class Label;

/// One material that a recipe consumes, with the stock set against it. A tap on a short one offers ways to get more.
class CUiMenuFactoryRequiredMaterial final : public CUiPooledWidget {
public:
    static CUiMenuFactoryRequiredMaterial& Build(GameObject& root);

    void Construct(CPlayerDataMaterialsManager& materials, CMenuManagerGlobal& globalMenus);
    void Disable(Action<> onComplete) override;
    void SetData(const CConfigStaticFactoryMaterial::CRequiredMaterial& requiredMaterial);
    void DoPulseIfDontMeetRequirements();
    bool HaveMaterial() const { return Stock() >= currentMaterial.Amount; }

private:
    int Stock() const;
    void OnMaterialsChanged(const CPlayerDataMaterialsManager::CMaterialChangeData& change);
    void Repaint();
    void button_BuyMaterial();

    Ref<CPlayerDataMaterialsManager> playerDataMaterialsManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<Image> background;
    Ref<Image> icon;
    Ref<Label> amount;
    Ref<Button> buyMaterialButton;
    Ref<CUiPlusIcon> plusIcon;
    CConfigStaticFactoryMaterial::CRequiredMaterial currentMaterial;
};

/// The bubble beside the selected recipe that lists what one run consumes. A tap elsewhere closes it.
class CUiMenuFactoryRequiredMaterialsPanel final : public UiComponent,
                                                   public IMenuPartOpenStart,
                                                   public IMenuPartCloseEnd,
                                                   public IRaycastFilter,
                                                   public IPointerClickHandler,
                                                   public IScrollHandler {
public:
    static constexpr float MinWindowPanelWidth = 360;
    static constexpr float CellPanelWidth = 150.6f;

    /// It fills its parent, and lets taps on `closeButton` through.
    static CUiMenuFactoryRequiredMaterialsPanel& Build(GameObject& root, GameObject& closeButton);

    void Construct(CPlayerDataMaterialsManager& materials, Container& container);
    void Repaint(const CConfigStaticFactoryMaterial& recipe, CUiMenuFactoryMaterial& parentMaterial);
    /// Also deselects the card.
    void Disable();
    void DoPulseIfDontMeetRequirements();
    /// Null when one run has all it needs.
    RectTransform* FirstMissing() const;

    void OnMenuOpenStart() override { SetActive(false); }
    void OnMenuCloseEnd() override { Disable(); }
    bool IsRaycastLocationValid(Vec2 screenPoint) override;
    void OnPointerClick(PointerEvent& /*event*/) override { Disable(); }
    /// Or the wheel would do nothing over the recipes.
    void OnScroll(PointerEvent& /*event*/) override { Disable(); }

private:
    void LateUpdate() override { UpdatePosition(); }
    void SetActive(bool state);
    void ShowStock();
    void UpdatePosition();

    Ref<CPlayerDataMaterialsManager> playerDataMaterialsManager;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> closeMenuButton;
    Ref<RectTransform> windowWrapper;
    Ref<RectTransform> windowPin;
    Ref<GameObject> cells;
    Ref<Label> productName;
    Ref<Label> inWarehouseText;
    std::optional<CSimplePool<CUiMenuFactoryRequiredMaterial>> materialsPool;
    EMaterialId product{};
    /// Empty while the bubble is closed.
    Ref<CUiMenuFactoryMaterial> parentMaterialButton;
};

} // namespace tramvik
