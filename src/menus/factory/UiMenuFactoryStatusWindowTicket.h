#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class Image;
class Label;

/// The ticket of the order in production, which is pulled down into the status window's tray.
class CUiMenuFactoryStatusWindowTicket final : public UiComponent {
public:
    /// It fills its parent.
    static CUiMenuFactoryStatusWindowTicket& Build(GameObject& root);

    /// Leaves it out of sight until it is pulled out.
    void SetData(EMaterialId materialId, int amount);
    void ResetPosition();
    void PlayPullOutAnim();
    Image& Icon() const { return *icon; }

private:
    Ref<Image> icon;
    Ref<Label> count;
    Ref<RectTransform> ticketVisualHolder;
    Vec2 animStartPos{0};
    Vec2 animEndPos{0};
};

} // namespace tramvik
