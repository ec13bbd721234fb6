#pragma once

#include "menus/story/StoryProgressionMenuItem.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CStoryProgressionLastTask;
class CUiTextEmptySpace;

using CStoryProgressionMenuPool = CUiPooledLayout<CProgressionItemData>;

/// The chain of story tasks as a row of cards, of which only the first can be claimed.
class CStoryProgressionMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CStoryProgressionMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    /// Now, or when the menu has next opened.
    void PulseFirstItem(bool immediately);

    // For the card that is being claimed.
    /// The row stays as it is until `AnimateClaim` has run or `EndClaim` is called.
    void BeginClaim() { refreshLocked = true; }
    bool IsClaiming() const { return refreshLocked; }
    void FadeOutNextArrow();
    /// Closes the gap that the first card has left.
    void AnimateClaim();
    void EndClaim();

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    void SetItems();
    CStoryProgressionMenuItem* GetItemOnIndex(int index) const;
    void RaiseNewRow();
    void ShiftRow();
    void UnlockNext();
    void SetScrolling(bool isFree);
    void ScrollToStart();

    Ref<CStoryProgressionMenuPool> pool;
    Ref<CStoryProgressionLastTask> lastTask;
    Ref<CUiTextEmptySpace> allDoneText;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<Container> diContainer;
    Tween shiftTween;
    bool refreshLocked = false;
    bool pulseFirstItem = false;
};

} // namespace tramvik
