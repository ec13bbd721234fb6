/*
 * Declares the floating texts and the manager that lends them. The base class keeps the timing,
 * the fade and the link to the manager, while a derived class supplies its type, its path and the
 * parts built for it. A text is initialised once when it is made, then goes through OnSpawned,
 * UpdateElement and OnReleased each time it is lent.
 */
#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Template.h"

#include <deque>
#include <map>

namespace tramvik {

class CCameraController;
class CanvasGroup;
class Label;
class CUiFloatingTextManager;

TRAMVIK_ENUM(EFloatingTextType, int, None = 0, Package = 1)

struct CFloatingTextDataBase {
    CFloatingTextDataBase& SetPosition(Vec3 position);
    CFloatingTextDataBase& SetText(std::string text);

    Vec3 Position{0};
    std::string Text;
};

/// A short text over a point of the scene, which moves, fades and goes back to its pool.
class CUiFloatingTextBase : public UiComponent {
public:
    static constexpr float ReleaseDuration = 0.4f;

    // Keep it above ReleaseDuration, or the fade-out starts with the first update.
    virtual float AnimationDuration() const { return 1.4f; }
    // Must equal the key of the pool that made the text, since ReleaseText uses it to find the
    // queue to return to.
    virtual EFloatingTextType Type() const = 0;
    virtual void Init(CUiFloatingTextManager& owner, int id);
    virtual void OnSpawned(const CFloatingTextDataBase& data);
    virtual void OnReleased() { StopRoutine(movement); }
    virtual void UpdateElement();

    int Id = 0;

protected:
    // Has to call onComplete at its end: that is what returns the text to the manager.
    virtual Routine Move(Vec3 origin, Vec3 direction, Action<> onComplete) = 0;
    void PlaceAt(Vec3 worldPosition);

    // The derived class's Build sets this and the CanvasGroup, before Init hides the text.
    Ref<Label> textComponent;
    Ref<CanvasGroup> canvasGroup;

private:
    void Fade(bool shown, float seconds);

    Ref<CUiFloatingTextManager> manager;
    RoutineHandle movement;
    float stateTime = 0;
    // True from the spawn until the fade-out begins, not until the release.
    bool isActive = false;
};

/// Rises a little while it grows.
class CUiFloatingTextPackage final : public CUiFloatingTextBase {
public:
    static CUiFloatingTextPackage& Build(GameObject& root);

    EFloatingTextType Type() const override { return EFloatingTextType::Package; }

private:
    Routine Move(Vec3 origin, Vec3 direction, Action<> onComplete) override;
};

/// Lends floating texts.
class CUiFloatingTextManager final : public Component {
public:
    static CUiFloatingTextManager& Build(GameObject& root);

    void Construct(CCameraController& camera);
    void SpawnText(EFloatingTextType type, const CFloatingTextDataBase& data);
    void ReleaseText(CUiFloatingTextBase& text);

    Ref<CCameraController> CameraController;

private:
    struct CTextPool {
        Template<CUiFloatingTextBase> source;
        // Holds the free texts only; those on show are in activeTexts.
        std::deque<Ref<CUiFloatingTextBase>> queue{};
    };

    void Update() override;

    std::map<EFloatingTextType, CTextPool> pools;
    std::map<int, Ref<CUiFloatingTextBase>> activeTexts;
    int textId = 0;
};

} // namespace tramvik
