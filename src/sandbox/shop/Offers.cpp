#include "sandbox/shop/Offers.h"

#include <algorithm>
#include <array>
#include <limits>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/events/LiveEvents.h"
#include "sandbox/minigames/Negotiation.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/shop/OfferCatalogue.h"
#include "sandbox/shop/OfferPicture.h"
#include "sandbox/shop/RealMoney.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

using DynamicOffer = CPlayerDataDynamicOfferDto;
using DynamicSet = CPlayerDataDynamicOffersSetDto;

std::vector<DynamicSet>& SetsOf(const CTurn& turn) {
    return turn.state.DynamicOffers.OffersSets;
}

const std::string& NameOfSet(const DynamicSet& set) {
    return set.Offers.front().AnalyticsId;
}

DynamicSet* FindSetWith(const CTurn& turn, const std::string& guid) {
    const auto set = std::ranges::find_if(
        SetsOf(turn), [&](const DynamicSet& each) { return FindBy(each.Offers, &DynamicOffer::OfferGuid, guid); });
    return set == SetsOf(turn).end() ? nullptr : &*set;
}

/// The shop shows one region's pack at a time.
bool AreOfOneKind(const DynamicSet& a, const DynamicSet& b) {
    constexpr auto FirstPack = EDynamicOfferType::RegionPack1;
    return NameOfSet(a) == NameOfSet(b) || (a.OfferType >= FirstPack && b.OfferType >= FirstPack);
}

/// False when the player holds one of its kind, or has just bought that out.
bool TryOffer(CTurn& turn, const DynamicSet& set) {
    const auto& barred = turn.player.events.offersBarredUntil;
    const auto bar = barred.find(NameOfSet(set));
    if ((bar != barred.end() && LatestTime(turn) < bar->second) ||
        std::ranges::any_of(SetsOf(turn), [&](const DynamicSet& held) { return AreOfOneKind(held, set); })) {
        return false;
    }
    SetsOf(turn).push_back(set);
    return true;
}

/// The web host may have moved since the offers were made.
void RefreshPictures(CTurn& turn) {
    for (DynamicSet& set : SetsOf(turn)) {
        for (DynamicOffer& offer : set.Offers) {
            if (!offer.CustomImageUrl.empty()) {
                offer.CustomImageUrl = OfferPictureUrl(turn);
            }
        }
    }
}

/// The client's tray has room for few icons. What does not fit stays in the shop, if it is there; what pops up only
/// today goes first. Only the first opens by itself, once a day.
void LimitPopUps(CTurn& turn) {
    constexpr auto PopUp = EDynamicOfferPlacement::PopupOffer;
    constexpr size_t Room = 3;
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    constexpr std::int64_t Never = 36'500 * Day;
    std::vector<DynamicSet*> popUps;
    for (DynamicSet& set : SetsOf(turn)) {
        if ((set.Placement & PopUp) != EDynamicOfferPlacement::None) {
            popUps.push_back(&set);
        }
    }
    std::ranges::stable_partition(popUps,
                                  [](const DynamicSet* set) { return set->TrayIcon == EDynamicOfferTrayIcon::Normal; });
    for (size_t i = 0; i < popUps.size(); ++i) {
        popUps[i]->Offers.front().PopUpInterval = i == 0 ? Day : Never;
    }
    for (size_t i = Room; i < popUps.size(); ++i) {
        popUps[i]->Placement = popUps[i]->Placement & ~PopUp;
        popUps[i]->TrayIcon = EDynamicOfferTrayIcon::None;
    }
    std::erase_if(SetsOf(turn), [](const DynamicSet& set) { return set.Placement == EDynamicOfferPlacement::None; });
}

/// Crates hold them too.
bool SellsOwnedVehicle(const CTurn& turn, const DynamicSet& set) {
    using enum EDynamicOfferType;
    return Contains(std::array{VehicleOne, VehiclePremium, EventVehicle}, set.OfferType) &&
           std::ranges::any_of(set.Offers.front().Vehicles, [&](EVehicleId id) { return FindVehicle(turn, id); });
}

/// When what an offer holds is of no more use. Otherwise a payment counts however long the store's dialog was open.
std::int64_t EndOfUse(const CTurn& turn, const DynamicSet& set) {
    const EDynamicOfferType type = set.OfferType;
    if (IsForBoughtPass(turn, type) || SellsOwnedVehicle(turn, set) ||
        (type == EDynamicOfferType::LiveEventMiniGamePack && IsMiniGameComplete(turn))) {
        return 0;
    }
    if (IsForLiveEvent(type)) {
        return turn.state.LiveEvents.EventEndTime;
    }
    return type == EDynamicOfferType::StandaloneMiniGamePack ? turn.state.StandaloneMiniGames.EndTime
                                                             : std::numeric_limits<std::int64_t>::max();
}

void OfferDuringPlay(CTurn& turn, std::span<const DynamicSet> sets) {
    for (const DynamicSet& set : sets) {
        if (TryOffer(turn, set)) {
            turn.update.NewDynamicOffers.push_back(set);
        }
    }
}

void OfferWhatHasOpened(CTurn& turn) {
    OfferDuringPlay(turn, ComposeOffers(turn, false));
}

void OfferCrate(CTurn& turn, const CHitGetQuickOfferRequest& request, CHitGetQuickOfferResponse& response) {
    OfferDuringPlay(turn, std::array{ComposeQuickOffer(turn, request.Trigger)});
    response.ModifiedData = turn.Changes();
}

/// Nothing for a contract that has gone while the request was on its way.
void OfferVehicle(CTurn& turn, const CHitGetContractQuickOfferRequest& request,
                  CHitGetContractQuickOfferResponse& response) {
    if (const auto* contract = FindBy(turn.state.Contracts.Contracts, &CContractItemDto::Id, request.ContractId)) {
        OfferDuringPlay(turn, ComposeOffersFor(turn, *contract));
    }
    response.ModifiedData = turn.Changes();
}

void RevealOffers(CTurn& turn, const CHitSpecialOfferSeenRequest& request, CHitSpecialOfferSeenResponse& response) {
    auto& revealed = turn.state.StoreSortiment.SpecialOffers.Ensure().ClearedOffers;
    int& count = turn.state.Progress.AllClearedSpecialOffers;
    for (const auto& [guid] : request.Records) {
        Require(FindSetWith(turn, guid) && !Contains(revealed, guid), "no hidden offer {0}", guid);
        revealed.push_back(guid);
        turn.Give(CConfigStaticStoreSortiment::GetSpecialOfferViewReward(count++, turn.SeenLevel()),
                  ESpendCurrencySource::RevealOffer);
        turn.Count(EChallengeId::ClearHiddenOffer);
    }
    response.AllClearedSpecialOffers = count;
    response.ClearedOffers = revealed;
    response.ModifiedDataDto = turn.Changes();
}

/// The product decides how the client presents a crate.
EProductId ProductOf(EDynamicOfferType type) {
    switch (type) {
    case EDynamicOfferType::TreasureJourney:
        return EProductId::TreasureJourney;
    case EDynamicOfferType::ChainDeal:
        return EProductId::ChainDeal;
    case EDynamicOfferType::InfinityOffer:
        return EProductId::InfinityOffer;
    default:
        return EProductId::PopupOffers;
    }
}

void PayForOffer(CTurn& turn, const DynamicOffer& offer, const CValidatePurchaseRequest& request,
                 CValidatePurchaseResponse& response) {
    switch (offer.Price.Payment()) {
    case EOfferPayment::RealMoney:
        return BookPayment(turn, request, offer.Price.PriceId, ProductOf(offer.OfferType),
                           ESpendCurrencySource::PopupOffers, response);
    case EOfferPayment::InGameCurrency:
        return turn.Spend(offer.Price.InGameCurrencyPrice, ESpendCurrencySource::PopupOffers);
    case EOfferPayment::Advert:
        return SpendSkipItIfHeld(turn);
    case EOfferPayment::Free:
        return;
    }
}

/// The amounts that the client's card of that type adds.
SCurrency AmountOf(const CTurn& turn, SCurrency currency, EDynamicOfferType type) {
    switch (type) {
    case EDynamicOfferType::SmartGuy:
        return currency;
    case EDynamicOfferType::OnePlusOne:
    case EDynamicOfferType::PickOneOffer:
        return CConfigStatic::Regions().GetModifiedCurrency(currency, turn.state.Progress.LastRegionSeen, true);
    default:
        return CConfigStatic::Regions().GetModifiedCurrency(currency, turn.Region(), true);
    }
}

/// As the offer's previews show it: `None` where the player may choose.
ERegion RegionOf(const CTurn& turn, const DynamicOffer& offer, const CValidatePurchaseRequest& request) {
    if (offer.OverrideOfferRegion != ERegion::None) {
        return offer.OverrideOfferRegion;
    }
    return offer.OfferType == EDynamicOfferType::SmartGuy ? turn.Region() : request.OverrideRegion;
}

void HandOverOffer(CTurn& turn, const DynamicOffer& offer, const CValidatePurchaseRequest& request) {
    constexpr auto Source = ESpendCurrencySource::PopupOffers;
    const ERegion region = RegionOf(turn, offer, request);
    RegainPatience(turn);
    for (const SCurrency& currency : offer.Currencies) {
        turn.Give(AmountOf(turn, currency, offer.OfferType), Source);
    }
    for (const SMaterial& material : offer.Materials) {
        turn.Give(material, ESpendMaterialSource::PopupOffers);
    }
    for (const ECityBuildingId building : offer.Buildings) {
        GiveBuilding(turn, building, request.RewardGenerationSeed);
    }
    for (const SDispatcherReward& dispatcher : offer.Dispatchers) {
        HireDispatcher(turn, dispatcher.Id, dispatcher.DurationInSeconds);
    }
    for (const CStandaloneMiniGameBooster& booster : offer.Boosters) {
        ActivateBooster(turn, booster);
    }
    for (const ERewardId crate : offer.Rewards) {
        Queue(turn, {crate, Source, region, ProductOf(offer.OfferType)});
    }
    for (const EVehicleId vehicle : offer.Vehicles) {
        QueueVehicle(turn, vehicle, region);
    }
}

/// The free steps that follow one that the player has paid for, and that they have not taken.
std::span<const DynamicOffer> StepsPaidFor(const DynamicSet& set) {
    const auto isFree = [](const DynamicOffer& step) { return step.Price.Payment() == EOfferPayment::Free; };
    const auto next =
        std::ranges::find_if(set.Offers, [](const DynamicOffer& step) { return step.RemainingBuysCount > 0; });
    if (!IsBoughtInOrder(set.OfferType) || std::all_of(set.Offers.begin(), next, isFree)) {
        return {};
    }
    return {next, std::find_if_not(next, set.Offers.end(), isFree)};
}

/// Only when the client takes the whole list anew: a partial update removes nothing.
template <bool AtConnect> void RenewOffers(CTurn& turn) {
    const auto isOver = [&turn](const DynamicSet& set) {
        const bool hasEnded =
            set.Offers.empty() || LatestTime(turn) >= std::min(set.Offers.front().ExpirationTime, EndOfUse(turn, set));
        // A running game would not hear of the steps that are handed over, so there the set stays.
        return hasEnded && (AtConnect || StepsPaidFor(set).empty());
    };
    for (const DynamicSet& set : SetsOf(turn)) {
        for (const DynamicOffer& step : isOver(set) ? StepsPaidFor(set) : std::span<const DynamicOffer>()) {
            HandOverOffer(turn, step, {{}, ERegion::None, false, -1});
        }
    }
    std::erase_if(SetsOf(turn), isOver);
    std::erase_if(turn.state.StoreSortiment.SpecialOffers.Ensure().ClearedOffers,
                  [&](const std::string& guid) { return !FindSetWith(turn, guid); });
    RefreshPictures(turn);
    for (const DynamicSet& set : ComposeOffers(turn, AtConnect)) {
        TryOffer(turn, set);
    }
    LimitPopUps(turn);
}

void ServeOffers(CRouter& router) {
    router.On(RevealOffers);
    router.On(OfferCrate);
    router.On(OfferVehicle);
}

const FeatureRegistration dynamicOffers({.name = "dynamic offers",
                                         .stage = EStage::Offers,
                                         .serve = ServeOffers,
                                         .onConnect = RenewOffers<true>,
                                         .onNewDay = RenewOffers<false>,
                                         .onLevelClaimed = OfferWhatHasOpened});

} // namespace

void BuyOffer(CTurn& turn, const CValidatePurchaseRequest& request, CValidatePurchaseResponse& response) {
    const std::string& guid = *request.AppPurchaseData.DynamicOfferId;
    DynamicSet* set = FindSetWith(turn, guid);
    DynamicOffer* offer = set ? FindBy(set->Offers, &DynamicOffer::OfferGuid, guid) : nullptr;
    if (!offer || IsPromotion(set->OfferType) || offer->RemainingBuysCount <= 0) {
        throw CRefusal("that offer is not on sale", EErrorState::InvalidPurchaseValidation);
    }
    const bool isPaid = offer->Price.Payment() == EOfferPayment::RealMoney;
    const std::int64_t end =
        isPaid ? EndOfUse(turn, *set) : offer->ExpirationTime + CConfigStaticStoreSortiment::OfferGrace;
    if (turn.Time() >= end) {
        throw CRefusal("that offer has ended", EErrorState::InvalidPurchaseValidation);
    }
    const auto hasBuysLeft = [](const DynamicOffer& each) { return each.RemainingBuysCount > 0; };
    Require(!IsBoughtInOrder(set->OfferType) || std::none_of(set->Offers.data(), offer, hasBuysLeft),
            "an earlier step is open");

    PayForOffer(turn, *offer, request, response);
    HandOverOffer(turn, set->AsSold(*offer), request);
    --offer->RemainingBuysCount;
    if (set->OfferType == EDynamicOfferType::PickOneOffer || std::ranges::none_of(set->Offers, hasBuysLeft)) {
        turn.player.events.offersBarredUntil[NameOfSet(*set)] =
            IsOneTime(set->OfferType) ? std::numeric_limits<std::int64_t>::max() : offer->ExpirationTime;
        SetsOf(turn).erase(SetsOf(turn).begin() + (set - SetsOf(turn).data()));
    }
}

} // namespace tramvik::sandbox
