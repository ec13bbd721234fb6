#pragma once

#include "config/store/Product.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/OfferTag.h"
#include "protocol/ids/VehicleId.h"

#include <array>
#include <memory>
#include <string_view>

namespace tramvik {

/// Everything that the shop sells, and the levels at which its sections open.
class CConfigStaticStoreSortiment {
public:
    static constexpr int MultiCrateCratesCount = 10;
    static constexpr int SCREWS_UNLOCK_LEVEL = 5;
    static constexpr int DAILY_DEALS_UNLOCK_LEVEL = 5;
    static constexpr int SPECIAL_OFFERS_UNLOCK_LEVEL = 6;
    static constexpr int TEMPORARY_DISPATCHERS_UNLOCK_LEVEL = 6;
    static constexpr int ADVANCED_VEHICLE_BOX_UNLOCK_LEVEL = 8;
    static constexpr int PREMIUM_VEHICLE_BOX_UNLOCK_LEVEL = 8;
    static constexpr int SKIP_ITS_UNLOCK_LEVEL = 20;
    static constexpr int AdvancedScrewBoxPriceHc = 50;
    /// In seconds: how long after an offer's end the server still grants what was begun in time.
    static constexpr int OfferGrace = 600;
    /// The promotion target that opens the offerwall.
    static constexpr std::string_view OfferWallName = "OfferWallShopOffer";

    static constexpr std::array EventOfferPurchaseTags{EOfferTag::EventCratePack};
    static constexpr std::array currencyProducts{
        EProductId::MicroGoldPack,   EProductId::TinyGoldPack,     EProductId::SmallGoldPack,
        EProductId::NormalGoldPack,  EProductId::BigGoldPack,      EProductId::MonsterGoldPack,
        EProductId::SmallSilverPack, EProductId::NormalSilverPack, EProductId::BigSilverPack,
    };
    static constexpr std::array skipItsProducts{
        EProductId::SmallSkipItTokensPack,
        EProductId::NormalSkipItTokensPack,
        EProductId::BigSkipItTokensPack,
        EProductId::MonsterSkipItTokensPack,
    };

    CConfigStaticStoreSortiment();

    /// Logs an id without a row.
    const CProductBase* GetProduct(EProductId id) const;
    /// The products whose first reward grants the dispatcher, in table order.
    std::vector<const CProductBase*> DispatcherToProduct(EDispatcher dispatcher) const;
    /// Whether the product can be bought MultiCrateCratesCount at a time.
    static bool IsMultiVehicleProduct(EProductId id);
    /// 0 for a product that is not priced in hard currency.
    int GetProductHardCurrencyPrice(EProductId id) const;
    /// What the reward is worth in the shop; 0 hard currency when nothing sells it.
    SCurrency GetPriceOfProductWithReward(ERewardId rewardId) const;
    static bool IsLiveEventReward(ERewardId rewardId);
    /// `None` for a product that holds no vehicle. An offer that only the server describes is named after its vehicle.
    EVehicleId GetVehicleOfProduct(EProductId id) const;
    /// Whether some product sells it. The shop has artwork for those only.
    bool IsVehicleSold(EVehicleId id) const;

    /// The small gift for looking at a special offer. The server draws the same one.
    static SCurrency GetSpecialOfferViewReward(int claimedOffersCount, int playerSeenLevel);
    /// Seconds until the reminder to open a vehicle crate; -1 for no reminder.
    static int GetVehicleBoxNotificationDelay(int ownedVehicles, int playerLevel);

    OrderedMap<EProductId, std::shared_ptr<const CProductBase>> Products;

private:
    void AddInternalProducts();
    void AddStoreProducts();
    const CProductInternalStore* GetInternalProduct(EProductId id) const;
};

} // namespace tramvik
