/*
 * Builds the objects of the mining board and fits them to the page. A clipped frame holds a very
 * wide view, whose scrolled content carries the painted surface, the bedrock and the pooled
 * biomes. The content starts as tall as the surface alone and grows as biomes are placed. FitView
 * scales the whole view whenever the frame changes size.
 */
#include "menus/mining/board/MiningGridViewer.h"
#include "art/kit/Kit.h"
#include "art/kit/Prop.h"
#include "art/models/Palette.h"
#include "menus/mining/board/MiningBoard.h"
#include "menus/mining/tools/MenuMiningBoostersBehaviourController.h"
#include "menus/mining/tools/MenuMiningParticles.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

namespace {

using namespace miningBoard;
using kit::Prop;

constexpr Color Bedrock = Color::Hex(0x3A2C33);
constexpr float GrassHeight = 26;

/// A tower of timber over the shaft, with the wheel that its rope runs over.
void BuildPithead(const Prop& ground) {
    // All places are measured from the middle of the shaft's mouth at ground level, with y
    // pointing up.
    constexpr float Height = 250;
    constexpr float Foot = 190;
    constexpr Vec2 Axle{0, Height};
    const Color timber = palette::Wood;
    // One pass for each side, mirrored by the sign. For side -1 the leg runs from (-190, 0) to
    // (-44, 250), and the two braces cross in the middle.
    for (const float side : {-1.f, 1.f}) {
        ground.Rod({side * Foot, 0}, {side * 44, Height}, 18, timber.Shaded(0.85f));
        ground.Rod({side * 150, 66}, {side * -110, 130}, 10, timber.Shaded(0.7f));
    }
    ground.Rod({-150, 66}, {150, 66}, 14, timber);
    ground.Rod({-110, 130}, {110, 130}, 14, timber);
    ground.Rod({0, Height}, {0, 0}, 5, palette::Charcoal);
    ground.Disc(Axle, 104, palette::Charcoal);
    ground.Disc(Axle, 82, palette::Red);
    // Three bars through the axle, 60 degrees apart, make six spokes.
    for (const float angle : {0.f, 60.f, 120.f}) {
        ground.Flat(Axle, {82, 9}, palette::Charcoal).Turned(angle);
    }
    ground.Disc(Axle, 24, palette::Gold);
    // The winding house.
    ground.Block({-390, 62}, {210, 124}, palette::Brick);
    ground.Polygon({{-515, 122}, {-390, 200}, {-265, 122}}, palette::Slate);
    ground.Block({-430, 66}, {50, 54}, palette::Lamp);
    ground.Block({-345, 42}, {56, 84}, palette::Brown);
    ground.Rod({-300, 150}, {-40, Height + 8}, 4, palette::Charcoal);
    // A truck of ore.
    ground.Block({360, 46}, {150, 62}, palette::Slate);
    for (const float x : {310.f, 360.f, 405.f}) {
        ground.Disc({x, 84}, 44, palette::Gold);
    }
    ground.Block({360, 42}, {158, 46}, palette::Slate);
    for (const float x : {315.f, 405.f}) {
        ground.Disc({x, 14}, 36, palette::Charcoal);
    }
}

void BuildSurface(const kit::Node& content) {
    // Wider than the view, so no bare edge shows at the sides. Its height is the TopMargin that
    // PlaceBiome also leaves above the first floor.
    const auto sky = content.Box("Sky").Size(3600, TopMargin).At(anchor::Top);
    sky.Paint({.top = palette::Sky, .bottom = Color::Hex(0xDDF3FF)});
    const Prop air(sky);
    air.Glow({690, 120}, {420, 420}, palette::Lamp);
    air.Disc({690, 120}, 110, palette::Lamp);
    for (const auto& [place, size] : {std::pair{Vec2(-720, 90), 150.f}, std::pair{Vec2(-480, 10), 100.f},
                                      std::pair{Vec2(470, 20), 120.f}, std::pair{Vec2(860, -30), 140.f}}) {
        air.Icon(place, size, "☁️");
    }
    // The hills are the tops of huge discs centred far below. The clip cuts off the rest, which
    // would otherwise hang over the shaft.
    const Prop hills = Prop(sky.Box("Hills").Fill().Clip());
    hills.Disc({-820, -480}, 860, Color::Hex(0xA9DB8E));
    hills.Disc({820, -540}, 940, Color::Hex(0xB7E29A));
    hills.Disc({-180, -760}, 1200, Color::Hex(0x9BD07C));
    for (const float x : {-880.f, -780.f, -640.f, 560.f, 700.f, 900.f}) {
        // Places in the sky count from its centre, so -TopMargin / 2 + GrassHeight is the upper
        // edge of the grass. The pithead stands on the same line.
        air.Icon({x, -TopMargin / 2 + GrassHeight + 48}, x < 0 ? 120 : 100, x < -700 ? "🌲" : "🌳");
    }
    BuildPithead(air.Joint({0, -TopMargin / 2 + GrassHeight}));
    sky.Box("Grass").Dock(anchor::Bottom, GrassHeight).Paint({.top = palette::Grass, .bottom = palette::Leaf});
}

} // namespace

CMiningGridViewer& CMiningGridViewer::Build(GameObject& root) {
    constexpr int StartPoolSize = 3;
    constexpr float WiderThanAnyPage = 3400;
    auto& viewer = root.Add<CMiningGridViewer>();
    const kit::Node frame = kit::Node(root).Clip(theme::CardCorner);

    const auto view = frame.Box("View").Size(WiderThanAnyPage, ViewHeight).At(anchor::Bottom).Paint(Bedrock);
    // The page's height is not known while building, so the scale is set on each resize.
    viewer.GetRectTransform().OnResized.AddListener(Bind(&viewer, &CMiningGridViewer::FitView));
    const auto content = view.Box("Content").Size(Width, TopMargin).At(anchor::Top);
    viewer.content = content;
    // The digging front moves it, never the finger.
    viewer.scrollRect = view.Add<ScrollRect>();
    viewer.scrollRect->SetContent(content.GetRectTransform());
    viewer.scrollRect->horizontal = false;
    viewer.scrollRect->vertical = false;

    BuildSurface(content);
    // Seen only where the player has dug as deep as the server has drawn the shaft.
    const auto bedrock = content.Box("Bedrock").Size(Width, ViewHeight).At(anchor::Bottom, {0, -ViewHeight}).Solid();
    bedrock.Add<Button>().OnClick.AddListener(
        Unowned([] { CMiningGridViewer::ShowRefusal(EMiningCellProcessClaimStatus::NotValid); }));
    const auto biomes = content.Box("Biomes").Fill();
    viewer.biomeContainersPool = std::make_unique<CSimplePool<CMiniGameBiomeContainer>>(
        Template<CMiniGameBiomeContainer>("Biome", &CMiniGameBiomeContainer::Build), StartPoolSize, biomes);
    viewer.boosters = root.Add<CMenuMiningBoostersBehaviourController>();
    viewer.particles = view.Part<CMenuMiningParticles>("Particles").Fill();
    return viewer;
}

void CMiningGridViewer::FitView() {
    // A frame half as high as ShownHeight gives a scale of 0.5. The width shrinks by the same
    // factor, which is why the view is built far wider than a page.
    scrollRect->GetTransform().SetLocalScale(GetRectTransform().Height() / ShownHeight);
}

} // namespace tramvik
