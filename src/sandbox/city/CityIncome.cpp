#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/city/ConfigStaticCityHall.h"
#include "config/game/ConfigStaticValidation.h"
#include "engine/math/Math.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/server/Turn.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

/// What accrues with time is paid as the client counted it, if that is within the tolerance that both ends share.
int AgreedAmount(int accrued, int claimed) {
    Require(claimed >= 0 && (claimed <= accrued || CConfigStatic::Validation().IsValueConsistent(accrued, claimed)),
            "{0} have accrued, not {1}", accrued, claimed);
    return claimed;
}

void ClaimCoins(CTurn& turn, const CHitCityHallClaimRequest& request, CHitCityHallClaimResponse& response) {
    turn.At(request.ClaimTime);
    RefreshCityHall(turn);
    CCityHallDto& hall = turn.state.City.CityHall;
    int accrued = hall.CurrentReward;
    if (request.AdSeen) {
        Require(hall.SeriesAd, "no bonus is open");
        SpendSkipItIfHeld(turn);
        accrued = CMath::FloorToInt(hall.LastReward * CConfigStaticCityHall::AdSeenBonus);
    } else {
        Require(turn.Time() + CServerData::TimeValidationToleranceInSecs >=
                    hall.LastClaimTime + CConfigStaticCityHall::AdRefresh,
                "the coins were claimed at {0}", hall.LastClaimTime);
        hall.CurrentReward = 0;
    }
    hall.LastReward = AgreedAmount(accrued, request.CoinReward);
    hall.LastClaimTime = turn.Time();
    hall.SeriesAd = !request.AdSeen;
    turn.Give({ECurrency::SoftCurrency, hall.LastReward}, ESpendCurrencySource::CityHallReward);
    turn.Count(EChallengeId::ClaimCityHallCoinsReward);
    response.CityHallDto = hall;
    response.Currencies = turn.Changes();
}

void ClaimPackages(CTurn& turn, const CHitClaimPostalPackagesRequest& request,
                   CHitClaimPostalPackagesResponse& response) {
    for (const CHitClaimPostalPackagesRecord& record : request.Records) {
        turn.At(record.ClientTime);
        CPlayerDataBuildingDto& building = RequireBuilding(turn, record.BuildingUid);
        auto& mail =
            RequireBy(building.Bonuses, &CBuildingBonusDataDto::BoostId, EBuildingReward::PostalPackage, "bonus");
        const int perDay = EffectOf(building, EBuildingReward::PostalPackage);
        const double days = static_cast<double>(turn.Time() - mail.LastChangeTime) / CServerData::SecondsPerDay;
        const double accrued = std::min<double>(mail.CurrentRewardValue + mail.EffectStrength * perDay * days,
                                                EffectOf(building, EBuildingReward::PostalPackageCapacity));
        Require(accrued >= 1 || record.PackageCount == 0, "building {0} has no mail", building.BuildingId);
        RequireSpace(turn, record.PackageCount);
        turn.Give({EMaterialId::Mail, AgreedAmount(CMath::FloorToInt(accrued), record.PackageCount)},
                  ESpendMaterialSource::ClaimPost);

        Accrue(mail, perDay, turn.Time());
        mail.CurrentRewardValue = 0;
        mail.LastClaimTime = turn.Time();
        RefreshBoosts(turn, building);
        turn.Count(EChallengeId::ClaimMaterialMail);
        response.ModifiedBuildings.push_back({building.BuildingId, mail});
    }
    response.ModifiedData = turn.Changes();
}

void ClaimBonusMail(CTurn& turn, const CHitClaimBonusMailRequest&, CHitClaimBonusMailResponse& response) {
    turn.RequireLevel(CConfigStaticCityHall::ClaimMailFeatureLevelUnlock);
    PayWithAd(turn, EAdType::CityHallClaimMail);
    turn.Give({EMaterialId::Mail, CConfigStaticCityHall::GetBonusMailAmount(turn.Region())},
              ESpendMaterialSource::ClaimPost);
    response.ModifiedData = turn.Changes();
}

/// Counts the people of the depots, which are never put away and which no park boosts.
void HouseDepots(CTurn& turn) {
    for (CPlayerDataBuildingDto& building : turn.state.City.Buildings) {
        if (KindOf(building).Type == ECityBuildingType::Vehicle) {
            RequireBy(building.Bonuses, &CBuildingBonusDataDto::BoostId, EBuildingReward::Population, "bonus")
                .EffectStrength = 1;
        }
    }
}

void ServeCityIncome(CRouter& router) {
    router.On(ClaimCoins);
    router.On(ClaimPackages);
    router.On(ClaimBonusMail);
}

const FeatureRegistration cityIncome({.name = "city income", .serve = ServeCityIncome, .onConnect = HouseDepots});

} // namespace

} // namespace tramvik::sandbox
