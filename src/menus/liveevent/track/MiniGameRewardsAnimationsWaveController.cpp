/*
 * Pulses the vehicle cards in two ways. The repeating wave walks the registered cards in tier
 * order, while cards come and go as they are repainted and recycled. The tutorial pass ignores
 * that map and goes through the track's own tiers. Both run as routines on the track, but only the
 * wave's handle is kept, so StopAnimationProgress ends the wave alone.
 */
#include "menus/liveevent/track/MiniGameRewardsAnimationsWaveController.h"

#include "menus/liveevent/track/MiniGameRewardCard.h"
#include "menus/liveevent/track/MiniGameRewardsWrapper.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

void CMiniGameRewardsAnimationsWaveController::RegisterReward(CMiniGameRewardCard& card) {
    activeCards.try_emplace(card.Tier(), card);
}

void CMiniGameRewardsAnimationsWaveController::UnRegisterReward(CMiniGameRewardCard& card) {
    activeCards.erase(card.Tier());
}

void CMiniGameRewardsAnimationsWaveController::StartAnimationProgress() {
    // Keeps to one wave at a time and sends the new one off from the lowest registered tier.
    StopAnimationProgress();
    sequenceRoutine = track->StartRoutine(Repeat());
}

void CMiniGameRewardsAnimationsWaveController::StopAnimationProgress() {
    sequenceRoutine.Stop();
    // Stopping the routine only prevents further punches; those under way are ended on the cards.
    for (const auto& [tier, card] : activeCards) {
        card->KillPunchTween();
    }
    ResetTier();
}

void CMiniGameRewardsAnimationsWaveController::ResetTier() {
    if (!activeCards.empty()) {
        currentAnimationRewardTier = activeCards.begin()->first;
    }
}

std::optional<int> CMiniGameRewardsAnimationsWaveController::NextTier() const {
    // Strictly above the current tier: with cards 3, 7 and 12, tier 7 leads to 12, and 12 to
    // nothing.
    const auto next = activeCards.upper_bound(currentAnimationRewardTier);
    return next == activeCards.end() ? std::nullopt : std::optional(next->first);
}

Routine CMiniGameRewardsAnimationsWaveController::Repeat() {
    constexpr float BetweenPasses = 2;
    constexpr float BetweenCards = 0.12f;
    while (true) {
        // Looked up afresh after each wait, since the card may have left the map meanwhile. In
        // that case the pass ends, and the next starts from the lowest tier after the long pause.
        const auto current = activeCards.find(currentAnimationRewardTier);
        if (current != activeCards.end()) {
            current->second->PunchScale(AnimationPunchScale);
        }
        const std::optional<int> next = current != activeCards.end() ? NextTier() : std::nullopt;
        if (next) {
            currentAnimationRewardTier = *next;
            co_await WaitSeconds(BetweenCards);
        } else {
            ResetTier();
            co_await WaitSeconds(BetweenPasses);
        }
    }
}

void CMiniGameRewardsAnimationsWaveController::StartCustomTutorialWaveAnimation(float startDelay) {
    track->StartRoutine(PassOnce(startDelay));
}

Routine CMiniGameRewardsAnimationsWaveController::PassOnce(float startDelay) {
    constexpr float BetweenCards = 1.9f;
    float delay = startDelay;
    const int count = track->CountItems();
    for (int tier = 1; tier <= count; ++tier) {
        if (!track->IsSpecialReward(tier)) {
            continue;
        }
        // With 10 tiers, vehicles at 4, 9 and 10 and a start delay of 1, it waits 1, pulses 4,
        // waits 1.9, pulses 9 and then 10 at once.
        const bool isFirst = delay == startDelay;
        if (isFirst || tier < count) {
            co_await WaitSeconds(delay);
        }
        track->PulseRewardCard(tier, AnimationPunchScale);
        delay = BetweenCards;
    }
}

} // namespace tramvik
