#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class RectTransform;

/// What a special item does when it is tapped. Each acts once, for a video or a skip-it token.
class CMenuSafeSpecialItemBehaviourController final : public Trackable {
public:
    explicit CMenuSafeSpecialItemBehaviourController(CMenuLiveEventMiniGameSafes& tab);

    /// `onActionSuccess` is called before the item acts.
    void Process(SInt2 itemPosition, RectTransform& particleSource, const Action<>& onActionSuccess);

private:
    void ClaimReward(SInt2 rewardPosition, RectTransform& particleSource);
    void ExplodeBomb(SInt2 bombPosition, const RectTransform& bomb);

    Ref<CMenuLiveEventMiniGameSafes> parent;
};

} // namespace tramvik
