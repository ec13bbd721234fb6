#pragma once

#include "city/input/CollisionDetectionBase.h"

namespace tramvik {

class CMenuManagerWorld;

/// Delivers the taps on the world map, to every handler.
class CWorldCollisionDetection final : public CCollisionDetectionBase {
public:
    void Construct(CMenuManagerWorld& worldMenus);
};

} // namespace tramvik
