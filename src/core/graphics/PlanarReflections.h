#pragma once

#include "core/settings/SettingsDataVideo.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"

namespace tramvik {

class Camera;
class CPostProcessBlur;
class CPostProcessStack;

TRAMVIK_ENUM(ResolutionMulltiplier, int, Full = 0, Half = 1, Third = 2, Quarter = 3)

struct PlanarReflectionSettings {
    ResolutionMulltiplier resolutionMultiplier = ResolutionMulltiplier::Third;
    float clipPlaneOffset = 0.07f;
    LayerMask reflectLayers = LayerMask::All();
};

/// Draws the scene once more, mirrored, for floors whose material has the keyword "_MIRROR".
class CPlanarReflections final : public Component {
public:
    static constexpr std::string_view TextureName = "Reflection";
    static constexpr std::string_view PlanerReflectionsEnabledShaderKey = "_PLANAR_REFLECTIONS";

    void Init();
    /// Stays off below high quality.
    void SetActivePlanarReflection(bool state);
    /// Its height lifts the mirror; null for none.
    void SetReflectionPoint(Transform* point);
    void ExecuteBeforeCameraRender(Camera& camera);

    PlanarReflectionSettings settings;
    /// Carries the mirror; without it, the mirror is the ground.
    Ref<GameObject> target;

private:
    void OnDisable() override { Cleanup(); }
    void OnDestroy() override;
    void UpdateAcivity(EQualitySettings quality);
    void UpdateReflectionCamera(Camera& source);
    Int2 ReflectionResolution() const;
    void Cleanup();

    Ref<Camera> reflectionCamera;
    Ref<Transform> reflectionPoint;
    RenderTexturePtr reflectionTexture;
    std::shared_ptr<CPostProcessStack> blurStack;
    Ref<CPostProcessBlur> blur;
    bool isActive = false;
};

} // namespace tramvik
