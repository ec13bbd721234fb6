/*
 * Answers questions about the shop's product table: what a product costs, what a reward is worth,
 * and which products grant a dispatcher or a vehicle. Products lead to reward ids, which are
 * looked up in the reward table at the time of the query, and fixed bundles are the kind whose
 * contents are read. The gift for viewing an offer and the crate reminder use no product and
 * depend on their arguments alone.
 */
#include "config/store/ConfigStaticStoreSortiment.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "engine/math/Math.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

struct CSpecialOfferViewReward {
    SCurrency RewardValue;
    float Priority;
    int MinLevel;
};

// clang-format off
// The draw walks the rows in this order, which is the server's.
constexpr CSpecialOfferViewReward specialOfferViewRewards[] = {
    // reward, weight, from level
    {{ECurrency::HardCurrency, 2},    0.1f, 0},
    {{ECurrency::SoftCurrency, 20},   0.2f, 0},
    {{ECurrency::SoftKey, 10},        0.2f, 0},
    {{ECurrency::TransportToken, 25}, 0.5f, 8},
};
// clang-format on

} // namespace

const CProductBase* CConfigStaticStoreSortiment::GetProduct(EProductId id) const {
    if (const auto* product = Products.Find(id)) {
        return product->get();
    }
    LogConfigError("The store has no product {0}", id);
    return nullptr;
}

const CProductInternalStore* CConfigStaticStoreSortiment::GetInternalProduct(EProductId id) const {
    const CProductBase* product = GetProduct(id);
    return product ? product->As<CProductInternalStore>() : nullptr;
}

std::vector<const CProductBase*> CConfigStaticStoreSortiment::DispatcherToProduct(EDispatcher dispatcher) const {
    std::vector<const CProductBase*> granting;
    for (const auto& [id, product] : Products) {
        // A product with no rewards, a reward that Find does not know and a generated crate all
        // end up as a null bundle and are skipped.
        const auto* first =
            product->rewards.empty() ? nullptr : CConfigStatic::Rewards().Find(product->rewards.front());
        const auto* bundle = first ? first->As<CRewardConstant>() : nullptr;
        if (bundle && std::ranges::count(bundle->dispatchers, dispatcher, &CDispatcherReward::dispatcherId) > 0) {
            granting.push_back(product.get());
        }
    }
    return granting;
}

bool CConfigStaticStoreSortiment::IsMultiVehicleProduct(EProductId id) {
    using enum EProductId;
    constexpr EProductId multiVehicleProducts[] = {
        VehicleBoxHard,         VehicleBoxKeys,     PremiumVehicleBox,  AdvancedVehicleBoxHard,
        AdvancedVehicleBoxKeys, SpecialItemBoxHard, SpecialItemBoxKeys, AdvancedScrewBox,
    };
    return Contains(multiVehicleProducts, id);
}

int CConfigStaticStoreSortiment::GetProductHardCurrencyPrice(EProductId id) const {
    const CProductInternalStore* product = GetInternalProduct(id);
    // VehicleBoxHard gives 40; VehicleBoxKeys gives 0, because its 100 is in soft keys.
    return product && product->price.Id == ECurrency::HardCurrency ? product->price.Value : 0;
}

SCurrency CConfigStaticStoreSortiment::GetPriceOfProductWithReward(ERewardId rewardId) const {
    // No internal product sells these two boxes, so they take the worth of PremiumVehicleBox, 150
    // hard currency.
    if (rewardId == ERewardId::EpicVehicleBox || rewardId == ERewardId::LegendaryVehicleBox) {
        rewardId = ERewardId::PremiumVehicleBox;
    }
    // Half of the AdvancedScrewBox price of 50 makes a screw box worth 25; the integer division
    // drops an odd remainder.
    if (rewardId == ERewardId::ScrewBox) {
        const SCurrency bigBox = GetInternalProduct(EProductId::AdvancedScrewBox)->price;
        return {bigBox.Id, bigBox.Value / 2};
    }
    // Table order decides: SpecialItemBox is worth 100 hard keys, because its key row stands
    // before the one for 200 hard currency.
    for (const auto& [id, row] : Products) {
        const auto* product = row->As<CProductInternalStore>();
        if (product && product->price.Value > 0 && product->ContainsReward(rewardId)) {
            return product->price;
        }
    }
    return {ECurrency::HardCurrency, 0};
}

bool CConfigStaticStoreSortiment::IsLiveEventReward(ERewardId rewardId) {
    return CConfigStatic::LiveEvents().IsEventReward(rewardId);
}

EVehicleId CConfigStaticStoreSortiment::GetVehicleOfProduct(EProductId id) const {
    constexpr std::string_view OfferPrefix = "SpecialOffer_";
    // IsVehicleSold asks about product ids with no regard to whether they have a row, so a missing
    // one is normal here and is not logged as GetProduct would.
    const auto product = Products.GetOr(id);
    if (!product) {
        const std::string name = EnumName(id);
        const auto named =
            name.starts_with(OfferPrefix) ? ParseEnum<EVehicleId>(name.substr(OfferPrefix.size())) : std::nullopt;
        return named.value_or(EVehicleId::None);
    }
    for (const ERewardId rewardId : product->rewards) {
        const CRewardDataBase* reward = CConfigStatic::Rewards().Find(rewardId);
        const auto* bundle = reward ? reward->As<CRewardConstant>() : nullptr;
        if (bundle && bundle->HasVehicleReward()) {
            return bundle->vehicles.front().vehicleId;
        }
    }
    return EVehicleId::None;
}

bool CConfigStaticStoreSortiment::IsVehicleSold(EVehicleId id) const {
    return std::ranges::any_of(EnumValues<EProductId>(),
                               [&](EProductId product) { return GetVehicleOfProduct(product) == id; });
}

SCurrency CConfigStaticStoreSortiment::GetSpecialOfferViewReward(int claimedOffersCount, int playerSeenLevel) {
    float totalPriority = 0.0f;
    for (const CSpecialOfferViewReward& row : specialOfferViewRewards) {
        totalPriority += row.MinLevel <= playerSeenLevel ? row.Priority : 0.0f;
    }
    // The count is the seed, so equal counts with the same eligible rows give the same gift. Below
    // level 8 the weights sum to 0.5 and the bound is 50; from level 8 it is 100.
    const int draw = Random(claimedOffersCount).Next(0, CMath::FloorToInt(totalPriority * 100.0f));

    float reached = 0.0f;
    for (const CSpecialOfferViewReward& row : specialOfferViewRewards) {
        if (row.MinLevel > playerSeenLevel) {
            continue;
        }
        reached += row.Priority;
        // A draw of 25 is 0.25: the first row reaches 0.1 and the second 0.3, so the gift is 20
        // soft currency.
        if (static_cast<float>(draw) / 100.0f <= reached) {
            return row.RewardValue;
        }
    }
    LogConfigError("The special offers' priorities do not add up to 100 %; using the first offer");
    return specialOfferViewRewards[0].RewardValue;
}

int CConfigStaticStoreSortiment::GetVehicleBoxNotificationDelay(int ownedVehicles, int playerLevel) {
    if (playerLevel < 4 || ownedVehicles >= 11) {
        return -1;
    }
    // Four minutes for up to 6 vehicles, four hours for 7 or 8, a day for 9 or 10.
    if (ownedVehicles < 7) {
        return 240;
    }
    return ownedVehicles < 9 ? 14'400 : 86'400;
}

} // namespace tramvik
