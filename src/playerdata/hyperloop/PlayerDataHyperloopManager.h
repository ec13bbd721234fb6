#pragma once

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/MaterialId.h"
#include <optional>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataHyperloop;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class RectTransform;
struct CHyperloopDto;
struct CPlayerDataHyperloopRequirements;
struct SHyperloopCooldown;

TRAMVIK_ENUM(EHyperloopState, int, None = 0, LockedBehindLevel = 1, Waiting = 2, ReadyToActivate = 3, CanBeLoaded = 4, CanBeDispatched = 5)
TRAMVIK_ENUM(EHyperloopErrorState, int, None = 0, EverythingOk = 1, NotEnoughCurrency = 2, NotEnoughMaterial = 3, NeedNewPlayerData = 4, NotAvailable = 5)

/// The hyperloop's cycle: called into the city, loaded, dispatched, and away for a while.
class CPlayerDataHyperloopManager final : public CPlayerDataManagerBase<CPlayerDataHyperloop>, public Disposable {
public:
    struct SMaterialsParticles {
        EMaterialId MaterialId = EMaterialId::None;
        Ref<RectTransform> ParticleSource;
    };

    /// Where on the screen each reward of a run flies from.
    struct CRewardsParticleSource {
        void SetCurrencyParticles(RectTransform* source);
        void AddMaterialsParticles(EMaterialId id, RectTransform* source);
        SMaterialsParticles GetParticles(EMaterialId id) const;

        Ref<RectTransform> CurrencyParticleSource;
        std::vector<SMaterialsParticles> MaterialsParticlesSource;
    };

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& handler, CPlayerDataTimer& timer, CPlayerDataManagerFacade& managers);
    void Initialize() override;
    void Dispose() override;

    EHyperloopState CurrentState() const { return state; }
    const CPlayerDataHyperloopRequirements& CurrentRequirements() const;
    const CPlayerDataHyperloopRequirements& NextRequirements() const;
    /// The task of the train that is in the city, or else of the one that comes by itself.
    const CPlayerDataHyperloopRequirements& AnnouncedRequirements() const;
    /// The task that a train brings when it is called before its time.
    const CPlayerDataHyperloopRequirements& RequirementsOfCall() const;
    std::int64_t NextAvailableTime() const;
    std::int64_t ExpirationTime() const;
    int CompletedHyperloops() const;
    bool IsAvailable() const;
    bool IsHyperloopInCity() const;
    SHyperloopCooldown GetHyperloopCooldownDuration() const;
    /// How long it would stay away after leaving now.
    std::int64_t GetWait() const;
    /// The same, if a weekend makes that shorter than usual.
    std::optional<std::int64_t> GetShortenedWait() const;
    bool CurrentRewardContainsBonusCurrency() const;

    /// The next activation is the first, whose task only its answer brings.
    void OnHyperloopUnlock() { doUnlockHyperloop = true; }
    /// After `NeedNewPlayerData` the hyperloop is active, and `OnActivateResponseHitWithNewData` follows.
    EHyperloopErrorState RequestActivateHyperloop(bool onSpeedup,
                                                  RectTransform* particleExplosionSourceOnSpeedup = nullptr);
    /// Without `isClaim` the hyperloop leaves empty.
    EHyperloopErrorState RequestFinishHyperloop(const CRewardsParticleSource& rewardsParticleSource, bool isClaim);
    void SyncData(const CHyperloopDto* dto);

    CEvent<EHyperloopState> OnStateChanged;
    /// Loses its listeners each time it is raised.
    CEvent<> OnActivateResponseHitWithNewData;

private:
    void SetState(EHyperloopState newState);
    void SetTimerForNextState(EHyperloopState nextState);
    void EnterCity();
    void RefreshLoadState();
    bool AreAllRequirementsMet() const;
    bool TryDeliverRequirements(const CRewardsParticleSource& sources);
    /// `isLatest` unless the player has called or sent the train since.
    bool TakeServerData(const CHyperloopDto& dto, bool isLatest);
    void AnnounceNewData();
    void RequestNotifications() const;

    EHyperloopState state = EHyperloopState::None;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
    bool doUnlockHyperloop = false;
    int latestRequest = 0;
    TimerId nextActionTimer = TimerId::None;
};

} // namespace tramvik
