#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataProgressManager;
class Image;
class Label;
class Slider;

/// A glimpse of the next region, with the level that opens it.
class CStoryProgressionLastTask final : public UiComponent {
public:
    /// That of the tasks' cards too.
    static constexpr float Height = 704;

    static CStoryProgressionLastTask& Build(GameObject& root);

    /// Hidden once the player is past the last region that has tasks.
    void Refresh(const CPlayerDataProgressManager& progress);

private:
    Ref<Image> newRegionImage;
    Ref<Label> title;
    Ref<Label> onLevelText;
    Ref<Slider> slider;
    Ref<Label> sliderText;
};

} // namespace tramvik
