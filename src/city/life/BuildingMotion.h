#pragma once

#include "art/buildings/BuildingModels.h"
#include "platform/scene/Component.h"

namespace tramvik {

class GameObject;
class Transform;

/// Turns a building's wheels, waves its flags and sends smoke out of its chimney.
class CBuildingMotion final : public Component {
public:
    /// Null if nothing moves there. Comes before the building's batch, which shows and hides the parts.
    static CBuildingMotion* Build(GameObject& building, const BuildingModel& model);

    /// How it looks after so many seconds.
    void Show(float time);

private:
    struct SPart {
        MovingPart::Motion motion;
        Ref<Transform> pose;
    };

    void AddPart(const MovingPart& part);
    void AddSmoke(Vec3 top);
    void Pose(float time) const;

    std::vector<SPart> parts;
    std::vector<Ref<Transform>> puffs;
    Vec3 chimney{0};
    float stepsASecond = 6;
    int shownStep = -1;
};

} // namespace tramvik
