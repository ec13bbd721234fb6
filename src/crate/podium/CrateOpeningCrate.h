#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class GameObject;
class MeshRenderer;
class ParticleSystem;

/// The crate that drops onto the podium and bursts. The podium's clips move its "Box", "Box/Lid" and "Box/Light".
class CCrateOpeningCrate final : public Component {
public:
    static CCrateOpeningCrate& Build(GameObject& root);

    /// Paints it as that reward's crate.
    void SetReward(ERewardId reward);
    void SetShown(bool shown);
    /// Throws its boards about.
    void Shatter();

private:
    Ref<MeshRenderer> body;
    Ref<MeshRenderer> lid;
    Ref<MeshRenderer> light;
    Ref<ParticleSystem> boards;
};

} // namespace tramvik
