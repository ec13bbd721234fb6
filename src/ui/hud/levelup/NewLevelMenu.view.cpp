#include "ui/hud/levelup/NewLevelMenu.h"

#include "art/kit/Confetti.h"
#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/particles/CanvasParticles.h"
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
    menu.shouldFreezeRenderer = true;
    menu.AddStrategy(CMenuStrategyScaleBlend());
    const auto stage = kit::Node(root).Column("Stage", theme::Gap).Fill(Padding::All(theme::GapLarge));
    stage.Align(anchor::Center);
    menu.overrideRootTransform = stage;

    AddMedal(menu, stage, hasUnlocks ? 184 : 290);
    stage.Label("Title", theme::OnScene(theme::Display), "LevelUpMenu.Title");
    const auto rewards = stage.Box("Rewards", kit::Stretch::None).Row(theme::Gap);
    for (int i = 0; i < LevelRewardPlaces; ++i) {
        menu.rewardVisuals.push_back(rewards.Part<CLevelUpRewardVisual>("Reward"));
    }

    if (hasUnlocks) {
        menu.unlocksHeading = stage.Label("UnlocksHeading", theme::OnScene(theme::Heading));
        const auto list = kit::ScrollArea(stage, "Unlocks", AxisX);
        list.view.Height(UnlockCardSize.y + 32);
        list.content.Grid(UnlockCardSize).Align(anchor::Top).Pad(0, theme::GapSmall);
        menu.unlocksPool = list.view.Add<CLevelUpUnlocksPool>();
        menu.unlocksPool->pooledObjectTemplates = {UnlockCard(EUnlockCard::Plain), UnlockCard(EUnlockCard::Region),
                                                   UnlockCard(EUnlockCard::Evolution)};
    }

    const auto foot = stage.Box("Foot", kit::Stretch::None).Pad({.top = hasUnlocks ? 0 : theme::GapLarge});
    const auto claim = kit::Button(foot, "Claim", kit::Role::Confirm, "LevelUpMenu.Claim");
    claim.Width(420).Add<CUiButtonSound>();
    claim.Get<Button>().OnClick.AddListener(Bind(&menu, &CNewLevelMenu::OnClaim));
    // For the next level the menu is built anew, and whoever goes on tapping claims that too.
    claim.Add<RapidTaps>("NewLevel");
    menu.claimButtonTween = claim["Caption"].Add<CTweener>(tweenAssets::Pulse(), false);
    return menu;
}

/// The new level's number with a crown, in light that reaches the edges of the screen.
void CNewLevelMenu::AddMedal(CNewLevelMenu& menu, const kit::Node& stage, float badgeSize) {
    constexpr float WiderThanTheScreen = 2600;
    const auto medal = stage.Box("Medal", kit::Stretch::None).Size(badgeSize * 2, badgeSize * 1.36f);
    menu.rays =
        kit::Rays(medal, WiderThanTheScreen, theme::Sand.WithAlpha(0.5f)).Add<CTweener>(tweenAssets::SwingIn(), false);
    const auto glow = medal.Box("Glow").Size(Vec2(badgeSize * 2.6f)).At(anchor::Center);
    glow.Paint({.corners = theme::Round, .softness = badgeSize * 1.1f}).Tint(theme::Sand);
    menu.confetti = kit::Confetti(medal, 140, 1.5f);

    const auto badge = medal.Box("Badge").Size(Vec2(badgeSize)).At(anchor::Bottom);
    badge.Paint({.corners = badgeSize * 0.3f,
                 .top = theme::Lighter(theme::Navigate, 0.3f),
                 .bottom = theme::Navigate,
                 .borderWidth = 12,
                 .shadowColor = theme::Shadow,
                 .shadowOffset = {0, -10},
                 .shadowBlur = 30});
    // Three digits keep off the border.
    const float margin = badgeSize * 0.12f;
    menu.levelNumber = badge.Label("Level", theme::OnColor(theme::Display.Sized(badgeSize * 0.48f)))
                           .Fill({.left = margin, .right = margin});
    medal.Icon("Crown", badgeSize * 0.56f, "👑").At(anchor::Top, {0, badgeSize * 0.03f});
    for (const auto& [name, side] : {std::pair{"StarLeft", anchor::Left}, std::pair{"StarRight", anchor::Right}}) {
        medal.Icon(name, badgeSize * 0.44f, "⭐").At(side, {0, -badgeSize * 0.14f}).Add<CTweener>(tweenAssets::Pulse());
    }
}

} // namespace tramvik
