#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerBase;

/// A menu of the world map, which slides up from the bottom edge.
class CWorldMenuBase : public CMenuTramvikBase {
public:
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// Where the holder rests while closed: below zero.
    float MenuHeight() const { return menuHeight; }
    RectTransform& MovableHolder() const { return *movableHolder; }
    /// What covers the map, and the tags there. In pixels.
    virtual std::vector<Rect> Panels() const;

protected:
    /// For views. The holder is docked at the bottom, and shown at an anchored height of 0.
    void UseSheet(RectTransform& holder, float slideDistance);

    Ref<RectTransform> movableHolder;

private:
    float menuHeight = 0;
};

/// The slide of a `CWorldMenuBase`.
class CConfigWorldMenuStrategy final : public CMenuStrategyBase {
public:
    static constexpr float OpenThreshold = -0.5f;
    static constexpr float CloseThreshold = 1;

    bool IsOpened() const override;
    bool IsClosed() const override;
    std::string IsValid(const CMenuBase& menu) const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;

    /// While the world itself is being left.
    float instantDuration = 0;
    float tweenOpeningDuration = 0.5f;
    float tweenClosingDuration = 0.3f;

private:
    Ref<RectTransform> rectTransform;
    float verticalTweenDistance = 0;
};

} // namespace tramvik
