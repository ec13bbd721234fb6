#pragma once

#include "city/structures/CityStructure.h"

namespace tramvik {

/// The trade centre, a building site until its level.
class CCityTradeCenterController final : public CCityStructure {
public:
    void Init();
    void OnPointerClick() override;

private:
    void TryUnlock();
    void UpdateNameTag();

    bool isFullyFunctional = false;
};

} // namespace tramvik
