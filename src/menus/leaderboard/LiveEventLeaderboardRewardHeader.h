#pragma once

#include "art/kit/Node.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CLiveEventLeaderboardRewardItemData;
class CMultiImage;
class CTweener;
class CUiTintSwapper;
class CanvasGroup;
class ILeaderboardDataProvider;
class Label;

/// The ranks of a band, whether the player is among them, and the button that claims its reward.
class CLiveEventLeaderboardRewardHeader final : public UiComponent {
public:
    static CLiveEventLeaderboardRewardHeader& Build(GameObject& root);
    /// At the other end of the row.
    void BuildClaimButton(kit::Node row);

    void Init(ILeaderboardDataProvider& provider, const Action<>& onClaim);
    void Set(const CLiveEventLeaderboardRewardItemData& band);
    void OnRecycle() { SetClaimButton(false); }

private:
    void SetClaimButton(bool isCurrent);

    Ref<Label> tierNumber;
    Ref<CanvasGroup> youCG;
    Ref<CMultiImage> medal;
    Ref<CUiTintSwapper> tint;
    Ref<GameObject> claimButton;
    Ref<CTweener> claimButtonTweener;
    Ref<ILeaderboardDataProvider> dataProvider;
};

} // namespace tramvik
