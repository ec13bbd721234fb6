#pragma once

#include "platform/base/Format.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/goto/GoToData.h"

namespace tramvik {

/// To where a material comes from.
class CGotoMissingMaterial final : public CGoToDataBase {
public:
    CGotoMissingMaterial(EMaterialId id, int amount, int totalAmount, CGoToSource source)
        : Material(id), Amount(amount), TotalAmount(totalAmount), Source(std::move(source)) {}

    std::string GetData() const override {
        return Format("Material: {0}, Amount: {1}, TotalAmount: {2}", Material, Amount, TotalAmount);
    }

    EMaterialId Material;
    int Amount;
    int TotalAmount;
    CGoToSource Source;
};

/// To where a challenge can be worked on.
class CGoToChallenges final : public CGoToDataBase {
public:
    CGoToChallenges(CGoToSource source, EChallengeId id) : Id(id), Source(std::move(source)) {}

    std::string GetData() const override { return Format("Id: {0}", Id); }

    EChallengeId Id;
    CGoToSource Source;
};

/// To one vehicle, or to any that suits.
class CGoToVehicle final : public CGoToDataBase {
public:
    TRAMVIK_NESTED_ENUM(ESpecialFlag, int, None, EvolveAnyVehicle, UpgradeAnyVehicle, RepairAnyVehicle, RepairVehicle)

    explicit CGoToVehicle(EVehicleId vehicle, ESpecialFlag flag = ESpecialFlag::None)
        : Vehicle(vehicle), SpecialFlag(flag) {}
    explicit CGoToVehicle(ESpecialFlag flag) : CGoToVehicle(EVehicleId::None, flag) {}

    std::string GetData() const override { return Format("Vehicle: {0}, SpecialFlag: {1}", Vehicle, SpecialFlag); }

    EVehicleId Vehicle;
    ESpecialFlag SpecialFlag;
};

/// To the page that explains the warehouse's upgrades.
class CGoToWarehouseUpgradeDescription final : public CGoToDataBase {
public:
    std::string GetData() const override { return {}; }
};

} // namespace tramvik
