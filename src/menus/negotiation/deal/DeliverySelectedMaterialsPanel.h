#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CDeliverySelectedMaterialsPanel;
class CStandaloneDeliveryMiniGameContent;
class CanvasGroup;
class Image;
class RectTransform;

/// One of the goods on the shelf. A tap loads it into the next free wagon.
class CDeliverySelectedMaterialCard final : public UiComponent {
public:
    static constexpr Vec2 Size{116, 120};

    static CDeliverySelectedMaterialCard& Build(GameObject& root);

    void Init(CDeliverySelectedMaterialsPanel& panel) { parentPanel = panel; }
    void Repaint(EMaterialId shown, bool used);
    void ReturnMaterialToPanel() { SetUsed(false); }
    /// It lies on the shelf, and not in a wagon.
    bool IsUsed() const { return isUsed; }
    EMaterialId MaterialId() const { return material; }
    RectTransform& MaterialRectTransform() const;

    void StartAnimation(float duration);
    void StopAnimationProgress();

private:
    void TrySelect();
    void SetUsed(bool used);

    Ref<Image> materialImage;
    Ref<CDeliverySelectedMaterialsPanel> parentPanel;
    EMaterialId material = EMaterialId::None;
    bool isUsed = false;
    Tween scaleTween;
};

/// The goods of the delivery, on a shelf under the rows.
class CDeliverySelectedMaterialsPanel final : public UiComponent {
public:
    struct SPanelMaterialData {
        EMaterialId Material{};
        bool IsUsed = false;
    };

    static CDeliverySelectedMaterialsPanel& Build(GameObject& root);

    void Init(CStandaloneDeliveryMiniGameContent& screen);
    void SetActive(bool state);
    void Repaint(const std::vector<SPanelMaterialData>& materials);
    /// Empties the shelf, and shows it again after the delay.
    void FadeIn(float delay, Action<> onComplete);
    void FinishFading() { fadeTween.Complete(); }

    /// True when the goods are on their way.
    bool TrySelectMaterial(CDeliverySelectedMaterialCard& card);
    /// Null for goods of another delivery.
    CDeliverySelectedMaterialCard* GetSlot(EMaterialId material) const;
    /// In display order, used ones included.
    std::vector<CDeliverySelectedMaterialCard*> GetActiveMaterials() const;

private:
    Routine PulseInTurn();
    void FitWidth();

    Ref<RectTransform> content;
    Ref<CanvasGroup> canvasGroup;
    /// As many as the longest delivery needs.
    std::vector<Ref<CDeliverySelectedMaterialCard>> cards;
    int countMaterials = 0;
    Ref<CStandaloneDeliveryMiniGameContent> parentManager;
    RoutineHandle pulseRoutine;
    Tween fadeTween;
};

} // namespace tramvik
