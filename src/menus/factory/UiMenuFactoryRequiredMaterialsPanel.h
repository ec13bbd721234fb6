#pragma once

#include "platform/base/Rect.h"
#include "platform/canvas/UiComponent.h"

#include <vector>

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataMaterialsManager;
class CUiPlusIcon;
class Image;
class Label;
class RectTransform;
struct CConfigStaticFactoryMaterial;

/// The bubble beside the selected recipe that sets the stock against what one run consumes.
class CUiMenuFactoryRequiredMaterialsPanel final : public UiComponent {
public:
    /// `onTapOutside` runs for a tap on the area that it fills.
    static CUiMenuFactoryRequiredMaterialsPanel& Build(GameObject& root, const Action<>& onTapOutside);

    void Construct(CPlayerDataMaterialsManager& materialsManager, CMenuManagerGlobal& globalMenus);
    void Show(const CConfigStaticFactoryMaterial& shown, RectTransform& card);
    void Disable();
    void PulseMissing();

private:
    struct SCell {
        Ref<RectTransform> Rect;
        Ref<Image> Icon;
        Ref<Label> Amount;
        Ref<CUiPlusIcon> Plus;
    };

    void LateUpdate() override;
    void Repaint();
    int MissingAt(size_t index) const;
    void button_BuyMaterial(size_t index);

    Ref<CPlayerDataMaterialsManager> materials;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<GameObject> catcher;
    Ref<RectTransform> windowWrapper;
    Ref<RectTransform> parentMaterial;
    Ref<Label> productName;
    Ref<Label> inWarehouseText;
    std::vector<SCell> cells;
    const CConfigStaticFactoryMaterial* recipe = nullptr;
};

} // namespace tramvik
