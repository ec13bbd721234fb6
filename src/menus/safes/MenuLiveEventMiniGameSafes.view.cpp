#include "menus/safes/MenuLiveEventMiniGameSafes.h"

#include "art/kit/Kit.h"
#include "art/kit/Prop.h"
#include "art/models/Palette.h"
#include "menus/liveevent/minigame/MiniGameBombAnimation.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/safes/MenuSafeDynamicPartsLayout.h"
#include "menus/safes/MenuSafeParticles.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/grid/MenuSafeSpecialItemBehaviourController.h"
#include "menus/safes/tools/MenuSafesBoosterHighlight.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "menus/safes/vault/MenuSafesSafe.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

constexpr float SafeWidth = 424;
constexpr float ToolsHeight = 112;

const CMiniGameScreenRegistration
    safesScreen(EMiniGame::Safes, "🔨", Template<CMenuLiveEventMiniGameBase>("Safes", [](GameObject& root) -> auto& {
                    return CMenuLiveEventMiniGameSafes::Build(root);
                }));

/// The wall and the floor of the vault, with a lamp over the crates and one over the safe.
void BuildVault(const kit::Node& room) {
    constexpr Color Wall = Color::Hex(0x6C7FA0);
    constexpr Color Floor = Color::Hex(0x39465D);
    constexpr float FloorHeight = 70;
    constexpr float PanelWidth = 216;
    constexpr int MostPanels = 12;
    room.Paint({.corners = theme::CardCorner, .top = Wall.Shaded(0.72f), .bottom = Wall}).Clip(theme::CardCorner);
    for (int i = 1; i < MostPanels; ++i) {
        const auto seam = room.Box("Seam").Dock(anchor::Left, 4).Paint(theme::Ink.WithAlpha(0.16f));
        seam.GetRectTransform().SetAnchoredPosition({PanelWidth * static_cast<float>(i), 0});
    }
    const auto light = [&room](Vec2 side, Vec2 place, Vec2 size) {
        const kit::Node lamp = room.Box("Lamp").Size(0, 0).At(side, place);
        kit::Prop(lamp).Glow({0, -60}, size, theme::White.WithAlpha(0.2f));
        kit::Prop(lamp).Flat({0, 0}, {130, 18}, palette::Lamp, 9);
    };
    light(anchor::Top, {-SafeWidth / 2, -8}, {1100, 620});
    light(anchor::TopRight, {-SafeWidth / 2, -8}, {560, 620});
    room.Box("Floor").Dock(anchor::Bottom, FloorHeight).Paint({.top = Floor, .bottom = Floor.Shaded(0.8f)});
    room.Box("Skirting").Dock(anchor::Bottom, 8, {.bottom = FloorHeight}).Paint(theme::Ink.WithAlpha(0.35f));
}

} // namespace

CMenuLiveEventMiniGameSafes& CMenuLiveEventMiniGameSafes::Build(GameObject& root) {
    auto& tab = root.Add<CMenuLiveEventMiniGameSafes>();
    const kit::Node page = kit::Node(root).Fill();
    tab.canvas = CCanvasRaycasterCombo(root);

    const float lowerEdge = ToolsHeight + theme::GapLarge;
    BuildVault(page.Box("Room").Fill({.bottom = lowerEdge}));
    const auto view = kit::ScrollArea(page, "View", AxisX);
    view.view.Fill({.left = theme::Gap, .right = SafeWidth + theme::Gap, .bottom = lowerEdge});
    kit::TuckScrollbar(view);
    const auto complete = page.Box("Complete").Fill({.right = SafeWidth, .bottom = lowerEdge});
    kit::EmptyState(complete, "🏆", "LiveEvent.MiniGame.Safes.Complete");
    complete["Text"].Get<Label>().SetStyle(theme::OnScene(theme::Title));
    auto& completeGroup = complete.Add<CanvasGroup>();
    completeGroup.SetShown(false);

    const auto grid = view.content.Part<CMenuSafeGrid>("Grid", completeGroup).Size(100, 440).At(anchor::Left);
    tab.grid = grid;
    const kit::Node effects(tab.grid->Effects());
    tab.particles = effects.Part<CMenuSafeParticles>("Particles").Fill();
    tab.bombAnimation = effects.Part<CMiniGameBombAnimation>("Explosion").Size(0, 0).At(anchor::Center);
    const auto more = page.Icon("MoreBoxes", 44, Symbol::Right).At(anchor::Right, {22 - SafeWidth, lowerEdge / 2});
    tab.dynamicPartsLayout = CMenuSafeDynamicPartsLayout::Build(view.view, grid.GetRectTransform(), more);

    tab.safe = page.Part<CMenuSafesSafe>("Vault").Dock(anchor::Right, SafeWidth, {.bottom = lowerEdge});

    const auto tools = page.Box("Foot").Dock(anchor::Bottom, ToolsHeight).Row(theme::Gap).Align(anchor::Left);
    tab.currencyFieldsManager = tools.Part<CMenuSafesCurrencyFieldsManager>("Tools");
    tools.Spacer();
    tab.infoButton = tools.Part<CHintButton>("Help", ECustomPlayerData::None);
    tab.rewardsMenuButton = tools.Part<CUiMiniGameRewardsButton>("Rewards");

    tab.boosterHighlight = page.Part<CMenuSafesBoosterHighlight>("Highlight").Fill();
    return tab;
}

} // namespace tramvik
