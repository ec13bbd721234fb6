#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameMode.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CUiNameTagManagerBase;

/// Hides and shows the tags of every game mode, for the menus.
class CUiNameTagManagerGlobal final : public Component {
public:
    void RegisterManager(CUiNameTagManagerBase& manager);
    void HideNameTags(bool state);

private:
    OrderedMap<EGameMode, Ref<CUiNameTagManagerBase>> managers;
    CInputLock hideLock{"NameTagManagerGlobal"};
};

} // namespace tramvik
