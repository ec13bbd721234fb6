#include "menus/negotiation/deal/DeliveryMaterialScrollPanel.h"

#include "menus/negotiation/deal/DeliveryGameplayViewer.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanelCard.h"
#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"
#include "platform/base/Lists.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

using Wagon = CDeliveryMaterialScrollPanelCard;

void CDeliveryMaterialScrollPanel::Disable(Action<> onComplete) {
    StopRoutine(validateAnimationRoutine);
    onValidatePlatformsComplete = {};
    hideMoveTween.Kill();
    FinishAnimations();
    Object().SetActive(false);
    onComplete();
}

void CDeliveryMaterialScrollPanel::Repaint(CDeliveryGameplayViewer& viewer, const std::vector<EMaterialId>& held,
                                           float posY) {
    parentManager = viewer;
    countSlots = CountOf(held);
    GetRectTransform().SetAnchoredPosition({0, posY});
    const bool isFull = !Contains(held, EMaterialId::None);
    for (int slot = 0; slot < MaxSlots; ++slot) {
        Wagon& card = *cards[slot];
        card.Object().SetActive(slot < countSlots);
        if (slot < countSlots) {
            const bool isRight = held[slot] == viewer.WantedIn(slot);
            // A row that is being filled shows only what an earlier one has found.
            const bool isJudged = isFull || (isRight && viewer.IsSlotSuccessfullyAssignedBefore(slot));
            card.Repaint(held[slot], !isJudged ? Wagon::EVerdict::None
                                     : isRight ? Wagon::EVerdict::Right
                                               : Wagon::EVerdict::Wrong);
        }
    }
    FitWidth();
}

std::vector<Wagon*> CDeliveryMaterialScrollPanel::ActiveCards() const {
    std::vector<Wagon*> active;
    for (int slot = 0; slot < countSlots; ++slot) {
        active.push_back(cards[slot].Get());
    }
    return active;
}

bool CDeliveryMaterialScrollPanel::IsAssignedAllSlots() const {
    return std::ranges::all_of(ActiveCards(), &Wagon::IsSelected);
}

bool CDeliveryMaterialScrollPanel::HasSlotSuccessfullyAssigned(int slotIndex) const {
    return cards.at(slotIndex)->SelectedMaterial() == parentManager->WantedIn(slotIndex);
}

Wagon& CDeliveryMaterialScrollPanel::GetNextFreeSlot() const {
    const std::vector<Wagon*> active = ActiveCards();
    const auto free = std::ranges::find(active, false, &Wagon::IsSelected);
    if (free == active.end()) {
        throw Exception("The row has no free slot");
    }
    return **free;
}

std::vector<EMaterialId> CDeliveryMaterialScrollPanel::FoundMaterials() const {
    std::vector<EMaterialId> found;
    for (const Wagon* card : ActiveCards()) {
        found.push_back(HasSlotSuccessfullyAssigned(card->Index()) ? card->SelectedMaterial() : EMaterialId::None);
    }
    return found;
}

bool CDeliveryMaterialScrollPanel::CanTakeBack(const Wagon& card) const {
    return parentManager->TargetPanel() == this && !parentManager->Screen().IsValidateAnimationProcess() &&
           !parentManager->IsSlotSuccessfullyAssignedBefore(card.Index());
}

void CDeliveryMaterialScrollPanel::UnselectMaterial(Wagon& card) {
    parentManager->Screen().ReturnAttemptMaterial(card);
}

void CDeliveryMaterialScrollPanel::ValidatePlatforms(float leastSeconds, Action<> onComplete) {
    onValidatePlatformsComplete = std::move(onComplete);
    validateAnimationRoutine = StartRoutine(Reveal(leastSeconds));
}

Routine CDeliveryMaterialScrollPanel::Reveal(float leastSeconds) {
    const float end = Time::Now() + leastSeconds;
    // The last goods have to land first.
    co_await WaitSeconds(0.3f);
    for (Wagon* card : ActiveCards()) {
        if (card->Verdict() == Wagon::EVerdict::None) {
            co_await WaitSeconds(0.25f);
            card->ValidatePlatformWithAnimation(HasSlotSuccessfullyAssigned(card->Index()) ? Wagon::EVerdict::Right
                                                                                           : Wagon::EVerdict::Wrong);
        }
    }
    co_await WaitSeconds(std::max(end - Time::Now(), 0.5f));
    CompleteReveal();
}

void CDeliveryMaterialScrollPanel::CompleteReveal() {
    const Action<> onComplete = std::exchange(onValidatePlatformsComplete, {});
    if (onComplete) {
        onComplete();
    }
}

void CDeliveryMaterialScrollPanel::StopProgressAnimation() {
    if (!validateAnimationRoutine) {
        return;
    }
    StopRoutine(validateAnimationRoutine);
    for (Wagon* card : ActiveCards()) {
        card->SetVerdict(HasSlotSuccessfullyAssigned(card->Index()) ? Wagon::EVerdict::Right : Wagon::EVerdict::Wrong);
    }
    CompleteReveal();
}

void CDeliveryMaterialScrollPanel::StartHideAnimation() {
    constexpr float Rise = 320;
    hideMoveTween = tweens::AnchoredMoveY(GetRectTransform(), GetRectTransform().AnchoredPosition().y + Rise, 0.4f)
                        .SetEase(Ease::InOutSine);
}

void CDeliveryMaterialScrollPanel::StartPresentSlotsAnimation(float interval, float offsetInterval) {
    for (Wagon* card : ActiveCards()) {
        card->ShowPresentAnimation(static_cast<float>(card->Index() + 1) * interval + offsetInterval);
    }
}

void CDeliveryMaterialScrollPanel::FinishAnimations() {
    for (Wagon* card : ActiveCards()) {
        card->FinishAnimations();
    }
}

} // namespace tramvik
