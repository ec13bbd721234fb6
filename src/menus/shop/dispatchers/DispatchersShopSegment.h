#pragma once

#include "menus/shop/strip/ContinuousTabSegment.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CDispatcherShopItemBase;
class CPlayerDataDispatchersManager;

/// The dispatchers on sale, in a row that closes its gaps as tiles come and go.
class CDispatchersShopSegment final : public CContinuousTabSegmentBase {
public:
    static CDispatchersShopSegment& Build(GameObject& root);

    void Construct(CPlayerDataDispatchersManager& dispatchers);
    void Init() override;
    void SetVisible() override;
    void SetInvisible() override;
    /// Points at the tiles that sell any of them, and scrolls to the first.
    void PulseDispatchers(std::span<const EDispatcher> dispatchers);

private:
    void UpdateLayout(bool animate) override;
    bool WillLayoutShift() const;
    void SetActive(bool state);

    Ref<CPlayerDataDispatchersManager> dispatchersManager;
    /// From left to right.
    std::vector<Ref<CDispatcherShopItemBase>> items;
    float spacing = 0;
    bool isActive = false;
};

} // namespace tramvik
