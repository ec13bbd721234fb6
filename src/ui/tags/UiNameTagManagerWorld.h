#pragma once

#include "ui/tags/UiNameTagManagerBase.h"

namespace tramvik {

class CGameModeControllerWorld;
class CMenuManagerWorld;

/// The world map's tags.
class CUiNameTagManagerWorld final : public CUiNameTagManagerBase {
public:
    static CUiNameTagManagerWorld& Build(GameObject& root);

    void Construct(CGameModeControllerWorld& controller, CMenuManagerWorld& worldMenus);
    EGameMode GameMode() const override { return EGameMode::World; }

    Ref<CGameModeControllerWorld> GameModeControllerWorld;
    Ref<CMenuManagerWorld> MenuManagerWorld;

private:
    std::vector<Rect> Panels() const override;
};

} // namespace tramvik
