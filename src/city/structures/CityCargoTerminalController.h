#pragma once

#include "city/structures/CityStructure.h"

namespace tramvik {

/// The cargo terminal, a building site until its level.
class CCityCargoTerminalController final : public CCityStructure {
public:
    void Init();
    void OnPointerClick() override;

private:
    void TryUnlockBuilding();
    void UpdateNameTag();

    bool isFunctional = false;
};

} // namespace tramvik
