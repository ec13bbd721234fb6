#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class Animator;
class CCameraController;
class CCrateOpeningManager;
class CUiCrateOpeningShowcase;
class GameObject;
class MeshRenderer;

/// The short film that presents a new vehicle on a set of its own.
class CCrateOpeningShowcaseManager final : public Component {
public:
    static CCrateOpeningShowcaseManager& Build(GameObject& root);

    void Construct(CCrateOpeningManager& crates, CCameraController& camera, CUiCrateOpeningShowcase& screen);

    /// `onComplete` runs once, when the film has ended or been skipped.
    void InitData(EVehicleId vehicle, Action<> onComplete);
    /// Skips the rest, unless the screen is fading.
    void StopVehicleShowcase();
    /// Ends it at once, without `onComplete`.
    void Abort();
    bool IsRunning() const { return isRunning; }

private:
    Routine Play(EVehicleId vehicle);
    Routine Skip();
    void Finish();

    Ref<CCrateOpeningManager> manager;
    Ref<CCameraController> cameraController;
    Ref<CUiCrateOpeningShowcase> showcaseScreen;
    Ref<GameObject> set;
    Ref<GameObject> cameraRoot;
    Ref<GameObject> cameraParent;
    Ref<GameObject> showcaseObject;
    Ref<MeshRenderer> skyBoxRenderer;
    std::vector<Ref<MeshRenderer>> lights;
    Ref<Animator> animator;
    Action<> completeAction;
    bool isRunning = false;
};

} // namespace tramvik
