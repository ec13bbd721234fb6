#pragma once

#include "engine/events/Event.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "services/outside/StoreServices.h"

#include <cstdint>

namespace tramvik {

class CInAppPricer;
struct CValidatePurchaseResponse;

/// What is being bought for real money: a product of the shop's table, or a dynamic offer.
struct SRealMoneyOrder {
    static SRealMoneyOrder OfProduct(EProductId product, EInAppPrice price);
    static SRealMoneyOrder OfOffer(std::string offerGuid, EInAppPrice price, ERegion overrideRegion = ERegion::None,
                                   int rewardSeed = -1);

    EInAppPrice Price{};
    EProductId ProductId{};
    EProductId InternalProductId{};
    std::optional<std::string> OfferGuid;
    ERegion OverrideRegion{};
    int RewardSeed = -1;

    TRAMVIK_MEMBERS(Price, ProductId, InternalProductId, OfferGuid, OverrideRegion, RewardSeed)
};

/// The real-money path: the store takes the payment, then the game server grants what was bought.
///
/// A payment stays open in the store until the server has answered for it, so one whose request fails is sent again
/// after the next load. One that the server will not honour is refunded.
class CInAppPurchases {
public:
    static bool IsInitialized();
    /// The local price of a tier; nothing while the store cannot say.
    static std::optional<SStoreProduct> FindProduct(const CInAppPricer& pricer, EInAppPrice price);

    /// `onSuccess` comes after `OnPurchaseValidated`, so the answer has been applied by then. `onFailed` comes when
    /// the player backs out, or the store or the server refuses. So it does at once, with a word to the player, while
    /// another payment is under way and once what is ordered has ended.
    static void Buy(const SRealMoneyOrder& order, const CInAppPricer& pricer,
                    Action<CValidatePurchaseResponse&> onSuccess, Action<> onFailed = {});
    /// From the order until the goods arrive. Nothing else should open by itself meanwhile. A store that falls silent
    /// is given up after a while; should it have taken the money, the goods come with a new load.
    static bool IsPaying();
    /// For a button that waits for its own payment: says so to whoever taps it again.
    static void RemindOfPayment();
    /// When goods that run for a time begin to: once the server has been asked for them, which for a payment under way
    /// may be a while ago; otherwise now.
    static std::int64_t GrantTime();
    /// Tells whether the pass or the offer that an order buys has ended. The store manager knows.
    static Callback<bool(const SRealMoneyOrder&)>& HasEnded();

    /// Raised for a purchase that was granted while whoever began it still waits: apply the answer.
    static CEvent<CValidatePurchaseResponse&>& OnPurchaseValidated();
    /// Raised after they have handed the goods over: the next reward may be shown.
    static CEvent<const CValidatePurchaseResponse&>& OnGoodsHandedOver();
    /// Raised instead when they have gone. Do not apply the answer: the game loads again to fetch the goods.
    static CEvent<const CValidatePurchaseResponse&>& OnHeldUpPurchaseValidated();

    /// Once in every connection, when the game has loaded: settles a payment that was left open, and tells the player
    /// what became of one.
    static void ResumeOpenPayments();
};

} // namespace tramvik
