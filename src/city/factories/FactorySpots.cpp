/*
 * Holds the fixed table of factory places and links it to the factory configurations. One lookup
 * goes from a slot to its place, the other from a slot to the factory configured for it, and both
 * are linear searches over short lists.
 */
#include "city/factories/FactorySpots.h"

#include "city/landscape/CityLayout.h"
#include "core/assets/Resources.h"

namespace tramvik {

namespace {

constexpr CFactorySlot SlotAt(CConfigFactory::EFactorySlot slot, int column, int row) {
    const Vec3 position = cityLayout::FactoryAt(column, row);
    // To the left of the chimneys, and clear of their smoke.
    return {slot, position, {position.x - 1.6f, 2.5f, position.z + 0.6f}};
}

} // namespace

// The table has static storage, so the span and the pointers from `Find` stay valid for the whole
// run and may be kept by callbacks that finish later.
std::span<const CFactorySlot> CFactorySpots::FactoryPositions() {
    using enum CConfigFactory::EFactorySlot;
    // clang-format off
    static constexpr CFactorySlot slots[] = {
        SlotAt(UpperMiddleLeft, 0, 0), SlotAt(UpperMiddleRight, 0, 1),
        SlotAt(LowerMiddleLeft, 1, 0), SlotAt(LowerMiddleRight, 1, 1),
        SlotAt(NorthLeft,       2, 0), SlotAt(SouthLeft,        2, 1),
        SlotAt(SouthRight,      3, 0), SlotAt(BelowUpperMiddle, 3, 1),
        SlotAt(BelowNorth,      4, 0), SlotAt(NorthRight,       4, 1),
    };
    // clang-format on
    return slots;
}

const CFactorySlot* CFactorySpots::Find(CConfigFactory::EFactorySlot slot) {
    const auto found = std::ranges::find(FactoryPositions(), slot, &CFactorySlot::FactorySlot);
    return found == FactoryPositions().end() ? nullptr : &*found;
}

EFactoryBuildingId CFactorySpots::GetFactory(CConfigFactory::EFactorySlot slot) {
    for (const EFactoryBuildingId factory : EnumValues<EFactoryBuildingId>()) {
        const auto* config = CResources::Instance().Factories.GetConfig(factory, false);
        // Factories without a configuration are passed over. If two were to name the same slot,
        // the first in enum order would win.
        if (config && config->factorySlot == slot) {
            return factory;
        }
    }
    return EFactoryBuildingId::None;
}

} // namespace tramvik
