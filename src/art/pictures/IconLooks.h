#pragma once

#include "art/kit/Icons.h"
#include "art/models/ItemModels.h"
#include "art/models/Loads.h"
#include "art/pictures/Pictures.h"

namespace tramvik {

/// What an icon shows: emoji, or a model where no emoji fits.
struct IconLook {
    constexpr IconLook(const char* emoji, std::optional<Color> tint = {}, std::string_view badge = {}, int copies = 1)
        : recipe{emoji, tint, copies, badge} {}
    constexpr IconLook(Item item, Color color) : recipe{.tint = color}, item(item) {}
    constexpr IconLook(EVehicleId vehicle) : vehicle(vehicle) {}

    IconRecipe recipe;
    Item item = Item::None;
    EVehicleId vehicle{};
};

/// A material's icon, and how it looks on a wagon.
struct MaterialLook {
    EMaterialId id;
    IconLook icon;
    Load cargo;
    Color cargoColor;

    /// Bulk goods need a tray with sides.
    bool IsBulk() const { return cargo == Load::Heap; }
};

struct PersonLook {
    std::string_view portrait;
    std::string_view name;
};

struct FrameLook {
    Color color;
    /// How many studs go round the ring.
    int studs;
};

// Each throws for an id that has no row.
const MaterialLook& LookOf(EMaterialId id);
const IconLook& LookOf(ECurrency id);
const IconLook& LookOf(ETransportType id);
const IconLook& LookOf(ERegion id);
const IconLook& LookOf(ELeague id);
const IconLook& LookOf(ECompanyIcon id);
const FrameLook& LookOf(ECompanyIconFrame id);
const PersonLook& LookOf(ECustomer id);
const PersonLook& LookOf(EDispatcher id);
/// The colour of a crate's `Item::Chest`. Any reward that is no crate gets plain wood.
Color CrateColor(ERewardId id);

} // namespace tramvik
