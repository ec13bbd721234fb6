/*
 * Pairs a menu's number with the manager that holds it. The id enumerations are declared with a
 * fixed int underlying type, so they can be converted to their number here without their lists of
 * values.
 */
#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

enum class EBasicMenuId : int;
enum class EBuildingLiveMenuId : int;
enum class ECityMenuId : int;
enum class ECrateOpeningMenuId : int;
enum class EGlobalMenuId : int;
enum class EWorldMenuId : int;

/// The manager that holds a menu.
enum class EMenuSet { Basic, Global, City, World, CrateOpening, BuildingLive };

/// A menu's id together with its manager, which the id's enumeration names.
struct SGameMenuId {
    // Takes the pair as given: nothing checks that the number exists in that set.
    constexpr SGameMenuId(EMenuSet owner, int value) : set(owner), id(value) {}
    // Not explicit, so a bare enumerator converts by itself and brings the right set along.
    constexpr SGameMenuId(EBasicMenuId value) : SGameMenuId(EMenuSet::Basic, ToUnderlying(value)) {}
    constexpr SGameMenuId(EGlobalMenuId value) : SGameMenuId(EMenuSet::Global, ToUnderlying(value)) {}
    constexpr SGameMenuId(ECityMenuId value) : SGameMenuId(EMenuSet::City, ToUnderlying(value)) {}
    constexpr SGameMenuId(EWorldMenuId value) : SGameMenuId(EMenuSet::World, ToUnderlying(value)) {}
    constexpr SGameMenuId(ECrateOpeningMenuId value) : SGameMenuId(EMenuSet::CrateOpening, ToUnderlying(value)) {}
    constexpr SGameMenuId(EBuildingLiveMenuId value) : SGameMenuId(EMenuSet::BuildingLive, ToUnderlying(value)) {}

    bool operator==(const SGameMenuId&) const = default;

    EMenuSet set;
    int id;
};

} // namespace tramvik
