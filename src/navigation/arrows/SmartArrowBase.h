#pragma once

#include "core/input/InputLock.h"
#include "navigation/arrows/SmartArrowScreen.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CCameraController;
class CCameraEffectController;
class CHintArrowController;
class CMainMenu;
class CMenuManagerGlobal;
class CUiNameTagManagerBase;
class CanvasGroup;
enum class ENameTagType : int;

/// An arrow on the screen that leads to a point of the scene. Its root covers the screen.
class CSmartArrowBase : public UiComponent,
                        public InjectedBase<CSmartArrowBase>,
                        public Initializable,
                        public LateTickable {
public:
    void Construct(CCameraController& camera, CCameraEffectController& cameraEffects, CMainMenu& menu,
                   CMenuManagerGlobal& globalMenus, CHintArrowController& hintArrows);
    void Initialize() override { SetActive(false); }
    void LateTick() override;

    /// The offset, in canvas units, is added to the point's place on the screen.
    void ShowAt(Vec3 point, Vec2 screenSpaceOffset = Vec2(0), float delay = 0);
    void SetActive(bool state);
    bool IsActive() const { return isActive; }
    /// Active, and in sight.
    bool IsShown() const { return isShown; }
    Vec3 Target() const { return targetWorldPos; }
    /// While one is held, the arrow stays hidden.
    void AddLock(const CInputLock& lock) { lockers.Add(lock); }
    void RemoveLock(const CInputLock& lock) { lockers.Remove(lock); }

protected:
    virtual bool ShouldBeVisible() const;
    /// Moves and turns the arrow; false while the target needs none.
    virtual bool Follow(const SSmartArrowScreen& screen, Vec3 target) = 0;
    /// What the arrow keeps clear of, besides the buttons of the main menu.
    virtual void AddPanels(std::vector<RectTransform*>& /*panels*/) const {}
    /// What it would be a pity to cover.
    virtual void AddNames(std::vector<RectTransform*>& /*names*/) const {}
    /// What else waits for a tap.
    virtual void AddMarks(std::vector<RectTransform*>& /*marks*/) const {}
    static void AddTags(const CUiNameTagManagerBase& tags, std::initializer_list<ENameTagType> types,
                        std::vector<RectTransform*>& names);
    /// Each share is how much of the way it goes in this frame.
    void Ease(Vec2 place, float placeShare, float degrees, float turnShare);
    float SecondsShown() const;

    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CanvasGroup> canvasGroup;
    /// Its place is counted from the screen's lower left corner.
    Ref<RectTransform> arrow;
    /// The part that turns; unturned, it points down.
    Ref<RectTransform> arrowRotator;
    Vec3 targetWorldPos{0};
    Vec2 screenOffset{0};

private:
    SSmartArrowScreen Screen() const;
    void SetShown(bool shown);

    Ref<CCameraController> cameraController;
    Ref<CCameraEffectController> cameraEffectController;
    Ref<CHintArrowController> hintArrowController;
    CInputLockHelper lockers;
    float visibleFrom = 0;
    float shownSince = 0;
    bool isActive = false;
    bool isShown = false;
};

} // namespace tramvik
