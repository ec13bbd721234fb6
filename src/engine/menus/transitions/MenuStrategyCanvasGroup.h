#pragma once

#include "engine/menus/MenuStrategyBase.h"

namespace tramvik {

/// A transition that the code steps, on a menu with a canvas group.
class CMenuStrategyCanvasGroup : public CMenuStrategyBase {
public:
    std::string IsValid(const CMenuBase& menu) const override;
    void Validate(CMenuBase& menu) override;

    bool ignoreTimescale = true;

protected:
    float DeltaTime() const;
    static float ShareOfDuration(float progress, float duration);
    static void SetAlpha(CMenuBase& menu, float alpha);
};

} // namespace tramvik
