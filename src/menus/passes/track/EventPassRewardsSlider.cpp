/*
 * Turns a position in tiers into a place on the track and moves the train, the glow and the price
 * button's state along with it. Jumps and the steps of a roll both go through MoveTo into
 * SetPosition, which raises OnMove each time. Init must come first, as it supplies the adapter and
 * the measures. Listeners of OnMove can read the new position, since it is stored at the start.
 */
#include "menus/passes/track/EventPassRewardsSlider.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "engine/math/Math.h"
#include "menus/passes/track/PassTrackHost.h"
#include "platform/base/Lists.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

namespace {

constexpr float RollSeconds = 1;
/// Past the last tier, where the train stops inside the tunnel.
constexpr float BeyondLastTier = 0.5f;

} // namespace

void CEventPassRewardsSlider::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade) {
    globalMenuManager = globalMenus;
    playerDataManagerFacade = facade;
}

void CEventPassRewardsSlider::Init(IPassTrackHost& trackHost, CPassRewardsAdapterBase& adapter, float tierWidth,
                                   float start) {
    host = trackHost;
    rewardsAdapter = adapter;
    levelWidth = tierWidth;
    startingOffset = start;
    skipTierButton->AddListener(Bind(this, &CEventPassRewardsSlider::OnSkipTierButton));
}

void CEventPassRewardsSlider::SetActive(bool state) {
    skipTierButton->EnableRefresh(state);
    ShowSkipTier();
}

// Gives -1 for an empty row, so SetPosition raises it to 0 before measuring.
int CEventPassRewardsSlider::LastTier() const {
    return CountOf(rewardsAdapter->GetFreeRewards()) - 1;
}

void CEventPassRewardsSlider::SetPosition(float tier) {
    currentPosition = tier;
    const float last = static_cast<float>(std::max(LastTier(), 0));
    // The last half tier is as long as a whole one, so that the train leaves the last sign free.
    const float travelled = tier + std::max(tier - last, 0.f);
    // With 10 as the last tier, position 10.5 counts as 10.5 + 0.5 = 11 widths from the start,
    // while 9.5 stays 9.5.
    const float place = startingOffset + travelled * levelWidth;
    GetRectTransform().SetAnchoredPosition({place, GetRectTransform().AnchoredPosition().y});
    bgGlow->SetWidth(place);
    ShowSkipTier();
    OnMove.Invoke();
}

void CEventPassRewardsSlider::AnimatePosition(int tier, const Action<>& onLevelCrossed) {
    // With 10 as the last tier, a call for 10 aims at 10.5 and a call for 9 at 9.
    const float target = static_cast<float>(tier) + (tier >= LastTier() ? BeyondLastTier : 0);
    // Has to be read before Kill ends the tween. A new target during a roll then goes on without
    // starting the sound again.
    const bool wasRolling = IsAnimationRunning();
    positionTween.Kill();
    if (CMath::RoundToInt(currentPosition) >= CMath::RoundToInt(target)) {
        MoveTo(target, onLevelCrossed);
        return;
    }
    if (!wasRolling) {
        PlaySound(EAudioSound::TrainMoveFoward);
    }
    const auto move = [this, onLevelCrossed](float position) { MoveTo(position, onLevelCrossed); };
    // The roll takes the same time over one tier or five, and starts from wherever the last one
    // was cut off.
    positionTween = tweens::Value(*this, currentPosition, target, RollSeconds, Bind(this, move)).SetEase(Ease::Linear);
}

// Compares whole tiers before and after the move: 2.9 to 3.1 calls back, 10 to 10.5 does not. A
// jump from 2 to 5 calls back once. The callback runs after the move, so it sees the new position.
void CEventPassRewardsSlider::MoveTo(float tier, const Action<>& onLevelCrossed) {
    const float crossed = std::floor(currentPosition);
    SetPosition(tier);
    if (std::floor(tier) != crossed) {
        onLevelCrossed();
    }
}

void CEventPassRewardsSlider::ShowSkipTier() {
    skipTierButton->SetPrice(ECurrency::HardCurrency, rewardsAdapter->TierUnlockHardCurrencyPrice());
    // Rounding hides the button half a tier early: with 10 as the last tier it still shows at 9.4
    // and is gone at 9.6.
    skipTierButton->Object().SetActive(rewardsAdapter->SellsTiers() && CMath::RoundToInt(currentPosition) < LastTier());
}

void CEventPassRewardsSlider::OnSkipTierButton() {
    if (IsAnimationRunning() || playerDataManagerFacade->Progress->IsLiveEventTutorialInProgress()) {
        return;
    }
    // At the time of the confirmation, as points may have come in meanwhile.
    const auto price = [this] { return skipTierButton->PriceDisplay().Value(); };
    globalMenuManager->TryOpenHardCurrencyConfirmMenu(
        Bind(this, &CEventPassRewardsSlider::OnSkipTier), Bind(this, price),
        Bind(&*rewardsAdapter, &CPassRewardsAdapterBase::SellsTiers), "TransportPassMenu.SkipTierConfirmation");
}

// Moves nothing itself. The host carries out the skip, and the train rolls only when
// AnimatePosition is called.
void CEventPassRewardsSlider::OnSkipTier() {
    host->SkipTier(false, skipTierButton->GetRectTransform());
}

} // namespace tramvik
