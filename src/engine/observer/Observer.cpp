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
        CEngineDebug::LogError("Subject neni definovany.");
        return;
    }
    subject->Attach(*this);
}

bool CObserver::LoadSubjectByTag(std::string_view tagName) {
    const GameObject* tagged = GameObject::FindByTag(tagName);
    if (!tagged) {
        CEngineDebug::LogError("Zadany nazev stitku(" + std::string(tagName) + ") nenalezen");
        return false;
    }
    subject = tagged->Find<ISubject>();
    if (!subject) {
        CEngineDebug::LogError("Nebyl nalezen subject na zadanem objektu.");
    }
    return static_cast<bool>(subject);
}

} // namespace tramvik
