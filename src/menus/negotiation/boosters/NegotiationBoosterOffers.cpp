#include "menus/negotiation/boosters/NegotiationBoosterOffers.h"

#include "platform/base/Lists.h"
#include "playerdata/minigames/BaseStandaloneMiniGame.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

namespace {

using Offers = ItemList<CDataDynamicOffer>;

/// Whether the offer sells that many boosters and the player has use for all of them.
bool SellsBoosters(const CDataDynamicOffer& offer, int count, const CBaseStandaloneMiniGame& game) {
    const auto& boosters = offer.StandaloneMiniGameShopBoosters;
    return CPlayerDataStoreManager::IsOnSale(offer) && CountOf(boosters) == count &&
           std::ranges::all_of(boosters, [&game](const CPlayerDataStandaloneMiniGameShopBoosterOffer& booster) {
               const auto held = game.TryGetBooster<CPlayerDataStandaloneMiniGameBoosterBase>(booster.Id());
               return booster.Id() != EStandaloneMiniGameBooster::None && !(held && held->IsActive());
           });
}

bool SellsPatience(const CDataDynamicOffer& offer) {
    return CPlayerDataStoreManager::IsOnSale(offer) && !offer.Currencies.empty() &&
           offer.Currencies.front().Id == ECurrency::DeliveryNegotiationPatience;
}

} // namespace

Offers FindNegotiationBoosterOffers(const ItemList<CDataDynamicOfferSet>& sets, const CBaseStandaloneMiniGame& game) {
    Offers singles;
    Offers both;
    Offers patience;
    std::vector<EStandaloneMiniGameBooster> offered;
    for (const auto& set : sets) {
        const auto& first = set->Offers.front();
        if (SellsBoosters(*first, 1, game)) {
            const EStandaloneMiniGameBooster booster = first->StandaloneMiniGameShopBoosters.front().Id();
            if (!Contains(offered, booster)) {
                offered.push_back(booster);
                singles.push_back(first);
            }
        }
        for (const auto& offer : set->Offers) {
            if (both.empty() && SellsBoosters(*offer, 2, game)) {
                both.push_back(offer);
            }
            if (SellsPatience(*offer)) {
                patience.push_back(offer);
            }
        }
    }
    Offers all = std::move(patience);
    all.insert(all.end(), singles.begin(), singles.end());
    all.insert(all.end(), both.begin(), both.end());
    return all;
}

} // namespace tramvik
