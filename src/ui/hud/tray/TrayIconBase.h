#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

namespace kit {
class Node;
}

/// A small button in the tray, which takes room only while it has something to offer.
class CTrayIconBase : public UiComponent {
public:
    virtual void Init();
    virtual void Refresh() { SetVisible(ShouldBeVisible()); }
    /// False while a scene loads.
    virtual void SetActive(bool /*state*/) {}
    virtual bool ShouldBeVisible() const { return true; }
    void SetVisible(bool state);

    /// Its place is taken or free from now on.
    CEvent<> OnVisibleChange;

protected:
    /// For views: makes its object a round button, and returns that.
    kit::Node BuildDisc();
    virtual void OnButtonClick() {}
};

} // namespace tramvik
