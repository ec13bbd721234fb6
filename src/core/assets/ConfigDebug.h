#pragma once

#include "engine/singletons/AssetSingleton.h"
#include "platform/base/Enum.h"

namespace tramvik {

TRAMVIK_ENUM(EGameModeStartupOverride, int, None = 0, World = 2)

/// The switches of a development build. All are off in the game as shipped.
struct CConfigDebug final : CAssetSingleton<CConfigDebug> {
    /// Start-up deletes the settings and the local save.
    bool DeleteSave = false;
    bool EnableDebugConsole = false;
    bool EnableDesignInfo = false;
    bool DontShowPopups = false;
    /// A language code that the first start takes instead of English.
    std::string languageToDebug;
    /// A tap skips a tutorial tooltip even during its start delay.
    bool SkipDevazOnClick = false;
    bool SkipRateUsMenu = false;
    bool SkipPopUpBuyMenus = false;
    EGameModeStartupOverride StartupGameMode = EGameModeStartupOverride::None;
};

} // namespace tramvik
