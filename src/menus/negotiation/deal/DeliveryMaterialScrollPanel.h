#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CDeliveryGameplayViewer;
class CDeliveryMaterialScrollPanelCard;

/// An attempt at a delivery: a train with a wagon for each of its goods.
class CDeliveryMaterialScrollPanel final : public UiComponent, public ISimplePoolable {
public:
    static constexpr float Height = 142;
    static constexpr int MaxSlots = 9;

    static CDeliveryMaterialScrollPanel& Build(GameObject& root);

    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;

    /// With `None` for each empty slot.
    void Repaint(CDeliveryGameplayViewer& viewer, const std::vector<EMaterialId>& held, float posY);

    /// In slot order.
    std::vector<CDeliveryMaterialScrollPanelCard*> ActiveCards() const;
    bool IsAssignedAllSlots() const;
    bool HasSlotSuccessfullyAssigned(int slotIndex) const;
    /// Throws in a full row.
    CDeliveryMaterialScrollPanelCard& GetNextFreeSlot() const;
    /// What the next row starts with: the goods that are in their places.
    std::vector<EMaterialId> FoundMaterials() const;
    /// The area of all slots but the first.
    RectTransform& SlotsAfterFirst() const { return *slotsAfterFirst; }

    bool CanTakeBack(const CDeliveryMaterialScrollPanelCard& card) const;
    void UnselectMaterial(CDeliveryMaterialScrollPanelCard& card);

    /// Judges slot by slot, and takes that many seconds at least.
    void ValidatePlatforms(float leastSeconds, Action<> onComplete);
    /// Ends that at once. What was to follow it follows now.
    void StopProgressAnimation();
    void StartHideAnimation();
    void StartPresentSlotsAnimation(float interval, float offsetInterval);
    void FinishAnimations();

private:
    Routine Reveal(float leastSeconds);
    void CompleteReveal();
    /// A long train is drawn smaller, so that all of it shows.
    void FitWidth();

    Ref<RectTransform> train;
    Ref<RectTransform> slotsAfterFirst;
    /// As many as the longest delivery needs.
    std::vector<Ref<CDeliveryMaterialScrollPanelCard>> cards;
    int countSlots = 0;

    Ref<CDeliveryGameplayViewer> parentManager;
    RoutineHandle validateAnimationRoutine;
    Action<> onValidatePlatformsComplete;
    Tween hideMoveTween;
};

} // namespace tramvik
