#pragma once

#include "protocol/ids/LiveEvent.h"
#include "protocol/state/ModifiedDataDto.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"
#include "sandbox/server/Feature.h"

namespace tramvik::sandbox {

/// How this server was started.
struct SServerRules {
    bool develop = false;
    ELiveEvent event = ELiveEvent::None; ///< Runs today, whatever the calendar says.
    bool isPrivate = false;              ///< One person plays here, and is known even without a login.
    std::string webUrl;                  ///< Of the web host, without a closing slash.
};

/// One request's work on one player. The player is saved when the handler returns, and not when it throws.
class CTurn {
public:
    CTurn(SPlayer& player, std::int64_t now, SServerRules rules);

    /// When the player acted, by the client's clock: the time that all shared arithmetic uses. It starts as the
    /// request's own.
    std::int64_t Time() const { return time; }
    /// Moves on to the time of a merged request's record. Refuses one in the future or before earlier requests, and a
    /// clock that keeps going back.
    void At(std::int64_t clientTime);

    /// By experience; `SeenLevel` is the one that the player has claimed.
    int Level() const { return state.Progress.Level; }
    int SeenLevel() const { return state.Progress.LastSeenLevel; }
    ERegion Region() const { return state.Progress.HighestUnlockedRegion; }
    void RequireLevel(int level) const;
    /// A region that a request chose: `None` stands for the highest, and a locked one is refused.
    ERegion ChosenRegion(ERegion asked) const;
    /// A remote-configuration value as the client has it.
    int RemoteValue(ERemoteConfigKey key, int fallback = 0) const;

    int Balance(ECurrency currency) const;
    void Give(SCurrency amount, ESpendCurrencySource source, ERewardId reward = ERewardId::None);
    /// Refuses when the player is short. An amount of 0, or of no currency, costs nothing.
    void Spend(SCurrency price, ESpendCurrencySource source);
    void SpendHard(int price, ESpendCurrencySource source) { Spend({ECurrency::HardCurrency, price}, source); }

    int Stock(EMaterialId material) const;
    /// The warehouse's capacity does not limit it; see `RequireSpace`.
    void Give(SMaterial amount, ESpendMaterialSource source);
    void Spend(SMaterial price, ESpendMaterialSource source);

    /// Reports an action to the challenges.
    void Count(EChallengeId action, int amount = 1);
    /// Calls one hook of every feature.
    template <class... Parameters, class... Args>
    void Raise(void (*SFeature::*hook)(CTurn&, Parameters...), Args&&... args) {
        for (const SFeature& feature : Features()) {
            if (feature.*hook) {
                (feature.*hook)(*this, args...);
            }
        }
    }

    /// The partial update of everything that has changed since the turn began. Take it last.
    CModifiedDataDto Changes();

    SPlayer& player;
    CTransportUserInfoDto& state;
    const std::int64_t now; ///< The server's own clock.
    const SServerRules rules;
    /// What `Changes` starts from: the place for new offers, messages and requests that the client should send.
    CModifiedDataDto update;

private:
    /// The records that `Changes` compares.
    struct SBefore {
        std::vector<SCurrency> currencies;
        std::vector<CMaterialItemDto> materials;
        CVehiclesDto vehicles;
        std::vector<CDispatcherItemDto> dispatchers;
        std::vector<CPlayerDataBuildingDto> buildings;
        std::vector<CRemainingAdDto> ads;
        std::vector<CStoryProgressionTaskDto> tasks;
        CHeadquartersDto headquarters;
    };

    bool MayGoBackTo(std::int64_t clientTime);
    std::vector<CDispatcherItemDto> ChangedDispatchers() const;

    const SBefore before;
    const std::int64_t earliestTime;
    std::int64_t time;
};

} // namespace tramvik::sandbox
