#include "menus/passes/track/TransportPassRewardsContent.h"

#include "art/kit/Kit.h"
#include "menus/passes/adverts/PassSidebarWithRewards.h"
#include "menus/passes/track/EventPassRewardsSlider.h"
#include "menus/passes/track/EventPassSideBar.h"
#include "menus/passes/track/PassRewardClaims.h"
#include "menus/passes/track/TrackMeasures.h"
#include "menus/passes/track/TrackRail.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "menus/passes/track/TransportPassRewardLine.h"
#include "menus/passes/track/TransportPassRewardsNavigation.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/effects/ScrollRectWithNotify.h"

namespace tramvik {

namespace {

Template<CTransportPassRewardLine> LineTemplate(std::string name, EPassTileKind free, EPassTileKind premium) {
    return {std::move(name), &CTransportPassRewardLine::Build, free, premium};
}

/// Names a row of rewards before its first tier.
void BuildRowSign(const kit::Node& content, std::string_view emoji, const char* name, Vec2 corner) {
    const auto sign = content.Column("RowSign", 0).Align(anchor::Center).Size(track::StationWidth, track::TileSize.y);
    sign.At(corner, {0, corner.y > 0 ? -track::TileMargin : track::TileMargin});
    sign.Icon("Icon", theme::IconLarge, emoji);
    sign.Label("Name", theme::Heading, name);
}

/// The arch that the rail runs into. The train rolls over it, and vanishes behind the hill.
kit::Node BuildTunnelMouth(const kit::Node& content) {
    constexpr float Width = 168;
    const auto mouth = content.Box("TunnelMouth").Size(Width, 2 * track::RailHeight).At(anchor::Right);
    mouth.GetRectTransform().SetPivot({track::TunnelWidth / Width, 0.25f});
    return mouth.Paint({.corners = Corners::Top(Width / 2),
                        .top = theme::Ink,
                        .bottom = theme::Ink,
                        .borderWidth = 14,
                        .borderColor = theme::Disabled});
}

kit::Node BuildHill(const kit::Node& content) {
    const Color grass = Color::Lerp(theme::Mint, theme::Confirm, 0.45f);
    constexpr float Width = track::TunnelWidth - 72;
    const auto hill = content.Box("Tunnel").Size(Width, track::Height - 2 * track::TileMargin).At(anchor::Right);
    hill.Paint({.corners = theme::CardCorner,
                .top = theme::Lighter(grass, 0.35f),
                .bottom = grass,
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -4},
                .shadowBlur = 10});
    constexpr std::array<std::pair<Vec2, float>, 6> Trees{
        {{{-30, 220}, 76}, {{34, 188}, 92}, {{-20, 110}, 64}, {{40, -90}, 72}, {{-34, -150}, 96}, {{26, -232}, 80}}};
    for (const auto& [place, size] : Trees) {
        hill.Icon("Tree", size, "🌲").At(anchor::Center, place);
    }
    return hill;
}

} // namespace

CTransportPassRewardsContent& CTransportPassRewardsContent::Build(GameObject& root) {
    auto& content = root.Add<CTransportPassRewardsContent>();
    content.BuildTrack(EPassType::Transport,
                       [](GameObject& bar) -> CEventPassSideBar& { return CTransportPassSidebar::Build(bar); });
    return content;
}

void CTransportPassRewardsContent::BuildTrack(EPassType pass,
                                              FunctionRef<CEventPassSideBar&(GameObject&)> buildSideBar) {
    passType = pass;
    Object().Add<CPassRewardClaims>();
    const auto page = kit::Node(Object()).Row(theme::Gap);
    sideBar = buildSideBar(page.Box("SideBar").Width(300));

    const auto view = page.Box("Track").Grow().Clip(theme::CardCorner);
    const Color gold = theme::Lighter(theme::Sand, 0.45f);
    const Color blue = theme::Lighter(theme::Sky, 0.45f);
    view.Box("Ground").Fill().Paint({.top = gold, .bottom = blue});
    const auto scroll = kit::ScrollArea(view, "Lines", AxisX);
    scroll.view["Scrollbar"].Hidden();
    scroll.view.Fill().Add<CScrollRectWithNotify>();
    rewardsLayout = scroll.view.Add<CTransportPassRewardsLayout>();

    const auto& content = scroll.content;
    const auto rail = content.Box("Rail").Fill({0, track::ExtraRewardsWidth, 0, 0});
    rail.Add<TrackRail>();
    const auto glow = content.Box("Glow").Size(0, 16).At(anchor::Left);
    glow.Paint({.corners = theme::Round,
                .top = theme::Lighter(theme::Sand, 0.5f),
                .bottom = theme::Spend,
                .shadowColor = theme::Spend,
                .shadowBlur = 22});
    BuildRowSign(content, "👑", "TransportPassMenu.Rewards.Premium", anchor::TopLeft);
    BuildRowSign(content, "🎁", "TransportPassMenu.Rewards.Free", anchor::BottomLeft);
    tunnelMouth = BuildTunnelMouth(content);
    const auto lines = content.Box("Grid").Fill().Grid({track::TierWidth, track::Height}, 0);
    lines.Pad({track::StationWidth, track::TunnelWidth, 0, 0}).Align(anchor::Left);
    rewardsLayout->overrideParent = lines;
    rewardsLayout->keepsSpacing = true;
    rewardsLayout->pooledObjectTemplates = {
        LineTemplate("Line", EPassTileKind::Normal, EPassTileKind::Normal),
        LineTemplate("SpecialLine", EPassTileKind::Special, EPassTileKind::Special),
        LineTemplate("SpecialPremiumLine", EPassTileKind::Normal, EPassTileKind::Special)};

    train = content.Part<CEventPassRewardsSlider>("Train", glow.GetRectTransform()).At(anchor::Left);
    tunnelBottom = BuildHill(content);
    extraRewards = content.Part<CTransportPassExtraRewards>("ExtraRewards")
                       .Size(track::ExtraRewardsWidth - theme::Gap, track::Height - 2 * track::TileMargin)
                       .At(anchor::Right, {-theme::GapSmall, 0});
    navigation = view.Part<CTransportPassRewardsNavigation>("Navigation").Fill();
}

} // namespace tramvik
