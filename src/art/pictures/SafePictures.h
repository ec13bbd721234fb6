#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/MiniGameSafeItem.h"
#include "protocol/ids/MiniGameSafeItemPart.h"
#include "protocol/values/MiniGameSafeBox.h"

namespace tramvik {

/// The boxes and the keys of the safes game. Each is painted on first use and kept. Main thread only.
class SafePictures {
public:
    /// Null for a box that is not there.
    static SpritePtr OfBox(SMiniGameSafeBox box);
    /// As it lies in its lock: keys on their side with the head to the left, wheels upright. Null for anything else.
    static SpritePtr OfKey(EMiniGameSafeItem key);
    /// The cell of a standing key that holds the part.
    static SpritePtr OfKeyPart(EMiniGameSafeItem key, EMiniGameSafeItemPart part);
};

} // namespace tramvik
