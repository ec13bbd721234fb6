#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/passes/adverts/GetPremiumCarouselContent.h"
#include "menus/passes/adverts/LastFreeRewardCarouselContent.h"
#include "menus/passes/adverts/PassSidebarWithRewards.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

namespace {

constexpr float AdvertPicture = 216;

struct SAdvertPage {
    kit::Node card;
    kit::Node picture;
    /// The column of the picture.
    kit::Node facts;
};

SAdvertPage AdvertPage(GameObject& root, Color color, const char* titleKey) {
    const auto card = kit::Node(root).Column(theme::GapSmall).Align(anchor::Top).Pad(theme::Gap);
    card.Paint({.corners = theme::CardCorner, .bottom = theme::White.WithAlpha(0.5f)}).Tint(color);
    card.Label("Title", theme::SmallStrong, titleKey);
    const auto middle = card.Column("Middle", theme::GapSmall).Align(anchor::Center).Grow();
    const auto picture = middle.Icon("Picture", AdvertPicture);
    return {card, picture, middle};
}

kit::Node AdvertButton(const kit::Node& card, kit::Role role, const char* textKey, Action<> onClick) {
    const auto button = kit::SmallButton(card, "Go", role, textKey);
    button.Get<Button>().OnClick.AddListener(std::move(onClick));
    return button;
}

} // namespace

CGetPremiumCarouselContent& CGetPremiumCarouselContent::Build(GameObject& root) {
    auto& content = root.Add<CGetPremiumCarouselContent>();
    const SAdvertPage page = AdvertPage(root, theme::Sand, "TransportPassMenu.Carousel.Premium");
    content.icon = page.picture;
    content.valueSticker =
        page.card.Part<CValueMultiplierSticker>("Value").At(anchor::TopRight, {-theme::GapSmall, -56});
    AdvertButton(page.card, kit::Role::Spend, "TransportPassMenu.Carousel.BuyPremium",
                 Bind(&content, &CGetPremiumCarouselContent::OnBuy));
    return content;
}

CLastFreeRewardCarouselContent& CLastFreeRewardCarouselContent::Build(GameObject& root) {
    auto& content = root.Add<CLastFreeRewardCarouselContent>();
    const SAdvertPage page = AdvertPage(root, theme::Sky, "TransportPassMenu.Carousel.LastReward");
    content.icon = page.picture;
    const auto addFact = [&](const char* name, const Picture& picture) {
        const auto row = kit::Amount(page.facts, name, picture, theme::SmallStrong);
        return SFact{row, row["Text"]};
    };
    content.vehicleCapacity = addFact("Capacity", "📦");
    const auto rarityRow = page.facts.Row("Rarity", theme::GapSmall).Align(anchor::Center);
    content.rarityIcon = rarityRow.Part<CUiRarityIconWithBg>("Flag", theme::IconSmall);
    content.rarity = {rarityRow, rarityRow.Label("Name", theme::SmallStrong)};
    content.areaBoost = addFact("Area", "🗺️");
    content.populationBoost = addFact("PopulationBoost", "📈");
    content.maxPopulation = addFact("Population", "👥");
    content.maxMail = addFact("Mail", "✉️");
    AdvertButton(page.card, kit::Role::Navigate, "TransportPassMenu.Carousel.ShowReward",
                 Bind(&content, &CLastFreeRewardCarouselContent::OnShow));
    return content;
}

CTransportPassSidebar& CTransportPassSidebar::Build(GameObject& root) {
    constexpr float SecondsForAPage = 8;
    auto& bar = root.Add<CTransportPassSidebar>();
    const auto column = kit::Node(root).Column(theme::GapSmall);
    const auto pages = column.Part<CUiCarousel>("Adverts", SecondsForAPage).Grow();
    bar.carousel = pages;
    CGetPremiumCarouselContent::Build(bar.carousel->AddPage("PremiumPage"));
    CLastFreeRewardCarouselContent::Build(bar.carousel->AddPage("LastRewardPage"));
    bar.BuildBuyButton(column);
    bar.icon = column["BuyPremium"]["Icon"];
    bar.icon->Object().SetActive(true);
    return bar;
}

CLeaguePassSideBar& CLeaguePassSideBar::Build(GameObject& root) {
    // Wood, bronze, silver and gold.
    constexpr Color LeagueColors[] = {theme::Sand, theme::Rose, theme::Mist, theme::Lighter(theme::Spend, 0.3f)};
    auto& bar = root.Add<CLeaguePassSideBar>();
    const auto column = kit::Node(root).Column(theme::Gap).Align(anchor::Bottom).Pad(theme::Gap);
    std::vector<SpritePtr> backgrounds;
    for (const Color color : LeagueColors) {
        backgrounds.push_back(
            MakeSprite(Shape{.corners = theme::CardCorner, .top = theme::Lighter(color, 0.6f), .bottom = color}));
    }
    column.Paint(theme::White, theme::CardCorner);
    bar.bg = column.Add<CMultiImage>(std::move(backgrounds));
    column.Spacer();
    bar.icon = column.Icon("Reward", AdvertPicture);
    column.Spacer();
    bar.BuildBuyButton(column);
    return bar;
}

} // namespace tramvik
