/*
 * Looks up rewards by id and works out values that depend on them: the hard currency price of
 * missing soft currency, the screws paid in place of a vehicle, and a report on vehicle crates.
 * The index operator throws for an unknown reward, whereas Find returns null. Amounts are computed
 * for a region, with prices, vehicles and screws taken from the other static tables, so those must
 * be available when these methods run.
 */
#include "config/rewards/ConfigStaticRewards.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

void ReportVehicleDropChances(const CRewardGenerated& crate, ERegion region) {
    LogConfigReport("Vehicle box: {0}\n---", crate.rewardId);
    LogConfigReport("Rarity:$Rarity -> $Attempts (attempts needed to get all vehicles of given rarity)");
    int mostAttempts = 0;
    for (const auto& [rarity, dropChance] : crate.sortedRarities) {
        const int vehicles = CountOf(CConfigStatic::Vehicles().GetVehicles(rarity, region, ETransportType::All, false));
        // The rarity's chance is shared evenly among its vehicles, inverted to get the average
        // draws for one given vehicle, then multiplied by their number. With a chance of 0.5 and
        // 10 vehicles, each has 0.05, which means 20 draws, and 200 for all. Without vehicles the
        // result is 0, which avoids dividing by zero.
        const int attempts = vehicles == 0 ? 0 : CMath::RoundToInt(1.0 / (dropChance / vehicles) * vehicles);
        LogConfigReport("Rarity:{0} -> {1} for {2} vehicles", rarity, attempts, vehicles);
        // Takes the largest figure and not the sum, because the same openings count towards every
        // rarity.
        mostAttempts = std::max(mostAttempts, attempts);
    }
    LogConfigReport("---\n{0} attempts needed to have 100% chance to get all vehicles\n----------------------------",
                    mostAttempts);
}

} // namespace

const CRewardDataBase& CConfigStaticRewards::operator[](ERewardId rewardId) const {
    return RequireRow(Find(rewardId), rewardId);
}

const CRewardDataBase* CConfigStaticRewards::Find(ERewardId rewardId) const {
    const auto* row = allRewards.Find(rewardId);
    // The table holds an owning pointer, so callers get a plain one and must not delete it.
    return row ? row->get() : nullptr;
}

bool CConfigStaticRewards::IsRewardUsingShardSystem(ERewardId rewardId) {
    using enum ERewardId;
    constexpr ERewardId eventCrates[] = {ChristmasBox,   HalloweenBox,      WinterBox,  GemsOfHistoryBox,
                                         RescueSquadBox, MightyMachinesBox, BigRigsBox, FreedomFightBox};
    return Contains(eventCrates, rewardId);
}

bool CConfigStaticRewards::IsRewardWithVariableRegion(ERewardId rewardId) {
    using enum ERewardId;
    constexpr ERewardId shopCrates[] = {VehicleBox,     AdvancedVehicleBox,  PremiumVehicleBox,
                                        EpicVehicleBox, LegendaryVehicleBox, SpecialOffer_VehicleCrates};
    // Event crates are included through the other list, so adding one there changes the answer of
    // both methods.
    return Contains(shopCrates, rewardId) || IsRewardUsingShardSystem(rewardId);
}

const CConfigSpecialRewardPack* CConfigStaticRewards::GetSpecialRewardPack(ESpecialRewardPack pack) const {
    return specialRewardPacks.Find(pack);
}

int CConfigStaticRewards::GetSoftCurrencyReward(ERewardId rewardId, ERegion region) const {
    // A reward of another kind, or a bundle without soft currency, ends in 0. Where the amount is
    // a range, its upper end counts.
    const auto* bundle = (*this)[rewardId].As<CRewardConstant>();
    const auto* soft = bundle ? FindRow(bundle->reward, &SCurrencyReward::currency, ECurrency::SoftCurrency) : nullptr;
    return soft ? soft->GetCurrency(region, false).max : 0;
}

int CConfigStaticRewards::GetExchangeHardCurrencyPrice(int requiredSoftCurrency, ERegion region) const {
    // Must run from the largest pack to the smallest, as the loop stops at the first one that the
    // required amount reaches.
    constexpr std::pair<ERewardId, EProductId> hardCurrencyExchangeProducts[] = {
        {ERewardId::BigSilverPack, EProductId::BigSilverPack},
        {ERewardId::NormalSilverPack, EProductId::NormalSilverPack},
        {ERewardId::SmallSilverPack, EProductId::SmallSilverPack},
    };
    float hardPerSoft = 0.0f;
    for (const auto& [reward, product] : hardCurrencyExchangeProducts) {
        const int soft = GetSoftCurrencyReward(reward, region);
        const int hard = CConfigStatic::StoreSortiment().GetProductHardCurrencyPrice(product);
        // If the packs gave 1000, 500 and 100 soft for 50, 30 and 8 hard, a need of 600 would stop
        // at the middle one: 0.06 each, so 36. A need of 40 reaches no pack and keeps the rate of
        // the smallest, 0.08, which rounds to 3.
        hardPerSoft = static_cast<float>(hard) / static_cast<float>(soft);
        if (soft <= requiredSoftCurrency) {
            break;
        }
    }
    // The lower bound of 1 keeps a tiny amount from rounding to a price of nothing.
    return CMath::RoundToInt(CMath::Max(1.0f, hardPerSoft * static_cast<float>(requiredSoftCurrency)));
}

// Gives one entry for each screw currency that upgrades of the vehicle's rarity use, with the
// amount set by the screw's own rarity and the region.
std::vector<SCurrency> CConfigStaticRewards::GetVehicleCurrencyCompensation(EVehicleId vehicleId, ERegion region) {
    const ERarity rarity = CConfigStatic::Vehicles().RequireVehicle(vehicleId).Rarity;
    std::vector<SCurrency> compensation;
    for (const ECurrency screw : CConfigStatic::VehicleUpgrades().GetVehicleCurrencies(rarity)) {
        const int amount = CConfigStatic::Screw().GetBaseNumberOfScrewsForRewards(
            CConfigStaticScrew::GetScrewRarity(screw), region, EScrewMultiplier::VehicleCompensation);
        compensation.emplace_back(screw, amount);
    }
    return compensation;
}

ECurrency CConfigStaticRewards::GetScrewByRarity(ERarity rarity) {
    const ECurrency screw = CConfigStaticScrew::GetScrewCurrency(rarity);
    // Turns the None of the screw table into an exception, so callers need no check of their own.
    // GetRarityFromScrew does the same in the other direction.
    if (screw == ECurrency::None) {
        throw Exception(Format("There is no screw for the rarity {0}", rarity));
    }
    return screw;
}

ERarity CConfigStaticRewards::GetRarityFromScrew(ECurrency currency) {
    const ERarity rarity = CConfigStaticScrew::GetScrewRarity(currency);
    if (rarity == ERarity::None) {
        throw Exception(Format("The currency {0} is not a screw", currency));
    }
    return rarity;
}

void CConfigStaticRewards::CheckVehicleDropChancesForRegion(ERegion region) const {
    LogConfigReport("----------------------------{0}----------------------------", region);
    for (const ERewardId crate : BasicVehicleBoxes) {
        // Throws if a listed crate is not a generated vehicle reward, so the report cannot skip
        // one silently.
        ReportVehicleDropChances(RequireRow((*this)[crate].As<CRewardGeneratedVehicle>(), crate), region);
    }
    LogConfigReport("\n");
}

} // namespace tramvik
