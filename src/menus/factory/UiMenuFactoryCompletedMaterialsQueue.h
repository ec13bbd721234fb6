#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "menus/factory/FactoryMenuItem.h"
#include "menus/factory/UiMenuFactoryCompletedMaterial.h"

#include <deque>
#include <optional>

namespace tramvik {

class CHintArrowController;
class Container;

/// The finished batches, as a row of cards that runs leftwards from the latest. It stands in the shown factory's scene.
class CUiMenuFactoryCompletedMaterialsQueue final : public UiComponent,
                                                    public IFactoryMenuItem,
                                                    public IMenuPartAutoEnable {
public:
    static CUiMenuFactoryCompletedMaterialsQueue& Build(GameObject& root);

    void Construct(CHintArrowController& arrows, Container& container);
    void OnFactoryChanged(CPlayerDataFactoryDecorator& factory, const CFactoryDataPrototype& before, bool isInitialSet,
                          bool repaintVisuals) override;
    /// Moves the row into a scene. New cards glide out from `startPoint`.
    void UpdatePosition(RectTransform& wrapper, RectTransform& startPoint);

    bool IsMaterialInCompletedState(EMaterialId material) const;
    bool IsAnyMaterialInCompletedState() const { return !records.empty(); }
    void HighlightMaterial(EMaterialId material);
    void HighlightAllMaterials();
    RectTransform& GetTutorialHighlightRect() const;

private:
    /// A card's place in the row, which opens as it comes and closes as it goes.
    struct CFinalMaterialRecord {
        Ref<CUiMenuFactoryCompletedMaterial> MaterialObject;
        float Width = 0;
        bool IsCollected = false;
    };

    void Update() override;
    void Add(const CPlayerDataFactoryDecorator& factory, const SFactoryMaterial& batch, bool animateIn);
    void RepaintMaterialsPositions();
    CUiMenuFactoryCompletedMaterial* FindCard(EMaterialId material) const;
    void Highlight(CUiMenuFactoryCompletedMaterial& card);

    Ref<CHintArrowController> hintArrowController;
    Ref<RectTransform> animationStartPoint;
    std::optional<CSimplePool<CUiMenuFactoryCompletedMaterial>> completedMaterialsPool;
    /// From the front of the row.
    std::deque<CFinalMaterialRecord> records;
};

} // namespace tramvik
