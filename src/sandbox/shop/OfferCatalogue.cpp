#include "sandbox/shop/OfferCatalogue.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/game/ConfigStaticGame.h"
#include "config/ids/BundleId.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/league/LeagueDto.h"
#include "sandbox/events/LiveEvents.h"
#include "sandbox/minigames/Negotiation.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/SpecialItems.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/shop/OfferPicture.h"
#include "sandbox/shop/OfferWorth.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

using Offer = CPlayerDataDynamicOfferDto;
using OfferSet = CPlayerDataDynamicOffersSetDto;
using Kind = EDynamicOfferType;
using Usd = EInAppPrice;

constexpr std::int64_t PopUpInterval = CServerData::SecondsPerDay;
constexpr int Hour = 3600;
constexpr int Week = 7 * 24 * Hour;
constexpr int QuickOfferSeconds = 2 * Hour;
constexpr int RegionPacks = 9;
/// Most kinds take turns, so that the shop holds a handful at a time.
constexpr int RotationDays = 3;

/// Null for an unknown product, and for one that is not sold for money.
const CProductStore* FindStoreProduct(EProductId id) {
    const auto* product = CConfigStatic::StoreSortiment().GetProduct(id);
    return product ? product->As<CProductStore>() : nullptr;
}

/// What comes only with offers has an asset bundle of its own. The gifts for loyal players share a region's.
bool IsMadeForOffers(EBundleId bundle) {
    return bundle != EBundleId::None && bundle != EBundleId::WorldRegion2Core;
}

/// Silver keys of the same worth, for a player who is not yet shown special items and gold keys.
void SwapSpecialItems(Offer& offer) {
    constexpr int KeysPerItem = 25;
    constexpr int KeysPerGoldKey = 5;
    int keys = 0;
    for (const SMaterial& item : std::exchange(offer.Materials, {})) {
        keys += KeysPerItem * item.Value;
    }
    std::erase_if(offer.Currencies, [&](const SCurrency& currency) {
        const bool isGoldKey = currency.Id == ECurrency::HardKey;
        keys += isGoldKey ? KeysPerGoldKey * currency.Value : 0;
        return isGoldKey;
    });
    if (keys > 0) {
        FindOrAdd(offer.Currencies, &SCurrency::Id, ECurrency::SoftKey).Value += keys;
    }
}

/// The multiplier that the offer's card boasts of. 0 for one that is only a little better than the shop, and for a
/// vehicle, whose worth is an estimate.
float StickerOf(const OfferSet& set, const Offer& offer, ERegion region) {
    constexpr float Boasted = 1.5f;
    const float bargain = BargainOf(set, offer, region);
    return bargain < Boasted || !offer.Vehicles.empty() ? 0 : std::floor(bargain * 10) / 10;
}

SCurrency Gold(int amount) {
    return {ECurrency::HardCurrency, amount};
}

SCurrency Coins(int amount) {
    return {ECurrency::SoftCurrency, amount};
}

SCurrency Keys(int amount) {
    return {ECurrency::SoftKey, amount};
}

SClientDynamicOfferPrice ForMoney(Usd price, Usd before = Usd::None) {
    return {.PriceId = price, .FakePriceId = before};
}

SClientDynamicOfferPrice ForGold(int price) {
    return {.InGameCurrencyPrice = Gold(price)};
}

/// Shows beside the price in gold what the sticker says that the offer is worth.
void StrikeOutWorth(Offer& offer) {
    if (offer.FrontendBonusValue > 0) {
        const auto price = static_cast<float>(offer.Price.InGameCurrencyPrice.Value);
        offer.Price.FakeInGameCurrencyPrice = Gold(CMath::RoundToInt(price * offer.FrontendBonusValue));
    }
}

constexpr SClientDynamicOfferPrice ForAd{.IsObtainableByWatchingAd = true};

/// What a client shows of an offer besides its goods. The titles come from the server, in the one language that it has.
struct SOfferLook {
    std::string_view name;
    std::string_view title;
    std::string_view subtitle;
    std::string_view background;
    std::string_view foreground;
};

// clang-format off
constexpr SOfferLook Looks[] = {
    // name                             title                   subtitle                                background  foreground
    {"StarterPack",                     "Starter Pack",         "Everything a boss needs",              "#D9472B",  "#FFC04D"},
    {"SmartGuy",                        "The Clever Deal",      "Once a month, for those who count",    "#5B3FB5",  "#B99BFF"},
    {"PremiumVehicle",                  "One of a Kind",        "",                                     "#2B4C9B",  "#7FB2FF"},
    {"EventVehicle",                    "Star of the Event",    "",                                     "#8A2FA8",  "#F2A0FF"},
    {"Vehicle",                         "Pride of the Fleet",   "",                                     "#1F7A8C",  "#8FE3F0"},
    {"Landmark",                        "City Landmark",        "It makes the neighbours jealous",      "#2E8B57",  "#A8F0B8"},
    {"Supplies",                        "Workshop Supplies",    "",                                     "#C46A1B",  "#FFD27A"},
    {"Choice",                          "Take Your Pick",       "Buy one, two or all three",            "#2F6FB5",  "#8CC8FF"},
    {"Gift",                            "A Gift from the Mayor", "",                                    "#C2385F",  "#FFB0C4"},
    {"Pair",                            "Two Good Reasons",     "",                                     "#A8502B",  "#FFC8A0"},
    {"Toolkit",                         "The Big Toolkit",      "Four things you always run out of",    "#39803A",  "#B4EBA0"},
    {"OnePlusOne",                      "One Plus One",         "Buy the first and the second is free", "#B5441F",  "#FFC07A"},
    {"Keys",                            "Bunch of Keys",        "",                                     "#6B7A8F",  "#DDE7F2"},
    {"Dispatchers",                     "A Helping Hand",       "Three dispatchers for a week",         "#1E8E7E",  "#9FF0DF"},
    {"Screws",                          "Exclusive Screws",     "",                                     "#A67C0E",  "#FFE28A"},
    {"PickOne",                         "Pick One",             "",                                     "#7A3FB0",  "#DDB2FF"},
    {"ChainDeal",                       "Chain Deal",           "",                                     "#2B7FA8",  "#A6E4FF"},
    {"TreasureJourney",                 "Treasure Journey",     "",                                     "#A8642B",  "#FFDDA6"},
    {"InfinityOffer",                   "Gifts Without End",    "",                                     "#3F4FB5",  "#B2BCFF"},
    {"SeasonPassPromotion",             "Transport Pass",       "",                                     "#D9822B",  "#FFD98A"},
    {"LiveEventsPassPromotion",         "Event Pass",           "",                                     "#A8327E",  "#FFB0E2"},
    {"LeaguePassPromotion",             "League Pass",          "",                                     "#2F5FA8",  "#9CC6FF"},
    {"StandaloneMiniGamesPassPromotion", "Negotiator's Pass",   "",                                     "#2E8B7A",  "#A2F0E0"},
    {"OfferwallPromotion",              "Pocket Money",         "Small tasks for a good deal of cash",  "#2E7D4F",  "#A8F0B8"},
    {"EventPack",                       "Event Pack",           "Get ahead of the crowd",               "#B0306A",  "#FFA8CE"},
    {"EventCrates",                     "Event Crates",         "",                                     "#7E3FA8",  "#E0B0FF"},
    {"EventTools",                      "Box of Tools",         "",                                     "#8C5A2B",  "#F0CFA0"},
    {"QuickEpicCrate",                  "Fresh Wheels",         "Just when you need them",              "#5B3FB5",  "#B99BFF"},
    {"QuickLegendaryCrate",             "Fresh Wheels",         "Just when you need them",              "#A67C0E",  "#FFE28A"},
    {"QuickVehicle",                    "The Right Vehicle",    "Just when you need it",                "#A67C0E",  "#FFE28A"},
};
// clang-format on

/// The offer that brings a picture.
constexpr std::string_view PicturedOffer = "Landmark";

/// Before it, the starter pack is the only one that pops up.
constexpr int FirstPopUpLevel = 12;

/// Which of the rotation's sets also pop up, and on which of its turns.
constexpr int TurnsWithPopUps = 12;
// clang-format off
constexpr std::pair<std::string_view, int> PopUpTurns[] = {
    {"ChainDeal", 0},       {"Supplies", 0},
    {"TreasureJourney", 1},
    {"InfinityOffer", 2},   {"Toolkit", 2},
    {"OnePlusOne", 3},      {"Vehicle", 3},
    {"Gift", 4},
    {"PickOne", 5},         {"Screws", 5},
    {"Choice", 6},
    {"Landmark", 7},
    {"Pair", 8},
    {"PremiumVehicle", 9},
    {"Keys", 10},
    {"SeasonPassPromotion", 11},
};
// clang-format on

std::vector<SDispatcherReward> TeamFor(int seconds) {
    return {{EDispatcher::Caroline, seconds}, {EDispatcher::Maurice, seconds}, {EDispatcher::Oliver, seconds}};
}

/// Collects the sets for one player.
class COfferComposer {
public:
    explicit COfferComposer(const CTurn& turn) : turn(turn), today(LocalDay(turn, LatestTime(turn))) {}

    SMaterial SomeSpecialItems(int count) const { return {DrawSpecialItem(turn.Level()), count}; }

    /// Fills in what all offers of a set share. With a tray icon it also pops up.
    OfferSet& Add(Kind kind, std::string_view name, std::int64_t expiration, std::vector<Offer> offers,
                  EDynamicOfferTrayIcon icon = {});

    std::int64_t InDays(int days) const { return LocalMidnight(turn, today + days); }

    void AddStandingOffers();
    void AddRegionPacks();
    void AddRotation(bool atConnect);
    void AddVehicleFor(const CContractItemDto& contract);
    void AddChain();
    void AddPromotions();
    void AddEventOffers(bool atConnect);
    void AddNegotiationOffers();

    std::vector<OfferSet> sets;

private:
    EDynamicOfferTrayIcon TrayIconToday(Kind kind, std::string_view name, EDynamicOfferTrayIcon usual) const;
    void ShowAs(Offer& offer, std::string_view name) const;
    void AddVehicle(Kind kind, std::string_view name, std::vector<EVehicleId> candidates, std::int64_t expiration,
                    EDynamicOfferTrayIcon icon = {});
    /// Those that come only with offers go first.
    std::vector<EVehicleId> NewVehicles() const;
    std::vector<ECityBuildingId> NewLandmarks() const;
    void AddBuilding(std::int64_t expiration);
    // The three turns of the rotation.
    void AddSupplies(bool atConnect, std::int64_t end);
    void AddHelp(bool atConnect, std::int64_t end);
    void AddWorkshopGoods(std::int64_t end);
    void AddMiniGameTools(std::int64_t eventLock, std::int64_t eventEnd);
    void AddPassPromotion(Kind kind, const Nullable<CTransportPassDataDto>& pass, std::int64_t end, ECurrency tokens);

    const CTurn& turn;
    const int today;
};

OfferSet& COfferComposer::Add(Kind kind, std::string_view name, std::int64_t expiration, std::vector<Offer> offers,
                              EDynamicOfferTrayIcon icon) {
    for (Offer& offer : offers) {
        const auto index = &offer - offers.data();
        if (turn.SeenLevel() < CConfigStaticGame::SpecialItemsUnlockLevel) {
            SwapSpecialItems(offer);
        }
        offer.OfferGuid = CServerData::GetUidShort();
        offer.OfferName = name;
        offer.AnalyticsId = index == 0 ? std::string(name) : Format("{0}_{1}", name, static_cast<int>(index));
        offer.ExpirationTime = expiration;
        offer.PopUpInterval = PopUpInterval;
        ShowAs(offer, name);
        offer.MaxBuysCount = offer.RemainingBuysCount = std::max(offer.MaxBuysCount, 1);
        offer.OfferType = kind;
    }
    icon = TrayIconToday(kind, name, icon);
    const auto placement = icon == EDynamicOfferTrayIcon::None
                               ? EDynamicOfferPlacement::SpecialOffer
                               : EDynamicOfferPlacement::SpecialOffer | EDynamicOfferPlacement::PopupOffer;
    OfferSet& added = sets.emplace_back(std::move(offers), placement, icon, kind);
    for (Offer& offer : added.Offers) {
        if (!IsPromotion(kind)) {
            offer.FrontendBonusValue = StickerOf(added, offer, turn.Region());
        }
    }
    return added;
}

EDynamicOfferTrayIcon COfferComposer::TrayIconToday(Kind kind, std::string_view name,
                                                    EDynamicOfferTrayIcon usual) const {
    if (kind != Kind::StarterPack1 && turn.SeenLevel() < FirstPopUpLevel) {
        return EDynamicOfferTrayIcon::None;
    }
    const auto* popUp = FindBy(PopUpTurns, &std::pair<std::string_view, int>::first, name);
    return popUp && popUp->second == today / RotationDays % TurnsWithPopUps ? EDynamicOfferTrayIcon::Normal : usual;
}

void COfferComposer::ShowAs(Offer& offer, std::string_view name) const {
    offer.HexColorBackground = "#2F6FB5";
    offer.HexColorForeground = "#8CC8FF";
    if (const SOfferLook* look = FindBy(Looks, &SOfferLook::name, name)) {
        offer.CustomLocalizedTitle = look->title;
        offer.CustomLocalizedSubtitle = look->subtitle;
        offer.HexColorBackground = look->background;
        offer.HexColorForeground = look->foreground;
    }
    if (name == PicturedOffer) {
        offer.CustomImageUrl = OfferPictureUrl(turn);
    }
}

void COfferComposer::AddStandingOffers() {
    Add(Kind::StarterPack1, "StarterPack", InDays(7),
        {{.Currencies = {Gold(150), Coins(2000)},
          .Rewards = {ERewardId::EpicVehicleBox},
          .Dispatchers = TeamFor(3 * 24 * Hour),
          .Price = ForMoney(Usd::Usd2, Usd::Usd10),
          .RibbonType = ERibbonOfferType::OnlyOne}},
        EDynamicOfferTrayIcon::StarterPack);
    Add(Kind::SmartGuy, "SmartGuy", InDays(30),
        {{.Currencies = {Gold(3000)},
          .Rewards = {ERewardId::LegendaryVehicleBox, ERewardId::PremiumVehicleBox, ERewardId::PremiumVehicleBox},
          .Price = ForMoney(Usd::Usd20)}});
}

void COfferComposer::AddRegionPacks() {
    constexpr std::array<EProductId, RegionPacks> Products{
        EProductId::RegionPack1, EProductId::RegionPack2, EProductId::RegionPack3,
        EProductId::RegionPack4, EProductId::RegionPack5, EProductId::RegionPack6,
        EProductId::RegionPack7, EProductId::RegionPack8, EProductId::RegionPack9};
    const int index = std::clamp(ToUnderlying(turn.Region()) - ToUnderlying(ERegion::Region1), 0, RegionPacks - 1);
    const CProductStore& product = RequireRow(FindStoreProduct(Products.at(index)), Products.at(index));
    Offer offer{.Price = ForMoney(product.priceId), .OverrideOfferRegion = turn.Region()};
    for (const ERewardId reward : product.rewards) {
        if (const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>()) {
            for (const SCurrencyReward& currency : bundle->reward) {
                offer.Currencies.push_back(currency.GetBaseCurrency());
            }
        } else {
            offer.Rewards.push_back(reward);
        }
    }
    Add(static_cast<Kind>(ToUnderlying(Kind::RegionPack1) + index), Format("{0}", product.id), InDays(14), {offer});
}

void COfferComposer::AddVehicle(Kind kind, std::string_view name, std::vector<EVehicleId> candidates,
                                std::int64_t expiration, EDynamicOfferTrayIcon icon) {
    // Only some vehicles have the artwork for a card of their own.
    const bool needsArtwork = kind != Kind::VehicleOne;
    std::erase_if(candidates, [&](EVehicleId id) {
        return FindVehicle(turn, id) || (needsArtwork && !CConfigStatic::StoreSortiment().IsVehicleSold(id));
    });
    if (candidates.empty()) {
        return;
    }
    Offer offer{.Vehicles = {DrawOne(candidates)}, .Price = ForMoney(needsArtwork ? Usd::Usd10 : Usd::Usd5)};
    if (needsArtwork) {
        offer.Currencies = {Gold(500), Keys(100)};
    }
    Add(kind, name, expiration, {offer}, icon);
}

/// Those of an open region are in a bundle that the client has.
void COfferComposer::AddVehicleFor(const CContractItemDto& contract) {
    const auto& site = RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition),
                                  contract.ContractPosition);
    AddVehicle(Kind::VehicleOne, "QuickVehicle",
               CConfigStatic::Vehicles().GetVehicles(ERarity::Legendary, site.Region, site.AcceptedTransport, false),
               turn.Time() + QuickOfferSeconds, EDynamicOfferTrayIcon::BestSaleEpic);
}

std::vector<ECityBuildingId> COfferComposer::NewLandmarks() const {
    std::vector<ECityBuildingId> landmarks;
    const auto add = [&](ECityBuildingId id) {
        if (!FindBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, id)) {
            landmarks.push_back(id);
        }
    };
    for (const CConfigStaticCityBuildingItem& row : CConfigStatic::CityBuildings().GetAllBuildings()) {
        if (IsMadeForOffers(row.OverrideBundle)) {
            add(row.Id);
        }
    }
    if (!landmarks.empty()) {
        return landmarks;
    }
    for (const CConfigStaticDailyBuilding& row : CConfigStatic::DailyBuildings().AllDailyBuildings()) {
        if (row.LiveEvent == ELiveEvent::None && row.MinPlayerLevel <= turn.SeenLevel()) {
            add(row.BuildingId);
        }
    }
    return landmarks;
}

void COfferComposer::AddBuilding(std::int64_t expiration) {
    const std::vector<ECityBuildingId> landmarks = NewLandmarks();
    if (turn.SeenLevel() < CConfigStaticCityBuildings::BuildingsMenuUnlockLevel || landmarks.empty()) {
        return;
    }
    constexpr int WorthTogether = 650;
    constexpr int LeastGold = 100;
    const ECityBuildingId landmark = DrawOne(landmarks);
    const int price = RequireRow(CConfigStatic::CityBuildings().GetBuilding(landmark), landmark).Price.HardCurrency;
    Add(Kind::BuildingOne, "Landmark", expiration,
        {{.Currencies = {Gold(std::max(WorthTogether - price, LeastGold))},
          .Buildings = {landmark},
          .Price = ForMoney(Usd::Usd6)}});
}

void COfferComposer::AddRotation(bool atConnect) {
    const std::int64_t end = InDays(RotationDays - today % RotationDays);
    if (atConnect) {
        auto vehicles = CConfigStatic::Vehicles().GetVehiclesPremium(turn.Region());
        std::erase_if(vehicles, [](EVehicleId id) {
            return CConfigStatic::Vehicles().RequireVehicle(id).LiveEvent != ELiveEvent::None;
        });
        AddVehicle(Kind::VehiclePremium, "PremiumVehicle", std::move(vehicles), end);
    }
    switch (today / RotationDays % 3) {
    case 0:
        return AddSupplies(atConnect, end);
    case 1:
        return AddHelp(atConnect, end);
    default:
        return AddWorkshopGoods(end);
    }
}

std::vector<EVehicleId> COfferComposer::NewVehicles() const {
    std::vector<EVehicleId> vehicles;
    for (const CConfigStaticVehicleItem& row : CConfigStatic::Vehicles().GetAllVehicleItems()) {
        if (IsMadeForOffers(row.OverrideBundle) && !FindVehicle(turn, row.VehicleId)) {
            vehicles.push_back(row.VehicleId);
        }
    }
    return vehicles.empty() ? CConfigStatic::Vehicles().GetVehicles(turn.Region(), ERarity::Legendary, false)
                            : vehicles;
}

void COfferComposer::AddSupplies(bool atConnect, std::int64_t end) {
    OfferSet& supplies = Add(Kind::Normal, "Supplies", end,
                             {{.Currencies = {Coins(1500), Keys(100)},
                               .Materials = {SomeSpecialItems(3)},
                               .Price = ForGold(90),
                               .MaxBuysCount = 2}});
    StrikeOutWorth(supplies.Offers.front());
    Add(Kind::Normal, "Choice", end,
        {{.Currencies = {Coins(1200)}, .Price = ForGold(60)},
         {.Currencies = {Gold(250)}, .Materials = {SomeSpecialItems(2)}, .Price = ForMoney(Usd::Usd3)},
         {.Currencies = {Keys(600)}, .Price = ForMoney(Usd::Usd2)}});
    Add(Kind::OnePlusOne, "OnePlusOne", end,
        {{.Currencies = {Gold(300), Keys(100)}, .Price = ForMoney(Usd::Usd5)},
         {.Currencies = {Gold(300)}, .Materials = {SomeSpecialItems(2)}}});
    if (atConnect) {
        AddVehicle(Kind::VehicleOne, "Vehicle", NewVehicles(), end);
    }
}

void COfferComposer::AddHelp(bool atConnect, std::int64_t end) {
    Add(Kind::NormalOnlyHorizontal, "Keys", end,
        {{.Currencies = {Keys(200), {ECurrency::HardKey, 50}}, .Price = ForGold(120), .MaxBuysCount = 2}});
    Add(Kind::DispatcherPack, "Dispatchers", end,
        {{.Currencies = {Gold(100)}, .Dispatchers = TeamFor(Week), .Price = ForMoney(Usd::Usd6, Usd::Usd10)}},
        EDynamicOfferTrayIcon::DispatcherPack);
    Add(Kind::Normal, "Gift", end, {{.Currencies = {Coins(500), Keys(20)}}});
    if (atConnect) {
        AddBuilding(end);
    }
}

void COfferComposer::AddWorkshopGoods(std::int64_t end) {
    Add(Kind::ExclusiveScrewsOffer, "Screws", end,
        {{.Currencies = {{ECurrency::RareScrew, 350}, {ECurrency::EpicScrew, 170}, {ECurrency::LegendaryScrew, 90}},
          .Price = ForMoney(Usd::Usd5)}});
    Add(Kind::Normal, "Pair", end,
        {{.Currencies = {Coins(900)}, .Price = ForGold(45)},
         {.Currencies = {Keys(500)}, .Materials = {SomeSpecialItems(1)}, .Price = ForMoney(Usd::Usd2)}});
    Add(Kind::Normal, "Toolkit", end,
        {{.Currencies = {Coins(4000), Keys(600), {ECurrency::RareScrew, 120}},
          .Materials = {SomeSpecialItems(3)},
          .Price = ForMoney(Usd::Usd4)}});
    // The last one sells all three together.
    Add(Kind::PickOneOffer, "PickOne", end,
        {{.Currencies = {Gold(700)}, .Price = ForMoney(Usd::Usd5)},
         {.Currencies = {Keys(1600)}, .Price = ForMoney(Usd::Usd5)},
         {.Rewards = {ERewardId::LegendaryVehicleBox}, .Price = ForMoney(Usd::Usd5)},
         {.Price = ForMoney(Usd::Usd10, Usd::Usd15)}});
}

void COfferComposer::AddChain() {
    constexpr Kind Chains[] = {Kind::ChainDeal, Kind::TreasureJourney, Kind::InfinityOffer};
    const Kind kind = Chains[today / RotationDays % CountOf(Chains)];
    // The infinity offer has no button for an ad.
    const SClientDynamicOfferPrice secondPrice = kind == Kind::InfinityOffer ? SClientDynamicOfferPrice() : ForAd;
    std::vector<Offer> steps{{.Currencies = {Coins(200)}},
                             {.Currencies = {Keys(20)}, .Price = secondPrice},
                             {.Materials = {SomeSpecialItems(1)}},
                             {.Currencies = {Gold(300)}, .Price = ForMoney(Usd::Usd3)},
                             {.Currencies = {Keys(100)}},
                             {.Materials = {SomeSpecialItems(2)}},
                             {.Currencies = {Gold(600)}, .Price = ForMoney(Usd::Usd5)},
                             {.Currencies = {Coins(1500)}},
                             {.Rewards = {ERewardId::AdvancedVehicleBox}}};
    if (kind == Kind::ChainDeal) {
        steps.erase(steps.end() - 4, steps.end() - 1);
    }
    Add(kind, Format("{0}", kind), InDays(RotationDays - today % RotationDays), std::move(steps));
}

/// Its content is only what the card shows.
void COfferComposer::AddPassPromotion(Kind kind, const Nullable<CTransportPassDataDto>& pass, std::int64_t end,
                                      ECurrency tokens) {
    if (!pass || pass->PremiumEnabled || LatestTime(turn) >= end) {
        return;
    }
    if (const CProductStore* product = FindStoreProduct(pass->Price->BasicPass)) {
        Add(kind, Format("{0}", kind), std::min(end, InDays(1)),
            {{.Currencies = {{tokens, 1}},
              .Price = ForMoney(product->priceId),
              .FrontendBonusValue = product->relativeValue}});
    }
}

void COfferComposer::AddPromotions() {
    const CTransportUserInfoDto& state = turn.state;
    if (turn.SeenLevel() >= CConfigStaticTransportPass::UnlockLevelTransportPass) {
        AddPassPromotion(Kind::SeasonPassPromotion, state.TransportPass.Data, state.TransportPass.SeasonEndTime,
                         ECurrency::TransportToken);
    }
    if (IsEventRunning(turn)) {
        AddPassPromotion(Kind::LiveEventsPassPromotion, state.LiveEvents.TransportPassData,
                         state.LiveEvents.EventLockTime, ECurrency::EventToken);
    }
    if (state.League) {
        AddPassPromotion(Kind::LeaguePassPromotion, state.League->LeaguePass->PassData,
                         state.League->LeaguePass->ExpirationTime, ECurrency::LeagueCoin);
    }
    AddPassPromotion(Kind::StandaloneMiniGamesPassPromotion, state.StandaloneMiniGames.PassData,
                     state.StandaloneMiniGames.EndTime, ECurrency::StandaloneMiniGameToken);

    if (turn.SeenLevel() < CConfigStaticGame::OfferwallUnlockLevel) {
        return;
    }
    for (const auto& [weekday, kind] : {std::pair(0, Kind::OfferwallPromotion), {4, Kind::OfferwallInstant}}) {
        if (today % 7 == weekday) {
            Add(kind, Format("{0}", kind), InDays(1), {{.Currencies = {Gold(1)}}},
                EDynamicOfferTrayIcon::OfferwallExtra)
                .Placement = EDynamicOfferPlacement::PopupOffer;
        }
    }
}

void COfferComposer::AddEventOffers(bool atConnect) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    const CConfigStaticLiveEvent& config =
        RequireRow(CConfigStatic::LiveEvents().GetEventConfig(event.LiveEventId), event.LiveEventId);
    const std::int64_t end = event.EventLockTime;
    // What is left of the event still sells its crates, its tools and its vehicles.
    const std::int64_t lastDay = event.EventEndTime;
    Add(Kind::EventPack, "EventPack", end,
        {{.Currencies = {Gold(250), {ECurrency::EventToken, 500}}, .Price = ForMoney(Usd::Usd3)}});
    if (config.EventCrate != ERewardId::None) {
        Add(Kind::EventCrate, "EventCrates", lastDay,
            {{.Currencies = {Gold(700)},
              .Rewards = std::vector(3, config.EventCrate),
              .Price = ForMoney(Usd::Usd10),
              .MaxBuysCount = 3}});
    }
    if (atConnect) {
        AddVehicle(Kind::EventVehicle, "EventVehicle", CConfigStatic::Vehicles().GetVehicles(event.LiveEventId),
                   lastDay);
    }
    if (config.HasMiniGame() && !IsMiniGameComplete(turn)) {
        AddMiniGameTools(end, lastDay);
    }
}

void COfferComposer::AddMiniGameTools(std::int64_t eventLock, std::int64_t eventEnd) {
    using enum ECurrency;
    const bool isMining = FindMiniGame<CConfigStaticLiveEventMiniGameMining>(turn);
    const SCurrency tools = isMining ? SCurrency{MiniGameMiningPickaxe, 40} : SCurrency{MiniGameSafesHammer, 20};
    const SCurrency blasts{isMining ? MiniGameMiningDynamite : MiniGameSafesBomb, 3};
    const SCurrency drills{isMining ? MiniGameMiningDrill : MiniGameSafesDrill, 3};
    Add(Kind::LiveEventMiniGamePack, "EventTools", eventEnd,
        {{.Currencies = {{tools.Id, 3 * tools.Value / 2}, {blasts.Id, 5}, {drills.Id, 5}},
          .Price = ForMoney(Usd::Usd5),
          .MaxBuysCount = 5}});

    const SCurrency extra = isMining ? Gold(100) : SCurrency{MiniGameSafesLightning, 3};
    const struct {
        std::string_view name;
        std::vector<SCurrency> goods;
        Usd price;
        int buys;
        ERibbonOfferType ribbon;
    } boosters[] = {
        {"First", {tools}, Usd::Usd2, 1, ERibbonOfferType::OnlyOne},
        {"Blasts", {blasts, drills}, Usd::Usd3, 5, {}},
        {"Kit", {tools, blasts, drills}, Usd::Usd5, 10, ERibbonOfferType::MostPopular},
        {"Chest",
         {{tools.Id, 3 * tools.Value}, {blasts.Id, 9}, {drills.Id, 9}, extra},
         Usd::Usd10,
         10,
         ERibbonOfferType::BestValue},
    };
    for (const auto& [name, goods, price, buys, ribbon] : boosters) {
        Add(Kind::LiveEventMiniGamePack, Format("EventBoosters{0}", name), eventLock,
            {{.Currencies = goods,
              .Price = ForMoney(price),
              .OfferLangKey = Format("MiniGameBoosters.{0}", name),
              .MaxBuysCount = buys,
              .RibbonType = ribbon}})
            .Placement = EDynamicOfferPlacement::LiveEventMiniGameBoosters;
    }
}

void COfferComposer::AddNegotiationOffers() {
    constexpr CStandaloneMiniGameBooster Capacity{EStandaloneMiniGameBooster::Capacity, 24 * Hour, 10, 0};
    constexpr CStandaloneMiniGameBooster Recharge{EStandaloneMiniGameBooster::Recharge, 24 * Hour, 0, 600};
    const auto patience = [](int amount) {
        return std::vector{SCurrency{ECurrency::DeliveryNegotiationPatience, amount}};
    };
    const struct {
        std::string_view name;
        std::vector<SCurrency> goods;
        std::vector<CStandaloneMiniGameBooster> boosters;
        SClientDynamicOfferPrice price;
        int buys;
        ERibbonOfferType ribbon;
    } offers[] = {
        {"Recharge", {}, {Recharge}, ForMoney(Usd::Usd2), 3, {}},
        {"Capacity", {}, {Capacity}, ForMoney(Usd::Usd2), 3, {}},
        {"Both", {}, {Capacity, Recharge}, ForMoney(Usd::Usd3), 3, ERibbonOfferType::MostPopular},
        {"Video", patience(5), {}, ForAd, 10, {}},
        {"Cash", patience(10), {}, ForGold(40), 20, {}},
        {"First", patience(40), {}, ForMoney(Usd::Usd1), 1, ERibbonOfferType::OnlyOne},
        {"Large", patience(250), {}, ForMoney(Usd::Usd5), 10, ERibbonOfferType::BestValue},
    };
    for (const auto& [name, goods, boosters, price, buys, ribbon] : offers) {
        Add(Kind::StandaloneMiniGamePack, Format("Patience{0}", name), turn.state.StandaloneMiniGames.EndTime,
            {{.Currencies = goods,
              .Boosters = boosters,
              .Price = price,
              .OfferLangKey = Format("DeliveryNegotiation.Offer.{0}", name),
              .MaxBuysCount = buys,
              .RibbonType = ribbon}})
            .Placement = EDynamicOfferPlacement::StandaloneMiniGameBoosters;
    }
}

} // namespace

std::vector<OfferSet> ComposeOffers(const CTurn& turn, bool atConnect) {
    COfferComposer composer(turn);
    if (turn.SeenLevel() >= CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL) {
        composer.AddStandingOffers();
        composer.AddRegionPacks();
        composer.AddRotation(atConnect);
        composer.AddChain();
        composer.AddPromotions();
    }
    if (IsEventRunning(turn)) {
        composer.AddEventOffers(atConnect);
    }
    if (IsNegotiationRunning(turn)) {
        composer.AddNegotiationOffers();
    }
    return std::move(composer.sets);
}

OfferSet ComposeQuickOffer(const CTurn& turn, EQuickOfferTrigger trigger) {
    const bool isEpic = trigger == EQuickOfferTrigger::InstantPowerPackEpic;
    COfferComposer composer(turn);
    return composer.Add(Kind::Normal, isEpic ? "QuickEpicCrate" : "QuickLegendaryCrate",
                        turn.Time() + QuickOfferSeconds,
                        {{.Currencies = {Gold(250)},
                          .Rewards = {isEpic ? ERewardId::EpicVehicleBox : ERewardId::LegendaryVehicleBox},
                          .Price = ForMoney(isEpic ? Usd::Usd3 : Usd::Usd5)}},
                        EDynamicOfferTrayIcon::BestSaleEpic);
}

std::vector<OfferSet> ComposeOffersFor(const CTurn& turn, const CContractItemDto& contract) {
    COfferComposer composer(turn);
    composer.AddVehicleFor(contract);
    return std::move(composer.sets);
}

bool IsPromotion(EDynamicOfferType type) {
    return Contains(std::array{Kind::SeasonPassPromotion, Kind::LiveEventsPassPromotion, Kind::LeaguePassPromotion,
                               Kind::StandaloneMiniGamesPassPromotion, Kind::OfferwallPromotion,
                               Kind::OfferwallInstant},
                    type);
}

bool IsBoughtInOrder(EDynamicOfferType type) {
    return Contains(std::array{Kind::ChainDeal, Kind::TreasureJourney, Kind::InfinityOffer, Kind::OnePlusOne}, type);
}

bool IsForLiveEvent(EDynamicOfferType type) {
    return Contains(std::array{Kind::EventPack, Kind::EventCrate, Kind::EventVehicle, Kind::LiveEventMiniGamePack,
                               Kind::LiveEventsPassPromotion},
                    type);
}

bool IsForBoughtPass(const CTurn& turn, EDynamicOfferType type) {
    const CTransportUserInfoDto& state = turn.state;
    const auto isBought = [](const Nullable<CTransportPassDataDto>& pass) { return pass && pass->PremiumEnabled; };
    switch (type) {
    case Kind::SeasonPassPromotion:
        return isBought(state.TransportPass.Data);
    case Kind::LiveEventsPassPromotion:
        return isBought(state.LiveEvents.TransportPassData);
    case Kind::LeaguePassPromotion:
        return state.League && isBought(state.League->LeaguePass->PassData);
    case Kind::StandaloneMiniGamesPassPromotion:
        return isBought(state.StandaloneMiniGames.PassData);
    default:
        return false;
    }
}

bool IsOneTime(EDynamicOfferType type) {
    return type == Kind::StarterPack1 || type >= Kind::RegionPack1;
}

} // namespace tramvik::sandbox
