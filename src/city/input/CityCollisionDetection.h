#pragma once

#include "city/input/CollisionDetectionBase.h"

namespace tramvik {

class CMenuManagerCity;
class CPlayerDataProgressManager;
class ICollisionHandler;

/// The city's taps. Buildings and land answer only once the city has opened.
class CCityCollisionDetection final : public CCollisionDetectionBase {
public:
    void Construct(CPlayerDataProgressManager& progress, CMenuManagerCity& menus);

private:
    bool CanProcessInput(EInputState state, ICollisionHandler& handler) override;

    Ref<CPlayerDataProgressManager> progressManager;
};

} // namespace tramvik
