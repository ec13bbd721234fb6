#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasGroup;
class GameObject;
class Image;

/// The picture that the server names for an offer. Until it has been downloaded, the default background shows.
class CDynamicOfferSpriteBackground final : public UiComponent {
public:
    /// Fills `root`, and cuts off what does not fit. There need not be a default background.
    static CDynamicOfferSpriteBackground& Build(GameObject& root, Ref<CanvasGroup> defaultBackground = {});

    void Set(const std::string& address);
    /// Stops waiting for the picture.
    void Disable();

    /// Keeps the picture's proportions, by its height.
    bool isFlexibleWidth = true;

private:
    void OnSpriteLoaded() { Set(url); }

    Ref<Image> targetImage;
    Ref<CanvasGroup> standIn;
    std::string url;
};

} // namespace tramvik
