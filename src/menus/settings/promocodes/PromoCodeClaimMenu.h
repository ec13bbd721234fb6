/*
 * Declares the dialog that lists the rewards of one promo code and collects them. Build, in the
 * view code, fills in the rewards layout and ties the Collect button to OnCollect. The code and
 * the currencies to claim are kept as members, so that they are still there when the player taps.
 */
#pragma once

#include "menus/passes/buy/BuyTransportPassRewards.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class Container;
struct CPromoCodeRewardDto;

/// Shows what a promo code gives, and claims it.
class CPromoCodeClaimMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CPromoCodeClaimMenu& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataManagerFacade& managers);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void Set(const CPromoCodeRewardDto& reward, const std::string& promoCode);

private:
    using RewardPtr = std::shared_ptr<CBuyTransportPassRewards::CRewardData>;

    void MenuCloseEnd() override;

    std::vector<RewardPtr> GetRewards(const CPromoCodeRewardDto& reward) const;
    void OnCollect();

    // Build assigns this, so the menu must come from Build and not from a bare Add.
    Ref<CBuyTransportPassRewardsLayout> rewardsLayout;
    Ref<Container> diContainer;
    Ref<CPlayerDataManagerFacade> facade;
    std::string code;
    std::vector<SCurrency> currenciesToClaim;
};

} // namespace tramvik
