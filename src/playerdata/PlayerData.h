/*
 * Holds the parts of a player's state side by side, each behind a shared pointer so that others
 * can keep hold of a part on their own. Constructing the object fills all of them from one connect
 * answer; from then on each part is changed in place.
 */
#pragma once

#include <memory>

#include "playerdata/model/PlayerDataProperties.h"

namespace tramvik {

// Names are enough here, as a shared pointer can be declared to an incomplete type. Code that
// reads a part has to include that part's own header, and a change to one part does not recompile
// everything that includes this one.
class CPlayerDataAds;
class CPlayerDataCargoTerminal;
class CPlayerDataChallenges;
class CPlayerDataCity;
class CPlayerDataContracts;
class CPlayerDataCurrencies;
class CPlayerDataCustomFlags;
class CPlayerDataDailyRewards;
class CPlayerDataDispatchers;
class CPlayerDataEvolution;
class CPlayerDataFactories;
class CPlayerDataHyperloop;
class CPlayerDataLeague;
class CPlayerDataLiveEvents;
class CPlayerDataLuckyWheel;
class CPlayerDataMaterials;
class CPlayerDataMessages;
class CPlayerDataOfferwall;
class CPlayerDataOwnedLandForSale;
class CPlayerDataPityGatcha;
class CPlayerDataPremiumSupport;
class CPlayerDataProfile;
class CPlayerDataProgress;
class CPlayerDataQueuedRewards;
class CPlayerDataStandaloneMiniGames;
class CPlayerDataStoreSortiment;
class CPlayerDataStoryProgression;
class CPlayerDataTradeCenter;
class CPlayerDataTransportPass;
class CPlayerDataVehicles;
class CPlayerDataWasteContainers;
class CPlayerDataWasteDumps;
class CPlayerDataWeekendMiniEvents;
class CPlayerDataWelcomeRewards;
struct CTransportUserInfoDto;

/// The client's copy of the player's state for one connection: one part for each feature, shared with its manager.
class CPlayerData final : public IPlayerData {
public:
    // Copies the answer, so the caller need not keep `userInfo` alive afterwards.
    explicit CPlayerData(const CTransportUserInfoDto& userInfo);

    bool ValidateMembers(bool debug, bool logErrors) const override;

    // The pointers are null until the constructor's body sets them, in the order written there and
    // not in this one. Replacing a pointer later would leave anyone who holds the old part reading
    // stale data, so update the part it points to.
    std::shared_ptr<CPlayerDataProgress> Progress;
    std::shared_ptr<CPlayerDataProfile> Profile;
    std::shared_ptr<CPlayerDataContracts> Contracts;
    std::shared_ptr<CPlayerDataCurrencies> Currencies;
    std::shared_ptr<CPlayerDataVehicles> Vehicles;
    std::shared_ptr<CPlayerDataMaterials> Materials;
    std::shared_ptr<CPlayerDataDispatchers> Dispatchers;
    std::shared_ptr<CPlayerDataFactories> Factories;
    std::shared_ptr<CPlayerDataCustomFlags> CustomData;
    std::shared_ptr<CPlayerDataOwnedLandForSale> OwnedLandForSale;
    std::shared_ptr<CPlayerDataCity> City;
    std::shared_ptr<CPlayerDataAds> Ads;
    std::shared_ptr<CPlayerDataChallenges> Challenges;
    std::shared_ptr<CPlayerDataTransportPass> TransportPass;
    std::shared_ptr<CPlayerDataStoreSortiment> StoreSortiment;
    std::shared_ptr<CPlayerDataQueuedRewards> QueuedRewards;
    std::shared_ptr<CPlayerDataWelcomeRewards> WelcomeRewards;
    std::shared_ptr<CPlayerDataLuckyWheel> LuckyWheel;
    std::shared_ptr<CPlayerDataWasteDumps> WasteDumps;
    std::shared_ptr<CPlayerDataStoryProgression> StoryProgression;
    std::shared_ptr<CPlayerDataMessages> Messages;
    std::shared_ptr<CPlayerDataWasteContainers> WasteContainers;
    std::shared_ptr<CPlayerDataHyperloop> Hyperloop;
    std::shared_ptr<CPlayerDataEvolution> Evolution;
    std::shared_ptr<CPlayerDataOfferwall> Offerwall;
    std::shared_ptr<CPlayerDataPityGatcha> PityGatcha;
    // Present even for a player without a league, so test its contents and not the pointer.
    std::shared_ptr<CPlayerDataLeague> League;
    // May hold no current event but still a next one, when the server named an event without a row
    // in the tables.
    std::shared_ptr<CPlayerDataLiveEvents> LiveEvents;
    std::shared_ptr<CPlayerDataStandaloneMiniGames> StandaloneMiniGames;
    // Never null after construction, even when the server sent no eligibility.
    std::shared_ptr<CPlayerDataPremiumSupport> PremiumSupport;
    std::shared_ptr<CPlayerDataWeekendMiniEvents> WeekendMiniEvents;
    std::shared_ptr<CPlayerDataDailyRewards> DailyRewards;
    std::shared_ptr<CPlayerDataTradeCenter> TradeCenter;
    std::shared_ptr<CPlayerDataCargoTerminal> CargoTerminal;
    /// The connect answer, whole.
    std::shared_ptr<const CTransportUserInfoDto> OriginalUserInfo;
};

} // namespace tramvik
