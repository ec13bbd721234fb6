#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Image;
class Label;

/// A badge that pops up to say by how many places the player's rank has changed.
class CRankNotification final : public UiComponent {
public:
    static CRankNotification& Build(GameObject& root);

    /// Negative is upwards. One that is showing stays for the whole time again.
    void Set(int difference);
    void Cancel();

    float showDuration = 5;

private:
    void HideAfter(Tween sequence);

    Ref<RectTransform> badge;
    Ref<Image> arrow;
    Ref<Label> number;
    Tween animation;
};

} // namespace tramvik
