/*
 * Builds the food hall: an ingredient belt climbing to a vat, a cart on a rail and an oven with
 * two doors. The cart's two clips carry most of the logic, since they move cart, bucket and doors
 * together and call both the scene and the sound component at set times. Belts and baking simply
 * run with production, while the vat is stirred the whole time at a changing speed.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationFood.h"

#include "art/theme/Theme.h"
#include "menus/factory/scenes/FactoryHall.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationFood::Build(GameObject& root) {
    using namespace machinery;
    using namespace palette;
    using kit::Motion;
    using Scene = CUiMenuFactoryMaterialMakeAnimationFood;

    auto& scene = root.Add<Scene>();
    using Sounds = CUiMenuFactoryMaterialMakeSoundsFood;
    // The sounds sit on the same object as the scene, and the cart clips below call their methods
    // as events.
    root.Add<Sounds>();
    CFactoryHall hall(scene, {Color::Lerp(Pink, Cream, 0.7f), CFactoryHall::EWall::Tiles, Red, Brown, "🧑‍🍳"});
    hall.Shelf({-460, 385}, {"🍅", "🥕", "🧀"});
    hall.Window({320, 385}, {150, 90}, "🌳");
    hall.Shelf({320, 272}, {"🥫", "🍞", "🥛", "🍯"});
    hall.HangingLamp(480);

    // Stops rise by 54 for every 140 across, the slope the conveyor also follows. The last two are
    // the same point, so a load that has dropped into the vat stays there for the final step.
    auto ingredients = hall.IncomingBelt({{{-610, 236}, {-470, 290}, {-330, 344}, {-200, 250}, {-200, 250}}});
    hall.Conveyor(ingredients, {-610, 236}, {-315, 350});
    hall.WhileRunning(ingredients.Motion);

    const Prop vat = hall.Front.Joint({-190, 124});
    scene.smokeParticles = vat.Emitter({30, 190}, Smoke(White));
    const Prop whisk = vat.Joint({10, 300});
    whisk.Rod({0, 0}, {0, -80}, 9, Grey);
    // The beater is a child of the whisk, so it pulses on its own while it sways with the rod.
    const Prop beater = whisk.Joint({0, -112});
    beater.Ring({0, 0}, 70, 5, Grey);
    beater.Rod({0, 32}, {0, -32}, 5, Grey);
    Vent(Casing(vat, {10, 312}, {96, 56}, Red), {0, 0}, 44, 2);
    scene.foodSplashParticles = vat.Emitter({-10, 176}, Splash(Terracotta));
    for (const float x : {-112.f, 112.f}) {
        vat.Ring({x, 130}, 44, 9, Grey);
    }
    vat.Block({0, 86}, {216, 172}, Chrome, 30);
    vat.Block({0, 170}, {234, 18}, Grey, 9);
    vat.Disc({0, 82}, 128, Grey);
    const Prop porthole = vat.Pane({0, 82}, {112, 112}, Cream, 56);
    const Prop surface = porthole.Joint();
    // At 170 wide in a 112 pane, the surface can rock without showing its ends.
    surface.Block({0, -34}, {170, 130}, Terracotta, 0);
    const Prop stew = porthole.Joint({0, -10});
    stew.Icon({-24, 8}, 30, "🥕");
    stew.Icon({22, 14}, 28, "🥦");
    stew.Icon({4, -24}, 28, "🍄");
    // Plays even when nothing is produced. It is given the slow speed that StopMachines also sets,
    // so an idle hall stirs gently from the start.
    hall.Always(Motion("Mixing", 1.6f).Spin(stew, 1).Rock(surface, 9, 2).Rock(whisk, 9, 2).Throb(beater, {0.1f, 1}, 4))
        .SpeedParameter("MixerFluidSpeed", SlowMixerSpeed);

    hall.Back.Rod({-110, 436}, {160, 436}, 10, Charcoal);
    const Prop cart = hall.Front.Joint({-92, 436});
    cart.Disc({0, 0}, 24, Red).Disc({0, 0}, 9, Chrome);
    cart.Rod({0, -10}, {0, -70}, 5, Charcoal);
    const Prop helping = cart.Joint({0, -96}).Unseen();
    helping.Rod({0, 0}, {0, -56}, 14, Terracotta);
    const Prop bucket = cart.Joint({0, -84});
    const Prop mixture = bucket.Block({0, 20}, {52, 18}, Terracotta, 9).Unseen();
    bucket.Polygon({{-22, -22}, {-32, 18}, {32, 18}, {22, -22}}, Chrome);
    bucket.Disc({0, 4}, 10, Grey);

    const Prop oven = Casing(hall.Front, {28, 208}, {168, 168}, Red);
    // The layer number is passed explicitly because the scene plays these states by layer. The
    // order is switching on, loop, switching off.
    hall.Display(oven, {0, 50}, {96, 34},
                 {"DisplayInactive_Deactivate", "DisplayActive_Loop", "DisplayActive_Deactivate"}, DisplayLayer);
    oven.Flat({0, -26}, {136, 88}, Chrome, 14);
    const Prop chamber = oven.Pane({0, -26}, {120, 72}, Charcoal, 10);
    const Prop baking = chamber.Glow({0, -16}, {140, 80}, Orange).Unseen();
    const Prop pie = chamber.Joint({0, -30});
    pie.Icon({0, 26}, 60, "🥧");
    hall.WhileRunning(
        Motion("Baking", 2.4f).Fade(baking, {{0, 0.6f}, {1.2f, 1}, {2.4f, 0.6f}}).Throb(pie, {1.08f, 1.14f}, 2));
    // The doors hang from joints at their outer ends, so turning them by 110 and -110 swings them
    // up and outwards.
    const Prop leftDoor = oven.Joint({-50, 90});
    const Prop rightDoor = oven.Joint({50, 90});
    leftDoor.Rod({0, 0}, {46, 0}, 10, Grey);
    rightDoor.Rod({0, 0}, {-46, 0}, 10, Grey);

    // The cart rests at x = -92, and -92 + 120 = 28 is the oven's centre.
    constexpr Vec2 OverOven{120, 0};
    hall.AddLayer(CartLayer);
    // The times depend on each other: the cart arrives at 1.4, the doors are open at 1.5, the
    // bucket is tipped at 1.9 and the helping falls until 2.5, before the doors start to close at
    // 2.6. Move the sound events together with the steps they accompany. Outgoing goods are
    // enabled at 1.8, as the pouring starts.
    hall.Anim.AddState(Motion("CartJourney_In", 3)
                           .Fade(mixture, {{0, 0}, {0.2f, 1}, {2, 1}, {2.5f, 0}})
                           .Move(cart, {{0.2f, {0, 0}}, {1.4f, OverOven}})
                           .Turn(bucket, {{1.5f, 0}, {1.9f, -120}, {2.5f, -120}, {3, 0}})
                           .Fade(helping, {{1.8f, 0}, {1.9f, 1}, {2.4f, 1}, {2.5f, 0}})
                           .Turn(leftDoor, {{1.1f, 0}, {1.5f, 110}, {2.6f, 110}, {3, 0}})
                           .Turn(rightDoor, {{1.1f, 0}, {1.5f, -110}, {2.6f, -110}, {3, 0}})
                           .Event(0.2f, &Sounds::anim_DragLoopPlay)
                           .Event(1.1f, &Sounds::anim_DoorsMoving)
                           .Event(1.4f, &Sounds::anim_DragLoopStop)
                           .Event(1.8f, &Sounds::anim_LiquidPlay)
                           .Event(1.8f, &Scene::anim_EnableOutgoingMaterials)
                           .Event(2.6f, &Sounds::anim_DoorsMovingInProgress)
                           .Clip(),
                       CartLayer);
    // Starts where the inward trip ended, so the cart does not jump. The event at 1.6 leaves the
    // scene 0.2 seconds to permit another trip before the clip ends.
    hall.Anim.AddState(Motion("CartJourney_Out", 1.8f)
                           .Move(cart, {{0, OverOven}, {1.2f, {0, 0}}})
                           .Turn(bucket, {{0, 0}, {0.5f, 12}, {1.3f, -10}, {1.8f, 0}})
                           .Event(0, &Sounds::anim_DragLoopPlay)
                           .Event(1.2f, &Sounds::anim_DragLoopStop)
                           .Event(1.6f, &Scene::anim_OnCartStateChange)
                           .Clip(),
                       CartLayer);
    hall.Anim.AddTransition(CFactoryHall::RestState, "CartJourney_In", CartLayer).OnTrigger("TriggerCart");
    // Needs no trigger, so a cart that has set out always comes back. Without permission for
    // another trip it stays in CartJourney_Out, standing at its starting place.
    hall.Anim.AddTransition("CartJourney_In", "CartJourney_Out", CartLayer);
    hall.Anim.AddTransition("CartJourney_Out", "CartJourney_In", CartLayer)
        .OnTrigger("TriggerAllowCartToChangeState")
        .AtTime();

    hall.WhileRunning(hall.OutgoingBelt().Motion);
    hall.WhileRunning(hall.Packing());
}

} // namespace tramvik
