#pragma once

#include "platform/json/Members.h"
#include "protocol/account/ServiceAuth.h"
#include "protocol/ids/BattlePassType.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/state/TransportUserInfoDto.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace tramvik::sandbox {

/// Time that was paid for, such as a dispatcher's hire, or that the league lasts.
struct SPaidTime {
    std::int64_t seconds = 0;             ///< Less than 0 if it had been used up before it was noted.
    std::int64_t begin = 0;               ///< The one of `begins` that holds by the latest clock.
    std::vector<std::int64_t> begins;     ///< By each clock that was wrong or right, in order.
    std::vector<std::int64_t> runsBefore; ///< When the latest of them ended, each by its own clock, in order.

    TRAMVIK_MEMBERS(seconds, begin, begins, runsBefore)
};

/// How the client dates its actions. Its clock may be set right now and then, but never in turn.
struct SClientClock {
    std::int64_t latestDate = 0;
    std::int64_t stepsForgottenAt = 0; ///< By the server's clock: when its steps back no longer count.

    TRAMVIK_MEMBERS(latestDate, stepsForgottenAt)
};

/// What the server knows about an account and never shows.
struct SAccountBook {
    std::string preset;  ///< The one that the player was made from, if any.
    std::string version; ///< Of the game that the player last connected with.
    std::vector<CLoggedServiceDto> services;
    std::map<ERemoteConfigKey, std::string> remoteConfig; ///< As the client had it when it last connected.
    std::int64_t deletionTime = 0;                        ///< 0 unless the account awaits deletion.
    std::int64_t lastDayEnd = 0;                          ///< 0 until a start has found the deletion due.
    std::int64_t lastActionTime = 0;                      ///< No later request may be dated before it.
    std::int64_t timeBeforeReset = 0;                     ///< The latest, before a clock fell years behind; or 0.
    SClientClock clientClock;
    std::map<std::string, std::vector<SPaidTime>> paidTimes; ///< By the name of what they are for.
    std::vector<std::int64_t> endsOfRuns;                    ///< Of the latest runs, each by its own clock, in order.
    int lettersDeliveredUpToLevel = 0;
    bool banned = false;

    TRAMVIK_MEMBERS(preset, version, services, remoteConfig, deletionTime, lastDayEnd, lastActionTime, timeBeforeReset,
                    clientClock, paidTimes, endsOfRuns, lettersDeliveredUpToLevel, banned)
};

/// The one click that may have sent several requests, when it ended the trips of a contract.
struct SContractSpeedup {
    std::optional<std::string> contract;
    std::int64_t time = 0;

    bool operator==(const SContractSpeedup&) const = default;
    TRAMVIK_MEMBERS(contract, time)
};

/// The counters that make generated contracts grow and their rewards shrink.
struct SContractBook {
    std::map<EContractPosition, int> casualDone;
    std::map<EContractPosition, int> vipDone;
    std::map<EContractPosition, int> leagueDone; ///< In the current league period.
    /// By id: when the running client was given each contract on the board.
    std::map<std::string, std::int64_t> handedOverAt;
    /// By id: of contracts that keep a past weekend's bonus.
    std::map<std::string, int> xpBeforeBonus;
    int casualToday = 0;
    int leagueToday = 0;
    int tokensToday = 0;
    int evolutionItemsToday = 0;
    bool premiumLeagueDoneToday = false;
    SContractSpeedup lastSpeedup;

    TRAMVIK_MEMBERS(casualDone, vipDone, leagueDone, handedOverAt, xpBeforeBonus, casualToday, leagueToday, tokensToday,
                    evolutionItemsToday, premiumLeagueDoneToday, lastSpeedup)
};

/// The reward queue behind its head, and what earlier rewards mean for later ones.
struct SRewardBook {
    /// Not drawn yet, in queue order.
    std::vector<CPlayerQueuedRewardDynamicDto> waiting;
    /// Drawn, but pushed back by a reward that had to come first. The last is the next.
    std::vector<CPlayerQueuedRewardDto> setAside;
    std::map<ERegion, int> vehicleCratesOpened;
    ERegion welcomedTo{}; ///< The highest region that the player had on their latest day.
    bool signInRewardClaimed = false;
    bool isVideoUnclaimed = false; ///< One was watched, and nothing has been claimed for it yet.

    TRAMVIK_MEMBERS(waiting, setAside, vehicleCratesOpened, welcomedTo, signInRewardClaimed, isVideoUnclaimed)
};

/// What the seasons, the events and the shop remember.
struct SEventBook {
    int transportPresetIndex = -1;
    /// For each pass the latest season whose end has been counted as a completed pass, and as a premium one.
    std::map<EBattlePassType, int> completedSeason;
    std::map<EBattlePassType, int> completedPremiumSeason;
    int eventChallengesSet = 0;
    /// The biomes above it are dropped at the next connect.
    int lowestActiveBiome = 0;
    /// By analytics id: until when an offer that was sold out is not made again.
    std::map<std::string, std::int64_t> offersBarredUntil;
    std::vector<std::string> promoCodesUsed;
    /// The store's transactions that have been granted.
    std::vector<std::string> paymentsGranted;
    std::int64_t lastConnectTime = 0;

    TRAMVIK_MEMBERS(transportPresetIndex, completedSeason, completedPremiumSeason, eventChallengesSet,
                    lowestActiveBiome, offersBarredUntil, promoCodesUsed, paymentsGranted, lastConnectTime)
};

/// How far a building had come in a version with more levels.
struct SKeptUpgrade {
    int building = 0;
    int level = 0;
    std::int64_t completeTime = 0; ///< As in the building's own record.

    TRAMVIK_MEMBERS(building, level, completeTime)
};

/// What this version of the game does not know. It is kept for one that does, and nobody else sees it.
struct SUnknownItems {
    std::vector<CPlayerDataBuildingDto> buildings;
    std::vector<CVehicleItemDto> vehicles;
    std::vector<SKeptUpgrade> upgrades;
    std::vector<CFactoryItemDto> factories; ///< Only the orders and the goods that each cannot make.
    Nullable<CStandaloneMiniGameDto> miniGame;
    // Each is 0 unless it is beyond the highest that is known, which the player has meanwhile.
    int warehouseLevel = 0;
    ERegion highestUnlockedRegion{};
    ERegion lastRegionSeen{};
    ERegion lastCrateRegion{};

    TRAMVIK_MEMBERS(buildings, vehicles, upgrades, factories, miniGame, warehouseLevel, highestUnlockedRegion,
                    lastRegionSeen, lastCrateRegion)
};

/// An event or a season that the clock has left, and the currencies that only it uses.
template <class Run> struct SLeftRun {
    Run run;
    std::int64_t begin = 0;
    bool hasEnded = false;     ///< And was paid out. Otherwise it was cut short.
    bool wasLeaptOver = false; ///< Ended with days left that the player never saw.
    std::int64_t since = 0;    ///< When the player came to it, maybe before its begin.
    std::int64_t until = 0;    ///< The end that it had for them then.
    std::map<ECurrency, int> balances;

    TRAMVIK_MEMBERS(run, begin, hasEnded, wasLeaptOver, since, until, balances)
};

/// The seasons of one kind. The player's own is with their state.
template <class Season> struct SSeasons {
    std::int64_t since = 0;   ///< When the player came to theirs.
    std::int64_t latest = 0;  ///< When they were last seen with it.
    std::int64_t fullEnd = 0; ///< Of the player's, if they have it before its time; otherwise 0.
    std::vector<SLeftRun<Season>> left;

    TRAMVIK_MEMBERS(since, latest, fullEnd, left)
};

/// A live event with all that is kept of it elsewhere.
struct SWholeEvent {
    CPlayerDataLiveEventsDto event;
    std::vector<CChallengeDto> challenges;
    int challengesCompleted = 0;
    int challengesSet = 0;
    int lowestActiveBiome = 0;

    TRAMVIK_MEMBERS(event, challenges, challengesCompleted, challengesSet, lowestActiveBiome)
};

/// The latest of each kind. The clock may have been wrong when one ended; should the clock return, it goes on.
struct SLeftRuns {
    std::vector<SLeftRun<SWholeEvent>> liveEvents;
    std::vector<SLeftRun<CWeekendMiniEventDto>> weekends;
    SSeasons<CTransportPassDto> transportPass;
    SSeasons<CLeaguePassDto> leaguePass;
    SSeasons<CStandaloneMiniGameDto> miniGame;

    TRAMVIK_MEMBERS(liveEvents, weekends, transportPass, leaguePass, miniGame)
};

/// All that is stored of one player. A member that is added later reads as its default in older saves.
/// Copies share their `Nullable` records.
struct SPlayer {
    CTransportUserInfoDto state; ///< What a connect sends.
    SAccountBook account;
    SContractBook contracts;
    SRewardBook rewards;
    SEventBook events;
    SUnknownItems unknown;
    SLeftRuns left;

    TRAMVIK_MEMBERS(state, account, contracts, rewards, events, unknown, left)
};

} // namespace tramvik::sandbox
