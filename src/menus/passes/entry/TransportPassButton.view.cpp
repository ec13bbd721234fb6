#include "menus/passes/entry/TransportPassButton.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/hud/mainmenu/TileName.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

const CMainMenuButtonRegistration transportPassButton(EMainMenuButton::TransportPass, &CTransportPassButton::Build);

CTransportPassButton& CTransportPassButton::Build(GameObject& root) {
    constexpr float ChallengesHeight = 60;
    auto& button = root.Add<CTransportPassButton>();
    const auto addTile = [&](const char* name, const char* title) {
        const auto tile = kit::HudPanel(root, name, theme::HudTileSmall);
        tile.Add<CUiButtonSound>();
        CTileName::AddTo(tile, title);
        return tile;
    };
    button.rewardsButton = CTransportPassRewardsButton::Build(addTile("PassRewards", "MainMenu.TransportPass"));
    button.challengesButton = CTransportPassChallengesButton::Build(
        addTile("PassChallenges", "TransportPassMenu.Tab.Challenges").Height(ChallengesHeight));
    return button;
}

CTransportPassRewardsButton& CTransportPassRewardsButton::Build(GameObject& root) {
    auto& button = root.Add<CTransportPassRewardsButton>();
    const kit::Node tile(root);
    button.marker = CUiMarkerWrapper(root);

    const auto season = tile.Column("Season", 0).Align(anchor::Center).Fill(Padding::All(4));
    button.notReadyToClaimCG = season.Add<CanvasGroup>();
    const auto tier = season.Row("Tier", theme::GapSmall).Align(anchor::Center);
    tier.Icon("Icon", theme::IconSmall, "🎟️");
    button.tierStatus = tier.Label("Status", theme::Strong);
    const auto time = season.Label("Time", theme::Caption.Sized(theme::SmallestType).Wrapped());
    button.countdown = time.Add<CUiCountdown>();

    const auto ready = tile.Column("Ready", 0).Align(anchor::Center).Fill({4, 4, 2, 8});
    button.readyToClaimCG = ready.Add<CanvasGroup>();
    ready.Icon("Icon", 62, IconRecipe{.emoji = "🎟️", .badge = "🎁"});
    // It pulses, and stays on the tile.
    const TextStyle caption = theme::SmallStrong.Sized(theme::SmallestType).Colored(theme::Confirm);
    button.collectText = ready.Label("Collect", caption, "Generic.Collect");
    return button;
}

CTransportPassChallengesButton& CTransportPassChallengesButton::Build(GameObject& root) {
    constexpr float RingSize = 40;
    constexpr float RingWidth = 5;
    auto& button = root.Add<CTransportPassChallengesButton>();
    const auto tile = kit::Node(root).Row(6).Pad({.left = theme::GapSmall}).Align(anchor::Left);
    // Clear of the count.
    button.marker = CUiMarkerWrapper(tile.Box("MarkerHolder").Fill({.right = -14, .top = -10}));

    const auto ring = tile.Box("Ring", kit::Stretch::None).Size(RingSize, RingSize).Paint(theme::Track, theme::Round);
    const auto fill = ring.Box("Fill").Fill().Paint(theme::Confirm, theme::Round);
    button.fill = fill;
    button.fill->SetFillMethod(FillMethod::Clockwise);
    ring.Box("Middle").Fill(Padding::All(RingWidth)).Paint(theme::Card, theme::Round);
    button.foreground = ring.Icon("Icon", RingSize - 3 * RingWidth)
                            .At(anchor::Center)
                            .Add<CMultiImage>(std::vector{IconSprite("🎯"), IconSprite("🎁")});
    button.text = tile.Label("Claimed", theme::SmallStrong.Sized(theme::SmallestType));
    return button;
}

} // namespace tramvik
