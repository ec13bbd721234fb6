#pragma once

#include "engine/localisation/Tr.h"

namespace tramvik {

TRAMVIK_ENUM(ETranslationLibraryStatic, int, None = 0, RegionLocked = 1, RegionLockedDetailed = 2)

// clang-format off
TRAMVIK_ENUM(ETranslationLibraryVariable, int,
    None = 0,
    CityBuildingName = 1,
    CityBuildingDescription = 2,
    MaterialName = 3,
    FactoryName = 4,
    WorldBuildingName = 5,
    RarityName = 6,
    RegionName = 7,
    CurrencyName = 8,
    LeagueName = 9,
    LeaguePassName = 10)
// clang-format on

/// The texts whose keys are built from ids. An id goes into a key as its number: "Material.12.Name".
class CTranslationLibrary {
public:
    template <class... Args>
    static std::string GetTranslationText(ETranslationLibraryStatic type, const Args&... args) {
        return Tr(GetKey(type), args...);
    }

    template <class Id, class... Args>
    static std::string GetTranslationText(ETranslationLibraryVariable type, Id value, const Args&... args) {
        return Tr(GetKey(type, static_cast<int>(value)), args...);
    }

    /// Empty, with an error, for a kind that has no key.
    static std::string GetKey(ETranslationLibraryStatic type);
    static std::string GetKey(ETranslationLibraryVariable type, int value);
};

} // namespace tramvik
