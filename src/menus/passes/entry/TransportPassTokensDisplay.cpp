#include "menus/passes/entry/TransportPassTokensDisplay.h"

#include "menus/passes/track/TransportPassExtraRewards.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/TransportPassRewardsAdapter.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/widgets/effects/ConstantHeightImage.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

void CTransportPassTokensDisplay::Init(CMainMenu& menu, CPlayerDataManagerFacade& facade,
                                       ITransportPassRewardsAdapter& pass) {
    rewardsAdapter = pass;
    SetPassType();
    CCurrencyDisplay::Init(menu, facade);
    pass.OnChangeAddListener(Bind(this, &CTransportPassTokensDisplay::FollowCompletion));
}

void CTransportPassTokensDisplay::SetPassType() {
    type = rewardsAdapter->GetTokensType();
    if (type == ECurrency::None) {
        type = ECurrency::TransportToken;
    }
    particlesType = CParticlesManager::CurrencyToParticles(type);
    icon->Object().Get<CCurrencyIcon>().SetCurrency(type);
}

void CTransportPassTokensDisplay::SetValue(int value) {
    currentValue = value;
    const int tiers = CountOf(rewardsAdapter->GetFreeRewards());
    const int extraTiers = rewardsAdapter->ExtraRewardsCount();
    const int tiersEnd = rewardsAdapter->NormalRewardStep() * (tiers - 1);
    const bool areTiersDone = tiers > 0 && value >= tiersEnd;
    const bool isInExtraTiers = areTiersDone && extraTiers > 0;
    const int step =
        std::max(isInExtraTiers ? rewardsAdapter->ExtraRewardStep() : rewardsAdapter->NormalRewardStep(), 1);
    const bool isFull = areTiersDone && value >= tiersEnd + extraTiers * step;
    const int progress = isFull ? step : (isInExtraTiers ? value - tiersEnd : value) % step;

    text->SetText(Format("{0}/{1}", progress, step));
    slider->SetValue(static_cast<float>(progress) / static_cast<float>(step));
    ShowNextTier(value, areTiersDone);
    FollowCompletion();
}

void CTransportPassTokensDisplay::ShowNextTier(int value, bool areTiersDone) {
    const int step = std::max(rewardsAdapter->NormalRewardStep(), 1);
    const int tiers = CountOf(rewardsAdapter->GetFreeRewards());
    const bool hasExtraTiers = rewardsAdapter->ExtraRewardsCount() > 0;
    nextTierCG->SetShown(!areTiersDone);
    nextTierText->SetText(Format("{0}", std::max(std::min(value / step + 2, tiers), 1)));
    finishFlag->SetShown(areTiersDone && !hasExtraTiers);
    const bool showsReward = areTiersDone && hasExtraTiers && extraRewardVisual;
    infinityReward->SetSprite(showsReward ? extraRewardVisual->CurrentRewardSprite() : nullptr);
    infinityReward->SetColor(showsReward ? Color::White : Color::Clear);
}

void CTransportPassTokensDisplay::FollowCompletion() {
    const bool isCompleted = rewardsAdapter->IsCompleted(true);
    SetVisible(!isCompleted);
    // Its neighbours close the gap.
    Object().Get<LayoutElement>().SetIgnoreLayout(isCompleted);
}

} // namespace tramvik
