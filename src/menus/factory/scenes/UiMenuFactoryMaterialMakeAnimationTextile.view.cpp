/*
 * Builds the textile hall: a garment rail, a spinning wheel, a loom with five coloured yarns, a
 * sewing machine and the belts. Four motions, for threads, weaving, incoming fibres and outgoing
 * goods, each have a trigger of their own but share one speed parameter, so the scene can hold and
 * resume them together. The two rows of lamps switch between loop and idle by triggers, and
 * packing runs with production.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationTextile.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationTextile::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;

    auto& scene = root.Add<CUiMenuFactoryMaterialMakeAnimationTextile>();
    using Sounds = CUiMenuFactoryMaterialMakeSoundsTextile;
    // All four driven motions must use this name, or the part left out would not follow the
    // scene's stops.
    constexpr const char* Speed = "loopAnimationsSpeed";
    // Indexed by the loops for spools and cloth, which both count to five.
    constexpr Color Yarns[] = {Red, Orange, Yellow, Green, Blue};
    root.Add<Sounds>();
    CFactoryHall hall(scene,
                      {Color::Lerp(Purple, White, 0.7f), CFactoryHall::EWall::Bricks, Purple, Brown, "🧑‍🎨"});
    hall.Back.Rod({-560, 428}, {-340, 428}, 5, Slate);
    // The first element is spelled out as a pair so that the list has a type the braced ones can
    // convert to.
    for (const auto& [x, garment] : {std::pair(-516.f, "👕"), {-450.f, "👗"}, {-384.f, "🧥"}}) {
        hall.Back.Icon({x, 396}, 64, garment);
    }
    hall.Shelf({-460, 278}, {"🧶", "✂️", "🧵"});
    hall.Window({470, 410}, {130, 60});

    const Prop spinningWheel = Wheel(hall.Back, {-256, 340}, 136, Wood);
    hall.Back.Rod({-256, 340}, {-290, 190}, 9, Brown);
    hall.Back.Rod({-256, 340}, {-222, 190}, 9, Brown);
    hall.Back.Rod({-256, 406}, {-150, 400}, 3, White);
    scene.particlesSmoke = hall.Back.Emitter({122, 392}, Smoke(White));
    Pipe(hall.Back, {{90, 300}, {122, 300}, {122, 392}}, 18, Chrome);

    const Prop loom = hall.Front.Joint({-35, 124});
    loom.Flat({0, 200}, {230, 160}, Navy.Shaded(0.7f));
    Motion threads("Threads", SFactoryBelt::Beat);
    // Columns stand 44 apart, from -88 to 88, and each is half a phase unit on from its neighbour,
    // so the movement ripples across the loom.
    for (int i = 0; i < 5; ++i) {
        const float x = 44.f * static_cast<float>(i - 2);
        const float phase = 0.5f * static_cast<float>(i);
        for (const float side : {-1.f, 0.f, 1.f}) {
            const Prop warp = loom.Joint({x + side * 14, 276});
            warp.Rod({0, 0}, {0, -130}, 3, theme::Lighter(Yarns[i], 0.3f));
            // `side / 2` shifts the three threads of one colour against each other as well.
            threads.Rock(warp, 2.5f, 2, phase + side / 2);
        }
        const Prop spool = loom.Joint({x, 288});
        spool.Block({0, 22}, {30, 36}, Yarns[i], 5);
        spool.Flat({0, 42}, {38, 6}, Cream, 3);
        spool.Flat({0, 3}, {38, 6}, Cream, 3);
        threads.Rock(spool, 5, 3, phase);
    }
    // Starts at -84 and sways by 168 to 84, crossing the whole warp.
    const Prop shuttle = loom.Joint({-84, 190});
    shuttle.Polygon({{-34, 0}, {-16, 10}, {16, 10}, {34, 0}, {16, -10}, {-16, -10}}, Cream);
    shuttle.Flat({0, 0}, {26, 8}, Pink, 4);
    const Prop reed = loom.Joint({0, 236});
    reed.Block({0, 0}, {230, 14}, Chrome, 4);
    for (const float x : {-122.f, 122.f}) {
        loom.Block({x, 200}, {24, 176}, Wood, 4);
    }
    loom.Block({0, 278}, {284, 22}, Wood, 6);
    const Prop base = Casing(loom, {0, 62}, {280, 126}, Pink);
    // The pane stays still and the joint inside it moves, so the cloth slides past a fixed frame.
    const Prop cloth = loom.Pane({0, 110}, {216, 116}, White, 4).Joint();
    for (int i = 0; i < 5; ++i) {
        // Same columns as the spools, so each stripe continues the yarn above it.
        cloth.Flat({44.f * static_cast<float>(i - 2), 20}, {44, 180}, theme::Lighter(Yarns[i], 0.15f));
    }
    // Six bands, 32 apart. Weaving moves the cloth by exactly that distance.
    for (float y = -48; y < 120; y += 32) {
        cloth.Flat({0, y}, {216, 12}, White.WithAlpha(0.4f));
    }
    loom.Block({0, 52}, {244, 26}, Wood, 13);
    hall.Between("triggerLights01Loop", "triggerLights01Idle",
                 Motion("LoomLights", 1.2f).Chase(LampRow(base, {0, -42}, 7, Yellow, 28)));
    hall.Driven("triggerThreadsLoop", Speed, threads);
    // In one beat the cloth sinks 32, a full band spacing, so at the restart each band stands
    // where the next one was and the cloth seems endless. Linear easing keeps the speed even
    // across the seam.
    hall.Driven("triggerPart02Loop", Speed,
                Motion("Weave", SFactoryBelt::Beat)
                    .Sway(shuttle, {168, 0})
                    .Sway(reed, {0, -28}, 2)
                    .Move(cloth, {{0, {0, 0}}, {SFactoryBelt::Beat, {0, -32}, Ease::Linear}})
                    .Spin(spinningWheel, 0.5f));

    // The needle works over the second outgoing stop, and the rest of the sewing machine is placed
    // from it.
    const float needleX = CFactoryHall::OutgoingStops[1];
    const Prop needle = hall.Front.Joint({needleX, 272});
    needle.Rod({0, 24}, {0, -16}, 5, Chrome);
    const Prop handWheel = Wheel(hall.Back, {needleX + 128, 340}, 64, Slate);
    hall.Back.Block({needleX + 88, 262}, {54, 170}, Teal, 10);
    const Prop sewingHead = hall.Front.Block({needleX + 44, 340}, {150, 56}, Teal, 24);
    hall.Front.Block({needleX, 314}, {56, 76}, Teal, 16);
    sewingHead.Icon({30, 46}, 40, "🧵");
    hall.Between("triggerLights02Loop", "triggerLights02Idle",
                 Motion("SewingLights", 1.2f).Chase(LampRow(sewingHead, {20, 0}, 3, Pink)));

    const auto stations = SFactoryBelt::Level(-600, -100);
    auto fibres = hall.IncomingBelt(stations);
    hall.Conveyor(fibres, stations.front(), stations.back());
    hall.Driven("triggerPart01Loop", Speed, fibres.Motion);
    auto goods = hall.OutgoingBelt();
    // Needle and hand wheel are part of the goods' motion, so they keep time with the cloth and
    // halt with it. The sound for finished goods comes after three beats.
    goods.Motion.Sway(needle, {0, -22}, 20)
        .Spin(handWheel, 5)
        .Event(3 * SFactoryBelt::Beat, &Sounds::anim_PlayOnMaterialMade);
    hall.Driven("triggerPart0405Loop", Speed, goods.Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
