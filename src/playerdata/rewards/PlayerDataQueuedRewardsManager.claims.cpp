/*
 * Sends the requests that open a dynamic reward, buy several crates at once or redeem a promo
 * code, and hands over what crates hold through the facade's managers. The price of crates and the
 * currencies of a promo code are booked before the server answers. Answers for dynamic rewards and
 * promo codes go through HandlePurchase, which syncs the queue and presents what comes next.
 * Crates bought together wait in data->MultiSpinReward until ClaimMultiCrate grants and confirms
 * them.
 */
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"

#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/requests/ServerHits.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataQueuedRewardsManager::RequestDynamicReward(const std::string& guid, ERegion region) {
    data->Take(guid);
    const auto onAnswer = [this, guid](CHitClaimDynamicRewardResponse& response) {
        // Comes before HandlePurchase, which syncs the queue from this same answer: by then the
        // guid must no longer count as taken.
        data->ForgetTaken(guid);
        HandlePurchase(response, true);
    };
    CServerHitsExtensions::SendHit(CHitClaimDynamicRewardRequest(guid, region), Bind(this, onAnswer));
}

void CPlayerDataQueuedRewardsManager::RequestBuyMultiCrate(EProductId product, ERegion region, SCurrency price,
                                                           Action<const CPlayerMultiSpinReward&> onBought) {
    constexpr int Crates = CConfigStaticStoreSortiment::MultiCrateCratesCount;
    // The price comes in per crate and is the total from here on. With ten crates at 30 each, 300
    // are spent, and the copy in the answer handler reports 300 as well.
    price.Value *= Crates;
    facade->Currency->SpendCurrency(price);
    const auto onAnswer = [this, price, onBought](CHitBuyMultiCrateResponse& response) {
        facade->PityGatcha->Sync(response.PityGacha);
        const CPlayerMultiSpinReward reward(*response.Reward);
        // While this is set, ProcessNext presents it ahead of the queue. It is stored before the
        // callback runs, so the crates stay known until ConfirmReward clears them.
        data->MultiSpinReward = reward;
        modifiedDataHandler->SyncData(response.ModifiedData);
        CAnalytics::MultiSpinCrate(reward.SourceReward, reward.Region, Crates, price.Id, price.Value);
        onBought(reward);
    };
    CServerHitsExtensions::SendHit(CHitBuyMultiCrateRequest(product, region), Bind(this, onAnswer));
}

// One branch runs, and their order matters. Compensation is tested first, so a vehicle that the
// player already owns becomes currencies and reaches neither AddVehicle nor AddVehicleShard.
// CurrencyRewards and SpecialItems are granted only if there is neither compensation nor a
// vehicle.
void CPlayerDataQueuedRewardsManager::GrantCrate(const CPlayerQueuedReward& reward,
                                                 FunctionRef<RectTransform*(int index, int count)> sourceOf) {
    if (const auto compensation = GetCompensation(reward); !compensation.empty()) {
        AddCurrencies(compensation, sourceOf);
    } else if (reward.VehicleReward.Vehicle == EVehicleId::None) {
        AddCurrencies(reward.CurrencyRewards, sourceOf);
        for (const CSpecialItem& item : reward.SpecialItems) {
            // The index starts again with each item: one with three materials asks for the sources
            // 0, 1 and 2 of 3, whatever the items before it held.
            for (int i = 0; i < CountOf(item.Materials); ++i) {
                const auto& [material, amount] = item.Materials[i];
                facade->Materials->AddMaterial(material, amount, sourceOf(i, CountOf(item.Materials)));
            }
        }
    } else if (CConfigStaticRewards::IsRewardUsingShardSystem(reward.SourceReward)) {
        facade->Vehicles->AddVehicleShard(reward.VehicleReward, reward.Region);
    } else {
        facade->Vehicles->AddVehicle(reward.VehicleReward, reward.Region);
    }
}

void CPlayerDataQueuedRewardsManager::GrantVehicle(EVehicleId vehicle, ERegion region,
                                                   FunctionRef<RectTransform*(int index, int count)> sourceOf) {
    if (facade->Vehicles->ContainsVehicle(vehicle)) {
        AddCurrencies(GetCompensation(vehicle, region), sourceOf);
    } else {
        facade->Vehicles->AddVehicle(CPlayerVehicleReward(vehicle), region);
    }
}

std::vector<SCurrency> CPlayerDataQueuedRewardsManager::GetCompensation(const CPlayerQueuedReward& reward) const {
    const EVehicleId vehicle = reward.VehicleReward.Vehicle;
    // Ownership is looked up at the moment of the call, so this has to run before the vehicle is
    // granted. Amounts that the reward itself brings are used as they are, without the weekend
    // bonus added here.
    const bool wasGotMeanwhile = reward.CurrencyCompensation.empty() && facade->Vehicles->ContainsVehicle(vehicle);
    return wasGotMeanwhile ? GetCompensation(vehicle, reward.Region) : reward.CurrencyCompensation;
}

std::vector<SCurrency> CPlayerDataQueuedRewardsManager::GetCompensation(EVehicleId vehicle, ERegion region) const {
    const auto bonus = facade->WeekendMiniEvents->GetEventBonus<float>(EWeekendEventBonus::MoreScrewsFromVehicles);
    std::vector<SCurrency> screws = CConfigStaticRewards::GetVehicleCurrencyCompensation(vehicle, region);
    for (SCurrency& screw : screws) {
        // The bonus is a fraction on top, rounded down: 15 screws at 0.25 gain 3 and become 18.
        // With no bonus running, value_or(0) leaves the amount unchanged.
        screw.Value += CMath::FloorToInt(static_cast<float>(screw.Value) * bonus.value_or(0));
    }
    return screws;
}

void CPlayerDataQueuedRewardsManager::AddCurrencies(const std::vector<SCurrency>& gains,
                                                    FunctionRef<RectTransform*(int index, int count)> sourceOf) {
    for (int i = 0; i < CountOf(gains); ++i) {
        facade->Currency->AddCurrencyAmount(gains[i], sourceOf(i, CountOf(gains)));
    }
}

void CPlayerDataQueuedRewardsManager::ClaimMultiCrate(const CPlayerMultiSpinReward& reward,
                                                      FunctionRef<RectTransform*(ECurrency)> currencySource,
                                                      FunctionRef<RectTransform*(EMaterialId)> materialSource) {
    for (const CPlayerVehicleReward& vehicle : reward.Vehicles) {
        facade->Vehicles->AddVehicle(vehicle, reward.Region);
    }
    for (const SCurrency& currency : reward.Currencies) {
        facade->Currency->AddCurrencyAmount(currency, currencySource(currency.Id));
    }
    for (const SMaterial& material : reward.SpecialItems) {
        facade->Materials->AddMaterial(material.Id, material.Value, materialSource(material.Id));
    }
    // Confirming comes last, because it clears data->MultiSpinReward, which `reward` may refer to.
    ConfirmReward(reward);
}

void CPlayerDataQueuedRewardsManager::RequestClaimPromoCode(const std::string& code,
                                                            const std::vector<SCurrency>& currencies,
                                                            RectTransform* particlesSource,
                                                            Action<EPromoCodeState> onRefused) {
    // The gain shows at once, without waiting for the server. The handler keeps its own copy of
    // the list, so that a refusal takes back exactly these amounts.
    for (const SCurrency& currency : currencies) {
        facade->Currency->AddCurrencyAmount(currency, particlesSource);
    }
    const auto onAnswer = [this, code, currencies, onRefused](CHitClaimPromoCodeResponse& response) {
        if (response.PromoCodeState == EPromoCodeState::Valid) {
            CAnalytics::UseRedeemCode(code);
        } else {
            for (const SCurrency& currency : currencies) {
                // A gain of 50 is undone by adding -50.
                facade->Currency->AddCurrencyAmount(currency.Id, -currency.Value);
            }
            onRefused(response.PromoCodeState);
        }
        // Runs for a refused code too, so that whatever player data the answer carries is applied,
        // and the queue moves on.
        HandlePurchase(response, true);
    };
    CServerHitsExtensions::SendHit(CHitClaimPromoCodeRequest(code), Bind(this, onAnswer));
}

} // namespace tramvik
