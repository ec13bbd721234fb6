#include "playerdata/city/PlayerDataCityHallHandler.h"

#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticCityHall.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/math/Math.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "services/analytics/Analytics.h"

#include <algorithm>

namespace tramvik {

CPlayerDataCityHallHandler::CPlayerDataCityHallHandler(std::shared_ptr<CPlayerDataCity> city,
                                                       CPlayerDataManagerFacade& managers,
                                                       CModifiedDataHandler& handler)
    : data(std::move(city)), facade(managers), modifiedDataHandler(handler) {}

int CPlayerDataCityHallHandler::LastReward() const {
    return data->CityHall.LastReward.LocalValue;
}

int CPlayerDataCityHallHandler::ExtraReward() const {
    return CMath::FloorToInt(LastReward() * CConfigStaticCityHall::AdSeenBonus);
}

bool CPlayerDataCityHallHandler::SeriesAd() const {
    return data->CityHall.SeriesAd.LocalValue && RemainingTime() >= 0 && ExtraReward() > 0;
}

std::int64_t CPlayerDataCityHallHandler::RemainingTime() const {
    return data->CityHall.LastClaimTime.LocalValue + CConfigStaticCityHall::AdRefresh - CBaseGameShortcut::EpochTime();
}

int CPlayerDataCityHallHandler::GetCityHallMaxReward() const {
    const CPlayerDataCityManager& city = *facade->City;
    return CConfigStatic::CityHall().ComputeCityHallReward(
        city.GetTaxRate(), city.Population, facade->Progress->Level(),
        facade->Vehicles->GetVehicleCountWithMaxCapacity(), facade->TransportPass->IsPremiumEnabled(), city.Pollution,
        facade->League->CurrentLeague());
}

int CPlayerDataCityHallHandler::GetCityHallRewardApproximation() const {
    return data->CityHall.GetRewardApproximation(CBaseGameShortcut::EpochTime(), GetCityHallMaxReward());
}

void CPlayerDataCityHallHandler::RefreshCityHall(std::int64_t time) {
    data->CityHall.Refresh(time, GetCityHallMaxReward());
}

void CPlayerDataCityHallHandler::ClaimCityHallCoins(bool adSeen, RectTransform* source) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const int reward = data->CityHall.GetReward(now, GetCityHallMaxReward(), adSeen);
    CAudioController::Instance().PlayCurrencyGain(ECurrency::SoftCurrency);
    facade->Currency->AddCurrencyAmount(ECurrency::SoftCurrency, reward, source);
    data->CityHall.Claim(now, reward, adSeen);
    UpdateCityHallCoinState();
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimCityHallCoinsReward, 1);

    const auto onClaimed = [this, adSeen, now,
                            left = data->CityHall.CurrentReward.LocalValue](CHitCityHallClaimResponse& response) {
        modifiedDataHandler->SyncData(response.Currencies);
        const CCityHallDto& answer = *response.CityHallDto;
        UpdateData(answer, EPlayerDataType::Remote);
        // Some servers take the waiting coins along with the bonus. What has happened here since then still counts.
        int& waiting = data->CityHall.CurrentReward.LocalValue;
        waiting = std::max(waiting + answer.CurrentReward - left, 0);
        data->CityHall.LastChangeTime.LocalValue += answer.LastChangeTime - now;
        CAnalytics::ClaimCityHallReward(adSeen);
    };
    CServerHitsExtensions::SendHit(CHitCityHallClaimRequest(facade->City->Population, reward, now, adSeen),
                                   Bind(this, onClaimed));
}

void CPlayerDataCityHallHandler::UpdateCityHallCoinState() {
    CoinState = IsClaimAvailable();
    OnCoinStateChange.Invoke(CoinState);

    facade->PlayerDataTimer->StopTimer(dueTimer);
    constexpr std::int64_t NextLook = 10;
    if (const std::int64_t wait = RemainingTime(); wait >= 0 || !CoinState) {
        dueTimer = facade->PlayerDataTimer->AddTimer(Bind(this, &CPlayerDataCityHallHandler::UpdateCityHallCoinState),
                                                     static_cast<float>(wait >= 0 ? wait + 1 : NextLook), false);
    }
}

void CPlayerDataCityHallHandler::UpdateData(const CCityHallDto& dto, EPlayerDataType type) {
    data->CityHall.UpdateData(dto, type);
}

} // namespace tramvik
