/*
 * Knows how to bring the game to the point where a given menu opens. OpeningOf looks the menu up
 * in a table of recipes and fills in what its row leaves out, namely the mode and, where there is
 * neither `play` nor `call`, a plain request by id. The caller prepares the player with `preset`
 * and `arrange` before the game starts, enters `mode` and then calls Run. The helpers above the
 * table build rows or serve as their functions: `play` drives the journey from outside a frame,
 * whereas `call` is posted to run within one.
 */
#include "app/MenuOpenings.h"

#include "app/GameMenus.h"
#include "city/builder/BuildingBuilder.h"
#include "city/waste/WasteContainerObject.h"
#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "menus/headquarters/MenuSelectCompany.h"
#include "menus/warehouse/MenuDestroyMaterial.h"
#include "platform/os/MainThread.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/shop/ShopHits.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/app/Economy.h"
#include "ui/goto/GoToData.h"
#include "ui/hud/levelup/NewLevelMenu.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/OfferMenus.h"

namespace tramvik {

namespace {

// GiveKeysForNewVehicles leaves the player just this truck, and the repair, evolution and follow
// menus are opened for it, so the preset's fleet has to contain it.
constexpr EVehicleId FirstTruck = EVehicleId::Petercar351;
constexpr ECityBuildingId House = ECityBuildingId::ClassicTownhouse;

/// Through one of a manager's typed operations.
template <class Manager, class... Parameters>
MenuOpening Calling(void (Manager::*operation)(Parameters...), std::decay_t<Parameters>... arguments) {
    // The arguments are held by value because the call happens later, in a frame. Only the
    // operation decides the parameter types, so a row can pass `{}` or a lambda and have it
    // converted.
    return {.call = [=](Journey& game) { (game.Get<Manager>().*operation)(arguments...); }};
}

MenuOpening Tapping(std::vector<std::string> names) {
    // Taps belong in `play`, because each one may need frames to run before its button is there,
    // and a `call` is itself inside a frame.
    return {.play = [names](Journey& game) {
        for (const std::string& name : names) {
            game.Tap(name);
        }
    }};
}

/// The first taps of buying a slot in the cargo terminal, filling it and emptying it.
MenuOpening InCargoTerminal(std::size_t tapCount) {
    // The count picks how far to go: 0 stays in the first menu, 1 opens the choice of vehicles, 4
    // ends at the assign button of the slot just bought, and 7 goes on to unassign the vehicle
    // that taps 5 and 6 put there. It may not exceed the seven names.
    static constexpr const char* Taps[] = {
        "Coal/SelectVehicles",       "Slot#5/Buy",    "ConfirmPrice",   "Slot#5/Assign",
        "CargoAssign/Vehicle#1/Art", "AssignVehicle", "Slot#5/Unassign"};
    return {.preset = ELikeABossPreset::PlayerLevel75, .play = [tapCount](Journey& game) {
                // Opening is posted so that it happens within a frame, as with `call`. With a
                // count of 0 no tap follows, and the request may still be pending when this
                // returns.
                MainThread::Post(Unowned([&game] { game.Get<CMenuManagerCity>().OpenCargoTerminalMenu(); }));
                for (const char* name : std::span(Taps).first(tapCount)) {
                    game.Tap(name);
                }
            }};
}

MenuOpening LevelUp(bool withUnlocks) {
    return {.call = [withUnlocks](Journey& game) {
        int level = 50;
        // The comparison serves both cases: with unlocks wanted the loop passes over empty levels,
        // otherwise over levels that have some. If 50 and 51 unlock something and 52 does not,
        // true stops at 50 and false at 52. The config must have a level of the wanted kind from
        // 50 on.
        while (CNewLevelMenu::GetUnlocksForLevel(level).empty() == withUnlocks) {
            ++level;
        }
        game.Get<CMenuManagerGlobal>().GetLevelUpMenu(level).Set(level, {}, {});
    }};
}

void GiveKeysForNewVehicles(sandbox::SPlayer& player) {
    Give(player, SCurrency{ECurrency::SoftKey, 1000});
    Give(player, SCurrency{ECurrency::HardCurrency, 500});
    // With the other vehicles gone, whatever vehicle a crate yields is new to the player unless it
    // is FirstTruck, so the opening ends in the vehicle showcase and not in the compensation for a
    // duplicate.
    std::erase_if(player.state.Vehicles.Vehicles, [](const auto& owned) { return owned.Id != FirstTruck; });
}

void GiveKeysForOwnedVehicles(sandbox::SPlayer& player) {
    GiveKeysForNewVehicles(player);
    auto& fleet = player.state.Vehicles.Vehicles;
    for (const ERegion region : {ERegion::Region2, ERegion::Region3}) {
        for (const EVehicleId id : CConfigStatic::Vehicles().GetVehicles(region, false)) {
            // Only FirstTruck is left in the fleet at first, so each addition is a copy of it
            // under another id. Owning the vehicles of these regions makes a crate from Region2
            // yield a duplicate, which leads to the screw compensation.
            fleet.push_back(fleet.front());
            fleet.back().Id = id;
        }
    }
}

void EnterCrates(Journey& game, EProductId product, ERewardId box) {
    const SCurrency price =
        (*CConfigStatic::StoreSortiment().Products.Find(product))->As<CProductInternalStore>()->price;
    // The scene calls this when the player buys. It can outlive EnterCrates, so the product and
    // price are copied, while the game is referred to and has to last as long as the scene.
    const Action<ERegion> buy = Unowned([&game, product, price](ERegion region) {
        // The price is taken before the request goes out, and the rewards are queued when its
        // answer arrives.
        game.Managers().Currency->SpendCurrency(price);
        CServerHitsExtensions::SendHit(CValidatePurchaseRequest({product, std::nullopt, product}, region, false, -1),
                                       Unowned([&game](CValidatePurchaseResponse& answer) {
                                           game.Managers().QueuedRewards->HandlePurchase(answer, true);
                                       }));
    });
    game.Enter(
        EGameMode::CrateOpening,
        std::make_shared<CGameModeDataCrateOpening>(box, ERegion::Region2, price, buy, false)->SetMultiSpin(product));
}

/// Enters the crate scene and, given a button, buys with it.
MenuOpening Crate(EProductId product, ERewardId box, std::string button = {},
                  void (*arrange)(sandbox::SPlayer&) = &GiveKeysForNewVehicles) {
    return {.arrange = arrange, .play = [=](Journey& game) {
                EnterCrates(game, product, box);
                // Entering is enough to show the wheel. The showcases and the multi spin come
                // after a purchase, which takes the crate button and then its confirmation.
                if (!button.empty()) {
                    game.Tap(button);
                    game.Tap("ConfirmOpen");
                }
            }};
}

void ShowErrorDialog(Journey&) {
    CBaseGame::Instance().ErrorManager.ShowErrorLocalized("Server.Dialog.ConnectionRejected.Content");
}

void OfferContainer(Journey& game) {
    game.Get<CMenuManagerGlobal>().OpenContainerMenu(CWasteContainerObject::Build(GameObject::Create("Bin")));
}

void OfferToDestroyCoal(Journey& game) {
    game.Get<CMenuManagerGlobal>().OpenMenu<CMenuDestroyMaterial>(
        EGlobalMenuId::DestroyMaterial, [](CMenuDestroyMaterial& menu) { menu.InitOpening(EMaterialId::Coal); });
}

void FollowTruck(Journey& game) {
    // Sent off first, so that there is a truck on its way to follow.
    game.Managers().Vehicles->SendVehicleForMaterial(FirstTruck, EMaterialId::Coal);
    game.Get<CMenuManagerGlobal>().OpenFollowVehicle(FirstTruck);
}

void OpenSmelter(Journey& game) {
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::SmeltFactory, EFactoryOpenSource::NameTag);
}

void PlaceHouse(Journey& game) {
    game.Get<CBuildingBuilder>().Build(House);
}

void EntitleToPremiumSupport(sandbox::SPlayer& player) {
    // This menu's row has no opening of its own, so this state is the only preparation before
    // OpeningOf's request by id.
    player.state.Profile.PremiumSupport = CPremiumSupportEligibilityDto{.IsEligible = true, .EndTime = 4'000'000'000};
}

/// One of those that the shop has that day.
template <EGlobalMenuId Menu> void OpenOffer(Journey& game) {
    // Takes the first set that both belongs to this menu and is placed as a popup, and opens it by
    // the id of its first offer. The return ends the search, so reaching the throw means that no
    // set fitted.
    for (const auto& set : game.Managers().Store->DynamicOffers()) {
        if (MenuOfOffer(set->Type) == Menu && set->IsPlacedIn(EDynamicOfferPlacement::PopupOffer)) {
            return game.Get<CMenuManagerGlobal>().OpenDynamicPopUpOffer(set->Offers.front()->OfferGuid, false);
        }
    }
    throw Exception(Format("No offer opens {0}", Menu));
}

/// The calendar has such an offer on few days.
void SellPair(sandbox::SPlayer& player) {
    CPlayerDataDynamicOfferDto offer{.Currencies = {{ECurrency::SoftKey, 70}},
                                     .Price = {.InGameCurrencyPrice = {ECurrency::HardCurrency, 90}}};
    offer.OfferGuid = offer.OfferName = "Pair";
    offer.HexColorBackground = "#5B3FB5";
    offer.HexColorForeground = "#B99BFF";
    offer.ExpirationTime = 4'000'000'000;
    offer.RemainingBuysCount = offer.MaxBuysCount = 1;
    offer.OfferType = EDynamicOfferType::OnePlusOne;
    // Popup placement is one of the two things that OpenOffer looks for; without it the pair would
    // be passed over.
    player.state.DynamicOffers.OffersSets.emplace_back(std::vector{offer, offer}, EDynamicOfferPlacement::PopupOffer,
                                                       EDynamicOfferTrayIcon::Normal, offer.OfferType);
    // The set holds two copies of one offer, so the second needs an id of its own. OpenOffer goes
    // by the first, which stays "Pair".
    player.state.DynamicOffers.OffersSets.back().Offers.back().OfferGuid = "Gift";
}

template <void (CMenuManagerGlobal::*Open)(EShowBuyEventPassTypeSource, EShowBuyEventPassOriginSource)>
void OfferPremium(Journey& game) {
    (game.Get<CMenuManagerGlobal>().*Open)(EShowBuyEventPassTypeSource::TopButton,
                                           EShowBuyEventPassOriginSource::Rewards);
}

/// The prizes grow out of a button.
template <void (CMenuManagerGlobal::*Open)(RectTransform&)> void ShowPrizes(Journey& game) {
    RectTransform& button = RectOf(game.Find("SettingsHud"));
    // The posted function outlives this one, but `button` is a reference to the game's own object
    // and not to a local.
    MainThread::Post(Unowned([&game, &button] { (game.Get<CMenuManagerGlobal>().*Open)(button); }));
}

void ViewHouse(Journey& game) {
    // The scene brings up its menu by itself, so entering it is the whole opening.
    game.Enter(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(House));
}

} // namespace

void MenuOpening::Run(Journey& game) const {
    if (play) {
        play(game);
    }
    if (call) {
        // Posted after `play` has finished, so it finds the scene that the taps left. The function
        // is copied, so this MenuOpening may go away first, but the journey must outlive the next
        // frame.
        MainThread::Post(Unowned([&game, opening = call] { opening(game); }));
    }
}

MenuOpening OpeningOf(SGameMenuId id) {
    using Global = CMenuManagerGlobal;
    using City = CMenuManagerCity;
    using World = CMenuManagerWorld;
    using enum EProductId;
    // clang-format off
    const std::pair<SGameMenuId, MenuOpening> openings[] = {
        {EBasicMenuId::BasicDialog,          {.call = &ShowErrorDialog}},
        {EGlobalMenuId::ConfirmHardCurrency, Calling(&Global::TryOpenHardCurrencyConfirmMenu, {}, [] { return 5; }, {}, {})},
        {EGlobalMenuId::ContainerReward,     {.call = &OfferContainer}},
        {EGlobalMenuId::Contracts,           Tapping({"ContractsHud"})},
        {EGlobalMenuId::CurrencyExchange,    Calling(&Global::OpenCurrencyExchangeMenu, ECurrency::SoftCurrency, 50000)},
        {EGlobalMenuId::Descriptions,        Calling(&Global::OpenDescriptionMenu, EMenuDescriptionId::VehicleRepair, false)},
        {EGlobalMenuId::DestroyMaterial,     {.call = &OfferToDestroyCoal}},
        {EGlobalMenuId::FollowVehicle,       {.mode = EGameMode::World, .call = &FollowTruck}},
        {EGlobalMenuId::DynamicOffer,        {.call = &OpenOffer<EGlobalMenuId::DynamicOffer>}},
        {EGlobalMenuId::DynamicOfferStandalone, {.arrange = &SellPair, .call = &OpenOffer<EGlobalMenuId::DynamicOfferStandalone>}},
        {EGlobalMenuId::LeaguePassBuyPremium, {.call = &OfferPremium<&Global::OpenBuyPremiumLeaguePass>}},
        {EGlobalMenuId::LeaguePlayerDetail,  Calling(&Global::OpenLeaguePlayerDetail, "rival", {.Level = 50})},
        {EGlobalMenuId::LiveEvent,           Tapping({"LiveEventHud"})},
        {EGlobalMenuId::LiveEventBuyPremium, {.call = &OfferPremium<&Global::OpenBuyPremiumLiveEvent>}},
        {EGlobalMenuId::LiveEventLeaderboardRewards, {.play = &ShowPrizes<&Global::OpenLiveEventLeaderboardRewards>}},
        {EGlobalMenuId::Message,             Tapping({"NewsHud", "NewsCard/Open"})},
        {EGlobalMenuId::NeedMoreResources,   Calling(&Global::OpenNeedMoreResources, EMaterialId::Coal, 30, CGoToSource("Bench"), {}, 30)},
        {EGlobalMenuId::NewLevel,            LevelUp(true)},
        {EGlobalMenuId::NewLevelWithoutUnlocks, LevelUp(false)},
        {EGlobalMenuId::PremiumSupport,      {.arrange = &EntitleToPremiumSupport}},
        {EGlobalMenuId::SkipMenu,            Calling(&Global::OpenHyperloopSkipMenu, {})},
        {EGlobalMenuId::StandaloneMiniGame,  Tapping({"MiniGameHud"})},
        {EGlobalMenuId::StandaloneMiniGameLeaderboardRewards, {.play = &ShowPrizes<&Global::OpenStandaloneMiniGameEventLeaderboardRewards>}},
        {EGlobalMenuId::StandaloneMiniGamePassBuyPremium, {.call = &OfferPremium<&Global::OpenBuyStandaloneMiniGamePass>}},
        {EGlobalMenuId::TransportPassBuyPremium, {.call = &OfferPremium<&Global::OpenBuyTransportPass>}},
        {EGlobalMenuId::VehicleDetail,       Tapping({"VehiclesHud", "VehiclesMenu/Action#1"})},
        {EGlobalMenuId::VehicleEvolution,    Calling(&Global::OpenEvolutionMenu, FirstTruck)},
        {EGlobalMenuId::VehicleRepair,       Calling(&Global::OpenVehicleRepairMenu, FirstTruck)},
        {EGlobalMenuId::Vehicles,            Tapping({"VehiclesHud"})},
        {EGlobalMenuId::WeekendLeaderboardRewards, {.play = &ShowPrizes<&Global::OpenWeekendEventLeaderboardRewards>}},
        {ECityMenuId::BuildBuilding,         {.call = &PlaceHouse}},
        {ECityMenuId::BuildingDetail,        Calling(&City::OpenCityHallMenu)},
        {ECityMenuId::BuyLand,               Calling(&City::OpenBuyLandDialog, ToUnderlying(ELandForSale::LandForSale8))},
        {ECityMenuId::CargoTerminalMaterials, InCargoTerminal(0)},
        {ECityMenuId::CargoTerminalSelectVehicles, InCargoTerminal(1)},
        {ECityMenuId::CargoTerminalAssignVehicle, InCargoTerminal(4)},
        {ECityMenuId::CargoTerminalUnassignVehicle, InCargoTerminal(7)},
        {ECityMenuId::CompanyVisuals,        Calling(&City::OpenCompanyVisualsMenu, ECompanyVisualChange::Icon)},
        {ECityMenuId::Factories,             {.call = &OpenSmelter}},
        {EWorldMenuId::DispatchForContract,  Tapping({"ContractsHud", "ContractCard#1/GoTo"})},
        {EWorldMenuId::DispatchForMaterial,  Calling(&World::OpenDispatchForMaterialMenu, EWorldBuildingId::CoalMine)},
        {EWorldMenuId::NewMaterial,          Calling(&World::OpenNewMaterialMenu, EMaterialId::IronOre)},
        {EWorldMenuId::NewRegion,            Calling(&World::OpenNewRegionMenu, ERegion::Region2)},
        {EBuildingLiveMenuId::BuildingLive,  {.play = &ViewHouse}},
        {ECrateOpeningMenuId::VehicleWheel,  Crate(VehicleBoxKeys, ERewardId::VehicleBox)},
        {ECrateOpeningMenuId::VehicleShowcase, Crate(VehicleBoxKeys, ERewardId::VehicleBox, "OpenCrate")},
        {ECrateOpeningMenuId::MultiSpin,     Crate(VehicleBoxKeys, ERewardId::VehicleBox, "OpenTenCrates")},
        {ECrateOpeningMenuId::ScrewCompensationShowcase, Crate(VehicleBoxKeys, ERewardId::VehicleBox, "OpenCrate", &GiveKeysForOwnedVehicles)},
        {ECrateOpeningMenuId::ScrewWheel,    Crate(AdvancedScrewBox, ERewardId::AdvancedScrewBox)},
        {ECrateOpeningMenuId::ScrewShowcase, Crate(AdvancedScrewBox, ERewardId::AdvancedScrewBox, "OpenCrate")},
        {ECrateOpeningMenuId::SpecialItemWheel, Crate(SpecialItemBoxKeys, ERewardId::SpecialItemBox)},
        {ECrateOpeningMenuId::SpecialItemShowcase, Crate(SpecialItemBoxKeys, ERewardId::SpecialItemBox, "OpenCrate")},
    };
    // clang-format on
    const auto* found = std::ranges::find(openings, id, &std::pair<SGameMenuId, MenuOpening>::first);
    MenuOpening opening = found != std::end(openings) ? found->second : MenuOpening{};
    // HomeOf gives the default, such as City for Vehicles, while FollowVehicle keeps the World of
    // its row.
    if (opening.mode == EGameMode::None) {
        opening.mode = HomeOf(id);
    }
    // Any function in the row already asks for the menu, and adding this one would ask twice.
    // PremiumSupport has just `arrange`, so it gets this request.
    if (!opening.play && !opening.call) {
        opening.call = [id](Journey& game) { ManagerOf(id, game).OpenMenu(id.id); };
    }
    return opening;
}

} // namespace tramvik
