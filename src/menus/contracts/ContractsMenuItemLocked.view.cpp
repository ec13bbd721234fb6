#include "menus/contracts/ContractsMenuItemLocked.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

namespace tramvik {

CContractsMenuItemLocked& CContractsMenuItemLocked::Build(GameObject& root) {
    constexpr float PanelHeight = 258;
    constexpr float BarWidth = 328;
    auto& overlay = root.Add<CContractsMenuItemLocked>();
    const auto veil = kit::Node(root).Fill().Hidden().Paint(theme::Mist.WithAlpha(0.6f), theme::CardCorner).Solid();
    const auto explain = Bind(&overlay, &CContractsMenuItemLocked::OnLockedContractClick);
    veil.Add<Button>().OnClick.AddListener(explain);

    const auto panel = veil.Column("Panel", theme::GapSmall).Dock(anchor::Bottom, PanelHeight).Pad(theme::Gap);
    overlay.background = panel.Align(anchor::Center).Paint({.corners = Corners::Bottom(theme::CardCorner)});
    overlay.lockIcon = panel.Icon("Icon", theme::IconMedium, "🔒");
    overlay.infoText = panel.Label("Reason", theme::Strong.Wrapped());
    overlay.durationText = CUiText(panel.Label("Duration", theme::Heading));
    const auto getPass = kit::SmallButton(panel, "GetPass", kit::Role::Special, "ContractsMenu.Item.Locked.GetPass");
    getPass.Get<Button>().OnClick.AddListener(explain);
    overlay.getLeaguePremiumPass = getPass;

    const Vec2 abovePanel{0, PanelHeight + theme::GapSmall};
    const Vec2 overProgressBar{0, PanelHeight + 71};
    const auto newPass = kit::Badge(veil, "NewPass", theme::Special, "ContractsMenu.Item.Locked.NewPass")
                             .MinWidth(BarWidth)
                             .At(anchor::Bottom, overProgressBar);
    newPass.Add<CTweener>(tweenAssets::Pulse());
    overlay.newLeaguePassToday = newPass;

    const auto season = kit::Inset(veil, "Season").Size(BarWidth, 106).At(anchor::Bottom, abovePanel);
    season.Pad(theme::GapSmall).Align(anchor::Center);
    const auto name = kit::Amount(season, "Pass");
    overlay.leaguePassRemainingTime = season;
    overlay.leaguePassImage = name["Icon"];
    overlay.leaguePassName = name["Text"];
    overlay.leaguePassTime = CUiText(season.Label("Time", theme::Caption));
    return overlay;
}

CContractsMenuItemUnavailable& CContractsMenuItemUnavailable::Build(GameObject& root) {
    const auto panel =
        kit::Node(root).Hidden().Column(theme::GapLarge).Fill().Pad(theme::GapLarge).Align(anchor::Center);
    auto& overlay = root.Add<CContractsMenuItemUnavailable>();
    panel.Paint(theme::Track, theme::CardCorner).Solid();
    panel.Icon("Icon", theme::IconHuge, "📨");
    panel.Label("Description", theme::Strong.Wrapped(), "ContractsMenu.Item.NotAvailable.WaitForNew");
    overlay.loadingText = panel.Label("Loading", theme::Caption);
    return overlay;
}

} // namespace tramvik
