/*
 * Dims what lies behind the menus that ask for it, by moving one layer among the menus to stand
 * behind the topmost awake one. Opened menus enter `activeMenus` through `Push` and closed ones
 * leave it in `OnMenuClose`; after either, `MoveTo` places the layer, while `Enable` and `Disable`
 * fade it in and out. A second layer takes the old place during a cross-fade. `Construct` must
 * have supplied the main menu before the layer can be told to leave, since its menu managers are
 * asked what is about to open.
 */
#include "ui/hud/mainmenu/MenuUnderlay.h"

#include "art/kit/Kit.h"
#include "engine/menus/MenuAction.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/timers/Routines.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

namespace {

constexpr float UnderlayFadeSeconds = 0.1f;
constexpr float UnderlayOverhang = 800;
constexpr float DarkAlpha = 0.85f;

void PlaceRightBehind(GameObject& layer, GameObject& front) {
    layer.SetParent(front.Parent(), KeepPose::Local);
    // Going last first keeps the layer from counting in the index of `front`. With the layer at 1
    // and `front` at 3, taking 3 directly would push `front` down to 2 and leave the layer above
    // it; this way `front` is at 2 when asked, and the layer takes 2 and moves it to 3.
    layer.SetAsLastSibling();
    layer.SetSiblingIndex(front.SiblingIndex());
    RectOf(layer).Stretch(Padding::All(-UnderlayOverhang)).SetLocalScale(1);
    const auto* lifted = front.Find<Canvas>();
    // Takes over the sorting order of a menu that is lifted out of its siblings; for others, the
    // empty value drops an order left from an earlier place.
    layer.GetOrAdd<Canvas>().SetSortingOrder(
        lifted && lifted->OverridesSorting() ? std::optional(lifted->SortingOrder()) : std::nullopt);
}

bool IsOpeningUnderlayMenu(CMenuManagerBase* manager) {
    if (!manager) {
        return false;
    }
    const auto* opening = dynamic_cast<const CMenuOpenAction*>(manager->CurrentProcessingMenu());
    // Only the first opening in line counts, the one in progress before the queued ones. An
    // underlay menu that waits behind the opening of another kind does not keep the layer.
    for (const auto& action : manager->QueuedActions()) {
        opening = opening ? opening : dynamic_cast<const CMenuOpenAction*>(action.get());
    }
    return opening && manager->GetMenu<IUnderlayMenu>(opening->MenuId);
}

} // namespace

CMenuUnderlay& CMenuUnderlay::Build(GameObject& root) {
    auto& underlay = root.Add<CMenuUnderlay>();
    const auto addLayer = [&](const char* name) -> CanvasGroup& {
        auto& layer = kit::Scrim(kit::Node(root).Fill(), name).Add<CanvasGroup>();
        layer.SetShown(false);
        return layer;
    };
    underlay.canvasGroup = addLayer("Underlay");
    // Read while the layer still has its own colour, because `MoveTo` later overwrites the alpha
    // for dark menus.
    underlay.normalAlpha = underlay.canvasGroup->Object().Get<Image>().Alpha();
    underlay.helperOverlay = addLayer("HelperOverlay");
    return underlay;
}

void CMenuUnderlay::Construct(CMainMenu& menu) {
    mainMenu = menu;
}

void CMenuUnderlay::Dispose() {
    fadeSequence.Kill();
    OnStateChanged.RemoveAllListeners();
}

void CMenuUnderlay::OnMenuOpen(CMenuBase& menu) {
    if (dynamic_cast<IUnderlayMenu*>(&menu)) {
        // The menu is held by a `Ref`, so one that is destroyed before the routine runs arrives in
        // `Push` as null.
        StartRoutine(CRoutineDelayed::Run(Bind(this, [this, opened = Ref(menu)] { Push(opened.Get()); })));
    }
}

void CMenuUnderlay::Push(CMenuBase* menu) {
    if (!menu || !menu->IsActive()) {
        // It was ended within the frame.
        Follow();
        return;
    }
    // A menu that is opened again is kept once and moves to the end, which is the top.
    RemoveFirst(activeMenus, menu);
    activeMenus.emplace_back(menu);
    // The new menu is in the list already, so more than one means that another lies under it.
    MoveTo(*menu, AwakeMenus().size() > 1);
    if (!isActive) {
        Enable();
    }
}

void CMenuUnderlay::OnMenuClose(CMenuBase& menu) {
    if (dynamic_cast<IUnderlayMenu*>(&menu)) {
        RemoveFirst(activeMenus, &menu);
        Follow();
    }
}

void CMenuUnderlay::Follow() {
    std::erase(activeMenus, nullptr);
    if (!canvasGroup || !helperOverlay) {
        // The scene that they stood in is being unloaded.
        return;
    }
    const std::vector<CMenuBase*> awake = AwakeMenus();
    if (awake.empty()) {
        LeaveFreeMap();
        return;
    }
    MoveTo(*awake.back(), isActive);
    if (!isActive) {
        Enable();
    }
}

void CMenuUnderlay::LeaveFreeMap() {
    // An underlay menu that is about to open keeps the layer, which would otherwise fade out and
    // in again between two windows.
    if (canvasGroup && isActive && AwakeMenus().empty() && !IsUnderlayMenuBeingOpened()) {
        Disable();
    }
}

std::vector<CMenuBase*> CMenuUnderlay::AwakeMenus() const {
    std::vector<CMenuBase*> awake;
    for (const Ref<CMenuBase>& menu : activeMenus) {
        if (menu && menu->Object().IsActiveInHierarchy()) {
            awake.push_back(menu.Get());
        }
    }
    return awake;
}

bool CMenuUnderlay::IsUnderlayMenuBeingOpened() const {
    return IsOpeningUnderlayMenu(mainMenu->MenuManagerGlobal.Get()) ||
           IsOpeningUnderlayMenu(mainMenu->MenuManagerCity.Get()) ||
           IsOpeningUnderlayMenu(mainMenu->MenuManagerWorld.Get());
}

void CMenuUnderlay::MoveTo(CMenuBase& menu, bool crossFade) {
    // Ends the running fade, so that its completion puts a layer away now and not after it has
    // been placed anew.
    fadeSequence.Complete();
    auto& image = canvasGroup->Object().Get<Image>();
    if (crossFade) {
        // The helper must take over place and colour before the main layer gets its new alpha and
        // moves to the new menu.
        PlaceRightBehind(helperOverlay->Object(), canvasGroup->Object());
        helperOverlay->Object().Get<Image>().SetColor(image.GetColor());
        ShowCrossFade(0);
        fadeSequence = tweens::Value(*this, 0.f, 1.f, UnderlayFadeSeconds, Bind(this, &CMenuUnderlay::ShowCrossFade))
                           .SetEase(Ease::Linear)
                           .OnComplete(Bind(this, [this] { PutAway(*helperOverlay); }));
    }
    image.SetAlpha(dynamic_cast<IUnderlayMenuDark*>(&menu) ? DarkAlpha : normalAlpha);
    PlaceRightBehind(canvasGroup->Object(), menu.Object());
}

void CMenuUnderlay::ShowCrossFade(float alpha) {
    canvasGroup->SetAlpha(alpha);
    // A curve under which the two layers together stay about as dark as one.
    helperOverlay->SetAlpha(1 - 1.1154f * alpha * alpha + 0.115401f * alpha);
}

void CMenuUnderlay::Enable() {
    // Set before the event and the fading of the surroundings, as both the listeners and
    // `FadeSurroundings` read the new state.
    isActive = true;
    OnStateChanged.Invoke();
    canvasGroup->SetShown(true);
    canvasGroup->SetAlpha(0);
    fadeSequence = tweens::Fade(*canvasGroup, 1, UnderlayFadeSeconds).SetEase(Ease::Linear);
    FadeSurroundings();
}

void CMenuUnderlay::Disable() {
    isActive = false;
    OnStateChanged.Invoke();
    fadeSequence.Complete();
    fadeSequence =
        tweens::Fade(*canvasGroup, 0, UnderlayFadeSeconds).SetEase(Ease::Linear).OnComplete(Bind(this, [this] {
            PutAway(*canvasGroup);
        }));
    FadeSurroundings();
}

void CMenuUnderlay::FadeOutBehindMenus(CanvasGroup& buttons) {
    surroundings.emplace_back(buttons);
    buttons.SetAlpha(isActive ? 0 : 1);
}

void CMenuUnderlay::FadeSurroundings() {
    std::erase(surroundings, nullptr);
    for (const Ref<CanvasGroup>& buttons : surroundings) {
        // An older fade towards the opposite alpha would go on pulling at the same group.
        tweens::Kill(*buttons);
        tweens::Fade(*buttons, isActive ? 0 : 1, UnderlayFadeSeconds).SetEase(Ease::Linear);
    }
}

void CMenuUnderlay::PutAway(CanvasGroup& layer) {
    layer.SetShown(false);
    // Back under its own object, so that an idle layer does not stay among the menus and share the
    // fate of their parent.
    layer.Object().SetParent(Object(), KeepPose::Local);
}

} // namespace tramvik
