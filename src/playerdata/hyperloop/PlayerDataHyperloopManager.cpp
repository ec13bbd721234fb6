/*
 * Runs the hyperloop through its states: locked, ready to be called, in the city until dispatched
 * or expired, then waiting. Requests change the local data and state at once and send the hit
 * afterwards; the answer then corrects the times and may bring a new task. One timer drives the
 * changes that come with time, and stock changes switch between loading and ready for dispatch
 * while the hyperloop is in the city. Construct has to run before anything else, as the methods
 * use the facade, the timer and the handler.
 */
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"

#include <algorithm>
#include <utility>

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsDataNotifications.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/logistics/HyperloopHits.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationsZT.h"

namespace tramvik {

void CPlayerDataHyperloopManager::CRewardsParticleSource::SetCurrencyParticles(RectTransform* source) {
    CurrencyParticleSource = source;
}

void CPlayerDataHyperloopManager::CRewardsParticleSource::AddMaterialsParticles(EMaterialId id, RectTransform* source) {
    MaterialsParticlesSource.push_back({id, source});
}

CPlayerDataHyperloopManager::SMaterialsParticles
CPlayerDataHyperloopManager::CRewardsParticleSource::GetParticles(EMaterialId id) const {
    // The first entry for a material wins, and a material without one gets an empty pair, so
    // delivery can ask for any reward.
    const auto found = std::ranges::find(MaterialsParticlesSource, id, &SMaterialsParticles::MaterialId);
    return found == MaterialsParticlesSource.end() ? SMaterialsParticles() : *found;
}

void CPlayerDataHyperloopManager::Construct(CModifiedDataHandler& handler, CPlayerDataTimer& timer,
                                            CPlayerDataManagerFacade& managers) {
    modifiedDataHandler = handler;
    globalTimer = timer;
    facade = managers;
}

void CPlayerDataHyperloopManager::Initialize() {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (!IsAvailable()) {
        SetState(EHyperloopState::LockedBehindLevel);
    } else if (NextAvailableTime() < now) {
        SetState(EHyperloopState::ReadyToActivate);
    } else {
        if (ExpirationTime() >= now) {
            EnterCity();
        } else {
            SetState(EHyperloopState::Waiting);
            SetTimerForNextState(EHyperloopState::ReadyToActivate);
        }
        // A weekend may have shortened its wait.
        RequestNotifications();
    }
}

void CPlayerDataHyperloopManager::Dispose() {
    facade->Materials->OnMaterialChanged.RemoveListener(Bind(this, &CPlayerDataHyperloopManager::RefreshLoadState));
    OnActivateResponseHitWithNewData.RemoveAllListeners();
}

const CPlayerDataHyperloopRequirements& CPlayerDataHyperloopManager::CurrentRequirements() const {
    return data->CurrentRequirements;
}

const CPlayerDataHyperloopRequirements& CPlayerDataHyperloopManager::NextRequirements() const {
    return data->NextRequirements;
}

const CPlayerDataHyperloopRequirements& CPlayerDataHyperloopManager::AnnouncedRequirements() const {
    // Once the whole wait has passed, the train skips the task that was current when it left.
    const bool isAway = ExpirationTime() <= 0 && NextAvailableTime() > 0;
    return isAway ? NextRequirements() : RequirementsOfCall();
}

const CPlayerDataHyperloopRequirements& CPlayerDataHyperloopManager::RequirementsOfCall() const {
    // Follows the rule in ActivateHyperloop: once a run has expired without being completed, the
    // next call moves on to the next task.
    const bool hasExpired = data->IsSetToExpire() && CBaseGameShortcut::EpochTime() >= ExpirationTime();
    return hasExpired ? NextRequirements() : CurrentRequirements();
}

std::int64_t CPlayerDataHyperloopManager::NextAvailableTime() const {
    return data->NextAvailableTime.LocalValue;
}

std::int64_t CPlayerDataHyperloopManager::ExpirationTime() const {
    return data->ExpirationTime.LocalValue;
}

int CPlayerDataHyperloopManager::CompletedHyperloops() const {
    return data->CompletedHyperloops.LocalValue;
}

bool CPlayerDataHyperloopManager::IsAvailable() const {
    return facade->Progress->LastSeenLevel() >= CConfigStaticHyperloop::MinHyperloopLevel;
}

bool CPlayerDataHyperloopManager::IsHyperloopInCity() const {
    return state == EHyperloopState::CanBeLoaded || state == EHyperloopState::CanBeDispatched;
}

SHyperloopCooldown CPlayerDataHyperloopManager::GetHyperloopCooldownDuration() const {
    const std::optional<int> reduced =
        facade->WeekendMiniEvents->GetEventBonus<int>(EWeekendEventBonus::ReducedHyperloop);
    // The clock is read once and travels with the cooldown, so the steps that use this value agree
    // on the time.
    return {.Cooldown = reduced.value_or(CConfigStaticHyperloop::HyperloopCooldownInSecs),
            .IsReduced = reduced.has_value(),
            .CurrentTime = CBaseGameShortcut::EpochTime()};
}

std::int64_t CPlayerDataHyperloopManager::GetWait() const {
    const SHyperloopCooldown cooldown = GetHyperloopCooldownDuration();
    return data->GetNextArrival(cooldown.CurrentTime, cooldown) - cooldown.CurrentTime;
}

std::optional<std::int64_t> CPlayerDataHyperloopManager::GetShortenedWait() const {
    // The usual wait runs from the planned expiration. With expiration at 1000, a cooldown of 300
    // and the time at 400 it is 900, so a GetWait of 120 is returned as shortened, while 900 or
    // more gives nothing.
    const std::int64_t usual =
        ExpirationTime() + CConfigStaticHyperloop::HyperloopCooldownInSecs - CBaseGameShortcut::EpochTime();
    const std::int64_t wait = GetWait();
    return wait < usual ? std::optional(wait) : std::nullopt;
}

bool CPlayerDataHyperloopManager::CurrentRewardContainsBonusCurrency() const {
    return !AnnouncedRequirements().Rewards.Currencies.empty();
}

void CPlayerDataHyperloopManager::SetState(EHyperloopState newState) {
    // Repeated calls are normal, as RefreshLoadState runs on every stock change; listeners should
    // hear only real changes.
    if (state == newState) {
        return;
    }
    state = newState;
    const auto refresh = Bind(this, &CPlayerDataHyperloopManager::RefreshLoadState);
    // IsHyperloopInCity reads the state, so the new one must already be set. Stock matters only in
    // the city, so the listener is dropped on leaving.
    if (IsHyperloopInCity()) {
        facade->Materials->OnMaterialChanged.AddListener(refresh);
    } else {
        facade->Materials->OnMaterialChanged.RemoveListener(refresh);
    }
    OnStateChanged.Invoke(newState);
}

void CPlayerDataHyperloopManager::SetTimerForNextState(EHyperloopState nextState) {
    const bool isLeaving = nextState == EHyperloopState::Waiting;
    const std::int64_t delay = (isLeaving ? ExpirationTime() : NextAvailableTime()) - CBaseGameShortcut::EpochTime();
    // Leaving the city arms a second timer for the end of the wait. With expiration at 500, the
    // next call at 800 and the time at 400, it waits 100 seconds, then 300. The data is not
    // touched here, so an expired run keeps its expiration time until the next activation.
    const auto advance = Bind(this, [this, nextState, isLeaving] {
        SetState(nextState);
        if (isLeaving) {
            SetTimerForNextState(EHyperloopState::ReadyToActivate);
        }
    });
    // There is a single timer, so finishing early also cancels the pending expiration.
    globalTimer->StopTimer(nextActionTimer);
    nextActionTimer = globalTimer->AddTimer(advance, static_cast<float>(delay), false);
}

void CPlayerDataHyperloopManager::EnterCity() {
    SetState(AreAllRequirementsMet() ? EHyperloopState::CanBeDispatched : EHyperloopState::CanBeLoaded);
    SetTimerForNextState(EHyperloopState::Waiting);
}

void CPlayerDataHyperloopManager::RefreshLoadState() {
    // Without this check, a call during the wait, as from TakeServerData, would put the hyperloop
    // back in the city.
    if (IsHyperloopInCity()) {
        SetState(AreAllRequirementsMet() ? EHyperloopState::CanBeDispatched : EHyperloopState::CanBeLoaded);
    }
}

bool CPlayerDataHyperloopManager::AreAllRequirementsMet() const {
    // A task without materials counts as met, so such a hyperloop can be dispatched at once.
    return std::ranges::all_of(CurrentRequirements().RequiredMaterials,
                               [&](SMaterial material) { return facade->Materials->HaveMaterial(material); });
}

EHyperloopErrorState
CPlayerDataHyperloopManager::RequestActivateHyperloop(bool onSpeedup, RectTransform* particleExplosionSourceOnSpeedup) {
    CHitActivateHyperloopRequest request(onSpeedup, !doUnlockHyperloop);
    // The wait is measured from the request's own time, so the price and the refusal below rest on
    // the moment that is sent along. Both refusals come before any data changes. A wait of exactly
    // 0 is over.
    const std::int64_t secondsToWait = NextAvailableTime() - request.ClientTime;
    if (onSpeedup) {
        const SCurrency price{ECurrency::HardCurrency, CConfigStatic::Hyperloop().GetSpeedupPrice(secondsToWait)};
        if (!facade->Currency->HaveCurrency(price)) {
            return EHyperloopErrorState::NotEnoughCurrency;
        }
        facade->Currency->SpendCurrency(price, particleExplosionSourceOnSpeedup);
    } else if (secondsToWait > 0) {
        return EHyperloopErrorState::NotAvailable;
    }

    // May replace the current task and sets both times, so it has to precede EnterCity, which
    // checks that task and sets its timer by the expiration.
    data->ActivateHyperloop(CConfigStaticHyperloop::HyperloopDurationInSecs, GetHyperloopCooldownDuration());
    // While this flag is set, the hyperloop enters the city only once the server has answered.
    if (!doUnlockHyperloop) {
        EnterCity();
    }
    RequestNotifications();

    // The counter is shared with RequestFinishHyperloop, so an activation's answer no longer
    // counts as the latest once the player has finished the run.
    const auto onActivated = [this, number = ++latestRequest](CHitActivateHyperloopResponse& response) {
        const bool hasNewData = TakeServerData(*response.Data, number == latestRequest);
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        // Clears the flag as it reads it, so later activations enter the city at once.
        if (std::exchange(doUnlockHyperloop, false)) {
            EnterCity();
        }
        // Listeners are told last, when the synced data and the state are in place.
        if (hasNewData) {
            AnnounceNewData();
        }
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, onActivated), data->NeedDataFromServer);
    // NeedNewPlayerData is not a refusal: the activation has gone through, but the task shown is
    // an old one until OnActivateResponseHitWithNewData fires.
    return data->NeedDataFromServer ? EHyperloopErrorState::NeedNewPlayerData : EHyperloopErrorState::EverythingOk;
}

EHyperloopErrorState
CPlayerDataHyperloopManager::RequestFinishHyperloop(const CRewardsParticleSource& rewardsParticleSource, bool isClaim) {
    if (!IsHyperloopInCity()) {
        return EHyperloopErrorState::NotAvailable;
    }
    // Delivery has to come before CompleteHyperloop, which can put another task in the current
    // place. Without a claim the run ends with nothing taken or paid, and the next task still
    // comes up.
    if (isClaim && !TryDeliverRequirements(rewardsParticleSource)) {
        return EHyperloopErrorState::NotEnoughMaterial;
    }
    data->CompleteHyperloop(isClaim, GetHyperloopCooldownDuration());
    SetState(EHyperloopState::Waiting);
    SetTimerForNextState(EHyperloopState::ReadyToActivate);
    RequestNotifications();

    const auto onFinished = [this, number = ++latestRequest](CHitClaimHyperloopResponse& response) {
        const bool hasNewData = TakeServerData(*response.HyperloopData, number == latestRequest);
        modifiedDataHandler->SyncData(response.ModifiedData);
        CAnalytics::HyperloopDispatch(facade->Progress->Level());
        if (hasNewData) {
            AnnounceNewData();
        }
    };
    CServerHitsExtensions::SendHit(CHitClaimHyperloopRequest(!isClaim), Bind(this, onFinished));
    return EHyperloopErrorState::EverythingOk;
}

bool CPlayerDataHyperloopManager::TryDeliverRequirements(const CRewardsParticleSource& sources) {
    // A copy keeps the task fixed while the stock and currency changes below take effect.
    const CPlayerDataHyperloopRequirements task = CurrentRequirements();
    // Everything is checked before anything is taken. If a task wants 5 of one material and 3 of
    // another, and the stock is 5 and 2, the delivery fails with the 5 still in the warehouse.
    for (const SMaterial& material : task.RequiredMaterials) {
        if (!facade->Materials->HaveMaterial(material)) {
            CDebug::LogError(
                Format("Task {0} of the hyperloop stays open: the warehouse lacks {1}", task.TaskOrder, material.Id));
            return false;
        }
    }
    for (const SMaterial& material : task.RequiredMaterials) {
        facade->Materials->AddMaterial(material.Id, -material.Value);
    }
    for (const SMaterial& reward : task.Rewards.Materials) {
        // Entries without a material or with an amount of 0 or less are passed over.
        if (reward.Id != EMaterialId::None && reward.Value > 0) {
            facade->Materials->AddMaterial(reward.Id, reward.Value,
                                           sources.GetParticles(reward.Id).ParticleSource.Get());
        }
    }
    for (const SCurrency& reward : task.Rewards.Currencies) {
        facade->Currency->AddCurrencyAmount(reward, sources.CurrencyParticleSource.Get());
    }
    // Reached only on a completed delivery, so a run ended without a claim does not advance the
    // story or the challenge.
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::DispatchHyperloop, 1);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::DispatchHyperloop, 1);
    return true;
}

bool CPlayerDataHyperloopManager::TakeServerData(const CHyperloopDto& dto, bool isLatest) {
    // Has to be read before the update, which may clear the flag. The result is true only when
    // this very answer brought the missing task.
    const bool wasWaitingForTask = data->NeedDataFromServer;
    data->UpdateData(dto, EPlayerDataType::Remote);
    // The wait is the server's to say.
    if (isLatest && dto.NextAvailableTime != NextAvailableTime()) {
        data->NextAvailableTime.LocalValue = dto.NextAvailableTime;
        // In the city the running timer aims at the expiration and reads the new time itself when
        // it arms the wait, so only a wait under way needs a new timer.
        if (state == EHyperloopState::Waiting) {
            SetTimerForNextState(EHyperloopState::ReadyToActivate);
        }
        RequestNotifications();
    }
    // The task may be another one now.
    RefreshLoadState();
    return wasWaitingForTask && !data->NeedDataFromServer;
}

void CPlayerDataHyperloopManager::AnnounceNewData() {
    // The event is emptied before it is raised, so each listener hears one announcement, and one
    // that registers again during the call is kept for the next.
    std::exchange(OnActivateResponseHitWithNewData, CEvent<>()).Invoke();
}

void CPlayerDataHyperloopManager::SyncData(const CHyperloopDto* dto) {
    if (!dto) {
        return;
    }
    data->UpdateData(*dto, EPlayerDataType::Remote);
    // IsAvailable goes by the last seen level. Comparing the current level too lets the unlock
    // happen right at the minimum level, even if the last seen one is still lower.
    const bool hasUnlocked = facade->Progress->Level() == CConfigStaticHyperloop::MinHyperloopLevel || IsAvailable();
    if (state == EHyperloopState::LockedBehindLevel && hasUnlocked) {
        SetState(EHyperloopState::ReadyToActivate);
    }
}

void CPlayerDataHyperloopManager::RequestNotifications() const {
    if (!CBaseGameShortcut::SettingsNotifications().GiftsAndBonuses()) {
        return;
    }
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    // Both delays are counted from now and may be negative. After a completed run the expiration
    // is 0, so the second is far below zero.
    CBaseGame::Instance().Notifications->RefreshHyperloopNotifications(static_cast<int>(NextAvailableTime() - now),
                                                                       static_cast<int>(ExpirationTime() - now));
}

} // namespace tramvik
