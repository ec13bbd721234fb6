#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CDeliveryMaterialScrollPanel;
class CUiTintSwapper;
class CanvasGroup;
class CanvasParticles;
class Image;
class RectTransform;

/// One wagon of a row: the goods that it carries, and whether the client wants them there.
class CDeliveryMaterialScrollPanelCard final : public UiComponent {
public:
    static constexpr Vec2 Size{126, 134};
    enum class EVerdict { None, Right, Wrong };

    static CDeliveryMaterialScrollPanelCard& Build(GameObject& root);

    void Init(CDeliveryMaterialScrollPanel& row, int slotIndex);
    void Repaint(EMaterialId material, EVerdict known);
    void SetMaterial(EMaterialId material);
    /// Hidden while the goods are on their way.
    void SetVisibleIcon(bool visible);
    void SetVerdict(EVerdict value);
    /// The same with a gleam, or a shake of the head.
    void ValidatePlatformWithAnimation(EVerdict value);
    void ShowPresentAnimation(float delay);
    void FinishAnimations();

    int Index() const { return index; }
    EMaterialId SelectedMaterial() const { return material; }
    bool IsSelected() const { return material != EMaterialId::None; }
    EVerdict Verdict() const { return verdict; }
    RectTransform& MaterialRectTransform() const;

private:
    void TryUnselect();

    Ref<RectTransform> wagon;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> materialImage;
    Ref<CUiTintSwapper> panelTint;
    Ref<CanvasParticles> glow;

    Ref<CDeliveryMaterialScrollPanel> parentRow;
    int index = 0;
    EMaterialId material = EMaterialId::None;
    EVerdict verdict = EVerdict::None;
    bool isIconVisible = false;
    Tween entrance;
    Tween shake;
};

} // namespace tramvik
