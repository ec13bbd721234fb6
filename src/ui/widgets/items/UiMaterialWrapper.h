#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CMultiImage;
class GameObject;
class Image;
class RectTransform;

/// A centred row of up to five stars.
class CUiMaterialWrapperEvolutionGraphics final : public UiComponent {
public:
    static constexpr int MaxStars = 5;

    static CUiMaterialWrapperEvolutionGraphics& Build(GameObject& root, float starSize);

    void SetStarsToShow(int amount);

private:
    std::vector<Ref<RectTransform>> starGraphics;
    float starsOffset = 12;
};

/// A material's tile: its picture, a background that tells goods from special items, and its stars.
class CUiMaterialWrapper final : public UiComponent {
public:
    enum class EBackground { Tile, None };

    static CUiMaterialWrapper& Build(GameObject& root, float size, EBackground background = EBackground::Tile);

    void Set(EMaterialId material);
    void SetAlpha(float alpha);
    void SetActive(bool state);
    void SetMaskableGraphic(bool state);

    const SpritePtr& MaterialSprite() const;
    RectTransform& IconRectTransform() const;

private:
    Ref<CMultiImage> bg;
    Ref<GameObject> glowGraphics;
    Ref<Image> icon;
    Ref<CUiMaterialWrapperEvolutionGraphics> evolutionGraphics;
    EMaterialId currentMaterial = EMaterialId::None;
};

/// The backdrop and stars of a special item that flies across the screen.
class CUiSpecialItemGraphicsResponsive final : public UiComponent {
public:
    static CUiSpecialItemGraphicsResponsive& Build(GameObject& root, float size);

    /// Read a frame after it is enabled, when its emitter has been set up.
    Callback<int()> starCount;

private:
    void OnEnable() override;
    void OnDisable() override;
    void Repaint();

    Ref<CMultiImage> backgroundImage;
    Ref<CUiMaterialWrapperEvolutionGraphics> evolutionStarsGraphics;
};

} // namespace tramvik
