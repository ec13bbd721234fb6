#include "menus/story/StoryProgressionMenu.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "menus/story/StoryProgressionLastTask.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "ui/widgets/texts/TextWave.h"
#include "ui/widgets/texts/UiTextEmptySpace.h"

namespace tramvik {

void CStoryProgressionMenu::Construct(CPlayerDataManagerFacade& facade, Container& container) {
    playerDataFacade = facade;
    diContainer = container;
}

CMenuBase& CStoryProgressionMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedCards = 10;
    pool->SetPreferenceFunction(
        Unowned([](const CProgressionItemData& data, const CUiPooledLayoutBase::CPoolItem& item) {
            return item.As<CStoryProgressionMenuItem>().Id() == data.Id;
        }));
    pool->Init(*diContainer);
    pool->PreloadInstances(PreloadedCards);
    pool->SetActive(false);
    return CMenuTramvikBase::Init(menuManager);
}

void CStoryProgressionMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    SetItems();
    playerDataFacade->StoryProgression->TasksUpdated += Bind(this, &CStoryProgressionMenu::SetItems);
    ScrollToStart();
}

void CStoryProgressionMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    if (std::exchange(pulseFirstItem, false)) {
        PulseFirstItem(true);
    }
}

void CStoryProgressionMenu::MenuCloseEnd() {
    playerDataFacade->StoryProgression->TasksUpdated -= Bind(this, &CStoryProgressionMenu::SetItems);
    shiftTween.Kill();
    pool->SetActive(false);
    EndClaim();
    CMenuTramvikBase::MenuCloseEnd();
}

void CStoryProgressionMenu::SetItems() {
    if (refreshLocked) {
        return;
    }
    const ERegion highestRegion = playerDataFacade->Progress->HighestUnlockedRegion();
    const CConfigStaticStoryProgression& chain = CConfigStatic::StoryProgression();
    CStoryProgressionMenuPool::Items items;
    for (const auto* task = chain.GetTask(playerDataFacade->StoryProgression->GetCurrentActiveTask());
         task && (items.empty() || task->Region <= highestRegion); task = chain.GetNextTask(task->TaskId)) {
        items.emplace_back(std::make_shared<CProgressionItemData>())->Id = task->TaskId;
    }

    lastTask->Refresh(*playerDataFacade->Progress);
    allDoneText->SetVisible(items.empty());
    pool->SetData(std::move(items));
    pool->SetActive(true);
}

CStoryProgressionMenuItem* CStoryProgressionMenu::GetItemOnIndex(int index) const {
    GameObject* view = index < pool->TotalItems() ? pool->ViewAt(index) : nullptr;
    return view ? &view->Get<CStoryProgressionMenuItem>() : nullptr;
}

void CStoryProgressionMenu::PulseFirstItem(bool immediately) {
    if (!immediately) {
        pulseFirstItem = true;
    } else if (CStoryProgressionMenuItem* first = GetItemOnIndex(0)) {
        first->Pulse();
    }
}

void CStoryProgressionMenu::FadeOutNextArrow() {
    if (CStoryProgressionMenuItem* next = GetItemOnIndex(1)) {
        next->FadeOutArrow();
    }
}

void CStoryProgressionMenu::AnimateClaim() {
    if (!IsActive()) {
        EndClaim();
        return;
    }
    SetScrolling(false);
    if (pool->TotalItems() == 1) {
        RaiseNewRow();
    } else {
        ShiftRow();
    }
}

void CStoryProgressionMenu::RaiseNewRow() {
    constexpr float DropDepth = 850;
    RectTransform& row = *pool->GetScrollRect().Content();
    refreshLocked = false;
    SetItems();
    refreshLocked = true;
    PulseFirstItem(true);
    row.SetAnchoredPosition({0, -DropDepth});
    shiftTween = tweens::AnchoredMoveY(row, 0, 0.4f).OnComplete(Bind(this, &CStoryProgressionMenu::EndClaim));
}

void CStoryProgressionMenu::ShiftRow() {
    shiftTween = tweens::AnchoredMoveX(*pool->GetScrollRect().Content(), -pool->Stride().x, 0.25f)
                     .OnUpdate(Bind(this, [this] { pool->ForceRefresh(); }))
                     .OnComplete(Bind(this, &CStoryProgressionMenu::UnlockNext));
}

void CStoryProgressionMenu::UnlockNext() {
    CStoryProgressionMenuItem* next = GetItemOnIndex(1);
    if (!next) {
        EndClaim();
        return;
    }
    shiftTween = next->AnimateUnlock().OnComplete(Bind(this, &CStoryProgressionMenu::EndClaim));
}

void CStoryProgressionMenu::EndClaim() {
    refreshLocked = false;
    SetScrolling(true);
    // The card that was second now stands where the first one will be put.
    pool->GetScrollRect().Content()->SetAnchoredPosition({0, 0});
    if (IsActive()) {
        SetItems();
    }
}

void CStoryProgressionMenu::SetScrolling(bool isFree) {
    ScrollRect& scroll = pool->GetScrollRect();
    scroll.StopMovement();
    scroll.horizontal = isFree;
    scroll.movement = isFree ? ScrollMovement::Elastic : ScrollMovement::Unrestricted;
}

void CStoryProgressionMenu::ScrollToStart() {
    tweens::ScrollX(pool->GetScrollRect(), 0, 0.3f);
}

} // namespace tramvik
