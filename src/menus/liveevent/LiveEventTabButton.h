#pragma once

#include "platform/render/RenderFwd.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;
class Image;

/// A tab of the live event, closed until the event starts.
class CLiveEventTabButton final : public CTabButton {
public:
    /// Adds the picture to a `kit::Tab`.
    static CLiveEventTabButton& Build(GameObject& tab, const char* emoji);

    void Construct(CPlayerDataLiveEventsManager& liveEvents);
    void SetTabIcon(const SpritePtr& sprite);
    /// Locks or opens it, as the time asks.
    void RefreshLock();
    void SetState(ETabMenuState state) override;

private:
    void SetLocked() override;
    void ShowTooltipOnTabLocked() override;

    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
    Ref<Image> tabIcon;
};

} // namespace tramvik
