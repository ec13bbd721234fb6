#include "ui/widgets/items/UiMaterialWrapper.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "core/assets/Looks.h"
#include "engine/logging/Debug.h"
#include "engine/timers/Routines.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

namespace {

SpritePtr MaterialTileSprite(Color color) {
    return MakeSprite({.corners = theme::ButtonCorner,
                       .top = theme::Lighter(color, 0.35f),
                       .bottom = color,
                       .borderWidth = 3,
                       .borderColor = color.Shaded(0.88f)});
}

kit::Node AddStarRow(kit::Node tile, float tileSize) {
    return tile.Part<CUiMaterialWrapperEvolutionGraphics>("Stars", tileSize * 0.26f).At(anchor::Bottom, {0, 2});
}

} // namespace

CUiMaterialWrapperEvolutionGraphics& CUiMaterialWrapperEvolutionGraphics::Build(GameObject& root, float starSize) {
    auto& stars = root.Add<CUiMaterialWrapperEvolutionGraphics>();
    stars.starsOffset = starSize * 0.7f;
    const auto row = kit::Node(root).Size(0, starSize);
    for (int i = 0; i < MaxStars; ++i) {
        stars.starGraphics.push_back(row.Icon("Star", starSize, "⭐").At(anchor::Center).Hidden());
    }
    return stars;
}

void CUiMaterialWrapperEvolutionGraphics::SetStarsToShow(int amount) {
    if (amount > MaxStars) {
        CDebug::LogError("A material has places for 5 stars only; the others are not shown");
        amount = MaxStars;
    }
    for (int i = 0; const Ref<RectTransform>& star : starGraphics) {
        star->Object().SetActive(i < amount);
        star->SetAnchoredPosition({starsOffset * static_cast<float>(2 * i++ + 1 - amount) / 2, 0});
    }
}

CUiMaterialWrapper& CUiMaterialWrapper::Build(GameObject& root, float size, EBackground background) {
    auto& wrapper = root.Add<CUiMaterialWrapper>();
    const auto tile = kit::Node(root).Size(size, size);
    if (background == EBackground::Tile) {
        tile.Paint(theme::White);
        wrapper.bg = root.Add<CMultiImage>(std::vector{MaterialTileSprite(theme::Sky), MaterialTileSprite(theme::Sand),
                                                       MaterialTileSprite(theme::Lilac)});
        wrapper.bg->SetImage(0);
        wrapper.glowGraphics = tile.Box("Glow")
                                   .Fill(Padding::All(size * 0.2f))
                                   .Paint({.corners = theme::Round, .softness = size * 0.3f})
                                   .Tint(theme::White.WithAlpha(0.6f));
    }
    wrapper.icon = tile.Icon("Icon", background == EBackground::Tile ? size * 0.72f : size);
    wrapper.evolutionGraphics = AddStarRow(tile, size);
    return wrapper;
}

void CUiMaterialWrapper::Set(EMaterialId material) {
    if (std::exchange(currentMaterial, material) == material) {
        return;
    }
    if (bg) {
        const CConfigStaticMaterialItem* row = CConfigStatic::Materials().GetMaterial(material);
        const ESpecialItemType type = row ? row->SpecialItemType : ESpecialItemType::None;
        bg->SetImage(type == ESpecialItemType::None ? 0 : type == ESpecialItemType::Evolution ? 2 : 1);
        glowGraphics->SetActive(type == ESpecialItemType::None);
    }
    icon->SetSprite(SpriteOf(material, EImageSize::L_or_Xl));
    evolutionGraphics->SetStarsToShow(CConfigStatic::Merging().GetStarsCount(material));
}

void CUiMaterialWrapper::SetAlpha(float alpha) {
    Object().GetOrAdd<CanvasGroup>().SetAlpha(alpha);
}

void CUiMaterialWrapper::SetActive(bool state) {
    Object().SetActive(state);
}

void CUiMaterialWrapper::SetMaskableGraphic(bool state) {
    for (Graphic* graphic : Object().FindAllInChildren<Graphic>(Inactive::Include)) {
        graphic->maskable = state;
    }
}

const SpritePtr& CUiMaterialWrapper::MaterialSprite() const {
    return icon->GetSprite();
}

RectTransform& CUiMaterialWrapper::IconRectTransform() const {
    return icon->GetRectTransform();
}

CUiSpecialItemGraphicsResponsive& CUiSpecialItemGraphicsResponsive::Build(GameObject& root, float size) {
    auto& graphics = root.Add<CUiSpecialItemGraphicsResponsive>();
    const auto tile = kit::Node(root).Size(size, size).Paint(Color::Clear);
    graphics.backgroundImage =
        root.Add<CMultiImage>(std::vector{MaterialTileSprite(theme::Sand), MaterialTileSprite(theme::Lilac)});
    graphics.evolutionStarsGraphics = AddStarRow(tile, size);
    return graphics;
}

void CUiSpecialItemGraphicsResponsive::OnEnable() {
    StartRoutine(CRoutineDelayed::Run(Bind(this, &CUiSpecialItemGraphicsResponsive::Repaint)));
}

void CUiSpecialItemGraphicsResponsive::OnDisable() {
    backgroundImage->SetVisible(false);
}

void CUiSpecialItemGraphicsResponsive::Repaint() {
    backgroundImage->SetImage(starCount() > 0 ? 1 : 0);
    backgroundImage->SetVisible(true);
    evolutionStarsGraphics->SetStarsToShow(starCount());
}

} // namespace tramvik
