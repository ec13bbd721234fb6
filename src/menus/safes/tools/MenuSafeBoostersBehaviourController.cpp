/*
 * Turns a tap on a box into the work of the selected tool. Process picks the method by the
 * selected currency, and each booster method works out which cells it reaches. Break then uncovers
 * those that are still closed, reports them to the player data and hands the discoveries back, for
 * the grid to show at the booster's own pace. The hammer goes its own way: it checks the stock and
 * the connection first, and damages a single box.
 */
#include "menus/safes/tools/MenuSafeBoostersBehaviourController.h"

#include "config/minigames/safes/SafeGridGeometry.h"
#include "menus/liveevent/minigame/MiniGameBombAnimation.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/MenuSafeParticles.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "menus/safes/grid/MenuSafeGridBoxes.h"
#include "menus/safes/tools/MenuSafesCurrencyField.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

namespace tramvik {

using Boxes = CMiniGameSafeSectorBoxesHelper;

CMenuSafeBoostersBehaviourController::CMenuSafeBoostersBehaviourController(CMenuLiveEventMiniGameSafes& tab)
    : parent(tab) {}

void CMenuSafeBoostersBehaviourController::Process(SInt2 gridPosition, RectTransform& box) {
    switch (parent->CurrencyFieldsManager().SelectedCurrencyField().Currency()) {
    case ECurrency::MiniGameSafesBomb:
        UseBomb(gridPosition, box);
        break;
    case ECurrency::MiniGameSafesDrill:
        UseDrill(gridPosition, box);
        break;
    case ECurrency::MiniGameSafesLightning:
        UseLightning(gridPosition);
        break;
    default:
        UseHammer(gridPosition);
        break;
    }
    // Runs after a refused hammer blow too. It also tells the listeners of the selection, and that
    // is what ends the booster highlight.
    parent->CurrencyFieldsManager().SetSelectedDefaultCurrency();
}

// Both checks come before Discover, so a refused blow uncovers nothing and sends no request. The
// request carries the cell that Discover returned, while the grid repaints the box that was
// tapped.
void CMenuSafeBoostersBehaviourController::UseHammer(SInt2 target) {
    if (!parent->PlayerDataSafes().HaveHammerCurrency()) {
        parent->CurrencyFieldsManager().SelectedCurrencyField().TryProcessNotEnoughCurrency();
        return;
    }
    if (parent->TryShowClientOfflineDialogOnNetworkUnreachable()) {
        return;
    }
    const SSafeDiscovery found = parent->Locator().Discover(target, EBoxHit::Damages);
    parent->PlayerDataSafes().RequestUseHammer(found.Cell);
    parent->Grid().UpdateBoxStateOnReveal(parent->Locator().GetBoxData(target), found.Hit);
}

void CMenuSafeBoostersBehaviourController::UseBomb(SInt2 target, const RectTransform& box) {
    std::vector<SInt2> cross = Boxes::GetAdjacentPositions(target, parent->Locator().GridSize());
    cross.push_back(target);
    // Read before the grid reacts to the break, so that the blast starts where the box stood at
    // the tap.
    const Vec3 middle = box.Position();
    parent->Grid().OnBoosterUsed(Break(ECurrency::MiniGameSafesBomb, cross));
    parent->BombAnimation().Animate(middle);
}

void CMenuSafeBoostersBehaviourController::UseDrill(SInt2 target, const RectTransform& box) {
    constexpr float SecondsPerRow = 0.18f;
    const std::vector<SInt2> column = Boxes::GetAllPositionsInColumn(target, parent->Locator().GridSize());
    parent->Particles().PlayDrill(box);
    // The grid gets the time per row along with the discoveries: at 0.18 seconds, three rows take
    // 0.54.
    parent->Grid().OnBoosterDrillUsed(Break(ECurrency::MiniGameSafesDrill, column), SecondsPerRow);
}

void CMenuSafeBoostersBehaviourController::UseLightning(SInt2 target) {
    constexpr float SecondsPerStrike = 0.2f;
    CMenuSafeGridPositionLocator& locator = parent->Locator();
    const std::vector<SInt2> targets = Boxes::GetRandomNonRevealedPositions(
        target, locator.GetNonRevealedPositions(), CConfigStaticLiveEventMiniGameSafes::BoosterLightningMaxTargets,
        locator.Random());
    float delay = 0;
    for (const SInt2& cell : targets) {
        if (const RectTransform* box = parent->Grid().Boxes().GetBoxRectTransform(cell)) {
            parent->Particles().PlayLightning(box->Position(), delay);
        }
        // Counts on even when a cell has no box to strike, so the later strikes keep their time.
        // The first falls at 0, the second at 0.2 and the third at 0.4 seconds, the same step that
        // the grid is given below.
        delay += SecondsPerStrike;
    }
    parent->Grid().OnBoosterLightningUsed(Break(ECurrency::MiniGameSafesLightning, targets), SecondsPerStrike);
}

// Cells that are already revealed are left out, so the result can be shorter than the footprint,
// but it keeps its order. If two boxes of a bomb's five are open, three discoveries come back.
// They go out in one request after the loop, not one for each cell.
std::vector<SSafeDiscovery> CMenuSafeBoostersBehaviourController::Break(ECurrency booster,
                                                                        std::span<const SInt2> footprint) {
    std::vector<SSafeDiscovery> broken;
    for (const SInt2& cell : footprint) {
        if (!parent->Locator().IsPositionRevealed(cell)) {
            broken.push_back(parent->Locator().Discover(cell, EBoxHit::Breaks));
        }
    }
    parent->PlayerDataSafes().RequestUseBooster(booster, CellsOf(broken));
    return broken;
}

} // namespace tramvik
