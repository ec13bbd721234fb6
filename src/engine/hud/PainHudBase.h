#pragma once

#include "engine/utils/NonAllocArray.h"
#include "platform/base/Color.h"
#include "platform/base/OrderedMap.h"
#include "platform/canvas/UiComponent.h"

#include <optional>

namespace tramvik {

class Image;

/// Shows a hit in an action game: a flash over the whole screen, and an arrow toward whoever dealt it.
class CPainHudBase : public UiComponent {
public:
    /// `source` may be null: then only the screen flashes. A `damage` of 0 takes the flash away.
    void HudDamageApply(Transform* source, float damage, bool useBloodEffect);
    /// Clears the flash and every arrow.
    void HudDamageStop();
    /// Lets the tint come and go for as long as the player's health is low.
    void SetLowHealthPulseLoop(bool state) { doLowHealthPulseLoop = state; }

    Ref<Image> painImage;
    Color painColor{0.8f, 0, 0, 0};
    Color flashInvisibleColor{1, 0, 0, 0};
    float painIntensity = 0.2f;
    float painSpeed = 0.4f;
    float lowHealthPushIntensityModificator = 1;

    /// Points up; the holder's middle is the point that arrows turn about.
    Ref<Image> arrowTemplate;
    Ref<RectTransform> arrowHolder;
    int initialPoolSize = 5;
    float arrowVisibleDuration = 1.5f;
    float arrowShakeDuration = 0.125f;
    Color arrowColor{1, 0, 0, 0.8f};

protected:
    virtual Transform& GetActiveCameraTransform() = 0;
    void Awake() override;

private:
    struct CArrow {
        Ref<RectTransform> rect;
        Ref<Image> img;
        /// Where it pointed last; empty until it has been shown once.
        std::optional<float> angle;
    };

    struct SInflictor {
        Ref<Transform> transform;
        CArrow arrow;
        float damageTime = 0;
    };

    void LateUpdate() override;
    void FadeScreen();
    void PointArrow(SInflictor& inflictor);
    CArrow TakeArrow();
    void FreeArrow(const CArrow& arrow);

    bool doLowHealthPulseLoop = false;
    Color currentColor = Color::Clear;
    /// By the address of the source, which may have died since.
    OrderedMap<const Transform*, SInflictor> inflictors;
    std::vector<CArrow> freeArrows;
    CNonAllocArray<const Transform*> arrowsToRemove{8};
};

} // namespace tramvik
