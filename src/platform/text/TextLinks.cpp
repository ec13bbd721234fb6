#include "platform/text/TextLinks.h"

#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"

namespace tramvik {

void TextLinks::OnPointerClick(PointerEvent& event) {
    if (const std::string* link = Object().Get<Label>().LinkAt(event.position)) {
        // A copy, since a listener may change the text.
        OnLinkTapped.Invoke(std::string(*link));
    }
}

bool TextLinks::IsRaycastLocationValid(Vec2 screenPoint) {
    return Object().Get<Label>().LinkAt(screenPoint) != nullptr;
}

void TextLinks::Awake() {
    Object().Get<Label>().raycastTarget = true;
}

} // namespace tramvik
