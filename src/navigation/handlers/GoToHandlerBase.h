#pragma once

#include "core/modes/GameModeData.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/di/Container.h"
#include "platform/scene/Routine.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/GameMenuId.h"

namespace tramvik {

class CGameModeControllerCity;
class CGameModeControllerWorld;
class CGoToController;
class CMenuBuildingDetail;
class CMenuManagerCity;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;

TRAMVIK_ENUM(EGoToActionSpecialResult, int, None = 0, GameModeChanged = 1, SimpleTooltipShow = 2)

/// Carries out one kind of request. Every path has to report, at once or later: input is locked until it does.
class CGoToHandlerBase : public Trackable {
public:
    using OnComplete = Action<EGoToActionSpecialResult>;

    explicit CGoToHandlerBase(CGoToController& controller);
    virtual ~CGoToHandlerBase() = default;

    virtual void ProcessAction(const GoToDataPtr& data, OnComplete callback) = 0;

protected:
    /// Only the first report of a request counts.
    void InvokeOnCompleteAction(EGoToActionSpecialResult result = EGoToActionSpecialResult::None);
    /// Says why there is nowhere to go, and reports that.
    template <class... Args> void Refuse(std::string_view key, const Args&... args) {
        ShowTooltip(Tr(key, args...));
        InvokeOnCompleteAction(EGoToActionSpecialResult::SimpleTooltipShow);
    }
    /// Reports, and has the controller carry out another request.
    void BackToGoToController(const GoToDataPtr& newData, const std::optional<CGoToSource>& source = {});
    /// Leaves the request, and its report, to another handler.
    void PassTo(CGoToHandlerBase& handler, const GoToDataPtr& data);

    bool IsGameModeActive(EGameMode mode) const;
    /// False when it had to start loading the mode instead, which has been reported.
    bool CheckIfActualGameMode(EGameMode mode, const GoToDataPtr& data);
    /// Reports the change, and loads the mode with the request attached. Menus stay as they are.
    void SwitchGameMode(EGameMode mode, const GoToDataPtr& data, GameModeDataPtr modeData = nullptr);

    /// In the world, the materials list takes the place of the mode's menus.
    void CloseAllMenus();
    void KillAllMenus();
    /// With an arrow at its spin button.
    void OpenLuckyWheel();
    static void ShowTooltip(const std::string& text);
    void ExecuteRoutine(Routine routine);
    /// Waits for a menu that has been asked to open. It also ends when the menu refuses, or is closed first.
    Routine WaitForOpening(SGameMenuId id);

    /// Sends the city's camera off, and gives it time to arrive.
    Routine GlideTo(Vec3 position);

    /// Something that the city's scene has bound.
    template <class T> T& InCity() const { return CityContainer().Resolve<T>(); }
    Container& CityContainer() const;
    /// Null while the mode's scene is not loaded.
    CGameModeControllerCity* TryGetCityModeController() const;
    CGameModeControllerWorld* TryGetWorldModeController() const;
    CGameModeControllerCity& City() const;
    CMenuManagerCity& CityMenus() const;
    CMenuBuildingDetail& BuildingDetail() const;
    CMenuManagerGlobal& GlobalMenus() const;
    CPlayerDataManagerFacade& Player() const;

    Ref<CGoToController> goToController;
    OnComplete onComplete;
};

/// The base of the handler of the requests of class `Request`.
template <class Request> class CGoToHandler : public CGoToHandlerBase {
public:
    using CGoToHandlerBase::CGoToHandlerBase;

    void ProcessAction(const GoToDataPtr& data, OnComplete callback) final {
        onComplete = std::move(callback);
        Process(RequestPtr(data, &dynamic_cast<Request&>(*data)));
    }

protected:
    using RequestPtr = std::shared_ptr<Request>;

    virtual void Process(const RequestPtr& request) = 0;
};

} // namespace tramvik
