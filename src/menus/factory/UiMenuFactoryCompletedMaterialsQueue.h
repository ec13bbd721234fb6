#pragma once

#include "menus/factory/FactoryMenuItem.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "protocol/ids/MaterialId.h"

#include <vector>

namespace tramvik {

class CPulseController;
class Image;
class Label;
class RectTransform;
struct CFactoryDataPrototype;

/// The output's slots, with a card to collect for each finished batch; the latest is nearest the machine.
class CUiMenuFactoryCompletedMaterialsQueue final : public CFactoryMenuItem {
public:
    static CUiMenuFactoryCompletedMaterialsQueue& Build(GameObject& root);

    void Construct(CPulseController& pulses);
    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;
    /// `None` stands for any. Null when none waits.
    RectTransform* FindCard(EMaterialId material) const;

private:
    struct SSlot {
        Ref<GameObject> Place;
        Ref<RectTransform> Card;
        Ref<Image> Icon;
        Ref<Label> Amount;
        SFactoryMaterial Unit{};
    };

    void button_Claim(size_t index);

    Ref<CPulseController> pulseController;
    std::vector<SSlot> slots;
};

} // namespace tramvik
