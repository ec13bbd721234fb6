#pragma once

#include "menus/factory/FactoryMenuItem.h"
#include "platform/base/Rect.h"
#include "platform/scene/Time.h"
#include "protocol/ids/MaterialId.h"

#include <vector>

namespace tramvik {

class CPulseController;
class CUiMenuFactoryRequiredMaterialsPanel;
class Image;
class Label;
class RectTransform;
class ScrollRect;
struct CConfigStaticFactoryMaterial;
struct CFactoryDataPrototype;

/// The list of what the factory can make. A tapped recipe shows what it needs, and a button that orders it.
class CUiMenuFactoryMaterialsPanel final : public CFactoryMenuItem {
public:
    static CUiMenuFactoryMaterialsPanel& Build(GameObject& root);

    void Construct(CPulseController& pulses);
    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;
    /// Scrolls to a recipe's card; `None` stands for the first. Null when it is not listed.
    RectTransform* Reveal(EMaterialId product);
    void Deselect();

    Ref<CUiMenuFactoryRequiredMaterialsPanel> requiredMaterialsPanel;

private:
    struct SCard {
        Ref<RectTransform> Rect;
        Ref<Image> Icon;
        Ref<Label> Amount;
        Ref<Label> Time;
        Ref<GameObject> Lock;
        Ref<Label> Level;
        Ref<GameObject> Confirm;
        EMaterialId Product{};
    };

    SCard BuildCard(size_t index);
    void SetData(SCard& card, const CConfigStaticFactoryMaterial& recipe);
    void button_ClickOnMaterial(size_t index);
    void button_ConfirmProduction(size_t index);

    Ref<CPulseController> pulseController;
    Ref<ScrollRect> scroll;
    std::vector<SCard> cards;
    size_t listedCount = 0;
};

} // namespace tramvik
