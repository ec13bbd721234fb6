#pragma once

#include <string>

#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "platform/base/Format.h"

namespace tramvik {

/// An item as it lies in the grid of a safe. The default one is empty.
struct CStaticCfgItemWrapper {
    bool IsEmpty() const { return Item.Id == EMiniGameSafeItem::None; }
    std::string ToString() const { return IsEmpty() ? std::string() : Format("{0}:{1}", Item, Size); }

    CSafeTierItem Item;
    /// The cells that it covers, as it is turned.
    SGrid2 Size;
};

} // namespace tramvik
