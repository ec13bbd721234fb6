#pragma once

#include "engine/widgets/UiImage.h"
#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

TRAMVIK_FLAGS(EDimensions, int, None = 0, Width = 1, Height = 2, All = 3)

/// Switches the image on its object between prepared states.
class CMultiImageBase : public UiComponent {
public:
    /// Throws unless the materials and the tints, where they are switched, are as many as the sprites.
    void Init();

    int Size() const { return static_cast<int>(sprites.size()); }
    void SetImage(int index);
    void SetNativeSize();
    /// Hidden is fully transparent. Without tints, shown is plain white.
    void SetVisible(bool state);
    CUiImage& UiImage();

    std::vector<SpritePtr> sprites;
    bool switchMaterials = false;
    std::vector<MaterialPtr> materials;
    bool switchTints = false;
    std::vector<Color> tints;
    bool setNativeSize = false;
    EDimensions setNativeDimensions = EDimensions::All;

private:
    CUiImage uiImage;
    int activeIndex = 0;
    bool visible = true;
};

} // namespace tramvik
