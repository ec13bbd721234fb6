#include "ui/hud/levelup/NewLevelMenu.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/GridLayout.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

constexpr int LevelRewardPlaces = 7;
constexpr Vec2 UnlockCardSize{236, 296};

const CMenuRegistration newLevelMenu(EGlobalMenuId::NewLevel,
                                     Template<CNewLevelMenu>("NewLevel", &CNewLevelMenu::Build, true));
const CMenuRegistration plainNewLevelMenu(EGlobalMenuId::NewLevelWithoutUnlocks,
                                          Template<CNewLevelMenu>("NewLevel", &CNewLevelMenu::Build, false));

using EUnlockCard = CLevelUpUnlockVisual::ECard;

Template<CLevelUpUnlockVisual> UnlockCard(EUnlockCard kind) {
    return Template<CLevelUpUnlockVisual>("Unlock", &CLevelUpUnlockVisual::Build, kind);
}

} // namespace

CLevelUpUnlockVisual& CLevelUpUnlockVisual::Build(GameObject& root, ECard kind) {
    auto& visual = root.Add<CLevelUpUnlockVisual>();
    const auto card = kit::Card(root).Column(4).Pad(12);
    const Color backdrop = kind == ECard::Plain ? theme::Sky : kind == ECard::Region ? theme::Sand : theme::Lilac;
    const auto art = kit::CardArt(card, backdrop, 170);
    if (kind != ECard::Plain) {
        kit::Rays(art.Box("Shine").Fill().Clip(theme::CardCorner), 320, theme::White.WithAlpha(0.9f))
            .Add<CTweener>(tweenAssets::SlowSpin());
    }
    visual.icon = art.Icon("Icon", 140);
    visual.buildingCount = art.Label("Count", theme::OnScene(theme::Heading)).At(anchor::BottomRight, {-12, 4});
    visual.typeText = kind == ECard::Plain
                          ? card.Label("Type", theme::Caption)
                          : kit::Badge(card, "Type", kind == ECard::Region ? theme::Confirm : theme::Navigate)["Text"];
    visual.title = card.Label("Name", theme::SmallStrong.Wrapped()).Height(kind == ECard::Plain ? 72 : 64);
    return visual;
}

CLevelUpRewardVisual& CLevelUpRewardVisual::Build(GameObject& root) {
    auto& visual = root.Add<CLevelUpRewardVisual>();
    const auto card = kit::Card(root).Column(0).Pad(12).Width(152);
    const auto tile = card.Part<CRewardTile>("Tile");
    visual.tile = tile;
    const auto parts = tile["Picture"].Box("Evolution").Fill().Grid(Vec2(theme::IconLarge / 2), 0, 2);
    for (const EMaterialId part :
         {EMaterialId::TrainAxle1, EMaterialId::ShipPropeller1, EMaterialId::PlaneEngine1, EMaterialId::TruckWheel1}) {
        parts.Icon("Part", theme::IconLarge / 2, SpriteOf(part));
    }
    visual.evolutionGraphics = parts;
    return visual;
}

CNewLevelMenu& CNewLevelMenu::Build(GameObject& root, bool hasUnlocks) {
    auto& menu = root.Add<CNewLevelMenu>();
    MakeScreenLayer(root, canvasOrder::FullScreenMenus);
    const auto dialog = kit::Dialog(root, "LevelUpMenu.Title", hasUnlocks ? 1320 : 1100);
    menu.UseWindow(dialog);
    dialog.root.Pad({theme::GapLarge, theme::GapLarge, 112, theme::GapLarge});
    dialog.close.Hidden();
    dialog.body.Column(theme::Gap).Pad(theme::GapHuge, theme::GapLarge);

    const auto top = dialog.body.Row("Top", theme::GapHuge).Align(anchor::Center);
    top.Pad(theme::Gap, hasUnlocks ? theme::GapSmall : theme::GapHuge).Clip(theme::CardCorner);
    top.Paint({.corners = theme::CardCorner, .top = theme::Sand, .bottom = theme::Lighter(theme::Sand, 0.55f)});
    const auto medal = top.Box("Medal").Size(220, 200);
    kit::Rays(medal, 900, theme::White.WithAlpha(0.8f)).Add<CTweener>(tweenAssets::SlowSpin());
    medal.Box("Glow").Fill().Paint({.corners = theme::Round, .softness = 70});
    const auto badge = medal.Box("Badge").Size(160, 160);
    badge.Paint({.corners = 48,
                 .top = theme::Lighter(theme::Navigate, 0.25f),
                 .bottom = theme::Navigate,
                 .borderWidth = 8,
                 .shadowColor = theme::Shadow,
                 .shadowOffset = {0, -6},
                 .shadowBlur = 16});
    menu.levelNumber = badge.Label("Level", theme::OnColor(theme::Display));
    medal.Icon("Sparkles", theme::IconLarge, "✨").At(anchor::TopRight, {12, 8}).Add<CTweener>(tweenAssets::Pulse());

    const auto rewards = top.Column("Rewards", theme::GapSmall).Align(anchor::Left);
    rewards.Label("Heading", theme::Heading.Left(), "LevelUpMenu.Rewards");
    const auto row = rewards.Row("Row", 12);
    for (int i = 0; i < LevelRewardPlaces; ++i) {
        menu.rewardVisuals.push_back(row.Part<CLevelUpRewardVisual>("Reward"));
    }

    if (hasUnlocks) {
        dialog.body.Label("UnlocksHeading", theme::Heading, "LevelUpMenu.Unlocks");
        const auto list = kit::ScrollArea(dialog.body, "Unlocks", AxisX);
        list.view.Height(UnlockCardSize.y + 32);
        list.content.Grid(UnlockCardSize).Align(anchor::Top).Pad(0, theme::GapSmall);
        menu.unlocksPool = list.view.Add<CLevelUpUnlocksPool>();
        menu.unlocksPool->pooledObjectTemplates = {UnlockCard(EUnlockCard::Plain), UnlockCard(EUnlockCard::Region),
                                                   UnlockCard(EUnlockCard::Evolution)};
    }

    const auto claim = kit::Button(dialog.buttons, "Claim", kit::Role::Confirm, "LevelUpMenu.Claim").Width(420);
    claim.Add<CUiButtonSound>();
    claim.Get<Button>().OnClick.AddListener(Bind(&menu, &CNewLevelMenu::OnClaim));
    menu.claimButtonTween = claim["Caption"].Add<CTweener>(tweenAssets::Pulse(), false);
    return menu;
}

} // namespace tramvik
