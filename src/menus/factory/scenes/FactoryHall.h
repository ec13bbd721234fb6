#pragma once

#include "art/kit/Machinery.h"
#include "art/kit/Motion.h"
#include "art/models/Palette.h"
#include "platform/animation/Animator.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

class CUiMenuFactoryMaterialMakeAnimationBase;
class Image;

/// One of a scene's two belts. At each beat its loads rest for a moment, and then move on by one station.
struct SFactoryBelt {
    static constexpr int SlotCount = 4;
    static constexpr float Beat = 1.2f;
    static constexpr float Rest = 0.5f;
    static constexpr float Lap = SlotCount * Beat;
    /// The middle of a load on a level belt.
    static constexpr float LoadHeight = 208;

    /// Stations at even steps along a level belt.
    static std::array<Vec2, SlotCount + 1> Level(float fromX, float toX);

    /// Raises an event at that time of every beat.
    template <class Method> SFactoryBelt& EachBeat(float time, Method method) {
        for (int beat = 0; beat < SlotCount; ++beat) {
            Motion.Event(static_cast<float>(beat) * Beat + time, method);
        }
        return *this;
    }

    /// Give it to the hall's animator once it has all its events.
    kit::Motion Motion;
    /// One for each slot. They travel sideways with their loads, at height 0.
    std::vector<kit::Prop> Carriages{};
};

/// The states of a screen, which is dark while the factory stands.
struct SFactoryDisplayStates {
    std::string Start;
    std::string Loop;
    std::string Stop;
};

/// Builds what all factory scenes share, and wires a kind's motions to its animator. The stage is 1120 wide, with its
/// origin in the middle of its lower edge; a narrow screen shows it smaller, and up to 600 high.
class CFactoryHall {
public:
    static constexpr float FloorLevel = 124;
    /// Where loads rest on the outgoing belt, between the machine and the packing room.
    static constexpr std::array<float, 3> OutgoingStops{160, 270, 380};

    enum class EWall { Bricks, Panels, Tiles, Planks };
    struct SLook {
        Color Wall;
        EWall Pattern;
        /// Of the roof beam, the belts and the packing room.
        Color Trim;
        Color Floor;
        const char* Worker;
    };

    /// For a scene that plays other sounds than the plain player's, add that player to the object first.
    CFactoryHall(CUiMenuFactoryMaterialMakeAnimationBase& built, const SLook& look);

    // Scenery on the wall.
    void Window(Vec2 middle, Vec2 size, const char* outside = "☁️");
    void HangingLamp(float x, float height = 420);
    void Shelf(Vec2 middle, std::initializer_list<const char*> things);

    /// From the left edge into the machine. A step that goes down is a fall.
    SFactoryBelt IncomingBelt(const std::array<Vec2, SFactoryBelt::SlotCount + 1>& stations,
                              std::string name = "Incoming");
    /// From the machine into the packing room, with its conveyor.
    SFactoryBelt OutgoingBelt(std::string name = "Outgoing");
    /// Under the loads of a belt, from one load's middle to another's.
    void Conveyor(SFactoryBelt& belt, Vec2 from, Vec2 to);
    /// One box being closed in the packing room, a beat long.
    kit::Motion Packing() const;
    /// Puts a screen on `parent`, and its states on a layer. Returns that layer.
    int Display(kit::Prop parent, Vec2 middle, Vec2 size, const SFactoryDisplayStates& states,
                std::optional<int> layer = {});

    // Each of these gives a motion a layer of its own.
    AnimatorState& Always(const kit::Motion& loop);
    AnimatorState& WhileRunning(const kit::Motion& loop, std::optional<int> layer = {});
    /// Plays once at each trigger.
    void OnTrigger(std::string trigger, const kit::Motion& once);
    /// Loops from one trigger to the other.
    AnimatorState& Between(std::string start, std::string stop, const kit::Motion& loop);
    /// Loops from the trigger on, at the speed of a parameter.
    void Driven(std::string start, std::string speedParameter, const kit::Motion& loop);

    // For layers that need more. A new layer starts at rest.
    static constexpr std::string_view RestState = "Rest";
    int AddLayer(std::optional<int> layer = {});
    AnimatorState& AddLoop(const kit::Motion& loop, int layer);
    /// From any state. Of two triggers in one frame, the one added later wins.
    void GoTo(std::string_view state, std::string trigger, int layer);

    Animator& Anim;
    // From back to front. The packing room and the floor lie over all three.
    kit::Prop Back;
    kit::Prop Line;
    kit::Prop Front;

private:
    void BuildWall();
    void BuildFloor(kit::Prop parent);
    void BuildPackingRoom(kit::Prop parent);
    SFactoryBelt Belt(std::string name, const std::array<Vec2, SFactoryBelt::SlotCount + 1>& stations,
                      std::vector<Ref<Image>>& slots, void (CUiMenuFactoryMaterialMakeAnimationBase::*onLoad)(int));

    CUiMenuFactoryMaterialMakeAnimationBase& scene;
    SLook look;
    std::vector<kit::Prop> boxFlaps;
    std::optional<kit::Prop> boxStamp;
    /// The kinds name the layers below this one.
    int nextLayer = 8;
};

} // namespace tramvik
