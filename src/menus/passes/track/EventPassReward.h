#pragma once

#include "menus/passes/track/TransportPassRewardsLayout.h"

namespace tramvik {

class Button;
class CPassRewardClaims;
class CTransportPassRewardPremiumLock;
class CTransportPassRewardVisual;
class CTransportPassRewardsContent;
class CTweener;
class GameObject;
class Image;

enum class EPassTileRow { Free, Premium };
/// A special reward has a finer tile.
enum class EPassTileKind { Normal, Special };

/// One reward on a pass's track. It is locked, ready to be claimed, or taken; a tap on a locked one previews it.
class CEventPassReward final : public UiComponent {
public:
    static CEventPassReward& Build(GameObject& root, EPassTileRow row, EPassTileKind kind);

    void Init();
    /// Clears the record's request to play its claim, and plays that.
    void Set(CTransportPassRewardData& record);
    void OnRecycle();

    /// Points at the button that waits to be tapped. False when there is none in sight.
    bool ShowHintArrow();
    void PunchChest();
    int Index() const { return rewardData.TierNumber; }
    ERewardId RewardId() const { return rewardData.Reward; }
    const std::string& Guid() const { return rewardData.Guid; }
    /// For tutorials.
    RectTransform& ClaimButtonRT() const;

private:
    bool IsClaimable() const;
    void ShowBackground();
    void ShowButtons();
    void HideButtons();
    void OnClaimButton();
    void OnClaimDouble();

    Ref<Image> background;
    Ref<GameObject> readyGlow;
    Ref<GameObject> eye;
    Ref<CTransportPassRewardVisual> rewardVisual;
    Ref<Button> claimButton;
    Ref<CTweener> claimButtonTween;
    Ref<Button> claimDoubleButton;
    Ref<CTweener> claimDoubleButtonTween;
    /// Only on premium tiles.
    Ref<CTransportPassRewardPremiumLock> premiumLock;
    EPassTileRow tileRow{};
    EPassTileKind tileKind{};

    Ref<CTransportPassRewardsContent> track;
    Ref<CPassRewardClaims> claims;
    CTransportPassRewardData rewardData;
};

} // namespace tramvik
