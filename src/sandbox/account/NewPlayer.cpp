/*
 * Builds the state of a fresh player: profile, progress, currencies, materials, vehicles,
 * dispatchers and a city with its first buildings. NewPlayer opens a turn on a local player, so
 * that helpers which work on a turn, such as AddVehicle and AddBuilding, can fill it, and then
 * returns that player. Fixed amounts stand in the constants at the top, while roads, vehicles,
 * default graphics and the positions of vehicle buildings come from the configuration.
 */
#include "sandbox/account/NewPlayer.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCity.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "platform/base/Random.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/city/RoadString.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

constexpr int LargestGlobalSeed = 1'000'000;
// A currency that is not listed here gets what StartingScrews works out for it, which is 0 if no
// early upgrade costs any of it.
constexpr SCurrency StartingMoney[] = {{ECurrency::SoftCurrency, 100}, {ECurrency::HardCurrency, 25}};
constexpr EDispatcher StartingDispatchers[] = {EDispatcher::Peter, EDispatcher::John, EDispatcher::Lucy};

struct SStartingBuilding {
    ECityBuildingId id;
    SInt2 position;
};

/// One in each block of the starting roads.
constexpr SStartingBuilding StartingBuildings[] = {
    {ECityBuildingId::Warehouse, {-5, -11}},
    {ECityBuildingId::CityHall, {0, -11}},
    {ECityBuildingId::Headquarters, {6, -11}},
};

// The default icons and frames go straight into the player's collection, so that they count as
// owned without a milestone.
void FoundCompany(CTurn& turn) {
    CPlayerDataProfileDto& profile = turn.state.Profile;
    profile.PlayerId = CServerData::GetUid();
    profile.PublicUid = CServerData::GetUidShort();
    profile.Name = "Tramvik Transport";
    profile.Country = "US";
    profile.FirstEntryTime = turn.now;
    profile.WarehouseLevel = 1;
    profile.GlobalSeed = SharedRandom::Range(1, LargestGlobalSeed);
    profile.PrivacyConsentStatus = EPrivacyConsentStatus::NotRequired;
    profile.PremiumSupport.Ensure();

    for (const ECompanyIcon icon : CConfigStatic::Headquarters().GetDefaultIcons()) {
        turn.state.Headquarters.Icons.push_back({icon, true});
    }
    for (const ECompanyIconFrame frame : CConfigStatic::Headquarters().GetDefaultFrames()) {
        turn.state.Headquarters.Frames.push_back({frame, true});
    }
}

void FoundCity(CTurn& turn) {
    CPlayerDataCityDto& city = turn.state.City;
    city.RoadsString = ToRoadString(CConfigStatic::City().GetRoads());
    // Both times start at the moment of founding, so that nothing is counted from before the city
    // existed.
    city.CityHall.LastChangeTime = turn.now;
    city.CityHall.LastClaimTime = turn.now;

    const auto place = [&](ECityBuildingId id, SInt2 position) {
        CPlayerDataBuildingDto building = MakeBuilding(turn, id, ToUnderlying(id));
        building.Position2D = position;
        building.RotationY = EBuildingRotation::_180;
        building.IsInStash = false;
        // The connection is stated here and not worked out from the roads, so whoever changes a
        // starting position or the roads has to keep it true.
        building.IsConnectedToHighway = true;
        AddBuilding(turn, building);
    };
    for (const auto& [id, position] : StartingBuildings) {
        place(id, position);
    }
    // These come from the configuration, so a vehicle building added there is also placed in each
    // new city, at the position given for it.
    for (const ECityBuildingId hub : CConfigStaticCityBuildings::VehicleBuildings) {
        place(hub, CConfigStaticCityBuildings::GetVehicleBuildingPosition(hub));
    }
}

/// Enough for a first lesson in upgrading, however rare the vehicle is that it is given on.
int StartingScrews(ECurrency kind) {
    constexpr int Upgrades = 2;
    int most = 0;
    for (const ERarity rarity :
         {ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic, ERarity::Legendary}) {
        const int initialCapacity = CConfigStatic::Vehicles().GetInitialCapacity(rarity);
        int wanted = 0;
        // Prices the first two steps above the initial capacity. If that were 10, these would be
        // the upgrades to 11 and 12, and with costs of 5 and 8 of this kind the rarity would want
        // 13.
        for (int step = 1; step <= Upgrades; ++step) {
            const auto price =
                CConfigStatic::VehicleUpgrades().GetVehicleUpgrade(rarity, initialCapacity + step, ERegion::Region1);
            // A price names two kinds of screws, and only an entry of the wanted kind adds to the
            // sum.
            for (const SCurrency& screws : {price.BasicScrews, price.SecondaryScrew}) {
                wanted += screws.Id == kind ? screws.Value : 0;
            }
        }
        // The largest need of any one rarity, not the sum of them: needs of 13, 20 and 9 give 20.
        most = std::max(most, wanted);
    }
    return most;
}

/// The records that the client reads without a test, before their features have filled them.
void EnsureRecords(CTransportUserInfoDto& state) {
    // Ensure also returns the record, so the chain creates the price inside the pass data as well.
    state.TransportPass.Data.Ensure().Price.Ensure();
    state.StoreSortiment.ScrewBox.Ensure();
    state.StoreSortiment.SpecialOffers.Ensure();
    state.Challenges.DesignInfo.Ensure();
}

} // namespace

SPlayer NewPlayer(std::int64_t now, SServerRules rules) {
    SPlayer player;
    CTurn turn(player, now, rules);
    EnsureRecords(turn.state);
    FoundCompany(turn);

    CPlayerDataProgressDto& progress = turn.state.Progress;
    progress.Level = progress.LastSeenLevel = 1;
    progress.HighestUnlockedRegion = progress.LastRegionSeen = progress.LastCrateRegion = ERegion::Region1;
    progress.TutorialStates.TutorialStateGlobal = ETutorialState::None;

    // Each currency except None gets an entry, even if its amount is 0.
    for (const ECurrency currency : EnumValues<ECurrency>()) {
        if (currency != ECurrency::None) {
            const SCurrency* money = FindBy(StartingMoney, &SCurrency::Id, currency);
            turn.state.Currencies.push_back({currency, money ? money->Value : StartingScrews(currency)});
        }
    }
    turn.state.Materials = {{EMaterialId::ExcavatorBucket, CConfigStaticStoryContract::FirstContractExcavatorBucket}};
    for (const CInitialPlayerVehiclesData& vehicle : CConfigStaticVehicle::InitialPlayerVehicles) {
        AddVehicle(turn, vehicle.Vehicleid, ERegion::Region1);
    }
    for (const EDispatcher dispatcher : StartingDispatchers) {
        // Hired without an end, so no time has to be kept for them.
        HireDispatcher(turn, dispatcher, ForGood);
    }
    FoundCity(turn);
    return player;
}

} // namespace tramvik::sandbox
