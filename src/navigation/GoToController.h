#pragma once

#include "core/input/InputLock.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "ui/goto/GoToData.h"

#include <map>
#include <typeindex>

namespace tramvik {

class CAdsAccessibilityManager;
class CGameModeManager;
class CGoToHandlerBase;
class CHintArrowController;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPulseController;
class CSpeedUpAccessibilityManager;
class CWasteSpawnerControllerMain;
class Container;
enum class EGoToActionSpecialResult : int;

/// Takes the player to a feature, one request at a time, with input locked until the request's handler reports.
class CGoToController final : public Component, public Initializable, public Disposable {
public:
    void Construct(Container& container);
    void Initialize() override;
    void Dispose() override;

    /// Dropped while another request is being processed.
    void DoAction(const GoToDataPtr& data, const std::optional<CGoToSource>& dataSource = {});
    /// For the steps of a handler that take time. A request ends when one throws, or another mode begins to load.
    void ExecuteRoutine(Routine routine);
    bool IsProcessingAction() const { return isProcessingAction; }

    Ref<CGameModeManager> GameModeManager;
    Ref<CMainMenu> MainMenu;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CPulseController> PulseController;
    Ref<CHintArrowController> HintArrowController;
    Ref<CWasteSpawnerControllerMain> WasteDumpsController;
    Ref<CAdsAccessibilityManager> AdsAccessibilityManager;
    Ref<CSpeedUpAccessibilityManager> SpeedUpAccessibilityManager;
    Ref<CPlayerDataManagerFacade> PlayerDataManagerFacade;

private:
    void InitHandlers();
    template <class Request, class Handler> void AddHandler() {
        handlers[typeid(Request)] = std::make_shared<Handler>(*this);
    }

    void ProcessAction(const GoToDataPtr& data);
    Routine Guard(Routine routine);
    void HandleSpecialActionResult(EGoToActionSpecialResult result);
    void AddInputLock();
    void RemoveInputLock(bool isGameModeChanged);
    void SetCityTapsLocked(bool locked);
    void HandleInputLocks();
    void DropRequest();

    std::map<std::type_index, std::shared_ptr<CGoToHandlerBase>> handlers;
    CInputLock inputLock{"GoToController"};
    bool isProcessingAction = false;
};

} // namespace tramvik
