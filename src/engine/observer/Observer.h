#pragma once

#include "engine/observer/Subject.h"

#include <string_view>

namespace tramvik {

/// Finds its subject and attaches itself when it wakes.
class CObserver : public Component, public IObserver {
protected:
    /// Sets `subject`.
    virtual void InitSubject() = 0;
    void Awake() override;

    void AttachMe();
    /// Takes the subject from the object with that tag. False, with an error, when there is none.
    bool LoadSubjectByTag(std::string_view tagName);

    Ref<ISubject> subject;
};

} // namespace tramvik
