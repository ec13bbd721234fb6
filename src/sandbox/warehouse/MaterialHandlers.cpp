/*
 * Serves the warehouse requests: buying materials for hard currency or for an advert, destroying
 * them and raising the warehouse level. A purchase finds the material in the config, takes the
 * payment and then gives the goods, and the two kinds of advert purchase share
 * PayForMaterialWithAd. Special items differ from plain materials in the advert they accept, the
 * remote price variant and the source booked for the spending. Each handler reports the turn's
 * changes at its end.
 */
#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "protocol/materials/MaterialHits.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

/// Far above any need, and low enough that its price cannot overflow.
constexpr int LargestPurchase = 100'000;

const CConfigStaticMaterialItem& RequireMaterial(EMaterialId id) {
    // The config list holds pointers, hence the dereference; an id that is not in it is refused.
    return *RequireBy(CConfigStatic::Materials().GetAllMaterialsByRegion(), &CConfigStaticMaterialItem::MaterialId, id,
                      "material");
}

// The client names the advert, and it must be the one that belongs to the material: BuyMaterial
// for a plain one, or the advert set for that kind of special item. Otherwise an allowance of one
// kind could pay for goods of another.
void PayForMaterialWithAd(CTurn& turn, const CConfigStaticMaterialItem& material, EAdType ad) {
    const bool special = material.SpecialItemType != ESpecialItemType::None;
    Require(ad == (special ? CConfigStaticAds::GetAdForSpecialItem(material.SpecialItemType) : EAdType::BuyMaterial),
            "advert {0} does not pay for {1}", ad, material.MaterialId);
    PayWithAd(turn, ad);
}

void BuyMaterials(CTurn& turn, const CHitBuyMaterialRequest& request, CHitBuyMaterialResponse& response) {
    for (const CHitBuyMaterialRecord& record : request.Records) {
        const CConfigStaticMaterialItem& material = RequireMaterial(record.Material);
        const bool special = material.SpecialItemType != ESpecialItemType::None;
        // Limits each record by itself, before its price is worked out.
        Require(record.BuyAmount > 0 && record.BuyAmount <= LargestPurchase, "{0} is no amount", record.BuyAmount);
        if (record.AdType != EAdType::None) {
            // One advert is worth one piece, whatever the material; larger amounts have to go
            // through separate records.
            Require(record.BuyAmount == 1, "an advert pays for one, not {0}", record.BuyAmount);
            PayForMaterialWithAd(turn, material, record.AdType);
        } else {
            // The remote value picks the price variant, under a key of its own for special items.
            const int variant = turn.RemoteValue(special ? ERemoteConfigKey::BuySpecialMaterialItemAb
                                                         : ERemoteConfigKey::BuyMaterialItemAb);
            turn.SpendHard(CConfigStatic::Materials().MissingMaterialPrice(record.Material, record.BuyAmount, variant,
                                                                           record.IsDirectPurchase),
                           special ? ESpendCurrencySource::BuySpecialItem : ESpendCurrencySource::BuyMaterial);
        }
        turn.Give({record.Material, record.BuyAmount}, ESpendMaterialSource::BuyMaterial);
    }
    response.Currencies = turn.Changes();
    // This and the next line read Currencies, so the turn's changes have to be stored there first.
    response.ModifiedMaterials = response.Currencies->Materials->Collection;
    response.RemainingAdsComplement = response.Currencies->AdsComplement;
}

void BuySpecialItemForAd(CTurn& turn, const CHitBuySpecialItemForAdRequest& request,
                         CHitBuySpecialItemForAdResponse& response) {
    const CConfigStaticMaterialItem& item = RequireMaterial(request.MaterialId);
    // Plain materials are turned away here, although PayForMaterialWithAd would accept them with
    // the BuyMaterial advert.
    Require(item.SpecialItemType != ESpecialItemType::None, "{0} is no special item", item.MaterialId);
    PayForMaterialWithAd(turn, item, request.AdType);
    // The source is derived from the advert, unlike in BuyMaterials, which books the same source
    // for each purchase.
    turn.Give({item.MaterialId, 1}, CConfigStaticMaterials::GetMaterialSpendSource(request.AdType));
    response.ModifiedData = turn.Changes();
}

void DestroyMaterials(CTurn& turn, const CHitDestroyMaterialRequest& request, CHitDestroyMaterialResponse& response) {
    for (const CDestroyMaterialRecord& record : request.Records) {
        // The lookup refuses an unknown material before anything is spent.
        turn.Spend({RequireMaterial(record.Material).MaterialId, record.Amount}, ESpendMaterialSource::None);
        // The story task advances by the number of pieces, not by one for each record.
        AdvanceStory(turn, EStoryProgressionRequirement::RemoveMaterial, record.Amount);
    }
    response.ModifiedDataDto = turn.Changes();
    response.ModifiedMaterials = response.ModifiedDataDto->Materials->Collection;
}

// Takes the levels one at a time, and each has its own population, price and materials. From level
// 3, a count of 2 pays for rows 4 and 5 and answers with 5.
void UpgradeWarehouse(CTurn& turn, const CHitWarehouseUpgradeRequest& request, CHitWarehouseUpgradeResponse& response) {
    Require(request.UpgradeCounts > 0, "{0} is no number of upgrades", request.UpgradeCounts);
    // A reference into the profile, so raising it in the loop changes the player's level itself.
    int& level = turn.state.Profile.WarehouseLevel;
    for (int i = 0; i < request.UpgradeCounts; ++i) {
        // Raised before the lookup, since the row of the new level holds the cost of reaching it.
        // Past the top there is no row, and the null is refused on the next line before it is
        // read.
        const CConfigStaticWarehouseLevelInfo* next = CConfigStatic::Profile().GetWarehouseLevelInfo(++level);
        Require(next != nullptr, "the warehouse is at its top level");
        // Inhabitants are required but not used up, so the same population can satisfy several
        // levels in a row.
        Require(Population(turn.state.City) >= next->PopulationNeeded, "it takes {0} inhabitants",
                next->PopulationNeeded);
        turn.Spend({ECurrency::SoftCurrency, next->Price}, ESpendCurrencySource::WarehouseUpgrade);
        for (const SMaterial& material : next->MaterialsNeeded) {
            turn.Spend(material, ESpendMaterialSource::UpgradeWarehouse);
        }
        turn.Count(EChallengeId::UpgradeWarehouse);
    }
    // Runs once after the loop, when the final level is in the state.
    ReviewStoryTasks(turn);
    response.NewLevel = level;
    response.Currencies = turn.Changes();
}

void ServeMaterials(CRouter& router) {
    router.On(BuyMaterials);
    router.On(BuySpecialItemForAd);
    router.On(DestroyMaterials);
    router.On(UpgradeWarehouse);
}

const FeatureRegistration materialHandlers({.name = "materials", .serve = ServeMaterials});

} // namespace

} // namespace tramvik::sandbox
