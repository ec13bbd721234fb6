#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "menus/factory/FactoryMenuItem.h"
#include "menus/factory/UiMenuFactoryMaterial.h"

#include <optional>

namespace tramvik {

class CHintArrowController;
class CPlayerDataProgressManager;
class CUiMenuFactoryRequiredMaterialsPanel;
class Container;
class ScrollRect;

/// The list of what the factory can make, and of what it soon will.
class CUiMenuFactoryMaterialsPanel final : public UiComponent,
                                           public IFactoryMenuItem,
                                           public IMenuPartOpenStart,
                                           public IMenuPartCloseStart {
public:
    static CUiMenuFactoryMaterialsPanel& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CHintArrowController& arrows, Container& container);
    void Init(CUiMenuFactory& menu) { factoryMenu = menu; }
    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;

    void HighlightMaterial(EMaterialId material);
    void HighlightAll();
    /// Scrolls the card into view.
    void OnCellSelected(const CUiMenuFactoryMaterial& cell);
    /// Takes "Make" off every card, of which a highlight may have selected several.
    void DeselectAll();
    RectTransform& GetFirstFactoryItem() const;

    Ref<CUiMenuFactoryRequiredMaterialsPanel> requiredMaterialsPanel;

private:
    static constexpr float ItemsSpacing = 20;

    void OnLevelChanged(int /*level*/) { RefreshFactory(); }
    void RefreshFactory();
    void PointAt(CUiMenuFactoryMaterial& card);

    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CHintArrowController> hintArrowController;
    Ref<CUiMenuFactory> factoryMenu;
    Ref<ScrollRect> scrollRect;
    std::optional<CSimplePool<CUiMenuFactoryMaterial>> materialsPool;
};

} // namespace tramvik
