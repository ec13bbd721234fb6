#include "ui/guidance/Neighbours.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

std::vector<Rect> WordsAndButtonsAround(const RectTransform& target, const GameObject& menu, const Transform& space) {
    constexpr float ArrowsReach = 250;
    const Rect targetArea = target.RectIn(space);
    const auto isNear = [near = targetArea.Expanded(ArrowsReach)](const Rect& area) { return near.Overlaps(area); };
    // A window's other tabs are there too, but faded out.
    const auto isInSight = [](const UiComponent& element) {
        return CanvasGroup::AlphaOf(element.Object()) > 0 && IsScrolledIntoView(element.GetRectTransform());
    };
    std::vector<Rect> neighbours;
    for (const Button* button : menu.FindAllInChildren<Button>()) {
        const Rect area = button->GetRectTransform().RectIn(space);
        // Not the card around the target, nor what takes the taps beside a window.
        if (isNear(area) && !area.Contains(targetArea.Center()) && isInSight(*button)) {
            neighbours.push_back(area);
        }
    }
    for (const Label* label : menu.FindAllInChildren<Label>()) {
        if (!isNear(label->GetRectTransform().RectIn(space)) || !isInSight(*label)) {
            continue;
        }
        const auto toSpace = [&](Vec2 point) {
            return Vec2(space.InverseTransformPoint(label->GetTransform().TransformPoint(Vec3(point, 0))));
        };
        for (const TextLine& line : label->Arranged().Lines()) {
            neighbours.push_back(Rect::FromMinMax(toSpace(line.box.Min()), toSpace(line.box.Max())));
        }
    }
    return neighbours;
}

bool IsScrolledIntoView(const RectTransform& element) {
    const Vec2 middle = element.ScreenRect().Center();
    for (const GameObject* holder = element.Object().Parent(); holder; holder = holder->Parent()) {
        const auto* list = holder->Find<RectMask>();
        if (list && !list->GetRectTransform().ScreenRect().Contains(middle)) {
            return false;
        }
    }
    return true;
}

} // namespace tramvik
