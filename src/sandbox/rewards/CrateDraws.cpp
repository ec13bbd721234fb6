/*
 * Draws what a crate holds and returns it as a queued reward, without adding anything to the
 * player's fleet or purse. DrawCrate picks the draw by the type of the crate's row: screws,
 * special items or a vehicle. The vehicle draw starts from what the wheel shows, narrows that list
 * with one Prefer after another and picks from the rest. It also moves two counters kept for the
 * player, the crate's pity record and the crates opened in the region, so each call counts as a
 * crate opened.
 */
#include "sandbox/rewards/CrateDraws.h"

#include "config/game/ConfigStaticGame.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/math/Math.h"
#include "sandbox/events/LiveEvents.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

/// Every so many draws of a crate, one is legendary.
constexpr CPityGachaRecordDto PityLimits[] = {
    {ERewardId::VehicleBox, 50},
    {ERewardId::AdvancedVehicleBox, 25},
    {ERewardId::PremiumVehicleBox, 10},
};

void StartPityCounters(CTurn& turn) {
    for (const CPityGachaRecordDto& limit : PityLimits) {
        // Only missing records are added, so a returning player keeps a running count. The limit
        // row doubles as the starting record, with the full number of draws remaining.
        if (!FindBy(turn.state.PityGacha.Records, &CPityGachaRecordDto::Reward, limit.Reward)) {
            turn.state.PityGacha.Records.push_back(limit);
        }
    }
}

const FeatureRegistration pityCounters({.name = "pity counters", .onConnect = StartPityCounters});

ERarity DrawRarity(const CRewardGenerated& crate) {
    return DrawWeighted(crate.sortedRarities, &SGeneratedRarity::dropChance).rarity;
}

/// Keeps the candidates that pass, unless none does.
void Prefer(std::vector<EVehicleId>& candidates, auto passes) {
    // Wishes that cannot be met are dropped, so a list with candidates never becomes empty.
    if (std::ranges::any_of(candidates, passes)) {
        std::erase_if(candidates, std::not_fn(passes));
    }
}

const CConfigStaticVehicleItem& ModelOf(EVehicleId id) {
    return CConfigStatic::Vehicles().RequireVehicle(id);
}

std::vector<EVehicleId> VehiclesOnWheel(const CTurn& turn, const CRewardGeneratedVehicle& crate, ERegion region) {
    // An event crate brings its own list, and neither region nor rarity narrows it here.
    if (crate.EventId != ELiveEvent::None) {
        return EventVehicles(turn, crate.EventId);
    }
    std::vector<EVehicleId> vehicles = CConfigStatic::Vehicles().GetVehicles(region, false);
    Prefer(vehicles, [&](EVehicleId id) {
        return FindBy(crate.sortedRarities, &SGeneratedRarity::rarity, ModelOf(id).Rarity) != nullptr;
    });
    return vehicles;
}

// The order of the Prefer steps is their rank, since each one sees only what the earlier ones
// left. If pity leaves only legendary vehicles and none of them has the type that the rule wants,
// the type gives way.
EVehicleId DrawVehicle(CTurn& turn, const CRewardGeneratedVehicle& crate, ERegion region, auto isOwned) {
    std::vector<EVehicleId> candidates = VehiclesOnWheel(turn, crate, region);
    auto* pity = FindBy(turn.state.PityGacha.Records, &CPityGachaRecordDto::Reward, crate.rewardId);
    ERarity rarity = DrawRarity(crate);
    // The drawn rarity is left alone. Once only legendary vehicles remain, the rarity step further
    // down finds no match for, say, a common draw and changes nothing.
    if (pity && pity->RemainingSpinsToGuaranteedLegendary <= 1) {
        Prefer(candidates, [](EVehicleId id) { return ModelOf(id).Rarity == ERarity::Legendary; });
    }

    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    const auto* first = rewards.PredefinedTypesToDropFromFirstCratesInRegion.Find(region);
    if (first && rewards.BasicVehicleBoxes.Contains(crate.rewardId)) {
        // Counts this crate and yields the number before it. Crates outside BasicVehicleBoxes, and
        // regions without a list, leave the count alone.
        const int opened = turn.player.rewards.vehicleCratesOpened[region]++;
        // The tutorial's crate comes before the list.
        const int beforeList = region == ERegion::Region1 ? 1 : 0;
        if (opened < beforeList) {
            Prefer(candidates, [](EVehicleId id) { return id == CConfigStaticGame::FirstCrateReward; });
        } else if (opened - beforeList < CountOf(first->TransportTypes)) {
            // In Region1 the second crate, with opened at 1, takes entry 0; in other regions the
            // first crate does. Past the end of the list the draw follows no rule.
            const STypeToDrop& rule = first->TransportTypes[opened - beforeList];
            Prefer(candidates, [&](EVehicleId id) { return !Contains(first->BannedVehicles, id); });
            Prefer(candidates, [&](EVehicleId id) { return HasAnyFlag(rule.TransportType, ModelOf(id).Type); });
            // Owned includes the vehicles won earlier in the same opening, so two such crates
            // avoid a repeat where they can.
            Prefer(candidates, [&](EVehicleId id) { return !rule.OnlyUniqueVehicles || !isOwned(id); });
            rarity = rule.OverrideRarity == ERarity::None ? rarity : rule.OverrideRarity;
        }
    }
    // Rarity comes last and is thus the first wish to give way.
    Prefer(candidates, [&](EVehicleId id) { return ModelOf(id).Rarity == rarity; });

    const EVehicleId won = DrawOne(candidates);
    if (pity) {
        const auto* limit = FindBy(PityLimits, &CPityGachaRecordDto::Reward, crate.rewardId);
        const bool starts = limit && ModelOf(won).Rarity == ERarity::Legendary;
        int& remaining = pity->RemainingSpinsToGuaranteedLegendary;
        // Any legendary restarts the count, a lucky one too. A VehicleBox starts at 50, stands at
        // 1 after 49 draws without one, and the 50th prefers legendary. The count stops at 1, so
        // if the wheel had none to give, the next draw tries again.
        remaining = starts ? limit->RemainingSpinsToGuaranteedLegendary : std::max(1, remaining - 1);
    }
    return won;
}

void DrawScrews(CPlayerQueuedRewardDto& contents, const CRewardGeneratedScrew& crate) {
    const CConfigStaticScrew& table = CConfigStatic::Screw();
    const bool big = crate.rewardId == ERewardId::AdvancedScrewBox;
    const auto wheel = big ? table.GetAdvancedScrewBoxItems() : table.GetScrewBoxItems();
    const ERarity rarity = DrawRarity(crate);
    // The rarity is already drawn, so it serves as a weight of 1 or 0: slots of that rarity are
    // equally likely, and the others drop out.
    const CScrewPattern slot = DrawWeighted(wheel, [&](const CScrewPattern& each) { return each.Rarity == rarity; });
    const int base = table.GetBaseNumberOfScrewsForRewards(
        slot.Rarity, contents.Region, big ? EScrewMultiplier::ShopBigScrewsBox : EScrewMultiplier::ShopScrewsBox);
    contents.ScrewSize = slot.Size;
    // Rounds down: a base of 25 and a multiplier of 1.5 give 37 screws.
    contents.CurrencyRewards = {
        {CConfigStaticScrew::GetScrewCurrency(slot.Rarity),
         CMath::FloorToInt(table.GetScrewSizeToMultiplier(slot.Size) * static_cast<float>(base))}};
}

void DrawSpecialItems(CPlayerQueuedRewardDto& contents, const CRewardGeneratedSpecialItem& crate) {
    // Two draws in a row: first the rarity by the crate's chances, then a set of that rarity by
    // its own DropChance.
    const CSpecialItem& set =
        *DrawWeighted(CConfigStatic::SpecialItem().GetSpecialItem(DrawRarity(crate)), &CSpecialItem::DropChance);
    contents.SpecialItems.push_back(ToRecord(set));
}

} // namespace

CPlayerSpecialItemRewardDto ToRecord(const CSpecialItem& set) {
    CPlayerSpecialItemRewardDto record{.Size = set.Size};
    for (const CSpecialItemMaterial& material : set.Materials) {
        record.Materials.push_back({material.MaterialId, material.Count});
    }
    return record;
}

CPlayerQueuedRewardDto DrawCrate(CTurn& turn, ERewardId crate, ERegion region,
                                 std::span<const CVehicleRewardDto> alreadyWon) {
    CPlayerQueuedRewardDto contents{.Region = region, .RewardVisual = ERewardVisualId::Crate, .SourceReward = crate};
    const CRewardDataBase& row = CConfigStatic::Rewards()[crate];
    if (const auto* screws = row.As<CRewardGeneratedScrew>()) {
        DrawScrews(contents, *screws);
    } else if (const auto* items = row.As<CRewardGeneratedSpecialItem>()) {
        DrawSpecialItems(contents, *items);
    } else if (const auto* vehicles = row.As<CRewardGeneratedVehicle>()) {
        const auto isOwned = [&](EVehicleId id) {
            return FindVehicle(turn, id) || FindBy(alreadyWon, &CVehicleRewardDto::Vehicle, id);
        };
        const EVehicleId won = DrawVehicle(turn, *vehicles, region, isOwned);
        contents.Vehicle = CVehicleRewardDto{won};
        // The vehicle stays in the contents beside its compensation, so a reader must look at both
        // to tell a repeat from a new vehicle.
        if (isOwned(won)) {
            contents.CurrencyCompensation = CompensationFor(turn, won, region);
        }
    }
    return contents;
}

std::vector<SCurrency> CompensationFor(const CTurn& turn, EVehicleId vehicle, ERegion region) {
    std::vector<SCurrency> screws = CConfigStaticRewards::GetVehicleCurrencyCompensation(vehicle, region);
    const float bonus = WeekendBonus<float>(turn, EWeekendEventBonus::MoreScrewsFromVehicles).value_or(0);
    for (SCurrency& screw : screws) {
        // The bonus is rounded down for each currency by itself: 50 screws with a bonus of 0.25
        // become 62. Without a weekend bonus the factor is 0 and the amount stays.
        screw.Value += CMath::FloorToInt(static_cast<float>(screw.Value) * bonus);
    }
    return screws;
}

} // namespace tramvik::sandbox
