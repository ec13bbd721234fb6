/*
 * Assembles the sorting room for either building. An `SRoom` supplies colours, emblem and
 * furniture, and `Build` adds the parts common to both: the climbing belt, the wheel of trays, the
 * sorter with display and lamps, and the two sensors over the outgoing belt. Motions are
 * registered under the state, trigger and speed names that the scene's start and stop code uses,
 * and their events call the scene back for sounds and sensors.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationMail.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

/// What tells one building's sorting room from the other's.
struct CUiMenuFactoryMaterialMakeAnimationMail::SRoom {
    CFactoryHall::SLook Hall;
    Color Sorter;
    Color Wheel;
    // Only the pointer is kept, so the text must live through `Build`; both rooms pass literals.
    const char* Emblem;
    // Called once, right after the hall is made and before any machine is added.
    void (*Furnish)(CFactoryHall& hall);
};

namespace {

void FurnishPostOffice(CFactoryHall& hall) {
    const kit::Prop pigeonholes = hall.Back.Block({300, 386}, {232, 112}, palette::Wood, 6);
    for (int i = 0; i < 10; ++i) {
        // Five columns 44 apart, from -88 to 88, with holes 0 to 4 in the upper row and 5 to 9 in
        // the lower.
        const kit::Prop hole = pigeonholes.Flat(Vec2(44 * (i % 5 - 2), i < 5 ? 26 : -26), {38, 44}, palette::Brown, 3);
        // Holes 1, 4 and 7 stay empty. Of the others, 0 and 8 are multiples of four and get the
        // love letter.
        if (i % 3 != 1) {
            hole.Icon({0, -6}, 32, i % 4 ? "✉️" : "💌");
        }
    }
    hall.Window({-470, 395}, {120, 76});
    hall.Back.Icon({492, 410}, 64, "🕙");
    machinery::Crate(hall.Back, {-372, 124}, 56);
}

void FurnishParcelCenter(CFactoryHall& hall) {
    hall.Shelf({240, 352}, {"📦", "📦", "🎁"});
    hall.Shelf({400, 352}, {"📦", "📫", "📦"});
    hall.HangingLamp(-300);
    hall.Window({-470, 395}, {120, 76}, "✈️");
    machinery::Crate(hall.Back, {-400, 124}, 64);
    machinery::Crate(hall.Back, {-340, 124}, 48);
    // Stands on the first crate: 124 + 64 = 188.
    machinery::Crate(hall.Back, {-384, 188}, 44);
}

} // namespace

void CUiMenuFactoryMaterialMakeAnimationMail::BuildPostOffice(GameObject& root) {
    using namespace palette;
    Build(root, {.Hall = {Color::Lerp(Yellow, White, 0.55f), CFactoryHall::EWall::Panels, Blue, Slate, "🧑‍💼"},
                 .Sorter = Blue,
                 .Wheel = Red,
                 .Emblem = "📯",
                 .Furnish = &FurnishPostOffice});
}

void CUiMenuFactoryMaterialMakeAnimationMail::BuildParcelCenter(GameObject& root) {
    using namespace palette;
    Build(root, {.Hall = {Color::Lerp(Teal, White, 0.7f), CFactoryHall::EWall::Bricks, Red, Charcoal, "👷‍♀️"},
                 .Sorter = Red,
                 .Wheel = Teal,
                 .Emblem = "📦",
                 .Furnish = &FurnishParcelCenter});
}

void CUiMenuFactoryMaterialMakeAnimationMail::Build(GameObject& root, const SRoom& room) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationMail;

    auto& scene = root.Add<Scene>();
    CFactoryHall hall(scene, room.Hall);
    room.Furnish(hall);

    // The post climbs 40 for every 130 across, then drops to (-230, 190), within the sorter's
    // outline. The last point is repeated, so it stays put there for the final stretch.
    auto post = hall.IncomingBelt({{{-610, 226}, {-480, 266}, {-350, 306}, {-230, 190}, {-230, 190}}});
    // Carries the same slope 15 past the last stop on the climb: 306 + 15 * 40 / 130 is about 311.
    hall.Conveyor(post, {-610, 226}, {-335, 311});
    hall.Driven("trigger_BoxesLoop", "boxesLoopSpeed", post.Motion);

    constexpr Vec2 Hub{-60, 320};
    constexpr float Radius = 104;
    // The diameter is 220, so trays hung 104 from the hub sit just inside the rim at 110.
    const Prop wheel = Wheel(hall.Back, Hub, 2 * Radius + 12, room.Wheel);
    Motion turning("Elevator03_Loop", 2 * SFactoryBelt::Lap);
    for (int i = 0; i < 6; ++i) {
        const float angle = glm::radians(60.f * static_cast<float>(i));
        const Prop tray = wheel.Joint(Vec2(std::cos(angle), std::sin(angle)) * Radius);
        tray.Icon({0, -6}, 42, i % 2 ? "📦" : "✉️");
        tray.Polygon({{-22, -34}, {-28, -16}, {28, -16}, {22, -34}}, Navy);
        // Trays are children of the wheel; turning each back once per round cancels the wheel's
        // turn and keeps it upright.
        turning.Spin(tray, -1);
    }
    // One round takes two laps of the belt, and the sound starts at its beginning and halfway.
    turning.Spin(wheel, 1)
        .Event(0, &Scene::anim_PlaySoundOnElevatorStarts)
        .Event(SFactoryBelt::Lap, &Scene::anim_PlaySoundOnElevatorStarts);
    // The layer has to exist before the loop is put on it.
    hall.AddLayer(ElevatorLayer);
    hall.AddLoop(turning, ElevatorLayer).SpeedParameter("circleElevatorSpeed");

    // The funnel's opening spans -296 to -170, around the -230 at which the post falls.
    hall.Front.Polygon({{-268, 226}, {-296, 262}, {-170, 262}, {-192, 226}}, Navy);
    scene.whiteSmokeParticles = hall.Back.Emitter({80, 306}, Smoke(White));
    Chimney(hall.Back, {80, 240}, 62, Chrome);
    const Prop sorter = Casing(hall.Front, {-88, 184}, {384, 120}, room.Sorter);
    sorter.Flat({0, -40}, {340, 8}, Yellow, 4);
    sorter.Disc({-116, 10}, 72, Yellow).Icon({0, 0}, 52, room.Emblem);
    // `StartMachines` and `StopMachines` play these states by name on `DisplayLayer`.
    hall.Display(sorter, {10, 12}, {116, 52}, {"Display_Inactive_Off", "Display_Active_Loop", "Display_Active_Off"},
                 DisplayLayer);
    const int lights = hall.AddLayer();
    hall.AddLoop(Motion("Green", 1).Show(SignalLamp(sorter, {112, 12}, Lime, 24)), lights);
    hall.AddLoop(Motion("Red", 1.4f).Blink(SignalLamp(sorter, {150, 12}, Red, 24)), lights);
    hall.GoTo("Red", "trigger_RedLightLoop", lights);
    hall.GoTo("Green", "trigger_GreenLight", lights);

    // Sets up one gate: two posts, an eye and a hidden curtain and line that show for half a
    // second per trigger. The line sweeps 84 down from 270 to 186, which keeps it within the
    // curtain's 180 to 276.
    const auto sensor = [&](float x, Color light, const char* trigger) {
        const Prop curtain = hall.Front.Flat({x, 228}, {80, 96}, light.WithAlpha(0.35f)).Unseen();
        const Prop line = hall.Front.Joint({x, 270}).Unseen();
        line.Rod({-38, 0}, {38, 0}, 4, light);
        for (const float side : {-1.f, 1.f}) {
            hall.Front.Block({x + side * 44, 228}, {8, 96}, Chrome, 2);
        }
        const Prop eye = SignalLamp(hall.Front.Block({x, 286}, {100, 28}, Navy), {0, 0}, light, 14);
        hall.OnTrigger(trigger, Motion("Sense", 0.5f).Show(eye).Show(line).Blink(curtain).Sway(line, {0, -84}));
    };
    sensor(CFactoryHall::OutgoingStops[0], Red, "trigger_LeftSensor");
    sensor(CFactoryHall::OutgoingStops[1], Green, "trigger_RightSensor");
    auto parcels = hall.OutgoingBelt();
    // Both callbacks run on every beat; the scene's own counts hold each trigger back until goods
    // have got as far as that gate.
    parcels.EachBeat(0.02f, &Scene::anim_TriggerLeftSensor).EachBeat(0.02f, &Scene::anim_TriggerRightSensor);
    hall.WhileRunning(parcels.Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
