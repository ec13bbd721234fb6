/*
 * Gives hand-stepped transitions their shared clock, duration share and alpha access, and checks
 * for or adds the CanvasGroup they need.
 */
#include "engine/menus/transitions/MenuStrategyCanvasGroup.h"

#include "engine/menus/MenuBase.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"

namespace tramvik {

// 0.07 of 0.14 seconds gives 0.5, and overshoot is held at 1.
float CMenuStrategyCanvasGroup::ShareOfDuration(float progress, float duration) {
    return std::clamp(progress / duration, 0.f, 1.f);
}

std::string CMenuStrategyCanvasGroup::IsValid(const CMenuBase& menu) const {
    return menu.Object().Find<CanvasGroup>() ? "" : "The menu has no CanvasGroup";
}

void CMenuStrategyCanvasGroup::Validate(CMenuBase& menu) {
    menu.Object().GetOrAdd<CanvasGroup>();
}

// Unscaled time keeps a menu moving while the time scale is 0.
float CMenuStrategyCanvasGroup::DeltaTime() const {
    return ignoreTimescale ? Time::UnscaledDelta() : Time::Delta();
}

void CMenuStrategyCanvasGroup::SetAlpha(CMenuBase& menu, float alpha) {
    menu.GetRectTransform().slots.group->SetAlpha(alpha);
}

} // namespace tramvik
