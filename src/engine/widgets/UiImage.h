#pragma once

#include "engine/widgets/UiGraphicBase.h"
#include "platform/base/Ref.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class Image;

class CUiImage : public CUiColoredGraphic {
public:
    CUiImage() = default;
    /// For views: `menu.icon = CUiImage(node)`. It is ready at once.
    explicit CUiImage(const Ref<Image>& wrapped);

    /// Reads the image's state again, binding another first if one is given.
    void Init(Image* imageComponent = nullptr);
    explicit operator bool() const { return static_cast<bool>(image); }

    Image& GetImage() const;
    float FillAmount() const { return fillAmount; }
    void SetSprite(const SpritePtr& sprite);
    void SetAlpha(float value);
    void SetFill(float value);
    /// Switches the component, not its object.
    void SetActive(bool state);

private:
    Ref<Image> image;
    float fillAmount = 1;
};

} // namespace tramvik
