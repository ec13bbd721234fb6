/*
 * When the component wakes, a derived class stores a subject through InitSubject, and AttachMe
 * then registers the component with it. The order matters, because AttachMe reads what InitSubject
 * stored and only logs an error if that is null.
 */
#include "engine/observer/Observer.h"

#include "engine/logging/Logger.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CObserver::Awake() {
    InitSubject();
    AttachMe();
}

void CObserver::AttachMe() {
    if (!subject) {
        CEngineDebug::LogError(Object().Name() + " has no subject to observe");
        return;
    }
    subject->Attach(*this);
}

bool CObserver::LoadSubjectByTag(std::string_view tagName) {
    const GameObject* tagged = GameObject::FindByTag(tagName);
    if (!tagged) {
        CEngineDebug::LogError(Format("No object has the tag {0}, so there is nothing to observe", tagName));
        return false;
    }
    // This overwrites an earlier subject even when the lookup fails, whereas an unknown tag leaves
    // the earlier one in place.
    subject = tagged->Find<ISubject>();
    if (!subject) {
        CEngineDebug::LogError(Format("The object tagged {0} has no subject to observe", tagName));
    }
    return static_cast<bool>(subject);
}

} // namespace tramvik
