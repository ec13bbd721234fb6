#include "engine/localisation/TranslationLibrary.h"

#include "engine/logging/Logger.h"

namespace tramvik {

namespace {

// clang-format off
constexpr std::pair<ETranslationLibraryStatic, std::string_view> StaticNames[] = {
    {ETranslationLibraryStatic::RegionLocked,         "Region.Locked"},
    {ETranslationLibraryStatic::RegionLockedDetailed, "Region.Locked.Detailed"},
};

constexpr std::pair<ETranslationLibraryVariable, std::string_view> VariableNames[] = {
    {ETranslationLibraryVariable::CityBuildingName,        "Building.{0}.Name"},
    {ETranslationLibraryVariable::CityBuildingDescription, "Building.{0}.Description"},
    {ETranslationLibraryVariable::MaterialName,            "Material.{0}.Name"},
    {ETranslationLibraryVariable::FactoryName,             "Factory.{0}.Name"},
    {ETranslationLibraryVariable::WorldBuildingName,       "WorldBuilding.{0}.Name"},
    {ETranslationLibraryVariable::RarityName,              "Rarity.{0}.Name"},
    {ETranslationLibraryVariable::RegionName,              "Region.{0}.Name"},
    {ETranslationLibraryVariable::CurrencyName,            "Currency.{0}.Name"},
    {ETranslationLibraryVariable::LeagueName,              "League.{0}.Title"},
    {ETranslationLibraryVariable::LeaguePassName,          "League.Pass.{0}.Title"},
};
// clang-format on

} // namespace

std::string CTranslationLibrary::GetKey(ETranslationLibraryStatic type) {
    for (const auto& [kind, key] : StaticNames) {
        if (kind == type) {
            return std::string(key);
        }
    }
    CEngineDebug::LogError(Format("The kind of text {0} has no key in the static library, so it shows nothing", type));
    return {};
}

std::string CTranslationLibrary::GetKey(ETranslationLibraryVariable type, int value) {
    for (const auto& [kind, pattern] : VariableNames) {
        if (kind == type) {
            return Format(pattern, value);
        }
    }
    CEngineDebug::LogError(Format("The kind of text {0} is not in the library, so it shows nothing", type));
    return {};
}

} // namespace tramvik
