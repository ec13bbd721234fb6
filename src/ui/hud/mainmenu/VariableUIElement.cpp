/*
 * Shows and hides parts of the main screen by game mode and by a count of those who want them
 * hidden. The controller gathers the elements of its own scene once, in `Init`, and passes mode
 * changes and `HideAll` on to them; every path ends in `SetVisible`.
 */
#include "ui/hud/mainmenu/VariableUIElement.h"

#include "core/modes/GameModeManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/layout/LayoutElement.h"

namespace tramvik {

void CVariableUIElement::OnGameModeChange(EGameMode mode) {
    currentGameMode = mode;
    SetVisible(ShouldBeVisible(mode));
}

void CVariableUIElement::OverrideHide(bool state) {
    // Hide, hide, show leaves 1, so the element stays hidden. The floor of 0 keeps a surplus show
    // from cancelling the next hide.
    hiddenOverride = std::max(hiddenOverride + (state ? 1 : -1), 0);
    SetVisible(ShouldBeVisible(currentGameMode));
}

bool CVariableUIElement::ShouldBeVisible(EGameMode activeGameMode) const {
    return HasAnyFlag(gameModeMask, activeGameMode) && hiddenOverride == 0;
}

void CVariableUIElement::SetActive(bool state) {
    // The mode is not asked here, so the next mode change may overrule this state.
    SetVisible(state && hiddenOverride == 0);
}

void CVariableUIElement::SetVisible(bool state) {
    isVisible = state;
    Object().GetOrAdd<CanvasGroup>().SetShown(state);
    if (auto* layoutElement = Object().Find<LayoutElement>()) {
        // Noted before the flag is first changed; afterwards it would no longer tell a pinned
        // element from a hidden one.
        isPinned = isPinned.value_or(layoutElement->IgnoresLayout());
        layoutElement->SetIgnoreLayout(*isPinned || !state);
    }
}

void CVariableUIController::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CVariableUIController::Init() {
    for (CVariableUIElement* element : GameObject::FindAllAnywhere<CVariableUIElement>(Inactive::Include)) {
        if (&element->Object().GetScene() == &Object().GetScene()) {
            elements.emplace_back(element);
        }
    }
    gameModeManager->OnGameModeChange += Bind(this, &CVariableUIController::OnGameModeChange);
}

void CVariableUIController::HideAll(bool state) {
    std::erase(elements, nullptr);
    for (const Ref<CVariableUIElement>& element : elements) {
        element->OverrideHide(state);
    }
}

void CVariableUIController::OnGameModeChange(EGameMode mode) {
    std::erase(elements, nullptr);
    for (const Ref<CVariableUIElement>& element : elements) {
        element->OnGameModeChange(mode);
    }
}

} // namespace tramvik
