/*
 * Runs the shaft: it places biomes ahead of the digging front, scrolls down as floors are
 * completed and returns biomes to the pool once they leave the view. A tap on a cell goes through
 * TryClaimSlotItem to the boosters, and OnDigEnded closes the dig. TryUpdateFloorProgress moves
 * the front on. Placement and scrolling share countCompletedFloors, countActiveFloors and
 * nextBiomeIndex, so these must change together.
 */
#include "menus/mining/board/MiningGridViewer.h"

#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/auto/AutoMiningContent.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/progress/MiningProgressMetersText.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "menus/mining/tools/MenuMiningBoostersBehaviourController.h"
#include "menus/mining/tools/MenuMiningParticles.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "menus/mining/tools/MiningCurrencyField.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

using namespace miningBoard;

// The tab comes first because Manager() and the generation of biomes reach everything through it.
void CMiningGridViewer::Init(CMenuLiveEventMiniGameMining& owner) {
    tab = owner;
    boosters->Init(*this);
    GenerateFirstTimeBiomesSequence();
}

void CMiningGridViewer::OnOpen() {
    for (CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        biome->SetActiveTweens(true);
    }
}

void CMiningGridViewer::OnClose() {
    boosters->FinishAll();
    // Completed and not killed, so that the content comes to rest on its target floor and not
    // between two.
    moveTween.Complete();
    particles->Stop();
    for (CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        biome->SetActiveTweens(false);
    }
}

CPlayerDataLiveEventsManagerMining& CMiningGridViewer::Manager() const {
    return tab->Manager();
}

CMiningRewardProgressBar& CMiningGridViewer::RewardProgressBar() const {
    return tab->RewardProgressBar();
}

bool CMiningGridViewer::IsAutoMiningProcess() const {
    return tab->AutoMining().IsProcessing();
}

bool CMiningGridViewer::IsBusy() const {
    return moveTween.IsActive() || boosters->IsBusy();
}

void CMiningGridViewer::GenerateFirstTimeBiomesSequence() {
    Nullable<Cell> lastBrokenCell;
    const auto sequence = Manager().GetStartBiomesSequence(lastBrokenCell);
    if (lastBrokenCell) {
        // Without a last broken cell the count stays at 0 and the view starts at the surface.
        countCompletedFloors = Manager().GetHighestCompletedFloor(*lastBrokenCell).FromTop;
    }
    // What has been scrolled past stays away.
    constexpr int FloorsAbove = static_cast<int>(TopMargin / BlockSize) + 1;
    nextBiomeIndex = sequence.front()->Index();
    // Skips a biome when the next one already starts far enough above the front. With 20 floors
    // completed and FloorsAbove at 3, a biome is skipped if its successor starts at floor 17 or
    // higher up. The last biome of the sequence is not skipped, so there is one to begin with.
    while (nextBiomeIndex < sequence.back()->Index() &&
           Manager().GetTotalCellFloorPosition(nextBiomeIndex + 1, 0) <= countCompletedFloors - FloorsAbove) {
        ++nextBiomeIndex;
    }
    // Biomes are placed before the content moves, since the move without animation checks the
    // placed ones at once.
    TryGenerateNextBiomes();
    MoveContent(false);
    tab->MetersText().ShowAtOnce(countCompletedFloors + MetersPerBlock);
}

void CMiningGridViewer::TryGenerateNextBiomes() {
    // PlaceBiome raises countActiveFloors to the end of the new biome, which is what brings this
    // loop to its end.
    while (countActiveFloors < countCompletedFloors + FloorsAhead && Manager().CanGenerateNextBiome(nextBiomeIndex)) {
        PlaceBiome(nextBiomeIndex++);
    }
}

void CMiningGridViewer::PlaceBiome(int index) {
    const auto biome = Manager().GetOrGenerateNextBiome(index);
    CMiniGameBiomeContainer& container = biomeContainersPool->Get().item;
    container.Repaint(biome, Manager().GetTotalCellFloorPosition(index, 0), *this);
    container.SetActiveTweens(true);
    countActiveFloors = container.EndFloor();
    // The height covers the surface and all floors down to the end of this biome, including floors
    // whose biomes have gone back to the pool. Positions in the content thus stay put while biomes
    // come and go.
    content->SetHeight(TopMargin + static_cast<float>(countActiveFloors) * BlockSize);
}

void CMiningGridViewer::TryUpdateFloorProgress(const Cell& cell, bool useAnimation) {
    const int completed = Manager().GetHighestCompletedFloor(cell).FromTop;
    // A cell broken beside or above the front opens no new floor, so nothing scrolls.
    if (completed <= countCompletedFloors) {
        return;
    }
    countCompletedFloors = completed;
    // The new rock has to be in place before the scroll brings it into view.
    TryGenerateNextBiomes();
    tab->MetersText().UpdateProgress(completed + MetersPerBlock, useAnimation);
    // Ends a scroll still under way, so that MoveContent measures its distance from a whole floor.
    moveTween.Complete();
    MoveContent(useAnimation);
}

void CMiningGridViewer::MoveContent(bool useAnimation) {
    constexpr float SecondsPerFloor = 0.4f;
    const float from = content->AnchoredPosition().y;
    const float target = static_cast<float>(countCompletedFloors) * BlockSize;
    if (useAnimation) {
        // The time grows with the distance: three floors take 1.2 seconds. The meters text counts
        // at the same 0.4 seconds a step, so the two end together.
        moveTween = tweens::AnchoredMoveY(*content, target, SecondsPerFloor * (target - from) / BlockSize)
                        .SetEase(Ease::InOutSine)
                        .OnComplete(Bind(this, &CMiningGridViewer::RefreshViewActiveBiomes));
    } else {
        content->SetAnchoredPosition({0, target});
        RefreshViewActiveBiomes();
    }
}

void CMiningGridViewer::RefreshViewActiveBiomes() {
    // UsedPoolBiomes gives a vector by value, so returning a biome to the pool leaves this loop's
    // list intact.
    for (CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        if (IsScrolledPast(*biome)) {
            // Read before the return, after which the container is free to be used for another
            // biome.
            const int nextBiome = biome->Index() + 1;
            biomeContainersPool->Return(*biome);
            Manager().RequestReorganizationBiomes(nextBiome);
        } else if (IsAutoMiningProcess()) {
            biome->TryAutoClaimGoldReward();
        }
    }
}

void CMiningGridViewer::TryClaimSlotItem(CMiningCellCard& card) {
    if (tab->TryShowClientOfflineDialogOnNetworkUnreachable()) {
        return;
    }
    CMiningCurrencyField& tool = tab->CurrenciesManager().SelectedCurrency();
    const EMiningCellProcessClaimStatus status = Manager().CanBreakCell(card.Data(), tool.Currency());
    if (status == EMiningCellProcessClaimStatus::Success) {
        // Input stays locked until OnDigEnded removes this same lock, so every path of a
        // successful dig has to end there.
        tab->MainMenu->InputBlocker->AddLock(inputLocker);
        boosters->Process(card, tool.Currency());
    } else if (status == EMiningCellProcessClaimStatus::NotEnoughCurrency) {
        tool.TryProcessNotEnoughCurrency();
    } else {
        ShowRefusal(status);
    }
}

void CMiningGridViewer::ShowRefusal(EMiningCellProcessClaimStatus status) {
    CMenuLiveEventMiniGameMining::ShowTooltip(status == EMiningCellProcessClaimStatus::Locked
                                                  ? "LiveEvent.MiniGame.Mining.Lock"
                                                  : "LiveEvent.MiniGame.Action.NotValid");
}

void CMiningGridViewer::OnDigEnded() {
    RefreshShadows();
    tab->MainMenu->InputBlocker->RemoveLock(inputLocker);
    // The dig may have ended the track, which leaves the tools nothing to point at.
    tab->CurrenciesManager().Repaint();
    tab->CurrenciesManager().SetDefaultCurrency();
}

void CMiningGridViewer::RequestExplodeNeighbours(CMiningCellCard& card) {
    boosters->ExplodeGas(card);
}

void CMiningGridViewer::RefreshShadows() {
    for (const CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        for (CMiningCellCard* card : biome->UsedCells()) {
            card->RefreshShadow(true);
        }
    }
}

CMiningCellCard* CMiningGridViewer::GetCard(int column, int totalFloor) const {
    for (const CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        if (totalFloor >= biome->FirstFloor() && totalFloor < biome->EndFloor()) {
            // Turns the floor of the shaft into a row of the biome: in a biome that covers floors
            // 10 to 14, floor 12 is row 2.
            return biome->GetCell(column, totalFloor - biome->FirstFloor());
        }
    }
    return nullptr;
}

bool CMiningGridViewer::IsInView(const CMiningCellCard& card) const {
    const Rect view = GetViewContentBounds(*scrollRect);
    // View bounds are rounded because scaling can leave them a fraction off the cell edges. The
    // lower bound counts as inside and the upper one as outside.
    return std::nearbyint(view.Min().y) <= card.Bottom() && card.Bottom() < std::nearbyint(view.Max().y);
}

bool CMiningGridViewer::IsInLowestRow(const CMiningCellCard& card) const {
    // True when a cell one block further down would fall below the view.
    return IsInView(card) && card.Bottom() - BlockSize < std::nearbyint(GetViewContentBounds(*scrollRect).Min().y);
}

bool CMiningGridViewer::IsScrolledPast(const CMiniGameBiomeContainer& biome) const {
    // Heights in the content are negative downwards. With a TopMargin of 300 and blocks of 100, a
    // biome ending at floor 5 has its bottom at -800 and is past once the top of the view is at
    // -800 or lower.
    const float bottom = -TopMargin - static_cast<float>(biome.EndFloor()) * BlockSize;
    return std::nearbyint(GetViewContentBounds(*scrollRect).Max().y) <= bottom;
}

std::vector<CMiningCellCard*> CMiningGridViewer::GetCardsInView() const {
    std::vector<CMiningCellCard*> cards;
    for (const CMiniGameBiomeContainer* biome : UsedPoolBiomes()) {
        if (biome->Index() == Manager().MaxBiomeIndex()) {
            continue;
        }
        for (CMiningCellCard* card : biome->UsedCells()) {
            if (IsInView(*card)) {
                cards.push_back(card);
            }
        }
    }
    return cards;
}

} // namespace tramvik
