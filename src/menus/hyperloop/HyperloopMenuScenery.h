#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CAnimaRenderer;
class GameObject;
class RawImage;
class RectTransform;

/// The doors that slide shut over the station when the train leaves.
class CHyperloopDoorsAnimation final : public UiComponent {
public:
    static CHyperloopDoorsAnimation& Build(GameObject& root);

    /// Open. A closing that is under way ends without its callback.
    void SetDefaultSize();
    void DoCloseDoor(Action<> onComplete);

private:
    /// The gap between the two leaves.
    Ref<RectTransform> doorRect;
    Vec2 startSize{0};
    Vec2 finalSize{0};
};

/// The advisor who waits beside the train, on screens that are wide enough for him.
class CHyperloopMenuBusinessMan final : public UiComponent, public IMenuPartCloseEnd {
public:
    static CHyperloopMenuBusinessMan& Build(GameObject& root);

    void Construct(CAnimaRenderer& renderer);
    /// While the menu is shown.
    void FitToScreen();
    void OnMenuCloseEnd() override { SetShown(false); }

private:
    void SetShown(bool state);

    Ref<CAnimaRenderer> animaRenderer;
    Ref<RawImage> rawImage;
};

/// The station's sign: over the advisor, or in his place on the platform when the screen has no room for him.
class CHyperloopMenuTitle final : public UiComponent {
public:
    static CHyperloopMenuTitle& Build(GameObject& root);

    void SetTitlePosition();

private:
    Vec2 usualAnchoredPos{0};
    Vec2 lowAspectRatioAnchoredPos{0};
};

} // namespace tramvik
