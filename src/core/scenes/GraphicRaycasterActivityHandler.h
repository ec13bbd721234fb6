#pragma once

#include "core/modes/GameMode.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CGameModeManager;

/// Keeps the pointer off its canvas during loads, and in some game modes.
class CGraphicRaycasterActivityHandler final : public Component {
public:
    void Construct(CGameModeManager& manager);

    EGameMode gameModesWithDisabledRaycaster = EGameMode::None;

private:
    void Start() override;

    void OnLoadingStart();
    void OnLoadingDone();

    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
