#pragma once

#include "menus/liveevent/track/MiniGameRewardCard.h"

namespace tramvik {

/// The row of cards, which climbs and falls like a road over hills.
class CUiMenuSafesRewardsPool final : public CUiSimplePooledScrollRect<CMiniGameRewardCard, CMiniGameRewardCardData> {
public:
    /// Every other card stands above the middle.
    static float HeightOf(int tier);

    void RepaintItemsData();
    /// Null for a tier that is not on the track.
    CMiniGameRewardCardData* Find(int tier) const;
    Vec2 GetRewardPosition(int tier) const;
    bool IsOutsideViewRewardTier(int tier) const;
    bool IsOutsideRewardRightSide(int tier) const;
};

} // namespace tramvik
