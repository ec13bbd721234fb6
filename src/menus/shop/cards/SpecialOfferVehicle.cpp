#include "menus/shop/cards/SpecialOfferVehicle.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

/// An event's offer goes before a premium one.
std::string OfferOfVehicle(const CPlayerDataStoreManager& store, EVehicleId vehicle) {
    std::string guid;
    constexpr auto Shop = EDynamicOfferPlacement::SpecialOffer;
    if (!store.IsSpecialOfferAvailable(EDynamicOfferType::EventVehicle, Shop, guid, vehicle)) {
        store.IsSpecialOfferAvailable(EDynamicOfferType::VehiclePremium, Shop, guid, vehicle);
    }
    return guid;
}

} // namespace

bool CShopMenuSpecialOfferVehicle::IsOffered(const ISpecialOffersShop& shop, const CConfigSpecialOffer& artwork) {
    if (OfferOfVehicle(shop.StoreManager(), artwork.vehicleId).empty()) {
        return false;
    }
    for (const SBundleLink& link : artwork.GetBundleLinks()) {
        if (!CBundleLinkExtensions::IsBundleLoaded(link)) {
            CDebug::LogError(Format("Offer {1} is not shown: its bundle {0} is not loaded", link.BundleId, artwork.Id));
            return false;
        }
    }
    return true;
}

void CShopMenuSpecialOfferVehicle::Construct(CGameModeManager& gameModes, CMenuManagerGlobal& menus) {
    gameModeManager = gameModes;
    menuManager = menus;
}

void CShopMenuSpecialOfferVehicle::Init(ISpecialOffersShop& shop) {
    guid = OfferOfVehicle(shop.StoreManager(), config->vehicleId);
    LoadArtwork();
    CShopMenuSpecialOfferForMoneyItem::Init(shop);
}

void CShopMenuSpecialOfferVehicle::LoadArtwork() {
    logo->SetSprite(config->logo.empty() ? nullptr : LoadSprite(config->logo.front()));
    vehicleVisual->SetSprite(config->vehicle.empty() ? nullptr : LoadSprite(config->vehicle.front()));
    background->SetSprite(LoadSprite(config->background));
    foreground->SetSprite(LoadSprite(config->foreground));
    foreground->SetColor(config->foreground.IsAssigned() ? Color::White : Color::Clear);
    const auto addParticles = [&](const SBundleLink& link, GameObject& holder) {
        if (const auto effect = CBundleLinkExtensions::LoadItemFromBundleManager<RectTransform>(link)) {
            GameObject& copy = effect.InstantiateObject(&holder);
            copy.SetActive(false);
            particles.emplace_back(copy);
        }
    };
    addParticles(config->bgParticles, *bgParticleHolder);
    addParticles(config->fgParticles, *fgParticleHolder);
}

bool CShopMenuSpecialOfferVehicle::ShouldBeVisible() const {
    return !OfferOfVehicle(StoreManager(), config->vehicleId).empty();
}

void CShopMenuSpecialOfferVehicle::SetPrice() {
    price->SetText(RichText::Capitals(Tr("ShopMenu.SpecialOffers.PremiumVehicle.SeeOffer")));
}

void CShopMenuSpecialOfferVehicle::Set(bool animate) {
    guid = OfferOfVehicle(StoreManager(), config->vehicleId);
    overlay->Init(guid);
    CShopMenuSpecialOfferForMoneyItem::Set(animate);
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& vehicle = vehicles.RequireVehicle(config->vehicleId);
    title->SetText(NameOf(vehicle.VehicleId));
    capacity->SetText(CValueFormatter::ToStringProgress(vehicles.GetInitialCapacity(vehicle.Rarity),
                                                        vehicles.GetMaxCapacity(vehicle)));
    boostedInfoButton->SetActive(vehicle.IsBoosted);
    rarity->SetText(RichText::Capitals(NameOf(vehicle.Rarity)));
    rarityIcon->SetRarity(vehicle.Rarity, EFlagType::Horizontal, vehicle.IsBoosted);
    ShowExtraRewards();
}

void CShopMenuSpecialOfferVehicle::ShowExtraRewards() {
    const auto offer = StoreManager().GetDynamicOffer(guid);
    const std::vector<SCurrency> currencies = offer ? StoreManager().CurrenciesOf(*offer) : std::vector<SCurrency>();
    if (currencies.size() > extraRewards.size()) {
        CDebug::LogError(Format("The offer of {0} has more extras than its card has places", config->vehicleId));
    }
    // The stats move up into their place when there are none.
    extraRewardsBg->SetActive(!currencies.empty());
    for (size_t i = 0; i < extraRewards.size(); ++i) {
        const bool isUsed = i < currencies.size();
        extraRewards[i]->Object().SetActive(isUsed);
        extraRewards[i]->SetVisible(isUsed);
        if (isUsed) {
            extraRewards[i]->Set(currencies[i].Id, currencies[i].Value, EImageSize::Xs, false);
        }
    }
}

bool CShopMenuSpecialOfferVehicle::SetVisible(bool animate, bool withDelay) {
    const bool isOffered = CShopMenuSpecialOfferForMoneyItem::SetVisible(animate, withDelay);
    PlayEffects(isOffered && IsInWindow() && IsRevealed());
    return isOffered;
}

void CShopMenuSpecialOfferVehicle::SetActive(bool state) {
    CShopMenuSpecialOfferForMoneyItem::SetActive(state);
    if (!state) {
        PlayEffects(false);
    }
}

void CShopMenuSpecialOfferVehicle::PlayEffects(bool state) {
    for (const Ref<GameObject>& effect : particles) {
        effect->SetActive(state);
    }
    const auto offerSet = StoreManager().GetDynamicOfferSet(guid);
    if (state && offerSet && offerSet->Type == EDynamicOfferType::EventVehicle) {
        lastChanceSticker->Set(facade->LiveEvents->EventEndTime());
    } else {
        lastChanceSticker->Disable();
    }
}

void CShopMenuSpecialOfferVehicle::ExpectRewards() {
    facade->QueuedRewards->SetLastSource(CParticleSourcePositions(&GetRectTransform()));
}

void CShopMenuSpecialOfferVehicle::OnEyeButton() {
    const auto offer = shop::OfferOnSale(StoreManager(), guid);
    if (!offer) {
        return;
    }
    CAnalytics::OpenPreview(EPreviewSource::SpecialOffersShop, {}, {}, config->vehicleId);
    CAnalytics::ClickthroughShopSpecialOffer(offer->AnalyticsId);
    shop::SellInShowcase(*gameModeManager, *offer, facade->Progress->HighestUnlockedRegion(),
                         Bind(this, &CShopMenuSpecialOfferVehicle::ValidatePurchaseResponseCallback));
}

void CShopMenuSpecialOfferVehicle::OpenBoostedDescription() {
    menuManager->OpenDescriptionMenu(EMenuDescriptionId::BoostedRarity);
}

} // namespace tramvik
