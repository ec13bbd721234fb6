#pragma once

#include "core/modes/GameModeData.h"
#include "platform/base/Exception.h"
#include "platform/di/Container.h"
#include "protocol/ids/Currency.h"
#include "support/app/GameStage.h"

namespace tramvik {

class CMenuManagerBase;
class CPlayerDataManagerFacade;

/// Plays the whole game against its sandbox, in the test's own home folder. It begins once the first mode has loaded.
class Journey final : public Driver {
public:
    explicit Journey(ELikeABossPreset preset = ELikeABossPreset::None) : Journey(JourneyOptions{.preset = preset}) {}
    explicit Journey(const JourneyOptions& options);
    /// Lets what was sent be answered, so that the client checks its data against the server's once more.
    ~Journey();

    /// Until every request, merged ones included, has been answered and its callbacks have run.
    void Settle();
    /// Until a mode is active and the loading screen has gone.
    void WaitUntilInGame();
    void WaitUntilInGame(EGameMode mode);
    /// Goes there without a tap.
    void Enter(EGameMode mode, GameModeDataPtr data = nullptr);
    /// Connects again within the same run, as an error dialog's button does. `Restart` quits and starts anew.
    void Reconnect();

    EGameMode Mode() const;
    int Stock(EMaterialId material) const;
    int Balance(ECurrency currency) const;

    /// A bound object of a scene that is showing, else of any loaded one. Do not keep it across a restart.
    template <class T> T& Get() const {
        for (Container* container : Containers()) {
            if (T* found = container->TryResolve<T>()) {
                return *found;
            }
        }
        throw Exception("No loaded scene has bound a " + TypeName(typeid(T)));
    }
    CPlayerDataManagerFacade& Managers() const;
    /// The game root's, and those of the scenes that are showing.
    std::vector<CMenuManagerBase*> MenuManagers() const;

    sandbox::CSandbox& Server() const { return Game().Host().Sandbox(); }
    /// How soon the server answers. The stand-in services have an `answerSeconds` of their own.
    SlowServer& ServerPace() const { return Game().ServerPace(); }
    sandbox::CStandInServices& Services() const { return Game().Host().Services(); }
    const std::vector<std::string>& OpenedUrls() const { return Game().OpenedUrls(); }

private:
    GameStage& Game() const { return static_cast<GameStage&>(GetStage()); }
    static std::vector<Container*> Containers();
};

} // namespace tramvik
