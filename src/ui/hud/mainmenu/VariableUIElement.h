#pragma once

#include "core/modes/GameMode.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CGameModeManager;

/// A part of the main screen that shows only in some game modes, and only while nobody hides it.
class CVariableUIElement : public UiComponent {
public:
    explicit CVariableUIElement(EGameMode modes = EGameMode::City | EGameMode::World) : gameModeMask(modes) {}

    void OnGameModeChange(EGameMode mode);
    /// Counted: hide and show in pairs.
    void OverrideHide(bool state);
    bool ShouldBeVisible(EGameMode activeGameMode) const;
    void SetActive(bool state);
    bool IsVisible() const { return isVisible; }

    EGameMode gameModeMask;

protected:
    virtual void SetVisible(bool state);

private:
    EGameMode currentGameMode = EGameMode::None;
    int hiddenOverride = 0;
    bool isVisible = true;
    /// One that its view pinned stays out of the layout when it is shown again.
    std::optional<bool> isPinned;
};

/// Switches the `CVariableUIElement`s that stand in its scene by the time of `Init`.
class CVariableUIController final : public Component {
public:
    void Construct(CGameModeManager& modes);
    void Init();
    void HideAll(bool state);

private:
    void OnGameModeChange(EGameMode mode);

    Ref<CGameModeManager> gameModeManager;
    std::vector<Ref<CVariableUIElement>> elements;
};

} // namespace tramvik
