#pragma once

#include "menus/passes/buy/BuyTransportPassMenu.h"

namespace tramvik {

class CHintButton;
class CMenuManagerGlobal;
class CRewardEyeButton;
class GameObject;
class Image;

/// Sells the live event's pass, once the event has started.
class CBuyLiveEventMenu final : public CBuyTransportPassMenu {
public:
    static CBuyLiveEventMenu& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// The event's menu calls it when the event starts meanwhile.
    void SetButtons(bool active) override;

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void Set() override;
    EPreviewSource PreviewSource() const override { return EPreviewSource::BuyEventPassMenu; }
    void OnBuy() override;
    void OnBuyBonus() override;

    /// The best of the golden row, which the large card seldom shows.
    void BuildTopPrize(const kit::Node& mainRewardCard);
    bool IsUnlocked() const;
    static void ShowLockedTooltip();
    void OnInfoButtonClick();
    void OpenMiniGameSafeRewards();

    Ref<CHintButton> infoButton;
    Ref<GameObject> safeRewardsButton;
    Ref<GameObject> topPrize;
    Ref<Image> topPrizePicture;
    Ref<CRewardEyeButton> eyeButton;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
