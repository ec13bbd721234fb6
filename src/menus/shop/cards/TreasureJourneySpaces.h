#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;
class GameObject;

/// The arrows from one space of a journey to the next.
class CTreasureJourneySpaceConnection final : public UiComponent {
public:
    static CTreasureJourneySpaceConnection& Build(GameObject& root, Vec2 direction);

    /// They run while their space is the next one.
    void SetTail(bool isNext);

private:
    Ref<CanvasGroup> arrows;
    Vec2 offset{0};
    Tween arrowsTween;
};

/// The places of a journey, in a path that winds through two rows.
class CTreasureJourneySpaces final : public UiComponent {
public:
    static CTreasureJourneySpaces& Build(GameObject& root);

    void Init(int count);
    /// Lights the space whose turn it is.
    void Set(int activeIndex);
    void Unset();
    GameObject& PlaceOf(int index) const;
    float PathWidth() const;

private:
    struct SSpace {
        Ref<GameObject> place;
        Ref<GameObject> activeCurrent;
        /// From the space before it.
        Ref<CTreasureJourneySpaceConnection> connection;
    };

    void AddSpace(int index, int count);

    std::vector<SSpace> spaces;
};

} // namespace tramvik
