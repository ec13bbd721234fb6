#pragma once

#include "platform/base/OrderedSet.h"
#include "playerdata/model/Data.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "protocol/shop/PlayerDataShopSortimentDto.h"

namespace tramvik {

/// The player's place in a row of daily rewards for a returning or lucky player.
class CDataSpecialOfferPack final : public IPlayerData {
public:
    explicit CDataSpecialOfferPack(const CSpecialRewardPackDto& dto);

    ESpecialRewardPack Id;
    /// -1 before the first day's claim.
    CDataInt ClaimedIndex;
    std::int64_t LastClaimTime;
    /// 0 while it is not offered.
    std::int64_t LastGenerationTime;
    std::int64_t TimeOfInactivityBeforePackGeneration;
    int SortingOrder;

    TRAMVIK_PLAYER_DATA(ClaimedIndex)
};

/// The part of the shop that the server decides for each player.
class CPlayerDataStoreSortiment final : public IPlayerData {
public:
    /// The box that opens for free, once more for an ad, and then after a cooldown.
    struct CFreeScrewBox final : IPlayerData {
        CDataEnum<EScrewBoxState> State;
        CDataLong NextAvailableTime;

        TRAMVIK_PLAYER_DATA(State, NextAvailableTime)
    };

    CPlayerDataStoreSortiment(const CPlayerDataShopSortimentDto& sortiment, const CPlayerDataDynamicOffersDto& offers);

    void ReplaceSeenOffers(const std::vector<std::string>& seenOffers) { SeenSpecialOffers.Collection = seenOffers; }
    void ReplaceFollowedVehicles(const std::vector<EVehicleId>& followedVehicles);
    /// Drops the sets that are empty or invalid, and leaves gaps in the sorting order for them.
    void ReplaceDynamicOffers(const CPlayerDataDynamicOffersDto& dynamicOffers);

    CFreeScrewBox ScrewBox;
    CDataCollectionCounted<std::vector<std::string>> SeenSpecialOffers;
    CDataCollectionCounted<ItemList<CDataSpecialOfferPack>> SpecialOfferPacks;
    CDataCollectionCounted<ItemList<CDataDynamicOfferSet>> DynamicOffers;
    OrderedSet<EVehicleId> FollowedVehicles;

    // The server reports no counts of offers after the connection, so those lists are not compared.
    TRAMVIK_PLAYER_DATA(ScrewBox, SpecialOfferPacks)
};

} // namespace tramvik
