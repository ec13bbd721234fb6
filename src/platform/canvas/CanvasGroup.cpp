/*
 * Holds the opacity and input switches of a subtree and works out their joint effect on an object
 * below. Both static queries walk up from the object on each call, so no combined value is stored
 * that could go stale. Controls are told to refresh when interactability changes.
 */
#include "platform/canvas/CanvasGroup.h"

#include "platform/canvas/controls/Selectable.h"

#include <algorithm>

namespace tramvik {

namespace {

// Starts at the object itself. A disabled group is skipped whole, so its `ignoreParentGroups` does
// not end the walk either.
template <class Visitor> void VisitGroupsAbove(const GameObject& start, Visitor visit) {
    for (const GameObject* object = &start; object; object = object->Parent()) {
        const RectTransform* rect = FindRect(*object);
        if (const CanvasGroup* group = rect ? IfEnabled(rect->slots.group) : nullptr) {
            visit(*group);
            if (group->ignoreParentGroups) {
                return;
            }
        }
    }
}

} // namespace

void CanvasGroup::SetAlpha(float value) {
    alpha = std::clamp(value, 0.f, 1.f);
}

void CanvasGroup::SetInteractable(bool value) {
    if (interactable != value) {
        interactable = value;
        RefreshControls();
    }
}

void CanvasGroup::SetShown(bool shown) {
    alpha = shown ? 1 : 0;
    blocksRaycasts = shown;
    // Comes last, so that controls refreshed here find the other two values already set.
    SetInteractable(shown);
}

bool CanvasGroup::AllowsInteraction(const GameObject& object) {
    bool allowed = true;
    VisitGroupsAbove(object, [&](const CanvasGroup& group) { allowed = allowed && group.interactable; });
    return allowed;
}

float CanvasGroup::AlphaOf(const GameObject& object) {
    float product = 1;
    // Two nested groups at 0.5 leave 0.25; without an enabled group the product stays 1.
    VisitGroupsAbove(object, [&](const CanvasGroup& group) { product *= group.alpha; });
    return product;
}

void CanvasGroup::OnEnable() {
    if (!interactable) {
        RefreshControls();
    }
}

void CanvasGroup::OnDisable() {
    if (!interactable) {
        RefreshControls();
    }
}

void CanvasGroup::RefreshControls() {
    if (!Object().IsActiveInHierarchy()) {
        return;
    }
    for (Selectable* control : Object().FindAllInChildren<Selectable>()) {
        control->RefreshState();
    }
}

} // namespace tramvik
