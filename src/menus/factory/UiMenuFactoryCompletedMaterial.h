#pragma once

#include "playerdata/factories/PlayerDataFactories.h"
#include "ui/widgets/lists/UiPooledWidget.h"

#include <vector>

namespace tramvik {

class Button;
class CPlayerDataFactoriesManager;
class CPlayerDataFactoryDecorator;
class CPulseController;
class Image;
class Label;

/// A finished batch, which a tap moves into the warehouse.
class CUiMenuFactoryCompletedMaterial final : public CUiPooledWidget {
public:
    /// With the room to its neighbours.
    static constexpr Vec2 Size{126, 108};

    static CUiMenuFactoryCompletedMaterial& Build(GameObject& root);

    void Construct(CPlayerDataFactoriesManager& factories, CPulseController& pulses);
    void Enable() override;
    void SetData(const CPlayerDataFactoryDecorator& factory, const SFactoryMaterial& finished);
    /// Glides from that point of the world to its place.
    void AnimateIn(Vec3 startPoint);
    void AnimateOut();
    void PlayHighlightAnim();

    const SFactoryMaterial& Batch() const { return batch; }
    RectTransform& TutorialHighlightRect() const;

private:
    void button_Claim();

    Ref<CPlayerDataFactoriesManager> playerDataFactoriesManager;
    Ref<CPulseController> pulseController;
    Ref<RectTransform> graphicsWrapper;
    Ref<Button> button;
    Ref<Image> icon;
    Ref<Label> amount;
    EFactoryBuildingId factoryId{};
    SFactoryMaterial batch;
};

/// The bays that finished batches stand in: one more than the queue has slots.
class CUiMenuFactoryFinalMaterialSlotsController final : public UiComponent {
public:
    /// They run leftwards from the object's middle.
    static CUiMenuFactoryFinalMaterialSlotsController& Build(GameObject& root);

    void Repaint(int queueSlots);

private:
    std::vector<Ref<GameObject>> finalMaterialSlots;
};

} // namespace tramvik
