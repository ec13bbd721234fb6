#pragma once

#include "core/scenes/SceneId.h"
#include "engine/flare/PostProcessFlareProvider.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class CGameModeManager;
class CPostProcessFlare;
class GameObject;
enum class EGameMode : int;

/// Tells the lens flare of one live-view scene where that scene's sun is.
class CPostProcessFlareProviderTramvik final : public Component,
                                               public IPostProcessFlareProvider,
                                               public Initializable {
public:
    /// `yaw` is that of the scene's daylight.
    static void Build(GameObject& root, ESceneId scene, float yaw);

    void Construct(CCameraController& camera, CGameModeManager& modes);
    void Initialize() override;

    Vec3 GetSunPosition() const override;
    Camera* GetRenderingCamera() const override;

    ESceneId scene = ESceneId::None;
    Ref<Transform> sunPosition;

private:
    void OnDestroy() override { Release(); }
    void OnGameModeChange(EGameMode mode);
    bool IsShown(EGameMode mode) const;
    void Release();

    Ref<CCameraController> cameraController;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPostProcessFlare> postProcess;
};

} // namespace tramvik
