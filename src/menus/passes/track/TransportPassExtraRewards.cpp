#include "menus/passes/track/TransportPassExtraRewards.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

namespace {

/// Of the pass's points, those that count towards its extra tiers.
int ExtraPoints(const CPassRewardsAdapterBase& pass) {
    const int regular = pass.NormalRewardStep() * (CountOf(pass.GetFreeRewards()) - 1);
    return std::clamp(pass.Points() - regular, 0, pass.ExtraRewardStep() * pass.ExtraRewardsCount());
}

SpritePtr SpriteOfPoints(const CPassRewardsAdapterBase& pass) {
    const ECurrency tokens = pass.GetTokensType();
    return CParticlesManager::SpriteOfKind(tokens == ECurrency::None ? EParticleModule::LeaguePoints
                                                                     : CParticlesManager::CurrencyToParticles(tokens));
}

} // namespace

void CTransportPassExtraRewardVisual::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

const SpritePtr& CTransportPassExtraRewardVisual::CurrentRewardSprite() const {
    return icon->GetSprite();
}

void CTransportPassExtraRewardVisual::Set(ERewardId reward) {
    if (reward == ERewardId::None) {
        return;
    }
    const SRewardLook look(reward, progressManager->HighestUnlockedRegion());
    icon->SetSprite(look.picture);
    rewardAmount.SetValue(look.amount > 0 ? Format("x{0}", look.amount) : std::string());
}

void CTransportPassExtraRewards::Construct(CMenuManagerGlobal& globalMenus, CGameModeManager& modes,
                                           CPlayerDataProgressManager& progress) {
    globalMenuManager = globalMenus;
    gameModeManager = modes;
    progressManager = progress;
}

void CTransportPassExtraRewards::Init(CPassRewardsAdapterBase& adapter, Action<RectTransform&> skipAction) {
    rewardsAdapter = adapter;
    skipTierAction = std::move(skipAction);
    claimButton->OnClick.AddListener(Bind(this, &CTransportPassExtraRewards::OnClick));
    skipTierButton->AddListener(Bind(this, &CTransportPassExtraRewards::OnSkipTierButton));
    Set();
}

bool CTransportPassExtraRewards::IsCompleted() const {
    return rewardIndex == rewardsAdapter->ExtraRewardsCount();
}

RectTransform& CTransportPassExtraRewards::ClaimButtonRT() const {
    return claimButton->GetRectTransform();
}

void CTransportPassExtraRewards::SetActive(bool state) {
    active = state;
    skipTierButton->EnableRefresh(state);
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTween, active && claimable);
}

void CTransportPassExtraRewards::Set() {
    const std::vector<ERewardId>& rewards = rewardsAdapter->ExtraRewards();
    Object().SetActive(!rewards.empty());
    if (rewards.empty()) {
        return;
    }
    rewardIndex = rewardsAdapter->GetClaimedExtraRewards();
    const int total = rewardsAdapter->ExtraRewardsCount();
    tokenIcon->SetSprite(SpriteOfPoints(*rewardsAdapter));
    requiredTokens.SetValue(Format("x{0}", rewardsAdapter->ExtraRewardStep()));
    rewardsLeft.SetValue(Tr("TransportPassMenu.ExtraRewards.RewardsLeft", total - rewardIndex));
    rewardId = rewards.at(static_cast<size_t>(std::min(rewardIndex, total - 1)));
    rewardVisual->Set(rewardId);

    const bool isUnlocked = rewardsAdapter->HasReachedEnd();
    const int points = ExtraPoints(*rewardsAdapter);
    lockedMark->SetActive(!isUnlocked);
    completedMark->SetActive(isUnlocked && IsCompleted());
    skipTierButton->SetPrice(ECurrency::HardCurrency, rewardsAdapter->ExtraTierUnlockHardCurrencyPrice());
    skipTierButton->Object().SetActive(isUnlocked && rewardsAdapter->SellsTiers() &&
                                       points < total * rewardsAdapter->ExtraRewardStep());
    ShowClaimButton(isUnlocked ? points / rewardsAdapter->ExtraRewardStep() - rewardIndex : 0);
}

void CTransportPassExtraRewards::ShowClaimButton(int due) {
    claimable = due > 0;
    claimButton->Object().SetActive(claimable);
    claimButton->Object().Get<kit::ButtonFace>().SetCaption(Tr("Generic.Claim") +
                                                            (due > 1 ? Format(" (x{0})", due) : std::string()));
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTween, active && claimable);
}

void CTransportPassExtraRewards::OnClick() {
    if (!claimable) {
        return;
    }
    const CRewardDataBase& reward = CConfigStatic::Rewards()[rewardId];
    const auto* bundle = reward.As<CRewardConstant>();
    // Extra rewards have no ids, so the season's first row stands for them.
    const auto isStillDue = [this, row = rewardsAdapter->GetFreeRewards().at(0)->Guid] {
        return rewardsAdapter->HasRow(row);
    };
    const auto claimInScene = [this, isStillDue](ERegion region) {
        if (isStillDue()) {
            Claim(region);
        } else {
            gameModeManager->LoadPreviousGameMode();
        }
    };
    const Action<ERegion> claim = Bind(this, claimInScene);
    if (reward.As<CRewardGeneratedVehicle>() || reward.As<CRewardGeneratedScrew>()) {
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, std::make_shared<CGameModeDataCrateOpening>(
                                                                   rewardId, ERegion::None, SCurrency(), claim, true));
    } else if (bundle && bundle->HasVehicleReward()) {
        const auto visit = std::make_shared<CGameModeDataCrateOpening>(
            bundle->vehicles.front().vehicleId, progressManager->HighestUnlockedRegion(), claim, true);
        visit->SetVehicleCondition(Bind(this, isStillDue));
        gameModeManager->LoadGameMode(EGameMode::CrateOpening, visit->SetTransportPassVehicleVariableRegion());
    } else {
        Claim(ERegion::None);
    }
}

void CTransportPassExtraRewards::Claim(ERegion region) {
    const auto* bundle = CConfigStatic::Rewards()[rewardId].As<CRewardConstant>();
    if (bundle && bundle->HasCurrencyReward()) {
        CAudioController::Instance().PlayCurrencyGain(bundle->reward.front().currency);
        CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::SoftCurrency);
    }
    rewardsAdapter->ClaimExtraTier(region, &rewardVisual->GetRectTransform(),
                                   Bind(this, &CTransportPassExtraRewards::Set));
}

void CTransportPassExtraRewards::OnSkipTierButton() {
    const auto skip = [this] { skipTierAction(skipTierButton->GetRectTransform()); };
    const auto price = [this] { return skipTierButton->PriceDisplay().Value(); };
    globalMenuManager->TryOpenHardCurrencyConfirmMenu(Bind(this, skip), Bind(this, price),
                                                      Bind(&*rewardsAdapter, &CPassRewardsAdapterBase::SellsTiers),
                                                      "TransportPassMenu.SkipTierConfirmation");
}

} // namespace tramvik
