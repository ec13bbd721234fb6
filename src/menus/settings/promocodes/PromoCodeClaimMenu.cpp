/*
 * Shows the rewards of a promo code and claims them when the player collects. Construct supplies
 * the container and the player data, Init prepares the reward layout and hides it, and Set then
 * fills it for one code and shows it. OnCollect closes the menu, plays the sounds and sends the
 * claim with the code and currencies that Set kept. Set has to come after Init, which would hide
 * the layout again, and before OnCollect.
 */
#include "menus/settings/promocodes/PromoCodeClaimMenu.h"

#include "config/design/GameDesignKpi.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/settings/promocodes/PromoCodeReason.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

// Groups currencies by the sound of collecting them. A currency without a case here gets None.
EAudioSound ClaimSoundOf(ECurrency currency) {
    switch (currency) {
    case ECurrency::HardCurrency:
        return EAudioSound::Bucks;
    case ECurrency::SoftCurrency:
    case ECurrency::SoftKey:
    case ECurrency::HardKey:
    case ECurrency::TradeCoin:
        return EAudioSound::Coins;
    case ECurrency::CommonScrew:
    case ECurrency::UncommonScrew:
    case ECurrency::RareScrew:
    case ECurrency::EpicScrew:
    case ECurrency::LegendaryScrew:
        return EAudioSound::Screws;
    case ECurrency::TransportToken:
    case ECurrency::LeagueCoin:
    case ECurrency::EventToken:
    case ECurrency::SkipItToken:
    case ECurrency::MiniGameSafesHammer:
        return EAudioSound::Trophy;
    default:
        return EAudioSound::None;
    }
}

} // namespace

void CPromoCodeClaimMenu::Construct(Container& container, CPlayerDataManagerFacade& managers) {
    diContainer = container;
    facade = managers;
}

CMenuBase& CPromoCodeClaimMenu::Init(CMenuManagerBase& menuManager) {
    rewardsLayout->Init(*diContainer);
    rewardsLayout->SetActive(false);
    return CMenuTramvikBase::Init(menuManager);
}

void CPromoCodeClaimMenu::MenuCloseEnd() {
    // Keeps the rewards of the last code from showing when the menu opens again, until Set runs.
    rewardsLayout->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CPromoCodeClaimMenu::Set(const CPromoCodeRewardDto& reward, const std::string& promoCode) {
    code = promoCode;
    currenciesToClaim = reward.Currencies;
    rewardsLayout->Init(*diContainer, CBuyTransportPassRewards::Arrange(GetRewards(reward)));
    rewardsLayout->SetActive(true);
}

auto CPromoCodeClaimMenu::GetRewards(const CPromoCodeRewardDto& reward) const -> std::vector<RewardPtr> {
    using enum CBuyTransportPassRewards::ETransportPassRewardType;
    std::vector<RewardPtr> rows;
    for (const ERewardId id : reward.RewardIds) {
        // An id that cannot be resolved is logged and left out, so that one bad entry does not
        // hide the other rewards. This affects just the display, as the claim does not use these
        // rows.
        try {
            rows.push_back(CBuyTransportPassRewards::GetRewardData(id, facade->Progress->HighestUnlockedRegion()));
        } catch (const Exception& unknown) {
            CDebug::LogError(Format("A promo code's reward {0} cannot be shown: {1}", id, unknown.what()));
        }
    }
    for (const SCurrency& currency : reward.Currencies) {
        rows.push_back(std::make_shared<CBuyTransportPassRewards::CRewardData>(
            SRewardLook(currency).picture, currency.Value, ByKpi,
            CGameDesignKpi::GetKpi(currency.Id, currency.Value, 1)));
    }
    return rows;
}

void CPromoCodeClaimMenu::OnCollect() {
    QueuCloseThisMenu();
    // Empties the member, so that a second call does not play the sounds or hand over the same
    // currencies again.
    const std::vector<SCurrency> currencies = std::exchange(currenciesToClaim, {});
    for (const SCurrency& currency : currencies) {
        CAudioController::Instance().PlayClip(ClaimSoundOf(currency.Id));
    }
    // The callback captures nothing and uses the shared tooltip, so it does not depend on this
    // menu, which has already been told to close, when the answer arrives.
    facade->QueuedRewards->RequestClaimPromoCode(
        code, currencies, &RectOf(rewardsLayout->Object()),
        Unowned([](EPromoCodeState state) { CUiSimpleTooltip::Shared().Show(PromoCodeReason(state)); }));
}

} // namespace tramvik
