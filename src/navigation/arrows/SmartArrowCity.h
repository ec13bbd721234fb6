#pragma once

#include "navigation/arrows/SmartArrowAtEdge.h"

namespace tramvik {

class CMenuManagerCity;

TRAMVIK_ENUM(ECitySmartArrowType, int, None = 0, Hyperloop = 1, CityHall = 2)

/// Leads to something in the city that waits for the player.
class CSmartArrowCity final : public CSmartArrowAtEdge {
public:
    static CSmartArrowCity& Build(GameObject& root, ECitySmartArrowType type);

    void Construct(CMenuManagerCity& cityMenus);
    ECitySmartArrowType ArrowType() const { return arrowType; }

private:
    bool ShouldBeVisible() const override;

    Ref<CMenuManagerCity> menuManagerCity;
    ECitySmartArrowType arrowType{};
};

} // namespace tramvik
