#pragma once

#include <string>

namespace tramvik {

class CMenuBase;

/// A menu's way of opening and closing. The menu calls the start hook, the update hook once a frame until the
/// strategy says that it is done, and the stop hook.
class CMenuStrategyBase {
public:
    virtual ~CMenuStrategyBase() = default;

    virtual bool IsOpened() const = 0;
    virtual bool IsClosed() const = 0;
    /// What the menu lacks for this transition; empty when nothing.
    virtual std::string IsValid(const CMenuBase& menu) const = 0;
    /// Adds the component that the transition needs.
    virtual void Validate(CMenuBase&) {}

    virtual void OnStartOpening(CMenuBase&) {}
    virtual void OnUpdateOpening(CMenuBase&) {}
    virtual void OnStopOpening(CMenuBase&) {}
    virtual void OnStartClosing(CMenuBase&) {}
    virtual void OnUpdateClosing(CMenuBase&) {}
    virtual void OnStopClosing(CMenuBase&) {}
    /// Jumps to the end of the opening.
    virtual void OpenRaw(CMenuBase&) {}
};

} // namespace tramvik
