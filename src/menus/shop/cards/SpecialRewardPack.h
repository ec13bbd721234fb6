#pragma once

#include "core/input/InputLock.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "protocol/ids/SpecialRewardPack.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CSpecialRewardPackDay;
enum class EGameMode : int;

/// A gift in daily parts, side by side. The next part opens 18 hours after the last was claimed.
class CSpecialRewardPack : public CShopMenuSpecialOfferItemBase, public InjectedBase<CSpecialRewardPack> {
public:
    static CSpecialRewardPack& Build(GameObject& root, ESpecialRewardPack pack);
    /// Whether it has a day left to claim.
    static bool IsOpen(const ISpecialOffersShop& shop, ESpecialRewardPack pack);

    void Construct(CGameModeManager& gameModes, CMainMenu& menu);
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    /// It is no dynamic offer.
    std::string GetGuid() const override { return {}; }
    bool ShouldBeVisible() const override;
    int GetSortingOrder() const override;
    RectTransform& GetBuyButtonRectTransform() const override;

    void Claim(CSpecialRewardPackDay& day);
    bool WaitingForSpin() const { return waitingForSpin; }

protected:
    static void BuildCard(CSpecialRewardPack& card, ESpecialRewardPack pack);

private:
    void OnDestroy() override;
    void OnCrateAnimationComplete();
    void OnGameModeChange(EGameMode mode);
    void HideWaitingScreen();

    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;
    std::vector<Ref<CSpecialRewardPackDay>> days;
    CInputLock inputLocker{"RewardPack"};
    ESpecialRewardPack id{};
    bool waitingForSpin = false;
    bool waitingForClaim = false;
    bool waitingScreenActive = false;
};

/// The pack of a lucky player.
class CLuckyDayPack final : public CSpecialRewardPack {
public:
    static CLuckyDayPack& Build(GameObject& root);
};

} // namespace tramvik
