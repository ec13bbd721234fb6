#pragma once

#include <string_view>

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "platform/di/Lifecycles.h"

namespace tramvik {

class CAdsManagerFacade;
class CGameModeManager;
class CMenuManagerCity;
class CMenuManagerGlobal;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
enum class EDialogType : int;
struct CHitGetUserInfoComplementResponse;
struct CTransportUserInfoComplement;

/// Fetches the new day's data when the server's day ends, as soon as that disturbs nothing. When a weekend event
/// starts or ends, or the device's clock is set, it asks for a restart instead.
class CPlayerDataRefreshUserManager final : public Trackable, public Tickable, public Disposable {
public:
    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CAdsManagerFacade& ads,
                   CGameModeManager& gameModes, CMenuManagerGlobal& menus);
    void AddCityMenuManager(CMenuManagerCity& menus);
    void Tick() override;
    void Dispose() override;

    /// A refresh, or the prompt to restart, is under way.
    bool IsRefreshingData() const { return isRefreshingData; }

    CEvent<> OnNewDataLoadStart;
    CEvent<> OnNewDataLoaded;

private:
    bool CanRefresh() const;
    void DoRefresh();
    void PromptRestart(EDialogType type, std::string_view headerKey, std::string_view contentKey);
    void OnRefreshResponse(CHitGetUserInfoComplementResponse& response);
    void Apply(const CTransportUserInfoComplement& day);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMenuManagerCity> menuManagerCity;
    bool isRefreshingData = false;
};

} // namespace tramvik
