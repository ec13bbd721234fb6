#include "menus/shop/ShopMenu.h"

#include "art/kit/Kit.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "menus/shop/ContinuousTabMenuLayout.h"
#include "menus/shop/CurrencyShopItem.h"
#include "menus/shop/DispatcherShopItems.h"
#include "menus/shop/ShopButtons.h"
#include "menus/shop/ShopMenuCrates.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration shopMenu(EGlobalMenuId::Shop, Template<CShopMenu>("Shop", &CShopMenu::Build));

CShopMenu& CShopMenu::Build(GameObject& root) {
    auto& menu = root.Add<CShopMenu>();
    const auto window = kit::Window(root, "ShopMenu.Title");
    menu.UseWindow(window);

    const auto bar = kit::TabBar(window.body);
    for (const std::string name : {"BestOffer", "Dispatchers", "Vehicles", "DollarsAndCoins", "SkipIts"}) {
        const std::string key = "ShopMenu.Tab." + name;
        menu.tabButtons.emplace_back(kit::Tab(bar, name + "Tab", key).Add<CShopTabButton>());
    }

    menu.layout = window.body.Part<CContinuousTabMenuLayout>("Layout").Grow();
    // TODO(CSpecialOffersShopSegment): its cards.
    menu.layout->AddSegment("SpecialOffers");
    menu.BuildDispatchers();
    menu.BuildVehicles();
    menu.BuildCurrencies();
    menu.BuildSkipIts();
    return menu;
}

void CShopMenu::BuildDispatchers() {
    const auto row = layout->AddSegment("DispatchersSegment");
    row.Part<CDispatcherPermanentShopPack>("PermanentPack");
    row.Part<CDispatcherPermanentShopItem>("PermanentDispatcher");
    row.Part<CDispatcherForAdShopItem>("DispatcherForAd");
    row.Part<CDispatcherTemporaryShopPack>("TemporaryPack");
    for (const EDispatcher id : {EDispatcher::Caroline, EDispatcher::Maurice, EDispatcher::Oliver}) {
        row.Part<CDispatcherTemporaryShopItem>(Format("Hire{0}", EnumName(id)), id);
    }
}

void CShopMenu::BuildVehicles() {
    using Product = EProductId;
    using Seen = ECustomPlayerData;
    const auto row = layout->AddSegment("VehiclesSegment");
    const auto box = [&row](std::string name, const CShopMenuVehicleBox::SSetup& setup) {
        return row.Part<CShopMenuVehicleBox>(std::move(name), setup);
    };
    screwBoxFree = row.Part<CShopMenuScrewBox>("ScrewBox").Get<CShopMenuScrewBox>();
    screwBoxBig = row.Part<CShopMenuScrewBoxBig>("BigScrewBox").Get<CShopMenuScrewBoxBig>();
    vehicleBox = box("VehicleBox", {Product::VehicleBoxHard, Product::VehicleBoxKeys, 0, 0, Seen::None, theme::Sky});
    advancedVehicleBox = box("AdvancedVehicleBox", {Product::AdvancedVehicleBoxHard, Product::AdvancedVehicleBoxKeys, 4,
                                                    8, Seen::AdvancedVehicleBoxUnlockSeen, theme::Lilac});
    specialItemBox = box("SpecialItemBox", {Product::SpecialItemBoxHard, Product::SpecialItemBoxKeys, 14, 18,
                                            Seen::SpecialItemsBoxUnlockSeen, theme::Mint});
    premiumVehicleBox =
        box("PremiumVehicleBox", {Product::PremiumVehicleBox, Product::None, 4, 8, Seen::None, theme::Sand});
}

void CShopMenu::BuildCurrencies() {
    const auto row = layout->AddSegment("CurrenciesSegment");
    for (const EProductId product : CConfigStaticStoreSortiment::currencyProducts) {
        if (product == EProductId::SmallSilverPack) {
            offerwallItem = row.Part<COfferwallShopItem>("Offerwall").Get<COfferwallShopItem>();
        }
        row.Part<CCurrencyShopItem>(std::string(EnumName(product)), product);
    }
}

void CShopMenu::BuildSkipIts() {
    const auto row = layout->AddSegment("SkipItsSegment");
    const auto status = kit::Card(row, "SkipItsStatus").Size(300, 620).Align(anchor::Center);
    status.Icon("Video", theme::IconHuge, "🎬");
    skipItsStatus = status.Label("Amount", theme::Heading.Wrapped());
    status.Label("Description", theme::Caption.Wrapped(), "ShopMenu.SkipIts.Description");
    for (const EProductId product : CConfigStaticStoreSortiment::skipItsProducts) {
        row.Part<CCurrencyShopItem>(std::string(EnumName(product)), product);
    }
}

} // namespace tramvik
