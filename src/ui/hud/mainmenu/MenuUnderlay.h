#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMainMenu;
class CanvasGroup;

/// The one dimming layer, which stands right behind the topmost `IUnderlayMenu`.
class CMenuUnderlay final : public Component, public Disposable {
public:
    using IUnderlayMenu = tramvik::IUnderlayMenu;
    using IUnderlayMenuDark = tramvik::IUnderlayMenuDark;

    static CMenuUnderlay& Build(GameObject& root);

    void Construct(CMainMenu& menu);
    void Dispose() override;

    void OnMenuOpen(CMenuBase& menu);
    void OnMenuClose(CMenuBase& menu);
    /// Call it when another map has come: a menu that was left open sleeps with its own.
    void Follow();
    /// Call it when a menu has closed: the one that was to follow may have refused to open.
    void LeaveFreeMap();
    bool IsActive() const { return isActive; }
    /// For buttons on the map, which would be ghosts behind a window, cut off by its frame.
    void FadeOutBehindMenus(CanvasGroup& buttons);

    CEvent<> OnStateChanged;

private:
    void Push(CMenuBase* menu);
    std::vector<CMenuBase*> AwakeMenus() const;
    bool IsUnderlayMenuBeingOpened() const;
    void MoveTo(CMenuBase& menu, bool crossFade);
    void ShowCrossFade(float alpha);
    void Enable();
    void Disable();
    void FadeSurroundings();
    void PutAway(CanvasGroup& layer);

    /// Both wander among the menus; the second shows only during a cross-fade.
    Ref<CanvasGroup> canvasGroup;
    Ref<CanvasGroup> helperOverlay;
    std::vector<Ref<CMenuBase>> activeMenus;
    std::vector<Ref<CanvasGroup>> surroundings;
    Ref<CMainMenu> mainMenu;
    Tween fadeSequence;
    float normalAlpha = 0;
    bool isActive = false;
};

} // namespace tramvik
