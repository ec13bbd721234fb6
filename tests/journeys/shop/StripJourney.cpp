#include "art/kit/Kit.h"
#include "journeys/shop/OfferShop.h"
#include "menus/shop/strip/ContinuousTabMenuBase.h"
#include "menus/shop/strip/TestTabSegment.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// A strip of six test segments.
class CSampleStripMenu final : public CContinuousTabMenuBase {
public:
    static CSampleStripMenu& Build(GameObject& root) {
        auto& menu = root.Add<CSampleStripMenu>();
        const auto window = kit::Window(root, "ShopMenu.Title");
        menu.UseWindow(window);
        const auto bar = kit::TabBar(window.body);
        menu.layout = window.body.Part<CContinuousTabMenuLayout>("Layout").Grow();
        for (int i = 0; i < 6; ++i) {
            menu.layout->AddSegment<CTestTabSegment>("Segment");
            menu.tabButtons.emplace_back(kit::Tab(bar, "Tab", kit::Literal(std::to_string(i))).Add<CTabButton>());
        }
        return menu;
    }
};

TEST(StripJourney, SegmentsThatAreNotOpenYetTakeNoRoom) {
    constexpr EGlobalMenuId Id = EGlobalMenuId::LeaguePlayerDetail;
    const CMenuRegistration strip(Id, Template<CSampleStripMenu>("SampleStrip", &CSampleStripMenu::Build));
    Journey game(ELikeABossPreset::PlayerLevel3);
    game.Get<CMenuManagerGlobal>().OpenMenu<CSampleStripMenu>(Id);
    game.Wait(1);
    const auto& menu = game.Find("SampleStrip").Get<CSampleStripMenu>();
    EXPECT_EQ(menu.CurrentActiveButton(), 2);
    EXPECT_EQ(menu.GetSegment<CTestTabSegment>(4)->HorizontalPosition(), 3 * theme::GapHuge + 2 * 1200);
    EXPECT_EQ(menu.GetSegment<CTestTabSegment>(6), nullptr);

    game.Tap("SampleStrip/Tab#5");
    game.Wait(1);
    EXPECT_EQ(menu.CurrentActiveButton(), 4);
}

TEST(StripJourney, ATappedTabLightsUpThoughTheStripStandsThereAlready) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Only", EDynamicOfferType::Normal, {{.Currencies = {SomeKeys}, .Price = OfferForCash}});
    }));
    OpenShopAt(game, "BestOfferTab");
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::BestOffer);
}

} // namespace

} // namespace tramvik
