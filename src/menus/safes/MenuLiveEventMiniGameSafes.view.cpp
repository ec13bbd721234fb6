#include "menus/safes/MenuLiveEventMiniGameSafes.h"

#include "art/kit/Kit.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/safes/MenuSafeDynamicPartsLayout.h"
#include "menus/safes/MenuSafeParticles.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/grid/MenuSafeSpecialItemBehaviourController.h"
#include "menus/safes/grid/MiniGameBombAnimation.h"
#include "menus/safes/tools/MenuSafesBoosterHighlight.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "menus/safes/vault/MenuSafesSafe.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

constexpr float SafeWidth = 400;
constexpr float ToolsHeight = 112;

const CMiniGameScreenRegistration
    safesScreen(EMiniGame::Safes, "🔨", Template<CMenuLiveEventMiniGameBase>("Safes", [](GameObject& root) -> auto& {
                    return CMenuLiveEventMiniGameSafes::Build(root);
                }));

} // namespace

CMenuLiveEventMiniGameSafes& CMenuLiveEventMiniGameSafes::Build(GameObject& root) {
    auto& tab = root.Add<CMenuLiveEventMiniGameSafes>();
    const kit::Node page = kit::Node(root).Fill();
    tab.canvas = CCanvasRaycasterCombo(root);

    const float lowerEdge = ToolsHeight + theme::GapLarge;
    const auto view = kit::ScrollArea(page, "View", AxisX);
    view.view.Fill({.right = SafeWidth + theme::GapLarge, .bottom = lowerEdge});
    const auto complete = page.Box("Complete").Fill({.right = SafeWidth + theme::GapLarge, .bottom = lowerEdge});
    kit::EmptyState(complete, "🏆", "LiveEvent.MiniGame.Safes.Complete");
    auto& completeGroup = complete.Add<CanvasGroup>();
    completeGroup.SetShown(false);

    const auto grid = view.content.Part<CMenuSafeGrid>("Grid", completeGroup).Size(100, 440).At(anchor::Left);
    tab.grid = grid;
    const kit::Node effects(tab.grid->Effects());
    tab.particles = effects.Part<CMenuSafeParticles>("Particles").Fill();
    tab.bombAnimation = effects.Part<CMiniGameBombAnimation>("Explosion").Size(0, 0).At(anchor::Center);
    tab.dynamicPartsLayout = CMenuSafeDynamicPartsLayout::Build(view.view, grid.GetRectTransform());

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
