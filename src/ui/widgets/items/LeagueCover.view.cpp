#include "ui/widgets/items/LeagueCover.h"

#include "art/kit/Kit.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Translation.h"
#include "platform/canvas/Shape.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

namespace {

/// Wood is plain; each metal adds something to the one before.
enum class ELeagueTier { Wood, Bronze, Silver, Gold };

SpritePtr Nothing() {
    return MakeSprite({.top = Color::Clear, .bottom = Color::Clear});
}

/// The picture of each tier, from `first` on.
std::vector<SpritePtr> TierSprites(ELeagueTier first, FunctionRef<SpritePtr(const LeagueColors&)> paint) {
    std::vector<SpritePtr> sprites;
    for (const LeagueColors& colors : CResources::Instance().ConfigColors.League) {
        const bool isBare = sprites.size() < static_cast<size_t>(first);
        sprites.push_back(isBare ? Nothing() : paint(colors));
    }
    return sprites;
}

} // namespace

CLeagueCover& CLeagueCover::Build(GameObject& root, float size, ETitle titlePlace) {
    auto& cover = root.Add<CLeagueCover>();
    const kit::Node node(root);
    const bool hasTitle = titlePlace == ETitle::Below;
    const auto badge =
        hasTitle ? node.Column(theme::GapSmall).Align(anchor::Center).Box("Badge", kit::Stretch::None) : node;
    badge.Size(size, size);
    const auto addLayer = [&](const char* name, Vec2 layerSize, Vec2 place, std::vector<SpritePtr> sprites) {
        const auto layer = badge.Box(name).Size(layerSize * size).At(anchor::Center, place * size);
        layer.Add<Image>();
        cover.multiImages.emplace_back(layer.Add<CMultiImage>(std::move(sprites)));
        return layer;
    };

    const auto leaves = TierSprites(ELeagueTier::Silver, [](const LeagueColors& colors) {
        return IconSprite({.emoji = "🌿", .tint = colors.Light.color});
    });
    addLayer("LeftLeaves", Vec2(0.46f), {-0.33f, -0.14f}, leaves).GetRectTransform().SetLocalScale({-1, 1, 1});
    addLayer("RightLeaves", Vec2(0.46f), {0.33f, -0.14f}, leaves);

    const auto paintPlate = [size](const LeagueColors& colors) {
        return MakeSprite({.corners = size / 7,
                           .top = colors.Light,
                           .bottom = colors.Dark,
                           .shadowColor = theme::Shadow,
                           .shadowOffset = {0, -size / 40},
                           .shadowBlur = size / 16});
    };
    addLayer("Square", Vec2(0.68f), Vec2(0), TierSprites(ELeagueTier::Gold, paintPlate));
    addLayer("Diamond", Vec2(0.68f), Vec2(0), TierSprites(ELeagueTier::Bronze, paintPlate))
        .GetRectTransform()
        .SetLocalEulerAngles({0, 0, 45});
    addLayer("Disc", Vec2(0.68f), Vec2(0), TierSprites(ELeagueTier::Wood, [size](const LeagueColors& colors) {
                 return MakeSprite({.corners = Corners::Round,
                                    .top = colors.Light,
                                    .bottom = theme::Lighter(colors.Dark, 0.1f),
                                    .borderWidth = size / 22,
                                    .borderColor = theme::Lighter(colors.Light, 0.55f),
                                    .shadowColor = theme::Shadow,
                                    .shadowOffset = {0, -size / 40},
                                    .shadowBlur = size / 20});
             }));
    addLayer("Crown", Vec2(0.34f), {0, 0.4f}, {Nothing(), Nothing(), IconSprite("⭐"), IconSprite("👑")});

    const auto addStrokes = [&](const char* name, std::initializer_list<float> places) {
        const auto strokes = badge.Box(name).Fill();
        for (const float x : places) {
            strokes.Box("Stroke")
                .Size(size * 0.075f, size * 0.3f)
                .At(anchor::Center, {x * size, 0})
                .Paint({.corners = theme::Round, .shadowColor = theme::Shadow, .shadowOffset = {0, -2}});
        }
        return strokes;
    };
    cover.centerNumber = addStrokes("One", {0});
    cover.number2 = addStrokes("Two", {-0.08f, 0.08f});
    cover.sideNumbers = addStrokes("Sides", {-0.14f, 0.14f});

    if (hasTitle) {
        cover.title = node.Label("Title", theme::Heading);
        CTranslation::Instance().OnLanguageChanged += Bind(&cover, &CLeagueCover::SetTitle);
    }
    return cover;
}

} // namespace tramvik
