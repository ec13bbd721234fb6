#pragma once

#include <deque>
#include <span>
#include <vector>

#include "engine/events/Event.h"
#include "engine/utils/NonAllocArray.h"
#include "platform/base/Ref.h"
#include "playerdata/challenges/PlayerDataChallenges.h"
#include "playerdata/contracts/ContractObservers.h"
#include "playerdata/model/PlayerDataManagerBase.h"

namespace tramvik {

class CChallengesUnlockSeenCache;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class RectTransform;
struct CModifiedDataDto;

/// A challenge, and whether the player has seen it.
class CChallengeDataDecorator {
public:
    CChallengeDataDecorator(std::shared_ptr<CChallengeData> challenge,
                            std::shared_ptr<CChallengesUnlockSeenCache> seenCache)
        : Data(std::move(challenge)), seenCache(std::move(seenCache)) {}

    bool IsChallengeSeen() const;
    void SetChallengeSeen();
    /// The one that counts the other dailies.
    bool IsSpecialDailyChallenge() const;

    const std::shared_ptr<CChallengeData> Data;

private:
    std::shared_ptr<CChallengesUnlockSeenCache> seenCache;
};

/// Counts the progress of challenges ahead of the server, and claims and discards them.
class CPlayerDataChallengesManager final : public CPlayerDataManagerBase<CPlayerDataChallenges>,
                                           public IContractFinished,
                                           public Disposable {
public:
    using Buffer = CNonAllocArray<std::shared_ptr<CChallengeDataDecorator>>;

    explicit CPlayerDataChallengesManager(std::shared_ptr<CPlayerDataChallenges> part);

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CModifiedDataHandler& modifiedData);
    void Initialize() override;
    void Dispose() override;

    /// A new day's set. Raises nothing.
    void SyncNewData(const CChallengesDto& newData, int transportPassSeasonId);
    void Update(const std::vector<CChallengeDto>& modifiedChallenges, EPlayerDataType dataType);

    Nullable<CChallengeDataDecorator> GetChallenge(const std::string& guid) const { return challengesDb.GetOr(guid); }
    void GetChallengesByType(EChallengeType type, Buffer& output) const;
    void GetChallengesBy(EChallengeId id, Buffer& output) const;
    static void SortChallengesByUnlockTime(Buffer& challenges);
    /// Unlocked, and neither complete nor claimed.
    int ActiveChallenges(EChallengeType type) const;
    int ActiveNotClaimedChallenges(EChallengeType type) const;
    /// `None` counts all types.
    int ChallengesToClaim(EChallengeType type) const;
    bool HasChallengesToClaim(EChallengeType type) const { return ChallengesToClaim(type) > 0; }
    bool AreAllChallengesCompleted(EChallengeType type) const;

    /// Sends nothing: the server counts the same actions from their requests.
    void IncreaseChallengeProgress(EChallengeId challengeId, int progressPoints = 1);
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;
    void MarkAllDailyChallengesSeen();
    /// Each reward flies from its own point; the last point serves for the rest.
    void ClaimChallenge(const std::string& challengeGuid, std::span<RectTransform* const> sheetParticlePoints = {});
    /// Event challenges only. With neither an ad nor hard currency it starts the cooldown of the free discard.
    void DiscardChallenge(const std::string& challengeGuid, bool useAd, bool useHardCurrency,
                          RectTransform* currencyChangePosition = nullptr);

    Nullable<CChallengeDesignInfo> LastChallengesDesignInfo;
    CEvent<> OnChallengeUpdated;
    /// One has progressed, appeared or gone.
    CEvent<CChallengeDataDecorator&> OnChallengeChanged;
    CEvent<> OnChallengeUnlockSeen;

private:
    struct SAction {
        EChallengeId Id;
        int Points;
    };

    void RebuildDecorators(int transportPassSeasonId);
    std::shared_ptr<CChallengeDataDecorator> AddDecorator(const std::shared_ptr<CChallengeData>& challenge);
    void Remove(CChallengeDataDecorator& challenge);
    int Count(FunctionRef<bool(const CChallengeData&)> matches) const;
    bool IsLockedOut(EChallengeType type) const;
    bool CanProgress(const CChallengeData& challenge) const;
    /// For an event challenge that the server has set in place of another: counts what was done since that had gone.
    void CatchUp(CChallengeData& successor) const;
    void OnAnswer(const Nullable<CModifiedDataDto>& newData);
    bool PayForDiscard(bool useAd, bool useHardCurrency, RectTransform* source);
    void CountStoryContract(const CPlayerDataContractDecorator& contract);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    std::shared_ptr<CChallengesUnlockSeenCache> seenChallengesCache;
    ItemMap<std::string, CChallengeDataDecorator> challengesDb;
    Buffer tempChallenges{10};
    /// For each claim and discard that the server has yet to answer, what has been done since.
    std::deque<std::vector<SAction>> actionsSinceRequest;
};

} // namespace tramvik
