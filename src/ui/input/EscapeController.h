#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CGameModeManager;
class CInputController;
class CMainMenu;
class CTutorialTextTooltipsPool;
enum class EInputKeyState : int;

/// Turns the back key into one decision: what is in front closes, or the player is asked whether to leave.
class CEscapeController final : public Component {
public:
    /// A menu manager, or whatever closes by itself in front of a menu, such as a bubble.
    class IEscapeHandler {
    public:
        virtual ~IEscapeHandler() = default;
        /// True when it took the key.
        virtual bool ProcessEscape() = 0;
    };

    void Construct(CInputController& input, CMainMenu& menu, CGameModeManager& modes,
                   CTutorialTextTooltipsPool& tooltips);

    /// The latest handler is asked first.
    void SetActiveEscapeHandler(IEscapeHandler& handler);
    void RemoveHandler(IEscapeHandler& handler);

private:
    void OnKey(EInputKeyState state);
    void Update() override;
    bool IsKeyIgnored() const;

    std::vector<Ref<IEscapeHandler>> listeners;
    Ref<CInputController> inputController;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;
    Ref<CTutorialTextTooltipsPool> tooltipsPool;
    /// The text field that had the focus has taken this press.
    bool endsTextEntry = false;
};

} // namespace tramvik
