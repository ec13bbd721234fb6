/*
 * Declares the card that shows one story task and the data that a pooled list hands to it. Build,
 * in the view source, creates the parts and hooks up the taps, Construct takes the managers, and
 * Set receives the task to show. The list drives the card through the overridden methods, while
 * Pulse, FadeOutArrow and AnimateUnlock are open to other callers.
 */
#pragma once

#include "platform/tween/Tween.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CGameModeManager;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CRewardTile;
class CStoryProgressionMenu;
class CTweener;
class CUiLockAnim;
class CanvasGroup;
class Image;
class Label;
class Slider;
enum class EGameMode : int;
struct CConfigStaticStoryProgressionTask;

struct CProgressionItemData final : CUiPoolData {
    EStoryProgressionTaskId Id{};
};

/// The card of one story task.
class CStoryProgressionMenuItem final : public UiComponent, public IUiPooledLayoutObject<CProgressionItemData> {
public:
    static CStoryProgressionMenuItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& globalMenus, CGameModeManager& modes);
    void Set(const std::shared_ptr<CProgressionItemData>& data) override;
    void OnCollect() override;
    void OnRecycle() override;

    EStoryProgressionTaskId Id() const { return id; }
    void Pulse();
    void FadeOutArrow();
    Tween AnimateUnlock();

private:
    const CConfigStaticStoryProgressionTask& Task() const;
    CStoryProgressionMenu& ParentMenu() const;
    void ShowProgress();
    void ShowLock(bool locked);

    /// Before the task can be followed; 0 once it can.
    int LevelToReach() const;
    // Build binds this, OnLockTapped and OnClaim through a pointer to a member that takes nothing
    // and returns void, so these three have to keep that signature.
    void OnGoto();
    void OnLockTapped();
    void OnClaim();
    void OnGameModeChange(EGameMode mode);
    void AnimateClaim();

    // Build fills the references from here to lockAnim with parts that it creates on or below the
    // card's root.
    Ref<RectTransform> background;
    Ref<Image> backdrop;
    Ref<Image> picture;
    Ref<Label> title;
    Ref<Label> content;
    Ref<Slider> slider;
    Ref<Label> sliderText;
    Ref<CRewardTile> reward;
    Ref<GameObject> goToButton;
    Ref<GameObject> claimButton;
    Ref<CTweener> claimButtonTweener;
    Ref<Image> arrowIn;
    Ref<CanvasGroup> lockOverlay;
    Ref<CUiLockAnim> lockAnim;

    // Build leaves these three empty; Construct takes one argument of each type.
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMenuManagerGlobal> globalMenuManager;
    Ref<CGameModeManager> gameModeManager;

    // Starts at the enum's zero value, which Id() returns until a task is assigned.
    EStoryProgressionTaskId id{};
    bool complete = false;
    /// While the crate that it pays is being opened.
    bool waitingClaimAnimation = false;
    Tween pulseTween;
    Tween fadeOutTween;
};

} // namespace tramvik
