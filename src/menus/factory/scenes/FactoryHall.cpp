#include "menus/factory/scenes/FactoryHall.h"

#include "art/kit/Kit.h"
#include "menus/factory/UiMenuFactoryCompletedMaterial.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"

#include <cmath>
#include <utility>

namespace tramvik {

namespace {

using kit::Motion;
using kit::Prop;

constexpr Vec2 StageSize{1120, 620};
/// Wall and floor reach past the stage, so that no edge ever shows.
constexpr float SceneryWidth = 1240;
constexpr float RoofBeamHeight = 462;
constexpr float LoadSize = 68;
constexpr float StateFade = 0.2f;

/// The stage, which stands on the lower edge of the scene and shrinks with its width.
Prop StageOf(GameObject& root) {
    if (GameObject* stage = root.FindChild("Stage")) {
        return Prop(*stage);
    }
    RectTransform& area = RectOf(root).Stretch();
    RectTransform& stage = RectTransform::Create("Stage", root).Place(anchor::Bottom, {0, 0}, {0, 0});
    const auto fit = [&area, &stage] { stage.SetLocalScale(area.Width() / StageSize.x); };
    area.OnResized.AddListener(Bind(&stage, fit));
    fit();
    return Prop(stage.Object());
}

ParticleSettings Snores() {
    return {.rateOverTime = 0.7f,
            .life = 2.2f,
            .speed = 34.f,
            .size = 56.f,
            .acceleration = {14, 0, 0},
            .sizeOverLife = Curve{{0, 0.4f}, {1, 1}},
            .colorOverLife = Gradient::Fade(0.2f, 0.6f),
            .sprite = IconSprite(std::string_view("💤"))};
}

} // namespace

std::array<Vec2, SFactoryBelt::SlotCount + 1> SFactoryBelt::Level(float fromX, float toX) {
    std::array<Vec2, SlotCount + 1> stations;
    for (int i = 0; i <= SlotCount; ++i) {
        stations[i] = {std::lerp(fromX, toX, static_cast<float>(i) / SlotCount), LoadHeight};
    }
    return stations;
}

CFactoryHall::CFactoryHall(CUiMenuFactoryMaterialMakeAnimationBase& built, const SLook& hallLook)
    : Anim(built.Object().Add<Animator>()), Back(StageOf(built.Object()).Joint()),
      Line(StageOf(built.Object()).Joint()), Front(StageOf(built.Object()).Joint()), scene(built), look(hallLook) {
    scene.Anim = Anim;
    scene.sounds = built.Object().GetOrAdd<CUiMenuFactoryMaterialMakeSoundsBase>();
    BuildWall();
    const Prop nearest = StageOf(built.Object()).Joint();
    BuildFloor(nearest);
    BuildPackingRoom(nearest);
}

void CFactoryHall::BuildWall() {
    constexpr float Left = -SceneryWidth / 2;
    Back.Block({0, StageSize.y / 2}, {SceneryWidth, StageSize.y}, look.Wall, 0);

    const Color joint = look.Wall.Shaded(0.8f).WithAlpha(0.45f);
    const float course = look.Pattern == EWall::Panels ? 170.f : look.Pattern == EWall::Tiles ? 52.f : 40.f;
    int row = 0;
    for (float y = FloorLevel; y < StageSize.y; y += course, ++row) {
        Back.Flat({0, y}, {SceneryWidth, 2.5f}, joint);
        const float length = look.Pattern == EWall::Bricks ? 170.f : 430.f;
        for (float x = Left + std::fmod(static_cast<float>(row) * 0.38f, 1.f) * length; x < -Left; x += length) {
            if (look.Pattern == EWall::Bricks) {
                Back.Flat({x, y + course / 2}, {76, course - 8}, joint.WithAlpha(0.25f), 4);
            } else if (look.Pattern == EWall::Planks) {
                Back.Flat({x, y + course / 2}, {3, course}, joint);
            }
        }
    }
    if (look.Pattern == EWall::Panels || look.Pattern == EWall::Tiles) {
        for (float x = Left; x < -Left; x += course) {
            Back.Flat({x, StageSize.y / 2}, {2.5f, StageSize.y}, joint);
        }
    }

    const Color steel = look.Trim.Shaded(0.8f);
    for (float x = Left; x < -Left; x += 160) {
        Back.Rod({x, RoofBeamHeight}, {x + 80, RoofBeamHeight + 100}, 9, steel);
        Back.Rod({x + 80, RoofBeamHeight + 100}, {x + 160, RoofBeamHeight}, 9, steel);
    }
    for (const float y : {RoofBeamHeight, RoofBeamHeight + 100}) {
        Back.Block({0, y}, {SceneryWidth, 22}, steel, 0);
    }
}

void CFactoryHall::BuildFloor(Prop parent) {
    parent.Block({0, FloorLevel / 2}, {SceneryWidth, FloorLevel}, look.Floor, 0);
    parent.Flat({0, FloorLevel - 2}, {SceneryWidth, 6}, look.Floor.Shaded(0.7f));

    const Prop worker = parent.Joint({-484, 88});
    worker.Icon({0, 0}, 92, look.Worker);
    const Prop desk = machinery::Casing(parent, {-478, 20}, {140, 60}, look.Trim);
    const Prop lever = parent.Joint({-398, 30});
    lever.Rod({0, 0}, {0, 44}, 6, palette::Chrome);
    lever.Disc({0, 46}, 18, palette::Red);
    parent.Block({-398, 14}, {26, 44}, look.Trim.Shaded(0.7f), 10);
    const auto lights = machinery::LampRow(desk, {0, 6}, 4, palette::Lime);
    WhileRunning(Motion("Worker", 2 * SFactoryBelt::Beat)
                     .Sway(worker, {0, 5}, 2)
                     .Rock(worker, 4)
                     .Rock(lever, 18, 2)
                     .Chase(lights, 2));
    scene.idleParticles.Add(parent.Emitter({-446, 122}, Snores()));

    constexpr Vec2 FrontOfRow{354, 60};
    scene.finalMaterialSlotsController =
        CUiMenuFactoryFinalMaterialSlotsController::Build(parent.Joint(FrontOfRow).Object());
    scene.finalMaterialsQueueWrapper = parent.Joint(FrontOfRow);
    scene.finalMaterialsQueueWrapper->Object().SetName("Dock");
    scene.finalMaterialsQueueStartPoint = parent.Joint({500, FrontOfRow.y});
}

void CFactoryHall::BuildPackingRoom(Prop parent) {
    parent.Flat({432, 212}, {16, 92}, palette::Charcoal, 5);
    const Prop room = machinery::Casing(parent, {510, 160}, {156, 360}, look.Trim);
    room.Block({0, 184}, {176, 20}, look.Trim.Shaded(0.7f), 6);
    room.Flat({-14, 106}, {104, 112}, palette::Charcoal, 12);
    const Prop window = room.Pane({-14, 106}, {92, 100}, palette::Lamp);
    boxStamp = window.Joint({0, 44});
    boxStamp->Flat({0, 30}, {10, 60}, palette::Grey);
    boxStamp->Block({0, 0}, {46, 12}, palette::Slate, 3);
    machinery::Crate(window, {0, -50}, 44);
    for (const float side : {-1.f, 1.f}) {
        const Prop flap = window.Joint({side * 25, -6});
        flap.Rod({0, 0}, {side * 9, 22}, 5, palette::Wood.Shaded(0.85f));
        boxFlaps.push_back(flap);
    }
    room.Disc({-14, 10}, 54, palette::White).Icon({0, 0}, 38, "📦");
    machinery::WarningStripes(room, {-8, -34}, {136, 12});
    const Prop door = room.Flat({-14, -102}, {104, 112}, palette::Charcoal, 8);
    for (const float x : {-38.f, -19.f, 0.f, 19.f, 38.f}) {
        door.Block({x, 2}, {16, 100}, palette::Slate, 4);
    }
}

Motion CFactoryHall::Packing() const {
    constexpr float Shut = 112;
    return Motion("Packing", SFactoryBelt::Beat)
        .Turn(boxFlaps.front(), {{0, 0}, {0.3f, -Shut}, {0.95f, -Shut}, {1.2f, 0}})
        .Turn(boxFlaps.back(), {{0.1f, 0}, {0.4f, Shut}, {0.95f, Shut}, {1.2f, 0}})
        .Move(*boxStamp, {{0.35f, {0, 0}}, {0.55f, {0, -42}, Ease::InCubic}, {0.65f, {0, -42}}, {0.95f, {0, 0}}});
}

void CFactoryHall::Window(Vec2 middle, Vec2 size, const char* outside) {
    Back.Flat(middle, size + Vec2(14), palette::White, 12);
    const Prop glass = Back.Block(middle, size, palette::Sky, 7);
    const float view = std::min(size.x, size.y) * 0.62f;
    glass.Icon({-size.x * 0.2f, view / 2 - size.y / 2 + 2}, view, outside);
    glass.Icon({size.x * 0.26f, view * 0.36f - size.y / 2 + 2}, view * 0.7f, outside);
    glass.Flat({0, 0}, {5, size.y}, palette::White);
    glass.Flat({0, size.y * 0.18f}, {size.x, 5}, palette::White);
    Back.Flat(middle - Vec2(0, size.y / 2 + 9), {size.x + 28, 8}, look.Wall.Shaded(0.72f), 3);
}

void CFactoryHall::HangingLamp(float x, float height) {
    const Prop lamp = Back.Joint({x, height});
    lamp.Glow({0, -34}, {130, 90}, palette::Lamp.WithAlpha(0.4f));
    lamp.Rod({0, 0}, {0, RoofBeamHeight - height}, 3, palette::Charcoal);
    lamp.Disc({0, -12}, 20, palette::Lamp);
    lamp.Polygon({{-28, -12}, {-10, 10}, {10, 10}, {28, -12}}, palette::Charcoal);
}

void CFactoryHall::Shelf(Vec2 middle, std::initializer_list<const char*> things) {
    constexpr float Pitch = 50;
    const float width = Pitch * static_cast<float>(things.size());
    float x = middle.x - (width - Pitch) / 2;
    for (const char* thing : things) {
        Back.Icon({x, middle.y + 26}, 44, thing);
        x += Pitch;
    }
    Back.Block(middle, {width + 16, 10}, palette::Brown, 3);
}

SFactoryBelt CFactoryHall::IncomingBelt(const std::array<Vec2, SFactoryBelt::SlotCount + 1>& stations,
                                        std::string name) {
    return Belt(std::move(name), stations, scene.MaterialsOnBeltToMachine,
                &CUiMenuFactoryMaterialMakeAnimationBase::anim_SetSpriteOnBeltToMachine);
}

SFactoryBelt CFactoryHall::OutgoingBelt(std::string name) {
    const auto stations = SFactoryBelt::Level(50, 490);
    SFactoryBelt belt = Belt(std::move(name), stations, scene.MaterialsOnBeltToPackingRoom,
                             &CUiMenuFactoryMaterialMakeAnimationBase::anim_SetSpriteOnBeltToPackingRoom);
    belt.Motion.Event(SFactoryBelt::Lap - SFactoryBelt::Rest,
                      &CUiMenuFactoryMaterialMakeAnimationBase::anim_EnablePackingRoomAnimation);
    Conveyor(belt, stations.front(), stations.back());
    return belt;
}

SFactoryBelt CFactoryHall::Belt(std::string name, const std::array<Vec2, SFactoryBelt::SlotCount + 1>& stations,
                                std::vector<Ref<Image>>& slots,
                                void (CUiMenuFactoryMaterialMakeAnimationBase::*onLoad)(int)) {
    constexpr int Count = SFactoryBelt::SlotCount;
    SFactoryBelt belt{Motion(std::move(name), SFactoryBelt::Lap)};
    for (int slot = 0; slot < Count; ++slot) {
        const Vec2 atRest = stations[(Count - slot) % Count];
        const Prop carriage = Line.Joint({atRest.x, 0});
        const Prop load = carriage.Joint({0, atRest.y});
        slots.push_back(load.Icon({0, 0}, LoadSize, {}));
        belt.Carriages.push_back(carriage);

        ClipTrack across{carriage.Path(), &properties::AnchoredPosition, Axes::X};
        ClipTrack up{load.Path(), &properties::AnchoredPosition, Axes::Y};
        for (int beat = 0; beat < Count; ++beat) {
            const int station = (beat - slot + Count) % Count;
            const Vec4 from = Widen(stations[station] - atRest);
            const Vec4 to = Widen(stations[station + 1] - atRest);
            const float start = static_cast<float>(beat) * SFactoryBelt::Beat;
            // Just short of the next beat, at which the last station jumps back to the first.
            const float end = start + SFactoryBelt::Beat - 0.001f;
            across.keys.insert(across.keys.end(),
                               {{start, from, Ease::Step}, {start + SFactoryBelt::Rest, from}, {end, to}});
            up.keys.insert(up.keys.end(), {{start, from, Ease::Step},
                                           {start + SFactoryBelt::Rest, from},
                                           {end, to, to.y < from.y ? Ease::InBack : Ease::InOutSine}});
        }
        belt.Motion.Add(std::move(across)).Add(std::move(up));
        belt.Motion.Event(static_cast<float>(slot) * SFactoryBelt::Beat, onLoad, slot);
    }
    return belt;
}

void CFactoryHall::Conveyor(SFactoryBelt& belt, Vec2 from, Vec2 to) {
    constexpr Vec2 BelowLoad{0, -44};
    constexpr float RollerPitch = 56;
    const int gaps = static_cast<int>(glm::length(to - from) / RollerPitch);
    const auto axle = [&](int i) {
        return glm::mix(from, to, static_cast<float>(i) / static_cast<float>(gaps)) + BelowLoad;
    };
    for (int i = gaps - 1; i > 0; i -= 2) {
        Back.Rod(axle(i), {axle(i).x, FloorLevel}, 12, look.Trim.Shaded(0.75f));
    }
    Back.Rod(axle(0), axle(gaps), 34, palette::Charcoal);
    Back.Rod(axle(0), axle(gaps), 22, look.Trim);
    for (int i = 0; i <= gaps; ++i) {
        const Prop roller = Back.Joint(axle(i));
        roller.Disc({0, 0}, 18, palette::Chrome).Flat({0, 0}, {14, 4}, palette::Slate, 2);
        ClipTrack turn{roller.Path(), &properties::LocalRotation, Axes::Z};
        for (float beat = 0; beat < SFactoryBelt::SlotCount; ++beat) {
            turn.keys.push_back({beat * SFactoryBelt::Beat + SFactoryBelt::Rest, Vec4(-360 * beat)});
            turn.keys.push_back({(beat + 1) * SFactoryBelt::Beat, Vec4(-360 * (beat + 1))});
        }
        belt.Motion.Add(std::move(turn));
    }
}

int CFactoryHall::Display(Prop parent, Vec2 middle, Vec2 size, const SFactoryDisplayStates& states,
                          std::optional<int> wanted) {
    constexpr int BarCount = 5;
    const Prop screen = parent.Flat(middle, size + Vec2(10), palette::Charcoal, 9)
                            .Flat({0, 0}, size, palette::Charcoal.Shaded(0.55f), 5);
    const Prop picture = screen.Joint().Unseen();
    picture.Flat({0, 0}, size, palette::Needle.Shaded(0.6f), 5);
    Motion loop(states.Loop, 2);
    for (int i = 0; i < BarCount; ++i) {
        const float pitch = (size.x - 10) / BarCount;
        const Prop bar = picture.Joint({pitch * static_cast<float>(i - BarCount / 2), 5 - size.y / 2});
        bar.Flat({0, (size.y - 10) / 2}, {pitch - 4, size.y - 10}, palette::Lime, 2);
        loop.Throb(bar, {1, 0.2f}, 1 + i % 3, 0.37f * static_cast<float>(i));
    }
    const int layer = AddLayer(wanted);
    const Vec2 line{1, 0.05f};
    Anim.AddState(Motion(states.Start, 0.5f)
                      .Show(picture)
                      .Scale(picture, {{0, {0, 0.05f}}, {0.25f, line}, {0.5f, {1, 1}}})
                      .Clip(),
                  layer);
    AddLoop(loop.Show(picture), layer);
    Anim.AddState(
        Motion(states.Stop, 0.5f).Show(picture).Scale(picture, {{0, {1, 1}}, {0.25f, line}, {0.5f, {0, 0.05f}}}).Clip(),
        layer);
    Anim.AddTransition(states.Start, states.Loop, layer).Fade(StateFade);
    Anim.AddTransition(states.Stop, RestState, layer);
    return layer;
}

int CFactoryHall::AddLayer(std::optional<int> wanted) {
    const int layer = wanted ? *wanted : nextLayer++;
    Anim.AddState(AnimationClip(std::string(RestState)), layer);
    return layer;
}

AnimatorState& CFactoryHall::AddLoop(const Motion& loop, int layer) {
    return Anim.AddState(AnimationClip(loop.Clip()).Loop(), layer);
}

void CFactoryHall::GoTo(std::string_view state, std::string trigger, int layer) {
    Anim.AddTransition(Animator::AnyState, state, layer).OnTrigger(std::move(trigger)).Fade(StateFade);
}

AnimatorState& CFactoryHall::Always(const Motion& loop) {
    return AddLoop(loop, nextLayer++);
}

AnimatorState& CFactoryHall::WhileRunning(const Motion& loop, std::optional<int> wanted) {
    const std::string running(CUiMenuFactoryMaterialMakeAnimationBase::RunningParameter);
    const int layer = AddLayer(wanted);
    AnimatorState& state = AddLoop(loop, layer);
    Anim.AddTransition(RestState, loop.Clip().Name(), layer).When(running);
    Anim.AddTransition(loop.Clip().Name(), RestState, layer).When(running, false);
    return state;
}

void CFactoryHall::OnTrigger(std::string trigger, const Motion& once) {
    const int layer = AddLayer();
    Anim.AddState(once.Clip(), layer);
    Anim.AddTransition(Animator::AnyState, once.Clip().Name(), layer).OnTrigger(std::move(trigger));
    Anim.AddTransition(once.Clip().Name(), RestState, layer);
}

AnimatorState& CFactoryHall::Between(std::string start, std::string stop, const Motion& loop) {
    const int layer = AddLayer();
    AnimatorState& state = AddLoop(loop, layer);
    // Without a fade, in which the clip would go on raising its events.
    Anim.AddTransition(Animator::AnyState, RestState, layer).OnTrigger(std::move(stop));
    Anim.AddTransition(Animator::AnyState, loop.Clip().Name(), layer).OnTrigger(std::move(start));
    return state;
}

void CFactoryHall::Driven(std::string start, std::string speedParameter, const Motion& loop) {
    const int layer = AddLayer();
    AddLoop(loop, layer).SpeedParameter(std::move(speedParameter));
    Anim.AddTransition(Animator::AnyState, loop.Clip().Name(), layer).OnTrigger(std::move(start));
}

} // namespace tramvik
