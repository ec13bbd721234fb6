#include "menus/leaderboard/LiveEventLeaderboardItem.h"

#include "art/kit/Kit.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/UiTintSwapper.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"
#include "ui/widgets/texts/PlayerNameFont.h"

namespace tramvik {

namespace {

constexpr float TokensWidth = 230;

} // namespace

CLiveEventLeaderboardItem& CLiveEventLeaderboardItem::BuildRow(CLiveEventLeaderboardItem& item) {
    const auto root = kit::Node(item.Object()).Dock(anchor::Top, Height).Tappable();
    // Rows are placed by their middles.
    root.GetRectTransform().SetPivot(anchor::Center);
    const auto card = root.Row("Card", theme::Gap).Fill().Pad(theme::GapLarge, 0).Align(anchor::Left);
    card.Paint({.corners = theme::InsetCorner,
                .shadowColor = theme::Shadow.WithAlpha(0.14f),
                .shadowOffset = {0, -3},
                .shadowBlur = 8});
    item.backgroundTintSwapper = card.Add<CUiTintSwapper>(std::vector{theme::Lighter(theme::Sand, 0.25f), theme::Card});

    item.positionNumber = card.Label("Position", theme::Heading).Width(88);
    const auto logo = card.Part<CHeadquartersMenuCompanyLogoVisuals>("Logo", Height - theme::Gap);
    item.companyLogo = logo;
    item.frameMaskTintSwapper =
        logo["Mask"].Add<CUiTintSwapper>(std::vector{theme::Lighter(theme::Spend, 0.5f), theme::Sky, theme::Panel});
    item.playerName = card.Label("Name", theme::Strong.Left().Untrusted());
    UsePlayerNameFont(*item.playerName);
    const auto online = card.Box("Online").Size(16, 16).Paint(theme::Confirm, theme::Round);
    item.onlineStatus = online.Add<CanvasGroup>();
    card.Spacer();

    const auto tokens = card.Row("Tokens", theme::GapSmall).Width(TokensWidth).Align(anchor::Right);
    item.tokensAmount = tokens.Label("Amount", theme::Heading.Right());
    item.tokensIconHolder = tokens.Icon("Token", 52);

    const auto tier = root.Row("Tier", theme::GapSmall).Hug().At(anchor::TopLeft, {theme::GapLarge, 22});
    tier.Pad(theme::Gap, 2).Align(anchor::Center).Paint(theme::White, theme::Round);
    item.tierCG = tier.Add<CanvasGroup>();
    item.tierTintSwapper = tier.Add<CUiTintSwapper>(std::vector{theme::Spend, theme::SoftInk});
    item.tierMedal = tier.Icon("Medal", 30).Add<CMultiImage>(std::vector{IconSprite("🏆"), IconSprite("🏅")});
    item.tierText = tier.Label("Text", theme::OnColor(theme::SmallStrong));
    return item;
}

CLiveEventLeaderboardItem& CLiveEventLeaderboardItem::Build(GameObject& root) {
    auto& item = BuildRow(root.Add<CLiveEventLeaderboardItem>());
    item.tokensIcon = item.tokensIconHolder->Object().Add<CLiveEventSprite>(ELiveEventGraphicsPlacement::TokenM);
    return item;
}

CLiveEventLeaderboardItem& CLiveEventLeaderboardFloatingWindow::Build(GameObject& root) {
    auto& item = root.Add<CLiveEventLeaderboardFloatingWindow>();
    BuildRow(item);
    item.tokensIcon = item.tokensIconHolder->Object().Add<CLiveEventSprite>(ELiveEventGraphicsPlacement::TokenM);
    return item;
}

} // namespace tramvik
