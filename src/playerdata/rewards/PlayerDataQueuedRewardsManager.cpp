/*
 * Drives the queue of rewards: ProcessNext picks what is due, a Claim method pays it out or shows
 * it in the crate scene, ConfirmReward reports it as seen, and the server's answer leads back to
 * ProcessNext. Purchase answers enter through HandlePurchase or the in-app purchase events and are
 * synced into `data` first. A playing film or a delay postpones a claim by timer. Input may be
 * locked meanwhile, so the paths on which nothing more can be shown unlock it again.
 */
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"

#include <string>
#include <utility>
#include <vector>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "config/story/StoryProgressionTask.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/modes/GameModeSignal.h"
#include "core/requests/PlayerDataToRequestManager.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Time.h"
#include "playerdata/account/PlayerDataPremiumSupportManager.h"
#include "playerdata/account/PlayerDataPurchasesManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/passes/PremiumPassDataDto.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/PlayerPurchasesInfoDto.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/analytics/SpendConversionTracker.h"
#include "services/store/InAppPurchases.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

namespace {

// How often a reward held back by a film is tried again, both in ProcessNext and in TryPostpone.
constexpr float SecondsBetweenTries = 0.5f;

/// The scene that a reward opens would cut a film of the map short, and its locks would stay.
bool IsFilmPlaying(const CGameModeManager& modes, const CMainMenu& mainMenu,
                   const CPlayerDataProgressManager& progress) {
    // Outside the world map this is false at once, whatever the level-up lock or the region reveal
    // say.
    return modes.ActiveGameMode() == EGameMode::World &&
           (mainMenu.MenuManagerGlobal->LevelUpLocker.IsLocked() || progress.NewRegionRevealing);
}

EOpenCrateSource CrateSourceOf(const CHitPurchaseResponseBase& response) {
    // An answer of a kind not listed here yields None, and ReportCrate then sends nothing. A new
    // request that can grant a crate needs an entry to be counted.
    static const OrderedMap<EHit, EOpenCrateSource> sources = {
        {EHit::ValidatePurchaseResponse, EOpenCrateSource::ShopVehicles},
        {EHit::ClaimStoryProgressionTaskResponse, EOpenCrateSource::StoryProgression},
        {EHit::ClaimTransportPassRewardResponse, EOpenCrateSource::TransportPass},
        {EHit::BuyFromLeagueShopResponse, EOpenCrateSource::LeagueShop},
        {EHit::ClaimEventTransportPassResponse, EOpenCrateSource::EventPass},
        {EHit::ClaimLeagueTransportPassResponse, EOpenCrateSource::LeaguePass},
        {EHit::ClaimDailyLoginRewardResponse, EOpenCrateSource::DailyLoginRewards},
        {EHit::ClaimDynamicRewardResponse, EOpenCrateSource::DynamicReward},
    };
    return sources.GetOr(response.Hit, EOpenCrateSource::None);
}

} // namespace

void CPlayerDataQueuedRewardsManager::Construct(CModifiedDataHandler& handler, CGameModeManager& gameModes,
                                                CMainMenu& menu, CPlayerDataManagerFacade& managers,
                                                CPlayerDataPremiumSupportManager& premiumSupport,
                                                CMenuStartupQueue& queue, CPlayerDataTimer& timer,
                                                CPlayerDataToRequestManager& requested) {
    // These references have to be set before Initialize, which already uses gameModeManager. The
    // last parameter is not kept: it serves only to subscribe to its event.
    modifiedDataHandler = handler;
    gameModeManager = gameModes;
    mainMenu = menu;
    facade = managers;
    premiumSupportManager = premiumSupport;
    startupQueue = queue;
    globalTimer = timer;
    requested.OnRewardsWaiting.AddListener(Bind(this, &CPlayerDataQueuedRewardsManager::AskForMoreOnceFree));
}

void CPlayerDataQueuedRewardsManager::Initialize() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone.AddListener(
        Bind(this, &CPlayerDataQueuedRewardsManager::OnLoadingDone));
    gameModeManager->OnGameModeChange.AddListener(Bind(this, &CPlayerDataQueuedRewardsManager::OnGameModeChange));
}

// Removes itself first, so the purchase listeners below are added once, even if a loading screen
// finishes again later.
void CPlayerDataQueuedRewardsManager::OnLoadingDone() {
    CBaseGame::Instance().LoadingScreen->OnLoadingDone.RemoveListener(
        Bind(this, &CPlayerDataQueuedRewardsManager::OnLoadingDone));
    // Applies the answer without presenting anything. The reward is shown by FinishPayment, when
    // the goods have been handed over.
    CInAppPurchases::OnPurchaseValidated().AddListener(
        Bind(this, [this](CValidatePurchaseResponse& response) { ApplyPurchase(response); }));
    CInAppPurchases::OnGoodsHandedOver().AddListener(Bind(this, &CPlayerDataQueuedRewardsManager::FinishPayment));
    // For a held-up purchase only the spending is reported here. Its answer is not applied to the
    // player's data by this listener.
    CInAppPurchases::OnHeldUpPurchaseValidated().AddListener(
        Bind(this, &CPlayerDataQueuedRewardsManager::ReportRealMoney));
    // Comes after the listeners are in place, since an open payment that is resumed may raise the
    // events they wait for.
    CInAppPurchases::ResumeOpenPayments();
    ProcessNextOnceFree();
}

void CPlayerDataQueuedRewardsManager::OnGameModeChange(EGameMode gameMode) {
    UnlockInput();
    // A go-to that began in the same moment may have led on from the crates' scene.
    if (Contains(CGameModeManager::MainGameModes, gameMode) && std::exchange(isShowingCrates, false) &&
        IsAnyRewardWaiting()) {
        ProcessNextOnceFree();
    }
}

// Goes through the startup queue rather than calling ProcessNext directly, so that a reward waits
// its turn among the menu's other startup actions.
void CPlayerDataQueuedRewardsManager::ProcessNextOnceFree() {
    startupQueue->AddImmediateAction(CStartupAction(
        EStartupActionType::None, Bind(this, &CPlayerDataQueuedRewardsManager::ProcessNext), nullptr, 1));
}

void CPlayerDataQueuedRewardsManager::AskForMoreOnceFree() {
    // The choice is made when the action runs, not when it is added. Rewards that arrived in
    // between are then presented without another request.
    const auto askForMore = [this] { IsAnyRewardWaiting() ? ProcessNext() : RequestNextReward(); };
    startupQueue->AddImmediateAction(CStartupAction(EStartupActionType::None, Bind(this, askForMore), nullptr, 1));
}

ERegion CPlayerDataQueuedRewardsManager::GetRewardRegion(const CPlayerQueuedReward& reward) {
    // An unknown product gives null, and the reward's own region is used. The same goes for a
    // product that is not a CProductStore or whose override is None.
    const auto product = CConfigStatic::StoreSortiment().Products.GetOr(reward.SourceProduct);
    const bool overrides = product && product->As<CProductStore>() && product->overrideRegion != ERegion::None;
    return overrides ? product->overrideRegion : reward.Region;
}

void CPlayerDataQueuedRewardsManager::HandlePurchase(const CHitPurchaseResponseBase& response, bool processNext) {
    ApplyPurchase(response);
    if (processNext) {
        ProcessNext();
    } else {
        // No claim follows here, so the stored source is dropped. Otherwise a later, unrelated
        // currency gain would start from this purchase's place.
        lastSourceTransform.reset();
    }
}

// The queue is synced first because ReportCrate, at the end, reads the reward from `data` and not
// from the answer. An answer without a queue leaves the present one as it is.
void CPlayerDataQueuedRewardsManager::ApplyPurchase(const CHitPurchaseResponseBase& response) {
    if (response.QueuedRewards) {
        data->Sync(*response.QueuedRewards);
    }
    // HandlePurchase passes answers of many kinds through here. Only a validated payment has the
    // purchase, pass and support parts.
    if (const auto* purchase = dynamic_cast<const CValidatePurchaseResponse*>(&response)) {
        ApplyValidatedPurchase(*purchase);
    }
    facade->PityGatcha->Sync(response.PityGachaInfo);
    modifiedDataHandler->SyncData(response.ModifiedData);
    ReportCrate(response);
}

void CPlayerDataQueuedRewardsManager::FinishPayment(const CValidatePurchaseResponse& response) {
    // The leaderboards have ignored the answer, since the tokens that it paid for were added only after it.
    if (response.ModifiedData) {
        modifiedDataHandler->SyncCompetitions(*response.ModifiedData);
    }
    // ApplyPurchase has already put the bought reward into the queue, so this only has to start
    // presenting it.
    ProcessNext();
}

// Each part is optional and is skipped when missing. The purchase data must be set before
// ReportRealMoney, which reads the new PurchasesTotal from it.
void CPlayerDataQueuedRewardsManager::ApplyValidatedPurchase(const CValidatePurchaseResponse& response) {
    if (response.PurchasesInfo) {
        facade->Purchases->SetNewData(response.PurchasesInfo->GetApplicationData());
    }
    if (response.PremiumPassDataDto) {
        ApplyPremiumPass(*response.PremiumPassDataDto);
    }
    if (response.PremiumSupportEligibility) {
        premiumSupportManager->RefreshPremiumStatus(*response.PremiumSupportEligibility);
    }
    ReportRealMoney(response);
}

void CPlayerDataQueuedRewardsManager::ReportRealMoney(const CValidatePurchaseResponse& response) const {
    // An answer without product data counts as no spending, and nothing is reported.
    if (const auto& product = response.ProductData) {
        CSpendConversionTracker::ProcessNewSpendInfo(facade->Purchases->CurrentData().PurchasesTotal);
        CAnalytics::SpendRealMoney({product->SpendMoneySource, facade->Progress->HighestUnlockedRegion(),
                                    facade->Progress->Level(), product->ProductId});
    }
}

void CPlayerDataQueuedRewardsManager::ApplyPremiumPass(const CPremiumPassDataDto& bought) {
    // Find may return null for a pass type it has no adapter for, and the purchase flags are then
    // ignored. Only the Remote copy of the data is written.
    if (CPassRewardsAdapterBase* pass = CPassRewardsAdapterBase::Find(*facade, bought.BattlePassType)) {
        pass->SetPremiumBought(bought.TransportPassPremiumEnabled, EPlayerDataType::Remote,
                               bought.TransportPassExtraPremiumEnabled);
    }
}

void CPlayerDataQueuedRewardsManager::ReportCrate(const CHitPurchaseResponseBase& response) const {
    const auto& reward = data->QueuedReward;
    // Looks at the answer as well as the queue: a crate that was already waiting before this
    // answer is not reported again by an answer that brings no reward.
    const bool bringsCrate = response.QueuedRewards && response.QueuedRewards->QueuedReward &&
                             reward->RewardVisual == ERewardVisualId::Crate;
    const EOpenCrateSource source = CrateSourceOf(response);
    if (bringsCrate && source != EOpenCrateSource::None) {
        CAnalytics::OpenCrate(reward->SourceReward, source, GetRewardRegion(*reward));
    }
}

// A reward without a source is presented normally even if its vehicle is in the set. ConfirmReward
// removes the vehicle, so one SetVehicleShown covers a single reward.
bool CPlayerDataQueuedRewardsManager::IsAlreadyShown(const CPlayerQueuedReward& reward) const {
    return !reward.IsConfirmed && reward.SourceReward != ERewardId::None &&
           shownVehicles.Contains(reward.VehicleReward.Vehicle);
}

bool CPlayerDataQueuedRewardsManager::IsAnyRewardWaiting() const {
    // Ids alone are enough: a reward known only by its id still has to be fetched, which
    // ProcessNext does.
    return data->MultiSpinReward || data->QueuedReward || !data->DynamicRewards.empty() ||
           !data->RewardsInQueue.empty();
}

// Picks one reward and returns; the next call comes from the server's answer to its confirmation.
// The order is an already shown vehicle, crates bought together, the head of the queue, the first
// dynamic reward, and last a request for contents not yet received.
void CPlayerDataQueuedRewardsManager::ProcessNext() {
    // This call may come from elsewhere while a retry is pending. Stopping that timer keeps one
    // chain of retries instead of two.
    globalTimer->StopTimer(nextTry);
    // Stands before the film check on purpose, as confirming such a reward opens no scene. Crates
    // bought together still go first.
    if (!data->MultiSpinReward && data->QueuedReward && IsAlreadyShown(*data->QueuedReward)) {
        ClaimReward(data->QueuedReward);
        return;
    }
    if (IsFilmPlaying(*gameModeManager, *mainMenu, *facade->Progress)) {
        nextTry = globalTimer->AddTimer(Bind(this, &CPlayerDataQueuedRewardsManager::ProcessNext), SecondsBetweenTries,
                                        false);
        return;
    }
    if (const auto multiSpin = data->MultiSpinReward) {
        ClaimMultiSpinReward(*multiSpin);
        return;
    }
    if (!IsAnyRewardWaiting()) {
        UnlockInput();
        return;
    }
    // Comes after the check for an empty queue, so the input is not locked when no claim or
    // request follows that could release it.
    LockInputIfNeeded();
    if (data->QueuedReward) {
        ClaimReward(data->QueuedReward);
    } else if (!data->DynamicRewards.empty()) {
        ClaimDynamicReward(data->DynamicRewards.front());
    } else {
        RequestNextReward();
    }
}

void CPlayerDataQueuedRewardsManager::RequestNextReward() {
    CServerHitsExtensions::SendHit(CClaimQueuedRewardRequest(),
                                   Bind(this, &CPlayerDataQueuedRewardsManager::OnNextRewardResponse));
}

void CPlayerDataQueuedRewardsManager::OnNextRewardResponse(CClaimQueuedRewardResponse& response) {
    // Copied before the sync overwrites the list, to tell below whether the answer changed
    // anything.
    const std::vector<std::string> before = data->RewardsInQueue;
    if (response.QueuedRewards) {
        data->Sync(*response.QueuedRewards);
    }
    facade->PityGatcha->Sync(response.PityGachaInfo);
    if (response.QueuedRewards && response.QueuedRewards->QueuedReward) {
        ClaimReward(data->QueuedReward);
        return;
    }
    // Asking again would get the same answer and loop without end. If the ids were a and b and
    // still are, with no head and no dynamic reward, it stops here and logs 2. If only b is left,
    // ProcessNext asks once more.
    const bool isStuck =
        !before.empty() && data->RewardsInQueue == before && !data->QueuedReward && data->DynamicRewards.empty();
    if (isStuck) {
        CDebug::LogError(Format("The server holds {0} rewards but hands none over", CountOf(before)));
        UnlockInput();
        return;
    }
    ProcessNext();
}

// May run several times for one reward, since a postponed claim starts again from the top. The
// shared pointer keeps the reward alive until then, and the first check ends a retry that fires
// after it has been confirmed.
void CPlayerDataQueuedRewardsManager::ClaimReward(std::shared_ptr<CPlayerQueuedReward> reward,
                                                  const std::optional<CParticleSourcePositions>& source) {
    if (reward->IsConfirmed) {
        return;
    }
    // Tested before TryPostpone, so that neither a film nor a delay holds up the confirmation.
    if (IsAlreadyShown(*reward)) {
        ConfirmReward(*reward);
        return;
    }
    if (TryPostpone(Bind(this, [this, reward, source] { ClaimReward(reward, source); }))) {
        return;
    }
    if (reward->RewardVisual == ERewardVisualId::CurrencyGain) {
        // A source given by the caller wins over the one stored by SetLastSource. Currency needs
        // no scene, so it is paid and confirmed in one go.
        AddCurrencies(*reward, source ? source : lastSourceTransform);
        ConfirmReward(*reward);
    } else if (reward->RewardVisual != ERewardVisualId::Crate) {
        CDebug::LogError(
            Format("The reward {0} has the unknown visual {1}", reward->SourceReward, reward->RewardVisual));
        // The reward stays unconfirmed at the head of the queue, so the input must be released
        // here, or the player would be stuck behind the lock.
        UnlockInput();
    } else if (IsOpeningCrates()) {
        // The open scene takes the next crate by signal. Loading it again for each reward would
        // leave and re-enter it.
        gameModeManager->InvokeSignal(CGameModeSignalQueuedReward(reward));
    } else {
        ShowCrates(std::make_shared<CGameModeDataCrateOpening>(reward, GetRewardRegion(*reward), Action<ERegion>()));
    }
}

void CPlayerDataQueuedRewardsManager::ClaimDynamicReward(const CPlayerDataQueuedDynamicReward& reward) {
    // The closure holds its own copy: the argument may be an element of data->DynamicRewards, and
    // a sync can replace that list before the timer fires.
    if (TryPostpone(Bind(this, [this, reward] { ClaimDynamicReward(reward); }))) {
        return;
    }
    if (IsOpeningCrates()) {
        gameModeManager->InvokeSignal(
            CGameModeSignalQueuedDynamicReward(std::make_shared<CPlayerDataQueuedDynamicReward>(reward)));
    } else {
        ShowCrates(std::make_shared<CGameModeDataCrateOpening>(reward));
    }
}

void CPlayerDataQueuedRewardsManager::ClaimMultiSpinReward(const CPlayerMultiSpinReward& reward) {
    // Does nothing while the crate scene is open. The reward stays in `data`, and is claimed by a
    // later ProcessNext unless it has been confirmed by then.
    if (!IsOpeningCrates()) {
        ShowCrates(std::make_shared<CGameModeDataCrateOpening>(std::make_shared<CPlayerMultiSpinReward>(reward)));
    }
}

void CPlayerDataQueuedRewardsManager::ShowCrates(GameModeDataPtr shown) {
    // Lets OnGameModeChange tell a return from the crates, after which the queue goes on, from any
    // other change of mode.
    isShowingCrates = true;
    gameModeManager->LoadGameMode(EGameMode::CrateOpening, std::move(shown));
}

// Marks the reward as done locally before the server knows. IsConfirmed stops a second claim of
// the same object, and Take covers answers that were already on their way.
void CPlayerDataQueuedRewardsManager::ConfirmReward(CPlayerQueuedReward& reward) {
    UpdateChallenge(reward.SourceReward, reward.Region);
    shownVehicles.Remove(reward.VehicleReward.Vehicle);
    reward.IsConfirmed = true;
    data->Take(reward.Guid);
    // The guid is copied, since the reward object may be gone when the answer arrives.
    const auto onAnswer = [this, guid = reward.Guid](CRewardSeenResponse& response) { OnRewardSeen(guid, response); };
    CServerHitsExtensions::SendHit(CRewardSeenRequest(reward.Guid), Bind(this, onAnswer));
    // Tells the open scene at once that nothing is left, without waiting for the answer to the
    // last confirmation.
    if (data->AreAllTaken() && IsOpeningCrates()) {
        gameModeManager->InvokeSignal(CGameModeSignalRewardsQueueEmptyCommand());
    }
}

void CPlayerDataQueuedRewardsManager::OnRewardSeen(const std::string& guid, CRewardSeenResponse& response) {
    if (!response.QueuedRewards) {
        CDebug::LogError("An answer came without the queue of rewards");
    }
    data->SyncAfterSeen(response.QueuedRewards.Ensure(), guid);
    // Only the server's copies: the player may have improved or sent the new vehicle since.
    modifiedDataHandler->SyncData(response.ModifiedDataDto);
    // Closes the loop: the next reward is presented, or the input is unlocked if none is left.
    ProcessNext();
}

void CPlayerDataQueuedRewardsManager::ConfirmReward(const CPlayerMultiSpinReward& reward) {
    // Progress counts per crate, so ten crates bought together advance a matching challenge by
    // ten, as if opened one by one.
    for (int crate = 0; crate < CConfigStaticStoreSortiment::MultiCrateCratesCount; ++crate) {
        UpdateChallenge(reward.SourceReward, reward.Region);
    }
    const auto onResponse = [this](CHitClaimMultiCrateResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
        ProcessNext();
    };
    CServerHitsExtensions::SendHit(CHitClaimMultiCrateRequest(), Bind(this, onResponse));
    // Cleared without waiting for the answer, so that a ProcessNext in between does not show the
    // crates again. It comes last because `reward` may refer to this very object.
    data->MultiSpinReward = nullptr;
}

void CPlayerDataQueuedRewardsManager::InsertDelay(float seconds) {
    // Holds an end time, not a duration: at 10.0, a delay of 1.5 gives 11.5. A second call
    // replaces the first, even if it ends sooner.
    delayEnd = Time::Now() + seconds;
}

void CPlayerDataQueuedRewardsManager::SetLastSource(const CParticleSourcePositions& positions) {
    if (lastSourceTransform) {
        lastSourceTransform->Merge(positions);
    } else {
        lastSourceTransform = positions;
    }
}

void CPlayerDataQueuedRewardsManager::AddCurrencies(const CPlayerQueuedReward& reward,
                                                    const std::optional<CParticleSourcePositions>& source) {
    OrderedMap<ECurrency, int> sums;
    // Rewards and compensation are summed per currency, so each currency is added once, with one
    // particle source. A reward of 100 and a compensation of 50 in the same currency arrive as a
    // single gain of 150.
    for (const auto* gains : {&reward.CurrencyRewards, &reward.CurrencyCompensation}) {
        for (const SCurrency& gain : *gains) {
            sums.Set(gain.Id, WrapAdd(sums.GetOr(gain.Id), gain.Value));
        }
    }
    for (const auto& [currency, sum] : sums) {
        facade->Currency->AddCurrencyAmount(currency, sum, source ? source->GetSourceForParticle(currency) : nullptr);
    }
}

// The checks are independent, so a box found in several lists advances the challenge of each.
void CPlayerDataQueuedRewardsManager::UpdateChallenge(ERewardId reward, ERegion region) {
    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    if (rewards.VehicleBoxes.Contains(reward)) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::OpenVehicleCrate, 1);
        // Any region other than the highest unlocked one counts as a previous one, provided that
        // the box is shown as a crate.
        if (rewards[reward].rewardVisual == ERewardVisualId::Crate &&
            region != facade->Progress->HighestUnlockedRegion()) {
            facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::OpenCrateFromPreviousRegion);
        }
    }
    if (rewards.BasicVehicleBoxes.Contains(reward)) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::OpenBasicVehicleBox, 1);
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::OpenVehicleBox);
    }
    if (rewards.ScrewBoxes.Contains(reward)) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::OpenAnyBoxOfScrews, 1);
    }
    if (reward == ERewardId::SpecialItemBox) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::OpenSpecialItemBox);
    }
}

// The film is checked before the delay. Its length is unknown, so the claim is tried again at
// short intervals, while a delay is waited out exactly: with delayEnd at 11.5 and the time at
// 10.0, the timer gets 1.5 seconds.
bool CPlayerDataQueuedRewardsManager::TryPostpone(Action<> claim) {
    if (IsFilmPlaying(*gameModeManager, *mainMenu, *facade->Progress)) {
        globalTimer->AddTimer(std::move(claim), SecondsBetweenTries, false);
        return true;
    }
    if (delayEnd > Time::Now()) {
        globalTimer->AddTimer(std::move(claim), delayEnd - Time::Now(), false);
        return true;
    }
    delayEnd = 0;
    return false;
}

bool CPlayerDataQueuedRewardsManager::IsOpeningCrates() const {
    // Also false while a mode is loading, so signals are sent only to a scene that is ready for
    // them.
    return gameModeManager->ActiveGameMode() == EGameMode::CrateOpening && !gameModeManager->IsLoading();
}

void CPlayerDataQueuedRewardsManager::LockInputIfNeeded() {
    // One waiting reward without a delay does not lock the input. Two ids in the queue do, as does
    // a delay that is still running.
    if (!IsOpeningCrates() && (data->RewardsInQueue.size() > 1 || delayEnd > Time::Now())) {
        mainMenu->InputBlocker->AddLock(inputLock);
    }
}

void CPlayerDataQueuedRewardsManager::UnlockInput() {
    // Also called when no lock was added, for example on each change of mode.
    mainMenu->InputBlocker->RemoveLock(inputLock);
}

} // namespace tramvik
