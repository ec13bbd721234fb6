#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class Button;
class CGameModeManager;
class CMenuManagerGlobal;
class CPassRewardsAdapterBase;
class CPlayerDataProgressManager;
class CPriceButton;
class CTweener;
class GameObject;
class Image;

/// The picture of an extra reward: an amount of a currency, a vehicle or a crate.
class CTransportPassExtraRewardVisual final : public UiComponent {
public:
    static CTransportPassExtraRewardVisual& Build(GameObject& root, float size);

    void Construct(CPlayerDataProgressManager& progress);
    void Set(ERewardId reward);
    /// Empty until a reward has been shown.
    const SpritePtr& CurrentRewardSprite() const;

private:
    Ref<Image> icon;
    CUiText rewardAmount;
    Ref<CPlayerDataProgressManager> progressManager;
};

/// What a pass goes on to give after its last tier, at the end of its track: one reward at a time, over and over.
class CTransportPassExtraRewards final : public UiComponent {
public:
    static CTransportPassExtraRewards& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CGameModeManager& modes, CPlayerDataProgressManager& progress);
    /// Once, by the track. `skipAction` buys the missing points; its argument is where the feedback starts.
    void Init(CPassRewardsAdapterBase& adapter, Action<RectTransform&> skipAction);
    void Set();
    void SetActive(bool state);
    bool IsCompleted() const;
    bool IsClaimable() const { return claimable; }
    RectTransform& ClaimButtonRT() const;

    CTransportPassExtraRewardVisual& RewardVisual() const { return *rewardVisual; }

private:
    /// `due` rewards wait to be claimed.
    void ShowClaimButton(int due);
    void OnClick();
    void Claim(ERegion region);
    void OnSkipTierButton();

    Ref<GameObject> lockedMark;
    Ref<GameObject> completedMark;
    Ref<Image> tokenIcon;
    CUiText requiredTokens;
    CUiText rewardsLeft;
    Ref<Button> claimButton;
    Ref<CTweener> claimButtonTween;
    Ref<CPriceButton> skipTierButton;
    Ref<CTransportPassExtraRewardVisual> rewardVisual;

    Ref<CPassRewardsAdapterBase> rewardsAdapter;
    Action<RectTransform&> skipTierAction;
    Ref<CMenuManagerGlobal> globalMenuManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> progressManager;

    int rewardIndex = 0;
    ERewardId rewardId{};
    bool claimable = false;
    bool active = false;
};

} // namespace tramvik
