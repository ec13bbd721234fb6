/*
 * Declares one card that stands for several rewards: the track hands Repaint a snapshot, which the
 * card keeps for its next click.
 */
#pragma once

#include "menus/liveevent/track/MiniGameRewardCardBase.h"

namespace tramvik {

class CMiniGameRewardsWrapper;

/// The end of the mining track: the rewards that follow one another there.
class CMiniGameInfinityRewardCard final : public CMiniGameRewardCardBase {
public:
    struct CMiniGameInfinityRewardCardData {
        SMiniGameRewardIconData RewardIcon;
        int Tier = 0;
        int RemainingCountRewards = 0;
        int CountAvailableRewards = 0;
        bool IsSpecial = false;
        // Concerns Tier alone and goes along with the click; the claim button depends on
        // CountAvailableRewards.
        bool CanBeClaimed = false;
        /// As `SFace::value`.
        int Amount = 0;
    };

    static CMiniGameInfinityRewardCard& Build(GameObject& root);

    void Repaint(const CMiniGameInfinityRewardCardData& data, CMiniGameRewardsWrapper& wrapper,
                 CUiMarkerManager& markers);
    // Ends the pulse, the marker and the punch; the stored data and track stay.
    void Recycle() { StopAnimations(); }

private:
    void OnClick() override;

    Ref<Label> remainingRewardsText;
    // Set by Repaint, not by Build.
    Ref<CMiniGameRewardsWrapper> track;
    CMiniGameInfinityRewardCardData cardData;
};

} // namespace tramvik
