#pragma once

#include "art/figures/AdvisorFigure.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

class GameObject;
class Camera;

/// Draws the advisor into a texture for the menus.
class CAnimaRenderer final : public Component, public Initializable {
public:
    static CAnimaRenderer& Build(GameObject& root);

    void Initialize() override;
    void SetActive(bool state);
    void SetAnimaModel(EAnimaModelId id);
    void SetTalking(bool talking);
    void SetRateUsTalking(bool talking) { SetTalking(talking); }

    /// Null while it is inactive.
    TexturePtr GetRenderTexture() const;

private:
    Ref<Camera> cam;
    Ref<AdvisorFigure> figure;
    EAnimaModelId currentModel = EAnimaModelId::None;
};

/// Shows the advisor's texture in the raw image on its object.
class CTutorialCommentatorRenderSource final : public UiComponent {
public:
    void Init(const TexturePtr& renderTexture);
};

} // namespace tramvik
