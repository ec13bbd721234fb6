/*
 * Builds the chip hall once: racks, printer, display, lamps, two roof arms, both belts and the
 * packing end, and hands each motion to the hall as an animator state. `SRobotArm` holds the
 * joints of one arm, and its `Rig` puts that arm's states on a layer of their own. States,
 * triggers and speed parameters are tied together by strings, so a renamed one must be renamed
 * wherever it is fired or played. Events placed on the motions call back into the scene and its
 * sounds component while the animation runs.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationHighTech.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

namespace {

/// Hangs from the roof, and is folded up at rest.
struct SRobotArm {
    /// It reaches down to the load at `x`.
    SRobotArm(kit::Prop parent, float x, Color light)
        : Shoulder(parent.Joint({x + 104, 424})), Elbow(Shoulder.Joint({-110, 0})), Beam(Elbow.Joint({0, 0})) {
        using namespace palette;
        // The rod ends at -110, which is where the elbow joint sits in the shoulder's space;
        // change both together or the arm comes apart.
        Shoulder.Rod({0, 0}, {-110, 0}, 28, White).Flat({0, 0}, {56, 8}, Orange, 4);
        // The initialiser list makes the joints before any shape is added, so the elbow's parent
        // is moved behind its siblings here.
        Elbow.Object().Parent()->SetAsLastSibling();
        // Starts at 112, just inside the forearm's tip at 114, and stays unseen until the action
        // fades it in.
        Beam.Unseen().Polygon({{112, -4}, {112, 4}, {162, 26}, {162, -26}}, light.WithAlpha(0.6f));
        Elbow.Rod({0, 0}, {84, 0}, 20, Chrome);
        Elbow.Polygon({{86, -15}, {86, 15}, {114, 5}, {114, -5}}, Orange);
        Elbow.Disc({0, 0}, 36, Orange).Disc({0, 0}, 14, Charcoal);
        parent.Block({x + 104, 448}, {64, 36}, Slate, 8);
        parent.Disc({x + 104, 424}, 44, Orange).Disc({0, 0}, 18, Charcoal);
    }

    /// Adds the arm's states to a layer. `action` gets the reach itself.
    void Rig(CFactoryHall& hall, int layer, const std::string& number, kit::Motion action) const {
        // The elbow inherits the shoulder's turn. Down means 36 - 132 = -96 degrees for the
        // forearm, nearly plumb, with its tip within a few units of the load's `x`; ready means 18
        // - 84 = -66.
        constexpr float ShoulderReady = 18;
        constexpr float ElbowReady = -84;
        constexpr float ShoulderDown = 36;
        constexpr float ElbowDown = -132;
        const std::string start = "Arm_" + number + "_Start";
        const float length = action.Clip().Length();
        // Keys are fractions of the clip, so one reach fits any length: a 1.4 s action is down
        // from 0.28 to 0.84 s, a 0.9 s one from 0.18 to 0.54 s. The beam fades in and out around
        // those same moments.
        action
            .Turn(Shoulder, {{0, ShoulderReady},
                             {0.2f * length, ShoulderDown},
                             {0.6f * length, ShoulderDown},
                             {length, ShoulderReady}})
            .Turn(Elbow,
                  {{0, ElbowReady}, {0.2f * length, ElbowDown}, {0.6f * length, ElbowDown}, {length, ElbowReady}})
            .Fade(Beam, {{0.15f * length, 0}, {0.25f * length, 1}, {0.55f * length, 1}, {0.65f * length, 0}});
        hall.AddLayer(layer);
        // Unfolds from rest to exactly the angles at which the action begins and ends, so the arm
        // doesn't jump between the two.
        hall.Anim.AddState(kit::Motion(start, 0.8f)
                               .Turn(Shoulder, {{0, 0}, {0.8f, ShoulderReady}})
                               .Turn(Elbow, {{0, 0}, {0.8f, ElbowReady, Ease::OutBack}})
                               .Clip(),
                           layer);
        hall.Anim.AddState(action.Clip(), layer);
        // Leaving from any state lets the trigger work whether the arm is folded, ready or still
        // unfolding.
        hall.Anim.AddTransition(Animator::AnyState, action.Clip().Name(), layer)
            .OnTrigger("TriggerArm" + number + "Action");
        // The way back has no clip of its own; a 0.8 s blend folds the arm up from whatever pose
        // it is in.
        hall.Anim.AddTransition(Animator::AnyState, CFactoryHall::RestState, layer)
            .OnTrigger("TriggerArm" + number + "End")
            .Fade(0.8f);
    }

    kit::Prop Shoulder;
    kit::Prop Elbow;
    // Shares the elbow's origin but is a joint of its own, so it can fade without the forearm.
    kit::Prop Beam;
};

} // namespace

void CUiMenuFactoryMaterialMakeAnimationHighTech::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationHighTech;

    auto& scene = root.Add<Scene>();
    using Sounds = CUiMenuFactoryMaterialMakeSoundsHighTech;
    // Sits on the same root as the scene because the arm motions below name its methods as events.
    root.Add<Sounds>();
    CFactoryHall hall(scene, {Navy, CFactoryHall::EWall::Panels, Blue, Charcoal, "🧑‍💻"});
    const Color neon = theme::Lighter(Teal, 0.4f);
    Pipe(hall.Back, {{-620, 262}, {-330, 262}, {-300, 292}, {300, 292}, {330, 262}, {620, 262}}, 6, neon);
    std::vector<Prop> leds;
    for (const float x : {-232.f, 372.f}) {
        const Prop rack = hall.Back.Block({x, 280}, {92, 310}, Charcoal, 8);
        // Steps through 130, 94, 58, 22 and -14, which makes five units a rack and ten lamps in
        // all.
        for (float y = 130; y > -30; y -= 36) {
            const Prop unit = rack.Flat({0, y}, {76, 28}, Slate, 4);
            Vent(unit, {-12, 0}, 38, 2);
            // The colour depends on the lamps collected so far: numbers 0, 3, 6 and 9 are yellow,
            // the rest lime.
            leds.push_back(SignalLamp(unit, {24, 0}, leds.size() % 3 ? Lime : Yellow, 8));
        }
    }
    hall.Always(Motion("Servers", 3).Chase(leds, 2));

    scene.particlesSmoke = hall.Back.Emitter({-90, 400}, Smoke(neon));
    Chimney(hall.Back, {-90, 370}, 30, Chrome);
    const Prop printer = Casing(hall.Front, {-25, 250}, {256, 252}, White);
    const int display = hall.Display(printer, {0, 78}, {150, 52}, {"DisplayStart", "DisplayLoop", "DisplayEnd"});
    hall.GoTo("DisplayEnd", "TriggerDisplayEnd", display);
    hall.GoTo("DisplayStart", "TriggerDisplayStart", display);
    hall.GoTo("DisplayLoop", "TriggerDisplayLoop", display);
    printer.Flat({0, -30}, {212, 132}, Blue, 16);
    const Prop bay = printer.Pane({0, -30}, {198, 118}, Navy.Shaded(0.55f), 12);
    const Prop board = bay.Flat({0, -22}, {160, 58}, Needle, 6);
    for (const float y : {-16.f, 0.f, 16.f}) {
        // Outer traces are shorter: at `y` 16 they run from -50 to 50, at 0 from -66 to 66.
        board.Rod({-66 + std::abs(y), y}, {66 - std::abs(y), y}, 3, Gold);
        board.Disc({-66 + std::abs(y), y}, 8, Gold);
        board.Disc({66 - std::abs(y), y}, 8, Gold);
    }
    board.Block({0, 0}, {44, 44}, Charcoal, 5).Flat({0, 0}, {20, 20}, Grey, 3);
    bay.Flat({0, 48}, {198, 6}, Grey);
    const Prop head = bay.Joint({-62, 46});
    const Prop laser = head.Joint().Unseen();
    laser.Rod({0, 0}, {0, -66}, 3, Pink);
    laser.Glow({0, -66}, {26, 26}, White);
    head.Block({0, -4}, {30, 24}, Orange, 5);
    // The head starts at -62 and sways by 124 to 62, so it covers both sides of the board evenly;
    // the laser is its child and travels along.
    hall.WhileRunning(Motion("Printing", 2.4f).Sway(head, {124, 0}, 2).Blink(laser, 12));

    // Both lamps share a layer, so going to one state leaves the other.
    const int lights = hall.AddLayer();
    hall.AddLoop(Motion("Ready", 1).Show(SignalLamp(printer, {-102, 78}, Lime, 20)), lights);
    hall.AddLoop(Motion("Busy", 1).Blink(SignalLamp(printer, {102, 78}, Red, 20)), lights);
    hall.GoTo("Ready", "TriggerLightsGreen", lights);
    hall.GoTo("Busy", "TriggerLightsRed", lights);

    const auto stations = SFactoryBelt::Level(-600, -60);
    const float solderX = CFactoryHall::OutgoingStops[0];
    // The arm object is a temporary; the props and the states added by `Rig` outlive it. It hangs
    // over the second stop of the same stations that the incoming belt uses.
    SRobotArm(hall.Front, stations[1].x, neon)
        .Rig(hall, Arm01Layer, "01", Motion("Scan", 1.4f).Event(0.2f, &Sounds::anim_Scan1));
    // The sparks come at 0.25 s, inside the stretch from 0.18 to 0.54 s when the arm is down.
    SRobotArm(hall.Front, solderX, Yellow)
        .Rig(hall, Arm02Layer, "02",
             Motion("Solder", 0.9f).Event(0.15f, &Sounds::anim_Scan2).Event(0.25f, &Scene::anim_PlaySparkParticles));
    scene.particlesSparks = hall.Front.Emitter({solderX, 226}, Sparks(neon));

    auto parts = hall.IncomingBelt(stations, "Material_01_Loop");
    hall.Conveyor(parts, stations.front(), stations.back());
    // The incoming belt has a speed parameter of its own, so it can be slowed or held apart from
    // the outgoing one.
    hall.WhileRunning(parts.EachBeat(0.05f, &Scene::anim_RunMachineAboveIncomingMaterial).Motion, Material1Layer)
        .SpeedParameter("MaterialsLoop1Speed");
    hall.WhileRunning(
        hall.OutgoingBelt("Material_02_Loop").EachBeat(0.02f, &Scene::anim_RunMachineAboveOutgoingMaterial).Motion,
        Material2Layer);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
