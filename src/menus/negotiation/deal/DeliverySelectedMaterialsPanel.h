#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CDeliverySelectedMaterialCard;
class CDeliverySelectedMaterialsPanel;
class CStandaloneDeliveryMiniGameContent;
class CanvasGroup;
class RectTransform;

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
