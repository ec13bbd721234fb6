#pragma once

#include "core/modes/GameModeData.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CAudioBackgroundMusic;
class CGameModeManager;
class IGameModeSignal;

/// Turns the services of one mode's scene on and off. The data that it is given may be null.
class CGameModeControllerBase : public Component,
                                public InjectedBase<CGameModeControllerBase>,
                                public Initializable,
                                public Disposable {
public:
    void Construct(CGameModeManager& manager, CAudioBackgroundMusic& music);
    void Initialize() override;
    void Dispose() override {}
    void Release();

    virtual EGameMode GameMode() const = 0;
    bool IsActive() const { return isActive; }

    virtual void OnGameModeEnabled(const GameModeDataPtr& data);
    virtual void OnGameModeEnabledLate(const GameModeDataPtr& /*data*/) {}
    virtual void OnGameModeDisabled();
    virtual void OnGameModeDisabledLate() {}
    /// Reaches every loaded controller, active or not.
    virtual void OnGameModeChanged(EGameMode /*gameMode*/) {}
    virtual void OnSignalReceived(const IGameModeSignal& /*signal*/) {}

protected:
    /// Leaves a line for crash reports.
    void LogInitialization(std::string_view step) const;

    Ref<CGameModeManager> GameModeManager;

private:
    void OnFirstLoadingDone();

    Ref<CAudioBackgroundMusic> backgroundMusic;
    bool isActive = false;
};

} // namespace tramvik
